/*
 * Draws the bonus bar of a tournament tile: five points with their times, four marks between them
 * and a filling. initBonusProgressBar places texts and marks in proportion to their times, with
 * the fifth time as the full length. FillBonusBar then sets the width from the tournament's
 * progress, and does so only while the bar is visible.
 */
namespace Highmarch.Client;

// The points that a tile of the tournament earns while it is held.
public sealed partial class TileInfoPopUp
{
    private const int PROGRESS_FILLING_MIN_VAL = 20, PROGRESS_FILLING_MAX_VAL = 265;
    private const int PROGRESS_GRADUATION_LEFT = 138, PROGRESS_GRADUATION_RIGHT = 395, PROGRESS_TXT_LEFT = -154, PROGRESS_TXT_RIGHT = 104;

    private void showBonusProgressBar() => ShowBonus(true);
    private void hideBonusProgressBar() => ShowBonus(false);

    private void ShowBonus(bool on)
    {
        Show(on, bonusProgressBar, bounsProgressBarBack, progressBarFilling);
        Show(on, [.. Graduations, .. Points, .. Times]);
    }

    public void initBonusProgressBar(int tileKind, int tileLevel)
    {
        var tournament = TournamentManager.getInstance();
        if (!tournament.getTileBonus(tileKind, tileLevel))
        {
            hideBonusProgressBar();
            return;
        }
        var last = tournament.getBonusTime(4);
        for (var i = 0; i < 5; i++)
        {
            var time = tournament.getBonusTime(i);
            Points[i].txt = _Global.GetString(tournament.getBonusPoints(i));
            Times[i].txt = _Global.GetString(time / 60) + "m";
            Points[i].rect.X = Times[i].rect.X = Between(PROGRESS_TXT_LEFT, PROGRESS_TXT_RIGHT, time, last);
            // The fifth bonus lies at the right end of the bar and has no mark.
            if (i < 4) Graduations[i].rect.X = Between(PROGRESS_GRADUATION_LEFT, PROGRESS_GRADUATION_RIGHT, time, last);
        }
    }

    /// <summary>
    /// Multiplies before dividing, as whole numbers would lose the fraction: from -154 to 104, time
    /// 30 of 60 gives -154 + 258 * 30 / 60 = -25. A last time of 0 puts everything at the left.
    /// </summary>
    internal static int Between(int left, int right, int time, int last) => last == 0 ? left : left + (right - left) * time / last;

    /// <summary>Fills the bar up to the next bonus. It begins anew after each full round.</summary>
    private void FillBonusBar()
    {
        if (bonusProgressBar.visible) progressBarFilling.rect.Width = Filling(TournamentManager.getInstance().getBonusProgressPerc());
    }

    /// <summary>
    /// The remainder is taken of part * 245: 0.5 gives 20 + 122.5 = 142.5, 1 gives 20 again, and
    /// 1.5 gives 142.5 once more.
    /// </summary>
    internal static float Filling(float part) =>
        PROGRESS_FILLING_MIN_VAL + part * (PROGRESS_FILLING_MAX_VAL - PROGRESS_FILLING_MIN_VAL) % (PROGRESS_FILLING_MAX_VAL - PROGRESS_FILLING_MIN_VAL);
}
