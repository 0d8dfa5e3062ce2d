using System.Globalization;

namespace Highmarch.Client;

/// <summary>The knights of all the player's cities, with what they wear.</summary>
public sealed class Knights : IParser
{
    private readonly Dictionary<int, Knight> mKnights = [];

    public void Clear() => mKnights.Clear();

    /// <summary>A knight of any city; null when the player has no such one.</summary>
    public Knight? GetKnight(int knightId) => mKnights.GetValueOrDefault(knightId);

    /// <summary>Reads who is there. Who has left stays, until <see cref="Renew"/> or <see cref="Clear"/>.</summary>
    public override bool Parse()
    {
        if (mSeed?["knights"] is not { } cities) return false;
        foreach (var (id, record) in Records(cities))
        {
            if (!mKnights.TryGetValue(id, out var knight)) mKnights.Add(id, knight = new());
            knight.Parse(record);
        }
        return true;
    }

    /// <summary>Takes off all gear, and tells who wore what.</summary>
    public List<(Knight Knight, Arm Arm)> Undress()
    {
        var worn = mKnights.Values.SelectMany(knight => knight.Arms.OfType<Arm>().Select(arm => (knight, arm))).ToList();
        foreach (var (knight, arm) in worn) knight.RemoveArm(arm);
        return worn;
    }

    public override bool SynSeed() => mIsParseValid;

    /// <summary>The whole state has come anew, and with it other records: who is still there keeps his gear, the others go.</summary>
    public void Renew(HashObject seed)
    {
        Parse(seed);
        if (seed["knights"] is not { } cities) return;
        foreach (var gone in mKnights.Keys.Except(Records(cities).Select(entry => entry.Id)).ToArray()) mKnights.Remove(gone);
    }

    private static IEnumerable<(int Id, HashObject Record)> Records(HashObject cities)
    {
        foreach (var (_, city) in cities)
            foreach (var (key, record) in city)
                if (key.Length > 3 && int.TryParse(key.AsSpan(3), NumberStyles.None, CultureInfo.InvariantCulture, out var id)) yield return (id, record);
    }
}
