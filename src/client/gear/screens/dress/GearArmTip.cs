namespace Highmarch.Client;

/// <summary>Shows all about a piece, and takes it away again. A click on its arrow turns its page.</summary>
public sealed class GearArmTip
{
    public GearInformationTip tip = null!;
    private bool isInFinish;

    public void Init()
    {
        tip.Init();
        tip.SetVisible(false);
        (tip.OnLineInFinish, tip.OnLineOutFinish) = (OnInFinish, OnOutFinish);
        isInFinish = false;
    }

    public void ShowTip(Arm arm)
    {
        tip.Show();
        tip.SetVisible(true);
        tip.TheArm = arm;
        isInFinish = false;
    }

    public bool IsShowTip() => tip.isVisible();
    public bool IsInFinish() => isInFinish;
    public void OnInFinish() => isInFinish = true;

    public void OnOutFinish()
    {
        tip.SetVisible(false);
        tip.DestroyResource();
    }

    /// <summary>Whether it was open: the back key closes it wherever the pointer is.</summary>
    public bool TakesBackKey()
    {
        if (!IsShowTip()) return false;
        tip.Hide();
        isInFinish = false;
        return true;
    }

    public void CloseTip()
    {
        if (!IsPointOnButton()) return;
        tip.Hide();
        isInFinish = false;
    }

    /// <summary>False when the pointer is on the arrow, which turns the page.</summary>
    public bool IsPointOnButton() => !tip.ClickButon();

    public void SetIsShowCompare(bool show) => tip.SetIsShowCompare(show);
    public void SetOffsetY(float y) => tip.OffsetY = y;
    public void SetRect() => tip.SetRect();
    public bool IsShowRingBase() => tip.IsShowRingBase;
    public void Draw() => tip.Draw();
    public void OnPopOver() => tip.OnPopOver();
}
