/*
 * Picks the lesson items that the page lists for a knight, from his level, what the player owns
 * and the level cap of the hall. Init calls InitParamsFromSeed first, so that the seed can replace
 * the id ranges; resetDisplay then enumerates Serving, whose yield order is the order of the rows.
 * An id encodes the level it leads to, so a range and its offset must change together. The two
 * FiltUp checks answer true for an item to hide.
 */
using static Highmarch.Rules.Constant.BuildingEffectType;

namespace Highmarch.Client;

// Which items serve a knight. The server may move the ranges.
public sealed partial class GenExpBoostMenu
{
    private const int GeneralGoods = 3, ToStarLevel = 4, OneStarLevel = 5;
    private const int FirstBand = 200, BandBeyond = 275, Band = 5;

    public int[] itemIds = [.. ItemWorth.Lessons.Keys];
    public int generalLevelUp1Start = 2201, generalLevelUp1End = 2210, generalLevelUp1CompareMinus = 2200;
    public int generalLevelItemMinId = 2300, generalLevelItemMaxId = 2350, generalLevelCompareMinus = 2100;
    public int generalLevelUp270Start, generalLevelUp270End, generalLevel270ItemMinId, generalLevel270ItemMaxId;

    public void InitParamsFromSeed()
    {
        // Without this node the defaults above stay. Each group below is replaced whole or not at
        // all, so a bound from the server is not mixed with a default offset.
        if (GameMain.Instance.getSeed().At("serverSetting", "generalLevelUpItems") is not { } settings) return;
        if (settings["oneLevel"] is { } one && Has(one, "compareMinus"))
            (generalLevelUp1Start, generalLevelUp1End, generalLevelUp1CompareMinus) = (Int(one, "baseMin"), Int(one, "baseMax"), Int(one, "compareMinus"));
        if (settings["toLevel"] is { } to && Has(to, "compareMinus"))
            (generalLevelItemMinId, generalLevelItemMaxId, generalLevelCompareMinus) = (Int(to, "baseMin"), Int(to, "baseMax"), Int(to, "compareMinus"));
        if (settings["over270OneLevel"] is { } oneBeyond && Has(oneBeyond))
            (generalLevelUp270Start, generalLevelUp270End) = (Int(oneBeyond, "baseMin"), Int(oneBeyond, "baseMax"));
        if (settings["over270ToLevel"] is { } toBeyond && Has(toBeyond))
            (generalLevel270ItemMinId, generalLevel270ItemMaxId) = (Int(toBeyond, "baseMin"), Int(toBeyond, "baseMax"));

        static bool Has(HashObject node, string more = "baseMin") => node.Contains("baseMin") && node.Contains("baseMax") && node.Contains(more);
        static int Int(HashObject node, string key) => _Global.INT32(node[key]);
    }

    /// <summary>The plain ones can be bought; of the others only what the player has is shown.</summary>
    private IEnumerable<int> Serving(int kid)
    {
        var city = GameMain.Instance.getCurCityId();
        var level = _Global.INT32(GameMain.Instance.getSeed().At("knights", "city" + _Global.GetString(city), "knt" + _Global.GetString(kid), "knightLevel"));
        var knight = GearManager.Instance.GearKnights.GetKnight(kid);
        var hall = Building.Instance.getMaxLevelForType(Constant.Building.GENERALS_QUARTERS, city);
        // Without a hall the cap is 0, and nothing from the two ranges beyond can pass IsBeyond.
        var allowed = hall > 0 ? GameMain.GdsManager.GetGds<GDS_Building>()!.getBuildingEffect(Constant.Building.GENERALS_QUARTERS, hall, EFFECT_TYPE_GENERALLEVEL_CAP) : 0;
        var goods = Datas.Instance.itemlist();

        // A limit of -1 switches these items off; otherwise they are listed below the limit, owned
        // or not.
        if (ServerSettingUtils.GetKnightUpExpItemLimitLevel() is not -1 and var limit && level < limit)
            foreach (var id in itemIds) yield return id;
        // With the defaults, id 2201 serves below 200 + 5 * 1 = 205 and id 2210 below 250.
        foreach (var id in Owned(generalLevelUp1Start, generalLevelUp1End))
            if (level < FirstBand + Band * (id - generalLevelUp1CompareMinus)) yield return id;
        // The first id is step 0 and leads to 275, the next to 280. With a cap of 278 and a knight
        // at 270, only the first is listed.
        foreach (var id in Owned(generalLevelUp270Start, generalLevelUp270End))
            if (IsBeyond(id - generalLevelUp270Start)) yield return id;
        // With the defaults, id 2300 stands for level 200 and 2350 for 250. An owned item without
        // a price entry is still left out.
        foreach (var id in Owned(generalLevelItemMinId, generalLevelItemMaxId))
            if (level < id - generalLevelCompareMinus && goods?.At("i" + _Global.GetString(id), "price") != null) yield return id;
        foreach (var id in Owned(generalLevel270ItemMinId, generalLevel270ItemMaxId))
            if (IsBeyond(id - generalLevel270ItemMinId)) yield return id;

        // The hall must be high enough for the band that the item opens.
        bool IsBeyond(int step) => BandBeyond + Band * step is var target && allowed >= target && level < target;

        // Both ends count, so 2201 to 2210 gives ten ids. Math.Max turns a reversed range into an
        // empty one, as a negative count would make Range throw.
        IEnumerable<int> Owned(int first, int last) => Enumerable.Range(first, Math.Max(0, last - first + 1))
            .Where(id => MyItems.Instance.countForItem(id) > 0 && !FiltUpOneStarLevelItem(level, id) && !FiltUpTotarLevelItem(knight, level, id));
    }

    /// <summary>An item for one star: not before the stars, nor from its own bound on.</summary>
    public static bool FiltUpOneStarLevelItem(int level, int id) =>
        Levels(OneStarLevel).TryGetValue(id, out var bound) && (level < Knight.GetStarStartLevel() - 1 || level >= bound);

    /// <summary>An item up to a star: not before the stars, nor beyond what the knight's rank allows, nor when he is there.</summary>
    public static bool FiltUpTotarLevelItem(Knight? knight, int level, int id)
    {
        if (!Levels(ToStarLevel).TryGetValue(id, out var target)) return false;
        if (level < Knight.GetStarStartLevel() - 1 || level >= target) return true;
        // A knight of a tier can reach that tier's limit, another one only his tier start level;
        // an unknown knight counts as 0, which hides the item for any target above 0.
        return (knight?.IsTier() == true ? knight.GetKnightCurrentTierMaxLimitLevel() : knight?.GetKnightTierStartLevel() ?? 0) < target;
    }

    /// <summary>
    /// A missing table gives an empty dictionary, and then neither check hides anything.
    /// </summary>
    private static Dictionary<int, int> Levels(int kind) => GameMain.GdsManager.GetGds<GDS_KnightTraining>()?.GetItemDicByType(kind) ?? [];
}
