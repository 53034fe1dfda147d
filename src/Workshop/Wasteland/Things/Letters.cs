namespace Reedhaven.Workshop;

/// <summary>Words in paint, cut out of the sign writer's characters line by line.</summary>
static class Letters
{
    const int Lines = 15, Fine = 60;

    /// <summary>A word seen from −z, its middle at a place; a positive turn shows it from further left.</summary>
    public static void Write(Sculpture s, string text, float x, float y, float z, float size, string colour, float turn = 0)
    {
        using (s.At(x, y, z, new(0, turn, 0)))
            for (var i = 0; i < text.Length; i++) Character(s, text[i], (i - (text.Length - 1) / 2f) * size, size, colour);
    }

    static void Character(Sculpture s, char character, float x, float size, string colour)
    {
        var hand = new Hand.Character(character.ToString());
        s.Skin = Ruined.Painted(colour);
        for (var line = 0; line < Lines; line++)
        {
            var from = -1;
            for (var i = 0; i <= Fine; i++)
            {
                var ink = Inked(i, line + 0.5f);
                if (ink && from < 0) from = i;
                if (ink || from < 0) continue;
                s.Panel(Edge(from, line, 0), Edge(i, line, 0), Edge(i, line, 1), Edge(from, line, 1), -Vector3.UnitZ);
                from = -1;
            }
        }

        bool Inked(int i, float line) => i is >= 0 and < Fine && hand.Ink((i + 0.5f) / Fine, line / Lines, 0.12f, 0, 1) > 0.5f;

        // Where a stroke's edge has got to at the foot or the head of its line, so that slanted strokes have no steps
        Vector3 Edge(int i, int line, int up)
        {
            var (inside, height) = (Inked(i, line + 0.5f), line + 0.02f + 0.96f * up);
            for (var far = 0; far < 5; far++)
            {
                if (Inked(i + far, height) == inside && Inked(i + far - 1, height) != inside) { i += far; break; }
                if (Inked(i - far, height) == inside && Inked(i - far - 1, height) != inside) { i -= far; break; }
            }
            return new(x + size * ((float)i / Fine - 0.5f), size * ((float)(line + up) / Lines - 0.5f), 0);
        }
    }
}
