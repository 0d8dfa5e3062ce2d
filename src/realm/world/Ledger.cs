using System.Globalization;

namespace Highmarch.Realm;

/// <summary>
/// What rulers have won and not got yet. When something ends, each prize is noted here once; nobody's state is looked at, so it costs next to nothing however
/// many win. Who can claim it where he won it takes it from here. All else comes by letter when he is back, however long he was away, also in another world.
/// </summary>
internal sealed class Ledger : IArea
{
    /// <summary>A file for each ruler, which goes with him.</summary>
    public const string Folder = "prizes/";
    /// <summary>A file for each ruler whose household has won something here and lives elsewhere.</summary>
    private const string Behind = "prizes/left/";
    private const string Until = "until", Subject = "subject", Body = "text", Items = "items", Here = "here";

    // What he has won as a member comes by letter from now on: the boards are not his any more.
    public void Open(Endpoints at) => at.AddEnd(Ending.Membership, (turn, ruler, _) => Close(turn, ruler, long.MaxValue));

    /// <summary>The ruler can claim it under that name until then; afterwards a letter brings it.</summary>
    /// <param name="began">When the round began in which he has won it, for what he need not be here to win: it goes to the household that lived here then.</param>
    public static void Note(
        Turn turn, int ruler, string name, long until, string subject, string text, IReadOnlyCollection<(int Item, long Count)> prizes, long began = long.MaxValue)
    {
        Close(turn, ruler, turn.Now);
        if (Household.LeftSince(turn, ruler, began)) Send(turn, ruler, subject, text, prizes, began);
        else if (prizes.Count > 0) turn.File(NameOf(ruler))[name] = Tree.Of((Until, until), (Subject, subject), (Body, text), (Items, PrizeText.Of(prizes)));
    }

    /// <summary>A letter will bring it. What waits with the same subject lies in that one, too.</summary>
    /// <param name="began">As for <see cref="Note"/>.</param>
    public static void Send(Turn turn, int ruler, string subject, string text, IEnumerable<(int Item, long Count)> prizes, long began = long.MaxValue) =>
        Add(turn.File(Household.LeftSince(turn, ruler, began) ? Behind + Text(ruler) : NameOf(ruler)), subject, text, prizes);

    private static void Add(HashObject kept, string subject, string text, IEnumerable<(int Item, long Count)> prizes)
    {
        if (prizes.Where(prize => prize.Count > 0).ToList() is not { Count: > 0 } won) return;
        var letter = kept[subject] ?? new HashObject();
        kept.Remove(subject);
        kept[subject] = letter;     // the newest comes last
        letter.Set(text, Body);
        foreach (var (item, count) in won) letter.Add(count, Items, Text(item));
    }

    public static bool Waits(Turn turn, int ruler, string name) => Of(turn, ruler).Long(name, Until) > turn.Now;

    /// <summary>Puts the prize into the player's bag.</summary>
    public static List<(int Item, long Count)> Claim(Turn turn, Player player, string name)
    {
        if (!Waits(turn, player.Id, name)) throw new Refusal(Refusal.Over, "There is no prize to claim.");
        var won = PrizeText.Read(Of(turn, player.Id).Text(name, Items));
        turn.File(NameOf(player.Id)).Remove(name);
        foreach (var (item, count) in won) player.GiveItem(item, count);
        return won;
    }

    /// <summary>He ends here, or makes room for another ruler: what any area still owes him waits for the next letter.</summary>
    public static void CallIn(Turn turn, Player player)
    {
        if (player.Own.Contains(Household.Left)) return;        // only a young city stands there for him, and nobody has won anything in it
        foreach (var (name, take) in turn.Realm.Endpoints.Owed)
            ShareFault.Guard(turn, name, player, () => Send(turn, player.Id, "Gifts for your other ruler",
                "The ruler who lived here has made room for you. These gifts still waited for him, and are yours now.", take(turn, player)));
    }

