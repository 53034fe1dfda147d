namespace Reedhaven;

// The stored form
public sealed partial class World
{
    /// <summary>The stored document. Its fields and their order are the file format.</summary>
    public sealed class Save
    {
        public int version = 2;
        public int n;
        public int ax, ay, aw, ah;
        public string height = "";
        public string ground = "";
        public string feature = "";
        public string spacing = "";
        public string biome = "";
        public HouseSpec[] houses = [];
        public string custom = "";
    }

    public string ToJson() => "";

    /// <summary>Loads a document; false, and nothing has changed, when it is damaged or not one of ours.</summary>
    public bool FromJson(string json) => false;
}
