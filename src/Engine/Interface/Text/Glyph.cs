using SkiaSharp;

namespace Reedhaven.Engine;

/// <summary>One drawn character: the face that has it, its number there, and how far the pen moves on in pixels.</summary>
readonly record struct Glyph(SKFont? Face, ushort Id, float Advance, bool Square);
