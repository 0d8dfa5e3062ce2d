/*
 * Keeps local copies of two server lists, blocked mail senders and ignored chat users, and sends
 * changes to them through VeskNet. The ignore list can come with the seed or by a request, the
 * block list only by a request; a flag for each tells whether it is loaded. The ignore list has a
 * set of ids beside it for quick lookup, so both must change together. Changes are made locally
 * only after the server's "ok", and Renew starts both lists afresh.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Whose mails the player has blocked, and whom he ignores in the chats. The server keeps both lists; each is fetched when it is first asked for.</summary>
public sealed class UserSetting
{
    private readonly HashSet<int> ignoreUserHash = [];
    private List<Hashtable> ignoreUserList = [], blockUserList = [];
    /// <summary>
    /// True once the list is loaded; until then the getters ask the server.
    /// </summary>
    private bool isGetIgnoreUserList, isGetBlockUserList;

    public static UserSetting Instance => Stage.Current.One<UserSetting>();

    /// <summary>The player's state tells whom he ignores.</summary>
    public void initIgnoredUsers(HashObject seed)
    {
        // A seed without the list leaves the flag false, so the next getIgnoreUserList fetches it.
        isGetIgnoreUserList = seed["ignoreList"] != null;
        foreach (var (_, ignored) in seed["ignoreList"] ?? [])
            if (ignoreUserHash.Add(_Global.INT32(ignored["ignoreUserId"])))
                ignoreUserList.Add(Entry(_Global.INT32(ignored["ignoreUserId"]), _Global.GetString(ignored["displayName"])));
    }

    /// <summary>The whole state has come again, as after an answer that was lost: the server may have obeyed.</summary>
    public void Renew(HashObject seed)
    {
        // Set and list are emptied first because initIgnoredUsers only adds, and skips ids that
        // the set already holds. The block list needs just its flag lowered: the next fetch
        // replaces it whole.
        ignoreUserHash.Clear();
        ignoreUserList = [];
        isGetBlockUserList = false;
        initIgnoredUsers(seed);
    }

    public bool isIgnoredUser(int userId) => ignoreUserHash.Contains(userId);

    /// <summary>Gives {"uid", "name"} of each, the newest first.</summary>
    public void getIgnoreUserList(Action<Hashtable[]> callback)
    {
        // Callers get a new array, so adding or removing entries later does not disturb one they
        // hold; the Hashtables in it are shared.
        if (isGetIgnoreUserList) callback([.. ignoreUserList]);
        else VeskNet.reqIgnoreUserList(Accepted(reply =>
        {
            isGetIgnoreUserList = true;
            ignoreUserList = createArray(reply["list"], "ignoredUserId");
            if (ignoreUserList.Count == 0) ignoreUserHash.Clear();
            ignoreUserHash.UnionWith(ignoreUserList.Select(IdOf));
            callback([.. ignoreUserList]);
        }), null);
    }

    /// <inheritdoc cref="getIgnoreUserList"/>
    public void getBlockUserList(Action<Hashtable[]>? callback)
    {
        if (isGetBlockUserList) callback?.Invoke([.. blockUserList]);
        else VeskNet.reqBlockUserList(Accepted(reply =>
        {
            isGetBlockUserList = true;
            blockUserList = createArray(reply["list"], "blockedUserId");
            callback?.Invoke([.. blockUserList]);
        }), null);
    }

    public void IgnoreUser(int userId, string userName, OkFunc? callback) => VeskNet.reqIgnoreUser([_Global.ToString(userId), "1"], Accepted(reply =>
    {
        // Add returns false for an id already in the set, which keeps a repeated request from
        // listing the user twice.
        if (isGetIgnoreUserList && ignoreUserHash.Add(userId)) ignoreUserList.Insert(0, Entry(userId, userName));
        callback?.Invoke(reply);
    }), null);

    public void removeIgnoreUser(int userId, OkFunc? callback) => VeskNet.reqIgnoreUser([_Global.ToString(userId), "0"], Accepted(reply =>
    {
        if (isGetIgnoreUserList && ignoreUserHash.Remove(userId)) Remove(ignoreUserList, userId);
        callback?.Invoke(reply);
    }), null);

    /// <summary>Blocks the ruler who sent a mail of the inbox.</summary>
    public void BlockUser(string messageId, int userId, string userName, OkFunc? success, ErrorFunc? failure) =>
        VeskNet.reqAction(["blockUser", messageId, "inbox"], Accepted(reply =>
    {
        // A list not yet loaded is left alone, since the first fetch replaces it anyway.
        if (isGetBlockUserList)
        {
            Remove(blockUserList, userId);      // each of his letters can block him
            blockUserList.Insert(0, Entry(userId, userName));
        }
        success?.Invoke(reply);
    }), failure);

    public void removeBlockUser(int userId, OkFunc? callback) => VeskNet.reqUnblockUser([_Global.ToString(userId)], Accepted(reply =>
    {
        if (isGetBlockUserList) Remove(blockUserList, userId);
        callback?.Invoke(reply);
    }), null);

    /// <summary>
    /// Wraps a handler so that a reply whose "ok" is not true changes no list and calls no
    /// callback.
    /// </summary>
    private static OkFunc Accepted(OkFunc then) => reply =>
    {
        if (_Global.GetBoolean(reply["ok"])) then(reply);
    };

    /// <summary>
    /// Turns the server's rows into entries, reading the id under the key that each list uses. A
    /// missing list gives an empty one, and the player's own id is left out.
    /// </summary>
    private static List<Hashtable> createArray(HashObject? list, string idKey) =>
        [.. (list ?? [])
            .Select(entry => Entry(_Global.INT32(entry.Value[idKey]), _Global.GetString(entry.Value["displayName"])))
            .Where(entry => IdOf(entry) != Datas.Instance.tvuid())];

    private static Hashtable Entry(int id, string name) => new() { ["uid"] = id, ["name"] = name };
    /// <summary>
    /// The unboxing cast needs exactly an int, which Entry stores; a long or a string under "uid"
    /// would throw.
    /// </summary>
    private static int IdOf(Hashtable entry) => (int)entry["uid"]!;

    /// <summary>
    /// Takes out the first entry with the id, and does nothing when there is none.
    /// </summary>
    private static void Remove(List<Hashtable> list, int id)
    {
        if (list.FindIndex(entry => IdOf(entry) == id) is >= 0 and var at) list.RemoveAt(at);
    }
}
