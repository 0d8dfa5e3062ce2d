using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What may be asked of menus whose classes the asker does not know. The screens' side carries it out.</summary>
public abstract class MenuAccessorBase
{
    /// <summary>The one made last; none before the game's scene stands, and none after a restart.</summary>
    public static MenuAccessorBase? Instance => Stage.Current.Has<MenuAccessorBase>();

    protected MenuAccessorBase() => Stage.Current.Set(this);

    /// <summary>Makes the accessor that the assembly of the screens holds.</summary>
    public static void Install() => Activator.CreateInstance(Type.GetType("Highmarch.Client.MenuAccessorImpl, Highmarch.Screens", true)!);

    public abstract void SwitchTabIndexInAcademyBuilding(int index);
    public abstract void AcademyBuildingChangeStartIndex(int index);
    public abstract void AllianceWallInputReturn();
    public abstract void AllianceWallInputHide();
    public abstract void OpenBarrackWithTab(int index);
    public abstract void BarrackMenuSwitchToTrainList(UIObject barrackMenu);
    public abstract void BarrackMenuOnDismissOK(UIObject barrackMenu);
    public abstract int GetBuildingMaxLevelForType(int buildType, int cityId);
    public abstract void OpenEventDialog();
    public abstract void OpenUniversalOffer();
    public abstract void LinkerHandleDefaultAction(string? linkType, string? param);
    public abstract void OpenMissionMenu(object? param);
    public abstract void OpenPlayerSetting(Action? closeCallback);
    public abstract void OpenTavikId();
    public abstract void OpenHelp();
    public abstract void SetTavikIdBIPosition(int biPos);
    public abstract void OpenInGameHelpFromTierLevelUp();
    public abstract void SetAllianceWallKeyboardHeight(string height);
}
