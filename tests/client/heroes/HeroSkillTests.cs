/*
 * Checks the texts, conditions and costs of hero skills, and the skill that comes with a skin. The
 * constructor loads the tables and then hands HeroManager a house list with one hero, Edda. Skills
 * are made from an id and a level alone, so the hero's numbers reach them through the manager and
 * not through an argument. Values change only as tests alter the skill or hero and ask for a
 * refresh.
 */
namespace Highmarch.Client.Tests;

/// <summary>Skills and fates as the player reads and raises them.</summary>
public sealed class HeroSkillTests : NewsTest
{
    private readonly HeroInfo hero;

    public HeroSkillTests()
    {
        Load<GDS_HeroBasic, DataTable.HeroBasic>("ID=101 NAME=Edda", "ID=102 NAME=Ranulf");
        // Skill 10101 has both a level and a hero as conditions, while the others have one or
        // none, which shows their order of precedence.
        Load<GDS_HeroSkillFate, DataTable.HeroSkillFate>("ID=10101 NAME=Scythe DESCRIPTION=+{0:0.#} EFFECT=10002 SKILL_RENOWN=5 FATE_HERO_IDS=102", "ID=10151 FATE_HERO_IDS=102",
            "ID=10152 FATE_HERO_IDS=999", "ID=10153 FATE_EQUIP_IDS=5", "ID=10154");
        // PARAMS holds a base, then factors for the hero's level, attack, health and load.
        Load<GDS_HeroSkillLevel, DataTable.HeroSkillLevel>(
            "SKILLID=10101 SKILLLV=1 PARAMS=10_2_0_0.5_0 REQUIREHEROLV=0",
            "SKILLID=10101 SKILLLV=2 PARAMS=20_0.0_0_0_0 REQUIREHEROLV=7 REQUIREMENTS=61_4:62_1");
        Load<GDS_HeroSkin, DataTable.HeroSkin>(
            "SKIN_ID=501 HERO_ID=101 SKIN_STRING=Frost SKIN_SKILL_STRING=Chill SKIN_SKILL_DESC_STRING=-{0:0} SKILL_EFFECT=10002 SKILL_VALUE=1_0_1_0_0 SKIN_IMG_NUM=4");
        Grow("""{"items":{"i61":10}}""");
        // He comes in by message so that the manager holds him under id 9. His level 4, attack 50
        // and health 100 enter the sums below.
        HeroManager.Instance.OnHeroHouseListOK(In(new PBMsgHeroHouseList {
            hero = { new() { userHeroId = 9, status = PBMsgHeroHouseList.PBMsgHeroStatus.IN_NO_CITY, heroId = 101, level = 4, attack = 50, hp = 100 } } }));
        hero = HeroManager.Instance.GetHeroInfo(9)!;
    }

    [Fact]
    public void ASkillTellsWhatItDoesAndWillDo()
    {
        var skill = new HeroSkill(10101, 1);
        // Until RefreshEffectParam has run, the value reads as question marks, whereas the next
        // level's text is already worked out.
        Assert.Equal(("Scythe", "+???", "+20"), (skill.Name, skill.Description, skill.GetNextLevelDescription()));
        skill.RefreshEffectParam();
        // 10 + 2 * 4 + 0.5 * 100 = 68. A flag is true where the factor isn't zero, here for level
        // and health.
        Assert.Equal(("+68", true, false, true, false), (skill.Description, skill.AffectByLevel, skill.AffectByAttack, skill.AffectByHealth, skill.AffectByLoad));
        skill.Level = 2;
        // Level 2 is the last row, so NextLevel stays at 2 and there is nothing to require.
        Assert.Equal((true, 2, "", 0), (skill.IsMaxLevel, skill.NextLevel, skill.GetNextLevelDescription(), skill.GetlevelUpReqList().Count));
        skill.Level = 9;        // the table has no such level
        Assert.Equal((false, 10, false), (skill.IsMaxLevel, skill.NextLevel, skill.AffectByLevel));
    }

    /// <summary>
    /// The needs are read from the row of level 2, the hero's level first. He has 4 of 7 levels, 10
    /// of item 61 where 4 do, and none of item 62.
    /// </summary>
    [Fact]
    public void TheNextLevelTakesTheHerosLevelAndItems() =>
        Assert.Equal($"heroicon_101 Edda 7/4 False; {Icon(61)} 4/10 True; {Icon(62)} 1/0 False",
            string.Join("; ", new HeroSkill(10101, 1).GetlevelUpReqList().Select(need => $"{need.IconName} {need.Title} {need.ReqNum}/{need.CurNum} {need.bEnough}")));

    private static string Icon(int item) => $"{TextureMgr.Instance.LoadTileNameOfItem(item)} {Datas.getArString("itemName.i" + item)}";

    [Theory]
    [InlineData(10101, HeroSkillConditionType.Level, 5, "Learned at level 5")]      // the level counts before the other hero
    [InlineData(10151, HeroSkillConditionType.Hero, 102, "Needs Ranulf in the same city")]
    [InlineData(10152, HeroSkillConditionType.Hero, 999, "Needs a hero whom nobody has met yet")]
    [InlineData(10153, HeroSkillConditionType.Gear, 5, "Needs a piece of gear")]
    [InlineData(10154, HeroSkillConditionType.Actived, 0, "")]
    public void ItTellsWhatMustHold(int id, HeroSkillConditionType type, int param, string text)
    {
        var skill = new HeroSkill(id, 1);
        Assert.True(skill.FillCondition());
        // Hero 999 has no row and so no name to show, but the condition still carries his id.
        Assert.Equal((type, param, text), (skill.ConditionType, skill.ConditionParam, skill.ActiveMessage));
    }

    [Fact]
    public void TheSkillOfASkinGrowsWithItsHero()
    {
        var skin = hero.GetHeroSkinInfo(501)!;
        // The skin's value is 1 + 1 * attack, so 51 at attack 50.
        Assert.Equal(("<size=25>Chill</size> : -51", true, 4, false), (skin.SkillNameDesc, skin.IsDynamicStateSkin(), skin.GetSkinIconCount(), skin.HeroSkinSkill!.Actived));
        hero.Attack = 70;
        hero.UpdateHeroSkinInfo(501);
        // The update works the value out again, 1 + 70 = 71, and also marks the skill as owned and
        // active.
        Assert.Equal(("-71", true, true), (skin.HeroSkinSkill.SkinDescription, skin.HeroSkinSkill.Actived, skin.HeroSkinSkill.IsHave));
        // Id 0 has no row in the skin table, yet gives an entry with empty texts and one icon
        // instead of null.
        var own = hero.GetHeroSkinInfo(0)!;
        Assert.Equal(("", "", 1), (own.Name, own.SkillNameDesc, own.GetSkinIconCount()));
    }
}
