/*
 * Runs one supply drop as a sequence: a crate comes down in 11 seconds, a flare burns beside it
 * and the parachute becomes a heap of cloth. Drop picks the place, then drives local functions
 * that share its fabric, glow, parachute and cloth. Lee chooses where the cloth goes, and Dome
 * builds both shapes, which the static fields keep for later drops. Everything made hangs under
 * one holder, which is destroyed however the sequence ends.
 */
namespace Reedhaven;

// A crate that sinks under its parachute and burns a red flare where it has come down.
public sealed partial class WastelandLife
{
    /// <summary>How wide the parachute is, to each side.</summary>
    const float Canopy = 0.55f;

    static Mesh? domeMesh, clothMesh;

    IEnumerator<Wait?> Drop(SceneObject root)
    {
        var land = OpenSpot();
        // Remembers level, road and buildings before the fall, but is asked only after landing: if
        // the place changes meanwhile, the crate still comes down and the drop then ends at once.
        var taken = Watch(land, 0.8f);
        var holder = new SceneObject("Drop", root);
        try
        {
            // With neither model, the break still passes through finally, which removes the empty
            // holder.
            if ((Model("ind.industrial-wooden-crate", holder, 3) ?? Model("apoc.crate-stack", holder, 1.5f)) is not { } crate) yield break;
            var fabric = Res.Paint("VertexColorLit", ("_Cull", 0));
            var parachute = Hang("Parachute", domeMesh ??= Dome(fallen: false));
            parachute.LocalScale = new Vector3(Canopy);

            for (var t = 0f; t < 1; t += Clock.Step / 11)
            {
                var swing = 0.3f * (1 - t);
                var (sin, cos) = (MathF.Sin(13 * t), MathF.Cos(9 * t));
                crate.Position = land + new Vector3(swing * sin, 6.5f * (1 - t), swing * cos);
                // The rim hangs 0.895 above the crate's origin and the cords reach 1.02 * 0.55 =
                // 0.56 down from it, so they end about 0.33 above that origin.
                parachute.Position = crate.Position + new Vector3(0, 0.62f + Canopy / 2, 0);
                parachute.Rotation = Rotation.Euler(18 * swing * cos, 0, -18 * swing * sin);
                yield return Wait.NextFrame;
            }

            crate.Position = land;
            WastelandZombies.Alert(land, 11, 45);
            var flare = new SceneObject("Flare", crate) { Position = land + new Vector3(0.3f, 0.05f, 0.2f) };
            Dust(flare, new Color(0.75f, 0.2f, 0.14f, 0.45f), 0.2f, 9, 5);
            var glow = Lamp("Flare glow", flare, flare.Position + new Vector3(0, 0.12f, 0), new Color(1, 0.2f, 0.12f, 1), 3);

            // The wind lays the cloth down.
            var (from, to) = (parachute.Position, OnGround(land + Lee(land)) + new Vector3(0, 0.02f, 0));
            var cloth = Hang("Cloth", clothMesh ??= Dome(fallen: true));
            // Both points have the same height here, so the cloth turns without tilting. Its cords
            // lie towards -z and so point back at the crate.
            cloth.Rotation = Rotation.Look(to - land with { Y = to.Y });
            for (var t = 0f; t < 1 && !taken(); t += Clock.Step / 1.6f)
            {
                Collapse(t);
                Burn();
                yield return Wait.NextFrame;
            }
            // The loop ends without having shown t = 1; this sets the final pose and hides the
            // parachute.
            Collapse(1);
            for (var t = 0f; t < 105 && !taken(); t += Clock.Step)
            {
                // The glow hangs under the flare and goes with it, so Burn must not run after
                // that.
                if (t < 45) Burn();
                else flare.Destroy();
                yield return Wait.NextFrame;
            }

            // The remainder is taken before the cast to float, so that the flicker stays smooth
            // however long the game has run.
            void Burn() => glow.Intensity = 4 + 4 * Perlin.At((float)(14 * Clock.Time % 3600), 0);

            SceneObject Hang(string name, Mesh mesh)
            {
                var made = new SceneObject(name, holder);
                made.Add<MeshRenderer>(r => (r.Mesh, r.Material, r.Shadows) = (mesh, fabric, ShadowCasting.TwoSided));
                return made;
            }

            // The dome sinks into the heap that grows below it.
            void Collapse(float t)
            {
                // The heap keeps to its final height and only slides sideways under the sinking
                // dome.
                cloth.Position = Vector3.Lerp(from, to, t) with { Y = to.Y };
                cloth.LocalScale = new Vector3(0.5f, 0.4f, 0.7f) * Maths.SmoothStep(0.3f, 1, t);
                parachute.Position = Vector3.Lerp(from, to, t);
                // Starts from the rotation of the frame before, so the tilt left over from the
                // fall needs no storing.
                parachute.Rotation = Rotation.Slerp(parachute.Rotation, cloth.Rotation, t);
                parachute.LocalScale = Vector3.Lerp(new Vector3(Canopy), new Vector3(0.2f, 0.02f, 0.2f), t);
                parachute.Active = t < 1;
            }
        }
        finally { holder.Destroy(); }
    }

