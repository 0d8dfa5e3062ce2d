/*
 * Runs the great hunt's menu as a small stack of pages in a navigator of its own. The board is the
 * root, and the reward page is pushed over it on demand. OnPush keeps the event's data in
 * m_detailInfo, from which openReWardView later works out what to show. Update, FixedStep and
 * DrawItem hand on to the navigator, so a page lives only while it is in there.
 */
using static Highmarch.Client.EventCenterUtils;

namespace Highmarch.Client;

/// <summary>The board of the great hunt: what it is about and what it brings, and who has hurt the beast most.</summary>
public sealed class WorldBossEventMenu : HeadedMenu
{
    private const float FrameY = 130;

    public WorldBossEventDetail detail = null!;
    public EventAllRewardPage eventAllReward = null!;

    private NavigatorController nc = new();
    private HashObject m_detailInfo = new();

    public override void Init()
    {
        base.Init();
        nc = new();
        nc.Init();
        (detail.rect.X, eventAllReward.rect.X) = (0, 0);
        detail.Init();
        eventAllReward.Init(nc);
        detail.openReWardViewBtn.OnClick = openReWardView;
        nc.push(detail);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.setTitle(Datas.getArString("WorldBoss.Event_Title"));
        menuHead?.leftHandler = menuLeft;
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        PlaceFrame();
        // Any other param becomes an empty object, so that later look-ups by key still have
        // something to ask.
        m_detailInfo = param as HashObject ?? new();
        detail.Init(m_detailInfo, EventCenter.Instance.getCurBossEventCurPageList());
        MenuMgr.Instance.forceFinishSceneMessage();
    }

    private void PlaceFrame() => frameTop?.rect = frameTop.rect with { Y = FrameY };

    /// <summary>What ranks and scores earn: told for all alike, or for the player's group.</summary>
    public void openReWardView()
    {
        // Opens only from the board at rest. With two pages in the navigator, or one still moving,
        // a further tap does nothing.
        if (!nc.isNormaState || nc.uiNumbers > 1) return;
        var group = GetGroupRewardsFromGroupInfo(GetUserGroupInfoFromEvent(m_detailInfo));
        eventAllReward.MenuHead = menuHead;
        // Ranks and scores fall back separately: with "rankReward" but no "scoreReward", ranks
        // come from the event's config and scores from the player's group.
        eventAllReward.ResetAndShowAll(
            m_detailInfo["rankReward"] is { } ranks ? GetGroupRewardsFromRewardConfig(ranks) : group,
            m_detailInfo["scoreReward"] is { } scores ? GetGroupRewardsFromScoreRewards(scores) : group, RankType.ScoreType);
        nc.push(eventAllReward);
    }

    public void menuLeft()
    {
        if (!nc.isNormaState) return;
        // Two pages mean the rewards lie on top, so only they are popped; with the board alone the
        // whole menu goes.
        if (nc.uiNumbers > 1)
        {
            PlaceFrame();
            nc.pop();
        }
        else MenuMgr.Instance.PopMenu("WorldBossEventMenu");
    }

    public override NavigatorController? getmyNacigator() => nc;

    public override bool OnBackButton()
    {
        // False only for the board alone and at rest. While a page moves the press counts as
        // handled, though menuLeft then does nothing.
        if (nc.uiNumbers < 2 && nc.isNormaState) return false;
        menuLeft();
        return true;
    }

    public override void Update()
    {
        base.Update();
        nc.u_Update();
    }

    public override void FixedStep() => nc.u_FixedUpdate();
    public override void DrawItem() => nc.DrawItems();

    public override void OnPopOver()
    {
        nc.pop3Root();
        detail.Clear();
        eventAllReward.Clear();
        base.OnPopOver();
    }
}
