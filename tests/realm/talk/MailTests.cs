/*
 * Plays rulers' clients against a test realm and checks its letters, chat lines and whispers:
 * delivery, gifts, the limits of a box and the limits on how fast one may write. The helpers
 * Letters, Write and News send what a client would ask, while Mail.Send, Talk.Say and Talk.Whisper
 * inside test.Realm.Do put in whole crowds of messages without one. Expected ids count up within
 * each ruler's box and begin with the welcome letter, which has id 1 and holds a gift.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

public sealed class MailTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so every test has its own realm and the ids begin
    /// anew.
    /// </summary>
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Letters with ids up to known are left out, so 1 skips the welcome. One reply need not hold
    /// the whole box: of 501 letters the first 100 come, and a later part needs a higher known.
    /// </summary>
    private static async Task<IReadOnlyList<HashObject>> Letters(TestClient client, string box, int known = 0) =>
        [.. (await client.Ask("getEmail.php", ("requestType", "GET_ALL_MESSAGES_FOR_USER_INBOX"), ("boxType", box), ("maxmailid", known), ("minmailid", -1)))["message"]
            .Children()
            .Select(letter => letter.Value)];

    private static Task<HashObject> Write(TestClient client, string to, string subject, string text) =>
        client.Ask("getEmail.php", ("requestType", "COMPOSED_MAIL"), ("emailTo", to), ("subject", subject), ("message", text));

    /// <summary>
    /// Sends the highest ids the client knows of both boxes and joins the two flags of the reply,
    /// received first. Callers compare without regard to case.
    /// </summary>
    private static async Task<string> News(TestClient client, int received, int sent)
    {
        var news = await client.Ask("updateSeed.php", ("maxInboxId", received), ("maxSendId", sent));
        return $"{news.Text("hasNewReceiveMail")} {news.Text("hasNewSentMail")}";
    }

    [Fact]
    public async Task ALetterReachesItsReaderAndACopyStays()
    {
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        var reader = test.Realm.Players.Find(2)!.Name;
        Assert.Equal("True False", await News(two, 0, 0), ignoreCase: true);       // the realm's welcome
        Assert.Equal("False False", await News(two, 1, 0), ignoreCase: true);
        // The name in capitals must still find its reader, and 40 letters of subject are sent to
        // see them cut to 36.
        Assert.True((await Write(one, reader.ToUpperInvariant(), new string('s', 40), "Hello\nyou")).Text("ok") != "");
        Assert.Equal("True False", await News(two, 1, 0), ignoreCase: true);
        Assert.Equal("True True", await News(one, 0, 0), ignoreCase: true);
        var letter = Assert.Single(await Letters(two, "inbox", 1));
        Assert.Equal((2, 1, test.Player.Name, new string('s', 36), "Hello\nyou"),
            (letter.Int("messageId"), letter.Int("fromUserId"), letter.Text("displayName"), letter.Text("subject"), letter.Text("boxContent", "messageBody")));
        var copy = Assert.Single(await Letters(one, "outbox"));
        Assert.Equal((reader, 2, 1), (copy.Text("displayName"), copy.Int("toUserId"), copy.Int("messageRead")));
        Assert.Empty(await Letters(two, "sysbox"));
        test.Restart();
    }

    [Fact]
    public async Task AGiftIsClaimedOnceWithinTenDays()
    {
        var client = await test.Ruler();
        var before = test.Player.Items(1);
        Task<HashObject> Claim(int id) => client.Ask("claimMessageRewards.php", ("messageId", id), ("isSysbox", 0));
        Assert.Equal("0", (await Letters(client, "inbox"))[0].Text("claimStatus"));
        await Claim(1);
        Assert.Equal(before + 5, test.Player.Items(1));
        Assert.Equal(4200, (await Claim(1)).Int("error_code"));
        // This is letter 2, with seven of item 1. Ten days are 10 * 86,400 = 864,000 seconds, so
        // the claim comes a second too late and the count stays at before + 5.
        test.Realm.Do(turn => Mail.Send(turn, 0, 1, "Late", "", new Dictionary<int, long> { [1] = 7 }));
        test.Clock.Pass(864_001);
        Assert.Equal(Refusal.Gone, (await Claim(2)).Int("error_code"));
        Assert.Equal(before + 5, test.Player.Items(1));
    }

    [Fact]
    public async Task TheNewestLettersStay()
    {
        var client = await test.Ruler();
        // The welcome is letter 1, so these become 2 to 506. The 500 newest stay, 7 to 506, and
        // letter 1 beside them; the first hundred are therefore 1 and 7 to 105.
        test.Realm.Do(turn =>
        {
            for (var i = 0; i < 505; i++) Mail.Send(turn, 0, 1, "n" + i, "");
        });
        var first = await Letters(client, "inbox");
        Assert.Equal((100, 1, 7, 105), (first.Count, first[0].Int("messageId"), first[1].Int("messageId"), first[^1].Int("messageId")));       // the welcome holds a gift
        Assert.Equal(506, (await Letters(client, "inbox", 500))[^1].Int("messageId"));
    }

    /// <summary>Thirty accounts are signed up as quickly as one: what they send takes the places of one another.</summary>
    [Fact]
    public async Task ManyStrangersPushNoFriendsWordsOut()
    {
        var client = await test.Ruler();
        var lines = test.Realm.Do(turn =>
        {
            Mail.Send(turn, 2, 1, "from a friend", "");
            Talk.Say(turn, Talk.All, 2, "from a friend");
            // Thirty senders, 3 to 32, write 20 letters and 20 lines each. If simply the oldest
            // went first, the friend's words would be lost, as they were sent before all of these.
            for (var i = 0; i < 600; i++)
            {
                Mail.Send(turn, 3 + i % 30, 1, "n" + i, "");
                Talk.Say(turn, Talk.All, 3 + i % 30, "n" + i);
            }
            return Talk.Above(turn, Talk.All, 0, 0).Select(line => line.Line.Text("text")).ToList();
        });
        Assert.Contains(await Letters(client, "inbox"), letter => letter.Text("subject") == "from a friend");
        Assert.Equal((true, 120), (lines.Contains("from a friend"), lines.Count));
        Assert.Equal("n599", lines[^1]);
    }

    /// <summary>Each of them alone has his limit, but there may be thousands.</summary>
    [Fact]
    public async Task WhatManyWhisperToOneHasALimit()
    {
        await test.Ruler();
        var heard = test.Realm.Do(turn =>
        {
            for (var i = 0; i < 3; i++) Talk.Whisper(turn, 2, 1, "from a friend");
            // 300 strangers with four whispers each make 1,203 together with the friend's three.
            // The 203 that go must all be strangers', since he still has three.
            for (var i = 0; i < 1200; i++) Talk.Whisper(turn, 3 + i % 300, 1, "n" + i);
            return Talk.From(turn, 1).Children().Select(speaker => (speaker.Key, speaker.Value.Table.Count)).ToList();
        });
        Assert.Equal(1000, heard.Sum(speaker => speaker.Count));
        Assert.Contains(("2", 3), heard);
    }

    /// <summary>Gifts stay while they can be claimed, however many letters come.</summary>
    [Fact]
    public async Task NobodyPushesGiftsOutOfABox()
    {
        var client = await test.Ruler();
        // One filling is more than the 500 plain letters a box keeps. The first gives ids 2 to
        // 521, of which 22 to 521 stay; the second gives 522 to 1041.
        void Fill() => test.Realm.Do(turn =>
        {
            for (var i = 0; i < 520; i++) Mail.Send(turn, 0, 1, "n" + i, "");
        });
        Fill();
        Assert.Equal([1, 22], (await Letters(client, "inbox")).Take(2).Select(letter => letter.Int("messageId")));
        Assert.Equal(0, (await client.Ask("claimMessageRewards.php", ("messageId", 1), ("isSysbox", 0))).Int("error_code"));
        Fill();
        // Once its gift is claimed, letter 1 is pushed out like any other, and the box begins with
        // 1041 - 499 = 542.
        Assert.Equal(542, (await Letters(client, "inbox"))[0].Int("messageId"));
    }

    [Fact]
    public async Task WhoWritesTooMuchHasToWait()
    {
        var one = await test.Ruler();
        await test.Ruler("device-two");
        var reader = test.Realm.Players.Find(2)!.Name;
        // Counts how often say goes through before it is refused with NotBefore. Other error codes
        // count as sent, and a hundred tries without that refusal give int.MaxValue, which fails
        // the comparison.
        async Task<int> Most(Func<Task<HashObject>> say)
        {
            for (var sent = 0; sent < 100; sent++)
                if ((await say()).Int("error_code") == Refusal.NotBefore) return sent;
            return int.MaxValue;
        }

        Assert.Equal(20, await Most(() => Write(one, reader, "", "again")));
        Assert.Equal(20, await Most(() => one.Ask("sendChat.php", ("ctype", 1), ("comment", "again"))));
        // The count outlives a restart, so the very first try is refused. After 300 seconds one
        // letter is free again, not all twenty.
        test.Restart();
        one = new(one, test.Realm.SubDomain);
        Assert.Equal(0, await Most(() => Write(one, reader, "", "again")));
        test.Clock.Pass(300);
        Assert.Equal(1, await Most(() => Write(one, reader, "", "again")));
    }

    [Fact]
    public async Task ARulerWithoutAnAllianceIsInvitedOnce()
    {
        var client = await test.Ruler();
        test.Clock.Pass(1300);
        await client.Ask("updateSeed.php");
        // The long wait gives a second invitation time to come, which Assert.Single would then
        // catch.
        test.Clock.Pass(100_000);
        var invitation = Assert.Single(await Letters(client, "inbox", 1), letter => letter.Int("messageType") == 1);
        Assert.NotEqual(0, invitation.Int("fromAllianceId"));
        Assert.False(Rulers.IsPlayer(invitation.Int("fromUserId")));
    }

    [Fact]
    public async Task NobodyInvitesInThePlayersNameWhoLeadsThere()
    {
        var (client, _) = (await test.Ruler(), await test.Ruler("device-two"));
        test.Realm.Do(turn =>
        {
            var home = Rulers.Find(turn, 1)!.Places[0];
            var band = Bands.Find(turn, Bands.At(home.X, home.Y))!;
            // The old leader first joins his own band again without the rank, then player 2 joins
            // as leader. The check within the turn makes sure a player leads before the time for
            // invitations passes.
            Bands.Join(turn, band.Leader, band.Id);
            Bands.Join(turn, 2, band.Id, Bands.Leader);
            Assert.Equal(2, Bands.Find(turn, band.Id)!.Leader);
        });
        test.Clock.Pass(1300);
        Assert.DoesNotContain(await Letters(client, "inbox"), letter => letter.Int("messageType") == 1);
    }

    [Fact]
    public async Task AGrownRulerHasOneLetterOfEachKind()
    {
        using var grown = new TestRealm(options => options with { Demo = true });
        var client = await grown.Ruler();
        var letters = await Letters(client, "inbox");
        var codes = letters.Select(letter => letter.Text("giftCode")).Where(code => code != "").ToList();
        Assert.NotEmpty(codes);
        // The code stands on both sides so that a failure names the one that was refused.
        foreach (var code in codes) Assert.Equal((code, 0), (code, (await client.Ask("exchangeCode.php", ("giftCode", code)))["result"]!.Int("status")));
        Assert.Contains(letters, letter => letter.Text("boxContent", "destination") != "");
        Assert.Equal(2, letters.Count(letter => letter.Int("messageType") == 1));
        Assert.True(letters.Count(letter => letter["itemRewards"] != null) >= 2);
    }
}
