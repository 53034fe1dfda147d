/*
 * Tests how Loc finds translations: whole texts and patterns with Find, labels of several parts
 * with Composed, sentences with BySentence, and the language with Of. The first three read the
 * table given to Loc.Load, so each test loads it first.
 */
namespace Reedhaven.Game.Tests;

public class LocTests
{
    /// <summary>
    /// Source and translation are parted by a tab, and \n is written out. A Windows line end and a
    /// line without a tab must do no harm.
    /// </summary>
    const string Table = "存档\tSave\n码头\tPier\n水乡\tWater town\n好\tFine\n早安\tGood morning\n"
        + "新建（{0}/{1}）\tNew ({0} of {1})\n{0} 副本\tCopy of {0}\n再见。\tBye.\n两行\\n字\tTwo\\nlines\r\nno tab\n";

    [Theory]
    [InlineData("水乡", "Water town")]
    [InlineData("新建（3/12）", "New (3 of 12)")]
    [InlineData("水乡 副本", "Copy of Water town")]
    [InlineData("高原 副本", null)]
    [InlineData("两行\n字", "Two\nlines")]
    public void TextsAreFoundWithWhatStandsInThem(string text, string? translation)
    {
        Loc.Load(Table);
        Assert.Equal(translation, Loc.Find(text));
    }

    [Theory]
    [InlineData("存档 3", "Save 3")]
    [InlineData("码头三十五 · 水乡", "Pier 35 · Water town")]
    [InlineData("码头·高原", null)]
    [InlineData("码头", null)]
    public void LabelsArePutTogetherFromParts(string text, string? translation)
    {
        Loc.Load(Table);
        Assert.Equal(translation, Loc.Composed(text));
    }

    [Fact]
    public void SentencesAreTranslatedOneByOne()
    {
        Loc.Load(Table);
        // 早安 is found only without its full stop, which is then kept; 再见。 is found with it. One
        // unknown sentence, or a text of just one, gives null.
        Assert.Equal("Good morning。Bye.Fine", Loc.BySentence("早安。再见。好"));
        Assert.Null(Loc.BySentence("早安。晚安。"));
        Assert.Null(Loc.BySentence("再见。"));
    }

    [Theory]
    [InlineData("zh-CN", Loc.Lang.Hans)]
    [InlineData("zh-TW", Loc.Lang.Hant)]
    [InlineData("zh-Hant-HK", Loc.Lang.Hant)]
    [InlineData("fr-FR", Loc.Lang.En)]
    [InlineData("ja", Loc.Lang.Ja)]
    public void TheSystemsLanguageChoosesTheTable(string system, Loc.Lang language) => Assert.Equal(language, Loc.Of(system));
}
