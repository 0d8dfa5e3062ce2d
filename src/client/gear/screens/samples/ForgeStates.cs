/*
 * Puts the forge and the menus around it into fixed situations that can be shown as samples.
 * Methods marked with ScreenState each build one situation, nearly always through Open for the
 * forge itself or Push for a menu about a single piece. Both read the skill table and settle the
 * pieces before they push the menu. What has to be done on the open forge goes through Forge, so
 * it must come after Open.
 */
namespace Highmarch.Client;

/// <summary>The forge with a ring between other pieces, each of its pages, and what they open.</summary>
internal static class ForgeStates
{
    private const int Ring = 5029, Sword = 5000;

    [ScreenState("ArmMenu", "full")]
    private static void Feeding() => Open(42);

    [ScreenState("ArmMenu", "empty")]
    private static void NothingToFeed() => Open(1);

    [ScreenState("ArmMenu", "hammers")]
    private static void Hammers()
    {
        SampleCity.Read<GDS_GearLevelUp>();
        // The server setting is made before the forge opens, so that it is in place when the page
        // first reads it.
        GameMain.Instance.getSeed().Make("serverSetting", "gearMaxLevel").Value = 50;
        Open(42, "Common.EquipmentLvUpTab");
        // The items arrive after the forge has opened, which is why the page is selected again
        // below before one of them is chosen.
        foreach (var item in (int[])[5001, 5002, 5003, 5101, 5102]) MyItems.Instance.AddItem(item, 7);
        Forge(menu =>
        {
            menu.strengthen.OnSelect();
            // Acts as a tap on a row of the list would; the row exists only once OnSelect has
            // filled the view.
            menu.strengthen.handleItemAction("", menu.strengthen.strengthenItemsView.GetItem(1));
        });
    }

    [ScreenState("StrengthenMatMenu", "full")]
    private static void Sources()
    {
        SampleCity.Read<GDS_GearItemChestList>();
        // The menu gets the item's id and not the piece, so the function ignores its argument.
        Push("StrengthenMatMenu", Ring, _ => 5102);
    }

    [ScreenState("StrengthenMatMenu", "empty")]
    private static void NoSources() => Push("StrengthenMatMenu", Ring, _ => 5105);

    [ScreenState("ArmMenu", "stones")]
    private static void Stones()
    {
        Open(42, "Common.EquipmentInfoTab");
        foreach (var stone in (int[])[42000, 42003, 42101, 42201, 42202, 42302]) MyItems.Instance.AddItem(stone, 3);
        Forge(menu =>
        {
            // CurrentArm is there only after Open has shown a piece. The stone is set before
            // OnSelect, so that the page already finds it in the first skill.
            GearData.Instance.CurrentArm!.Skills[0].Stone = 42002;
            menu.stones.OnSelect();
        });
    }

    [ScreenState("ArmMenu", "tiers")]
    private static void Tiers()
    {
        // Set before the forge opens, since the tier page compares the piece's tier with it to
        // decide between button and closing words.
        GearData.Instance.GachaLevelUpMaxTier = 5;
        // Opens at piece 5011 instead of the usual ring.
        Open(42, ArmMenu.gm_GachaString, 5011);
        foreach (var item in (int[])[5105, 5106]) MyItems.Instance.AddItem(item, 5);
        // Selecting the page again lets it count the items that were added just before.
        Forge(menu => menu.gacha.OnSelect());
    }

    [ScreenState("ArmMenu", "other skills")]
    private static void OtherSkills()
    {
        // Builds on the tier sample, which leaves the forge open at the page whose second tab is
        // wanted here.
        Tiers();
        // The counts are fed in as a seed before that tab is selected, so that they are known when
        // it is shown.
        GearManager.Instance.UpdateBySeed(JSONParse.ParseStatic("""{"gear": {}, "gearSkillResetCount": {"maxcount": 30, "freecount": 0, "lockcount": "2|4|8"}}""")!);
        Forge(menu =>
        {
            menu.gacha.tabControl.toolBar.selectedIndex = 1;
            menu.gacha.reset.panel.curSkills[0].SetLock(true);
            // Counted after the lock is set, so that the amounts include it.
            menu.gacha.reset.panel.CountItems();
        });
    }

