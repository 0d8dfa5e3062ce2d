/*
 * Shows two sets of items in one screen: the shop's, chosen by a bar of tabs, and the player's
 * own, chosen by a strip of pages. The first Init builds an ItemPage for each tab and page, and
 * OnPush picks what is shown first; then Update and DrawItem run the shown page alone. A waiting
 * label takes that page's place until the mystery chests are loaded. Notifications refresh, clear
 * or turn the pages, and OnPopOver clears them. The item for which the screen was opened is held
 * in m_selectedItemId, which both the order of rows and the highlight read.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The shop, and the player's things.</summary>
public sealed partial class InventoryMenu : ComposedMenu, IEventHandler, IGuidedMenu
{
    private const int ShopTab = 0, MyItemsTab = 1;
    private const string InventoryTabMemory = "InventoryTabMemory";

    /// <summary>The tabs of the shop, each with its badge for cut prices.</summary>
    private static readonly (string Label, int Category)[] ShopTabs =
        [("Common.Misc", Shop.GENERAL), ("Common.Speedup", Shop.SPEEDUP), ("Common.Combat", Shop.ATTACK), ("Common.Resources", Shop.PRODUCT), ("Common.Chest", Shop.CHEST)];

    /// <summary>
    /// The place in this array is the page's number, which is also remembered between visits.
    /// ChestPage is 5 because the chests stand sixth here, so a new entry before them must move
    /// that constant too.
    /// </summary>
    private static readonly (string Label, MyItems.Category Category)[] Pages =
    [
        ("Common.Misc", MyItems.Category.General), ("HeroHouse.RelicButton", MyItems.Category.Relic), ("Common.Speedup", MyItems.Category.Speed),
        ("Common.Combat", MyItems.Category.Attack), ("Common.Resources", MyItems.Category.Product), ("Common.Chest", MyItems.Category.Chest),
        ("Common.Buff", MyItems.Category.Buff), ("Common.Troops", MyItems.Category.Troops), ("Common.Gear", MyItems.Category.Gear),
        ("Common.Hero", MyItems.Category.Hero), ("Common.Exchange", MyItems.Category.Exchange),
    ];

    /// <summary>Items with a screen of their own.</summary>
    private static readonly IntIntervalUnion KeptElsewhere = new(
        [new(Constant.ItemId.Spear, Constant.ItemId.LastSpearBag), new(Constant.PassMission.ApItemId, Constant.PassMission.ApItemId)]);

    public ToolBar listbar = null!;
    /// <summary>All pages have lists like this one.</summary>
    public ScrollList itemList = null!;
    public InventoryObj itemTemplate = null!;
    public InventoryObj2 myItemTemplate = null!;
    public Label empty = null!, emptyBack = null!;
    /// <summary>
    /// Badges match ShopTabs by index, so there may be fewer of them than tabs but not more.
    /// </summary>
    public Label[] l_discount = [];

    private ItemPage[] shopPages = [], myPages = [];
    private readonly HashSet<int> selectedIdInShop = [], selectedIdInPack = [];
    /// <summary>
    /// While this is set, it is updated and drawn in place of the shown page.
    /// </summary>
    private LoadingLabelImpl? m_waitingLabel;
    private bool isRate;

    public ToolBar itemShop => titleTab!;
    /// <summary>Which page of the player's things is shown.</summary>
    public int Page { get; private set; }

    private static ISettings Store => Stage.Current.Services.Settings;
    private ItemPage Shown => selectedTab == ShopTab ? shopPages[listbar.selectedIndex] : myPages[Page];

    public override void Init()
    {
        base.Init();
        (m_waitingLabel, m_selectedItemId, isRate) = (null, -1, false);
        selectedIdInShop.Clear();
        selectedIdInPack.Clear();
        // The pages outlive a single opening: they are copied from the templates once and only
        // initialised again afterwards.
        if (shopPages.Length == 0) MakePages();
        foreach (var page in shopPages.Concat(myPages)) page.Init();
        listbar.Init();
        listbar.toolbarStrings = [.. ShopTabs.Select(tab => Datas.getArString(tab.Label))];
        listbar.indexChangedFunc = SelectTab;
        itemShop.toolbarStrings = [Datas.getArString("MainChrome.ShopTab_Title"), Datas.getArString("MainChrome.MyItemsTab_Title")];
        itemShop.indexChangedFunc = tab =>
        {
            Store.Set(InventoryTabMemory, tab);
            priv_stopFlashAnim();
        };
        InitTabPage();
        // InitTabPage has put the strip back where it stood; ShowTab then moves it only as far as
        // the chosen page's tab needs to be seen whole.
        SetMyItemPageTab(FirstPage());
        ShowTab();
        empty.txt = Datas.getArString("Common.NoItem");
        foreach (var badge in l_discount)
        {
            (badge.useTile, badge.tile) = (true, TextureMgr.Instance.IconSpt.GetTile("sale_king"));
            badge.SetVisible(false);
        }
    }

    /// <summary>Where the player was last, unless nothing is left there.</summary>
    private static int FirstPage()
    {
        var last = MyItems.Instance.GetMemoryTabPage();
        // A remembered page that still has rows is kept. If page 5 is empty and page 1 is the
        // first with rows, 1 is taken; if all are empty, 5 stays. A number out of range is
        // returned too, and SetMyItemPageTab ignores it.
        return last < 0 || last >= Pages.Length || !IsEmpty(last) ? last : Enumerable.Range(0, Pages.Length).FirstOrDefault(static page => !IsEmpty(page), last);
    }

    /// <summary>
    /// Leaves out the same items as MakePages does, so a page holding only items kept elsewhere
    /// counts as empty.
    /// </summary>
    private static bool IsEmpty(int page) => !MyItems.Instance.GetList(Pages[page].Category).Exists(static row => !KeptElsewhere.Contains(row.id));

    private void MakePages()
    {
        // Rows are passed as functions, which read the stores and m_selectedItemId when called,
        // not when the page is made. Forward sorts by a bool, and false comes before true: the
        // selected item leads, and the rest keep their order because OrderBy is stable.
        shopPages = [
            .. ShopTabs.Select(tab => new ItemPage(Copies.Of(itemList), itemTemplate, this,
                () => Forward(Shop.Instance.getArrayByType(tab.Category) ?? [], row => _Global.INT32(row["ID"]))))];
        myPages = [.. Pages.Select(page => new ItemPage(Copies.Of(itemList), myItemTemplate, this,
            () => Forward(MyItems.Instance.GetList(page.Category).Where(row => !KeptElsewhere.Contains(row.id)), row => row.id)))];
    }

    /// <summary>The item for which the screen was opened is the first.</summary>
    private IEnumerable<T> Forward<T>(IEnumerable<T> rows, Func<T, int> id) => m_selectedItemId < 1 ? rows : rows.OrderBy(row => id(row) != m_selectedItemId);

    /// <summary>Opens the shop's or the player's own things, on a page of the shop, with an item that heads its page.</summary>
    /// <param name="tab">0 for the shop, 1 for the player's things.</param>
    public static void Open(int tab, int? list = null, int? item = null, bool isRate = false) =>
        MenuMgr.Instance.PushMenu(nameof(InventoryMenu), new BagPage(tab, list, item, isRate));

    /// <param name="param">A <see cref="BagPage"/>, or nothing.</param>
    public override void OnPush(object? param)
    {
        MyItems.Instance.ReseaseNewItemList();
        MyItems.Instance.ResortShopList();
        base.OnPush(param);
        // Without a BagPage the defaults leave no item selected, and the tabs come from what was
        // remembered.
        var page = param as BagPage ?? new();
        (m_selectedItemId, isRate) = (page.Item ?? -1, page.IsRate);
        // The side is turned before the shop's own bar, since SelectTab looks at which side is
        // shown to decide whether to remember the tab.
        Turn(itemShop, page.Tab ?? Store.Get(InventoryTabMemory, ShopTab));
        Turn(listbar, page.List ?? Shop.Instance.GetMemoryTabPage());
        // Only a caller that names both the player's side and an item gets this. In the shop the
        // item merely heads its list, and the caller has to name the right tab.
        if (page is { Tab: MyItemsTab, Item: { } item }) ShowPageOf(item);
        menuHead?.rect.Height = 150;
        menuHead?.setTitle(Datas.getArString("Common.Inventory"));
        // The label has to exist before the next call, which during the tutorial clears it at
        // once; made afterwards, it would stay and hide the pages.
        m_waitingLabel = new();
        priv_getShopAndSetMystryChestData();
        // The player's own things don't wait for the shop, which may be closed.
        Shop.Instance.getShopData(GetShopList);
    }

    /// <summary>Turns the bar to a tab. A number that is no tab leaves it as it was.</summary>
    private static void Turn(ToolBar bar, int tab)
    {
        if (tab >= 0 && tab < bar.toolbarStrings.Length) bar.selectedIndex = tab;
    }

    /// <summary>Turns to the page of the player's things on which the item lies.</summary>
    private void ShowPageOf(int item)
    {
        // An item found on no page gives -1, which SetMyItemPageTab ignores, so the page chosen in
        // Init remains.
        SetMyItemPageTab(Array.FindIndex(Pages, page => MyItems.Instance.GetInventoryInfo(item, page.Category) != null));
        ShowTab();
    }

    private void priv_getShopAndSetMystryChestData()
    {
        // The callback looks the menu up when the chests arrive instead of holding this one, and
        // does nothing if none is found.
        if (FTEMgr.isFTERuning()) priv_onMystryChestLoadOK();
        else MystryChest.Instance.AddLoadMystryChestCallback(static () => (MenuMgr.Instance.getMenu(nameof(InventoryMenu)) as InventoryMenu)?.priv_onMystryChestLoadOK());
    }

    private void priv_onMystryChestLoadOK()
    {
        m_waitingLabel = null;
        // When the inventory is out of date, GetItemList runs twice: now, for what is known, and
        // again as the callback of the request.
        if (MyItems.Instance.NeedUpdate) MyItems.Instance.getInventoryData(GetItemList);
        GetItemList();
        GetShopList();
    }

    /// <summary>
    /// Requests nothing itself, in spite of its name; it only clears the player's pages. That makes
    /// it fit as the callback of an inventory request.
    /// </summary>
    public void GetItemList()
    {
        foreach (var page in myPages) page.Clear();
    }

    public void GetShopList()
    {
        foreach (var page in shopPages) page.Clear();
        updateTitleSaleIcon();
    }

    public override void OnPushOver()
    {
        base.OnPushOver();
        // The flag is used up here: when it is set, this opening clears it and doesn't save the
        // counts; otherwise the counts are saved.
        if (MyItems.Instance.IsShowItemChangeMsg) MyItems.Instance.IsShowItemChangeMsg = false;
        else MyItems.Instance.saveItemCoutDic();
        StartHighlight();
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        switch (type)
        {
            case Constant.Notice.UPDATE_ITEM:
                UpdateInventoryItemCount();
                menuHead?.updateGold();
                break;
            case Constant.Notice.updateDiscountInfo: updateTitleSaleIcon(); break;
            case Constant.Notice.PRICES_CHANGED: GetShopList(); break;
            case Constant.Notice.InventoryPage:
                // The page is chosen first, because SlideToTab works out its goal from Page.
                ChoosePage(_Global.INT32(body));
                SlideToTab();
                break;
        }
    }

    public void UpdateInventoryItemCount()
    {
        foreach (var page in shopPages.Concat(myPages)) page.Refresh();
    }

    public void SelectTab(int tab)
    {
        // A change of the shop's bar while the player's things are shown isn't remembered.
        if (selectedTab == ShopTab) Shop.Instance.SetMemoryTabPage(tab);
    }

    private void ChoosePage(int page)
    {
        // Only a page chosen this way is remembered. ShowPageOf calls SetMyItemPageTab directly,
        // so opening the screen for an item leaves the memory alone.
        MyItems.Instance.SetMemoryTabPage(page);
        SetMyItemPageTab(page);
    }

    /// <summary>
    /// A number out of range leaves the page as it was; callers rely on this for a failed search.
    /// </summary>
    public void SetMyItemPageTab(int page)
    {
        if (page >= 0 && page < Pages.Length) Page = page;
    }

    public void addSelectedId(bool inShop, int id) => Turned(inShop).Add(id);
    public void delSelectedId(bool inShop, int id) => Turned(inShop).Remove(id);
    /// <summary>Whether the item's row lies on its face and shows the description.</summary>
    public bool hasSelectedId(bool inShop, int id) => Turned(inShop).Contains(id);
    private HashSet<int> Turned(bool inShop) => inShop ? selectedIdInShop : selectedIdInPack;

    /// <summary>Prices are cut somewhere: here, and on the main overlay's button.</summary>
    public void updateTitleSaleIcon()
    {
        for (var i = 0; i < l_discount.Length; i++) l_discount[i].SetVisible(Shop.Instance.HasDiscountItem(ShopTabs[i].Category));
        MenuMgr.Instance.mainChrom?.SetShopPicture(TextureMgr.Instance.LoadTexture(CheckDiscountExist() ? "button_icon_shop2" : "button_icon_shop", TextureType.BUTTON));
    }

    public static bool CheckDiscountExist() => ShopTabs.Any(tab => Shop.Instance.HasDiscountItem(tab.Category));

    public void handleItemAction(string action, object? param) { }

    public override void Update()
    {
        base.Update();
        UpdatePages();
        UpdateHighlight();
        // The page tabs and the highlight go on while waiting; only the list stands still.
        if (m_waitingLabel != null) m_waitingLabel.Update();
        else Shown.Update();
    }

    public override void DrawItem()
    {
        if (selectedTab == ShopTab)
        {
            listbar.Draw();
            foreach (var badge in l_discount) badge.Draw();
        }
        else DrawPages();
        if (m_waitingLabel != null) m_waitingLabel.Draw();
        else if (!Shown.IsEmpty) Shown.List.Draw();
        else if (selectedTab == MyItemsTab || !Shop.Instance.updateShop)
        {
            emptyBack.Draw();
            empty.Draw();
        }
    }

    public override void OnPopOver()
    {
        GameMain.Instance.updateSeed();
        if (isRate) GameMain.Instance.CheckAndOpenRaterAlert("bluelight");
        foreach (var page in shopPages.Concat(myPages)) page.Clear();
        // ClosePages stores the strip's offset before it clears the strip, and InitTabPage reads
        // it at the next opening.
        ClosePages();
        priv_stopFlashAnim();
        base.OnPopOver();
    }
}
