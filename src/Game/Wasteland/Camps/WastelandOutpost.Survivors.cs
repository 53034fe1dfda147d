/*
 * Seats people beside burning drums and tents and lets them fire at zombies. Sync asks for a camp
 * through Make and Settle; Settle picks free places, and Sit puts a seat and a dressed figure on
 * each. From then on OnFrame calls Camp.Step for the shooting, while Sync asks HasRoom whether the
 * camp may stay and otherwise destroys Own with the seats and figures under it. Step and TapAt
 * share Survivor.Busy: a shot and a tap both push it forward, and Step passes over him until then.
 */
namespace Reedhaven;

// Two people around each fire or before a tent: they warm their hands, shoot at whom comes too near, and say a word when they are tapped.
public sealed partial class WastelandOutpost
{
    const int MostSurvivors = 6, InACamp = 2;

    static readonly Color[] Coats = Geo.Hexes("#8e9c76", "#ba9a6e", "#7890a6", "#c4825c", "#9c9384", "#c7a66e");
    static readonly Color[] Pants = Geo.Hexes("#666d78", "#7d6e5d", "#5d665c", "#877c6b");
    static readonly Color[] Skins = Geo.Hexes("#e6be9e", "#d9ab89", "#cca07c");
    static readonly Color[] Hairs = Geo.Hexes("#2e2620", "#47382b", "#5c4b3b", "#787169");
    static readonly Color shoes = Geo.Hex("#3a3028"), eyes = Geo.Hex("#1e1b19"), lips = Geo.Hex("#a66b5b");

    static readonly string[] Quotes =
    [
        "这桶火还能烧到天亮，暖和多了",
        "刚才东边废墟好像有动静，我去盯一眼",
        "多亏了这圈路障，外面那些家伙进不来",
        "探照灯一直转着，夜里踏实不少",
        "空投箱落下来的时候，大家听见都松了口气",
        "短波电台刚刚好像闪了一下，附近说不定有旧物件",
    ];

    ZombieKit? kit;
    int lineCursor;

    sealed class Survivor(SceneObject body)
    {
        public readonly SceneObject Body = body;

        /// <summary>Until then he does not shoot.</summary>
        public float Busy;
    }

    sealed class Camp : Post
    {
        public readonly List<Survivor> People = [];
        public required Vector2 At;
        public bool IsTent;

        protected override float Least => float.PositiveInfinity;

        protected override Vector3 Spot(in Bounds box) => box.Centre;

        /// <summary>Nobody is left sitting where something was built, dug or raised since, or where the fire no longer is.</summary>
        public bool HasRoom(WastelandOutpost outposts, List<HandProp> props, in HandProp own)
        {
            // At is where the piece stood when they were seated; more than 0.01 away counts as
            // moved. Sync then drops this camp, and a later Sync can seat people at the new place.
            if (Vector2.DistanceSquared(own.At, At) > 1e-4f) return false;
            foreach (var who in People)
            {
                var at = who.Body.Position;
                // Sit stored the ground height in Y, so a difference above 0.01 means the ground
                // changed under him. One bad place gives up the whole camp, as Settle seats them
                // together.
                if (MathF.Abs(outposts.Ground(at.X, at.Z) - at.Y) > 0.01f || !outposts.IsFree(at, props, own)) return false;
            }
            return true;
        }

        public override void Step(WastelandOutpost outposts)
        {
            var now = Now;
            for (var i = 0; i < People.Count; i++)
            {
                var who = People[i];
                if (now < who.Busy || !WastelandZombies.Nearest(who.Body.Position, 4.2f, out var target)) continue;
                // The first waits 1.15 s after a shot and the second 1.5 s, so they drift apart.
                // When both are ready, the second gets his turn in the next frame at the earliest.
                who.Busy = now + 1.15f + 0.35f * i;
                outposts.Shoot(who.Body.Position + new Vector3(0, 0.16f, 0), target, 0.55f, 0.55f);
                BuildSfx.Play("shot", 0.65f, 0.45f, 0.2f);
                // One shot at a time
                return;
            }
        }
    }

    /// <summary>Seats up to two people around a fire or before a tent; none where there is no room, or enough of them elsewhere.</summary>
    Camp? Settle(in HandProp prop, List<HandProp> props)
    {
        var tent = IsTent(prop.Id);
        if (!tent && !WastelandLife.Burns(prop)) return null;
        var count = 0;
        // People of camps that this Sync is about to remove still count, because removal comes
        // after the loop that calls Make. With 4 seated, min(2, 6 - 4) gives 2; with 6 it gives 0
        // and no camp.
        foreach (var post in posts.Values)
            if (post is Camp other) count += other.People.Count;
        count = Math.Min(InACamp, MostSurvivors - count);
        kit ??= Res.Load<ZombieKit>("WastelandZombies");
        if (count <= 0 || kit is not { survivors.Length: > 0 }) return null;

        // Not within the cloth of a large tent
        var away = prop.Footing.Half.X + 0.18f;
        var places = (Span<Vector3>)stackalloc Vector3[count];
        // The same people sit around the same fire whenever it is lit.
        var dice = new Random(Maths.Round(97 * prop.At.X) + 9973 * Maths.Round(97 * prop.At.Y));
        // The angle and the looks are drawn from dice in a fixed order: start, clothes, then the
        // draws in Sit for one person after the other. A draw added or moved changes how the later
        // ones turn out.
        var start = MathF.Tau * dice.NextSingle();
        var turns = 0;
        // Each turn moves the places on by 22.5 degrees, the second about 135 degrees from the
        // first, until they are free in the same turn. A break leaves turns below 16, so 16 means
        // that none fitted.
        for (; turns < 16; turns++)
        {
            var free = true;
            for (var i = 0; i < count; i++)
            {
                var (sin, cos) = MathF.SinCos(start + MathF.Tau * turns / 16 + 2.35f * i);
                places[i] = new Vector3(prop.At.X, 0, prop.At.Y) + MathF.Max(i % 2 == 0 ? 0.44f : 0.5f, away) * new Vector3(cos, 0, sin);
                free &= IsFree(places[i], props, prop);
            }
            if (free) break;
        }
        if (turns == 16) return null;

        var clothes = dice.Next(Coats.Length);
        var camp = new Camp { Piece = prop.Piece, Own = new SceneObject("Camp", root), At = prop.At, IsTent = tent };
        for (var i = 0; i < count; i++) camp.People.Add(Sit(camp, places[i], i, clothes + 2 * i, dice));
        return camp;
    }

