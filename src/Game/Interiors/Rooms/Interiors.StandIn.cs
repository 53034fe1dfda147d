namespace Reedhaven;

/// <summary>The rooms of the houses: none can be opened yet.</summary>
public sealed partial class Interiors
{
    public enum View { None, Open, Inside }

    public static Interiors? Current => null;
    public static bool Decorating => false;
    public View view;
    public Vector3 KeepInside(Vector3 p) => p;
}
