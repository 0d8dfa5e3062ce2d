/*
 * Shows the latest lines of the war's chat on the overlay and opens the chat at a click. InitChat
 * ties two text labels and two icons to a ChatLines, which UpdateChatMessages refreshes during
 * Update. The texts lie in a Memory held by the stage, from where RememberChat brings them back
 * when the overlay is pushed.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// The last two lines of the war's chat. They outlive the overlay as long as the same war goes on.
public sealed partial class AvaMainChrome
{
    private sealed class Memory
    {
        public HashObject[] lastChatTexts = [];
        /// <summary>
        /// The war that the texts belong to, or -1 before any were stored.
        /// </summary>
        public int lastChatTextsEventId = -1;
    }

    public Button? btnChat, chatText;
    public Label? chatIcon1, chatIcon2, chatText1, chatText2;
    public ITexture? texGlobalChat, texAllianceChat;

    private ChatLines? said;

    private static Memory Said => Stage.Current.One<Memory>();

    private void InitChat()
    {
        texGlobalChat = TextureMgr.Instance.LoadTexture("icon_globle", TextureType.ICON);
        texAllianceChat = TextureMgr.Instance.LoadTexture("icon_alliance", TextureType.ICON);
        foreach (var part in (Label?[])[chatText1, chatText2, chatIcon1, chatIcon2]) part?.Init();
        said = new([chatText1, chatText2], [chatIcon1, chatIcon2],
            type => ChatLines.PictureOf(type, texGlobalChat, texAllianceChat, null),
            FontMgr.GetColorFromTextColorEnum(FontColor.Button_White), FontMgr.GetColorFromTextColorEnum(FontColor.Red));
        btnChat?.txt = Datas.getArString("Common.Chat");
        btnChat?.setNorAndActBG("button_chat_normal", "button_chat_down");
        btnChat?.OnClick = OnChatButton;
        chatText?.OnClick = OnChatButton;
        if (chatText != null) (chatText.alpha, chatText.alphaEnable) = (0.8f, true);
    }

    private void RememberChat()
    {
        // Texts of another war are dropped before anything is shown. The id is left alone here and
        // changes only when new texts are stored.
        if (Said.lastChatTextsEventId != War.Event.GetActId()) Said.lastChatTexts = [];
        said?.Show(Said.lastChatTexts);
    }

    /// <summary>A new war begins on the field: nothing has been said yet.</summary>
    private static void OnAvaStatusChangedStatic(object? sender, GameEventArgs args)
    {
        // Empties only the memory. The labels keep their lines until Show runs again.
        if (args is AvaStatusEventArgs { Status: AvaEvent.AvaStatus.Frozen }) Said.lastChatTexts = [];
    }

    private void UpdateChatMessages()
    {
        // Without a chat menu, or when ChatLines reports nothing to renew, the texts stay as they
        // are and are not generated again.
        if (MenuMgr.Instance.getAvaChatMenu() is not { } chat || said?.Update(chat) != true) return;
        UIElementMgr.Measured(() => Said.lastChatTexts = chat.generateMesForMainChrom());
        // Has to be stored along with the texts, or RememberChat would take them for those of
        // another war and drop them.
        Said.lastChatTextsEventId = War.Event.GetActId();
        said.Show(Said.lastChatTexts);
    }
}
