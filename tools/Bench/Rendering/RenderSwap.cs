/*
 * Gives the first 100 renderers other meshes at each change, taken from a pool of 200 built
 * beforehand.
 */
namespace Reedhaven.Bench;

/// <summary>The same frame while 100 of the meshes are replaced.</summary>
public sealed class RenderSwap : Render
{
    readonly Mesh[] spare = new Mesh[200];
    int turn;

    public override void Prepare()
    {
        for (var i = 0; i < spare.Length; i++) spare[i] = Strip(i);
        base.Prepare();
    }

    protected override void Change()
    {
        // Goes 100, 0, 100: first meshes 100 to 199, then 0 to 99.
        turn = 100 - turn;
        for (var i = 0; i < 100; i++)
        {
            spare[turn + i].Touch();
            Renderers[i].Mesh = spare[turn + i];
        }
    }
}
