namespace Reedhaven.Engine;

/// <summary>A file is so large that it cannot be what it is taken for.</summary>
public sealed class OversizedFileException(string path, long length) : IOException($"{path} has {length >> 20} MB, far more than any file of the game");
