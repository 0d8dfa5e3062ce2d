/*
 * Runs HttpWeb against a small HTTP server on the loopback address. Serve takes one connection at
 * a time, stores the request as text in asked and sends what answer makes of it; a test sets
 * answer before it sends. The tests cover how requests are written, how replies and redirects are
 * handed back, and which exception each kind of failure ends in.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Highmarch.Engine.Tests;

public sealed class WebTests : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free one, so Address can only be built once the server has
    /// started.
    /// </summary>
    readonly TcpListener server = new(IPAddress.Loopback, 0);
    readonly HttpWeb web = new();
    readonly List<string> asked = [];
    Func<string, string> answer = _ => "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n";

    public WebTests()
    {
        server.Start();
        _ = Serve();
    }

    string Address => $"http://{server.LocalEndpoint}/";

    public void Dispose()
    {
        server.Dispose();
        web.Dispose();
    }

    /// <summary>
    /// Started without being awaited; it runs until the listener is closed and accepting throws.
    /// </summary>
    async Task Serve()
    {
        while (true)
        {
            using var client = await server.AcceptTcpClientAsync();
            var stream = client.GetStream();
            // Latin1 makes one character of each byte, so the length of the text can be compared
            // with Content-Length.
            var text = "";
            var buffer = new byte[65536];
            while (!Whole(text)) text += Encoding.Latin1.GetString(buffer, 0, await stream.ReadAsync(buffer));
            lock (asked) asked.Add(text);
            // Each connection serves one request, and the added header tells the client not to use
            // it again.
            await stream.WriteAsync(Encoding.Latin1.GetBytes(answer(text).Replace("\r\n\r\n", "\r\nConnection: close\r\n\r\n")));
        }
    }

    static bool Whole(string text)
    {
        var head = text.IndexOf("\r\n\r\n", StringComparison.Ordinal);
        if (head < 0) return false;
        var length = text.Split("\r\n").FirstOrDefault(l => l.StartsWith("Content-Length: ", StringComparison.Ordinal));
        // A request is whole when its head, the blank line of 4 characters and the announced body
        // are there. The form below has a body of 21 bytes; without a Content-Length the head is
        // enough.
        return text.Length >= head + 4 + (length == null ? 0 : int.Parse(length[16..]));
    }

    [Fact]
    public async Task FormsKeepOrderDoublesAndEmptyValues()
    {
        using var reply = await web.Send(new(Address) { Form = [new("b", "1 & 2"), new("a", ""), new("b", "ü")] }, default);
        Assert.EndsWith("\r\n\r\nb=1+%26+2&a=&b=%C3%BC", asked[0]);
        Assert.StartsWith("POST / ", asked[0]);
    }

    [Fact]
    public async Task AnyStatusIsAnAnswerAndItsBodyComesAsItWasSent()
    {
        // The body is not really gzip, so a client that tried to unpack it would fail here instead
        // of returning "abc".
        answer = _ => "HTTP/1.1 404 Not Found\r\nContent-Encoding: gzip\r\nContent-Length: 3\r\n\r\nabc";
        using var reply = await web.Send(new(Address + "file") { From = 100 }, default);
        Assert.Equal((404, 3L, "gzip"), (reply.Status, reply.Length, reply.Headers["content-encoding"]));
        Assert.Equal("abc", await new StreamReader(reply.Body).ReadToEndAsync());
        Assert.Contains("Range: bytes=100-", asked[0]);
    }

    [Fact]
    public async Task RedirectsEndAfterTen()
    {
        answer = _ => "HTTP/1.1 302 Found\r\nLocation: /again\r\nContent-Length: 0\r\n\r\n";
        using var reply = await web.Send(new(Address), default);
        // The first request and ten redirects make 11; the last 302 is then returned as it is,
        // without an exception.
        Assert.Equal((302, 11), (reply.Status, asked.Count));
    }

    [Fact]
    public async Task NoAnswerIsAFailure()
    {
        server.Stop();
        await Assert.ThrowsAsync<HttpRequestException>(() => web.Send(new(Address), default));
        await Assert.ThrowsAsync<HttpRequestException>(() => web.Send(new("file:///etc/passwd"), default));
    }

    /// <summary>A cancelled download counts as given up, or even as done: only the caller's own word is one.</summary>
    [Fact]
    public async Task AServerThatKeepsSilentIsAFailureAndNoCancelling()
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();     // takes the connection, and never says who it is
        // Gives up after 0.2 seconds. That limit must surface as a failed request, while the
        // caller's token further down must surface as a cancellation.
        using var hasty = new HttpWeb(0.2f);
        await Assert.ThrowsAsync<HttpRequestException>(() => hasty.Send(new($"https://{silent.LocalEndpoint}/"), default));
        using var given = new CancellationTokenSource(100);
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => web.Send(new($"https://{silent.LocalEndpoint}/"), given.Token));
    }
}
