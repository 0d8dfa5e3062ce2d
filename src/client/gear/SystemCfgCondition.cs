using System.Globalization;

namespace Highmarch.Client;

/// <summary>Something that opens a feature: a building of a type at a level, in the city that is shown.</summary>
public class SystemCfgCondition
{
    private const string BuildingLevel = "1";

    public string type = "", key = "", val = "";

    public bool IsBuilding => type == BuildingLevel;

    /// <summary>Conditions stand between "/", each a type and a level: 7-2. One that can't be read is met.</summary>
    public static SystemCfgCondition[] Parse(DataTable.GearSysUnlock? row) => row == null ? [] :
    [
        .. row.value.Split('/', StringSplitOptions.RemoveEmptyEntries).Select(text => text.Split('-') is [var key, var val]
            ? new SystemCfgCondition { type = row.type.ToString(CultureInfo.InvariantCulture), key = key, val = val }
            : new() { type = row.type.ToString(CultureInfo.InvariantCulture) }),
    ];

    public virtual bool IsReached() => !IsBuilding || IsBuildingLevelReached();

    public bool IsBuildingLevelReached() => Building.Instance.getMaxLevelForType(_Global.INT32(key), GameMain.Instance.getCurCityId()) >= _Global.INT32(val);

    /// <summary>Tells the player which buildings open a feature: the text takes level and name of one, then of another. There may be more, or one alone.</summary>
    public static string Describe(string text, SystemCfgCondition[] conditions) => string.Join('\n', conditions.Where(condition => condition.IsBuilding).Chunk(2).Select(pair =>
        Datas.getArStringWithParams(pair.Length == 2 ? text : "Gear.NeedsBuilding",
            [.. pair.SelectMany(condition => (object[])[condition.val, Datas.getArString("buildingName.b" + condition.key)])])));
}
