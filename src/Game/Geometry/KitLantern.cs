/*
 * Hands out a newly made lantern mesh on each call.
 */
namespace Reedhaven;

public sealed partial class Kit
{
    public static Mesh MakeLantern()
    {
        var mesh = new Mesh("07_red_lantern.lean");
        return mesh;
    }
}
