/*
 * Holds two pages under a tab bar, the gifts for rolls and the ranking, and shows one at a time.
 * The WheelPages given to OnPush says which wheel it is and which pages it has; a missing page
 * gets a lock over its tab. ShowToolBarPage switches currentUI and makes the page fetch its data,
 * and Update and DrawItem then serve that page alone.
 */
namespace Highmarch.Client;

/// <summary>What the wheel brings beside its prizes: gifts for the number of rolls, and ranks.</summary>
public sealed class WheelGameMenu : HeadedMenu
{
    private const int Gifts = 0, Ranks = 1;

    public ToolBar toolBar = null!;
    public WheelGameTheCumulativeRewards m_wheelGameTheCumulativeRewards = null!;
    public WheelGameLeaderboard m_wheelGameLeaderboard = null!;
    /// <summary>The locks over tabs that this wheel doesn't have.</summary>
    public Label m_cumulativeLock = null!, ranKingLock = null!;

    private int wheelID;
    private bool m_cumulative, m_ranking;
    private UIObject currentUI = null!;

    public override void Init()
    {
        base.Init();
        toolBar.Init();
        toolBar.toolbarStrings = [Datas.getArString("WheelGame.TabGifts"), Datas.getArString("WheelGame.TabRanks")];
        toolBar.indexChangedFunc = ShowToolBarPage;
        foreach (var cover in (Label[])[m_cumulativeLock, ranKingLock]) (cover.useTile, cover.tile) = (true, TextureMgr.Instance.ElseIconSpt?.GetTile("Multi_city_Lock"));
        m_wheelGameTheCumulativeRewards.Init();
        m_wheelGameLeaderboard.Init();
        // Gives Update and DrawItem a page to work on even before a tab has been opened.
        currentUI = m_wheelGameTheCumulativeRewards;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        (wheelID, m_cumulative, m_ranking) = param as WheelPages ?? new(0, false, false);
        menuHead?.setTitle(Datas.getArString("WheelGame.PageTitle"));
        frameTop?.rect = new(0, 130, 640, 52);
        m_cumulativeLock.SetVisible(!m_cumulative);
        ranKingLock.SetVisible(!m_ranking);
        // Opens on the gifts if the wheel has them, otherwise on the ranks: WheelPages(1, false,
        // true) starts on tab 1. With neither, it is tab 1 too, but nothing is fetched.
        var tab = m_cumulative ? Gifts : Ranks;
        toolBar.SelectTab(tab);
        ShowToolBarPage(tab);
    }

    /// <summary>Shows a tab. What it holds is fetched anew each time.</summary>
    public void ShowToolBarPage(int index)
    {
        // A locked tab matches neither branch, so the page shown before stays and no request is
        // sent.
        if (index == Gifts && m_cumulative)
        {
            currentUI = m_wheelGameTheCumulativeRewards;
            m_wheelGameTheCumulativeRewards.SetData(wheelID);
        }
        else if (index == Ranks && m_ranking)
        {
            currentUI = m_wheelGameLeaderboard;
            m_wheelGameLeaderboard.SetData(wheelID);
        }
    }

    public override void Update()
    {
        base.Update();
        toolBar.Update();
        currentUI.Update();
    }

    public override void DrawItem()
    {
        toolBar.Draw();
        m_cumulativeLock.Draw();
        ranKingLock.Draw();
        currentUI.Draw();
    }

    public override void OnPopOver()
    {
        // Both pages are emptied, since the player may have opened each of them before closing.
        m_wheelGameTheCumulativeRewards.OnPop();
        m_wheelGameLeaderboard.OnPop();
        base.OnPopOver();
    }
}
