namespace Reedhaven.Workshop;

/// <summary>
/// All that one figure can wear, and the figure itself, cut on its distance field: each piece is a set of rings along a
/// line, pushed out until they leave the field, then by the thickness and the folds of the cloth.
/// </summary>
sealed partial class Wardrobe(Figure figure, Skeleton skeleton, bool light)
{
    /// <summary>Where a ring lies: its middle, the way of the line, the way to turn 0, and how far the rays lean along the line.</summary>
    readonly record struct Ring(Vector3 Middle, Vector3 Along, Vector3 Front, float Lean = 0);

    bool Female => figure.Female;

    static readonly string[] hair = ["HairCap", "HairTopknot", "HairBraid", "HairBuns", "HairBun", "HairLowBun", "HairFringe", "Beard"];

    /// <summary>Every piece in the order of the model, by the name under which villagers wear it.</summary>
    public IEnumerable<(string Name, Mesh Mesh, int[] Bones)> Pieces()
    {
        foreach (var (name, cut) in new (string, Action<Shape>)[]
        {
            ("Body", Body), ("Eyes", Eyes), ("Eyebrows", Eyebrows), ("Cheeks", Cheeks), ("EyeGlints", EyeGlints), ("Mouth", Mouth), ("Nose", Nose), ("Ears", Ears),
            ("Hollows", Hollows), ("SunkenEyes", SunkenEyes), ("Gash", Gash),
            ("Underlayer", Underlayer),
            ("Jacket", s => Jacket(s, false)), ("JacketYoke", s => Yoke(s, false)), ("JacketCuffs", s => Cuffs(s, false)), ("JacketHem", Hem),
            ("JacketSidePlacket", SidePlacket), ("JacketFrontPlacket", FrontPlacket), ("JacketButtons", Buttons),
            ("JacketRolled", s => Jacket(s, true)), ("JacketRolledYoke", s => Yoke(s, true)), ("JacketRolledCuffs", s => Cuffs(s, true)), ("JacketRolledHem", Hem),
            ("JacketRolledSidePlacket", SidePlacket), ("JacketRolledFrontPlacket", FrontPlacket), ("JacketRolledButtons", Buttons),
            ("Collar", Collar), ("Vest", Vest), ("GownTop", GownTop), ("GownSkirt", GownSkirt), ("GownCuffs", GownCuffs), ("Magua", Magua),
            ("LongSkirt", s => Skirt(s, true)), ("LongSkirtHem", s => SkirtHem(s, true)), ("WorkSkirt", s => Skirt(s, false)), ("WorkSkirtHem", s => SkirtHem(s, false)),
            ("Trousers", s => Trousers(s, false)), ("TrousersRolled", s => Trousers(s, true)), ("Apron", Apron), ("Sash", Sash), ("LegWraps", LegWraps),
            ("Sandals", Sandals), ("Shoes", Shoes), ("Soles", Soles),
            ("HatSun", HatSun), ("HatSkull", HatSkull), ("HatFelt", HatFelt), ("HatBamboo", HatBamboo), ("Scarf", Scarf), ("ScarfKnot", ScarfKnot),
            ("TigerHat", TigerHat), ("TigerHatTrim", TigerHatTrim),
            ("HairCap", HairCap), ("HairTopknot", HairTopknot), ("HairBraid", HairBraid), ("BraidTie", BraidTie), ("HairBuns", HairBuns), ("HairBun", HairBun),
            ("HairPin", HairPin), ("HairLowBun", HairLowBun), ("HairPinLow", HairPinLow), ("HairFringe", HairFringe), ("HairFlower", HairFlower),
            ("HairFlowerHeart", HairFlowerHeart), ("Earrings", Earrings),
            ("Pendant", Pendant), ("PendantTassel", PendantTassel), ("Pouch", Pouch), ("PouchTassel", PouchTassel), ("PatchElbow", PatchElbow), ("PatchKnee", PatchKnee),
            ("Beard", Beard), ("Towel", Towel),
        })
        {
            var shape = new Shape(skeleton, light) { Matter = hair.Contains(name) ? Matter.Hair : Matter.Cloth };
            cut(shape);
            var (mesh, bones) = shape.Finish(name);
            yield return (name, mesh, bones);
        }
    }

