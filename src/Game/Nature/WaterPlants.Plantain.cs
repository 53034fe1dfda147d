/*
 * Adds a clump of two to four stems, each a thin cylinder topped by three to five leaves made of
 * three boxes laid end to end, with T applied to each part to carry it out of the frame.
 */
namespace Reedhaven;

public static partial class WaterPlants
{
    static readonly Color PlantainLeaf = Geo.Hex("#5f9a3e"), PlantainStem = Geo.Hex("#7d8a46");

    /// <summary>A banana plant at a point of the frame.</summary>
    public static void Plantain(GeoBuilder g, in Matrix4x4 T, Vector3 p, ref Noise.Rng r)
    {
        var stems = 2 + (int)(3 * r.Next());
        for (var n = 0; n < stems; n++)
        {
            var x = p.X + (r.Next() - 0.5f) * 0.08f;
            var z = p.Z + (r.Next() - 0.5f) * 0.08f;
            var height = 0.12f + 0.12f * r.Next();
            g.Add(Geo.Cyl, T * Geo.Mat(x, p.Y + height / 2, z, 0.012f, height, 0.012f), PlantainStem);

            var leaves = 3 + (int)(3 * r.Next());
            for (var l = 0; l < leaves; l++)
            {
                var heading = Rotation.Euler(0, 360 * r.Next(), 0);
                var length = 0.22f + 0.14f * r.Next();
                var width = 0.07f + 0.03f * r.Next();
                var from = new Vector3(x, p.Y + height, z);

                // Each leaf rises, bends over and hangs
                for (var k = 0; k < 3; k++)
                {
                    var slope = k switch { 0 => 50, 1 => 20, _ => -25 } + (r.Next() - 0.5f) * 10;
                    // A negative turn about x lifts the z axis, so slope counts degrees above
                    // level: about 50, then 20, then 25 below it.
                    var turn = heading * Rotation.Euler(-slope, 0, 0);
                    var step = Vector3.Transform(Vector3.UnitZ, turn) * (length / 3);
                    // Slightly longer than the step, so that neighbouring boxes overlap and no gap
                    // opens where the leaf bends.
                    var size = new Vector3(k == 2 ? width * 0.7f : width, 0.003f, length / 3 + 0.004f);
                    g.Box(T * Matrix4x4.TRS(from + step / 2, turn, size), Geo.Vary(PlantainLeaf, r.Next(), 0.12f));
                    from += step;
                }
            }
        }
    }
}
