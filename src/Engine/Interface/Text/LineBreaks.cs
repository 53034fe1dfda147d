namespace Reedhaven.Engine;

/// <summary>Where a line may end.</summary>
static class LineBreaks
{
    const string Closing = "，。、；：？！）】》〉」』〕”’％…—·～,.;:?!)]}%";
    const string Opening = "（【《〈「『〔“‘([{";

    /// <summary>Characters that fill a square and may stand at the start of a line on their own.</summary>
    public static bool IsSquare(int c) =>
        c is >= 0x2E80 and < 0xA4D0 or >= 0xAC00 and < 0xD7B0 or >= 0xF900 and < 0xFB00 or >= 0xFE30 and < 0xFE50
            or >= 0xFF00 and < 0xFFEF or >= 0x1F000 and < 0x1FB00 or >= 0x20000 and < 0x32000;

    /// <summary>Whether the line may end between two characters.</summary>
    public static bool Between(int before, int after)
    {
        if (after == ' ') return false;
        if (before == ' ') return true;
        if (after < 0x10000 && Closing.Contains((char)after) || before < 0x10000 && Opening.Contains((char)before)) return false;
        // Marks and joiners belong to the emoji before them, and what follows a joiner too.
        if (after is 0x200D or >= 0xFE00 and <= 0xFE0F or >= 0x1F3FB and <= 0x1F3FF || before == 0x200D) return false;
        return IsSquare(before) || IsSquare(after) || before is '-' or '/';
    }
}
