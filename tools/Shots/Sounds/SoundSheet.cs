namespace Reedhaven.Shots;

/// <summary>Pictures that fill the window with a drawn sheet.</summary>
public abstract class SoundSheet : Shot
{
    Document page = null!;

    public override void Build()
    {
        Workshop.Workbench.Open();
        page = new SceneObject("Page").Add<Document>();
    }

    /// <summary>Draws a grid of cells on paper and shows it.</summary>
    protected void Show(Look look, int columns, int count, Action<Sheet, int, float, float, int, int> cell)
    {
        int width = look.Width / columns, height = look.Height / ((count + columns - 1) / columns);
        using var sheet = new Sheet(look.Width, look.Height, Colours.White);
        for (var n = 0; n < count; n++) cell(sheet, n, n % columns * width, n / columns * height, width - 6, height - 4);
        page.Root.BackgroundImage = sheet.ToTexture("Sheet");
    }
}
