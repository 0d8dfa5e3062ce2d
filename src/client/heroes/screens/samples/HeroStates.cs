/*
 * Opens the screens of the hero house in named states, each from sample data laid out anew. Most
 * methods only choose a menu and a parameter and leave the rest to Open, which settles the sample
 * heroes, builds the parameter and pushes the menu without a transition. OpenWithoutHeroes settles
 * only the city, for states that need no heroes. The exploration screen goes through Explore
 * instead, because its two states must also be driven by hand to a certain point of their
 * animations.
 */
namespace Highmarch.Client;

/// <summary>The screens of the hero house.</summary>
internal static class HeroStates
{
    [ScreenState("HeroMenu", "full")]
    private static void House() => Open("HeroMenu");

    /// <summary>
    /// The slot is looked up inside the lambda, and so only after the sample heroes have been
    /// settled.
    /// </summary>
    [ScreenState("HeroAssign", "full")]
    private static void Assign() => Open("HeroAssign", () => HeroManager.Instance.GetHeroSlot(0, 2));

    [ScreenState("HeroAssign", "empty")]
    private static void Nobody() => OpenWithoutHeroes("HeroAssign");

    [ScreenState("HeroCollect", "full")]
    private static void Collect() => Open("HeroCollect");

    [ScreenState("HeroDetail", "full")]
    private static void Detail() => Open("HeroDetail", () => new HeroDetail.Argument(SampleHeroes.Of(201), HeroDetail.From.Main));

    [ScreenState("HeroDetail", "at his limit")]
    private static void Limit() => Open("HeroDetail", () => new HeroDetail.Argument(SampleHeroes.Of(101), HeroDetail.From.Main));

    /// <summary>
    /// Takes the last hero of the collected list, which must therefore not be empty.
    /// </summary>
    [ScreenState("HeroDetail", "empty")]
    private static void Stranger() => Open("HeroDetail", () => new HeroDetail.Argument(HeroManager.Instance.GetCollectedHeroList()[^1], HeroDetail.From.Collect));

    [ScreenState("HeroGift", "full")]
    private static void Gifts() => Open("HeroGift", () => SampleHeroes.Of(105));

    [ScreenState("HeroGift", "friend")]
    private static void Friend() => Open("HeroGift", () => SampleHeroes.Of(103));

    [ScreenState("HeroElevateMenu", "full")]
    private static void Elevate() => Open("HeroElevateMenu", () => new HeroElevateMenu.Argument(SampleHeroes.Of(101), ""));

    [ScreenState("HeroSkillLevelUpMenu", "full")]
    private static void Lesson() => Open("HeroSkillLevelUpMenu", () => SampleHeroes.Of(201).Skill[0]);

    [ScreenState("HeroAwakeMenu", "full")]
    private static void Awake() => Open("HeroAwakeMenu", () => new HeroAwakeMenu.Argument(SampleHeroes.Of(301)));

    [ScreenState("HeroUnlock", "full")]
    private static void Won() => Open("HeroUnlock", () => SampleHeroes.Of(105));

    [ScreenState("HeroOpened", "full")]
    private static void Opened() => Open("HeroOpened");

    [ScreenState("HeroLevelMax", "full")]
    private static void Famous() => Open("HeroLevelMax", () => SampleHeroes.Of(101));

    [ScreenState("HeroSkinMenu", "full")]
    private static void Dress() => Open("HeroSkinMenu", () => new HeroSkinMenu.Argument(SampleHeroes.Of(301), 3011));

    /// <summary>
    /// Hero 301 and skin 3011 belong together in the samples, and HeroSkinMenu relies on the same
    /// pair.
    /// </summary>
    [ScreenState("HeroSkinUnlockMenu", "full")]
    private static void GetDress() => Open("HeroSkinUnlockMenu", () => SampleHeroes.Of(301).GetHeroSkinInfo(3011));

    [ScreenState("HeroMenu", "a free place")]
    private static void FreePlace() => Open("HeroMenu", () =>
    {
        // The slot must exist in the samples. Its status and its hero change together, since a
        // free slot that still held a hero would contradict itself.
        var place = HeroManager.Instance.GetHeroSlot(0, 1)!;
        (place.Status, place.AssignedHero) = (HeroSlotStatus.Unassigned, null);
        // The lambda serves only to change the samples between settling and opening; the menu gets
        // no parameter.
        return null;
    });

    [ScreenState("HeroMenu", "empty")]
    private static void NoHouse() => OpenWithoutHeroes("HeroMenu");

    [ScreenState("HeroCollect", "empty")]
    private static void NoSongs() => OpenWithoutHeroes("HeroCollect");

    [ScreenState("HeroGift", "empty")]
    private static void NoGifts() => Open("HeroGift", () => SampleHeroes.Of(301));

    /// <summary>
    /// Makes the same call as the full state and differs only by the hero, 105 in place of 101.
    /// Changes to either sample hero reach several other states here as well.
    /// </summary>
    [ScreenState("HeroElevateMenu", "empty")]
    private static void NoLimit() => Open("HeroElevateMenu", () => new HeroElevateMenu.Argument(SampleHeroes.Of(105), ""));

