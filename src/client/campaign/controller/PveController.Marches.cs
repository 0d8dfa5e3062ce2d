using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// The one march of the campaign, from the march screens until it arrives. Marches against the alliance's monster go the same way.
public sealed partial class PveController
{
    /// <summary>The level whose result is asked for.</summary>
    private int m_levelID;
    private const int AskAgain = 10;
    private long resultAskedAt;

    public bool IsAllianceBossMarch => march.isAllianceBoss;

    /// <summary>The level of the march under way. It outlives a restart, so that the result is still shown.</summary>
    private static int MarchLevel { get => Remembered(MARCH_LEVEL_ID); set => Remember(MARCH_LEVEL_ID, value); }

    /// <summary>Seconds of the way to the level that is chosen.</summary>
    public int GetCurLevelMarchTime() => MarchTimeOf(curSelecteLevelID);

    /// <summary>Seconds of the way to a level; players of some ranks are there at once.</summary>
    internal static int MarchTimeOf(int level) => RankRules.CampaignWay(OwnSources.Here.OpenVip, Levels?.GetItemById(level)?.MARCH_TIME ?? 0);

    /// <summary>Takes what the march screens have put together.</summary>
    public void ReqMarch(object data)
    {
        if (Compose(data, curSelecteLevelID, PVE_REQ_Type.REQ_Type_MARCH) is { } request) Ask(request, OkMsgPveMarchInfo);
    }

    /// <summary>Sends a march into the alliance's dungeon. The layer counts from 1.</summary>
    public void ReqMarchAllianceBoss(object data, int levelID, int layer)
    {
        curSelecteLevelID = levelID;
        if (Compose(data, levelID, PVE_REQ_Type.REQ_Type_MARCH_ALLIANCEBOSS) is not { } request) return;
        request.layerId = layer;
        VeskNet.RequestForGPB(AllianceEndpoint, request, OkMsgAllianceBossMarchInfo, FailMsgAllianceBossMarchInfo);
    }

    /// <summary>A reply without data: the march has not begun.</summary>
    public void OkMsgPveMarchInfo(byte[]? data)
    {
        if (data == null)
        {
            OnAllianceBossMarchOver(true);
            ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_default"));
            return;
        }
        var told = _Global.DeserializePBMsgFromBytes<PBMsgPveMarchInfo>(data);
        IsTheFightOver = false;
        SoundMgr.Instance.PlayEffect("start_march", TextureType.AUDIO);
        PayFor(told);
        SetMarchInfo(told);
        if (told.hidenBossLevelIDSpecified) BringOut(told);
        foreach (var item in told.buffItemId)
            if (item > 0) MyItems.Instance.subtractItem(item);
        GameMain.Instance.AddPveMarchToSeed();
        GameMain.Instance.SubVipReturnTroopLeftTime();
        Tell(Constant.Notice.PVE_UPDATE_MARCH_DATA, "start");
    }

    public void OkMsgAllianceBossMarchInfo(byte[]? data)
    {
        if (data != null)
        {
            OkMsgPveMarchInfo(data);
            return;
        }
        OnAllianceBossMarchOver(true);
        AllianceBossController.Instance.OnMarchError();
    }

    public void FailMsgAllianceBossMarchInfo(string[] errors)
    {
        OnAllianceBossMarchOver(true);
        AllianceBossController.Instance.OnMarchError();
        ErrorMgr.Instance.PushError("", VeskNet.Why(errors));
    }

    /// <summary>Takes the strength that a march costs. Of one that was under way already it has been taken before.</summary>
    private void PayFor(PBMsgPveMarchInfo told)
    {
        var cost = CostOf(told.levelID);
        total.Pay(IsSecondPool(told.levelID), cost, told.marchBeginTime);
        DailyQuestManager.Instance.CheckQuestProgress(DailyQuestType.Pve, cost);
    }

    public void SetMarchInfo(PBMsgPveMarchInfo told)
    {
        (march.marchID, march.levelID, m_levelID) = (told.marchID, told.levelID, told.levelID);
        march.marchTime = told.marchBeginTime;
        GameMain.adjustUnixtime(told.curTime);
        march.marchEndTime = told.marchTime;
        march.isAllianceBoss = Chapters?.GetChapterType(told.levelID / LevelsOfChapter) == Constant.PveType.ALLIANCEBOSS;
        march.needRequest = true;
        foreach (var hero in march.marchHeroList) HeroManager.Instance.SetHeroMarchStatus(hero);
        Tell(Constant.Notice.UPDATE_PVE_STAMINA);
        MarchLevel = told.levelID;
        Tell(Constant.Notice.PVE_MARCH_BEGIN);
        GameMain.Instance.CreatePveMarchAnimation(told.levelID, march.marchEndTime - GameMain.unixtime);
    }

    /// <summary>The march was made faster.</summary>
    public void SetMarchEndTime(long time)
    {
        march.marchEndTime = Math.Max(time, GameMain.unixtime);
        Tell(Constant.Notice.PVE_SPEED_MARCH_OK);
        GameMain.Instance.SetPveMarchAnimationTime(march.levelID, march.marchEndTime - GameMain.unixtime);
    }

    public void OnAllianceBossMarchOver() => OnAllianceBossMarchOver(true);

    public void OnAllianceBossMarchOver(bool updateSeed)
    {
        march.clear();
        (MarchLevel, IsTheFightOver) = (0, true);       // no result follows that would tell so
        if (updateSeed) GameMain.Instance.seedUpdate(true);
    }

    /// <summary>Asks, again when no answer came, and only where the result can be seen: otherwise it comes when the player is back in the campaign.</summary>
    private void CheckMarchEnd()
    {
        if (march.marchID < 0 || GameMain.unixtime < march.marchEndTime || Levels?.GetItemById(march.levelID) == null) return;
        var seen = GameMain.Instance.curSceneLev() is GameMain.CAMPAIGNMAP_SCENE_LEVEL or GameMain.CHAPTERMAP_SCENE_LEVEL or GameMain.ALLIANCE_BOSS_LEVEL;
        if (!march.needRequest && (!seen || isVerifing || march.isAllianceBoss || GameMain.unixtime < resultAskedAt + AskAgain)) return;
        march.needRequest = false;
        if (!seen) return;
        resultAskedAt = GameMain.unixtime;
        if (march.isAllianceBoss) OnAllianceBossMarchOver(true);
        else ReqMarchResul();
    }

    /// <summary>The request for a march; null when it cannot leave, because the player lacks strength, or the monster is gone.</summary>
    private PBMsgReqPve? Compose(object data, int level, PVE_REQ_Type type)
    {
        if (!HasStrength(level)) return null;
        if (IsHidenBossOver(level / LevelsOfChapter))
        {
            MenuMgr.Instance?.PushMessage(Datas.getArString("Campaign.BossHasLeft"));
            Tell(Constant.Notice.SEND_MARCH);
            return null;
        }
        var request = new PBMsgReqPve { type = (int)type, levelId = level };
        request.TakeMarch(data);
        march.isAllianceBoss = type == PVE_REQ_Type.REQ_Type_MARCH_ALLIANCEBOSS;
        (march.cityID, march.knightId) = (request.cityId, request.knightId);
        march.units.Clear();
        march.units.AddRange(request.units);
        march.marchHeroList.Clear();
        march.marchHeroList.AddRange(request.heroId);
        return request;
    }
}
