/*
 * Sets up sample data for the destiny flame menus and opens one of them in a named state. The
 * attributed methods differ only in the menu, the number of lit flames and the place they pass to
 * Open. Open does the rest in a fixed order: sample heroes, game data, items, the flame state in
 * the manager, and last the menu, which can then find everything in place.
 */
namespace Highmarch.Client;

/// <summary>What lies over the mountain of flames.</summary>
internal static class FlameStates
{
    [ScreenState("HeroDestinyFlameMenu", "full")]
    private static void Burning() => Open("HeroDestinyFlameMenu", 4, null);

    [ScreenState("HeroDestinyFlameMenu", "empty")]
    private static void Dark() => Open("HeroDestinyFlameMenu", 0, null);

    [ScreenState("HeroDestinyFlamePositionPopMenu", "full")]
    private static void Next() => Open("HeroDestinyFlamePositionPopMenu", 2, 3);

    /// <summary>
    /// No flame is lit here, so Open adds neither flame nor skill entries.
    /// </summary>
    [ScreenState("HeroDestinyFlamePositionPopMenu", "empty")]
    private static void Later() => Open("HeroDestinyFlamePositionPopMenu", 0, 6);

    [ScreenState("HeroDestinyFlameLightPopMenu", "full")]
    private static void Skill() => Open("HeroDestinyFlameLightPopMenu", 4, 2);

    [ScreenState("HeroDestinyFlameLightPopMenu", "empty")]
    private static void Plain() => Open("HeroDestinyFlameLightPopMenu", 4, 3);

    [ScreenState("HeroDestinyFlameBuffRefreshPopMenu", "full")]
    private static void Draw() => Open("HeroDestinyFlameBuffRefreshPopMenu", 4, 2);

    [ScreenState("HeroDestinyFlameBuffRefreshPopMenu", "empty")]
    private static void Dear() => Open("HeroDestinyFlameBuffRefreshPopMenu", 4, 4);

    /// <summary>
    /// Both states open with the same data, so a change here alters the two of them.
    /// </summary>
    [ScreenState("HeroDestinyFlameSkillPopMenu", "full"), ScreenState("HeroDestinyFlameSkillPopMenu", "empty")]
    private static void Fragments() => Open("HeroDestinyFlameSkillPopMenu", 4, null);

    [ScreenState("HeroDestinyFlameSkillSynthesisPopMenu", "full"), ScreenState("HeroDestinyFlameSkillSynthesisPopMenu", "empty")]
    private static void PutTogether() => Open("HeroDestinyFlameSkillSynthesisPopMenu", 4, null);

    [ScreenState("HeroDestinyFlameSkillDecompositionPopMenu", "full"), ScreenState("HeroDestinyFlameSkillDecompositionPopMenu", "empty")]
    private static void TakeApart() => Open("HeroDestinyFlameSkillDecompositionPopMenu", 4, null);

    private static void Open(string menu, int lit, int? place)
    {
        SampleHeroes.Settle();
        SampleCity.Read<GDS_HeroDestinyFlame>();
        SampleCity.Read<GDS_HeroDestinyFlameBuff>();
        MyItems.Instance.AddItem(6042, 45);
        MyItems.Instance.AddItem(6043, 8);
        var (flame, detail) = (HeroDestinyFlameManager.GetInstance(), new HashObject { { "destinyflame", lit }, { "refreshcount", 3 }, { "refreshtotalcount", 10 } });
        string[] buffs = ["101_0,402_0", "203_1,501_0,802_0", "303_0", "102_1,403_1,701_0"];
        // The keys count from 1 and the array from 0. There are four entries, so lit must not
        // exceed 4.
        for (var i = 1; i <= lit; i++) detail.Add("flame" + i, buffs[i - 1]);
        // One skill for every two lit flames, rounded down: 4 give skill1 and skill2, 2 give
        // skill1 alone, and 0 give none.
        for (var i = 1; i <= lit / 2; i++) detail.Add("skill" + i, "0");
        flame.currentSelectedHeroInfo = SampleHeroes.Of(301);
        flame.currentSelectedHeroInfo.isAwake = true;
        flame.CurrentHeroFlameStateData = detail;
        // Without a place the menu gets null as its parameter. With one, the place brings along
        // its skill from FlameRules and a fixed rectangle.
        MenuScreens.Menus.PushMenu(menu, place is not { } at ? null : new FlamePlace(at, FlameRules.SkillOfPlace(at), new(120, 280, 400, 360)), "trans_immediate");
    }
}
