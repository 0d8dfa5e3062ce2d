using Highmarch.Engine;

namespace Highmarch.Client;

public sealed class ChatMenu : WYXMenu
{
    public bool whetherGetChat(bool inChatMenu) => false;
    /// <summary>There are new lines for the main overlay.</summary>
    public bool isNeedUpdateMes => false;
    /// <summary>The newest ones: "message" and "type".</summary>
    public HashObject[] generateMesForMainChrom() => [];
    public float MainChromChatTextWidth { get; set; }
    public GuiStyle? MainChromChatTextGUIStyle { get; set; }
    public void getChat(bool isOut) { }
    public void helpInviterItem(object data) { }
    public void Return() { }
    public void Hide() { }
    public void setMoveSpeed(float keyboardHeight) { }
    public void ClearAllianceChatInfo() { }
}

public sealed class AvaChatMenu : WYXMenu
{
    public void Return() { }
    public void Hide() { }
    public void setMoveSpeed(float keyboardHeight) { }
}

/// <summary>The chat while the server rests.</summary>
public sealed class MaintainanceChatMenu : WYXMenu
{
    public void Return() { }
    public void Hide() { }
    public void setMoveSpeed(float keyboardHeight) { }
}

public sealed class ChatNotices
{
    public void InitChatNotices() { }
    public Notice? UrgentNotice => null;
    public List<Notice>? GetNoticesList() => null;
    public static ChatNotices Instance => Stage.Current.One<ChatNotices>();

    public void Update(double seconds) { }
}

/// <summary>News of a sale.</summary>
public sealed class Notice
{
    public int SaleId { get; set; }
    public string Title { get; set; } = "";
    public string Image { get; set; } = "";
}

/// <summary>The platform's own chat bar.</summary>
public static class TvChatBarMgr
{
    public static void closeChatBar() { }
}

/// <summary>The chat bar of phones.</summary>
public static class AndroidChat
{
    public static void SetBackendHeight(int height) { }
}

/// <summary>The talk of those who wait until the server is back.</summary>
public sealed class MaintenanceChat
{
    public static MaintenanceChat getInstance() => Stage.Current.One<MaintenanceChat>();

    public void setWorldId(int worldId) { }
}
