/*
 * Follows an army from the choice in MarchDataManager to the request and on to the change in March
 * and Barracks. Compose fills the manager as the screens would, check2Next gives the text of what
 * is missing or an empty string, and SendMarch sends or stops with a message. Answers arrive while
 * Settle runs, so a test can change the city, the clock or the map between the choice, the order
 * and its answer. Marches of the war go through the same manager, but have their own check and
 * take their troops from elsewhere.
 */
using Troop = Highmarch.Rules.DataTable.Troop;

namespace Highmarch.Client.Tests;

/// <summary>A march is composed, leaves, and its answer finds the ruler busy with something else.</summary>
public sealed class SendingTests : NewsTest
{
    private const int Home = 101, Away = 201, Soldier = 5;

    private static MarchDataManager Composed => MarchDataManager.Instance;

    public SendingTests()
    {
        Load<GDS_Troop, Troop>($"ID={Soldier} Type=3 TIER=1 SPEED=300 AVA_SPEED=300 LOAD=10 MIGHT=2 TAP=1 CITY=11111 TRAINABLE=1");
        // 15_3 allows three marches, and 8_100 lets a hundred soldiers go in each: the cases with
        // 101 and 250 soldiers rest on these numbers.
        TableText.Load<GDS_Building, DataTable.Building>(GameMain.GdsManager.GetGds<GDS_Building>()!, "ID=12 LEVEL=2 EFFECT=15_3*8_100");
        // The outgoing marches with status 0 are Home's three free slots, and a march that leaves
        // takes its id from them. Buildings are kept under keys by their order: 12 is a0 and 7 is
        // a1, and tests take them away by these keys.
        Grow("""
            {"cities":[[101,"Home",400,400,1,0,1],[201,"Away",410,400,1,0,2]],"buildings":{"city101":[[12,2,1,1],[7,1,2,2]],"city201":[[12,2,1,1]]},"carmotweight":1,
            "units":{"city101":{"unt5":1000},"city201":{"unt5":70}},"knights":{"city101":{"knt7":{"knightId":7,"knightStatus":"1","knightName":"Ada"}}},"player":{"userId":1,"truceExpireUnixTime":0},
            "resources":{"city101":{"rec1":[3600000,0,0,0],"rec2":[0,0,0,0],"rec3":[0,0,0,0],"rec4":[0,0,0,0],"rec7":[0,0,0,0]}},"citystats":{"city101":{"gold":[500,0],"pop":[50,50,100,10]}},
            "outgoing_marches":{"c101":{"m1":{"marchId":10101,"marchStatus":0},"m2":{"marchId":10102,"marchStatus":0},"m3":{"marchId":10103,"marchStatus":0}},"c201":{}}}
            """);
        Look(Home);
        foreach (var init in (Action<HashObject>[])[
            Building.Instance.init, Resource.Instance.init, Barracks.Instance.init,
            March.Instance.init, Attack.Instance.init, RallyPoint.Instance.init])
            init(Seed);
        March.Instance.updateQueue();
        // What counts is the difference between initTS and eta, 120 seconds. The realm's 5000 has
        // nothing in common with the client's clock.
        Server.Answer = _ => """{"ok":true,"marchState":1,"initTS":"5000","eta":"5120","marchId":10101,"tileId":9,"tileType":30,"tileLevel":3,"rallyId":0,"userHeroIds":[]}""";
    }

    private static void Look(int city)
    {
        Datas.Instance.saveCityId(city);
        GameMain.Instance.ChooseCity();
    }

    private static void Compose(int type, long soldiers) => Compose(new MarchStart((403, 404), type), soldiers);

    private static void Compose(MarchStart start, long soldiers)
    {
        // SetData begins a new march and drops the choices of the one before, so it comes first.
        // SetTroopData comes last, because total, time and load are worked out from the numbers
        // chosen until then. If no knight is at home the general stays null.
        Composed.SetData(start);
        Composed.item_general_data = Composed.generalList.FirstOrDefault();
        Composed.troopList[0].selectNum = soldiers;
        Composed.SetTroopData(Composed.troopList);
    }

