/*
 * Turns a tap on the screen into the deed of a placed piece. HandleTap lets it through only when
 * there is a camera, nobody is driving and Ready gives an instance; OnTap then picks the piece
 * whose projected point lies nearest to the finger, and KindOf tells from its id what it does. The
 * result says whether the tap was used up.
 */
namespace Reedhaven;

// What the pieces that the player has placed do at a tap
public sealed partial class WastelandAction
{
    enum PropKind { None, Drum, GasStation, Garage, RadioTower, Car }

    /// <summary>Gives a tap to the placed piece nearest to it on the screen; false when none takes it.</summary>
    public static bool HandleTap(Vector2 screen, Camera? cam) => cam is not null && !Driving && Ready() is { } action && action.OnTap(screen, cam);

    bool OnTap(Vector2 screen, Camera cam)
    {
        if (Lab is not { } lab) return false;
        // Doubles as reach and as best distance so far: at a screen height of 1080 it starts at
        // 47.5, below about 955 the floor of 42 holds, and each closer piece shrinks it.
        var nearest = MathF.Max(42, 0.044f * App.ScreenHeight);
        (SceneObject? prop, var at, var kind) = (null, Vector3.Zero, PropKind.None);
        foreach (var (id, c, go, _, _, _, _) in lab.HandProps())
        {
            if (!go.Alive() || KindOf(id) is var k && k == PropKind.None) continue;
            var p = PropAt(c);
            var s = cam.ToScreen(p);
            if (s.Z > 0 && Vector2.Distance(screen, new Vector2(s.X, s.Y)) is var d && d < nearest) (prop, at, kind, nearest) = (go, p, k, d);
        }
        // A resting piece still wins the search, so the tap does not pass to the next nearest one.
        if (prop is null || Cools(prop)) return false;
        switch (kind)
        {
            case PropKind.Drum:
                DetonateBarrel(prop, at, 0);
                break;
            case PropKind.GasStation:
                DetonateGasStation(prop, at);
                break;
            case PropKind.Garage:
                // Pieces look to −z.
                if (StartDriving(at - 0.95f * prop.Forward)) Toolbar.Notice(Loc.T("修车厂卷帘门拉开，警车发动驶出！"));
                break;
            // The rest of 6 seconds begins even when no airdrop can be called.
            case PropKind.RadioTower:
                (restsUntil[prop], effectsDirty) = (Clock.Time + 6, true);
                BuildSfx.Play("lantern", 0.65f, 0.55f, 0.25f);
                Haptics.Medium();
                if (Toolbar.CallAirdropNear(at)) Toolbar.Notice(Loc.T("信号发射塔已发出坐标，空投补给正在空降！"));
                break;
            case PropKind.Car:
                StartDriving(at);
                break;
        }
        // True even where the deed itself came to nothing, such as a drive that did not start.
        return true;
    }

    /// <summary>
    /// The first match wins, so an id with both "gasstation" and "garage" is a gas station.
    /// </summary>
    static PropKind KindOf(string id) =>
        WastelandLife.IsDrum(id) ? PropKind.Drum
        : id.Contains("gasstation", StringComparison.Ordinal) || id.Contains("gas-station", StringComparison.Ordinal) ? PropKind.GasStation
        : id.Contains("garage", StringComparison.Ordinal) || id.Contains("auto-repair", StringComparison.Ordinal) ? PropKind.Garage
        : id.Contains("radiotower", StringComparison.Ordinal) || id.Contains("control-tower", StringComparison.Ordinal) ? PropKind.RadioTower
        : IsCar(id) ? PropKind.Car : PropKind.None;

    /// <summary>Only whole words count: cardboard and carports are no cars.</summary>
    static bool IsCar(string id)
    {
        // Upper and lower case differ: "td.TD_Armored_Car" ends in "Car", which does not match.
        foreach (var part in id.AsSpan().SplitAny('.', '-', '_', '@'))
            if (id.AsSpan()[part] is "car" or "van" or "policecar") return true;
        return false;
    }
}
