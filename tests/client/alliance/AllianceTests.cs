/*
 * Checks how Alliance.Instance turns the server's answers and the seed into the player's alliance,
 * its members, officers, relations and rights. The constructor routes the two main endpoints to
 * the constants Info and Members and initialises the shared instance with the seed; Load then asks
 * for both and settles. Most tests start from that state, change one thing by a request or a new
 * seed, and compare short strings such as "2:3", user 2 in office 3. Some also count the requests
 * sent after a noted point, to see whether the alliance was asked for anew.
 */
namespace Highmarch.Client.Tests;

/// <summary>The player's alliance, as the server's answers make it.</summary>
public sealed class AllianceTests : NetTest
{
    /// <summary>
    /// Holds odd cases on purpose: limits of 0, alliance 5 as both friend and foe, alliance 7 in
    /// two lists, and a count whose key "x" is no number.
    /// </summary>
    private const string Info = """
        {"ok":true,"inAlliance":true,"userOfficerType":1,
         "allianceInfo":{"allianceId":12,"allianceName":"Iron","members":3,"recrutingmode":0,"levelLimit":0,"mightLimit":50000,"emblem":{"curBanner":"8A1F2B","curStyle":3},"eap":70,"cap":90,"level":4},
         "pendingApprovals":{"4711":{"fbuid":9,"name":"Ann"}},
         "officers":[{"id":1,"name":"Me","type":1},{"id":2,"name":"Bo","type":4}],
         "diplomaticAlliances":{"allianceId":12,"friendly":[{"allianceId":5}],"hostile":[{"allianceId":5},{"allianceId":6}],"friendlyToThem":[{"allianceId":7}],"friendlyToYou":[{"allianceId":7}]},
         "personalInfo":{"unclaimed":5,"eap":8,"count":{"101":3,"x":5}}}
        """;
    /// <summary>
    /// Bo holds office 3 here but 4 in Info, and Cy has an empty login time and gaps in his
    /// provinces.
    /// </summary>
    private const string Members = """
        {"ok":true,"currentPage":1,"noOfPages":1,"allianceId":12,"allianceName":"Iron","memberCount":3,"userOfficerType":1,
         "memberInfo":[{"userId":1,"name":"Me","positionType":1},{"userId":2,"name":"Bo","positionType":3},{"userId":3,"name":"Cy","positionType":4,"lastLoginTS":"","provinceIds":"3,,7, ","mvp":true}]}
        """;

    private readonly HashObject seed;

    public AllianceTests()
    {
        seed = GameMain.Instance.getSeed();
        Server.Answer = endpoint => endpoint switch { "allianceGetInfo.php" => Info, "allianceGetMembersInfo.php" => Members, _ => """{"ok":true}""" };
        Alliance.Instance.init(seed);
    }

    private static Alliance Mine => Alliance.Instance;

    /// <summary>
    /// Writes members as user:office in the order of the list, so a change of order shows as well.
    /// The list must not be null.
    /// </summary>
    private static string Offices(AllianceMemberVO[]? list) => string.Join(' ', list!.Select(member => $"{member.userId}:{member.positionType}"));

    private void Load()
    {
        Mine.reqAllianceInfo();
        Mine.reqAllianceMemberList(1, null);
        Settle();
    }

    [Fact]
    public void ANewAllianceHasNoNameUntilItWasAskedFor()
    {
        // The seed brings the id and the office but no name, so the data counts as dirty until a
        // name is set.
        seed.Make("players", "u" + Datas.Instance.tvuid()).Add(new System.Collections.Hashtable { ["a"] = 12, ["officerType"] = 3, ["mvp"] = 1 });
        Mine.updateSeed(seed);
        Assert.Equal((12, 3, true, "", true), (Mine.MyAllianceId(), Mine.MyOfficerType(), Mine.MyIsMVP, Mine.MyAllianceName(), Mine.MyAllianceDataDirty()));
        Mine.SetMyAlliance(12, "Iron", 3);
        Assert.Equal(("Iron", false), (Mine.MyAllianceName(), Mine.MyAllianceDataDirty()));
        // Id 0 means no alliance and wins over the name and office given with it; the seed is
        // cleared too.
        Mine.SetMyAlliance(0, "Iron", 3);
        Assert.Equal((0, "", 0), (Mine.MyOfficerType(), Mine.MyAllianceName(), _Global.INT32(seed.At("player", "allianceId"))));
    }

    /// <summary>Who founds or leaves an alliance reads at once where he fights, not with the next minute's answer.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void AnotherAllianceHasAnotherWar(bool hasSchedule, int asked)
    {
        if (hasSchedule) GameMain.Ava.Event.OnAvaEventOK(new() { allianceRegion = AvaEvent.NoRegion });
        Settle();
        var before = Server.Asked.Count;
        Mine.SetMyAlliance(12, "Iron", 3);
        // The same alliance with another office is no other alliance, so one request is expected
        // and not two; without a schedule there is none.
        Mine.SetMyAlliance(12, "Iron", 4);
        Settle();
        Assert.Equal(asked, Server.Asked.Skip(before).Count(request => request.Endpoint == "ava.php"));
    }

