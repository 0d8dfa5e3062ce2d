using Highmarch.Engine;

namespace Highmarch.Client;

// Where the parts stand. A width of 0 leaves x free on both sides.
public sealed partial class EventDoneDialog
{
    /// <summary>The size of the dialog, which stands in the middle; a width of 0 keeps the one it has.</summary>
    public void setLayout(float wid, float hgt)
    {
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
            btnConfirm.changeToBlueNew();
            btnConfirm.rect = new(rect.Width - 1.5f * 280, rect.Height - 80 - 30, 280, 80);
        }
        btnClose?.rect.X = rect.Width - btnClose.rect.Width;
        FitFrame();
    }

    public void setMsgLayout(int x, int y, int w, int h) => MainMsg?.rect = Place(x, y, w, h);
    public void setLine1Layout(int x, int y, int w, int h) => line1?.rect = Place(x, y, w, h);
    public void setLine2Layout(int x, int y, int w, int h) => line2?.rect = Place(x, y, w, h);
    public void setextraLabeLayout(int x, int y, int w, int h) => extraLabe?.rect = Place(x, y, w, h);
    public void setextraLabe2Layout(int x, int y, int w, int h) => extraLabe2?.rect = Place(x, y, w, h);
    public void setextraLabe3Layout(int x, int y, int w, int h) => extraLabe3?.rect = Place(x, y, w, h);
    public void setextraLabe4Layout(int x, int y, int w, int h) => extraLabe4?.rect = Place(x, y, w, h);
    public void setextraLabe5Layout(int x, int y, int w, int h) => extraLabe5?.rect = Place(x, y, w, h);
    public void setextraLabe6Layout(int x, int y, int w, int h) => extraLabe6?.rect = Place(x, y, w, h);
    public void settimeRemainingLayout(int x, int y, int w, int h) => timeRemaining?.rect = Place(x, y, w, h);
    public void setIconLayout(int x, int y, int w, int h) => icon?.rect = Place(x, y, w, h);

    // These take the rectangle as it is.
    public void setBG1Layout(int x, int y, int w, int h) => l_bg1?.rect = new(x, y, w, h);
    public void setBG2Layout(int x, int y, int w, int h) => l_bg2?.rect = new(x, y, w, h);
    public void setBG3Layout(int x, int y, int w, int h) => l_bg3?.rect = new(x, y, w, h);
    public void setLighticonLayout(int x, int y, int w, int h) => lighticon?.rect = new(x, y, w, h);

    public void setMsgTxtColor(FontColor color) => MainMsg?.SetNormalTxtColor(color);
    public void SetExtraLabeTxtColor(FontColor color) => extraLabe?.SetNormalTxtColor(color);

    private RectF Place(int x, int y, int w, int h) => new(x, y, w == 0 ? rect.Width - 2 * x : w, h);
}
