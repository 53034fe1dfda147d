/*
 * Checks the models, bodies and clothes of the villagers. Two tests use a bare Townsfolk and its
 * Lineup and end with Scene.Clear; two let people live in a Village and watch them step by step;
 * the last calls Townsfolk.Tidy on hand-made squares. Models are taken before anything is looked
 * at. In the Village tests this happens after people have already come out, so the town is
 * switched off and on to bring them out anew.
 */
namespace Reedhaven.Game.Tests;

public class PeopleTests
{
    [Fact]
    public void WhateverSomebodyWearsIsThereInBothSexesFromNearAndFar()
    {
        var town = new SceneObject("Town").Add<Townsfolk>(t => t.material = new Material(Shader.Find("Reedhaven/Creature")!));
        town.TakeModels();
        // Twelve seeds are dressed, with seeds 0, 4 and 8 as highlanders, before the piece names
        // are read.
        for (var seed = 0; seed < 12; seed++) town.Lineup(default, seed, highland: seed % 4 == 0, light: true);
        Scene.Clear();

        Assert.True(Townsfolk.PieceNames.Count is > 60 and <= 96, $"{Townsfolk.PieceNames.Count} pieces");
        // A model without the piece, a renderer or a mesh makes the chain null, and null > 0 is
        // false, so each gap fails with the model and piece named.
        foreach (var model in (SceneObject[])[town.villagerMale!, town.villagerFemale!, town.villagerMaleLod!, town.villagerFemaleLod!])
            Assert.All(Townsfolk.PieceNames, name => Assert.True(model.Find(name)?.Get<SkinnedMeshRenderer>()?.Mesh?.IndexCount > 0, $"{model.Name} has no {name}"));
    }

    [Fact]
    public void WhoWearsTheSameSharesABody()
    {
        var town = new SceneObject("Town").Add<Townsfolk>(t => t.material = new Material(Shader.Find("Reedhaven/Creature")!));
        town.TakeModels();
        var row = BodiesOf(town.Lineup(default, 3));
        // Bodies are compared person by person in row order: seed 3 must give the same sequence
        // again, while seed 4 need differ in only one place.
        Assert.Equal(row, BodiesOf(town.Lineup(default, 3)));
        Assert.NotEqual(row, BodiesOf(town.Lineup(default, 4)));
        Scene.Clear();

        static Mesh[] BodiesOf(SceneObject row) => [.. row.Children.Select(p => p.Find("Body")!.Get<SkinnedMeshRenderer>()!.Mesh!)];
    }

    [Fact]
    public void TheFineBodyGoesWithTheLastWhoIsSeenFromNear()
    {
        using var v = new Village(11, "##########", "==========", "####  ####");
        v.Town.TakeModels();
        // The constructor has already let people out, so this makes the town start over with the
        // models just taken.
        v.Town.Enabled = false;
        v.Town.Enabled = true;
        var eye = new SceneObject("Camera").Add<Camera>().Object;
        eye.Position = new Vector3(0, 500, 0);
        v.Live(0.2f);
        Assert.Empty(Fine());

        eye.Position = v.People[0].Position + new Vector3(0, 0.2f, -0.5f);
        v.Live(1);
        // The meshes are kept here because the renderers will have let go of them when their
        // destruction is checked.
        var seen = Fine();
        Assert.NotEmpty(seen);

        eye.Position = new Vector3(0, 500, 0);
        v.Live(0.1f);
        Assert.Empty(Fine());
        Assert.All(seen, mesh => Assert.True(mesh.IsDestroyed));

        // Only meshes named "Villager" count as fine ones; a person without a renderer or mesh is
        // passed over.
        Mesh[] Fine() => [.. v.People.Select(p => p.Find("Body")!.Get<SkinnedMeshRenderer>()?.Mesh).OfType<Mesh>().Where(m => m.Name == "Villager")];
    }

