/*
 * Plays the screens of a march as a player would: it opens a sheet, presses buttons and keys, and
 * compares what is drawn with what MarchDataManager holds. That manager is a singleton which the
 * pages share, so many tests set a troop's selectNum directly and call Reckon, which brings the
 * totals in line, instead of working through the list. Screens move only while frames run, hence
 * the calls of Frames between steps. Begin gives the common start: the main screen with the sheet
 * of a march to (404, 402) above it.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client.Tests;

/// <summary>The player goes back and forth between the screens of a march: what he sees is what leaves.</summary>
public sealed class MarchStepsTests : PlayedScreensTest
{
    /// <summary>
    /// In this class the name means the MarchDataManager singleton. It hides the March class, whose
    /// Instance keeps the marches that have already left.
    /// </summary>
    private static MarchDataManager March => MarchDataManager.Instance;

    private const int Rally = 7;

    private void Begin(int type)
    {
        // The answer is set before the sheet opens, so that the kept army is there: number 1 with
        // 50 of troop 7 and boost 3290. Tests that need other answers replace this one after Begin
        // has returned.
        MarchStates.Muster();
        Server.Answer = endpoint => endpoint == "getDefaultMarches.php"
            ? """{"ok":true,"defaultMarches":[{"marchNumber":1,"knightId":1,"unit":{"7":50},"heroList":[],"buffList":[3290]}]}"""
            : """{"ok":true}""";
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        Frames(5);
        GameMain.Instance.SetMarchData(new((404, 402), type) { RallyId = Rally });
        Frames();
    }

    /// <summary>By key or button: the sheet below shows the troops that were chosen.</summary>
    [Theory]
    [InlineData("key Escape")]
    [InlineData("")]
    public void WhoWasChosenIsShownHoweverTheChoiceEnds(string key)
    {
        // No Reckon follows the choice here: closing the page has to bring the 50 into
        // select_troops by itself, by Escape as well as by the close button. An empty key stands
        // for the button.
        Begin(MarchType.ATTACK);
        Press(Text("Common.Edit"));
        March.troopList.Find(troop => troop.typeId == 7)!.selectNum = 50;
        if (key == "") MenuMgr.Instance.getMenu("ChooseTroops")!.btnClose!.OnClick!();
        else Play(key);
        Frames();
        Assert.Equal("MarchDefaultMenu", Top);
        Assert.Contains("50", Shown);
        Assert.Equal(50, March.select_troops);
    }

    /// <summary>A boost ends while he chooses.</summary>
    [Fact]
    public void AsManyAreChosenAsTheirRowSaysWhenFewerCanGo()
    {
        Begin(MarchType.ATTACK);
        Press(Text("Common.Edit"));
        // The row is found by the 65.0k behind the slash. That is more than either limit below, so
        // the limit decides how many go.
        var row = ((ChooseTroops)MenuMgr.Instance.getMenu("ChooseTroops")!).scroll_troop.GetItemLists().OfType<MarchResourceItem2>().First(row => row.l_max.txt.EndsWith("/65.0k", StringComparison.Ordinal));
        // With the boost 20,000 more may go, 32,000 together; without it 12,000. Max is clicked in
        // the first round only, so in the second the row has to come down to 12,000 unasked.
        foreach (var (more, all) in ((int, long)[])[(20_000, 32_000), (0, 12_000)])
        {
            // a1 lies ahead of the clock in both rounds; it is a0 falling to 0 that takes the
            // extra room away.
            GameMain.Instance.getSeed().Make("bonus")["bC410"] = new() { { "a0", more }, { "a1", GameMain.unixtime + 900 } };
            // A new second begins, so that whatever is refreshed by the clock sees the changed
            // bonus.
            GameMain.unixtime++;
            Frames();
            if (more > 0) row.btn_max.Click();
            Assert.Equal((all, $"{all}"), (March.select_troops, row.input_number.txt));
        }
    }

    [Fact]
    public void BoostsOfAKeptArmyStayWhenNoOthersAreChosen()
    {
        // Army 1 brings boost 3290. Escape leaves the page without taking over what is ticked
        // there, so 3290 stays. Next does take it over, and as nothing is ticked the boosts become
        // empty.
        Begin(MarchType.ATTACK);
        Press("1");
        Press(Text("Preset.Boosts"));
        Play("key Escape");
        Assert.Equal(("MarchDefaultMenu", "3290"), (Top, March.oneTimeBuffs));
        Press(Text("Preset.Boosts"));
        Press(Text("Common.Next_Button"));
        Assert.Equal(("MarchDefaultMenu", ""), (Top, March.oneTimeBuffs));
    }

    /// <summary>
    /// A tile of the tournament is lost while he chooses troops, and the news lead him to another march. That one has its place now: what is left of the first
    /// would send its troops there.
    /// </summary>
    [Theory]
    [InlineData(MarchType.REINFORCE)]
    [InlineData(MarchType.TRANSPORT)]
    [InlineData(MarchType.COLLECT)]
    public void NobodyGoesOnWithAMarchThatGaveWayToAnother(int type)
    {
        // The help page lies over the first march's sheet when the second march opens. Once the
        // new sheet and the help are closed, the main screen has to come next. A sheet of the
        // first march left in between would work on the same manager, which by now holds the place
        // (500, 500).
        Begin(type);
        MenuMgr.Instance.PushMenu("InGameHelp", new InGameHelpSetting(), "trans_immediate");
        Frames();
        GameMain.Instance.SetMarchData(new((500, 500), MarchType.ATTACK));
        Frames();
        Assert.Equal("MarchDefaultMenu", Top);
        foreach (var page in (string[])["MarchDefaultMenu", "InGameHelp"])
        {
            MenuMgr.Instance.PopMenu(page);
            Frames();
        }
        Assert.Equal("MainChrom", Top);
    }

    /// <summary>"March" lies there then, and nobody can call an army back from the old road.</summary>
    [Theory]
    [InlineData(24, false)]
    [InlineData(36, false)]
    [InlineData(48, true)]
    public void TheSecondHalfOfADoubleClickOnNextSendsNobody(int frames, bool isMeant)
    {
        // Next and March lie at the same spot, so a second click there could send the army. The
        // place is noted before the first click, because Next is gone after it. A click 24 or 36
        // frames later must do nothing; after 48 it counts.
        Begin(MarchType.PVE);
        Press(Text("Common.Edit"));
        March.troopList.Find(troop => troop.typeId == 7)!.selectNum = 50;
        March.Reckon();
        Frames();
        var next = Stage.Gui!.Drawn.Last(it => it.Text == Text("Common.Next_Button")).Area.Center;
        Click(next);
        Frames(frames);
        Assert.Equal("MarchDefaultMenu", Top);
        Click(next);
        Frames(5);
        // A request and an error are both taken as a sign that the click got through.
        Assert.Equal(isMeant, Requests.Contains("march.php") || ErrorMgr.Instance.IsShowError());
    }

    /// <summary>Whoever reads why an army stays sees at once what goes with it now.</summary>
    [Theory]
    [InlineData(true, "Preset.HeroSleep")]
    [InlineData(false, "Preset.NoBuffItem")]
    public void WhatCannotGoLeavesTheSheet(bool isHero, string why)
    {
        // A sleeping hero or boost 3292 is put into the manager without using the pages, so
        // nothing refuses it on the way in. The notification makes the open sheet draw it.
        // Pressing March then has to tell the reason and also take the hero or boost off the
        // sheet.
        Begin(MarchType.ATTACK);
        foreach (var read in (System.Action[])[SampleCity.Read<GDS_HeroBasic>, SampleCity.Read<GDS_HeroCommon>, SampleCity.Read<GDS_HeroLevel>, SampleCity.Read<GDS_HeroSkin>]) read();
        HeroManager.Instance.AddPVEHero(new PBMsgSyncPVEHero { hero = { new() { userHeroId = 9, status = PBMsgSyncPVEHero.PBMsgHeroStatus.IN_NO_CITY, heroId = 101 } } }.ToBytes());
        HeroManager.Instance.GetHeroInfo(9)!.Status = HeroStatus.Sleeping;
        March.troopList.Find(troop => troop.typeId == 7)!.selectNum = 50;
        if (isHero) March.JoinHero(9);
        else March.oneTimeBuffs = "3292";
        MenuMgr.Instance.sendNotification(Constant.Notice.SET_MARCH_TROOP, null);
        Frames();
        var sheet = (MarchDefaultMenu)MenuMgr.Instance.getMenu("MarchDefaultMenu")!;
        // l_Notice2 is hidden while a hero goes along, so its absence stands for a hero on the
        // sheet.
        Assert.Equal((!isHero, isHero), (sheet.bufficon1.visible, !sheet.l_Notice2.visible));
        Press(Text("ModalTitle.March"));
        // A name replaces the placeholder in the text, so only the part behind its closing brace
        // can be compared.
        Assert.Contains(Shown, text => text.EndsWith(Text(why).Split('}')[1], StringComparison.Ordinal));
        Assert.Equal((false, false), (sheet.bufficon1.visible, !sheet.l_Notice2.visible));
    }

    /// <summary>The player's own truce, or his protection as a new ruler, would end at once.</summary>
    [Theory]
    [InlineData(MarchType.ATTACK, 99, true)]
    [InlineData(MarchType.ATTACK, 99, false, TileType.WORLDMAP_1X1_ACT)]       // the tournament breaks no truce
    [InlineData(MarchType.RALLY_ATTACK, 99, true)]
    [InlineData(MarchType.RALLY_ATTACK, 0, false)]
    [InlineData(MarchType.JION_RALLY_ATTACK, 99, true)]     // his army goes to a friend first
    [InlineData(MarchType.JION_RALLY_ATTACK, 0, false)]
    [InlineData(MarchType.ATTACK, 99, true, TileType.CITY, true)]
    [InlineData(MarchType.RALLY_ATTACK, 0, false, TileType.CITY, true)]
    [InlineData(MarchType.JION_RALLY_ATTACK, 99, true, TileType.CITY, true)]
    public void WhoLivesInPeaceIsAskedBeforeHeAttacks(int type, int owner, bool asks, int tile = TileType.CITY, bool isNew = false)
    {
        // The rally has to exist before Begin opens a march that refers to it by id.
        RallyController.instance.AddRally(new() { rallyId = Rally, toUserId = owner, rallyStatus = RallyController.Waiting, maxCount = 900, maxSize = 3 });
        Begin(type);
        if (isNew) GameMain.Instance.getSeed().Make("player", "beginnerProtectionExpireUnixTime").Value = GameMain.unixtime + 900;
        else WYXPlayer.Instance.setTruceExpireUnixTime(GameMain.unixtime + 900);
        Server.Answer = endpoint => endpoint == "getDesTileInfo.php" ? $$$"""{"ok":true,"tileinfo":{"tileType":{{{tile}}},"tileUserId":{{{owner}}},"tileLevel":3}}""" : """{"ok":true}""";
        // The answer about the tile was changed after the sheet opened, so it has to be asked for:
        // an attack does so by aiming at a neighbouring place, a rally by going on to the next
        // step. A march that joins needs neither, as the rally already names its target in
        // toUserId.
        if (type == MarchType.ATTACK) March.SetTarget(405, 402);
        else if (type == MarchType.RALLY_ATTACK) Press(March.GetNextBtnTxt());
        Frames();
        March.item_general_data = March.generalList[0];
        March.troopList.Find(troop => troop.typeId == 7)!.selectNum = 50;
        March.Reckon();
        March.SendMarch();
        Frames();
        // Only a plain attack has different questions for a truce and for a new ruler's
        // protection; the two kinds of rally use one text for both.
        Assert.Equal(asks, Shown.Contains(Text(type switch
        {
            MarchType.RALLY_ATTACK => "PeaceTime.RallyTips", MarchType.JION_RALLY_ATTACK => "PeaceTime.JoinTips", _ => isNew ? "PeaceTime.EndProtection" : "PeaceTime.BreakTips",
        })));
    }

    /// <summary>Before he has answered, something leads him to another march, which he leaves half chosen.</summary>
    [Theory, InlineData(false, true, false), InlineData(true, false, false), InlineData(true, false, true)]
    public void AYesToAnOldQuestionSendsNoOtherMarch(bool isOther, bool leaves, bool fromRallyPoint)
    {
        // The truce and a foreign owner make SendMarch stop with a question. With isOther a second
        // march is opened and closed while that question waits, so the Yes belongs to a march that
        // the manager no longer holds and must send nothing. The row without another march shows
        // that a Yes does send otherwise.
        Begin(MarchType.ATTACK);
        if (fromRallyPoint) Start(400);
        WYXPlayer.Instance.setTruceExpireUnixTime(GameMain.unixtime + 900);
        Choose();
        March.SendMarch();
        Frames();
        if (isOther)
        {
            Start(500);
            Choose();
            MenuMgr.Instance.PopMenu(fromRallyPoint ? "MarchTypeCon" : "MarchDefaultMenu");
            Frames();
        }
        Press(Text("Common.Yes"));
        Assert.Equal(leaves, Requests.Contains("march.php") || ErrorMgr.Instance.IsShowError());

        // From the rally point the march opens without a place, so type and target have to be set
        // here. From the map the same calls repeat what MarchStart has told already.
        void Start(int x)
        {
            GameMain.Instance.SetMarchData(fromRallyPoint ? null : new((x, x), MarchType.ATTACK));
            Frames();
            March.SetMarchType(MarchType.ATTACK);
            March.Aim(x, x);
        }

        static void Choose()
        {
            // An owner is set by hand because the server's answer in Begin names none, and the
            // question depends on there being one.
            March.destTilePlayer = 99;
            March.item_general_data = March.generalList[0];
            March.troopList.Find(troop => troop.typeId == 7)!.selectNum = 50;
            March.Reckon();
        }
    }

    /// <summary>On the page where it is ticked, and on the sheet below.</summary>
    [Fact]
    public void ASongShowsHowSoonTheMarchIsThere()
    {
        // A song makes the march half as fast again, so its time falls to two thirds: 100 seconds
        // would become 66 or 67, the margin covering integer division and rounding. The old time
        // is kept before the row is ticked, because the manager's value changes at once.
        Begin(MarchType.ATTACK);
        March.troopList.Find(troop => troop.typeId == 7)!.selectNum = 50;
        March.Reckon();
        var time = March.march_time;
        Press(Text("Preset.Boosts"));
        var page = (MarchBoostComplex)MenuMgr.Instance.getMenu("MarchBoostComplex")!;
        Assert.Equal(_Global.timeFormatStr(time), page.l_time.txt);
        // OfType passes over empty places and rows of another kind among the first nine.
        Enumerable.Range(0, 9).Select(page.scrollView.GetItem).OfType<MarchBuffItem>().First(row => row.title!.txt == Text("itemName.i" + MarchItems.MarchingSong)).toggle.valueChangedFunc!(true);
        Assert.InRange(March.march_time, time * 2 / 3, time * 2 / 3 + 1);
        Assert.Equal(_Global.timeFormatStr(March.march_time), page.l_time.txt);
        Press(Text("Common.Next_Button"));
        Assert.Contains(_Global.timeFormatStr(March.march_time), Shown);
    }

    /// <summary>Who writes the place, or takes it from his bookmarks, is asked as on the map.</summary>
    [Theory]
    [InlineData(TileType.HILLS, 99, true)]
    [InlineData(TileType.HILLS, 0, false)]
    [InlineData(TileType.CITY, 99, false)]
    public void WhoCanHoldNoMoreLandIsAskedWhereverHeBegins(int tile, int held, bool asks)
    {
        // The question comes only if both things hold: the tile is land that can be held, such as
        // HILLS, and he has no room left for it. 99 entries are too many, an empty list is not,
        // and a CITY doesn't count as land.
        MarchStates.Muster();
        WildernessMgr.Instance.init(GameMain.Instance.getSeed());
        GameMain.Instance.getSeed()["wilderness"] = JSONParse.ParseStatic($$"""{"city{{GameMain.Instance.getCurCityId()}}": [{{string.Join(',', Enumerable.Range(1, held))}}]}""");
        Server.Answer = _ => $$$"""{"ok":true,"tileinfo":{"tileType":{{{tile}}},"tileUserId":0,"tileLevel":3}}""";
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        Frames(5);
        // Without a march to start from, the page opens where type and place are entered.
        GameMain.Instance.SetMarchData(null);
        Frames();
        ((MarchTypeCon)MenuMgr.Instance.getMenu("MarchTypeCon")!).setXY("405", "402");
        Press(Text("Common.Next_Button"));
        Frames();
        Assert.Equal(asks, Shown.Contains(Text("MapView.NoRoomForLand")));
        // While the question waits the sheet must not be open yet; with no question the way leads
        // straight to it.
        Assert.Equal(!asks, Top == "MarchDefaultMenu");
    }

    /// <summary>The screen shows three: nobody sends what he doesn't see.</summary>
    [Fact]
    public void AKeptArmyHasThreeBoostsAtMost() =>
        Assert.Equal([3290, 3291, 261], MarchPreset.Of(JSONParse.ParseStatic("""{"knightId":1,"buffList":[3290,0,3291,261,271]}""")!).Boosts);

    /// <summary>Fewer troops carry less: the row must not show an amount that differs from the one that counts.</summary>
    [Fact]
    public void GoodsThatNobodyCanCarryAreLeftOut()
    {
        // The 50 troops fix max_resource, and the row is then set 400 above it, as if more troops
        // had been chosen earlier. Opening the page has to cut the amount back without any input.
        Begin(MarchType.TRANSPORT);
        March.troopList.Find(troop => troop.typeId == 7)!.selectNum = 50;
        March.Reckon();
        March.resourceList[0].selectNum = March.max_resource + 400;
        MenuMgr.Instance.PushMenu("SelectResource", null, "trans_immediate");
        Frames();
        Assert.Equal(March.max_resource, March.resourceList[0].selectNum);
    }

    /// <summary>Nobody sees in a long list that they are gone, and carts without guards fall to whoever comes.</summary>
    [Theory]
    [InlineData(20, 20)]
    [InlineData(0, 0)]
    public void GuardsStayWithTheCartsWhenAnItemMakesRoom(int guards, int stay)
    {
        ScreenStates.Show("MarchMenu", "gathering");
        Frames();
        // The total is read before the guard's number is set, so it counts the carriers alone. The
        // guard is a kind of which none has been chosen yet.
        var (guard, carriers) = (March.troopList.Last(troop => troop.selectNum == 0), March.GetSelectTroopTotalCount());
        guard.selectNum = guards;
        // Tells the open page that an item has changed the size of the march. The total must then
        // be the carriers from before plus the guards: 20 stay 20, and where there were none, none
        // are added.
        MenuMgr.Instance.sendNotification(Constant.Notice.OnMarchSizeBuffSeleted, null);
        Frames();
        Assert.Equal((stay, carriers + stay), (guard.selectNum, March.GetSelectTroopTotalCount()));
    }

    /// <summary>Others join while he chooses.</summary>
    [Fact]
    public void NoMoreJoinARallyThanItHasRoomFor()
    {
        MarchStates.Muster();
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        // The id is the same in each call, so the newer numbers take the place of the older ones,
        // as news of other armies would.
        void Told(int count, int armies) =>
            RallyController.instance.AddRally(new() { rallyId = 7, rallyStatus = 1, maxCount = 40_000, curCount = count, maxSize = 4, curSize = armies });
        Told(39_900, 2);
        GameMain.Instance.SetMarchData(new((404, 402), MarchType.JION_RALLY_ATTACK) { RallyId = 7 });
        MenuMgr.Instance.PushMenu("ChooseTroops", null, "trans_immediate");
        Frames();
        // 40,000 less the 39,900 who have joined leaves room for 100.
        Assert.Contains("0/100", Shown);
        March.troopList.Find(troop => troop.typeId == 7)!.selectNum = 100;
        March.Reckon();
        Assert.Null(March.WrongCount);
        // Nothing is reckoned again here: the choice of 100 has to be judged against the 50 places
        // that are left now.
        Told(39_950, 3);
        Assert.Equal("Error.err_262", March.WrongCount);
        // There is room for 1000 soldiers, but 4 of 4 armies have joined. The limit on armies has
        // to stop him as well, and already when he has chosen nobody.
        Told(39_000, 4);
        March.troopList.Find(troop => troop.typeId == 7)!.selectNum = 0;
        March.Reckon();
        Press(March.GetNextBtnTxt());
        Assert.Contains(Text("Error.err_262"), Shown);
    }

    /// <summary>Three lead an army in a war for the great wonder, and as many as there are in any other.</summary>
    [Theory]
    [InlineData(AvaMarchType.ATTACK, "1", 3)]
    [InlineData(AvaMarchType.ATTACK, "0", 4)]
    [InlineData(MarchType.ATTACK, "1", 4)]
    public void OnlyToTheGreatWonderNoFourthHeroGoes(int type, string war, int heroes)
    {
        Begin(MarchType.ATTACK);
        SampleHeroes.Settle();
        GameMain.Ava.Event.OnAvaEventOK(new() { mode = war });
        MenuMgr.Instance.PushMenu("ChooseTroops", null, "trans_immediate");
        // The list shows hero 101 alone, so the join button pressed below can only be his. The
        // other three join through the manager and make him the fourth.
        MenuMgr.Instance.getMenu<ChooseTroops>()!.scroll_troop.SetData(new[] { SampleHeroes.Of(101) });
        Frames();
        foreach (var hero in (int[])[105, 201, 301]) March.JoinHero(SampleHeroes.Of(hero).Id);
        // The type changes after three have joined, so the limit has to be looked up when the
        // button is pressed.
        March.march_type = type;
        Press(Text("Common.HeroJoinButton"));
        // The warning has to appear just when the fourth is turned away. Mode "1" limits the
        // attack of the war only; an ordinary attack at the same time still takes four.
        Assert.Equal((heroes, heroes == 3), (March.GetJoinHeroCount(), Shown.Contains(Datas.getArStringWithParams("AVAHeroLimit.Warning", 3))));
    }

    [Fact]
    public void AnotherKindOfMarchFindsAllTroopsAgain()
    {
        // KeepServing leaves no troops here for the second type, and the total follows. For the
        // third it has to choose from the full stock and not from the list as it last stood, or
        // the transport would stay at 0 troops.
        Begin(MarchType.ATTACK);
        var all = March.troopList.Count;
        March.SetMarchType(MarchType.GIANTTPWER);
        March.KeepServing(false);
        March.Reckon();
        Assert.Equal((0, 0), (March.troopList.Count, March.select_troops));
        March.SetMarchType(MarchType.TRANSPORT);
        March.KeepServing(false);
        Assert.Equal(all, March.troopList.Count);
    }

    /// <summary>A rank's help for the campaign stands above the list, which makes room for it once.</summary>
    [Fact]
    public void TheBoostsStandWhereTheyStoodTheLastTime()
    {
        // Equal places fall together in the set. If opening the page moved the list's rect down
        // from where it last stood, the second round would add another place and the set would
        // hold two.
        var places = new HashSet<Engine.RectF>();
        for (var times = 0; times < 2; times++)
        {
            ScreenStates.Show("MarchBoostComplex", "campaign");
            Frames();
            places.Add(((MarchBoostComplex)MenuMgr.Instance.getMenu("MarchBoostComplex")!).scrollView.rect);
            MenuMgr.Instance.PopMenu("");
            Frames();
        }
        Assert.Single(places);
    }
}
