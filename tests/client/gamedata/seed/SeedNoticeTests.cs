/*
 * Checks which notices an open menu receives while UpdateSeed merges a reply. The constructor
 * opens MenuA and binds UpdateSeed to the shared seed; Heard merges one reply and returns the
 * notices from the diary in their order. The seed lives on between calls in a test, so a later
 * reply is judged against what an earlier one left.
 */
namespace Highmarch.Client.Tests;

/// <summary>What open menus hear when news are merged.</summary>
public sealed class SeedNoticeTests : MenuTest
{
    private static HashObject Seed => GameMain.Instance.getSeed();

    public SeedNoticeTests()
    {
        Files["Prefabs/menu/MenuA"] = "<MenuA/>";
        Menus.InitMainMenu();
        Menus.PushMenu("MenuA", null, "trans_immediate");
        Settle();
        UpdateSeed.Instance.init(Seed);
    }

    private string Heard(string news)
    {
        // The first read empties the diary, so that just the notices of this reply are returned.
        Diary.Read();
        var reply = JSONParse.ParseStatic(news)!;
        reply.Add("ok", true);
        UpdateSeed.Instance.autoUpdateResult(reply);
        return Diary.Read().Replace("MenuA.", "", StringComparison.Ordinal);
    }

    [Fact]
    public void ASwitchIsToldWhenItTurns()
    {
        Assert.Equal("ServerMergeSwitchChanged()", Heard("""{"serverMerge":{"isOpened":1,"startTime":5}}"""));
        // The text "1" equals the stored number 1, so nothing is told; startTime is still updated
        // to 6.
        Assert.Equal("", Heard("""{"serverMerge":{"isOpened":"1","startTime":6}}"""));
        Assert.Equal(6, _Global.INT32(Seed.At("serverMerge", "startTime")));
        Assert.Equal("WorldMapActivityChanged()", Heard("""{"worldmap":{"available":2}}"""));
        Assert.Equal("server_setting_changed()", Heard("""{"serverSetting":{"gameCenterBindOpen":0}}"""));
        Assert.Equal("", Heard("""{"serverSetting":{"gameCenterBindOpen":0}}"""));
    }

    [Fact]
    public void CountsAreToldOnceForEachCity()
    {
        // Units u2 in two cities give two wall notices and u3 in one city gives one for the
        // barracks, but the defence counts of both cities share a single notice.
        Assert.Equal("WallUnitsCntUp() WallUnitsCntUp() BarrackUnitsCntUp() SelectiveDefenseCountChanged()",
            Heard("""{"city_unit_count":{"c1":{"u2":3},"c2":{"u2":3,"u3":1}},"city_defense_count":{"c1":{"u2":1},"c2":{"u2":1}}}"""));
        Assert.Equal("WallUnitsCntUp() hospital_data_changed()", Heard("""{"hospital_data":{},"fortifications":{}}"""));
    }
}
