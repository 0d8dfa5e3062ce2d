/*
 * Runs one monster's marker on the campaign map from its set-up to its removal. Init must come
 * first, and only once the icon and its bar hang below this object, since it finds them by name.
 * From then on OnFrame compares the end time with the clock, switches a source's icon or removes
 * any other monster whose time is over, and about once a second works out the recovered health,
 * which goes to the bar and back into the HidenBossInfo that PveController holds.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A monster on the campaign's map: he recovers, warns before he leaves, and is gone when his time is over. Those of the sources sleep instead.</summary>
public sealed class CampaignBoss : Component
{
    private const long TIMEOUT_WARNING_TIME_TOLERANCE = 300;

    private SceneObject? bossObj, timeoutWarningObj, progressBarColor;
    private CampaignBossProgressBar? bar;
    /// <summary>
    /// _leftHP is the health at the moment kept in since, not the health on show; only Init and
    /// SetLeft change the two.
    /// </summary>
    private long endTime, _leftHP, _totalHP, since;
    private int bossType, bossId, slotId, recoverTime;
    private double lastUpdateTime;
    private bool showTimeoutWarning;
    private bool? sleeps;

    public void Init(int bossId, int slotId, long endTime, long leftHP, long totalHP, int bossType)
    {
        (this.bossId, this.slotId, this.endTime, this.bossType, lastUpdateTime, showTimeoutWarning, sleeps) = (bossId, slotId, endTime, bossType, 0, false, null);
        (_leftHP, _totalHP, since) = (leftHP, totalHP, GameMain.unixtime);
        // The id here is a chapter's: it finds the HidenBossInfo, whose level names the boss row
        // with the recovery time. A gap anywhere along the way gives 0.
        recoverTime = GameMain.GdsManager.GetGds<GDS_PveBoss>()?.GetItemById(
            GameMain.GdsManager.GetGds<GDS_PveLevel>()?.GetItemById(Known?.curLevelID ?? 0)?.BOSS_ID ?? 0)?.RECOVER_TIME ?? 0;
        bossObj = Object.Child("ChapterBoss_" + Text(bossId));
        bar = bossObj?.Child("BossProgressBar")?.Get<CampaignBossProgressBar>();
        bar?.Init(endTime, leftHP, totalHP, bossType);
        progressBarColor = bossObj?.Child("BossProgressBar/BossProgressBarColor");
        timeoutWarningObj = bossObj?.Child("BossProgressBar/LeftTimeObj/tishi_boss");
        timeoutWarningObj?.Active = false;
        if (leftHP < 1 || totalHP < 1) Object.Destroy();
    }

    private HidenBossInfo? Known => PveController.Instance.GetHidenBossItemData(bossId);

    /// <summary>Sets the health that the monster has left; from now on it recovers from there.</summary>
    public void SetLeft(long left, long whole)
    {
        (_leftHP, _totalHP, since) = (left, whole, GameMain.unixtime);
        SetHiddenBossLeftHP(left);
        bar?.SetProgress(left, whole);
    }

    public void SetCurProgress(int bossId, long current, long total)
    {
        if (current < 1 || total < 1) Object.Destroy();
        else bar?.SetProgress(current, total);
    }

    public void SetHiddenBossLeftHP(long leftHP) => Known?.curHP = leftHP;

    protected override void OnFrame()
    {
        var left = endTime - GameMain.unixtime;
        if (bossType == Constant.PveType.SOURCEBOSS)
        {
            // Null after Init differs from both answers, so the first frame sends the icon its
            // state.
            if (sleeps != left > 0)
            {
                sleeps = left > 0;
                bossObj?.Send(left > 0 ? "IconGray" : "IconNormal");
                progressBarColor?.Active = left <= 0;
            }
        }
        else if (left <= 0)
        {
            // Destroying the object frees no slot, so the slot is given up here for another
            // monster.
            GameMain.Instance.getCampaignMapController()?.DeleteBossSlot(slotId);
            Object.Destroy();
            return;
        }
        if (!showTimeoutWarning && left <= TIMEOUT_WARNING_TIME_TOLERANCE)
        {
            showTimeoutWarning = true;
            timeoutWarningObj?.Active = true;
        }
        if (Stage.Current.Clock.Now - lastUpdateTime <= 1) return;
        lastUpdateTime = Stage.Current.Clock.Now;
        // Reckoned each time from the stored start, so health already shown as recovered is not
        // counted again.
        var shown = CampaignRules.Health(_leftHP, _totalHP, since, GameMain.unixtime, recoverTime);
        SetCurProgress(0, shown, _totalHP);
        SetHiddenBossLeftHP(shown);
    }
}
