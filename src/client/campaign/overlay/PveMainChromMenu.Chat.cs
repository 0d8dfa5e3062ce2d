/*
 * Shows the latest chat lines on the overlay and opens the chat from either the button or the
 * text. InitChat hands the labels, pictures and colours to a ChatLines, which UpdateMessage then
 * asks to show them: once at the start, and again on each return from another menu.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// The chat's last two lines.
public sealed partial class PveMainChromMenu
{
    public Button? btnChat, chatText;
    public Label? chatText1, chatText2, chatIcon1, chatIcon2;
    public ITexture? TextureGlobal, TextureAlliance, TextureWhisper;
    public Color redColor = new(0.9f, 0.2f, 0.15f), blackColor = Color.Black;

    private ChatLines? said;

    private void InitChat()
    {
        foreach (var part in (Label?[])[chatText1, chatText2, chatIcon1, chatIcon2]) part?.Init();
        btnChat?.txt = Datas.getArString("Common.Chat");
        btnChat?.setNorAndActBG("button_chat_normal", "button_chat_down");
        btnChat?.OnClick = OpenChat;
        chatText?.OnClick = OpenChat;
        if (chatText != null) (chatText.alpha, chatText.alphaEnable) = (0.45f, true);
        // Labels and icons belong together by position, chatText1 with chatIcon1. The lambda reads
        // the texture fields when it is called, so a texture that is set later still counts.
        said = new([chatText1, chatText2], [chatIcon1, chatIcon2],
            type => ChatLines.PictureOf(type, TextureGlobal, TextureAlliance, TextureWhisper),
            blackColor, redColor, inLayout: true);
        UpdateMessage();
    }

    public void OpenChat() => MenuMgr.Instance.PushMenu("ChatMenu", null);

    /// <summary>The player is back from another menu: the lines may have changed.</summary>
    public override void OnBack(string preMenuName)
    {
        base.OnBack(preMenuName);
        UpdateMessage();
    }

    /// <summary>
    /// Does nothing until InitChat has made the lines.
    /// </summary>
    public void UpdateMessage() => said?.Show();
}
