using Highmarch.Client;
using Highmarch.Engine;
using PassingPainter = Highmarch.Tests.PassingPainter;
using Pointer = Highmarch.Tests.Pointer;

namespace Highmarch.Realm.Tests.Chance;

// The rulers whom he plays by turns. Each has a client of his own, and time passes for both.
internal sealed partial class Wanderer
{
    private sealed class Seat(int ruler)
    {
        public int Ruler { get; } = ruler;
        public RunningGame Game { get; set; } = null!;
        public Pointer Hand { get; set; } = null!;
        /// <summary>What he had at the last look, how many orders he had given by then, where, and how often he had been attacked.</summary>
        public (Dictionary<string, long> Count, int Orders, int World, long Attacked)? Things { get; set; }
        /// <summary>Lines of his client's log that have been read.</summary>
        public int Faults { get; set; }
    }

    private readonly SkiaPainter painter = new();
    private readonly List<Seat> seats = [];
    private Seat seat = new(1);
    private Seat? met;

    private RunningGame game => seat.Game;
    private Pointer hand => seat.Hand;

    /// <summary>How many play beside each other: RULERS=3. A client that is killed is played alone.</summary>
    private int Company(int number) => folder != null ? 1 : Wish.Of("RULERS", number % 4 < 2 ? 2 : 1)[0];

    /// <summary>Who is played now.</summary>
    public Player Ruler => World.Players.Find(seat.Ruler)!;

    /// <summary>The other ruler, who may be friend or enemy; null when he is alone, or in another world. Of three it is another one in each deed.</summary>
    public Player? Other => met is { } other && (other.Things?.World ?? World.Number) == World.Number ? World.Players.Find(other.Ruler) : null;

    /// <summary>Where the other one is, when they have parted.</summary>
    public int? WorldOfTheOther => met?.Things?.World is { } world && world != World.Number ? world : null;

    /// <summary>He may have moved to another one. Before he first signs up the client knows of none.</summary>
    private Realm World => realm.Realm.Worlds.At(Math.Max(Worlds.First, Datas.Instance.worldid()));

    /// <summary>The world's own voice comes from another thread, at any moment; the client asks by itself as well.</summary>
    private void Silence() => World.Push.Dispose();

    private void Join(int ruler)
    {
        seats.Add(seat = new(ruler));
        Start();
        if (!isGrown) return;
        Ask(turn => { Furnish(turn, turn.Player(ruler)!); return 0; });
        game.Restart();
    }

    /// <summary>The present ruler's client, until he can play.</summary>
    private void Start()
    {
        var client = new RunningGame(realm, new PassingPainter(painter), folder, isPrompt: true);
        (seat.Game, seat.Hand, seat.Faults) = (client, new(client.Stage, client.Step), 0);
        Silence();
        client.Stage.Gui!.Recording = true;
        client.Stage.Services.Settings.Set("worldboss_init", 1);          // else the map's view flies away from what is clicked
        client.UntilCity();
    }

    private void PlayBeside()
    {
        if (seats.Count > 1) seats[0].Game.PlayBeside([.. seats.Skip(1).Select(one => one.Game)]);
        SitSomewhere();
    }

    private void SitSomewhere()
    {
        if (seats.Count > 1) Sit(One(seats)!);
        met = One(seats.Where(one => one != seat));
    }

    /// <summary>What one ruler can do to another who has a page open.</summary>
    private static IEnumerable<string> Towards => all.Where(deed => deed.Mark.ForTwo).Select(deed => deed.Name);

    /// <summary>He acts while the other one has a page open.</summary>
    public bool IsMeanwhile { get; private set; }

    /// <summary>The other ruler has done something within this deed: what he is told may be news to him.</summary>
    public bool HasMet { get; private set; }

    /// <summary>The other ruler does that deed on his own screens; what is open here stays open.</summary>
    /// <returns>False when it was impossible, or nobody else is here.</returns>
    public bool Meanwhile(string deed)
    {
        if (IsMeanwhile || Other == null || met is not { } other) return false;
        var (here, own) = (seat, (run, attacked, began, ends, orders, waited, isLineBad, isLastSecond));
        try
        {
            (IsMeanwhile, isLineBad, isLastSecond) = (true, false, false);
            Sit(other);
            met = here;
            News();         // the realm has not reckoned his goods for a while
            (run, attacked) = (game.Stage.Has<GameMain>(), Attacked);
            var done = Try(all.First(one => one.Name == deed));
            GoHome();
            return done;
        }
        finally
        {
            Sit(here);
            game.Do(() => GameMain.adjustUnixtime(Now));         // his clock has gone on
            met = other;
            (run, attacked, began, ends, orders, waited, isLineBad, isLastSecond) = own;
            (promised, isUnsure, lost, isBack, IsMeanwhile, HasMet) = (null, false, "", false, false, true);
        }
    }

    private void Sit(Seat next)
    {
        seat = next;
        game.Do(() => { });
        if (seats.Count > 1) story.Add($"ruler {seat.Ruler}");
    }
}
