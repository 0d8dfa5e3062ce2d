using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The land that the player has conquered, a queue for each city.</summary>
public sealed class WildernessMgr : BaseQueueMgr
{
    private HashObject seed = new();
    /// <summary>The queues are made anew: the overlay lists what rests by itself then.</summary>
    private bool eg = true;

    public static WildernessMgr Instance => Stage.Current.One<WildernessMgr>();

    public void init(HashObject sd)
    {
        (seed, eg) = (sd, true);
        clearAll();
        foreach (var (city, tiles) in sd["wilderness"] ?? [])
            foreach (var (_, tile) in tiles) addSeedMarchObj2Mgr(CityOf(city), tile);
        eg = false;
    }

    /// <summary>The whole state has come anew: the land that is known rests as long as it says.</summary>
    public void Refill()
    {
        foreach (var tile in queueArray.SelectMany(queue => queue.itemList).OfType<WildernessVO>().ToList())
        {
            if (RecordOf(tile) is not { } record) continue;
            var rested = tile.tileStatus != WildernessVO.Resting;
            tile.mergeDataFrom(record);
            tile.calcRemainingTime();
            if (rested && tile.tileStatus == WildernessVO.Resting && tile.tileCityId == GameMain.Instance.getCurCityId()) AddSpeedUpSlot(tile.tileId);
        }
    }

    private static int CityOf(string key) => _Global.INT32(key["city".Length..]);

    public void addSeedMarchObj2Mgr(int cityId, HashObject? record)
    {
        if (record == null) return;
        var tile = new WildernessVO { cityId = cityId };
        tile.mergeDataFrom(record);
        add2Queue(tile, cityId);
    }

    public override void queueItemAdded(QueueItem qItem, int qId)
    {
        if (!eg && qItem is WildernessVO { tileStatus: WildernessVO.Resting } tile && tile.tileCityId == GameMain.Instance.getCurCityId()
            && MenuMgr.Instance?.mainChrom?.myCurProgressList != null)
            MenuMgr.Instance.OnAddConqueredWild(tile);
    }

    public WildernessVO? getWilderness(int tileId) => Find(tile => tile.tileId == tileId);
    public bool isConquedWild(int x, int y) => Find(tile => tile.xCoord == x && tile.yCoord == y) != null;

    private WildernessVO? Find(Predicate<WildernessVO> wanted)
    {
        foreach (var queue in queueArray)
            foreach (var item in queue.itemList)
                if (item is WildernessVO tile && wanted(tile)) return tile;
        return null;
    }

    public int[]? getWildernessIdArray(int cityId) => getQueue(cityId)?.itemList.OfType<WildernessVO>().Select(tile => tile.tileId).ToArray();

    /// <summary>Whether the city rules over as much land as its castle lets it, or will when its armies have won elsewhere.</summary>
    private bool IsFull(int cityId, int x, int y)
    {
        var most = GameMain.GdsManager.GetGds<GDS_Building>()!.getBuildingEffect(
            Constant.Building.PALACE, Building.Instance.getMaxLevelForType(Constant.Building.PALACE, cityId), Constant.BuildingEffectType.EFFECT_TYPE_CONQUER_TILE_COUNT);
        return seed.At("wilderness", "city" + _Global.GetString(cityId)) is { } land
            && land.Count() + March.Instance.Count(march => march.cityId == cityId && GoesForLand(march) && (march.toXCoord, march.toYCoord) != (x, y)) >= most;
    }

    private static bool GoesForLand(MarchVO march) =>
        march is { marchType: Constant.MarchType.ATTACK, marchStatus: Constant.MarchStatus.OUTBOUND, worldBossId: 0 } && IsLand(march.toTileType);

    private static bool IsLand(int tileType) => tileType is >= Constant.TileType.GRASSLAND and <= Constant.TileType.PLAIN;

    /// <summary>An attack goes on. Where guards would fall for nothing, for the city, or its ruler, can't hold the tile as well, the player is asked first.</summary>
    public void AskForRoom(int tileType, int x, int y, Action attack)
    {
        if (TakesNoMore(tileType, x, y) is { } why) MenuMgr.Instance.Ask(new(Datas.getArString(why), attack) { Confirm = "Common.Attack", Shape = QuestionShape.Middle });
        else attack();
    }

    private string? TakesNoMore(int tileType, int x, int y) => TileTypes.IsTournament(tileType) ? TournamentManager.HoldsEnough(x, y) ? "PVP.NoRoomForTile" : null
        : IsLand(tileType) && IsFull(GameMain.Instance.getCurCityId(), x, y) ? "MapView.NoRoomForLand" : null;

    /// <summary>There is something to be found on land of that kind.</summary>
    public bool canTileSurvey(int tileType)
    {
        foreach (var (_, type) in Datas.Instance.surveyTileType() ?? [])
            if (_Global.INT32(type) == tileType) return true;
        return false;
    }

    public void setWilderinSurvey(int tileId, int state)
    {
        if (getWilderness(tileId) is not { } tile) return;
        RecordOf(tile)?["inSurvey"] = new(state);
        tile.inSurvey = state;
        tile.calcRemainingTime();
    }

    private HashObject? RecordOf(WildernessVO tile) => seed.At("wilderness", "city" + _Global.GetString(tile.cityId), "t" + _Global.GetString(tile.tileId));

    /// <summary>The player has given the land up. Its row goes with the next second.</summary>
    public void abandonWilder(int tileId)
    {
        if (getWilderness(tileId) is not { } tile) return;
        tile.tileStatus = WildernessVO.Lost;
        tile.calcRemainingTime();
        March.Instance.addItemstoInventory(tileId);
        seed.At("wilderness", "city" + _Global.GetString(tile.tileCityId))?.Remove("t" + _Global.GetString(tileId));
    }

    public void AddSpeedUpSlot(int tileId)
    {
        if (getWilderness(tileId) is { } tile) MenuMgr.Instance?.OnAddConqueredWild(tile);
    }
}
