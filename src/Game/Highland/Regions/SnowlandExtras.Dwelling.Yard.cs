/*
 * Fills the ground between house and street, and dresses the roof of some kinds. Yard first builds
 * the arrivals that have a gate, then lays the path, sets the stairs, and last calls what belongs
 * to the kind of house, such as Porch, Chapel or AdobeYard. The variant picks the side through
 * hand and is asked again further down, so gate, path and yard must agree on it. FrontGate is put
 * together from Wall, Post and Box.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

public static partial class SnowlandExtras
{
    // What lies between the house and the street, and on the roof
    partial class Dwelling
    {
        float DoorAt => cx + doorX;

        public void Yard()
        {
            // Gates stand on the left for most
            var hand = variant == 1 ? -1 : 1;
            var gate = -0.36f * hand;
            if (kind == RegionalHome.TsangGate)
            {
                TsangArrival(p, f, gate, hand, variant, age, r);
                var top = LevelAt(floors - 1);
                Box(p.paint, top.X, wallTop - 0.078f, top.Z, top.Width + 0.012f, 0.1f, top.Depth + 0.014f, Bianma);
            }
            else if (kind == RegionalHome.AmdoCourt) AmdoArrival(p, f, variant, front, cx, width, age, r);

            if (kind is RegionalHome.TsangGate or RegionalHome.AmdoCourt) Path(gate, 0.7f, bent: false);
            else if (kind == RegionalHome.NgariAdobe && variant == 1) Path(AdobeGateX, 0.946f, bent: true);
            else Path(Maths.Clamp(DoorAt + variant switch { 0 => 0, 1 => 0.1f, _ => -0.12f }, -0.61f, 0.61f), Trades ? 0.86f : 0.83f, bent: false);

            // The porch of a tea house or inn brings its own step, so it gets no stairs here.
            if (kind is not (RegionalHome.Teahouse or RegionalHome.CaravanInn or RegionalHome.Silversmith))
                AddStoneStaircase(p, f, new(DoorAt, Floor, front + 0.006f), doorWidth + 0.04f, Floor, 0.15f, 2, -0.04f);

            switch (kind)
            {
                case RegionalHome.NgariAdobe: AdobeYard(); break;
                case RegionalHome.WinterFold: WinterWorkyard(p, f, DoorAt, front, variant, age, r); break;
                case RegionalHome.ChamdoGallery: ChamdoGallery(p, f, plan, Floor, storey, age); break;
                case RegionalHome.Teahouse or RegionalHome.CaravanInn: Porch(hand); break;
                case RegionalHome.ChapelHouse: Chapel(); break;
                case RegionalHome.Silversmith: Forge(); break;
                case RegionalHome.DyeHouse:
                    // The same choice as in CounterAt; if only one changes, the bay is mirrored
                    // against its counter.
                    var side = variant == 2 ? -1 : 1;
                    DyeWetBay(p, f, CounterAt, side, 0.405f * width, front, variant, age);
                    // Only at variant 1 does LevelAt draw a dye house's upper storey back, which
                    // leaves a deck to rail off.
                    if (variant == 1) DyeTerrace(p, f, cx, front, width, storey + 0.134f, age);
                    break;
            }
        }

        /// <summary>Flat stones in pairs from the door to the gate or the street.</summary>
        void Path(float endX, float endZ, bool bent)
        {
            var start = front + 0.027f;
            var length = endZ - start;
            // A row takes up at most 0.15. A tea house at variant 0 has 0.86 − 0.347 = 0.513 to
            // cover: 4 rows of 0.128, with stones 0.117 long after the gap of 0.011.
            var rows = Math.Max(2, Maths.Ceil(length / 0.15f));
            var stone = length / rows - 0.011f;
            for (var i = 0; i < rows; i++)
            {
                var t = (i + 0.5f) / rows;
                // A bent path leaves the door straight, crosses over between t = 0.14 and 0.71,
                // and runs straight again to the gate. Halfway across, at 0.425, s is 0.5.
                var u = Maths.Clamp01((t - 0.14f) / 0.57f);
                var s = bent ? u * u * (3 - 2 * u) : t;
                var row = (1 - 0.13f * t) * (doorWidth + 0.037f);
                var left = (i + variant) % 2 == 0 ? 0.43f : 0.55f;
                for (var k = 0; k < 2; k++)
                {
                    // The middles are chosen so that the pair fills its row: with left = 0.43 the
                    // first stone spans −0.5 to −0.07 of the row, the second −0.07 to 0.5.
                    var (share, aside, turn) = k == 0 ? (left, (left - 1) * row / 2, 2.6f) : (1 - left, left * row / 2, -2f);
                    var odd = (i + k) % 2;
                    var x = DoorAt + (endX - DoorAt) * s + aside;
                    var at = f * Geo.Frame(x, 0.012f - 0.01f * t * t - 0.002f * odd, start + length * t + (odd - 0.5f) * 0.013f, turn * Maths.Radians);
                    AddBatteredBox(p.paving, at, default, new(row * share - 0.004f, 0.049f, stone), 0.06f, Worn((i + k) % 3 == 0 ? StoneWarm : StoneLight));
                }
            }
        }

        /// <summary>A roof of earth behind its parapet, with firewood on it, and what belongs to it on the ground.</summary>
        void AdobeYard()
        {
            var lip = wallTop + Parapet;
            // With this depth the side pieces run from −0.7295 to front − 0.0705, about where the
            // back and front pieces begin.
            float middle = (front + Back) / 2, deep = front + 0.659f;
            Upstand(cx, -0.762f, width, 0.073f, 0.13f);
            foreach (var side in BothSides) Upstand(cx + side * (width / 2 - 0.035f), middle, 0.07f, deep, 0.094f);

            // The front leaves a gap for the spout
            Upstand(cx - 0.145f * width, front - 0.035f, 0.71f * width, 0.07f, 0.082f);
            Upstand(cx + 0.416f * width, front - 0.035f, 0.167f * width, 0.07f, 0.082f);
            // The gap reaches from 0.21 to 0.3325 of the width beyond cx, and the spout lies in
            // its middle.
            Box(p.stone, cx + 0.27f * width, lip + 0.011f, front + 0.05f, 0.079f, 0.022f, 0.171f, StoneDark);
            SplitBillets(p, f * Geo.Frame(cx - 0.12f * width, lip, -0.581f, MathF.PI / 2), r, 0.58f * width);

            if (variant == 0) AdobeFuelBay(p, f, age, wash, r);
            else if (variant == 2) AdobeDryingBed(p, f, age);
            else
            {
                FrontGate(AdobeGateX, 0.34f);
                Wall(-0.64f, 0.34f, 0.23f, 0.3f, 0.45f);
            }

            void Upstand(float x, float z, float w, float d, float h)
            {
                // From below the snow
                const float Under = 0.02f;
                AddBatteredBox(p.plaster, f, new(x, lip + (h - Under) / 2, z), new(w, h + Under, d), 0.046f, Worn(wash));
                // The capstone ends 0.018 above h. Roof counts on this and on the front's 0.082 to
                // place coping, so change them together.
                Box(p.stone, x, lip + h + 0.009f, z, w + 0.014f, 0.018f, d + 0.015f, TibetanHouses.PlinthStone);
            }
        }

        /// <summary>A court's walls with a gate towards the street.</summary>
        void FrontGate(float x, float high)
        {
            var gate = MathF.Max(doorWidth + 0.078f, high > 0.55f ? 0.58f : 0.38f);
            // The gate must clear the door's height as well as the wall: with a storey of 0.66,
            // 0.4686 + 0.055 = 0.5236 wins over 0.34 + 0.035.
            var top = MathF.Max(high + 0.035f, doorHeight + 0.055f);
            float left = x - gate / 2, right = x + gate / 2;
            // Each half runs from the court's side at ±0.88 to the gate, so both edges of the gate
            // must lie within that, or a width turns negative.
            Wall((left - 0.88f) / 2, 0.8f, left + 0.88f, 0.105f, high);
            Wall((right + 0.88f) / 2, 0.8f, 0.88f - right, 0.105f, high);
            foreach (var side in BothSides) Wall(side * 0.88f, 0.37f, 0.095f, 0.81f, high);
            Post(left, 0.8f, 0, top, 0.07f);
            Post(right, 0.8f, 0, top, 0.07f);
            Box(p.timber, x, top + 0.02f, 0.8f, gate + 0.14f, 0.085f, 0.2f, TimberRed);
            Box(p.stone, x, top + 0.08f, 0.8f, gate + 0.21f, 0.05f, 0.28f, StoneLight);
        }

        /// <summary>A low wall that reaches into the ground, with its coping.</summary>
        void Wall(float x, float z, float w, float d, float h)
        {
            // Reaches from 0.3 below the ground up to h, as the middle sinks by half of the added
            // height.
            AddBatteredBox(p.plaster, f, new(x, h / 2 - 0.15f, z), new(w, h + 0.3f, d), 0.06f, Worn(wash));
            Box(p.stone, x, h + 0.018f, z, 0.98f * w, 0.036f, 0.98f * d, StoneLight);
        }
    }
}
