/*
 * Prepares the chat button and the two chat lines above the scenes; until InitChat has run, the
 * lines are null.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// The chat's last two lines.
public sealed partial class MainChrom
{
    public ITexture? TextureGlobal, textureMonster, TextureWhisper, TextureAlliance;
    public Color redColor = new(0.9f, 0.2f, 0.15f), blackColor = Color.Black;

    private ChatLines? said;

    private void InitChat()
    {
        btnChat?.txt = Datas.getArString("Common.Chat");
        btnChat?.setNorAndActBG("button_chat_normal", "button_chat_down");
        if (chatText != null) (chatText.alpha, chatText.alphaEnable) = (0.8f, true);
        // The labels are taken now and must exist already, but the pictures are looked up at each
        // call, so textures set later still show.
        said = new([chatText1, chatText2], [chatIcon1, chatIcon2],
            type => ChatLines.PictureOf(type, TextureGlobal, TextureAlliance, TextureWhisper, textureMonster),
            blackColor, redColor, inLayout: true);
        said.Show([]);
    }
}
