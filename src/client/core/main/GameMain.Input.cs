/*
 * Passes the platform's text messages on to the menu that owns the box. The box number selects the
 * menu for "return" and "hidden", while each keyboard height has a method of its own. A menu that
 * isn't there is skipped.
 */
namespace Highmarch.Client;

// The platform's bar for writing: each box has a number, and its menu hears of "return", of the bar's end and of the keyboard's height.
public sealed partial class GameMain
{
    private const string Chat = "1", Wall = "2", Maintenance = "3", War = "4";

    /// <summary>
    /// Looked up on each use, so it follows the menu as it comes and goes; null when there is none.
    /// </summary>
    private static MaintainanceChatMenu? MaintenanceChatBox => MenuMgr.Instance.getMenu<MaintainanceChatMenu>();

    public void InputBoxReturn(string id)
    {
        // Trimmed first, so " 2 " still reaches the wall. An unknown number does nothing here.
        switch (id.Trim())
        {
            case Chat: MenuMgr.Instance.getChatMenu()?.Return(); break;
            case Wall: MenuAccessor.AllianceWallInputReturn(); break;
            case Maintenance: MaintenanceChatBox?.Return(); break;
            case War: MenuMgr.Instance.getAvaChatMenu()?.Return(); break;
        }
    }

    public void InputBoxHidden(string id)
    {
        switch (id.Trim())
        {
            case Chat: MenuMgr.Instance.getChatMenu()?.Hide(); break;
            case Wall: MenuAccessor.AllianceWallInputHide(); break;
            case Maintenance: MaintenanceChatBox?.Hide(); break;
            case War: MenuMgr.Instance.getAvaChatMenu()?.Hide(); break;
            // A box without a number of its own belongs to no menu, so the shared keyboard, if
            // there is one, is deactivated instead.
            default: InputText.getKeyBoard()?.Active = false; break;
        }
    }

    /// <summary>
    /// The height arrives as text and is parsed before the menu gets it.
    /// </summary>
    public void SetChatKeyboardHeight(string height) => MenuMgr.Instance.getChatMenu()?.setMoveSpeed(_Global.FLOAT(height));
    public void SetAvaChatKeyboardHeight(string height) => MenuMgr.Instance.getAvaChatMenu()?.setMoveSpeed(_Global.FLOAT(height));
    public void SetMaintainanceChatKeyboardHeight(string height) => MaintenanceChatBox?.setMoveSpeed(_Global.FLOAT(height));
    public void SetAlWallKeyboardHeight(string height) => MenuAccessor.SetAllianceWallKeyboardHeight(height);
}