    /// <summary>Rays from a line to where they leave a field, and further by a fold.</summary>
    static Surface Pushed(DistanceField field, Func<float, Ring> line, float reach, Func<float, float, float>? fold = null) => (turn, along) =>
    {
        var (middle, ahead, front, lean) = line(along);
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        var way = Vector3.Cross(ahead, front) * sin + front * cos;
        if (lean != 0)
        {
            var (up, out_) = MathF.SinCos(lean);
            way = way * out_ + ahead * up;
        }
        return middle + way * (Leave(field, middle, way, reach) + (fold?.Invoke(turn, along) ?? 0));
    };

    static float Leave(DistanceField field, Vector3 from, Vector3 way, float reach)
    {
        float inside = 0, d = field(from);
        if (d >= 0) return 0;
        var outside = 0f;
        while (d < 0)
        {
            inside = outside;
            if (inside >= reach) return reach;
            outside = MathF.Min(reach, inside + MathF.Max(-d * 0.9f, 0.003f));
            d = field(from + way * outside);
        }
        for (var i = 0; i < 9; i++)
        {
            var half = (inside + outside) / 2;
            if (field(from + way * half) < 0) inside = half;
            else outside = half;
        }
        return (inside + outside) / 2;
    }

    /// <summary>Up through the middle of the body; from some height on the rays fan out, up to so many degrees, to close it or to lie down on the shoulders.</summary>
    static Func<float, Ring> Upright(float forward = 0, float fanFrom = 9, float fanTo = 10, float most = 90) => t =>
        new(new Vector3(0, MathF.Min(t, fanFrom), forward), Vector3.UnitY, Vector3.UnitZ, t <= fanFrom ? 0 : most * Maths.Radians * MathF.Min(1, (t - fanFrom) / (fanTo - fanFrom)));

    /// <summary>Up through the trunk to where the neck stands out of the cloth.</summary>
    static readonly Func<float, Ring> trunkLine = Upright(-0.004f, 1.19f, Neckline, 72);

    /// <summary>Rings of a top from its hem to the neck; they lie closest where they go over the shoulders.</summary>
    static float[] TrunkSteps(Shape s, float from, int count, float to = Neckline) =>
        [.. s.Steps(from, 1.19f, count)[..^1], .. s.Steps(0, 1, 7).Select(t => Maths.Lerp(1.19f, to, MathF.Pow(t, 1.5f)))];

    /// <summary>Metres from the right shoulder to the hand; turn 0 is on top of the sleeve.</summary>
    Ring ArmLine(float t) => new(figure.Shoulder + Figure.ArmWay * t, Figure.ArmWay, new Vector3(0.70710678f, 0.70710678f, 0));

    /// <summary>Down the right leg; along is the height.</summary>
    Ring LegLine(float height)
    {
        var at = height > figure.Knee.Y
            ? Vector3.Lerp(figure.Knee, figure.Hip, (height - figure.Knee.Y) / (figure.Hip.Y - figure.Knee.Y))
            : Vector3.Lerp(figure.Ankle, figure.Knee, (height - figure.Ankle.Y) / (figure.Knee.Y - figure.Ankle.Y));
        return new(at with { Y = height }, Vector3.UnitY, Vector3.UnitZ);
    }

    /// <summary>Folds that run down cloth and grow from a height on, no two alike.</summary>
    static Func<float, float, float> Folds(float from, float depth, int count, float lean = 6) => (turn, t) =>
    {
        var a = turn * MathF.Tau;
        return depth * MathF.Max(0, from - t) * (0.62f * MathF.Sin(a * count + lean * t) + 0.38f * MathF.Sin(a * (count * 2 - 3) - 0.7f * lean * t + 1.3f));
    };
}
