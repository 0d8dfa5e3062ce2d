/*
 * Shows the stored record of one level in a pop-up. Init gives the labels their pictures and fixed
 * texts; OnPush looks the level up in PveController by its number and writes the scores and stars,
 * or blanks them when there is no data. DrawItem then paints the parts in the order of its lists,
 * which decides what covers what, and sends the rings and the dark backing through Faint.
 */
namespace Highmarch.Client;

/// <summary>The player's record of a level: his best battle there, and the last one.</summary>
public sealed class ReportMenu : PopMenu
{
    public Label? darkBack, line, star1, star2, star3, score, efficienceIcon1, vitalityIcon1, timeIcon1, cupIcon1, efficienceIcon2, vitalityIcon2, timeIcon2, cupIcon2;
    public Label? efficienceNum, vitalityNum, timeNum, lastEfficience, lastVitality, lastTime, efficienceScore, vitalityScore, timeScore, lastBattle, lastScore, lastScoreTxt;
    public Label? scoreLine1, scoreLine2, scoreLine3, scoreLine4, topFram, circle1, circle2, circle3, roundBack, lightBack, belt, bottomDesc;
    public float myAlpha = 0.8f, circleAlpha = 0.5f;

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = handleBack;
        // Pairs a label with its picture; labels that are null are skipped. The stars are missing
        // here because OnPush picks their picture by the record.
        foreach (var (part, picture) in ((Label?, string)[])
        [
            (darkBack, "Brown_Gradients2"), (line, "between line"), (efficienceIcon1, "report-speed"),
            (efficienceIcon2, "report-speed"), (vitalityIcon1, "report-courage"), (vitalityIcon2, "report-courage"),
            (timeIcon1, "report-tactics"), (timeIcon2, "report-tactics"), (cupIcon1, "trophy"),
            (cupIcon2, "cup_new-record"), (scoreLine1, "between line_list_small"),
            (scoreLine2, "between line_list_small"),
            (scoreLine3, "between line_list_small"), (scoreLine4, "between line_list_small"), (circle1, "Type_ring_dark"), (circle2, "Type_ring_dark"), (circle3, "Type_ring_dark"),
            (roundBack, "report-cup-bg"), (lightBack, "payment_light"), (belt, "Event_mytiao"),
        ]) part?.setBackground(picture, TextureType.DECORATION);
        foreach (var (part, key) in ((Label?, string)[])
        [
            (topFram, "Campaign.Level_Record_Subtitle3"), (title, "Campaign.Level_Record_Title"),
            (lastBattle, "Campaign.Level_Record_Subtitle1"), (lastEfficience, "Campaign.Level_Record_Text4"),
            (lastVitality, "Campaign.Level_Record_Text3"), (lastTime, "Campaign.Level_Record_Text2"),
            (lastScore, "Campaign.Level_Record_Text1"), (bottomDesc, "Campaign.Level_Record_Tip"),
        ]) part?.txt = Datas.getArString(key);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Only an int is looked up. Any other parameter gives no data, and the menu opens with
        // blank numbers and without stars.
        var data = param is int level ? PveController.Instance.FindLeveData(level) : null;
        score?.txt = data == null ? "" : Datas.GetFormattedString("Campaign.Level_Record_Subtitle2", _Global.NumFormat(data.highestScore));
        // Without data each number is null and its text is emptied, so the values of a level shown
        // before do not remain. A real 0 is still written as a number.
        foreach (var (part, number) in ((Label?, int?)[])
        [
            (efficienceNum, data?.highestSpeed), (vitalityNum, data?.highestVitality), (timeNum, data?.highestTactics), (lastScoreTxt, data?.lastScore),
            (efficienceScore, data?.lastSpeed), (vitalityScore, data?.lastVitality), (timeScore, data?.lastTactics),
        ]) part?.txt = number is { } known ? _Global.NumFormat(known) : "";
        var stars = (Label?[])[star1, star2, star3];
        for (var i = 0; i < stars.Length; i++)
        {
            stars[i]?.SetVisible(data != null);
            // With a highestStar of 2, the indexes 0 and 1 get the bright star and index 2 the
            // dark one. Without data the comparison is false, so the dark picture is set on a
            // hidden star.
            stars[i]?.setBackground(data?.highestStar > i ? "button_star_chapter" : "bossinfo-blackstar", TextureType.ICON);
        }
    }

    public void handleBack() => MenuMgr.Instance.PopMenu("ReportMenu");

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<Label?>)[topFram, roundBack, lightBack, cupIcon1, belt]) part?.Draw();
        foreach (var ring in (ReadOnlySpan<Label?>)[circle1, circle2, circle3]) Faint(ring, circleAlpha);
        // Painted after the cup and belt but before the texts, so it dims the former and leaves
        // the latter clear.
        Faint(darkBack, myAlpha);
        foreach (var part in (ReadOnlySpan<Label?>)
        [
            line, star1, star2, star3, score, efficienceIcon1, vitalityIcon1, timeIcon1, efficienceIcon2,
            vitalityIcon2, timeIcon2, cupIcon2, lastEfficience, lastVitality, lastTime,
            efficienceScore, vitalityScore, timeScore, lastBattle, lastScore, lastScoreTxt, efficienceNum,
            vitalityNum, timeNum, scoreLine1, scoreLine2, scoreLine3, scoreLine4, bottomDesc,
        ]) part?.Draw();
    }

    /// <summary>
    /// Multiplies the alpha instead of replacing it, so a part fades along with the menu: at a
    /// current alpha of 0.5, myAlpha 0.8 gives 0.4.
    /// </summary>
    private static void Faint(Label? part, float alpha)
    {
        var gui = Engine.Gui.Current;
        var saved = gui.Color;
        gui.Color = saved with { A = saved.A * alpha };
        part?.Draw();
        // The colour is shared by whatever is drawn next, so it has to be put back or later parts
        // would turn faint too.
        gui.Color = saved;
    }
}
