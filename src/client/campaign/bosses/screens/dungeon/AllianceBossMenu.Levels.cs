/*
 * Works out how the shown boss stands towards the one the alliance fights, and writes health,
 * time, attacks and buttons from that. ShowCurrentBoss fills the whole page; RefreshDisappearTime,
 * ShowHealth and updateAttackBtn renew parts of it after a notice or an animation. The shown layer
 * and index are the page's own, while the fought ones come from the controller, and
 * levelUnlockCount joins the two. All of it needs curLayerData to be set.
 */
using System.Collections;

namespace Highmarch.Client;

// The boss who is shown: his health, his time, and whether he can be attacked.
public sealed partial class AllianceBossMenu
{
    private const int ScreenWide = 640;

    /// <summary>
    /// With levelUnlockCount 3 in the current layer, indices 0 and 1 are Killed, 2 is Fought and 3
    /// is Ahead. In an earlier layer each boss is Killed, in a later one each is Ahead.
    /// </summary>
    private enum Stand { Killed, Fought, Ahead }

    /// <summary>Whether the shown boss has fallen, is fought now, or waits.</summary>
    private Stand Shown => curLayer < Dungeon.curLayer || curLayer == Dungeon.curLayer && curSelectLevelIndex < levelUnlockCount - 1 ? Stand.Killed
        : curLayer == Dungeon.curLayer && curSelectLevelIndex == levelUnlockCount - 1 ? Stand.Fought : Stand.Ahead;

    /// <summary>The dungeon's last boss has fallen.</summary>
    private static bool IsCleared => Dungeon.IsLast() && Dungeon.curBossHp <= 0;

    /// <summary>
    /// The shown boss must be the very one who is fought, the event must run, he must not have
    /// left, and marchID must be below zero. It is worked out at each call, so a button set earlier
    /// has to be refreshed by updateAttackBtn.
    /// </summary>
    private bool CanAttack => !Dungeon.IsFail() && Dungeon.IsInProgress() && Dungeon.curLayer == curLayer && Dungeon.curLevelIndex == curSelectLevelIndex
        && PveController.Instance.GetPveMarchInfo().marchID < 0 && !IsCleared;

    /// <summary>Begins at the boss who is fought; where all have fallen, at the last.</summary>
    private void GetCurSelectLevel()
    {
        // The count comes first, because the index is taken from it and the level from the index.
        GetCurUnlockCount();
        curSelectLevelIndex = levelUnlockCount - 1;
        curSelectLevel = curLayerData!.levelList[curSelectLevelIndex];
    }

    /// <summary>
    /// Counts the bosses up to and including the fought one. In a layer of five: 5 if the layer is
    /// behind, 3 if it is current with curLevelIndex 2, and 1 if it is still ahead.
    /// </summary>
    private void GetCurUnlockCount() => levelUnlockCount =
        curLayer < Dungeon.curLayer ? curLayerData!.levelList.Count : curLayer == Dungeon.curLayer ? Dungeon.curLevelIndex + 1 : 1;

    private void ShowCurrentBoss()
    {
        var layer = curLayerData!;
        if (allianceBossList is { } points)
        {
            points.Clear();
            // The rows carry copies of the chosen and fought index, so the points are built anew
            // whenever either changes.
            points.SetData(layer.levelList.Select((level, index) => new Hashtable
            {
                ["levelID"] = level, ["index"] = index, ["curSelectLevelIndex"] = curSelectLevelIndex,
                ["curAttackLevelIndex"] = levelUnlockCount - 1, ["totalLevelCount"] = layer.levelList.Count,
            }).ToArray());
            points.UpdateData();
            // Centres the points: five of them at a distance of 40 take 200, which leaves 220 on
            // the left.
            points.rect.X = (ScreenWide - points.colDist * layer.levelList.Count) / 2;
        }
        bossIndex?.txt = Text(curSelectLevelIndex + 1);
        Scene?.ShowBoss(curSelectLevel, layer.factor);
        // The lists of words and heads may be shorter than the list of bosses; a boss without an
        // entry gets an empty text.
        chatBalloon?.txt = layer.leaveMsg.ElementAtOrDefault(curSelectLevelIndex) ?? "";
        chatBalloon?.HeadTile = layer.avatar.ElementAtOrDefault(curSelectLevelIndex) ?? "";
        RefreshDisappearTime();
        updateAttackBtn();
        leftBtn?.SetVisible(curSelectLevelIndex > 0);
        rightBtn?.SetVisible(curSelectLevelIndex < layer.levelList.Count - 1);
    }

