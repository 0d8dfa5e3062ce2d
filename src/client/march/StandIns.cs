using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Attacks on their way to the player.</summary>
public sealed class Watchtower
{
    public void init(HashObject seed) { }
    public void Update() { }
    public static Watchtower Instance => Stage.Current.One<Watchtower>();

    public void SynDataWithSeed() { }
}

/// <summary>The player's scouts.</summary>
public sealed class Scout : BaseQueueMgr
{
    public void init(HashObject seed) { }
    public static Scout Instance => Stage.Current.One<Scout>();

    public void closeScoutProgress() { }
    public QueueItem? getScout() => null;
}

/// <summary>Marches that leave.</summary>
public sealed class RallyPoint
{
    public void recall(int marchId, int marchType, int cityId) { }
    public static RallyPoint Instance => Stage.Current.One<RallyPoint>();

    public void init(HashObject seed) { }
}

/// <summary>Allies in the city.</summary>
public sealed class Embassy
{
    public static Embassy Instance => Stage.Current.One<Embassy>();

    public void init(HashObject seed) { }
}

/// <summary>Attacks.</summary>
public sealed class Attack
{
    public static Attack Instance => Stage.Current.One<Attack>();

    public void init(HashObject seed) { }
    public void wildernessAbandon(int tileId, int x, int y, Action successFunc) { }
}

/// <summary>The player's marches.</summary>
public sealed partial class March : BaseQueueMgr
{
    public static March Instance => Stage.Current.One<March>();

    public void syncSeedMarch(int cityId, int marchId) { }
    public bool isSurveyOpen() => false;
    public static void surveyError(string[] errors) { }
    public void openSurveyReward(MarchVO march, int marchId, int marchType, int cityId, ErrorFunc? error) { }
    public void startSurvey(MarchVO march, int marchId, int marchType, int cityId, ErrorFunc? error) { }
    public void cancelSurvey(MarchVO march, int marchId, int marchType, int cityId, ErrorFunc? error) { }
    public void setMarchReturn(int cityId, int marchId) { }
    public MarchVO? getMarchWithCityId(int mid, int cityId) => null;
    public MarchVO? getMarchInTotalCitites(int mid) => null;
    public void updateMarchVOReturn(int cityId, int marchId, string unitIdStr, int num) { }
    public void addItemstoInventory(int tileId) { }
    /// <summary>Nobody of that march comes home, until the fight's result tells who does.</summary>
    public static void clearMarchReturnCount(HashObject march)
    {
        for (var unit = 0; unit <= 34; unit++) march["unit" + unit + "Return"] = new(0);
    }
    public void addToSeed(string marchid, long start, long eta, string xcoord, string ycoord, string type, string kid, string tid, string ttype, string tlevel, int surveyStatus, int rallyId, int worldBossId) { }
    public void init(HashObject seed) { }
    public void getMarchesInfo(HashObject reply) { }
}

/// <summary>Conquered tiles.</summary>
public sealed class WildernessMgr : BaseQueueMgr
{
    public static WildernessMgr Instance => Stage.Current.One<WildernessMgr>();

    public void init(HashObject seed) { }
    public WildernessVO? getWilderness(int tileId) => null;
    public int[]? getWildernessIdArray(int cityId) => null;
    public void addSeedMarchObj2Mgr(int cityId, HashObject record) { }
    public void AddSpeedUpSlot(int tileId) { }
    public void abandonWilder(int tileId) { }
    /// <summary>There is something to be found on land of that kind.</summary>
    public bool canTileSurvey(int tileType) => ProductionRules.FedBy(tileType) >= 0;
}

/// <summary>A march in its queue.</summary>
public sealed class MarchVO : QueueItem
{
    public List<int>? buffs;
    public int marchStatus, marchId, rallyId, fromCityId, marchType, worldBossId;
    public int fromXCoord, fromYCoord, toXCoord, toYCoord;
    public string marchTypeStr = "", marchStatusStr = "";
    /// <summary>0 for no result, 1 lost, 2 won.</summary>
    public int isWinner;
    /// <summary>Its times come from the push socket.</summary>
    public bool isSocketMarchData;
    /// <summary>The map shows its battle, since that time.</summary>
    public bool isFighting;
    public int fightingTime;
    public long marchUnixTime, destinationUnixTime, returnUnixTime;

    public override void mergeDataFrom(object? march) => base.mergeDataFrom(march);
}

/// <summary>A conquered tile in its queue.</summary>
public sealed class WildernessVO : QueueItem
{
    public int tileId, tileCityId, tileStatus, inSurvey;

    public override void mergeDataFrom(object? tile) => base.mergeDataFrom(tile);
    public override void calcRemainingTime() { }
}

/// <summary>Reddens the screen while the player is attacked.</summary>
public static class AttackFlash
{
    public static void SetEnable(bool on) { }
}

/// <summary>What is known of others' marches.</summary>
public sealed class MarchDataManager
{
    public static MarchDataManager Instance => Stage.Current.One<MarchDataManager>();

    public void SetData(object? data) { }
}

/// <summary>The row of a march's boosts.</summary>
public static class MarchBuffItem
{
    /// <summary>The picture of a boost that serves for one march; none for other things.</summary>
    public static Tile? GetBuffTileByItemId(int itemId)
    {
        var name = itemId switch
        {
            3290 => "buff_icon_once_attack",
            3291 => "buff_icon_once_life",
            3292 => "buff_icon_once_speed",
            3295 => "buff_icon_once_attack2",
            3296 => "buff_icon_once_life2",
            3297 => "buff_icon_once_attack3",
            3299 => "buff_icon_collectResource",
            _ => null,
        };
        return name == null ? null : TextureMgr.Instance.IconSpt.GetTile(name);
    }
}
