namespace Reedhaven;

/// <summary>Every text that the player sees passes through here. The texts in the code are Simplified Chinese.</summary>
public static partial class Loc
{
    public enum Lang { Hans, Hant, En, Ja, Ko }

    public static readonly string[] Codes = ["hans", "hant", "en", "ja", "ko"];
    public static readonly string[] Names = ["简体中文", "繁体中文", "英文", "日文", "韩文"];

    /// <summary>No translations are offered, so texts stay as they are written.</summary>
    public const bool OneLanguage = true;

    const string Key = "rh.lang";

    static Lang? current;

    /// <summary>Grows with each choice of a language; the interface then writes its texts anew.</summary>
    public static int Version { get; set; }

    public static string T(string s) => s;

    /// <summary>Fills the numbered places of a text.</summary>
    public static string F(string format, params object[] values) => string.Format(format, values);

    public static Lang Current => OneLanguage ? Lang.Hans : current ??= Chosen >= 0 ? (Lang)Chosen : OfSystem();

    /// <summary>The stored choice; −1 follows the system.</summary>
    public static int Chosen => Preferences.Int(Key, -1);

    public static void Choose(int lang)
    {
        if (lang < 0) Preferences.Delete(Key);
        else Preferences.Set(Key, lang);
        current = lang < 0 ? OfSystem() : (Lang)lang;
        Forget();
        Version++;
    }

    public static Lang OfSystem() => Of(Device.Language);

    /// <summary>The language for a system setting such as "zh-TW".</summary>
    public static Lang Of(string system) => system.Split('-', '_')[0] switch
    {
        "zh" => system.Contains("Hant") || system.EndsWith("TW") || system.EndsWith("HK") || system.EndsWith("MO") ? Lang.Hant : Lang.Hans,
        "ja" => Lang.Ja,
        "ko" => Lang.Ko,
        _ => Lang.En,
    };
}
