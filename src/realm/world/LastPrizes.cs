namespace Highmarch.Realm;

/// <summary>
/// Prizes that nobody would know of any more. They are noted in time for all rulers, which costs next to nothing; each gets his letter by and by,
/// so that no request waits for thousands, however long the realm has slept.
/// </summary>
/// <param name="kind">Names the event and the file.</param>
/// <param name="taken">Marks the prize with that key as taken, so that the ruler can't claim it once more.</param>
internal sealed class LastPrizes(string kind, string subject, string text, Action<Player, string> taken)
{
    private string Event => kind + " letters";
    private string File => "last/" + kind;

    public void Open(Endpoints at) => at.AddEvent(Event, (turn, ruler) => Send(turn, (int)ruler), patient: true);

    /// <summary>The ruler will get them, whatever changes from now on.</summary>
    public void Note(Turn turn, int ruler, string key, IReadOnlyCollection<(int Item, long Count)> prizes)
    {
        if (prizes.Count == 0) return;
        turn.File(File).Set(PrizeText.Of(prizes), Text(ruler), key);
        if (!turn.IsPlanned(Event, ruler)) turn.Plan(Event, ruler, turn.Now);
    }

    /// <summary>Sends what was noted for the ruler. Whoever asks what else waits for him does this first.</summary>
    public void Send(Turn turn, int ruler)
    {
        if (turn.Realm.Files[File].Tree[Text(ruler)] == null) return;
        var noted = turn.File(File).Children(Text(ruler));
        turn.File(File).Remove(Text(ruler));
        turn.Plan(Event, ruler, 0);
        if (turn.Player(ruler) is not { } player) return;
        foreach (var (key, prizes) in noted) Send(turn, player, [key], PrizeText.Read(prizes.Text()));
    }

    /// <summary>Sends these in one letter, if there are any.</summary>
    public void Send(Turn turn, Player player, IEnumerable<string> keys, IReadOnlyCollection<(int Item, long Count)> prizes)
    {
        if (prizes.Count == 0) return;
        foreach (var key in keys) taken(player, key);
        Mail.Send(turn, 0, player.Id, subject, text, prizes.GroupBy(prize => prize.Item).ToDictionary(same => same.Key, same => same.Sum(prize => prize.Count)));
    }
}
