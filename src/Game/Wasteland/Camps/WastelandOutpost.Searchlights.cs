/*
 * Drives the searchlights of the outposts. AimSearchlights stores one target and an end time that
 * all towers share, and each TowerBeam reads them in its Step, which otherwise sweeps the beam
 * from side to side. Step finds direction, length and lit point in that order, places cone, pool
 * and lamp by them, and at intervals stuns or draws the zombies there.
 */
namespace Reedhaven;

// Beams that sweep the ground, and that the player can turn to a place
public sealed partial class WastelandOutpost
{
    static readonly Color lamplight = new(1, 0.93f, 0.78f, 1);

    static Vector3 manualAim;
    static float manualAimUntil;

    /// <summary>Whether there is a searchlight to be aimed.</summary>
    public static bool HasSearchlights
    {
        get
        {
            if (live is { } outposts)
                foreach (var post in outposts.posts.Values)
                    if (post is TowerBeam) return true;
            return false;
        }
    }

    /// <summary>Turns all searchlights to one point for some seconds.</summary>
    public static void AimSearchlights(Vector3 worldTarget, float holdSeconds)
    {
        // Does nothing without a live outpost. A later call replaces the target and the time that
        // is left.
        if (live is not null) (manualAim, manualAimUntil) = (worldTarget, Now + holdSeconds);
    }

    sealed class TowerBeam : Post
    {
        SceneObject? pivot;
        MeshRenderer cone = null!, bulb = null!, pool = null!;
        Light spot = null!;
        float nextAlert;

        protected override float Least => 0.25f;

        /// <summary>
        /// Just under the top of the piece: a box 0.4 high gives 0.012 below it, and from 0.5
        /// upwards it is 0.015.
        /// </summary>
        protected override Vector3 Spot(in Bounds box) => box.Centre with { Y = box.Max.Y - MathF.Min(0.03f * box.Size.Y, 0.015f) };

        void Build(WastelandOutpost outposts)
        {
            pivot = new SceneObject("Head", Own);
            cone = WastelandLife.Show("Beam", pivot, outposts.coneMesh ??= WastelandLife.ConeMesh(), outposts.coneGlow ??= WastelandLife.Glow(2));
            bulb = outposts.Ball("Bulb", pivot, 0.09f);
            // Hangs under Own and not under the head, so that it stays flat while the head turns.
            pool = WastelandLife.Show("Pool", Own, Primitives.Quad, outposts.softGlow);
            pool.Object.Rotation = Rotation.Euler(90, 0, 0);
            spot = new SceneObject("Spot", Own).Add<Light>(static l => (l.Kind, l.Colour, l.Range, l.SpotAngle) = (LightKind.Spot, lamplight, 4, 40));
        }

        public override void Step(WastelandOutpost outposts)
        {
            // The pivot also tells whether the parts exist, so they are built once, on the first
            // step.
            if (pivot is null) Build(outposts);
            var (now, night, head) = (Now, Night, Head());
            var manual = manualAimUntil > now;

            // Where to: slowly from side to side, or to the place that the player points at
            var yaw = MathF.Atan2(Piece.Forward.X, Piece.Forward.Z) / Maths.Radians + 52 * MathF.Sin(0.45f * now + Seed);
            // The pitch stays between 15.5 and 22.5 degrees downwards. The sweep's length is
            // divided by -way.Y, so it must not become level.
            var turn = Rotation.Euler(19 + 3.5f * MathF.Sin(0.27f * now + Seed), yaw, 0);
            var way = Vector3.Transform(Vector3.UnitZ, turn);
            float length;
            if (manual)
            {
                var to = manualAim - head;
                // A target further off than 8.5 is not reached; the beam ends short in its
                // direction.
                length = Maths.Clamp(to.Length(), 1.4f, 8.5f);
                // Within 0.1 of the head there is no usable direction, so the sweep's own is kept.
                if (to.LengthSquared() > 0.01f) turn = Rotation.Look(way = Vector3.Normalize(to));
            }
            else length = Maths.Clamp((head.Y - outposts.Ground(head.X + 3.8f * way.X, head.Z + 3.8f * way.Z)) / -way.Y, 1.8f, 6.2f);
            // A house in its way is lit instead of the ground behind it.
            var free = WastelandLife.FreeShare(head, length * way);
            length *= free;
            var lit = head + length * way;
            // The clamped length may end above or below the ground, so the lit point is set just
            // over it. Where a house stops the beam, the point stays on the beam and the pool is
            // hidden.
            if (free == 1) lit.Y = outposts.Ground(lit.X, lit.Z) + 0.03f;

            (pivot!.Position, pivot.Rotation) = (head, turn);
            cone.Object.LocalScale = manual ? new Vector3(0.54f, 0.54f, length) : new Vector3(0.46f, 0.46f, length);
            pool.Object.Active = free == 1;
            (pool.Object.Position, pool.Object.LocalScale) = (lit, new Vector3(1.3f + Maths.Clamp01(length / 6.8f)));

            // An aimed beam has at least 0.78, so that it shows by day too.
            var bright = manual ? MathF.Max(night, 0.78f) : night;
            Colour(cone, lamplight.WithAlpha(0.23f * bright + 0.05f));
            Colour(pool, lamplight.WithAlpha(0.5f * (0.64f * bright + 0.08f)));
            Colour(bulb, (lamplight * 2).WithAlpha(0.83f * bright + 0.17f));
            spot.Intensity = 6.4f * bright + 0.4f;
            // It begins shortly before the ground, so that a lamp far up lights no more than its pool.
            (spot.Object.Position, spot.Object.Rotation) = (lit - 1.3f * way, turn);

            // By day only an aimed beam has an effect. The pause is kept per tower, so several
            // towers act independently on one target.
            if ((night <= 0.15f && !manual) || now < nextAlert) return;
            // The pause starts even if nobody is near, so a sweeping beam looks for zombies once
            // in 2.6 seconds and not in every step.
            nextAlert = now + (manual ? 0.45f : 2.6f);
            if (manual) WastelandZombies.BeamStun(lit, 1.65f);
            else if (WastelandZombies.Near(lit, 3.8f) > 0) WastelandZombies.FlareAlert(lit);
        }
    }
}
