using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// The state of the campaign, as it is told on the way there.
public sealed partial class PveController
{
    private const int AfterMidnight = 2;

    private int pveFteStep;
    private long day;

    private static long Today => (GameMain.unixtime - AfterMidnight) / Day;
    private static bool IsThere => GameMain.Instance.curSceneLev() is GameMain.CAMPAIGNMAP_SCENE_LEVEL or GameMain.CHAPTERMAP_SCENE_LEVEL;

    public void ReqPveInfo() => VeskNet.RequestForGPB(Endpoint, new PBMsgReqPve { type = (int)PVE_REQ_Type.REQ_Type_INFO }, OkMsgPveInfo, errors =>
    {
        GameMain.Instance.TurnBackFromCampaign();
        ErrorMgr.Instance.PushError("", VeskNet.Why(errors));
    }, true);

    public void OkMsgPveInfo(byte[]? data)
    {
        var info = data == null ? new() : _Global.DeserializePBMsgFromBytes<PBMsgPveInfo>(data);
        if (MenuMgr.Instance is { } menus && menus.getMenu("PveMainChromMenu") == null)
        {
            menus.pop2Menu("MainChrom");        // a page that slid away would be seen over the new map
            menus.PushMenu("PveMainChromMenu", null, "trans_immediate");
        }
        total.totalScore = total.totalStar = 0;
        day = Today;
        pveChapterDataList.Clear();
        if (info.marchInfo == null)
        {
            march.clear();
            IsTheFightOver = true;
        }
        else SetMarchInfo(_Global.DeserializePBMsgFromBytes<PBMsgPveMarchInfo>(info.marchInfo));
        if (info.staminaInfo != null) SetPveStamina(_Global.DeserializePBMsgFromBytes<PBMsgPveStaminaInfo>(info.staminaInfo));
        TakeLevels(info);
        if (info.resultInfo != null) OkMsgPveResultInfo(info.resultInfo);
        foreach (var boss in info.hidenBossInfo) BossOf(boss.levelID)?.Take(boss.levelID, boss.activeTime, boss.curHP, boss.totalHP);
        foreach (var boss in info.sourceBossinfo) BossOf(boss.levelID)?.Take(boss.levelID, boss.activeTime, boss.curHP, boss.totalHP);
        AllianceBossController.Instance.endTime = info.allianceBossEndTime;
        GameMain.Instance.loadLevel(GameMain.CAMPAIGNMAP_SCENE_LEVEL);
    }

    private void TakeLevels(PBMsgPveInfo info)
    {
        foreach (var level in info.levelInfo)
            if (!IsBossChapter(Chapters?.GetChapterType(level.levelID / LevelsOfChapter))) AddLevelData(PveLevelData.Of(level));       // bosses are told apart
    }

    /// <summary>Attacks and refills of the day begin anew at midnight, also for who stands on the map.</summary>
    private void FollowDay()
    {
        if (day == Today || !IsThere) return;
        day = Today;
        Ask(PVE_REQ_Type.REQ_Type_INFO, data =>
        {
            if (data == null) return;
            var info = _Global.DeserializePBMsgFromBytes<PBMsgPveInfo>(data);
            TakeLevels(info);
            result.normalAttackNumPerWeek = 0;      // the state tells those of a new week
            if (info.staminaInfo != null) SetPveStamina(_Global.DeserializePBMsgFromBytes<PBMsgPveStaminaInfo>(info.staminaInfo));
        }, true);
    }

    /// <summary>The whole state has come anew, perhaps because an answer was lost: an army may be out, or have fought, of which nothing is known here.</summary>
    public void Renew()
    {
        if (!IsThere || march.marchID >= 0) return;
        Ask(PVE_REQ_Type.REQ_Type_INFO, data =>
        {
            if (data == null || march.marchID >= 0) return;
            var info = _Global.DeserializePBMsgFromBytes<PBMsgPveInfo>(data);
            if (info.marchInfo != null) SetMarchInfo(_Global.DeserializePBMsgFromBytes<PBMsgPveMarchInfo>(info.marchInfo));
            if (info.resultInfo != null) OkMsgPveResultInfo(info.resultInfo);       // before the levels, or the map would not see its stars fall
            TakeLevels(info);
            if (info.staminaInfo != null) SetPveStamina(_Global.DeserializePBMsgFromBytes<PBMsgPveStaminaInfo>(info.staminaInfo));
        }, true);
    }

    public int GetPveMinLevel() => GameMain.Instance.getSeed()["pvePlayerLevel"] is { } level ? _Global.INT32(level) : PVE_MIN_LEVEL;

    /// <summary>Tells the server how far the player has been led into the campaign: 1 told of it, 2 been there.</summary>
    public void SetPveFteStep(int nStep)
    {
        if (!GameMain.Instance.IsPveOpened() || GameMain.Instance.getPlayerLevel() < GetPveMinLevel()) return;
        pveFteStep = nStep;
        Ask(new PBMsgReqPve { type = (int)PVE_REQ_Type.REQ_Type_PVE_FTE, pveFte = nStep }, OkMsgPveFte, true);
    }

    public void OkMsgPveFte(byte[]? data) => GameMain.Instance.SetPveFteStep(pveFteStep);
}
