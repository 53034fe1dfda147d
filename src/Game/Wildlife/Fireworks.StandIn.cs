namespace Reedhaven;

/// <summary>Festivals and their fireworks: none are held yet.</summary>
public static class Fireworks
{
    public static bool Festival => false;
}
