/*
 * Drives the war's menus and popups the way a player does and checks what they show and what they
 * ask of the server. The constructor builds the menus and begins a sample war; a test then fills
 * the shared state (GameMain.Ava, MyItems, the clock), opens a screen and lets frames pass before
 * it looks. Answers are laid into Server.Messages before the click or menu that asks for them.
 * Requests are read back from Server.Asked, which also shows when something was sent twice or not
 * at all.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client.Tests;

/// <summary>What opens over the war's field: boosts, horns, armies on a tile and attacks on the way.</summary>
public sealed class WarFieldScreensTests : NetTest
{
    public WarFieldScreensTests()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        SampleWar.Begin(1200);
    }

    /// <summary>
    /// Hands back the instance that the manager holds under this name after 60 frames. Name and T
    /// must belong together, as the cast fails for a menu of another type.
    /// </summary>
    private T Open<T>(string name, object? param) where T : WYXMenu
    {
        MenuMgr.Instance.PushMenu(name, param, "trans_immediate");
        Steps();
        return (T)MenuMgr.Instance.getMenu(name)!;
    }

    /// <summary>
    /// Runs frames of 0.02 seconds: the default 60 make 1.2 seconds of stage time, 200 make 4.
    /// </summary>
    private void Steps(int count = 60)
    {
        for (var i = 0; i < count; i++) Stage.Step(0.02f);
    }

    /// <summary>Lays the pointer on a button that is being drawn.</summary>
    private void RestOn(Button button)
    {
        // The result of this first call is dropped; the place is read only after one more frame
        // has been drawn, and another frame lets the button notice the pointer.
        button.SeenAt();
        Steps(1);
        var place = button.SeenAt()!.Value.Center;
        // The pointer counts its height from the opposite edge to the drawing: on a screen 1000
        // high, a button at 100 is met at 900.
        Stage.Input.Pointer = new(place.X, Stage.Screen.Y - place.Y);
        Steps(1);
    }

    /// <summary>
    /// Unpacks each request to ava.php from AES, then Base64, then the message itself, and keeps
    /// those of one command in the order they were sent. The list is made at the call, so later
    /// requests need a new call.
    /// </summary>
    private List<PBMsgReqAVA> Asked(int cmd) => [.. Server.Asked.Where(request => request.Endpoint == "ava.php")
        .Select(request => PBMessage.FromBytes<PBMsgReqAVA>(Convert.FromBase64String(DESHelper.DESDeCode_AES(request.Fields["data"], "")))).Where(asked => asked.cmd == cmd)];

    /// <summary>10103: all troops 6 % by a skill; 10402: riders 6 %; 12401: each tile helps half a per cent more; tiles 5 % each.</summary>
    [Theory]
    [InlineData(1, new[] { 10103 }, 0, "6%", "0%")]
    [InlineData(4, new[] { 10103, 10402 }, 0, "12%", "0%")]
    [InlineData(5, new[] { 10103, 10402 }, 1, "6%", "5%")]
    [InlineData(1, new int[0], 2, "0%", "10%")]
    [InlineData(4, new[] { 12401 }, 2, "0%", "11%")]
    [InlineData(2, new int[0], 2, "0%", "0%")]
    public void EachBoostCountsOnce(int kind, int[] skills, int tiles, string bySkills, string byTiles)
    {
        // Skills and tiles share one list and are told apart by their source; two tiles are two
        // equal entries. For kind 4 with skill 12401 and two tiles this gives 2 x (5 + 0.5) = 11
        // %, all of it counted under tiles, while skills stay at 0 %.
        GameMain.PlayerBuffs.InitAvaSelfBuffs([
            .. skills.Select(skill => new PBMsgAvaBuffList.BuffItem { buffId = skill, from = (int)BuffSource.AllianceSkill }),
            .. Enumerable.Repeat(new PBMsgAvaBuffList.BuffItem { buffId = TileType.TILE_TYPE_AVA_ATTACK, from = (int)BuffSource.AvaTile }, tiles),
        ]);
        // Single fails if a kind is missing or listed twice, so each ID used here must name one
        // row.
        var boosts = AvaBoosts.Own(AvaBoosts.Kinds().Single(row => row.ID == kind));
        Assert.Equal((bySkills, byTiles), (AvaBoosts.Text(boosts.Skills), AvaBoosts.Text(boosts.Tiles)));
        Assert.Equal(9, AvaBoosts.Kinds().Count());
    }

    [Fact]
    public void TheBarOfATileThatThePlayerHoldsStandsStill()
    {
        var popup = Stage.Objects.Make("parts/TileInfoPopUp")!.Get<TileInfoPopUp>()!;
        popup.SetVisible(true);
        popup.ShowScore(500, 1000, 250);
        // The width is taken before any frame has passed, so a bar that still grows or creeps on
        // would differ three frames later. That it is wider than 100 keeps an empty bar from
        // passing.
        var half = popup.progressBarFilling.rect.Width;
        Steps(3);
        Assert.Equal((half, true), (popup.progressBarFilling.rect.Width, half > 100));
    }

    /// <summary>Somebody takes the tile while the player looks at it: who he is, and what can be done there, is asked for again.</summary>
    [Fact]
    public void AnOpenTileFollowsWhoHoldsIt()
    {
        GameMain.Instance.curScenceLevel = GameMain.AVA_MINIMAP_LEVEL;
        var popup = Stage.Objects.Make("parts/TileInfoPopUp")!.Get<TileInfoPopUp>()!;
        // Both versions of the tile differ only in tileUserId, so nothing else can be the reason
        // for asking again.
        HashObject Tile(int holder) => JSONParse.ParseStatic($$"""{"tileId": 7, "tileType": {{TileType.TILE_TYPE_AVA_ATTACK}}, "tileUserId": {{holder}}, "xCoord": 7, "yCoord": 1}""")!;
        var tile = Tile(0);
        // The same tile lies in the map's cache and is handed to the popup, since the change of
        // holder below reaches the popup only through the cache.
        MapMemCache.instance.War.updateBlock("bl_5_bt_0", new() { [MapMemCache.TileName(7, 1)] = tile });
        popup.SetVisible(true);
        popup.display(tile, null);
        popup.setupAVATileInfo(new() { tileId = 7, tileType = TileType.TILE_TYPE_AVA_ATTACK });
        Steps();
        Assert.False(popup.loadingIndicator.visible);
        MapMemCache.instance.War.setTileInfoData(7, 1, Tile(2));
        // The details given above have put the loading mark out. After the cache has changed, one
        // second and three frames are enough for the popup to be waiting for an answer again.
        GameMain.unixtime++;
        Steps(3);
        Assert.True(popup.loadingIndicator.visible);
    }

    /// <summary>The rulers' scores change while he looks at them.</summary>
    [Fact]
    public void TheRulersScoresFollowTheBattle()
    {
        var menu = Open<AvaStatsMenu>("AvaStatsMenu", null);
        menu.titleTab!.selectedIndex = 1;
        // Puts page 2 on show, so that a refresh which falls back to the first page would be found
        // out.
        menu.scoreRank.OnGetScoreRankOK(new() { page = 2, totals = 30 });
        // Opening the menu and its tab may have asked already; those requests are counted here and
        // skipped below.
        var before = Asked(1).Count(asked => asked.subcmd == 6);
        for (var i = 0; i < 10; i++)
        {
            GameMain.unixtime++;
            Steps(2);
        }
        // Ten seconds pass, one at a time, and bring two requests, so the menu does not ask each
        // second.
        var pages = Asked(1).Where(asked => asked.subcmd == 6).Skip(before).Select(asked => asked.scoreRank!.page).ToList();
        Assert.Equal([2, 2], pages);
    }

    /// <summary>What was asked before a deed is gone when it is done, or refused.</summary>
    [Fact]
    public void WhoMovesHisOutpostIsAskedOnce()
    {
        GameMain.Ava.Inventory.Init();
        MyItems.Instance.AddItem(6800);
        // The dialog is fetched before the click and used after it, so the click has to fill this
        // same instance and not a new one.
        var (open, question) = (MenuMgr.Instance.getStackNum(), MenuMgr.Instance.getConfirmDialog());
        new TileInfoPopUpAVAImp(Stage.Objects.Make("parts/TileInfoPopUp")!.Get<TileInfoPopUp>()!).onMoveCityBtnClick();
        Steps();
        Assert.Equal(open + 1, MenuMgr.Instance.getStackNum());
        question.btnConfirm!.OnClickWithParam!(null);
        Steps();
        // The question was the one menu added to the stack. Confirming brings the stack back to
        // its old height and sends one request to move.
        Assert.Equal((open, 1), (MenuMgr.Instance.getStackNum(), Server.Asked.Count(request => request.Endpoint == "avaRelocate.php")));
    }

    [Fact]
    public void WhatATileBringsIsNamed()
    {
        // The key is the item's number and the value its count: key 3 with value 2 ends the
        // floating message with the name of item 3 and "x2.".
        GameMain.Ava.ReceiveSocketMsg(new PBMsgAVASocket { messagetype = AvaSocketMsgType.StateUpdate_Ava_Item, result = { new() { key = "3", value = "2" } } }.ToBytes());
        Assert.EndsWith($"{Datas.getArString("itemName.i3")} x2.", MenuMgr.Instance.floatMessage!.txt);
    }

    /// <summary>Who came too late for this war is led to his outpost at home.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyWhoHasAnOutpostIsLedToTheField(bool staysOut)
    {
        var now = GameMain.unixtime;
        // The clock stands 10 seconds after frozenTime and 900 before endTime, so the map can be
        // entered in both cases and only staysOut decides where the player is led.
        GameMain.Ava.Event.OnAvaEventOK(new()
        {
            actId = 12, prepareTime = now - 90, matchTime = now - 60, startTime = now - 30, frozenTime = now - 10, endTime = now + 900, rewardTime = now + 2000, staysOut = staysOut,
        });
        Assert.Equal((true, !staysOut), (GameMain.Ava.Event.CanEnterAvaMiniMap(), GameMain.Ava.Event.LeadsToField));
    }

    [Fact]
    public void AHornIsBlownOnceAndClosesWhatItHasFinished()
    {
        MyItems.Instance.AddItem(6802, 5);
        var now = (int)GameMain.unixtime;
        WarStates.March(5, AvaMarchType.ATTACK, AvaMarchStatus.OUTBOUND);
        var menu = Open<AvaSpeedUpMenu>("AvaSpeedUpMenu", AvaSpeedUp.Of(GameMain.Ava.March.GetMarchById(5)!));
        // The answer ends the march at the present second, so nothing is left to speed up and the
        // menu has to close by itself.
        Server.Messages["ava.php"] = new PBMsgAvaSpeedUp { type = AvaSpeedUpType.AvaMarchSpeedUp, itemId = 6802, itemCount = 1, marchInfo = new() { marchId = 5, endTime = now } };
        menu.handleItemAction(AvaSpeedUpItem.Use, 6802);
        menu.handleItemAction(AvaSpeedUpItem.Use, 6802);
        Steps(5);
        // The second use came before any frame had passed, this third one five frames later.
        // Neither may ask the server, so one horn of five is spent and 4 remain.
        menu.handleItemAction(AvaSpeedUpItem.Use, 6802);
        Steps(200);
        Assert.Equal((1, 4L), (Asked(9).Count, MyItems.Instance.countForItem(6802)));
        Assert.False(MenuMgr.Instance.hasMenuByName("AvaSpeedUpMenu"));
    }

    /// <summary>On a slow line he has closed the page and opened that of another march when the answer comes.</summary>
    [Fact]
    public void AHornIsBlownForTheMarchOfItsPage()
    {
        MyItems.Instance.AddItem(6802, 5);
        foreach (var march in (int[])[5, 6]) WarStates.March(march, AvaMarchType.ATTACK, AvaMarchStatus.OUTBOUND);
        var (line, end) = (new TaskCompletionSource(), (int)GameMain.unixtime + 20);
        Server.Messages["ava.php"] = new PBMsgAvaSpeedUp { type = AvaSpeedUpType.AvaMarchSpeedUp, itemId = 6802, itemCount = 1, marchInfo = new() { marchId = 5, endTime = end } };
        // Holds the answers back until the task is completed, which leaves time to close the page
        // of march 5 and open that of march 6.
        Server.Line = line.Task;
        Open<AvaSpeedUpMenu>("AvaSpeedUpMenu", AvaSpeedUp.Of(GameMain.Ava.March.GetMarchById(5)!)).handleItemAction(AvaSpeedUpItem.Use, 6802);
        MenuMgr.Instance.PopMenu("AvaSpeedUpMenu");
        Steps();
        var menu = Open<AvaSpeedUpMenu>("AvaSpeedUpMenu", AvaSpeedUp.Of(GameMain.Ava.March.GetMarchById(6)!));
        line.SetResult();
        Settle();
        Steps(200);
        // The late answer was for march 5. It must neither close the page of march 6 nor keep it
        // from using a horn, so this click sends a second request with id 6.
        menu.handleItemAction(AvaSpeedUpItem.Use, 6802);
        Settle();
        Assert.Equal([5, 6], Asked(9).Select(request => request.speedUpData!.id));
    }

    /// <summary>Another one who is with the rally has blown a horn, too; or it is there already, and on its way home.</summary>
    [Theory]
    [InlineData(AvaMarchStatus.OUTBOUND, 20, true)]
    [InlineData(AvaMarchStatus.RETURNING, 900, false)]
    public void AHornIsOfferedForWhatIsLeft(int status, int left, bool stays)
    {
        WarStates.March(5, AvaMarchType.ATTACK, AvaMarchStatus.OUTBOUND);
        var (menu, march) = (Open<AvaSpeedUpMenu>("AvaSpeedUpMenu", AvaSpeedUp.Of(GameMain.Ava.March.GetMarchById(5)!)), GameMain.Ava.March.GetMarchById(5)!);
        march.Status = status;
        // Moves the clock on by one second first and counts the end from there, so the menu sees
        // both a new second and a new end.
        march.EndTime = ++GameMain.unixtime + left;
        Steps(60);
        // A march on its way home closes the menu although 900 seconds are left: here the status
        // decides, not the time.
        Assert.Equal(stays, MenuMgr.Instance.hasMenuByName("AvaSpeedUpMenu"));
        // The label may have counted down while the frames ran, so each time from 20 seconds to 0
        // is accepted.
        if (stays) Assert.Contains(menu.timeTxtLabel.txt, Enumerable.Range(0, left + 1).Select(seconds => _Global.timeFormatStr(seconds)));
    }

    [Theory]
    [InlineData(AvaMarchType.ATTACK, 1, "3/5 7/8")]
    [InlineData(AvaMarchType.REINFORCE, 1, "3/5")]
    [InlineData(AvaMarchType.ATTACK, 8, "")]
    public void OnlyTheOwnArmyIsCalledBackAndAConquerorGivesUpHisTile(int type, int player, string sent)
    {
        // The march has to be known to the manager under the same id 5 that the server's list of
        // troops gives.
        WarStates.March(5, type, AvaMarchStatus.DEFENDING);
        var there = new PBMsgAvaTileTroops { tileId = 81, xCoord = 1, yCoord = 2, playerName = "Rowan" };
        there.marchList.Add(new() { marchId = 5, marchType = type, marchStatus = AvaMarchStatus.DEFENDING, fromPlayerId = player, knightName = "3", cityOrder = 1 });
        Server.Messages["ava.php"] = there;
        var menu = Open<AvaTileTroopMenu>("AvaTileTroopMenu", 81);
        Assert.Equal(("Rowan(1,2)", 1), (menu.title!.txt, menu.list.GetDataLength()));
        menu.handleItemAction("", there.marchList[0]);
        Assert.Equal(player == 1, menu.marchInfo.btn_recall.visible);
        // Player 1 is the one who plays. For the army of player 8 the button is hidden, so nothing
        // is clicked, nothing is sent and the menu stays open.
        if (player == 1) menu.marchInfo.btn_recall.OnClick!();
        Steps();
        // Written as cmd/subcmd. An own attack army sends 3/5 and 7/8, a reinforcement only 3/5.
        // Concat puts command 3 first whatever was sent first, so this checks what was sent and
        // not its order.
        Assert.Equal(sent, string.Join(' ', Asked(3).Where(asked => asked.subcmd == 5).Concat(Asked(7)).Select(asked => $"{asked.cmd}/{asked.subcmd}")));
        Assert.Equal(player != 1, MenuMgr.Instance.hasMenuByName("AvaTileTroopMenu"));
    }

    [Fact]
    public void AttacksAreListedByTheirTimeAndOneThatIsOverLeavesTheList()
    {
        var (attacks, now) = (GameMain.Ava.March.IncomingAttackList, (int)GameMain.unixtime);
        foreach (var (id, eta) in new[] { (1, 200), (2, 100), (3, 0) })
        {
            attacks.Add(new() { marchId = id, toXCoord = 3, toYCoord = 4, toTileType = TileType.TILE_TYPE_AVA_WONDER });
            // March 3 is left without an arrival time, and still has to be counted in the list.
            if (eta > 0) attacks[^1].destinationEta = now + eta;
        }
        var menu = Open<AvaIncomingAttackMenu>("AvaIncomingAttackMenu", null);
        Assert.EndsWith(": 3", menu.list.attackCounter.txt, StringComparison.Ordinal);
        MenuMgr.Instance.SendNotification(Constant.Notice.AvaInspectIncomingAttackDetail, 2);
        Steps();
        var unseen = Datas.getArString("WatchTower.UpgradeMsg");
        // The attack was added without attacker or heroes, so both texts fall back to the same
        // message, while the arrival time is known and must be shown.
        Assert.Equal((unseen, unseen, true), (menu.detail.attackerContent.txt, menu.detail.noHero.txt, menu.detail.arrivalTimeContent.txt != unseen));
        // True means that the menu used the button itself, to go from the detail back to the list.
        Assert.True(menu.OnBackButton());
        Steps();
        // Takes out march 1, the first that was added. The notice for it below then finds no
        // attack and opens no detail, so the back button has nothing to leave and returns false.
        attacks.RemoveAt(0);
        MenuMgr.Instance.SendNotification(Constant.Notice.AvaInspectIncomingAttackDetail, 1);
        Steps();
        Assert.EndsWith(": 2", menu.list.attackCounter.txt, StringComparison.Ordinal);
        Assert.False(menu.OnBackButton());
    }

    /// <summary>The server tells all marches anew each minute.</summary>
    [Fact]
    public void FoldedMarchesStayFoldedAndOnlyTheOwnTilesAreGivenUp()
    {
        var (march, view) = (GameMain.Ava.March, Open<AvaMainChrome>("AvaMainChrome", null).progressView!);
        // Does what a fresh list from the server does: everything known is cleared, the marches
        // are added as new objects, and the notice makes the view follow. Each one carries player
        // 1 as a member, so the rallies differ only in who started them.
        void Tell(params (int March, int Type, int Starter)[] marches)
        {
            march.MarchList.Clear();
            foreach (var (id, type, starter) in marches)
            {
                var told = new PBMsgAVAMarchList.MarchInfo {
                    marchId = id, marchType = type, marchStatus = AvaMarchStatus.DEFENDING, fromPlayerId = starter, rallyAttackInfo = new() };
                told.rallyAttackInfo.rallyPlayerList.Add(new() { playerId = 1 });
                march.AddMarch(told);
            }
            MenuMgr.Instance.SendNotification(Constant.Notice.AvaGetMarchListOK, null);
            Steps();
        }
        // One word for each row, telling whether its button can be seen; no rows give an empty
        // text.
        string Rows() => string.Join(' ', view.progressList!.items!.Cast<AvaMarchSlot>().Select(row => row.btnSelect!.visible));

        // March 6 was started by player 8, so its row shows no button although player 1 takes part
        // in it.
        Tell((5, AvaMarchType.ATTACK, 1), (6, AvaMarchType.RALLYATTACK, 8));
        var row = view.progressList!.items![0];
        Assert.Equal(("True False", false), (Rows(), view.progressList.IsHide()));
        view.OnShowListButton();
        Steps();
        Tell((5, AvaMarchType.ATTACK, 1), (7, AvaMarchType.RALLYATTACK, 1));
        // March 7 has replaced march 6 and was started by player 1, so both buttons show. The list
        // is still folded and the note counts two marches.
        Assert.Equal(("True True", true, 2), (Rows(), view.progressList.IsHide(), view.marchNote!.GetCnt()));
        // March 5 was told anew as another object, yet its row has to be the same one and not a
        // rebuilt row.
        Assert.Same(row, view.progressList.items![0]);
        view.OnShowListButton();
        Steps();
        Tell();
        Assert.Equal(("", false, 0), (Rows(), view.progressList.IsHide(), view.marchNote.GetCnt()));
    }

    /// <summary>"Speed up" has just become "Recall", as the army has taken its tile.</summary>
    [Fact]
    public void AClickThatComesTooLateToSpeedAnArmyUpCallsNobodyHome()
    {
        var view = Open<AvaMainChrome>("AvaMainChrome", null).progressView!;
        var march = GameMain.Ava.March.AddMarch(new PBMsgAVAMarchList.MarchInfo {
            marchId = 5, marchType = AvaMarchType.ATTACK, marchStatus = AvaMarchStatus.OUTBOUND, fromPlayerId = 1, destinationEta = (int)GameMain.unixtime + 600, oneWaySecond = 900 })!;
        view.AddMarch(march, refresh: true);
        Steps();
        var button = ((AvaMarchSlot)view.progressList!.items![0]).btnSelect!;
        // The pointer must rest on the button before the status changes, as it does for a player
        // who is about to click.
        RestOn(button);
        march.Status = AvaMarchStatus.DEFENDING;
        Steps(2);
        Assert.Equal(Datas.getArString("Common.Recall"), button.txt);
        button.Press();
        Steps();
        // The label already reads "Recall", but the pointer has been there since before the
        // change, so this press may send nothing.
        Assert.Empty(Asked(7));
        MenuMgr.Instance.SendNotification(Constant.Notice.AvaGetMarchListOK, null);     // the same is told anew: "Recall" goes on serving
        Steps(2);
        button.Press();
        Steps();
        // Single also shows that the first press was not made up for later: only the second one
        // has sent command 7.
        Assert.Equal(8, Assert.Single(Asked(7)).subcmd);
    }

    [Theory]
    [InlineData(41, "30s")]
    [InlineData(42, "33s")]
    public void ScoutsOfTheWarLeaveTheOutpostAndNoSpyKnowsMore(int x, string time)
    {
        // The target lies in the same row as the outpost, so only x changes the way: 41 takes 30
        // seconds and 42 takes 33.
        var menu = Open<ScoutMenu>("ScoutMenu", new MarchStart((x, GameMain.Ava.Seed.MyOutPostTileY)) { IsAtWar = true });
        Assert.Equal((time, false), (menu.scoutLabel.txt, menu.scoutNowBtn.visible));
        // The answer must be in place before the click, as the menu closes once the march has been
        // sent.
        Server.Messages["ava.php"] = new PBMsgAVAMarch {
            marchinfo = new() { marchId = 9, marchType = AvaMarchType.SCOUT, marchStatus = AvaMarchStatus.OUTBOUND, destinationEta = (int)GameMain.unixtime + 30 } };
        menu.scoutBtn.OnClick!();
        Steps();
        Assert.Equal((AvaMarchType.SCOUT, x), (Asked(3).Single().reqMarchInfo!.marchType, Asked(3).Single().reqMarchInfo!.toXCoord));
        Assert.False(MenuMgr.Instance.hasMenuByName("ScoutMenu"));
    }
}
