/*
 * Turns a press on a house into a change of its spec: a window, a decoration or ivy. PickWall
 * finds the nearest wall under the ray, and PressWall edits the list that the mode calls for, then
 * tells the history. No mesh is built here; the edited lists change the keys by which BuildBody
 * and HangOnWalls decide to rebuild.
 */
namespace Reedhaven;

// What hangs, grows and opens on the walls of a house
public sealed partial class LabHouses
{
    /// <summary>What the next press hangs on a wall, as the tables of the lab number it.</summary>
    public int decorKind;

    bool PressWall(in LabPointer at)
    {
        if (PickWall(at.Ray) is not var (h, side, t, floor)) return false;
        var s = h.spec;
        sel = h;
        switch (Lab.mode)
        {
            case BuildLab.Mode.Window:
                s.ToggleWindow(side, floor, t);
                BuildSfx.Play("shutter", 1, 1, 0.06f);
                break;
            // The places are shares of the wall, so they are multiplied by its length. On a wall
            // of 2, a press 0.05 away is 0.1 off and removes the old piece; 0.07 away is 0.14 and
            // hangs another.
            case BuildLab.Mode.Decor when s.decor.FindIndex(d => d.side == side && d.kind == decorKind && s.Len(side) * MathF.Abs(d.t - t) < 0.12f) is >= 0 and var old:
                s.decor.RemoveAt(old);
                BuildSfx.Play("unbuild", 0.4f, 0.6f, 0.06f);
                break;
            case BuildLab.Mode.Decor:
                s.decor.Add(new LabDecor { kind = decorKind, side = side, t = t, born = (float)Clock.SceneTime });
                BuildSfx.Play(decorKind switch { 0 => "lantern", 3 => "wood", _ => "snap" }, 1, 1, 0.06f);
                break;
            default:
                if (s.ivy.FindIndex(i => i.side == side && s.Len(side) * MathF.Abs(i.t - t) < 0.15f) is >= 0 and var plant) s.ivy.RemoveAt(plant);
                else s.ivy.Add(new LabIvy { side = side, t = t, seed = Chance.Range(1, 1 << 20), born = (float)Clock.SceneTime });
                BuildSfx.Play("plant", 1, 1, 0.06f);
                break;
        }
        Lab.history.Changed();
        return true;
    }

    /// <summary>The side of a house that a ray meets, the place along it from −0.5 to 0.5, and the floor.</summary>
    public (BuildLab.LabHouse House, int Side, float T, int Floor)? PickWall(Ray ray)
    {
        (BuildLab.LabHouse House, Vector3 At)? found = null;
        var least = float.PositiveInfinity;
        foreach (var h in built)
        {
            if (!h.Alive || Hit(h, ray, 0.02f, h.spec.H) is not var (t, at) || t >= least) continue;
            (found, least) = ((h, at), t);
        }
        if (found is not var (house, p)) return null;

        var s = house.spec;
        float dx = MathF.Abs(p.X) - s.Lf / 2, dz = MathF.Abs(p.Z) - (s.Polygon ? s.Lf : s.Wf) / 2;
        // It came through the roof.
        if (dx < -0.02f && dz < -0.02f && p.Y > s.H - 0.005f) return null;
        // Polygon sides count round from +z: on six sides, -60 degrees gives -1, which wraps to 5.
        // Otherwise the wall plane that the point lies farther out from wins.
        var side = s.Polygon ? Maths.Mod(Maths.Round(MathF.Atan2(p.X, p.Z) * Maths.Degrees * s.poly / 360), s.poly)
            : dz > dx ? p.Z > 0 ? 0 : 1
            : p.X > 0 ? 2 : 3;
        var along = Turned(new Vector2(p.X, p.Z), -s.FaceYaw(side)).X / s.Len(side);
        // Hit allows a margin of 0.02, so a point may lie just past a corner.
        return (house, side, Math.Clamp(along, -0.5f, 0.5f), p.Y > 0.54f && s.Floors > 1 ? 1 : 0);
    }
}
