namespace Highmarch.Client.Tests;

/// <summary>The main overlay warns of armies that come, and leads to where they are told of.</summary>
public sealed class AttackSignTests : PlayedScreensTest
{
    [Fact]
    public void ASignWarnsOfAttacksAndLeadsToThem()
    {
        var seed = SampleCity.Settle("""{"buildings": {"city0": {"pos0": ["0", "9", "0", "9001"], "pos1": ["14", "7", "1", "9002"]}}}""");
        Watchtower.Instance.init(seed);
        Open("MainChrom", null);
        Assert.DoesNotContain("01", Shown);
        seed["queue_atkinc"] =
            JSONParse.ParseStatic(
                $$$"""{"m20101": {"marchType": 4, "toCityId": 0, "score": 7, "arrivalTime": {{{GameMain.unixtime + 700}}}, "toTileX": 0, "toTileY": 0, "toTileType": 51}}""");
        Watchtower.Instance.SynDataWithSeed();
        Watchtower.Instance.Update();
        Frames();
        Assert.Contains("01", Shown);
        MenuMgr.Instance.mainChrom!.buffObj!.iconAttack!.Click();
        Frames();
        Assert.Equal("WatchTowerMenu", Top);
        Assert.Contains(Text("WatchTower.IncomingAttacks") + ": 1", Shown);
        Assert.DoesNotContain(Text("WatchTower.AntiScouting"), Shown);      // that is the building's page
    }
}
