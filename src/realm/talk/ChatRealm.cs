using static Highmarch.Rules.Constant;

namespace Highmarch.Realm;

/// <summary>The chats with all, with the alliance, and with single rulers.</summary>
internal sealed class ChatRealm : IArea
{
    private const int Backlog = 10, OwnLevel = 1;
    /// <summary>In the ruler's own things: the last lines that he has heard, by their numbers in this world.</summary>
    public const string Listened = "heard";
    private const string Talks = "talks";
    private const string ToMembers = "a", ToAll = "g", RealmsName = "Chat.ExceptionName";

    /// <summary>Good advice for everybody, another one each day: its title, the rest, and where it leads.</summary>
    private static readonly (string Title, string Detail, string Target)[] advice =
    [
        ("Your bag is not only to look at", "Hourglasses shorten work, banners strengthen armies, and crates want to be opened. What lies in the bag helps nobody.", LinkerType.INVENTORY),
        ("Something is always going on", "Events have prizes for what you do anyway. Look at them before a great work begins, not when it is done.", LinkerType.EVENTVENTER),
        ("Quests wait for you", "What a quest gives doesn't spoil. Claim it when your stores are empty, and raiders find less.", LinkerType.QUEST),
        ("The shop has its days", "Some goods cost less today, and others tomorrow. Who is in no hurry pays less.", LinkerType.SHOP),
    ];

    private static readonly int[] Channels = [Talk.All, Talk.Members, Talk.Private, Talk.Requests, Talk.Officers];

    public void Open(Endpoints at)
    {
        at.Add("getChat.php", News);
        at.Add("sendChat.php", Say);
        at.AddEnd(Ending.Band, (turn, band, _) => Talk.Forget(turn, band));
        at.Add("reportUserComments.php", Report);
        at.AddSeed((_, seed) =>
        {
            seed.Set(OwnLevel, "chatLimitLevel");
            seed.Set(60, "serverSetting", "chatTimeLabelInterval1");
            seed.Set(300, "serverSetting", "chatTimeLabelInterval2");
        });
        at.AddLasting("chatSales", Notices);
    }

    /// <summary>The notices above the chats, which are shown in turn; a refresh without them would take them away.</summary>
    private static HashObject Notices(Call call)
    {
        var (title, detail, target) = advice[call.Now / Day % advice.Length];
        var notices = Tree.Of(("n2", Notice(2, title, detail, target, "icon_A_Level")));
        if (Bands.Of(call.Turn, call.Player.Id).Band == 0)
            notices["n1"] = Notice(1, "Others build faster",
                "An alliance helps its members: each hand that is lent makes a building or a study ready sooner. Look for one that suits you, and ask to be let in.",
                LinkerType.ALLIANCE, "icon_alliance");
        return notices;

        static HashObject Notice(int id, string title, string detail, string target, string picture) => Tree.Of(
            ("saleId", id), ("title", title), ("sort", id), ("detail", detail), ("destination", target),
            ("desParams", ""), ("imgFile", picture), ("embedImage", ""), ("rollSeconds", 8), ("urgent", 0));
    }

    private static HashObject News(Call call)
    {
        var (turn, player) = (call.Turn, call.Player);
        Chatter.CatchUp(turn, player);
        var (band, post) = Bands.Of(turn, player.Id);
        var (chats, newest, officers) = (new HashObject(), new HashObject(), new HashObject());
        foreach (var channel in Channels)
        {
            var isOpen = Hears(channel, band, post);
            newest.Set(isOpen ? Talk.Newest(turn) : -1, Text(channel));
            if (!isOpen) continue;
            var rows = channel switch
            {
                Talk.Private => Whispers(turn, player, call.Form.Long("curNewest3", -1)),
                Talk.Requests => Requests(turn, player, band, call.Form.Long("curNewest2", -1)),
                _ => Lines(turn, player, channel, band, call.Form.Long("curNewest" + Text(channel), -1)),
            };
            if (rows.Count == 0) continue;
            chats[Text(channel)] = Tree.List(channel == Talk.All ? rows.AsEnumerable().Reverse() : rows);
        }
        var members = band != 0 ? Bands.Members(turn, band) : [];
        foreach (var member in members.Where(member => Bands.Of(turn, member).Post < Bands.Member))
            officers.Set(Bands.Of(turn, member).Post, Text(member));
        return Tree.Of(
            ("resmicrotime", call.Now),
            ("data", Tree.Of(
                ("newChats", chats), ("nextNewests", newest), ("allianceOfficer", officers),
                ("mvp", Tree.Of(("dat", members.Where(member => Offices.IsBest(turn, band, member))))), ("helpObj", HelpingHands.Told(player)),
                ("changedRequests", Changed(turn, band, call.Form.Long("curNewest2", -1))))));
    }

    private static bool Hears(int channel, int band, int post) =>
        channel is Talk.All or Talk.Private || band != 0 && (channel != Talk.Officers || post < Bands.Member);

