using Highmarch.Engine;

namespace Highmarch.Client;

// The game's own faces of buttons.
public partial class Button
{
    private bool isBlue, isUsed;
    /// <summary>Until then a click does nothing, if the hand still rests where it was.</summary>
    private double buysFrom;
    private System.Numerics.Vector2 hand;
    private object? subject;
    /// <summary>Another button stood in its place: whoever goes on tapping still means that one.</summary>
    private bool tookAPlace;

    /// <summary>It uses what the player has. Whatever has become of that meanwhile, such a click buys nothing.</summary>
    internal bool Uses => isBlue;

    /// <summary>What it used may have gone by itself: a press, and a click that follows at once, were not meant for what it does by now.</summary>
    internal void MayDoMoreNow()
    {
        if (isBlue) return;
        Forget();
        ComesUnderTheHand();
    }

    public void changeToBlueNew()
    {
        var used = isBlue && isUsed;
        Face("button_60_blue_normalnew", "button_60_blue_downnew");
        (isBlue, isUsed) = (true, used);
    }

    /// <summary>Blue uses what one has, green buys it: the second click of two was meant for the blue button.</summary>
    public void changeToGreenNew()
    {
        if (isBlue && isUsed) ComesUnderTheHand();
        Face("button_60_green_normalnew", "button_60_green_downnew");
    }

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

    /// <summary>It may have come where another button was just clicked: for a while it takes no click there, for that was meant for the other one.</summary>
    internal void ComesUnderTheHand(double seconds = 1) => (buysFrom, hand) = (Math.Max(buysFrom, Stage.Current.Clock.Now + seconds), Stage.Current.Input.Pointer);

    private bool IsUnderTheHand => Stage.Current.Clock.Now < buysFrom && MenuMgr.IsSamePlace(Stage.Current.Input.Pointer, hand);

    /// <summary>
    /// Tells what a click would spend, buy or take away. When that is another thing than before, a press was meant for the one before, and so is a click that
    /// follows at once. Nothing begins anew. While another button stands in its place, it is about that.
    /// </summary>
    internal void IsAbout(object? thing)
    {
        if (subject != null && thing != null && !subject.Equals(thing))
        {
            Forget();
            ComesUnderTheHand();
            tookAPlace = subject is Button;
        }
        subject = thing;
    }

    private void Face(string normal, string pressed, bool enabled = true)
    {
        isBlue = isUsed = false;
        _enableSound = enabled;
        SetDisabled(!enabled);
        setNorAndActBG(normal, pressed);
    }
}
