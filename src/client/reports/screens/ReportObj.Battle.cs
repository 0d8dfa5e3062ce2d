/*
 * Fills the page for battles, raids and the expedition. Both entry points call attackReport first,
 * since it settles the scene, the result, the description and the picture, and the loot and item
 * lists read that picture to choose their colour and heading. The attack renderer then picks one
 * lower part: the expedition's, the rally's, the short battle summary, or the full summary when
 * the body has playerBoost. Parts stand on the page in the order in which they are added.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Battles: who has won, what happened to walls and land, what was carried home, and a summary of both sides.
public sealed partial class ReportObj
{
    private const string Won = "Attack_Win", Lost = "Attack_Defeat";

    public NewCommonRepertDetail summary = null!;

    private static HashObject Nothing => new();
    /// <summary>
    /// A missing side comes back as an empty object, so callers can ask for HasChildren without a
    /// null check.
    /// </summary>
    private HashObject Side(string side) => g_data.At("fght", side) ?? Nothing;
    private bool HasFought => Side("s0").HasChildren || Side("s1").HasChildren;
    private int Winner => _Global.INT32(g_data["winner"]);
    private bool IsTooWeak => _Global.GetBoolean(g_data["tooWeakToInspect"]);

    internal void InitAttackReportDisplayData()
    {
        attackReport();
        ShowLoot(LootForm.Battle);
        // The reason for a failed theft takes the place of the text on wall and land. When both
        // are empty, AddText adds no label at all.
        var tip = GetStealFailTipTxt();
        AddText(description, tip != "" ? tip : g_attackDescription);
        AddObtainedOrLostItemsToScrollView();
        Add(thinDivider);
        ShowEnemy(!IsTooWeak);
        // The order of these cases matters: the expedition is tested first and only outside the
        // war, and a rally gets its own summary even when playerBoost is there.
        if (!IsWar && g_marchType == MarchType.MistExpedition) AddExpedition();
        else if (ReportKind.IsRally(g_marchType)) Add(rally);
        else if (!g_data.Contains("playerBoost")) Add(battle);
        else
        {
            summary.Refresh(g_data, g_header!, _ => handleDetail(), _ => handleGear(), _ => handleHero(), _ => handleLog());
            Add(summary);
        }
        if (IsTooWeak) Add(tooWeakNotice);
    }

    /// <summary>Shows how barbarians came to the player's own gate.</summary>
    internal void InitRaidReportDisplayData()
    {
        attackReport();
        ShowLoot(LootForm.Battle);
        AddText(description, g_attackDescription);
        Add(thinDivider);
        AddObtainedOrLostItemsToScrollView();
        Add(battle);
        ShowEnemy(!IsTooWeak);
    }

    private void AddExpedition()
    {
        // Without playerBoost the page keeps the title, result and loot that attackReport and the
        // first ShowLoot have set.
        if (!g_data.Contains("playerBoost")) return;
        // Hides the six amounts that the first ShowLoot call made visible and shows the single
        // picture and number, which renderMistExpeditionReport fills next.
        ShowLoot(LootForm.Single);
        renderMistExpeditionReport();
        summary.MistExpeditionRefresh(g_data, g_header!, _ => handleDetail(), _ => handleGear(), _ => handleHero(), _ => OnExpeditionBlessing());
        Add(summary);
    }

    private void attackReport()
    {
        // The scene comes first because both the result text and the choice of picture are derived
        // from this string.
        g_attackScene = Message.Instance.GetAttackReportType(g_header!, g_data);
        g_attackResult = renderAttackResult();
        g_attackDescription = renderNoBreachResult();
        resultTitle = g_attackResult;
        renderReportTitle(T("ModalMessagesViewReports.BattleAt"));
        // A raid's name tells of the barbarians, its picture of the player.
        var isWon = g_marchType == MarchType.RAID
            ? Winner == 0
            : g_attackScene.Contains("win", StringComparison.Ordinal) || g_attackScene.Contains("victory", StringComparison.Ordinal);
        // Outside raids the scene's wording decides: attack_win and defend_victory give the Won
        // picture, attack_defeat gives Lost. In a raid a winner of 0 gives Won.
        texturePath = isWon ? Won : Lost;
        if (ReportKind.IsRally(g_marchType)) renderRallyBattleReport();
        else if (g_marchType != MarchType.MistExpedition) renderBattleReport();
    }

    /// <summary>
    /// A scene that is not listed falls through to ByEnemyLose, so a new scene name needs its own
    /// line here unless that text fits it. Without a fight the result stays empty, and the banner
    /// is then hidden.
    /// </summary>
    private string renderAttackResult() => !HasFought ? "" : T(g_attackScene switch
    {
        "wilderness_win" or "barbarian_win" => "ModalMessagesViewReportsAtkRslt.WildBarbarianWin",
        "wilderness_lose" or "barbarian_lose" => "ModalMessagesViewReportsAtkRslt.WildBarbarianLose",
        "attack_win" => "ModalMessagesViewReportsAtkRslt.EnemyWin",
        "defend_victory" => "ModalMessagesViewReportsAtkRslt.ByEnemyWin",
        "attack_defeat" => "ModalMessagesViewReportsAtkRslt.EnemyLose",
        "barbarianraid_win1" or "barbarianraid_win2" => "ModalMessagesViewReports.BarbariansWin",
        "barbarianraid_lose1" or "barbarianraid_lose2" => "ModalMessagesViewReports.BarbariansLose",
        _ => "ModalMessagesViewReportsAtkRslt.ByEnemyLose",
    });

    /// <summary>What became of the wall, or of the land's defence. On the old road and with the great beast there is none to hold.</summary>
    private string renderNoBreachResult()
    {
        if (IsWar || !HasFought || g_marchType is MarchType.PVE or MarchType.ALLIANCEBOSS or MarchType.EMAIL_WORLDBOSS) return "";
        var (isCity, hasWall) = (Header("tiletype") == TileType.CITY, g_data.Contains("wall"));
        var text = "";
        // A lack of room outranks the texts on the wall. A winner of 1 gets a text only if the
        // body has a wall entry, while a winner of 2 gets one either way.
        if (_Global.INT32(g_data["noRoom"]) == 1) text = T("ModalMessagesViewReports.NoRoomForLand");
        else if (Winner == 1 && hasWall) text = T(isCity ? "ModalMessagesViewReports.WallBreach" : "ModalMessagesViewReports.SecuredWilderness") + " ";
        else if (Winner == 2)
        {
            text = T(isCity ? "ModalMessagesViewReports.NoWallBreach" : "ModalMessagesViewReports.NoSecuredWilderness") + " ";
            // On land the wall entry is written as a number: with winner 2 and a wall of 40, "40"
            // and the percentage text follow the sentence that the land was not secured.
            if (!isCity && hasWall) text += _Global.GetString(g_data["wall"]) + T("ModalMessagesViewReports.WildernessPercSecured");
        }
        if (Winner == 1 && Header("side") == 0 && isCity && _Global.INT32(g_data["wall"]) == 100) text += " " + T("ModalMessagesViewReports.PendingCancelled");
        return text;
    }

    private void renderMistExpeditionReport()
    {
        // Replaces the result from attackReport. Only a winner that is present and below 1 counts
        // as a defeat; a body without that key is told as a win.
        resultTitle = T(g_data.Contains("winner") && Winner < 1 ? "ModalMessagesViewReportsAtkRslt.WildBarbarianLose" : "ModalMessagesViewReportsAtkRslt.WildBarbarianWin");
        singlePic.setBackground("mistexpedition_coin", TextureType.ICON);
        singleNumber.txt = _Global.GetString(g_data["getCoin"]);
        // renderReportTitle has already shown this button, so it is hidden again before the new
        // title is laid out.
        titleLocationBtn.SetVisible(false);
        title.txt = T("Common.ExpeditionBattle");
        // The floor and the map type are told only together, since one bracket holds both; the
        // type is the end of a text key, so type 2 looks up Expedition.Scene_EventName2.
        if (g_data.Contains("mapFloor") && g_data.Contains("mapType"))
            title.txt +=
                $" <color=#8A5A14FF>({T("Expedition.Report_Line")} {_Global.GetString(g_data["mapFloor"])}, {T("Expedition.Scene_EventName" + _Global.GetString(g_data["mapType"]))})</color>";
        ReportPlace.Line(title);
    }
}
