namespace Reedhaven.Desktop;

public static class Program
{
    public static int Main(string[] args)
    {
        App.Arguments = args;
        return 0;
    }
}
