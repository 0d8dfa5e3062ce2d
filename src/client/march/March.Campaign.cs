/*
 * Puts the march of the campaign, or to the alliance's boss, into a city's queue. One overload
 * reads it from a HashObject, the other from PveController; both end in AddOffTheMap, which builds
 * the item, keeps it in pveQueItem and queues it.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// The march of the campaign, or to the alliance's boss.
public sealed partial class March
{
    public void addPveQueueItem(int cityId, HashObject? smObj, int marchType)
    {
        // A march whose destination time is now or past is not queued.
        if (smObj == null || GameMain.unixtime >= _Global.INT64(smObj["destinationUnixTime"])) return;
        AddOffTheMap(cityId, marchType, _Global.INT32(smObj["marchId"]), _Global.INT32(smObj["knightId"]),
            _Global.INT64(smObj["marchUnixTime"]), _Global.INT64(smObj["destinationUnixTime"]));
    }

    /// <summary>The campaign has just sent its march.</summary>
    public void addPveQueueItem()
    {
        if (PveController.Instance.GetPveMarchInfo() is { } march)
            AddOffTheMap(march.cityID, march.isAllianceBoss ? MarchType.ALLIANCEBOSS : MarchType.PVE, march.marchID, march.knightId, march.marchTime, march.marchEndTime);
    }

    private void AddOffTheMap(int city, int type, int id, int knight, long start, long end)
    {
        var name = General.Instance.getOriginalKnightName(knight);
        var title = Datas.getArString("Campaign.CampaignTitle");
        // The march has no tile, so all coordinates are -1. Its number serves as both id and
        // marchId, and start and end are each stored under two names.
        pveQueItem = new()
        {
            cityId = city, fromCityId = city, classType = QueueType.MarchQueue, id = id, marchId = id, marchType = type, marchStatus = MarchStatus.OUTBOUND,
            marchUnixTime = start, startTime = start, destinationUnixTime = end, endTime = end,
            itemName = title, marchStatusStr = title, fromXCoord = -1, fromYCoord = -1, toXCoord = -1, toYCoord = -1,
            knightId = knight, knightName = name, knightShowName = General.Instance.getKnightShowName(name, GameMain.Instance.getCurCityOrder()),
        };
        add2Queue(pveQueItem, city);
    }
}
