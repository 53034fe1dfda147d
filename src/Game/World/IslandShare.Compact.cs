/*
 * Packs a world document into a short binary payload and builds a document from such a payload
 * again. Going out, Of decodes the JSON into arrays for the whole grid, and Write sends the
 * editable area of them. Coming in, Read checks the header, fills the grid with plain land or
 * water, and ReadCells lays the area over it. Write and ReadCells mirror each other value by
 * value, so a change of order, width or packing in one needs the same change in the other.
 */
using System.Runtime.InteropServices;

namespace Reedhaven;

// The compact form of a world within its code
public static partial class IslandShare
{
    /// <summary>Height steps to a metre.</summary>
    const float HeightSteps = 500;

    /// <summary>The sheets as a text of their own within the payload.</summary>
    sealed class HousesWrap
    {
        public HouseSpec?[]? houses = [];
    }

    /// <summary>A document taken apart: only the editable area travels, its heights as small differences.</summary>
    sealed class CompactFields
    {
        readonly int n;
        readonly IntRect area;
        readonly float[] heights;
        readonly byte[] ground, feature;
        byte[]? spacing, biome;
        /// <summary>
        /// Empty rather than null when there is nothing to send, since BinaryWriter throws on a
        /// null string.
        /// </summary>
        string houses = "", custom = "";

        CompactFields(int n, IntRect area)
        {
            this.n = n;
            this.area = area;
            // Neighbouring cells share their vertices, so a row of 96 cells has 96 × 4 + 1 = 385
            // heights. This is also the stride from one row to the next.
            var side = Grid.Sub * n + 1;
            heights = new float[side * side];
            ground = new byte[n * n];
            feature = new byte[n * n];
        }

        /// <summary>Null when the document is of another form and has to travel whole.</summary>
        public static CompactFields? Of(string worldJson)
        {
            World.Save save;
            try
            {
                save = Json.Read<World.Save>(worldJson);
            }
            catch (Exception e) when (e is not OutOfMemoryException)
            {
                return null;
            }
            var area = new IntRect(save.ax, save.ay, save.aw, save.ah);
            // Comes before the constructor, which takes the sizes of its arrays from n.
            if (save.version != 2 || !Fits(save.n, area)) return null;
            var fields = new CompactFields(save.n, area);
            if (!World.DecodeBase64(save.height, MemoryMarshal.AsBytes(fields.heights.AsSpan())) ||
                !World.DecodeBase64(save.ground, fields.ground) || !World.DecodeBase64(save.feature, fields.feature)) return null;
            fields.spacing = Optional(save.spacing, save.n);
            fields.biome = Optional(save.biome, save.n);
            if (save.houses is { Length: > 0 }) fields.houses = Json.Write(new HousesWrap { houses = save.houses });
            fields.custom = save.custom ?? "";
            return fields;
        }

        /// <summary>
        /// Subtracts the width from n instead of adding it to the minimum, as a sum of huge numbers
        /// from a document could overflow and pass.
        /// </summary>
        static bool Fits(int n, IntRect area) =>
            n is >= 1 and <= Grid.N && area is { XMin: >= 0, YMin: >= 0, Width: >= 1, Height: >= 1 } &&
            area.XMin <= n - area.Width && area.YMin <= n - area.Height;

        /// <summary>
        /// Null for a layer that is missing or does not decode; Write then leaves its flag unset
        /// and the rest still travels.
        /// </summary>
        static byte[]? Optional(string? base64, int n)
        {
            var cells = new byte[n * n];
            return !string.IsNullOrEmpty(base64) && World.DecodeBase64(base64, cells) ? cells : null;
        }

