using static Reedhaven.TibetanHouses;

namespace Reedhaven;

public static partial class SnowlandExtras
{
    static readonly Mesh?[] towerStone = new Mesh?[3];

    /// <summary>The stone of a tower. It has no age and no place in it, so one mesh serves all towers of a plan.</summary>
    static Mesh TowerStone(int v) => towerStone[v].Alive() ? towerStone[v]! : towerStone[v] = new TowerShell(new TowerPlan(v)).Bake();

    /// <summary>Lays the walls of a tower, course by course.</summary>
    sealed class TowerShell(TowerPlan plan)
    {
        /// <summary>How deep the joints between the stones are at most.</summary>
        const float Deepest = 0.065f;

        /// <summary>How much lower sills and floors are than what is laid on them, or both would flicker.</summary>
        const float Hair = 0.003f;

        readonly StoreFaces shale = new();

        public Mesh Bake()
        {
            for (var face = 0; face < plan.ring.Length; face++) Face(face);
            if (plan.variant == 1) Horns();
            return shale.Bake($"snow.ridge.{plan.variant}.baked");
        }

        void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 normal, Color color)
        {
            shale.faces.Face(normal, a, b, c, d);
            shale.Tint(color);
        }

        /// <summary>An upright piece between two places of a face.</summary>
        void Upright(int face, float left, float right, float y0, float y1, float inset, Vector3 normal, Color color) =>
            Quad(plan.At(face, left, y0, inset), plan.At(face, right, y0, inset), plan.At(face, right, y1, inset), plan.At(face, left, y1, inset), normal, color);

        /// <summary>A level piece, from one depth of the wall to another.</summary>
        void Level(int face, float left, float right, float y, float outer, float inner, Vector3 normal, Color color) =>
            Quad(plan.At(face, left, y, outer), plan.At(face, right, y, outer), plan.At(face, right, y, inner), plan.At(face, left, y, inner), normal, color);

        Vector3 Along(int face) => plan.At(face, 1, 0, 0) - plan.At(face, 0, 0, 0);

        void Face(int k)
        {
            Vector3 axis = Along(k), outwards = Maths.Normalise(Vector3.Cross(axis, Vector3.UnitY));
            // Footing for uneven ground
            Upright(k, 0, 1, -1.5f, 0, 0, outwards, TibetanHouses.PlinthStone);

            for (var j = 0; j < plan.courses; j++)
            {
                if (plan.OpeningAt(k, j) is not { } o)
                {
                    Stones(k, j, 0, 1, axis, outwards);
                    continue;
                }
                float left = o.Middle - o.Half, right = o.Middle + o.Half, y = j * plan.Course, y1 = y + plan.Course;
                Stones(k, j, 0, left, axis, outwards);
                Stones(k, j, right, 1, axis, outwards);
                Jamb(left, axis);
                Jamb(right, -axis);
                if (o.Foot) Level(k, left, right, y - Hair, 0.015f, TowerPlan.Thick, Vector3.UnitY, StoneLight);
                if (o.Head) Level(k, left, right, y1, 0.015f, TowerPlan.Thick, -Vector3.UnitY, StoneWarm);

                void Jamb(float u, Vector3 normal) => Across(k, u, y, y1, 0.018f, normal, StoneWarm);
            }

            // Roof and parapet
            float roof = plan.high, top = roof + plan.Parapet;
            Level(k, 0, 1, roof, 0, 0.74f, Vector3.UnitY, RoofEarth);
            Level(k, 0, 1, roof, 0, Deepest, -Vector3.UnitY, StoneDark);
            Upright(k, 0, 1, roof, top, 0, outwards, StoneLight);
            Upright(k, 0, 1, roof, top, TowerPlan.ParapetThick, -outwards, StoneWarm);
            Level(k, 0, 1, top, 0, TowerPlan.ParapetThick, Vector3.UnitY, k % 4 == 1 ? StoneLight : SnowCap);

            // Floors, as far as one sees them through the openings
            for (var i = 0; i < plan.variant; i++) Level(k, 0, 1, plan.Entry * (i + 0.25f) / plan.variant, TowerPlan.Thick, 0.73f, Vector3.UnitY, TimberWarm);
            for (var j = plan.below; j < plan.courses; j += 6) Level(k, 0, 1, j * plan.Course - Hair, TowerPlan.Thick, 0.73f, Vector3.UnitY, TimberWarm);
        }

