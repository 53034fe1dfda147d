/*
 * Stages toys on a painted shore and replays them for each look. Paint places the lotus and its
 * flame once; Before throws in the feed, the lure and the stone, and runs frames between and after
 * them so that each is caught midway.
 */
namespace Reedhaven.Shots;

/// <summary>Toys at the water: a stone that has hopped three times, feed with its guests, a lotus lantern, and a lure on the bank.</summary>
public sealed class Play : IslandShot
{
    static readonly Vector3 feed = new(4.5f, 0, 13), lure = new(3.4f, 0.35f, 10.6f), lotus = new(3.9f, 0.065f, 13.6f);

    SceneObject flame = null!;

    public override IReadOnlyList<Look> Looks { get; } =
    [
        From(feed, 6, 0.95f, 0.4f),
        From(feed, 2, 0.8f, 0.4f),
        From(feed, 6, 0.95f, 0.4f, 21),
        From(feed, 2, 0.8f, 0.4f, 21.01f),
    ];

    protected override void Paint(World w)
    {
        Fill(w, Tool.Water, 44, 60, 22, 10);
        Fill(w, Tool.Land, 44, 55, 22, 4);
        Fill(w, Tool.Erase, 44, 55, 22, 15);
        w.BakeHeights();
        WaterTownPlay.Boot();
        Show("Lotus", RiverLantern.MakeLotus(), Of("Creature")).Object.Position = lotus;
        flame = Show("Flame", RiverLantern.MakeFlame(), Island.glowMaterial!).Object;
        flame.Position = lotus;
    }

    public override void Before(Look look)
    {
        base.Before(look);
        // The flame is kept in a field because it shows only in the evening looks.
        flame.Active = look.Hour > 19;
        Chance.Dice = new Random(3);
        var loop = new FrameLoop();
        WaterTownPlay.TossWaterFeed(Island, feed, out _);
        // Gives the feed a head start: by the picture it has had about 2.15 s, the stone and the
        // lure 0.95 s.
        Pass(1.2f);
        WaterTownPlay.TeaseLand(Island, lure);
        WaterTownPlay.SkipStone(Island, feed + new Vector3(-3, 0, 0.9f), Vector3.UnitX, 0.6f, out _);
        Pass(0.95f);

        void Pass(float seconds)
        {
            // Steps of a sixtieth, so 1.2 s takes about 72 frames.
            for (; seconds > 0; seconds -= 1 / 60f) loop.Run(1 / 60f);
        }
    }
}
