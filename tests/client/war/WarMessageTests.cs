using System.Collections;

namespace Highmarch.Client.Tests;

/// <summary>What client and realm say to each other in the war.</summary>
public sealed class WarMessageTests : NewsTest
{
    /// <summary>A message in which each field has a value of its own.</summary>
    private static object Filled(Type type, ref int next)
    {
        if (type == typeof(string)) return $"text {next++}";
        if (type == typeof(bool)) return true;
        if (type.IsValueType) return Convert.ChangeType(next++, type, null);
        var message = Activator.CreateInstance(type)!;
        foreach (var field in type.GetProperties())
        {
            if (field.GetValue(message) is IList list)
                for (var i = 0; i < 2; i++) list.Add(Filled(field.PropertyType.GetGenericArguments()[0], ref next));
            else if (field.CanWrite && !field.Name.EndsWith("Specified", StringComparison.Ordinal)) field.SetValue(message, Filled(field.PropertyType, ref next));
        }
        return message;
    }

    private static T Filled<T>() where T : PBMessage
    {
        var next = 1;
        return (T)Filled(typeof(T), ref next);
    }

    private void Ask<T>(int cmd, int subcmd, Action<PBMsgReqAVA>? fill = null) where T : PBMessage, new()
    {
        var answer = Filled<T>();
        Server.Messages["ava.php"] = answer;
        T? read = null;
        WarRequests.Ask<T>(cmd, subcmd, fill, reply => read = reply);
        Settle();
        Assert.Equal((cmd, subcmd), (Server.Message<PBMsgReqAVA>("ava.php").cmd, Server.Message<PBMsgReqAVA>("ava.php").subcmd));
        Assert.Equal(answer.ToBytes(), read!.ToBytes());
        Assert.NotEmpty(answer.ToBytes());
    }

    [Fact]
    public void EachCommandIsAskedAndItsAnswerRead()
    {
        Ask<PBMsgAVAEvent>(1, 1);
        Ask<PBMsgAVATroop>(1, 2);
        Ask<PBMsgAVASeed>(1, 3);
        Ask<PBMsgAVAStats>(1, 4);
        Ask<PBMsgAvaMatchMakingResult>(1, 5);
        Ask<PBMsgAVAScoreRank>(1, 6, request => request.scoreRank = new() { page = 2, pageSize = 10 });
        Ask<PBMsgAVAResult>(1, 7, request => request.avaResult = new() { previous = 1 });
        Ask<PBMsgAVAReward>(1, 8);
        for (var order = 9; order <= 11; order++) Ask<PBMsgAvaTroopStatus>(1, order);
        Ask<PBMsgAVAMap>(2, 1, request => request.map = new() { blocks = { 1, 17, 256 } });
        Assert.Equal([1, 17, 256], Server.Message<PBMsgReqAVA>("ava.php").map!.blocks);
        Ask<PBMsgAVATileInfo>(2, 2);
        Ask<PBMsgAvaTileTroops>(2, 3);
        Ask<PBMsgAVAMapCache>(2, 4, request => request.map = new());
        Assert.Equal("\b\u0002\u0010\u0004\"\0", System.Text.Encoding.ASCII.GetString(Server.Message<PBMsgReqAVA>("ava.php").ToBytes()));
        Ask<PBMsgAVAMarch>(3, 1);
        Ask<PBMsgAVAMarchList>(3, 2);
        Ask<PBMsgAVAMarch>(3, 3, request => request.updateMarchInfo = new() { marchId = 5 });
        Ask<PBMsgAVAMarch>(3, 5, request => request.recallMarchId = 5);
        Ask<PBMsgAvaIncommingAttackList>(3, 4);
        Ask<PBMsgAVAMarchLineList>(3, 7);
        foreach (var list in (int[])[3, 4]) Ask<PBMsgAVALeaderBoard>(6, list);
        foreach (var list in (int[])[2, 3]) Ask<PBMsgAVAShare>(7, list);
        foreach (var list in (int[])[4, 6]) Ask<PBMsgAvaDeletedSharedTile>(7, list);
        Ask<PBMsgAvaAssignKnight>(8, 1);
        Ask<PBMsgAvaUnAssignKnight>(8, 2);
        Ask<PBMsgAvaSpeedUp>(9, 1);
    }

