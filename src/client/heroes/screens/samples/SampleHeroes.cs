/*
 * Fills the hero manager with five sample heroes: it builds a hero house list as a message and
 * hands its bytes to the manager's own handler. Settle lays down the city's seed and reads the
 * tables before that, since Hero takes figures, skills and fates from them. Of and Explore look
 * heroes up in the manager, so Settle must have run before either is called.
 */
namespace Highmarch.Client;

/// <summary>A city with heroes at all stages of their lives.</summary>
internal static class SampleHeroes
{
    public static void Settle()
    {
        SampleCity.Settle(
            """{"heroOpened": 1, "heroElevateOpened": 1, "heroSkillLVUpOpened": 1, "items": {"i31000": 20, "i31001": 3, "i34001": 2, "i6031": 5, "i6021": 1, "i6041": 30, "i6033": 30}}""");
        SampleCity.Read<GDS_HeroBasic>();
        SampleCity.Read<GDS_HeroCommon>();
        SampleCity.Read<GDS_HeroLevel>();
        SampleCity.Read<GDS_HeroSkillFate>();
        SampleCity.Read<GDS_HeroSkillLevel>();
        SampleCity.Read<GDS_HeroSkin>();
        SampleCity.Read<GDS_HeroLevelUpItems>();
        SampleCity.Read<GDS_HeroAwakeLevel>();
        var list = new PBMsgHeroHouseList { heroHouseSlots = 3, opennedSlot = 2 };
        list.unlockSlotDesc.Add(25);
        list.hero.Add(Hero(101, PBMsgHeroHouseList.PBMsgHeroStatus.IN_CITY_DO_NOTHING, 20, 0, 1));
        // The only hero in place 2, for which Hero tells a sleepTime of 1740 with a total of 1800,
        // and the only one with a skin.
        list.hero.Add(Hero(201, PBMsgHeroHouseList.PBMsgHeroStatus.IN_CITY_SLEEP, 31, 1, 2, 2011));
        list.hero.Add(Hero(105, PBMsgHeroHouseList.PBMsgHeroStatus.IN_NO_CITY, 7, 0, 0));
        list.hero.Add(Hero(301, PBMsgHeroHouseList.PBMsgHeroStatus.IN_NO_CITY, 80, 3, 0));
        // UNLOCKED makes Hero take the other branch for renown: a fixed 200 towards the row's
        // RENOWN_REQUIRED, where the others stand 40 short of their level's RENOWN.
        list.hero.Add(Hero(103, PBMsgHeroHouseList.PBMsgHeroStatus.UNLOCKED, 1, 0, 0));
        HeroManager.Instance.Check(false);
        HeroManager.Instance.OnHeroHouseListOK(list.ToBytes());
    }

    public static HeroInfo Of(int type) => HeroManager.Instance.GetHeroInfoByType(type)!;

    /// <summary>Somebody who has no strength left, and so many torches; and what lies hidden.</summary>
    public static HeroInfo Explore(int torches, params int[] hidden)
    {
        var hero = Of(101);
        var start = new PBMsgInitHeroExplore
        {
            exploreId = 1, userHeroId = hero.Id, status = PBMsgInitHeroExplore.PBMsgHeroStatus.IN_CITY_SLEEP,
            sleepTime = 3600, strengthItemId = Constant.Hero.HeroExploreItemFrom, strengthItemCount = torches, gemsN = 15,
        };
        start.itemId.AddRange(hidden);
        // Matches itemId by position: four hidden items get the counts 1, 2, 3 and 1.
        start.itemCount.AddRange(hidden.Select((_, i) => i % 3 + 1));
        HeroManager.Instance.OnInitHeroExploreOK(start.ToBytes());
        return hero;
    }

    /// <summary>
    /// A place of 0 puts the hero in no city, with cityIndex and slot both 0; any higher place is a
    /// slot in city 1.
    /// </summary>
    private static PBMsgHeroHouseList.PBMsgHero Hero(int type, PBMsgHeroHouseList.PBMsgHeroStatus status, int level, int elevate, int place, int skin = 0)
    {
        var (row, levels, isFriend) = (GameMain.GdsManager.GetGds<GDS_HeroBasic>()!.GetItemById(type)!,
            GameMain.GdsManager.GetGds<GDS_HeroLevel>()!, status == PBMsgHeroHouseList.PBMsgHeroStatus.UNLOCKED);
        // The level table needs a row for this type and level, or reading the stage's figures
        // below fails on null.
        var stage = levels.GetItemById(type, level)!;
        var hero = new PBMsgHeroHouseList.PBMsgHero
        {
            userHeroId = 1000 + type, status = status, heroId = type, level = level, elevate = elevate,
            renown = isFriend ? 200 : stage.RENOWN - 40, nextRenown = isFriend ? row.RENOWN_REQUIRED : stage.RENOWN,
            attack = stage.ATTACK, hp = stage.LIFE, load = stage.TROOP_NUM, might = 2600, maxExplore = 3,
            explored = place, sleepTime = place == 2 ? 1740 : 0, totalSleepTime = 1800,
            cityIndex = place > 0 ? 1 : 0, slot = place, crit = row.CRIT, critDMG = row.CRITDMG, skins = skin == 0 ? "" : $$"""{"0": {{skin}}}""", heroSkinId = skin,
        };
        foreach (var skill in row.SKILL.Split('_'))
        {
            // Skills are active from level 5 on: hero 105 at level 7 has them, hero 103 at level 1
            // does not.
            var told = new PBMsgHeroHouseList.PBMsgSkillActived {
                id = _Global.INT32(skill), actived = level >= 5, lv = 1,
                effectId = GameMain.GdsManager.GetGds<GDS_HeroSkillFate>()!.GetItemById(_Global.INT32(skill))!.EFFECT };
            // Effects numbered from 20000 on get a fraction, lower ones a whole amount; both
            // travel as text.
            told.effect.Add(told.effectId >= 20000 ? "0.045" : "34");
            hero.skill.Add(told);
        }
        foreach (var fate in row.FATE.Split('_'))
        {
            var told = new PBMsgHeroHouseList.PBMsgSkillActived { id = _Global.INT32(fate), actived = false, lv = 1, effectId = 10002 };
            told.effect.Add("10");
            hero.fate.Add(told);
        }
        return hero;
    }
}
