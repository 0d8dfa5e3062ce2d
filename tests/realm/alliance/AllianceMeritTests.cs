/*
 * Puts one ruler into alliance 7 of a fresh test realm and checks two things he can do for it
 * through client orders. The leaderboard scenario writes a large gift straight into his record and
 * then reads the ranking page by page. The help scenario takes a call for help out of the alliance
 * chat and answers it with the values found there. Both go through Member, which gets the client
 * before it joins him.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>What a member does for his alliance counts: his gifts, and his help for those who don't play.</summary>
public sealed class AllianceMeritTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    private async Task<TestClient> Member()
    {
        var client = await test.Ruler();
        test.Realm.Do(turn => Bands.Join(turn, 1, 7));
        return client;
    }

    private static Task<HashObject> Chat(TestClient client) =>
        client.Ask("getChat.php", ("ctype", 1), ("ctypeId", 1), ("curNewest1", 0), ("curNewest2", 0), ("curNewest3", 0), ("curNewest5", 0), ("sid", 1));

    [Fact]
    public async Task MembersHavePlacesByTheirGifts()
    {
        var client = await Member();
        test.Realm.Do(turn => turn.Player(1)!.Own.Set(1_000_000, "gifts", "given"));
        async Task<PBMsgLeaderboard> Page(int page) =>
            PBMessage.FromBytes<PBMsgLeaderboard>((await client.Send("allianceLeaderboardDonate.php",
                new PBMsgReqLeaderboard { leaderboardType = 9, page = page, pageSize = 10 }.ToBytes())).Bytes(4));
        // A million given is meant to top the other members' gifts, so he must stand first both in
        // his own position and in the list.
        var first = await Page(1);
        Assert.Equal((1, 1_000_000L, 10, 1), (first.position, first.score, first.data.Count, first.data[0].userId));
        Assert.Equal(first.data.Select(place => place.score).OrderDescending(), first.data.Select(place => place.score));
        // Rounds up to the last page: with a total of 23 this asks for page 3 and expects 3
        // entries. A total of 20 gives page 2 with 10 entries, where a plain remainder would
        // expect 0.
        var last = await Page((first.total - 1) / 10 + 1);
        Assert.Equal((first.total - 1) % 10 + 1, last.data.Count);
        Assert.True(last.data[^1].score <= first.data[^1].score);
    }

    [Fact]
    public async Task APlayerIsAskedForHelpByOthers()
    {
        var client = await Member();
        await client.Ask("getSeed.php");
        test.Clock.Pass(121);
        // The call travels as comma-separated text in a3: part 0 is the ruler who asks, parts 2 to
        // 6 go back unchanged in giveHelp. Single fails unless exactly one line is marked "1" in
        // a10.
        var call = (await Chat(client)).At("data", "newChats", "2")!.Select(line => line.Value).Single(line => line.Text("a10") == "1").Text("a3").Split(',');
        async Task<int> Give(string ruler) => (await client.Ask("allianceHelp.php",
            ("htype", "giveHelp"), ("inviterId", ruler), ("cid", call[2]), ("dtype", call[3]), ("dstype", call[4]), ("did", call[5]), ("dlv", call[6]))).Int("error_code");
        // Tuple parts run from left to right, and that matters: the same call is answered twice,
        // so the first help succeeds and the second is refused with 1901.
        Assert.Equal((Constant.ErrorCode.HasLeft, 0, 1901), (await Give("1"), await Give(call[0]), await Give(call[0])));
    }
}
