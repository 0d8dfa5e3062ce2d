namespace Highmarch.Rules;

// Some levels carry the name of a prestige picture: each of them is a step of the building's prestige.
public sealed partial class GDS_Building
{
    readonly Dictionary<(int Id, int Level), HashObject> prestigeData = [];

    protected override void AfterLoad() => prestigeData.Clear();

    /// <summary>The level that is this step, 0 when there is none. There are steps 1 to 3.</summary>
    public int getPrestigeLevel(int id, int prestige)
    {
        if (prestige is < 1 or > MaxPrestige) return 0;
        foreach (var row in Levels(id))
            if (row.PRESTIGE != "" && --prestige == 0) return row.LEVEL;
        return 0;
    }

    /// <summary>The level at which the step ends: the next step's, or the building's highest.</summary>
    public int getMaxLevelOfThisPrestige(int id, int prestige) =>
        getPrestigeLevel(id, prestige + 1) is var next and not 0 ? next : getBuildingTopLevel(id);

    /// <summary>
    /// "prestige", the steps below the level, and "level", the level within the last of them. A level that is a step itself ends the one before.
    /// Only to be read: all who ask for the same level share the answer.
    /// </summary>
    public HashObject getPrestigeDataFromRealLv(int id, int curLevel)
    {
        // PERF: each row of a running job asks with every frame.
        if (prestigeData.TryGetValue((id, curLevel), out var data)) return data;
        int prestige = 0, level = curLevel, step = 0;
        foreach (var row in Levels(id))
        {
            if (row.PRESTIGE == "") continue;
            step++;
            if (row.LEVEL >= curLevel) break;
            (prestige, level) = (step, curLevel - row.LEVEL);
        }
        prestigeData[(id, curLevel)] = data = new();
        data.Add("prestige", prestige);
        data.Add("level", level);
        return data;
    }

    public bool isPrestigeLevel(int id, int curLevel) => getPrestigeImgName(id, curLevel) != "";

    /// <summary>The prestige picture of the level; empty on ordinary levels and beyond a gap.</summary>
    public string getPrestigeImgName(int id, int curLevel) =>
        GetItemById(id, curLevel) is { PRESTIGE: not "" } row && curLevel >= 1 && curLevel <= getBuildingTopLevel(id) ? row.PRESTIGE : "";
}
