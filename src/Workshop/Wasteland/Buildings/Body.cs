namespace Reedhaven.Workshop;

/// <summary>
/// A house or one of its wings, its walls written down as one would draw them: a letter for about a metre, a line for
/// each storey from the ground up, "/" between them, and each wall from left to right as one stands before it.
/// <code>
/// #  wall              .  nothing left        w  the house's own window    b  boarded   k  bricked up   o  torn open
/// s  sash   p  pair    t  twin leaves         a  tall, round head          i  strip of a staircase
/// v  vent   l  slit    d  door                capitals side by side are one opening:
/// S  shop window       G  steel panes         B  band under the eaves
/// R  shutter           D  double door         O  hole, one looks into the room
/// </code>
/// </summary>
sealed record Body(float Wide, float Deep, string Front)
{
    public enum Cover { None, Flat, Gable, GableToStreet, Shed }

    /// <summary>No text: a back with one door and small windows, and sides with little in them. Empty: no wall.</summary>
    public string? Back { get; init; }
    public string? Left { get; init; }
    public string? Right { get; init; }

    public float First { get; init; } = 3;
    public float Floor { get; init; } = 2.9f;

    public Skin Wall { get; init; } = Ruined.Brick();
    public Skin Trim { get; init; } = Ruined.Concrete("#b3aa99");
    public Skin Door { get; init; } = Ruined.Wood("#6b4f3a");
    public Skin Shutter { get; init; } = Ruined.Sheet("#8b8f88");
    public char Window { get; init; } = 's';

    /// <summary>The colours of the rooms, storey by storey.</summary>
    public string[] Inside { get; init; } = ["#a9b39a", "#b99a90", "#93a5ad", "#c2b48e"];

    public Cover Top { get; init; } = Cover.Flat;
    public Skin Roof { get; init; } = Ruined.Felt("#55504a");

    /// <summary>How far walls rise over a flat roof.</summary>
    public float Parapet { get; init; } = 0.5f;

    /// <summary>Another upper edge of the front, in place of the parapet: places along it and heights above the roof.</summary>
    public (float X, float Y)[]? Crest { get; init; }

    /// <summary>How far a pitched roof rises, reaches over the walls (and over the gables, if not as far) and hangs through, and how much of it has gone.</summary>
    public float Rise { get; init; } = 2;
    public float Eaves { get; init; } = 0.4f;
    public float? Verge { get; init; }
    public float Sag { get; init; } = 0.1f;
    public float Lost { get; init; } = 0.05f;

    /// <summary>What is left of the roof of a house whose walls have gaps: from one corner to the other.</summary>
    public (float X0, float Z0, float X1, float Z1)? Remains { get; init; }

    public float Cornice { get; init; } = 0.12f;

    public int Storeys => Front.AsSpan().Count('/') + 1;
    public float Height => Level(Storeys);
    public float Level(int storey) => storey == 0 ? 0 : First + (storey - 1) * Floor;
}