    private void RefreshDisappearTime()
    {
        // Goes from the level to its boss. If either is missing from the tables there are no
        // limits to show, and the page stops with an exception.
        var boss = GameMain.GdsManager.GetGds<GDS_PveBoss>()?.GetItemById(GameMain.GdsManager.GetGds<GDS_PveLevel>()?.GetItemById(curSelectLevel)?.BOSS_ID ?? 0)
            ?? throw new InvalidDataException("AllianceBossMenu ShowCurrentBoss Error.");
        // Warnings left by the previous boss go out here; UpdateDisappearTime at the end lights
        // those that are due for this one.
        Show(false, redWarning, disappearTime, attackTimes);
        var isFought = Shown == Stand.Fought;
        if (isFought) ShowHealth();
        else
        {
            // The controller knows only the fought boss's health, so the others are drawn as empty
            // or full.
            curHp = Shown == Stand.Killed ? 0 : 1;
            Scene?.SetHp(curHp, 1);
        }
        // The first boss has all his time before him until somebody comes.
        WriteTime(isFought && Dungeon.disappearTime > 0 ? Dungeon.disappearTime - GameMain.unixtime : boss.DISPPEAR_TIME);
        // Other bosses show the full number from the table, not what is left for the fought one.
        WriteAttacks(isFought ? Dungeon.leftAttackNum : boss.ATTACK_NUM);
        var runs = Dungeon.EventState == AllianceBossController.EVENT_TIME_STATE.START;
        // A limit of zero in the table hides its number, and outside the event's START state both
        // are hidden. The words and the plate behind follow the numbers.
        attackTimesBack?.SetVisible(boss.ATTACK_NUM > 0 && runs);
        disappearTimeBack?.SetVisible(boss.DISPPEAR_TIME > 0 && runs);
        attackTimesTip?.SetVisible(attackTimesBack is { visible: true });
        disappearTip?.SetVisible(disappearTimeBack is { visible: true });
        tipsBg?.SetVisible(attackTimesBack is { visible: true } || disappearTimeBack is { visible: true });
        UpdateDisappearTime();
    }

    private void ShowHealth()
    {
        var whole = Dungeon.totalBossHp;
        // A share between 0 and 1: 250 of 1000 gives 0.25. The cast comes before the division, and
        // a total of zero gives 0 instead of a division by zero.
        curHp = whole == 0 ? 0 : (float)Dungeon.curBossHp / whole;
        Scene?.SetHp(whole == 0 ? 0 : Dungeon.curBossHp, Math.Max(1, whole));
    }

    private void WriteTime(long left) => Write(_Global.timeFormatShortStrNotNull(Math.Max(0, left), false), disappearTimeBack, disappearTime);
    private void WriteAttacks(int left) => Write(Text(Math.Max(0, left)), attackTimesBack, attackTimes);

    /// <summary>Writes a number, and the warning that lies over it.</summary>
    private static void Write(string text, Label? number, Label? warning)
    {
        number?.txt = text;
        warning?.txt = text;
    }

    /// <summary>Warns when he is about to leave.</summary>
    private void UpdateDisappearTime()
    {
        // Runs each second from OnSecond. A disappearTime of zero or less means no clock is
        // running, and the time from the table stays.
        if (!Dungeon.IsInProgress() || Shown != Stand.Fought || Dungeon.disappearTime <= 0) return;
        var (time, attacks) = (Dungeon.disappearTime - GameMain.unixtime, Dungeon.leftAttackNum);
        var warns = !Dungeon.IsFail() && (time <= AllianceBossController.WARNING_TIME || attacks <= AllianceBossController.WARNING_ATTACK_NUM) && !IsCleared;
        // The red light burns for either cause, while each number lights only for its own.
        redWarning?.SetVisible(warns);
        disappearTime?.SetVisible(warns && time <= AllianceBossController.WARNING_TIME && disappearTimeBack is { visible: true });
        attackTimes?.SetVisible(warns && attacks <= AllianceBossController.WARNING_ATTACK_NUM && attackTimesBack is { visible: true });
        WriteTime(time);
    }

    private void UpdateMarchTime()
    {
        var left = marchData.isAllianceBoss ? marchData.marchEndTime - GameMain.unixtime : 0;
        marchTime?.txt = _Global.timeFormatStrPlus(Math.Max(0, left));
        // The march can be due before the notice of its end arrives; until then the button stays
        // visible but grey.
        if (left < 1 && speedUpBtn is { visible: true }) DisableSpeedUpBtn(true);
    }

    private void updateAttackBtn()
    {
        var marches = marchData.isAllianceBoss;
        // Made green first, because UpdateMarchTime at the end may turn it grey again when no time
        // is left.
        if (marches) DisableSpeedUpBtn(false);
        Show(marches, marchTime, speedUpBtn);
        Show(!marches, attackBtn, staminaCost);
        PveController.ShowCost(staminaCost, curSelectLevel);
        attackBtn?.EnableBlueButton(CanAttack);
        attackBtn?.SetNormalTxtColor(CanAttack ? FontColor.Button_White : FontColor.Sale_Gray);
        // The controller's count belongs to the fought boss; for another one the number from the
        // table must stand.
        if (Dungeon.curLayer == curLayer && Dungeon.curLevelIndex == curSelectLevelIndex) WriteAttacks(Dungeon.leftAttackNum);
        UpdateMarchTime();
    }

    private void DisableSpeedUpBtn(bool disable)
    {
        speedUpBtn?.EnableGreenButton(!disable);
        speedUpBtn?.SetNormalTxtColor(disable ? FontColor.Sale_Gray : FontColor.Button_White);
    }

    private static void Show(bool on, params ReadOnlySpan<UIObject?> parts)
    {
        foreach (var part in parts) part?.SetVisible(on);
    }
}
