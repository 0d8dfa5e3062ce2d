/*
 * Checks how the realm answers requests that are damaged, unknown or secret, and how it acts out
 * faults on demand. Each test signs a ruler in through its own TestRealm and then bends the client
 * (Spoil, World, the account fields) or the realm's Troubles before it asks again. Ask gives a
 * parsed reply, Post the bare body and Send an envelope of numbered fields, so the choice of call
 * decides which kind of failure can be seen.
 */
using System.Diagnostics;

namespace Highmarch.Realm.Tests;

public sealed class WireTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task What_was_changed_on_its_way_is_refused_on_both_roads()
    {
        var ruler = await test.Ruler();
        ruler.Spoil = body => body.Replace("platformid=203", "platformid=204");
        Assert.Equal(Refusal.BadRequest, (await ruler.Ask("getSeed.php")).Int("error_code"));
        // Moves the first character to the end, so length and characters stay right and just the
        // order is wrong.
        ruler.Spoil = signature => signature[1..] + signature[0];
        var envelope = await ruler.Send("gds.php", new WireMessage().Add(1, "building").ToArray());
        // On this road the refusal stands in the envelope itself: 0 in field 1 and the code in
        // field 2.
        Assert.Equal((0, Refusal.BadRequest), (envelope.Number(1), (int)envelope.Number(2)));
    }

    [Fact]
    public async Task Strange_bytes_and_addresses_are_refused()
    {
        var ruler = await test.Ruler();
        // Post is used since the body just has to be there: even unreadable data gets an answer,
        // not silence.
        foreach (var data in new[] { "", "abc", "AAAA", "!!" })
            Assert.NotEmpty(await ruler.Post("getSeed.php", new() { ["data"] = data }));
        Assert.Equal(Refusal.Unknown, (await ruler.Ask("noSuchThing.php")).Int("error_code"));
        // A world that isn't there fails as an HTTP error, unlike the unknown address above, which
        // gets a reply with a code.
        ruler.World = "7";
        await Assert.ThrowsAsync<HttpRequestException>(() => ruler.Ask("getSeed.php"));
    }

    [Fact]
    public async Task The_log_tells_no_secrets()
    {
        var ruler = await test.Ruler("a-very-secret-device");
        ruler.AccountId = "77";
        ruler.AccessToken = "token-of-mine";
        // The request has to reach the realm and be refused first, so that device, token and
        // password had their chance to get into the log.
        Assert.Equal(Refusal.LoginLost, (await ruler.Ask("getSeed.php", ("password", "hunter2"))).Int("error_code"));
        Assert.DoesNotContain(test.Log, line => line.Contains("secret-device") || line.Contains("token-of-mine") || line.Contains("hunter2"));
    }

    [Fact]
    public async Task It_misbehaves_when_told_and_is_well_again()
    {
        var ruler = await test.Ruler();
        var troubles = test.Realm.Troubles;
        // Without "times" a trouble is spent by one request, so each Make below is followed by one
        // call that meets it.
        troubles.Make("tracking.php", Trouble.Refuse, code: 103);
        Assert.Equal(103, (await ruler.Ask("tracking.php")).Int("error_code"));
        troubles.Make("tracking.php", Trouble.Delay, delay: TimeSpan.FromMilliseconds(300));
        var watch = Stopwatch.StartNew();
        await ruler.Ask("tracking.php");
        // Asks for 300 ms but accepts 290, so that a small difference between timer and stopwatch
        // fails nothing.
        Assert.True(watch.ElapsedMilliseconds >= 290);
        troubles.Make("tracking.php", Trouble.Nonsense);
        await Assert.ThrowsAsync<FormatException>(() => ruler.Ask("tracking.php"));
        foreach (var cut in new[] { Trouble.CutShort, Trouble.HangUp })
        {
            troubles.Make("tracking.php", cut);
            await Assert.ThrowsAsync<HttpRequestException>(() => ruler.Ask("tracking.php"));
        }
        // Two empty answers are ordered and two are fetched; the third request shows that the
        // count has run out.
        troubles.Make("tracking.php", Trouble.Empty, times: 2);
        for (var i = 0; i < 2; i++) Assert.Empty(await ruler.Post("tracking.php", []));
        Assert.True((bool)(await ruler.Ask("tracking.php"))["ok"]!.Value!);
    }
}
