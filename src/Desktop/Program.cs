namespace Reedhaven.Desktop;

public static class Program
{
    public static int Main(string[] args)
    {
        App.Arguments = args;
        using var window = new Window("Reedhaven", 1280, 800);
        Console.WriteLine($"{window.Width} {window.Height} {window.Scale}");
        window.Present();
        return 0;
    }
}
