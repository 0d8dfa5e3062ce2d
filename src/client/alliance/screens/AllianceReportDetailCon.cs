using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A member's battle in full.</summary>
public sealed class AllianceReportDetailCon : UIObject
{
    private const float Height = 700;

    public NavigatorHead nav_head = null!;
    public ReportObj rpt_content = null!;

    public override void Init()
    {
        base.Init();
        nav_head.Init();
        rpt_content.Init();
    }

    /// <summary>Others' reports lie in no store of the player's: the list has brought all that is shown.</summary>
    public void showReportDetail(HashObject header)
    {
        header["isShareReport"] = new(true);
        rpt_content.setData(header);
        rpt_content.scrollDisplay.rect.Height = Height;
        nav_head.updateBackButton();
    }

    public override void Update() => rpt_content.Update();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        rpt_content.Draw();
        nav_head.Draw();
        Gui.Current.EndGroup();
    }

    public void Clear() => rpt_content.scrollDisplay.clearUIObject();
}
