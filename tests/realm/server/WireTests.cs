/*
 * Talks to a realm over HTTP as a client does, and checks what comes back when requests are
 * altered, malformed or unknown, and when the realm is told to misbehave. Ask reads the reply as
 * an answer with an error code, while Post hands back the raw body, which the tests need where
 * there is nothing to read. Each test has its own realm, disposed of after it.
 */
using System.Diagnostics;

namespace Highmarch.Realm.Tests;

public sealed class WireTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task WhatWasChangedOnItsWayIsRefusedOnBothRoads()
    {
        var ruler = await test.Ruler();
        // Changes one value in the body on its way, so that it no longer fits its signature.
        ruler.Spoil = body => body.Replace("platformid=203", "platformid=204");
        Assert.Equal(Refusal.BadRequest, (await ruler.Ask("getSeed.php")).Int("error_code"));
        // Moves the first character to the end, "abcd" to "bcda": length and characters stay
        // right, only the order is wrong.
        ruler.Spoil = signature => signature[1..] + signature[0];
        var envelope = await ruler.Send("gds.php", new WireMessage().Add(1, "building").ToArray());
        Assert.Equal((0, Refusal.BadRequest), (envelope.Number(1), (int)envelope.Number(2)));
    }

    [Fact]
    public async Task StrangeBytesAndAddressesAreRefused()
    {
        var ruler = await test.Ruler();
        // None of these needs a certain answer, but each must get one that is not empty.
        foreach (var data in new[] { "", "abc", "AAAA", "!!" })
            Assert.NotEmpty(await ruler.Post("getSeed.php", new() { ["data"] = data }));
        Assert.Equal(Refusal.Unknown, (await ruler.Ask("noSuchThing.php")).Int("error_code"));
        ruler.World = "7";
        // A world that is not there fails as an HTTP error, not as an answer with an error code.
        await Assert.ThrowsAsync<HttpRequestException>(() => ruler.Ask("getSeed.php"));
    }

    [Fact]
    public async Task TheLogTellsNoSecrets()
    {
        var ruler = await test.Ruler("a-very-secret-device");
        ruler.AccountId = "77";
        ruler.AccessToken = "token-of-mine";
        // The secrets travel in a request that is refused, so the log is searched after a failure,
        // when it has most reason to tell something.
        Assert.Equal(Refusal.LoginLost, (await ruler.Ask("getSeed.php", ("password", "hunter2"))).Int("error_code"));
        Assert.DoesNotContain(test.Log, line => line.Contains("secret-device") || line.Contains("token-of-mine") || line.Contains("hunter2"));
    }

    [Fact]
    public async Task LongAnswersArePackedAndTheMapHiddenWhenTheRealmDoesSo()
    {
        // Packing and hiding are set for this realm alone; the shared one keeps its own options.
        using var other = new TestRealm(options => options with { Pack = true, HideMap = true });
        var client = other.Client();
        var secret = (await client.Ask("getServerTime.php")).Text("pKey");
        // Unpacking is switched off, or the client would strip the header and the gzip bytes,
        // which begin with 0x1F, before they can be checked.
        using var web = new HttpClient(new HttpClientHandler { AutomaticDecompression = System.Net.DecompressionMethods.None });
        var packed = await web.PostAsync(other.Realm.SubDomain + "/ajax/upgrade.php", client.Packet("upgrade.php", ("type", "string"), ("language", "en")));
        Assert.Equal(("gzip", 0x1F), (Assert.Single(packed.Content.Headers.ContentEncoding), (await packed.Content.ReadAsByteArrayAsync())[0]));
        // The key is the MD5 of pKey in lower-case hex, read backwards: for "abc" the hash
        // 9001...7f72 becomes 27f7...1009.
        var key = string.Concat(Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(System.Text.Encoding.ASCII.GetBytes(secret))).Reverse());
        var hidden = await client.Post("fetchMapTiles.php", []);
        // Applying a stream cipher a second time with the same key undoes it, so a right key
        // leaves nothing but Base64 characters.
        Assert.Matches("^[A-Za-z0-9+/=]+$", System.Text.Encoding.ASCII.GetString(StreamCipher.Apply([.. key.Select(digit => (byte)digit)], hidden)));
    }

    [Fact]
    public async Task ABrowserCanOpenTheHelpThatTheRealmNames()
    {
        using var web = new HttpClient();
        var page = (await (await test.Ruler()).Ask("help.php", ("type", "1"))).Text("url");
        var questions = await web.GetStringAsync(new Uri(page));
        Assert.Contains("<h2>The heart of your city</h2>", questions);
        Assert.DoesNotContain("<p></p>", questions);
        // The dots are folded before the request is sent, so it asks for connection.txt in the
        // folder above the page's own.
        Assert.Equal(System.Net.HttpStatusCode.NotFound, (await web.GetAsync(new Uri(page + "/../../connection.txt"))).StatusCode);
    }

    /// <summary>The published test vector of the cipher.</summary>
    [Fact]
    public void TheStreamCipherIsTheKnownOne() =>
        Assert.Equal("BBF316E8D940AF0AD3", Convert.ToHexString(StreamCipher.Apply("Key"u8.ToArray(), "Plaintext"u8)));

    [Fact]
    public async Task ItMisbehavesWhenToldAndIsWellAgain()
    {
        var ruler = await test.Ruler();
        var troubles = test.Realm.Troubles;
        troubles.Make("tracking.php", Trouble.Refuse, code: 103);
        Assert.Equal(103, (await ruler.Ask("tracking.php")).Int("error_code"));
        troubles.Make("tracking.php", Trouble.Delay, delay: TimeSpan.FromMilliseconds(300));
        var watch = Stopwatch.StartNew();
        await ruler.Ask("tracking.php");
        // Ten milliseconds less than the delay, as timers and the stopwatch needn't agree exactly.
        Assert.True(watch.ElapsedMilliseconds >= 290);
        troubles.Make("tracking.php", Trouble.Nonsense);
        await Assert.ThrowsAsync<FormatException>(() => ruler.Ask("tracking.php"));
        foreach (var cut in new[] { Trouble.CutShort, Trouble.HangUp })
        {
            troubles.Make("tracking.php", cut);
            await Assert.ThrowsAsync<HttpRequestException>(() => ruler.Ask("tracking.php"));
        }
        // Two requests get an empty reply; the third, below, is answered properly again.
        troubles.Make("tracking.php", Trouble.Empty, times: 2);
        for (var i = 0; i < 2; i++) Assert.Empty(await ruler.Post("tracking.php", []));
        Assert.True((bool)(await ruler.Ask("tracking.php"))["ok"]!.Value!);
    }
}
