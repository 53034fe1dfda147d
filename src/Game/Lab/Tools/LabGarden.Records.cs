namespace Reedhaven;

public sealed partial class LabGarden
{
    public enum Kind { TallRock, LowRock, Edge, Bamboo, Shrub, Flowers, Rail, Banana, Plum, Wisteria }

    /// <summary>What stands around a flower bed. Stored by number.</summary>
    public enum Fence { Stone, Wood, Bamboo, LowWall, Kit, None }

    /// <summary>The look of a flower bed. Its colour is as panels show it; another seed lays the bed out in another way.</summary>
    public record struct BedLook(Fence fence, Color colour, int seed);

    /// <summary>A flower bed: the point furthest from its rim, how far that is, and its look.</summary>
    public readonly record struct Bed(Vector2 c, float radius, BedLook look);

    /// <summary>A plant that was painted by hand: where, which of the brushes, and what decides its form.</summary>
    public readonly record struct Plant(Vector2 at, int kind, float seed);

    /// <summary>Anything that grows or stands in a garden. A rail reaches to a second point, and has a kind and a colour.</summary>
    public record struct Item(Kind kind, Vector3 p, Vector3 q, float size, float yaw, float born, float seed, Fence fence, Color col);

    /// <summary>Something that grass ends at, turned by degrees, with the points where people go in and out.</summary>
    public readonly record struct HouseBox(Vector2 c, float yaw, float Lf, float Wf, Vector2[] doors)
    {
        public bool Covers(Vector2 p, float beyond)
        {
            var at = LabHouses.Turned(p - c, -yaw);
            return MathF.Abs(at.X) < Lf / 2 + beyond && MathF.Abs(at.Y) < Wf / 2 + beyond;
        }
    }

    /// <summary>The colour that a fence has by itself.</summary>
    public static Color Natural(Fence fence) => Colours.Parse(fence switch
    {
        Fence.Wood => "#9a3f2e",
        Fence.Bamboo => "#9fb866",
        Fence.LowWall => "#f1ede3",
        Fence.Kit => "#ffffff",
        _ => "#ece7dc",
    });
}
