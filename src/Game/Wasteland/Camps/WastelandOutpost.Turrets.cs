namespace Reedhaven;

// Turrets that keep the lost away, masts with a red lamp, and the streak of each shot
public sealed partial class WastelandOutpost
{
    const float TurretReach = 9.5f;

    MeshRenderer? tracer;
    float tracerEnd;

    sealed class AutoTurret : Post
    {
        MeshRenderer? beacon;
        float nextFire;

        protected override float Least => 0.18f;

        protected override Vector3 Spot(in Bounds box) => box.Centre with { Y = box.Max.Y - 0.12f * box.Size.Y };

        public override void Step(WastelandOutpost outposts)
        {
            beacon ??= outposts.Ball("Beacon", Own, 0.1f);
            var (now, muzzle) = (Now, Head());
            var armed = WastelandZombies.Nearest(muzzle, TurretReach, out var who);
            beacon.Object.Position = muzzle + new Vector3(0, 0.08f, 0);
            var pulse = MathF.Sin((armed ? 16 : 3.2f) * now + Seed);
            var a = 2.2f * (armed ? 0.35f * pulse + 0.65f : 0.22f * pulse + 0.28f);
            Colour(beacon, armed ? new Color(2.4f, 0.58f, 0.29f, MathF.Min(1, a)) : new Color(2, 1.24f, 0.32f, MathF.Min(1, a)));
            if (!armed || now < nextFire) return;
            // Even shots would tick like a machine all night.
            nextFire = now + Chance.Range(0.32f, 0.52f);
            outposts.Shoot(muzzle, who, 1.35f, 1.45f);
            BuildSfx.Play("shot", 0.72f, 0.52f, 0.18f);
        }
    }

    sealed class RadioBeacon : Post
    {
        MeshRenderer? lamp;
        Light light = null!;

        protected override float Least => 0.35f;

        protected override Vector3 Spot(in Bounds box) => box.Centre with { Y = box.Max.Y + 0.04f };

        public override void Step(WastelandOutpost outposts)
        {
            if (lamp is null)
            {
                lamp = outposts.Ball("Lamp", Own, 0.14f);
                light = WastelandLife.Lamp("Glow", lamp.Object, default, new Color(1, 0.18f, 0.12f, 1), 3.2f);
            }
            lamp.Object.Position = Head();
            // Mostly dark, with a short bright peak
            var pulse = MathF.Pow(0.5f * MathF.Sin(3.8f * Now + Seed) + 0.5f, 3);
            Colour(lamp, new Color(2.8f, 0.45f, 0.34f, 0.85f * pulse + 0.15f));
            light.Intensity = (0.75f * pulse + 0.25f) * (1.9f * Night + 0.3f);
        }
    }

    /// <summary>Throws down whom a shot meets and who stands by him. Its streak is seen for a moment, or until the next shot.</summary>
    void Shoot(Vector3 from, Vector3 to, float radius, float push)
    {
        tracer ??= WastelandLife.Show("Tracer", root, Primitives.Cube, plainGlow ??= WastelandLife.Glow(6));
        var way = to - from;
        var streak = tracer.Object;
        (streak.Position, streak.Rotation, streak.LocalScale) = ((from + to) / 2, Rotation.Look(way), new Vector3(0.012f, 0.012f, MathF.Max(way.Length(), 0.1f)));
        streak.Active = true;
        Colour(tracer, new Color(2.2f, 1.87f, 0.79f, 0.9f));
        tracerEnd = Now + 0.11f;
        // It spins him aside; thrown back each time, nobody would ever come near.
        var aside = Vector3.Normalize(new Vector3(way.Z, 0, -way.X));
        WastelandZombies.Blast(to + Random.Shared.Next(-1, 2) * 0.2f * aside, radius, push);
    }
}
