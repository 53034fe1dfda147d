/*
 * Checks how `NpcLibrary` reads films and its catalogue, and how townsfolk get their bodies from
 * them. `Film` writes a small binary film that single arguments can spoil. The later tests
 * register altered resources under the real names; both the registry and the library's cache are
 * static, so each calls `Reset` after registering is prepared and again once the old resource is
 * back.
 */
namespace Reedhaven.Game.Tests;

public class NpcTests
{
    /// <summary>
    /// The defaults give a valid film. The body always holds two frames of three vertices and three
    /// indices, so another number in an argument makes the header promise something the data does
    /// not keep.
    /// </summary>
    static byte[] Film(int frames = 2, int parts = 1, int vertices = 3, int indices = 3, ushort last = 2, int cutOff = 0)
    {
        using var file = new MemoryStream();
        using var to = new BinaryWriter(file);
        to.Write(frames);
        to.Write(parts);
        for (var f = 0; f < 2; f++)
        {
            to.Write(vertices);
            // The second frame has its feet closer together.
            foreach (var (y, z) in new[] { (-0.5f, 0f), (-0.5f, f == 0 ? 1 : 0.5f), (1.25f, 0) })
                foreach (var v in new[] { 0, y, z }) to.Write((Half)v);
            // Seven further bytes for each of the three vertices, left at zero.
            to.Write(new byte[3 * 3 + 3 * 4]);
            to.Write(indices);
            foreach (var i in new ushort[] { 0, 1, last }) to.Write(i);
        }
        return file.ToArray()[..^cutOff];
    }

    [Fact]
    public void AFilmIsReadFrameByFrameAndDamageIsFound()
    {
        var film = NpcLibrary.Read(Film(), "k");
        // The lowest vertex gives -0.5 as the foot height. Frame 1 is the one to stand in, because
        // its feet are 0.5 apart and those of frame 0 are 1 apart.
        Assert.Equal((2, 1, -0.5f, 1), (film.Frames.Length, film.Parts, film.FootY, film.StandFrame));
        Assert.Equal(("k_1", 3, 3), (film.Frames[1].Name, film.Frames[1].VertexCount, film.Frames[1].IndexCount));
        Assert.Equal(new Vector3(0, 1.25f, 0), film.Heads[0]);

        // Each entry breaks one rule: counts of zero, below zero, too large or not matching the
        // data, an index of 3 where only 0 to 2 exist, and a last byte missing. The huge counts
        // must end in the same exception.
        foreach (var damaged in (byte[][])
        [
            [], Film(frames: 0), Film(frames: 3), Film(frames: int.MaxValue), Film(parts: 0), Film(parts: 2), Film(vertices: -1), Film(vertices: 1 << 30),
            Film(indices: 2), Film(indices: int.MaxValue), Film(last: 3), Film(cutOff: 1),
        ])
            Assert.Throws<FormatException>(() => NpcLibrary.Read(damaged, "k"));
    }

    [Fact]
    public void ACatalogueKeepsItsOrderAndWhatStandsInTexts()
    {
        // "b" has to stay before "a", and the braces inside its name must not end the entry.
        // Fields that are absent become empty or 0; a text that breaks off gives no entries.
        var all = NpcLibrary.Catalogue("""{"b":{"name":"a } {","kind":"walk","extra":{"x":{}},"materials":["m"]},"a":{"fps":8}}""");
        Assert.Equal([("b", "a } {", "walk", 0f), ("a", "", "", 8f)], all.Select(static e => (e.key, e.name, e.kind, e.fps)));
        Assert.Empty(NpcLibrary.Catalogue("""{"b":{"name":"""));
    }

    [Fact]
    public void SomeStandAboutAndWhoseFramesAreDamagedGetsJointedPieces()
    {
        // Fetched before the name is registered anew, as it is needed both for the damaged copy
        // and for putting things back.
        var whole = Resources.Load<byte[]>("NPC/boatman")!;
        NpcLibrary.Reset();
        Resources.Register("NPC/boatman", () => whole[..^1]);
        try
        {
            var town = new SceneObject("Town").Add<Townsfolk>(t => t.material = new Material(Shader.Find("Reedhaven/Creature")!));
            town.LineupActors(default, 1);
            Assert.Equal(4, town.Object.Children.Count);
            // Only jointed bodies have a pelvis.
            Assert.Equal([false, false, false, true], town.Object.Children.Select(static o => o.Find("Pelvis") is not null));
        }
        finally
        {
            Resources.Register("NPC/boatman", () => whole);
            NpcLibrary.Reset();
            Scene.Clear();
        }
    }

    [Fact]
    public void WhereNobodyHasBonesTheLibraryGivesPeopleTheirBodies()
    {
        var catalogue = Resources.Load<string>("NPC/npc")!;
        NpcLibrary.Reset();
        // With each "stand" turned into "walk", the catalogue offers walking bodies only.
        Resources.Register("NPC/npc", () => catalogue.Replace("\"kind\":\"stand\"", "\"kind\":\"walk\""));
        try
        {
            using var v = new Village(11, "##########", "==========", "####  ####");
            Assert.NotEmpty(v.People);
            // The material's name shows that the body came from the library.
            Assert.All(v.People, static p => Assert.StartsWith("NPC ", p.Find("Body")!.Get<MeshRenderer>()!.Materials[0].Name));
            // Rain has to set in before the village lives on for a while; only then can somebody
            // have put up an umbrella.
            v.Sky.Pass(Weather.Kind.Rain, 60);
            v.Live(3);
            Assert.Contains(v.People, static p => p.Find("Umbrella")!.Active);
        }
        finally
        {
            Resources.Register("NPC/npc", () => catalogue);
            NpcLibrary.Reset();
        }
    }
}
