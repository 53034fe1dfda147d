/*
 * Pins the JSON format and its reading rules with a Town that mixes field types. The tests compare
 * written text, read text back into new or existing objects, and expect a FormatException for
 * input that is damaged or does not fit.
 */
namespace Reedhaven.Engine.Tests;

public class JsonTests
{
    enum Season { Spring, Autumn = 7 }

    sealed class House
    {
        public string name = "";
        public int floors = 2;
        public int Rooms { get; set; } = 5;
    }

    sealed class Town
    {
        public string? title;
        public List<string?>? tags;
        public int[]? cells = null;
        public long path;
        public float height;
        public Season season;
        public House house = new();
        public List<House> houses = [];
        public Vector3 at;
        public Color tint;
        public bool open = true;
        /// <summary>
        /// This field, the readonly one and the static one are all absent from the expected text,
        /// as is the property Rooms of House.
        /// </summary>
        [System.Text.Json.Serialization.JsonIgnore] public int cache = 9;
        public readonly int seed = 4;
        public static int count = 3;
    }

    [Fact]
    public void FieldsAreWrittenInOrderAndNullsAsEmpty()
    {
        var town = new Town
        {
            tags = ["\"瓦\"\\\n🌾", null], path = long.MinValue, height = 0.1f, season = Season.Autumn,
            houses = [new House { name = "茶馆" }], at = new(1, 2.5f, -3), tint = new(1.85f, 0, 0, 1),
        };
        const string text = """
            {"title":"","tags":["\"瓦\"\\\n🌾",""],"cells":[],"path":-9223372036854775808,"height":0.1,"season":7,"house":{"name":"","floors":2},"houses":[{"name":"茶馆","floors":2}],"at":{"x":1,"y":2.5,"z":-3},"tint":{"r":1.85,"g":0,"b":0,"a":1},"open":true}
            """;
        Assert.Equal(text, Json.Write(town));
        // Comparing the text again avoids comparing objects, which would differ: null strings and
        // arrays come back empty.
        Assert.Equal(text, Json.Write(Json.Read<Town>(text)));
    }

    [Fact]
    public void ReadingKeepsWhatTheTextLacks()
    {
        var town = new Town { title = "old", tags = ["a", "b"], height = 3, house = { name = "inn", floors = 4 } };
        // Unknown names are skipped, a list is replaced and not extended, and a nested object is
        // filled in place, so the house keeps its name while its floors change.
        Json.ReadInto("""{"height":1e3,"future":{"deep":[1,{}]},"tags":["c"],"house":{"floors":1}}""", town);
        Assert.Equal(("old", 1000f, "inn", 1, true), (town.title, town.height, town.house.name, town.house.floors, town.open));
        Assert.Equal(["c"], town.tags!);
    }

    [Fact]
    public void HalfACharacterDoesNotSpoilTheText()
    {
        // Both characters take two UTF-16 units, so cutting after three leaves half of the second,
        // which comes back as U+FFFD.
        var town = Json.Read<Town>(Json.Write(new Town { title = "𬭊🌾"[..3], tags = ["\u0001\t"] }));
        Assert.Equal(("𬭊\ufffd", "\u0001\t"), (town.title, town.tags![0]));
    }

    /// <summary>
    /// The refused number is one more than long.MaxValue, and the last case has a second value
    /// after a complete one.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{\"height\":1")]
    [InlineData("{\"height\":\"tall\"}")]
    [InlineData("{\"path\":9223372036854775808}")]
    [InlineData("{} {}")]
    public void DamagedTextIsRefused(string text) => Assert.Throws<FormatException>(() => Json.Read<Town>(text));

    [Theory]
    [InlineData(float.Epsilon), InlineData(1 / 3f), InlineData(-0f), InlineData(16777217f), InlineData(float.MaxValue), InlineData(float.NaN), InlineData(float.NegativeInfinity)]
    public void FloatsComeBackBitForBit(float f)
    {
        var back = Json.Read<Town>(Json.Write(new Town { height = f })).height;
        // Compares bits because −0 and 0 count as equal as numbers.
        Assert.Equal(BitConverter.SingleToInt32Bits(f), BitConverter.SingleToInt32Bits(back));
    }
}
