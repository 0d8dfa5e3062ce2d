/*
 * Checks in what order the realm serves requests when many arrive at once. The tests hold the
 * realm inside Realm.Do, let a crowd and one other request arrive meanwhile, and then read from
 * the journal of visits how early the other one was served. Ask does this for web requests: it
 * starts one thread for each, and each thread goes through Serve straight to the realm's door,
 * without a network. The test of marches does the same by hand with push connections, and the one
 * of passwords sends its crowd without holding the realm.
 */
using System.Net;
using System.Net.Sockets;
using Highmarch.Client;
using Microsoft.AspNetCore.Http;

namespace Highmarch.Realm.Tests;

public sealed class OwnLineTests : IDisposable
{
    /// <summary>
    /// Large enough that a place among the first few can't be mistaken for a place behind the
    /// crowd.
    /// </summary>
    private const int AtOnce = 20;

    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>All others wait for one of his requests at most, and the realm has threads for them.</summary>
    [Theory]
    [InlineData("allianceGetSearchResults.php", false)]
    [InlineData("getMysteryChestList.php", true)]         // for this he needs no ruler, and may call himself whatever he likes
    public async Task WhoeverAsksALotAtOnceKeepsNobodyWaiting(string question, bool hasManyNames)
    {
        var ruler = await test.Ruler();
        // Nothing is asserted here because Ask does it: while the realm is held, one of the twenty
        // threads may be stuck, and the others must have come back.
        await Ask([.. Enumerable.Range(0, AtOnce).Select(i => (hasManyNames ? test.Client($"stranger {i}") : ruler, question))], default, () => { });
    }

    /// <summary>Strangers may call themselves whatever they like. Who plays here doesn't wait for them, and the realm knows him from its files.</summary>
    [Fact]
    public async Task APlayersStartWaitsForNoCrowdOfStrangers()
    {
        const string Question = "getMysteryChestList.php";
        var ruler = await test.Ruler();
        // After this the realm has not yet heard from him, and can know him from its files alone.
        test.Restart();
        // Visits up to here are skipped below, so that index 0 is the first one of the crowd's
        // run.
        var before = test.Realm.Journal.Visits.Count;
        await Ask([.. Enumerable.Range(0, AtOnce).Select(i => (test.Client($"stranger {i}"), Question)), (ruler, Question)], default, () => { });
        // The ruler's thread is started last of 21, yet at most two strangers may be served before
        // him. If he were missing, FindIndex would give -1, which is out of range too.
        Assert.InRange(test.Realm.Journal.Visits.Skip(before).ToList().FindIndex(visit => !visit.Sender.MobileId.StartsWith("stranger", StringComparison.Ordinal)), 0, 2);
    }

    /// <summary>Nothing tells him from the crowd but what he asks.</summary>
    [Fact]
    public async Task ANewcomersFirstQuestionWaitsForNoCrowdOfStrangers()
    {
        const string First = "getServerTime.php";
        await Ask([.. Enumerable.Range(0, AtOnce).Select(i => (test.Client($"stranger {i}"), "getMysteryChestList.php")), (test.Client("newcomer"), First)], default, () => { });
        // Found by its endpoint, since the newcomer is as unknown to the realm as the others.
        Assert.InRange(test.Realm.Journal.Visits.ToList().FindIndex(visit => visit.Endpoint == First), 0, 2);
    }

    /// <summary>Each time he gets another token, but no other place in line.</summary>
    [Fact]
    public async Task WhoSignsInOftenStandsInLineOnce()
    {
        const string Question = "getMysteryChestList.php";
        var (often, other) = (await test.Ruler("often"), await test.Ruler("other"));
        var reply = await often.Ask("tavikId.php", ("act", "signup"), ("email", "often@example.org"), ("password", "long enough"));
        var all = new List<TestClient>();
        // Ten clients of one account: the first has the token of the signup, the other nine one
        // from a login each. The question after each shows that its token is accepted.
        while (all.Count < 10)
        {
            if (all.Count > 0) reply = await often.Ask("tavikId.php", ("act", "login"), ("email", "often@example.org"), ("password", "long enough"));
            all.Add(new(often, test.Realm.SubDomain) { AccountId = reply.Text("tavik_id"), AccessToken = reply.Text("access_token") });
            Assert.Equal(0, (await all[^1].Ask("getSeed.php")).Int("error_code"));
        }
        var before = test.Realm.Journal.Visits.Count;
        await Ask([.. all.Select(one => (one, Question)), (other, Question)], default, () => { });
        // The other player starts behind ten requests. At most three may precede him, which would
        // not hold if each token had a line of its own.
        Assert.InRange(test.Realm.Journal.Visits.Skip(before).ToList().FindIndex(visit => visit.Sender.MobileId == "other"), 0, 3);
    }

