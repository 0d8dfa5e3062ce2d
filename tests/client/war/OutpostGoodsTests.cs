/*
 * Checks the inventory tab of the outpost and the menu for signing an alliance up. Open, from this
 * class, builds on the generic Open of OutpostTest, which sets up the city and the clock, and then
 * fills the inventory with chosen items. The tests change the player's items, fire the game's
 * events or click on the stage, and read the rows, the buttons and the requests that reached the
 * server.
 */
namespace Highmarch.Client.Tests;

/// <summary>Things for the war can be looked at before the battle and used in it.</summary>
public sealed class OutpostGoodsTests : OutpostTest
{
    private const int Horn = 6802, Drum = 6806, Salve = 6808;

    private static OutpostTabInventory Open(int second, params (int Item, int Count)[] owned)
    {
        var tab = Open<OutpostTabInventory>(second);
        // The item tables are read before the inventory is set up, and the items are added before
        // OnPush, so that the tab finds them when it builds its list.
        SampleCity.Read<GDS_AllianceShopItem>();
        SampleCity.Read<GDS_AllianceUpgrade>();
        GameMain.Ava.Inventory.Init();
        foreach (var (item, count) in owned) MyItems.Instance.AddItem(item, count);
        tab.OnPush(null);
        MenuMgr.Instance.getMenu<OutpostMenu>()!.SwitchTab(OutpostTab.Inventory);
        return tab;
    }

    /// <summary>
    /// Second 10 lies in the preparation and 1400 in the battle. The drum can be used only in the
    /// second case, and the horn not even then.
    /// </summary>
    [Theory]
    [InlineData(10, Drum, false)]
    [InlineData(1400, Drum, true)]
    [InlineData(1400, Horn, false)]
    public void WhatHelpsInTheBattleIsUsedThere(int second, int item, bool canUse)
    {
        var row = Copies.Of(Open(second, (item, 2)).listItem);
        row.Init();
        row.SetRowData(GameMain.Ava.Inventory.GetItem(item));
        // The first nine characters, "Owned: 2/", hold the count; what follows the slash is left
        // open.
        Assert.Equal((canUse, false, "Owned: 2/"), (row.btnSelect!.visible, row.require.visible, row.owned.txt[..9]));
    }

    [Fact]
    public void TheListFollowsWhatIsUsedAndBought()
    {
        var tab = Open(1400, (Drum, 2), (Salve, 1));
        var before = tab.scrollList.GetDataLength();
        void Use(int item)
        {
            // The count is lowered before the event is fired, because the event only tells the tab
            // to look again. Sixty steps of 0.05 give the list three seconds to follow.
            MyItems.Instance.subtractItem(item, 1);
            Game.Event.Fire(this, new AvaUseItemEventArgs(item));
            for (var i = 0; i < 60; i++) Stage.Step(0.05f);
        }

        // One of two drums is left, so its row stays; the only salve is used up and its row goes,
        // until one is bought again.
        Use(Drum);
        Assert.Equal(before, tab.scrollList.GetDataLength());
        Use(Salve);
        Assert.Equal(before - 1, tab.scrollList.GetDataLength());
        MyItems.Instance.AddItem(Salve);
        Game.Event.Fire(this, new AvaBuyItem());
        Settle();
        Assert.Equal(before, tab.scrollList.GetDataLength());
    }

    /// <summary>Chance leads his outpost on; the second click would take him from there at once, and another road.</summary>
    [Fact]
    public void TheSecondOfTwoClicksMovesNoOutpost()
    {
        // The answer has to be in place before the first click, as the click sends the request.
        Server.Messages["avaRelocate.php"] = new PBMsgAVARelocate { itemId = WarItems.Path, oldxCoord = 1, oldyCoord = 2, xCoord = 3, yCoord = 4 };
        Stage.Gui!.Recording = true;
        var player = new Pointer(Stage, 0.02f);
        Open(1400, (WarItems.Path, 5));
        player.Play("frames 60");
        var place = Stage.Gui.Drawn.Last(it => it.Text == Datas.getArString("Common.Use_button")).Area.Center;
        var click = FormattableString.Invariant($"click {place.X:0},{place.Y:0}");
        // At 0.02 seconds a frame the second click comes half a second after the first and must do
        // nothing: one request, and 5 items become 4. After 60 more frames a click counts again
        // and leaves 3.
        player.Play($"{click} frames 25 {click} frames 60");
        Assert.Equal((1, 4L), (Server.Asked.Count(request => request.Endpoint == "avaRelocate.php"), MyItems.Instance.countForItem(WarItems.Path)));
        player.Play($"{click} frames 60");
        Assert.Equal(3, MyItems.Instance.countForItem(WarItems.Path));
    }

    // Only who leads signs his alliance up, once, and only for a war for the great wonder.
    [Theory]
    [InlineData(10, 1, "1", "0", true)]
    [InlineData(10, 2, "1", "0", true)]
    [InlineData(10, 6, "1", "0", false)]
    [InlineData(10, 1, "1", "1", false)]
    [InlineData(10, 1, "0", "0", false)]
    [InlineData(1010, 1, "1", "0", false)]
    public void LeadersSignTheAllianceUpForTheGreatWonder(int second, int office, string mode, string applied, bool can)
    {
        // The office comes from the server's answer, so it is set before the outpost opens and
        // asks.
        Server.Answer = endpoint => endpoint == "allianceGetInfo.php"
            ? $$$"""{"ok": true, "inAlliance": true, "userOfficerType": {{{office}}}, "allianceInfo": {"allianceId": 191, "allianceName": "Oaks"}}"""
            : """{"ok": true}""";
        Open<OutpostTabDetail>(second);
        Settle();
        // Open has already reported a war with mode "0"; this second report replaces it with the
        // mode and the sign-up state of the case, at the same times. The region "na" is what the
        // notice shows as West.
        GameMain.Ava.Event.OnAvaEventOK(new() {
            actId = 12, prepareTime = Now, matchTime = Now + 1000, startTime = Now + 1180, frozenTime = Now + 1300,
            endTime = Now + 4900, rewardTime = Now + 5500, mode = mode, isApply = applied, allianceRegion = "na" });
        MenuMgr.Instance.PushMenu("OutpostGWWonderPopMenu", null, "trans_immediate");
        var menu = MenuMgr.Instance.getMenu<OutpostGWWonderPopMenu>()!;
        Assert.Equal((can, true), (!menu.btnSignUp.disabled, menu.SmallNotice.txt.Contains("West", StringComparison.Ordinal)));
    }
}
