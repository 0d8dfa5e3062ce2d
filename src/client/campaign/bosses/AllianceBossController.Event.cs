namespace Highmarch.Client;

// When there is a dungeon, and how the player's own attacks end.
public sealed partial class AllianceBossController
{
    private const int TroopsWait = 1;

    /// <summary>Called once a second.</summary>
    public void Update()
    {
        var now = GameMain.unixtime;
        if (eventEndTime == 0 || now < startTime)
        {
            EventState = EVENT_TIME_STATE.NOT_START;
            return;
        }
        if (EventState == EVENT_TIME_STATE.NOT_START && now > startTime || EventState == EVENT_TIME_STATE.OVER && now < eventEndTime) Change(EVENT_TIME_STATE.START);
        else if (EventState == EVENT_TIME_STATE.START && now > eventEndTime)
        {
            Change(EVENT_TIME_STATE.OVER);
            LeaderBoardController.instance().ReqAllianceBossDamageLeaderBoard(
                (int)LeaderBoardInfoBase.LEADERBOARD_TYPE.LEADERBOARD_TYPE_ALLIANCEBOSS_DAMAGE_ALLIANCE_CURRENT, 0, isByItself: true);
        }
        if (!isAcceptSocket || isCurBossFail || !IsFail()) return;
        isCurBossFail = true;
        ShowResult("alliance_boss");
    }

    /// <summary>The way in comes and goes with the event. Troops that wait are asked home.</summary>
    public void UpdateSeed(HashObject? boss)
    {
        if (_Global.INT32(boss?["troopReturn"]) == TroopsWait) ReqAllianceBossTroopReturn();
        var open = boss?["eventEndTime"] != null;
        if (open == isSeedHaveEndTime) return;
        isSeedHaveEndTime = open;
        GameMain.Instance.UpdateAllianceBossSlot(open);
    }

    /// <summary>Seconds of the way to the monster.</summary>
    public int GetCurLevelMarchTime() => PveController.MarchTimeOf(curLevel);

    public void ReqMarch(object data) => PveController.Instance.ReqMarchAllianceBoss(data, curLevel, curLayer + 1);

    /// <summary>To be called when the march could not leave.</summary>
    public void OnMarchError() => Tell(Constant.Notice.ALLIANCE_BOSS_ERROR);

    /// <summary>The player's own attack is over, and <see cref="TakeResult"/> has told how.</summary>
    public void OnAllianceBossAttack()
    {
        if (IsFail()) ShowResult();
        else if (curBossHp > 0) Tell(Constant.Notice.PVE_UPDATE_MARCH_DATA, "over");
        else
        {
            ShowResult();
            NextLevel();
        }
    }

    internal void TakeResult(PBMsgPveResultInfo result)
    {
        (curBossHp, totalBossHp) = (result.bossCurHP, result.bossTotalHP);
        (nextBossCurHP, nextBossTotalHP) = (result.nextBossCurHP, result.nextBossTotalHP);
        (buff, curDamage) = (result.totalBuff, result.score);
    }

    private void Change(EVENT_TIME_STATE state)
    {
        EventState = state;
        Tell(Constant.Notice.ALLIANCE_BOSS_STATE_CHANGE);
        if (state == EVENT_TIME_STATE.START && isAcceptSocket && roundToldOf != startTime) OnNetworkConnected();     // he has looked at the last round's heads until now
    }

    private static void ShowResult(string? of = null) => MenuMgr.Instance?.PushMenu("PveResultMenu", of, "trans_down");
}
