/*
 * Bakes each standing person into one byte stream of posed vertices, along with the catalogue
 * entry and the small dye textures it needs. Film loads the man or woman template, keeps the
 * pieces that person wears, joins them into one mesh and has Body skin it once for each frame of
 * the pose function. The triangle lists follow the order of the dyes with the face first, and the
 * catalogue names its materials in that same order, so the two must change together. Picture
 * coordinates for the face depend on the column order that FacePicture paints.
 */
namespace Reedhaven.Workshop;

/// <summary>
/// People who only stand about, without bones: our own models in their clothes, held in a pose and written down frame by
/// frame, with one plain dye for each part.
/// </summary>
static class Actors
{
    /// <summary>Bodies without bones are shown larger than those with them.</summary>
    const float Size = 0.85f;

    /// <summary>
    /// Together these make 40 frames, with pose times from 0 to 39/40. Time 1 is left out because
    /// it would repeat frame 0, so a pose has to be periodic over 0 to 1 to loop without a jump.
    /// </summary>
    const int FramesASecond = 8, Seconds = 5;

    /// <param name="Name">By which the game knows who may wear what on top.</param>
    /// <param name="Worn">The pieces of each dye.</param>
    sealed record Actor(string Key, string Name, bool Woman, Func<float, Puppet> Pose, params (string Dye, string[] Pieces)[] Worn)
    {
        /// <summary>The game turns some names back to the front by so many degrees.</summary>
        public float Aside { get; init; }
    }

    /// <summary>
    /// Each of these names also stands in columns; one missing there would keep its own coordinates
    /// and miss its colour.
    /// </summary>
    static readonly string[] face = ["Body", "Eyes", "Eyebrows", "Cheeks", "EyeGlints", "Mouth", "Nose", "Ears"];

    /// <summary>
    /// Piece names must equal the object names in the template, since a name that matches nothing
    /// is silently left out of the body. Every dye must be a key of dyes, or the catalogue fails on
    /// the lookup.
    /// </summary>
    static readonly Actor[] all =
    [
        new("neighbour", "MotionProps/1/1", true, HandsFolded,
            ("Hair", ["HairCap", "HairLowBun"]), ("LakeBlue", ["Jacket"]), ("Indigo", ["JacketYoke", "JacketCuffs", "JacketHem", "JacketSidePlacket", "JacketButtons", "Collar", "LongSkirtHem"]),
            ("Night", ["LongSkirt"]), ("Shoe", ["Shoes"]), ("Sole", ["Soles"])),
        new("daughter", "MotionProps/23/23/23", true, HandOnArm,
            ("Hair", ["HairCap", "HairBraid", "HairFringe"]), ("Blush", ["Jacket"]), ("Plum", ["JacketCuffs", "JacketHem", "JacketSidePlacket", "JacketButtons", "Collar", "BraidTie"]),
            ("Night", ["Trousers"]), ("Shoe", ["Shoes"]), ("Sole", ["Soles"])),
        new("shopkeeper", "MotionProps/10/10", false, HandsBehindBack,
            ("Hair", ["HairCap"]), ("Slate", ["GownTop", "GownSkirt"]), ("Night", ["Magua", "Collar"]), ("Rice", ["GownCuffs"]), ("Shoe", ["Shoes"]), ("Sole", ["Soles"])),
        new("boatman", "MotionProps/17/17", false, AtEase,
            ("Hair", ["HairCap"]), ("Straw", ["HatBamboo"]), ("Rice", ["JacketRolled"]), ("Indigo", ["JacketRolledFrontPlacket", "JacketRolledButtons", "Collar", "Sash"]), ("Night", ["Trousers"]), ("Shoe", ["Shoes"]), ("Sole", ["Soles"])) { Aside = 90 },
    ];

    /// <summary>The colour of each dye, and what it is on; faces, hair and shoes are dyed no second time.</summary>
    static readonly Dictionary<string, (string Colour, string Part)> dyes = new()
    {
        ["Face"] = ("#e2bc98", "face and hands"), ["Hair"] = ("#1e1a18", "head, hair"), ["Shoe"] = ("#26262a", "2_shoes"), ["Sole"] = ("#e8e2d4", "2_soles"),
        ["Straw"] = ("#c8b07a", "head, hat"),
        ["LakeBlue"] = ("#8fb3c9", "cloth"), ["Indigo"] = ("#2f4b72", "cloth"), ["Night"] = ("#2c3646", "cloth"), ["Blush"] = ("#e3c3c0", "cloth"),
        ["Plum"] = ("#7d5a6e", "cloth"), ["Slate"] = ("#4d6474", "cloth"), ["Rice"] = ("#e9e2d0", "cloth"),
    };

