using System.Collections;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Places for marches: one is claimed when a march is about to leave.
public sealed partial class March
{
    private const string Claimed = "1";
    private const int ForgottenAfter = 60;

    private readonly List<(long Until, HashObject Status)> claims = [];

    /// <summary>Claims a free slot; 0 when there is none. Claim last: <see cref="Release"/> it when the march doesn't leave.</summary>
    public int getMarchId(int cityId)
    {
        if (FreeSlots(cityId).FirstOrDefault() is not { } slot) return 0;
        var status = slot["marchStatus"]!;
        status.Value = Claimed;
        claims.Add((GameMain.unixtime + ForgottenAfter, status));
        return _Global.INT32(slot["marchId"]);
    }

    public int[] getAvaliableMarchIds(int cityId) => [.. FreeSlots(cityId).Select(slot => _Global.INT32(slot["marchId"]))];

    private static IEnumerable<HashObject> FreeSlots(int cityId) =>
        (GameMain.Instance.getSeed().At("outgoing_marches", "c" + cityId) ?? []).Select(slot => slot.Value)
            .Where(slot => slot["marchId"] != null && slot["marchStatus"] is { } status && _Global.INT32(status) == MarchStatus.INACTIVE);

    /// <summary>Frees a slot that was claimed for a march, because nothing was sent after all.</summary>
    public void Release(int cityId, int marchId)
    {
        if (RecordOf(cityId, marchId)?["marchStatus"] is { Value: Claimed } status) status.Value = MarchStatus.INACTIVE;
    }

    /// <summary>An order has been sent, or can be sent again. A refused march leaves its slot to the next.</summary>
    private static bool AwaitsAnswer => VeskNet.IsAwaited || ErrorMgr.Instance.IsShowError();

    /// <summary>No march came of a claim: its request was lost.</summary>
    private void FreeForgottenSlots()
    {
        for (var i = claims.Count - 1; i >= 0; i--)
        {
            if (claims[i].Until > GameMain.unixtime && AwaitsAnswer) continue;
            // A march that did leave has another record by now, and this one belongs to nobody.
            if (claims[i].Status is { Value: Claimed } status) status.Value = MarchStatus.INACTIVE;
            claims.RemoveAt(i);
        }
    }

    /// <summary>Sends a march. It has no error callback: a lost request is offered to the player again.</summary>
    public void executeMarch(Hashtable reqVAR, OkFunc? okFunc) => VeskNet.reqExecuteMarch(reqVAR, reply =>
    {
        foreach (var item in BaseVO.getIntArrayFromString(_Global.GetString(reply["buffItems"]), ','))
            if (item > 0) MyItems.Instance.subtractItem(item);
        var transport = _Global.GetString(reqVAR["type"]) == "1";
        SoundMgr.Instance.PlayEffect(transport ? "wyx tournament 2.2f marching special" : "wyx tournament 2.1f marching", "Audio/Pvp/");
        CheckDailyQuest(reqVAR);
        okFunc?.Invoke(reply);
    });

    /// <summary>Help for the alliance counts towards the quests of the day.</summary>
    public void CheckDailyQuest(Hashtable? marchRequestDict)
    {
        if (marchRequestDict == null || _Global.INT64(marchRequestDict["alRequestId"]) < 1) return;
        DailyQuestManager.Instance.CheckQuestProgress(DailyQuestType.AllianceMarchHelp, _Global.INT32(marchRequestDict["type"]));
    }

    public HashObject addToSeed(string marchid, long start, long eta, string xcoord, string ycoord, string type,
        string kid, string? tid, string ttype, string tlevel, int surveyStatus, int rallyId, int worldBossId) =>
        addToSeed(marchid, start, eta, xcoord, ycoord, type, kid, tid, ttype, tlevel, surveyStatus, MarchStatus.OUTBOUND, rallyId, worldBossId);

    /// <summary>Writes the record of a march that has left the current city. The way back takes as long as the way there.</summary>
    public HashObject addToSeed(string marchid, long start, long eta, string xcoord, string ycoord, string type, string kid, string? tid, string ttype, string tlevel,
        int surveyStatus, int marchStatus, int rallyId, int worldBossId) =>
        addToSeed(GameMain.Instance.getCurCityId(), marchid, start, eta, xcoord, ycoord, type, kid, tid, ttype, tlevel, surveyStatus, marchStatus, rallyId, worldBossId);

    /// <summary>Writes the record of a march that has left the given city, in which the player may not be any more.</summary>
    public HashObject addToSeed(int city, string marchid, long start, long eta, string xcoord, string ycoord, string type, string kid, string? tid, string ttype, string tlevel,
        int surveyStatus, int marchStatus, int rallyId, int worldBossId)
    {
        var record = new HashObject(new Hashtable
        {
            ["marchId"] = marchid, ["marchUnixTime"] = start, ["destinationUnixTime"] = eta, ["returnUnixTime"] = 2 * eta - start,
            ["toXCoord"] = xcoord, ["toYCoord"] = ycoord, ["marchType"] = type, ["knightId"] = kid, ["fromCityId"] = city,
            ["fromPlayerId"] = GameMain.Instance.getUserId(),
            ["marchStatus"] = marchStatus, ["surveyStatus"] = surveyStatus, ["rallyId"] = rallyId, ["worldBossId"] = worldBossId,
        });
        if (tid != null) (record["toTileId"], record["toTileType"], record["toTileLevel"]) = (new(tid), new(ttype), new(tlevel));
        if (_Global.INT32(kid) > 0) General.Instance.setGeneralStatus(city, _Global.INT32(kid), GeneralStatus.MARCH);
        GameMain.Instance.getSeed().Make("outgoing_marches", "c" + city)["m" + marchid] = record;
        return record;
    }
}
