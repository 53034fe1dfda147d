namespace Reedhaven;

/// <summary>The weather: always clear yet. The season follows the calendar.</summary>
public class Weather : Component
{
    public enum Season { Spring, Summer, Autumn, Winter }

    public static Weather? Instance => null;
    public Season season;

    public static new string Name(Season s) => s switch { Season.Spring => "春", Season.Summer => "夏", Season.Autumn => "秋", _ => "冬" };

    public static Season SeasonOf(DateTime date) => date.Month switch
    {
        >= 3 and <= 5 => Season.Spring,
        >= 6 and <= 8 => Season.Summer,
        >= 9 and <= 11 => Season.Autumn,
        _ => Season.Winter,
    };
}
