/*
 * Sends requests through Web to a small HTTP server on the loopback address and compares the
 * answers. Serve runs alongside the test and echoes method, content type and body, with a few
 * paths that misbehave on purpose. The test must make exactly the requests that Serve counts,
 * since it stops the server and then awaits Serve to its end.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Reedhaven.Engine.Tests;

public class WebTests
{
    [Fact]
    public async Task AnswersTellWhatHappened()
    {
        // Port 0 makes the system pick a free port. The probe has to let go of it before
        // HttpListener, which needs a fixed number, can take it.
        var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        var address = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}/";
        probe.Stop();
        using var server = new HttpListener();
        server.Prefixes.Add(address);
        server.Start();
        var serving = Serve(server);

        // A GET has no content type, which leaves two spaces in a row, and an empty body is echoed
        // as "水乡".
        Assert.Equal(new WebAnswer(true, "GET  水乡", ""), await Web.Get(address));
        Assert.Equal(new WebAnswer(true, "POST application/json; charset=utf-8 {\"a\":1}", ""), await Web.PostJson(address, "{\"a\":1}"));
        Assert.Equal(new WebAnswer(false, "GET  水乡", "404 Not Found"), await Web.Get(address + "missing"));
        Assert.False((await Web.Get(address + "babble")).Succeeded);
        Assert.Equal("no answer in time", (await Web.Get(address + "slow", 0.1)).Problem);
        server.Stop();
        await serving;
        Assert.False((await Web.Get(address)).Succeeded);
        Assert.False((await Web.Get("file:///etc/hostname")).Succeeded);
        Assert.False(Web.Open("file:///etc/hostname"));
    }

    static async Task Serve(HttpListener server)
    {
        // Five requests: plain, POST, missing, babble and slow. A further one made while the
        // server runs would need a higher count here.
        for (var i = 0; i < 5; i++)
        {
            var c = await server.GetContextAsync();
            var path = c.Request.Url!.AbsolutePath;
            // Leaves the request unanswered, so that the 0.1 s limit of the caller runs out.
            if (path == "/slow") continue;
            if (path == "/missing") c.Response.StatusCode = 404;
            // No such charset exists, so the answer must count as failed although its status is
            // 200.
            if (path == "/babble") c.Response.ContentType = "text/plain; charset=babble";
            using var body = new StreamReader(c.Request.InputStream);
            var sent = await body.ReadToEndAsync();
            c.Response.Close(Encoding.UTF8.GetBytes($"{c.Request.HttpMethod} {c.Request.ContentType} {(sent.Length > 0 ? sent : "水乡")}"), false);
        }
    }
}
