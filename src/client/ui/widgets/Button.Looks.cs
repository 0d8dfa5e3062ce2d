using Highmarch.Engine;

namespace Highmarch.Client;

// The game's own faces of buttons.
public partial class Button
{
    private const string Blue = "button_60_blue_normalnew";

    /// <summary>It uses what the player has. Whatever has become of that meanwhile, such a click buys nothing.</summary>
    internal bool Uses => offer.Face == Blue;

    /// <summary>Blue uses what one has, green buys it.</summary>
    public void changeToBlueNew() => Face(Blue, "button_60_blue_downnew");
    public void changeToGreenNew() => Face("button_60_green_normalnew", "button_60_green_downnew");
    public void changeToRedNew() => Face("button_60_red_normalnew", "button_60_red_downnew");
    public void changeToOrange() => Face("button_60_Orange_normalnew", "button_60_Orange_downnew");
    public void changeToBlue() => Face("button_60_blue_normal", "button_60_blue_down");
    public void changeToGreen() => Face("button_60_green_normal", "button_60_green_down");
    public void changeToRed() => Face("button_60_red_normal", "button_60_red_down");
    public void gemsChangeToGreen() => Face("button_getmore_normal", "button_getmore_down");
    /// <summary>Makes the button grey, switched off and silent.</summary>
    public void changeToGreyNew() => Face("button_60_grey_normalnew", "button_60_grey_normalnew", false);
    public void changeToGrey() => changeToGreyNew();

    public void EnableBlueButton(bool enable)
    {
        if (enable) changeToBlueNew();
        else changeToGreyNew();
    }

    public void EnableGreenButton(bool enable)
    {
        if (enable) changeToGreenNew();
        else changeToGreyNew();
    }

    public void setNorAndActBG(string? normalBg, string? activeBg)
    {
        mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(normalBg, TextureType.BUTTON);
        mystyle.Active.Background = TextureMgr.Instance.LoadTexture(activeBg, TextureType.BUTTON);
    }

    private void Face(string normal, string pressed, bool enabled = true)
    {
        offer = offer with { Face = normal };
        _enableSound = enabled;
        SetDisabled(!enabled);
        setNorAndActBG(normal, pressed);
    }
}
