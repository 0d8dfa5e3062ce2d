/*
 * Passes campaign calls on to the map controllers and enters a begun march in the player's own
 * state. Calls that go through CampaignInFront or ChapterInFront are dropped unless that scene is
 * the current one. Those that ask for a controller directly reach it whenever there is one,
 * whatever scene is in front. AddPveMarchToSeed needs no map at all.
 */
namespace Highmarch.Client;

// The campaign reaches its maps through here: a map that is not loaded, or not in front, hears nothing.
public sealed partial class GameMain
{
    /// <summary>
    /// Null while another scene is current, so the callers' ?. turns the call into nothing.
    /// </summary>
    private CampaignMapController? CampaignInFront => curScenceLevel == CAMPAIGNMAP_SCENE_LEVEL ? getCampaignMapController() : null;
    private ChapterMapController? ChapterInFront => curScenceLevel == CHAPTERMAP_SCENE_LEVEL ? getChapterMapController() : null;

    public int avaMarchHeroLimit => Whole("avaMarchHeroLimit", WarRules.HeroesForGreatWonder);
    public int GetCampaignLimit => Whole("campaignLimit", 7000);
    public int CampaignBattlesThisWeek => Whole("campaignBattles");
    public int AvaU34DeploySwitch => Whole("avaU34DeploySwitch");
    /// <summary>Whether the player wants to see the results of campaign battles only.</summary>
    public bool GetCampaignSettlementSkip() => Store.Get("Campaign_Settlement_Skip", 0) != 0;

    public void CheckUnlockPveBoss() => CampaignInFront?.CheckUnlockBoss();
    public void ChangeCampaignBossToNextLevel(int curLevelId, int nextLevelId) => CampaignInFront?.UnlockBoss_Step1_Replace(curLevelId, nextLevelId);
    public void SetCampaignBossHp(int bossLevelId, int bossChapterId, long curHp, long totalHp) => CampaignInFront?.SetBossCurHP(bossLevelId, bossChapterId, curHp, totalHp);

    public void SetPveMarchAnimationTime(long levelId, long marchTime)
    {
        // Both can be called without a choice, since curScenceLevel matches one of the two levels
        // at most.
        CampaignInFront?.SetMarchAnimationTime(levelId, marchTime);
        ChapterInFront?.SetMarchAnimationTime(levelId, marchTime);
    }

    public void CreatePveMarchAnimation(long levelId, long marchTime)
    {
        // The alliance boss level counts here as well, which CampaignInFront would refuse; that is
        // why the level is tested by hand.
        if (curScenceLevel is CAMPAIGNMAP_SCENE_LEVEL or ALLIANCE_BOSS_LEVEL) getCampaignMapController()?.CreateMarchAnimation(levelId, marchTime);
        ChapterInFront?.CreateMarchAnimation(levelId, marchTime);
    }

    public void CheckChapterLevelStarChanged() => ChapterInFront?.CheckLevelStarChanged();

    public void onPveResultMenuPopUp()
    {
        // The stars are checked only with the chapter map in front, but the campaign map is told
        // even from behind another scene.
        CheckChapterLevelStarChanged();
        getCampaignMapController()?.onPveResultMenuPopUp();
    }

    public void UnlockPveLevel_Step2(int levelSlotId) => getChapterMapController()?.UnlockLevel_Step2(levelSlotId);
    public void UnlockPveLevel_Step3(int levelSlotId) => getChapterMapController()?.UnlockLevel_Step3(levelSlotId);
    public void PveChapterCheckUnlockLevel() => getChapterMapController()?.CheckUnlockLevel();
    /// <summary>
    /// Step 1 needs the campaign map in front; this step needs only its controller.
    /// </summary>
    public void UnlockPveBoss_Step2() => getCampaignMapController()?.UnlockBoss_Step2();
    public void UnlockPveNextChapter_Step1(int chapterId) => getCampaignMapController()?.UnlockChapter_Step1(chapterId);
    public void UnlockPveNextChapter_Step2() => getCampaignMapController()?.UnlockChapter_Step2();
    public void CreateEnergyRecoverAnimation() => getCampaignMapController()?.CreateEnergyRecoverAnimation();
    public void CreateScreenWhiteAnimation() => getCampaignMapController()?.CreateScreenWhiteAnimation();
    public void UpdateAllianceBossSlot(bool show) => getCampaignMapController()?.UpdateAllianceBossSlot(show);
    public void CreateAllianceBossAttackAni() => getAllianceBossController()?.CreateAttackAnimation();

    /// <summary>A march of the campaign has begun: it joins the player's marches, and its troops leave their city, in which he may not be any more.</summary>
    public void AddPveMarchToSeed()
    {
        // Without march info nothing is entered and no onMarchOK is sent.
        if (PveController.Instance.GetPveMarchInfo() is not { } march) return;
        // An alliance boss march is entered as type "12" with its level as target, so level 305
        // gives ("12", "305"). Any other is type "10" with target "-1".
        var (type, target) = march.isAllianceBoss ? ("12", _Global.GetString(march.levelID)) : ("10", "-1");
        March.Instance.addToSeed(march.cityID, _Global.GetString(march.marchID), march.marchTime, march.marchEndTime, "-1", "-1", type,
            _Global.GetString(march.knightId), target, "-1", "-1", -1, Constant.MarchStatus.OUTBOUND, 0, 0);
        March.Instance.addPveQueueItem();       // whichever screen has sent it: this is what can be made faster
        // Unit types count from 1 and the list from 0, and the negative number takes troops away:
        // 50 at index 2 becomes addUnitsToSeed(3, -50, city). The city is the march's own, not the
        // current one.
        for (var i = 0; i < march.units.Count; i++)
            if (march.units[i] > 0) Barracks.Instance.addUnitsToSeed(i + 1, -march.units[i], march.cityID);
        // Sent last, so that who listens finds the march and the reduced troops already entered.
        MenuMgr.Instance.sendNotification("onMarchOK", null);
    }
}
