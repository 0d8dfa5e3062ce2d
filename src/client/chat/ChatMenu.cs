using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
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
