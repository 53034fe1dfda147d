namespace Reedhaven.Game.Tests;

public class AnimalShapeTests
{
    public static TheoryData<string> Kinds => [.. All.Keys];

    static readonly Dictionary<string, Func<Mesh>> All = new()
    {
        ["lion"] = SnowlandExtras.CastRidgeGuardian,
        ["crane"] = () => SnowlandExtras.WildSkin(HighlandSpecies.Crane).mesh,
        ["eagle"] = () => SnowlandExtras.WildSkin(HighlandSpecies.Eagle).mesh,
        ["bharal"] = () => SnowlandExtras.WildSkin(HighlandSpecies.Bharal).mesh,
        ["marmot"] = () => SnowlandExtras.WildSkin(HighlandSpecies.Marmot).mesh,
        ["yak"] = () => SnowlandExtras.HerdSkin(2).mesh,
        ["ram"] = () => SnowlandExtras.HerdSkin(4).mesh,
        ["ewe"] = () => SnowlandExtras.HerdSkin(5).mesh,
        ["mastiff"] = () => SnowlandExtras.HerdSkin(6).mesh,
    };

    [Theory, MemberData(nameof(Kinds))]
    public void EveryPieceOfAnAnimalIsClosedAndFacesOut(string kind)
    {
        var mesh = All[kind]();
        var (at, t) = (mesh.Get<Vector3>(VertexAttribute.Position), mesh.Triangles());
        var piece = Enumerable.Range(0, at.Length).ToArray();
        var edges = new HashSet<(int, int)>();
        for (var i = 0; i < t.Length; i += 3)
            for (var k = 0; k < 3; k++)
            {
                int a = t[i + k], b = t[i + (k + 1) % 3];
                Assert.True(edges.Add((a, b)), $"two faces on one side of {at[a]}");
                piece[Root(a)] = Root(b);
            }
        Assert.DoesNotContain(edges, e => !edges.Contains((e.Item2, e.Item1)));

        var volume = new Dictionary<int, float>();
        for (var i = 0; i < t.Length; i += 3)
        {
            var middle = at[Root(t[i])];
            var part = Vector3.Dot(at[t[i]] - middle, Vector3.Cross(at[t[i + 1]] - middle, at[t[i + 2]] - middle));
            volume[Root(t[i])] = volume.GetValueOrDefault(Root(t[i])) + part;
        }
        Assert.DoesNotContain(volume, v => v.Value < 0);

        int Root(int v)
        {
            while (piece[v] != v) v = piece[v] = piece[piece[v]];
            return v;
        }
    }
}