    [Theory]
    [InlineData("", 50)]
    [InlineData("type", 50, "Error.March_NeedType")]
    [InlineData("place", 50, "Error.March_NeedXY")]
    [InlineData("knight", 50, "Error.March_NeedGeneral")]
    [InlineData("", 0, "Error.March_NeedTroops")]
    [InlineData("", 101, "ModalAttack.OverMarch")]
    [InlineData("troops", 50, "Preset.TroopsLack")]
    [InlineData("quarters", 50, "March.Need_GeneralsQuarters")]
    public void WhatIsMissingIsTold(string without, long soldiers, string? missing = null)
    {
        // A complete march is made first and then one thing is spoilt, so the text can only come
        // from that. 49 soldiers at home are one fewer than were chosen, 101 are one more than may
        // go, and a tx of 0 counts as no place.
        Compose(4, soldiers);
        switch (without)
        {
            case "type": Composed.march_type = -1; break;
            case "place": Composed.tx = 0; break;
            case "knight": Composed.item_general_data = null; break;
            case "troops": Seed.Make("units", "city101", "unt5").Value = 49; break;
            case "quarters": Seed.At("buildings", "city101")!.Remove("a1"); break;
        }
        Assert.Equal(missing == null ? "" : Datas.getArString(missing), Composed.check2Next());
    }

    /// <summary>The map was looked at a minute ago. The list has been told since who took the tile, and the realm would refuse the order against the one before.</summary>
    [Theory]
    [InlineData(8)]
    [InlineData(0)]
    public void WhoAttacksFromAListMeansWhomThatTells(int holder)
    {
        // The map remembers ruler 7, but the Holder that comes with the march goes before it. A
        // Holder of 0 is an answer too, that nobody is there, and must not fall back on the 7.
        MapMemCache.instance.updateBlock(MapMemCache.BlockName(400, 400), new() { [MapMemCache.TileName(403, 404)] = JSONParse.ParseStatic("""{"tileType":"30","tileLevel":"3","tileUserId":"7"}""") });
        Compose(new MarchStart((403, 404), 4) { Holder = holder }, 50);
        Composed.excuteMarch();
        Assert.Contains($"owner={holder}", Server.Own("march.php"));
    }

    /// <summary>A shared tile of the tournament is attacked from its list. Whoever held it when the map last looked there, the realm would refuse the order of him.</summary>
    [Theory]
    [InlineData(0, 7)]
    [InlineData(300, 9)]
    public void TheOrderNamesWhoHoldsTheTileNow(int age, int holder)
    {
        // No Holder is given here. What the map has just learned is good enough and names ruler 7;
        // after 300 seconds it is too old, and the tile is asked for again, which gives 9.
        MapMemCache.instance.updateBlock(MapMemCache.BlockName(400, 400), new() { [MapMemCache.TileName(403, 404)] = JSONParse.ParseStatic("""{"tileType":"30","tileLevel":"3","tileUserId":"7"}""") });
        MapMemCache.instance.getBlockForTile(403, 404)!.lastUpdateTime -= age;
        // The former answer is kept for the other endpoints; only the question about the tile is
        // answered differently.
        var sent = Server.Answer;
        Server.Answer = endpoint => endpoint == "getDesTileInfo.php" ? """{"ok":true,"tileinfo":{"tileType":30,"tileUserId":9,"tileLevel":3}}""" : sent!(endpoint);
        Compose(4, 50);
        // The answer about the tile has to be in before the order is written.
        Settle();
        Composed.excuteMarch();
        Assert.Contains($"owner={holder}", Server.Own("march.php"));
    }

