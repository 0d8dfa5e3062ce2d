/*
 * Announces the end of the tournament and offers one button, which closes the page and starts the
 * troops' return through TournamentTroopRestoreMenu.BringHome.
 */
namespace Highmarch.Client;

/// <summary>The tournament is over: its button brings the fallen home.</summary>
public sealed class TournamentCompleteMenu : PopMenu
{
    public Label betweenLine = null!, description = null!;
    public Button btnReward = null!;
    /// <summary>
    /// Read in Init, so a later change doesn't show or hide the button.
    /// </summary>
    public bool needCloseBtn;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("PVP.Report_End_Title");
        description.txt = Datas.getArString("PVP.Report_End_Desc");
        btnClose?.SetVisible(needCloseBtn);
        btnReward.BeOnlyAnswer();
        btnReward.changeToBlueNew();
        btnReward.OnClick = () =>
        {
            // This page goes first, as BringHome may push another.
            MenuMgr.Instance.PopMenu(nameof(TournamentCompleteMenu));
            TournamentTroopRestoreMenu.BringHome();
        };
    }

    public override void DrawItem()
    {
        betweenLine.Draw();
        description.Draw();
        btnReward.Draw();
    }
}