        public void Write(BinaryWriter writer)
        {
            writer.Write((ushort)n);
            writer.Write((short)area.XMin);
            writer.Write((short)area.YMin);
            writer.Write((short)area.Width);
            writer.Write((short)area.Height);

            var last = 0;
            // The far edge is included: an area 64 cells wide has 257 vertices to a row.
            for (var z = area.YMin * Grid.Sub; z <= area.YMax * Grid.Sub; z++)
                for (var x = area.XMin * Grid.Sub; x <= area.XMax * Grid.Sub; x++)
                {
                    // Rounds to steps of 2 mm and holds the height within about 65.5 m of zero, so
                    // that it fits 16 bits.
                    var h = Math.Clamp(Maths.Round(heights[x + (Grid.Sub * n + 1) * z] * HeightSteps), short.MinValue, short.MaxValue);
                    // May wrap around 16 bits; the reader's cast to short wraps it back.
                    int difference = (short)(h - last);
                    // Folds the sign into the lowest bit, so that small falls stay as short as
                    // small rises: 3 becomes 6, and -3 becomes 5.
                    WriteVarUInt(writer, (ushort)(difference << 1 ^ difference >> 15));
                    last = h;
                }

            // One byte a cell, the ground in bit 0 and the feature in the four bits above: a house
            // on land is 1 | 2 << 1 = 5. A feature above 15 would lose its high bits.
            for (var j = area.YMin; j < area.YMax; j++)
                for (var k = area.XMin + n * j; k < area.XMax + n * j; k++)
                    writer.Write((byte)(ground[k] & 1 | (feature[k] & 15) << 1));

            writer.Write((byte)((spacing != null ? 1 : 0) | (biome != null ? 2 : 0)));
            foreach (var cells in (ReadOnlySpan<byte[]?>)[spacing, biome])
                if (cells != null)
                    for (var j = area.YMin; j < area.YMax; j++) writer.Write(cells, area.XMin + n * j, area.Width);
            writer.Write(houses);
            writer.Write(custom);
        }

        /// <summary>The document of a compact payload.</summary>
        public static string Read(BinaryReader reader, bool wasteland)
        {
            int n = reader.ReadUInt16();
            var area = new IntRect(reader.ReadInt16(), reader.ReadInt16(), reader.ReadInt16(), reader.ReadInt16());
            if (!Fits(n, area)) throw new InvalidDataException("An area off its grid");
            var fields = new CompactFields(n, area);
            // Has to come before ReadCells, which writes inside the area alone.
            fields.heights.AsSpan().Fill(wasteland ? Grid.LandH : Grid.Bed);
            fields.ground.AsSpan().Fill((byte)(wasteland ? Ground.Land : Ground.Water));
            fields.ReadCells(reader);
            return Json.Write(new World.Save
            {
                n = n,
                ax = area.XMin, ay = area.YMin, aw = area.Width, ah = area.Height,
                height = Convert.ToBase64String(MemoryMarshal.AsBytes(fields.heights.AsSpan())),
                ground = Convert.ToBase64String(fields.ground),
                feature = Convert.ToBase64String(fields.feature),
                spacing = Convert.ToBase64String(fields.spacing ?? []),
                biome = Convert.ToBase64String(fields.biome ?? []),
                houses = fields.houses == "" ? [] : Json.Read<HousesWrap>(fields.houses).houses ?? [],
                custom = fields.custom,
            });
        }

        void ReadCells(BinaryReader reader)
        {
            var h = 0;
            for (var z = area.YMin * Grid.Sub; z <= area.YMax * Grid.Sub; z++)
                for (var x = area.XMin * Grid.Sub; x <= area.XMax * Grid.Sub; x++)
                {
                    var difference = ReadVarUInt(reader);
                    // Undoes the folding: 1099 gives 549 ^ -1 = -550. After a height of 175 steps,
                    // or 0.35 m, that leads to -375, or -0.75 m.
                    h += (int)(difference >> 1) ^ -(int)(difference & 1);
                    heights[x + (Grid.Sub * n + 1) * z] = (short)h / HeightSteps;
                }

            for (var j = area.YMin; j < area.YMax; j++)
                for (var k = area.XMin + n * j; k < area.XMax + n * j; k++)
                {
                    var cell = reader.ReadByte();
                    ground[k] = (byte)(cell & 1);
                    feature[k] = (byte)(cell >> 1 & 15);
                }

            // Bit 0 announces the spacing and bit 1 the biome, in the order in which their rows
            // follow.
            var flags = reader.ReadByte();
            if ((flags & 1) != 0) spacing = ReadRows(reader);
            if ((flags & 2) != 0) biome = ReadRows(reader);
            houses = reader.ReadString();
            custom = reader.ReadString();
        }

        byte[] ReadRows(BinaryReader reader)
        {
            var cells = new byte[n * n];
            // Reads straight into the row's place in the full grid; cells beside the area stay 0,
            // and a payload that ends early throws.
            for (var j = area.YMin; j < area.YMax; j++) reader.BaseStream.ReadExactly(cells, area.XMin + n * j, area.Width);
            return cells;
        }
    }
}
