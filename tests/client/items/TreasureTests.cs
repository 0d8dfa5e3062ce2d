/*
 * Runs a treasure chest from popup to result against a scripted server. One map of finds is
 * offered in each case, and the button pressed decides which find is opened and whether its item
 * is used, bought first or not needed. The requests, the counts left and the callback are then
 * compared.
 */
namespace Highmarch.Client.Tests;

/// <summary>Treasure chests are opened from the storehouse, and where an army has found them.</summary>
public sealed class TreasureTests : PlayedScreensTest
{
    private const int Mossy = 3111, Silver = 3002;

    [Theory]
    [InlineData(0, 0, "Common.CollectBtn", "treasureCrest treasureChest", 0)]
    [InlineData(1, 1, "Common.UseAndOpenBtn", "treasureCrest treasureChest", 7)]
    [InlineData(1, 0, "Common.BuyAndOpenBtn", "treasureCrest buyItemBatch treasureChest", 0)]
    public void AChestIsOpened(int sold, int owned, string button, string asked, int march)
    {
        var seed = SampleCity.Settle($$"""{"items": {"i{{Mossy}}": 1, "i{{Silver}}": {{owned}}, "i4": 0}, "player": {"gems": 500} }""");
        MyItems.Instance.init(seed);
        SpeedUp.SetSpeedUpIsOpenHint(true);
        SampleShop.Open();
        var finds = """{"0": {"itemId": 4, "num": 1}, "3002": {"itemId": 4, "num": 2}}""";
        // A purchase gets the same reply as the opening. Item 4 must still end at 2, the count in
        // this reply, not the 3 that the finds add up to.
        Server.Answer = endpoint => endpoint == "treasureCrest.php" ? $$"""{"ok":true,"crestMap":{{finds}} }""" : """{"ok":true,"items":[{"itemId":4,"count":2}]}""";
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        var told = 0;
        Treasure.Instance.openTreasurePopmenu(march, 0, Mossy, (id, _) => told = id);
        Frames();
        Press(Text(button));
        Assert.Equal(asked,
            string.Join(' ', Requests.Where(request => request is "treasureCrest.php" or "treasureChest.php" or "buyItemBatch.php").Select(request => request[..^4])));
        // The free find is sent as item 0, the other under the id of its item, 3002.
        Assert.Contains($"chestId={Mossy} itemId={(sold > 0 ? Silver : 0)}", Server.Own("treasureChest.php"));
        Assert.Equal((march, 0, 0, 2), (told, MyItems.Instance.GetItemCount(Mossy), MyItems.Instance.GetItemCount(Silver), MyItems.Instance.GetItemCount(4)));
        Assert.Contains(Text("Common.TreasureChestContains"), Shown);
        Press(Text("Common.OK_Button"));
        Assert.Equal("MainChrom", Top);
    }
}
