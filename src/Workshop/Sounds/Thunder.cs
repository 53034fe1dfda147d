namespace Reedhaven.Workshop;

/// <summary>Thunder: the same crack from ever farther parts of the bolt, each later, duller and lower.</summary>
static class Thunder
{
    public static void Roll(Loop l, float second, float nearness, float lasting)
    {
        var dice = l.Dice;
        for (var n = 0; n < 140; n++)
        {
            var far = MathF.Pow((n + dice.NextSingle()) / 140, 1.6f);
            var at = (second + lasting * far) * l.Rate;
            var pitch = 40 + 190 * (1 - far) * (0.4f + dice.NextSingle()) * (0.5f + nearness);
            var loud = (1 - far) * (1 - far) * l.Spread(0.7f);
            for (var part = 0; part < 3; part++) l.Ring(at + dice.Next(600), pitch * l.Spread(0.4f), 0.05f + 0.12f * far, loud);
            // Only the nearest parts still crackle.
            var crackle = 1 - far / (0.3f * nearness);
            for (var part = 0; part < 12 && crackle > 0; part++) l.Ring(at + dice.Next(1500), 900 * l.Spread(0.9f), 0.002f, 0.9f * crackle * crackle * loud * l.Spread(0.5f));
        }
    }
}
