namespace Reedhaven;

/// <summary>The shapes that the terrain brush gives to the ground.</summary>
public enum SculptMode { Land, Water, Hill, Flatten, Cliff, Mountain, Steps, Glacier, Summit, Spring, Moraine, Fan }
