using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The chat's last two lines at the foot of a screen. A press opens the chat.</summary>
public sealed class ChatPreview : UIObject
{
    private const int Lines = 2;

    public Button btnChat = null!, chatText = null!;
    public Label chatText1 = null!, chatText2 = null!, chatIcon1 = null!, chatIcon2 = null!;
    public ITexture? TextureGlobal, TextureAlliance, TextureWhisper, TextureMonster;
    public Color redColor = new(1, 0.61f, 0.53f), blackColor = new(0.95f, 0.89f, 0.74f);

    private long toldAt;

    public override void Init()
    {
        btnChat.txt = Datas.getArString("Common.Chat");
        btnChat.setNorAndActBG("button_chat_normal", "button_chat_down");
        (chatText.alpha, chatText.alphaEnable) = (0.45f, true);
        btnChat.OnClick = chatText.OnClick = () => OnClick?.Invoke();
        foreach (var text in (Label[])[chatText1, chatText2]) text.mystyle.RichText = false;      // players wrote it
        UpdateMessage();
    }

    public override void Update()
    {
        if (MenuMgr.Instance.getChatMenu() is not { } chat || toldAt == GameMain.unixtime) return;
        toldAt = GameMain.unixtime;
        if (chat.whetherGetChat(false)) chat.getChat(true);
        if (chat.isNeedUpdateMes) UpdateMessage();
    }

    public void UpdateMessage()
    {
        var lines = MenuMgr.Instance.getChatMenu()?.generateMesForMainChrom() ?? [];
        for (var i = 0; i < Lines; i++)
        {
            var (text, icon, row) = (i == 0 ? chatText1 : chatText2, i == 0 ? chatIcon1 : chatIcon2, lines.ElementAtOrDefault(i));
            var type = _Global.GetString(row?["type"]);
            icon.Background = type switch
            {
                "globle" => TextureGlobal, "whisper" => TextureWhisper, "monster" => TextureMonster,
                "alliance" or "allianceOfficer" or "fInitiate" or "hConfirm" or "alliance_req" or "alc_rq_answer" => TextureAlliance,
                _ => null,
            };
            text.txt = _Global.GetString(row?["message"]);
            text.mystyle.Normal.TextColor = type == "exception" ? redColor : blackColor;
        }
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[chatText, btnChat, chatIcon1, chatText1, chatIcon2, chatText2]) part.Draw();
        Gui.Current.EndGroup();
    }
}
