/*
 * Shows shared tiles by the page and lets a leader delete them or move them up. ChooseTiles sets
 * the toggles and the page, RefreshSharedPageData sends the request, and the answer comes to
 * ShowTiles, which fills shdata and binds it to the rows. Rows write their ticks into the tiles of
 * shdata, where Delete and MoveUp find them. Edit state goes from SetisEdit to the rows, and
 * EndEdit clears the ticks and puts the sliding buttons back outside. Between requests,
 * FollowTiles renews a page that still has the same tiles.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// The second page: tiles that members show each other. Who has the right sorts the list, or takes tiles out.
public sealed partial class NoticePadMenu
{
    private const float Outside = 640, DeletePlace = 390, DeleteStep = 9, MoveUpPlace = 560, MoveUpStep = 3, Whole = 608, WhileEdited = 552;
    /// <summary>
    /// All and Mine say which list to request, Own and Allied are flagid values, and Pause is the
    /// seconds between two looks at the tiles.
    /// </summary>
    private const int All = 3, Mine = 2, Own = 4, Allied = 5, Pause = 10;

    public ToggleButton tb_All = null!, tb_MyLot = null!, tb_SelectAll = null!;
    public Label tb_lb_All = null!, tb_lb_MyLot = null!, shareInfoEmptyback = null!, shareInfoEmpty = null!, selectAllText = null!;
    public ScrollList SharedInfoList = null!;
    public SharedInfoItem SharedInfoTemplate = null!;
    public Button btn_Edit = null!, btn_Cancel = null!, btn_DeleteItem = null!, btn_MoveUpItem = null!;
    public Button4Page sharePages = null!;

    private List<SharedTileInfoData> shdata = [];
    /// <summary>
    /// isLeader comes with each page of tiles, while mayEdit comes from the tournament's times and
    /// decides just whether the edit button is drawn.
    /// </summary>
    private bool isLeader, isEdit, mayEdit;
    /// <summary>What the player has taken off the list that he sees. He may tick others before the answer comes.</summary>
    private readonly HashSet<int> deleted = [];

    private void InitShared()
    {
        SharedInfoList.Init(SharedInfoTemplate);
        (tb_lb_All.txt, tb_lb_MyLot.txt, selectAllText.txt) = (Datas.getArString("PVP.Event_Share_All"),
            Datas.getArString("PVP.Event_Share_Mine"), Datas.getArString("PVP.Event_Share_SelectAll"));
        foreach (var toggle in (ToggleButton[])[tb_All, tb_MyLot, tb_SelectAll])
        {
            // The callbacks are taken off before the first states are set, so that setting them
            // sends no request.
            toggle.Init();
            toggle.valueChangedFunc = null;
        }
        (tb_All.selected, tb_MyLot.selected, tb_SelectAll.selected) = (true, false, false);
        // A click on the one that is on chooses the other.
        tb_All.valueChangedFunc = on => ChooseTiles(on);
        tb_MyLot.valueChangedFunc = on => ChooseTiles(!on);
        tb_SelectAll.valueChangedFunc = on =>
        {
            // The ticks go into the data first; Bind then hands them to the rows.
            foreach (var tile in shdata) tile.isTb_Selected = on;
            Bind();
        };
        (btn_Edit.txt, btn_Cancel.txt) = (Datas.getArString("Common.Edit"), Datas.getArString("Common.Cancel"));
        btn_Edit.changeToBlueNew();
        btn_Cancel.changeToBlueNew();
        btn_Edit.OnClick = () => SetisEdit(true);
        btn_Cancel.OnClick = EndEdit;
        btn_DeleteItem.OnClick = Delete;
        btn_MoveUpItem.OnClick = MoveUp;
        sharePages.Init();
        sharePages.pageChangedHandler = _ => RefreshSharedPageData();
        shareInfoEmpty.txt = Datas.getArString("PVP.Event_Share_Empty");
        (shdata, isLeader) = ([], false);
        EndEdit();
    }

    private void ChooseTiles(bool all)
    {
        tb_All.SetSelected(all);
        tb_MyLot.SetSelected(!all);
        // Editing ends before the list changes, so no ticks or edit buttons carry over to the
        // other one.
        EndEdit();
        sharePages.setPages(1, 1);
        RefreshSharedPageData();
    }

    private void RequestAndInitSharedData()
    {
        ShowEdit();
        ChooseTiles(true);
    }

    /// <summary>Lets the player sort the tiles only while the tournament runs.</summary>
    private void ShowEdit() => mayEdit = GameMain.unixtime >= Board.actionStartTime && GameMain.unixtime <= Board.actionEndTime;

    /// <summary>
    /// Reads the toggle and the current page, so callers set both first.
    /// </summary>
    private void RefreshSharedPageData() => Board.RequestSharedInfo(tb_All.selected ? All : Mine, sharePages.curPage, Board.sharePageSize);

    /// <summary>Others take tiles while he reads the list: it tells who holds them now, but no tile comes, goes or moves under his hand.</summary>
    private void FollowTiles()
    {
        // An empty list is not followed, nor one that is being edited.
        if (indexOfSelectTab == Shared && !isEdit && shdata.Count > 0 && GameMain.unixtime % Pause == 0)
            Board.FollowSharedInfo(tb_All.selected ? All : Mine, sharePages.curPage, told =>
            {
                // Tested again because the answer comes later: the player may have begun to edit
                // or turned the page since.
                if (!isEdit && IsShown(told)) ShowTiles(told);
            });
    }

    /// <summary>
    /// Order counts: tiles 5, 7 against 7, 5 are not the same page.
    /// </summary>
    private bool IsShown(PBMsgWorldMapShare page) => shdata.Select(tile => tile.tileid).SequenceEqual(page.items.Select(item => item.tileId));

    private void ShowTiles() => ShowTiles(Board.shareData);

    private void ShowTiles(PBMsgWorldMapShare page)
    {
        // Must be worked out before shdata is replaced, since IsShown compares with it. It decides
        // whether the list keeps its scroll place.
        var isSamePage = IsShown(page);
        isLeader = page.isLeader;
        // Ids left here would make a later DropDeleted remove tiles that have come back.
        deleted.Clear();
        // The list may have shrunk: on page 3 with 2 pages left, the pager goes to 2.
        sharePages.setPages(Math.Min(sharePages.curPage, page.Pages(Board.sharePageSize)), page.Pages(Board.sharePageSize));
        // A userId of 0 means that nobody holds the tile, so both names are left blank.
        shdata = [.. page.items.Select(item => new SharedTileInfoData
        {
            flagid = item.status, intergration = item.integration, might = item.might, tileKind = item.tileKind,
            level = item.level, coordinateX = item.xcoord, coordinateY = item.ycoord, tileid = item.tileId,
            holder = item.userId, s_occupantName = item.userId != 0 ? item.userName : "", s_allinaceName = item.userId != 0 ? item.allianceName : "",
        })];
        Bind();
        if (!isSamePage) SharedInfoList.MoveToTop();
    }

    private void Bind()
    {
        SharedInfoList.SetData(shdata.ToArray());
        // Comes after SetData because rows start with both flags off in Init; without this, rows
        // made while editing would not show their tick boxes.
        SetisEdit(isEdit);
    }

    public bool GetisEdit() => isEdit;

    public void SetisEdit(bool value)
    {
        isEdit = value;
        // The list is 56 shorter while it is edited.
        SharedInfoList.rect.Height = isEdit ? WhileEdited : Whole;
        foreach (var row in SharedInfoList.GetItemLists().OfType<SharedInfoItem>()) (row.IsEdit, row.IsLeader) = (isEdit, isLeader);
    }

    private void EndEdit()
    {
        // The ticks are cleared before Bind so that the rows show them gone. Bind still runs with
        // isEdit true, and SetisEdit(false) then resets the rows, so it must come last.
        foreach (var tile in shdata) tile.isTb_Selected = false;
        tb_SelectAll.SetSelected(false);
        (btn_DeleteItem.rect.X, btn_MoveUpItem.rect.X) = (Outside, Outside);
        if (isEdit) Bind();
        SetisEdit(false);
    }

    /// <summary>Tiles that the alliance holds stay in the list.</summary>
    private void Delete()
    {
        // With three tiles ticked and one of them held by the alliance, two ids are sent and the
        // message tells that one stayed. With nothing ticked, neither happens.
        var chosen = shdata.FindAll(tile => tile.isTb_Selected);
        var gone = chosen.Where(tile => tile.flagid is not (Own or Allied)).Select(tile => tile.tileid).ToList();
        deleted.UnionWith(gone);
        if (gone.Count > 0 && tb_All.selected) Board.RequestDeleteAllianceSharedTile(gone);
        else if (gone.Count > 0) Board.RequestDeletePlayerSharedTile(gone);
        if (gone.Count < chosen.Count) MenuMgr.Instance.PushMessage(Datas.getArString("PVP.Event_Share_Toaster"));
    }

    private void DropDeleted()
    {
        // Runs when the deletion is confirmed and filters the page at hand without a new request,
        // so the page may be left shorter than usual.
        shdata = shdata.FindAll(tile => !deleted.Contains(tile.tileid));
        tb_SelectAll.SetSelected(false);
        Bind();
        SharedInfoList.MoveToTop();
    }

    private void MoveUp()
    {
        // The ids go out in the order of the list, not in the order of ticking. Once the order is
        // confirmed, the list is loaded again from page 1 of all tiles.
        var chosen = shdata.Where(tile => tile.isTb_Selected).Select(tile => tile.tileid).ToList();
        if (chosen.Count == 0) return;
        if (tb_All.selected) Board.RequestSetAllianceOrderSharedTile(chosen);
        else Board.RequestSetPlayerOrderSharedTile(chosen);
    }

    private void UpdateShared()
    {
        SharedInfoList.Update();
        if (!isLeader || !isEdit) return;
        var beat = Stage.Current.Clock.Beat;
        // Max stops the slide at its place. From 640, delete covers 250 at 9 a beat in about 28
        // beats and move-up 80 at 3 a beat in about 27, so they arrive almost together.
        btn_DeleteItem.rect.X = Math.Max(DeletePlace, btn_DeleteItem.rect.X - DeleteStep * beat);
        btn_MoveUpItem.rect.X = Math.Max(MoveUpPlace, btn_MoveUpItem.rect.X - MoveUpStep * beat);
    }

    private void DrawShared()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[tb_All, tb_MyLot, tb_lb_All, tb_lb_MyLot, sharePages, SharedInfoList]) part.Draw();
        if (isLeader && isEdit)
            foreach (var part in (ReadOnlySpan<UIObject>)[btn_DeleteItem, btn_MoveUpItem, tb_SelectAll, selectAllText, btn_Cancel]) part.Draw();
        else if (isLeader && mayEdit) btn_Edit.Draw();
        // The notice for an empty list is drawn over the page, also before the first answer has
        // come.
        if (shdata.Count > 0) return;
        shareInfoEmptyback.Draw();
        shareInfoEmpty.Draw();
    }
}
