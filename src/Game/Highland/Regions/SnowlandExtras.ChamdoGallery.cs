using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Houses whose upper storey opens to a gallery
public static partial class SnowlandExtras
{
    /// <summary>Where the upper room and its gallery stand on the plot, x across and z towards the street.</summary>
    public readonly record struct ChamdoPlan
    {
        /// <summary>The storey below: its middle and width, its back and front.</summary>
        public readonly float Centre, Width, Back, Front;

        /// <summary>The upper room, at the left end of the house.</summary>
        public readonly float RoomWidth, RoomCentre, RoomFront;

        /// <summary>How far the deck and the gallery reach.</summary>
        public readonly float Edge;
        public readonly int Variant;

        public ChamdoPlan(float x, float w, float z, float rear, int variant)
        {
            (Centre, Width, Front, Back, Variant) = (x, w, z, rear, variant);
            RoomWidth = variant == 1 ? 0.7f * w : w;
            RoomCentre = Left + RoomWidth / 2;
            RoomFront = z - variant switch { 0 => 0.385f, 1 => 0.345f, _ => 0.173f };
            Edge = z + (variant == 2 ? 0.394f : 0.056f);
        }

        public float Left => Centre - Width / 2;
        public float Right => Centre + Width / 2;
    }

    /// <summary>The floor of the upper storey and its gallery.</summary>
    /// <param name="y">The height of its top.</param>
    static void ChamdoDeck(HouseParts p, in Matrix4x4 f, in ChamdoPlan s, float y, float age)
    {
        var deep = s.Edge - s.Back;
        for (var i = 0; i <= 5; i++)
            p.timber.Box(f, Maths.Lerp(s.Left + 0.07f, s.Right - 0.07f, i / 5f), y - 0.067f, (s.Edge + s.Back) / 2, 0.064f, 0.092f, deep + 0.069f, Aged(TimberCedar, age));

        // Two planks to a row, their joints staggered
        var rows = Maths.Ceil(deep / 0.115f);
        for (var i = 0; i < rows; i++)
        {
            var left = (i % 3) switch { 0 => 0.36f, 1 => 0.64f, _ => 0.52f } * s.Width;
            var z = s.Back + deep * (i + 0.5f) / rows;
            var wood = Aged(i % 4 == 2 ? TimberWarm : TimberCedar, age);
            p.timber.Box(f, s.Left + left / 2, y - 0.018f, z, left - 0.002f, 0.036f, deep / rows - 0.0017f, wood);
            p.timber.Box(f, (s.Left + left + s.Right) / 2, y - 0.018f, z, s.Width - left - 0.002f, 0.036f, deep / rows - 0.0017f, wood);
        }
        p.timber.Box(f, s.Centre, y - 0.061f, s.Edge, s.Width + 0.026f, 0.076f, 0.056f, TimberDark);
    }

    /// <summary>The gallery in front of the upper room, with its roof.</summary>
    /// <param name="foot">The floor of the ground storey, which is fh high.</param>
    static void ChamdoGallery(HouseParts p, in Matrix4x4 f, in ChamdoPlan s, float foot, float fh, float age)
    {
        var gallery = new Gallery(p, f, s, foot + fh, fh, age);
        if (s.Variant == 2) gallery.Props();
        gallery.Frame();
        gallery.Railings();
        switch (s.Variant)
        {
            case 0: gallery.Bench(); break;
            case 1: gallery.Cabinet(); break;
            default: gallery.LogStore(); break;
        }
        gallery.Roof();
    }

    /// <summary>A railing between two points of a floor.</summary>
    /// <param name="pattern">1 has braces, 2 broad boards, 0 narrow ones.</param>
    static void ChamdoGuard(HouseParts p, in Matrix4x4 f, Vector3 a, Vector3 b, float height, int pattern)
    {
        var length = (b - a).Length();
        if (length < 0.075f) return;
        var bays = Math.Max(1, Maths.Round(length / 0.39f));
        for (var k = 0; k <= bays; k++) Rise(p, f, Vector3.Lerp(a, b, (float)k / bays), 0, height, 0.034f, 0.038f, TimberDark);
        Straight(p.timber, f, a + new Vector3(0, 0.049f, 0), b + new Vector3(0, 0.049f, 0), 0.047f, 0.058f, TimberWarm);
        Straight(p.timber, f, a + new Vector3(0, height, 0), b + new Vector3(0, height, 0), 0.043f, 0.054f, TimberCedar);

        for (var k = 0; k < bays; k++)
        {
            Vector3 from = Vector3.Lerp(a, b, (float)k / bays), to = Vector3.Lerp(a, b, (k + 1f) / bays);
            if (pattern == 1) Straight(p.timber, f, from + new Vector3(0, 0.074f, 0), to + new Vector3(0, height - 0.028f, 0), 0.024f, 0.026f, TimberCedar);
            else
                foreach (var at in (ReadOnlySpan<float>)[0.3f, 0.69f])
                    Rise(p, f, Vector3.Lerp(from, to, at), 0.065f, height - 0.016f, pattern == 2 ? 0.052f : 0.033f, 0.025f, TimberWarm);
        }

        static void Rise(HouseParts p, in Matrix4x4 f, Vector3 foot, float low, float high, float w, float d, Color c) =>
            Straight(p.timber, f, foot + new Vector3(0, low, 0), foot + new Vector3(0, high, 0), w, d, c);
    }

