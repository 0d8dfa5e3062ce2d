/*
 * Plays the march sheet with presses, typed counts and keys, and checks the texts shown, the state
 * in MarchDataManager or the fields sent to march.php. Open prepares troops and march slots in the
 * seed, has Attack read them, and only then opens the sheet. Next and Choose are the steps from
 * which the tests build their way through the pages. The answer of the test server about the
 * target tile must be set before the sheet asks for it.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client.Tests;

/// <summary>A march is put together page by page, with a mouse.</summary>
public sealed class MarchMenuTests : PlayedScreensTest
{
    private static MarchMenu Sheet => (MarchMenu)MenuMgr.Instance.getMenu(nameof(MarchMenu))!;
    private static MarchDataManager March => MarchDataManager.Instance;

    /// <summary>
    /// The three slots have status 0 and are therefore free. They must be in the seed before
    /// Attack.init, which is given that seed. A null start opens the sheet without a target.
    /// </summary>
    private void Open(MarchStart? start)
    {
        MarchStates.Muster();
        GameMain.Instance.getSeed()["outgoing_marches"] =
            JSONParse.ParseStatic("""{"c0":{"m1":{"marchId":11,"marchStatus":0},"m2":{"marchId":12,"marchStatus":0},"m3":{"marchId":13,"marchStatus":0}}}""")!;
        Attack.Instance.init(GameMain.Instance.getSeed());
        Open(nameof(MarchMenu), start);
    }

    /// <summary>
    /// The button is found by the text that it bears at this moment, so the step works on whichever
    /// page is in front.
    /// </summary>
    private void Next() => Press(Sheet.btn_next.txt);

    /// <summary>
    /// Write must come first, since the keyboard has to exist when its text is set. The click
    /// beside the field ends the input, so that the count is taken over.
    /// </summary>
    private void Choose(string count)
    {
        Write("");
        InputText.getKeyBoard()!.Text = count;
        Frames(3);
        Play("click 320,60");               // beside the field
    }

    /// <summary>
    /// The pages are listed in the order in which they must come. Transports have none for a
    /// general, and joining a rally ends with the troops.
    /// </summary>
    [Theory]
    [InlineData(MarchType.REINFORCE, "Select_General Choose_Troops March_Now", "kid=1 u7=50 gold=0")]
    [InlineData(MarchType.ATTACK, "Select_General Choose_Troops March_Now", "kid=1 u7=50")]
    [InlineData(MarchType.JION_RALLY_ATTACK, "Select_General Choose_Troops", "kid=1 u7=50 rallyId=8")]
    [InlineData(MarchType.TRANSPORT, "Choose_Troops Choose_Resources March_Now", "u7=50 gold=50")]
    public void EachMarchHasItsPages(int type, string pages, string sent)
    {
        Server.Answer = endpoint => endpoint == "getDesTileInfo.php" ? """{"ok":true,"tileinfo":{"tileType":30,"tileUserId":0,"tileLevel":3}}""" : """{"ok":true}""";
        Open(new MarchStart((404, 402), type) { RallyId = 8 });
        foreach (var page in pages.Split(' '))
        {
            Assert.Contains(Text("ModalTitle." + page), Shown);
            if (page is "Choose_Troops" or "Choose_Resources")
            {
                // The same page must still be there after the refusal, otherwise an empty march
                // could go on.
                Next();                     // refuses: nothing is chosen
                Press(Text("Common.OK_Button"));
                Assert.Contains(Text("ModalTitle." + page), Shown);
                Choose("50");
            }
            Next();
        }
        // Whole fields are compared, so u7=500 would not pass for u7=50.
        Assert.All(sent.Split(' '), field => Assert.Contains(field, Server.Own("march.php").Split(' ')));
        Assert.NotEqual(nameof(MarchMenu), Top);
    }

    /// <summary>Knights come home at any time: the one who was chosen still leads, and the list stays where the player has moved it.</summary>
    [Fact]
    public void NewsOfKnightsLeaveTheChoice()
    {
        Open(new MarchStart((404, 402), MarchType.REINFORCE));
        var city = "city" + GameMain.Instance.getCurCityId();
        // Ten more knights make the list long enough to be moved.
        for (var id = 20; id < 30; id++) Come(id);
        var last = March.generalList[^1];
        Sheet.handleItemAction(Constant.Action.MARCH_GENERAL_SELECT, last);
        Sheet.scroll_general.SetOffSet(-200);
        Frames();
        var offset = Sheet.scroll_general.m_nOffSet;
        // An offset of 0 would make the comparison below worthless, since a list that was reset
        // would look the same.
        Assert.True(offset < 0);
        Come(30);
        // The choice is compared by knightId and not by its place in the list, which may shift
        // when knight 30 comes.
        Assert.Equal((last.knightId, offset), (March.item_general_data!.knightId, Sheet.scroll_general.m_nOffSet));
        Assert.Contains(March.generalList, knight => knight.knightId == 30);

        void Come(int id)
        {
            UpdateSeed.Instance.addKnights(JSONParse.ParseStatic(
                $$$"""{"{{{city}}}": {"knt{{{id}}}": {"knightId": {{{id}}}, "knightName": "1", "knightLevel": 1, "knightStatus": 1} } }""")!);
            Frames();
        }
    }

    [Fact]
    public void TheTargetIsWrittenAndMustSuitTheMarch()
    {
        Server.Answer = _ => """{"ok":true,"tileinfo":{"tileType":51,"tileUserId":99,"tileLevel":3}}""";
        Open((MarchStart?)null);
        Next();
        Assert.Contains(Text("Error.March_NeedXY"), Shown);
        Press(Text("Common.OK_Button"));
        Sheet.setXYfromBookMark("410", "400");
        // The tile is a city of user 99. For that target a reassignment raises showErrorFlag, yet
        // the sheet still goes on to the troops.
        Press(Text("Common.Reassign"));
        Next();
        Assert.Equal((410, 400, true), (March.tx, March.ty, March.showErrorFlag));      // a stranger's city
        Assert.Contains(Text("ModalTitle.Choose_Troops"), Shown);
    }

    [Fact]
    public void GatherersAreChosenForWhatLiesThere()
    {
        CollectionResourcesMgr.instance().Take("404_402", 404, 402, new() { { "amount", 900 }, { "level", 3 }, { "type", 1 } });
        Server.Answer = _ => """{"ok":true,"tileinfo":{"tileType":30,"tileUserId":0,"tileLevel":3}}""";
        Open(new MarchStart((404, 402), 23));
        Next();
        // 900 lie there. The troops proposed must be able to carry all of it, but hardly more: at
        // most 1000.
        Assert.InRange(March.carmotload_resource, 900, 1000);
        Assert.Contains($"{_Global.NumSimlify(March.carmotload_resource)}/900", Shown);

        // Escape leads back to the page before. A choice that the knight can lead survives the way
        // there and back; one above Limit is replaced by a proposal of between 1 and Limit troops.
        March.troopList[0].selectNum = 7;        // he chooses others, then another knight
        Play("key Escape");
        Next();
        Assert.Equal(7, March.troopList[0].selectNum);
        March.troopList[0].selectNum = March.Limit + 1;        // more than his knight leads
        Play("key Escape");
        Next();
        Assert.InRange(March.GetSelectTroopTotalCount(), 1, March.Limit);
    }

    [Fact]
    public void WhatHelpsGatherersIsUsedFromTheirTile()
    {
        var seed = SampleCity.Settle("""{"items": {"i148": 1}, "bonus": {"bC3000": {"bT3003": "1000060"}}}""");
        // The items and the running bonus are read from the settled seed before the page opens, as
        // it shows both.
        MyItems.Instance.init(seed);
        BuffAndAlert.Instance.resetBuffAndAlert();
        // The new end is one day after the old one: 1000060 + 86400 = 1086460.
        Server.Answer = _ => """{"ok":true,"expire":1086460}""";
        Open("MarchRoziriBuff", new CollectResourcesInfo { resourcesType = 1 });
        Assert.Contains(Datas.getArStringWithParams("ResourceCollect.SpeedUp_Text1", _Global.timeFormatStr(1_000_060 - GameMain.unixtime)), Shown);
        Press(Text("Common.Use_button"));
        Assert.Contains("iid=148", Server.Own("boostCollectRoziri.php"));
        Assert.NotEqual("MarchRoziriBuff", Top);
    }
}
