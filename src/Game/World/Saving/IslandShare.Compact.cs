using System.Runtime.InteropServices;
using System.Text;
using System.Text.Json;

namespace Reedhaven;

// The compact form of a world within its code: only the editable area travels, its heights as small differences
public static partial class IslandShare
{
    /// <summary>Height steps to a metre.</summary>
    const float HeightSteps = 500;

    /// <summary>The sheets as a text of their own within the payload.</summary>
    sealed class HousesWrap
    {
        public HouseSpec?[] houses = [];
    }

    /// <summary>The document when it has the compact form; null when it must travel whole.</summary>
    static World.Save? ReadCurrent(string worldJson)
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
        var side = Grid.Sub * save.n + 1;
        return save.version == 2 && Fits(save) && save.Heights().Length == side * side &&
            save.ground.Length == save.n * save.n && save.feature.Length == save.n * save.n ? save : null;
    }

    static bool Fits(World.Save save) =>
        save is { n: >= 1 and <= Grid.N, ax: >= 0, ay: >= 0, aw: >= 1, ah: >= 1 } &&
        save.ax <= save.n - save.aw && save.ay <= save.n - save.ah;

    static void WriteCompact(BinaryWriter writer, World.Save save)
    {
        writer.Write((ushort)save.n);
        writer.Write((short)save.ax);
        writer.Write((short)save.ay);
        writer.Write((short)save.aw);
        writer.Write((short)save.ah);

        var last = 0;
        for (var z = save.ay * Grid.Sub; z <= (save.ay + save.ah) * Grid.Sub; z++)
            foreach (var height in save.Heights().Slice(save.ax * Grid.Sub + (Grid.Sub * save.n + 1) * z, save.aw * Grid.Sub + 1))
            {
                var h = Math.Clamp(Maths.Round(height * HeightSteps), short.MinValue, short.MaxValue);
                int difference = (short)(h - last);
                WriteVarUInt(writer, (ushort)(difference << 1 ^ difference >> 15));
                last = h;
            }

        for (var row = 0; row < save.ah; row++)
            for (var k = Start(save, row); k < Start(save, row) + save.aw; k++)
                writer.Write((byte)(save.ground[k] & 1 | (save.feature[k] & 15) << 1));

        var hasSpacing = save.spacing.Length == save.n * save.n;
        var hasBiome = save.biome.Length == save.n * save.n;
        writer.Write((byte)((hasSpacing ? 1 : 0) | (hasBiome ? 2 : 0)));
        if (hasSpacing) WriteRows(save.spacing);
        if (hasBiome) WriteRows(save.biome);
        writer.Write(save.houses.Length == 0 ? "" : Json.Write(new HousesWrap { houses = save.houses }));
        writer.Write(save.custom);

        void WriteRows(byte[] cells)
        {
            for (var row = 0; row < save.ah; row++) writer.Write(cells, Start(save, row), save.aw);
        }
    }

    static World.Save ReadCompact(BinaryReader reader, bool wasteland)
    {
        var save = new World.Save
        {
            n = reader.ReadUInt16(),
            ax = reader.ReadInt16(),
            ay = reader.ReadInt16(),
            aw = reader.ReadInt16(),
            ah = reader.ReadInt16(),
        };
        if (!Fits(save)) throw new InvalidDataException("An area off its grid");

        var side = Grid.Sub * save.n + 1;
        save.height = new byte[sizeof(float) * side * side];
        var heights = MemoryMarshal.Cast<byte, float>(save.height.AsSpan());
        heights.Fill(wasteland ? Grid.LandH : Grid.Bed);
        var sum = 0;
        for (var z = save.ay * Grid.Sub; z <= (save.ay + save.ah) * Grid.Sub; z++)
            foreach (ref var height in heights.Slice(save.ax * Grid.Sub + side * z, save.aw * Grid.Sub + 1))
            {
                var difference = ReadVarUInt(reader);
                sum += (int)(difference >> 1) ^ -(int)(difference & 1);
                height = (short)sum / HeightSteps;
            }

        save.ground = new byte[save.n * save.n];
        save.feature = new byte[save.n * save.n];
        save.ground.AsSpan().Fill((byte)(wasteland ? Ground.Land : Ground.Water));
        for (var row = 0; row < save.ah; row++)
            for (var k = Start(save, row); k < Start(save, row) + save.aw; k++)
            {
                var cell = reader.ReadByte();
                save.ground[k] = (byte)(cell & 1);
                save.feature[k] = (byte)(cell >> 1 & 15);
            }

        var flags = reader.ReadByte();
        if ((flags & 1) != 0) save.spacing = ReadRows();
        if ((flags & 2) != 0) save.biome = ReadRows();
        if (reader.ReadString() is { Length: > 0 } houses)
        {
            RefuseTooManySheets(houses);
            save.houses = Json.Read<HousesWrap>(houses).houses;
        }
        save.custom = reader.ReadString();
        // The document needs six letters for each of these, and the lab writes none.
        if (save.custom.Count(static c => c < ' ') > MaxUncompressedBytes / 6) throw new TooLargeException();
        return save;

        byte[] ReadRows()
        {
            var cells = new byte[save.n * save.n];
            for (var row = 0; row < save.ah; row++) reader.BaseStream.ReadExactly(cells, Start(save, row), save.aw);
            return cells;
        }
    }

    /// <summary>
    /// Three letters of a code make one sheet of some hundred bytes, so they are counted before any is made. They lie
    /// in a list of the outermost record, alone as in a whole document.
    /// </summary>
    static void RefuseTooManySheets(string json)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(json));
        var sheets = 0;
        while (reader.Read())
            if (reader is { TokenType: JsonTokenType.StartObject, CurrentDepth: 2 } && ++sheets > World.MostSheets) throw new TooLargeException();
    }

    /// <summary>The first cell of a row of the area.</summary>
    static int Start(World.Save save, int row) => save.ax + save.n * (save.ay + row);
}
