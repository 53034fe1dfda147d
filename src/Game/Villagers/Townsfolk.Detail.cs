namespace Reedhaven;

// Who is large in the picture gets a finer body. Those who wear the same share it, and with the last of them it goes.
public sealed partial class Townsfolk
{
    /// <summary>Everybody in full detail, for pictures and measurements.</summary>
    static readonly bool ForceDetail = App.HasArgument("-fullVillagers");

    /// <summary>Finer bodies that may be asked for in one frame.</summary>
    const int UpgradesInFrame = 2;

    /// <summary>How many villagers show each of the finer bodies.</summary>
    readonly Dictionary<string, int> detailUsers = [];

    void DetailVillagers()
    {
        if (Scene.MainCamera is not { } camera) return;
        var k = 2 * MathF.Tan(camera.FieldOfView * Maths.Radians / 2);
        var eye = camera.Object.Position;
        var upgrades = 0;
        foreach (var p in people)
        {
            if (p.lodGroup is null) continue;
            if (p.sewn is not null) PutOn(p);
            var size = p.lodGroup.Size * ModelScale * p.H * MathF.Max(1, p.root!.LocalScale.X / p.root.LocalScale.Y);
            var seen = size / MathF.Max(k * Vector3.Distance(eye, p.root.LocalPosition), 0.001f);
            // Between both sizes everybody stays as they are, or they would flicker.
            var want = p.fade > 0.001f && (ForceDetail || seen > (p.detailed ? 0.0408f : 0.05525f));
            if (want == p.detailed || want && upgrades == UpgradesInFrame) continue;
            if (want)
            {
                upgrades++;
                Refine(p);
            }
            else if (p.light is not null)
            {
                p.sewn = p.light;
                ReleaseDetail(p);
                PutOn(p);
            }
        }
    }

    void Refine(Person p)
    {
        var key = WardrobeKey(p, light: false);
        detailUsers[key] = detailUsers.GetValueOrDefault(key) + 1;
        p.detailed = true;
        p.sewn = p.fine = SharedMesh(key, Model.Of(p.woman ? villagerFemale : villagerMale)!.Choose(p.outfit.Split(',')), "Villager");
        PutOn(p);
    }

    /// <summary>Somebody shows their finer body no longer.</summary>
    void ReleaseDetail(Person p)
    {
        if (!p.detailed || p.outfit.Length == 0 || p.fine is not { } made) return;
        var key = WardrobeKey(p, light: false);
        if (!detailUsers.TryGetValue(key, out var users)) return;
        (p.detailed, p.fine) = (false, null);
        if (users > 1)
        {
            detailUsers[key] = users - 1;
            return;
        }
        detailUsers.Remove(key);
        shared.Remove(key);
        // It may still be in the making.
        if (made.IsCompletedSuccessfully) made.Result.Mesh.Destroy();
        else made.ContinueWith(static m => MainThread.Post(m.Result.Mesh.Destroy), TaskContinuationOptions.OnlyOnRanToCompletion);
    }
}
