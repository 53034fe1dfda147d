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
            // Only the nearer parts still crackle; by that one tells thunder from the rumble of the rain.
            var crackle = 1 - far / (0.2f + 0.4f * nearness);
            for (var part = 0; part < 16 && crackle > 0; part++) l.Ring(at + dice.Next(1800), 700 * l.Spread(0.6f), 0.005f, 1.3f * crackle * loud * l.Spread(0.5f));
        }
    }
}
