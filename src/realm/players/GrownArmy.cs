/*
 * Writes research, troops, wounded and unfinished jobs straight into a player's state. GrownPlayer
 * calls Muster for each city as it grows it, then Learn once for the ruler, whose research jobs go
 * to the first city. Both queue their work from the moment passed as now.
 */
namespace Highmarch.Realm;

/// <summary>The army and the knowledge of a ruler who has reigned for long, with something going on everywhere.</summary>
internal static class GrownArmy
{
    private const int Troops = 10_000, Wounded = 300, Studied = 5, Raised = 3;
    private const int Halberdier = 17, Lancer = 8, Tower = 53, Caltrops = 52;
    /// <summary>
    /// The last entry is also the one Learn queues for a further level, so adding one at the end
    /// changes that job.
    /// </summary>
    private static readonly int[] Technologies = [1019, 1020, 1022, 1021, 1031, 1028, 1034];

    public static void Learn(Realm realm, Player player, long now)
    {
        foreach (var known in ResearchRules.Lines) player.Seed.Set(Studied, "tech", "tch" + Text(known));
        foreach (var skill in Technologies) TechnologyRealm.Reach(realm.Tables.Get<GDS_Technology>(), player, skill, Raised);
        var city = new City(player, player.Cities.First());
        // Read after the loop has set the research lines, so the job queued below aims one level
        // above what is already known.
        var (line, level) = (Constant.Research.STEEL, ResearchRules.Level(player.Seed, Constant.Research.STEEL));
        var study = realm.Tables.Data.At("researchData", "t" + Text(line));
        player.Seed.Make("queue_tch", city.Key).Push(Works.Record(line, level + 1, now, (int)ResearchRules.Time(study, line, level, default)));
        player.Seed.Make("queue_technology", city.Key).Push(Works.Record(Technologies[^1], Raised + 1, now, 7200));
    }

    /// <summary>Gives a grown city its troops: the finer they are, the fewer.</summary>
    public static void Muster(Realm realm, City city, long now)
    {
        var (army, seed) = (new Army(realm.Tables, city), city.Player.Seed);
        foreach (var kind in realm.Tables.Get<GDS_Troop>().GetItems().Cast<DataTable.Troop>().Where(kind => kind.TRAINABLE == 1))
        {
            // Whole-number division by tier: tier 3 troops number 10,000 / 3 = 3,333, tier 2
            // defences 1,000 / 2 = 500.
            army.Add(kind.ID, (TroopRules.IsDefence(kind.ID) ? Troops / 10 : Troops) / kind.TIER);
            if (!TroopRules.IsDefence(kind.ID) && kind.TIER < 5)
                seed.Set(Wounded / kind.TIER, "hospital_data", "c" + Text(city.Id), "unit" + Text(kind.ID));
        }
        Order(new Drill(city, "training_queue", "t"), Halberdier, 500, 2400);
        Order(new Drill(city, "training_queue", "t"), Lancer, 1000, 1500);
        Order(new Drill(city, "fortify_queue", "f"), Tower, 100, 900);
        Order(new Drill(city, "fortify_queue", "f"), Caltrops, 200, 1200);

        // Asks for the place after the orders already in that queue, so the count is taken before
        // adding.
        void Order(Drill drill, int kind, int count, int seconds) => drill.Add(drill.FreePlace(drill.Orders.Count + 1, kind, count), kind, count, seconds, now);
    }
}
