using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// What must be true after each deed.
internal sealed partial class Wanderer
{
    private readonly List<string> story = [];
    private (Dictionary<string, long> Before, Dictionary<string, long> Changes, long Since, int City)? promised;
    private string offered = "";
    private bool isBack;                // what he gave away has partly come home already
    private int told, faults;
    private string gifts = "";          // which friends have sent him on his request
    private long plundered;             // how often an enemy had beaten him by then, who takes what he can carry
    private Realm? land;                // where it was promised: in another world he has other enemies
    private const string Level = "Level";
    private const int LongWait = 300;   // seconds with an army composed: its target may be gone afterwards, and he is told so
    private const int NewsTake = 5;     // seconds after an end until all screens know of it, and on a slow line three answers more
    private double waited;
    private long began, pressed;        // the second of the deed, and of its last click
    private int slow;                   // frames that an answer took then
    private List<long> ends = [];
    private const int Even = 100;       // seconds, far more than a start takes

    /// <summary>What was wrong, each kind once, with the way that led there.</summary>
    public Dictionary<string, string> Finds { get; } = [];

    /// <summary>All that he did, a line a deed, with the second and what stood on the screen after it: the same in each run of this number.</summary>
    public List<string> Diary { get; } = [];

    private void Begin()
    {
        story.Clear();
        (promised, isLastSecond, isBack, game.Prompt!.Delay, waited) = (null, false, false, 0, 0);
        EvenTheClock();
        plundered = Plundered;
        (began, ends) = (Now, [.. Ends(Now, Now + Day)]);       // what has ended is gone from his state
    }

    /// <summary>Notes a fault. Only its first one is told of those that differ in their numbers.</summary>
    public void Find(string what)
    {
        if (game.Prompt!.IsDead || KnownFinds.Why(this, what) != null || waited > LongWait && (what.Contains(" at march.php: ", StringComparison.Ordinal) || what.StartsWith("march.php of", StringComparison.Ordinal))) return;
        Finds.TryAdd(Digits.Replace(what.Split('\n')[0], "0"), $"{what}\n    deed {deeds}: {string.Join(" > ", story)}\n    orders: {string.Join(' ', game.Prompt!.Orders.TakeLast(5))}\n    on the screen: {Screen}{Covers}");
    }

    /// <summary>An army that marched comes home within the deed: less may be missing than was promised.</summary>
    public void ExpectThemBack() => isBack = true;

    /// <summary>Something of his own has ended during this deed. The realm ends it a little before the screens do.</summary>
    public bool HasSeenAnEnd => waited > 0 || ends.Concat(Ends(began, Now + Turn.ClockDifference)).Any(end => end >= began && end <= Now + Turn.ClockDifference);

    /// <summary>His machine slept within this deed: what he is told may be news to him.</summary>
    public bool HasSlept => story.Exists(step => step.EndsWith(" s pass", StringComparison.Ordinal));

    /// <summary>Something of his own ended in the very second in which he pressed, after he had read the screen.</summary>
    public bool HasPressedAtAnEnd => ends.Any(end => Math.Abs(end - pressed) <= Turn.ClockDifference);

    /// <summary>He pressed when a day or an event had just ended, and the news of it were still on their way. Later nothing may offer it any more.</summary>
    public bool HasJustSeenADayEnd => pressed / EventCalendar.Beat != (pressed - NewsTake - 3 * slow / 30) / EventCalendar.Beat || Now / EventCalendar.Beat != pressed / EventCalendar.Beat;

    private void Promise(IEnumerable<(string What, long Change)> promises)
    {
        (offered, gifts, plundered, land) = (Screen, Gifts, Plundered, World);
        promised = (Holdings(CityId), promises.GroupBy(one => one.What).ToDictionary(one => one.Key, one => one.Sum(part => part.Change)), Now, CityId);
    }

    /// <summary>The answer tells of more that he has got.</summary>
    public void PromiseMore(IEnumerable<(string What, long Change)> promises)
    {
        if (promised is not var (_, changes, _, _)) return;
        foreach (var (what, change) in promises) changes[what] = changes.GetValueOrDefault(what) + change;
    }

    private static readonly Dictionary<string, int> goods = new() { ["Gold"] = City.Gold, ["Food"] = City.Food, ["Wood"] = City.Wood, ["Stone"] = City.Stone, ["Ore"] = City.Ore };

    /// <summary>What the realm holds for him, by the names on the screens: in the bag, at the blacksmith, and in that city.</summary>
    private Dictionary<string, long> Holdings(int cityId)
    {
        var city = new City(Ruler, cityId);
        var all = goods.ToDictionary(good => good.Key, good => city.Stock(good.Value));
        (all["Gems"], all[Level]) = (Ruler.Gems(), Ruler.Seed.Long("xp", "lvl"));
        foreach (var (id, count) in Ruler.Seed.Children("items")) Add("itemName." + id, count);
        foreach (var (id, count) in Ruler.Seed.Children("units", city.Key)) Add("unitName." + id.Replace("unt", "u", StringComparison.Ordinal), count);
        foreach (var (_, piece) in Ask(turn => GearStore.Of(turn, turn.Player(Ruler.Id)!).List)) Add("gearName.g" + piece.Text("gid"), new(1));
        return all;

        void Add(string key, HashObject count) => all[Datas.getArString(key)] = all.GetValueOrDefault(Datas.getArString(key)) + count.Long();
    }

    /// <summary>All answers have come, and no dialog waits.</summary>
    private void Settle()
    {
        Comes(() => game.Prompt!.IsQuiet && game.Stage.One<NetState>().UnderWay == 0, 20);
        game.Prompt!.Delay = 0;         // not before: news would come before the answer to an older order
        Wait(0.3);
    }

