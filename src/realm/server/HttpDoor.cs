using System.Collections.Concurrent;
using System.IO.Compression;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Highmarch.Engine;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Highmarch.Realm;

/// <summary>Takes requests from the web server, has them answered, and misbehaves when it is told to.</summary>
internal sealed partial class HttpDoor : IDisposable
{
    /// <summary>More than a client's longest report of a fault. All clients together may send as much at once.</summary>
    private const int LongestRequest = 128 << 10;
    private const int WorthPacking = 4096;
    /// <summary>Of connections at each of the two doors: both together leave room for the realm's own files where a process may open 4096.</summary>
    internal const int MostConnections = 1900;
    private readonly Realm realm;
    private readonly RealmOptions options;
    private readonly WebApplication app;
    private readonly FormRoad forms;
    private readonly MessageRoad messages;
    private readonly byte[]? mapKey;

    public HttpDoor(Realm realm, RealmOptions options)
    {
        (this.realm, this.options) = (realm, options);
        var keys = ConnectionKeys.Read(Path.Combine(options.Content, "data", "connection.txt"));
        Cipher = new Cipher(keys.PassPhrase);
        var signature = new Signature(keys);
        (forms, messages) = (new FormRoad(Cipher, signature), new MessageRoad(Cipher, signature));
        if (options.HideMap) mapKey = StreamCipher.KeyOf(MapSecret = Guid.NewGuid().ToString("N"));

        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(IPAddress.Loopback, options.Port);
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = LongestRequest;
            kestrel.Limits.MaxConcurrentConnections = MostConnections;
        });
        app = builder.Build();
        app.Run(Serve);
    }

    public void Open()
    {
        Learn();
        app.Start();
        Address = app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First();
    }

    public string Address { get; private set; } = "";

    public Cipher Cipher { get; }

    /// <summary>What the clients make the map's key of; null while the map is not hidden.</summary>
    public string? MapSecret { get; }

    public void Dispose()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        app.StopAsync(patience.Token).GetAwaiter().GetResult();
        ((IDisposable)app).Dispose();
    }

    [GeneratedRegex(@"^/w(?<world>\d*)/ajax/(?<name>\w{1,60}\.php)$")]
    private static partial Regex Places { get; }

    /// <summary>Answers one request. Whoever lives in the same program may ask without a connection.</summary>
    internal async Task Serve(HttpContext context)
    {
        if (Pages.At(realm.Texts, context.Request.Path) is { } page)
        {
            context.Response.ContentType = "text/html; charset=utf-8";
            await context.Response.WriteAsync(page);
            return;
        }
        if (await PasswordPage.Serve(realm, context)) return;
        var place = Places.Match(context.Request.Path);
        var world = place.Groups["world"].Length == 0 ? Worlds.First : int.TryParse(place.Groups["world"].ValueSpan, out var number) ? number : 0;
        if (!place.Success || Worlds.Find(world) == null)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        var name = place.Groups["name"].Value;
        var posted = context.Request.HasFormContentType
            ? await context.Request.ReadFormAsync(new FormOptions { ValueLengthLimit = LongestRequest })
            : FormCollection.Empty;
        var order = realm.Troubles.Next(name);
        if (order?.Kind == Trouble.HangUp) { context.Abort(); return; }
        Letter? letter = null;
        var (road, from) = (posted.ContainsKey("header") ? messages : (Road)forms, context.Connection.RemoteIpAddress);
        var opened = new Lazy<Letter>(() => road.Open(name, posted) with { From = from });
        var line = realm.Endpoints[name]?.Prepare == null ? LineOf(world) : Aside;
        var body = await line.Answer(WhoAsks(name, opened, from), () => Encoding.ASCII.GetBytes(Answer(world, name, road, opened, order, out letter)), context.RequestAborted);
        if (name == "fetchMapTiles.php" && mapKey != null) body = StreamCipher.Apply(mapKey, body);
        var spoilt = order?.Kind is Trouble.CutShort or Trouble.Nonsense or Trouble.Empty;
        if (spoilt) realm.Worlds.Lost(world, letter);   // before the client can ask again
        try
        {
            if (order?.Kind == Trouble.Delay) await Task.Delay(order.Delay, options.Clock, context.RequestAborted);
            await Send(context, name, body, order?.Kind);
        }
        finally
        {
            if (!spoilt && context.RequestAborted.IsCancellationRequested) realm.Worlds.Lost(world, letter);
        }
    }

    /// <summary>Each world answers one request at a time.</summary>
    internal FairLine LineOf(int world) => worldLines.GetOrAdd(world, _ => new(1));
    private readonly ConcurrentDictionary<int, FairLine> worldLines = [];

    /// <summary>As whom a ruler stands in each line, whatever he asks.</summary>
    internal static string NameInLine(int ruler) => $"ruler {ruler}";

    /// <summary>For what is reckoned outside of the worlds, such as the digests of passwords: each takes long.</summary>
    internal FairLine Aside { get; } = new(4);

    /// <summary>Who stands in line for himself, by the digests of what only he knows: nobody stands in another's place, or in two.</summary>
    private volatile Dictionary<string, string> rulers = [];
    /// <summary>The digests of accounts' addresses. Many may know these, so nobody is taken for a ruler by them.</summary>
    private volatile HashSet<string> addresses = [];

    private void Learn()
    {
        var all = new Dictionary<string, string>();
        foreach (var player in realm.Players.All) all[player.Own.Text("device")] = all[player.Own.Text("token")] = NameInLine(player.Id);
        (rulers, addresses) = (all, [.. People.Addresses(realm)]);
    }

    /// <summary>
    /// A ruler stands in line for himself, and so does who signs in to an account on a new machine: wrong passwords are soon refused there without being reckoned.
    /// Strangers may call themselves whatever they like: for them stands the network's address, for each question that anybody may ask by itself.
    /// So a newcomer's first two, which take no time, wait for none that do.
    /// </summary>
    private string WhoAsks(string name, Lazy<Letter> opened, IPAddress? from)
    {
        try
        {
            var letter = opened.Value;
            if (rulers.TryGetValue(letter.Sender.Digest, out var who)) return who;
            var act = name == "tavikId.php" ? letter.Form.Word("act") : "";
            if (act == "login" && addresses.TryGetValue(People.Key(People.Address(letter.Form)), out who)) return who;
            if (act == "resetpwd") return $"{from} {act}";      // it takes no time, so it waits for no passwords that are reckoned
        }
        catch (Exception)
        {
            // Its answer will tell what is wrong with it.
        }
        return realm.Endpoints[name] is { NeedsPlayer: false } ? $"{from} {name}" : $"{from}";
    }

    private string Answer(int world, string name, Road road, Lazy<Letter> opened, Troubles.Order? order, out Letter? letter)
    {
        var sender = "nobody";
        letter = null;
        var code = 0;
        try
        {
            letter = opened.Value;
            sender = letter.Sender.ToString();
            if (order?.Kind == Trouble.Refuse) throw new Refusal(order.Code, "The realm was told to refuse.");
            if (!realm.IsClosed || name == MaintenanceRealm.Endpoint)
            {
                var answer = realm.Worlds.Run(world, letter);
                if ((name == "signup.php" || realm.Endpoints[name]!.NeedsPlayer) && !rulers.ContainsKey(letter.Sender.Digest)) realm.Do(_ => Learn());
                return road.Seal(name, answer);
            }
            // A message has no room for the mark; the client's next form brings it.
            return road == forms ? road.Seal(name, realm.Closed()) : throw new Refusal(Refusal.NotNow, "The realm is closed.");
        }
        catch (Refusal refusal)
        {
            realm.Log($"{name} of {sender} refused with {code = refusal.Code}: {refusal.Message}");
            return road.Seal(name, refusal);
        }
        catch (IOException full) when (SafeFile.IsFull(full))
        {
            realm.Log($"{name} of {sender} was not saved: {full.Message}");
            return road.Seal(name, new Refusal(code = Refusal.NoSpace, "The realm's disk is full. Nothing was changed."));
        }
        catch (Exception failure)
        {
            realm.Log($"{name} of {sender} failed: {failure}");
            return road.Seal(name, new Refusal(code = Refusal.Failure, "The realm failed. Nothing was changed."));
        }
        finally
        {
            if (letter != null) realm.Journal.Add(new(name, letter.Sender, letter.Number, letter.Slot, code));
        }
    }

    private async Task Send(HttpContext context, string name, byte[] body, Trouble? trouble)
    {
        if (trouble == Trouble.Empty) return;
        if (trouble == Trouble.Nonsense) body = "<html>This is no answer.</html>"u8.ToArray();
        // The map's key was applied to the bytes as they travel, so these are not packed.
        if (options.Pack && body.Length > WorthPacking && !(name == "fetchMapTiles.php" && mapKey != null))
        {
            context.Response.Headers.ContentEncoding = "gzip";
            var packed = new MemoryStream();
            using (var pack = new GZipStream(packed, CompressionLevel.Fastest)) pack.Write(body);
            body = packed.ToArray();
        }
        context.Response.ContentType = "text/plain";
        context.Response.ContentLength = body.Length;
        context.Response.Headers["Content-Digest"] = $"sha-256=:{Convert.ToBase64String(SHA256.HashData(body))}:";      // clients keep texts and tables for long
        if (trouble != Trouble.CutShort)
        {
            await context.Response.Body.WriteAsync(body);
            return;
        }
        await context.Response.Body.WriteAsync(body.AsMemory(0, body.Length / 2));
        await context.Response.Body.FlushAsync();
        context.Abort();
    }
}
