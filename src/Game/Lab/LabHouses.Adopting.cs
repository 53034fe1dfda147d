/*
 * Rebuilds a placed house of the town as a house of the lab: position and heading come from its
 * frame, length from the cells it frees, and style from its sheet. The result becomes the
 * selection and goes into history as one step. The town's house is forgotten last, and only once
 * the world shows its cells as taken over.
 */
namespace Reedhaven;

// A house of the town becomes one that was built by hand
public sealed partial class LabHouses
{
    public void Adopt(Houses.Placed p, HouseSpec sheet)
    {
        var front = p.frame.Z;
        var yaw = QuarterTurn(front.X, front.Z);
        var h = AddHouse(new Vector2(p.frame.Translation.X, p.frame.Translation.Z), yaw);
        var s = h.spec;
        (s.Lf, s.Wf) = (MathF.Max(0.5f, p.size.X), MathF.Max(0.45f, p.size.Z));
        // Its neighbours keep their ground.
        var world = Lab.island.World;
        var (own, sheets) = Houses.Cleared(world, [p], Lab.island.Placed);
        if (own.Count > 0)
        {
            // It fills the cells along its front.
            var along = Turned(Vector2.UnitX, yaw);
            // Projects the corners of the cells on the front's direction. Cells at 4, 5 and 6 give
            // low 3.5 and high 6.5, so the centre moves to 5 and the length becomes 2.96.
            var (low, high) = (float.PositiveInfinity, float.NegativeInfinity);
            foreach (var k in own)
                for (var corner = 0; corner < 4; corner++)
                {
                    var at = new Vector2(Grid.CellX(k % Grid.N) + corner % 2 - 0.5f, Grid.CellZ(k / Grid.N) + corner / 2 - 0.5f);
                    (low, high) = (MathF.Min(low, Vector2.Dot(at, along)), MathF.Max(high, Vector2.Dot(at, along)));
                }
            // Shifts the centre only along the front; its depth stays as the frame gave it.
            h.c += along * ((low + high) / 2 - Vector2.Dot(h.c, along));
            s.Lf = high - low - 0.04f;
        }

        s.H = sheet.Pick("floors", p.size.Y > 1.35f ? 2 : 1) > 1 ? 1.02f : 0.54f;
        (s.roof, s.ridge, s.rise) = (true, 1, MathF.Min(s.Wf * 0.5f + 0.05f, s.Wf * 0.85f));
        s.ends = sheet.Get("end/left") switch { "Mahou" => 1, "Guanyin" => 2, _ => 0 };
        s.tiles = sheet.Pick("roof/tiles", 0);
        s.recipe = (int)p.Recipe;
        s.upper = sheet.Pick("front/upperWhole", -1);
        s.lanterns = sheet.Pick("lanterns", false);
        s.DefaultWindows();

        // Born five seconds ago, far longer than LabGrowth.Rising, so the house stands at full
        // height at once.
        h.born = h.heard = (float)Clock.SceneTime - 5;
        h.cells = [.. own];
        Lab.SetTool(BuildLab.Mode.House);
        sel = h;
        Lab.history.Changed();
        Lab.history.Keep();
        // While the lab's text cannot be written, the house of the town still stands.
        if (own.TrueForAll(k => world.feature[k] == (byte)Feature.Custom)) world.ForgetHouses(own, sheets);
    }
}
