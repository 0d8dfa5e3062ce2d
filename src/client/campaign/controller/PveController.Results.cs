using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Asks how a battle has ended, and takes the answer.
public sealed partial class PveController
{
    /// <summary>On a slow line it is asked for twice. The second answer may find the next march under way, which goes on.</summary>
    public void ReqMarchResul()
    {
        var (place, began) = (march.marchID, march.marchTime);
        Ask(new PBMsgReqPve { type = (int)PVE_REQ_Type.REQ_Type_MARCH_RESULT, cityId = GameMain.Instance.getCurCityId(), levelId = m_levelID }, data =>
        {
            if ((place, began) == (march.marchID, march.marchTime)) OkMsgPveResultInfo(data);
        });
    }

    public void ReqAllianceBossMarchResult() => VeskNet.RequestForGPB(AllianceEndpoint, new PBMsgReqPve
    {
        type = (int)PVE_REQ_Type.REQ_Type_MARCH_RESULT_ALLIANCEBOSS, cityId = GameMain.Instance.getCurCityId(), levelId = march.levelID,
    }, OkMsgPveResultInfo);

    public void OkMsgPveResultInfo(byte[]? data)
    {
        if (data == null) return;
        var told = _Global.DeserializePBMsgFromBytes<PBMsgPveResultInfo>(data);
        if (told.incrementBuffSpecified) march.isAllianceBoss = true;
        TakeResult(told);
        var best = PveLevelData.Of(told);
        SetFlagAnimationLevelData(FindLeveData(told.levelID), best);
        AddLevelData(best);
        if (told.star > 0) OnLevelWin(told.levelID);
        MenuMgr.Instance?.PopMenu("BossMenu");
        if (MarchLevel > 0 && MarchLevel == told.levelID)
        {
            MenuMgr.Instance?.PopMenu("SpeedUpMenu");
            if (march.isAllianceBoss) AllianceBossController.Instance.OnAllianceBossAttack();
            else if (GameMain.Instance.GetCampaignSettlementSkip()) CampaignSettlementSkip();
            else MenuMgr.Instance?.PushMenu("PveResultMenu", null, "trans_down");
            MarchLevel = 0;
        }
        march.clear();
        GameMain.Instance.seedUpdatePlayer(true);
    }

    private void TakeResult(PBMsgPveResultInfo told)
    {
        result.levelID = told.levelID;
        result.type = march.isAllianceBoss ? AllianceBossResultTyp : Chapters?.GetChapterType(told.levelID / LevelsOfChapter) ?? 0;
        if (march.isAllianceBoss) AllianceBossController.Instance.TakeResult(told);
        (result.score, result.star, result.speed, result.vitality, result.tactics) = (told.score, told.star, told.speed, told.vitality, told.tactics);
        (result.isFirstWin, result.isNewrecord) = (told.isFirstWin, told.isHighest);
        if (Levels?.GetItemById(told.levelID) is { } level)
        {
            (result.gold, result.food, result.wood, result.stone, result.ore) = (level.REWARD_GOLD, level.REWARD_FOOD, level.REWARD_WOOD, level.REWARD_STONE, level.REWARD_ORE);
            // Who is in the ruler's service already does not join again: then nothing is told of him.
            result.unlockHeroID = told.heroInfo == null || GameMain.GdsManager.GetGds<GDS_HeroBasic>()?.GetItemById(level.UNLOCK_HERO_ID) == null ? 0 : level.UNLOCK_HERO_ID;
        }
        if (told.isFirstWin && told.heroInfo != null && !IsKnown(told.heroInfo)) HeroManager.Instance.AddPVEHero(told.heroInfo);
        result.itemList = [.. told.item];
        if (told.levelID == march.levelID)
            foreach (var item in told.item) MyItems.Instance.AddItemWithCheckDropGear(item, 1);
        (result.incrementBuff, result.totalBuff) = (told.incrementBuff, told.totalBuff);
        (result.damageRank, result.normalAttackNumPerWeek) = (told.damageRank, told.normalAttackNumPerWeek);
    }

    /// <summary>A result that is long in coming is asked for twice, and the house may have been told of him before it comes.</summary>
    private static bool IsKnown(byte[] heroes) => _Global.DeserializePBMsgFromBytes<PBMsgSyncPVEHero>(heroes).hero is { Count: > 0 } joined
        && joined.TrueForAll(hero => HeroManager.Instance.GetHeroInfo(hero.userHeroId) != null);

    /// <summary>In place of the page of results: only what the story goes on with.</summary>
    public void CampaignSettlementSkip() => AfterBattle.Of(result).GoOn();
}
