/*
 * Lists all alliances with search, ranking and pages, and opens one of them on a page of its own.
 * Init gathers the list's parts in mainCon and pushes it as the first page of nc; handleItemAction
 * pushes allianceDetailCon over it. Drawing, and going back from the details, are left to the base
 * class. Init loads nothing: the list stays empty until showAllianceList is called.
 */
using System.Collections;

namespace Highmarch.Client;

/// <summary>All alliances, for a member of one: he can look at them and write to their leaders.</summary>
public sealed class AlliancesTab : BaseAllianceTab, IEventHandler
{
    public ComposedUIObj mainCon = null!;
    public AllianceDetailCon2 allianceDetailCon = null!;
    public Label l_bg1 = null!, l_bg2 = null!, alc_l_t1 = null!, alc_l_t2 = null!, alc_l_t4 = null!, alc_l_t5 = null!, alc_l_warning = null!;
    public ScrollList alc_sv_scroll = null!;
    public AllianceInfoItem alc_sv_sitem = null!;
    public Button4Page alc_sv_b4g = null!;
    public AllianceSearchBar asbar = null!;
    public Button swithBtn = null!;

    private string searchStr = "";
    /// <summary>
    /// The alliance opened last, kept for send_message; null until one has been opened.
    /// </summary>
    private AllianceVO? detailAlliance;

    public override void Init()
    {
        nc = new();
        nc.Init();
        Alliance.Instance.RankType = Constant.AllianceRankType.LEVEL;
        mainCon.Init();
        asbar.Init();
        (asbar.callback_x, asbar.callback_search) = (callback_x, callback_search);
        alc_sv_scroll.Init(alc_sv_sitem);
        alc_sv_scroll.itemDelegate = this;
        alc_sv_b4g.Init();
        alc_sv_b4g.pageChangedHandler = alc_gotoPage;
        swithBtn.OnClick = AllianceRanking.Choose;
        allianceDetailCon.Init();
        allianceDetailCon.btn_send.OnClick = send_message;
        allianceDetailCon.nav_head.controller = nc;
        (alc_l_t1.txt, alc_l_t2.txt, alc_l_t4.txt) = (Datas.getArString("Common.NO_"), Datas.getArString("Alliance.AllianceNameAndOwner"), Datas.getArString("Alliance.Members"));
        alc_l_warning.SetVisible(false);
        foreach (var part in (UIObject[])[l_bg1, l_bg2, asbar, swithBtn, alc_l_t1, alc_l_t2, alc_l_t4, alc_l_t5, alc_sv_scroll, alc_l_warning, alc_sv_b4g])
            mainCon.addUIObject(part);
        // With this page alone on the stack, OnBackButton returns false and the screen closes;
        // with the details on top it goes back here.
        nc.push(mainCon);
    }

    /// <summary>Shows the list of alliances from its first page, without a search.</summary>
    public void showAllianceList()
    {
        // The bar and searchStr are emptied together, or the bar would show a search that the list
        // no longer follows.
        asbar.Empty();
        searchStr = "";
        alc_gotoPage(1);
    }

    /// <summary>
    /// searchStr goes with each request, so turning pages stays within the search. The answer
    /// brings both the rows and the page numbers for the buttons.
    /// </summary>
    private void alc_gotoPage(int page) => Alliance.Instance.reqAllianceGetOtherInfO(Alliance.Instance.RankType, page, searchStr, (result, list) =>
    {
        AllianceRanking.Show(list, alc_sv_scroll, alc_l_warning);
        alc_sv_b4g.setPages(_Global.INT32(result["currentPage"]), _Global.INT32(result["noOfPages"]));
    });

    private void callback_x()
    {
        // Reloads only if a search was in force.
        if (searchStr != "") showAllianceList();
    }

    private void callback_search()
    {
        searchStr = asbar.getSearchText();
        alc_gotoPage(1);
    }

    public void handleItemAction(string action, object? param)
    {
        if (action != AllianceInfoItem.Next || param is not AllianceVO alliance) return;
        detailAlliance = alliance;
        // Pushed first, so the stack already holds the details when the header updates its back
        // button.
        nc!.push(allianceDetailCon);
        allianceDetailCon.nav_head.updateBackButton();
        allianceDetailCon.detail.setAllianceInfo(alliance);
    }

    private void send_message() => AllianceMail.Write("Alliance.MessageLeader", detailAlliance?.hostUserId ?? 0, detailAlliance?.hostGenderAndName);

    public override void Update()
    {
        base.Update();
        // Read at each update, to follow a change of ranking.
        alc_l_t5.txt = AllianceRanking.Title;
    }

    public void Clear()
    {
        alc_sv_scroll.Clear();
        mainCon.newComponent?.Clear();
    }
}