    /// <summary>
    /// materials and matnames run side by side, one for each triangle list that Film writes. The
    /// height is scaled by Size just as the vertices are: 1.7 × 0.85 = 1.445.
    /// </summary>
    [Piece("NPC/npc")]
    static string Catalogue() => "{" + string.Join(',', all.Select(a => $"\"{a.Key}\":" + Json.Write(new NpcLibrary.Entry
    {
        key = a.Key, name = a.Name, kind = "stand", frames = FramesASecond * Seconds, fps = FramesASecond, height = 1.7f * Size,
        materials = [.. DyesOf(a)], matnames = [.. DyesOf(a).Select(d => dyes[d].Part)],
    }))) + "}";

    /// <summary>The frames of all, and the pictures of their dyes.</summary>
    public static IEnumerable<Piece> Pieces() =>
    [
        .. all.Select(a => new Piece("NPC/" + a.Key, typeof(byte[]), false, () => Film(a))),
        .. dyes.Keys.Select(d => new Piece("NPC/tex/" + d, typeof(Texture), false, () => d == "Face" ? FacePicture() : ClothPicture(d))),
    ];

    /// <summary>
    /// The face goes first here because Film puts it first too.
    /// </summary>
    static IEnumerable<string> DyesOf(Actor a) => a.Worn.Select(static w => w.Dye).Prepend("Face");

    /// <summary>
    /// The base of the other poses. The look swings 12 degrees to either side and is 0 at both ends
    /// of the loop.
    /// </summary>
    static Puppet AtEase(float t)
    {
        var p = PeopleClips.Stand(t, 12 * MathF.Sin(MathF.Tau * t));
        p.Hang('R', 4, 8, 18);
        p.Hang('L', 3, 8, 21);
        return p;
    }

    static Puppet HandsFolded(float t)
    {
        var p = AtEase(t);
        // Targets are offsets from the hips, so the hands follow as the weight shifts from leg to
        // leg instead of staying fixed in space.
        p.Reach('R', p.Hips + new Vector3(0.085f, 0.035f, 0.185f), new(0.8f, -0.3f, -0.4f));
        p.Reach('L', p.Hips + new Vector3(-0.085f, 0.015f, 0.165f), new(-0.8f, -0.3f, -0.4f));
        return p;
    }

    static Puppet HandOnArm(float t)
    {
        var p = AtEase(t);
        // The negative x takes the right hand across to the left side; the left arm stays as
        // AtEase hung it.
        p.Reach('R', p.Hips + new Vector3(-0.06f, 0.04f, 0.17f), new(0.8f, -0.3f, -0.4f));
        return p;
    }

    static Puppet HandsBehindBack(float t)
    {
        var p = AtEase(t);
        // Negative z is behind the body, and the two depths differ so that the hands do not share
        // one place.
        p.Reach('R', p.Hips + new Vector3(0.09f, 0.02f, -0.20f), new(0.8f, 0, -0.5f));
        p.Reach('L', p.Hips + new Vector3(-0.09f, 0, -0.22f), new(-0.8f, 0, -0.5f));
        return p;
    }

