namespace Reedhaven.Shots;

/// <summary>Pieces in rows on a plain ground, each with its name below it.</summary>
public abstract class LineUp : Shot
{
    readonly List<Bounds> rows = [];
    Vector3 corner;
    float rowDepth;
    bool newRow = true;
    Bounds all;

    /// <summary>Room between two pieces.</summary>
    protected virtual float Gap => 0.5f;

    /// <summary>Room between two rows.</summary>
    protected virtual float RowGap => Gap * 2;

    /// <summary>A row that has grown this wide is followed by the next.</summary>
    protected virtual float RowWidth => 12;
    protected virtual float Hour => 13;
    protected virtual float Pitch => 32;

    protected virtual string Ground => "#C9C2B0";

    /// <summary>Adds the pieces.</summary>
    protected abstract void Fill();

    public override void Build()
    {
        Fill();
        Floor(Ground).Object.LocalPosition += all.Centre with { Y = 0 };
    }

    public override IReadOnlyList<Look> Looks => [All(all, Hour, Pitch, 0)];

    /// <summary>One picture of each row and hour instead of one of all.</summary>
    protected IReadOnlyList<Look> RowByRow(params float[] hours) => RowByRowFrom(Pitch, 0, hours);

    /// <summary>The same from other sides, in degrees.</summary>
    protected IReadOnlyList<Look> RowByRowFrom(float pitch, float yaw, params float[] hours) => [.. rows.SelectMany(row => hours.Select(hour => All(row, hour, pitch, yaw)))];

    /// <summary>A view that just holds so many pieces.</summary>
    static Look All(Bounds pieces, float hour, float pitch, float yaw)
    {
        var away = Rotation.Euler(pitch, yaw, 0);
        const float up = 0.2679f; // half the view at 30 degrees
        var distance = MathF.Max(pieces.Half.X / (up * 16 / 9), (pieces.Half.Z * MathF.Sin(pitch * Maths.Radians) + pieces.Half.Y) / up) * 1.12f + pieces.Half.Z;
        var middle = pieces.Centre;
        return new Look(middle - Vector3.Transform(Vector3.UnitZ, away) * distance, middle) { FieldOfView = 30, Hour = hour };
    }

    /// <summary>A mesh with one material for each of its submeshes.</summary>
    protected MeshRenderer Piece(string caption, Mesh mesh, params Material[] materials)
    {
        var r = Show(caption, mesh, materials[0]);
        r.Materials = materials;
        Piece(caption, r.Object);
        return r;
    }

    /// <summary>An object with everything below it, standing on the ground.</summary>
    protected void Piece(string caption, SceneObject piece)
    {
        var bounds = BoundsOf(piece) ?? new Bounds(piece.Position, Vector3.Zero);
        var width = MathF.Max(bounds.Size.X, 0.3f);
        if (corner.X > 0 && corner.X + width > RowWidth) Row();
        piece.Position += new Vector3(corner.X + width / 2, 0, corner.Z - bounds.Half.Z) - bounds.Centre with { Y = bounds.Min.Y };
        corner.X += width + Gap;
        rowDepth = MathF.Max(rowDepth, bounds.Size.Z);

        var placed = BoundsOf(piece) ?? bounds;
        captions.Add((new Vector3(placed.Centre.X, 0, placed.Min.Z), caption));
        all = rows.Count == 0 ? placed : all.Including(placed);
        if (newRow) rows.Add(placed);
        else rows[^1] = rows[^1].Including(placed);
        newRow = false;
    }

    /// <summary>Starts the next row, in front of the last one.</summary>
    protected void Row()
    {
        corner = new Vector3(0, 0, corner.Z - rowDepth - RowGap);
        rowDepth = 0;
        newRow = true;
    }

    static Bounds? BoundsOf(SceneObject o)
    {
        Bounds? sum = null;
        if (o.Get<MeshRenderer>() is { Mesh: not null } r) sum = r.WorldBounds;
        foreach (var child in o.Children)
            if (BoundsOf(child) is { } b) sum = sum is { } s ? s.Including(b) : b;
        return sum;
    }
}
