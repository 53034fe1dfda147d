namespace Reedhaven;

public static partial class Houses
{
    /// <summary>
    /// Moves the houses first to last apart until each has the gap that its street asks for. The room comes from wide
    /// gaps between them and from free land beyond the ends.
    /// </summary>
    public static void SpaceStreet(List<Unit> units, int first, int last, float leftRoom, float rightRoom)
    {
        float total = 0, need = 0;
        for (var k = first + 1; k <= last; k++)
        {
            var spare = Spare(k);
            if (spare > 0) total += spare;
            else need += Demand(k);
        }
        if (need <= 0) return;

        var room = leftRoom + rightRoom;
        var fromEnds = MathF.Min(need, room);
        var fromGaps = MathF.Min(total, need - fromEnds);
        var gain = fromEnds + fromGaps;
        if (gain <= 0) return;

        // No house may move by more than about half its width
        var limit = 1f;
        var share = 0f;
        var shift = room > 0 ? -fromEnds * leftRoom / room : 0;
        for (var k = first; k <= last; k++)
        {
            if (k > first)
            {
                var spare = Spare(k);
                if (spare > 0) shift -= fromGaps * spare / total;
                else
                {
                    var widened = gain * Demand(k) / need;
                    shift += widened;
                    share += widened * Wanted(k);
                }
            }
            if (MathF.Abs(shift) > 0.00001f) limit = MathF.Min(limit, 0.48f * units[k].Length / MathF.Abs(shift));
        }

        var part = share / gain;
        var taken = fromGaps * part;
        shift = room > 0 ? -fromEnds * part * leftRoom / room : 0;
        for (var k = first; k <= last; k++)
        {
            if (k > first)
            {
                var spare = Spare(k);
                if (spare > 0) shift -= taken * spare / total;
                else shift += gain * Demand(k) / need * Wanted(k);
            }
            units[k].streetOffset = limit * shift;
        }

        // Open gables need their gap for the eaves
        float Spare(int k) => units[k - 1].right == End.Gable || units[k].left == End.Gable
            ? 0 : MathF.Max(0, units[k].s0 - units[k - 1].s1 - 0.14f);

        float Demand(int k) => MathF.Max(0, units[k - 1].s1 - units[k].s0 + 0.23f);

        float Wanted(int k) => (Gap(units[k - 1].spacing) + Gap(units[k].spacing)) / 0.46f;

        static float Gap(StreetDensity spacing) => spacing switch
        {
            StreetDensity.Compact => 0.05f,
            StreetDensity.Spacious => 0.23f,
            _ => 0.13f,
        };
    }
}
