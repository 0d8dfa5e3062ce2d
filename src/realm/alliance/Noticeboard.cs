/*
 * Keeps one wall per alliance in the alliance's ledger: a single notice and a table of numbered
 * messages. Requests for the wall go through a membership check, and then View, Post, Modify or
 * Delete works on that ledger. Wall fills an untouched ledger on first use and marks it as filled
 * by setting the notice. Write is the one way in for messages, be they a player's, the first ones
 * or an answer. A player's post also plans an event, which lets a member who doesn't play answer
 * later.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>The wall on which members write. A notice stands above all messages.</summary>
internal sealed class Noticeboard : IArea
{
    /// <summary>
    /// With the notice, a client gets at most 50 entries. AnswersAfter is in seconds.
    /// </summary>
    private const int Most = 49, FirstMessages = 5, AnswersAfter = 60;
    private const string Kept = "wall", Notice = "notice";

    // Nobody offers, asks or agrees to anything here: who doesn't play would not do it.
    private static readonly string[] words =
    [
        "Out of wood? The plus in our chat asks for some. I got mine within minutes.", "The robbers in the north have grown bold.",
        "Thank you for the help with my walls!", "I have marched all night. My boots deserve a medal.",
        "My embassy's cook has a new recipe. I pity my guests.",
        "A good harvest to you all.", "I have seen scouts near the lake.", "New here? Ask for help, we all did.", "Save some stone for the castle, it is worth it.",
    ];
    private static readonly string[] answers = [
        "Well said!", "I have read it twice.", "Good to hear from you.", "That made my steward smile.",
        "My scribe has copied that.", "Ha! My cook says the same."];

    public void Open(Endpoints at)
    {
        at.Add("alliancewall.php", call => call.Form.Word("type") switch
        {
            "view" => View(call),
            "post" => Post(call),
            "modify" => Modify(call),
            "delete" => Delete(call),
            _ => throw new Refusal(Refusal.BadRequest, "The wall knows nothing of that."),
        });
        // Reads the ledger without Wall, so asking for news doesn't fill an untouched wall. Who is
        // in no alliance gets null.
        at.AddNews("allianceWall", call => Bands.Of(call.Turn, call.Player.Id).Band is > 0 and var band ? Changes(Charters.Ledger(call.Turn, band)) : null);
        at.AddEvent("wall", (turn, id) =>
        {
            var band = (int)id;
            if (!Charters.Exists(turn, band)) return;
            // The counter grows with each message, so it varies who answers and what he says.
            // Answers go through Write, which plans no event: an answer draws no other.
            var number = Charters.Ledger(turn, band).Int("messages");
            if (Somebody(turn, band, number) is { } member)
                Write(turn, band, member, answers[Chance.Below(answers.Length, id * 1000 + number, 98)]);
        });
    }

    /// <summary>Another text after each message, each that is taken away, and each change of the notice.</summary>
    private static string Changes(HashObject ledger) => $"{ledger.Long("messages")} {ledger[Kept]?.Table.Count ?? 0} {ledger.Long(Notice, "at")}";

    private static HashObject View(Call call)
    {
        var (turn, band, _) = Membership.Of(call);
        // Nobody can change a message, only take it away. The flag just tells the client; Delete
        // checks the same right again.
        var messages = Wall(turn, band).Children().Select(entry => Entry(
            turn, entry.Key, entry.Value, Constant.AllianceWallType.NORMAL, false,
            BandRights.MayClean(turn, call.Player.Id, entry.Value.Int("by"))));
        // Never null here, as Wall has run just before and sets it.
        var notice = Charters.Ledger(turn, band)[Notice]!;
        return Tree.Of(("messages", messages.Append(Entry(turn, "0", notice, Constant.AllianceWallType.NOTICE, BandRights.Has(turn, call.Player.Id, BandRight.Notice), false))));
    }

    /// <summary>
    /// The office is the one that the writer holds now, not when he wrote. The written time is in
    /// UTC.
    /// </summary>
    private static HashObject Entry(Turn turn, string id, HashObject said, int type, bool modify, bool delete) => Tree.Of(
        ("messageId", int.Parse(id, CultureInfo.InvariantCulture)),
        ("userId", said.Int("by")), ("displayName", Rulers.Find(turn, said.Int("by"))?.Name ?? ""), ("officerType", Bands.Of(turn, said.Int("by")).Post),
        ("message", said.Text("text")), ("type", type),
        ("at", said.Long("at")), ("lastUpdatedTime", DateTimeOffset.FromUnixTimeSeconds(said.Long("at")).ToString("MMM d, HH:mm", CultureInfo.InvariantCulture)),
        ("modify", modify), ("delete", delete));

    private static HashObject Post(Call call)
    {
        var (turn, band, _) = Membership.Of(call);
        Measure.Note(turn, call.Player.Id);
        var id = Write(turn, band, call.Player.Id, call.Form.Text("message", 1, Constant.AllianceWallMaxLength, lines: true));
        turn.Plan("wall", band, turn.Now + AnswersAfter);
        return Tree.Of(("messageId", id));
    }

    /// <summary>Writes the notice anew: a change that names no message means it.</summary>
    private static HashObject Modify(Call call)
    {
        var (turn, band, _) = Membership.With(call, BandRight.Notice);
        // Called for what it does, not for its result: if the notice were set first, Wall would
        // take the ledger for filled and the first messages would never come.
        Wall(turn, band);
        // An empty text is allowed here, unlike in a post. The notice then still exists, so Wall
        // doesn't fill the ledger again.
        Charters.Ledger(turn, band)[Notice] = Said(call.Player.Id, turn.Now, call.Form.Text("message", 0, Constant.AllianceWallMaxLength, lines: true));
        return Tree.Of(("messageId", 0));
    }

    private static HashObject? Delete(Call call)
    {
        var (turn, band, _) = Membership.Of(call);
        var id = Text(call.Form.Int("messageId"));
        if (Wall(turn, band)[id] is not { } said) return null;      // somebody else was quicker
        if (!BandRights.MayClean(turn, call.Player.Id, said.Int("by"))) throw new Refusal(Constant.ErrorCode.NoOffice, "Others wrote that.");
        Wall(turn, band).Remove(id);
        return null;
    }

    /// <summary>The messages, the oldest first. When a player first looks there is a notice, and members have talked.</summary>
    private static HashObject Wall(Turn turn, int band)
    {
        var ledger = Charters.Ledger(turn, band);
        if (ledger.Contains(Notice)) return ledger.Make(Kept);
        var isYoung = band > Bands.Count;       // nobody has talked in what a player has founded
        ledger[Notice] = Said(Bands.Find(turn, band)?.Leader ?? 0, turn.Now - (isYoung ? 0 : 2 * 24 * Hour), "Help one another, and greet who is new.");
        // Counts down so that the oldest is written first: 25, 20, 15, 10 and 5 hours old, all
        // younger than the notice. Steps of 2 through 9 texts repeat none: from 0 they are 1, 8,
        // 6, 4, 2.
        for (var i = isYoung ? 0 : FirstMessages; i > 0; i--)
            if (Somebody(turn, band, i) is { } member)
                Write(turn, band, member, words[(Chance.Below(words.Length, band, 97) + 2 * i) % words.Length], i * 5 * Hour);
        return ledger.Make(Kept);
    }

    private static long Write(Turn turn, int band, int ruler, string text, int before = 0)
    {
        // Numbers come from a counter that deleting doesn't lower, so none is used twice, and 0
        // stays free for the notice.
        var (id, wall) = (Charters.Ledger(turn, band).Add(1, "messages"), Charters.Ledger(turn, band).Make(Kept));
        wall[id.ToString(CultureInfo.InvariantCulture)] = Said(ruler, turn.Now - before, text);
        while (wall.Table.Count > Most) wall.Remove(Crowd.Next(wall.Children(), "by"));
        return id;
    }

    private static HashObject Said(int ruler, long at, string text) => Tree.Of(("by", ruler), ("at", at), ("text", text));

    /// <summary>Chooses a member who doesn't play.</summary>
    private static int? Somebody(Turn turn, int band, int number)
    {
        var members = Bands.Members(turn, band).Where(member => !Rulers.IsPlayer(member)).ToList();
        // Alliance 7 with number 12 gives 7012, so alliances share no seed while numbers stay
        // below 1000. Null when all members are players.
        return members.Count == 0 ? null : members[Chance.Below(members.Count, band * 1000L + number, 99)];
    }
}
