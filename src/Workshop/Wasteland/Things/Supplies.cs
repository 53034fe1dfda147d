namespace Reedhaven.Workshop;

/// <summary>What somebody packed and left behind.</summary>
static class Supplies
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.jerry-can", s => Can(s, "#66705a")),
    ];

    /// <summary>A flat can with three handles and a cross pressed into its sides.</summary>
    public static void Can(Sculpture s, string paint)
    {
        s.Skin = Ruined.Painted(paint);
        var since = s.VertexCount;
        s.Block(0, 0, 0, 0.34f, 0.4f, 0.16f, Faces.None, 0.035f);
        foreach (var z in (ReadOnlySpan<float>)[-0.083f, 0.083f])
        {
            s.Beam(new(-0.11f, 0.07f, z), new(0.11f, 0.33f, z), 0.03f, 0.012f, Vector3.UnitZ);
            s.Beam(new(0.11f, 0.07f, z), new(-0.11f, 0.33f, z), 0.03f, 0.012f, Vector3.UnitZ);
        }
        s.Dent(since, new(0.17f, 0.2f, 0), 0.16f, new(-0.035f, 0, 0));
        foreach (var z in (ReadOnlySpan<float>)[-0.05f, 0, 0.05f]) s.Tube([new(-0.05f, 0.39f, z), new(-0.04f, 0.455f, z), new(0.09f, 0.455f, z), new(0.1f, 0.39f, z)], 0.011f, 4);
        s.Skin = Ruined.Iron();
        using (s.At(-0.12f, 0.39f, 0, new(0, 0, 18))) s.Turn(8, (0.035f, 0), (0.035f, 0.05f), (0.045f, 0.05f), (0.04f, 0.08f), (0.001f, 0.08f));
    }
}
