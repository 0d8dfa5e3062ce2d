using System.Globalization;

namespace Highmarch.Realm;

/// <summary>A world that the realm offers. In a test world gems are no treasure, and who goes there is asked first.</summary>
public sealed record WorldPlace(int Number, string Name, string Since, int Crowd, bool IsTest = false);

/// <summary>
/// The worlds of a realm. Each has its own players, land, events and lock; the first one also knows who is who. Its rulers stand for
/// their persons: in every other world somebody has the number of his ruler in the first, and one account opens them all.
/// </summary>
public sealed class Worlds
{
    /// <summary>The password among worlds. Only the door says it, and of nobody but those whom the first world knows.</summary>
    private const string Word = "vouched for by the first world";

    public const int First = 1;

    public static IReadOnlyList<WorldPlace> All { get; } =
    [
        new(First, "Highmarch", "2026-01-05", 1),
        new(2, "Eastmere", "2026-09-14", 0),
        new(3, "Proving Grounds", "2026-11-30", 2, IsTest: true),
        new(Merges.New, "Highmere", "2026-12-07", 1),
        new(5, "Westfold", "2026-12-14", 0),
    ];

    private readonly Realm first;
    private readonly Func<int, Realm> open;
    private readonly Dictionary<int, Realm> opened = [];
    private readonly Lock moving = new();

    internal Worlds(Realm first, Func<int, Realm> open) => (this.first, this.open) = (first, open);

    public static WorldPlace? Find(int number) => All.FirstOrDefault(place => place.Number == number);

    /// <summary>Opens a world when somebody first goes there.</summary>
    public Realm At(int number)
    {
        if (number == First) return first;
        lock (opened) return opened.TryGetValue(number, out var world) ? world : opened[number] = open(number);
    }

    /// <summary>The worlds where somebody has ever been.</summary>
    public IEnumerable<Realm> Settled =>
        All
            .Where(place => place.Number == First || Directory.Exists(Path.Combine(FolderOf(place.Number), "players")))
            .Select(place => At(place.Number));

    internal string FolderOf(int number) => number == First ? first.Folder : Path.Combine(first.Folder, "worlds", number.ToString(CultureInfo.InvariantCulture));

    /// <summary>The ruler of the first world who asks; 0 for somebody new.</summary>
    private int Person(Identity who, bool isPlaying) => first.Do(turn =>
    {
        if (first.Players.Find(who, isPlaying) is not { } ruler) return 0;
        if (isPlaying && who.AccountId > 0 && ruler.Own.Contains("device")) turn.Player(ruler.Id)!.BelongTo(who);     // he may never give an order in the first world
        return ruler.Id;
    });

    /// <summary>The request with its sender as another world knows him.</summary>
    private static Letter Vouched(Letter letter, int person) => letter with { Sender = new(letter.Sender.MobileId, person, Word) };

    /// <summary>The number of his person, whichever world was asked.</summary>
    internal int PersonOf(Realm asked, Identity who) => asked == first ? Person(who, true) : (int)who.AccountId;

    /// <summary>A ruler with nothing yet, for somebody who was never there.</summary>
    internal static Player Add(Turn turn, int person)
    {
        var player = turn.Add(new("", person, Word));
        player.Bind(person, Word);
        return player;
    }

    /// <summary>Has a request answered where it belongs. A sign-up without a world leads to the one where somebody played last.</summary>
    internal Answer Run(int asked, Letter letter)
    {
        if (letter.Endpoint == "tavikId.php") return RunAccount(letter);
        var isSignUp = letter.Endpoint == "signup.php";
        if (!isSignUp && asked == First) return first.Run(letter);
        var person = Person(letter.Sender, !isSignUp);
        if (person == 0) return first.Run(letter);
        if (!isSignUp) return At(asked).Run(Vouched(letter, person));
        var last = LastOf(person);
        var number = letter.Form.Int("worldid", last);
        if (Find(number) == null || (number >= Merges.New && !Merges.IsDone(this, person)))
            throw new Refusal(Refusal.Unknown, $"There is no world {number}.");
        number = Lead(person, number, last);
        var answer = number == First ? first.Run(letter) : At(number).Run(Vouched(letter, person));
        if (number != last) Remember(person, number);
        return answer;
    }

    /// <summary>Accounts are the first world's. The gift for a new one is for the ruler who plays.</summary>
    private Answer RunAccount(Letter letter)
    {
        var person = letter.Form.Word("act") == "signup" ? Person(letter.Sender, true) : 0;
        var answer = first.Run(letter);
        if (letter.Form.Word("act") == "login") EndLines(first.Do(turn => People.Find(turn, People.Address(letter.Form))?.Int("ruler") ?? 0));
        lock (moving)       // whoever asks twice at once gets it once
        {
            if (!first.Do(_ => first.Players.Find(person)?.Own.Contains(AccountRealm.Owed) == true)) return answer;
            At(LastOf(person)).Do(turn => AccountRealm.Welcome(turn.Player(person)!));
            first.Do(turn => turn.Player(person)!.Own.Remove(AccountRealm.Owed));
        }
        return answer;
    }

    /// <summary>A machine that is signed out hears his private news no more, in whichever world.</summary>
    internal void EndLines(int person)
    {
        foreach (var world in Settled)
        {
            world.Do(turn => turn.Player(person)?.PushToken = "");
            world.Push.Drop(person);
        }
    }

    /// <summary>Where somebody finds himself who signs up there. One at a time: who asks twice at once would be carried over twice, the second time without what he had.</summary>
    internal int Lead(int person, int number, int last = 0)
    {
        lock (moving)
        {
            number = Merges.Pass(this, person, Moves.Finish(this, person, number));
            // He has gone on from where he played last, and the realm died or his game got no answer before anybody knew it.
            if (number == last && At(number).Do(turn => turn.Player(person)?.Own.Int(Household.Left)) is > 0 and var gone) number = gone;
            At(number).Do(turn => turn.Player(person)?.Own.Remove(Household.Leaving));
            Ledger.Follow(this, person);
            return number;
        }
    }

    /// <summary>The world where the person played last.</summary>
    internal int LastOf(int person) => Math.Max(First, first.Do(_ => first.Players.Find(person)?.Own.Int("world") ?? 0));

    internal void Remember(int person, int number) => first.Do(turn => turn.Player(person)?.Own.Set(number, "world"));

    /// <summary>To be called when an answer could not be delivered.</summary>
    internal void Lost(int asked, Letter? letter)
    {
        if (asked == First || letter == null) first.Lost(letter);
        else if (first.Do(_ => first.Players.All.FirstOrDefault(player => player.Is(letter.Sender))?.Id) is { } person)
            At(asked).Lost(Vouched(letter, person));
    }

    internal void Dispose()
    {
        lock (opened)
            foreach (var world in opened.Values) world.Dispose();
    }
}
