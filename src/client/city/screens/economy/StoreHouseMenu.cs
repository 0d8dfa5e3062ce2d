/*
 * Shows the storehouse with one tab for the building and one for the treasures found by surveys.
 * OnPush arranges the treasure page by whether surveys are open, and resetTreasureList fills it.
 * That method also runs when the treasures change, either through ShowNow or through a
 * notification. ShowScenery decides whether the building's picture has room, and must run after
 * anything that changes the tab or the length of the list.
 */
namespace Highmarch.Client;

/// <summary>The storehouse: the building, and the treasures that surveys bring home.</summary>
public sealed class StoreHouseMenu : BuildingMenu, IEventHandler
{
    /// <summary>
    /// The first two are the inventory categories of treasures. The third is the longest list that
    /// leaves room for the picture.
    /// </summary>
    private const int TreasureChest = 11, TreasureItem = 12, RowsAboveScenery = 3;

    public TreasureItem itemTreasure = null!;
    public ScrollList treasureList = null!;
    public Label lockIcon = null!, lockDes = null!, treasureDes = null!;

    public override void Init()
    {
        base.Init();
        itemTreasure.Init();
        treasureList.Init(itemTreasure);
        treasureList.itemDelegate = this;
        toolBar.indexChangedFunc = _ => ShowScenery();
        (lockIcon.useTile, lockIcon.tile) = (true, TextureMgr.Instance.ElseIconSpt?.GetTile("Multi_city_Lock"));
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var open = March.Instance.isSurveyOpen();
        lockIcon.SetVisible(!open);
        lockDes.SetVisible(!open);
        treasureDes.SetVisible(open);
        (treasureList.rect.Y, treasureList.rect.Height) = open ? (243, 720) : (285, 670);
        lockDes.txt = Datas.getArString("MessagesModal.SurveyingLevel15");
        resetTreasureList();
    }

    public override void UpdateData(object? param)
    {
        base.UpdateData(param);
        // Without building data the tabs keep their former names.
        if (buildInfo != null) toolBar.toolbarStrings = [buildInfo.buildName, Datas.getArString("Common.Treasure")];
        ShowScenery();
    }

    /// <summary>Shows the building's picture below the page; a long list has no room for it.</summary>
    private void ShowScenery() => ShowPlace(toolBar.selectedIndex == 0 || treasureList.GetDataLength() <= RowsAboveScenery ? buildInfo?.typeId : null);

    private static InventoryInfo[] Treasures()
    {
        var items = MyItems.Instance;
        // The chests are brought up to date before they are read. They come first in the result,
        // and resetTreasureList relies on that.
        items.updateTreasureChest();
        return [.. items.GetList(TreasureChest), .. items.GetList(TreasureItem)];
    }

    /// <summary>A survey may bring some home.</summary>
    protected override object?[] Now => [.. Treasures().Select(row => (object)(row.id, row.quant))];

    protected override void ShowNow() => resetTreasureList();

    public void resetTreasureList()
    {
        var treasures = Treasures();
        // Since chests come first, looking at the first row is enough to know whether there are
        // any. An empty list gets the plain text.
        treasureDes.txt = Datas.getArString(treasures is [{ category: TreasureChest }, ..] ? "MainChrome.TreasureTabDesc2" : "MainChrome.TreasureTabDesc");
        treasureDes.rect.Height = treasureDes.GetTxtHeight();
        treasureList.SetData(treasures);
        // While following, the list stays where the player has scrolled it; otherwise it starts at
        // the top.
        if (!IsFollowing) treasureList.ResetPos();
        ShowScenery();
    }

    /// <summary>
    /// Required by the list's delegate; the rows' actions need nothing from this menu.
    /// </summary>
    public void handleItemAction(string action, object? param) { }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        if (type == Constant.Notice.UpdateTreasureItems) resetTreasureList();
    }

    protected override void UpdatePage() => treasureList.Update();

    public override void DrawItem()
    {
        // Painted before the base, so the tabs and the page lie above it.
        lockIcon.Draw();
        base.DrawItem();
    }

    protected override void DrawPage()
    {
        treasureDes.Draw();
        treasureList.Draw();
        // Description and lock text are both drawn here; OnPush has made just one of them visible.
        lockDes.Draw();
    }

    public override void OnPopOver()
    {
        treasureList.Clear();
        base.OnPopOver();
    }
}
