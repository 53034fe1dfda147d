namespace Reedhaven.Engine;

/// <summary>A component beside a <see cref="MotionPlayer"/> that may send hands, feet and eyes somewhere each time the body has taken its pose.</summary>
public interface IReaches
{
    void OnReach(MotionPlayer body);
}
