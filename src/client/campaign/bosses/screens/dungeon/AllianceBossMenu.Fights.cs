/*
 * Runs the moves of the shown boss as a small state machine. A press, a swipe or a notice sets
 * bossChangeType and starts an animation in the scene; when the scene reports its end,
 * OnBossAnimationOver shows the next boss, starts the following animation or returns to NONE. The
 * countdowns travel along through two Shake objects, which pause while the boss is out of sight.
 * When somebody attacks, OnOtherAttack decides between a shake, a fall and the end of the dungeon,
 * and may interrupt a browsing move.
 */
using System.Globalization;

namespace Highmarch.Client;

// One boss goes and another comes: by the arrows, or because members fight. While he moves, shakes or falls nobody browses or attacks.
public sealed partial class AllianceBossMenu
{
    private const string Gap = "          ";

    private static bool IsMine => Dungeon.attackerName == GameMain.Instance.getUserName();

    /// <summary>
    /// True only when a move has begun, so that the swipe handlers play their sound just then. With
    /// five bosses, index 4 has no right neighbour.
    /// </summary>
    public bool handleClickRight() => curLayerData != null && curSelectLevelIndex < curLayerData.levelList.Count - 1 && Browse(BOSS_CHANGE_TYPE.RIGHT, 1);
    public bool handleClickLeft() => curSelectLevelIndex >= 1 && Browse(BOSS_CHANGE_TYPE.LEFT, -1);

    private bool Browse(BOSS_CHANGE_TYPE way, int step)
    {
        if (bossChangeType != BOSS_CHANGE_TYPE.NONE) return false;
        bossChangeType = way;
        // Only the index moves now. curSelectLevel and the page follow in ShowChosen, once the old
        // boss is out of sight.
        curSelectLevelIndex += step;
        if (step > 0)
        {
            Scene?.PlayAnimationLeftOut();
            UiLeftTransOut();
        }
        else
        {
            Scene?.PlayAnimationRightOut();
            UiRightTransOut();
        }
        return true;
    }

    private void toucherLeft()
    {
        if (handleClickRight()) SoundMgr.Instance.PlayEffect("on_tap", TextureType.AUDIO);
    }

    private void toucherRight()
    {
        if (handleClickLeft()) SoundMgr.Instance.PlayEffect("on_tap", TextureType.AUDIO);
    }

    // The countdowns leave to the side to which the boss leaves, and come with the next one.
    private void UiLeftTransOut()
    {
        // A move may still be under way when an attack interrupts it, so both shakes start from
        // rest.
        RestShakes();
        // Holds the countdowns outside until UiRightTransIn lets them go on.
        shake.SetNextType(Shake.NEXT_TYPE.PAUSE);
        shake.Begin();
    }

    private void UiRightTransIn()
    {
        shake.SetNextType(Shake.NEXT_TYPE.NOT_PAUSE);
        // Here shake is pushed on directly; shake2 gets its push from OnShake2Next when it reports
        // step 1.
        shake.ForceNext();
        shake.RecoverShake();
    }

    private void UiRightTransOut()
    {
        RestShakes();
        shake2.SetNextType(Shake.NEXT_TYPE.PAUSE);
        shake2.Begin();
    }

    private void UiLeftTransIn()
    {
        shake2.SetNextType(Shake.NEXT_TYPE.NOT_PAUSE);
        shake2.RecoverShake();
    }

    private void OnShake2Next(int index)
    {
        if (index == 1) shake2.ForceNext();
    }

    /// <summary>Brings the countdowns back to their places when a move is interrupted.</summary>
    private void RestShakes()
    {
        shake.Init();
        shake2.Init();
        shake2.SetNextFunction(OnShake2Next);
    }

    private void OnMarchChange(object? body)
    {
        switch (body as string)
        {
            // The march has arrived. The attack button and health are brought up to date only at
            // ShakeOver, after the blow has been seen.
            case "over": ShakeBoss(); break;
            case "start" or "updateAttackBtn": updateAttackBtn(); break;
        }
    }

    private void ShakeBoss()
    {
        RestShakes();
        bossChangeType = BOSS_CHANGE_TYPE.SHAKE;
        Scene?.PlayAnimationShake();
    }

    private void OnBossAnimationOver(string? name)
    {
        switch (name)
        {
            case "Over":
                // The end of a move: browsing and attacking are free again from here.
                bossChangeType = BOSS_CHANGE_TYPE.NONE;
                Scene?.PlayAnimationDefalt();
                break;
            case "LeftOut":
                // Out to the left means the next boss comes in from the right, and the state stays
                // RIGHT until Over.
                ShowChosen();
                Scene?.PlayAnimationRightIn();
                UiRightTransIn();
                break;
            case "RightOut":
                ShowChosen();
                Scene?.PlayAnimationLeftIn();
                UiLeftTransIn();
                break;
            case "ShakeOver":
                bossChangeType = BOSS_CHANGE_TYPE.NONE;
                Scene?.PlayAnimationDefalt();
                OnAttackOver();
                ShowDamageInfo();
                break;
            case "DieOver":
                OnAttackOver();
                // The fallen boss has been on the page until now. ShowLevel changes layer, boss
                // and unlock count together, while the state remains MIDDLE until the newcomer has
                // arrived.
                ShowCurAttackBoss();
                Scene?.PlayAnimationRightIn();
                animLabel?.Init("tongyongbaopo000", 6);
                UiRightTransIn();
                break;
        }
    }

