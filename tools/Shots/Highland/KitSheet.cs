using Reedhaven.Desktop;

namespace Reedhaven.Shots;

/// <summary>Pieces of the highland in their own materials, row by row in the morning and at night. <c>./shot highland-kit</c> draws all sheets.</summary>
public abstract class KitSheet : LineUp
{
    readonly Island materials = new();

    protected override float Gap => 0.12f;
    protected override float RowGap => 12;
    protected override float RowWidth => 2.2f;
    protected override float Pitch => 14;
    protected override string Ground => "#C4C8CC";
    public override IReadOnlyList<Look> Looks => RowByRow(10, 20);

    public sealed override void Build()
    {
        new SceneObject("Highland").Add<HighlandLight>();
        IslandScene.Furnish(materials);
        Reedhaven.Rocks.Meshes = materials.rockMeshes;
        materials.foliageMaterial!.MainTexture = LeafTexture.Make(814);
        base.Build();
    }

    /// <summary>A piece on the ground, seen from its +z side.</summary>
    protected void Stand(string name, Action<HouseParts, Matrix4x4> build) => Piece(name, Make(name, build));

    /// <summary>The same, before it has its place.</summary>
    protected SceneObject Make(string name, Action<HouseParts, Matrix4x4> build)
    {
        var P = new HouseParts { stone = new(), leaves = new(), kit = new Reedhaven.Kit(materials.kitMeshes), goods = new Reedhaven.Goods(materials.goodsMeshes) };
        build(P, Geo.Frame(0, 0, 0, MathF.PI));
        var piece = new SceneObject(name);
        foreach (var fabric in Fabric.All)
        {
            if (fabric.In(P) is not { Empty: false } g) continue;
            var mesh = g.ToMesh(fabric.Name);
            // Without the room that the town leaves for wind.
            mesh.RecalculateBounds();
            var part = new SceneObject(fabric.Name, piece).Add<MeshRenderer>();
            (part.Mesh, part.Material) = (mesh, fabric.Of(materials));
        }
        return piece;
    }

    /// <summary>Hides what of a piece lies in the ground.</summary>
    protected static void Bury(HouseParts P, float ground)
    {
        foreach (var g in P.Builders)
            foreach (ref var p in g.pos.Span) p.Y = MathF.Max(p.Y, ground);
    }

    /// <summary>A piece on the front of a white wall that leans as the houses' walls do.</summary>
    protected void OnWall(string name, float width, float height, Action<HouseParts, WallSkin> build) => Stand(name, (P, F) =>
    {
        var wall = new WallSkin(F, 0, 0, width, 0.2f, 0, height, 0.08f);
        TibetanHouses.AddBatteredBox(P.plaster, F, new Vector3(0, height / 2, 0), new Vector3(width, height, 0.2f), wall.taper, TibetanHouses.Aged(TibetanHouses.WhiteWall, 0.5f));
        build(P, wall);
    });

    /// <summary>Lends the scene the highland's shaders.</summary>
    sealed class HighlandLight : Component
    {
        public override void OnCreate() => Switch(true);
        public override void OnDestroy() => Switch(false);

        static void Switch(bool on)
        {
            Island.Kind = on ? WorldKind.Highland : WorldKind.WaterTown;
            ShaderGlobals.Keyword(WorldKind.Highland.ShaderKeyword!, on);
            ShaderGlobals.Set("_Snowland", on ? 1 : 0);
            ShaderGlobals.Set("_MountainRock", Res.Load<Texture>("MountainRock"));
        }
    }
}
