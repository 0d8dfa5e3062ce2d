using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>What is told of fights, scouts and carriers: one report for every player who took part, each with his own side.</summary>
/// <remarks>"more" holds further keys of the record, and those of its body in "boxContent".</remarks>
public static class Reports
{
    public static void Fought(Turn turn, int marchType, Spot target, Battle battle, Loot loot, bool conquered = false, HashObject? more = null) { }

    /// <param name="found">"unts", "frt", "rsc" and so on, as a scout's report has them; null when the scouts were caught.</param>
    public static void Scouted(Turn turn, Party scouts, Spot target, HashObject? found, HashObject? more = null) { }

    /// <summary>A transport, a reassignment or a gathering.</summary>
    public static void Brought(Turn turn, int marchType, Party carriers, Spot target, Loot goods) { }

    /// <summary>The text for the chat; null for a report that can't be shared.</summary>
    public static string? Share(Turn turn, int ruler, int report) => null;
}
