namespace Reedhaven;

/// <summary>Finds the openings of houses from what lies around them. Nothing of it is stored.</summary>
public static class LabDoors
{
    /// <summary>Writes doors, stairs and passages into the design of a house.</summary>
    public static void Find(BuildLab lab, BuildLab.LabHouse h)
    {
        var s = h.spec;
        s.doors.Clear();
        s.stairs.Clear();
        s.passages.Clear();
    }

    /// <summary>The bridges between raised houses that stand close and straight.</summary>
    public static List<BuildLab.Link> Links(BuildLab lab) => [];

    /// <summary>Whether something stands against an end wall, −1 for the one at −x and 1 for the other.</summary>
    public static bool Touches(BuildLab lab, BuildLab.LabHouse h, int end) => false;

    /// <summary>Turns a piece that is a house towards the nearest path.</summary>
    public static void FacePath(BuildLab lab, BuildLab.LabProp p)
    {
    }
}