    /// <summary>Each password takes long. Who has an account comes to a new machine while somebody without one sends many.</summary>
    [Fact]
    public async Task SigningInWaitsForNoCrowdOfStrangers()
    {
        var ruler = await test.Ruler();
        await ruler.Ask("tavikId.php", ("act", "signup"), ("email", "rowan@example.org"), ("password", "long enough"));
        test.Restart();
        // ToList starts all twenty now; without it, nothing would be sent until somebody walked
        // through the sequence.
        var crowd = Enumerable.Range(0, 20).Select(i => SignIn($"stranger {i}", $"nobody{i}@example.org")).ToList();
        // With one answer back, the realm is surely at work on the crowd when the owner comes.
        await Task.WhenAny(crowd);
        Assert.Equal(0, (await SignIn("new machine", "rowan@example.org")).Int("error_code"));
        // When the owner has his answer, at least five of the twenty must still be waiting. The
        // lower bound holds through the wait for the first one.
        Assert.InRange(crowd.Count(one => one.IsCompleted), 1, 15);
        await Task.WhenAll(crowd);

        Task<HashObject> SignIn(string machine, string address) =>
            test.Client(machine).Ask("tavikId.php", ("act", "login"), ("email", address), ("password", "long enough"));
    }

    /// <summary>Whoever knows an account's address can name it, as somebody who wants one or in the place of a token. Its owner's line is for signing in.</summary>
    [Theory]
    [InlineData("signup", "", "rowan@example.org", "login")]
    [InlineData("login", "rowan@example.org", "nobody@example.org", "login")]
    [InlineData("signup", "", "rowan@example.org", "resetpwd")]
    public async Task NobodyFillsTheLineInWhichAnAccountsOwnerSignsInOrAsksForALetter(string act, string token, string address, string own)
    {
        var ruler = await test.Ruler();
        await ruler.Ask("tavikId.php", ("act", "signup"), ("email", "rowan@example.org"), ("password", "long enough"));
        test.Restart();
        var strangers = Enumerable.Range(0, AtOnce).Select(i =>
        {
            // In the second case the address stands where a token belongs, beside an account
            // number, and the act itself names somebody else. In the other two the stranger has
            // neither, and names the owner's address in the act.
            var stranger = test.Client($"stranger {i}");
            (stranger.AccountId, stranger.AccessToken) = (token.Length > 0 ? "1001" : null, token);
            return Packet(stranger, act, address);
        });
        // Here two threads may be stuck in the realm at once, instead of the one that the shorter
        // Ask allows.
        await Ask([.. strangers, Packet(test.Client("new machine"), own, "rowan@example.org")], default, () => { }, 2);
        // Looks for the owner's visit that succeeded; a refusal, however early, doesn't count.
        Assert.InRange(test.Realm.Journal.Visits.ToList().FindIndex(visit => visit is { Sender.MobileId: "new machine", Code: 0 }), 0, 3);

        static (string, FormUrlEncodedContent) Packet(TestClient who, string act, string address) =>
            ("tavikId.php", who.Packet("tavikId.php", ("act", act), ("email", address), ("password", "long enough")));
    }

    /// <summary>They come by another door, and each may claim to be another ruler.</summary>
    [Fact]
    public async Task AnOrderWaitsForNoCrowdThatAsksForMarches()
    {
        const string Order = "changeTax.php";
        var (ruler, push, early, served) = (await test.Ruler(), test.Realm.Push, 0, Task.CompletedTask);
        var near = push.MarchesAround!;
        // Wraps the realm's own lookup to count how many are done before the order is in the
        // journal. The spread runs the lookup to its end first, so that its work is over when the
        // journal is read. Lookups may run on several threads, hence the interlocked count.
        push.MarchesAround = (line, x, y) =>
        {
            List<byte[]> all = [.. near(line, x, y)];
            if (!test.Realm.Journal.Visits.Any(visit => visit.Endpoint == Order)) Interlocked.Increment(ref early);
            return all;
        };
        var lines = new List<NetworkStream>();
        while (lines.Count < AtOnce)
        {
            lines.Add(await PushEar.Connect(test));
            // The connection is added before this, so the claimed numbers run from 1 to 20. The
            // reply is awaited so that each line is accepted before the next one opens.
            await lines[^1].WriteAsync(PushEar.Frame(8001, new WireMessage().Add(1, lines.Count).ToArray()));
            await PushEar.Next(lines[^1]);
        }
        var order = new Thread(() => served = Serve(Order, ruler.Packet(Order)));
        test.Realm.Do(_ =>
        {
            foreach (var line in lines) line.Write(PushEar.Frame(8100, "40_41"u8.ToArray()));
            // Waits until the realm has read the question of each line. Without this the order
            // might come before the crowd, and the test would prove nothing.
            Assert.True(SpinWait.SpinUntil(() => push.Lines.All(line => line.Watches.X > 0), TimeSpan.FromSeconds(20)));
            order.Start();
            // Gives the order time to arrive while the realm is held. The thread may be stuck
            // until the turn ends, so the wait has a limit and its result is not used.
            order.Join(TimeSpan.FromSeconds(5));
        });
        // The thread sets served; awaiting it sooner could mean awaiting the completed task it
        // began with.
        order.Join();
        await served;
        foreach (var line in lines)
        {
            Assert.Equal(8100, (await PushEar.Next(line)).Opcode);
            line.Dispose();
        }
        // The crowd must still be answered, as the loop above shows, but at most two of its
        // lookups may come before the order.
        Assert.InRange(early, 0, 2);
    }

