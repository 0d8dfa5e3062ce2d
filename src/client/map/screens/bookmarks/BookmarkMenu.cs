/*
 * Lists the player's bookmarks, filtered by tag, and manages edit mode, deletion and saving.
 * Choose asks the server, and ResetDataSource then fills bookmarkInfo with everything known and
 * curDataSource with what the filter lets through; both hold the same bookmark objects. Rows
 * report through handleItemAction, and both they and the menu read the edit mode from
 * BookmarkMode.Current. KeepName has to run before anything that changes rows, edit mode or
 * editItem, or a half-written name would be lost or meet the wrong row.
 */
namespace Highmarch.Client;

/// <summary>The marked tiles and the player's cities: a tap leads there. In edit mode names and tags can be changed and marks taken away.</summary>
public sealed partial class BookmarkMenu : WYXMenu, IEventHandler
{
    public const string EditItem = "bookmark_edit_item", Saved = "save_and_leave";

    public Label headBgLabel = null!, bottomBgLabel = null!, l_title = null!, lblEmpty = null!, lblAll = null!, lblFriendly = null!, lblHostile = null!, lblFavorite = null!;
    public Button btn_home = null!, btn_edit = null!, btn_del = null!, btnAll = null!, btnFriendly = null!, btnHostile = null!, btnFavorite = null!;
    public ToggleButton togbtSelectedAll = null!;
    public ScrollList scrollList = null!;
    public BookmarkItem listItem = null!;

    private enum Filter { All, Favorite, Hostile, Friendly }

    private (Filter Kind, Button Button, Label Ring, string Picture)[] filters = [];
    private List<Bookmark.BookmarkItemInfo> bookmarkInfo = [], curDataSource = [];
    /// <summary>
    /// The bookmark whose name field is open; at most one has editing set by this menu.
    /// </summary>
    private Bookmark.BookmarkItemInfo? editItem;
    private Filter menuType;

    public override void Init()
    {
        base.Init();
        scrollList.Init(listItem);
        scrollList.itemDelegate = this;
        filters =
        [
            (Filter.All, btnAll, lblAll, BookmarkTags.All), (Filter.Favorite, btnFavorite, lblFavorite, BookmarkTags.Favorite),
            (Filter.Friendly, btnFriendly, lblFriendly, BookmarkTags.Friendly), (Filter.Hostile, btnHostile, lblHostile, BookmarkTags.Hostile),
        ];
        // The loop variable is new in each round, so each button keeps its own kind.
        foreach (var (kind, button, _, _) in filters) button.OnClick = () => Choose(kind);
        (l_title.txt, btn_del.txt, lblEmpty.txt) = (Datas.getArString("Bookmark.Bookmarks"), Datas.getArString("Common.Delete"), Datas.getArString("Bookmark.Empty"));
        btn_home.OnClick = SaveAndLeave;
        btn_edit.OnClick = () => SetEditing(!BookmarkMode.Current.Edits);
        btn_del.OnClick = Delete;
        togbtSelectedAll.valueChangedFunc = SelectAll;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Edit mode is shared and outlives the screen, so it is put back before the list is
        // filled.
        SetEditing(false);
        lblEmpty.visible = false;
        (bookmarkInfo, curDataSource) = ([], []);
        // Ticks sit on the bookmarks themselves and would otherwise still be there from an earlier
        // visit.
        foreach (var one in Bookmark.Instance.getBookmarks() ?? []) one.selectedFlag = false;
        Choose(Filter.All);
    }

    private void Choose(Filter kind)
    {
        KeepName();
        menuType = kind;
        foreach (var (other, button, ring, picture) in filters) BookmarkTags.Dress(button, ring, picture, other == kind);
        // The list changes when the answer comes; until then the old rows stay.
        Bookmark.Instance.reqServerBookmarks(ResetDataSource);
    }

    private void ResetDataSource()
    {
        if (Bookmark.Instance.getBookmarks() is not { } known) return;          // a city has moved since
        bookmarkInfo = [.. known];
        // The filter is read when the answer arrives, so a late answer to an earlier choice still
        // follows the latest button.
        curDataSource = bookmarkInfo.FindAll(one => menuType switch
        {
            Filter.Favorite => one.isFavorite,
            Filter.Hostile => one.isHostile,
            Filter.Friendly => one.isFriendly,
            _ => true
        });
        scrollList.SetData(curDataSource);
        lblEmpty.visible = curDataSource.Count == 0;
    }

