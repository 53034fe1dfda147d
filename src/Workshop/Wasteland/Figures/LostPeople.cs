/*
 * Builds the rigged bodies for a crowd of lost people and three seated survivors from the named
 * pieces of a man's and a woman's model. Kit loads the clips, then calls Dress once for each
 * outfit and survivor. Dress makes a rig, picks the pieces in its list, joins them into a near and
 * a far mesh on the same bones and adds the clips. All bodies share one material, and the lost
 * share one clip array, which must be full before the first Dress.
 */
namespace Reedhaven.Workshop;

/// <summary>Ten people of the ruined town, in what was left of their clothes.</summary>
static class LostPeople
{
    /// <summary>
    /// The trailing space separates this list from the outfit appended to it. Without it the last
    /// and the first name would fuse and neither piece would be found.
    /// </summary>
    const string Face = "Body Nose Ears Hollows SunkenEyes Gash Underlayer Collar ";

    const string Survivor = "Body Eyes Eyebrows Nose Ears Mouth Underlayer Collar Jacket JacketYoke JacketCuffs JacketFrontPlacket JacketButtons Trousers Shoes Soles HairCap ";

    // The crowd takes them in steps of seven, so their number must not be a multiple of it.
    static readonly (bool Female, string Worn)[] outfits =
    [
        (false, "Jacket JacketYoke JacketCuffs JacketFrontPlacket JacketButtons Trousers Shoes Soles HairCap"),
        (true,  "JacketRolled JacketRolledYoke JacketRolledCuffs JacketRolledButtons WorkSkirt WorkSkirtHem TrousersRolled Shoes Soles HairCap HairLowBun"),
        (false, "Vest TrousersRolled HairCap Beard"),
        (false, "JacketRolled JacketRolledCuffs JacketRolledFrontPlacket Trousers Shoes Soles Apron HairCap"),
        (true,  "Jacket JacketCuffs JacketFrontPlacket JacketButtons LongSkirt LongSkirtHem HairCap HairBraid HairFringe"),
        (false, "Jacket JacketYoke JacketCuffs TrousersRolled HairCap Beard"),
        (true,  "Vest Trousers Shoes Soles HairCap HairBraid"),
        (false, "Vest Trousers Shoes Soles"),
        (true,  "JacketRolled JacketRolledCuffs WorkSkirt WorkSkirtHem TrousersRolled Apron HairCap HairLowBun HairFringe"),
        (false, "JacketRolled JacketRolledYoke JacketRolledButtons TrousersRolled Shoes Soles HairCap"),
    ];

    static readonly string[] clips =
    [
        "Walk", "Idle", "Jog", "Run", "Crawl", "Kneel", "Crouch", "Sit", "Push", "Rummage", "Claw", "Jab", "Cross", "Howl", "Hit", "HitChest", "Convulse",
        "Death", "Fall", "GetUp", "Dance0", "Dance1", "Dance2", "Dance3", "Dance4", "Dance5",
    ];

    [Piece("WastelandZombies")]
    static ZombieKit Kit()
    {
        var controller = new MotionClip[clips.Length];
        // Each pass writes only its own slot, so the clips keep their order, and the call returns
        // only when all of them are in.
        Parallel.For(0, clips.Length, i => controller[i] = Resources.Load<MotionClip>("Lost/" + clips[i])!);
        var cloth = new Material(Shader.Find("Reedhaven/Villager")!);
        var bodies = new ZombieKit.Body[outfits.Length];
        Parallel.For(0, bodies.Length, i => bodies[i] = Dress("Lost " + i, outfits[i].Female, Face + outfits[i].Worn, controller, cloth));
        MotionClip[] seated = [Resources.Load<MotionClip>("Camp/Warm")!, Resources.Load<MotionClip>("Camp/Rest")!];
        return new()
        {
            male = Resources.Load<SceneObject>("People/Man"), female = Resources.Load<SceneObject>("People/Woman"), controller = controller, material = cloth, bodies = bodies,
            survivors = [Dress("Survivor 0", true, Survivor + "HairLowBun", seated, cloth), Dress("Survivor 1", false, Survivor, seated, cloth),
                Dress("Survivor 2", false, Survivor + "Beard", seated, cloth)],
        };
    }

    static ZombieKit.Body Dress(string name, bool female, string worn, MotionClip[] controller, Material cloth)
    {
        var names = worn.Split(' ');
        var rig = SceneObject.Template(name);
        rig.Add<Humanoid>().Names = new(Skeleton.Names);
        // The nodes must exist before the head can be looked up and scaled.
        new Skeleton(female ? Figure.Woman : Figure.Man).Nodes(rig);
        // Without the roundness of a doll's head they are no longer the neighbours of the water town.
        Humanoid.Below(rig, "Head")!.LocalScale = new Vector3(0.86f);
        string[] pieces = [];
        foreach (var (skin, model) in ((string, string)[])[(ZombieKit.Near, female ? "People/Woman" : "People/Man"), (ZombieKit.Far, female ? "People/WomanLight" : "People/ManLight")])
        {
            var all = new List<SkinnedMeshRenderer>();
            Resources.Load<SceneObject>(model)!.GetAll(all);
            // The names only filter: the pieces stay in the model's order, and a name the model
            // lacks is dropped without an error.
            all.RemoveAll(p => !names.Contains(p.Object.Name));
            // Set anew in each pass, so the body carries the piece names of the far model, which
            // comes last.
            pieces = [.. all.Select(static p => p.Object.Name)];
            var dressed = Townsfolk.Join([.. all]);
            dressed.Mesh.AddCoarseLevel();
            var shown = new SceneObject(skin, rig).Add<SkinnedMeshRenderer>();
            shown.Bind(rig, dressed.Bones, rig);
            (shown.Mesh, shown.Material, shown.LocalBounds) = (dressed.Mesh, cloth, new Bounds(new Vector3(0, 0.8f, 0), new Vector3(1.2f)));
        }
        var moves = rig.Add<MotionPlayer>();
        // The clips go in by array order, so rigs that got the same array have them in the same
        // order.
        foreach (var clip in controller) moves.Add(clip);
        return new(rig, female, pieces);
    }
}