    /// <summary>All frames as the game's library reads them.</summary>
    static byte[] Film(Actor a)
    {
        var template = Resources.Load<SceneObject>(a.Woman ? "People/Woman" : "People/Man")!;
        (string Dye, string[] Pieces)[] worn = [("Face", face), .. a.Worn];
        var pieces = new List<SkinnedMeshRenderer>();
        template.GetAll(pieces);
        // Unworn pieces must go before the join, or they would become part of the body.
        pieces.RemoveAll(p => !worn.Any(w => w.Pieces.Contains(p.Object.Name)));
        var body = new Body(Townsfolk.Join([.. pieces]), a.Woman ? Figure.Woman : Figure.Man, a.Aside);
        // PieceOf gives a position in the list handed to Join, so these names must keep exactly
        // that order.
        var names = pieces.Select(static p => p.Object.Name).ToArray();
        var uv = body.Uv.Select((at, v) => PlaceOnPicture(names[body.PieceOf(v)], at)).ToArray();
        // The first corner of a triangle decides the dye for all three. Indices still count
        // through the whole body, not within a part.
        var parts = worn.Select(w => body.Triangles.Where(t => w.Pieces.Contains(names[body.PieceOf(t[0])])).SelectMany(static t => t).ToArray()).ToArray();

        using var file = new MemoryStream();
        using var to = new BinaryWriter(file);
        to.Write(FramesASecond * Seconds);
        to.Write(parts.Length);
        for (var f = 0; f < FramesASecond * Seconds; f++)
        {
            // The division is done in float; whole numbers would give 0 for every frame.
            var (places, normals) = body.In(a.Pose(f / (float)(FramesASecond * Seconds)));
            to.Write(places.Length);
            foreach (var p in places)
                for (var k = 0; k < 3; k++) to.Write((Half)(Size * p[k]));
            // A unit normal has components from −1 to 1, which become −127 to 127 and fit a signed
            // byte.
            foreach (var n in normals)
                for (var k = 0; k < 3; k++) to.Write((sbyte)Maths.Round(127 * n[k]));
            foreach (var at in uv)
            {
                to.Write((Half)at.X);
                to.Write((Half)at.Y);
            }
            foreach (var part in parts)
            {
                // This counts indices, three to a triangle. They are written in 16 bits, so a body
                // may have at most 65536 vertices.
                to.Write(part.Length);
                foreach (var i in part) to.Write((ushort)i);
            }
        }
        return file.ToArray();
    }

    /// <summary>A dressed body that can be put into any pose.</summary>
    sealed class Body
    {
        /// <summary>
        /// Places and normals before posing, parallel by vertex with weights, bones and pieces. In
        /// only reads them, so each frame starts from the same shape.
        /// </summary>
        readonly Vector3[] at, normals;
        readonly Vector4[] weights, bones;
        readonly float[] pieces;
        readonly Matrix4x4[] bindPoses;
        readonly SceneObject[] moved;
        readonly Dictionary<string, SceneObject> nodes;

        /// <summary>
        /// Takes all it needs out of the joined mesh before destroying it, then builds a skeleton
        /// of its own to pose.
        /// </summary>
        public Body(Townsfolk.Dressed dressed, Figure figure, float aside)
        {
            var mesh = dressed.Mesh;
            (at, normals, Uv) = (mesh.Get<Vector3>(VertexAttribute.Position), mesh.Get<Vector3>(VertexAttribute.Normal), mesh.Get<Vector2>(VertexAttribute.Uv0));
            (weights, bones, pieces) = (mesh.Get<Vector4>(VertexAttribute.BoneWeights), mesh.Get<Vector4>(VertexAttribute.BoneIndices), mesh.Get<float>(VertexAttribute.Uv2));
            // The bones mirror a mesh that has its height along z, and what was its outside becomes its inside.
            var triangles = mesh.Triangles();
            Mesh.TurnOver(triangles);
            Triangles = [.. triangles.Chunk(3)];
            bindPoses = mesh.BindPoses;
            mesh.Destroy();
            var model = SceneObject.Template("Actor");
            // Turning the root turns every bone beneath it, so the angle is baked into the written
            // vertices.
            model.LocalRotation = Rotation.Euler(0, aside, 0);
            nodes = new Skeleton(figure).Nodes(model).ToDictionary(static n => n.Name);
            // Bone numbers in the vertices count in this order, as do the bind poses.
            moved = [.. dressed.Bones.Select(b => nodes[b])];
        }

        public Vector2[] Uv { get; }
        public int[][] Triangles { get; }
        public int PieceOf(int vertex) => (int)pieces[vertex];

        /// <summary>
        /// Poses the shared nodes and then blends each vertex over up to four bones. A call
        /// overwrites the pose of the last one, so calls must not overlap.
        /// </summary>
        public (Vector3[] Places, Vector3[] Normals) In(Puppet pose)
        {
            foreach (var (bone, turn) in Puppet.Bones.Zip(pose.Turns())) nodes[bone].LocalRotation = turn;
            nodes["Hips"].LocalPosition = pose.Hips;
            // Computed only after all turns and the hips are set, because a bone's matrix includes
            // those of its parents.
            var ways = moved.Select((b, n) => b.LocalToWorld * bindPoses[n]).ToArray();
            Vector3[] places = new Vector3[at.Length], looks = new Vector3[at.Length];
            for (var v = 0; v < at.Length; v++)
            {
                for (var k = 0; k < 4; k++)
                {
                    // An unused slot has weight 0, and its bone number is never looked up.
                    if (weights[v][k] == 0) continue;
                    ref var way = ref ways[(int)bones[v][k]];
                    places[v] += weights[v][k] * way.Point(at[v]);
                    looks[v] += weights[v][k] * way.Vector(normals[v]);
                }
                // Blending differently turned normals shortens them, and the byte format counts on
                // length 1.
                looks[v] = Maths.Normalise(looks[v]);
            }
            return (places, looks);
        }
    }

