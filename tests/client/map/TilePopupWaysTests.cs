/*
 * Hands a tile to the popup as JSON, calls the click handlers of its buttons directly, and then
 * looks at the menu that has opened, the question that is asked or the order that reached the test
 * server. The constructor makes both sets of menus before the popup and then settles the sample
 * city; the tests build on that shared state. Some add marches or holdings to the seed first,
 * because the popup's warnings count them. Others change the map's memory behind an open popup and
 * let a second and a few frames pass, without calling display() again.
 */
namespace Highmarch.Client.Tests;

/// <summary>Where the buttons of a tile's popup lead, and what they tell the screen that opens.</summary>
public sealed class TilePopupWaysTests : NetTest
{
    private readonly TileInfoPopUp popup;

    public TilePopupWaysTests()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        popup = Stage.Objects.Make("parts/TileInfoPopUp")!.Get<TileInfoPopUp>()!;
        // Wilderness entry t7 is the plain that most tests show: id 7 at (404,399). The release
        // time of city2 lies 9 seconds back, so it has passed already when a test founds a city.
        SampleCity.Settle($$$"""
            {"player": {"userId": 1, "name": "Rowan", "title": 60}, "cityReleaseTime": {"city2": {{{GameMain.unixtime - 9}}} },
             "wilderness": {"city0": {"t7": {"tileId": 7, "tileType": 50, "tileLevel": 2, "xCoord": 404, "yCoord": 399} } } }
            """);
        // The id 1 must agree in three places: the settled player, the tileUserId of the tiles
        // below and the key u1 of the names. That is how tile 7 comes to be Rowan's own.
        Datas.Instance.setTvuid(1);
        MapMemCache.instance.World.updateAdditionInfo(null, null, null, JSONParse.ParseStatic("""{"u1": {"n": "Rowan", "t": 60}}"""), null, null);
    }

    /// <summary>
    /// Shows the player's own plain, clicks, and lets 40 steps of 0.02 seconds pass, 0.8 in all, so
    /// that the menu has come in before it is looked up.
    /// </summary>
    private T Opened<T>(Action click) where T : WYXMenu
    {
        popup.display(JSONParse.ParseStatic("""{"tileId": 7, "tileType": 50, "tileLevel": 2, "tileUserId": 1, "xCoord": 404, "yCoord": 399}"""), null);
        click();
        for (var i = 0; i < 40; i++) Stage.Step(0.02f);
        return MenuMgr.Instance.getMenu<T>()!;
    }

    /// <summary>
    /// The text is made from the tile's type, level and coordinates, and is read from the chat's
    /// input field, so it is there to be edited and not yet sent.
    /// </summary>
    [Fact]
    public void APlaceIsSharedInTheNextLine() =>
        Assert.Equal("Plain (Lv.2)-(404,399)", Opened<ChatMenu>(() => popup.marchShareBtn.OnClick!()).g_messageTxt.GetText());

    /// <summary>An error or the back key takes it away while its page still slides.</summary>
    [Fact]
    public void TouchesCountWhenItHasGone()
    {
        popup.display(JSONParse.ParseStatic("""{"tileId": 7, "tileType": 50, "tileLevel": 2, "tileUserId": 1, "xCoord": 404, "yCoord": 399}"""), null);
        popup.bookmarkBtn.OnClick!();
        // One step of 0.02 seconds leaves the page in the middle of its slide, so dismiss() meets
        // a movement that has begun. Touches that stayed forbidden after the 0.8 seconds below
        // would leave the player locked out.
        Stage.Step(0.02f);
        popup.dismiss();
        for (var i = 0; i < 40; i++) Stage.Step(0.02f);
        Assert.False(GameMain.Instance.TouchForbidden);
    }

    /// <summary>The list is full. When there is room, the place is marked as he wanted.</summary>
    [Theory]
    [InlineData(false, "Good timber")]
    [InlineData(true, "Plain (Lv.2)")]
    public void ANameForAPlaceIsThereUntilItIsKept(bool isKept, string name)
    {
        // After a refusal the typed name must be offered again; once the place is kept, the field
        // goes back to the name made from type and level.
        Server.Answer = _ => isKept ? """{"ok":true,"bid":1}""" : """{"ok":false,"error_code":409,"msg":"50 places are marked already."}""";
        Mark();
        popup.inputTextBookmarkName.txt = "Good timber";
        popup.bottomBtn3.OnClick!();
        Settle();
        Mark();
        Assert.Equal(name, popup.inputTextBookmarkName.txt);

        // Shows the same tile anew and opens the field for its name. The second call shows whether
        // the popup still remembers what was typed before.
        void Mark()
        {
            popup.display(JSONParse.ParseStatic("""{"tileId": 7, "tileType": 50, "tileLevel": 2, "tileUserId": 1, "xCoord": 404, "yCoord": 399}"""), null);
            popup.bookmarkBtn.OnClick!();
        }
    }

    /// <summary>The realm compares him with who is there by then.</summary>
    [Fact]
    public void ScoutsAreToldWhomTheyShallFind()
    {
        // Holder is whom the player saw on the tile. It must travel through the menu into the
        // order as owner=2.
        MenuMgr.Instance.PushMenu("ScoutMenu", new MarchStart((404, 399)) { Holder = 2 }, "trans_immediate");
        MenuMgr.Instance.getMenu<ScoutMenu>()!.scoutBtn.OnClick!();
        Settle();
        Assert.Contains("owner=2", Server.Own("scouting.php"), StringComparison.Ordinal);
    }

    [Fact]
    public void AnArmyThatIsCalledBackLeavesTheListHoweverSoonOneReturnsToIt()
    {
        // The answer describes an army that still stands there as a defender, so the row can't
        // vanish because of a changed status in it.
        Server.Answer = _ => $$$"""{"ok":true,"march":{"marchType":{{{Constant.MarchType.REINFORCE}}},"marchStatus":{{{Constant.MarchStatus.DEFENDING}}}}}""";
        List<Attack.TileTroopInfo> there = [new() { marchId = "5", fromCityId = "0" }, new() { marchId = "6", fromCityId = "0" }];
        MenuMgr.Instance.PushMenu("TileTroopMenu", new TileInfoPopUp.TileTroopMenuParam { troopList = there }, "trans_immediate");
        Steps();
        var menu = MenuMgr.Instance.getMenu<TileTroopMenu>()!;
        menu.handleItemAction("", there[0]);
        Steps();
        // The handler is kept before the page is left and called only after the list is back. The
        // recall thus ends while the list is already in front, and of armies 5 and 6 one must
        // remain.
        var recall = menu.marchInfo.btn_recall.OnClick!;
        menu.marchInfo.btn_back.OnClick!();
        Steps();
        recall();           // its answer comes as late
        Settle();
        Steps();
        Assert.Equal(1, menu.list.GetDataLength());

        void Steps()
        {
            for (var i = 0; i < 60; i++) Stage.Step(0.02f);
        }
    }

    /// <summary>An army is on its way to attack another tile.</summary>
    private static void SendOut(int march, int y, int tileType) => March.Instance.addSeedMarchObj2Mgr(0, JSONParse.ParseStatic($$"""
        {"marchId": {{march}}, "marchType": 4, "marchStatus": 1, "toXCoord": 405, "toYCoord": {{y}}, "toTileType": {{tileType}}, "destinationUnixTime": {{GameMain.unixtime + 900}}}
        """));

    /// <summary>A castle of level 6 rules over a few tiles. Armies that are on their way for other land count, those against camps don't.</summary>
    [Theory]
    [InlineData(1, 0, false)]
    [InlineData(20, 0, true)]
    [InlineData(1, 30, true)]
    [InlineData(1, 30, false, true)]
    [InlineData(1, 51, false)]
    public void WhoCanHoldNoMoreLandIsAskedBeforeHisTroopsFallForIt(int held, int others, bool isAsked, bool isSameTile = false)
    {
        // The 19 armies go to 19 tiles of their own, y 1 to 19. One tile held and 19 on their way
        // make 20, which is asked about just like 20 held. With isSameTile all go to (405,399),
        // the tile that is shown, and add nothing; nor do those against type 51.
        if (others > 0)
            for (var march = 1; march <= 19; march++)
                SendOut(march, isSameTile ? 399 : march, others);
        GameMain.Instance.getSeed()["wilderness"] = JSONParse.ParseStatic($$"""{"city0": [{{string.Join(',', Enumerable.Range(1, held))}}]}""");
        // The dialog's text is compared, not whether a dialog is open: another question must not
        // pass for this one.
        var question = MenuMgr.Instance.getConfirmDialog();
        popup.display(JSONParse.ParseStatic("""{"tileId": 99, "tileType": 30, "tileLevel": 2, "tileUserId": 0, "xCoord": 405, "yCoord": 399}"""), null);
        popup.bottomBtn2.OnClick!();
        Assert.Equal(isAsked, question.m_msg!.txt == Datas.getArString("MapView.NoRoomForLand"));
    }

    [Theory]
    [InlineData(TournamentRules.MostTiles - 1, 0, false)]
    [InlineData(TournamentRules.MostTiles, 0, true)]
    [InlineData(TournamentRules.MostTiles - 1, 61, true)]       // one army is on its way for the last tile that he can hold
    [InlineData(TournamentRules.MostTiles - 1, 30, false)]
    [InlineData(TournamentRules.MostTiles - 1, 61, false, true)]
    public void WhoHoldsEnoughOfTheTournamentIsAskedBeforeHisTroopsFallForMore(int held, int other, bool isAsked, bool isSameTile = false)
    {
        // One army for another tile of type 61 fills the last place: MostTiles - 1 held and 1 on
        // its way. An army for land of type 30 doesn't count here, nor does one that already goes
        // to the tile shown.
        if (other > 0) SendOut(1, isSameTile ? 399 : 380, other);
        // Tournament tiles are told as a bare number, whereas wilderness is a list for each city.
        GameMain.Instance.getSeed()["worldmap"] = JSONParse.ParseStatic($$"""{"tiles": {{held}}}""");
        var question = MenuMgr.Instance.getConfirmDialog();
        popup.display(JSONParse.ParseStatic("""{"tileId": 99, "tileType": 61, "tileLevel": 2, "tileKind": 1, "tileUserId": 0, "xCoord": 405, "yCoord": 399}"""), null);
        popup.bottomBtn2.OnClick!();
        Assert.Equal(isAsked, question.m_msg!.txt == Datas.getArString("PVP.NoRoomForTile"));
    }

    /// <summary>Somebody takes the land while the player looks at it.</summary>
    [Fact]
    public void AnOpenTileFollowsWhoHoldsIt()
    {
        var world = MapMemCache.instance.World;
        // Osric's name must be known before the land changes hands, or the popup would have only
        // his id to show.
        world.updateAdditionInfo(null, null, null, JSONParse.ParseStatic("""{"u2": {"n": "Osric", "t": 9}}"""), null, null);
        HashObject Land(int holder) => JSONParse.ParseStatic($$"""{"tileId": 7, "tileType": 30, "tileLevel": 2, "tileUserId": {{holder}}, "xCoord": 404, "yCoord": 399}""")!;
        var land = Land(1);
        // The popup gets the same object that the map remembers. setTileInfoData later puts
        // another object in its place, so a popup that only kept its first one would go on showing
        // Rowan.
        MapMemCache.instance.updateBlock("bl_400_bt_395", new() { [MapMemCache.TileName(404, 399)] = land });
        popup.SetVisible(true);
        popup.display(land, null);
        Assert.Equal("Rowan", popup.label1Btn.txt);
        world.setTileInfoData(404, 399, Land(2));
        GameMain.unixtime++;
        for (var i = 0; i < 3; i++) Stage.Step(0.02f);
        Assert.Equal("Osric", popup.label1Btn.txt);
    }

    /// <summary>The ruler's protection ends while the player looks at his city.</summary>
    [Fact]
    public void AnOpenTileFollowsWhoIsProtected()
    {
        Protect(2);
        popup.SetVisible(true);
        popup.display(JSONParse.ParseStatic("""{"tileId": 99, "tileType": 51, "tileLevel": 2, "tileUserId": 2, "tileCityId": 201, "xCoord": 405, "yCoord": 399}"""), null);
        // Protection is read from "w" in the ruler's record: 2 forbids the attack, 1 allows it.
        // The tile itself stays the same throughout.
        Assert.False(popup.couldBeAttack());
        Protect(1);
        GameMain.unixtime++;
        for (var i = 0; i < 3; i++) Stage.Step(0.02f);
        Assert.True(popup.couldBeAttack());

        static void Protect(int peace) => MapMemCache.instance.World.updateAdditionInfo(null, null, null,
            JSONParse.ParseStatic($$"""{"u2": {"n": "Osric", "t": 9, "w": {{peace}} } }"""), null, null);
    }

    /// <summary>Somebody begins to gather while the player looks. The order tells whom he has seen there: against nobody else his carts shall fight.</summary>
    [Fact]
    public void AnOpenTileFollowsWhoGathersThere()
    {
        MarchStates.Muster();
        // Replaces what is known of the resources at (405,399). An occupant of {} means that
        // nobody gathers there.
        static void Lie(string occupant) => CollectionResourcesMgr.instance().Take("405_399", 405, 399,
            JSONParse.ParseStatic($$"""{"amount": 9000, "level": 3, "type": 2, "occupant": {{occupant}}}""")!);
        Look();
        GameMain.unixtime++;
        for (var i = 0; i < 3; i++) Stage.Step(0.02f);
        Assert.Equal("Osric", popup.roziriPlayerBtn.txt);
        popup.bottomBtn3.OnClick!();
        Assert.Equal(2, MarchDataManager.Instance.cachedData?.Gatherer);
        Look();
        // No frame has passed since Look(), so the player has still seen an empty place and the
        // order must name 0, though the memory already holds Osric.
        popup.bottomBtn3.OnClick!();        // before that is shown
        Assert.Equal(0, MarchDataManager.Instance.cachedData?.Gatherer);

        // The order matters: the place is empty when the popup is shown, and the occupant comes
        // only afterwards.
        void Look()
        {
            Lie("{}");
            popup.SetVisible(true);
            popup.display(JSONParse.ParseStatic("""{"tileId": 99, "tileType": 30, "tileLevel": 2, "tileUserId": 0, "xCoord": 405, "yCoord": 399}"""), null);
            Lie("""{"marchId": 20101, "fromPlayerId": 2, "fromCityId": 201, "userInfo": {"n": "Osric", "t": 9}}""");
        }
    }

    [Fact]
    public void ACityIsFoundedOnThePlainThatWasTouched()
    {
        // The rule for city 2 names an item, and the player must have it before he founds the
        // city.
        MyItems.Instance.AddItem(FoundingRule.Of(Datas.Instance.buildCityReqs(), 2)!.Value.Item);
        var page = Opened<CreatNewCity>(() => popup.topRightBtn.OnClick!());
        page.cityName.nameTextfiled.txt = "Port";
        page.cityName.BuildCity();
        Settle();
        // The request is found by the name typed above. Its tid must be 7, the tile that Opened
        // showed, and not one that the page picks itself.
        var asked = Server.Asked.Last(request => request.Fields.ContainsValue("Port"));
        Assert.Equal(("7", "2"), (asked.Fields["tid"], asked.Fields["cityType"]));
    }
}
