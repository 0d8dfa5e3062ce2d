/*
 * Runs a stack of pages on the navigator nc: the start page at the bottom, and over it the
 * alliance list, the detail of one alliance or the founding form. Buttons carry an action name as
 * their click parameter, and buttonHandler turns it into a page change, a letter or a request to
 * the server. A click in the list arrives through handleItemAction, which remembers the alliance
 * in forJoinAlliance for the later join request or letter. Founding words are taken from
 * UnsentLetters in Init and handed back by KeepWords, which Clear calls.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The tab of a ruler without an alliance: he looks for one and asks to join, or founds his own.</summary>
public sealed class AllianceInfo1 : BaseAllianceTab, IEventHandler
{
    public const string Create = "INFO_CREAT", Join = "INFO_JOIN";
    private const string RequestJoin = "INFO_REQ_JOIN", SendMail = "INFO_SEND_MAIL", RequestCreate = "INFO_REQ_CREAT";
    private const string Founding = "founding";
    private const int LINE_V = 95;

    public Info1_Main infoCon = null!;
    public JoinAllianceDes info_l_tip = null!;
    public Button info_tb_join = null!, info_tb_creat = null!, info_btn_join = null!, info_btn_creat = null!;
    public Label info_l_joinTitle = null!, info_l_joinContent = null!, info_l_creatTitle = null!, info_l_creatContent = null!, info_l_errorTip = null!;

    public AlliancesListPage alliancesListPage = null!;
    public Button alc_btn_back = null!;
    public Label alc_l_title = null!;

    public ComposedUIObj allianceDetailCon = null!;
    public AllianceDetail ald_detail = null!;
    public Button ald_btn_join = null!, ald_btn_msgLeader = null!;
    public RectF m_rectForCenter, m_rectForL, m_rectForR;

    public ComposedUIObj allianceCreatCon = null!;
    public Label aln_l_bg1 = null!, aln_l_name = null!, aln_l_desc = null!, aln_l_language = null!;
    public InputText aln_it_name = null!, aln_it_desc = null!;
    public Button aln_it_language_btn = null!, aln_btn_creat = null!;

    private JoinAllianceDes? clone_info_l_tip;
    /// <summary>
    /// The alliance last opened in the detail page; null until one was opened, and then a join
    /// request does nothing.
    /// </summary>
    private AllianceVO? forJoinAlliance;

    /// <summary>Whether the first page is in front, without another one over it.</summary>
    public bool IsRoot => nc is null or { uiNumbers: < 2, isNormaState: true };

    public override void Init()
    {
        base.Init();
        alliancesListPage.Init(this);
        alliancesListPage.onGoBackClick = () => nc?.pop();
        foreach (var page in (ComposedUIObj[])[infoCon, allianceDetailCon, allianceCreatCon]) page.Init();
        // The pages take the tab's height, so rect must have its final size before Init.
        foreach (var page in (UIObject[])[infoCon, alliancesListPage, allianceDetailCon, allianceCreatCon]) page.rect.Height = rect.Height;

        // A repeated Init releases the former copy first; on the first run the field is still
        // null.
        TryDestroy(clone_info_l_tip);
        // The copy is what gets moved, laid out and put on the page, so these settings are not
        // made on info_l_tip itself.
        clone_info_l_tip = Copies.Of(info_l_tip);
        clone_info_l_tip.Init();
        (clone_info_l_tip.rect.Y, clone_info_l_tip.rect.Width) = (-15, rect.Width);
        clone_info_l_tip.SetLayout("AllianceMenu");
        Fill(infoCon, clone_info_l_tip, info_tb_join, info_tb_creat, info_l_joinTitle, info_l_joinContent,
            info_l_creatTitle, info_l_creatContent, info_l_errorTip, info_btn_join, info_btn_creat);
        ald_detail.Init();
        // The back button and the title label are added to this page and to the founding page.
        // There is one label for both, which is why updateTitle sets its text again whenever the
        // top page changes.
        Fill(allianceDetailCon, alc_btn_back, alc_l_title, ald_detail, ald_btn_join, ald_btn_msgLeader);
        Fill(allianceCreatCon, alc_btn_back, alc_l_title, aln_l_bg1, aln_l_name, aln_it_name, aln_l_desc, aln_it_desc, aln_btn_creat, aln_l_language, aln_it_language_btn);

        aln_it_language_btn.OnClick = static () => MenuMgr.Instance.PushMenu("AllianceLanguageMenu", 0, "trans_zoomComp");
        alc_btn_back.OnClick = () => nc?.pop();
        FormFields.Init(aln_btn_creat, aln_it_name, aln_it_desc);
        aln_it_name.maxChar = Limits.LongestName;
        aln_it_desc.setKeyboardMultiLine();
        // Brings back what KeepWords stored under the same kind; without a stored draft both
        // fields start empty.
        var begun = UnsentLetters.Take("", kind: Founding);
        (aln_it_name.txt, aln_it_desc.txt) = (begun?.Subject ?? "", begun?.Body ?? "");
        // The start page must be the first one pushed, because IsRoot counts fewer than two pages
        // as the root. The navigator has to exist by now.
        nc!.push(infoCon);
        initData();
    }

    private static void Fill(ComposedUIObj page, params UIObject[] parts)
    {
        foreach (var part in parts) page.addUIObject(part);
    }

    private void initData()
    {
        foreach (var (widget, key) in ((SimpleUIObj, string)[])
        [
            (info_l_joinTitle, "AllianceInfo.NoAlliance"), (info_l_joinContent, "Alliance.JoinAlliance_Button"), (info_l_creatTitle, "AllianceInfo.StartOwn"),
            (info_l_creatContent, "AllianceInfo.LeadOwn"), (info_l_errorTip, "AllianceInfo.EmbassyRequired"), (ald_btn_join, "Alliance.RequestJoin_Button"),
            (ald_btn_msgLeader, "Alliance.MessageLeader"), (aln_btn_creat, "Alliance.CreateAlliance_button"), (aln_l_name, "Common.Name"), (aln_l_desc, "Common.Description"),
            (aln_l_language, "Alliance.Language"), (aln_it_language_btn, "Alliance.Setting"),
        ]) widget.txt = Datas.getArString(key);
        // Several buttons may share one action, such as the two that open the founding form. The
        // parameter of ald_btn_join is only a first value: gotoAllianceDetail replaces it for each
        // alliance.
        foreach (var (button, action) in ((Button, string)[])
            [(info_tb_creat, Create), (info_btn_creat, Create), (info_tb_join, Join), (info_btn_join, Join),
                (ald_btn_join, RequestJoin), (ald_btn_msgLeader, SendMail), (aln_btn_creat, RequestCreate)])
            (button.OnClickWithParam, button.clickParam) = (buttonHandler, action);
    }

    /// <summary>Shows how an alliance is founded or joined. Without an embassy nobody founds one.</summary>
    public void setEmbassLevel(int lv)
    {
        // Each lower part is placed from its upper partner and not from its own position, so
        // repeated calls do not push it further down. An upper part at 100 puts the lower one at
        // 195.
        foreach (var (lower, upper) in ((UIObject, UIObject)[])[(info_l_creatContent, info_l_joinContent), (info_l_creatTitle, info_l_joinTitle), (info_btn_creat, info_btn_join)])
            lower.rect.Y = upper.rect.Y + LINE_V;
        // At level 0 the founding parts vanish and the embassy hint appears; from level 1 on it is
        // the other way round. The joining parts stay as they are.
        foreach (var part in (UIObject[])[info_l_creatContent, info_l_creatTitle, info_tb_creat, info_btn_creat]) part.SetVisible(lv > 0);
        info_l_errorTip.SetVisible(lv < 1);
        ald_detail.setXY(25, 62);
        ald_detail.setRectHeight(680);
    }

    /// <summary>
    /// Opens a page by its action name, for the buttons here and for callers outside; null or an
    /// unknown name changes nothing.
    /// </summary>
    public void pushSubmenu(string? name)
    {
        if (name == Create) nc?.push(allianceCreatCon);
        else if (name == Join) nc?.push(alliancesListPage);
    }

    private void buttonHandler(object? clickParam)
    {
        // A parameter that matches no case is ignored. The detail page relies on this when it
        // gives its join button an empty action.
        switch (_Global.GetString(clickParam))
        {
            case Create or Join: pushSubmenu((string)clickParam!); break;
            case RequestJoin when forJoinAlliance != null:
                VeskNet.reqJoinAlliance(Datas.getArString("HtmlAllianceRequest.SendRequest"),
                    forJoinAlliance.allianceId, Datas.getArString("HtmlAllianceRequest.InterestInJoining"),
                    onRequestJoin);
                break;
            case SendMail:
                EmailMenu.Write(forJoinAlliance?.leaderName);
                break;
            case RequestCreate:
                // The input is closed before Plan reads the fields, so the request carries what
                // they hold after that.
                InputText.closeActiveInput();
                // One snapshot serves both the request and the answer, so the draft forgotten on
                // success is the one that was sent, even if the fields have changed since.
                var plan = Plan;
                Alliance.Instance.reqCreateAlliance(plan.Subject, plan.Body, GameMain.Instance.getCurCityId(), () => onCreateSucess(plan));
                break;
        }
    }

    /// <summary>
    /// True means that the player has become a member at once, so his data is fetched again;
    /// otherwise only a request was left. The alliance screen closes in both cases.
    /// </summary>
    private void onRequestJoin(bool isDirectLogin)
    {
        if (isDirectLogin)
        {
            MenuMgr.Instance.PushMessage(Datas.GetFormattedString("AllianceJoin.toaster", _Global.Plain(forJoinAlliance?.name)));
            UpdateSeed.Instance.update_seed_ajax_Force();
        }
        else MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.Alliance_RequestJoin"));
        MenuMgr.Instance.PopMenu("AllianceMenu");
    }

    /// <summary>Name and description of the alliance that he is about to found.</summary>
    private LetterDraft Plan => new("", aln_it_name.txt, aln_it_desc.txt);

    /// <summary>Something may call him away, or the city lacks what it takes.</summary>
    public void KeepWords()
    {
        // A draft is kept as soon as one of the two fields has text; only a form empty in both is
        // skipped.
        if (Plan is { } plan and not { Subject: "", Body: "" }) UnsentLetters.Keep(plan, Founding);
    }

    /// <summary>
    /// Besides the draft, the fields are emptied too. Otherwise the KeepWords call in Clear would
    /// store the words of an alliance that already exists.
    /// </summary>
    private void onCreateSucess(LetterDraft plan)
    {
        UnsentLetters.Forget(plan);         // he may have left the page before the answer came
        MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.Alliance_CreateSucess"));
        (aln_it_name.txt, aln_it_desc.txt) = ("", "");
        AllianceMenu.OnCreateNewAllianceOK();
        UpdateSeed.Instance.update_seed_ajax();
    }

    public void handleItemAction(string action, object? param)
    {
        if (action == AllianceInfoItem.Next && param is AllianceVO alliance) gotoAllianceDetail(alliance);
    }

    private void gotoAllianceDetail(AllianceVO avo)
    {
        forJoinAlliance = avo;
        nc?.push(allianceDetailCon);
        // Reads the top page of the navigator, so it has to follow the push.
        updateTitle();
        ald_detail.setAllianceInfo(avo);
        // When set, joining goes through a request, so there are two buttons, left and right. When
        // not set, the message button is hidden and the join button moves to the centre.
        var asks = avo.joinCheckMode;
        // A request already made goes before the other two texts, whatever the mode of the
        // alliance.
        ald_btn_join.txt = Datas.getArString(avo.IsAsked ? "AllianceInfo.HasAsked" : asks ? "Alliance.RequestJoin_Button" : "AllianceInfo.JoinAlliance");
        ald_btn_join.rect = asks ? m_rectForL : m_rectForCenter;
        ald_btn_msgLeader.SetVisible(asks);
        ald_btn_msgLeader.rect = m_rectForR;
        ald_btn_msgLeader.changeToBlueNew();
        var allowed = AllianceInfoItem.MeetsTerms(avo) && !avo.IsAsked;
        if (allowed) ald_btn_join.changeToBlueNew(); else ald_btn_join.changeToGreyNew();
        // Grey is only a look and the button still reports clicks. The empty action is what stops
        // it, for a player who is too weak or has already asked; it must be set each time, since
        // the button is used for one alliance after another.
        ald_btn_join.clickParam = allowed ? RequestJoin : "";
    }

    /// <summary>The language of the alliance that is about to be founded.</summary>
    public void RefreshLanguage(int selectId) => aln_it_language_btn.txt = AllianceLanguageItem.NameOf(selectId);

    public void UpdateAllianceRankList() => alliancesListPage.alc_gotoPage(1);

    public override void updateTitle()
    {
        // The start page has no title label, so the text is left alone when it is on top.
        var top = nc?.topUI;
        if (top == alliancesListPage) alc_l_title.txt = Datas.getArString("AllianceInfo.BrowseAlliance");
        else if (top == allianceDetailCon) alc_l_title.txt = Datas.getArString("Alliance.AllianceInfo");
        else if (top == allianceCreatCon) alc_l_title.txt = Datas.getArString("AllianceInfo.CreateAlliance");
    }

    public override void pushedFunc(NavigatorController nc, UIObject? prevObj)
    {
        // The list is told only when it is the page now on top, not when another page covers it.
        if (nc.topUI == alliancesListPage) alliancesListPage.OnPush();
        updateTitle();
    }

    public void Clear()
    {
        // Comes first, while the input fields still hold what the player typed.
        KeepWords();
        foreach (var page in (ComposedUIObj[])[infoCon, allianceDetailCon, allianceCreatCon]) page.newComponent?.Clear();
        alliancesListPage.Clear();
        clone_info_l_tip?.Clear();
        TryDestroy(clone_info_l_tip);
        clone_info_l_tip = null;
    }
}