    /// <summary>Dry land on which neither a house nor a piece of the player stands.</summary>
    bool IsFree(Vector3 at, List<HandProp> props, in HandProp own)
    {
        int i = Grid.CellOnMap(at.X), j = Grid.CellOnMap(at.Z);
        var w = island.World;
        // Ground alone would mean the method of this class, hence the full name of the type.
        if (w.G(i, j) == global::Reedhaven.Ground.Water || w.F(i, j) is Feature.House or Feature.Pavilion or Feature.Tree || WastelandLife.Blocked(at, 0.15f)) return false;
        foreach (var prop in props)
            if (prop.Piece != own.Piece && prop.Footing.To(at) < 0.12f) return false;
        return true;
    }

    Survivor Sit(Camp camp, Vector3 at, int number, int clothes, Random r)
    {
        at.Y = Ground(at.X, at.Z);
        // way points from the seat to the fire, and is turned round at a tent so that they look
        // outwards. Atan2 takes X first, so yaw 0 looks along +Z and a way of (0.44, 0) gives 90
        // degrees.
        var way = camp.At - new Vector2(at.X, at.Z);
        if (camp.IsTent) way = -way;
        var yaw = MathF.Atan2(way.X, way.Y) / Maths.Radians;

        // A tyre, or a box of the same height
        if (WastelandLife.Model(number % 2 == 0 ? "apoc.tyre-single" : "apoc.crate-broken", camp.Own, number % 2 == 0 ? 1.12f : 0.45f) is { } seat)
            (seat.Position, seat.Rotation) = (at, Rotation.Euler(0, yaw + 20, 0));

        var (skin, hair, coat, pants) = (Skins[r.Next(Skins.Length)], Hairs[r.Next(Hairs.Length)], Coats[clothes % Coats.Length], Pants[r.Next(Pants.Length)]);
        var trim = Color.Lerp(coat, Colours.Black, 0.2f);
        var female = r.NextSingle() < 0.5f;
        var made = WastelandZombies.Figure(kit!, kit!.survivors[female ? 0 : r.NextSingle() < 0.35f ? 2 : 1], "Survivor", Dye, camp.Own);
        (made.Position, made.Rotation) = (at, Rotation.Euler(0, yaw, 0));
        var moves = made.Get<MotionPlayer>()!;
        moves.Play(camp.IsTent ? "Rest" : "Warm", r.NextSingle());
        moves.Speed = 0.8f + 0.3f * r.NextSingle();
        return new Survivor(made);

        // Figure calls this with the name of each piece; what matches no name, prefix or ending is
        // coat. Alpha carries a shader pattern plus one, as in WastelandZombies.Dye, so 1 means
        // pattern 0, neither worn nor burning.
        Vector4 Dye(string piece) => (piece switch
        {
            "Body" or "Nose" or "Ears" => skin,
            "Eyes" => eyes,
            "Mouth" => lips,
            "Beard" or "Eyebrows" => hair,
            "Shoes" or "Soles" => shoes,
            "Collar" => trim,
            _ when piece.StartsWith("Hair", StringComparison.Ordinal) => hair,
            _ when piece.StartsWith("Trousers", StringComparison.Ordinal) => pants,
            _ when piece.EndsWith("Cuffs", StringComparison.Ordinal) || piece.EndsWith("Yoke", StringComparison.Ordinal) => trim,
            _ => coat,
        }).WithAlpha(1);
    }

    /// <summary>What a survivor says who is tapped, or null where none is.</summary>
    public static string? TapAt(Vector2 screen, Camera? cam)
    {
        if (live is not { } outposts || cam is null) return null;
        // A tap may miss by 3.2 % of the screen height, but by at least 34 pixels: at a height of
        // 900, 28.8 becomes 34. nearest then shrinks to the best hit so far, so the closest one
        // wins.
        var nearest = MathF.Max(0.032f * App.ScreenHeight, 34);
        Survivor? tapped = null;
        foreach (var post in outposts.posts.Values)
            if (post is Camp camp)
                foreach (var who in camp.People)
                    if (cam.ToScreen(who.Body.Position + new Vector3(0, 0.15f, 0)) is { Z: > 0 } p && Vector2.Distance(new Vector2(p.X, p.Y), screen) is var d && d < nearest) (tapped, nearest) = (who, d);
        if (tapped is null) return null;
        tapped.Busy = Now + 2.5f;
        BuildSfx.Play("lantern", 0.45f, 0.35f, 0.2f);
        Haptics.Light();
        return Quotes[outposts.lineCursor++ % Quotes.Length];
    }
}