    /// <summary>
    /// Needs a sample hero with at least three skills, as the index is 2.
    /// </summary>
    [ScreenState("HeroSkillLevelUpMenu", "empty")]
    private static void NoScrolls() => Open("HeroSkillLevelUpMenu", () => SampleHeroes.Of(105).Skill[2]);

    [ScreenState("HeroAwakeMenu", "empty")]
    private static void NobodySleeps() => Open("HeroAwakeMenu", () => new HeroAwakeMenu.Argument(null));

    /// <summary>
    /// Returning null gives the menu the same parameter as leaving the lambda out.
    /// </summary>
    [ScreenState("HeroUnlock", "empty")]
    private static void NobodyCame() => Open("HeroUnlock", () => null);

    [ScreenState("HeroOpened", "empty")]
    private static void OpenedAgain() => Open("HeroOpened", () => null);

    [ScreenState("HeroLevelMax", "empty")]
    private static void StillUnknown() => Open("HeroLevelMax", () => SampleHeroes.Of(105));

    [ScreenState("HeroSkinMenu", "empty")]
    private static void NoDress() => Open("HeroSkinMenu", () => new HeroSkinMenu.Argument(SampleHeroes.Of(101)));

    [ScreenState("HeroSkinUnlockMenu", "empty")]
    private static void NoSuchDress() => Open("HeroSkinUnlockMenu", () => null);

    [ScreenState("HeroDetailView", "full")]
    private static void Read() => Open("HeroDetailView", () => SampleHeroes.Of(201));

    [ScreenState("HeroDetailView", "empty")]
    private static void ReadStranger() => Open("HeroDetailView", () => HeroManager.Instance.GetCollectedHeroList()[^1]);

    [ScreenState("HeroNewSkillMenu", "full")]
    private static void Learned() => Open("HeroNewSkillMenu", () =>
    {
        var hero = SampleHeroes.Of(101);
        // The new skill is registered with the manager before the menu opens. The empty state
        // leaves this step out and passes no hero.
        HeroManager.Instance.AddHeroElevateNewSkill(hero);
        hero.Elevate = 1;
        return hero;
    });

    [ScreenState("HeroNewSkillMenu", "empty")]
    private static void LearnedNothing() => Open("HeroNewSkillMenu");

    [ScreenState("HeroExploreBuy", "full")]
    private static void Tired() => Open("HeroExploreBuy", () => SampleHeroes.Explore(2));

    [ScreenState("HeroExploreBuy", "empty")]
    private static void NoTorch() => Open("HeroExploreBuy", () => SampleHeroes.Explore(0));

    [ScreenState("HeroExploreEnd", "full")]
    private static void Leave() => Open("HeroExploreEnd");

    [ScreenState("HeroExploreEnd", "empty")]
    private static void LeaveNothing() => Open("HeroExploreEnd", () => SampleHeroes.Explore(0));

    [ScreenState("HeroExplore", "full")]
    private static void Map()
    {
        var screen = Explore(() => SampleHeroes.Explore(3, 31000, 1, 6021, 31001, 2, 6031));
        screen.Begin(HeroExploreStatusType.ShowFirst);
        // Drops what ShowFirst has started, so that the next status begins without leftover
        // animations.
        screen.Animation.Clear();
        screen.Begin(HeroExploreStatusType.ShowLast);
        // Moves the animations of ShowLast on by 1 before they are dropped, so the Normal status
        // starts from what they have reached by then.
        screen.Animation.Update(1);
        screen.Animation.Clear();
        screen.Begin(HeroExploreStatusType.Normal);
    }

    [ScreenState("HeroExplore", "empty")]
    private static void Cave()
    {
        var screen = Explore(() => null);
        screen.Animation.Clear();
        // The animations were just cleared and can no longer fade these parts in, so they are made
        // fully opaque by hand.
        foreach (var part in (UIObject[])[screen.control.npcTitle, screen.control.npcHead, screen.control.npcBall, screen.control.npcName, screen.control.npcMessage])
            part.alpha = 1;
        screen.Begin(HeroExploreStatusType.Ready);
    }

    /// <summary>Opens the exploration's screen without the scene in which the game shows it.</summary>
    private static HeroExplore Explore(Func<HeroInfo?> hero)
    {
        SampleHeroes.Settle();
        // Set before the push, so that the menu already finds the exploration level while it
        // opens.
        GameMain.Instance.curScenceLevel = GameMain.HERO_EXPLORE_LEVEL;
        // The hero is asked for only here, after Settle, so the lambda works on fresh samples.
        MenuScreens.Menus.PushMenu("HeroExplore", hero(), "trans_immediate");
        // Fetched straight after the push, so the menu must be registered by then; the callers use
        // it at once.
        return MenuMgr.Instance.getMenu<HeroExplore>()!;
    }

    private static void OpenWithoutHeroes(string menu)
    {
        // Leaves out the settling of sample heroes that Open does.
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu(menu, null, "trans_immediate");
    }

    private static void Open(string menu, Func<object?>? param = null)
    {
        SampleHeroes.Settle();
        // The parameter is built after Settle and before the push. Built any earlier, it could
        // hold heroes from the samples of a previous state.
        MenuScreens.Menus.PushMenu(menu, param?.Invoke(), "trans_immediate");
    }
}
