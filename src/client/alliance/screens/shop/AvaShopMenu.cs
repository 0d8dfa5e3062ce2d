/*
 * The alliance's shop, with a basic and a mystery list that share one row template.
 * OnShopTypeChanged makes one of them currentList and fills it; only that one is updated and
 * drawn, and it also decides from which shop BuyItem buys. Rows come back to this menu to buy and
 * to ask whether they are turned over. ShowNow and handleNotification refresh the rows and the
 * badge while the shop is open.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What members get for the points that they have earned with their alliance.</summary>
public sealed class AvaShopMenu : ComposedMenu, IAvaItemRows
{
    private const int Basic = 0, Mystery = 1;
    private const float Badge = 34, WideBadge = 58;

    public AvaShopItem itemTemplate = null!;
    public Label empty = null!, emptyBackground = null!, lockIcon = null!, bottomBackground = null!, point = null!;
    public NotifyBug notify = null!;
    public Button btnInventory = null!;
    public ScrollList basicList = null!, mysticList = null!;

    /// <summary>The things whose rows show what they are good for.</summary>
    private readonly HashSet<int> selectedShopItem = [];
    private ScrollList currentList = null!;

    private static AvaInventory Goods => GameMain.Ava.Inventory;
    private static bool IsMember => Alliance.Instance.MyAllianceId() > 0;

    public override void Init()
    {
        base.Init();
        (lockIcon.useTile, lockIcon.tile) = (true, TextureMgr.Instance.ElseIconSpt.GetTile("Multi_city_Lock"));
        (bottomBackground.useTile, bottomBackground.tile) = (true, TextureMgr.Instance.BackgroundSpt.GetTile("tool bar_bottom"));
        emptyBackground.setBackground("square_blackorg", TextureType.DECORATION);
        point.setBackground("HP_icon", TextureType.DECORATION);
        titleTab?.toolbarStrings = [Datas.getArString("Allianceshop.basicshoptitle"), Datas.getArString("Allianceshop.Mysteryshoptitle")];
        titleTab?.indexChangedFunc = OnShopTypeChanged;
        btnInventory.txt = Datas.getArString("AVA.Outpost_itemtitle");
        btnInventory.OnClick = OnInventoryClick;
        basicList.Init(itemTemplate);
        mysticList.Init(itemTemplate);
        currentList = basicList;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.setTitle(Datas.getArString("Allianceshop.allianceshoptitle"));
        // The shop opens on the basic tab, whichever was left last, so list and tab are set
        // together.
        titleTab?.SelectTab(Basic);
        (currentList, lastTab) = (basicList, Basic);
        selectedShopItem.Clear();
        UpdatePoint();
        UpdateLeftBuyCount();
        TellWhyEmpty();
        SeenPages.Mark(SeenPages.Shop);
        // The list is filled again once the server has answered, for the tab that is selected
        // then, as the member may have switched in the meantime.
        if (Alliance.Instance.MyAllianceId() is > 0 and var alliance)
            GameMain.Ava.Alliance.GetSkillInfoFromServer(alliance, WhileOpen(() => OnShopTypeChanged(titleTab?.selectedIndex ?? Basic)));
    }

    /// <summary>
    /// Any index but Mystery means the basic shop. Without an alliance the list is emptied,
    /// whichever tab is chosen, and the menu then draws the reason in its place.
    /// </summary>
    internal void OnShopTypeChanged(int index)
    {
        currentList = index == Mystery ? mysticList : basicList;
        currentList.SetData(!IsMember ? [] : (index == Mystery ? Goods.GetMysticItems() : Goods.GetBasicItems()).ToList());
        currentList.MoveToTop();
    }

    private void TellWhyEmpty() => empty.txt = Datas.getArString(IsMember ? "Allianceshop.emptyshopdesc" : "Allianceshop.nomemberdesc");

    protected override object?[] Now => [GameMain.Ava.Player.ExpendablePoint, Goods.CanBuyBasicCount, IsMember];

    protected override void ShowNow()
    {
        UpdatePoint();
        UpdateLeftBuyCount();
        TellWhyEmpty();
        // For a member the rows are only refreshed, so the list keeps its place; filling it anew
        // would send it back to the top.
        if (IsMember) currentList.UpdateData();
        else OnShopTypeChanged(titleTab?.selectedIndex ?? Basic);       // he has been put out
    }

    private void UpdatePoint() =>
        point.txt = $"{Datas.getArString("Allianceshop.basicshop_honorpoints")} <color=white>{_Global.NumFormat(GameMain.Ava.Player.ExpendablePoint)}</color>";

    /// <summary>The badge grows with its number. Who has no alliance can buy nothing.</summary>
    private void UpdateLeftBuyCount()
    {
        notify.SetCnt(IsMember ? Goods.CanBuyBasicCount : 0);
        // The right edge is read before the width changes, so the badge grows to the left. With
        // the edge at 100, a count of 99 gives X = 66 and width 34, and a count of 100 gives X =
        // 42 and width 58.
        var (right, width) = (notify.rect.Right, notify.GetCnt() > 99 ? WideBadge : Badge);
        notify.rect = notify.rect with { X = right - width, Width = width };
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type is not ("UpdateItem" or Constant.AvaNotification.StatusChanged)) return;      // nothing is sold while alliances fight
        currentList.UpdateData();
        UpdateLeftBuyCount();
    }

    private static void OnInventoryClick() =>
        MenuMgr.Instance.PushMenu("OutpostMenu", new OutpostVisit(OutpostTab.Inventory, MenuHead.BACK_BUTTON_MOTIF_ARROW), "trans_horiz");

    public bool IsSelected(int itemType) => selectedShopItem.Contains(itemType);
    public void Select(int itemType) => selectedShopItem.Add(itemType);
    public void Unselect(int itemType) => selectedShopItem.Remove(itemType);

    /// <summary>
    /// The shop is told by the list in view at the moment of the call, so currentList and the
    /// chosen tab must agree.
    /// </summary>
    public void BuyItem(int itemType, int itemCount) =>
        Goods.BuyItem(currentList == basicList ? AvaInventory.AvaShopType.Basic : AvaInventory.AvaShopType.Mystic, itemType, itemCount);

    public override void Update()
    {
        base.Update();
        currentList.Update();
    }

    public override void DrawItem()
    {
        currentList.Draw();
        bottomBackground.Draw();
        point.Draw();
        btnInventory.Draw();
        if (GameMain.Ava.Event.CurStatus == AvaEvent.AvaStatus.Prepare) notify.Draw();
        if (!Goods.MysticShopOpened) lockIcon.Draw();
        // Whatever has to show over a filled list must be drawn above this line, as only the
        // notice for an empty one follows.
        if (currentList.GetDataLength() > 0) return;
        emptyBackground.Draw();
        empty.Draw();
    }

    /// <summary>
    /// Both lists are cleared, not only the one in view, since either may have been filled while
    /// the shop was open.
    /// </summary>
    public override void OnPopOver()
    {
        basicList.Clear();
        mysticList.Clear();
        selectedShopItem.Clear();
        base.OnPopOver();
    }
}
