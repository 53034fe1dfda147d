using System.Text;
using static SDL.SDL3;

namespace Reedhaven.Engine;

/// <summary>What a server said: its text, or what went wrong.</summary>
public readonly record struct WebAnswer(bool Succeeded, string Text, string Problem);

/// <summary>Requests that run beside the game. Sequences wait for them; the tasks never fail, their answers tell.</summary>
public static class Web
{
    static readonly HttpClient client = new()
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = 8 << 20,
    };

    public static Task<WebAnswer> Get(string address, double seconds = 10) =>
        Send(HttpMethod.Get, address, null, seconds);

    public static Task<WebAnswer> PostJson(string address, string json, double seconds = 15) =>
        Send(HttpMethod.Post, address, json, seconds);

    /// <summary>Shows a page in the player's browser; only whole http and https addresses.</summary>
    public static bool Open(string address) => IsWeb(address) && SDL_OpenURL(address);

    static bool IsWeb(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp);

    static async Task<WebAnswer> Send(HttpMethod method, string address, string? json, double seconds)
    {
        if (!IsWeb(address)) return new WebAnswer(false, "", $"\"{address}\" is no web address");
        try
        {
            using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(seconds));
            using var request = new HttpRequestMessage(method, address);
            if (json is not null) request.Content = new StringContent(json, Encoding.UTF8, "application/json");
            using var response = await client.SendAsync(request, timeout.Token).ConfigureAwait(false);
            var text = await response.Content.ReadAsStringAsync(timeout.Token).ConfigureAwait(false);
            return new WebAnswer(response.IsSuccessStatusCode, text, response.IsSuccessStatusCode ? "" : $"{(int)response.StatusCode} {response.ReasonPhrase}");
        }
        catch (OperationCanceledException) { return new WebAnswer(false, "", "no answer in time"); }
        // The last one tells of an answer in letters that nobody knows.
        catch (Exception e) when (e is HttpRequestException or IOException or InvalidOperationException) { return new WebAnswer(false, "", e.Message); }
    }
}
