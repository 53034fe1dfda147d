namespace Reedhaven;

/// <summary>Cats, dogs, hens and buffalo: none yet.</summary>
public class Animals : Component
{
    public static int CallCats(Vector3 at, float radius, float duration) => 0;
    public static int CallHens(Vector3 at, float radius, float duration) => 0;
}
