/*
 * Sets up sample screens of the monster menu and its shop, one for each ScreenState. The monster
 * samples go through Open, which settles a city, gives MonsterController its data and pushes the
 * menu; some then act on the open menu through Shown. The shop samples only settle a city and push
 * their menu.
 */
namespace Highmarch.Client;

/// <summary>The monster at the gate, wounded and whole.</summary>
internal static class MonsterStates
{
    /// <summary>
    /// The free throws go into both the daily and the common count, and blood is the percentage
    /// left.
    /// </summary>
    private static void Open(int spears, int blood, int free, int monster = 4)
    {
        SampleCity.Settle($$"""{"items": {"i4201": {{spears}} } }""");
        var monsters = MonsterController.Instance;
        // The event began 100 seconds ago and has 5000 left, so it is running whenever the sample
        // opens.
        monsters.UpdatePlayerInfo(JSONParse.ParseStatic($$"""
            {"eventId": 1, "startUnixTime": {{GameMain.unixtime - 100}}, "endUnixTime": {{GameMain.unixtime + 5000}}, "dailyFree": {{free}}, "commonFree": {{free}}, "curCommonBossId": {{monster}}, "curCommonBossBlood": {{blood}}, "curCommonSort": 1, "curCommonPool": 3480,
             "commonName": "Labyrinth.Monster_{{monster}}", "commonBackground": "monster_land_{{monster}}", "commonPicture": "monster_{{monster}}", "commonCost": 1}
            """)!);
        // Only a wounded monster has brought prizes; a whole one leaves the list as it is.
        if (blood < 100) monsters.monsterRewardList.AddRange([(1003, 1), (20410, 1), (3, 1), (42015, 1),
            (1, 3), (20413, 1), (1013, 1), (2402, 2), (1023, 1), (42105, 2), (Constant.ItemId.MonsterGems, 348)]);
        // Comes last, because the menu is handed the data that was filled above.
        MenuScreens.Menus.PushMenu("MonsterMenu", monsters.data);
    }

    [ScreenState("MonsterMenu", "full")]
    private static void Wounded() => Open(42, 38, 0);

    [ScreenState("MonsterMenu", "empty")]
    private static void Whole() => Open(0, 100, 2, 2);

    /// <summary>The third of a second after a hard hit, and what it brought.</summary>
    [ScreenState("MonsterMenu", "hit")]
    private static void Hit()
    {
        Open(42, 38, 1, 5);
        var monsters = MonsterController.Instance;
        // A crit of 2 is the lowest at which Tweenparticle also shows the number.
        monsters.UpdateAttackResult(
            JSONParse.ParseStatic(
                """{"crit": 2, "attackReward": [{"itemId": 1003, "itemNum": 1}, {"itemId": 42015, "itemNum": 1}], "deathReward": [{"itemId": 2111, "itemNum": 348}]}""")!,
            MonsterEventData.Common);
        // The result goes to the controller first, and the open menu is then refreshed from its
        // data.
        Shown?.refresh(monsters.data);
    }

    /// <summary>
    /// Null when no such menu is there, and then the samples skip their last step.
    /// </summary>
    private static MonsterMenu? Shown => MenuScreens.Menus.getMenu("MonsterMenu") as MonsterMenu;

    [ScreenState("MonsterMenu", "gems")]
    private static void GemsFell()
    {
        Open(0, 55, 0);
        // Opens the tip directly, without a hit and the 1.3 seconds that Refresh lets pass.
        Shown?.gemTip.OpenTip(348);
    }

    [ScreenState("MonsterMenu", "prize")]
    private static void LooksAtAPrize()
    {
        Open(0, 55, 0, 1);
        // The item is one of the prizes that Open lists for a wounded monster.
        Shown?.monsterInfo.SetData(20410, new(120, 710, 101, 92));
    }

    [ScreenState("MonsterShopMenu", "full")]
    private static void Bags()
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu("MonsterShopMenu", null, "trans_zoomComp");
    }

    [ScreenState("MonsterShopMenu", "empty")]
    private static void Poor()
    {
        // A player without gems, to show the gem line at zero.
        SampleCity.Settle("""{"player": {"userId": 1, "name": "Rowan", "title": 12, "gems": 0, "shadowGems": 0}}""");
        MenuScreens.Menus.PushMenu("MonsterShopMenu", null, "trans_zoomComp");
    }
}
