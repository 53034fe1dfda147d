/*
 * Gives fixed answers for a clear, calm sky, so that callers can ask about the weather without any
 * being simulated; only the season can differ.
 */
namespace Reedhaven;

/// <summary>The weather: always clear yet. The season follows the calendar.</summary>
public class Weather : Component
{
    public enum Kind { Clear, Partly, Cloudy, Fog, Drizzle, Rain, Storm, Flurry, Snow, Blizzard, Dust, Sandstorm }
    public enum Season { Spring, Summer, Autumn, Winter }

    /// <summary>
    /// Callers have to allow for null here; the statics answer without an instance.
    /// </summary>
    public static Weather? Instance => null;
    public static Kind Current => Kind.Clear;
    public static float Lightning => 0;
    public static float Rain => 0;
    public static float Snowfall => 0;
    public static float FogAmount => 0;
    public Kind Effective => Kind.Clear;
    public Season season;

    public static new string Name(Season s) => s switch { Season.Spring => "春", Season.Summer => "夏", Season.Autumn => "秋", _ => "冬" };

    /// <summary>
    /// December, January and February fall through to the last arm.
    /// </summary>
    public static Season SeasonOf(DateTime date) => date.Month switch
    {
        >= 3 and <= 5 => Season.Spring,
        >= 6 and <= 8 => Season.Summer,
        >= 9 and <= 11 => Season.Autumn,
        _ => Season.Winter,
    };
}
