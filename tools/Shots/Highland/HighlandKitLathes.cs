using System.Reflection;

namespace Reedhaven.Shots;

/// <summary>Every turned shape of the highland.</summary>
public sealed class HighlandKitLathes : KitSheet
{
    protected override float RowWidth => 3.8f;

    protected override void Fill()
    {
        foreach (var of in (Type[])[typeof(TibetanHouses), typeof(SnowlandExtras)])
            foreach (var shape in of.GetProperties(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            {
                if (shape.PropertyType != typeof(Mesh) || shape.GetMethod!.IsPrivate) continue;
                var mesh = (Mesh)shape.GetValue(null)!;
                // Some have their true size, the others are one unit high and wide.
                var size = mesh.Bounds.Size.X > 1 ? new Vector3(0.1f, 0.22f, 0.1f) : new Vector3(1.6f);
                Stand(shape.Name, (P, F) => P.plaster.Add(mesh, F * Matrix4x4.Scale(size), TibetanHouses.WhiteWall));
            }
    }
}
