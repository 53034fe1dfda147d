/*
 * Makes the figures and decides how they are drawn. Figure clones a rig, scales it and colours its
 * pieces through the dye function it is given; survivors at the camps pass their own. Make draws
 * traits from a random stream, gives a Figure its ZombiePose and adds it to dead. Each frame
 * OnFrame calls Shadows, which picks the near or far mesh, and calls Eyes when the glow has to
 * change on the kit's shared material.
 */
namespace Reedhaven;

// Bodies: ten dressed people, each time in other colours
public sealed partial class WastelandZombies
{
    static readonly Color[] Rags = Geo.Hexes("#59616b", "#6b5c47", "#4d5442", "#858075", "#424d66", "#73382e", "#999485", "#38383d", "#806e4d");
    static readonly Color[] Skins = Geo.Hexes("#dbb394", "#b88c6b", "#8c664d", "#e6c7ad");
    static readonly Color[] Hairs = Geo.Hexes("#47382b", "#6b4f33", "#948c80", "#544533", "#80613d");
    static readonly Color pallor = Geo.Hex("#878d74"), leather = Geo.Hex("#332b24"), mouth = Geo.Hex("#1d1512"), socket = Geo.Hex("#3d3a31"), eye = Geo.Hex("#12100e"), dust = Geo.Hex("#6f6758");

    /// <summary>Patterns of the cloth shader: what has been worn for years, and eyes that can burn.</summary>
    const float Worn = 9, Burning = 10;

    const float ShadowsWithin = 26, FullWithin = 15;

    /// <summary>
    /// Index n is the colour of the body's piece n, filled anew by Figure. Places beyond its pieces
    /// keep the colours of an earlier body, and more than 96 pieces would throw.
    /// </summary>
    static readonly Vector4[] palette = new Vector4[96];
    static readonly PropertyBlock block = new();

    /// <summary>How many bodies were made for this crowd.</summary>
    int bodyTurn;
    bool eyesOn;
    float shadowsAt;

    /// <summary>One more of them. Who is made from the same place of a stream has the same traits.</summary>
    Zombie Make(Noise.Rng r, Do act)
    {
        // The order of these draws matters: one put in between shifts those after it. reach takes
        // a draw only for the half that reaches. Body and colours come from bodyTurn instead, so
        // equal places of a stream can still look different.
        var seed = r.Next();
        var reaches = r.Next() < 0.5f;
        var reach = reaches ? 0.6f + 0.4f * r.Next() : 0;
        var hunch = 6 + 10 * r.Next();
        var roll = (r.Next() - 0.5f) * 20;
        var limp = r.Next();
        var runner = r.Next() < 0.18f;
        var speed = (act == Do.Crawl ? 0.35f : 1) * (0.025f + 0.025f * r.Next());
        var size = 0.9f + 0.16f * r.Next();

        // 7 shares no factor with ten bodies, so ten in a row all differ: 0, 7, 4, 1, 8, 5, 2, 9,
        // 6, 3.
        var body = bodyTurn * 7 % kit!.bodies.Length;
        var root = Figure(kit, body, bodyTurn, Object);
        root.LocalScale *= size;
        var human = root.Get<Humanoid>()!;
        // phase moves on by 0.618 with each body and wraps at 1, which keeps neighbours out of
        // step: with a seed of 0.5, turns 0 and 1 get 0.5 and 0.118.
        var z = new Zombie
        {
            root = root, anim = root.Get<MotionPlayer>()!, act = act,
            seed = seed, reach = reach, hunch = hunch, roll = roll, limp = limp, runner = runner, speed = speed,
            phase = Maths.Repeat(seed + 0.618f * bodyTurn, 1), body = body,
            skin = root.Find(ZombieKit.Near)?.Get<SkinnedMeshRenderer>(), farSkin = root.Find(ZombieKit.Far)?.Get<SkinnedMeshRenderer>(),
            spine = human[HumanBone.Spine], chest = human[HumanBone.Chest], neck = human[HumanBone.Neck], head = human[HumanBone.Head],
            uaL = human[HumanBone.LeftUpperArm], laL = human[HumanBone.LeftLowerArm], handL = human[HumanBone.LeftHand],
            uaR = human[HumanBone.RightUpperArm], laR = human[HumanBone.RightLowerArm], handR = human[HumanBone.RightHand],
        };
        root.Add<ZombiePose>().zombie = z;
        bodyTurn++;
        dead.Add(z);
        return z;
    }

