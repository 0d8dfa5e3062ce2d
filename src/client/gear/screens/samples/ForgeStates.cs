using System.Collections;

namespace Highmarch.Client;

/// <summary>The forge with a ring between other pieces, each of its pages, and what they open.</summary>
internal static class ForgeStates
{
    private const int Ring = 5029, Sword = 5000;

    [ScreenState("ArmMenu", "full")]
    private static void Feeding() => Open(42);

    [ScreenState("ArmMenu", "empty")]
    private static void NothingToFeed() => Open(1);

    [ScreenState("ArmMenu", "stars")]
    private static void Stars() => Open(42, ArmMenu.gm_Enhancement);

    [ScreenState("ArmMenu", "pieces for a star")]
    private static void ForStars()
    {
        Open(42, ArmMenu.gm_Enhancement);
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

    private static void Push(string menu, int piece, Func<Arm, object> with)
    {
        GearStates.Settle(42);
        MenuMgr.Instance.PushMenu(menu, with(GearManager.Instance.GearWeaponry.GetArm(piece)!), "trans_immediate");
    }

    /// <summary>At the page with that name, else at the first.</summary>
    private static void Open(int pieces, string page = "")
    {
        GearStates.Settle(pieces);
        Arm[] arms = [.. GearManager.Instance.GearWeaponry.GetArms()];
        MenuMgr.Instance.PushMenu("ArmMenu", new Hashtable { ["arms"] = arms, ["currentarm"] = Math.Max(0, Array.FindIndex(arms, arm => arm.PlayerID == Ring)), ["disableGacha"] = false }, "trans_immediate");
        if (page != "") Forge(menu => menu.tabControl.toolBar.selectedIndex = Array.IndexOf(menu.tabControl.ToolBarNames, Datas.getArString(page)));
    }

    private static void Forge(Action<ArmMenu> with) => MenuScreens.Menus.getMenuAndCall("ArmMenu", menu => with((ArmMenu)menu!));
}
