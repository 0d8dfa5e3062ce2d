/*
 * Opens the hero report on hand-made battle data and reads the texts that it draws. Each test
 * settles the sample city, loads the relic table if relics are involved, and opens the screen with
 * a report whose heroes are keyed by id. Relics and set bonuses refer to their hero by that same
 * id. What is checked is in Shown, the texts on the screen, and Press finds its target by such a
 * text.
 */
namespace Highmarch.Client.Tests;

/// <summary>The heroes of a battle tell what they wore.</summary>
public sealed class HeroReportTests : PlayedScreensTest
{
    private const string Battle = """
        {"s1Hero": {"1101": {"NAME": "HeroName.h101", "levelInfo": {"ATTACK": 34}}}, "fght": {"attacker": {"relic": [
            {"userHeroId": 1101, "relicTypeId": 13, "tier": 4, "level": 7, "mainSkill": 4, "mainSkillInfo": 150, "deputySkill1Info": {"desc": "relicSkill.s1", "val": 250}},
            {"userHeroId": 1101, "relicTypeId": 11, "tier": 4, "level": 5, "mainSkill": 2, "mainSkillInfo": 18},
            {"userHeroId": 2101, "relicTypeId": 12, "tier": 4, "level": 9}], "relicSet": {"1101": {"two": {"a0": {"value": 0.05}}}}}}}
        """;

    /// <summary>Four skills, two fates and what his dress brings.</summary>
    [Fact]
    public void AGreatHeroShowsAllThatHeCan()
    {
        SampleCity.Settle();
        // The place in this list decides the group: 0 to 3 are skills, 4 and 5 fates, and 6
        // belongs to the dress. Each name is a text key of its own, so a group that is not drawn
        // leaves its keys over in the check below.
        string[] names = ["Common.Sent", "Common.Inbox", "Common.Report", "Common.Reply", "Common.Mark", "Common.Wonder", "Common.SuperWonder"];
        var hero = JSONParse.ParseStatic("""{"NAME": "HeroName.h301"}""")!;
        foreach (var (at, name) in names.Index())
            hero.Make(at < 4 ? "skillInfo" : at < 6 ? "fateInfo" : "skinSkillInfo", "a" + at, "NAME").Value = name;
        Open(nameof(HeroReport), new HashObject { ["s1Hero"] = new() { ["1301"] = hero } });
        Assert.Empty(names.Select(name => Datas.getArString(name)).Except(Shown));
    }

    /// <summary>Two relics of one set and two of another: each pair has a number of its own.</summary>
    [Fact]
    public void TheSecondPairIsToldWithItsOwnNumber()
    {
        SampleCity.Settle();
        SampleCity.Read<GDS_Relic>();
        var relics = string.Join(',', new[] { 11, 12, 23, 24 }.Select(kind => $$"""{"userHeroId": 1101, "relicTypeId": {{kind}}, "tier": 4, "level": 1}"""));
        // The bonus of this set is stored under "s" and the id of the set, so the id is taken from
        // the table that the screen reads as well.
        var other = GameMain.GdsManager.GetGds<GDS_Relic>()!.GetItemById(23)!.SET_ID;
        Open(nameof(HeroReport), JSONParse.ParseStatic("""
            {"s1Hero": {"1101": {"NAME": "HeroName.h101"}}, "fght": {"attacker": {"relic": [RELICS], "relicSet": {"1101": {"two": {"a0": {"value": 0.05}, "sOTHER": {"value": 0.12}}}}}}}
            """.Replace("RELICS", relics).Replace("OTHER", _Global.GetString(other))));
        // Bonuses are stored as fractions, 0.05 for +5%. The two values differ, so one number
        // shown for both pairs would fail one of these checks.
        Assert.Contains(Shown, text => text.EndsWith("+5%"));
        Assert.Contains(Shown, text => text.EndsWith("+12%"));
    }

    [Fact]
    public void ATapOnARelicTellsAllAboutItAndAnotherClosesIt()
    {
        SampleCity.Settle();
        SampleCity.Read<GDS_Relic>();
        Open(nameof(HeroReport), JSONParse.ParseStatic(Battle));
        // The bonus of the set is shown before any relic is tapped.
        Assert.Contains(Shown, text => text.EndsWith("health +5%"));
        Assert.DoesNotContain("Lv.9", Shown);       // somebody else's
        // The levels differ from relic to relic, so the text of the level is enough to pick one.
        Press("Lv.7");
        Assert.Contains("Coin of the Shepherd", Shown);
        // The second skill has the value 250, which reads as 2.5%, and the main skill 150, which
        // reads as 1.5%. The main skill of the next relic has 18 and is told as a plain number.
        Assert.Contains("Attack +2.5%", Shown);
        Assert.Contains(Shown, text => text.EndsWith("Attack +1.5%"));
        Press("Lv.5");
        Assert.Contains(Shown, text => text.EndsWith("Health +18"));
        // Pressing the relic that is already open closes its description.
        Press("Lv.5");
        Assert.DoesNotContain("Horn of the Shepherd", Shown);
    }
}
