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
                var ink = i < Fine && hand.Ink((i + 0.5f) / Fine, (line + 0.5f) / Lines, 0.12f, 0, 1) > 0.5f;
                if (ink && from < 0) from = i;
                if (ink || from < 0) continue;
                float a = x + size * ((float)from / Fine - 0.5f), b = x + size * ((float)i / Fine - 0.5f), foot = size * ((float)line / Lines - 0.5f), head = foot + size / Lines;
                s.Panel(new(a, foot, 0), new(b, foot, 0), new(b, head, 0), new(a, head, 0), -Vector3.UnitZ);
                from = -1;
            }
        }
    }
}
