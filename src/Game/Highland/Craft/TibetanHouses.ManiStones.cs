namespace Reedhaven;

// Stones that bear the syllables of the mantra, and what they lean on
static partial class TibetanHouses
{
    /// <summary>A slab that stands on its frame, with one syllable on its +z side.</summary>
    static void CarvedStone(HouseParts P, in Matrix4x4 F, float width, float high, int syllable, Color stone, Color letters)
    {
        const float Thick = 0.024f;
        P.stone.Box(F, 0, high / 2, 0, width, high, Thick, stone);
        SnowlandInscription.Stamp(P.paint, F * Matrix4x4.Translate(new(0, 0.52f * high, Thick / 2)), syllable, 0.8f * width, 0.66f * high, 0.004f, letters);
    }

    /// <summary>A round of dry stones that leans inwards, filled up to its top.</summary>
    static void DryRing(GeoBuilder stone, in Matrix4x4 F, float y0, float y1, float r0, float r1, int stones, int courses, ref Noise.Rng r)
    {
        SnowlandExtras.AddBatteredPolygon(stone, F, new(0, y0, 0), r0 - 0.02f, r1 - 0.02f, y1 - y0 - 0.004f, stones, StoneDark);
        for (var c = 0; c < courses; c++)
        {
            float low = Maths.Lerp(y0, y1, (float)c / courses), high = Maths.Lerp(y0, y1, (c + 1f) / courses);
            float foot = Maths.Lerp(r0, r1, (float)c / courses), head = Maths.Lerp(r0, r1, (c + 1f) / courses);
            var from = MathF.Tau * r.Next();
            for (var i = 0; i < stones; i++)
            {
                var to = from + MathF.Tau / stones;
                var proud = 0.016f * r.Next();
                var tone = Geo.Vary(Geo.Mix(StoneWarm, StoneWall, r.Next()), r.Next(), 0.14f);
                SnowlandExtras.CourseSector(stone, F, from + 0.01f, to - 0.01f, low + 0.003f, high, foot + proud, head + proud, foot - 0.07f, head - 0.07f, tone);
                from = to;
            }
        }
    }
}
