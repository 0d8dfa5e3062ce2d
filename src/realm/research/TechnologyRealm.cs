/*
 * Raises technologies and places the building that belongs to them. Raise either completes a level
 * at once for gems or spends the costs and queues a job under the paying city; End removes a
 * finished job, and both ways meet in Reach, which sets the level and adds the might. Although the
 * lists under "queue_technology" are kept by city, Running looks through all of them, so one job
 * blocks the queue for the whole ruler. Build and IsWanted share the same conditions on the
 * ruler's first city.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>The technology trees, of which the ruler raises one technology at a time, and the building that they come with.</summary>
internal sealed class TechnologyRealm : IArea
{
    public void Open(Endpoints at)
    {
        at.Add("technology.php", Raise);
        at.Add("speedupTechnology.php", call => Works.Hurry(call, Running(call.Player), technology: true));
        at.Add("checkPopUp.php", Build);
        at.AddQueue(Jobs, job => job.AsStudy.End, (turn, player, job) => End(turn.Realm, player, job));
        at.AddGemFinish(JobKinds.PLAYER_ACTION_TECHNOLOGYTREE, call => Running(call.Player)?.AsStudy.End - call.Now, call => End(call.Realm, call.Player, Running(call.Player)!));
        // 1 says that there is nothing to introduce, which a starting client takes for true.
        at.AddNews("isTechnologyPopUp", call => IsWanted(call.Player) ? 0 : 1, atStart: 1);
    }

    private static HashObject? Raise(Call call)
    {
        var (player, form, table) = (call.Player, call.Form, call.Realm.Tables.Get<GDS_Technology>());
        var (city, skill, level) = (player.City(form), form.Int("tid"), form.Int("lv"));
        var reached = TechnologyRules.Level(player.Seed, skill);
        // Comes before the refusals below: when it has an answer, that is returned and nothing is
        // spent or queued.
        if (Works.Again(call, Running(player), reached) is { } told) return told;
        if (level != reached + 1) throw new Refusal(Refusal.NotNow, $"Level {level} is not the next one.");
        // The table sets the upper limit: a level without a row can't be raised, and the time
        // below is read from this row.
        if (table.GetItemById(skill, level) is not { } row) throw new Refusal(Refusal.BadRequest, $"Technology {skill} has no level {level}.");
        // Also bars gems from completing a level whose job is still running; another technology
        // may be completed meanwhile, as the check for busy inventors comes after the gems.
        if (Running(player)?.AsStudy.Type == skill) throw new Refusal(Refusal.NotNow, "This is being raised already.");
        Needs.Check(city, table.getTechnologyUnlockSkillRequirementData(skill, level));
        Needs.Check(city, table.getTechnologyRequirementData(skill, level));
        var seconds = TechnologyRules.Time(row.TIME, new Bonuses(call.Realm.Tables, city, call.Now).TechnologySpeed);
        var costs = TechnologyRules.Resources.Select(resource => (resource, (long)table.getCostResource(skill, level, resource)));
        if (form.Has("gems"))
        {
            AtOnce.Pay(call, city, costs, seconds, Bargains.OfStudies(call), technology: true);
            // Pay is given the resources only, so the items are spent here, just as on the slow
            // way.
            foreach (var (item, count) in TechnologyRules.Items(table, skill, level)) player.SpendItem(item, count);
            Reach(table, player, skill, level);
            return null;
        }
        if (Running(player) != null) throw new Refusal(Refusal.NotNow, "The inventors are busy.");
        foreach (var (resource, amount) in costs) city.Spend(resource, amount);
        foreach (var (item, count) in TechnologyRules.Items(table, skill, level)) player.SpendItem(item, count);
        player.Seed.Make("queue_technology", city.Key).Push(Works.Record(skill, level, call.Now, seconds));
        return Works.Reply(seconds);
    }

    /// <summary>The tale has been told to its end: the building appears.</summary>
    private static HashObject Build(Call call)
    {
        // The result is not used: whichever city the form names, the building goes to the first
        // one.
        _ = call.Player.City(call.Form, "cityId");
        var city = Main(call.Player);
        if (city.CastleLevel < TechnologyRules.CastleNeeded) throw new Refusal(Refusal.NotNow, "The castle is too small for it.");
        // A repeated call builds nothing more and is answered with the id of the building that
        // stands there.
        if (city.Building(TechnologyRules.Slot) == null)
            new Construction(call.Realm, city).Finish(TechnologyRules.Slot, Construction.Technology, 1, BuildingIds.New(call.Player));
        return Tree.Of(("buildingIds", new[] { Tree.Of(("cityId", city.Id), ("buildingId", city.Building(TechnologyRules.Slot).Text("a3"))) }));
    }

    /// <summary>
    /// The pattern with var matches whatever Main returns and only gives it a name; the castle and
    /// the empty slot decide. Once Build has filled the slot, the news turns to 1.
    /// </summary>
    private static bool IsWanted(Player player) => Main(player) is var city && city.CastleLevel >= TechnologyRules.CastleNeeded && city.Building(TechnologyRules.Slot) == null;

    private static City Main(Player player) => new(player, player.Cities.First());

    /// <summary>
    /// Null when no city has a job. Raise queues a new one only then, so the first is the one that
    /// counts.
    /// </summary>
    private static HashObject? Running(Player player) => Jobs(player).FirstOrDefault();

    private static IEnumerable<HashObject> Jobs(Player player) =>
        player.Seed.Children("queue_technology").SelectMany(city => city.Value.Children()).Select(job => job.Value);

    private static void End(Realm realm, Player player, HashObject job)
    {
        // The job doesn't come with its city here, so it is taken out of whichever list holds it.
        foreach (var (_, jobs) in player.Seed.Children("queue_technology")) jobs.RemoveElement(other => other == job);
        Reach(realm.Tables.Get<GDS_Technology>(), player, job.AsStudy.Type, job.AsStudy.Level);
    }

    /// <summary>Raises a technology to a level. One that is higher already stays so; each level gives might.</summary>
    public static void Reach(GDS_Technology table, Player player, int skill, int level)
    {
        var before = TechnologyRules.Level(player.Seed, skill);
        // Without this, a lower level would overwrite a higher one and the difference below would
        // take might away.
        if (level <= before) return;
        player.Seed.Set(level, "technology", "tech" + skill.ToString(CultureInfo.InvariantCulture));
        // Only the difference is added, so steps and leaps give the same sum: with table values of
        // 10, 25 and 45 for levels 1 to 3, going from 1 to 3 adds 35, as 15 and 20 would.
        player.Seed.Add(table.getMightValue(skill, level) - table.getMightValue(skill, before), "player", "might");
    }
}
