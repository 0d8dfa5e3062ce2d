/*
 * Checks the skill page of the outpost menu, and what a learned skill does, against a sample war.
 * Open builds the state in order: the menus, the war and the skill table, then the player's
 * skills, level and points, and last the page that shows them. The tests read that page or click
 * its button; where the reply matters, Server.Answer is set before Open.
 */
namespace Highmarch.Client.Tests;

/// <summary>The page of a skill of the war: what it offers, and when.</summary>
public sealed class WarSkillTests : NetTest
{
    private const int Smith = 2;

    private OutpostSkillDetail Open(int since, long points)
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        SampleWar.Begin(since);
        SampleCity.Read<GDS_AvaSkill>();
        GameMain.Ava.PlayerSkill.Init();
        GameMain.Ava.Alliance.Level = 9;
        GameMain.Ava.Player.ExpendablePoint = points;
        MenuMgr.Instance.PushMenu("OutpostMenu", null, "trans_immediate");
        var tab = ((OutpostMenu)MenuMgr.Instance.getMenu("OutpostMenu")!).tabControl.Items.OfType<OutpostTabDetail>().Single();
        // The page is opened through the tab's own callback, without a click in the list of
        // skills.
        tab.detailInfo.OnPushSkillInfo!(GameMain.Ava.PlayerSkill.GetPlayerSkill(Smith)!);
        return tab.skillDetail;
    }

    [Theory]
    [InlineData(-4600, 100, true, true, "100/100")]
    [InlineData(-4600, 99, true, false, "<color=red>99/100</color>")]
    [InlineData(1200, 100, false, true, "100/100")]        // the field is open
    public void TheNextLevelIsOfferedInTimesOfPeaceToWhoHasThePoints(int since, long points, bool offered, bool enabled, string told)
    {
        var page = Open(since, points);
        Assert.Equal((offered, !offered, told), (page.btnLevelUp.visible, page.lbNoLevelUpDesc.visible, page.lbPoints.txt));
        // A hidden button passes here whether it is disabled or not, so the third row says nothing
        // about that state.
        Assert.Equal(enabled, !page.btnLevelUp.disabled || !offered);
    }

    // The first march is given to everybody, but nobody is faster before he has learned to be.
    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 1.06f)]
    public void MarchesAreAsFastAsTheirRulerHasLearned(int level, float pace)
    {
        Open(1200, 0);
        GameMain.Ava.PlayerSkill.GetPlayerSkill(WarRules.PaceSkill)!.Level = level;
        // The level is written straight into the skill, without the server: level 0 leaves the
        // pace at 1, level 2 makes it 1.06, six hundredths faster.
        Assert.Equal(pace, GameMain.Ava.PlayerSkill.Pace, 0.001);
    }

    [Fact]
    public void WhatWasLearnedShowsAtOnceAndCostsItsPoints()
    {
        Server.Answer = endpoint => endpoint switch
        {
            "avaSkillUpgrade.php" => """{"ok":true,"skillType":2,"level":1,"deduct":{"eap":100}}""",
            "allianceGetInfo.php" => """{"ok":true,"inAlliance":true,"allianceInfo":{"allianceId":7}}""",
            _ => """{"ok":true}""",
        };
        var page = Open(-4600, 150);
        page.btnLevelUp.OnClick!();
        Settle();
        Assert.Equal("skillType=2 skillNextLevel=1 cityId=0", Server.Own("avaSkillUpgrade.php"));
        // The answer's deduct takes 100 of the 150 points, and the title has to show level 1
        // without the page being opened again.
        Assert.Equal((50, true), (GameMain.Ava.Player.ExpendablePoint, page.lbTitle.txt.EndsWith("(Lv.1)", StringComparison.Ordinal)));
    }

    /// <summary>The button stays where it was, and stands for the next level now.</summary>
    [Fact]
    public void TwoQuickClicksLearnOneLevel()
    {
        Server.Answer = endpoint => endpoint == "avaSkillUpgrade.php" ? """{"ok":true,"skillType":2,"level":1,"deduct":{"eap":100}}""" : """{"ok":true}""";
        var (page, player) = (Open(-4600, 5000), new Pointer(Stage, 0.02f));
        Stage.Gui!.Recording = true;
        player.Play("frames 60");
        (GameMain.Ava.Alliance.Level, GameMain.Ava.Player.ExpendablePoint) = (9, 5000);
        GameMain.unixtime++;
        player.Play("frames 5");
        // Pairs of frames to wait after a click and requests sent by then. At 0.02 s a frame, the
        // second click comes about 0.5 s after the first and is swallowed, which the 40 frames
        // after it confirm. The third comes about 0.8 s after the second and sends its request
        // within 10 frames.
        foreach (var (pause, learned) in ((int, int)[])[(25, 1), (40, 1), (10, 2)])
        {
            player.ClickOn(page.btnLevelUp.txt);
            player.Play($"frames {pause}");
            Assert.Equal(learned, Server.Asked.Count(request => request.Endpoint == "avaSkillUpgrade.php"));
        }
    }
}
