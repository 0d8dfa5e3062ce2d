using System.Globalization;

namespace Highmarch.Rules;

/// <summary>The skills that a piece can carry at each tier, and what the tier and a new choice of skills cost.</summary>
public sealed class GDS_TierSkill : GDS_Template<DataTable.GearTierSkill, GDS_TierSkill>
{
    public override string FileName => "GearTierSkill";

    protected override ReadOnlySpan<int> KeyIndies => [0, 1];

    public string GetUpgradeItemID(int partID, int tier) => Row(partID, tier)?.levelItem ?? "";
    public string GetUpgradeItemNum(int partID, int tier) => Row(partID, tier)?.levelItemCount ?? "";
    public string GetResetItemID(int partID, int tier) => Row(partID, tier)?.resetItem ?? "";
    public string GetResetItemNum(int partID, int tier) => Row(partID, tier)?.resetItemCount ?? "";
    public string GetSkill(int partID, int tier) => Row(partID, tier)?.skill ?? "";
    public string GetSkillInfo(int partID, int tier) => Row(partID, tier)?.skillinfo ?? "";

    public int[]? GetUpgradeItemIDs(int partID, int tier) => GetIntData(partID, tier, GetUpgradeItemID, '*');
    public int[]? GetUpgradeItemNums(int partID, int tier) => GetIntData(partID, tier, GetUpgradeItemNum, '*');
    public int[]? GetResetItemIDs(int partID, int tier) => GetIntData(partID, tier, GetResetItemID, '*');
    public int[]? GetResetItemNums(int partID, int tier) => GetIntData(partID, tier, GetResetItemNum, '*');
    public int[]? GetSkillInfos(int partID, int tier) => GetIntData(partID, tier, GetSkillInfo, ':');

    /// <summary>The entries of the cell that the function gives; null without a function.</summary>
    public string[]? GetStringData(int partID, int tier, Func<int, int, string>? f, char split) => f?.Invoke(partID, tier).Split(split);

    /// <summary>The entries of the cell as numbers. A cell that holds anything else, as that of a missing row does, gives null and is logged.</summary>
    public int[]? GetIntData(int partID, int tier, Func<int, int, string>? f, char split)
    {
        if (GetStringData(partID, tier, f, split) is not { } entries) return null;
        var numbers = new int[entries.Length];
        for (var i = 0; i < numbers.Length; i++)
        {
            if (int.TryParse(entries[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out numbers[i])) continue;
            RuleLog.Warning?.Invoke($"Table {FileName}: {f!.Method.Name} of part {partID}, tier {tier} holds \"{entries[i]}\", not a whole number");
            return null;
        }
        return numbers;
    }

    /// <summary>The skills of one group, counted from 1; null when there is no such group.</summary>
    public string[]? GetSkillIDs(int index, int partID, int tier) =>
        Cells.TryEntry(GetSkill(partID, tier), '*', index - 1, out var group)
            ? Array.ConvertAll(group.ToString().Split(':'), skill => skill.Split('_')[0])
            : null;

    DataTable.GearTierSkill? Row(int partID, int tier) => m_DT.GetItem<DataTable.GearTierSkill>(tier, partID);
}
