/*
 * Shows two chat lines and a button, and leaves the lines to the ChatLines that Init builds:
 * Update lets it look for news each frame, UpdateMessage makes it show them at once, and both need
 * Init first.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The chat's last two lines at the foot of a screen. A press opens the chat.</summary>
public sealed class ChatPreview : UIObject
{
    public Button btnChat = null!, chatText = null!;
    public Label chatText1 = null!, chatText2 = null!, chatIcon1 = null!, chatIcon2 = null!;
    public ITexture? TextureGlobal, TextureAlliance, TextureWhisper, TextureMonster;
    public Color redColor = new(1, 0.61f, 0.53f), blackColor = new(0.95f, 0.89f, 0.74f);

    private ChatLines said = null!;

    public override void Init()
    {
        btnChat.txt = Datas.getArString("Common.Chat");
        btnChat.setNorAndActBG("button_chat_normal", "button_chat_down");
        (chatText.alpha, chatText.alphaEnable) = (0.45f, true);
        // OnClick is looked up at the press, so it may be set after Init; without one nothing
        // happens.
        btnChat.OnClick = chatText.OnClick = () => OnClick?.Invoke();
        said = new([chatText1, chatText2], [chatIcon1, chatIcon2],
            type => ChatLines.PictureOf(type, TextureGlobal, TextureAlliance, TextureWhisper, TextureMonster),
            blackColor, redColor);
        UpdateMessage();
    }

    public override void Update() => said.Update();

    /// <summary>
    /// More than a repaint: the chat may drop its oldest preview line with each call.
    /// </summary>
    public void UpdateMessage() => said.Show();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[chatText, btnChat, chatIcon1, chatText1, chatIcon2, chatText2]) part.Draw();
        Gui.Current.EndGroup();
    }
}