    // The picture of a face has a column for each of its colours; cheeks and nose run out into the skin down theirs.
    static readonly string[] columns = ["Body", "Cheeks", "Nose", "Mouth", "Eyes", "EyeGlints", "Eyebrows", "Ears"];

    /// <summary>
    /// Pieces of the face are sent to the middle of their column: Nose is column 2 of 8, so x is
    /// 2.5 / 8 = 0.3125. Others keep their coordinates, except that an x below −150 is moved up by
    /// 200, so −199.5 becomes 0.5.
    /// </summary>
    static Vector2 PlaceOnPicture(string piece, Vector2 at)
    {
        var column = Array.IndexOf(columns, piece);
        if (column < 0) return at.X < -150 ? at + new Vector2(200, 0) : at;
        // Those two count from −98 in their middle to −97 at their rim.
        return new((column + 0.5f) / columns.Length, piece is "Cheeks" or "Nose" ? Maths.Lerp(0.05f, 0.95f, Maths.Clamp01(at.X + 98)) : 0.5f);
    }

    static Texture FacePicture()
    {
        const int size = 64;
        Color skin = Geo.Hex(dyes["Face"].Colour), red = new(0.80f, 0.27f, 0.20f, 1), dark = Geo.Hex("#26262a");
        // Each column is 8 pixels wide, so x = 20 falls in column 2, Nose. The steps run
        // backwards, from 0.9 to 0.2: the red is full up to row 12 and gone from row 58 on.
        return Paint("Face", size, (x, y) => columns[x * columns.Length / size] switch
        {
            "Cheeks" => Geo.Mix(skin, red, 0.42f * Maths.SmoothStep(0.9f, 0.2f, y / (float)size)),
            "Nose" => Geo.Mix(skin, red, 0.14f * Maths.SmoothStep(0.9f, 0.2f, y / (float)size)),
            "Mouth" => Geo.Mix(skin, new(0.62f, 0.14f, 0.11f, 1), 0.55f),
            "Eyes" => dark,
            "EyeGlints" => Geo.Hex("#e9e2d0"),
            "Eyebrows" => Geo.Mix(dark, skin, 0.25f),
            _ => skin,
        });
    }

    /// <summary>Cloth that has been washed often.</summary>
    static Texture ClothPicture(string dye)
    {
        // Hats are woven in rows, which need a finer picture.
        var woven = dye == "Straw";
        // 42 rows over 256 pixels leave about six for each; at 64 there would be only one and a
        // half.
        var size = woven ? 256 : 64;
        var colour = Geo.Hex(dyes[dye].Colour);
        return Paint(dye, size, (x, y) =>
        {
            // Both angles make a full turn across the picture and are multiplied by whole numbers,
            // so the wash meets itself at the edges and can be tiled.
            float u = MathF.Tau * x / size, v = MathF.Tau * y / size;
            var wash = MathF.Sin(2 * u + 1.3f * MathF.Sin(v)) * MathF.Sin(3 * v + 1.1f * MathF.Sin(2 * u));
            var row = woven ? Maths.Repeat(42f * y / size, 1) : 0;
            // The last part of each woven row darkens by up to 35 percent, which draws the gap
            // between rows.
            return colour * (1 - 0.35f * Maths.SmoothStep(0.55f, 0.95f, row) + 0.07f * wash + 0.05f * (Grid.Hash(x, y, 77) - 0.5f));
        });
    }

    static Texture Paint(string name, int size, Func<int, int, Color> colour)
    {
        var whole = new float[size * size * 4];
        // Pixels go row by row, four floats each. Alpha is set to 1 here because shading a colour
        // scales its alpha as well.
        for (var i = 0; i < size * size; i++) (colour(i % size, i / size) with { W = 1 }).CopyTo(whole, 4 * i);
        return PaintTexture.Develop(name, size, whole);
    }
}
