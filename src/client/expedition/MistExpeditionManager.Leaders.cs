/*
 * Keeps who leads the expedition, how often it was revived, and which leaders can be chosen. The
 * private Update methods copy leader and revivals from the expedition's data into fields, which
 * the getters then read without looking at that data again. The choosable leaders come from the
 * entrance data instead, and are joined with the leader table when a full record is asked for.
 */
namespace Highmarch.Client;

// Who can lead an expedition, and who does.
public sealed partial class MistExpeditionManager
{
    private readonly List<MistExpeditionUnlockLeaderInfo> unlockLeaderDataLst = [];
    private int leaderID, revivalCount, revivalLimit = MistRules.Revivals;

    /// <summary>
    /// An answer without heroId keeps the leader known so far. UpdateTroopInfoFromRawData drops the
    /// remembered troop choice while this id is 0, so the leader has to be taken over before the
    /// troops are rebuilt.
    /// </summary>
    private void UpdateLeaderID() => leaderID = expeditionData?["heroId"] is { } told ? _Global.INT32(told) : leaderID;
    private void UpdateRevivalCount() => revivalCount = expeditionData?["resurrectionCount"] is { } told ? _Global.INT32(told) : revivalCount;
    private void UpdateRevivalLimit() => revivalLimit = MistRules.Revivals;

    /// <summary>The id of the leader; 0 until one is chosen.</summary>
    public int GetLeaderID() => leaderID;
    public bool IsHaveLeader() => leaderID != 0;
    public int GetRevivalCount() => revivalCount;
    public int GetRevivalLimit() => revivalLimit;
    /// <summary>
    /// The limit itself is excluded: if it were 2, counts 0 and 1 would allow a revival and 2 would
    /// not.
    /// </summary>
    internal bool CanRevive => revivalCount < revivalLimit;

    /// <summary>Lists the leaders whom the player can choose. One of them follows everybody.</summary>
    public void UpdateUnlockLeaderLst()
    {
        unlockLeaderDataLst.Clear();
        foreach (var (_, leader) in Nested(expeditionEntranceData?["leaders"]) ?? []) unlockLeaderDataLst.Add(new() { id = _Global.INT32(leader["leaderid"]) });
        // The default leader goes to the front only if the server did not name him, so he is not
        // listed twice. After this the list has at least one entry.
        if (!unlockLeaderDataLst.Exists(leader => leader.id == DEFAULT_LEADER_ID)) unlockLeaderDataLst.Insert(0, new() { id = DEFAULT_LEADER_ID });
    }

    public void UpdateUnlockLeaderDataByServer(HashObject? ho)
    {
        expeditionEntranceData ??= new();
        // Only the leaders are replaced; the other entrance values stay. The list must be rebuilt
        // afterwards, as it is not read from this data again by itself.
        expeditionEntranceData["leaders"] = ho?["leaders"];
        UpdateUnlockLeaderLst();
    }

    public List<MistExpeditionUnlockLeaderInfo> GetUnlockLeaderDataLst()
    {
        // An empty list means that it was not built yet, because a built one holds at least the
        // default leader.
        if (unlockLeaderDataLst.Count == 0) UpdateUnlockLeaderLst();
        return unlockLeaderDataLst;
    }

    public Dictionary<string, IDataItem>? GetLeaderDic() => GameMain.GdsManager.GetGds<GDS_ExpeditionLeader>()?.GetItemDictionary();

    /// <summary>
    /// Copies the table row alone and leaves isUnlocked unset; Known adds that.
    /// </summary>
    public MistExpeditionLeaderInfo TransLeaderInfoData(DataTable.ExpeditionLeader leaderGDSData) => new()
    {
        ID = leaderGDSData.ID, Mode = leaderGDSData.MODE, UnlockItemID = leaderGDSData.UNLOCKITEM, Head = leaderGDSData.ICON, HeadIcon = leaderGDSData.HEAD_ICON,
        HeadBack = leaderGDSData.HEADBACKGROUND_ICON, Name = leaderGDSData.NAME, Description = leaderGDSData.DESCRIPTION, Skill = leaderGDSData.BUFFS,
    };

    /// <summary>An empty record for whoever is not in the table.</summary>
    public MistExpeditionLeaderInfo GetLeaderInfoByID(int id) =>
        GameMain.GdsManager.GetGds<GDS_ExpeditionLeader>()?.GetItemById(id) is { } row ? Known(row) : new();

    public MistExpeditionLeaderInfo GetCurrentLeaderInfo() => GetLeaderInfoByID(leaderID);
    public List<MistExpeditionLeaderInfo> GetLeaderLst() => [.. GetLeaderDic()?.Values.Cast<DataTable.ExpeditionLeader>().Select(Known) ?? []];

    private MistExpeditionLeaderInfo Known(DataTable.ExpeditionLeader row)
    {
        var leader = TransLeaderInfoData(row);
        leader.isUnlocked = GetUnlockLeaderDataLst().Exists(one => one.id == row.ID);
        return leader;
    }

    /// <summary>The leaders' skills that the expedition has; none when there is no expedition.</summary>
    public List<int>? GetLeaderBuffList() => expeditionData == null ? null : [.. finds.Keys.Where(MistRules.IsSkill)];
}
