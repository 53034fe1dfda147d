using static Reedhaven.TibetanHouses;

namespace Reedhaven;

public static partial class SnowlandExtras
{
    // What lies between the house and the street
    partial class Dwelling
    {
        float DoorAt => cx + doorX;

        public void Yard()
        {
            // On the left for most
            var hand = variant == 1 ? -1 : 1;
            var gate = -0.36f * hand;
            switch (kind)
            {
                case RegionalHome.TsangGate:
                    TsangArrival(p, f, gate, hand, variant, age, r);
                    Box(p.paint, cx, wallTop - 0.078f, (front + Back) / 2, width + 0.012f, 0.1f, front - Back + 0.014f, Bianma);
                    Path(gate, 0.7f, bent: false);
                    break;
                case RegionalHome.AmdoCourt: Path(gate, 0.7f, bent: false); break;
                case RegionalHome.NgariAdobe when variant == 1: Path(AdobeGateX, 0.946f, bent: true); break;
                default:
                    var aside = variant switch { 0 => 0, 1 => 0.1f, _ => -0.12f };
                    Path(Maths.Clamp(DoorAt + aside, -0.61f, 0.61f), Trades ? 0.86f : 0.83f, bent: false);
                    break;
            }
            if (kind is not (RegionalHome.Teahouse or RegionalHome.CaravanInn or RegionalHome.Silversmith))
                AddStoneStaircase(p, f, new(DoorAt, Floor, front + 0.006f), doorWidth + 0.04f, Floor, 0.15f, 2, -0.04f);
        }

        /// <summary>Flat stones in pairs from the door to the gate or the street.</summary>
        void Path(float endX, float endZ, bool bent)
        {
            var start = front + 0.027f;
            var length = endZ - start;
            var rows = Math.Max(2, Maths.Ceil(length / 0.15f));
            var stone = length / rows - 0.011f;
            for (var i = 0; i < rows; i++)
            {
                var t = (i + 0.5f) / rows;
                var u = Maths.Clamp01((t - 0.14f) / 0.57f);
                var s = bent ? u * u * (3 - 2 * u) : t;
                var row = (1 - 0.13f * t) * (doorWidth + 0.037f);
                var left = (i + variant) % 2 == 0 ? 0.43f : 0.55f;
                for (var k = 0; k < 2; k++)
                {
                    var (share, aside, turn) = k == 0 ? (left, (left - 1) * row / 2, 2.6f) : (1 - left, left * row / 2, -2f);
                    var odd = (i + k) % 2;
                    var x = DoorAt + (endX - DoorAt) * s + aside;
                    var at = f * Geo.Frame(x, 0.012f - 0.01f * t * t - 0.002f * odd, start + length * t + (odd - 0.5f) * 0.013f, turn * Maths.Radians);
                    AddBatteredBox(p.paving, at, default, new(row * share - 0.004f, 0.049f, stone), 0.06f, Worn((i + k) % 3 == 0 ? StoneWarm : StoneLight));
                }
            }
        }
    }
}