    /// <summary>What stands on the deck before the upper room.</summary>
    /// <param name="y">The deck's height.</param>
    /// <param name="high">The height of the upper room.</param>
    sealed class Gallery(HouseParts p, Matrix4x4 f, ChamdoPlan s, float y, float high, float age)
    {
        readonly float pitch = s.Variant switch { 0 => 0.115f, 1 => 0.16f, _ => 0.235f };

        /// <summary>The posts at both ends, and the line on which they stand.</summary>
        readonly float left = s.Left + 0.05f, right = s.Right - 0.05f, front = s.Edge - 0.026f;

        /// <summary>Where the upper room ends on the right.</summary>
        readonly float roomEnd = s.RoomCentre + s.RoomWidth / 2;

        /// <summary>The underside of the roof, which falls towards the street.</summary>
        float Under(float z) => y + high - 0.012f - (z - s.RoomFront) * pitch;

        void Timber(float x, float up, float z, float w, float h, float d, Color c) => p.timber.Box(f, x, up, z, w, h, d, c);
        void Beam(Vector3 a, Vector3 b, float w, float d, Color c) => Straight(p.timber, f, a, b, w, d, c);

        /// <summary>A wall and a strut under the gallery that reaches out over the yard.</summary>
        public void Props()
        {
            float x = left + 0.053f, middle = (front + s.Front) / 2, deep = front - s.Front;
            AddBatteredBox(p.stone, f, new(x, (y - 0.415f) / 2, middle), new(0.16f, y + 0.185f, deep + 0.075f), 0.044f, Aged(TibetanHouses.PlinthStone, age));
            Timber(x, y - 0.113f, middle, 0.196f, 0.051f, deep + 0.101f, TimberCedar);

            x = right - 0.018f;
            var z = s.Front + 0.083f;
            AddBatteredBox(p.stone, f, new(x, (0.43f * y - 0.26f) / 2, z), new(0.118f, 0.43f * y + 0.26f, 0.154f), 0.05f, StoneWarm);
            Beam(new(x, 0.43f * y, z), new(x, y - 0.11f, z), 0.08f, 0.085f, TimberDark);
            Beam(new(x, 0.52f * y, z), new(x, y - 0.105f, front - 0.012f), 0.081f, 0.078f, TimberCedar);
            Timber(s.Centre, y - 0.128f, front - 0.01f, s.Width + 0.012f, 0.047f, 0.096f, TimberDark);
        }

        /// <summary>End posts with their capitals, the lintel on them, and the plate at the room.</summary>
        public void Frame()
        {
            var top = Under(front) - 0.105f;
            foreach (var (x, inward) in (ReadOnlySpan<(float, int)>)[(left, 1), (right, -1)])
            {
                Timber(x, y + 0.034f, front, 0.116f, 0.068f, 0.103f, TimberWarm);
                Beam(new(x, y + 0.065f, front), new(x, top, front), 0.07f, 0.078f, Aged(TimberCedar, age));
                Timber(x, top - 0.006f, front, 0.16f, 0.062f, 0.117f, TimberRed);
                Beam(new(x, top - 0.121f, front), new(x + inward * 0.133f, top - 0.012f, front), 0.043f, 0.044f, TimberWarm);
            }
            Timber(s.Centre, top + 0.024f, front, s.Width + 0.04f, 0.071f, 0.091f, TimberCedar);
            Timber(s.RoomCentre, Under(s.RoomFront) - 0.064f, s.RoomFront - 0.012f, s.RoomWidth + 0.05f, 0.077f, 0.106f, TimberDark);
        }

        public void Railings()
        {
            Vector3 leftBack = new(left, y, s.RoomFront), leftFront = new(left, y, front), rightBack = new(right, y, s.RoomFront), rightFront = new(right, y, front);
            if (s.Variant == 1)
            {
                // The bay beside the room is open as far as the back of the house
                var under = Under(s.RoomFront);
                Beam(rightBack, rightBack with { Y = under - 0.072f }, 0.06f, 0.066f, TimberCedar);
                Timber((right + roomEnd) / 2, under - 0.061f, s.RoomFront, right - roomEnd + 0.072f, 0.077f, 0.075f, TimberDark);
                rightBack.Z = s.Back + 0.036f;
                ChamdoGuard(p, f, rightBack, rightFront, 0.259f, 1);
                ChamdoGuard(p, f, rightBack with { X = roomEnd }, rightBack, 0.259f, 1);
            }
            else ChamdoGuard(p, f, rightBack, rightFront, 0.265f, s.Variant);
            ChamdoGuard(p, f, leftBack, leftFront, 0.265f, s.Variant);
            ChamdoGuard(p, f, leftFront, rightFront, s.Variant == 2 ? 0.245f : 0.276f, s.Variant);
        }

