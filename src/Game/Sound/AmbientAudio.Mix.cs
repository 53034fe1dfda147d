/*
 * Works out how loud each loop should be, in steps that hand on the shared mix. The soundscape
 * fills it, switched-off kinds leave, the rest is scaled and the player's noises join, in that
 * order. OnFrame calls RecomputeMix about five times a second and on changes, then fades each
 * layer towards the target set here.
 */
namespace Reedhaven;

// Which loops are wanted, and how loud
public sealed partial class AmbientAudio
{
    public void RecomputeMix()
    {
        mix.Clear();
        var hour = dayNight?.hour ?? 13;
        if (!view.Alive() || !view.Running) view = Scene.MainCamera?.Object.Get<IslandCamera>();

        Sounds.Mix(mix, island, view, hour);
        FilterKinds();
        AddNoises();
        ShowLayers();
    }

    void FilterKinds()
    {
        AutoNow.Clear();
        TakeKeys();
        foreach (var key in mixKeys)
        {
            var kind = Sounds.KindOf(key);
            if (kind.Length == 0) continue;
            AutoNow.Add(kind);
            if (!AutoOn(kind)) mix.Remove(key);
        }
        if (Weather.Now == Weather.Kind.Storm) AutoNow.Add("thunder");
    }

    /// <summary>The player's noises; while any of them plays, the place steps back.</summary>
    void AddNoises()
    {
        // At an ambience of 0.5 this is 0.225, or 0.135 beside a noise. The noises are added after
        // the scaling, so it does not lower them.
        var level = 0.45f * Ambience * (ActiveNoises > 0 ? 0.6f : 1);
        TakeKeys();
        foreach (var key in mixKeys) mix[key] *= level * Sounds.Lift.GetValueOrDefault(Sounds.KindOf(key), 1);
        var master = NoiseMaster;
        for (var i = 0; i < Noises.Count; i++)
            if (Get(noisePrefKeys[i], 0) is > Audible and var u) mix[noiseKeys[i]] = mix.GetValueOrDefault(noiseKeys[i]) + master * u;
    }

    void ShowLayers()
    {
        foreach (var (key, level) in mix)
            if (level > 0.001f && !layers.ContainsKey(key)) Open(key);
        // A loop that has left the mix gets 0, fades out and is then closed by OnFrame.
        foreach (var (key, layer) in layers) layer.target = mix.GetValueOrDefault(key);
    }

    void TakeKeys()
    {
        mixKeys.Clear();
        foreach (var key in mix.Keys) mixKeys.Add(key);
    }
}
