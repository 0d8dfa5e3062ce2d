/*
 * Lets the player pick the league that the leaderboard shows. OnPush gets the leagues from
 * SeasonLeagueMgr and remembers the marked one; a click on a row comes in through
 * handleItemAction, which moves the mark. The choice stays within the menu until OnOk writes it to
 * CurShowLeague and sends a notice. Closing with the other button changes neither.
 */
namespace Highmarch.Client;

/// <summary>Which league shall be shown.</summary>
public sealed class SwitchLeagueMenu : PopMenu, IEventHandler
{
    public Button btnOk = null!;
    public Label lFrame = null!;
    public ScrollList scrollList = null!;
    public LeagueListItem itemTemplate = null!;

    private SeasonLeagueMgr.LeagueListItemData? m_SelectedData;

    public override void Init()
    {
        base.Init();
        scrollList.Init(itemTemplate);
        // The rows report a choice to this delegate and do nothing without it.
        scrollList.itemDelegate = this;
        lFrame.setBackground("Quest_kuang2", TextureType.DECORATION);
        btnOk.changeToBlueNew();
        (btnOk.txt, btnOk.OnClick) = (Datas.getArString("Common.OK_Button"), OnOk);
        btnClose?.OnClick = close;
        title?.txt = Datas.getArString("AVA.LeagueLeaderboard_LeagueList");
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var leagues = SeasonLeagueMgr.Instance.GetLeagueListForShow();
        // No marked league gives null, and OK then just closes the menu unless one is chosen.
        m_SelectedData = leagues.Find(league => league.bSelected);
        scrollList.SetData(leagues);
        scrollList.ResetPos();
    }

    public void handleItemAction(string action, object? param)
    {
        if (action != Constant.Notice.SelectLeague || param is not SeasonLeagueMgr.LeagueListItemData chosen) return;
        // The old mark is cleared before the new one is set. If the same league is chosen twice,
        // both are one object, and the other order would leave it unmarked.
        m_SelectedData?.bSelected = false;
        (m_SelectedData, chosen.bSelected) = (chosen, true);
    }

    private void OnOk()
    {
        close();
        if (m_SelectedData is not { } chosen) return;
        // The league must be stored before the notice, which carries no data of its own.
        SeasonLeagueMgr.Instance.CurShowLeague = chosen.leagueLevel;
        MenuMgr.Instance.SendNotification(Constant.Notice.OnSelectLeagueOK, null);
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        btnOk.Draw();
        lFrame.Draw();
        scrollList.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollList.Clear();
    }
}
