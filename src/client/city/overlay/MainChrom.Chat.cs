using Highmarch.Engine;

namespace Highmarch.Client;

// The chat's last two lines.
public sealed partial class MainChrom
{
    private const int g_updateChatInterval = 1;

    public ITexture? TextureGlobal, textureMonster, TextureWhisper, TextureAlliance;
    public Color redColor = new(0.9f, 0.2f, 0.15f), blackColor = Color.Black;

    private long g_countForChattext;

    private void InitChat()
    {
        btnChat?.txt = Datas.getArString("Common.Chat");
        btnChat?.setNorAndActBG("button_chat_normal", "button_chat_down");
        if (chatText != null) (chatText.alpha, chatText.alphaEnable) = (0.8f, true);
        foreach (var line in (Label?[])[chatText1, chatText2]) line?.mystyle.RichText = false;       // players wrote it
        ShowLine(0, null);
        ShowLine(1, null);
    }

    private void UpdateChat()
    {
        if (MenuMgr.Instance.getChatMenu() is not { } chat) return;
        if (chat.whetherGetChat(false)) chat.getChat(true);
        if (GameMain.unixtime - g_countForChattext < g_updateChatInterval) return;
        g_countForChattext = GameMain.unixtime;
        if (!chat.isNeedUpdateMes) return;
        var lines = chat.generateMesForMainChrom();
        for (var i = 0; i < 2; i++) ShowLine(i, lines.ElementAtOrDefault(i));
    }

    private void ShowLine(int line, HashObject? row)
    {
        var (text, icon) = line == 0 ? (chatText1, chatIcon1) : (chatText2, chatIcon2);
        var type = _Global.GetString(row?["type"]);
        icon?.Background = getTextureByType(type);
        text?.txt = _Global.GetString(row?["message"]);
        text?.mystyle.Normal.TextColor = type == "exception" ? redColor : blackColor;
    }

    private ITexture? getTextureByType(string type) => type switch
    {
        "globle" => TextureGlobal,
        "monster" => textureMonster,
        "whisper" => TextureWhisper,
        "alliance" or "allianceOfficer" or "fInitiate" or "hConfirm" or "alliance_req" or "alc_rq_answer" => TextureAlliance,
        _ => null,
    };

    /// <summary>The chat cuts its lines to the room that they have here.</summary>
    private void TellChatWidth()
    {
        if (chatText1 == null || MenuMgr.Instance?.getChatMenu() is not { } chat) return;     // drawn without menus while the game begins anew
        (chat.MainChromChatTextWidth, chat.MainChromChatTextGUIStyle) = (chatText1.rect.Width, chatText1.mystyle);
    }
}