    [Fact]
    public void TheAnswerFillsAllianceOfficersAndPoints()
    {
        Load();
        var record = Mine.myAlliance!;
        // A level limit of 0 becomes 1, the lowest level, and the recruiting mode 0 becomes true.
        Assert.Equal(("Iron", 1, 50000L, true, 3), (record.name, record.minLevelCanJoin, record.minMightCanJoin, record.joinCheckMode, record.emblem!.style));
        Assert.Equal((4711, "Ann"), (Mine.pendingApprovals![0].userId, Mine.pendingApprovals[0].name));
        // Status 1 is friendly, 2 hostile and 3 an offer from either side. Alliances 5 and 7
        // appear twice, since the list keeps an entry for each list they came from.
        Assert.Equal("1:5 2:5 2:6 3:7 3:7", string.Join(' ', Mine.dipAllianceList!.Select(other => $"{other.status}:{other.allianceId}")));
        Assert.Equal("1:1 2:3", Offices(Mine.allianceOfficers));     // the list of members knows better
        Assert.Equal((70L, 90L, 4, 8L),
            (GameMain.Ava.Alliance.ExpendablePoint, GameMain.Ava.Alliance.CumulatePoint, GameMain.Ava.Alliance.Level, GameMain.Ava.Player.ExpendablePoint));
        // The entry with the key "x" is left out, because an item's id must be a number.
        Assert.Equal([new(101, 3)], GameMain.Ava.Player.ItemTimes);
        var last = Mine.Members![2];
        // An empty login time becomes -1, and "3,,7, " gives 3 and 7 without the empty parts.
        Assert.Equal((-1, "3 7", true), (last.lastLoginTS, string.Join(' ', last.provinceIds), last.isMVP));
    }

    [Fact]
    public void WhoIsInNoAllianceKeepsNothingOfTheOldOne()
    {
        Load();
        // Loaded first and then denied: everything from the first answer must be gone, and the
        // callback must still be called.
        Server.Answer = _ => """{"ok":true,"inAlliance":false}""";
        var told = false;
        Mine.reqAllianceInfo(() => told = true);
        Settle();
        Assert.True(told
            && Mine is { myAlliance: null, Members: null, allianceOfficers: null, dipAllianceList: null }
            && seed["allianceDiplomacies"] == null
            && Mine.MyAllianceId() == 0);
    }

    /// <summary>An open screen follows what others do.</summary>
    [Theory]
    [InlineData(12, 1, "4711", false)]
    [InlineData(12, 3, "4711", true)]       // another office
    [InlineData(12, 1, "4711,4712", true)]  // one more applicant
    [InlineData(12, 1, "4712", true)]       // one has his answer, and another has come
    [InlineData(0, 0, "", true)]
    public void NewsOfThePlayersPlaceBringTheAllianceAnew(int band, int office, string applicants, bool isAsked)
    {
        Load();
        var before = Server.Asked.Count;
        // After Load the player is in alliance 12 with office 1 and applicant 4711. Applicants are
        // compared by id and not by number: 4712 in place of 4711 is news, though there is still
        // one.
        seed.Make("players", "u" + Datas.Instance.tvuid()).Add(new System.Collections.Hashtable { ["a"] = band, ["officerType"] = office, ["applicants"] = applicants });
        Mine.updateSeed(seed);
        Settle();
        Assert.Equal(isAsked, Server.Asked.Skip(before).Any(request => request.Endpoint == "allianceGetInfo.php"));
    }

    /// <summary>
    /// In the first row Cy held office 4 and falls to 6 when Bo gets it. In the last Bo becomes
    /// leader, and the old leader, the player himself, falls to 6.
    /// </summary>
    [Theory]
    [InlineData(2, 4, "1:1 2:4 3:6")]       // one holder: the old one steps down
    [InlineData(3, 3, "1:1 2:3 3:3")]       // many may be officers
    [InlineData(2, 1, "1:6 2:1 3:4")]       // the lead is given away
    public void AnOfficeHasItsHolders(int who, int office, string after)
    {
        Load();
        Mine.reqAllianceSetMembersPosition(who, office, null);
        Settle();
        Assert.Equal(after, Offices(Mine.Members));
        Assert.Equal(office == 1 ? 6 : 1, Mine.MyOfficerType());
        // Giving the lead away must also change the leader's name in the alliance's record.
        if (office == 1) Assert.Equal(Mine.Members!.Single(member => member.userId == who).name, Mine.myAlliance!.leaderName);
        Assert.Equal($"memberId={who} newOfficerType={office} mvp=0", Server.Own("alliancePosition.php"));
    }

