/*
 * Holds the merchant's two shops behind a tool bar and lets the player leave him. OnPush keeps the
 * event point and has the selected page load its offers for it; choosing another tab does the same
 * for that page. Only the selected page is updated and drawn. Leaving is confirmed first, then
 * told to the server, and the expedition moves on when the reply comes.
 */
namespace Highmarch.Client;

/// <summary>A merchant on the road: finds for the expedition's coins, items for gems. He moves on when the player says good-bye.</summary>
public sealed class MistExpeditionSceneMenuMerchantEvent : HeadedMenu
{
    /// <summary>
    /// The top edge of the background below the tabs; frameTop sits one higher, at 145, so the two
    /// overlap.
    /// </summary>
    private const int TabsLow = 146;

    public string langKey_menuTitle = "", langKey_exitTips = "", langKey_exitBtn = "";
    public string[] langKey_toolBarNameArr = [];
    public Label imageBG = null!;
    public ToolBar toolBar = null!;
    public MistExpeditionSceneMenuMerchantEventCoinShop coinShop = null!;
    public MistExpeditionSceneMenuMerchantEventGemsShop gemsShop = null!;
    public Button exitBtn = null!;

    private int eventPointId;

    private static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();
    /// <summary>
    /// Index 0 is the coin page and every other index the gems page, so the names in
    /// langKey_toolBarNameArr must come in that order.
    /// </summary>
    private MistMerchantPage currentUI => toolBar.selectedIndex == 0 ? coinShop : gemsShop;

    public override void Init()
    {
        base.Init();
        menuHead?.btn_back?.setNorAndActBG("button_back2_normal", "button_back2_down");
        coinShop.Init();
        gemsShop.Init();
        // Taken off while the tool bar is set up, so that an index change during setup cannot load
        // a page before OnPush has given an event point.
        toolBar.indexChangedFunc = null;
        toolBar.Init();
        toolBar.toolbarStrings = [.. langKey_toolBarNameArr.Select(Datas.getArString)];
        toolBar.indexChangedFunc = ShowToolBarPage;
        exitBtn.txt = Datas.getArString(langKey_exitBtn);
        exitBtn.OnClick = OnExitBtnClick;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        bgStartY = TabsLow;
        frameTop?.rect = new(0, TabsLow - 1, 640, 46);
        eventPointId = _Global.INT32(param);
        menuHead?.setTitle(Datas.getArString(langKey_menuTitle));
        // Must follow the assignment of eventPointId, which the page uses for its request.
        ShowToolBarPage(toolBar.selectedIndex);
    }

    public void ShowToolBarPage(int index) => currentUI.SetData(eventPointId);

    public override void handleNotification(string? type, object? body)
    {
        if (type == "UpdateItem") menuHead?.l_gem?.txt = _Global.NumFormat(Payment.Instance.DisplayGems);
    }

    public void OnExitBtnClick() => MistExpeditionMenuManager.PopupConfirmDialog("", langKey_exitTips, _ =>
    {
        // Both stores of offers are emptied before the exit is sent, so this merchant's goods are
        // not taken for those of the next. Saying no only closes the dialog.
        Expedition.MistExpeditionShopPayDicClear();
        Expedition.MistExpeditionShopCoinDicClear();
        VeskNet.reqMistExpeditionEventMerchantExit(eventPointId, _ =>
        {
            // The dialog goes first, then MoveOn gets this menu's name.
            MistExpeditionMenuManager.CloseDialog();
            Expedition.MoveOn(menuName);
        }, null);
    }, _ => MistExpeditionMenuManager.CloseDialog());

    public override void Update()
    {
        base.Update();
        toolBar.Update();
        currentUI.Update();
    }

    public override void DrawItem()
    {
        imageBG.Draw();
        currentUI.Draw();
        frameTop?.Draw();
        toolBar.Draw();
        exitBtn.Draw();
    }

    public override void OnPopOver()
    {
        // Both pages are cleared, not just the selected one, as the player may have filled each of
        // them.
        coinShop.OnPop();
        gemsShop.OnPop();
        base.OnPopOver();
    }
}