    [ScreenState("GearTierSkillPopup", "full")]
    private static void TierSkills()
    {
        Push("GearTierSkillPopup", Ring, arm => GearManager.Instance.GetShowSkill(arm.Category, 2).ToList());
    }

    /// <summary>
    /// An empty list, not null, stands for a tier without skills.
    /// </summary>
    [ScreenState("GearTierSkillPopup", "empty")]
    private static void NoTierSkills() => Push("GearTierSkillPopup", Ring, _ => new List<int>());

    [ScreenState("SkillInformationMenu", "full")]
    private static void Skills() => Push("SkillInformationMenu", Ring, _ => SkillInformationMenu.MenuType.Knight);

    [ScreenState("SkillInformationMenu", "empty")]
    private static void SkillsAtTheForge() => Push("SkillInformationMenu", Ring, _ => SkillInformationMenu.MenuType.Strenthen);

    [ScreenState("ArmMenu", "stars")]
    private static void Stars() => Open(42, ArmMenu.gm_Enhancement);

    [ScreenState("ArmMenu", "pieces for a star")]
    private static void ForStars()
    {
        Open(42, ArmMenu.gm_Enhancement);
        // Switches the star page itself over to choosing pieces, so one page yields two samples.
        Forge(menu => menu.stars.IsSelect = true);
    }

    [ScreenState("GearArmUpgradeStarInformationTip", "full")]
    private static void OneStar() => Push("GearArmUpgradeStarInformationTip", Ring, arm => new GearArmUpgradeStarInformationTip.Argument(arm, 2));

    [ScreenState("GearArmUpgradeStarInformationTip", "empty")]
    private static void OneStarOfABarePiece() => Push("GearArmUpgradeStarInformationTip", Sword, arm => new GearArmUpgradeStarInformationTip.Argument(arm, 1));

    [ScreenState("GearArmUpgradeStarNumericalValueMenu", "full")]
    private static void NextStar() => Push("GearArmUpgradeStarNumericalValueMenu", Ring, arm => new GearArmUpgradeStarNumericalValueMenu.Argument(arm, null));

    [ScreenState("GearArmUpgradeStarNumericalValueMenu", "empty")]
    private static void FirstStar() => Push("GearArmUpgradeStarNumericalValueMenu", Sword, arm => new GearArmUpgradeStarNumericalValueMenu.Argument(arm, null));

    /// <summary>
    /// The function gets the piece and returns whatever the menu expects as its parameter. The
    /// piece must be among those that Settle(42) provides, as a missing one is not caught here.
    /// </summary>
    private static void Push(string menu, int piece, Func<Arm, object> with)
    {
        SampleCity.Read<GDS_TierSkill>();
        GearStates.Settle(42);
        MenuMgr.Instance.PushMenu(menu, with(GearManager.Instance.GearWeaponry.GetArm(piece)!), "trans_immediate");
    }

    /// <summary>At the page with that name, else at the first.</summary>
    private static void Open(int pieces, string page = "", int piece = Ring)
    {
        SampleCity.Read<GDS_TierSkill>();
        GearStates.Settle(pieces);
        Arm[] arms = [.. GearManager.Instance.GearWeaponry.GetArms()];
        // FindIndex gives -1 if the piece is not among those settled, and Max turns that into 0,
        // the first piece. The index belongs to this very array, so both are passed together.
        MenuMgr.Instance.PushMenu("ArmMenu", new ArmMenu.Argument(arms, Math.Max(0, Array.FindIndex(arms, arm => arm.PlayerID == piece))), "trans_immediate");
        // The page is found by its translated name, because the toolbar holds the shown texts and
        // not their keys.
        if (page != "") Forge(menu => menu.tabControl.toolBar.selectedIndex = Array.IndexOf(menu.tabControl.ToolBarNames, Datas.getArString(page)));
    }

    private static void Forge(Action<ArmMenu> with) => MenuScreens.Menus.getMenuAndCall("ArmMenu", menu => with((ArmMenu)menu!));
}
