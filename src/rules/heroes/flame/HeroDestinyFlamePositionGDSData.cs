using System.Globalization;

namespace Highmarch.Rules;

/// <summary>What the table tells of a place of the flame. What comes after a cell that can't be read is left out.</summary>
public sealed class HeroDestinyFlamePositionGDSData
{
    public static HeroDestinyFlamePositionGDSData None { get; } = new();

    private readonly Dictionary<int, long> lighting = [], refreshing = [], locked = [];
    private readonly Dictionary<int, float> buffs = [], numbers = [];

    private HeroDestinyFlamePositionGDSData() { }

    internal HeroDestinyFlamePositionGDSData(DataTable.HeroDestinyFlame row)
    {
        positionIndex = row.POSITION;
        if (!Take(row.REQUIREMENT, lighting)) return;
        awaleLevel = row.AWAKELEVEL;
        if (Take(row.BUFF, buffs) && Take(row.BUFFNUMBER, numbers) && Take(row.REFRESH, refreshing) && Take(row.EXREFRESH, locked))
            (might, descKey) = (row.MIGHT, row.KEY);
    }

    public int positionIndex { get; } = -1;
    /// <summary>The items that it takes to light the place, with their numbers.</summary>
    public IReadOnlyDictionary<int, long> unlockRequireItemDic => lighting;
    /// <summary>By so many levels the hero can rise further when it is lit.</summary>
    public int awaleLevel { get; }
    /// <summary>The buffs that the place can give, each with its weight in the draw.</summary>
    public IReadOnlyDictionary<int, float> buffDic => buffs;
    /// <summary>How many buffs the place may give, each number with its weight in the draw.</summary>
    public IReadOnlyDictionary<int, float> BuffNumberDic => numbers;
    /// <summary>What it takes to draw them anew, and what each locked one adds to that.</summary>
    public IReadOnlyDictionary<int, long> refreshItemDic => refreshing;
    public IReadOnlyDictionary<int, long> exRefreshItemDic => locked;
    public int might { get; }
    public string descKey { get; } = "";

    private static bool Take<T>(string cell, Dictionary<int, T> into) where T : ISpanParsable<T>
    {
        foreach (var entry in Cells.Entries(cell, ';'))
        {
            if (!int.TryParse(Cells.Entry(entry, '_', 0), NumberStyles.Integer, CultureInfo.InvariantCulture, out var key)
                || !T.TryParse(Cells.Entry(entry, '_', 1), CultureInfo.InvariantCulture, out var value)) return false;
            into[key] = value;
        }
        return true;
    }
}
