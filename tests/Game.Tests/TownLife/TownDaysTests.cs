/*
 * Checks letters, events, thanks and photo tasks by calling them directly, without building a
 * scene. Time is handed in as dates or seconds, so days of absence pass without waiting.
 * `Letters`, `Events`, `PhotoTasks` and `Wishes` hold static state; the constructor therefore
 * starts from a stored village by way of `Past.Was`, and `Dispose` empties it again.
 */
namespace Reedhaven.Game.Tests;

/// <summary>What happens in the town from day to day, without a window.</summary>
public sealed class TownDaysTests : IDisposable
{
    const string Village = """{"started":true,"granted":9}""";

    static readonly DateTime noon = new(2026, 10, 3, 12, 0, 0);

    public TownDaysTests() => Past.Was(("rh.wishes", Village));
    public void Dispose() => Past.Was();

    static Wishes.Census Town(int houses) => new() { houses = houses };

    /// <summary>
    /// A letter needs at least 4 hours and 3 houses; the first two rows each miss one of these.
    /// Halves of a day go to the even number: 60 hours are 2.5 days and read as 2, 84 hours are 3.5
    /// and read as 4.
    /// </summary>
    [Theory]
    [InlineData(3.98, 3, null)]
    [InlineData(4, 2, null)]
    [InlineData(4, 3, "半天")]
    [InlineData(43, 3, "一天")]
    [InlineData(60, 3, "2天")]
    [InlineData(84, 3, "4天")]
    [InlineData(144, 3, "好些日子")]
    public void WhoeverStaysAwayGetsALetter(double hours, int houses, string? span)
    {
        // The first visit only sets the moment from which the absence is measured.
        Letters.Visit(noon, Town(houses), Weather.Season.Autumn);
        Assert.Equal(span is not null, Letters.Visit(noon.AddHours(hours), Town(houses), Weather.Season.Autumn));
        Assert.Equal(span is not null, Letters.Unread);
        if (span is not null) Assert.StartsWith($"你不在的这{span}，桂花开了，香了一整条街。", Letters.Kept[0].text);

        // Whatever the absence was, it is over now.
        Assert.False(Letters.Visit(noon.AddHours(hours + 1), Town(houses), Weather.Season.Autumn));
    }

    [Fact]
    public void AClockThatIsSetBackStopsNoLetters()
    {
        Letters.Visit(noon.AddYears(1), Town(5), Weather.Season.Autumn);
        // This visit must replace the later date. Otherwise the next one, five hours on, would
        // still lie almost a year before the last visit and bring no letter.
        Letters.Visit(noon, Town(5), Weather.Season.Autumn);
        Assert.True(Letters.Visit(noon.AddHours(5), Town(5), Weather.Season.Autumn));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"seen\":5,\"kept\":[null,{\"from\":null}],\"unread\":2}")]
    [InlineData("{\"kept\":null")]
    public void DamagedLettersAreNone(string text)
    {
        Past.Was(("rh.wishes", Village), ("rh.letters", text));
        Assert.False(Letters.Unread);
        // Its answer is not checked; it gives the next visit a sound date to measure from.
        Letters.Visit(noon, Town(5), Weather.Season.Spring);
        Assert.True(Letters.Visit(noon.AddHours(5), Town(5), Weather.Season.Spring));
    }

    [Fact]
    public void AnswersAreRememberedAndAskedForOnce()
    {
        // Only the first line is usable: the second has no key and the third no number. Both must
        // be dropped without spoiling the first.
        Past.Was(("rh.choices", "商船=1\n=3\n别名=x"));
        Assert.Equal(["商船留下的丝绸真好，大家都做了新衣裳。"], Events.Gossip());
        Assert.Equal("", Events.TownName);

        const int merchant = 12, name = 13;
        var now = 0.0;
        Events.Tick(now, 12, static _ => true);
        Events.Tick(now += 75, 12, static k => k is merchant or name);
        Assert.Equal(name, Events.Take(now));
        // Taking an event does not make it seen; only the choice below does.
        Assert.False(Events.HasSeen(name));
        Past.Kept(static () => Events.Choose(name, 1));

        // After a restart nothing is left to ask.
        Events.Reload();
        Past.Kept(static () => Assert.Equal(("杏花镇", 1), (Events.TownName, Events.SeenCount)));
        // One tick a second for 1000 seconds, far beyond the 75 that an offer takes. The merchant
        // has a stored answer and the name has been chosen, so neither may come up.
        for (now = 0; now < 1000; now++) Events.Tick(now, 12, static k => k is merchant or name);
        Assert.Null(Events.Current);
    }

    [Fact]
    public void AnEventIsTakenBackWhenItCannotBePlayedAnyMore()
    {
        // The first offer takes 75 seconds, so 74.9 gives none. At noon the watchman is not
        // offered even though he could be played, and the catch comes at the next try. Once its
        // condition fails it is withdrawn without counting as seen.
        const int catchOfTheDay = 0, watchman = 8;
        Events.Tick(0, 12, static _ => true);
        Events.Tick(74.9, 12, static _ => true);
        Assert.Null(Events.Current);
        Events.Tick(75, 12, static k => k == watchman);
        Assert.Null(Events.Current);
        Events.Tick(95, 12, static k => k is catchOfTheDay or watchman);
        Assert.Equal(catchOfTheDay, Events.Current);
        Events.Tick(96, 12, static _ => false);
        Assert.Null(Events.Take(96));
        Assert.False(Events.HasSeen(catchOfTheDay));
    }

    [Fact]
    public void ThanksAreSaidBesideTheNewestBuilding()
    {
        const int bridge = 18;
        var thanks = new Thanks();
        List<Houses.Placed> town = [Bridge("a", 1), Bridge("b", 2)];
        // The first call only learns which buildings are there already.
        thanks.Note(town, 0);
        Assert.Null(thanks.Waiting(0));
        // Put in the middle, so the newest building has to be found by its key and not by its
        // place in the list. Its x of 3 identifies it below.
        town.Insert(1, Bridge("c", 3));
        Wishes.JustGranted.Add(bridge);
        thanks.Note(town, 0);
        Assert.Equal((bridge, 3f), (thanks.Waiting(59), thanks.Place!.Value.X));
        Assert.Null(thanks.Waiting(60));

        static Houses.Placed Bridge(string key, float x) =>
            new() { type = Houses.PlacedType.ArchBridge, kind = "石拱桥", key = key, frame = Matrix4x4.Translate(new Vector3(x, 0, 0)) };
    }

    [Fact]
    public void APhotoTicksOffAllThatItShowsButOnlyOnce()
    {
        var photo = new PhotoTasks.Frame { bridges = 1, boats = 1, people = 5, houses = 3, hour = 18, rain = 0.05f };
        Assert.Equal([0, 2, 3, 4], PhotoTasks.Took(photo));
        Assert.Empty(PhotoTasks.Took(photo));
        // Also forgets what was ticked off, so the empty answer comes from the smaller number of
        // granted wishes and not from the earlier photo.
        Past.Was(("rh.wishes", """{"granted":8}"""));
        Assert.Empty(PhotoTasks.Took(photo));
    }
}