    [Fact]
    public void WhatHasADoorOfItsOwnIsAskedThere()
    {
        Post<PBMsgAvaBuffList>("avaBuffList.php", null);
        Post<PBMsgAVARelocate>("avaRelocate.php", new PBMsgReqAVARelocate { itemId = 6801 });
        Assert.Equal(new byte[] { 8, 0x91, 0x35 }, Server.Message<PBMsgReqAVARelocate>("avaRelocate.php").ToBytes());      // chance chooses the tile: no place is sent
        Post<PBMsgReqAVAItemUse>("avaBuffItemUse.php", new PBMsgReqAVAItemUse { itemId = 6850 });
        Post<PBMsgAVALeagueLeaderboard>("leagueSeason.php", new PBMsgReqAVALeagueLeaderboard { act = 1, pageNo = 1, leagueNo = 2 });
        Post<PBMsgAVALeagueUserInfoLeaderboard>("leagueSeason.php", new PBMsgReqAVALeagueLeaderboard { act = 3, pageNo = 1, leagueNo = 1 });
        Post<PBMsgAVALeagueLeaderboardReward>("leagueSeasonReward.php", new PBMsgReqAVALeagueLeaderboardReward());

        void Post<T>(string endpoint, PBMessage? request) where T : PBMessage, new()
        {
            var answer = Filled<T>();
            Server.Messages[endpoint] = answer;
            T? read = null;
            WarRequests.Post<T>(endpoint, request, reply => read = reply);
            Settle();
            Assert.Equal(answer.ToBytes(), read!.ToBytes());
        }
    }

    [Fact]
    public void OneMarchBecomesOneOfTheList()
    {
        var march = Filled<PBMsgAVAMarch.MarchInfo>();
        var listed = PBMessage.FromBytes<PBMsgAVAMarchList.MarchInfo>(march.ToBytes());
        Assert.Equal(march.ToBytes(), listed.ToBytes());
        Assert.Equal((march.marchId, march.isWin, march.rallyAttackInfo!.rallyPlayerList[1].unitlist[1].count, 0),
            (listed.marchId, listed.isWin, listed.rallyAttackInfo!.rallyPlayerList[1].unitlist[1].count, listed.fromPlayerSkinId));
        // What only the list tells arrives all the same.
        Assert.Equal(7, PBMessage.FromBytes<PBMsgAVAMarchList.MarchInfo>(PBMessage
            .FromBytes<PBMsgAVAMarch.MarchInfo>(new PBMsgAVAMarchList.MarchInfo { fromPlayerSkinId = 7 }.ToBytes())
            .ToBytes()).fromPlayerSkinId);
    }

    [Fact]
    public void WhatIsUnderWayIsNotAskedTwiceAndOnlyTheLastPageCounts()
    {
        var done = "";
        for (var i = 1; i <= 2; i++) WarRequests.Order(3, 5, null, () => done += "recalled ", once: "recall");
        Assert.True(WarRequests.IsUnderWay("recall"));
        for (var page = 1; page <= 2; page++)
        {
            var asked = page;
            WarRequests.Ask<PBMsgAVAShare>(7, 2, null, reply => done += $"{asked}:{reply == null} ", latest: "page");
        }
        Settle();
        Assert.Equal(("recalled 2:True ", false), (done, WarRequests.IsUnderWay("recall")));
        Server.Bytes = System.Text.Encoding.ASCII.GetBytes(DESHelper.DESEnCodeBytes_AES(In(new PBMsgResponse { error_code = 7 })));
        WarRequests.Order(3, 5, null, () => done = "", once: "recall");
        Settle();
        Assert.Equal((false, false), (WarRequests.IsUnderWay("recall"), Dialog == ""));     // refused: the player is told, and can try again
    }
}
