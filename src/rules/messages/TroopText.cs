using System.Globalization;

namespace Highmarch.Rules;

/// <summary>Kinds of troops and their counts as one text, such as "3_120_5_40". Screens take them in this form.</summary>
public static class TroopText
{
    public static string Of(PBMsgWorldMapUserStatus troops) => string.Join('_', troops.data.Select(unit => $"{unit.unitId}_{unit.num}"));

    /// <summary>The troops of all cities as one text, those of a kind added up.</summary>
    public static string Of(PBMsgWorldMapReturnTroop troops)
    {
        var sums = new OrderedDictionary<int, long>();
        foreach (var unit in troops.cityInfo.SelectMany(city => city.troop)) sums[unit.unitId] = sums.GetValueOrDefault(unit.unitId) + unit.num;
        return string.Join('_', sums.Select(sum => $"{sum.Key}_{sum.Value}"));
    }

    /// <summary>The troops that such a text lists; none when it is another kind of text.</summary>
    public static List<(int Unit, long Count)> Read(string? text)
    {
        var parts = (text ?? "").Split('_');
        var troops = new List<(int, long)>();
        if (parts.Length % 2 != 0) return troops;
        for (var i = 0; i < parts.Length; i += 2)
        {
            if (!int.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out var unit)) return [];
            if (!long.TryParse(parts[i + 1], NumberStyles.Integer, CultureInfo.InvariantCulture, out var count)) return [];
            troops.Add((unit, count));
        }
        return troops;
    }
}
