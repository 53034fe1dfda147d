namespace Reedhaven.Game.Tests;

public class YardTests
{
    // y courtyard, p front plot, c cottage
    public static TheoryData<string[], string[]> Paintings => new()
    {
        // Closed in on all sides, and a lane between two rows
        { [" ### ", " #.# ", " ### "], ["     ", "  y  ", "     "] },
        { ["#####", ".....", "#####"], ["     ", "     ", "     "] },
        // The corner between two wings, and one too wide to be a yard
        { ["####  ", "#.... ", "#.... ", "#.... ", " .... "], ["      ", " yy   ", " yy   ", "      ", "      "] },
        // A lone house gets the longest free side before it, in turning order; one at a path or of four cells gets none
        { ["........", "........", "..##....", "........", "........"], ["        ", "        ", "  cc    ", "  pp    ", "        "] },
        { ["........", "........", "..##....", "..=.....", "........"], ["        ", "        ", "        ", "        ", "        "] },
        { ["........", "........", "..####..", "........", "........"], ["        ", "        ", "        ", "        ", "        "] },
        // A plot never touches another house
        { ["......", "......", "..#...", "......", "..#...", "......"], ["      ", "      ", "  cp  ", "      ", "  c   ", "  p   "] },
    };

    [Theory, MemberData(nameof(Paintings))]
    public void OpenSpacesBetweenHousesBecomeYards(string[] painting, string[] yards)
    {
        var w = Sketch.Of(painting);
        w.House("cottages").slots.AddRange(Enumerable.Range(0, 64).Select(n => $"{Sketch.I - 16 + n % 8}.{Sketch.J - 16 + n / 8}"));
        w.House("cottages").values.AddRange(Enumerable.Repeat("True", 64));
        Houses.FindYards(w);
        Assert.Equal(yards, Sketch.Read(painting[0].Length, painting.Length, k => w.cottage[k] > 0 ? 'c' : " yp"[w.yard[k]]));
        Assert.All(Enumerable.Range(0, w.yard.Length), k => Assert.Equal(w.yard[k] == 1 ? w.yard.Count(y => y == 1) : 0, w.yardArea[k]));
    }
}