        /// <summary>An upright piece that crosses the wall.</summary>
        void Across(int face, float u, float y0, float y1, float outer, Vector3 normal, Color color) =>
            Quad(plan.At(face, u, y0, outer), plan.At(face, u, y0, TowerPlan.Thick), plan.At(face, u, y1, TowerPlan.Thick), plan.At(face, u, y1, outer), normal, color);

        /// <summary>One course between two places of a face: stones that bulge, with joints between them.</summary>
        void Stones(int k, int j, float left, float right, Vector3 axis, Vector3 outwards)
        {
            float y = j * plan.Course, y1 = y + plan.Course;
            Upright(k, left, right, y, y1, TowerPlan.Thick, -outwards, StoneDark);
            // Without it, light shines through at the corners, where stones of two depths meet
            Upright(k, left, right, y, y1, Deepest, outwards, StoneDark);
            var count = Maths.Clamp(Maths.Ceil((right - left) * axis.Length() / 0.29f), 1, 6);
            var end = left;
            for (var i = 0; i < count; i++)
            {
                var start = end;
                end = i == count - 1 ? right : left + (right - left) * (0.3f * MathF.Sin(4.7f * (i + k + j)) + i + 1) / count;
                var face = Noise.Hash(j, i, k) * 0.025f + 0.01f;
                var foot = Noise.Hash(k, j, i) * 0.02f + 0.01f + face;
                var edge = MathF.Min(0.01f, 0.11f * (end - start));

                Vector3 c = plan.At(k, start + edge, y + 0.004f, face), d = plan.At(k, end - edge, y + 0.002f, face);
                Vector3 e = plan.At(k, end - 0.55f * edge, y1 - 0.007f, face), f = plan.At(k, start + 0.8f * edge, y1 - 0.003f, face);
                Vector3 u = plan.At(k, start, y, foot), v = plan.At(k, end, y, foot), w = plan.At(k, end, y1, foot), a = plan.At(k, start, y1, foot);

                var stone = Geo.Mix(StoneWall, StoneWarm, Noise.Hash(k, j, i + 4) * 0.52f + 0.22f);
                stone = Geo.Vary(stone, Noise.Hash(j, k, i + 9), 0.17f);
                Quad(c, d, e, f, outwards, stone);
                Quad(c, f, a, u, outwards, 0.88f * stone);
                Quad(d, v, w, e, outwards, 0.85f * stone);
                Quad(f, e, w, a, Vector3.UnitY, stone);
                Quad(u, v, d, c, -Vector3.UnitY, 0.88f * stone);
            }
        }

        /// <summary>Raised corners on the six outer points of the star.</summary>
        void Horns()
        {
            const float Reach = 0.3f;
            float low = plan.high + plan.Parapet, high = low + 0.17f;
            var n = plan.ring.Length;
            for (var k = 0; k < n; k++)
            {
                if (plan.ring[k].LengthSquared() < 0.88f) continue;
                var before = (k + n - 1) % n;
                Cap(before, 1 - Reach, 1);
                Cap(k, 0, Reach);
                Across(before, 1 - Reach, low, high, 0, -Along(before), StoneLight);
                Across(k, Reach, low, high, 0, Along(k), StoneLight);
            }

            void Cap(int face, float a, float b)
            {
                var outwards = Vector3.Cross(Along(face), Vector3.UnitY);
                Upright(face, a, b, low, high, 0, outwards, StoneWarm);
                Upright(face, a, b, low, high, TowerPlan.Thick, -outwards, StoneWall);
                Level(face, a, b, high, 0, TowerPlan.Thick, Vector3.UnitY, StoneLight);
            }
        }
    }
}
