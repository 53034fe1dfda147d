namespace Reedhaven;

static partial class TibetanHouses
{
    // Where the rooms are behind the walls that one sees
    partial class Home
    {
        /// <summary>The rooms of a house that shares its plot with a yard.</summary>
        Houses.Body Body(List<SnowlandExtras.HousedRoom> rooms)
        {
            // As far apart as leaning walls are at their top
            const float Lean = 0.964f;
            SnowlandExtras.HousedRoom ground = rooms[0], last = rooms[^1];
            var z = last.Wing ? (ground.Z - ground.Depth / 2 + last.Z + last.Depth / 2) / 2 : ground.Z;
            Vector3 scale = new(buildW / 2, PlotRise, uD / 2), middle = new Vector3(ground.X, ground.Floor, z) * scale;
            // Low yards stay whole when the house is opened
            var low = regional is RegionalHome.TsangGate or RegionalHome.NgariAdobe or RegionalHome.WinterFold || regional == RegionalHome.AmdoCourt && variant != 1;
            var front = low ? ground.Depth * scale.Z / 2 + 0.12f : uD / 2 - middle.Z + 0.03f;
            var body = Body(middle, front, rooms.FindAll(static room => !room.Wing).ConvertAll(Storey));
            body.wing = rooms.FindAll(static room => room.Wing).ConvertAll(Storey);
            return body;

            Houses.Storey Storey(SnowlandExtras.HousedRoom room)
            {
                var walls = Around((room.X - ground.X) * scale.X, (room.Z - z) * scale.Z, Lean * room.Width * scale.X, Lean * room.Depth * scale.Z);
                List<Houses.Hole> holes = [];
                foreach (var cut in room.Cuts)
                {
                    var along = cut.face % 2 == 0 ? scale.X : scale.Z;
                    holes.Add(Houses.Hole.OnFace(walls, cut.face, cut.x * along, cut.w * along, cut.sill * scale.Y, (cut.sill + cut.h) * scale.Y, !cut.Open));
                }
                return new Houses.Storey(walls, holes);
            }
        }

        /// <summary>The rooms of a house that fills its plot, within leaning walls.</summary>
        Houses.Body OwnBody(int storeys)
        {
            List<Houses.Storey> rooms = [];
            for (var k = 0; k < storeys; k++)
            {
                float foot = k * storeyH, across = WidthAt(foot + storeyH), deep = uD * across / buildW;
                var walls = Around(0, 0, across, deep);
                if (k == 0 && archetype == Archetype.NyingchiStiltHouse) walls = Around(0, -0.08f * uD, 0.87f * buildW, 0.79f * uD);
                if (stepsBack && k == floors - 1) walls = Around(backFoot.X - cx, backFoot.Z - cz, 0.95f * backSize.X, 0.95f * backSize.Z);

                List<Houses.Hole> holes = [];
                for (var face = 0; face < 4; face++)
                    foreach (var o in openings[face])
                    {
                        float low = o.Z - plinthTop - foot, high = o.W - plinthTop - foot;
                        if ((low + high) / 2 is var at && (at < 0 || at >= storeyH)) continue;
                        var door = k == 0 && face == 0 && o == openings[0][0];
                        holes.Add(Houses.Hole.OnFace(walls, face, (o.X + o.Y) / 2, o.Y - o.X, door ? 0 : low, high, !door));
                    }
                rooms.Add(new Houses.Storey(walls, holes));
            }
            return Body(new Vector3(0, plinthTop - ground, 0), uD / 2 + Overhang, rooms);
        }

        /// <summary>What walls carry goes with them when the house is opened, so far or up to the neighbours.</summary>
        const float Overhang = 0.24f;

        /// <param name="middle">Of the ground floor, from the middle of the plot.</param>
        /// <param name="front">How far before that the house is cut open.</param>
        Houses.Body Body(Vector3 middle, float front, List<Houses.Storey> storeys)
        {
            var behind = w.F(this.middle.i - row.fx * (deep ? 2 : 1), this.middle.j - row.fz * (deep ? 2 : 1)) == Feature.House;
            return new Houses.Body
            {
                frame = F * Matrix4x4.Translate(new Vector3(cx, ground - Interiors.FloorY(0), cz) + middle),
                storeys = storeys,
                reach = new Vector4(
                    buildW / 2 + middle.X + (Exposed(-1) ? Overhang : slackL), uD / 2 + middle.Z + (behind ? -0.06f : Overhang),
                    buildW / 2 - middle.X + (Exposed(1) ? Overhang : slack - slackL), front),
            };
        }

        static Rect Around(float x, float z, float w, float d) => new(x - w / 2, z - d / 2, w, d);
    }
}
