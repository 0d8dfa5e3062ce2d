/*
 * Lets players post short lines and poll for new ones through one endpoint, with the lines and
 * their counter in a single file of the turn. Say appends a numbered line and drops the first ones
 * beyond the kept count; News returns what lies above the number that the client has. Both ask
 * Speaker for name and portrait, which it finds by the letter's sender.
 */
namespace Highmarch.Realm;

/// <summary>Those who wait until the realm opens again talk with each other. Who speaks is known by his device, not by the name that he sends.</summary>
internal sealed class MaintenanceRealm : IArea
{
    public const string Endpoint = "maintenanceChat.php";

    private const int Kept = 60, Backlog = 30, Interval = 5;
    private const string File = "waiting", Guest = "Guest";

    public void Open(Endpoints at) => at.AddOpen(Endpoint, call => call.Form.Text("action", 1, 10) == "send" ? Say(call) : News(call));

    private static HashObject News(Call call)
    {
        // An empty chatId counts as 0, so such a poll gets the newest lines up to the backlog of
        // 30.
        var (lines, known) = (call.Turn.File(File), call.Form.Text("chatId", 0, 20) is { Length: > 0 } text ? Given.Long(text, "The line") : 0);
        var (who, newest) = (Speaker(call), lines.Long("newest"));
        return Tree.Of(
            ("maintenanceOver", call.Realm.IsClosed ? "0" : "1"), ("interval", Interval), ("chatId", Text(newest)), ("serverId", call.Realm.Number),
            ("author", who.Name), ("portraitname", who.Portrait), ("badge", who.Badge),
            ("entry", Tree.List(lines.Children("lines").Select(line => line.Value).Where(line => line.Long("chatId") > known).TakeLast(Backlog))));
    }

    private static HashObject? Say(Call call)
    {
        if (call.Realm.Players.Find(call.Letter.Sender) is not { } player) throw new Refusal(Refusal.BadRequest, "Nobody knows who speaks.");
        // Breaks become spaces before the trim, so a text of nothing but breaks ends up empty and
        // is refused below.
        var text = call.Form.Text("content", 1, 4 * Constant.ChatMaxLength, lines: true).Replace('\n', ' ').Replace('\r', ' ').Trim();
        if (text.Length is 0 or > Constant.ChatMaxLength)
            throw new Refusal(Refusal.BadRequest, $"A line has 1 to {Constant.ChatMaxLength} letters.");
        Measure.Line(call.Turn, player.Id);
        var (who, file) = (Speaker(call), call.Turn.File(File));
        // The counter stands apart from the lines, so numbers go on rising when old lines are
        // dropped.
        var id = file.Add(1, "newest");
        var lines = file.Make("lines");
        lines[Text(id)] = Tree.Of(("chatId", id), ("author", who.Name), ("content", text), ("portraitname", who.Portrait), ("badge", who.Badge), ("time", call.Now));
        while (lines.Table.Count > Kept) lines.Remove(lines.Keys.First());
        return null;
    }

    /// <summary>
    /// A player without a ruler passes the check in Say and speaks as Guest.
    /// </summary>
    private static (string Name, string Portrait, string Badge) Speaker(Call call) =>
        call.Realm.Players.Find(call.Letter.Sender) is { } player && Rulers.Find(call.Turn, player.Id) is { } ruler
            ? (ruler.Name, ruler.Portrait, player.Seed.Text("badge"))
            : (Guest, "", "");
}