    /// <summary>
    /// Office 6 is that of a plain member, so whoever falls to it leaves the list of officers. User
    /// 9 is not among the loaded members; his name isn't known here, and the alliance is asked for
    /// again.
    /// </summary>
    [Theory]
    [InlineData(2, 4, "1:1 2:4", false)]
    [InlineData(3, 1, "2:3 3:1", false)]     // the old leader is no officer any more
    [InlineData(9, 3, "1:1 2:3", true)]      // his page is not loaded: the server knows him
    public void OfficersAreThoseWithAnOffice(int who, int office, string after, bool isAsked)
    {
        Load();
        var before = Server.Asked.Count;
        Mine.reqAllianceSetMembersPosition(who, office, type => Mine.addLeaderbyId(who, type));
        Settle();
        Assert.Equal(isAsked, Server.Asked.Skip(before).Any(request => request.Endpoint == "allianceGetInfo.php"));
        if (!isAsked) Assert.Equal(after, Offices(Mine.allianceOfficers));
    }

    [Fact]
    public void WhoIsSentAwayFreesHisOffice()
    {
        Load();
        // Cy was the only holder of office 4; the count of members drops from 3 to 2 together with
        // it.
        Mine.reqAllianceRemoveMember(3, 4, 0, null);
        Settle();
        Assert.Equal((0, 2), (Mine.FindMemberCountByOfficer(4), Mine.myAlliance!.membersCount));
    }

    [Fact]
    public void AListFollowsTheServersOrderOrTheRanks()
    {
        // The answer reads this variable when it is asked for, so emptying it below takes the
        // server's order out of the second answer.
        var order = ""","allianceorder":[7,3]""";
        Server.Answer =
            _ => $$"""{"ok":true,"recordsPerPage":20,"otherAlliances":[{"allianceId":3,"ranking":2},{"allianceId":5,"ranking":1},{"allianceId":7,"ranking":3}]{{order}}}""";
        var seen = "";
        void See(HashObject _, AllianceVO[] page) => seen += string.Join(' ', page.Select(other => $"{other.topIndex}:{other.allianceId}")) + "; ";
        // Page 3 with 20 to a page starts at 2 * 20 + 1 = 41. The order names 7 and 3; alliance 5,
        // which it leaves out, follows at the end.
        Mine.reqAllianceGetOtherInfO("level", 3, See);
        Settle();
        order = "";
        // Without a page and an order the alliances are sorted by their ranking, which also serves
        // as their index.
        Mine.reqAllianceGetOtherInfO("might", -1, See);
        Settle();
        Assert.Equal("41:7 42:3 43:5; 1:5 2:3 3:7; ", seen);
    }

    [Fact]
    public void RightsFollowTheServersTableAndMissingRowsHaveNone()
    {
        // These are the rights in force before a table from the server has come.
        Assert.Equal("True False True False", $"{Can(1, 17)} {Can(2, 9)} {Can(2, 10)} {Can(6, 0)}");
        var table = new HashObject();
        table["1"] = List(1, 2, 3);
        table["4"] = List(6, 19);
        // The table counts from 1: the number 3 grants right 2 but not 3, and 6 grants right 5.
        // Office 2 has no row now and loses what it had above.
        AllianceRights.UpdateBySeed(table);
        Assert.Equal("True False True False False", $"{Can(1, 0)} {Can(1, 3)} {Can(4, 5)} {Can(2, 0)} {Can(6, 0)}");

        static bool Can(int office, int right) => AllianceRights.IsHaveRights(office, (AllianceRights.RightsType)right);
        static HashObject List(params int[] numbers)
        {
            var list = new HashObject();
            for (var i = 0; i < numbers.Length; i++) list.Add("a" + i, numbers[i]);
            return list;
        }
    }

    [Fact]
    public void OtherAlliancesAreFriendsFoesOrNothing()
    {
        Load();
        // The player's own alliance 12 counts as friendly. Alliance 5 is in both lists and
        // friendship wins; 7 has only an offer pending; 8 is in no list, and 0 is no alliance.
        string[] told = [.. new[] { 12, 5, 6, 7, 8, 0 }.Select(id => AllianceVO.getAllianceDiplomacy(99, id))];
        Assert.Equal(new[] {
            "relationFriendly", "relationFriendly", "relationHostile", "statusPending", "relationNeutral",
            "relationNeutral" }.Select(key => Datas.getArString("Alliance." + key)), told);
    }

    [Fact]
    public void ACallForGoodsNamesThem()
    {
        // The place in Res tells the kind: 2000 at index 1 is food, 350 at index 4 is ore. The
        // zeros stay in ResValues but are left out of the sentence.
        var call = new AllianceRequest { city = new() { x = 3, y = 4 }, Type = Constant.AllianceRequestType.RESOURCE, Res = [0, 2000, 0, 0, 350] };
        Assert.Equal(("0,2000,0,0,350", 2350L), (call.ResValues(), call.Sum()));
        Assert.Equal($"I need {_Global.NumSimlify(2000)} Food,{_Global.NumSimlify(350)} Ore at (3,4).", call.ToString());
        // A list too short to hold all the kinds gives an empty text instead of failing.
        Assert.Equal("", AllianceRequest.ResString([1, 2]));
    }
}
