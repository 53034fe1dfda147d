/*
 * Shows the meshes of a folder twice: scaled to equal size on pages of a grid, and at game scale
 * in rows along a street. Build lays out both in one pass and records the page count, the tallest
 * piece and the end of the street. Looks derives its cameras from these, so it is complete only
 * after Build. Subclasses give the folder and the scale by name, and may replace the material.
 */
using Reedhaven.Workshop;

namespace Reedhaven.Shots;

/// <summary>
/// All pieces of one folder of the workshop: first large, twenty-four a picture, each with its name, size in its own units
/// and vertex count; then all as large as the town shows them, seen from the street.
/// </summary>
public abstract class PieceSheet(string folder, Func<string, float> gameScale) : Shot
{
    const int Across = 6, Down = 4;
    const float Large = 0.4f, Cell = 0.6f, PageWidth = 12;

    /// <summary>
    /// Far enough before the pages to stay out of their pictures.
    /// </summary>
    static readonly Vector3 street = new(0, 0, -40);
    int pages;
    float highest;
    Vector3 streetEnd;

    protected virtual Material MaterialFor(string name) => Resources.Load<Material>("Materials/Kit")!;

    public override IReadOnlyList<Look> Looks
    {
        get
        {
            var looks = new List<Look>();
            for (var p = 0; p < pages; p++)
            {
                var middle = new Vector3(p * PageWidth, 0.1f, -0.05f);
                looks.Add(new Look(middle + new Vector3(0, 6.6f, -8.2f), middle) { FieldOfView = 14.5f, Width = 1920, Height = 1200 });
            }
            var centre = new Vector3(1.5f, 0.1f, (street.Z + streetEnd.Z) / 2);
            // Up to a height of 2 the camera keeps its distance. Beyond that it backs off in
            // proportion, 1.5 times as far for 3.
            looks.Add(new Look(centre + new Vector3(0, 2.6f, -4.3f) * MathF.Max(1, highest / 2), centre + new Vector3(0, highest / 5, 0)));
            return looks;
        }
    }

    public override void Build()
    {
        Workbench.Open();
        Workbench.Prepare(folder + "/", "Textures/Kit");
        streetEnd = street;
        var number = 0;
        foreach (var piece in Workbench.Pieces)
        {
            if (piece.Kind != typeof(Mesh) || !piece.Path.StartsWith(folder + "/", StringComparison.Ordinal)) continue;
            if (Resources.Load<Mesh>(piece.Path) is not { } mesh) continue;
            var name = piece.Path[(folder.Length + 1)..];
            var size = mesh.Bounds.Size;

            // Piece 25, counted from 0, goes to page 2, column 1, row 0, which is X = 12 - 1.5 ·
            // 0.6 = 11.1.
            pages = number / (Across * Down) + 1;
            int column = number % Across, row = number / Across % Down;
            var at = new Vector3((pages - 1) * PageWidth + (column - (Across - 1) / 2f) * Cell, 0, ((Down - 1) / 2f - row) * 1.6f * Cell);
            // The longest side becomes 0.4, so a lantern and a pagoda look equally large here.
            Show(name, mesh, at, Large / MathF.Max(size.X, MathF.Max(size.Y, size.Z)));
            captions.Add((at + new Vector3(0, 0, -0.42f * Cell), $"{name}  {size.X:0.0}×{size.Y:0.0}×{size.Z:0.0}  {mesh.VertexCount}"));
            number++;

            // The same as large as in the town
            var scale = gameScale(name);
            // Checked before placing, so a row may run past 3 by its last piece. The next begins
            // 0.6 nearer the viewer.
            if (streetEnd.X > street.X + 3) streetEnd = new Vector3(street.X, 0, streetEnd.Z - 0.6f);
            highest = MathF.Max(highest, size.Y * scale);
            // Half the width before and half after puts the piece in the middle of its own space,
            // with 0.12 to the next.
            streetEnd.X += size.X * scale / 2;
            Show(name, mesh, streetEnd, scale);
            streetEnd.X += size.X * scale / 2 + 0.12f;
        }

        Floor("#C9C2B0");
    }

    void Show(string name, Mesh mesh, Vector3 at, float scale)
    {
        var turn = Rotation.Euler(0, 155, 0);
        // The middle of the underside, scaled. Taking it off after the turn sets the piece on its
        // spot wherever the mesh has its origin.
        var foot = new Vector3(mesh.Bounds.Centre.X, mesh.Bounds.Min.Y, mesh.Bounds.Centre.Z) * scale;
        var o = Show(name, mesh, MaterialFor(name)).Object;
        (o.Position, o.LocalRotation, o.LocalScale) = (at - Vector3.Transform(foot, turn), turn, new Vector3(scale));
    }
}
