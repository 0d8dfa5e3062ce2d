using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>The player's marches: a queue for each city, made from the records in his state.</summary>
public sealed partial class March : BaseQueueMgr
{
    private static readonly string[] BackKeys = [.. Enumerable.Range(0, 35).Select(unit => "unit" + unit + "Return")];

    /// <summary>Marches by city and id, also those that are home already: what they have found may wait for the player.</summary>
    private readonly Dictionary<(int City, int Id), MarchVO> marchHash = [];
    private MarchVO? pveQueItem;
    private bool rebuilding = true;

    public static March Instance => Stage.Current.One<March>();

    public MarchVO? getPveQueItem() => pveQueItem;

    /// <summary>Makes all queues anew. Known marches cause no news.</summary>
    public void init(HashObject sd)
    {
        rallyMarchDic.Clear();
        rebuilding = true;
        clearAll();
        // The player's tree may know nothing of those on the old road, or tell no more of them in the second in which they are back: they end here.
        foreach (var ((city, _), march) in marchHash.Where(known => known.Value.OffTheMap).ToList()) add2Queue(march, city);
        AddAll(sd["outgoing_marches"]);
        WhenRunning(MyItems.Instance.updateTreasureChest);
        // What the socket has told of rallies is forgotten now.
        if (queueArray.Exists(queue => queue.itemList.Exists(item => item is MarchVO { InRally: true }))) AskForRallies();
        rebuilding = false;
    }

    /// <summary>The whole state has come anew, perhaps with a march whose answer was lost.</summary>
    public void Refill() => AddAll(GameMain.Instance.getSeed()["outgoing_marches"]);

    /// <summary>The server's list of all marches has come.</summary>
    public void getMarchesInfo(HashObject reply) => AddAll(reply["marches"]);

    private void AddAll(HashObject? cities)
    {
        foreach (var (city, marches) in cities ?? [])
            foreach (var (_, march) in marches)
            {
                var (cityId, type) = (_Global.INT32(city[1..]), _Global.INT32(march["marchType"]));
                if (type is MarchType.PVE or MarchType.ALLIANCEBOSS) addPveQueueItem(cityId, march, type);
                else addSeedMarchObj2Mgr(cityId, march);
            }
    }

    public void addSeedMarchObj2Mgr(int cityId, HashObject? smObj)
    {
        if (smObj == null) return;
        var march = new MarchVO { cityId = cityId };
        march.mergeDataFrom(smObj);
        // A rally's march that ended a leg unseen has begun to wait for news just now: they find it only in the queue.
        if (!add2Queue(march, cityId) && march is { InRally: true, marchStatus: MarchStatus.WAITING_FOR_REPORT or MarchStatus.CLIENT_RALLY_WAIT }) add2Queue(march, cityId);
    }

    /// <summary>The queue's hook puts the march into the list: a known one changes its place there.</summary>
    public override bool add2Queue(QueueItem qItem, int qId) => getAndCreatQueue(qId).addItem(qItem, false);

    public override void queueItemAdded(QueueItem qItem, int qId)
    {
        if (qItem is not MarchVO march || getQueue(march.fromCityId) is not { } queue) return;
        var place = PlaceOf(queue, march.marchId);
        if (place < 0) queue.itemList.Add(march);
        else queue.itemList[place] = march;
        marchHash[(qId, march.id)] = march;
        General.Instance.setGeneralStatus(qId, march.knightId, GeneralStatus.MARCH);
        if (rebuilding || MenuMgr.Instance?.mainChrom is not { myCurProgressList: not null } overlay) return;
        if (place >= 0)
        {
            overlay.updateMarchProgress(march, march.id);
            return;
        }
        if (qId == GameMain.Instance.getCurCityId()) MenuMgr.Instance.OnStartMarch(march);
        MenuMgr.Instance.sendNotification(Constant.Notice.ON_MARCH_OK, null);
    }

    private static int PlaceOf(BaseQueue queue, int marchId)
    {
        var list = queue.itemList;
        for (var i = 0; i < list.Count; i++)
            if (list[i] is MarchVO march && march.marchId == marchId) return i;
        return -1;
    }

    /// <summary>Brings a march up to date with its record in the player's tree.</summary>
    public void setMarchReturn(int cityId, int marchId)
    {
        if (RecordOf(cityId, marchId) is { } march && _Global.INT32(march["marchType"]) is not (MarchType.PVE or MarchType.ALLIANCEBOSS)) addSeedMarchObj2Mgr(cityId, march);
    }

    public void syncSeedMarch(int cityId, int marchId) => setMarchReturn(cityId, marchId);

    private static HashObject? RecordOf(int cityId, int marchId) => GameMain.Instance.getSeed().At("outgoing_marches", "c" + cityId, "m" + marchId);

    /// <summary>Takes over how many of a kind have survived.</summary>
    public void updateMarchVOReturn(int cityId, int marchId, string unitIdStr, object? num)
    {
        if (marchHash.TryGetValue((cityId, marchId), out var march)) march.setUnitReturn(unitIdStr, _Global.INT32(num));
    }

    /// <summary>Nobody of that march comes home, until the fight's result tells who does.</summary>
    public static void clearMarchReturnCount(HashObject march)
    {
        foreach (var key in BackKeys) march[key] = new(0);
    }
}