    /// <summary>Another friend may live there by the time the carts are loaded. Who writes another place has seen nobody there.</summary>
    [Theory]
    [InlineData(403, "owner=7")]
    [InlineData(405, "")]
    public void GoodsAreForTheFriendWhomHeHasSeen(int x, string told)
    {
        // Aiming at the same place keeps Holder 7, and the order names him. At 405 he isn't the
        // one who is meant, so the field owner is missing from the request altogether.
        Composed.SetData(new((403, 404), 1) { Holder = 7 });
        Composed.Aim(x, 404);
        Composed.troopList[0].selectNum = 60;
        Composed.SetTroopData(Composed.troopList);
        Composed.excuteMarch();
        Assert.Equal(told, Server.Own("march.php").Split(' ').FirstOrDefault(field => field.StartsWith("owner", StringComparison.Ordinal)) ?? "");
    }

    /// <summary>The realm would refuse it when all pages have closed, and he would choose everything anew.</summary>
    [Theory]
    [InlineData(21, 5, "Error.err_4119")]
    [InlineData(21, 0, "")]
    [InlineData(22, 5, "")]
    [InlineData(21, 5, "", 600)]        // it may have grown since
    public void CarmotForAYoungCastleIsTakenOffBeforeTheOrder(int castle, long carmot, string missing, int since = 0)
    {
        // Carmot is refused for a castle of level 21 and taken from 22 on. With since the clock
        // goes on after the map was told, and a level learned 600 seconds ago is no longer a
        // reason to refuse.
        MapMemCache.instance.updateBlock(MapMemCache.BlockName(400, 400), new() { [MapMemCache.TileName(403, 404)] = JSONParse.ParseStatic($$"""{"tileType":"51","tileLevel":"{{castle}}"}""") });
        GameMain.unixtime += since;
        Compose(1, 60);
        Composed.resourceList = Resource.Instance.getTransPortResourceList(Home, new long[6]);
        // Carmot is the last row of the list. The total is set to 10 by hand, so that the case
        // without carmot doesn't fail because the carts are empty.
        Composed.resourceList[^1].selectNum = carmot;
        Composed.select_resources = 10;
        Assert.Equal(missing == "" ? "" : Datas.getArString(missing), Composed.check2Next());
    }

    /// <summary>A kept army may name a hero who has moved to another city since.</summary>
    [Theory]
    [InlineData(1, "")]
    [InlineData(2, "Preset.HeroNotInCity")]
    public void AHeroOfAnotherCityStaysThere(int city, string missing)
    {
        // cityIndex matches the last number of each city in the seed: 1 is Home and 2 is Away.
        // JoinHero is called the same way for both, and check2Next has to find out that he isn't
        // here.
        HeroManager.Instance.OnHeroHouseListOK(In(new PBMsgHeroHouseList
        {
            heroHouseSlots = 1, opennedSlot = 1,
            hero = { new() { userHeroId = 9, heroId = 101, cityIndex = city, slot = 1, status = PBMsgHeroHouseList.PBMsgHeroStatus.IN_CITY_DO_NOTHING } },
        }));
        Compose(4, 50);
        Composed.JoinHero(9);
        Assert.Equal(missing == "" ? "" : Datas.getArStringWithParams(missing, Datas.getArString("HeroName.h101")), Composed.check2Next());
    }

    /// <summary>The realm reckons with them: the time that is shown must be the one that it takes.</summary>
    [Fact]
    public void AnAwakenedHeroMakesTheMarchFasterAndCarriesMore()
    {
        HeroManager.Instance.AddPVEHero(In(new PBMsgSyncPVEHero { hero = { new() { userHeroId = 9, status = PBMsgSyncPVEHero.PBMsgHeroStatus.IN_NO_CITY, heroId = 101 } } }));
        var hero = HeroManager.Instance.GetHeroInfo(9)!;
        (hero.isAwake, hero.FlameSpeed, hero.FlameLoad) = (true, 1, 0.5f);
        Compose(4, 50);
        var (time, load) = (Composed.march_time, Composed.max_resource);
        Composed.JoinHero(9);
        Composed.SetTroopData(Composed.troopList);
        // From (400, 400) to (403, 404) the distance is 5, and 5 x 6000 / 300 = 100 seconds.
        // FlameSpeed 1 doubles the speed, which leaves 50. FlameLoad 0.5 adds half to the load of
        // 50 x 10 = 500, which makes 750.
        Assert.Equal((100, 50, 500, 750), (time, Composed.march_time, load, Composed.max_resource));
    }

