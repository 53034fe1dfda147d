/*
 * Eases opacity, scale, translation and background colour towards the values set on an element.
 * The element's setter creates it before storing the new value, so the constructor records the old
 * one as shown. Each Advance then compares the element with the targets, restarts the tracks that
 * differ and moves them on.
 */
namespace Reedhaven.Engine;

/// <summary>The values that an element shows while its real ones have already changed.</summary>
sealed class Motion
{
    struct Track
    {
        public Vector4 From, To, Now;
        public double Start;
        public float Seconds;
        public Curve Curve;
        public bool Running;
    }

    readonly Track[] tracks = new Track[4];

    /// <summary>Remembers what the element shows before a change.</summary>
    public Motion(Element e)
    {
        for (var p = 0; p < tracks.Length; p++)
            tracks[p].Now = tracks[p].To = Value(e, (Eased)p);
    }

    public Vector4 this[Eased property] => tracks[(int)property].Now;

    public bool MovesPicture =>
        tracks[(int)Eased.Opacity].Running || tracks[(int)Eased.Scale].Running || tracks[(int)Eased.Translate].Running;

    /// <summary>Takes up new values and moves on; false when everything has arrived.</summary>
    public bool Advance(Element e, double now)
    {
        var busy = false;
        for (var p = 0; p < tracks.Length; p++)
        {
            ref var t = ref tracks[p];
            var value = Value(e, (Eased)p);
            // A change midway starts from what is shown: at 0.4 on the way to 1, a new value of 0
            // runs from 0.4 to 0.
            if (value != t.To)
            {
                (t.From, t.To, t.Start) = (t.Now, value, now);
                t.Running = false;
                // The last matching transition wins; with none, Running stays false and the value
                // jumps at once.
                foreach (var transition in e.Transitions)
                    if (transition.Property == (Eased)p && transition.Seconds > 0)
                        (t.Running, t.Seconds, t.Curve) = (true, transition.Seconds, transition.Curve);
            }
            // Running implies Seconds above 0, so the division holds: 0.1 s into 0.4 s gives 0.25.
            var share = t.Running ? (float)((now - t.Start) / t.Seconds) : 1;
            if (share >= 1) (t.Now, t.Running) = (t.To, false);
            else t.Now = Vector4.Lerp(t.From, t.To, t.Curve.At(share));
            busy |= t.Running;
        }
        return busy;
    }

    static Vector4 Value(Element e, Eased property) => property switch
    {
        Eased.Opacity => new Vector4(e.Opacity, 0, 0, 0),
        Eased.Scale => new Vector4(e.Scale, 0, 0),
        Eased.Translate => new Vector4(e.Translate, 0, 0),
        _ => e.BackgroundColor,
    };
}
