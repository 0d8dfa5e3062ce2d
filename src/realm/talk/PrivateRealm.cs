/*
 * Serves the private talk between two rulers: listing, reading, sending and deleting. Lines lie in
 * the reader's own store, by speaker and then by line number, and New picks those above the number
 * that the client names. List does this for each speaker, Detail for one. Send hands the text to
 * ChatRealm and returns the new number, while Delete removes lines only from the store of the
 * player who calls.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What rulers say to one another alone. Each gets what others have said to him; his own words he keeps himself.</summary>
internal sealed class PrivateRealm : IArea
{
    private const int MostNamed = 100;

    public void Open(Endpoints at) => at.Add("privatechat.php", call => call.Form.Word("type") switch
    {
        "list" => List(call),
        "detail" => Detail(call),
        "send" => Send(call),
        "delete" => Delete(call),
        _ => throw new Refusal(Refusal.BadRequest, "Private words can be read, said and forgotten."),
    });

    /// <summary>Of each whom he names what is new, and all that others have written.</summary>
    private static HashObject List(Call call)
    {
        ChatRealm.Look(call.Turn, call.Player);
        // A speaker whom the client doesn't name gets 0 from GetValueOrDefault, so his lines from
        // number 1 on count as new.
        var (known, players, data) = (Named(call.Form, "conversationCount"), new HashObject(), new HashObject());
        foreach (var (speaker, lines) in Talk.From(call.Turn, call.Player.Id).Children())
        {
            // Speakers without new lines, or whose ruler can't be found, are left out of both
            // trees, so players and data have the same keys.
            if (New(call.Turn, speaker, lines, known.GetValueOrDefault(speaker)) is not { HasChildren: true } news
                || Rulers.Find(call.Turn, int.Parse(speaker, CultureInfo.InvariantCulture)) is not { } ruler) continue;
            data[speaker] = news;
            players[speaker] = Tree.Of(("playerName", ruler.Name), ("allianceName", Bands.Name(call.Turn, ruler.Band)));
        }
        return Tree.Of(("players", players), ("data", data));
    }

    private static HashObject Detail(Call call)
    {
        var speaker = Someone(call, "userId");
        var name = Text(speaker.Id);
        ChatRealm.Look(call.Turn, call.Player, name);
        return Tree.Of(
            ("userId", speaker.Id), ("displayName", speaker.Name), ("allianceName", Bands.Name(call.Turn, speaker.Band)),
            ("data", New(call.Turn, name, Talk.From(call.Turn, call.Player.Id)[name], call.Form.Long("lastChatId", -1))));
    }

    private static HashObject Send(Call call)
    {
        // The listener is looked up first, so a wrong recipient is refused before the text is
        // handled.
        var listener = Someone(call, "recipient");
        var (text, isShared) = ChatRealm.Heard(call.Turn, call.Player.Id, call.Form);
        return Tree.Of(("recipient", listener.Id), ("chatId", ChatRealm.Tell(call.Turn, call.Player, listener, text, isShared)));
    }

    private static HashObject? Delete(Call call)
    {
        var heard = Talk.From(call.Turn, call.Player.Id);
        foreach (var (speaker, last) in Named(call.Form, "deleteCount"))
        {
            if (heard[speaker] is not { } lines) continue;
            foreach (var id in lines.Keys.Where(id => long.Parse(id, CultureInfo.InvariantCulture) <= last).ToList()) lines.Remove(id);
            // A speaker with no lines left goes too, so List doesn't visit him again.
            if (!lines.HasChildren) heard.Remove(speaker);
        }
        return null;
    }

    /// <summary>
    /// The player's own number is refused just like an unknown one, so nobody talks with himself.
    /// </summary>
    private static Ruler Someone(Call call, string field) =>
        call.Form.Int(field) is var id && id != call.Player.Id && Rulers.Find(call.Turn, id) is { } ruler ? ruler : throw new Refusal(Refusal.Gone, "There is no such ruler.");

    /// <summary>"recipient0", "chatId0" and so on. Who is known by name only has the number -1.</summary>
    private static Dictionary<string, long> Named(Form form, string count)
    {
        var named = new Dictionary<string, long>();
        // The count comes from the client, so it is capped at 100. An entry without a positive
        // recipient is skipped but still uses up its index; if a recipient comes twice, the later
        // chatId holds.
        for (var i = 0; i < Math.Min(form.Int(count), MostNamed); i++)
            if (form.Long("recipient" + Text(i), -1) is > 0 and var id) named[Text(id)] = form.Long("chatId" + Text(i), -1);
        return named;
    }

    /// <summary>Each line is six texts: the words, the time, badge, face, language, and whether it shares a report.</summary>
    private static HashObject New(Turn turn, string speaker, HashObject? lines, long known)
    {
        var (id, news) = (int.Parse(speaker, CultureInfo.InvariantCulture), new HashObject());
        foreach (var (number, line) in lines.Children())
            if (long.Parse(number, CultureInfo.InvariantCulture) > known)
                news[number] = Tree.List(new List<object> { line.Text("text"), line.Text("time"), turn.Realm.Players.Find(id)?.Seed.Text("badge")
                    ?? "", ChatRealm.Face(turn, id, Rulers.Find(turn, id)), "en", line.Int("share") != 0 ? "shareReport" : "" });
        return news;
    }
}
