using Highmarch.Engine;

namespace Highmarch.Client;

// The back key: Escape on a desktop.
public sealed partial class MenuMgr
{
    private const double BackPause = 0.2;
    private static readonly HashSet<string> deafMenus = [MonsterMenu, "WheelGameChestPopMenu", "GambleChestPopMenu", "WheelGameMenu"];

    /// <summary>Seconds of GUI passes since the back key was last pressed.</summary>
    private double backTime = BackPause;

    /// <summary>Whether the back key does anything.</summary>
    [Live] public bool AndroidBackEnable { get; set; } = true;

    private void ReadBackKey()
    {
        if (backTime < BackPause || !Stage.Current.Input.KeyDown(GuiKey.Escape)) return;
        if (Stage.Current.Gui?.Keyboard is { Active: true }) return;       // it ends the writing
        UpdateAndroidBackKey();
        backTime = 0;
    }

    /// <summary>
    /// Closes what lies in front: an error, a page, a menu, the map's tile popup; at last it asks whether to quit. A loading picture hides all but errors, and
    /// what would open behind it would lie below what comes.
    /// </summary>
    public void UpdateAndroidBackKey()
    {
        if (IsFree || !AndroidBackEnable || netBlock || FTEMgr.Instance is { isAllowContentTouch: false } || state != State.Idle) return;
        if (ErrorMgr.Instance.IsShow())
        {
            if (ErrorMgr.Instance.m_errorDialog is { } dialog && dialog.IsCloseVisible()) dialog.OnCloseClick();
            return;
        }
        if (Stage.Current.Has<GameMain>() is { NotDrawMenu: true }) return;
        if (commonTips is { visible: true })
        {
            commonTips.Down();
            return;
        }
        if (Top() is not { } top || curMenu == null || deafMenus.Contains(curMenu.menuName) || GameMain.Instance.ForceTouchForbidden) return;
        if (menuStack.Count > 1 && curMenu.menuName != "AvaMainChrome")
        {
            if (!top.OnBackButton()) PopMenu("");
        }
        else if (CloseTilePopup(GameMain.Instance.GetTileInfoPopup(), GameMain.Instance.hideTileInfoPopup)) { }
        else if (CloseTilePopup(GameMain.Instance.GetTileInfoPopup2(), GameMain.Instance.hideTileInfoPopup2)) { }
        else if (top.menuName == "MaintainanceChatMenu") top.OnBackButton();
        else PushQuitGameConfirmDailog();
    }

    /// <summary>True when the popup used the key: for its top page, or to go.</summary>
    private static bool CloseTilePopup(TileInfoPopUp? popup, Action hide)
    {
        if (popup is not { IsDisplaying: true }) return false;
        if (!popup.GoBack()) hide();
        return true;
    }

    public void PushQuitGameConfirmDailog() => Ask(new(Datas.getArString("MessagesModal.QuitVerify"), Quit) { Shape = QuestionShape.Narrow, StaysOpen = true });
}
