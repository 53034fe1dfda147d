/*
 * Gives five of the highland roles something to carry, hung on a bone so that it moves with the
 * body. HighlandKit looks up the role's mesh, has KitOf model it when there is none, and attaches
 * an object that shows it. Persons of one role share the mesh, so changing it changes it for them
 * all. The root and the bones of the person must exist before the call.
 */
namespace Reedhaven;

// What people of the highland carry about them, one mesh for each trade.
public sealed partial class Townsfolk
{
    static readonly Dictionary<Role, Mesh> highlandKits = [];

    void HighlandKit(Person p)
    {
        if (p.role is not (Role.Scholar or Role.Elder or Role.Peddler or Role.Porter or Role.WaterCarrier)) return;
        // A mesh can be destroyed while the dictionary still holds it, so finding an entry is not
        // enough and a dead one is built anew.
        if (!highlandKits.TryGetValue(p.role, out var mesh) || !mesh.Alive())
            highlandKits[p.role] = mesh = KitOf(p.role).ToMesh("Highland " + p.role);
        // The shift is measured along the axes of the root, not of the bone: a pack lies 0.16
        // behind the chest, whichever way the bone itself is turned.
        var (bone, shift) = p.role switch
        {
            Role.Elder => (p.human![HumanBone.RightHand], new Vector3(0.019f, -0.045f, 0.014f)),
            Role.Scholar => (p.human![HumanBone.Neck], new Vector3(0, 0.015f, 0.046f)),
            _ => (p.human![HumanBone.Chest], new Vector3(0, -0.04f, -0.16f)),
        };
        // Where the model lacks the bone, the kit hangs on the pelvis with the same shift.
        bone ??= p.pelvis;
        var kit = new SceneObject(mesh.Name, p.root) { LocalPosition = p.root!.WorldToLocal.Point(bone.Position) + shift };
        (kit.Add<MeshRenderer>().Mesh, kit.Get<MeshRenderer>()!.Material) = (mesh, material);
        // Attached only once it is placed; keeping the world pose preserves the offset just worked
        // out in the root's space.
        kit.Attach(bone, keepWorldPose: true);
        p.kit = kit;
    }

    static CreatureMesh KitOf(Role role)
    {
        Color dark = Geo.Hex("#624537"), mid = Geo.Hex("#885736"), light = Geo.Hex("#b4784f");
        var m = new CreatureMesh();
        switch (role)
        {
            // The negative y radius tilts the ring. The scholar's foremost bead lies at y -0.121
            // and z 0.105, the hindmost at y 0.019 and z -0.105.
            case Role.Scholar: Beads(new(0, -0.051f, 0), new(0.111f, -0.07f, 0.105f)); break;
            case Role.Elder: Beads(new(0, -0.051f, 0), new(0.044f, -0.1f, 0.015f)); break;
            case Role.Peddler: Pack(new(0.27f, 0.2f, 0.14f), new(0.021f, 0.207f, 0.15f)); break;
            case Role.Porter:
                Pack(new(0.31f, 0.3f, 0.17f), new(0.021f, 0.308f, 0.18f));
                for (var j = 0; j < 4; j++) Rope(0.16f + 0.012f * j, 0.112f, 0.079f, 0.008f, Geo.Hex("#b28b59"));
                break;
            case Role.WaterCarrier: Vessel(); break;
        }
        if (role is Role.Peddler or Role.Porter or Role.WaterCarrier)
            for (var s = -1; s <= 1; s += 2)
            {
                var x = 0.095f * s;
                m.Tube(new(x, 0.065f, -0.042f), new(x, 0.135f, 0.04f), 0.011f, 0.012f, dark, seg: 6);
                m.Tube(new(x, -0.135f, -0.02f), new(x, -0.105f, 0.07f), 0.011f, 0.011f, dark, seg: 6);
            }
        return m;

        // Prayer beads, a larger one after every five
        void Beads(Vector3 middle, Vector3 r)
        {
            for (var i = 0; i < 24; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 24);
                // Large beads fall on 0, 6, 12 and 18. As 24 divides by 6, the pattern closes
                // without a short stretch.
                var large = i % 6 == 0;
                m.Ellipsoid(middle + r * new Vector3(cos, sin, sin), new Vector3(large ? 0.014f : 0.0115f), large ? light : dark, seg: 6, rings: 4);
            }
        }

        void Pack(Vector3 size, Vector3 band)
        {
            m.Box(default, size, mid);
            // The bands are a little higher and deeper than the pack, 0.207 to 0.2 and 0.15 to
            // 0.14 for the peddler, so their faces do not coincide with its own.
            for (var s = -1; s <= 1; s += 2) m.Box(new(0.092f * s, 0, 0), band, dark);
        }

        void Rope(float y, float rx, float rz, float r, Color colour)
        {
            var from = new Vector3(rx, y, 0);
            // Step 16 is a whole turn and ends where the first tube began, which closes the ring.
            for (var k = 1; k <= 16; k++)
            {
                var (sin, cos) = MathF.SinCos(k * MathF.Tau / 16);
                var to = new Vector3(rx * cos, y, rz * sin);
                m.Tube(from, to, r, r, colour, seg: 5);
                from = to;
            }
        }

        void Vessel()
        {
            m.Loft([Ring(-0.225f, 0.077f, 0.071f, 0), Ring(-0.206f, 0.105f, 0.097f, 0), Ring(0.007f, 0.128f, 0.11f, 0),
                Ring(0.056f, 0.123f, 0.109f, 0), Ring(0.104f, 0.062f, 0.059f, 0), Ring(0.138f, 0.06f, 0.056f, 0)], light, 16, 0.15f);
            Rope(0.14f, 0.061f, 0.057f, 0.009f, Geo.Hex("#d1a16c"));
            Rope(-0.12f, 0.116f, 0.101f, 0.008f, dark);
            var from = new Vector3(-0.065f, 0.05f, -0.058f);
            for (var i = 1; i <= 12; i++)
            {
                // The angle runs from just under half a turn down to 0, so the handle rises from
                // the left, peaks at y 0.203 when i is 6 and ends at x 0.065.
                var (sin, cos) = MathF.SinCos((1 - i / 12f) * MathF.PI);
                var to = new Vector3(0.065f * cos, 0.151f * sin + 0.052f, -0.058f);
                m.Tube(from, to, 0.01f, 0.01f, light, seg: 6);
                from = to;
            }
            m.Ellipsoid(new(0, 0.137f, 0), new(0.051f, 0.003f, 0.046f), Geo.Hex("#3b332c"), seg: 12, rings: 4);
            Rope(-0.197f, 0.103f, 0.094f, 0.009f, Geo.Hex("#dbb078"));
        }
    }
}