    [Fact]
    public void TheAnswerGoesToTheCityThatSentTheMarch()
    {
        // When the answer comes, another city is on the screen and the manager holds another
        // march. The answer therefore has to be booked with what was sent: Home goes from 1000 to
        // 940, Away keeps its 70, and the new choice of 7 soldiers stays as it is.
        Compose(4, 60);
        Composed.SendMarch();
        Look(Away);
        Compose(2, 7);                                       // composed while the answer is on its way
        Settle();
        Assert.Contains("u5=60", Server.Own("march.php"));
        Assert.Contains("kid=7", Server.Own("march.php"));
        var march = March.Instance.getMarchWithCityId(10101, Home)!;
        // The march arrives after the 120 seconds of the answer, not after the 100 that the client
        // reckons for this way, and needs as long again to come home.
        Assert.Equal((4, 403, Now + 120, Now + 240, 60), (march.marchType, march.toXCoord, march.destinationUnixTime, march.returnUnixTime, march.UnitCountHash[Soldier]));
        Assert.Equal((940, 70, 7), (Barracks.Instance.getUnitCountForType(Soldier, Home), Barracks.Instance.getUnitCountForType(Soldier, Away), Composed.select_troops));
    }

    [Fact]
    public void AnArmyForTheRobbersStaysWhenTheyHaveLeft()
    {
        // The robbers stay 9 seconds more. The army is composed while they are there and sent 10
        // seconds later, so SendMarch has to look at the clock again.
        Seed["geEvent"] = JSONParse.ParseStatic($$$"""{"events":{"a":{"eventId":4,"bossInfo":{"startTime":{{{GameMain.unixtime - 9}}},"endTime":{{{GameMain.unixtime + 9}}},"tiles":[{"x":403,"y":404}]}} }}""");
        Compose(4, 60);
        GameMain.unixtime += 10;
        Composed.SendMarch();
        Settle();
        Assert.Equal(Datas.getArString("Error.err_206"), Dialog);
    }

