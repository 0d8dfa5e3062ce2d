/*
 * Shows shared tiles page by page, either the alliance's or the player's own, and lets leaders
 * delete or reorder ticked ones. Each change of list or page sends a request through AvaTileShare;
 * its notification leads to OnDataUpdate, which copies the answer into cachedData and refills the
 * rows. The ticks live on the tile objects, so rows, the select-all toggle and the orders to the
 * server share them. The IsEdit setter fits the list's height and tells the rows their mode, so it
 * must run after IsLeader is set.
 */
using Highmarch.Engine;
using static Highmarch.Client.AvaTileShare;
using static Highmarch.Rules.Constant.Notice;

namespace Highmarch.Client;

/// <summary>Tiles that members show each other, and what can be done there. Leaders put the list in order.</summary>
public sealed class AvaCoopTileShareContent : UIObject
{
    private const int pageSize = 20, scrollListHeightNormal = 608, scrollListHeightEdit = 552;
    /// <summary>
    /// The speeds let both buttons arrive almost together: from 640 to 390 is 250 at 9 a beat,
    /// about 28 beats, and from 640 to 560 is 80 at 3 a beat, about 27.
    /// </summary>
    private const float Outside = 640, btnDeleteTargetX = 390, btnDeleteSpeed = 9, btnMoveUpTargetX = 560, btnMoveUpSpeed = 3;

    public ToggleButton tbAll = null!, tbMyLot = null!, tbSelectAll = null!;
    public Label lblAll = null!, lblMyLot = null!, lblEmptyText = null!, lblOwnTotalDataCount = null!;
    public Button btnEdit = null!, btnCancel = null!, btnDelete = null!, btnMoveUp = null!;
    public Input2Page pageNav = null!;
    public AvaCoopTileShareItem itemTemplate = null!;
    public ScrollList scrollList = null!;

    private List<AvaSharedTileInfoData> cachedData = [];
    private bool isEdit;

    private static AvaTileShare Module => GameMain.Ava.TileShare;
    /// <summary>
    /// The toggles themselves hold which list is chosen; Select keeps exactly one of them on.
    /// </summary>
    private SubCommand Chosen => tbAll._selected ? SubCommand.Alliance : SubCommand.Player;
    private bool IsLeader { get; set; }

    private bool IsEdit
    {
        get => isEdit;
        set
        {
            isEdit = value;
            scrollList.rect.Height = value ? scrollListHeightEdit : scrollListHeightNormal;
            // The rows per page follow from the height, so they are worked out again after it
            // changes and before the layout.
            scrollList.SetRow_Col_PerPage();
            scrollList.AutoLayout();
            // Also those that show nothing yet: they come into view when the list is scrolled.
            foreach (var row in scrollList.GetItemLists().OfType<BaseTileShareItem>()) (row.IsEdit, row.IsLeader) = (isEdit, IsLeader);
        }
    }

    public override void Init()
    {
        base.Init();
        (cachedData, IsLeader) = ([], false);
        foreach (var (toggle, label, key) in new[] { (tbAll, lblAll, "PVP.Event_Share_All"), (tbMyLot, lblMyLot, "PVP.Event_Share_Mine") })
        {
            toggle.Init();
            toggle.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("radio_box2", TextureType.DECORATION);
            toggle.mystyle.OnNormal.Background = TextureMgr.Instance.LoadTexture("radio_box1", TextureType.DECORATION);
            label.txt = Datas.getArString(key);
        }
        // Of the two one is on: a tap on either shows the other list when it was on already.
        tbAll.valueChangedFunc = on => Choose(on ? SubCommand.Alliance : SubCommand.Player);
        tbMyLot.valueChangedFunc = on => Choose(on ? SubCommand.Player : SubCommand.Alliance);
        // Select and not Choose: the toggles are set here without a request, which
        // RequestAndInitData sends later.
        Select(SubCommand.Alliance);
        tbSelectAll.Init();
        tbSelectAll.valueChangedFunc = OnSelectAll;
        btnEdit.changeToBlueNew();
        btnCancel.changeToBlueNew();
        (btnEdit.txt, btnEdit.OnClick) = (Datas.getArString("Common.Edit"), () => IsEdit = true);
        (btnCancel.txt, btnCancel.OnClick) = (Datas.getArString("Common.Cancel"), OnCancelButton);
        btnDelete.setNorAndActBG("alliancewall_Delete", "alliancewall_Delete2");
        btnDelete.OnClick = () => WithTicked(Module.DeleteSharedTile);
        btnMoveUp.setNorAndActBG("shared_Up", "shared_Up2");
        btnMoveUp.OnClick = () => WithTicked(Module.SetOrder);
        pageNav.Init();
        pageNav.pageChangedHandler = page => Module.RefreshShareList(Chosen, page, pageSize);
        lblEmptyText.txt = Datas.getArString("PVP.Event_Share_Empty");
        lblEmptyText.setBackground("square_blackorg", TextureType.DECORATION);
        scrollList.rect.Height = scrollListHeightNormal;
        scrollList.Init(itemTemplate);
        scrollList.Clear();
        PutButtonsAway();
        IsEdit = false;
    }

    public void RequestAndInitData()
    {
        Select(SubCommand.Alliance);
        RefreshData();
    }

    private void Choose(SubCommand list)
    {
        Select(list);
        RefreshData();
    }

    private void Select(SubCommand list)
    {
        tbAll.SetSelected(list == SubCommand.Alliance);
        tbMyLot.SetSelected(list == SubCommand.Player);
        tbSelectAll.SetSelected(false);
    }

