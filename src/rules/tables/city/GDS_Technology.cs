namespace Highmarch.Rules;

/// <summary>What each level of each technology costs, needs and gives.</summary>
public sealed class GDS_Technology : GDS_LevelTable<DataTable.Technology>
{
    public override string FileName => "technology";

    /// <summary>The tree in which the technology grows, which is a tab of the research screen.</summary>
    public int getTechnologyType(int skillID) => GetItemById(skillID, 1)?.sort ?? 1;

    public int getTechnologySkillMaxLevel(int skillID) => TopLevel(skillID);

    public string getUnlockSkillCondition(int skillID) => GetItemById(skillID, 1)?.UNLOCKREQTECH ?? "";

    /// <summary>0 <c>GOLD</c>, 1 <c>FOOD</c>, 2 <c>WOOD</c>, 3 <c>STONE</c>, 4 <c>ORE</c>, 6 <c>TIME</c>, 7 <c>Roziri</c>.</summary>
    public int getCostResource(int skillID, int level, int resourceId) => GetItemById(skillID, level) is not { } row ? 0 : resourceId switch
    {
        0 => row.GOLD,
        1 => row.FOOD,
        2 => row.WOOD,
        3 => row.STONE,
        4 => row.ORE,
        6 => row.TIME,
        7 => row.Roziri,
        _ => 0,
    };

    public HashObject getTechnologyUnlockRequirementData(int skillID, int level) =>
        Requirements.Tree(GetItemById(skillID, level)?.UNLOCKREQBUILD, ':');

    public HashObject getTechnologyUnlockSkillRequirementData(int skillID, int level) =>
        Requirements.Tree(GetItemById(skillID, level)?.UNLOCKREQTECH, ';');

    public HashObject getTechnologyRequirementData(int skillID, int level) => Requirements.Tree(GetItemById(skillID, level)?.UPGRATEREQ, ':');

    /// <summary>A child "r8_" + item id with the count for each item that the level costs.</summary>
    public HashObject getTechnologyItemsData(int skillID, int level)
    {
        var items = new HashObject();
        foreach (var entry in Cells.Entries(GetItemById(skillID, level)?.ITEM, ':'))
            if (Cells.TryEntry(entry, '_', 1, out var count)) items.Add(string.Concat("r8_", Cells.Entry(entry, '_', 0)), count.ToString());
        return items;
    }

    /// <summary>"a0" gold to "a4" ore, "a6" time, "a7" Roziri; null without a row.</summary>
    public HashObject? getTechnologyCostData(int skillID, int level)
    {
        if (GetItemById(skillID, level) is not { } row) return null;
        var costs = Requirements.Costs(row.GOLD, row.FOOD, row.WOOD, row.STONE, row.ORE);
        costs.Add("a6", row.TIME);
        costs.Add("a7", row.Roziri);
        return costs;
    }

    public string getSkillUpgrateContion(int skillID, int level) => GetItemById(skillID, level)?.UPGRATEREQ ?? "";

    public int getSkillUpgrateNeedTime(int skillID, int level) => GetItemById(skillID, level)?.TIME ?? 0;

    /// <summary>An effect value, counted from 1; 0 when it is no plain number or there is none.</summary>
    public int getEffect(int skillID, int level, int index)
    {
        var value = Cells.Entry(GetItemById(skillID, level)?.EFFECT, '*', index - 1);
        return IsDigits(value) ? Cells.Int(value) : 0;
    }

    /// <summary>One of a level's effect values, counted from 1, as text.</summary>
    public string getEffectString(int skillID, int level, int index) =>
        Cells.Entry(GetItemById(skillID, level)?.EFFECT, '*', index - 1).ToString();

    /// <summary>The place, from 1, of the first effect value that is not 0; 1 when there is none.</summary>
    public int getEffectIndex(int skillID, int level)
    {
        var index = 1;
        foreach (var value in Cells.Entries(GetItemById(skillID, level)?.EFFECT, '*'))
        {
            if (!value.IsEmpty && !(IsDigits(value) && Cells.Int(value) == 0)) return index;
            index++;
        }
        return 1;
    }

    public int getMightValue(int skillID, int level) => GetItemById(skillID, level)?.MIGHT ?? 0;

    public string getIconName(int skillID, int level) => GetItemById(skillID, level)?.ICON ?? "";

    static bool IsDigits(ReadOnlySpan<char> text) => !text.IsEmpty && !text.ContainsAnyExceptInRange('0', '9');
}
