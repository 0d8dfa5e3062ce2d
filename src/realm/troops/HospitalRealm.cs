/*
 * Serves healing wounded troops over time, healing them at once for gems, and dismissing them. The
 * wounded are counters per troop kind in the player's hospital_data, one set for each city. Heal
 * checks the room, lets Leave lower those counters, then either starts a job or takes payment and
 * calls Recover directly. The job carries the same counters, and the callback given to
 * Healings.Open hands them to Recover, so both ways end there.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>The wounded of the cities: they are healed, in time or at once, or sent away.</summary>
internal sealed class HospitalRealm : IArea
{
    private static readonly int[] Resources = [City.Gold, City.Food, City.Wood, City.Stone, City.Ore, City.Carmot];
    private static readonly TroopJobs Healings = new("hospital_queue");

    public void Open(Endpoints at)
    {
        at.Add("hospitalCure.php", Heal);
        at.Add("hospitalDismiss.php", call =>
        {
            Leave(call.Player.City(call.Form), TroopJobs.Chosen(call.Form));
            return null;
        });
        Healings.Open(at, "speedupCure.php", JobKinds.PLAYER_ACTION_HEAL, (turn, city, job) =>
        {
            foreach (var (troop, count) in TroopCounts.Read(job, "unit")) Recover(turn, city, troop, count);
        });
    }

    /// <summary>Whom the ruler's hospitals are healing.</summary>
    public static IEnumerable<(int Kind, long Count)> Coming(Player player) =>
        player.Cities.SelectMany(city => Healings.Of(player.City(city))).SelectMany(job => TroopCounts.Read(job.Value, "unit")).Select(troop => (troop.Key, (long)troop.Value));

    private static HashObject Heal(Call call)
    {
        var (city, chosen, tables) = (call.Player.City(call.Form), TroopJobs.Chosen(call.Form), call.Realm.Tables);
        var bonuses = new Bonuses(tables, city, call.Now);
        // Troops in healing jobs use up the limit: with 500 allowed and 300 being healed, 200 more
        // may be chosen and 201 are refused.
        var free = bonuses.HealedAtOnce
            - Healings.Of(city).Sum(job => TroopCounts.Read(job.Value, "unit").Sum(troop => (long)troop.Value));
        if (chosen.Sum(troop => troop.Count) > free) throw new Refusal(Constant.ErrorCode.HospitalIsFull, $"Only {free} more can be healed now.");
        // From here the chosen are out of the beds, so a later request can't pick them again while
        // their job runs.
        Leave(city, chosen);

        var bill = new HealBill().Start(bonuses.HealingSaved);
        foreach (var (troop, count) in chosen) bill.Add(tables.Get<GDS_Troop>().GetItemById(troop), count);
        var seconds = bill.Seconds(HealRules.TimeFactor(SharedSeed.With(city.Player.Seed), city.Id), bonuses.HealingSpeed);
        if (call.Form.Int("isInstance", 0) == 1) return HealAtOnce(call, city, chosen, bill, seconds);

        foreach (var resource in Resources) city.Spend(resource, bill[resource]);
        return Healings.Start(city, call.Now, seconds, Tree.Of([.. chosen.Select(troop => (Unit(troop.Id), (object?)troop.Count))]));
    }

    /// <summary>Gems pay the time, and what the city lacks; what it has is taken.</summary>
    private static HashObject HealAtOnce(Call call, City city, List<(int Id, long Count)> chosen, HealBill bill, int seconds)
    {
        // Indexed by resource number, so no number in Resources may exceed City.Carmot. It is
        // filled before anything is spent, so the price and the amounts taken rest on the same
        // stock.
        var stock = new long[City.Carmot + 1];
        foreach (var resource in Resources) stock[resource] = city.Stock(resource);
        var price = HealRules.InstantPrice(bill, stock, SharedSeed.CarmotWorth, Hourglass.Price(call.Realm.Tables, call.Form, seconds));
        call.PayGems(price);
        var reply = new HashObject();
        foreach (var resource in Resources)
        {
            // With a bill of 800 and a stock of 500, 500 are taken and the missing 300 are left to
            // the gem price.
            var taken = Math.Min(bill[resource], stock[resource]);
            city.Spend(resource, taken);
            reply[resource == City.Gold ? "costGold" : "costRs" + resource.ToString(CultureInfo.InvariantCulture)] = new(taken);
        }
        foreach (var (troop, count) in chosen) Recover(call.Turn, city, troop, count);
        return reply;
    }

    private static void Recover(Turn turn, City city, int troop, long count)
    {
        new Army(turn.Realm.Tables, city).Add(troop, count);
        Deeds.Done(turn, city.Player, Deed.Heal, troop, count: count);
    }

    /// <summary>Takes the chosen wounded out of their beds, or refuses the request.</summary>
    private static void Leave(City city, List<(int Id, long Count)> chosen)
    {
        var beds = city.Player.Seed.Make("hospital_data", "c" + city.Id.ToString(CultureInfo.InvariantCulture));
        foreach (var (troop, count) in chosen)
        {
            // Read anew for each entry, so a kind listed twice is checked against what the first
            // entry left. Of 10 wounded, choosing 4 leaves 6, choosing 10 removes the counter, and
            // 11 is refused.
            var left = beds.Long(Unit(troop)) - count;
            if (left < 0) throw new Refusal(Refusal.NotNow, "There are not so many wounded.");
            if (left > 0) beds.Set(left, Unit(troop));
            else beds.Remove(Unit(troop));
        }
    }

    /// <summary>
    /// The prefix must match the one given to TroopCounts.Read, or the troops of a job would not be
    /// found again.
    /// </summary>
    private static string Unit(int troop) => "unit" + troop.ToString(CultureInfo.InvariantCulture);
}
