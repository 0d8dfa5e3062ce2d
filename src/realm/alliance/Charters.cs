using System.Globalization;

namespace Highmarch.Realm;

/// <summary>
/// What alliances say of themselves: name, terms, flag. Of those that are there by nature only what they have changed is kept. Long texts stand in each one's
/// own file, for almost every order looks into the one that all share.
/// </summary>
internal static class Charters
{
    private const string Kept = "charters", Next = "next";
    public const string Description = "description", Welcome = "welcome";

    /// <summary>What an alliance has changed about itself; null when it has changed nothing.</summary>
    public static HashObject? Of(Turn turn, int band) => turn.File("alliances").At(Kept, Text(band));

    public static HashObject Change(Turn turn, int band) => turn.File("alliances").Make(Kept, Text(band));

    public static bool Exists(Turn turn, int band) =>
        band > 0 && (band <= Bands.Count ? Of(turn, band).Int("ended") == 0 : Of(turn, band) != null);

    public static string Name(Turn turn, int band) => Of(turn, band)?["name"] is { } name ? name.Text() : Names.OfBand(band, turn.Realm.Number);

    /// <summary>The language that its members speak.</summary>
    public static int Language(Turn turn, int band) => Of(turn, band)?["language"]?.Int() ?? 1;

    /// <summary>The alliances that players have founded.</summary>
    public static IEnumerable<int> Founded(Turn turn) =>
        turn.File("alliances").Children(Kept)
            .Select(entry => int.Parse(entry.Key, CultureInfo.InvariantCulture))
            .Where(band => band > Bands.Count);

    public static int Found(Turn turn, string name, string description, int language)
    {
        var band = Bands.Count + (int)turn.File("alliances").Add(1, Next);
        turn.File("alliances").Set(Tree.Of(("name", name), ("language", language), ("open", 0), ("level", 1), ("might", 0)), Kept, Text(band));
        Ledger(turn, band).Set(description, Description);
        return band;
    }

    /// <summary>Ends an alliance whose last member has gone.</summary>
    public static void End(Turn turn, int band)
    {
        if (band > Bands.Count) turn.File("alliances")[Kept]!.Remove(Text(band));
        else Change(turn, band).Set(1, "ended");
        Endings.Tell(turn, Ending.Band, band);
        Ledger(turn, band).Table = new();       // last: it tells who waits for an answer
    }

    /// <summary>An alliance's own file, with what few others ask for: its long texts, who wants to join, its wall, its skills.</summary>
    public static HashObject Ledger(Turn turn, int band) => turn.File("alliances/" + Text(band));

    /// <summary>A long text of an alliance, also before it has been moved; null when its members have written none.</summary>
    public static string? Written(Turn turn, int band, string name) => (Ledger(turn, band)[name] ?? Of(turn, band)?[name])?.Text();

    /// <summary>Older realms kept the long texts in the file that all share.</summary>
    public static void MoveTexts(Turn turn)
    {
        foreach (var (id, charter) in turn.File("alliances").Children(Kept))
            foreach (var name in (ReadOnlySpan<string>)[Description, Welcome])
            {
                if (charter[name] is not { } text) continue;
                charter.Remove(name);
                if (int.Parse(id, CultureInfo.InvariantCulture) is var band && Exists(turn, band) && !Ledger(turn, band).Contains(name)) Ledger(turn, band)[name] = text;
            }
    }
}
