using System.Collections;

namespace Highmarch.Client;

// Requests of marches and the alliance that carry lists.
public static partial class VeskNet
{
    /// <summary>Sends a march. Entries named "h" and a number are its heroes, the others go as they are.</summary>
    public static void reqExecuteMarch(Hashtable reqVAR, OkFunc? okFunc, ErrorFunc? errorFunc = null)
    {
        var (form, heroes) = (new Form(), "");
        foreach (DictionaryEntry entry in reqVAR)
        {
            var key = _Global.GetString(entry.Key);
            if (key.StartsWith('h')) heroes += key[1..] + ",";
            else form.Add(key, entry.Value);
        }
        form.Add("userHeroIds", heroes);
        shortRequest("march.php", form, okFunc, errorFunc);
    }

    /// <summary>Keeps a composition for later marches.</summary>
    public static void saveDefaultMarch(int cityId, int slot, int knightId,
        IEnumerable<BarracksBase.TroopInfo> troops, string heroes, string items, OkFunc? okFunc,
        ErrorFunc? errorFunc = null)
    {
        var form = new Form { { "cid", cityId }, { "mNum", slot }, { "kid", knightId }, { "userHeroIds", heroes }, { "buffItems", items } };
        foreach (var troop in troops)
            if (troop.selectNum > 0) form.Add("u" + troop.typeId, troop.selectNum);
        shortRequest("saveDefaultMarch.php", form, okFunc, errorFunc);
    }

    /// <summary>Asks to join an alliance, and tells whether the player is in at once.</summary>
    public static void reqJoinAlliance(string? message, int aId, string? subject, Action<bool>? onOk) =>
        reqWWW("allianceJoinRequest.php", new() { ["message"] = message, ["requestToAllianceId"] = aId, ["subject"] = subject },
            reply => onOk?.Invoke(_Global.INT32(reply["selfalliance"]) > 0), null);

    /// <summary>Asks the members for resources: gold first, then the others in their order.</summary>
    public static void AllianceResourceRequest(int cityid, long[] res, OkFunc? okFunc)
    {
        var form = new Form { { "action", "sent" }, { "fromCityId", cityid }, { "requestType", "1" } };
        for (var i = 0; i < res.Length; i++) form.Add(i == 0 ? "gold" : "r" + i, res[i]);
        shortRequest("allianceRequest.php", form, okFunc, null);
    }

    /// <summary>Asks nothing and answers nobody: gathering marches have the requests of the speed-ups.</summary>
    public static void RequestCollectMarchSpeedUP(object? data, OkFunc? okFunc, ErrorFunc? errorFunc) { }
}