    /// <summary>The lines that a player doesn't know yet. At first he gets the last ones, his own as well; later only those of others.</summary>
    private static List<HashObject> Lines(Turn turn, Player player, int channel, int band, long known)
    {
        var lines = Talk.Above(turn, channel, band, known);
        lines = known < 0 ? lines.TakeLast(Backlog) : lines.Where(line => line.Line.Int("from") != player.Id);
        return [.. lines.Select(line => Row(turn, line.Id, line.Line.Int("from"), line.Line))];
    }

    /// <summary>What was said to him alone since the last answer that he got. Who has just begun hears the last of what came after he had looked at his private talks.</summary>
    private static List<HashObject> Whispers(Turn turn, Player player, long known)
    {
        var begins = known < 0;
        if (begins) known = Looked(player);
        var rows = Talk.From(turn, player.Id).Children()
            .SelectMany(speaker => speaker.Value.Children().Select(line => (
                Id: long.Parse(line.Key, System.Globalization.CultureInfo.InvariantCulture),
                Speaker: int.Parse(speaker.Key, System.Globalization.CultureInfo.InvariantCulture),
                line.Value)))
            .Where(line => line.Id > known)
            .OrderBy(line => line.Id);
        return [.. (begins ? rows.TakeLast(Backlog) : rows).Select(line => Row(turn, line.Id, line.Speaker, line.Value))];
    }

    /// <summary>The newest number when he looked at his private talks last. Older realms have only noted what he was told.</summary>
    private static long Looked(Player player) => player.Own.Long(Listened, Talks) is > 0 and var looked ? looked : player.Own.Long(Listened, "whisper");

    /// <summary>He sees who has written to him, and what is new.</summary>
    internal static void Look(Turn turn, Player player) => player.Own.Set(Talk.Newest(turn), Listened, Talks);

    /// <summary>He reads what one ruler has written. As long as somebody else's words are new, all of them are.</summary>
    internal static void Look(Turn turn, Player player, string speaker)
    {
        if (Whispers(turn, player, Looked(player)).TrueForAll(line => line.Text("a4") == speaker)) Look(turn, player);
    }

    /// <param name="known">Of the members' lines, which come with the same answers.</param>
    private static List<HashObject> Requests(Turn turn, Player player, int band, long known) =>
        [.. Talk.Above(turn, Talk.Requests, band, known).Select(line => line.Line)
            .Where(line => BandRequests.IsOpen(line) && (known < 0 || line.Int("fromUserId") != player.Id)).TakeLast(Backlog)];

    /// <summary>Requests that he has read, and that have changed since.</summary>
    private static HashObject? Changed(Turn turn, int band, long known)
    {
        if (band == 0 || known < 0) return null;
        var lines = Talk.Above(turn, Talk.Requests, band, -1).Where(line => line.Id <= known && line.Line.Long(Talk.Changed) > known).Select(line => line.Line).ToList();
        return lines.Count == 0 ? null : Tree.List(lines);
    }

    /// <summary>A line as clients read it, by places; who shares a report has one more.</summary>
    internal static HashObject Row(Turn turn, long id, int speaker, HashObject line)
    {
        var ruler = Rulers.Find(turn, speaker);
        var band = ruler?.Band ?? 0;
        List<object> places =
        [
            ruler?.Name ?? RealmsName, "", "", line.Text("text"), Text(speaker), speaker == 0 ? "1" : "0", id,
            line.Long("time"), band, Bands.Name(turn, band), line.Text("kind"), line.Text("extra"),
            Badge(turn, speaker), Face(turn, speaker, ruler), Bands.Emblem(turn, band) ?? (object)"", Bands.League(turn, band), "en",
        ];
        if (line.Int("share") != 0) places.Add(1);
        return Tree.List(places);
    }

    private static string Badge(Turn turn, int speaker) => turn.Realm.Players.Find(speaker)?.Seed.Text("badge") ?? "";

    /// <summary>Portrait, frame around it, frame of the lines.</summary>
    internal static string Face(Turn turn, int speaker, Ruler? ruler)
    {
        var seed = turn.Realm.Players.Find(speaker)?.Seed;
        return $"{ruler?.Portrait}:{Frame("avatarSet")}:{Frame("chatSet")}";

        string Frame(string node) => seed.Text(node, "img") is { Length: > 0 } frame ? frame : "img0";
    }

    /// <summary>Whoever runs the realm reads in its log what a ruler has said where the player heard him.</summary>
    private static HashObject? Report(Call call)
    {
        var (turn, player, speaker) = (call.Turn, call.Player, call.Form.Int("userId"));
        if (Rulers.Find(turn, speaker) is not { } ruler) throw new Refusal(Refusal.Gone, "There is no such ruler.");
        Measure.Letter(turn, player.Id, speaker);
        var band = Bands.Of(turn, player.Id).Band;
        var said = ((int[])[Talk.All, Talk.Members, Talk.Officers, Talk.WarAll, Talk.WarMembers])
            .SelectMany(channel => Talk.Above(turn, channel, band, 0)).Where(line => line.Line.Int("from") == speaker)
            .Concat(Talk.From(turn, player.Id).Children(Text(speaker))
                .Select(line => (Id: long.Parse(line.Key, System.Globalization.CultureInfo.InvariantCulture), Line: line.Value)))
            .OrderBy(line => line.Id).TakeLast(Backlog).Select(line => line.Line.Text("text"));
        call.Realm.Log($"ruler {player.Id} reports {ruler.Name}, ruler {speaker}, who has said: {string.Join(" | ", said)}");
        return null;
    }

