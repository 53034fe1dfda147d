namespace Reedhaven.Shots;

/// <summary>The temples, palaces and monuments of the highland.</summary>
public sealed class HighlandLandmarks() : LandmarkSheet(
    "potala jokhang",
    "cliffmonastery khammanor",
    "citygate kumbum stupagrove",
    "paifang screenwall prayercorridor",
    "maniwall sangaltar tibetantent");
