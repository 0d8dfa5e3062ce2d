/*
 * Stores numbered messages about tile fights in a player's own tree, hands them out for his
 * client, and deletes one when the client sends its exact text back. Tell, Of and Seen share one
 * node, where a message stays until Seen or until newer ones push it out.
 */
using System.Text;

namespace Highmarch.Realm;

/// <summary>What became of a player's fights for tiles, until his client has shown it: texts of fields joined by "_".</summary>
internal static class TournamentNews
{
    public const int WonFromBoss = 1, LostToBoss = 2, WonFromRuler = 3, Beaten = 4, Overflow = 6, ReinforcementLost = 7, TileLost = 8;
    private const string Kept = "tournament", Messages = "msg";
    private const int Most = 20;

    /// <param name="points">What the tile had earned.</param>
    /// <param name="by">Who has taken it.</param>
    public static void Tell(Turn turn, int ruler, int what, Hold hold, long points, string by, IReadOnlyDictionary<int, long>? items = null)
    {
        if (turn.Player(ruler) is not { } player) return;
        var (arena, number) = (hold.Arena, player.Own.Add(1, Kept, "number"));
        // Base64 has no "_", so a name can't break the row of fields. The number in front keeps
        // two otherwise equal messages apart, as Seen compares whole texts.
        var text = string.Join('_', [number, hold.Ruler, what, points, arena.X, arena.Y, Convert.ToBase64String(Encoding.UTF8.GetBytes(by)),
            arena.TypeAt(arena.X, arena.Y, true), arena.Kind, arena.Level, 0, .. (items ?? new Dictionary<int, long>()).SelectMany(item => new object[] { item.Key, item.Value })]);
        player.Own.Set(text, Kept, Messages, "m" + number.ToString(System.Globalization.CultureInfo.InvariantCulture));
        // With 21 stored, only the first is dropped.
        foreach (var (old, _) in player.Own.Children(Kept, Messages).SkipLast(Most)) player.Own.At(Kept, Messages)!.Remove(old);
    }

    public static HashObject Of(Player player) => player.Own.At(Kept, Messages) ?? new();

    public static void Seen(Player player, string text)
    {
        foreach (var (name, message) in player.Own.Children(Kept, Messages))
            if (message.Text() == text) player.Own.At(Kept, Messages)!.Remove(name);
    }
}
