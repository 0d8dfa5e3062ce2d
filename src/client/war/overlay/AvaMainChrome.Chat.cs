using Highmarch.Engine;

namespace Highmarch.Client;

// The last two lines of the war's chat. They outlive the overlay as long as the same war goes on.
public sealed partial class AvaMainChrome
{
    private sealed class Memory
    {
        public HashObject[] lastChatTexts = [];
        public int lastChatTextsEventId = -1;
    }

    public Button? btnChat, chatText;
    public Label? chatIcon1, chatIcon2, chatText1, chatText2;
    public ITexture? texGlobalChat, texAllianceChat;

    private double lastUpdateTime;

    private static Memory Said => Stage.Current.One<Memory>();

    private void InitChat()
    {
        texGlobalChat = TextureMgr.Instance.LoadTexture("icon_globle", TextureType.ICON);
        texAllianceChat = TextureMgr.Instance.LoadTexture("icon_alliance", TextureType.ICON);
        foreach (var part in (Label?[])[chatText1, chatText2, chatIcon1, chatIcon2]) part?.Init();
        foreach (var text in (Label?[])[chatText1, chatText2]) text?.mystyle.RichText = false;       // players wrote it
        btnChat?.txt = Datas.getArString("Common.Chat");
        btnChat?.setNorAndActBG("button_chat_normal", "button_chat_down");
        btnChat?.OnClick = OnChatButton;
        chatText?.OnClick = OnChatButton;
        if (chatText != null) (chatText.alpha, chatText.alphaEnable) = (0.8f, true);
    }

    private void RememberChat()
    {
        if (Said.lastChatTextsEventId != War.Event.GetActId()) Said.lastChatTexts = [];
        FillChatText(Said.lastChatTexts);
    }

    /// <summary>A new war begins on the field: nothing has been said yet.</summary>
    private static void OnAvaStatusChangedStatic(object? sender, GameEventArgs args)
    {
        if (args is AvaStatusEventArgs { Status: AvaEvent.AvaStatus.Frozen }) Said.lastChatTexts = [];
    }

    private void UpdateChatMessages()
    {
        if (MenuMgr.Instance.getAvaChatMenu() is not { } chat) return;
        if (chat.whetherGetChat(false)) chat.getChat(true);
        var now = Stage.Current.Clock.Real;
        if (now - lastUpdateTime < 1 && lastUpdateTime > 0) return;
        lastUpdateTime = now;
        if (!chat.isNeedUpdateMes) return;
        (Said.lastChatTexts, Said.lastChatTextsEventId) = (chat.generateMesForMainChrom(), War.Event.GetActId());
        FillChatText(Said.lastChatTexts);
    }

    private void FillChatText(HashObject[] rows)
    {
        Show(chatText1, chatIcon1, rows.ElementAtOrDefault(0));
        Show(chatText2, chatIcon2, rows.ElementAtOrDefault(1));
    }

    private void Show(Label? text, Label? icon, HashObject? row)
    {
        var type = _Global.GetString(row?["type"]);
        icon?.Background = type switch
        {
            "globle" => texGlobalChat,
            "alliance" => texAllianceChat,
            _ => null,
        };
        text?.txt = _Global.GetString(row?["message"]);
        text?.SetNormalTxtColor(type == "exception" ? FontColor.Red : FontColor.Button_White);
    }
}
