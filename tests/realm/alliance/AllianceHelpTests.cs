/*
 * Plays through the help that alliance members give: shortening works, sending goods, sending
 * troops, and the chat that carries the calls and answers. Member signs rulers into one alliance,
 * Build and the turns in test.Realm.Do set up the state, and the requests then go through the same
 * addresses a client uses. Friends who are not played answer by themselves once test.Clock has
 * moved on, so tests pass some seconds and then ask for the chat or the seed before they judge.
 * Where a player's own help is meant to be counted alone, the clock stands still.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Members help one another with works, marches, goods and troops.</summary>
public sealed class AllianceHelpTests : IDisposable
{
    private const int Band = 7;
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// The id is not handed to the realm, which numbers rulers as they sign up: members must be
    /// made in the order 1, 2, 3, or the wrong ruler joins.
    /// </summary>
    private async Task<TestClient> Member(int id)
    {
        var client = await test.Ruler("device-" + id);
        test.Realm.Do(turn => Bands.Join(turn, id, Band));
        return client;
    }

    /// <summary>Puts a construction of so many seconds into a ruler's city.</summary>
    private void Build(int ruler, int seconds, int id = 9002) => test.Realm.Do(turn =>
        turn.Player(ruler)!.Seed.Set(
            Tree.List(new[] { (object)Tree.List(new object[] { 1, 2, id, turn.Now, turn.Now + seconds, seconds, seconds, 0, 10, 100, 1 }) }),
            "queue_con", $"city{ruler}01"));

    /// <summary>
    /// Ruler 1's call for help with a work in city 101. The id and level 2 must agree with what
    /// Build put into the queue.
    /// </summary>
    private static Task<HashObject> Ask(TestClient client, int id = 9002) =>
        client.Ask("allianceHelp.php", ("htype", "help"), ("cid", 101), ("dtype", 1), ("dstype", 1), ("did", id), ("dlv", 2));

    /// <summary>
    /// Another member's help for ruler 1. It names the same work as Ask does, with the inviter
    /// added.
    /// </summary>
    private static Task<HashObject> Help(TestClient client, int id = 9002) =>
        client.Ask("allianceHelp.php", ("htype", "giveHelp"), ("inviterId", 1), ("cid", 101), ("dtype", 1), ("dstype", 1), ("did", id), ("dlv", 2));

    /// <summary>
    /// Zeros ask for lines from the beginning. With isNew, -1 stands for a client that has just
    /// started; such a one finds the requests still open under newChats "4".
    /// </summary>
    private static Task<HashObject> Chat(TestClient client, bool isNew = false) =>
        client.Ask("getChat.php", ("ctype", 1), ("ctypeId", 1), ("curNewest1", 0), ("curNewest2", isNew ? -1 : 0), ("curNewest3", 0), ("curNewest5", 0), ("sid", 1));

    [Fact]
    public async Task MembersShortenAWorkUntilItHasHadItsHelps()
    {
        var client = await Member(1);
        Assert.Equal(Constant.ErrorCode.HelpedAlready, (await Ask(client)).Int("error_code"));        // nothing is built any more
        Build(1, 20_000);
        await Ask(client);
        await Ask(client);                                              // twice changes nothing
        test.Clock.Pass(61);
        var told = (await Chat(client)).At("data", "helpObj", "city101", "b_9002")!.Select(help => help.Value).ToList();
        Assert.Equal((2, 2, 10), (told.Count, told[^1].Int("help_cur"), told[^1].Int("help_max")));
        // Two helps took 200 seconds each. The end is the start + 19,600 and the clock stands at
        // the start + 61, so adding 61 and taking the clock away leaves 19,600.
        Assert.Equal(20_000 - 2 * 200, told[^1].Long("endTime") + 61 - test.Clock.GetUtcNow().ToUnixTimeSeconds());
        Assert.NotEqual("", told[0].Text("helperName"));
        Assert.Null((await Chat(client)).At("data", "helpObj"));         // each help is told once
        test.Clock.Pass(3600);
        await Chat(client);
        // Field a7 counts the helps and a8, set to 10 by Build, is the limit; an hour is enough to
        // reach it, and it must stop there.
        test.Realm.Do(turn => Assert.Equal(10, turn.Player(1)!.Seed.Int("queue_con", "city101", "a0", "a7")));
    }

    /// <summary>Clients would take the old end for that of the next level.</summary>
    [Fact]
    public async Task HelpWithAWorkThatIsOverIsNotToldOfTheNext()
    {
        var client = await Member(1);
        Build(1, 2_000);
        await Ask(client);
        // Time for a friend to help the short work; the request after it comes before the next
        // work takes its place.
        test.Clock.Pass(31);
        await client.Ask("updateSeed.php");
        // The same id 9002 again, so that the id alone can't tell the old help from the new work.
        Build(1, 20_000);
        // A missing entry and an empty one are both right; just an entry with helps in it fails.
        Assert.False((await Chat(client)).At("data", "helpObj", "city101", "b_9002")?.HasChildren == true);
    }

    /// <summary>Otherwise the work goes on at the client for as long as others have shortened it.</summary>
    [Fact]
    public async Task HelpIsToldAgainWhenTheAnswerIsLost()
    {
        var client = await Member(1);
        Build(1, 20_000);
        await Ask(client);
        test.Clock.Pass(31);
        // Spoils one answer. The realm has handled the request by then, but the client has not
        // read what it was told.
        test.Realm.Troubles.Make("getChat.php", Trouble.CutShort);
        await Assert.ThrowsAnyAsync<Exception>(() => Chat(client));
        test.Clock.Pass(30);
        // The first reading holds two helps, with the one from the lost answer among them; the
        // second holds none, since they have now arrived.
        Assert.Equal((2, 0), (await Helps(), await Helps()));

        async Task<int> Helps() => (await Chat(client)).At("data", "helpObj", "city101", "b_9002")?.Count() ?? 0;
    }

    [Fact]
    public async Task APlayerHelpsAnotherOnce()
    {
        var (one, two) = (await Member(1), await Member(2));
        Build(1, 2_000);
        Assert.Equal(1901, (await Help(two)).Int("error_code"));         // he has not asked
        await Ask(one);
        // Lines with "1" in a10 are calls for help; Single also makes sure that one Ask writes one
        // line.
        var call = (await Chat(two)).At("data", "newChats", "2")!.Select(line => line.Value).Single(line => line.Text("a10") == "1");
        // The call holds what a helper must send back: inviter, city, two types, work and level.
        // The second field is left out of the comparison.
        Assert.Equal("1,101,1,1,9002,2", string.Join(',', call.Text("a3").Split(',') is var parts ? [parts[0], .. parts[2..]] : []));
        Assert.Equal(0, (await Help(two)).Int("error_code"));
        Assert.Equal(1901, (await Help(two)).Int("error_code"));
        // Ruler 1 tries to help himself.
        Assert.Equal(Constant.ErrorCode.HasLeft, (await Help(one)).Int("error_code"));
        // Of all these attempts one counts. The clock has not moved, so no other friend has added
        // to it.
        Assert.Equal(1, (await Chat(one)).Int("data", "helpObj", "city101", "b_9002", "a0", "help_cur"));
    }

    /// <summary>The screen offers it again after a minute: lines pass, and new friends have never seen the first one.</summary>
    [Fact]
    public async Task WhoAsksAgainIsHeardAgain()
    {
        var (one, two) = (await Member(1), await Member(2));
        Build(1, 20_000);
        await Ask(one);
        Assert.Equal(0, (await Help(two)).Int("error_code"));
        await Ask(one);
        Assert.Equal(2, await Calls());
        // The new call is in the chat, yet ruler 2 has already helped this work and gets another
        // code than without a call.
        Assert.Equal(Constant.ErrorCode.HelpedAlready, (await Help(two)).Int("error_code"));
        test.Realm.Do(turn =>
        {
            // Both move to the next alliance, where neither the old calls nor the old friends are.
            foreach (var ruler in (int[])[1, 2]) Bands.Join(turn, ruler, Band + 1);
        });
        await Ask(one);
        // One, not three: calls made in the former alliance are not read in the new one.
        Assert.Equal(1, await Calls());

        // The text of a call begins with its inviter, so "1," counts those of ruler 1 and leaves
        // out other members' calls.
        async Task<int> Calls() => (await Chat(two)).At("data", "newChats", "2")!.Count(line => line.Value.Text("a10") == "1" && line.Value.Text("a3").StartsWith("1,", StringComparison.Ordinal));
    }

    /// <summary>Work that is called off at once can be begun again and again: that fills nobody's chat.</summary>
    [Fact]
    public async Task CallsForHelpAreMeasuredLikeLines()
    {
        var client = await Member(1);
        // Said by another member before the flood, to see afterwards whether the line can still be
        // read.
        test.Realm.Do(turn => Talk.Say(turn, Talk.Members, Bands.Members(turn, Band).First(member => member != 1), "We meet at dawn."));
        var codes = new List<int>();
        for (var id = 1; id <= 150; id++)
        {
            // Each round puts a new work in the place of the last, so every call is for something
            // not yet asked for.
            Build(1, 20_000, id);
            codes.Add((await Ask(client, id)).Int("error_code"));
        }
        // The clock stands still for all 150 calls: 20 are let through and the other 130 are told
        // to wait.
        Assert.Equal((20, 130), (codes.Count(code => code == 0), codes.Count(code => code == Refusal.NotBefore)));
        Assert.Contains((await Chat(client)).At("data", "newChats", "2")!, line => line.Value.Text("a3") == "We meet at dawn.");
    }

    [Fact]
    public async Task AFriendSendsWhatIsMissing()
    {
        var client = await Member(1);
        // Reads the stock inside a turn, so the difference below measures what was really
        // delivered.
        long Wood()
        {
            var wood = 0L;
            test.Realm.Do(turn => wood = new City(turn.Player(1)!, 101).Stock(City.Wood));
            return wood;
        }
        var before = Wood();
        Task<HashObject> Request(int kind, long wood) =>
            client.Ask("allianceRequest.php", ("action", "sent"), ("fromCityId", 101), ("requestType", kind), ("gold", 0), ("r1", 0), ("r2", wood), ("r3", 0), ("r4", 0));
        // A request for goods that names no amount is refused and leaves nothing open, so the next
        // one is accepted.
        Assert.Equal(400, (await Request(1, 0)).Int("error_code"));
        await Request(1, 2_000_000);
        Assert.Equal(Constant.ErrorCode.AskedAlready, (await Request(1, 5)).Int("error_code"));      // one thing at a time
        test.Clock.Pass(121);
        // The friend's answer is an ordinary chat line, known by its a11; it explains why not all
        // of the 2,000,000 came.
        Assert.Contains((await Chat(client)).At("data", "newChats", "2")!, line => line.Value.Text("a11") == "alc_rq_answer" && line.Value.Text("a3").Contains("More than 50,000"));
        // 50,000 come from the friend; the 1,000 above leave room for what the city itself makes
        // in 121 seconds.
        Assert.InRange(Wood() - before, 50_000, 51_000);
        // Kind 0 asks for troops, kind 1 for goods, so the amounts are zero here and that is no
        // error.
        await Request(0, 0);
        test.Clock.Pass(121);
        await Chat(client);
        test.Realm.Do(turn => Assert.Contains(Visitor.All(turn), army => army.Type == Constant.MarchType.REINFORCE));
    }

    /// <summary>And nobody else is there who could.</summary>
    [Fact]
    public async Task ALeaderWhoStaysAwayAnswersNoRequest()
    {
        var client = await test.Ruler();
        // Looks for an alliance whose first member is away; First throws if the realm has none, so
        // the test can't pass without its case.
        var band = test.Realm.Do(turn => Enumerable.Range(1, Bands.Count).First(band => Answers.IsAway(turn, Bands.Members(turn, band)[0])));
        test.Realm.Do(turn =>
        {
            // Alliance 0 means none. ToList takes a copy first, because each Join changes the
            // membership being read.
            foreach (var other in Bands.Members(turn, band).Skip(1).ToList()) Bands.Join(turn, other, 0);
            Bands.Join(turn, 1, band);
        });
        await client.Ask("allianceRequest.php", ("action", "sent"), ("fromCityId", 101), ("requestType", 1), ("gold", 0), ("r1", 0), ("r2", 500), ("r3", 0), ("r4", 0));
        test.Clock.Pass(121);
        Assert.DoesNotContain((await Chat(client)).Children("data", "newChats", "2"), line => line.Value.Text("a11") == "alc_rq_answer");
    }

    /// <summary>Nobody says how many are missing.</summary>
    [Fact]
    public async Task WhoeverSendsASoldierKeepsNobodyElseAtHome()
    {
        var (client, _) = (await Member(1), await Member(2));
        await client.Ask("allianceRequest.php", ("action", "sent"), ("fromCityId", 101), ("requestType", 0));
        // Ruler 2's help is entered in the request directly, with no march of his, so the
        // reinforcement looked for below is another friend's.
        test.Realm.Do(turn => BandRequests.Help(turn, turn.Player(2)!, Talk.Newest(turn), Constant.MarchType.REINFORCE, 1, []));
        test.Clock.Pass(121);
        await Chat(client);
        test.Realm.Do(turn => Assert.Contains(Visitor.All(turn), army => army.Type == Constant.MarchType.REINFORCE));
    }

    [Fact]
    public async Task WhoseWallsAreFullReadsIt()
    {
        var client = await Member(1);
        Task<HashObject> Ask() => client.Ask("allianceRequest.php", ("action", "sent"), ("fromCityId", 101), ("requestType", 0), ("gold", 0), ("r1", 0), ("r2", 0), ("r3", 0), ("r4", 0));
        // Sends a guest to where city 101 stands; a2 and a3 of its entry are the coordinates.
        void Enter(int guest) => test.Realm.Do(turn => Guests.Enter(turn, guest, new City(turn.Player(1)!, 101).Entry.Int("a2"), new City(turn.Player(1)!, 101).Entry.Int("a3")));
        Assert.Equal(0, (await Ask()).Int("error_code"));
        Enter(20101);       // before his friends have an answer
        test.Clock.Pass(121);
        // The place was free when the request was made and taken when a friend wanted to answer,
        // so the friend says so in the chat.
        Assert.Contains((await Chat(client)).At("data", "newChats", "2")!, line => line.Value.Text("a3").EndsWith("no room for my men.", StringComparison.Ordinal));
        // Now the embassy is full beforehand, and the request itself is refused.
        Assert.Equal(Constant.ErrorCode.EmbassyIsFull, (await Ask()).Int("error_code"));
    }

    /// <summary>What nobody plays gives no endless goods: a day's worth for his castle, and he reads when there is more.</summary>
    [Fact]
    public async Task FriendsSpareSoMuchADay()
    {
        var client = await Member(1);
        // Five goods of 90,000, more of each than a friend sends at once, so the daily limit is
        // reached in few rounds.
        Task<HashObject> Ask() => client.Ask("allianceRequest.php", ("action", "sent"), ("fromCityId", 101), ("requestType", 1),
            ("gold", 90_000), ("r1", 90_000), ("r2", 90_000), ("r3", 90_000), ("r4", 90_000));
        var castle = test.Realm.Do(turn => new City(turn.Player(1)!, 101).CastleLevel);
        HashObject reply;
        // Counts accepted requests alone, since a refusal ends the loop before the increment; the
        // 50 keeps it from running on if no limit comes.
        var asked = 0;
        while ((reply = await Ask()).Int("error_code") == 0 && asked++ < 50) test.Clock.Pass(121);
        // The day holds 50,000 for each castle level and a full answer brings 5 × 50,000. A castle
        // of level 7 has 350,000, which takes two answers, and (7 + 4) / 5 is 2.
        Assert.Equal((7, (castle + 4) / 5), (reply.Int("error_code"), asked));
        Assert.EndsWith("all that I can spare today.", (await Chat(client)).At("data", "newChats", "2")!.Children().Last(line => line.Value.Text("a11") == "alc_rq_answer").Value.Text("a3"));
        Assert.Equal(castle * 50_000, test.Player.Own.Long("sentGoods", "goods"));
        // The refusal carries the moment when more can be had; waiting exactly until then must be
        // enough.
        test.Clock.Pass(reply.Long("feedback") - test.Realm.Now);
        Assert.Equal(0, (await Ask()).Int("error_code"));
    }

    /// <summary>A ruler sends all that his screen shows. He can't see what his hungry city has eaten since his last news, nor that a full store takes nothing more.</summary>
    [Theory]
    [InlineData(City.Food, 20, 0)]
    [InlineData(City.Food, 600, 4)]
    [InlineData(City.Stone, 40, 0)]
    [InlineData(City.Stone, 600, 4)]
    [InlineData(City.Carmot, 0, Constant.ErrorCode.CastleTooLow)]      // his friend's castle is too young for it
    public async Task AllThatIsShownCanBeSent(int resource, int sinceNews, int refused)
    {
        const int Cart = 2, Rider = 4, Shown = 10_000;
        var (_, two) = (await Member(1), await Member(2));
        test.Realm.Do(turn =>
        {
            var city = new City(turn.Player(2)!, 201);
            var army = new Army(test.Realm.Tables, city);
            army.Add(Cart, 100);
            // Riders eat, so the food falls below the 10,000 of the last news while the clock
            // runs.
            if (resource == City.Food) army.Add(Rider, 100_000);
            // Building type 12, the rally point, at level 9 on place 9.
            city.Player.Seed.Set(new[] { "12", "9", "9", "x" }, "buildings", city.Key, "pos9");
            // Food starts at exactly 10,000. Other goods start lower by what the client will have
            // added on its screen: at 3,600 an hour and 40 seconds that is 9,960 in the store and
            // 10,000 shown.
            city.Give(resource, Shown - city.Stock(resource) - (resource == City.Food ? 0 : Economy.Hourly(test.Realm.Tables, city, resource, turn.Now) * sinceNews / 3600));
            var store = city.Resource(City.Stone).AsStore;
            // The stone store takes nothing more, so its stock stays behind the screen; a short
            // lag is forgiven, one of 600 seconds is refused.
            store.Room = 0;
        });
        test.Clock.Pass(sinceNews);
        var (x, y) = test.Realm.Do(turn => new City(turn.Player(1)!, 101).Entry is var city ? (city.Int("a2"), city.Int("a3")) : default);
        var sent = await two.Ask("march.php", ("type", 1), ("xcoord", x), ("ycoord", y), ("cid", 201), ("mid", 20101), ("u2", 100), ("r" + resource, Shown));
        var left = test.Realm.Do(turn => new City(turn.Player(2)!, 201).Stock(resource));
        Assert.Equal(refused, sent.Int("error_code"));
        // The march takes what is there, even if that is a little less than was sent for, and
        // leaves exactly nothing.
        if (refused == 0) Assert.Equal(0, left);
    }

    /// <summary>What a member sends is missing no more; somebody else brings the rest, if there is any.</summary>
    [Theory]
    [InlineData(500, 0, 0)]
    [InlineData(500, 0, 500, true)]
    [InlineData(100, 0, 400)]
    [InlineData(100, 0, 500, true)]
    [InlineData(0, 0, 500)]           // carts with something else
    [InlineData(500, 1, 500)]         // no such request
    [InlineData(500, -1, 500)]        // an old one
    public async Task AMembersCartsAnswerARequest(int wood, int line, int left, bool turnBack = false)
    {
        const int Cart = 2;
        var (one, two) = (await Member(1), await Member(2));
        test.Realm.Do(turn =>
        {
            var city = new City(turn.Player(2)!, 201);
            new Army(test.Realm.Tables, city).Add(Cart, 100);
            city.Player.Seed.Set(new[] { "12", "9", "9", "x" }, "buildings", city.Key, "pos9");
        });
        await two.Ask("getSeed.php");
        Task Request(int wood) => one.Ask("allianceRequest.php", ("action", "sent"), ("fromCityId", 101), ("requestType", 1), ("gold", 0), ("r1", 0), ("r2", wood), ("r3", 0), ("r4", 0));
        // A small first request, answered within the 121 seconds, gives the test an old line to
        // point at and frees the way for the second.
        await Request(1);
        test.Clock.Pass(121);
        await one.Ask("updateSeed.php");
        await Request(500);
        // Ids from old to new: the first is the finished request, the last the open one.
        var requests = test.Realm.Do(turn => Talk.Above(turn, Talk.Requests, Band, 0).Select(asked => asked.Id).ToList());
        var (x, y) = test.Realm.Do(turn => new City(turn.Player(1)!, 101).Entry is var city ? (city.Int("a2"), city.Int("a3")) : default);
        var sent = await two.Ask("march.php", ("type", 1), ("xcoord", x), ("ycoord", y), ("cid", 201), ("mid", 20101), ("u2", 10),
            ("r1", 50), ("r2", wood), ("alRequestId", line < 0 ? requests[0] : requests[^1] + line));
        Assert.Equal(0, sent.Int("error_code"));
        // Called back before arrival, the carts bring nothing, so the whole 500 is missing again.
        if (turnBack) test.Realm.Do(turn => Marches.Home(turn, 20101));
        var before = test.Player.Own.Long("sentGoods", "goods");
        test.Clock.Pass(121);
        await one.Ask("updateSeed.php");
        // sentGoods counts what the unplayed friends brought: with 100 wood from ruler 2 they add
        // 400, with 500 they add nothing.
        Assert.Equal(left, test.Player.Own.Long("sentGoods", "goods") - before);
        Assert.Null((await Chat(two, isNew: true)).At("data", "newChats", "4"));       // all has been sent: nobody pays it once more
    }

    /// <summary>Whoever starts his game later reads what is still missing, and whoever has read it is told what has changed: else he would send what others have sent.</summary>
    [Fact]
    public async Task ARequestOffersWhatIsStillMissing()
    {
        var (one, two) = (await Member(1), await Member(2));
        await one.Ask("allianceRequest.php", ("action", "sent"), ("fromCityId", 101), ("requestType", 1), ("gold", 0), ("r1", 0), ("r2", 70_000), ("r3", 0), ("r4", 0));
        var line = test.Realm.Do(Talk.Newest);
        Assert.Equal(70_000, await Missing());
        // From here ruler 2 counts as having read the request itself, so News may tell him changes
        // and nothing else.
        var known = line;
        Assert.Null(await News());
        Help(5_000);
        Assert.Equal(65_000, await Missing());
        Assert.Equal(65_000, await News());
        // The change was told once; News has moved "known" on, so it doesn't come again.
        Assert.Null(await News());
        test.Clock.Pass(121);
        await one.Ask("updateSeed.php");
        // A friend has sent his 50,000 of the 65,000.
        Assert.Equal(15_000, await Missing());
        Assert.Equal(15_000, await News());
        // More than the 15,000 still missing: the rest stops at 0 and does not go below.
        Help(90_000);
        Assert.Equal(0, await Missing());
        // A reader who has seen the request must hear the 0; no news at all would leave him with
        // 15,000.
        Assert.Equal(0, await News());

        // The amounts stand in the order of the goods, gold at 0 and wood at 2, the same number as
        // in "r2" and "resource2".
        void Help(long wood) => test.Realm.Do(turn => BandRequests.Help(turn, turn.Player(2)!, line, Constant.MarchType.TRANSPORT, 1, [0, 0, wood, 0, 0, 0, 0, 0]));
        // Asks from the last known line and then moves on to what the reply names as next. Null
        // means that no request has changed.
        async Task<long?> News()
        {
            var told = (await two.Ask("getChat.php", ("ctype", 1), ("ctypeId", 1), ("curNewest1", 0), ("curNewest2", known), ("curNewest3", 0), ("curNewest5", 0), ("sid", 1)))["data"]!;
            known = told.Long("nextNewests", "2");
            return told.At("changedRequests", "a0")?.Long("resource2");
        }
        // What a client that has just started is offered; when no request is open the list is
        // missing and the sum is 0.
        async Task<long> Missing() => (await Chat(two, isNew: true)).At("data", "newChats", "4")?.Sum(asked => asked.Value.Long("resource2")) ?? 0;
    }

    /// <summary>Who has asked lives somewhere else by now, and another friend in his place: the goods aren't meant for that one.</summary>
    [Fact]
    public async Task WhatOneHasAskedForGoesToNoOther()
    {
        var (one, two, _) = (await Member(1), await Member(2), await Member(3));
        await one.Ask("allianceRequest.php", ("action", "sent"), ("fromCityId", 101), ("requestType", 1), ("gold", 0), ("r1", 500), ("r2", 0), ("r3", 0), ("r4", 0));
        // The coordinates are those of ruler 3, while the request is ruler 1's.
        var (asked, x, y) = test.Realm.Do(turn => new City(turn.Player(3)!, 301).Entry is var city ? (Talk.Newest(turn), city.Int("a2"), city.Int("a3")) : default);
        test.Realm.Do(turn =>
        {
            new Army(test.Realm.Tables, new(turn.Player(2)!, 201)).Add(2, 100);
            turn.Player(2)!.Seed.Set(new[] { "12", "9", "9", "x" }, "buildings", "city201", "pos9");
        });
        await two.Ask("getSeed.php");
        // The refused march goes first: it must leave no trace, as the same march id is used again
        // without a request and is then accepted.
        foreach (var (request, refusal) in new[] { (asked, Constant.ErrorCode.WrongTarget), (0L, 0) })
            Assert.Equal(refusal, (await two.Ask("march.php", ("type", 1), ("xcoord", x), ("ycoord", y), ("cid", 201), ("mid", 20101), ("u2", 10), ("r1", 50), ("alRequestId", request))).Int("error_code"));
    }

    /// <summary>Requests stay in the chat for weeks. Whoever answers one finds the city where it stands now, and nobody is asked to send to who has left.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task ARequestFollowsItsCity(bool givesItUp)
    {
        var (one, two) = (await Member(1), await Member(2));
        var (x, y) = test.Realm.Do(turn =>
        {
            var home = turn.Player(1)!.City(101).Entry;
            // A free place near the first city; Value throws if there is none within reach.
            var (x, y) = Land.Free(turn, home.Int("a2"), home.Int("a3"), 60)!.Value;
            NewPlayer.Found(turn, turn.Player(1)!, 2, "Away", x, y);
            turn.Player(1)!.GiveItem(Constant.ItemId.Stars[0], 1);
            // Searched after the second city was founded, so it is another place: the one the city
            // moves to later.
            return Land.Free(turn, x, y, 60)!.Value;
        });
        // Made while the city still stands at its first place, so the request was written with
        // coordinates that soon are old.
        await one.Ask("allianceRequest.php", ("action", "sent"), ("fromCityId", 102), ("requestType", 0));
        var known = test.Realm.Do(Talk.Newest);
        Assert.Equal(0, (await one.Ask("relocate.php", ("cid", 102), ("iid", Constant.ItemId.Stars[0]), ("xcoord", x), ("ycoord", y))).Int("error_code"));
        // The client that has read the request is told the new place; the next line checks the
        // same for one that starts now.
        Assert.Equal((102, x, y), Place(await News()));
        Assert.Equal((102, x, y), Place((await Chat(two, isNew: true)).At("data", "newChats", "4", "a0")));

        test.Realm.Do(turn =>
        {
            // The two ways for a request to lose its sense: the city is given up, or its ruler
            // leaves the alliance.
            if (givesItUp) NewPlayer.Leave(turn, turn.Player(1)!.City(102));
            else Bands.Join(turn, 1, 0);
        });
        // City 0 tells a client that the request is over; the coordinates stay as they were last.
        Assert.Equal((0, x, y), Place(await News()));
        Assert.Null((await Chat(two, isNew: true)).At("data", "newChats", "4"));

        async Task<HashObject?> News()
        {
            var told = (await two.Ask("getChat.php", ("ctype", 1), ("ctypeId", 1), ("curNewest1", 0), ("curNewest2", known), ("curNewest3", 0), ("curNewest5", 0), ("sid", 1)))["data"]!;
            known = told.Long("nextNewests", "2");
            return told.At("changedRequests", "a0");
        }
        // Each part may be null, so a missing line compares as unequal and fails the assertion
        // instead of throwing.
        static (int?, int?, int?) Place(HashObject? line) => (line?.Int("fromCityId"), line?.Int("fromCityXCoord"), line?.Int("fromCityYCoord"));
    }

    /// <summary>Several members send a part each; what one brings too much of makes up for nothing else.</summary>
    [Fact]
    public async Task SeveralCartsFulfilARequestTogether()
    {
        var (one, two) = (await Member(1), await Member(2));
        await one.Ask("allianceRequest.php", ("action", "sent"), ("fromCityId", 101), ("requestType", 1), ("gold", 10), ("r1", 0), ("r2", 500), ("r3", 0), ("r4", 0));
        var asked = test.Realm.Do(Talk.Newest);
        // The calls run from left to right and each books its help. Of 10 gold and 500 wood, 300
        // wood leave 10 + 200; the next 300 leave the 10 gold, which no surplus of wood can cover;
        // 10 gold leave 0.
        Assert.Equal((210, 10, 10, 0), (Missing(0, 300), Missing(0, 300), Missing(0, 900), Missing(10, 0)));

        // Not a mere reading: it first books a help, then adds up what the request still lacks
        // over all goods.
        long Missing(long gold, long wood) => test.Realm.Do(turn =>
        {
            BandRequests.Help(turn, turn.Player(2)!, asked, Highmarch.Rules.Constant.MarchType.TRANSPORT, 1, [gold, 0, wood, 0, 0, 0, 0, 0]);
            return turn.Player(1)!.Own.Children("request", "goods").Sum(good => good.Value.Long());
        });
    }
}
