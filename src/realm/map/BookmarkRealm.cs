/*
 * Keeps a ruler's bookmarks in the player's own tree and serves them through one endpoint, where
 * requestType chooses between listing, saving and removing. Each mark sits under "b" and its
 * number, and that number is what clients send to remove it. Saving goes by tile instead: a tile
 * that is marked already has its mark overwritten.
 */
namespace Highmarch.Realm;

/// <summary>The places on the map that a ruler has marked.</summary>
internal sealed class BookmarkRealm : IArea
{
    private const int Most = 100;
    internal const string Marks = "bookmarks", LastId = "lastBookmark";

    public void Open(Endpoints at) => at.Add("tileBookmark.php", call => call.Form.Word("requestType") switch
    {
        "GET_BOOKMARK_INFO" => Tree.Of(("bookmarkInfo", call.Player.Own[Marks] ?? new())),
        "BOOKMARK_LOCATION" => Save(call),
        "REMOVE_BOOKMARK" => Remove(call),
        var other => throw new Refusal(Refusal.BadRequest, $"Bookmarks know nothing of '{other}'."),
    });

    /// <summary>Keeps one new bookmark, or changes to several. The form has a name and three flags for each tile.</summary>
    private static HashObject Save(Call call)
    {
        // An empty name still splits into one entry, so one tile may go unnamed; a comma within a
        // name makes one too many and is refused below.
        var (tiles, names, flags) = (
            call.Form.List("tileId", Most), call.Form.Text("bookmarkName", 0, Most * (Limits.LongestBookmark + 1)).Split(','), call.Form.List("type", 3 * Most));
        if (tiles.Count == 0 || names.Length != tiles.Count || flags.Count != 3 * tiles.Count || flags.Any(flag => flag is not (0 or 1)))
            throw new Refusal(Refusal.BadRequest, "Each place has one name and three marks.");
        var marks = call.Player.Own.Make(Marks);
        var id = 0;
        for (var i = 0; i < tiles.Count; i++)
        {
            var (x, y) = Terrain.Place(tiles[i]);
            if (!Terrain.Has(x, y)) throw new Refusal(Refusal.BadRequest, "There is no such tile.");
            if (names[i].Length > Limits.LongestBookmark || names[i].Any(letter => letter is '\'' or '"'))
                throw new Refusal(Refusal.BadRequest, "The name is too long, or has signs that no name has.");
            var mark = marks.Children().FirstOrDefault(mark => mark.Value.Int("tileId") == tiles[i]).Value;
            if (mark == null)
            {
                // Only a new mark counts against the limit, so a full list can still be changed.
                if (marks.Children().Count == Most) throw new Refusal(Constant.ErrorCode.MarkedEnough, $"{Most} places are marked already.");
                // The key on the left is worked out first, so the counter is already raised when
                // bookmarkId reads it. Removing never lowers it, so no number comes back.
                marks["b" + Text((int)call.Player.Own.Add(1, LastId))] = mark = Tree.Of(("bookmarkId", call.Player.Own.Int(LastId)));
            }
            // With several tiles, the reply carries the last one's number.
            id = mark.Int("bookmarkId");
            // Flags lie in threes: the second tile (i = 1) takes flags 3, 4 and 5.
            foreach (var (field, value) in new[]
            {
                ("name", names[i]), ("xCoord", Text(x)), ("yCoord", Text(y)), ("tileId", Text(tiles[i])),
                ("isFavorite", Text(flags[3 * i])), ("isFriendly", Text(flags[3 * i + 1])), ("isHostile", Text(flags[3 * i + 2]))
            })
                mark.Set(value, field);
        }
        return Tree.Of(("bid", id));
    }

    private static HashObject? Remove(Call call)
    {
        foreach (var id in call.Form.List("bookmarkId", Most)) call.Player.Own[Marks]?.Remove("b" + Text(id));
        return null;
    }
}
