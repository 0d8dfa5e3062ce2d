using System.Net;
using Highmarch.Engine;
using Microsoft.AspNetCore.Http;
using WebRequest = Highmarch.Engine.WebRequest;

namespace Highmarch.Realm.Tests;

/// <summary>Asks the realm without a connection, on the thread of who asks: of a long game most of the time would be spent waiting for other threads.</summary>
public sealed class DirectLine(Func<Realm> realm) : IWeb
{
    public async Task<WebReply> Send(WebRequest request, CancellationToken cancel)
    {
        var (context, answer) = (new DefaultHttpContext(), new MemoryStream());
        using HttpContent? content = request.Form != null ? new FormUrlEncodedContent(request.Form) : request.Bytes != null ? new ByteArrayContent(request.Bytes) : null;
        context.Request.Method = content == null ? "GET" : "POST";
        context.Request.Path = new Uri(request.Url).AbsolutePath;
        context.Request.ContentType = request.Form != null ? "application/x-www-form-urlencoded" : request.ContentType;
        if (content != null) context.Request.Body = new MemoryStream(await content.ReadAsByteArrayAsync(cancel));
        context.Connection.RemoteIpAddress = IPAddress.Loopback;
        context.Response.Body = answer;
        await realm().Door.Serve(context);
        answer.Position = 0;
        return new(context.Response.StatusCode, context.Response.Headers.ToDictionary(header => header.Key, header => header.Value.ToString(), StringComparer.OrdinalIgnoreCase), answer.Length, answer);
    }
}
