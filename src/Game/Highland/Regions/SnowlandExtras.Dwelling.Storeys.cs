/*
 * Raises the body of the house from its plinth to its roof. For each storey, Storeys takes the
 * measures from LevelAt, lets FrontCuts and SideCuts fill one list of openings, builds the room
 * around them and hands the same openings to the caller in rooms. The last level gets Roof, the
 * others a deck. On the way sill and coping are set in world coordinates, so read them only after
 * Storeys. Faces count 0 for the front, 1 for +x, 2 for the back and 3 for −x.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

public static partial class SnowlandExtras
{
    // Rooms one above the other, with a roof
    partial class Dwelling
    {
        /// <summary>One storey: the middle of its room, its size, and the height of its floor.</summary>
        readonly record struct Level(int Number, float X, float Z, float Width, float Depth, float Floor);

        /// <param name="left">Nobody builds against its wall at −x; right is the wall at +x.</param>
        /// <param name="laneFace">The face along which a lane runs, −1 for none.</param>
        public void Storeys(bool left, bool right, int laneFace, List<HousedRoom> rooms)
        {
            // The plinth reaches deep into ground that slopes
            AddBatteredBox(p.stone, f, new(cx, -0.35f, (front + Back) / 2), new(width + 0.023f, 0.94f, front - Back + 0.022f), 0.028f, Worn(TibetanHouses.PlinthStone));

            for (var i = 0; i < floors; i++)
            {
                var room = LevelAt(i);
                List<RoomCut> cuts = [];
                // Must come before the other cuts: a passage is the first it adds, and the doors
                // of upper storeys are recognised below as cuts[0].
                FrontCuts(room, cuts);
                SideCuts(room, left, right, laneFace, cuts);
                var window = Window(room);
                if (!Low) cuts.Add(new(2, variant != 0 ? 0.2f * room.Width : 0, 0.39f * storey, window.front, 0.255f));

                var (fabric, finish) = Walls(i);
                InhabitedRoom(p, f, room.X, room.Z, room.Width, room.Depth, room.Floor, storey, fabric, finish, r, [.. cuts]);
                rooms.Add(new(room.X, room.Z, room.Width, room.Depth, room.Floor, [.. cuts]));
                if (i == 0)
                {
                    var skin = new WallSkin(f, cx, room.Z, room.Width, room.Depth, room.Floor, storey, RoomBatter(fabric));
                    Door(skin);
                    BehindDoor(p, f * Matrix4x4.Translate(new Vector3(DoorAt, room.Floor + 0.024f, front)), doorWidth, storey, room.Depth);
                    if (kind == RegionalHome.DyeHouse) BehindDoor(p, f * Matrix4x4.Translate(new Vector3(CounterAt, room.Floor + 0.024f, front)), 0.3f, storey, room.Depth);
                    // Find gives a default value when the lane's face has no cut, as when that
                    // wall is not free, and then the test for a width above 0 fails.
                    if (laneFace >= 0 && !Low && cuts.Find(c => c.face == laneFace) is { w: > 0 } opening) TowardsLane(skin, laneFace, opening);
                }
                else if (cuts[0] is { face: 0, walk: true } way)
                    BehindDoor(p, f * Matrix4x4.Translate(new Vector3(room.X + way.x, room.Floor + 0.024f, room.Z + room.Depth / 2)), doorWidth, storey, room.Depth);
                Box(p.timber, room.X, room.Floor + 0.012f, room.Z, room.Width - 0.095f, 0.024f, room.Depth - 0.095f, TimberDark);

                if (i == floors - 1) Roof(room);
                else if (kind == RegionalHome.ChamdoGallery) ChamdoDeck(p, f, plan, room.Floor + storey, age);
                else
                {
                    // Sized by this level, not the next, so where the upper storey draws back the
                    // rest lies open as a terrace. Its top is 0.0065 above the next floor's
                    // height, hidden indoors by that floor's 0.024 of boards.
                    Deck(cx, room.Z, room.Width + 0.02f, room.Depth + 0.02f, room.Floor + storey - 0.016f);
                    AddCedarBeamTips(p, f, cx, room.Z + room.Depth / 2, room.Floor + storey - 0.055f, room.Width);
                }
            }
        }

        Level LevelAt(int i)
        {
            // back is how far the front draws in, while the rear wall stays at Back. A dye house
            // at variant 1 has front 0.32 and back 0.34: the middle is (0.32 − 0.8 − 0.34) / 2 =
            // −0.41 and the depth 0.78, so the upper room runs from −0.8 to −0.02. The setback
            // does not grow with i.
            float x = cx, w = width, back = 0;
            if (i > 0)
                switch (kind)
                {
                    case RegionalHome.ChamdoGallery: (x, w, back) = (plan.RoomCentre, plan.RoomWidth, front - plan.RoomFront); break;
                    case RegionalHome.DyeHouse when variant == 1: (w, back) = (width - 0.17f, 0.34f); break;
                    default:
                        if (variant == 1) w = width - 0.17f;
                        if (variant == 2) back = 0.21f;
                        break;
                }
            return new Level(i, x, (front + Back - back) / 2, w, front - Back - back, Floor + i * storey);
        }

        (Fabric, Color) Walls(int i) => kind switch
        {
            RegionalHome.ChamdoGallery when i == 0 => (Fabric.Rubble, StoneWarm),
            _ when i > 0 && (Trades || kind == RegionalHome.ChamdoGallery) => (Fabric.Boards, boards),
            _ => (Fabric.Wash, Worn(wash)),
        };

        /// <summary>The clear size of windows: their width on the front and on the sides, and their height.</summary>
        (float front, float side, float high) Window(in Level room)
        {
            var (high, aspect) = Low ? (0.13f, 0.76f) : (0.255f, 0.88f);
            // Where both axes are stretched alike, a height of 0.255 gives a width of 0.2244;
            // where the wall is stretched twice as much as the height, 0.1122. The caps keep a
            // window from filling a short wall.
            return (Fitted(high, aspect, stretch.X, 0.213f * room.Width), Fitted(high, aspect, stretch.Z, 0.3f * room.Depth), high);
        }

        /// <summary>Where a dyer's counter is, beside the door.</summary>
        float CounterAt => cx + 0.242f * width * (variant == 2 ? -1 : 1);

        /// <summary>
        /// Openings are measured along the face from the room's middle, and upwards from its floor.
        /// Each front window that is cut overwrites sill, so the last one on the highest storey
        /// keeps it; this relies on storeys being built from the ground up.
        /// </summary>
        void FrontCuts(in Level room, List<RoomCut> cuts)
        {
            var window = Window(room);
            // The way in, or out onto a gallery or terrace
            float? passage = null;
            if (room.Number == 0) passage = doorX;
            else if (room.Number == 1 && (kind == RegionalHome.ChamdoGallery || kind == RegionalHome.DyeHouse && variant == 1)) passage = 0;
            if (passage is { } at) cuts.Add(new(0, at, 0, doorWidth, doorHeight, walk: true));

            if (room.Number == 0 && kind == RegionalHome.DyeHouse)
            {
                // Door and counter cannot meet: a door at its widest, 0.46 of the width, ends
                // 0.014 of the width short of the middle, and the counter begins 0.0595 beyond it.
                cuts.Add(new(0, CounterAt - cx, 0.265f, 0.365f * width, 0.337f, serving: true));
                sill = f.Point(new Vector3(CounterAt, room.Floor + 0.287f, front + 0.014f));
            }
            else if (room.Number == 0)
            {
                // Its frame stays clear of the corner
                var most = room.Width / 2 - 0.9f * window.front;
                // The window goes to the side without the door, or to +x if the door is in the
                // middle.
                Add(room, doorX > 0 ? -MathF.Min(0.37f * room.Width, most) : MathF.Min(0.38f * room.Width, most));
            }
            else
            {
                var n = variant == 2 ? 2 : 3;
                for (var j = 0; j < n; j++) Add(room, (0.62f * j / (n - 1) - 0.31f) * room.Width);
            }

            // The level is passed again because a local function cannot capture an in parameter.
            void Add(in Level room, float x)
            {
                // A window too near the passage is left out, and sill stays as it was. Of three
                // windows beside a gallery's door, the middle one falls at 0, right on it.
                if (passage is { } at && MathF.Abs(x - at) < (window.front + doorWidth) / 2 + 0.057f) return;
                var cut = new RoomCut(0, x, 0.39f * storey, window.front, window.high);
                cuts.Add(cut);
                var skin = new WallSkin(f, room.X, room.Z, room.Width, room.Depth, room.Floor, storey, RoomBatter(Walls(room.Number).Item1));
                sill = skin.At(0, x, room.Floor + cut.sill + cut.h / 2, 0).Point(new Vector3(0, 0.002f - 0.6744f * cut.h, 0.026f));
            }
        }

        void SideCuts(in Level room, bool left, bool right, int laneFace, List<RoomCut> cuts)
        {
            var (_, wide, high) = Window(room);
            foreach (var face in (ReadOnlySpan<int>)[1, 3])
            {
                // Asked before the test for a free wall, so this door is cut even when right is
                // false.
                if (face == 1 && room.Number == 1 && kind == RegionalHome.ChamdoGallery && variant == 1)
                    cuts.Add(new(1, 0, 0, Fitted(doorHeight, 0.51f, stretch.Z, 0.52f * room.Depth), doorHeight, walk: true));
                else if (!(face == 1 ? right : left)) continue;
                else if (room.Number == 0 && !Low && face == laneFace)
                {
                    var counter = 0.41f * storey;
                    cuts.Add(Trades
                        ? new(face, 0, 0.31f * storey, Fitted(counter, 1.6f, stretch.Z, 0.59f * room.Depth), counter, serving: true)
                        : new(face, 0, 0, Fitted(doorHeight, 0.53f, stretch.Z, 0.59f * room.Depth), doorHeight, walk: true));
                }
                else if (Low || room.Depth <= 3.5f * wide || stretch.Z * room.Depth <= 0.73f) cuts.Add(new(face, 0, (Low ? 0.56f : 0.35f) * storey, wide, high));
                else
                {
                    // Here the depth is more than 3.5 windows, so the two middles lie over 0.477 ×
                    // 3.5 = 1.67 window widths apart, while their halves take up only 0.88.
                    cuts.Add(new(face, -0.245f * room.Depth, 0.36f * storey, wide, 0.255f));
                    cuts.Add(new(face, 0.232f * room.Depth, 0.43f * storey, 0.76f * wide, 0.2142f));
                }
            }
        }

        void Roof(in Level room)
        {
            HabitatCap(p, f, room.X, room.Z, room.Width, room.Depth, wallTop, !Adobe);
            var edge = new Vector3(room.X, wallTop + CapRim, room.Z + room.Depth / 2);
            if (Adobe)
            {
                Box(p.plaster, cx, wallTop + 0.123f, room.Z, room.Width + 0.043f, 0.024f, room.Depth + 0.044f, Worn(wash));
                RoofSnow(p, f, new(cx, wallTop + 0.135f, room.Z), room.Width - 0.11f, room.Depth - 0.11f, 0.045f);
                // The first height follows what AdobeYard builds at the front: 0.148 to the roof,
                // 0.082 of parapet and 0.018 of capstone make 0.248. Other earth roofs use the top
                // of the slab above, 0.135.
                edge = kind == RegionalHome.NgariAdobe ? new(cx, wallTop + 0.248f, front - 0.035f) : edge with { Y = wallTop + 0.135f, Z = edge.Z - 0.01f };
            }
            coping = f.Point(edge);
        }
    }
}
