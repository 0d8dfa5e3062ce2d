using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>
/// A normal ruler who plays an hour and a half a day for months, and plays sensibly: he takes what is recommended, and whatever pays most for what he has.
/// What he does each day he orders by the client's requests; where pages lead from one to the next, he does the deeds of the player of chance.
/// </summary>
internal sealed partial class LongLife : IDisposable
{
    /// <summary>How long he plays in the morning, at noon and in the evening; and how often he looks at his city then, at first and later.</summary>
    private const int Sitting = Hour / 2, Eager = 12, Settled = 5, EagerDays = 3;
    private static readonly int[] sittings = [0, 5 * Hour, 11 * Hour];

    private readonly Wanderer game;
    private readonly long born;
    private int day;

    /// <param name="number">The same number lives the same life.</param>
    public LongLife(int number)
    {
        game = new(4 * number - 2) { IsAlone = true };          // these begin in a young city, with nobody beside them
        game.AskDirectly();
        born = game.Now;
    }

    private Player Ruler => game.Ruler;
    private IEnumerable<City> Cities => Ruler.Cities.Select(city => new City(Ruler, city));
    private City Home => Cities.First();

    /// <summary>His next day; what there is to tell of it.</summary>
    public string Live()
    {
        (day, begun, won) = (day + 1, [], 0);
        foreach (var sitting in sittings)
        {
            Until(born + (day - 1) * (long)Day + sitting);
            if (sitting == 0 && day > 1) game.SignIn();
            // Whoever has just begun stays for the first hour.
            var looks = day == 1 ? sitting == 0 ? 2 * Eager : Eager / 2 : Looks;
            for (var look = 0; look < looks; look++)
            {
                Look(look, isLast: look == Looks - 1 && sitting != sittings[^1]);
                // On the road he fights one battle after the other.
                game.Pass(Sitting / (double)Looks / 2);
                if (Ruler.Level() >= 3) GoOn();
                game.Pass(Sitting / (double)Looks / 2);
            }
            if (FirstHour == 0) FirstHour = Claimed;
        }
        GoOut();
        // Whoever gathers leaves when nobody is needed any more.
        Settle();
        March(true);
        return Line();
    }

    /// <summary>Where the goods of this day came from and went.</summary>
    public IEnumerable<string> Books => [string.Create(CultureInfo.InvariantCulture, $"day {day}       gold    food    wood   stone     ore  carmot  gold in the bag"), .. game.CloseBooks()];

    private int Looks => day <= EagerDays ? Eager : Settled;

    /// <summary>Quests that he had done after his first hour.</summary>
    public int FirstHour { get; private set; }

    /// <summary>What the realm has refused him: little, or he plays badly.</summary>
    public IEnumerable<string> Refusals => game.Refusals.Select(one => $"refused {one.Value.Times} times: {one.Key}: {one.Value.Why}")
        .Concat(Outings.Select(one => $"went out {one.Value.Tried} times, {one.Value.Done} with success: {one.Key}"));

    private void Until(long moment)
    {
        if (moment > game.Now) game.Pass(moment - game.Now);
    }

    private void Look(int look, bool isLast)
    {
        Settle();
        if (look % 4 == 0) Claim();
        ClaimQuests();
        if (look % 4 == 0) Unpack();
        if (look % 4 == 1) Teach();
        foreach (var city in Cities.ToList())
        {
            Heal(city);
            Train(city);
            Build(city);
            Study(city);
        }
        RaiseTechnology();
        March(isLast);
    }

    /// <summary>What has ended meanwhile counts.</summary>
    private void Settle() => game.Ask(turn => turn.Player(Ruler.Id));

    private static bool Fits(Action check)
    {
        try
        {
            check();
            return true;
        }
        catch (Refusal)
        {
            return false;
        }
    }

    public void Dispose() => game.Dispose();
}