    /// <summary>Who has chosen troops and spears for the great beast wouldn't spend them on the grass where it stood, and who wants the land doesn't want to meet it.</summary>
    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(1, 4, false)]
    [InlineData(4, 1, false)]
    public void AnArmyStaysWhenTheBeastHasLeftOrCome(int before, int after, bool leaves)
    {
        void Tell(int status) => WorldBossController.instance.OnBossSocketMsgReceive(new PBMsgWorldBossSocket { bossId = 7, xCoord = 403, yCoord = 404, status = status, blood = 5000 });
        // Status 1 means that the beast stands there, and 4 takes it away. In the third case
        // nothing is told before composing, so the beast appears only afterwards. What was there
        // at composing has to match what is there at sending, in both directions.
        if (before == 1) Tell(1);
        Compose(4, 60);
        if (after != before) Tell(after);
        Composed.SendMarch();
        Settle();
        Assert.Equal((leaves, leaves ? "" : Datas.getArString("Error.err_206")), (Server.Asked.Any(request => request.Endpoint == "march.php"), Dialog));
        if (leaves) Assert.Contains("beast=7", Server.Own("march.php"));        // the realm may know more
    }

    /// <summary>Carts for goods that nobody gathers fight nobody, however strong the land below them is.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(8, true)]
    [InlineData(null, true)]        // nobody has told
    public void OnlyWhoMayHaveToFightIsWarned(int? gatherer, bool isWarned)
    {
        // For a new ruler a warning is due: 60 soldiers have a might of 120, and the land has
        // 1000. A Gatherer of 0 says that nobody is there, and the march goes. null only says that
        // it isn't known, so he is warned as if there were an opponent.
        Seed.Make("player", "beginnerProtectionExpireUnixTime").Value = GameMain.unixtime + 9;
        Files["Data/d"] = """{"ok":true,"version":1,"data":{"itemlist":{},"wildpowerlevels":{"l3":1000}}}""";
        Datas.Instance.loadDataFromLocal();
        MapMemCache.instance.updateBlock(MapMemCache.BlockName(400, 400), new() { [MapMemCache.TileName(403, 404)] = JSONParse.ParseStatic("""{"tileType":"30","tileLevel":"3","tileUserId":"0"}""") });
        Compose(new MarchStart((403, 404), 23) { Gatherer = gatherer }, 60);
        Composed.SendMarch();
        Settle();
        // The warning waits for his answer, so until then no request may have gone out.
        Assert.Equal(!isWarned, Server.Asked.Any(request => request.Endpoint == "march.php"));
    }

    [Fact]
    public void NoSlotIsLostToAMarchThatStays()
    {
        // Neither order may leave, the first for want of soldiers and the second for want of
        // goods. Afterwards the three ids must still be free, or each refused order would cost the
        // city a march.
        Compose(4, 0);
        Composed.SendMarch();
        Compose(1, 10);
        Composed.SendMarch();                                // carries nothing
        Assert.Equal(3, March.Instance.getAvaliableMarchIds(Home).Length);
    }

    [Theory]
    [InlineData(3, 250, "100 100 50")]
    [InlineData(2, 250, "")]                                 // too many for two marches
    public void ManyTroopsMoveInSeveralMarches(int free, long soldiers, string sent)
    {
        // At 100 soldiers a march, 250 go as 100, 100 and 50. With two places free the order stays
        // as a whole: no part of it is sent and Home keeps its 1000.
        Compose(5, soldiers);
        Composed.VisibleMarchCount = free;
        Composed.SendMarch();
        // Time has to pass for the later marches to leave as well: 60 steps of 0.02 make 1.2
        // seconds.
        for (var i = 0; i < 60; i++) Stage.Step(0.02f);
        Settle();
        Assert.Equal(sent, string.Join(' ', Server.Asked.Where(request => request.Endpoint == "march.php").Select(request => request.Fields["u5"])));
        Assert.Equal(1000 - (sent == "" ? 0 : soldiers), Barracks.Instance.getUnitCountForType(Soldier, Home));
    }

    [Theory]
    [InlineData(1, "answertype=1", "difftime=2", "rescount=300_______")]
    [InlineData(2, "answertype=0", "difftime=2", "troopcount=60")]
    public void WhoHelpsTellsTheAlliance(int type, params string[] told)
    {
        MenuMgr.Instance.chatMenu = new();
        // RequestId and RequestUser make the march an answer to a friend's request. Goods are set
        // for both types, but reinforcements have to tell their 60 soldiers and not the 300.
        Composed.SetData(new((403, 404), type) { RequestId = 8, RequestUser = "Bea" });
        Composed.item_general_data = Composed.generalList[0];
        Composed.troopList[0].selectNum = 60;
        Composed.SetTroopData(Composed.troopList);
        // Sets the row and the total together. 60 soldiers with a load of 10 carry 600, so 300
        // find room.
        Composed.resourceList[0].selectNum = Composed.select_resources = 300;
        Composed.SendMarch();
        Settle();
        Assert.All([.. told, "requestName=Bea"], field => Assert.Contains(field, Server.Own("sendChat.php")));
    }

    /// <summary>Not when he has chosen who goes, and with what.</summary>
    [Theory]
    [InlineData(true, 403)]
    [InlineData(false, 0)]
    public void WhoIsAskedForTroopsHearsAtOnceThatNobodyCanLeave(bool hasRallySpot, int goesTo)
    {
        // a0 is the building that lets marches leave. Without it the chat row must not begin a
        // march at all, which shows in tx staying 0.
        if (!hasRallySpot) Seed.At("buildings", "city101")!.Remove("a0");
        new ChatRow { request = new() { city = new() { x = 403, y = 404 }, Type = Constant.AllianceRequestType.REINFORCE } }.SendMarch();
        Assert.Equal(goesTo, Composed.tx);
    }

    /// <summary>In the war of the alliances other troops march, by other rules, and nothing leaves the city.</summary>
    [Theory]
    [InlineData(14, 40, 0, "")]
    [InlineData(17, 40, 5, "")]
    [InlineData(14, 0, 0, "Error.March_NeedTroops")]
    [InlineData(14, 101, 0, "ModalAttack.OverMarch")]
    public void MarchesOfTheWarHaveRulesOfTheirOwn(int type, long soldiers, int rallyTime, string missing)
    {
        // The skill table has to be loaded before Init can use it. The 500 soldiers of the war are
        // listed in Units, apart from Barracks, and the march draws on them.
        Load<GDS_AvaSkill, DataTable.AvaSkill>("TYPE=1 LEVEL=1 EFFECT=1_1:2_100");
        GameMain.Ava.PlayerSkill.Init();
        GameMain.Ava.Units.TroopList.Add(new() { typeId = Soldier, owned = 500, actType = 3 });
        Composed.SetData(new((3, 4), type) { IsAtWar = true, RallyTime = rallyTime });
        Assert.NotEqual("", Composed.check2NextForAva());           // nobody leads them
        Composed.item_general_data = General.Instance.getMarchAbleKinghtList(-1)[0];
        Composed.troopList.Single().selectNum = soldiers;
        Composed.SetTroopData(Composed.troopList);
        Assert.Equal(missing == "" ? "" : Datas.getArString(missing), Composed.check2NextForAva());
        Composed.SendMarch();
        Settle();
        Assert.DoesNotContain("march.php", Server.Asked.Select(request => request.Endpoint));
        // Goods can't be taken along, and Home still has its 1000 soldiers, even where 40 were
        // sent.
        Assert.Equal((0, 1000), (Composed.resourceList.Count, Barracks.Instance.getUnitCountForType(Soldier, Home)));
    }

    /// <summary>A horn can still hurry them: so he is asked, and not refused.</summary>
    [Theory]
    [InlineData(14, 0, 3600, false)]
    [InlineData(14, 0, 5, true)]
    [InlineData(17, 600, 3600, false)]
    [InlineData(17, 600, 600, true)]
    public void WhoCantBeThereBeforeTheBattleEndsIsAskedFirst(int type, int rallyTime, int left, bool asks)
    {
        // The end of the battle lies left seconds ahead, and both assembly and way have to fit in.
        // An assembly of 600 seconds uses up an end that is 600 away before the army has even set
        // out; without one, it is the way that takes longer than 5 seconds.
        Load<GDS_AvaSkill, DataTable.AvaSkill>("TYPE=1 LEVEL=1 EFFECT=1_1:2_100");
        GameMain.Ava.PlayerSkill.Init();
        GameMain.Ava.Units.TroopList.Add(new() { typeId = Soldier, owned = 500, actType = 3 });
        GameMain.Ava.Event.OnAvaEventOK(new() { endTime = GameMain.unixtime + left, rewardTime = GameMain.unixtime + 9000 });
        Composed.SetData(new((3, 4), type) { IsAtWar = true, RallyTime = rallyTime });
        Composed.item_general_data = General.Instance.getMarchAbleKinghtList(-1)[0];
        Composed.troopList.Single().selectNum = 40;
        Composed.SetTroopData(Composed.troopList);
        // Requests that composing has caused are settled and counted first. What is added after
        // SendMarch is then the order alone: one if it goes, none while he is being asked.
        Settle();
        var before = Server.Asked.Count;
        Composed.SendMarch();
        Settle();
        Assert.Equal(asks ? 0 : 1, Server.Asked.Count - before);
    }

    [Fact]
    public void ItemsOfAMarchThatNeverLeftAreNotSpentOnTheNext()
    {
        // The item is ticked for a march that is never sent. AddMarchSizeData is shared, so
        // composing the second march has to clear the tick, or the item would go out with an order
        // for which nobody chose it.
        Compose(4, 60);
        AddMarchSizeData.getInstance().OnToggleBuffItem(AddMarchSizeData.getInstance().BuffItemList[1]);
        Compose(2, 60);
        Composed.SendMarch();
        Settle();
        Assert.DoesNotContain("buffItems", Server.Own("march.php"));
    }
}
