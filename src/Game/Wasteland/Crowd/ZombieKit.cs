namespace Reedhaven;

/// <summary>What the lost are made of: the models that people are dressed from, and ten of them dressed for good.</summary>
public sealed class ZombieKit
{
    /// <summary>One of the ten: a skeleton that knows all clips, with a skin for near and one for far.</summary>
    /// <param name="Pieces">What it wears. A piece's place here is that of its colour in the palette.</param>
    public sealed record Body(SceneObject Rig, bool Female, string[] Pieces);

    public const string Near = "Skin", Far = "Skin from afar";

    /// <summary>Whole figures with everything that can be worn, one skin each, looking ahead along z.</summary>
    public SceneObject? male, female;

    /// <summary>The clips by which all of them move.</summary>
    public MotionClip[]? controller;

    /// <summary>Colours a figure by a palette.</summary>
    public Material? material;

    public Body[] bodies = [];

    /// <summary>Healthy people who sit: a woman, a man, and a man with a beard. Their clips are "Warm" and "Rest".</summary>
    public Body[] survivors = [];

    /// <summary>From sole to crown.</summary>
    public float bodyHeight = 1.7f;
}
