namespace Reedhaven;

// Two of each role side by side, to look at.
public sealed partial class Townsfolk
{
    /// <param name="rain">Opens the umbrellas.</param>
    /// <param name="gait">0 standing to 1 walking, each in another phase of the stride.</param>
    public SceneObject Lineup(Vector3 at, int seed, bool rain = false, float gait = 0)
    {
        rng = new Random(seed);
        mpb ??= new PropertyBlock();
        mpb.Set("_Fade", 1f);
        var row = new SceneObject("Lineup", Object);
        var n = 0;
        foreach (var role in Enum.GetValues<Role>())
            for (var twin = 0; twin < 2; twin++, n++)
            {
                var p = new Person
                {
                    role = role,
                    H = role switch { Role.Elder or Role.BirdKeeper => 0.94f, Role.Child => 0.66f, _ => 1 },
                    build = 0.85f + 0.3f * R(),
                    lanternCarrier = role == Role.Watchman,
                    wobble = n,
                };
                BuildFigure(p);
                var root = p.root!;
                root.Attach(row, keepWorldPose: false);
                root.LocalPosition = at + new Vector3(0.13f * (n - 13), 0, 0.04f * (n % 2));
                root.LocalRotation = Rotation.Euler(0, 180, 0);
                if (p.lamp is { } lamp) Grow(lamp, Vector3.One);
                p.umbrella = rain && !p.hat && role != Role.Porter ? 1 : 0;
                Pose(p, 0, n, gait, 0, idle: gait == 0, PoiKind.Door, shield: false, p.lamp is not null, talking: false);
                OpenUmbrella(p, storm: false);
                foreach (var r in p.rends) r.Override(mpb);
            }
        return row;
    }
}
