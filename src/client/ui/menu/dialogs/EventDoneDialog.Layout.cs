/*
 * Places the parts of a notice by a DoneShape, or one by one through the setters. LayOut first
 * sizes the dialog, which also gives the confirm button its usual place and blue look, then puts
 * each part where the shape wants it. This order matters, as a width of 0 is worked out from the
 * dialog's width at that moment, and a later setLayout resets the button.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Where the parts stand. A width of 0 leaves x free on both sides.
public sealed partial class EventDoneDialog
{
    private Label?[] ExtraLabels => [extraLabe, extraLabe2, extraLabe3, extraLabe4, extraLabe5, extraLabe6];

    /// <summary>Gives each part of a notice its place.</summary>
    public void LayOut(DoneShape shape)
    {
        setLayout(shape.Width, shape.Height);
        Put(MainMsg, shape.Message);
        Put(icon, shape.Icon);
        Put(btnConfirm, shape.Button);
        Put(line1, shape.Line1);
        Put(line2, shape.Line2);
        Put(timeRemaining, shape.TimeRemaining);
        // Zip stops at the shorter list, so labels for which the shape has no place keep the one
        // they had.
        foreach (var (label, place) in ExtraLabels.Zip(shape.ExtraLabels)) Put(label, place);

        var hasPrice = shape.PriceButton != null;
        SetExtraLabeTxtColor(hasPrice ? FontColor.Button_White : FontColor.SmallTitle);
        // Without a price the first line takes its alignment from the second, which undoes the
        // centring that an earlier notice with a price left behind.
        if (extraLabe != null && extraLabe2 != null) extraLabe.mystyle.Alignment = hasPrice ? Align.MiddleCenter : extraLabe2.mystyle.Alignment;
        if (!hasPrice) return;
        btnConfirm?.changeToGreenNew();
        // Comes last, so the price's place wins over the one from shape.Button.
        Put(btnConfirm, shape.PriceButton);
    }

    /// <summary>The size of the dialog, which stands in the middle; a width of 0 keeps the one it has.</summary>
    public void setLayout(float wid, float hgt)
    {
        // Only the width can be kept; the height is taken as given, even 0.
        if (wid > 0) rect.Width = wid;
        rect.Height = hgt;
        center();
        layout();
        resetLayout();
    }

    public void layout()
    {
        if (btnConfirm != null)
        {
            // Takes back the green of an earlier price button.
            btnConfirm.changeToBlueNew();
            // Leaves 140 free on the right and 30 below. At a width of 560 the button starts at
            // 560 - 420 = 140 and so stands in the middle; at other widths it does not.
            btnConfirm.rect = new(rect.Width - 1.5f * 280, rect.Height - 80 - 30, 280, 80);
        }
        btnClose?.rect.X = rect.Width - btnClose.rect.Width;
        FitFrame();
    }

    /// <summary>
    /// This and the setters down to setIconLayout fill out a width of 0 once, from the present
    /// width of the dialog, so they belong after setLayout.
    /// </summary>
    public void setMsgLayout(int x, int y, int w, int h) => Put(MainMsg, new(x, y, w, h));
    public void setLine1Layout(int x, int y, int w, int h) => Put(line1, new(x, y, w, h));
    public void setLine2Layout(int x, int y, int w, int h) => Put(line2, new(x, y, w, h));
    public void setextraLabeLayout(int x, int y, int w, int h) => Put(extraLabe, new(x, y, w, h));
    public void setextraLabe2Layout(int x, int y, int w, int h) => Put(extraLabe2, new(x, y, w, h));
    public void setextraLabe3Layout(int x, int y, int w, int h) => Put(extraLabe3, new(x, y, w, h));
    public void setextraLabe4Layout(int x, int y, int w, int h) => Put(extraLabe4, new(x, y, w, h));
    public void setextraLabe5Layout(int x, int y, int w, int h) => Put(extraLabe5, new(x, y, w, h));
    public void setextraLabe6Layout(int x, int y, int w, int h) => Put(extraLabe6, new(x, y, w, h));
    public void settimeRemainingLayout(int x, int y, int w, int h) => Put(timeRemaining, new(x, y, w, h));
    public void setIconLayout(int x, int y, int w, int h) => Put(icon, new(x, y, w, h));

    // These take the rectangle as it is.
    public void setBG1Layout(int x, int y, int w, int h) => l_bg1?.rect = new(x, y, w, h);
    public void setBG2Layout(int x, int y, int w, int h) => l_bg2?.rect = new(x, y, w, h);
    public void setBG3Layout(int x, int y, int w, int h) => l_bg3?.rect = new(x, y, w, h);
    public void setLighticonLayout(int x, int y, int w, int h) => lighticon?.rect = new(x, y, w, h);

    public void setMsgTxtColor(FontColor color) => MainMsg?.SetNormalTxtColor(color);
    public void SetExtraLabeTxtColor(FontColor color) => extraLabe?.SetNormalTxtColor(color);

    /// <summary>
    /// A part without a place keeps its rectangle, and a missing part is passed over.
    /// </summary>
    private void Put(UIObject? part, RectF? place) => part?.rect = Whole(place) ?? part.rect;
    private void Put(SimpleLabel? part, RectF? place) => part?.rect = Whole(place) ?? part.rect;

    /// <summary>
    /// In a dialog 560 wide, a place with x = 40 and width 0 becomes 560 - 80 = 480 wide. Other
    /// places, and null, pass through unchanged.
    /// </summary>
    private RectF? Whole(RectF? place) => place is { Width: 0 } at ? at with { Width = rect.Width - 2 * at.X } : place;
}
