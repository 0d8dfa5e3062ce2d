using System.Net;
using System.Net.Http.Headers;

namespace Highmarch.Engine;

/// <summary>Requests over HTTP. Certificates are checked, at most ten redirects are followed, bodies stream in as the server sent them.</summary>
/// <param name="patience">Seconds in which a server must have taken the connection.</param>
public sealed class HttpWeb(float patience = 30) : IWeb, IDisposable
{
    readonly HttpClient client = new(new SocketsHttpHandler
    {
        MaxAutomaticRedirections = 10,
        AutomaticDecompression = DecompressionMethods.None,
        ConnectTimeout = TimeSpan.FromSeconds(patience),
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),   // a moved server is found again
        UseCookies = false,
        Proxy = new ProxyForOthers(),
    })
    { Timeout = Timeout.InfiniteTimeSpan };   // whoever asks decides how long to wait

    // On a thread of its own from the start: finding a server's name may take a while.
    public Task<WebReply> Send(WebRequest request, CancellationToken cancel) => Task.Run(() => Ask(request, cancel), cancel);

    async Task<WebReply> Ask(WebRequest request, CancellationToken cancel)
    {
        if (!Uri.TryCreate(request.Url, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
            throw new HttpRequestException($"'{request.Url}' is no address on the web.");
        using var message = new HttpRequestMessage(HttpMethod.Get, uri);
        if (request.Form != null) message.Content = new FormUrlEncodedContent(request.Form);
        else if (request.Bytes != null)
        {
            message.Content = new ByteArrayContent(request.Bytes);
            message.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(request.ContentType);
        }
        if (message.Content != null) message.Method = HttpMethod.Post;
        if (request.Agent != null) message.Headers.TryAddWithoutValidation("User-Agent", request.Agent);
        if (request.From > 0 || request.To >= 0) message.Headers.Range = new(request.From, request.To < 0 ? null : request.To);
        var answer = await Open(message, cancel).ConfigureAwait(false);
        try
        {
            var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
            foreach (var (name, values) in answer.Headers.NonValidated) headers[name] = values.ToString();
            foreach (var (name, values) in answer.Content.Headers.NonValidated) headers[name] = values.ToString();
            var body = await answer.Content.ReadAsStreamAsync(cancel).ConfigureAwait(false);
            return new((int)answer.StatusCode, headers, answer.Content.Headers.ContentLength ?? -1, body, answer);
        }
        catch
        {
            answer.Dispose();
            throw;
        }
    }

    /// <summary>The client cancels what takes too long, as if the caller had given it up: who waits for a failure would hear of none.</summary>
    async Task<HttpResponseMessage> Open(HttpRequestMessage message, CancellationToken cancel)
    {
        try
        {
            return await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancel).ConfigureAwait(false);
        }
        catch (OperationCanceledException late) when (!cancel.IsCancellationRequested)
        {
            throw new HttpRequestException($"{message.RequestUri!.Host} does not answer.", late);
        }
    }

    public void Dispose() => client.Dispose();

    /// <summary>The machine's own proxy, but never for the machine itself: there the realm answers.</summary>
    sealed class ProxyForOthers : IWebProxy
    {
        public ICredentials? Credentials { get; set; }
        public Uri? GetProxy(Uri to) => IsBypassed(to) ? null : HttpClient.DefaultProxy.GetProxy(to);
        public bool IsBypassed(Uri to) => to.IsLoopback || HttpClient.DefaultProxy.IsBypassed(to);
    }
}
