/*
 * Fills the two short summaries, battle and rally, and switches the buttons that lead to the
 * enemy's knight and heroes. InitSummaries connects the buttons when the page is set up; later
 * reports only rewrite texts and visibility. Of the fight, s1 is written as the attacker, s0 as
 * the defender and, in a rally, s2 as the reader's own troops. Filling a summary does not put it
 * on the page: the battle renderers add the one they need afterwards.
 */
namespace Highmarch.Client;

// The short summaries, for reports without the boosts of both sides and for rallies.
public sealed partial class ReportObj
{
    public ShortSummary battle = null!, rally = null!;

    private void InitSummaries()
    {
        // Both summaries share the same handlers, which read the page's current report, so the
        // buttons need no new wiring when the report changes.
        foreach (var part in (ShortSummary[])[battle, rally])
        {
            part.Init();
            part.knights.txt = T("Gear.BattleReportCheckGeneral");
            part.heroes.txt = T("Common.HeroInfo");
            part.details.txt = T("BattleReport.Details");
            (part.knights.OnClick, part.heroes.OnClick, part.details.OnClick) = (handleGear, handleHero, handleDetail);
        }
        summary.Init();
    }

    /// <summary>Shows or hides the enemy's knight and heroes: a reader who was too weak to look at him sees neither.</summary>
    private void ShowEnemy(bool show)
    {
        foreach (var part in (ShortSummary[])[battle, rally])
        {
            part.knights.SetVisible(show);
            // The heroes' button needs both: a reader who may look at the enemy, and the hero
            // feature switched on.
            part.heroes.SetVisible(show && HeroManager.Instance.GetHeroEnable);
        }
        summary.knightBtn.SetVisible(show);
        summary.composeBtn.SetVisible(show);
    }

    private void renderBattleReport()
    {
        if (!HasFought) return;
        ShowAttacker(battle);
        // The key is tested before the value, so a report that names no winner does not mark the
        // defender as one.
        battle.defender.SetTextClip(HeaderText("defnm"), g_data.Contains("winner") && Winner == 0 ? " - " + T("Common.Winner") : null);
        battle.defenderPlace.SetVisible(false);
        var fought = T(g_marchType == Constant.MarchType.EMAIL_WORLDBOSS ? "WorldBoss.Report_Text9" : "Common.Fought") + ": ";
        battle.attackerTroops.txt = T("Common.Fought") + ": " + Left(ReportTotals.OfAttackers(Side("s1")));
        // The world boss is exempt from the hiding: its numbers are shown, under a label of their
        // own, even to a reader who was too weak.
        battle.defenderTroops.txt = IsTooWeak && g_marchType != Constant.MarchType.EMAIL_WORLDBOSS ? Unknown : fought + Left(ReportTotals.Of(Side("s0")));
    }

    private void renderRallyBattleReport()
    {
        if (!HasFought) return;
        ShowAttacker(rally);
        var (name, isKnown) = (HeaderText("defnm"), HeaderText("defnm") != "");
        rally.defender.txt = isKnown ? name : T("Common.Enemy");
        rally.defenderPlace.SetVisible(false);
        // Coordinates are shown only for a defender with a name; one told merely as the enemy
        // keeps the place hidden.
        if (isKnown) ReportPlace.Show(rally.defenderPlace, g_header!["xcoord"], g_header["ycoord"]);
        ReportPlace.Line(rally.defender, rally.defenderPlace);
        rally.sum?.txt = T("WarHall.Sum");
        rally.attackerTroops.txt = Left(ReportTotals.OfAttackers(Side("s1")));
        rally.defenderTroops.txt = IsTooWeak ? Unknown : Left(ReportTotals.Of(Side("s0")));
        // The labels for the sum and the own troops are optional. When one is null, its text is
        // not even worked out.
        rally.own?.txt = _Global.GetString(g_data.At("playerName", "s2"));
        rally.ownTroops?.txt = Left(ReportTotals.Of(Side("s2")));
    }

    private void ShowAttacker(ShortSummary part)
    {
        var name = HeaderText("atknm");
        part.attacker.txt = name != "" ? name : T("Common.Enemy");
        // The summary is reused, so the place of an earlier attacker is hidden first and shown
        // again only when this one has a name.
        part.attackerPlace.SetVisible(false);
        if (name != "") ReportPlace.Show(part.attackerPlace, g_header!["atkxcoord"], g_header["atkycoord"]);
        ReportPlace.Line(part.attacker, part.attackerPlace);
    }

    /// <summary>
    /// Those who fought, then the survivors in red: 500 and 320 give 500/320.
    /// </summary>
    private static string Left(ReportTotals side) => $"{Short(side.Fought)}/{Red(Short(side.Survived))}";

    private static string Unknown => $"{T("Common.Fought")}: {Red(T("Common.Unknown"))}";

    private static string Red(string text) => $"<color=#C81E0AFF>{text}</color>";

    /// <summary>
    /// 10000 itself is still written in full; shortening begins at 10001.
    /// </summary>
    private static string Short(long troops) => troops > 10000 ? _Global.NumSimlify(troops) : _Global.GetString(troops);
}
