namespace Reedhaven.Shots;

/// <summary>
/// Houses of the regions, a row for each kind: its three variants from the front and from behind, and once more from above and at night.
/// <c>./shot regions</c> draws all sheets.
/// </summary>
public abstract class RegionSheet(params RegionalHome[] kinds) : KitSheet
{
    float pitch = 16;

    protected override float Gap => 0.5f;
    protected override float RowGap => 30;
    protected override float RowWidth => 30;
    protected override float Pitch => pitch;

    public override IReadOnlyList<Look> Looks
    {
        get
        {
            var front = RowByRow(10, 20);
            pitch = 42;
            return [.. front.Concat(RowByRow(10)).Select(static look => look with { Width = 2560, Height = 720, FieldOfView = 15.5f })];
        }
    }

    protected override void Fill()
    {
        foreach (var kind in kinds)
        {
            foreach (var behind in new[] { false, true })
                for (var variant = 0; variant < 3; variant++) Plot($"{kind} {variant}", behind, variant, (P, F, v) => Build(P, F, kind, v));
            Row();
        }
    }

    /// <summary>The second variant has a lane at its side.</summary>
    protected static void Build(HouseParts P, Matrix4x4 F, RegionalHome kind, int variant) =>
        SnowlandExtras.RegionalHouse(P, F, kind, variant, true, true, variant == 1 ? 1 : -1, 0.5f, new Noise.Rng(0.37f), out _, out _, out _, out _);

    /// <summary>Something on a plot as wide and deep as most in the streets are.</summary>
    protected void Plot(string name, bool behind, int variant, Action<HouseParts, Matrix4x4, int> build) => Stand(name, (P, _) =>
    {
        build(P, Geo.Mat(0, 0, 0, 0.58f, 0.54f, 0.73f, behind ? 0 : MathF.PI), variant);
        // What would lie in the ground
        foreach (var g in P.Builders)
            foreach (ref var p in g.pos.Span) p.Y = MathF.Max(p.Y, 0);
    });
}

public sealed class RegionsCourts() : RegionSheet(RegionalHome.TsangGate, RegionalHome.AmdoCourt, RegionalHome.Lightwell);

public sealed class RegionsPlateau() : RegionSheet(RegionalHome.NgariAdobe, RegionalHome.WinterFold, RegionalHome.ChapelHouse);

public sealed class RegionsTrades() : RegionSheet(RegionalHome.Teahouse, RegionalHome.CaravanInn, RegionalHome.Silversmith, RegionalHome.DyeHouse);

public sealed class RegionsValleys() : RegionSheet(RegionalHome.MonpaSlate, RegionalHome.ChamdoGallery);

/// <summary>The three towers in which people live.</summary>
public sealed class RegionsTowers : RegionSheet
{
    protected override void Fill()
    {
        foreach (var behind in new[] { false, true })
            for (var variant = 0; variant < 3; variant++)
                Plot($"Tower {variant}", behind, variant, static (P, F, v) => SnowlandExtras.RidgeHome(P, F, v, 0.5f, out _, out _, out _));
    }
}

/// <summary>Each kind as somebody sees it who stands before its door, by day and in the evening.</summary>
public sealed class RegionsDoors : RegionSheet
{
    protected override float Gap => 3;

    public override IReadOnlyList<Look> Looks => [.. captions.SelectMany(static c => new[] { 10f, 20f }.Select(hour =>
        new Look(c.At + new Vector3(-0.55f, 0.5f, -1.35f), c.At + new Vector3(0, 0.32f, 0.5f)) { Hour = hour, FieldOfView = 32 }))];

    protected override void Fill()
    {
        foreach (var kind in Enum.GetValues<RegionalHome>()) Plot(kind.ToString(), false, (int)kind % 3, (P, F, v) => Build(P, F, kind, v));
    }
}
