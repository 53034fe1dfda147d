using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Reedhaven.Engine;

/// <summary>
/// The right to be the only running game on a folder. The system takes it back when the program ends, however it
/// ends. Whoever comes later calls the first one instead.
/// </summary>
public sealed class OnlyRun : IDisposable
{
    const int AnswerTime = 1000, Tries = 10;

    readonly FileStream? claim;
    readonly CancellationTokenSource ended = new();

    OnlyRun(FileStream? claim, string folder, Action called)
    {
        this.claim = claim;
        _ = Listen(PipeOf(folder), called, ended.Token);
    }

    /// <summary>Takes the right; null when another game has it, which has been called then.</summary>
    /// <param name="called">What to do when a later game calls, on any thread.</param>
    public static OnlyRun? Take(string folder, Action called)
    {
        for (var tries = 0; tries < Tries; tries++)
        {
            try
            {
                Directory.CreateDirectory(folder);
                return new OnlyRun(new FileStream(Path.Combine(folder, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), folder, called);
            }
            catch (IOException e) when (Files.IsMomentary(e))
            {
                if (Call(PipeOf(folder))) return null;
                // It does not answer, so it may just be ending.
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"[OnlyRun] {folder} cannot be claimed, so other games may run on it too: {e.Message}");
                return new OnlyRun(null, folder, called);
            }
        }
        return null;
    }

    static string PipeOf(string folder) =>
        "reedhaven-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(folder))).AsSpan(0, 8));

    static bool Call(string name)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", name, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(AnswerTime);
            return true;
        }
        catch (Exception e) when (e is TimeoutException or IOException or UnauthorizedAccessException) { return false; }
    }

    static async Task Listen(string name, Action called, CancellationToken ended)
    {
        try
        {
            while (true)
            {
                using var pipe = new NamedPipeServerStream(name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(ended).ConfigureAwait(false);
                called();
            }
        }
        catch (OperationCanceledException) { }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"[OnlyRun] a second start will not be heard: {e.Message}"); }
    }

    public void Dispose()
    {
        ended.Cancel();
        claim?.Dispose();
    }
}
