namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Colours, weathering and roof of one house.</summary>
    public sealed class Look
    {
        /// <summary>Tints of plaster, timber and tiles.</summary>
        public Color wall, wood, roof;

        /// <summary>How far the timber has turned grey, 0 to 1.</summary>
        public float woodGrey;

        /// <summary>Weathering, 0 to 1; the materials read it from the alpha of every vertex.</summary>
        public float age;

        public float pitch;

        /// <summary>Variants of the front and of the upper floor.</summary>
        public int front, upper;

        public RoofStyle roof2;

        /// <summary>One of the <see cref="RoofForm"/> numbers.</summary>
        public int form;

        public int woodIndex;
        public float ivy, decor, lanterns;
        public Character character = Characters[0];

        public static readonly Color[] Walls =
        [
            new(1, 1, 1, 1), new(1, 0.985f, 0.95f, 1), new(0.955f, 0.962f, 0.962f, 1), new(1, 0.965f, 0.885f, 1), new(0.985f, 0.98f, 0.97f, 1),
        ];

        public static readonly Color[] Woods =
        [
            new(1.22f, 1.13f, 1.04f, 1), new(1.5f, 1, 0.8f, 1), new(1.42f, 1.27f, 1.06f, 1),
            new(1.28f, 1.26f, 1.22f, 1), new(1.62f, 1.44f, 1.16f, 1), new(1.85f, 0.82f, 0.62f, 1),
        ];

        public static readonly Color[] Roofs =
        [
            new(1, 1, 1, 1), new(1.06f, 1.03f, 0.99f, 1), new(0.94f, 0.98f, 1.05f, 1),
            new(0.86f, 0.86f, 0.87f, 1), new(0.72f, 0.72f, 0.76f, 1), new(0.86f, 0.95f, 1.14f, 1),
            new(0.96f, 1.04f, 0.92f, 1), new(1.18f, 1.16f, 1.12f, 1), new(1.12f, 1.02f, 0.9f, 1),
        ];

        /// <summary>
        /// Draws a look. The street's own number, the same for all houses of a row, decides the wood of most of them.
        /// Three streams are drawn from in turn, so that weather can change without the colours.
        /// </summary>
        public static Look Make(Rand r, Rand wear, Character character, HouseSpec spec, float street)
        {
            var look = new Look { character = character };

            var timber = spec.Slot("wood");
            var shared = timber.N() < 0.72f;
            var woods = character.woods;
            var wood = Noise.Pick(woods, shared ? street : timber.N());
            wood = Maths.Clamp(spec.Pick("wood", wood), 0, Woods.Length - 1);

            look.wall = Walls[Of(r, character.walls)];
            look.wood = Woods[wood] * (0.96f + 0.08f * timber.N());
            look.woodIndex = wood;

            var silver = wear.N();
            var grey = wear.N();
            look.woodGrey = silver < character.silver ? 0.35f + 0.4f * grey : 0.15f * grey;

            look.roof = Roofs[Of(r, character.roofs)];
            look.age = character.age.X + (character.age.Y - character.age.X) * wear.N();

            look.front = (int)(r.N() * 3) % 3;
            look.upper = (int)(r.N() * 5) % 5;
            look.pitch = 0.36f + 0.16f * r.N();
            var form = r.N();
            look.form = form < 0.62f ? RoofForm.Along : form < 0.8f ? RoofForm.Across : form < 0.9f ? RoofForm.Hip : RoofForm.LeanTo;

            look.ivy = Maths.Clamp01(character.ivy + (wear.N() - 0.5f) * 0.3f);
            look.decor = Maths.Clamp01(character.decor + (wear.N() - 0.5f) * 0.3f);
            look.lanterns = character.lanterns;

            var tiles = r.N();
            var curve = r.N();
            var ridge = Of(r, character.ridges);
            var flower = r.N();
            var eave = r.N();
            var rolled = r.N();
            var steps = r.N();
            look.roof2 = new RoofStyle
            {
                tiles = tiles < character.tiles.X ? 0 : tiles < character.tiles.X + character.tiles.Y ? 1 : 2,
                curve = 1.05f + 0.3f * curve,
                steps = steps < 0.2f ? 5 : 0,
                eave = 0.06f * eave,
                age = look.age,
                ridge = ridge,
                rolled = rolled < 0.15f,
                flower = flower < character.flower,
            };

            look.form = spec.Pick("roof/form", look.form);
            look.upper = spec.Pick("front/upperKind", look.upper);
            look.roof2.ridge = spec.Pick("roof/ridge", look.roof2.ridge);
            look.roof2.tiles = spec.Pick("roof/tiles", look.roof2.tiles);
            look.roof2.rolled = spec.Pick("roof/rolled", look.roof2.rolled);
            return look;
        }
    }
}
