/*
 * Turns a server record or a city's entry into one bookmark row and notes whether its name or
 * marks were edited since. Both factories fill the fields directly, so a new row starts unchanged;
 * later edits must pass through the Change methods to be noticed, and the flag stays up until
 * ResetChangeStatus.
 */
namespace Highmarch.Client;

public sealed partial class Bookmark
{
    /// <summary>A marked tile, or one of the player's cities, which can't be changed here.</summary>
    public sealed class BookmarkItemInfo
    {
        public bool selectedFlag, permitDel, isFavorite, isFriendly, isHostile, editing;
        public int id;
        public string name = "", x = "", y = "", tileId = "", attachInfo = "";

        /// <summary>
        /// Compares with no stored original: renaming "A" to "B" and back to "A" still leaves this
        /// true.
        /// </summary>
        private bool changed;

        public bool IsChanged() => changed;
        public void ResetChangeStatus() => changed = false;

        public void ChangeName(string text) => Change(ref name, text);
        public void ChangeFavorite(bool flag) => Change(ref isFavorite, flag);
        public void ChangeFriendly(bool flag) => Change(ref isFriendly, flag);
        public void ChangeHostile(bool flag) => Change(ref isHostile, flag);

        private void Change<T>(ref T field, T value)
        {
            // Setting the value already held, such as favourite on twice, must not count as an
            // edit.
            if (Equals(field, value)) return;
            (field, changed) = (value, true);
        }

        /// <summary>The marks as the server takes them: favourite, friendly, hostile, such as "1,0,0".</summary>
        internal string Tags => $"{Flag(isFavorite)},{Flag(isFriendly)},{Flag(isHostile)}";
        private static string Flag(bool on) => on ? "1" : "0";

        /// <summary>
        /// Leaves id at 0 and permitDel false, unlike Read, which permits deletion.
        /// </summary>
        internal static BookmarkItemInfo OfCity(HashObject city) => new()
        {
            name = _Global.GetString(city["a1"]), x = _Global.GetString(city["a2"]), y = _Global.GetString(city["a3"]), attachInfo = Datas.getArString("bookmark.BookmarkYourCity"),
        };

        internal static BookmarkItemInfo Read(HashObject record) => new()
        {
            id = _Global.INT32(record["bookmarkId"]), permitDel = true, name = _Global.GetString(record["name"]), tileId = _Global.GetString(record["tileId"]),
            x = _Global.GetString(record["xCoord"]), y = _Global.GetString(record["yCoord"]),
            isFavorite = IsSet(record["isFavorite"]), isFriendly = IsSet(record["isFriendly"]), isHostile = IsSet(record["isHostile"]),
        };

        /// <summary>
        /// Only the exact text "1" sets a mark; "true" or "2" reads as off.
        /// </summary>
        private static bool IsSet(HashObject? flag) => _Global.GetString(flag) == "1";
    }
}
