using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The chat's last two lines and the way into it, for screens that cover the overlay. While it is shown the chat goes on asking for news.</summary>
public sealed class ChatItem : UIObject
{
    public Button btnChat = null!, chatText = null!;
    public Label chatText1 = null!, chatText2 = null!, chatIcon1 = null!, chatIcon2 = null!;
    public ITexture? TextureGlobal, TextureAlliance, TextureWhisper;
    public Color redColor = new(0.9f, 0.2f, 0.15f), blackColor = Color.Black;

    private ChatLines said = null!;

    public override void Init()
    {
        base.Init();
        btnChat.OnClick = chatText.OnClick = OpenChat;
        btnChat.txt = Datas.getArString("Common.Chat");
        btnChat.setNorAndActBG("button_chat_normal", "button_chat_down");
        chatText.setNorAndActBG("square_black", "square_black");
        (chatText.alpha, chatText.alphaEnable) = (1, true);
        foreach (var line in (Label[])[chatText1, chatText2]) line.Init();
        said = new([chatText1, chatText2], [chatIcon1, chatIcon2], getTextureByType, blackColor, redColor);
        UpdateMessage();
    }

    public static void OpenChat() => MenuMgr.Instance.PushMenu("ChatMenu", null);

    /// <summary>Takes the two oldest lines that the chat has for overlays.</summary>
    public void UpdateMessage() => said.Show();

    public ITexture? getTextureByType(string type) => type switch
    {
        Constant.ChatType.CHAT_GLOBLE => TextureGlobal,
        Constant.ChatType.CHAT_WHISPER => TextureWhisper,
        Constant.ChatType.CHAT_ALLIANCE or Constant.ChatType.CHAT_ALCREQUEST or Constant.ChatType.CHAT_ALCRQANSWER => TextureAlliance,
        _ => null,
    };

    public override void Update() => said.Update();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in parts ??= [chatText, chatText1, chatText2, chatIcon1, chatIcon2, btnChat]) part.Draw();
        Gui.Current.EndGroup();
    }

    private UIObject[]? parts;
}
