using System.Globalization;

namespace Highmarch.Rules;

// What a kind of gear looks like and adds at each tier.
public sealed partial class GDS_Gear
{
    readonly HashSet<(int, string)> reported = [];

    public string GetTierPic(int id) => GetItemById(id)?.tierPic ?? "";
    public string GetTierSmallPic(int id) => GetItemById(id)?.tierSmallPic ?? "";
    public string GetTierSlot(int id) => GetItemById(id)?.tierSlot ?? "";
    public string GetTierExp(int id) => GetItemById(id)?.tierExp ?? "";
    public string GetTierMight(int id) => GetItemById(id)?.tierMight ?? "";
    public string GetTierHP(int id) => GetItemById(id)?.tierHP ?? "";
    public string GetTierAttack(int id) => GetItemById(id)?.tierAttack ?? "";
    public string GetTierColor(int id) => GetItemById(id)?.tierColor ?? "";

    public string[] GetTierPics(int id) => GetTierPic(id).Split(':');
    public string[] GetTierSmallPics(int id) => GetTierSmallPic(id).Split(':');
    public int[] GetTierExps(int id) => GetIntData(id, GetTierExp, ':')!;
    public int[] GetTierMights(int id) => GetIntData(id, GetTierMight, ':')!;
    public int[] GetTierHPs(int id) => GetIntData(id, GetTierHP, ':')!;
    public int[] GetTierAttacks(int id) => GetIntData(id, GetTierAttack, ':')!;
    public int[] GetTierColors(int id) => GetIntData(id, GetTierColor, ':')!;
    public int[] GetTierSlots(int id) => GetIntData(id, GetTierSlot, ':')!;

    public string GetPic(int id, int tierLevel) => Cells.Entry(GetTierPic(id), ':', tierLevel - 1).ToString();
    public string GetIcon(int id, int tierLevel) => Cells.Entry(GetTierSmallPic(id), ':', tierLevel - 1).ToString();
    public int GetColorIndex(int id, int tierLevel) => AtTier(id, GetTierColor(id), tierLevel);
    public int GetSlotCount(int id, int tierLevel) => AtTier(id, GetTierSlot(id), tierLevel);

    /// <summary>What a piece of the tier is worth when it is fed to another; 0 for a tier that the kind has not.</summary>
    public int GetToExperence(int id, int tierLevel) =>
        Cells.TryEntry(GetTierExp(id), ':', tierLevel - 1, out _) ? AtTier(id, GetTierExp(id), tierLevel) + (GetItemById(id)?.defaultToExp ?? 0) : 0;

    /// <summary>The entries of the cell that the function gives; null without a function.</summary>
    public string[]? GetStringData(int id, Func<int, string>? f, char split) => f?.Invoke(id).Split(split);

    /// <summary>The entries of the cell as numbers. An entry that is no number counts 0 and is reported.</summary>
    public int[]? GetIntData(int id, Func<int, string>? f, char split) =>
        f?.Invoke(id) is { } cell ? Array.ConvertAll(cell.Split(split), entry => Number(id, cell, entry)) : null;

    // PERF: gear screens ask for several of these for each piece that they draw, so no list is built.
    int AtTier(int id, string cell, int tierLevel) => Cells.TryEntry(cell, ':', tierLevel - 1, out var entry) ? Number(id, cell, entry) : 0;

    int Number(int id, string cell, ReadOnlySpan<char> entry)
    {
        if (int.TryParse(entry, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)) return number;
        // Once for each cell: screens ask for it again with every frame.
        if (reported.Add((id, cell))) RuleLog.BadCell?.Invoke("GDS_Gear  GetIntData : ", entry.ToString());
        return 0;
    }

    protected override void AfterLoad() => reported.Clear();
}
