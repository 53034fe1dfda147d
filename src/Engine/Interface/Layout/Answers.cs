/*
 * Remembers up to four sizes that Element.Fill worked out, each under the pair of rooms it was
 * asked for. Fill tries Find before it measures and calls Keep afterwards; ForgetSizes calls
 * Forget once the layout is dirty.
 */
namespace Reedhaven.Engine;

/// <summary>The sizes that an element gave for the last few offers, so that asking again costs nothing.</summary>
struct Answers
{
    struct Answer
    {
        public Room Width, Height;
        public Vector2 Size;
        public bool Known;
    }

    Answer a, b, c, d;
    byte next;

    public void Forget() => a.Known = b.Known = c.Known = d.Known = false;

    public readonly bool Find(Room width, Room height, out Vector2 size) =>
        Fits(a, width, height, out size) || Fits(b, width, height, out size) ||
        Fits(c, width, height, out size) || Fits(d, width, height, out size);

    /// <summary>
    /// The two low bits of the counter pick the slot, so a fifth answer replaces the first. The
    /// byte wraps from 255 to 0 without breaking that order.
    /// </summary>
    public void Keep(Room width, Room height, Vector2 size)
    {
        var answer = new Answer { Width = width, Height = height, Size = size, Known = true };
        switch (next++ & 3)
        {
            case 0: a = answer; break;
            case 1: b = answer; break;
            case 2: c = answer; break;
            default: d = answer; break;
        }
    }

    static bool Fits(in Answer known, Room width, Room height, out Vector2 size)
    {
        size = known.Size;
        return known.Known && known.Width == width && known.Height == height;
    }
}
