/*
 * Runs the entrance screen with its four tabs: details, ranking, shop and exchange. Init readies
 * the pages and the tool bar; OnPush and every tab change go through ShowToolBarPage, which makes
 * one page current and lets it load its data. Update and DrawItem then serve that page alone. The
 * details page gets UpdateLock as a callback, so the locks appear once it knows that an expedition
 * is under way. FollowRounds asks the server again when the round has run out.
 */
namespace Highmarch.Client;

/// <summary>The way into the mist: what waits there and how often, who came furthest, and what coins and gems bring.</summary>
public sealed class MistExpeditionMenu : HeadedMenu
{
    private const int TabsLow = 146, Ranking = 1, AskAgain = 5;

    public string langKey_menuTitle = "";
    public string[] langKey_toolBarStrArr = [];
    public Label imageBG = null!, mistExpeditionLock = null!, mistExpeditionCoinLock = null!;
    public ToolBar toolBar = null!;
    public MistExpeditionMenuDetailInfo mistExpeditionMenuDetailInfo = null!;
    public MistExpeditionMenuLeaderBoard mistExpeditionMenuLeaderBoard = null!;
    public MistExpeditionMenuShop mistExpeditionMenuShop = null!;
    public MistExpeditionMenuExchange mistExpeditionMenuExchange = null!;

    /// <summary>
    /// The order must match the tool bar's indices and the cases in ShowToolBarPage, since a tab's
    /// index picks its page here.
    /// </summary>
    private UIObject[] tabUI = [];
    private UIObject? currentUI;
    private long askNextAt;

    public override void Init()
    {
        base.Init();
        tabUI = [mistExpeditionMenuDetailInfo, mistExpeditionMenuLeaderBoard, mistExpeditionMenuShop, mistExpeditionMenuExchange];
        foreach (var page in tabUI) page.Init();
        InitToolBar();
        currentUI = mistExpeditionMenuDetailInfo;
    }

    private void InitToolBar()
    {
        // No handler is set while the bar is being filled, so a change of index during the setup
        // cannot load a page.
        toolBar.indexChangedFunc = null;
        toolBar.Init();
        toolBar.toolbarStrings = [.. langKey_toolBarStrArr.Select(Datas.getArString)];
        toolBar.indexChangedFunc = OnTabIndexChanged;
    }

    public void OnTabIndexChanged(int index) => ShowToolBarPage(index);

    public void ShowToolBarPage(int index)
    {
        currentUI = tabUI[index];
        // The tabs after the ranking, shop and exchange, show the "wild" place during an
        // expedition; otherwise null is passed.
        ShowPlace(index > Ranking && MistExpeditionManager.GetInstance().IsMistExpeditionContinue() ? "wild" : null);
        switch (toolBar.selectedIndex)
        {
            case 0: mistExpeditionMenuDetailInfo.SetData((Action)UpdateLock); break;
            case 1: mistExpeditionMenuLeaderBoard.SetData(); break;
            case 2: mistExpeditionMenuShop.SetData(); break;
            case 3: mistExpeditionMenuExchange.SetData(); break;
        }
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        bgStartY = TabsLow;
        frameTop?.rect = new(0, TabsLow - 1, 640, 46);
        menuHead?.setTitle(Datas.getArString(langKey_menuTitle));
        // The locks are hidden before the page is shown, because the details page may call
        // UpdateLock from within SetData and its result must stand.
        foreach (var locked in new[] { mistExpeditionLock, mistExpeditionCoinLock }) locked.SetVisible(false);
        ShowToolBarPage(toolBar.selectedIndex);
        askNextAt = GameMain.unixtime + AskAgain;
        MistExpeditionMapController.PaintAhead();
    }

    /// <summary>While an expedition is under way nobody trades before the mist.</summary>
    public void UpdateLock()
    {
        if (!MistExpeditionManager.GetInstance().IsMistExpeditionContinue()) return;
        foreach (var locked in new[] { mistExpeditionLock, mistExpeditionCoinLock }) locked.SetVisible(true);
    }

    public override void Update()
    {
        base.Update();
        toolBar.Update();
        currentUI?.Update();
        FollowRounds();
    }

    /// <summary>Each round brings a new ticket, and other goods.</summary>
    private void FollowRounds()
    {
        var (expedition, now) = (MistExpeditionManager.GetInstance(), GameMain.unixtime);
        // An end of 0 means that no round is known, so nothing is asked. With an end of 1000 and
        // the menu opened at 998, the first request goes out at 1003 and the next at 1008, if the
        // end has not moved on by then.
        if (expedition.GetExpeditionRefreshTime() is var end && (end == 0 || now < end) || now < askNextAt) return;
        askNextAt = now + AskAgain;
        var show = WhileOpen(() => ShowToolBarPage(toolBar.selectedIndex));
        expedition.RequestMistExpeditionEntranceInfo(_ => show());
    }

    public override void DrawItem()
    {
        imageBG.Draw();
        currentUI?.Draw();
        frameTop?.Draw();
        toolBar.Draw();
        // The locks are drawn last so that they lie over the page and the tool bar.
        mistExpeditionLock.Draw();
        mistExpeditionCoinLock.Draw();
    }

    public override void OnPopOver()
    {
        mistExpeditionMenuLeaderBoard.OnPop();
        mistExpeditionMenuShop.OnPop();
        mistExpeditionMenuExchange.OnPop();
        base.OnPopOver();
    }
}