    /// <summary>He has closed the game just after his last click.</summary>
    [Fact]
    public async Task WhatHasArrivedIsObeyedThoughItsSenderHangsUp()
    {
        var ruler = await test.Ruler();
        using var line = new CancellationTokenSource();
        // The line is cancelled while one request is at most at the door and the other waits
        // behind it. Both must be in the journal all the same.
        await Ask([(ruler, "changeTax.php"), (ruler, "alliancewall.php")], line.Token, line.Cancel);
        Assert.Equal(2, test.Realm.Journal.Visits.Count(visit => visit.Endpoint is "changeTax.php" or "alliancewall.php"));
    }

    /// <summary>Another realm has its files by then.</summary>
    [Fact]
    public async Task WhoStillWaitsWhenTheRealmClosesIsNotObeyed()
    {
        // Keeps hold of the old realm, whose journal is read after the restart has put another in
        // its place.
        var (ruler, realm) = (await test.Ruler(), test.Realm);
        var before = realm.Journal.Visits.Count;
        await Ask([(ruler, "updateSeed.php"), (ruler, "updateSeed.php")], default, () => test.Restart());
        // Both requests must appear, each with a code other than 0. A request that went unrecorded
        // would make the list shorter and fail as well.
        Assert.Equal([true, true], realm.Journal.Visits.Skip(before).Select(visit => visit.Code != 0));
    }

    /// <summary>
    /// Sends the same alliance name with each question, whether or not it has a use for it, and
    /// lets one request be stuck at the door.
    /// </summary>
    private Task Ask((TestClient Who, string Question)[] questions, CancellationToken gone, Action then) =>
        Ask([.. questions.Select(question => (question.Question, question.Who.Packet(question.Question, ("allianceName", "zz"))))], gone, then, 1);

    /// <summary>While the realm is busy all these arrive, of which some get as far as its door.</summary>
    private async Task Ask((string Question, FormUrlEncodedContent Packet)[] questions, CancellationToken gone, Action then, int inside)
    {
        var answers = new Task[questions.Length];
        // Serve gives its task back as soon as a request has to wait without a thread, and then
        // the thread ends. A thread that is still alive is blocked inside the realm, which is what
        // the count below measures.
        Thread[] threads = [.. questions.Select((question, i) => new Thread(() => answers[i] = Serve(question.Question, question.Packet, gone)))];
        test.Realm.Do(_ =>
        {
            foreach (var thread in threads) thread.Start();
            SpinWait.SpinUntil(() => threads.Count(thread => thread.IsAlive) <= inside, TimeSpan.FromSeconds(20));
            // At least one must be alive, or the realm was not held and nobody had to wait; more
            // than allowed would mean that waiting requests cost threads.
            Assert.InRange(threads.Count(thread => thread.IsAlive), 1, inside);
            then();
        });
        // Each thread fills its place in answers, so they are joined before the tasks are awaited.
        foreach (var thread in threads) thread.Join();
        await Task.WhenAll(answers);
    }

    private Task Serve(string question, FormUrlEncodedContent packet, CancellationToken gone = default)
    {
        var context = new DefaultHttpContext { RequestAborted = gone };
        (context.Request.Method, context.Request.Path, context.Request.ContentType) = ("POST", $"/w1/ajax/{question}", "application/x-www-form-urlencoded");
        (context.Request.Body, context.Response.Body) = (packet.ReadAsStream(), new MemoryStream());
        // A context made by hand has no address of its own. With this one all requests seem to
        // come from the same machine, so the address tells nobody apart.
        context.Connection.RemoteIpAddress = IPAddress.Loopback;
        return test.Realm.Door.Serve(context);
    }
}
