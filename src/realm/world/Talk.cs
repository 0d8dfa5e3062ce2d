using System.Globalization;

namespace Highmarch.Realm;

/// <summary>The chat's channels. From 0 comes what the realm itself says.</summary>
public static class Talk
{
    internal const int All = 1, Members = 2, Private = 3, Requests = 4, Officers = 5, WarAll = 11, WarMembers = 12;

    internal const string Changed = "changed";
    private const int Kept = 120, KeptPrivate = 50, KeptOfAll = 1000;     // lines of a channel, of each who writes to a ruler, and of all who do

    /// <param name="kind">Place 10 of a row; "1" is a call for help.</param>
    public static void Say(Turn turn, int channel, int from, string text, string kind = "") =>
        Put(turn, channel, Bands.Of(turn, from).Band, Tree.Of(("from", from), ("text", text), ("time", turn.Now), ("kind", kind)));

    /// <summary>The realm itself tells all rulers something. Clients make words of parts that ":" divides.</summary>
    /// <param name="kind">"worldBoss" where the last part names the words; "" where the first has won the second.</param>
    public static void Announce(Turn turn, string parts, string kind = "", long? at = null) =>
        Put(turn, All, 0, Tree.Of(("from", 0), ("text", parts), ("time", at ?? turn.Now), ("kind", kind)));

    /// <summary>A row of channel 4: a member asks for troops or goods.</summary>
    public static void Ask(Turn turn, int from, HashObject request) => Put(turn, Requests, Bands.Of(turn, from).Band, request);

    /// <summary>Something else is missing of what a line asks for, or somewhere else: who has read it learns it, too.</summary>
    internal static void Change(Turn turn, HashObject request) => request.Set(Next(turn), Changed);

    /// <summary>Keeps a line and gives it a number, which rises over all channels.</summary>
    internal static long Put(Turn turn, int channel, int band, HashObject line)
    {
        if (channel is not (All or WarAll) && band == 0) return 0;
        var id = Next(turn);
        var (file, name) = Place(channel, band);
        var lines = turn.File(file).Make(name);
        lines[Text(id)] = line;
        while (lines.Table.Count > Kept) lines.Remove(Crowd.Next(lines.Children(), channel == Requests ? "fromUserId" : "from"));
        return id;
    }

    /// <summary>The lines of a channel above a number, the oldest first.</summary>
    internal static IEnumerable<(long Id, HashObject Line)> Above(Turn turn, int channel, int band, long known)
    {
        var (file, name) = Place(channel, band);
        return turn.File(file).Children(name).Select(entry => (Id: long.Parse(entry.Key, CultureInfo.InvariantCulture), entry.Value)).Where(entry => entry.Id > known);
    }

    internal static long Newest(Turn turn) => turn.File("talk").Long("newest");

    /// <summary>What one ruler says to another. Who does not play keeps nothing.</summary>
    internal static long Whisper(Turn turn, int from, int to, string text, bool isShared = false)
    {
        var id = Next(turn);
        if (turn.Player(to) == null) return id;
        var lines = From(turn, to).Make(Text(from));
        lines[Text(id)] = Tree.Of(("text", text), ("time", turn.Now), ("share", isShared ? 1 : 0));
        while (lines.Table.Count > KeptPrivate) lines.Remove(lines.Keys.First());
        MakeRoom(From(turn, to));
        return id;
    }

    /// <summary>However many write to him: whoever has the most lines there loses his oldest.</summary>
    private static void MakeRoom(HashObject heard)
    {
        if (heard.Children().Sum(speaker => speaker.Value.Table.Count) <= KeptOfAll) return;
        var (loudest, lines) = heard.Children().MaxBy(speaker => speaker.Value.Table.Count);
        lines.Remove(lines.Keys.First());
        if (!lines.HasChildren) heard.Remove(loudest);
    }

    /// <summary>What others have said to a ruler alone, by the speaker's id.</summary>
    internal static HashObject From(Turn turn, int ruler) => turn.File("talk/" + Text(ruler));

    private static (string File, string Name) Place(int channel, int band) =>
        channel == All ? ("talk", "lines") : channel == WarAll ? ("talk", "war") : ("banter/" + Text(band), Text(channel));

    /// <summary>Nobody is left who could read what an alliance has said.</summary>
    internal static void Forget(Turn turn, int band) => turn.File(Place(Members, band).File).Table = new();

    private static long Next(Turn turn) => turn.File("talk").Add(1, "newest");
}
