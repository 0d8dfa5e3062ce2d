using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The tiles that the player has marked. The server keeps them; his own cities stand among them by themselves.</summary>
public sealed partial class Bookmark
{
    private const string Load = "GET_BOOKMARK_INFO", Save = "BOOKMARK_LOCATION", Remove = "REMOVE_BOOKMARK";

    private HashObject seed = new();
    /// <summary>The player's bookmarks; null until they are loaded.</summary>
    private List<BookmarkItemInfo>? infoArray;
    private bool isOld;

    public static Bookmark Instance => Stage.Current.One<Bookmark>();

    public void init(HashObject seed) => this.seed = seed;

    /// <summary>The bookmarks, sorted by name; null until they are loaded.</summary>
    public BookmarkItemInfo[]? getBookmarks()
    {
        infoArray = infoArray?.OrderBy(one => one.name, StringComparer.InvariantCulture).ToList();
        return infoArray?.ToArray();
    }

    /// <summary>The whole state has come anew, after an order whose answer was lost: the list is loaded once more, when the player has no edits or ticks in it.</summary>
    public void Renew() => isOld = true;

    /// <summary>Loads the bookmarks, once. After a failure the next call asks again.</summary>
    public void reqServerBookmarks(Action? ok)
    {
        if (infoArray != null && (!isOld || infoArray.Exists(one => one.IsChanged() || one.selectedFlag)))
        {
            ok?.Invoke();
            return;
        }
        VeskNet.reqBookmarkInfo([Load], reply =>
        {
            isOld = false;
            infoArray = [.. (seed["cities"] ?? new()).Select(city => BookmarkItemInfo.OfCity(city.Value)),
                .. (reply["bookmarkInfo"] ?? new()).Select(one => BookmarkItemInfo.Read(one.Value))];
            ok?.Invoke();
        });
    }

    /// <summary>Marks a tile. Tags: favourite, friendly, hostile.</summary>
    public void setLocation(string tileId, string? name, string x, string y, int[] tags, Action? ok)
    {
        if (infoArray?.Exists(one => one.x == x && one.y == y) == true)
        {
            ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_405"));
            return;
        }
        VeskNet.reqSetBookmarkLocation([Save, tileId, name ?? "", string.Join(',', tags)], reply =>
        {
            infoArray?.Add(new() {
                id = _Global.INT32(reply["bid"]), permitDel = true, name = name ?? "", x = x, y = y, tileId = tileId,
                isFavorite = tags[0] == 1, isFriendly = tags[1] == 1, isHostile = tags[2] == 1 });
            ok?.Invoke();
        });
    }

    /// <summary>Saves all edits in one request; tells whether there were any.</summary>
    public void setLocationsChanged(Action<bool>? ok, Action<string, string>? error)
    {
        var changed = (infoArray ?? []).Where(one => one.IsChanged()).ToList();
        if (changed.Count == 0)
        {
            ok?.Invoke(false);
            return;
        }
        foreach (var one in changed) one.ResetChangeStatus();
        VeskNet.reqSetBookmarkLocation(
            [Save, string.Join(',', changed.Select(one => one.tileId)), string.Join(',', changed.Select(one => one.name)), string.Join(',', changed.Select(one => one.Tags))],
            _ => ok?.Invoke(true), errors =>
            {
                infoArray = null;               // no edit stays half kept
                error?.Invoke(errors.ElementAtOrDefault(0) ?? "", errors.ElementAtOrDefault(1) ?? "");
            });
    }

    public void deleteBookmark(int[] ids, Action? ok) => VeskNet.reqDelBookmark([Remove, string.Join(',', ids.Select(id => id.ToString(CultureInfo.InvariantCulture)))], _ =>
    {
        infoArray?.RemoveAll(one => ids.Contains(one.id));
        ok?.Invoke();
    });

    /// <summary>Takes these bookmarks as if they had just been loaded.</summary>
    internal void Know(List<BookmarkItemInfo> bookmarks) => infoArray = bookmarks;

    /// <summary>The cities among the bookmarks are out of date.</summary>
    public void moveCityTo(int x, int y) => infoArray = null;
    public void changeCityName() => infoArray = null;
}
