/*
 * Shows a bubble over the login calendar for one day and lets the player claim that day's gift.
 * Init stores the menu and wires the buttons; Show then places the arrow, the bubble and the
 * closing area around a point and has Tell fill in the texts. Draw runs in two passes, one for
 * input and one for painting, and does nothing while the bubble is hidden. The index kept by Show
 * is zero-based, while the login manager counts days from 1.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Tells what a day of the calendar gives, with a button that claims it. A tap beside it takes it away.</summary>
public sealed class ClaimBubble : UIObject
{
    /// <summary>Where the arrow points.</summary>
    public enum ArrowDir { Up, Down }
    public enum ArrowAlign { Left, Middle, Right }

    private const double DoubleClick = 0.4;

    public Label itemIcon = null!, itemDefaultBgIcon = null!, claimTip = null!, descLabel = null!, bgLabel = null!;
    public Button claimBtn = null!;
    public SimpleButton bgButton = null!, closeButton = null!;
    /// <summary>
    /// Leaves a strip of this height at the top of the menu where a tap does not close the bubble.
    /// </summary>
    public int closeButtonHeightToReduce = 30;
    public float arrowOffset, arrowBgOverlayUp, arrowBgOverlayDown;
    public Vector2 arrowSize;
    public string claimTipStringKey = "";

    private ITexture? arrow;
    private RectF arrowPosRect;
    private bool turned;
    private int indexShowing = -1;
    private double since;
    private DailyLoginRewardMenu parent = null!;

    public bool IsShowing => visible;
    public int IndexShowing => indexShowing;

    public void Init(DailyLoginRewardMenu parent)
    {
        this.parent = parent;
        arrow = TextureMgr.Instance.LoadTexture("Login_bubbleArrow", TextureType.DECORATION);
        bgLabel.setBackground("Login_bubble", TextureType.DECORATION);
        claimBtn.OnClick = OnClickClaimBtn;
        closeButton.OnClick = OnClickCloseBtn;
        Hide();
    }

    public void Show(int index, Vector2 arrowPos, ArrowDir arrowDir, ArrowAlign arrowAlign)
    {
        (indexShowing, since) = (index, Stage.Current.Clock.Now);
        turned = arrowDir == ArrowDir.Down;
        // The given point is the arrow's tip. With Y 300 and an arrow 20 high, one that points up
        // fills 300 to 320 and one that points down fills 280 to 300.
        arrowPosRect = new(arrowPos.X - arrowSize.X / 2, turned ? arrowPos.Y - arrowSize.Y : arrowPos.Y, arrowSize.X, arrowSize.Y);
        // Left moves the bubble to the right, so the arrow sits left of its middle; Right does the
        // opposite.
        rect.X = arrowPos.X - rect.Width / 2 + arrowAlign switch { ArrowAlign.Left => arrowOffset, ArrowAlign.Right => -arrowOffset, _ => 0 };
        // The overlays push the bubble's edge over the arrow's base so that no gap shows between
        // them.
        rect.Y = turned ? arrowPos.Y - arrowSize.Y - rect.Height + arrowBgOverlayDown : arrowPos.Y + arrowSize.Y - arrowBgOverlayUp;
        bgButton.rect = bgLabel.rect = rect;
        closeButton.rect = new(0, closeButtonHeightToReduce, parent.rect.Width, parent.rect.Height - closeButtonHeightToReduce);
        Tell(index);
        visible = true;
    }

    private void Tell(int index)
    {
        var (cell, model) = (parent.GetCellDisplayDataAtIndex(index), DailyLoginRewardMgr.Instance);
        (itemIcon.useTile, itemIcon.tile) = (true, cell.itemImage);
        (itemDefaultBgIcon.useTile, itemDefaultBgIcon.tile) = (true, TextureMgr.Instance.IconSpt.GetTile("icon_default_bg"));
        descLabel.txt = $"{cell.itemName}\nx {_Global.GetString(model.Data![index].ItemCnt)}";
        // Index 4 is day 5: after 3 login days 2 are missing and the tip shows, after 5 none is
        // missing and the button takes its place.
        var missing = index + 1 - model.LoginDayCnt;
        claimBtn.SetVisible(missing <= 0);
        claimTip.SetVisible(missing > 0);
        claimTip.txt = Datas.GetFormattedString(claimTipStringKey, missing);
        claimBtn.txt = Datas.getArString("fortuna_gamble.win_claimButton");
        var claimed = model.HasClaimedOnDay(index + 1);
        claimBtn.SetDisabled(claimed);
        if (claimed) claimBtn.changeToGreyNew();
        else claimBtn.changeToBlueNew();
    }

    public void Hide() => (visible, indexShowing) = (false, -1);

    public void OnClickClaimBtn()
    {
        // This has to come before Hide, which sets the index to -1.
        DailyLoginRewardMgr.Instance.ClaimReward(indexShowing + 1);
        Hide();
    }

    /// <summary>The second half of a double click was not meant to close what the first one has opened.</summary>
    public void OnClickCloseBtn()
    {
        if (Stage.Current.Clock.Now - since > DoubleClick) Hide();
    }

    /// <summary>
    /// Lets go of the textures that Init has loaded, so Init must run again before the next Show.
    /// </summary>
    public void OnParentPopOver()
    {
        Hide();
        (arrow, bgLabel.mystyle.Normal.Background) = (null, null);
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        // Input goes from front to back: the claim button, the bubble's ground, then the large
        // closing area that lies beneath both.
        if (!IsPaint())
        {
            gui.BeginGroup(rect);
            claimBtn.Draw();
            gui.EndGroup();
            bgButton.Draw();
            closeButton.Draw();
            return;
        }
        bgLabel.Draw();
        if (arrow != null)
        {
            // The half turn would carry over to all that is drawn later, so the matrix is put
            // back.
            var matrix = gui.Matrix;
            if (turned) _Global.MultiplyRotateScaleMatrix(arrowPosRect, 180, Vector2.One);
            gui.Picture(arrowPosRect, arrow);
            gui.Matrix = matrix;
        }
        // From here positions count from the bubble's corner; bgLabel and the arrow above use the
        // menu's coordinates.
        gui.BeginGroup(rect);
        itemDefaultBgIcon.Draw();
        itemIcon.Draw();
        descLabel.Draw();
        claimBtn.Draw();
        claimTip.Draw();
        gui.EndGroup();
    }
}