    private void Check()
    {
        if (promised is var (before, changes, since, city) && !(isReborn && IsUnchanged(before, changes.Keys, city))) Keep(before, changes, since, city);
        promised = null;        // the next deed may promise nothing
        lock (realm.Log)
        {
            foreach (var line in realm.Log.Skip(told).Where(line => line.Contains(" refused with ", StringComparison.Ordinal) || line.Contains("a client reports", StringComparison.Ordinal))) Find(line);
            told = realm.Log.Count;
        }
        var logged = game.LoggedFaults.ToList();
        foreach (var line in logged.Skip(faults)) Find(line);
        faults = logged.Count;
    }

    public bool WasPlundered => Plundered != plundered;

    private long Plundered => Ruler.Own.Long("fights", "defenseLosses");

    private string Gifts => Ruler.Own["sentGoods"]?.ToString() ?? "";

    /// <summary>What was promised has come, and nothing else is gone. When something else ended meanwhile, more may have come.</summary>
    private void Keep(Dictionary<string, long> before, Dictionary<string, long> changes, long since, int city)
    {
        var (now, ended) = (Holdings(city), isBack || HasSeenAnEnd || Ends(since - 1, Now).Any());
        ended |= now[Level] > before[Level] || gifts != Gifts;        // a new level brings some, too
        foreach (var what in before.Keys.Union(now.Keys).Union(changes.Keys))
        {
            var (change, wanted) = (now.GetValueOrDefault(what) - before.GetValueOrDefault(what), changes.GetValueOrDefault(what));
            var grows = goods.TryGetValue(what, out var good) ? 300 + Growth(new(Ruler, city), good, Now - since) + Math.Abs(wanted) / 50 : 0;      // and the screens round large numbers
            if (change < wanted - grows && !WasPlundered && land == World || change > wanted + grows && changes.ContainsKey(what) && !ended)
                Find($"{what} changed by {change}, and {wanted} was promised\n    by the screen {offered}");
        }
    }

    /// <summary>What a good changes by itself in that time, and before it since the realm has last reckoned it. It does so with each request.</summary>
    private long Growth(City city, int good, long seconds)
    {
        var hourly = good == City.Gold ? Economy.HourlyGold(Tables, city, Now) : Economy.Hourly(Tables, city, good, Now);
        return Math.Abs(hourly) * (seconds + Minute) / Hour;
    }

    /// <summary>
    /// Both sides tell the same once all news have come. A job may just be ending: then they agree soon. Only the chat tells who has helped with one;
    /// it is asked every 20 seconds, and not while a page lies over the city.
    /// </summary>
    private void Compare()
    {
        for (var look = 0; ; look++)
        {
            News();
            News();
            var apart = Apart().Where(fact => !IsOfOneMoment(fact.Mine, fact.Theirs)).ToList();
            if (apart.Count > 0 && look < 8)
            {
                if (look == 0) GoHome();
                Wait(3);
                continue;
            }
            foreach (var (name, mine, theirs) in apart) Find($"{name}: the client tells {mine}, the realm {theirs}");
            return;
        }
    }

    /// <summary>Only moments differ, by the seconds that an answer has taken on a slow line: so far is the client's clock behind.</summary>
    private static bool IsOfOneMoment(string mine, string theirs)
    {
        if (Digits.Replace(mine, "0") != Digits.Replace(theirs, "0")) return false;
        return Digits.Matches(mine).Zip(Digits.Matches(theirs)).All(pair => pair.First.Value == pair.Second.Value
            || pair.First.Length == 10 && Math.Abs(Amount(pair.First.Value) - Amount(pair.Second.Value)) <= MostFrames / 30 + 1);
    }

    /// <summary>Who signs in anew finds what he knew before.</summary>
    private void SignInAnew()
    {
        story.Add("signs in anew");
        GoHome();
        Compare();
        var before = Told().ToDictionary(fact => fact.Name, fact => (fact.Mine, fact.Theirs));
        var isQuiet = !Ends(Now, Now + 2 * Even).Any();
        game.Restart();
        EvenTheClock();
        Compare();
        if (!isQuiet) return;
        foreach (var (name, mine, theirs) in Told())
            if (before[name] is var (old, realms) && theirs == realms && mine != old && !IsOfOneMoment(mine, old)) Find($"{name}: before signing in anew {old}, after it {mine}");
    }

    private double Time => (realm.Clock.GetUtcNow() - DateTimeOffset.UnixEpoch).TotalSeconds;

    /// <summary>A scene's first pictures and a start take more frames on a busy machine: after them the time is the same again.</summary>
    private void EvenTheClock()
    {
        realm.Clock.Pass(Even - Time % Even);
        News();
    }

    public void News()
    {
        Comes(() => !UpdateSeed.Instance.IsAsking, 30);
        GameMain.Instance.invokeUpdateSeedInTime(0);
        Wait(0.2);
        if (!Comes(() => !UpdateSeed.Instance.IsAsking, 30)) Find("the news don't come");
    }

    /// <summary>Reads the dialog that lies over all screens, and closes it.</summary>
    private void Dismiss()
    {
        for (var n = 0; n < 20 && ErrorMgr.Instance.IsShowError(); n++)
        {
            var dialog = ErrorMgr.Instance.m_errorDialog;
            (dialog.btnClose is { visible: true } ? dialog.btnClose : dialog.btnConfirm)!.Click();
            Wait(0.5);
        }
    }
}
