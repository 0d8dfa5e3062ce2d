/*
 * Writes incoming marches into the seed's queue_atkinc, lets Watchtower read them with
 * SynDataWithSeed, and checks what becomes of them. One test follows the warning from the main
 * overlay to the watchtower's page; the other asks Watchtower and CityQueue directly. Both must
 * hand the settled seed to Watchtower.init before anything is read.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client.Tests;

/// <summary>The main overlay warns of armies that come, and leads to where they are told of.</summary>
public sealed class AttackSignTests : PlayedScreensTest
{
    [Theory]
    [InlineData(MarchType.ATTACK, 0, 0, TileType.CITY, "Highmarch")]
    [InlineData(MarchType.ATTACK, 403, 395, TileType.PLAIN, "Highmarch-Plain (403,395)")]
    [InlineData(MarchType.ATTACK, 403, 395, TileType.WORLDMAP_1X1_ACT, "Highmarch (403,395)")]      // it has no name
    [InlineData(MarchType.COLLECT, 403, 395, TileType.PLAIN, "Highmarch-Carmot cave (403,395)")]
    [InlineData(MarchType.COLLECT_RESOURCE, 403, 395, TileType.WOODS, "Highmarch-Woods (403,395)")]
    public void ASignWarnsOfAttacksAndLeadsToThem(int type, int x, int y, int kind, string target)
    {
        var seed = SampleCity.Settle("""{"buildings": {"city0": {"pos0": ["0", "9", "0", "9001"], "pos1": ["14", "7", "1", "9002"]}}}""");
        Watchtower.Instance.init(seed);
        Open("MainChrom", null);
        // The sign bears the number of attacks, "01" for one. It must be missing before, or the
        // press below could hit some other text.
        Assert.DoesNotContain("01", Shown);
        seed["queue_atkinc"] =
            JSONParse.ParseStatic(
                $$$"""{"m20101": {"marchType": {{{type}}}, "toCityId": 0, "score": 7, "arrivalTime": {{{GameMain.unixtime + 700}}}, "toTileX": {{{x}}}, "toTileY": {{{y}}}, "toTileType": {{{kind}}}}}""");
        Watchtower.Instance.SynDataWithSeed();
        Watchtower.Instance.Update();
        Frames();
        Assert.Contains("01", Shown);
        Press("01");
        Assert.Equal("WatchTowerMenu", Top);
        Assert.Contains(Text("WatchTower.IncomingAttacks") + ": 1", Shown);
        Assert.Contains(Shown, text => text.EndsWith($">{target}</color>", StringComparison.Ordinal));
        Assert.DoesNotContain(Text("WatchTower.AntiScouting"), Shown);      // that is the building's page

        // The record is changed in place and read again while the page stays open, so the page has
        // to follow without being opened anew.
        seed.At("queue_atkinc", "m20101", "marchType")!.Value = Constant.MarchType.SCOUT;       // he has no row
        Watchtower.Instance.SynDataWithSeed();
        Frames();
        Assert.Contains(Text("WatchTower.Scouts"), Shown);
    }

    /// <summary>The realm's next whole state is hours away: what the client itself has noted must do.</summary>
    [Fact]
    public void OwnGatherersAreNoEnemies()
    {
        var seed = SampleCity.Settle("""{"player": {"userId": 7}}""");
        Watchtower.Instance.init(seed);
        // addToSeed returns the record as the client notes it for its own gatherers. Under
        // queue_atkinc it looks like an attack that comes, and must raise neither the alarm nor a
        // row.
        seed.Make("queue_atkinc")["m5"] = March.Instance.addToSeed(12, "5", GameMain.unixtime - 100, GameMain.unixtime + 700, "4", "6",
            _Global.GetString(Constant.MarchType.COLLECT), "0", null, "", "", 0, Constant.MarchStatus.DEFENDING, 0, 0);
        Watchtower.Instance.SynDataWithSeed();
        Assert.Equal((false, 0), (CityQueue.instance.NotifyAttack, Watchtower.Instance.GetAttackList().Count));
    }
}