    private void ShowChosen()
    {
        // Makes the boss's id agree with the index that Browse has moved.
        curSelectLevel = curLayerData!.levelList[curSelectLevelIndex];
        ShowCurrentBoss();
    }

    private void OnAttackOver()
    {
        GetCurUnlockCount();
        updateAttackBtn();
        ShowHealth();
    }

    private void ShowCurAttackBoss() => ShowLevel(Dungeon.curLayer, Dungeon.curLevel, Dungeon.curLevelIndex);

    /// <summary>The one who has just fallen: the health that is known is that of the next one.</summary>
    private void ShowPreAllianceBoss()
    {
        if (Dungeon.GetPreLevelInfo() is not { } before) return;
        ShowLevel(_Global.INT32(before["layerID"]), _Global.INT32(before["levelID"]), _Global.INT32(before["leveIndex"]));
        // Must follow ShowLevel. If the fallen boss had index 1 in the current layer, ShowLevel
        // sets levelUnlockCount to 2, he passes for the fought one, and ShowHealth has just drawn
        // the next boss's health for him.
        curHp = 0;
        Scene?.SetHp(0, 1);
    }

    private void ShowLevel(int layer, int level, int index)
    {
        // An unknown layer changes nothing, so the page keeps a boss whose data it has. The unlock
        // count of index + 1 makes the shown boss the fought one within the current layer.
        if (Dungeon.GetLayerData(layer) is not { } data) return;
        (curLayer, curSelectLevel, curSelectLevelIndex, levelUnlockCount, curLayerData) = (layer, level, index, index + 1, data);
        ShowCurrentBoss();
    }

    /// <summary>Somebody has attacked, and the controller knows how it ended.</summary>
    private void OnOtherAttack()
    {
        if (MenuMgr.Instance.hasMenuByName("SpeedUpMenu")) MenuMgr.Instance.PopMenu("SpeedUpMenu");
        // With buff 30 and increbuff 5 the tip gets 25, 5 and 30: before, added, now.
        if (Dungeon.increbuff > 0)
            frame?.buffBtn?.PlayTipsAni(DungeonFrame.Boost(Dungeon.buff - Dungeon.increbuff), DungeonFrame.Boost(Dungeon.increbuff), DungeonFrame.Boost(Dungeon.buff));
        if (!Dungeon.isBossDie)
        {
            if (!IsMine) Tell(Datas.GetFormattedString("Dungeon.Damage", Dungeon.attackerName, _Global.NumSimlify(Dungeon.curDamage)));
            // A boss who already shakes or falls is not started again; the end of that animation
            // reads the newest health from the controller.
            if (bossChangeType is BOSS_CHANGE_TYPE.MIDDLE or BOSS_CHANGE_TYPE.SHAKE)
            {
                ShowDamageInfo();
                return;
            }
            // Takes the player to the boss who was hit, even if he was looking at another one or
            // at another layer.
            ShowCurAttackBoss();
            ShakeBoss();
            return;
        }
        if (!IsMine) Tell(Datas.GetFormattedString("Dungeon.Kill", Dungeon.attackerName));
        if (IsCleared)
        {
            OnLastLevelOver();
            return;
        }
        // The controller already points at the next boss, so the fallen one is fetched back before
        // he is shown falling.
        ShowPreAllianceBoss();
        RefreshCurrentBoss();
    }

    private void Tell(string text)
    {
        otherAttackInfo?.txt = text;
        otherAttackInfo?.Begin();
    }

    private void RefreshCurrentBoss()
    {
        // An index above 0 means the next boss is in the same layer, and the fall begins at once.
        // Index 0 means a new layer: the change menu opens first and is handed the fall as its
        // follow-up.
        if (Dungeon.curLevelIndex > 0) OnChangeMenuClose();
        else OpenChange(OnChangeMenuClose);
    }

    private void OnLastLevelOver() => OpenChange(OnChangeMenuCloseLast);

    private static void OpenChange(Action then) => MenuMgr.Instance.PushMenu("AllianceBossChangeMenu", then, "trans_zoomComp");

    /// <summary>Lets the boss fall; when he is gone the next one comes.</summary>
    private void OnChangeMenuClose()
    {
        bossChangeType = BOSS_CHANGE_TYPE.MIDDLE;
        Scene?.PlayAnimationMiddleOut();
        UiLeftTransOut();
        ShowDamageInfo();
    }

    private void OnChangeMenuCloseLast()
    {
        ShowDamageInfo();
        OnAttackOver();
    }

    /// <summary>What the player's own army has done.</summary>
    private void ShowDamageInfo()
    {
        if (!IsMine) return;
        speedUpBtn?.SetDisabled(true);
        // When another boss will take his place the text has its own speed and pause; if he
        // survives, or was the dungeon's last, the first pair is used.
        var stays = !Dungeon.isBossDie || IsCleared;
        damageTips?.RiseSpeed = stays ? damageTipsSpeed1 : damageTipsSpeed2;
        damageTips?.PauseTime = stays ? damageTipsPauseTime1 : damageTipsPauseTime2;
        // The buff is kept in tenths of a percent: increbuff 25 reads +2.5%, with a point in each
        // language.
        damageTips?.txt = Datas.GetFormattedString("Dungeon.Report_SubTitle", _Global.NumFormat(Dungeon.curDamage)) + Gap + Datas.getArString("Dungeon.Buff_Subtitle3")
            + "+" + (Dungeon.increbuff / 10f).ToString(CultureInfo.InvariantCulture) + "%";
        damageTips?.Begin();
    }
}
