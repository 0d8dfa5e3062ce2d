namespace Highmarch.Client;

/// <summary>Knows the classes of the menus that others ask for.</summary>
public sealed class MenuAccessorImpl : MenuAccessorBase
{
    private const string Settings = "PlayerSetting";

    private static MenuMgr Menus => MenuMgr.Instance;
    private static AllianceWallCon? Wall => Menus.getMenu<AllianceMenu>()?.tab_report?.wallCon;

    public override void SwitchTabIndexInAcademyBuilding(int index) => Call<AcademyBuilding>("AcademyBuilding", academy => academy.toolBar?.selectedIndex = index);
    public override void AcademyBuildingChangeStartIndex(int index) => AcademyBuilding.gm_startPageIndex = index;

    public override void AllianceWallInputReturn() => Wall?.Return();
    public override void AllianceWallInputHide() => Wall?.Hide();
    public override void SetAllianceWallKeyboardHeight(string height) => Wall?.setMoveSpeed(_Global.FLOAT(height));

    public override void OpenBarrackWithTab(int index) => Call<BarrackMenu>("BarrackMenu", barracks => barracks.titleTab?.SelectTab(index));
    public override void BarrackMenuSwitchToTrainList(UIObject barrackMenu) => ((BarrackMenu)barrackMenu).SwitchToTrainList();
    public override void BarrackMenuOnDismissOK(UIObject barrackMenu) => ((BarrackMenu)barrackMenu).OnDismissOk();

    public override int GetBuildingMaxLevelForType(int buildType, int cityId) => Building.Instance.getMaxLevelForType(buildType, cityId);
    public override void OpenEventDialog() => Linker.OpenRoundTower();
    public override void OpenUniversalOffer() { }
    public override void LinkerHandleDefaultAction(string? linkType, string? param) => Linker.DefaultActionHandler(linkType, param);
    public override void OpenMissionMenu(object? param) => Menus.PushMenu("Mission", param);

    /// <summary>Offers an account; whoever waits goes on when the player has decided.</summary>
    public override void OpenPlayerSetting(Action? closeCallback)
    {
        OpenSettings(settings =>
        {
            if (closeCallback != null) settings.CloseCallback = closeCallback;   // an earlier one still waits
            settings.SwitchToTavikID();
        });
        Datas.Instance.setLastTavikIdTime(DateTime.Now.Ticks);
    }

    public override void OpenTavikId() => OpenSettings(static settings => settings.OpenTavikId(null));
    public override void OpenHelp() => OpenSettings(static settings => settings.SwitchToHelp());
    public override void SetTavikIdBIPosition(int biPos) => TavikId.BIPosition = biPos;

    public override void OpenInGameHelpFromTierLevelUp() =>
        Menus.PushMenu("InGameHelp", new InGameHelpSetting { type = "TierLevelUp", key = "GearTier", name = Datas.getArString("Common.EquipmentReset_Sub1") }, "trans_horiz");

    private static void OpenSettings(Action<PlayerSetting> call)
    {
        Menus.SwitchMenu(Settings, null, "trans_zoomComp");
        Call(Settings, call);
    }

    /// <summary>Makes the call now if the menu is there, or else when it is next opened.</summary>
    private static void Call<TMenu>(string name, Action<TMenu> call) where TMenu : WYXMenu => Menus.getMenuAndCall(name, menu =>
    {
        if (menu is TMenu known) call(known);
    });
}
