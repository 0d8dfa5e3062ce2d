/*
 * Shows one bookmark as a row of the list and changes it in place. SetRowData binds the row to a
 * bookmark, Show copies name, ticks and tags from it to the parts, and Update slides and hides
 * parts by the shared edit mode in BookmarkMode. Renaming and tagging write straight to the
 * bookmark, while EditItem and Saved go to the menu through handlerDelegate. Rows are reused, so
 * what must outlast scrolling belongs in the bookmark and not in the row.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A marked tile. In edit mode a tick slides in from the left, and name and tags can be changed.</summary>
public sealed class BookmarkItem : ListItem
{
    private const float SlideSpeed = 12;

    public ToggleButton toggle = null!;
    public Button bgButton = null!, btnEdit = null!, btnFavorite = null!, btnFriendly = null!, btnHostile = null!;
    public Label divideline = null!, lblAttachInfo = null!, l_Flag = null!, l_remarkFlag1 = null!, l_remarkFlag2 = null!, l_remarkFlag3 = null!;
    public InputText inputTextTitle = null!;

    private Bookmark.BookmarkItemInfo data = new();
    /// <summary>The places of tick and texts in edit mode.</summary>
    private float tickX, textX, titleY;
    /// <summary>Where the name stands when nothing is told below it.</summary>
    private const float Alone = 30;

    private static bool Edits => BookmarkMode.Current.Edits;

    /// <summary>
    /// The places from the layout are those of edit mode. They must be read before the first Slide
    /// moves the parts.
    /// </summary>
    public override void Init()
    {
        base.Init();
        (tickX, textX, titleY) = (toggle.rect.X, title!.rect.X, title.rect.Y);
        toggle.valueChangedFunc = on => data.selectedFlag = on;
        bgButton.OnClick = Go;
        btnEdit.OnClick = Edit;
        btnFavorite.OnClick = () => Tag(() => data.ChangeFavorite(!data.isFavorite));
        btnFriendly.OnClick = () => Tag(() => data.ChangeFriendly(!data.isFriendly));
        btnHostile.OnClick = () => Tag(() => data.ChangeHostile(!data.isHostile));
        (inputTextTitle.hidInput, inputTextTitle.inputDoneFunc) = (false, Rename);
        inputTextTitle.Init();
        // A step of 1000 overshoots on purpose: the clamp in Slide stops it at the end of the way,
        // so the row stands there at once.
        Slide(Edits ? 1000 : -1000);
    }

    public override void SetRowData(object? data)
    {
        // Anything that is no bookmark leaves an empty one, so the lines below need no null
        // checks.
        this.data = data as Bookmark.BookmarkItemInfo ?? new();
        Slide(Edits ? 1000 : -1000);                        // a recycled row is where all others are
        var city = this.data.attachInfo != "";
        l_Flag.mystyle.Normal.Background = TextureMgr.Instance.FindPicture(city ? "icon_map_view_flag_yellow_0" : "Bookmark_labeled");
        lblAttachInfo.txt = this.data.attachInfo;
        title!.rect.Y = lblAttachInfo.txt == "" ? Alone : titleY;
        inputTextTitle.txt = this.data.name;
        Show();
    }

    public override void UpdateData() => Show();

    private void Show()
    {
        title!.txt = $"{_Global.Plain(data.name)} ({data.x},{data.y})";
        toggle.SetSelected(data.selectedFlag);
        BookmarkTags.Dress(btnFavorite, null, BookmarkTags.Favorite, data.isFavorite);
        BookmarkTags.Dress(btnFriendly, null, BookmarkTags.Friendly, data.isFriendly);
        BookmarkTags.Dress(btnHostile, null, BookmarkTags.Hostile, data.isHostile);
        // Set tags move up to the left without gaps, in the order friendly, hostile, favorite. A
        // tile that is only hostile shows that sign first and leaves the other two empty.
        string[] tags = [.. Set(data.isFriendly, BookmarkTags.Friendly), .. Set(data.isHostile, BookmarkTags.Hostile), .. Set(data.isFavorite, BookmarkTags.Favorite)];
        Label[] signs = [l_remarkFlag1, l_remarkFlag2, l_remarkFlag3];
        for (var i = 0; i < signs.Length; i++) signs[i].mystyle.Normal.Background = i < tags.Length ? TextureMgr.Instance.LoadTexture(tags[i] + "2", TextureType.BUTTON) : null;
    }

    private static string[] Set(bool on, string picture) => on ? [picture] : [];

    /// <summary>
    /// The change comes first, since Show reads the tags back from the bookmark.
    /// </summary>
    private void Tag(Action change)
    {
        change();
        Show();
    }

    public override void Update()
    {
        base.Update();
        Slide((Edits ? SlideSpeed : -SlideSpeed) * Stage.Current.Clock.Beat);
        // Entries that may not be deleted get no tick and no buttons, even in edit mode.
        var own = data.permitDel;
        foreach (var part in (ReadOnlySpan<UIObject>)[btnEdit, btnFavorite, btnFriendly, btnHostile]) part.visible = Edits && own;
        (toggle.visible, inputTextTitle.visible, title!.visible) = (own, Edits && data.editing, !(Edits && data.editing));
        foreach (var part in (ReadOnlySpan<UIObject>)[l_Flag, l_remarkFlag1, l_remarkFlag2, l_remarkFlag3]) part.visible = !Edits;
        bgButton.disabled = Edits;
    }

    /// <summary>
    /// The tick goes between just outside the left edge and tickX, and the texts follow by 0.4 of
    /// its way. With tickX 10 and a tick 40 wide, the hidden tick stands at -40 and the texts 20
    /// left of textX.
    /// </summary>
    private void Slide(float way)
    {
        toggle.rect.X = Math.Clamp(toggle.rect.X + way, -toggle.rect.Width, tickX);
        title!.rect.X = lblAttachInfo.rect.X = inputTextTitle.rect.X = textX + (toggle.rect.X - tickX) * 0.4f;
    }

    private void Edit()
    {
        // The menu must hear of this first: it finishes the name being written in another row and
        // sets editing, which makes the text field visible.
        handlerDelegate?.handleItemAction(BookmarkMenu.EditItem, data);
        inputTextTitle.txt = data.name;
        inputTextTitle.openKeyboard(true);
    }

    /// <summary>
    /// A refused name changes nothing, and the field goes back to the name that is kept. The result
    /// is that kept name, not the text that was typed.
    /// </summary>
    private string Rename(string text)
    {
        if (!TileInfoPopUp.RefusesName(text)) data.ChangeName(text);
        inputTextTitle.txt = data.name;
        Show();
        // Must follow Show, which writes the title anew without the color.
        if (TileInfoPopUp.CheckBookmarkName(text) == TileInfoPopUp.BadBookmarkName.BadSymbols)
            title!.txt = $"{_Global.Plain(data.name)} (<color=#e4154bff>{data.x},{data.y}</color>)";
        return data.name;
    }

    private void Go()
    {
        // A tap while the name is being edited must not lead away.
        if (data.editing) return;
        // When the list was opened to choose a target for a march, the coordinates go to the march
        // menus and the map stays where it is.
        if (BookmarkMode.Current.ForMarch)
        {
            (MenuMgr.Instance.getMenu("MarchTypeCon") as MarchTypeCon)?.setXY(data.x, data.y);
            (MenuMgr.Instance.getMenu("MarchMenu") as MarchMenu)?.setXYfromBookMark(data.x, data.y);
        }
        else GameMain.Instance.searchWorldMap(_Global.INT32(data.x), _Global.INT32(data.y));
        BookmarkMode.Current.ForMarch = false;
        // The menu answers this by saving and closing.
        handlerDelegate?.handleItemAction(BookmarkMenu.Saved, data);
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        bgButton.Draw();
        toggle.Draw();
        foreach (var part in (ReadOnlySpan<UIObject>)[
            title!, inputTextTitle, lblAttachInfo, divideline, btnEdit, l_Flag, btnFavorite,
            btnFriendly, btnHostile, l_remarkFlag1, l_remarkFlag2, l_remarkFlag3])
            part.Draw();
        gui.EndGroup();
    }
}
