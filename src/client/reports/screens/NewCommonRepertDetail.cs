/*
 * Lays out a battle report with the attacker on the left and the defender on the right. Refresh
 * and MistExpeditionRefresh differ in where the troops are found, what the last button says and
 * whether boosts are shown. Both go through Fill, which has Side gather a flat summary for each
 * army and hands it to the panels, then Bind, which sets texts and handlers, and last
 * IsGlobalBoost, which places the buttons and sets the height. Draw only paints the result.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Both sides of a battle next to each other: who they were, what became of their troops, and what made them strong.</summary>
public sealed class NewCommonRepertDetail : UIObject
{
    public Label title_combat = null!, title_boosts = null!;
    public Button detailBtn = null!, knightBtn = null!, composeBtn = null!, logBtn = null!;
    public CombatInfoDetail combatinfoDetail_Left = null!, combatinfoDetail_right = null!;
    public BoostsDetail BoostsDetail_left = null!, BoostsDetail_right = null!;
    /// <summary>Where the buttons begin: without the boosts they move up.</summary>
    public float buttonsBelowCombat, buttonsBelowBoosts;

    /// <summary>Boosts, and where a report tells of them.</summary>
    private static readonly (string Key, string From)[] ofArmies = [("attack", "atkBoost"), ("life", "lifeBoost"), ("foeLf", "lifeFoeBoost"), ("foeAtk", "atkFoeBoost")],
        ofMarches = [("speed", "SpeedBoost"), ("load", "LoadBoost"), ("marchSize", "MarchSizeBoost")];

    public void Refresh(HashObject body, HashObject header, Action<object?> detailFunc, Action<object?> knightFunc, Action<object?> composeFunc, Action<object?> logFunc)
    {
        // Here the troops come from "fght"; expeditions keep them in "unitsJS" with the same keys
        // for the sides.
        Fill(body, header, body["fght"], false);
        Bind(detailFunc, knightFunc, composeFunc, logFunc, "BattleReport.Log");
        IsGlobalBoost(true);
    }

    /// <summary>Expeditions have no boosts, but troops who can't be healed, and blessings instead of a log.</summary>
    public void MistExpeditionRefresh(HashObject body, HashObject header, Action<object?> detailFunc,
        Action<object?> knightFunc, Action<object?> composeFunc, Action<object?> logFunc)
    {
        Fill(body, header, body["unitsJS"], true);
        Bind(detailFunc, knightFunc, composeFunc, logFunc, "Expedition.Report_Button1");
        // Fill has written the boosts even so; they are only hidden, and the buttons take their
        // place.
        IsGlobalBoost(false);
    }

    /// <summary>
    /// Reads knightBtn.visible, so whoever hides or shows that button must do it before this call,
    /// or call this again, to get the right place for the log button and the right height.
    /// </summary>
    public void IsGlobalBoost(bool show)
    {
        foreach (var part in (UIObject[])[title_boosts, BoostsDetail_left, BoostsDetail_right]) part.SetVisible(show);
        var top = show ? buttonsBelowBoosts : buttonsBelowCombat;
        foreach (var button in (Button[])[detailBtn, knightBtn]) button.rect.Y = top;
        // The second row of buttons begins 8 below the first: with top 300 and a height of 40 it
        // stands at 348.
        composeBtn.rect.Y = top + detailBtn.rect.Height + 8;
        logBtn.rect.Y = knightBtn.visible ? composeBtn.rect.Y : top;      // an unknown enemy's buttons leave their row to it
        rect.Height = logBtn.rect.Bottom + 20;
    }

    /// <summary>
    /// Text and handler of each button are set together from one table, so a refresh replaces the
    /// handlers of the report shown before.
    /// </summary>
    private void Bind(Action<object?> detail, Action<object?> knight, Action<object?> compose, Action<object?> log, string logText)
    {
        foreach (var (button, call, text) in ((Button, Action<object?>, string)[])
            [(detailBtn, detail, "BattleReport.Details"), (knightBtn, knight, "BattleReport.KnightInfo"), (composeBtn, compose, "BattleReport.HeroInfo"), (logBtn, log, logText)])
            (button.OnClickWithParam, button.txt) = (call, Datas.getArString(text));
        title_combat.txt = Datas.getArString("WorldBoss.Report_Text3");
        title_boosts.txt = Datas.getArString("BattleReport.Boost");
    }

    private void Fill(HashObject body, HashObject header, HashObject? troops, bool countsDirectDeaths)
    {
        var summary = new HashObject
        {
            ["attack"] = Side(body, header, troops, "s1", countsDirectDeaths),
            ["enemy"] = Side(body, header, troops, "s0", countsDirectDeaths),
        };
        combatinfoDetail_Left.refresh(summary["attack"]!);
        combatinfoDetail_right.refresh(summary["enemy"]!);
        // Both boosts panels get the whole summary, and the flag tells which side is theirs; the
        // combat panels get just one side.
        BoostsDetail_left.refresh(summary, true);
        BoostsDetail_right.refresh(summary, false);
    }

    /// <summary>
    /// Gathers what the panels need to know of one army, where "s1" is the attacker and "s0" the
    /// defender. The header names the sides in other ways: the attacker's icon is under
    /// "new_atfIcon" and his place under "atkxcoord", the defender's under "new_defIcon" and plain
    /// "xcoord".
    /// </summary>
    private static HashObject Side(HashObject body, HashObject header, HashObject? troops, string side, bool countsDirectDeaths)
    {
        var isAtk = side == "s1";
        var (who, at) = isAtk ? ("atf", "atk") : ("def", "");
        // Both are told from the attacker's view and then compared with isAtk. If winner is 0,
        // hasWon is false, which equals isAtk for the defender, so he gets isWin. Without "side"
        // in the header neither army is marked as the player's.
        bool hasWon = _Global.INT32(body["winner"]) == 1, isAttackers = header["side"] != null && _Global.INT32(header["side"]) == 1;
        var told = new HashObject
        {
            { "reportType", header["marchtype"]?.Value }, { "isAtk", _Global.Bool2INT(isAtk) }, { "playerName", _Global.GetString(header[isAtk ? "atknm" : "defnm"]) },
            { "playerIcon", Or(header[$"new_{who}Icon"], "-") }, { "playerAvatarFrame", Or(header[$"new_{who}AvatarFrame"], "img0") },
            { "isNobody", _Global.Bool2INT(!isAtk && _Global.INT32(header["defid"]) == 0) },
            { "isWin", _Global.Bool2INT(hasWon == isAtk) }, { "isMine", _Global.Bool2INT(header["side"] != null && isAttackers == isAtk) },
            { "x", _Global.INT32(header[at + "xcoord"]) }, { "y", _Global.INT32(header[at + "ycoord"]) }, { "might", _Global.INT64(body.At("newEmailInfo", side + "MightLost")) },
        };
        var totals = ReportTotals.Of(troops?[side]);
        var combat = told.Make("combatInfo");
        foreach (var (key, count) in ((string, long)[])[("fought", totals.Fought), ("servived", totals.Survived), ("injured", totals.Wounded), ("death", totals.Dead)])
            combat.Add(key, count);
        // Only expeditions get this key at all. It adds up all kinds of troops, and is 0 when the
        // report has none for this side.
        if (countsDirectDeaths) combat.Add("directDeath", (body.At("UnitDirectDeathTroop", side) ?? []).Sum(kind => _Global.INT64(kind.Value)));
        var boosets = told.Make("boosets");
        // The two tables are looked up differently: army boosts lie under playerBoost and then the
        // side, while march boosts have the side in the key itself, such as "s1SpeedBoost".
        foreach (var (key, from) in ofArmies) boosets.Add(key, _Global.INT64(body.At("playerBoost", side, from)));
        foreach (var (key, from) in ofMarches) boosets.Add(key, _Global.INT64(body.At("newEmailInfo", side + from)));
        return told;
    }

    /// <summary>
    /// Empty text counts as missing too.
    /// </summary>
    private static string Or(HashObject? text, string none) => _Global.GetString(text) is { Length: > 0 } told ? told : none;

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[
            title_combat, combatinfoDetail_Left, combatinfoDetail_right, title_boosts,
            BoostsDetail_left, BoostsDetail_right, detailBtn, knightBtn, composeBtn, logBtn])
            part.Draw();
        Gui.Current.EndGroup();
    }
}