    [Fact]
    public void WhoComesOutInTheDarkHasTheirLanternInHand()
    {
        using var v = new Village(23, "##########", "==========", "####  ####");
        v.Town.TakeModels();
        v.Town.Enabled = false;
        v.Town.Enabled = true;
        v.Live(1);
        ShaderGlobals.Set("_NightGlow", 1f);
        // The watchman lights his in the street.
        v.Live(2);

        HashSet<SceneObject> seen = [];
        // 90 seconds at 0.1 hours each carry the clock from 23 to 8, through the whole night.
        v.Live(90, rate: 0.1f, watch: () =>
        {
            foreach (var person in v.People)
            {
                if (person.Find("Villager")?.Get<VillagerIK>() is not { Enabled: true } hands || person.Find("Lantern") is not { } lantern) continue;
                // Checked at each step, so a lantern that is still growing, or a hand only partly
                // raised, fails while the hands are enabled.
                Assert.Equal((1, 1), (hands.leftW, lantern.LocalScale.X));
                seen.Add(person);
            }
        });
        // Put back before the count is checked, so that too few lanterns do not leave the glow on
        // for later tests.
        ShaderGlobals.Set("_NightGlow", 0f);
        Assert.True(seen.Count > 2, $"{seen.Count} lanterns");
    }

    [Fact]
    public void ClothesHideWhatLiesUnderThemAndTrimsLieOnTop()
    {
        List<Vector3> at = [], normals = [];
        List<Townsfolk.PieceRange> pieces = [];
        var triangles = new GrowList<int>();
        // Covered, half covered and bare skin; a jacket with a lining; a button on it; a shoe far away
        Piece("Body", (0, 0.1f, 0, 1), (0.05f, 0.3f, 0, 1), (0.3f, 0.4f, 0, 1));
        Piece("Jacket", (-0.01f, 0.11f, 0.02f, 1), (-0.01f, 0.11f, 0.018f, -1));
        Piece("JacketButtons", (0.04f, 0.05f, 0.02f, 1));
        Piece("Shoes", (3, 3.1f, 0.02f, 1));
        var places = at.ToArray();

        Townsfolk.Tidy(pieces, places, normals.ToArray(), triangles, light: false);

        // The body loses only its covered square, 6 - 2 = 4 triangles; the half covered one stays
        // whole. The jacket loses its lining, 4 - 2 = 2.
        Assert.Equal([4, 2, 2, 2], pieces.Select(static p => (p.endIndex - p.firstIndex) / 3));
        Assert.Equal(triangles.Count, pieces[^1].endIndex);
        // Triangles are dropped but vertices keep their numbers, so each piece must still point
        // only into its own vertex range.
        foreach (var p in pieces)
            foreach (var i in triangles.Span[p.firstIndex..p.endIndex]) Assert.InRange(i, p.firstVertex, p.endVertex - 1);
        // The button is raised from 0.02 to 0.0275 to clear the jacket at the same height; the
        // shoe, with nothing beneath it, stays at 0.02.
        Assert.Equal(0.0275f, places[pieces[2].firstVertex].Z, 5);
        Assert.Equal(0.02f, places[pieces[3].firstVertex].Z, 5);

        // Adds a piece of flat squares, each with four vertices and two triangles. A square with
        // Up -1 gets the reverse winding as well as the reverse normal, so both agree on which way
        // it faces.
        void Piece(string name, params ReadOnlySpan<(float From, float To, float Height, int Up)> squares)
        {
            int firstVertex = at.Count, firstIndex = triangles.Count;
            foreach (var (from, to, height, up) in squares)
            {
                var v = at.Count;
                at.AddRange([new(from, 0, height), new(to, 0, height), new(to, 0.1f, height), new(from, 0.1f, height)]);
                normals.AddRange(Enumerable.Repeat(new Vector3(0, 0, up), 4));
                triangles.AddRange(up > 0 ? [v, v + 1, v + 2, v, v + 2, v + 3] : [v, v + 2, v + 1, v, v + 3, v + 2]);
            }
            pieces.Add(new(name, firstVertex, at.Count, firstIndex, triangles.Count));
        }
    }
}
