namespace Highmarch.Client;

// Finds: what makes the expedition stronger until it ends.
public sealed partial class MistExpeditionManager
{
    /// <summary>Counts by id, the leader's skills among them.</summary>
    private Dictionary<int, int> finds = [];

    private static GDS_ExpeditionBuff? BuffTable => GameMain.GdsManager.GetGds<GDS_ExpeditionBuff>();

    public Dictionary<string, IDataItem>? GetBuffDic() => BuffTable?.GetItemDictionary();

    private void ReadFinds()
    {
        finds = Counts(expeditionData?["buffs"]);
        troopLimit = BuffTable is { } table && GameMain.GdsManager.GetGds<GDS_ExpeditionBattle>() is { } battles ? MistRules.TroopLimit(finds, battles, table) : 0;
    }

    /// <summary>Takes over all finds that the expedition holds, as the answer to a purchase tells them.</summary>
    public void SetExpeditionBuffInfo(string buffs)
    {
        if (expeditionData == null) return;
        expeditionData["buffs"] = new(buffs);
        ReadFinds();
    }

    /// <summary>The finds that are held, the best first. Copies stand one by one; improvers, which are used up, together.</summary>
    public List<HashObject> GetSelectedBuffLst()
    {
        var held = new List<HashObject>();
        foreach (var (id, copies) in finds)
        {
            if (copies < 1 || Row(id) is not { } row) continue;
            var together = IsImproveBuffCheck(row.EFFECTTYPE);
            for (var i = 0; i < (together ? 1 : copies); i++)
            {
                var record = Find(row);
                record["ownCount"] = new(together ? copies : 1);
                held.Add(record);
            }
        }
        return BestFirst(held);
    }

    /// <summary>The finds of a list, the best first, without the leaders' skills.</summary>
    public List<HashObject> GetBuffBasicDataLstByBuffIDs(IEnumerable<string> buffIDArr) =>
        BestFirst([.. buffIDArr.Select(id => Row(Number(id))).OfType<DataTable.ExpeditionBuff>().Select(Find)]);

    public HashObject? GetSelectedBuffById(string id) => GetSelectedBuffLst().Find(record => _Global.GetString(record["id"]) == id);

    public static bool IsImproveBuffCheck(int effectType) => effectType == MistRules.Improves;
    public static bool IsImproveBuffCheck(HashObject ho) => ho.Contains("effectType") && IsImproveBuffCheck(_Global.INT32(ho["effectType"]));

    public List<HashObject> GetLevelUpBuffLst() => GetSelectedBuffLst().FindAll(record => !IsImproveBuffCheck(record));

    /// <summary>How often each improver was used, and how often it can be: "id", "usedCount", "limitCount".</summary>
    public List<HashObject> GetImproveBuffUseStateLst()
    {
        var used = Counts(expeditionData?["improveBuff"]);
        return [.. GetSelectedBuffLst().FindAll(IsImproveBuffCheck).Select(record => Record(
            ("id", _Global.INT32(record["id"])), ("usedCount", used.GetValueOrDefault(_Global.INT32(record["id"]))),
            ("limitCount", (int)(_Global.INT32(record["ownCount"]) * _Global.FLOAT(record["Value"])))))];
    }

    public HashObject? GetImproveBuffUseState(int buffID) => GetImproveBuffUseStateLst().Find(record => _Global.INT32(record["id"]) == buffID);

    private static int Number(string text) => int.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var id) ? id : 0;
    private static DataTable.ExpeditionBuff? Row(int id) => MistRules.IsFind(id) ? BuffTable?.GetItemById(id) : null;
    private static List<HashObject> BestFirst(List<HashObject> records) => [.. records.OrderByDescending(record => _Global.INT32(record["quality"]))];

    private static HashObject Find(DataTable.ExpeditionBuff row)
    {
        var id = "_i" + row.ID.ToString(System.Globalization.CultureInfo.InvariantCulture);
        return Record(("id", row.ID), ("name", "Expedition.BuffName" + id), ("path", row.ICON),
            ("description", "Expedition.BuffDesc" + id), ("Value", row.VALUE), ("Type", row.VALUE_TYPE),
            ("effectType", row.EFFECTTYPE), ("quality", row.TIER), ("upgradeTarget", row.UPGRADE_TARGET), ("subTarget", row.SUB_TARGET));
    }
}
