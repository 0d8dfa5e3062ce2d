/*
 * Answers HTTP requests on the local machine with the bytes in Files, and misbehaves as the moods
 * demand. Serve accepts one client after another and hands its stream to Answer, which reads the
 * request, notes it in Asked, takes a mood and writes the reply. Answer's result decides whether
 * the connection is closed or kept open in silent. Tests fill Files and call Feel before they send
 * a request, and read Asked afterwards.
 */
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Highmarch.Client.Tests;

/// <summary>
/// Serves files over HTTP, with parts as a good server does. Each answer takes the next mood that was told: "ok", "whole" (knows no parts),
/// "cut 100" (breaks off after so many bytes), "unsized" (tells no length), "silent", "404", or "to /name". The last one stays.
/// </summary>
public sealed class FileServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free one. Address reads it back from the listener, so it is
    /// right only after Start.
    /// </summary>
    private readonly TcpListener server = new(IPAddress.Loopback, 0);
    /// <summary>
    /// Clients that get no answer are kept open until Dispose; closing them would tell the other
    /// side that something went wrong.
    /// </summary>
    private readonly List<TcpClient> silent = [];
    private Queue<string> moods = new(["ok"]);

    public FileServer()
    {
        server.Start();
        // Runs beside the test and is not awaited. Disposing the listener makes the pending accept
        // throw, which ends the loop.
        _ = Serve();
    }

    public Dictionary<string, byte[]> Files { get; } = [];
    /// <summary>"/name from 100" for each request, "/name?field=value" for a form.</summary>
    public List<string> Asked { get; } = [];
    public string Address => $"http://{server.LocalEndpoint}";

    public void Feel(params string[] moods) => this.moods = new(moods);

    private async Task Serve()
    {
        while (true)
        {
            var client = await server.AcceptTcpClientAsync();
            try
            {
                if (await Answer(client.GetStream())) client.Dispose();
                else silent.Add(client);
            }
            catch (IOException)      // it has gone: the next one is answered all the same
            {
                client.Dispose();
            }
        }
    }

    private async Task<bool> Answer(NetworkStream stream)
    {
        var request = "";
        var buffer = new byte[8192];
        while (!request.Contains("\r\n\r\n")) request += await More();
        var name = request.Split(' ')[1];
        // Two pieces mean that the request has a body. Its announced length is counted from behind
        // the blank line, and reading goes on until all of it is there.
        if (request.Split("Content-Length: ") is [_, var told])
        {
            var start = request.IndexOf("\r\n\r\n", StringComparison.Ordinal) + 4;
            var whole = start + int.Parse(told.Split('\r')[0], CultureInfo.InvariantCulture);
            while (request.Length < whole) request += await More();
            name += "?" + Uri.UnescapeDataString(request[start..]);
        }
        var range = request.Split("Range: bytes=");
        // "bytes=300001-" gives 300001; without a range the answer starts at 0.
        var from = range.Length == 1 ? 0 : int.Parse(range[1].Split('-')[0], CultureInfo.InvariantCulture);
        string[] mood;
        byte[]? file;
        lock (Asked)
        {
            Asked.Add(from == 0 ? name : $"{name} from {from}");
            // With "cut 200000", "cut 150000" and "ok", the third request and those after it get
            // "ok".
            mood = (moods.Count > 1 ? moods.Dequeue() : moods.Peek()).Split(' ');
            file = Files.GetValueOrDefault(name);
        }
        if (mood[0] == "silent") return false;
        // Changed after the request was noted, so Asked still shows the range that this answer
        // ignores.
        if (mood[0] == "whole") from = 0;
        var head = mood[0] == "to" ? $"302 Found\r\nLocation: {mood[1]}" : mood[0] == "404" || file == null ? "404 Not Found"
            : from >= file.Length && from > 0 ? $"416 Range Not Satisfiable\r\nContent-Range: bytes */{file.Length}"
            : from > 0 ? $"206 Partial Content\r\nContent-Range: bytes {from}-{file.Length - 1}/{file.Length}" : "200 OK";
        var body = head[0] == '2' ? file![from..] : "Nothing here."u8.ToArray();
        // Taken before the body is cut, so a cut answer promises more than it sends and the client
        // can notice. An unsized one ends with the connection.
        var length = mood[0] == "unsized" ? "" : $"Content-Length: {body.Length}\r\n";
        if (mood[0] == "cut") body = body[..Math.Min(body.Length, int.Parse(mood[1], CultureInfo.InvariantCulture))];
        await stream.WriteAsync(Encoding.Latin1.GetBytes($"HTTP/1.1 {head}\r\n{length}Connection: close\r\n\r\n"));
        await stream.WriteAsync(body);
        return true;

        // Latin1 turns each byte into one character, so text lengths can be compared with
        // Content-Length. The exception at the end of the stream is an IOException, which Serve
        // catches.
        async Task<string> More() => await stream.ReadAsync(buffer) is > 0 and var count ? Encoding.Latin1.GetString(buffer, 0, count) : throw new EndOfStreamException();
    }

    public void Dispose()
    {
        server.Dispose();
        silent.ForEach(client => client.Dispose());
    }
}
