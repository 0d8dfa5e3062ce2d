namespace Highmarch.Realm;

/// <summary>Rulers who don't play here answer who speaks or writes to them, after a while. Who sleeps answers in the morning.</summary>
internal sealed class Answers : IArea
{
    private const string Event = "answer", File = "talk/answers", Letter = "letter";
    private const int Patience = 600;       // until he looks again whether it is morning

    public void Open(Endpoints at) => at.AddEvent(Event, Give);

    /// <summary>Plans what a ruler answers to a line that he has heard on a channel.</summary>
    public static void ToLine(Turn turn, int speaker, int listener, int channel, string heard) =>
        Plan(turn, speaker, listener, channel, Sayings.Occasion(heard), "", channel == Talk.Private ? 5 : 8, channel == Talk.Private ? 40 : 28);

    public static void ToLetter(Turn turn, int writer, int reader, string subject) => Plan(turn, writer, reader, 0, Letter, subject, 40, 170);

    /// <summary>Whether he hears at all: all others sleep eight hours, and some leaders stay away.</summary>
    public static bool IsAwake(Turn turn, int ruler) => Rulers.IsPlayer(ruler)
        ? turn.Now - (turn.Realm.Players.Find(ruler)?.LastSeen ?? 0) < 120
        : !Rulers.Sleeps(ruler - Rulers.FirstOther, turn.Now) && !IsAway(turn, ruler);

    /// <summary>A leader who has been away for long says nothing.</summary>
    internal static bool IsAway(Turn turn, int ruler) => Rulers.Find(turn, ruler) is { } found && Offices.MayFall(turn, found);

    /// <summary>The members of an alliance who don't play here, and speak up in its chat.</summary>
    internal static IEnumerable<int> Talkers(Turn turn, int band) => Bands.Members(turn, band).Where(member => !Rulers.IsPlayer(member) && !IsAway(turn, member));

    /// <summary>Plans one answer. Each ruler has one at a time, which answers the last line.</summary>
    private static void Plan(Turn turn, int to, int from, int channel, string occasion, string subject, int least, int most)
    {
        if (Rulers.IsPlayer(from) || !Rulers.IsPlayer(to) || IsAway(turn, from)) return;
        var id = (long)to << 32 | (uint)from;
        turn.File(File)[Text(id)] = Tree.Of(("from", from), ("to", to), ("channel", channel), ("occasion", occasion), ("subject", subject));
        turn.Plan(Event, id, turn.Now + least + Chance.Below(most - least, id + turn.Now, 120));
    }

    private static void Give(Turn turn, long id)
    {
        if (turn.File(File)[Text(id)] is not { } told) return;
        var (from, to, occasion) = (told.Int("from"), told.Int("to"), told.Text("occasion"));
        if (Rulers.Sleeps(from - Rulers.FirstOther, turn.Now))
        {
            turn.Plan(Event, id, turn.Now + Patience);
            return;
        }
        turn.File(File).Remove(Text(id));
        if (Rulers.Find(turn, to) is not { } listener || Rulers.Find(turn, from) == null || IsAway(turn, from)) return;
        var place = Chatter.Place(turn, from, turn.Now);
        var text = turn.Realm.Of<Sayings>().Say(turn.Realm, occasion == "where" && place == "" ? "question" : occasion, Chance.Of(id + turn.Now, 121), listener.Name, place);
        if (occasion == Letter) Mail.Send(turn, from, to, told.Text("subject") is { Length: > 0 } subject ? "Re:" + subject : "Re", text);
        else if (told.Int("channel") == Talk.Private) Talk.Whisper(turn, from, to, text);
        else Talk.Say(turn, told.Int("channel"), from, text);
    }
}