    /// <summary>The player is here: he gets his letters.</summary>
    /// <param name="all">Also what he could still claim.</param>
    public static void Deliver(Turn turn, Player player, bool all = false)
    {
        Renew(turn, player);
        Close(turn, player.Id, all ? long.MaxValue : turn.Now);
        foreach (var (subject, letter) in Of(turn, player.Id).Children().Where(entry => !entry.Value.Contains(Until)))
        {
            turn.File(NameOf(player.Id)).Remove(subject);
            Mail.Send(turn, 0, player.Id, subject, letter.Text(Body),
                Won(letter).ToDictionary());
        }
    }

    /// <summary>Gifts wait in a letter for ten days. Those whose time has run out while he was away, so that he could not take them, come once more.</summary>
    internal static void Renew(Turn turn, Player player)
    {
        var last = player.Own.Long("mail", Here);
        if (turn.Now - last < Hour) return;
        player.Own.Set(turn.Now, "mail", Here);
        if (last > 0 && turn.Now - last >= Day)
            Send(turn, player.Id, "Gifts that still waited", "Their letters had grown too old while you were away. They are yours all the same.", Mail.Missed(turn, player, last));
    }

    /// <summary>What a household has won in worlds that it has left comes by letter where it lives now.</summary>
    internal static void Follow(Worlds worlds, int person)
    {
        foreach (var left in worlds.Settled.ToList())
        {
            var letters = left.Do(turn =>
            {
                if (Household.HasMoved(turn, person)) SetAside(turn, person);
                return turn.Realm.Files[Behind + Text(person)].Tree.Children()
                    .Select(letter => (Subject: letter.Key, Text: letter.Value.Text(Body), Prizes: PrizeText.Of(Won(letter.Value)))).ToList();
            });
            if (letters.Count == 0) continue;
            // Under names of their own: whatever fails before they are gone there, they come here once.
            worlds.At(HomeFrom(worlds, person, left.Number)).Do(turn =>
            {
                foreach (var (subject, text, prizes) in letters)
                    turn.File(NameOf(person))[$"{subject} {Text(left.Number)}"] = Tree.Of((Until, turn.Now), (Subject, subject), (Body, text), (Items, prizes));
            });
            left.Do(turn =>
            {
                foreach (var (subject, _, _) in letters) turn.File(Behind + Text(person)).Remove(subject);
            });
        }
    }

    /// <summary>All that waits here is for the household that has left, whoever plays here next.</summary>
    internal static void SetAside(Turn turn, int ruler)
    {
        Close(turn, ruler, long.MaxValue);
        foreach (var (subject, letter) in Of(turn, ruler).Children())
        {
            turn.File(NameOf(ruler)).Remove(subject);
            Add(turn.File(Behind + Text(ruler)), subject, letter.Text(Body), Won(letter));
        }
    }

    /// <summary>Where the household is that left that world, maybe by way of others; the world itself when it hasn't.</summary>
    private static int HomeFrom(Worlds worlds, int person, int world)
    {
        for (var moves = 0; moves < worlds.Settled.Count(); moves++)
        {
            if (worlds.At(world).Do(turn => Household.NextWorld(turn, person)) is not (> 0 and var next)) break;
            world = next;
        }
        return world;
    }

    private static IEnumerable<(int Item, long Count)> Won(HashObject letter) =>
        letter.Children(Items).Select(item => (int.Parse(item.Key, CultureInfo.InvariantCulture), item.Value.Long()));

    /// <summary>What could be claimed until then waits for the next letter.</summary>
    private static void Close(Turn turn, int ruler, long until)
    {
        foreach (var (name, prize) in Of(turn, ruler).Children().Where(entry => entry.Value.Contains(Until) && entry.Value.Long(Until) <= until))
        {
            turn.File(NameOf(ruler)).Remove(name);
            Send(turn, ruler, prize.Text(Subject), prize.Text(Body), PrizeText.Read(prize.Text(Items)));
        }
    }

    /// <summary>PERF: only looked at, for a file that belongs to the turn is compared at its end.</summary>
    private static HashObject Of(Turn turn, int ruler) => turn.Realm.Files[NameOf(ruler)].Tree;

    private static string NameOf(int ruler) => Folder + Text(ruler);
}
