namespace Highmarch.Client;

// The goods on the world map, and who gathers them.
public sealed partial class MapController
{
    /// <summary>Goods stand in place of the land, and the sign of their gatherer in place of its flag.</summary>
    private static void SetResource(TilePrefabData cell, int x, int y)
    {
        if (CollectionResourcesMgr.instance().Find(x, y) is not { } goods) return;
        if (CollectionResourcesMgr.PictureOf(goods) is { Length: > 0 } picture) cell.Ground = picture;
        cell.Flag = !goods.isHaveMarch ? "" : goods.resourcesFlag switch { -2 => "tile_state2", -1 => "tile_state3", _ => "tile_state1" };
        if (cell.Marked) cell.Level = goods.level;
    }

    /// <summary>Asks for the goods around the middle of the view.</summary>
    public void getTilesResourceStatesInfoDic(bool getOneTileResourceStatesInfo)
    {
        if (!isUpdateTilesRoziri || isAVAMinimapMapController()) return;
        var (x, y) = Middle;
        VeskNet.getResourceInfo(CollectionResourcesMgr.Key(x, y), 1, CollectionResourcesMgr.instance().SetResourcesData, _ => { });
    }

    /// <summary>Goods have changed: used up, or with another gatherer.</summary>
    public void GetOneResourceTileInfo(PBMsgResourceTileInfo message)
    {
        if (message.amount < 1) CollectionResourcesMgr.instance().RemoveResourcesData(message.xCoord, message.yCoord);
        else if (isInFront) getTilesResourceStatesInfoDic(false);       // else they are asked for at the return
    }
}
