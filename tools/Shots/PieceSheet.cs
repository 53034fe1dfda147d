using Reedhaven.Workshop;

namespace Reedhaven.Shots;

/// <summary>
/// All pieces of one folder of the workshop: first large, each with its name, size in its own units and vertex count,
/// then as large as the town shows them, seen from the street.
/// </summary>
public abstract class PieceSheet(string folder, Func<string, float> gameScale) : LineUp
{
    static readonly Vector3 street = new(-60, 0, 0);
    Bounds shown;

    // Small and near, so that the air does not veil them.
    const float Large = 0.4f;

    protected override float RowWidth => 0.66f * MathF.Ceiling(MathF.Sqrt(1.3f * Workbench.Pieces.Count(Here)));
    protected override float Gap => 0.16f;
    protected override float Pitch => 38;

    protected virtual Material MaterialFor(string name) => Resources.Load<Material>("Materials/Kit")!;

    protected override void Fill()
    {
        Workbench.Open();
        Workbench.Prepare(folder + "/", "Textures/Kit");
        var at = street;
        foreach (var piece in Workbench.Pieces)
        {
            if (!Here(piece) || Resources.Load<Mesh>(piece.Path) is not { } mesh) continue;
            var name = piece.Path[(folder.Length + 1)..];
            var size = mesh.Bounds.Size;
            var large = Show(name, mesh, Large / MathF.Max(size.X, MathF.Max(size.Y, size.Z)));
            large.LocalRotation = Rotation.Euler(0, 155, 0);
            Piece($"{name}  {size.X:0.0}×{size.Y:0.0}×{size.Z:0.0}  {mesh.VertexCount}", large);

            // The same at its place in the town
            var scale = gameScale(name);
            var small = Show(name, mesh, scale);
            small.LocalRotation = Rotation.Euler(0, 155, 0);
            if (at.X > street.X + 3) at = new Vector3(street.X, 0, at.Z - 0.6f);
            at.X += size.X * scale / 2;
            small.Position = at;
            at.X += size.X * scale / 2 + 0.12f;
            var bounds = mesh.Bounds.Placed(Matrix4x4.TRS(small.Position, Quaternion.Identity, new Vector3(scale)));
            shown = shown == default ? bounds : shown.Including(bounds);
        }
    }

    public override IReadOnlyList<Look> Looks
    {
        get
        {
            var middle = shown.Centre with { Y = 0.1f };
            return
            [
                .. base.Looks.Select(l => l with { Eye = Vector3.Lerp(l.Target, l.Eye, 0.96f), Width = 1920, Height = 1200 }),
                new Look(middle + new Vector3(0, 2.6f, -4.3f), middle),
            ];
        }
    }

    bool Here(Piece piece) => piece.Kind == typeof(Mesh) && piece.Path.StartsWith(folder + "/", StringComparison.Ordinal);

    SceneObject Show(string name, Mesh mesh, float scale)
    {
        var o = new SceneObject(name) { LocalScale = new Vector3(scale) };
        var r = o.Add<MeshRenderer>();
        (r.Mesh, r.Material) = (mesh, MaterialFor(name));
        return o;
    }
}
