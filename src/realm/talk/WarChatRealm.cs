/*
 * Carries the war chat over two channels, one for all and one for the player's own alliance. News
 * walks through both, returns the lines above the client's number for each and tells which number
 * comes next; Say checks the channel and the alliance before it stores a line. Row reshapes the
 * common chat row for this client.
 */
namespace Highmarch.Realm;

/// <summary>What is said while alliances are at war: to all who fight, and to the own side.</summary>
internal sealed class WarChatRealm : IArea
{
    private const int Backlog = 10, League = 15, Language = 16;
    /// <summary>
    /// Say takes channel 0 for "not found", so neither channel here may have the number 0.
    /// </summary>
    private static readonly (int Client, int Channel)[] Channels = [(1, Talk.WarAll), (2, Talk.WarMembers)];

    public void Open(Endpoints at)
    {
        at.AddSeed((_, seed) => seed.Set(1, "avaChatSwitch"));
        at.Add("avaChat.php", call => call.Form.Word("opt") == "send" ? Say(call) : News(call));
    }

    private static HashObject News(Call call)
    {
        var (turn, band) = (call.Turn, Bands.Of(call.Turn, call.Player.Id).Band);
        var (chats, newest) = (new HashObject(), new HashObject());
        foreach (var (client, channel) in Channels)
        {
            var isOpen = band != 0 || channel == Talk.WarAll;
            // A player without an alliance gets -1 for the members' channel. If the client sends
            // that back after he has joined one, he gets the backlog there.
            newest.Set(isOpen ? Talk.Newest(turn) : -1, Text(client));
            if (!isOpen) continue;
            var known = call.Form.Long("curNewest" + Text(client), -1);
            var lines = Talk.Above(turn, channel, band, known);
            // Without a known number the last ten lines come, his own among them. With one, say
            // 40, all lines above 40 come except his own.
            lines = known < 0 ? lines.TakeLast(Backlog) : lines.Where(line => line.Line.Int("from") != call.Player.Id);
            HashObject[] rows = [.. lines.Select(line => Row(turn, line.Id, line.Line))];
            if (rows.Length > 0) chats[Text(client)] = Tree.List(rows);
        }
        return Tree.Of(("data", Tree.Of(("newChats", chats), ("nextNewests", newest))));
    }

    /// <summary>A line as in the other chats, but the language stands where these have the league, and a shared report after it.</summary>
    private static HashObject Row(Turn turn, long id, HashObject line)
    {
        // Taking out place 15 moves places 16 and 17 down by one, and Take(17) then keeps places 0
        // to 16. This rests on the order of places in ChatRealm.Row, so both must change together.
        var places = ChatRealm.Row(turn, id, line.Int("from"), line).Children().Select(place => place.Value).ToList();
        places.RemoveAt(League);
        return Tree.List(places.Take(Language + 1));
    }

    private static HashObject? Say(Call call)
    {
        var (turn, player) = (call.Turn, call.Player);
        var (text, isShared) = ChatRealm.Heard(turn, player.Id, call.Form, "msg", ofWar: true);
        var band = Bands.Of(turn, player.Id).Band;
        // An unknown chatType finds no pair, and the default pair has channel 0, which is refused
        // next.
        var channel = Channels.FirstOrDefault(pair => pair.Client == call.Form.Int("chatType")).Channel;
        if (channel == 0) throw new Refusal(Refusal.BadRequest, "Nobody hears him there.");
        if (channel == Talk.WarMembers && band == 0) throw new Refusal(Constant.ErrorCode.NoMember, "He is in no alliance.");
        Talk.Put(turn, channel, band, Tree.Of(("from", player.Id), ("text", text), ("time", turn.Now), ("kind", ""), ("extra", ""), ("share", isShared ? 1 : 0)));
        return Tree.Of(("badge", player.Seed.Text("badge")));
    }
}
