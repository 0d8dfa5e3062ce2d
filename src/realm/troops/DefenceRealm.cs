/*
 * Moves troops between a city's ranks and two places outside them: before the castle, and in
 * hiding for a limited time. Send takes troops out of the army and writes them down as a tree of
 * counts; Return reads such a tree and puts them back. Defenders first pass through a timed
 * deployment, whose end writes them into the player's seed. Hidden troops come back by request,
 * when their time ends, or when others are hidden in the same city. Whoever calls Return must also
 * clear the tree, or the same troops would count twice.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Troops behind a closed gate: some are led out to defend the castle, or, where hiding is limited, some are hidden for a time.</summary>
internal sealed class DefenceRealm : IArea
{
    /// <summary>
    /// Defenders lie under the city's key with "c" in front, hidden troops under the bare city
    /// number; the counts in both have keys of "u" and the troop's number.
    /// </summary>
    private const string Defence = "selective_defense", Most = "selective_defense_capacity", Hidden = "hideTroopQueue";
    private const int SecondsToDeploy = 60, DefendersForALevel = 1_000, HiddenForALevel = 500;

    /// <summary>For how many hours troops can hide.</summary>
    private static readonly int[] Times = [8, 24, 72];

    private static readonly TroopJobs Deployments = new("selective_defense_queue");

    public void Open(Endpoints at)
    {
        at.AddSeed((call, seed) => seed[Most] = Capacities(call));
        at.AddNews(Most, Capacities);
        at.Add("deployCityDefense.php", Deploy);
        at.Add("dismissCityDefense.php", call =>
        {
            CallBack(call.Realm, call.Player.City(call.Form));
            return null;
        });
        // The job's data becomes the defenders as it stands and replaces what was there. Nothing
        // is lost by that, because Deploy has called the earlier defenders back.
        Deployments.Open(at, "speedupDefense.php", JobKinds.PLAYER_ACTION_SELECTIVE_DEFENSE,
            (_, city, job) => city.Player.Seed.Set(job["data"]!, Defence, Key(city)));
        at.AddSeed((call, seed) =>
        {
            if (call.Realm.LimitsHiding) seed[Hidden] = Limit(call.Player);
        });
        at.Add("deployCityHideTroop.php", Hide);
        at.Add("dismissCityHideTroop.php", call =>
        {
            CheckLimited(call.Player);
            Show(call.Realm, call.Player, Text(call.Player.City(call.Form).Id));
            return null;
        });
        // When the end time is reached, the troops come out in the same way as when the player
        // dismisses them.
        at.AddQueue(player => player.Seed.Children(Hidden, "hideUnitQueue"), city => city.Value.Long("endTime"),
            (turn, player, city) => Show(turn.Realm, player, city.Key), early: false);
    }

    /// <summary>The defenders go back to the others. Refuses while some are on their way.</summary>
    public static void CallBack(Realm realm, City city)
    {
        // This also holds a city to one deployment at a time, as Deploy comes through here before
        // it starts a new one.
        if (Deployments.Of(city).Count > 0) throw new Refusal(Refusal.NotNow, "The defenders are taking their places.");
        Return(realm, city, city.Player.Seed.At(Defence, Key(city)));
        // The entry is emptied once its troops are back; otherwise a second call would return them
        // again.
        city.Player.Seed.Set(new HashObject(), Defence, Key(city));
    }

    private static HashObject Deploy(Call call)
    {
        var (city, chosen) = (call.Player.City(call.Form), TroopJobs.Chosen(call.Form));
        if (city.Stats.Text("gate") != "0") throw new Refusal(Refusal.NotNow, "All troops defend the city already.");
        // Only the chosen troops are counted, since those already before the castle go back first.
        // Both refusals stand before CallBack, so a refused order leaves the old defenders in
        // place.
        if (chosen.Sum(troop => troop.Count) > Capacity(city)) throw new Refusal(Refusal.NotNow, $"{Capacity(city)} can defend the castle.");
        CallBack(call.Realm, city);
        return Deployments.Start(city, call.Now, SecondsToDeploy, Tree.Of(("data", Send(call, city, chosen))));
    }

    private static HashObject Capacities(Call call) =>
        Tree.Of([.. call.Player.Cities.Select(id => ("c" + Text(id), (object?)Capacity(new City(call.Player, id))))]);

    /// <summary>
    /// A castle of level 10 lets 10,000 troops defend.
    /// </summary>
    public static long Capacity(City city) => DefendersForALevel * city.CastleLevel;

    /// <summary>The troops that have taken their places before the castle.</summary>
    public static List<KeyValuePair<int, int>> Defenders(City city) => TroopCounts.Read(city.Player.Seed.At(Defence, Key(city)), "u");

    /// <summary>Lets so many of the troops before the castle fall, or all that there are. Returns how many.</summary>
    public static int Lose(City city, int troop, long count)
    {
        // With 30 there and a count of 50, 30 fall and an entry of 0 stays. A troop without an
        // entry loses nobody.
        if (city.Player.Seed.At(Defence, Key(city), "u" + Text(troop)) is not { } there) return 0;
        var fallen = (int)Math.Min(there.Long(), count);
        there.Value = there.Long() - fallen;
        return fallen;
    }

    /// <summary>All who are not in the ranks: before the castle, on their way there, or hidden.</summary>
    public static IEnumerable<KeyValuePair<int, int>> Away(City city) => Defenders(city)
        .Concat(Deployments.Of(city).SelectMany(job => TroopCounts.Read(job.Value["data"], "u")))
        .Concat(TroopCounts.Read(city.Player.Seed.At(Hidden, "hideUnitQueue", Text(city.Id), "data"), "u"));

    /// <summary>The city is gone, and nobody comes out of hiding there.</summary>
    public static void Forget(City city) => city.Player.Seed.At(Hidden, "hideUnitQueue")?.Remove(Text(city.Id));

    /// <summary>Hides the chosen troops. Whoever was hidden before comes out first.</summary>
    private static HashObject? Hide(Call call)
    {
        var (city, chosen, limits) = (call.Player.City(call.Form), TroopJobs.Chosen(call.Form), CheckLimited(call.Player));
        // The client sends the place in the list of times, not the hours: 2 stands for 24 hours.
        // What gives no positive number of hours is refused.
        var hours = limits.Long("hideTroopLimitTime", Text(call.Form.Int("hideTime")));
        if (hours <= 0) throw new Refusal(Refusal.BadRequest, "Nobody hides for such a time.");
        // The room is read from the stored limits, which Limit works out from the castle's level.
        if (chosen.Sum(troop => troop.Count) > limits.Long("limit", Text(city.Id)))
            throw new Refusal(Refusal.NotNow, "There is no room to hide so many.");
        // This must come before the new entry is set, which would overwrite those still hidden. It
        // also puts them back in the ranks before Send takes the chosen ones.
        Show(call.Realm, call.Player, Text(city.Id));
        // Times are in seconds, so 24 hours end 86,400 after the start.
        limits.Set(Tree.Of(("startTime", call.Now), ("endTime", call.Now + hours * 3600), ("data", Send(call, city, chosen))), "hideUnitQueue", Text(city.Id));
        return null;
    }

    /// <summary>From now on the player's troops hide for a time only.</summary>
    private static HashObject Limit(Player player)
    {
        // The fields are set one by one, so the queue of troops already hidden stays as it is when
        // this runs again.
        player.Seed.Set(1, Hidden, "isHideTroopLimitServer");
        // A castle of level 10 gives room for 5,000.
        player.Seed.Set(Tree.Of([.. player.Cities.Select(id => (Text(id), (object?)(HiddenForALevel * new City(player, id).CastleLevel)))]), Hidden, "limit");
        // The keys count from 1, so 1, 2 and 3 lead to 8, 24 and 72 hours.
        player.Seed.Set(Tree.Of([.. Times.Select((hours, i) => (Text(i + 1), (object?)hours))]), Hidden, "hideTroopLimitTime");
        return player.Seed[Hidden]!;
    }

    /// <summary>
    /// Hands out the limits only once Limit has set the flag, so hiding and dismissing are refused
    /// before that.
    /// </summary>
    private static HashObject CheckLimited(Player player) => player.Seed[Hidden] is { } limits && limits.Int("isHideTroopLimitServer") == 1
        ? limits
        : throw new Refusal(Refusal.NotNow, "Troops hide behind the gate here.");

    private static void Show(Realm realm, Player player, string city)
    {
        // With nobody hidden in the city this does nothing, so Hide can call it without asking
        // first.
        if (player.Seed.At(Hidden, "hideUnitQueue") is not { } hidden || hidden[city] is not { } troops) return;
        Return(realm, new City(player, int.Parse(city, CultureInfo.InvariantCulture)), troops["data"]);
        hidden.Remove(city);
    }

    private static HashObject Send(Call call, City city, List<(int Id, long Count)> chosen)
    {
        // The returned tree has the form that Return and Away read, so the "u" keys must stay the
        // same in all of them.
        var army = new Army(call.Realm.Tables, city);
        foreach (var (troop, count) in chosen) army.Send(troop, count);
        return Tree.Of([.. chosen.Select(troop => ("u" + Text(troop.Id), (object?)troop.Count))]);
    }

    private static void Return(Realm realm, City city, HashObject? troops)
    {
        foreach (var (troop, count) in TroopCounts.Read(troops, "u")) new Army(realm.Tables, city).Return(troop, count);
    }

    /// <summary>
    /// Capacities builds the same key by itself, so a change here has to be made there too.
    /// </summary>
    private static string Key(City city) => "c" + Text(city.Id);
}
