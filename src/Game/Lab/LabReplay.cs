namespace Reedhaven;

/// <summary>Shows once more how everything was built, step by step. The world and what is saved of it stay as they are.</summary>
public sealed class LabReplay(BuildLab lab)
{
    /// <summary>Seconds for which the beginning and the end are shown, and for all steps together.</summary>
    const float First = 1.2f, Last = 1.5f, Whole = 40;

    List<string> steps = [];
    int at;
    float wait;

    public bool Running { get; private set; }

    /// <summary>The part of the steps that has been shown.</summary>
    public float Progress => steps.Count > 1 ? at / (steps.Count - 1f) : 0;

    public bool CanStart => !Running && lab.island.World.HasCustomSteps;

    public void Start()
    {
        if (!CanStart) return;
        lab.Finish();
        lab.Unpick();
        steps = lab.island.World.CustomTexts();
        (Running, at, wait) = (true, 0, First);
        lab.history.Show(steps[0], grown: false);
    }

    public void Update()
    {
        if (!Running || (wait -= Clock.Step) > 0) return;
        if (at == steps.Count - 1)
        {
            Stop();
            return;
        }
        at++;
        lab.history.Show(steps[at], grown: false);
        wait = at == steps.Count - 1 ? Last : Math.Clamp(Whole / steps.Count, 0.3f, 0.9f);
    }

    /// <summary>Ends it, and shows what stands now.</summary>
    public void Stop()
    {
        if (!Running) return;
        Running = false;
        lab.history.Show(lab.island.World.customJson, grown: false);
    }
}
