/*
 * Checks the page where an officer spends the alliance's points on skills. The constructor reads
 * the skill and buff tables, gives office 1 the right to learn, has the server tell that skill 20
 * is at level 2, and opens the menu. The tests open that skill's page, let Slide finish the
 * movement and then read or press the upgrade button. Office, level, points and war are shared
 * state that the button must follow.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The page on which officers let their alliance learn.</summary>
public sealed class AllianceSkillMenuTests : NetTest
{
    private readonly AllianceSkillMenu menu;

    public AllianceSkillMenuTests()
    {
        var tables = GameMain.GdsManager;
        foreach (var table in (NewGDS[])[tables.GetGds<GDS_AllianceSkill>()!, tables.GetGds<GDS_Buff>()!])
            table.Read(File.ReadAllText(Path.Combine(Folders.Content, "tables", table.FileName + ".tsv")));
        // Office 1 has the right numbered 16 and office 6 only the one numbered 10; this is why
        // the last row of the learning test is refused.
        AllianceRights.UpdateBySeed(JSONParse.ParseStatic("""{"1":[16],"6":[10]}""")!);
        Alliance.Instance.SetMyAlliance(12, null, 1);
        Server.Messages["allianceSkillInfo.php"] = new PBMsgAllianceSkillInfo { skillList = { new() { skillId = 20, skillLevel = 2 } } };
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.PushMenu("AllianceSkillMenu", null, "trans_immediate");
        Settle();
        menu = MenuMgr.Instance.getMenu<AllianceSkillMenu>()!;
    }

    private static AvaAlliance Us => GameMain.Ava.Alliance;

    [Fact]
    public void TheTabThatIsChosenWhenTheAnswerComesIsShown()
    {
        Assert.Equal(2, menu.skillList.skillList.GetDataLength());
        // The tab changes before the answer comes. The refreshed list must be that of the second
        // tab with 13 skills, not the 2 of the first.
        menu.bottomToolBar.selectedIndex = 1;
        Us.GetSkillInfoFromServer(12, null);
        Settle();
        Assert.Equal(13, menu.skillList.skillList.GetDataLength());
    }

    /// <summary>
    /// The step from level 2 to 3 costs 1500. The first row pays it and keeps 3500; the others each
    /// break one condition, and both level and points must stay.
    /// </summary>
    [Theory]
    [InlineData(1, 4, 5000, true)]
    [InlineData(1, 4, 1499, false)]      // too few points
    [InlineData(1, 2, 5000, false)]      // too low a level
    [InlineData(6, 4, 5000, false)]      // no officer
    public void AnOfficerLearnsWhatIsPaidFor(int office, int level, long points, bool possible)
    {
        (Us.Level, Us.ExpendablePoint) = (level, points);
        Alliance.Instance.SetMyAlliance(12, null, office);
        var skill = Us.Skills.Find(skill => skill.Id == 20)!;
        Assert.Equal((2, 1500), (skill.Level, skill.ToNextLevelCost.Eap));
        menu.Open(skill);
        Slide();
        Assert.Equal(possible, !menu.skillSubMenu.upgradeBtn.disabled);
        if (possible) menu.skillSubMenu.upgradeBtn.Click();
        Settle();
        Assert.Equal((possible ? 3 : 2, possible ? points - 1500 : points), (skill.Level, Us.ExpendablePoint));
        // The first step back is used up by closing the skill's page; after the slide nothing is
        // left to close, and the menu lets the second one through.
        Assert.True(menu.OnBackButton());
        Slide();
        Assert.False(menu.OnBackButton());
    }

    /// <summary>It may have been learned: nobody is told that it didn't work.</summary>
    [Fact]
    public void AnOfficerReadsThatTheAnswerIsLost()
    {
        (Us.Level, Us.ExpendablePoint) = (4, 5000);
        menu.Open(Us.Skills.Find(skill => skill.Id == 20)!);
        Slide();
        // Set only after the page is open, so that the upgrade is the request that fails.
        Server.Answer = _ => FakeServer.Fails;
        menu.skillSubMenu.upgradeBtn.Click();
        Settle();
        Assert.Equal(Datas.getArString("Error.Network_error"), Dialog);
    }

    [Fact]
    public void ThePageOfASkillFollowsTheWar()
    {
        (Us.Level, Us.ExpendablePoint) = (4, 5000);
        War.Ends(100);
        menu.Open(Us.Skills.Find(skill => skill.Id == 20)!);
        Slide();
        Assert.True(menu.skillSubMenu.upgradeBtn.disabled);
        // No frame runs between the new schedule and the check, so the button must follow the
        // event itself.
        War.Ends(-1000);
        Assert.False(menu.skillSubMenu.upgradeBtn.disabled);
    }

    /// <summary>
    /// Moves the menu by hand until its navigator is at rest, since the skill's page slides in and
    /// out over several steps.
    /// </summary>
    private void Slide()
    {
        while (!menu.getmyNacigator().isNormaState) menu.FixedStep();
    }
}
