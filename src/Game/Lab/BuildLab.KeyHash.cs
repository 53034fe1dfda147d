namespace Reedhaven;

public sealed partial class BuildLab
{
    /// <summary>Stands for all values on which a mesh depends: while it stays the same, the mesh does.</summary>
    public readonly record struct KeyHash(ulong a, ulong b);

    /// <summary>Mixes values into a key. Lengths count in steps of one part of the scale.</summary>
    public struct KeyBuilder
    {
        ulong a, b;

        public static KeyBuilder Start() => new() { a = 0xcbf29ce484222325, b = 0x9e3778b97f4a7da6 };

        public void Add(ulong v)
        {
            a = (a ^ v) * 0x100000001b3;
            b = (b ^ (v + 0x9e3779b97f4a7c15)) * 0xbf58476d1ce4e5b9;
        }

        public void Add(int v) => Add((ulong)(uint)v);
        public void Add(bool v) => Add(v ? 1UL : 0);
        public void Add(float v, float scale) => Add(float.IsNaN(v) ? int.MinValue : (int)Math.Round((double)(v * scale)));

        public void Add(Vector2 v, float scale)
        {
            Add(v.X, scale);
            Add(v.Y, scale);
        }

        public void Add(Vector3 v, float scale)
        {
            Add(v.X, scale);
            Add(v.Y, scale);
            Add(v.Z, scale);
        }

        public void Add(string text)
        {
            Add(text.Length);
            foreach (var letter in text) Add(letter);
        }

        public void Add(Color c)
        {
            Add(c.X, 1000);
            Add(c.Y, 1000);
            Add(c.Z, 1000);
            Add(c.W, 1000);
        }

        public void Add(KeyHash? key)
        {
            Add(key.HasValue);
            if (key is not { } k) return;
            Add(k.a);
            Add(k.b);
        }

        public readonly KeyHash Build() => new(a, b);
    }
}
