using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Asks yes or no. <see cref="MenuMgr.getConfirmDialog"/> gives a fresh one for each question. While one is open, the map below does not move.
/// </summary>
public partial class ConfirmDialog : PopMenu
{
    public Label? m_msg;
    public Button? btnConfirm, btnCancel;
    /// <summary>An item that the answer costs, and how many of it.</summary>
    public Label? itemIcon_label, itemCount_label;

    /// <summary>1: the dialog closes itself when a construction completes.</summary>
    private int currentNotificationType;
    private bool m_isInActive, closeAble = true;

    /// <summary>What the back key does where closing alone would leave the player stuck.</summary>
    [Live] public Action? backFunc { get; set; }

    /// <summary>All dialogs that are open or wait for their turn.</summary>
    private sealed class Total
    {
        public int Count;
    }

    public static int g_mTotalDialogCount
    {
        get => Stage.Current.Has<Total>()?.Count ?? 0;
        private set => Stage.Current.One<Total>().Count = value;
    }

    /// <summary>A restart leaves no dialog open, whatever became of the old ones.</summary>
    internal static void ForgetAll()
    {
        if (g_mTotalDialogCount > 0) GestureManager.Instance.Enable = true;
        g_mTotalDialogCount = 0;
    }

    public override void Init()
    {
        base.Init();
        Reset();
    }

    private void Reset()
    {
        btnClose?.OnClick = Close;
        SetCloseAble(true);
        SetCancelAble(true);
        setDefaultButtonText();
    }

    /// <summary>The dialog is active from the moment it is asked for.</summary>
    public void BeginActive()
    {
        if (m_isInActive) return;
        m_isInActive = true;
        g_mTotalDialogCount++;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        currentNotificationType = 0;
        btnClose?.SetVisible(closeAble);
        BeginActive();
        GestureManager.Instance.Enable = false;
    }

    public override void OnPopOver()
    {
        menuName = "";
        setDefaultButtonText();
        if (m_isInActive)
        {
            m_isInActive = false;
            if (--g_mTotalDialogCount < 1) GestureManager.Instance.Enable = true;
        }
        Reset();
        TryDestroy(this);
    }

    public override bool OnBackButton()
    {
        backFunc?.Invoke();
        return backFunc != null;
    }

    public override void DrawItem()
    {
        m_msg?.Draw();
        btnConfirm?.Draw();
        btnCancel?.Draw();
        itemIcon_label?.Draw();
        itemCount_label?.Draw();
    }

    public void setCurNotificationType(int type) => currentNotificationType = type;

    public override void handleNotification(string? type, object? body)
    {
        if (currentNotificationType == 1 && type == Constant.Notice.BUILDING_PROGRESS_COMPLETE && MenuMgr.Instance.ShowsOnTop(this)) Close();
    }

    public virtual void close(object? param) => Close();

    /// <summary>Closes the top menu: the dialog's host.</summary>
    public void Close()
    {
        currentNotificationType = 0;
        MenuMgr.Instance.PopMenu("");
    }
}
