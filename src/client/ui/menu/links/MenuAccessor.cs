namespace Highmarch.Client;

/// <summary>The door to menus whose classes their callers don't know.</summary>
public static class MenuAccessor
{
    private static MenuAccessorBase accessor => MenuAccessorBase.Instance ?? throw new InvalidOperationException("The menus cannot be reached before the game's scene stands.");

    /// <summary>Turns the academy's page, now or when it is next opened.</summary>
    public static void SwitchTabIndexInAcademyBuilding(int index) => accessor.SwitchTabIndexInAcademyBuilding(index);
    /// <summary>Lets the academy open on that page next time.</summary>
    public static void AcademyBuildingChangeStartIndex(int index) => accessor.AcademyBuildingChangeStartIndex(index);
    public static void AllianceWallInputReturn() => accessor.AllianceWallInputReturn();
    public static void AllianceWallInputHide() => accessor.AllianceWallInputHide();
    /// <summary>Marks a tab of the barracks, now or when they are next opened.</summary>
    public static void OpenBarrackWithTab(int index) => accessor.OpenBarrackWithTab(index);
    public static void BarrackMenuSwitchToTrainList(UIObject barrackMenu) => accessor.BarrackMenuSwitchToTrainList(barrackMenu);
    public static void BarrackMenuOnDismissOK(UIObject barrackMenu) => accessor.BarrackMenuOnDismissOK(barrackMenu);
    public static int GetBuildingMaxLevelForType(int buildType, int cityId) => accessor.GetBuildingMaxLevelForType(buildType, cityId);
    /// <summary>Opens the museum's events.</summary>
    public static void OpenEventDialog() => accessor.OpenEventDialog();
    public static void OpenUniversalOffer() => accessor.OpenUniversalOffer();
    public static void LinkerHandleDefaultAction(string? linkType, string? param) => accessor.LinkerHandleDefaultAction(linkType, param);
    public static void OpenMissionMenu(object? param) => accessor.OpenMissionMenu(param);
    /// <summary>Opens the settings on their account page.</summary>
    public static void OpenPlayerSetting(Action? closeCallback) => accessor.OpenPlayerSetting(closeCallback);
    public static void OpenTavikId() => accessor.OpenTavikId();
    public static void OpenHelp() => accessor.OpenHelp();
    /// <summary>What the account page reports as the place from which it was opened.</summary>
    public static void SetTavikIdBIPosition(int biPos) => accessor.SetTavikIdBIPosition(biPos);
    public static void OpenInGameHelpFromTierLevelUp() => accessor.OpenInGameHelpFromTierLevelUp();
    public static void SetAllianceWallKeyboardHeight(string height) => accessor.SetAllianceWallKeyboardHeight(height);
}
