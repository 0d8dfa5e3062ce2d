using Highmarch.Engine;

namespace Highmarch.Client;

// Members shorten one another's work.
public sealed partial class Alliance
{
    public void reqAllianceHelp(int cityId, int dtype, int dstype, int did, int dlv, OkFunc? okFunc) => VeskNet.AllianceHelp(cityId, dtype, dstype, did, dlv, okFunc);

    /// <summary>Asks for help with a building or a study; nothing else can be helped with.</summary>
    public void reqAllianceHelp(QueueItem qitem, OkFunc? okFunc)
    {
        const int Building = 1, Study = 2;
        if (qitem is BuildingQueueMgr.QueueElement) reqAllianceHelp(qitem.cityId, Building, qitem.itemType, qitem.id, qitem.level, okFunc);
        else if (qitem is Research.ResearchQueueElement) reqAllianceHelp(qitem.cityId, Study, qitem.id, qitem.id, qitem.level, okFunc);
    }

    /// <summary>Takes over what the chat tells of help: by city and job, of each job the last word.</summary>
    public void updateAllianceHelpData(HashObject helpObj)
    {
        foreach (var (city, jobs) in helpObj)
            foreach (var (job, records) in jobs)
                if (Last(records) is { } record) UpdateQueuesWithHelpData(job, _Global.INT32(city.Length > 4 ? city[4..] : ""), record);
        Tell(Constant.Notice.ALLIANCE_HELP_ARRIVED);
    }

    private static HashObject? Last(HashObject records)
    {
        HashObject? last = null;
        for (var i = 0; records[JSONParse.ElementName(i)] is { } record; i++) last = record;
        return last;
    }

    private static void UpdateQueuesWithHelpData(string key, int cid, HashObject tData)
    {
        if (key.StartsWith('b')) BuildingQueueMgr.instance.updateBuildingQueueWithHelpData(cid, tData);
        else if (key.StartsWith('t')) Research.Instance.updateSearchWithHelpData(cid, tData);
        else MenuMgr.Instance?.PushMessage(_Global.Plain(_Global.GetString(tData["helperName"])) + " Help you!!!!!");
    }
}