        public void Bench()
        {
            float x = right - 0.127f, middle = (front + s.RoomFront) / 2;
            foreach (var side in BothSides)
            {
                Timber(x, y + 0.052f, middle + side * 0.109f, 0.135f, 0.104f, 0.032f, TimberDark);
                Timber(x, y + 0.113f, middle + side * 0.109f, 0.176f, 0.029f, 0.046f, TimberCedar);
                Timber(x + side * 0.0405f, y + 0.14f, middle, 0.078f, 0.026f, 0.294f, TimberWarm);
            }
        }

        /// <summary>With two doors, at the back of the open bay.</summary>
        public void Cabinet()
        {
            float x = (right + roomEnd) / 2, z = s.Back + 0.12f, w = 0.73f * (right - roomEnd);
            Timber(x, y + 0.026f, z, w, 0.052f, 0.143f, TimberDark);
            foreach (var side in BothSides)
            {
                Timber(x + side * (w - 0.027f) / 2, y + 0.18f, z, 0.027f, 0.272f, 0.152f, TimberCedar);
                Timber(x + side * 0.225f * w, y + 0.183f, z + 0.059f, 0.42f * w, 0.257f, 0.016f, TimberWarm);
                p.roof.Box(f, x + side * 0.019f, y + 0.18f, z + 0.071f, 0.012f, 0.035f, 0.012f, IronEdge);
            }
            Timber(x, y + 0.18f, z - 0.06f, w - 0.038f, 0.273f, 0.019f, TimberCedar);
            p.timber.Box(f * Geo.Mat(x, y + 0.329f, z, w + 0.048f, 0.032f, 0.203f, 0, 7 * Maths.Radians), TimberDark);
        }

        /// <summary>Firewood on the ground under the gallery.</summary>
        public void LogStore()
        {
            float x = left + 0.278f, z = s.RoomFront + 0.31f;
            foreach (var side in BothSides) p.stone.Box(f, x + side * 0.116f, 0.054f, z, 0.068f, 0.112f, 0.226f, TibetanHouses.PlinthStone);
            Timber(x, 0.127f, z, 0.343f, 0.031f, 0.232f, TimberDark);
            SplitBillets(p, f * Geo.Mat(x, 0.142f, z, 1.2f, 1.21f, 1), new Noise.Rng(0.38f), 0.212f);
        }

        /// <summary>Rafters, and boards or slabs of stone on them.</summary>
        public void Roof()
        {
            float back = s.RoomFront - 0.043f, eave = s.Edge + 0.128f;
            for (var i = 0; i <= 6; i++)
            {
                var x = Maths.Lerp(s.Left + 0.018f, s.Right - 0.018f, i / 6f);
                Beam(new(x, Under(back) - 0.02f, back), new(x, Under(eave) - 0.02f, eave), 0.047f, 0.057f, TimberWarm);
            }

            // Down the slope along z
            var R = f * Geo.Mat(s.Centre, Under(back) + 0.013f, back, 1, 1, 1, 0, MathF.Atan(pitch));
            float wide = s.Width + 0.103f, length = (s.Edge + 0.095f - back) * MathF.Sqrt(pitch * pitch + 1);
            if (s.Variant == 0)
            {
                for (var i = 0; i < 9; i++)
                    p.timber.Box(R, wide * ((i + 0.5f) / 9 - 0.5f), 0.015f, length / 2, wide / 9 - 0.001f, 0.036f, length, Aged(i % 3 == 1 ? TimberWarm : TimberCedar, age));
                return;
            }

            p.timber.Box(R, 0, 0.004f, length / 2, wide - 0.026f, 0.022f, length - 0.012f, TimberDark);
            var rows = s.Variant == 1 ? 3 : 4;
            for (var i = 0; i < rows; i++)
                for (var j = 0; j < 6 + i % 2; j++)
                {
                    // Every second row begins and ends with half a slab; the lowest ends unevenly
                    var shift = i % 2 * 0.5f;
                    float u0 = Maths.Clamp01((j - shift) / 6), u1 = Maths.Clamp01((j + 1 - shift) / 6);
                    var longer = i == rows - 1 ? (2 * i + j) % 3 * 0.006f : 0.02f;
                    p.stone.Box(R, wide * ((u0 + u1) / 2 - 0.5f), (rows - i) * 0.006f + 0.02f, length * (i + 0.5f) / rows + longer / 2,
                        wide * (u1 - u0) - 0.003f, 0.015f, length / rows + longer, Aged(Geo.Mix(TibetanHouses.PlinthStone, RubbleDark, 0.18f + 0.095f * ((j + 3 * i) % 4)), age));
                }
        }
    }
}
