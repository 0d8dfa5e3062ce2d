using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Whether the button of all that has none of its own should draw attention: until its menu was opened once in a run.</summary>
public sealed class StatePopupEntranceController
{
    /// <summary>The controller of the running game; null between two runs.</summary>
    public static StatePopupEntranceController? Instance => Stage.Current.Has<StatePopupEntranceController>();

    public bool HasOpenedUI { get; private set; }
    public bool CanClaimDailyQuest => Stage.Current.Has<DailyQuestManager>()?.CanClaimAny == true;
    public bool ShouldAnimate => !HasOpenedUI && CanClaimDailyQuest;
    public bool ShouldShowRoundTower => ChromeOrganizerMenu.IsShowRoundTowerButton;

    public static void MakeInstance() => Stage.Current.Set(new StatePopupEntranceController());
    public static void ClearInstance() => Stage.Current.Set<StatePopupEntranceController>(null);

    public void UIOpen() => HasOpenedUI = true;
}
