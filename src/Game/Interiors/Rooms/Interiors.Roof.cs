/*
 * Builds what one sees above the highest storey of a wing: boarded slopes with rafters and
 * purlins, plaster in the triangles at their ends, and trusses between the bays. RoofTimbers
 * measures the block and its top walls, then chooses slopes and gables by the form of the roof.
 * RoofSlope and GableTri add to the joiner's geometry and then tag the new part with its material,
 * so the count has to be read before anything is added.
 */
namespace Reedhaven;

// The highest storey looks up into the roof.
public sealed partial class Interiors
{
    void RoofTimbers(Block b)
    {
        // The eave lies just under the top of the wall. The height is held at 0.03 or more, or a
        // low roof would sink below its eave: a rise of 0.3 gives 0.194, but a rise of 0.05 would
        // give -0.001.
        float eave = b.top - 0.006f, height = MathF.Max(0.78f * b.rise - 0.04f, 0.03f), ridge = eave + height;
        var walls = Walls(b, b.levels - 1);
        float left = walls.Left + Wall, right = walls.Right - Wall, back = walls.Back + Wall, front = walls.Front - Wall, middle = (back + front) / 2;
        var shade = spec.Slot($"in/roof/{b.index}");
        switch (b.form)
        {
            case Houses.RoofForm.LeanTo:
                RoofSlope(new(left, eave, front), new(left, ridge, back), right - left, false, shade);
                AtSides(back);
                // The slope peaks over the back wall, which therefore needs plaster from the eave
                // up to the ridge.
                joiner.BoxRaw(new(left, eave, back - 0.03f), new(right, ridge, back), Plaster, Kind.Plaster);
                break;

            case Houses.RoofForm.Across:
                RoofSlope(new(left, eave, back), new(0, ridge, back), front - back, true, shade);
                RoofSlope(new(right, eave, back), new(0, ridge, back), front - back, true, shade);
                AtEnd(back, Forward);
                AtEnd(front, -Forward);
                break;

            default:
                RoofSlope(new(left, eave, front), new(left, ridge, middle), right - left, false, shade);
                RoofSlope(new(left, eave, back), new(left, ridge, middle), right - left, false, shade);
                AtSides(middle);
                for (var i = 1; i < Bays(b, b.levels - 1); i++) Truss(BayLine(b, b.levels - 1, i));
                break;
        }

        void AtEnd(float z, Vector3 inwards) => GableTri(new(left, eave, z), new(right, eave, z), new(0, ridge, z), inwards);

        void AtSides(float peak)
        {
            foreach (var x in (ReadOnlySpan<float>)[left, right])
                GableTri(new(x, eave, front), new(x, eave, back), new(x, ridge, peak), x < 0 ? Right : -Right);
        }

        // A tie beam that carries a king post and two struts
        void Truss(float x)
        {
            joiner.Wood(new(x - 0.014f, eave - 0.04f, back), new(x + 0.014f, eave - 0.004f, front), Frame);
            joiner.Wood(new(x - 0.009f, eave - 0.004f, middle - 0.009f), new(x + 0.009f, ridge - 0.012f, middle + 0.009f), Frame);
            Strut(middle - (front - back) / 4);
            Strut(middle + (front - back) / 4);

            void Strut(float z) => joiner.Wood(new(x - 0.008f, eave - 0.004f, z - 0.008f), new(x + 0.008f, eave + height / 2 - 0.01f, z + 0.008f), Frame);
        }
    }

    /// <summary>Boards, rafters and purlins of one slope, seen from below.</summary>
    /// <param name="low">One end of its eave; high is the same end of its upper edge.</param>
    /// <param name="acrossZ">It runs towards the street, not along it.</param>
    void RoofSlope(Vector3 low, Vector3 high, float span, bool acrossZ, Houses.Rand r)
    {
        var along = acrossZ ? Forward : Right;
        var down = Maths.Normalise(low - high);
        var n = Maths.Normalise(Vector3.Cross(along, down));
        // Whichever way the slope leans, its normal has to point down into the room, for rafters
        // and purlins are set off along it.
        if (n.Y > 0) n = -n;

        var first = joiner.g.Count;
        joiner.QuadN(high, high + along * span, low + along * span, low, n, Geo.Vary(Board, r.N(), 0.06f));
        joiner.Tag(first, acrossZ ? Kind.WoodX : Kind.WoodZ);

        // A rafter about every 0.05, with at least two gaps: a span of 1 has 20 gaps and 21
        // rafters. The outer ones stand 0.008 inside the ends.
        var rafters = Math.Max(2, Maths.Round(span / 0.05f));
        var size = new Vector3(0.011f, 0.011f, Vector3.Distance(low, high));
        for (var i = 0; i <= rafters; i++)
        {
            first = joiner.g.Count;
            var middle = (high + low) / 2 + along * (0.008f + (span - 0.016f) * i / rafters) + n * 0.008f;
            joiner.g.Box(Matrix4x4.TRS(middle, Rotation.Look(down, -n), size), Geo.Vary(Joist, r.N(), 0.08f));
            joiner.Tag(first, Kind.WoodY);
        }

        foreach (var share in (ReadOnlySpan<float>)[0.04f, 0.36f, 0.68f, 0.985f])
        {
            // The purlins lie 0.024 from the boards and the middles of the rafters only 0.008, so
            // the purlins pass underneath.
            var end = low + (high - low) * share + n * 0.024f;
            joiner.Rod(end, end + along * span, 0.012f, Frame, acrossZ ? Kind.WoodZ : Kind.WoodX, 10);
        }
    }

    void GableTri(Vector3 a, Vector3 b, Vector3 c, Vector3 n)
    {
        var first = joiner.g.Count;
        joiner.Tri(a, b, c, n, Plaster);
        joiner.Tag(first, Kind.Plaster);
    }
}
