using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The chat's last two lines where a scene or a screen shows them, with the pictures and colours that they have there.</summary>
/// <param name="picture">What stands before a line, by its type.</param>
/// <param name="inLayout">An overlay shows them, whose letters are narrower than a screen's.</param>
public sealed class ChatLines(Label?[] texts, Label?[] icons, Func<string, ITexture?> picture, Color plain, Color error, bool inLayout = false)
{
    private long toldAt, seen;
    private float room;

    /// <summary>The picture of the channel in which a line was said.</summary>
    public static ITexture? PictureOf(string type, ITexture? realm, ITexture? alliance, ITexture? whisper, ITexture? monster = null) => type switch
    {
        "globle" => realm,
        "monster" => monster,
        "whisper" => whisper,
        _ when IsOfAlliance(type) => alliance,
        _ => null,
    };

    /// <summary>Whether only the members of an alliance read lines of that type.</summary>
    public static bool IsOfAlliance(string type) =>
        type is "alliance" or "allianceOfficer" or "fInitiate" or "hConfirm" or "alliance_req" or "alc_rq_answer";

    /// <summary>
    /// In each frame in which a player may read them: other lines come. What has lain over these meanwhile may have shown newer ones, and taken them from the chat.
    /// </summary>
    public void Update()
    {
        var isBack = Stage.Current.Clock.Frame > seen + 1;
        seen = Stage.Current.Clock.Frame;
        if (Update(MenuMgr.Instance.getChatMenu()) || isBack) Show();
    }

    /// <summary>In each frame: lets the chat ask for news. True when other lines are to be shown: once a second at most, and when they have another room.</summary>
    public bool Update(ChannelChat? chat)
    {
        if (chat == null) return false;
        if (chat.whetherGetChat(false)) chat.getChat(true);
        if (texts[0] is { rect.Width: > 0 } text && text.rect.Width != room) return true;       // laid out since
        if (GameMain.unixtime == toldAt) return false;
        toldAt = GameMain.unixtime;
        return chat.isNeedUpdateMes;
    }

    /// <summary>The lines that the chat has for overlays now, cut to the room that they have here.</summary>
    public void Show()
    {
        seen = Stage.Current.Clock.Frame;
        var chat = MenuMgr.Instance.getChatMenu();
        if (chat != null && texts[0] is { rect.Width: > 0 } text) (chat.MainChromChatTextWidth, chat.MainChromChatTextGUIStyle) = (text.rect.Width, text.mystyle);
        if (inLayout) UIElementMgr.Measured(Take);
        else Take();

        void Take() => Show(chat?.generateMesForMainChrom() ?? []);
    }

    public void Show(HashObject[] rows)
    {
        room = texts[0]?.rect.Width ?? 0;
        for (var i = 0; i < texts.Length; i++)
        {
            var (text, type) = (texts[i], _Global.GetString(rows.ElementAtOrDefault(i)?["type"]));
            icons[i]?.Background = picture(type);
            if (text == null) continue;
            text.mystyle.RichText = false;              // players wrote it
            text.txt = _Global.GetString(rows.ElementAtOrDefault(i)?["message"]);
            text.mystyle.Normal.TextColor = type == Constant.ChatType.CHAT_EXCEPTION ? error : plain;
        }
    }
}
