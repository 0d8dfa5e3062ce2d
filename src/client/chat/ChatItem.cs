using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The chat's last two lines and the way into it, for screens that cover the overlay. While it is shown the chat goes on asking for news.</summary>
public sealed class ChatItem : UIObject
{
    private const int g_updateChatInterval = 1;

    public Button btnChat = null!, chatText = null!;
    public Label chatText1 = null!, chatText2 = null!, chatIcon1 = null!, chatIcon2 = null!;
    public ITexture? TextureGlobal, TextureAlliance, TextureWhisper;
    public Color redColor = new(0.9f, 0.2f, 0.15f), blackColor = Color.Black;

    private long g_countForChattext;

    public override void Init()
    {
        base.Init();
        btnChat.OnClick = chatText.OnClick = OpenChat;
        btnChat.txt = Datas.getArString("Common.Chat");
        btnChat.setNorAndActBG("button_chat_normal", "button_chat_down");
        chatText.setNorAndActBG("square_black", "square_black");
        (chatText.alpha, chatText.alphaEnable) = (1, true);
        foreach (var line in (Label[])[chatText1, chatText2])
        {
            line.Init();
            line.mystyle.RichText = false;          // players wrote it
        }
        UpdateMessage();
    }

    public static void OpenChat() => MenuMgr.Instance.PushMenu("ChatMenu", null);

    /// <summary>Takes the two oldest lines that the chat has for overlays.</summary>
    public void UpdateMessage()
    {
        var lines = MenuMgr.Instance.getChatMenu()?.generateMesForMainChrom() ?? [];
        Show(chatText1, chatIcon1, lines.ElementAtOrDefault(0));
        Show(chatText2, chatIcon2, lines.ElementAtOrDefault(1));
    }

    private void Show(Label text, Label icon, HashObject? row)
    {
        var type = _Global.GetString(row?["type"]);
        text.txt = _Global.GetString(row?["message"]);
        text.mystyle.Normal.TextColor = type == Constant.ChatType.CHAT_EXCEPTION ? redColor : blackColor;
        icon.Background = getTextureByType(type);
    }

    public ITexture? getTextureByType(string type) => type switch
    {
        Constant.ChatType.CHAT_GLOBLE => TextureGlobal,
        Constant.ChatType.CHAT_WHISPER => TextureWhisper,
        Constant.ChatType.CHAT_ALLIANCE or Constant.ChatType.CHAT_ALCREQUEST or Constant.ChatType.CHAT_ALCRQANSWER => TextureAlliance,
        _ => null,
    };

    public override void Update()
    {
        if (MenuMgr.Instance.getChatMenu() is not { } chat) return;
        if (chat.whetherGetChat(false)) chat.getChat(true);
        if (GameMain.unixtime - g_countForChattext < g_updateChatInterval) return;
        g_countForChattext = GameMain.unixtime;
        if (chat.isNeedUpdateMes) UpdateMessage();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in parts ??= [chatText, chatText1, chatText2, chatIcon1, chatIcon2, btnChat]) part.Draw();
        Gui.Current.EndGroup();
    }

    private UIObject[]? parts;
}
