namespace Reedhaven.Engine;

// Where the object is, how it is turned and how large it is
public sealed partial class SceneObject
{
    Vector3 position, scale = Vector3.One;
    Quaternion rotation = Quaternion.Identity;
    Matrix4x4 localToWorld, worldToLocal;
    bool stale = true, inverseStale = true;
    int poseVersion;

    public Vector3 LocalPosition { get => position; set { if (position != value) { position = value; Touch(); } } }
    public Quaternion LocalRotation { get => rotation; set { if (rotation != value) { rotation = value; Touch(); } } }
    public Vector3 LocalScale { get => scale; set { if (scale != value) { scale = value; Touch(); } } }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent is null ? value : Parent.WorldToLocal.Point(value);
    }

    public Quaternion Rotation
    {
        get => Parent is null ? rotation : Parent.Rotation * rotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>Scale along the object's own axes with all parents'.</summary>
    public Vector3 WorldScale => LocalToWorld.AxisLengths;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Matrix4x4 LocalToWorld
    {
        get
        {
            if (stale) Refresh();
            return localToWorld;
        }
    }

    /// <summary>All zeros when the object has no extent along some axis.</summary>
    public Matrix4x4 WorldToLocal
    {
        get
        {
            if (stale) Refresh();
            if (inverseStale) worldToLocal = localToWorld.Inverse();
            inverseStale = false;
            return worldToLocal;
        }
    }

    /// <summary>Another number after every change of pose, parents' included.</summary>
    public int PoseVersion
    {
        get
        {
            if (stale) Refresh();
            return poseVersion;
        }
    }

    void Refresh()
    {
        var local = Matrix4x4.TRS(position, rotation, scale);
        localToWorld = Parent is null ? local : Parent.LocalToWorld * local;
        stale = false;
        inverseStale = true;
        poseVersion++;
    }

    /// <summary>Below a stale object everything is stale already.</summary>
    void Touch()
    {
        if (stale) return;
        stale = true;
        foreach (var child in children) child.Touch();
    }
}