    private void SetEditing(bool on)
    {
        KeepName();
        // Rows read this in their Update and slide by themselves.
        BookmarkMode.Current.Edits = on;
        editItem?.editing = false;
        editItem = null;
        btn_edit.txt = Datas.getArString(on ? "Common.Done" : "Common.Edit");
        foreach (var part in (UIObject[])[btn_del, togbtSelectedAll]) part.visible = on;
        // Ticks have a meaning in edit mode alone, so leaving it drops them.
        if (!on) foreach (var one in bookmarkInfo) one.selectedFlag = false;
        togbtSelectedAll.SetSelected(false);
    }

    /// <summary>The name that is being written is for the place that its row shows now: the row may soon show another one, or no field.</summary>
    private void KeepName()
    {
        // Without an open name field there is nothing to finish. The writing ends in the row's
        // Rename, which stores the name in the bookmark.
        if (editItem?.editing == true) InputText.FinishWriting();
    }

    private void SelectAll(bool on)
    {
        // Reaches just what the filter shows, and passes over entries that may not be deleted.
        foreach (var one in curDataSource)
            if (one.permitDel) one.selectedFlag = on;
        scrollList.UpdateData();
    }

    private void Delete()
    {
        KeepName();
        // Ticks are gathered from all known bookmarks, so one set under another filter counts too.
        int[] ids = [.. bookmarkInfo.Where(one => one.selectedFlag).Select(one => one.id)];
        // With nothing ticked no request is sent.
        if (ids.Length == 0) return;
        Bookmark.Instance.deleteBookmark(ids, () =>
        {
            // Runs when the deletion is answered, and builds the rows anew from what is left.
            ResetDataSource();
            togbtSelectedAll.SetSelected(false);
        });
    }

    /// <summary>All edits go in one request; then the screen closes, whatever stands above it by then.</summary>
    private void SaveAndLeave()
    {
        // The open name must be in its bookmark before the changes are collected.
        KeepName();
        Bookmark.Instance.setLocationsChanged(changed =>
        {
            MenuMgr.Instance?.PopMenu(menuName);
            // The message tells of a real change; leaving without one is silent.
            if (changed) MenuMgr.Instance?.PushMessage(Datas.getArString("bookmark.BookmarkSaved"));
        }, (message, code) =>
        {
            MenuMgr.Instance?.PopMenu(menuName);
            // Where the code has no local text, the server's own message is shown.
            ErrorMgr.Instance.PushError("", VeskNet.localError(code, message, null) ?? message);
        });
    }

    public void handleItemAction(string action, object? param)
    {
        if (action == Saved) SaveAndLeave();
        if (action != EditItem) return;
        // editItem must still point to the former row here, or its name wouldn't be kept. Only
        // then does the mark pass to the new one.
        KeepName();
        editItem?.editing = false;
        editItem = param as Bookmark.BookmarkItemInfo;
        editItem?.editing = true;
    }

    /// <summary>The back key ends the ticking first. It keeps what was written, too.</summary>
    public override bool OnBackButton()
    {
        // In edit mode the first press ends editing and the screen stays; the next one saves and
        // leaves.
        if (BookmarkMode.Current.Edits)
        {
            SetEditing(false);
            scrollList.UpdateData();
        }
        else SaveAndLeave();
        return true;
    }

    public override void OnPop()
    {
        base.OnPop();
        SetEditing(false);
        // Otherwise a later visit from the map would still send a tap to the march menus.
        BookmarkMode.Current.ForMarch = false;
    }

    public override void OnPopOver()
    {
        scrollList.Clear();
        base.OnPopOver();
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void DrawTitle()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[headBgLabel, bottomBgLabel, l_title, btn_home, btn_edit, btn_del, togbtSelectedAll]) part.Draw();
    }

    public override void DrawItem()
    {
        scrollList.Draw();
        lblEmpty.Draw();
        foreach (var (_, button, ring, _) in filters)
        {
            ring.Draw();
            button.Draw();
        }
    }
}
