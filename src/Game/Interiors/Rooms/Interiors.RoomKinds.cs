/*
 * Divides a storey of a wing into rooms and adds them to the list that the rest of the plan works
 * on. AssignRooms first collects parts, which are ranges of bays with a use, through local
 * functions chosen by wing, storey and recipe. Some of these also ask for a strip room along the
 * back wall. Only then are the depths settled and AddRoom turns each part into a box between walls
 * and partitions. Parts count bays from the left, both ends included.
 */
namespace Reedhaven;

// What each storey is divided into. The trade of the house and the bay of its door decide; chance only where both are silent.
public sealed partial class Interiors
{
    /// <summary>Adds the rooms of one storey of a wing.</summary>
    void AssignRooms(Block b, int lv)
    {
        // The other bays, from the door outwards
        int bays = Bays(b, lv), door = DoorBay(lv);
        // Equal distances go to the lower bay: with the door in bay 1 of four, the order is 0, 2,
        // 3.
        var byDoor = Enumerable.Range(0, bays).Where(k => k != door).OrderBy(k => Math.Abs(k - door)).ThenBy(k => k).ToList();

        var r = spec.Slot($"in/plan/{b.index}/{lv}");
        var parts = new List<(int from, int to, RK kind)>();
        RK? strip = null;
        var walls = Walls(b, lv);
        // In a shallow house a bed stands along the back, with room for a door beside it. A narrow bay has not enough, and a gallery none at all.
        var shallow = house.body is not null && walls.Front - walls.Back < 0.54f;
        // One bay under 0.47 is enough to give up the division of a shallow storey. The names
        // asked for here are those under which Shell builds the partitions, so a changed partition
        // keeps its rooms apart.
        var cramped = shallow && Enumerable.Range(0, bays).Any(k => BayLine(b, lv, k + 1) - BayLine(b, lv, k) < 0.47f)
            // Rooms that the player has furnished stay as they were.
            && !Enumerable.Range(1, bays - 1).Any(k => IsChanged($"{b.index}.{lv}.{k}"));
        // Less than 0.26 between the outer faces is too shallow for a bed, so a sitting room takes
        // its place.
        var night = shallow && walls.Front - walls.Back < 0.26f ? RK.Sitting : RK.Bedroom;
        // The wing of a built house comes first, since it also has index 1 and would otherwise be
        // divided like a back wing.
        if (b.index == 1 && house.body is not null) Whole(lv == 0 || cramped ? RK.Store : night);
        else if (b.index == 1) BackStorey();
        else if (lv == 0) GroundFloor();
        else if (lv == 1) UpperFloor();
        else Whole(RK.Attic);
        // Inn and Around add the bay of the door first, but the list of rooms has to run from left
        // to right, and ids are given in its order.
        parts.Sort(static (x, y) => x.from - y.from);

        // Kitchens and stores of shops lie behind them, along the whole back wall.
        float z0 = walls.Back + Wall, z1 = walls.Front - Wall, main = z0;
        // The strip is dropped where the inside is 0.62 deep or less; the front rooms then reach
        // the back wall.
        if (z1 - z0 <= 0.62f) strip = null;
        var deep = b.levels > lv + 1 ? 0.37f : 0.30f;
        // In a built house the line may move on account of the storey's openings; without an
        // answer it stays where it was.
        if (house.body is not null) deep = (Beside(Storeys(b)[lv].holes, true, z0 + deep, 0.08f) ?? z0 + deep) - z0;
        // Strip and front rooms each stop half a partition from the line between them. With z0 at
        // 0 and a depth of 0.30, the strip ends at 0.291 and the others begin at 0.309.
        if (strip is not null) main = z0 + deep + Part / 2;
        foreach (var (from, to, kind) in parts) AddRoom(b, lv, kind, from, to, main, z1, false);
        if (strip is { } behind) AddRoom(b, lv, behind, 0, bays - 1, z0, z0 + deep - Part / 2, true);

        void BackStorey()
        {
            // Bedrooms take both ends and sitting rooms the bays between, so two bays give two
            // bedrooms.
            if (lv > 0) PerBay(k => k > 0 && k < bays - 1 ? RK.Sitting : RK.Bedroom);
            else if (bays > 2)
            {
                parts.Add((0, 0, RK.Study));
                parts.Add((1, bays - 2, RK.BackHall));
                parts.Add((bays - 1, bays - 1, RK.Bedroom));
            }
            else Whole(RK.BackHall);
        }

        void GroundFloor()
        {
            switch (house.Recipe)
            {
                case Houses.Recipe.Shop: Fronting(RK.Shop, RK.Kitchen); break;
                case Houses.Recipe.Restaurant: Fronting(RK.Dining, RK.Kitchen); break;
                case Houses.Recipe.TeaHouse: Fronting(RK.TeaRoom, RK.Kitchen); break;
                case Houses.Recipe.Apothecary: Fronting(RK.Shop, RK.Store); break;
                case Houses.Recipe.Inn: Inn(); break;
                case Houses.Recipe.Workshop or Houses.Recipe.Dyehouse: Whole(RK.Workshop); break;
                case Houses.Recipe.Gatehouse: Gatehouse(); break;
                case Houses.Recipe.Hall: Whole(RK.Ancestral); break;
                case Houses.Recipe.Study: Whole(RK.Study); break;
                default: Home(); break;
            }
        }

        void Inn()
        {
            strip = RK.Kitchen;
            parts.Add((door, door, RK.Lobby));
            if (door > 0) parts.Add((0, door - 1, RK.Dining));
            // Guests eat to the left of the lobby if there is a bay, and the right becomes a
            // store. With the door in bay 0 the dining room moves to the right.
            if (door < bays - 1) parts.Add((door + 1, bays - 1, door > 0 ? RK.Store : RK.Dining));
        }

        void Gatehouse()
        {
            var arch = Array.IndexOf(house.facade!.ground, Houses.GBay.Arch);
            // Without an arch IndexOf gives -1 and the door's bay is the way through. With an arch
            // in bay 2 of four, the rooms are gate room, store, entry, store.
            var way = arch < 0 ? door : arch;
            var beside = way == 0 ? 1 : 0;
            PerBay(k => k == way ? RK.Entry : k == beside ? RK.GateRoom : RK.Store);
        }

        void Home()
        {
            if (bays == 1)
            {
                Whole(RK.Living);
                return;
            }
            var entry = house.courts == 2 ? RK.Entry : house.Recipe == Houses.Recipe.CanalHouse ? RK.WaterRoom : RK.Hall;
            var second = r.N() < 0.6f ? RK.Bedroom : RK.Store;
            Around(entry, RK.Kitchen, second, RK.Store);
        }

        void UpperFloor()
        {
            switch (house.Recipe)
            {
                // The guarded cases must stand before the plain one, which then takes only houses
                // of one or two bays.
                case Houses.Recipe.Restaurant when bays > 2: Whole(RK.Dining); break;
                case Houses.Recipe.TeaHouse when bays > 2: Whole(RK.TeaRoom); break;
                case Houses.Recipe.Restaurant or Houses.Recipe.TeaHouse: PerBay(static _ => RK.Private); break;
                case Houses.Recipe.Inn when !cramped: PerBay(static _ => RK.Guest); break;
                case Houses.Recipe.Inn: Whole(night == RK.Bedroom ? RK.Guest : night); break;
                case Houses.Recipe.Gatehouse: Whole(RK.Sitting); break;
                case Houses.Recipe.Study: Whole(RK.Study); break;
                default:
                    // The draw for two bays is made only here, after the single and cramped houses
                    // are dealt with. With two bays just one lies beside the door, so the last two
                    // uses are never read.
                    if (bays == 1 || cramped) Whole(night);
                    else if (bays == 2) Around(r.N() < 0.5f ? RK.Study : RK.Sitting, RK.Bedroom, default, default);
                    else Around(RK.Sitting, RK.Bedroom, RK.Study, RK.Bedroom);
                    break;
            }
        }

        void Whole(RK kind) => parts.Add((0, bays - 1, kind));

        void Fronting(RK kind, RK behind)
        {
            Whole(kind);
            strip = behind;
        }

        void PerBay(Func<int, RK> kind)
        {
            for (var k = 0; k < bays; k++) parts.Add((k, k, kind(k)));
        }

        // One room in the bay of the door, one in each other bay
        void Around(RK atDoor, RK first, RK second, RK more)
        {
            parts.Add((door, door, atDoor));
            // Uses go out by nearness to the door, not from left to right: with the door in bay 1
            // of four, bay 0 gets the first, bay 2 the second and bay 3 the last.
            for (var i = 0; i < byDoor.Count; i++) parts.Add((byDoor[i], byDoor[i], i == 0 ? first : i == 1 ? second : more));
        }
    }

    /// <summary>A room over some bays, between two depths.</summary>
    Room AddRoom(Block b, int lv, RK kind, int b0, int b1, float z0, float z1, bool strip)
    {
        var walls = Walls(b, lv);
        // A room at the end of the storey reaches the inner face of the outer wall; elsewhere it
        // stops half a partition short of the bay line.
        var left = b0 == 0 ? walls.Left + Wall : BayLine(b, lv, b0) + Part / 2;
        var right = b1 == Bays(b, lv) - 1 ? walls.Right - Wall : BayLine(b, lv, b1 + 1) - Part / 2;
        // The top storey ends just below the top of its wall, lower ones at the underside of the
        // next floor.
        var ceiling = lv < b.levels - 1 ? CeilY(lv) : b.top - 0.012f;
        var room = new Room
        {
            block = b.index, level = lv, bay0 = b0, bay1 = b1, kind = kind, strip = strip,
            lo = new Vector3(left, FloorY(lv), z0),
            hi = new Vector3(right, ceiling, z1),
        };
        rooms.Add(room);
        return room;
    }
}