    /// <summary>Asks for the page that is shown once more. It stays where the player has scrolled it, and what he has ticked is left alone.</summary>
    public void LookAgain()
    {
        // While editing, a new answer would replace the tiles that carry the ticks. Math.Max keeps
        // the page at 1 or more, as an empty list has 0 pages.
        if (!isEdit) Module.RefreshShareList(Chosen, Math.Max(1, pageNav.getCurPage()), pageSize);
    }

    private void RefreshData()
    {
        IsEdit = false;
        // Goes to page 1 at once but keeps the known number of pages until OnDataUpdate sets it
        // from the answer.
        pageNav.setPages(1, pageNav.totalPage);
        Module.RefreshShareList(Chosen, 1, pageSize);
    }

    public void HandleNotification(string? type)
    {
        switch (type)
        {
            case AvaCoopTileShareListRefreshed: OnDataUpdate(); break;
            // Both can change which tiles stand on which page, so the list starts again from page
            // 1, out of edit mode.
            case AvaAbandonTileOK or AvaCoopReorderTilesOK: RefreshData(); break;
            case AvaDeleteSharedTileOK: OnDeleteSharedTileOK(); break;
            case AvaCoopTileShareItemSelectionChanged: CheckSelectAll(); break;
        }
    }

    /// <summary>
    /// Rounds up: 0 tiles make 0 pages, 20 make 1, and 21 make (21 + 19) / 20 = 2.
    /// </summary>
    private static int Pages(int count) => (count + pageSize - 1) / pageSize;

    private void OnDataUpdate()
    {
        // Compared before cachedData is replaced. The order counts too: ids 4, 7 followed by 7, 4
        // are another page, and the list goes back to its start.
        var isSamePage = cachedData.Select(tile => tile.tileid).SequenceEqual(Module.Data.Select(tile => tile.tileid));
        (IsLeader, cachedData) = (Module.IsLeader, [.. Module.Data]);
        btnEdit.EnableBlueButton(cachedData.Count > 0);
        scrollList.SetData(cachedData);
        if (!isSamePage) scrollList.ResetPos();
        // Looks idle but runs the setter, which hands the mode and the new IsLeader to the rows
        // after SetData.
        IsEdit = isEdit;
        CheckSelectAll();
        lblOwnTotalDataCount.txt = Datas.GetFormattedString("VexilWar.TileLimit", Module.OwnTotalDataCount, GameMain.Ava.Seed.OccupyTileLimit);
        pageNav.setPages(Module.PageToGet, Pages(Module.TotalDataCount));
    }

    private void OnDeleteSharedTileOK()
    {
        IsEdit = false;
        // Reckons the pages left after the deletion, since the shown one may be gone: on page 3 of
        // 41 tiles, deleting one leaves 40, so 2 pages, and page 2 is requested. With none left,
        // Math.Max still asks for page 1.
        var pages = Pages(Module.TotalDataCount - Module.TilesReallyDeleted.Count);
        if (Module.TilesReallyDeleted.Count < Module.TilesToDelete.Count) MenuMgr.Instance.PushMessage(Datas.getArString("PVP.Event_Share_Toaster"));
        Module.RefreshShareList(Chosen, Math.Max(1, Math.Min(pageNav.getCurPage(), pages)), pageSize);
    }

    private void OnCancelButton()
    {
        IsEdit = false;
        // Back to the start, so that the buttons slide in again at the next edit.
        PutButtonsAway();
        tbSelectAll.SetSelected(false);
    }

    private void PutButtonsAway() => btnDelete.rect.X = btnMoveUp.rect.X = Outside;

    private void WithTicked(Action<SubCommand, List<int>> order)
    {
        // The ids go out in the order of the list, not that of the ticking; with nothing ticked no
        // order is sent.
        var ticked = cachedData.Where(tile => tile.isTb_Selected).Select(tile => tile.tileid).ToList();
        if (ticked.Count > 0) order(Chosen, ticked);
    }

    private void OnSelectAll(bool on)
    {
        foreach (var tile in cachedData) tile.isTb_Selected = on;
        // The ticks were changed on the tiles, not on the rows, so the rows are given their data
        // again to show them.
        scrollList.SetData(cachedData);
    }

    /// <summary>
    /// Follows single ticks: with 19 of 20 ticked the toggle is off, and the last tick turns it on.
    /// An empty list counts as all ticked.
    /// </summary>
    private void CheckSelectAll() => tbSelectAll.SetSelected(cachedData.TrueForAll(tile => tile.isTb_Selected));

    public override void Update()
    {
        base.Update();
        scrollList.Update();
        if (!isEdit) return;
        btnDelete.rect.X = Slide(btnDelete.rect.X, btnDeleteTargetX, btnDeleteSpeed);
        btnMoveUp.rect.X = Slide(btnMoveUp.rect.X, btnMoveUpTargetX, btnMoveUpSpeed);

        // Moves left by the time passed and stops at the target: from 392 to 390 at speed 9, one
        // beat would give 383, and Math.Max holds it at 390.
        static float Slide(float from, float to, float speed) => Math.Max(to, from - speed * Stage.Current.Clock.Beat);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[tbAll, lblAll, tbMyLot, lblMyLot, scrollList, lblOwnTotalDataCount]) part.Draw();
        if (cachedData.Count > 0) pageNav.Draw();
        else lblEmptyText.Draw();
        if (IsLeader && isEdit)
            foreach (var part in (ReadOnlySpan<UIObject>)[btnDelete, btnCancel, btnMoveUp, tbSelectAll]) part.Draw();
        else if (IsLeader) btnEdit.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollList.Clear();
        scrollList.ClearData2();
    }
}
