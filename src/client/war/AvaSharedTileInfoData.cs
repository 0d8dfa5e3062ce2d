namespace Highmarch.Client;

/// <summary>A tile of the field that members show each other.</summary>
public sealed class AvaSharedTileInfoData : SharedTileInfoData
{
    public AvaSharedTileInfoData(PBMsgAVAShare.Item item)
    {
        (coordinateX, coordinateY, tileid, flagid, might, TileType) = (item.xcoord, item.ycoord, item.tileId, item.status, item.might, item.tileType);
        (holder, s_occupantName, s_allinaceName) = (item.userId, item.userName, item.allianceName);
    }

    public int TileType { get; }
}
