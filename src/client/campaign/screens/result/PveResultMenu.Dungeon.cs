/*
 * Fills the result menu after a fight with a dungeon boss and keeps the countdown to the end of
 * the event. OnPush calls AllianceBossResultPush instead of its own campaign path; the numbers
 * come from AllianceBossController, not from resultData. Both paths share the helpers for goods,
 * items, foe and steps, and both leave their verdict in menuType.
 */
namespace Highmarch.Client;

// After a fight in the dungeon: who has beaten the boss, or that nobody will.
public sealed partial class PveResultMenu
{
    private void AllianceBossResultPush()
    {
        var dungeon = AllianceBossController.Instance;
        // With no result StarsWon is 0, so nothing of an earlier campaign battle shows through.
        resultData = null;
        headTilte?.rect = headTilteRect2;
        Show(false, star1, star2, star3, backStar1, backStar2, backStar3, cupIcon, tipsMoreStar, tipsMoreStarIcon, tipsMoreStarBack, noReward, noReward2);
        // The same number is passed twice, where a campaign level passes 0 and its score.
        score?.Init(Datas.getArString("Dungeon.Report_SubTitle"), dungeon.curDamage, dungeon.curDamage, "lizisankai_000", 5);
        var lost = dungeon.IsFail();
        menuType = lost ? Menu_Type.MENU_TYPE_LOST : Menu_Type.MENU_TYPE_WIN;
        SetItemsVisable(!lost);
        Show(!lost, line, allianceBossWinTips);
        Show(lost, allianceBossTime, allianceBossFailTips2);
        headTilte?.Init(Datas.getArString(lost ? "Campaign.Report_Lose" : "Dungeon.Report_Succeed_Title"), -1, -1, "", 0);
        BuildSteps(false);
        headTilte?.NormalShow();
        if (lost)
        {
            ShowFoe(dungeon.curLevel, foeRect2);
            allianceBossFailTips1?.txt = Datas.GetFormattedString("Dungeon.Report_SubTitle", _Global.NumFormat(dungeon.curDamage));
            allianceBossFailTips2?.txt = Datas.getArString("Dungeon.Report_Fail_Desc");
            // No step runs after a defeat, so the button has to be shown here.
            okBtn?.DefaultShow();
            return;
        }
        score?.DefaultShow();
        allianceBossWinTips?.txt = Datas.getArString("Dungeon.Report_Succeed_Desc");
        // The last head has none after it: the alliance stays with him.
        var before = dungeon.IsLast() && dungeon.curBossHp <= 0 ? null : dungeon.GetPreLevelInfo();
        // Without an earlier level the current one counts, with the factor of its layer; if that
        // layer has no data, the factor is 0 and so are the goods.
        var (beaten, factor) = before == null
            ? (dungeon.curLevel, dungeon.GetLayerData(dungeon.curLayer)?.factor ?? 0)
            : (_Global.INT32(before["levelID"]), _Global.INT32(before["factor"]));
        // The factor is a percentage: 150 with 1000 gold and a Research of 1 gives 1500.
        if (Pve.GetPveLevelInfo(beaten) is { } level) ShowGoods([level.gold, level.food, level.wood, level.stone, level.ore], factor / 100.0 * Research);
        ShowItems((dungeon.rewardItem ?? []).Select(item => (_Global.INT32(item.Key), _Global.INT32(item.Value))));
    }

    protected override void OnSecond()
    {
        // The label is visible only after a lost dungeon fight; otherwise there is nothing to
        // count.
        if (allianceBossTime is not { visible: true } time) return;
        var left = AllianceBossController.Instance.eventEndTime - GameMain.unixtime;
        // With one second left the countdown still shows; at 0 or below the closing text takes its
        // place.
        time.txt = left < 1
            ? Datas.getArString("Dungeon.Countdown_BossEventEnd")
            : Datas.GetFormattedString("Dungeon.Countdown", _Global.timeFormatShortStrNotNull(left, false));
    }
}
