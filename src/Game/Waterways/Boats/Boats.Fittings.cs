namespace Reedhaven;

// Small things that all boats are made of.
public sealed partial class Boats
{
    static Mesh? lantern, head, pot, cape, torso;

    // Turned about the y axis, standing on 0, 1 high and at most 1 in radius.
    static Mesh LanternMesh => Turned(ref lantern, "BoatLantern", 12, [new(0, 0), new(0.55f, 0), new(0.8f, 0.1f), new(0.97f, 0.3f), new(1, 0.5f), new(0.97f, 0.7f), new(0.8f, 0.9f), new(0.55f, 1), new(0, 1)]);
    static Mesh HeadMesh => Turned(ref head, "BoatHead", 10, [new(0, 0), new(0.6f, 0.04f), new(0.92f, 0.25f), new(1, 0.5f), new(0.9f, 0.78f), new(0.6f, 0.96f), new(0, 1)]);
    static Mesh PotMesh => Turned(ref pot, "BoatPot", 10, [new(0, 0), new(0.7f, 0), new(1, 0.35f), new(0.9f, 0.7f), new(0.45f, 0.82f), new(0.5f, 0.9f), new(0.2f, 1), new(0, 1)]);
    static Mesh CapeMesh => Turned(ref cape, "BoatCape", 12, [new(0, 0), new(0.92f, 0), new(1, 0.05f), new(0.82f, 0.45f), new(0.62f, 0.85f), new(0.45f, 1), new(0, 1)]);
    static Mesh TorsoMesh => Turned(ref torso, "BoatTorso", 10, [new(0, 0), new(0.86f, 0), new(1, 0.25f), new(0.98f, 0.62f), new(0.86f, 0.86f), new(0.45f, 1), new(0, 1)]);

    static Mesh Turned(ref Mesh? mesh, string name, int segments, Vector2[] profile) =>
        mesh.Alive() ? mesh : mesh = Houses.Lathe(name, profile, segments);

    /// <summary>A round piece about its middle: upright unless it is turned, in degrees.</summary>
    static void Round(GeoBuilder g, in Matrix4x4 T, Mesh m, Vector3 at, Vector3 size, Color c, float xTurn = 0, float zTurn = 0) =>
        g.Add(m, T * Geo.Mat(at.X, at.Y, at.Z, size.X, size.Y, size.Z, 0, xTurn * Maths.Radians, zTurn * Maths.Radians), c);

    /// <summary>A square bar from one point to another.</summary>
    static void Line(GeoBuilder g, in Matrix4x4 T, Vector3 a, Vector3 b, float thick, Color c)
    {
        var d = b - a;
        if (d.LengthSquared() < 1e-8f) return;
        g.Box(T * Matrix4x4.TRS((a + b) / 2, Rotation.FromTo(Vector3.UnitX, d), new Vector3(d.Length(), thick, thick)), c);
    }

    /// <summary>A lantern on a cord below a point, with caps and a tassel.</summary>
    void HangLantern(in Matrix4x4 T, Vector3 top, float size, Color body)
    {
        var half = 0.65f * size;
        var middle = top - new Vector3(0, 0.4f * size + half, 0);
        Vector3 up = new(0, half, 0), cap = new(0.42f * size, 0.008f, 0.42f * size);
        Line(P, T, top, top - new Vector3(0, 0.4f * size, 0), 0.003f, Rope);
        Round(P, T, Geo.Cyl16Closed, middle + up + new Vector3(0, 0.003f, 0), cap, Gilt);
        Round(lanterns ?? P, T, LanternMesh, middle - up, new Vector3(size, 2 * half, size), lanterns is null ? body : body.WithAlpha(SkyLanterns.Paper));
        Round(P, T, Geo.Cyl16Closed, middle - up - new Vector3(0, 0.003f, 0), cap, Gilt);
        Line(P, T, middle - up - new Vector3(0, 0.006f, 0), middle - up - new Vector3(0, 0.7f * size, 0), 0.005f, Gilt);
    }
}
