using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// The state of the campaign, as it is told on the way there.
public sealed partial class PveController
{
    private int pveFteStep;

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
            menus.SwitchMenu("MainChrom", null);
            menus.PushMenu("PveMainChromMenu", null, "trans_immediate");
        }
        total.totalScore = total.totalStar = 0;
        pveChapterDataList.Clear();
        if (info.marchInfo == null)
        {
            march.clear();
            IsTheFightOver = true;
        }
        else SetMarchInfo(_Global.DeserializePBMsgFromBytes<PBMsgPveMarchInfo>(info.marchInfo));
        if (info.staminaInfo != null) SetPveStamina(_Global.DeserializePBMsgFromBytes<PBMsgPveStaminaInfo>(info.staminaInfo));
        foreach (var level in info.levelInfo)
            if (!IsBossChapter(Chapters?.GetChapterType(level.levelID / LevelsOfChapter))) AddLevelData(PveLevelData.Of(level));       // bosses are told below
        if (info.resultInfo != null) OkMsgPveResultInfo(info.resultInfo);
        foreach (var boss in info.hidenBossInfo) BossOf(boss.levelID)?.Take(boss.levelID, boss.activeTime, boss.curHP, boss.totalHP);
        foreach (var boss in info.sourceBossinfo) BossOf(boss.levelID)?.Take(boss.levelID, boss.activeTime, boss.curHP, boss.totalHP);
        AllianceBossController.Instance.endTime = info.allianceBossEndTime;
        GameMain.Instance.loadLevel(GameMain.CAMPAIGNMAP_SCENE_LEVEL);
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
