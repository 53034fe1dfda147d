namespace Reedhaven.Workshop;

/// <summary>The faces of a box. Those that nobody can see are left out.</summary>
[Flags]
public enum Faces
{
    None = 0,
    Right = 1, Left = 2, Top = 4, Bottom = 8, Front = 16, Back = 32,
    Ends = Right | Left,
}
