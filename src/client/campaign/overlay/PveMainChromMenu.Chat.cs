using Highmarch.Engine;

namespace Highmarch.Client;

// The chat's last two lines.
public sealed partial class PveMainChromMenu
{
    private const int g_updateChatInterval = 1;

    public Button? btnChat, chatText;
    public Label? chatText1, chatText2, chatIcon1, chatIcon2;
    public ITexture? TextureGlobal, TextureAlliance, TextureWhisper;
    public Color redColor = new(0.9f, 0.2f, 0.15f), blackColor = Color.Black;

    private long g_countForChattext;

    private void InitChat()
    {
        foreach (var part in (Label?[])[chatText1, chatText2, chatIcon1, chatIcon2]) part?.Init();
        foreach (var text in (Label?[])[chatText1, chatText2]) text?.mystyle.RichText = false;       // players wrote it
        btnChat?.txt = Datas.getArString("Common.Chat");
        btnChat?.setNorAndActBG("button_chat_normal", "button_chat_down");
        btnChat?.OnClick = OpenChat;
        chatText?.OnClick = OpenChat;
        if (chatText != null) (chatText.alpha, chatText.alphaEnable) = (0.45f, true);
        UpdateMessage();
    }

    public void OpenChat() => MenuMgr.Instance.PushMenu("ChatMenu", null);

    /// <summary>The player is back from another menu: the lines may have changed.</summary>
    public override void OnBack(string preMenuName)
    {
        base.OnBack(preMenuName);
        UpdateMessage();
    }

    private void UpdateChat()
    {
        if (MenuMgr.Instance.getChatMenu() is not { } chat) return;
        if (chat.whetherGetChat(false)) chat.getChat(true);
        if (GameMain.unixtime - g_countForChattext < g_updateChatInterval) return;
        g_countForChattext = GameMain.unixtime;
        if (chat.isNeedUpdateMes) UpdateMessage();
    }

    public void UpdateMessage()
    {
        var lines = MenuMgr.Instance.getChatMenu()?.generateMesForMainChrom() ?? [];
        Show(chatText1, chatIcon1, lines.ElementAtOrDefault(0));
        Show(chatText2, chatIcon2, lines.ElementAtOrDefault(1));
    }

    private void Show(Label? text, Label? icon, HashObject? row)
    {
        var type = _Global.GetString(row?["type"]);
        icon?.Background = type switch
        {
            "globle" => TextureGlobal,
            "whisper" => TextureWhisper,
            "alliance" or "allianceOfficer" or "fInitiate" or "hConfirm" or "alliance_req" or "alc_rq_answer" => TextureAlliance,
            _ => null,
        };
        text?.txt = _Global.GetString(row?["message"]);
        text?.mystyle.Normal.TextColor = type == "exception" ? redColor : blackColor;
    }

    /// <summary>The chat cuts its lines to the room that they have here.</summary>
    private void TellChatWidth()
    {
        if (chatText1 == null || MenuMgr.Instance.getChatMenu() is not { } chat) return;
        (chat.MainChromChatTextWidth, chat.MainChromChatTextGUIStyle) = (chatText1.rect.Width, chatText1.mystyle);
    }
}