    /// <summary>One of the lost without a life of its own.</summary>
    /// <param name="number">Decides the colours.</param>
    public static SceneObject Figure(ZombieKit kit, int body, int number, SceneObject? parent) => Figure(kit, kit.bodies[body], "Zombie", piece => Dye(piece, number), parent);

    /// <summary>Anybody who is made as they are, in colours of his own.</summary>
    internal static SceneObject Figure(ZombieKit kit, ZombieKit.Body body, string name, Func<string, Vector4> dye, SceneObject? parent)
    {
        var (rig, _, pieces) = body;
        var made = rig.Clone(parent);
        made.Name = name;
        // Dividing by the kit's own height gives the same stature whatever size the model has.
        // Make multiplies its size on top.
        made.LocalScale = new Vector3(Metre * Height / kit.bodyHeight);
        for (var i = 0; i < pieces.Length; i++) palette[i] = dye(pieces[i]);
        block.Clear();
        block.Set("_Palette", palette);
        block.Set("_Fade", 1f);
        foreach (var child in made.Children)
            if (child.Get<SkinnedMeshRenderer>() is { } skin)
            {
                skin.Override(block);
                // The near mesh alone shows at first. Shadows changes that for those in dead; a
                // figure made without Make, such as a survivor, is not touched by it.
                skin.Enabled = child.Name == ZombieKit.Near;
            }
        return made;
    }

    static Vector4 Dye(string piece, int number)
    {
        // 5 shares no factor with the nine rags, and second lies 4 further on, so the two differ:
        // number 1 gives rags 5 and 0.
        Color first = Rags[number * 5 % Rags.Length], second = Rags[(number * 5 + 4) % Rags.Length];
        switch (piece)
        {
            case "SunkenEyes": return eye.WithAlpha(Burning + 1);
            case "Gash": return mouth.WithAlpha(Worn + 1);
            case "Hollows": return socket.WithAlpha(Worn + 1);
            // Little of the colour they once had is left.
            case "Body" or "Nose" or "Ears": return Color.Lerp(Skins[number % Skins.Length], pallor, 0.75f).WithAlpha(Worn + 1);
            case "Shoes" or "Soles": return leather.WithAlpha(1);
        }
        if (piece is "Beard" || piece.StartsWith("Hair", StringComparison.Ordinal)) return Color.Lerp(Hairs[number * 3 % Hairs.Length], dust, 0.35f).WithAlpha(1);
        var cloth = piece.StartsWith("Trousers", StringComparison.Ordinal) || piece.Contains("Skirt") ? second : first;
        var trim = piece is "Collar" || piece.EndsWith("Cuffs", StringComparison.Ordinal) || piece.EndsWith("Yoke", StringComparison.Ordinal) || piece.EndsWith("Placket", StringComparison.Ordinal);
        return (trim ? cloth * 0.75f : cloth).WithAlpha(Worn + 1);
    }

    /// <summary>Lights all eyes, or lets them be dark.</summary>
    public static void Glow(ZombieKit kit, bool on) => kit.material?.Set("_Emission", on ? new Vector4(3.5f, 0.25f, 0.12f, 1) : new Vector4(0, 0, 0, 1));

    void Eyes(bool on)
    {
        eyesOn = on;
        if (kit is not null) Glow(kit, on);
    }

    /// <summary>Once a second it is decided who throws a shadow, and who is seen from near.</summary>
    void Shadows()
    {
        if (Now < shadowsAt || Scene.MainCamera is not { } eye) return;
        // A change of distance can thus take a second to show. Both meshes get the same shadow
        // setting, so swapping them at 15 does not alter the shadow's state.
        shadowsAt = Now + 1;
        var from = eye.Object.Position;
        foreach (var z in dead)
        {
            if (z.skin is not { } near || z.farSkin is not { } far) continue;
            var d = Vector3.DistanceSquared(from, z.root.Position);
            near.Shadows = far.Shadows = d < ShadowsWithin * ShadowsWithin ? ShadowCasting.On : ShadowCasting.Off;
            near.Enabled = d < FullWithin * FullWithin;
            far.Enabled = !near.Enabled;
        }
    }
}