    /// <summary>Where the cloth has room beside the crate, best where the wind blows.</summary>
    static Vector3 Lee(Vector3 land)
    {
        // Tries downwind first, then ever further to both sides, and straight upwind last.
        foreach (var turn in (ReadOnlySpan<float>)[0, 45, -45, 90, -90, 135, -135, 180])
        {
            var way = 0.9f * Vector3.Transform(WindDir, Rotation.Euler(0, turn, 0));
            if (!Blocked(land + way, 2 * Canopy)) return way;
        }
        // Houses block all eight ways, so the cloth stays close to the crate.
        return 0.3f * WindDir;
    }

    /// <summary>Twelve panels, every other one paler, and the cords that lead down from their seams.</summary>
    /// <param name="fallen">It lies in folds on the ground, with its cords towards -z.</param>
    static Mesh Dome(bool fallen)
    {
        const int Rings = 6, Panels = 12, Across = 3;
        var points = new List<Vector3>();
        var colours = new List<Color>();
        var triangles = new List<int>();
        Color dark = Geo.Hex("#7A6A45"), pale = Geo.Hex("#8E7C55"), cord = Geo.Hex("#4A4234");
        for (var panel = 0; panel < Panels; panel++)
        {
            // Each panel has its own points, doubled along the seams, so that the two colours meet
            // in a sharp edge.
            var first = points.Count;
            for (var ring = 0; ring <= Rings; ring++)
                for (var k = 0; k <= Across; k++)
                {
                    // The cloth swells between the seams, and hangs higher there at the rim.
                    var swell = MathF.Sin(MathF.PI * k / Across);
                    var down = (float)ring / Rings;
                    // Runs from 0 at the top to a quarter turn at the rim. Between seams, where
                    // swell is 0.87, it stops at about 84.5 degrees, which leaves the rim there
                    // some 0.07 higher.
                    var (sin, cos) = MathF.SinCos(MathF.PI / 2 * down * (1 - 0.07f * swell * down));
                    var (z, x) = MathF.SinCos(MathF.Tau * (panel + (float)k / Across) / Panels);
                    points.Add(fallen ? Fold(x * sin, z * sin, down) : new Vector3(x * sin, 0.7f * cos, z * sin) * (1 + 0.09f * swell * down));
                    colours.Add(panel % 2 == 0 ? dark : pale);
                    // Points of the last ring and last column only close the squares of their
                    // neighbours and begin none.
                    if (ring == Rings || k == Across) continue;
                    // A ring takes four points, so ring 1 with k = 2 gives first + 6, and its
                    // square joins 6, 7, 10 and 11.
                    var v = first + ring * (Across + 1) + k;
                    triangles.AddRange([v, v + Across + 1, v + 1, v + 1, v + Across + 1, v + Across + 2]);
                }
        }
        for (var seam = 0; seam < Panels; seam++)
        {
            // The same angle as k = 0 of a panel, where swell is 0, so each cord starts exactly on
            // a seam.
            var (z, x) = MathF.SinCos(MathF.Tau * seam / Panels);
            var rim = fallen ? Fold(x, z, 1) : new Vector3(x, 0, z);
            var end = fallen ? new Vector3(0.1f * x, 0.03f, -1.2f) : new Vector3(0.18f * x, -1.02f, 0.18f * z);
            var side = 0.006f * new Vector3(-z, 0, x);
            var v = points.Count;
            points.AddRange([rim - side, rim + side, end - side, end + side]);
            colours.AddRange([cord, cord, cord, cord]);
            triangles.AddRange([v, v + 2, v + 1, v + 1, v + 2, v + 3]);
        }
        var mesh = Folds("Parachute", points.ToArray(), triangles.ToArray());
        mesh.Set<Color>(VertexAttribute.Colour, colours.ToArray());
        return mesh;

        static Vector3 Fold(float x, float z, float down)
        {
            // The noise depends on x and z alone, so the doubled seam points fold to the same
            // place and no gap opens.
            var drawn = 0.5f + 0.6f * Perlin.At(1.7f * x + 5, 1.7f * z + 5);
            // The height fades to 0 at the rim, which lies flat at 0.01; at the top, noise of 0.5
            // gives 0.01 + 0.6 * 0.45 = 0.28.
            var high = (0.1f + 0.7f * Perlin.At(5 * x + 20, 3 * z + 9)) * (1 - down * down);
            return new Vector3(x * drawn, 0.01f + 0.6f * high, z * drawn);
        }
    }
}
