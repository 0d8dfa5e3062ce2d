/*
 * Draws one row of the rally list from an AvaRallySummaryInfo. SetRowData stores the rally and
 * sets the leader's picture, while OnSecond writes the text. A tap sends the rally's id as a
 * notification, which AvaCoopRallyContent answers by requesting the detail.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A rally in the list: who calls it against what, how long it waits or marches, and whether there is room.</summary>
public sealed class AvaCoopRallyItem : FullClickItem
{
    public Label lblKnightPortrait = null!, lblDisplayText = null!, lblArrow = null!;
    public FontColor timeColor = FontColor.Button_White;

    private AvaRallySummaryInfo? cachedData;
    private string timeColorCode = "";

    public override void Init()
    {
        base.Init();
        lblArrow.setBackground("button_moreinfo_small2_normal", TextureType.BUTTON);
        timeColorCode = _Global.FontColorEnumToString(timeColor);
        (btnDefault.rect, btnDefault.alpha) = (new(0, 0, rect.Width, rect.Height), 0.3f);
        // Reads cachedData at the time of the tap, so a row that was given another rally sends the
        // new id.
        btnDefault.OnClick = () => MenuMgr.Instance.sendNotification(Constant.Notice.AvaCoopInspectRallyDetail, cachedData?.Id);
    }

    public override void SetRowData(object? data)
    {
        cachedData = data as AvaRallySummaryInfo;
        if (cachedData == null) return;
        (lblKnightPortrait.useTile, lblKnightPortrait.tile) = (true,
            TextureMgr.Instance.GeneralSpt.GetTile(AvaUtility.LeaderPicture(cachedData.GeneralName, cachedData.CityOrder)));
    }

    protected override void OnSecond()
    {
        // SetRowData leaves the text alone; calling Describe again here is what keeps the times in
        // it current.
        if (cachedData is { } rally) lblDisplayText.txt = rally.Describe(timeColorCode, withRoom: true);
    }

    public override void DrawItem()
    {
        base.DrawItem();
        lblKnightPortrait.Draw();
        lblDisplayText.Draw();
        lblArrow.Draw();
        line.Draw();
    }
}
