/*
 * Lets rulers talk through the chat, private chat and letter requests, and checks who hears what,
 * and how often. Say and Poll build the requests, Lines and Newest read the answers, and a poll
 * names the last number the client knows, so the tests hand Newest's result on to the next Poll.
 * Other rulers of the realm speak by themselves once the clock has moved, which is why answers are
 * looked for only after Clock.Pass. Some tests ask the talk's own rules directly, without a
 * client.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Rulers talk: with all, and with one another.</summary>
public sealed class ChatTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance of the class for each test, so no words carry over
    /// from one to the next.
    /// </summary>
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// One number stands for both channel 1 and channel 3. The default of -1 is a client that knows
    /// nothing yet, which also gets back its own lines; channels 2 and 5 are asked in that way
    /// throughout.
    /// </summary>
    private static Task<HashObject> Poll(TestClient client, long known = -1) =>
        client.Ask("getChat.php", ("ctype", 1), ("ctypeId", 1), ("curNewest1", known), ("curNewest2", -1), ("curNewest3", known), ("curNewest5", -1), ("sid", 1));

    /// <summary>
    /// The name in to matters for channel 3, a word to one ruler; the other channels are sent an
    /// empty one.
    /// </summary>
    private static Task<HashObject> Say(TestClient client, int channel, string text, string to = "") =>
        client.Ask("sendChat.php", ("ctype", channel), ("comment", text), ("nm", to), ("name", to), ("lang", "en"), ("additionalInfo", ""), ("ctypeId", 1), ("sid", 1));

    /// <summary>"speaker: text" of each line of a channel, in the order of the answer.</summary>
    private static string[] Lines(HashObject news, int channel) =>
        [.. news
            .Children("data", "newChats", channel.ToString(System.Globalization.CultureInfo.InvariantCulture))
            .Select(row => $"{row.Value.Text("a4")}: {row.Value.Text("a3")}")];

    /// <summary>
    /// Taken from channel 3, though Poll sends it for channel 1 as well.
    /// </summary>
    private static long Newest(HashObject news) => news.Long("data", "nextNewests", "3");

    /// <summary>An answer may be lost, and who leaves before he has looked at it would never hear that somebody has written to him.</summary>
    [Fact]
    public async Task AWordToOneAloneIsToldUntilHeHasLookedAtIt()
    {
        var (one, two, three) = (await test.Ruler(), await test.Ruler("device-two"), await test.Ruler("device-three"));
        var known = Newest(await Poll(two));
        await Say(one, 3, "Come at once", test.Realm.Players.Find(2)!.Name);
        // Four polls at once, two with the known number and two as if freshly started. Each must
        // bring the line, so a poll by itself doesn't mark it as read.
        Task<HashObject>[] Asks() => [Poll(two, known), Poll(two, known), Poll(two), Poll(two)];
        foreach (var news in await Task.WhenAll(Asks())) Assert.Equal(["1: Come at once"], Lines(news, 3));
        // With the newer number the line stays away, but that is the client's own bookkeeping. The
        // realm drops it for a fresh client as well only after the list of conversations has been
        // opened.
        known = Newest(await Poll(two, known));
        Assert.Empty(Lines(await Poll(two, known), 3));
        await two.Ask("privatechat.php", ("type", "list"), ("conversationCount", 0));
        Assert.Empty(Lines(await Poll(two), 3));

        // In an open conversation he reads what its ruler says, but not what somebody else does.
        Task Reads(int speaker) => two.Ask("privatechat.php", ("type", "detail"), ("userId", speaker), ("lastChatId", 0));
        await Say(one, 3, "Are you there?", test.Realm.Players.Find(2)!.Name);
        await Reads(1);
        Assert.Empty(Lines(await Poll(two), 3));
        await Say(three, 3, "And me?", test.Realm.Players.Find(2)!.Name);
        await Reads(1);
        Assert.Equal(["3: And me?"], Lines(await Poll(two), 3));
        test.Restart();
    }

    [Fact]
    public async Task ALineReachesAllOthersOnce()
    {
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        await Poll(two);
        // Blanks at the ends are cut off and the line break becomes a space, so the text arrives
        // as "Who holds the ford?".
        Assert.True((await Say(one, 1, "  Who holds\nthe ford? ")).Text("ok") != "");
        var news = await Poll(two, 0);
        Assert.Contains("1: Who holds the ford?", Lines(news, 1));
        var known = news.Long("data", "nextNewests", "1");
        Assert.DoesNotContain("1: Who holds the ford?", Lines(await Poll(two, known), 1));
        Assert.DoesNotContain("1: Who holds the ford?", Lines(await Poll(one, 0), 1));      // he has it already
        Assert.Contains("1: Who holds the ford?", Lines(await Poll(one), 1));               // but not after a restart
        // Without an alliance channel 2 has no number to go on from, and the answer keeps -1.
        Assert.Equal((-1, -1), (news.Int("data", "nextNewests", "2"), news.Int("data", "nextNewests", "5")));
        Assert.NotEqual(0, (await Say(one, 1, new string('x', 141))).Int("error_code"));
        Assert.Equal(Constant.ErrorCode.NoMember, (await Say(one, 2, "nobody hears this")).Int("error_code"));       // sent away a moment ago, he is told so
        test.Restart();
    }

    /// <summary>In an older realm the clock could go back by hours. What he had said by then counted for all of them, and his neighbours fell silent.</summary>
    [Fact]
    public async Task WordsGoOnWhereTheClockWentBack()
    {
        var client = await test.Ruler();
        // Twenty lines in a row are accepted and the next is refused until time has passed.
        for (var i = 0; i < 20; i++) Assert.Equal(0, (await Say(client, 1, "Good morning")).Int("error_code"));
        Assert.Equal(Refusal.NotBefore, (await Say(client, 1, "Good morning")).Int("error_code"));
        var known = Newest(await Poll(client));
        // Makes the stored times look as if they came from a clock five hours ahead: the player's
        // measures move by seconds, the talk's until by steps of 120 seconds, here 18000 / 120 =
        // 150.
        test.Realm.Do(turn =>
        {
            foreach (var (what, until) in turn.Player(1)!.Own.Children("measure")) turn.Player(1)!.Own.Set(until.Long() + 5 * Hour, "measure", what);
            turn.File("talk").Add(5 * Hour / 120, "until");
        });
        await Poll(client);
        // The times that lie ahead must neither silence him nor lift the limit: twenty lines pass
        // again and the next is refused.
        for (var i = 0; i < 20; i++) Assert.Equal(0, (await Say(client, 1, "So early?")).Int("error_code"));
        Assert.Equal(Refusal.NotBefore, (await Say(client, 1, "So early?")).Int("error_code"));
        test.Clock.Pass(900);
        // A poll with a known number leaves out his own lines, so these are his neighbours' words
        // from the last quarter of an hour. None would mean that they wait for the old clock, too
        // many that they catch up on lost hours.
        Assert.InRange(Lines(await Poll(client, known), 1).Length, 4, 9);
    }

    [Fact]
    public async Task TheRealmTellsOfGreatLuck()
    {
        var client = await test.Ruler();
        test.Realm.Do(turn => Talk.Announce(turn, "Osric:4"));
        // Speaker "0" is the realm itself, and a5 sets such a line apart with "1".
        Assert.Contains((await Poll(client, 0)).Children("data", "newChats", "1"),
            row => (row.Value.Text("a3"), row.Value.Text("a4"), row.Value.Text("a5")) == ("Osric:4", "0", "1"));
    }

    [Fact]
    public async Task NobodySaysWhatWasJustSaid()
    {
        var client = await test.Ruler();
        for (var i = 0; i < 4; i++)
        {
            test.Clock.Pass(900);
            await Poll(client);
        }
        string[] said = [];
        // Lines from 0 are the realm's announcements and may repeat, so they are left out.
        test.Realm.Do(turn => said = [.. Talk.Above(turn, Talk.All, 0, 0).Where(line => line.Line.Int("from") != 0).Select(line => line.Line.Text("text"))]);
        Assert.InRange(said.Length, 20, 60);
        Assert.All(Enumerable.Range(0, said.Length), i => Assert.DoesNotContain(said[i], said[Math.Max(0, i - 30)..i]));
    }

    [Fact]
    public async Task OthersAnswerAndTalkByThemselves()
    {
        var client = await test.Ruler();
        var spoken = Lines(await Poll(client), 1);
        Assert.NotEmpty(spoken);
        test.Clock.Pass(400);
        var speaker = Rulers.FirstOther;
        // Somebody has to exist and be awake, or there would be no prompt answer to wait for.
        test.Realm.Do(turn => speaker = Enumerable.Range(Rulers.FirstOther + 12000, 900).First(id => Rulers.Find(turn, id) != null && Answers.IsAwake(turn, id)));
        var name = "";
        test.Realm.Do(turn => name = Rulers.Find(turn, speaker)!.Name);
        var sent = await Say(client, 3, "Hello! Are you there?", name);
        Assert.Equal((speaker, 1), (sent.Int("data", "recipientId"), sent.Int("data", "online")));
        // The answer takes its time: nothing at once, one line within a minute, and no second one
        // after that.
        var news = await Poll(client, 0);
        Assert.Empty(Lines(news, 3));
        test.Clock.Pass(60);
        news = await Poll(client, Newest(news));
        Assert.StartsWith($"{speaker}: ", Assert.Single(Lines(news, 3)));
        Assert.Empty(Lines(await Poll(client, Newest(news)), 3));
        // A name that nobody bears is no error; the recipient is 0.
        Assert.Equal(0, (await Say(client, 3, "Hello", "Nobody_at_all")).Int("data", "recipientId"));
    }

    /// <summary>Whoever asks where to go goes there.</summary>
    [Fact]
    public async Task WhereOthersSendThePlayerGoodsLieOpen()
    {
        await test.Ruler();
        test.Realm.Do(turn =>
        {
            var speakers = Enumerable.Range(Rulers.FirstOther + 12000, 200).Where(id => Rulers.Find(turn, id) != null).ToList();
            // Assert.All accepts an empty list, so without this line the test could pass without
            // looking at any place.
            Assert.NotEmpty(speakers);
            Assert.All(speakers, speaker =>
            {
                // A place is spoken as text such as "(12,34)", and its two numbers must lead to a
                // deposit that exists at this moment.
                int[] place = [.. Chatter.Place(turn, speaker, turn.Now).Trim('(', ')').Split(',').Select(part => Cells.Int(part))];
                Assert.NotNull(Deposits.At(turn, place[0], place[1]));
            });
        });
    }

    /// <summary>A newcomer's question to all isn't met with silence.</summary>
    [Theory]
    [InlineData("Can you help me? I am new here", true)]
    [InlineData("Hello, will you trade with me?", true)]
    [InlineData("Send me 5,000 wood", false)]
    [InlineData("My walls are done", false)]
    public void SomebodyAnswersWhoAsksAll(string heard, bool isAnswered) => Assert.Equal(isAnswered, Sayings.Asks(heard));

    /// <summary>"It was a pleasure" or "until tomorrow" would be an agreement, which nobody keeps.</summary>
    [Theory]
    [InlineData("Send me 5,000 wood. Thanks!", "asking")]
    [InlineData("See you at dawn at the ford, bring everybody", "asking")]
    [InlineData("Hello, will you defend me?", "asking")]
    [InlineData("Where shall we meet?", "asking")]
    [InlineData("You'll help me tomorrow, thanks", "asking")]
    [InlineData("Then we have peace?", "war")]
    [InlineData("No more raids", "war")]
    [InlineData("Can you tell me where carmot is?", "where")]
    [InlineData("Thank you for the lovely letter", "thanks")]
    [InlineData("Good night!", "night")]
    public void WhoeverWantsSomethingIsPromisedNothing(string heard, string occasion) => Assert.Equal(occasion, Sayings.Occasion(heard));

    [Fact]
    public async Task ALetterIsAnsweredUnlessItsWriterIsBlocked()
    {
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        Task<HashObject> Write(TestClient client, string to) =>
            client.Ask("getEmail.php", ("requestType", "COMPOSED_MAIL"), ("emailTo", to), ("subject", "Hay"), ("message", "Well?"));
        var name = "";
        // Inside this lambda one is a pair of number and ruler, not the client of the same name
        // outside.
        test.Realm.Do(turn => name = Enumerable.Range(Rulers.FirstOther + 12000, 900).Select(id => (id, Rulers.Find(turn, id))).First(one => one.Item2 != null
            && Answers.IsAwake(turn, one.id)).Item2!.Name);
        await Write(one, name);
        test.Clock.Pass(200);
        var letters = await one.Ask("getEmail.php", ("requestType", "GET_ALL_MESSAGES_FOR_USER_INBOX"), ("boxType", "inbox"), ("maxmailid", 1), ("minmailid", -1));
        Assert.Equal("Re:Hay", letters.Children("message")[0].Value.Text("subject"));
        await Write(two, test.Realm.Players.Find(1)!.Name);
        // Blocking goes by a letter and reaches its writer. Number 3 has to be the letter that two
        // has just sent, so another letter written earlier in this test may change it.
        Assert.Equal(0,
            (await one.Ask("getEmail.php", ("requestType", "ACTION_ON_MESSAGES"),
                ("selectedAction", "blockUser"), ("selectedMessageIds", 3),
                ("boxType", "inbox"))).Int("error_code"));
        Assert.Equal(4202, (await Write(two, test.Realm.Players.Find(1)!.Name)).Int("error_code"));
    }

    /// <summary>His alliance's list says for how long he has not been there.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task ALeaderAnswersUnlessHeStaysAway(bool isAway)
    {
        var client = await test.Ruler();
        // Looks at the first member of each alliance and takes the first leader whose MayFall
        // agrees with isAway. An alliance without members yields no ruler and is passed over.
        var leader = test.Realm.Do(turn => Enumerable.Range(1, Bands.Count).Select(band => Rulers.Find(turn, Bands.Members(turn, band).FirstOrDefault()))
            .First(ruler => ruler != null && Bands.Of(turn, ruler.Id).Post == Bands.Leader && Offices.MayFall(turn, ruler) == isAway))!;
        await Say(client, 3, "Hello! Are you there?", leader.Name);
        test.Clock.Pass(Day);
        var lines = Lines(await Poll(client, 0), 3).Count(line => line.StartsWith($"{leader.Id}: ", StringComparison.Ordinal));
        await client.Ask("getEmail.php", ("requestType", "COMPOSED_MAIL"), ("emailTo", leader.Name), ("subject", "Hay"), ("message", "Well?"));
        test.Clock.Pass(Day);
        var inbox = await client.Ask("getEmail.php", ("requestType", "GET_ALL_MESSAGES_FOR_USER_INBOX"), ("boxType", "inbox"), ("maxmailid", 1), ("minmailid", -1));
        var letters = inbox.Children("message").Count(letter => letter.Value.Text("subject") == "Re:Hay");
        // A leader who is there answers the word once and the letter once; two full days bring
        // nothing from one who stays away.
        Assert.Equal(isAway ? (0, 0) : (1, 1), (lines, letters));
    }

    [Fact]
    public async Task PrivateWordsAreReadByNumberAndForgotten()
    {
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        var sent = await one.Ask("privatechat.php", ("type", "send"), ("recipient", 2), ("comment", "Only for you"));
        var list = await two.Ask("privatechat.php", ("type", "list"), ("conversationCount", 0));
        Assert.Equal((test.Player.Name, "Only for you"), (list.Text("players", "1", "playerName"), list.Text("data", "1", sent.Text("chatId"), "a0")));
        // Only words after lastChatId are given, and the list treats the pair recipient0 and
        // chatId0 in the same way. The later calls with conversationCount 0 claim to know nothing,
        // so an empty answer there proves that the words are gone.
        var more = await two.Ask("privatechat.php", ("type", "detail"), ("userId", 1), ("lastChatId", sent.Long("chatId")));
        Assert.Empty(more.Children("data"));
        Assert.Empty((await two.Ask("privatechat.php", ("type", "list"), ("conversationCount", 1), ("recipient0", 1), ("chatId0", sent.Long("chatId")))).Children("data"));
        await two.Ask("privatechat.php", ("type", "delete"), ("deleteCount", 1), ("recipient0", 1), ("chatId0", sent.Long("chatId")));
        Assert.Empty((await two.Ask("privatechat.php", ("type", "list"), ("conversationCount", 0))).Children("data"));
        await two.Ask("ignore.php", ("ignoreId", 1), ("set", 1));
        // Written after two has begun to ignore ruler 1, so it never shows up in his list.
        await one.Ask("privatechat.php", ("type", "send"), ("recipient", 2), ("comment", "Hello?"));
        Assert.Empty((await two.Ask("privatechat.php", ("type", "list"), ("conversationCount", 0))).Children("data"));
        Assert.Equal(test.Player.Name, (await two.Ask("ignore.php", ("act", "list"))).Text("list", "a0", "displayName"));
        test.Restart();
    }

    [Fact]
    public async Task TheRealmsLogTellsWhatAReportedRulerHasSaid()
    {
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        await Say(two, 1, "You are all thieves");
        await Say(one, 1, "Who says that?");
        await Say(two, 3, "I do", test.Player.Name);
        Assert.Equal(0, (await one.Ask("reportUserComments.php", ("userId", 2), ("ctype", 0), ("chatId", 0))).Int("error_code"));
        // The log joins what the reported ruler said to all and in private, in the order he said
        // it, and leaves out the words of the one who reports.
        Assert.Contains(test.Log, line => line.StartsWith("ruler 1 reports ", StringComparison.Ordinal) && line.EndsWith("You are all thieves | I do", StringComparison.Ordinal));
    }

    [Fact]
    public async Task MembersTalkAmongThemselves()
    {
        // This realm takes the place of the shared one here: with Demo the ruler belongs to an
        // alliance, which the number of at least 0 for channel 2 confirms.
        using var grown = new TestRealm(options => options with { Demo = true });
        var client = await grown.Ruler();
        var news = await Poll(client);
        Assert.True(news.Long("data", "nextNewests", "2") >= 0, string.Join('\n', grown.Log));
        await Say(client, 2, "Hello, friends!");
        grown.Clock.Pass(60);
        // Asked without a known number, the channel gives back his own line too, so two lines are
        // his greeting and one answer. On failure the realm's log is shown.
        var heard = Lines(await Poll(client), 2);
        Assert.True(heard.Length == 2, string.Join('\n', grown.Log));         // somebody has answered
    }
}
