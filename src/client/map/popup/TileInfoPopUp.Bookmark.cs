namespace Highmarch.Client;

// The form in which the player marks a tile.
public sealed partial class TileInfoPopUp
{
    public enum BadBookmarkName { None, BadSymbols, BigLength }

    /// <summary>The last name that was given, until it is kept: there may be no room for one more.</summary>
    private (string? Tile, string Name) unsaved;
    private bool bookIsFavorite, bookIsFriendly, bookIsHostile;

    /// <summary>Names travel in one line, joined by commas.</summary>
    public static BadBookmarkName CheckBookmarkName(string text) =>
        text.AsSpan().IndexOfAny(',', '\'', '"') >= 0 ? BadBookmarkName.BadSymbols : text.Length > Limits.LongestBookmark ? BadBookmarkName.BigLength : BadBookmarkName.None;

    /// <summary>Tells what is wrong with a name; false when nothing is.</summary>
    internal static bool RefusesName(string text)
    {
        var fault = CheckBookmarkName(text);
        if (fault == BadBookmarkName.None) return false;
        Refuse(fault == BadBookmarkName.BigLength ? "bookmark.BookmarkName2" : "bookmark.BookmarkName1");
        return true;
    }

    private string TileId => _Global.GetString(slotInfo?["tileId"]);
    private string FirstName => NameOf(_Global.Written(originalBookMark));

    /// <summary>What a tile's mark is called at first: the tile's own name, as far as such names go. Its level is written shorter, or left out, where it has no room.</summary>
    internal static string NameOf(string tile)
    {
        var name = string.Concat(tile.Where(letter => CheckBookmarkName(letter.ToString()) == BadBookmarkName.None));
        if (name.Length <= Limits.LongestBookmark) return name;
        var bracket = name.LastIndexOf('(');
        var bare = bracket > 0 ? name[..bracket].TrimEnd() : name;
        var level = string.Concat(name.Skip(bare.Length).Where(char.IsAsciiDigit));
        return new[] { name.Replace(" (", "(", StringComparison.Ordinal), $"{bare} {level}".TrimEnd(), bare }.FirstOrDefault(shorter => shorter.Length <= Limits.LongestBookmark)
            ?? bare[..Limits.LongestBookmark].TrimEnd();
    }

    private void onBookmarkBtnClick()
    {
        showMarchShare = false;
        nc.push(comUIObj3);
        inputTextBookmarkName.txt = unsaved.Tile == TileId ? unsaved.Name : FirstName;
        (inputTextBookmarkName.hidInput, inputTextBookmarkName.inputDoneFunc) = (false, inputDoneFunc);
        labelPlayName.txt = detailInfo.userName == "" ? "" : $"{Datas.getArString("Common.PlayerInfo_Title")}: {detailInfo.userName}";
        Show(false, bottomBtn1, bottomBtn2, bookmarkBtn, l_bookmark, inviteBtn, roziriBtnHelp, moveCityIcon, moveCityBg);
        Offer(bottomBtn3, "Common.Save_Button", onBookmarkSaveBtnClick);
        (bookIsFavorite, bookIsFriendly, bookIsHostile) = (false, false, false);
        lblTypeTips.txt = Datas.getArString("bookmark.SelectType");
        bookMarkTypeButtomsSetting();
        title.txt = $"({detailInfo.x},{detailInfo.y})";
    }

    private void favoriteTagClick() => Flip(ref bookIsFavorite);
    private void friendlyTagClick() => Flip(ref bookIsFriendly);
    private void hostileTagClick() => Flip(ref bookIsHostile);

    private void Flip(ref bool tag)
    {
        tag = !tag;
        bookMarkTypeButtomsSetting();
    }

    private void bookMarkTypeButtomsSetting()
    {
        BookmarkTags.Dress(buttonFavorite, lblbgFavorite, BookmarkTags.Favorite, bookIsFavorite);
        BookmarkTags.Dress(buttonFriendly, lblbgFrendly, BookmarkTags.Friendly, bookIsFriendly);
        BookmarkTags.Dress(buttonHostile, lblbgHostile, BookmarkTags.Hostile, bookIsHostile);
    }

    private string inputDoneFunc(string text) => inputTextBookmarkName.txt = RefusesName(text) ? FirstName : text;

    private void onBookmarkSaveBtnClick()
    {
        var name = inputTextBookmarkName.txt;
        InputText.closeActiveInput();
        if (CheckBookmarkName(name) != BadBookmarkName.None) return;
        dismiss();
        var given = unsaved = (TileId, name);
        Bookmark.Instance.setLocation(TileId, name, detailInfo.x, detailInfo.y, [bookIsFavorite ? 1 : 0, bookIsFriendly ? 1 : 0, bookIsHostile ? 1 : 0], () =>
        {
            if (unsaved == given) unsaved = default;
            MenuMgr.Instance?.PushMessage(Datas.getArString("ToastMsg.Bookmark_AddOk"));
        });
    }

    /// <summary>Closes the form and shows the tile again.</summary>
    private void onPreBtnSaveClick() => display(slotInfo, null);
}
