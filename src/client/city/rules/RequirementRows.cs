/*
 * Turns ids and needed amounts into finished requirement rows. Each method builds a key from the
 * id to look up the localized name, asks the matching manager what the player has, and sets ok
 * when that is at least the need. Rows about levels go through Level; the others fill the record
 * themselves. Utility finds resource rows again by comparing their type with ResourceName, so both
 * sides must keep using that one method.
 */
namespace Highmarch.Client;

/// <summary>Makes the rows of requirements that all screens show in the same words.</summary>
public static class RequirementRows
{
    private static HashObject Seed => GameMain.Instance.getSeed();

    public static Requirement PlayerLevel(int level)
    {
        var have = _Global.INT32(Seed.At("player", "title"));
        return Level(Datas.getArString("Common.YourLevel"), level, have);
    }

    public static Requirement BuildingLevel(int buildingType, int level, int cityId)
    {
        var have = Building.Instance.getMaxLevelForType(buildingType, cityId);
        var table = GameMain.GdsManager.GetGds<GDS_Building>();
        var (need, own) = (table?.getPrestigeDataFromRealLv(buildingType, level), table?.getPrestigeDataFromRealLv(buildingType, have));
        // Level compares the table's levels here, but that ok is replaced below by comparing the
        // real levels, so prestige steps can't distort the answer.
        var row = Level(Datas.getArString("buildingName.b" + Text(buildingType)), _Global.INT32(need?["level"]), _Global.INT32(own?["level"]));
        (row.reqPrestige, row.ownPrestige) = (_Global.INT32(need?["prestige"]), _Global.INT32(own?["prestige"]));
        (row.ok, row.building) = (have >= level, buildingType);
        return row;
    }

    public static Requirement ResearchLevel(int research, int level)
    {
        var row = Level(Datas.getArString("techName.t" + Text(research)), level, Research.Instance.getMaxLevelForType(research));
        row.building = Constant.Building.ACADEMY;
        return row;
    }

    public static Requirement Item(int itemId, int count)
    {
        var have = MyItems.Instance.countForItem(itemId);
        return new() { type = Datas.getArString("itemName.i" + Text(itemId)), required = Text(count), own = _Global.NumOnlyToMillion(have), ok = have >= count };
    }

    /// <summary>
    /// Only amount decides ok; required is the caller's wording of it, which may be shortened.
    /// </summary>
    public static Requirement Resource(int resourceId, long amount, long have, string required) => new()
    {
        type = ResourceName(resourceId), typeId = resourceId, required = required, own = _Global.NumOnlyToMillion(have), ok = have >= amount,
    };

    public static Requirement Population(long amount, int cityId, string required)
    {
        // The namespace is spelled out because Resource alone would mean this class's method.
        var idle = Client.Resource.Instance.populationIdle(cityId);
        return new() { type = Datas.getArString("Common.Population"), required = required, own = _Global.NumOnlyToMillion(idle), ok = idle >= amount };
    }

    public static string ResourceName(int resourceId) => Datas.getArString("ResourceName.a" + Text(resourceId));

    /// <summary>A level of anything that has a name.</summary>
    public static Requirement Level(string name, int need, int have) => new()
    {
        type = name, required = _Global.Level(need), own = _Global.Level(have), ok = have >= need,
    };
}
