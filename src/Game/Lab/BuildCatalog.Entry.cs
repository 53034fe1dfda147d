namespace Reedhaven;

public sealed partial class BuildCatalog
{
    /// <summary>One placeable piece.</summary>
    public sealed class Entry
    {
        public string id = "", name = "", group = "";

        /// <summary>The size of its box in its own units, and the factor to the town's.</summary>
        public Vector3 size;
        public float scale = 1;

        /// <summary>The point by which it is placed, in its own units.</summary>
        public Vector3 centre;

        /// <summary>Its meshes: kept here, or in the resource "BuildParts/" + <see cref="partsPath"/>.</summary>
        public List<Part> inlineParts = [];
        public string? partsPath;
        List<Part>? loaded;

        /// <summary>A <see cref="KitPart"/> that is drawn in place of the parts, or −1.</summary>
        public int kitPart = -1;

        /// <summary>Builds the piece on the origin of a frame, in its own units, in place of all the above.</summary>
        public Action<HouseParts, Matrix4x4, Houses.Rand>? build;

        /// <summary>All its copies are equal, whatever their seed, and share one mesh.</summary>
        public bool alike;

        /// <summary>Its woodwork has the shade that the player chooses.</summary>
        public bool wooden;

        /// <summary>It leads over water, from bank to bank.</summary>
        public bool spans;

        /// <summary>A road leads through its middle, where there is one.</summary>
        public bool gate;

        /// <summary>How it meets these banks; without them it stands wherever its cells are free.</summary>
        public Abutments? ends;

        /// <summary>The height of the way that leads over it, in its own units. It lies level with the ground around.</summary>
        public float deck;

        /// <summary>1 where its footprint lies across.</summary>
        public int axis;

        /// <summary>Pieces of one family can take each other's place.</summary>
        public string? family;

        /// <summary>The way its front looks, in degrees about y.</summary>
        public float front;

        /// <summary>A whole object to be cloned: kept here, or in the resource "WastelandParts/" + <see cref="prefabPath"/>.</summary>
        SceneObject? inlinePrefab;
        public string? prefabPath;
        SceneObject? loadedPrefab;

        public List<Part> parts
        {
            get => loaded ??= string.IsNullOrEmpty(partsPath) ? inlineParts : Res.Load<BuildParts>("BuildParts/" + partsPath)?.parts ?? [];
            init => inlineParts = value;
        }

        public bool HasPrefab => inlinePrefab.Alive() || !string.IsNullOrEmpty(prefabPath);

        /// <summary>Its object can be had at once.</summary>
        public bool IsMade => inlinePrefab.Alive() || loadedPrefab.Alive() || string.IsNullOrEmpty(prefabPath);

        public SceneObject? prefab
        {
            get
            {
                if (inlinePrefab.Alive()) return inlinePrefab;
                if (loadedPrefab.Alive() || string.IsNullOrEmpty(prefabPath)) return loadedPrefab;
                return loadedPrefab = Res.Load<PrefabHolder>("WastelandParts/" + prefabPath)?.prefab;
            }
            set => (inlinePrefab, prefabPath, loadedPrefab) = (value, null, null);
        }
    }

    /// <summary>Which of the town's builders takes an untextured mesh.</summary>
    public enum PartKind { Roof, Planks, Wood, BeamEnds, Ridge, Stone, Plaster, Other }

    /// <summary>The town's colour that a part takes on.</summary>
    public enum Stuff { Keep, Plaster, Tile, Wood, Stone }

    /// <summary>One surface of a piece: a mesh or a submesh with its picture, or with a plain colour.</summary>
    public sealed class Part
    {
        public Mesh? mesh;
        public PartKind kind;

        /// <summary>A submesh at a level of detail, or −1 for the whole mesh.</summary>
        public int sub = -1;
        public int lod;

        public Texture? albedo, normal;
        public Vector2 tile = Vector2.One;

        /// <summary>Its colour where it keeps its own, the picture's average, and the colour without a picture; an alpha of 0 is none.</summary>
        public Color tint = Colours.White, mean = Colours.White, plain;
        public Stuff stuff;

        /// <summary>Where it lies within the piece.</summary>
        public Vector3 offset;
    }
}

/// <summary>The parts of one piece of the catalogue, as a resource.</summary>
public sealed class BuildParts
{
    public List<BuildCatalog.Part> parts = [];
}

/// <summary>An object to be cloned, as a resource.</summary>
public sealed class PrefabHolder
{
    public SceneObject? prefab;
}
