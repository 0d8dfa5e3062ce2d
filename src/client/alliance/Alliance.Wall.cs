/*
 * Posts to the alliance's wall, reads it and edits its notices, sends mail and sets relations with
 * other alliances. A post or an edited notice is handed back as a ready entry built from the
 * reply's id and the player's own data, while reading passes the raw reply on. A change of
 * relations loads the alliance's record again.
 */
using System.Collections;

namespace Highmarch.Client;

// The alliance's wall, its mail, its friends and foes.
public sealed partial class Alliance
{
    public void reqSendWallText(string message, Action<Hashtable>? resultFunc) =>
        VeskNet.reqSendWallText(["post", message], reply => resultFunc?.Invoke(Entry(reply, message, Constant.AllianceWallType.NORMAL)), null);

    public void reqGetWallText(Action<HashObject>? resultFunc, bool quiet = false) =>
        VeskNet.reqGetAllianceWallText(["view"], reply => resultFunc?.Invoke(reply), null, quiet);

    /// <summary>
    /// The array's order matters: the verb, the text, then the id as text. A new post has no id to
    /// send, as its id comes with the reply.
    /// </summary>
    public void reqEditAllianceNotice(int messageId, string message, Action<Hashtable>? resultFunc) =>
        VeskNet.reqEditAllianceNotice(["modify", message, _Global.GetString(messageId)],
            reply => resultFunc?.Invoke(Entry(reply, message, Constant.AllianceWallType.NOTICE)), null);

    /// <summary>The new entry, so that the wall shows it without asking again.</summary>
    private Hashtable Entry(HashObject reply, string message, int type)
    {
        // The server's reply gives only the id; name, office and time come from the client's own
        // state. An entry of type NORMAL can be deleted but not modified, a NOTICE the other way
        // round. Without a record the office is 0.
        var user = Datas.Instance.tvuid();
        return new()
        {
            ["messageId"] = _Global.INT32(reply["messageId"]), ["userId"] = user,
            ["displayName"] = _Global.GetString(GameMain.Instance.getSeed().At("players", "u" + _Global.GetString(user), "n")),
            ["officerType"] = _alliance?.userOfficerType ?? 0, ["message"] = message, ["type"] = type, ["lastUpdatedTime"] = _Global.DateTime(GameMain.unixtime),
            ["modify"] = type == Constant.AllianceWallType.NOTICE, ["delete"] = type == Constant.AllianceWallType.NORMAL,
        };
    }

    /// <summary>Writes to one player ("user") or to the whole alliance ("alliance", "alliancesys", "allianceall").</summary>
    public void reqAllianceSendMessage(int toId, string? tileIdstr, string subject, string message, string type, Action? resultFunc) =>
        VeskNet.AllianceMail(toId, tileIdstr, subject, message, type, _ => resultFunc?.Invoke());

    /// <summary>0 makes the alliances neutral, 1 friendly, 2 hostile.</summary>
    public void reqSetAllianceDiplomacies(int[]? selectIds, int status, Action? resultFunc) => VeskNet.AllianceSetDiplomacies(JoinIntArrayIntoString(selectIds, ","), status, _ =>
    {
        // The callback runs before the record is asked for again, so it must not count on the new
        // relations being in dipAllianceList yet.
        resultFunc?.Invoke();
        reqAllianceInfo();
    });
}