    private static HashObject Say(Call call)
    {
        var (turn, player) = (call.Turn, call.Player);
        if (player.Level() < OwnLevel) throw new Refusal(Constant.ErrorCode.TooYoungToSpeak, "He is too young to speak.");
        var (text, isShared) = Heard(turn, player.Id, call.Form);
        var name = call.Form.Has("nm") ? call.Form.Text("nm", 0, 100) : "";
        var channel = call.Form.Int("ctype");
        if (channel == Talk.Private && name is not (ToMembers or ToAll)) return Whisper(turn, player, name, text, isShared);
        var (band, post) = Bands.Of(turn, player.Id);
        if (channel is not (Talk.All or Talk.Members or Talk.Officers)) throw new Refusal(Refusal.BadRequest, "Nobody hears him there.");
        if (!Hears(channel, band, post)) throw new Refusal(band == 0 ? Constant.ErrorCode.NoMember : Constant.ErrorCode.NoOffice, "Only others hear each other there.");
        var extra = call.Form.Has("additionalInfo") ? call.Form.Text("additionalInfo", 0, 40) : "";
        Talk.Put(turn, channel, band, Tree.Of(("from", player.Id), ("text", text), ("time", turn.Now), ("kind", ""), ("extra", extra), ("share", isShared ? 1 : 0)));
        if (Somebody(turn, player.Id, channel, band, text) is { } listener) Answers.ToLine(turn, player.Id, listener, channel, text);
        if (channel == Talk.All) return Tree.Of(("badge", player.Seed.Text("badge")));
        var officers = Tree.Of(("mvp", Offices.IsBest(turn, band, player.Id) ? 1 : 0));
        officers.Set(post, Text(player.Id));
        return Tree.Of(("allianceOfficer", officers));
    }

    /// <summary>What the player says, on one line; refuses who says too much. "Report(12)" becomes that report of his.</summary>
    internal static (string Text, bool IsShared) Heard(Turn turn, int speaker, Form form, string field = "comment", bool ofWar = false)
    {
        const string Report = "Report(";
        var text = form.Text(field, 1, 4 * Constant.ChatMaxLength, lines: true).Replace('\n', ' ').Replace('\r', ' ').Trim();
        if (text.Length is 0 or > Constant.ChatMaxLength)
            throw new Refusal(Refusal.BadRequest, $"A line has 1 to {Constant.ChatMaxLength} letters.");
        Measure.Line(turn, speaker);
        if (text.StartsWith(Report, StringComparison.Ordinal) && text.IndexOf(')', StringComparison.Ordinal) is > 0 and var end
            && int.TryParse(text.AsSpan(Report.Length, end - Report.Length),
                System.Globalization.NumberStyles.None, System.Globalization.CultureInfo.InvariantCulture,
                out var report)
            && Reports.Share(turn, speaker, report, ofWar) is { } shared) return (shared, true);
        return (text, false);
    }

    private static HashObject Whisper(Turn turn, Player player, string name, string text, bool isShared)
    {
        if (Rulers.Named(turn, name.Trim()) is not { } listener)
            return Tree.Of(("data", Tree.Of(("recipientId", 0), ("online", 0), ("newChatId", 0))));
        var id = Tell(turn, player, listener, text, isShared);
        return Tree.Of(("data", Tree.Of(("recipientId", listener.Id), ("online", Answers.IsAwake(turn, listener.Id) ? 1 : 0), ("newChatId", id))));
    }

    /// <summary>Says something to one ruler alone, unless he does not want to hear it. Returns the line's number.</summary>
    internal static long Tell(Turn turn, Player player, Ruler listener, string text, bool isShared)
    {
        Household.CheckIsHere(turn, listener.Id);
        if (!Ignores.Hears(turn, listener.Id, player.Id)) return Talk.Newest(turn);
        Answers.ToLine(turn, player.Id, listener.Id, Talk.Private, text);
        return Talk.Whisper(turn, player.Id, listener.Id, text, isShared);
    }

    /// <summary>The ruler who answers a line that is meant for all: the one who is named in it, or who spoke last, when it asks something.</summary>
    private static int? Somebody(Turn turn, int speaker, int channel, int band, string text)
    {
        var others = Talk.Above(turn, channel, band, 0).Select(line => line.Line.Int("from"))
            .Where(from => from != speaker && !Rulers.IsPlayer(from) && from != 0).Reverse().Distinct().ToList();
        foreach (var other in others)
            if (text.Contains(Rulers.Find(turn, other)?.Name ?? "\0", StringComparison.OrdinalIgnoreCase)) return other;
        if (!Sayings.Asks(text)) return null;
        if (channel != Talk.All) others.AddRange(Bands.Members(turn, band).Where(member => !Rulers.IsPlayer(member)));
        return others.Cast<int?>().FirstOrDefault(other => Answers.IsAwake(turn, other!.Value));
    }
}
