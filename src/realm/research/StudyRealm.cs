/*
 * Runs the academy's queue: Study checks a request and either completes the level at once for gems
 * or spends the costs and pushes a job, which End later turns into a level. Jobs lie in the seed
 * under "queue_tch", one list for each city, while the levels reached lie under "tech" for the
 * whole ruler. Hence a city is busy by its own list, but a line is looked for in the lists of all
 * cities.
 */
namespace Highmarch.Realm;

/// <summary>The academy's studies. Levels are the ruler's; each city can study one line at a time.</summary>
internal sealed class StudyRealm : IArea
{
    public void Open(Endpoints at)
    {
        at.Add("research.php", Study);
        at.Add("speedupResearch.php", call => Works.Hurry(call, Running(call)));
        at.AddQueue(Jobs, job => job.Job.AsStudy.End, (_, player, job) => End(player, job));
        // The time left is null when nothing runs in the city. End needs the city's list besides
        // the job, so the pair is looked up again through Jobs.
        at.AddGemFinish(JobKinds.PLAYER_ACTION_RESEARCH, call => Running(call)?.AsStudy.End - call.Now,
            call => End(call.Player, Jobs(call.Player).First(job => job.Job == Running(call))));
    }

    private static HashObject? Study(Call call)
    {
        var (player, form) = (call.Player, call.Form);
        var (city, line, level) = (player.City(form), form.Int("tid"), form.Int("lv"));
        if (!ResearchRules.Lines.Contains(line) || call.Realm.Tables.Data.At("researchData", "t" + Text(line)) is not { } study)
            throw new Refusal(Refusal.BadRequest, $"There is no study {line}.");
        var reached = ResearchRules.Level(player.Seed, line);
        // Asked before the level is checked: when it has an answer, that is returned and nothing
        // is spent or queued.
        if (Works.Again(call, Running(call), reached) is { } told) return told;
        if (level != reached + 1 || level > ResearchRules.Top(line)) throw new Refusal(Refusal.NotNow, $"Level {level} is not the next one.");
        // Levels are shared, so two cities on one line would both work towards the same level.
        if (Jobs(player).Any(other => other.Job.AsStudy.Type == line)) throw new Refusal(Refusal.NotNow, "This is being studied already.");
        Check(city, study, level);
        // The limit comes before the cast, which could otherwise turn a very long time into a
        // wrong or negative number.
        var seconds = (int)Math.Min(int.MaxValue, ResearchRules.Time(study, line, level - 1, new Bonuses(call.Realm.Tables, city, call.Now).OfStudies));
        // Stands before the check for busy scholars: with gems a level can be had while the city
        // studies another line.
        if (form.Has("gems"))
        {
            AtOnce.Pay(call, city, Costs(study, level), seconds, Bargains.OfStudies(call));
            player.Seed.Set(level, "tech", "tch" + Text(line));
            return null;
        }
        if (Running(call) != null) throw new Refusal(Refusal.NotNow, "The scholars are busy.");
        foreach (var (resource, amount) in Costs(study, level)) city.Spend(resource, amount);
        player.SpendItem(ResearchRules.Ink, ResearchRules.InkCount(study, level));
        player.Seed.Make("queue_tch", city.Key).Push(Works.Record(line, level, call.Now, seconds));
        return Works.Reply(seconds);
    }

    /// <summary>
    /// Spends nothing. Study calls it before it looks at gems, so whoever pays with them must meet
    /// the same needs.
    /// </summary>
    private static void Check(City city, HashObject study, int level)
    {
        Needs.Check(city, 11, 0, ResearchRules.Ruler(study, level));
        foreach (var (building, need) in ResearchRules.Buildings(study, level)) Needs.Check(city, 1, building, need);
        foreach (var (other, need) in ResearchRules.Studies(study, level)) Needs.Check(city, 2, other, need);
        Needs.CheckPeople(city, ResearchRules.Population(study, level));
        city.Player.CheckItem(ResearchRules.Ink, ResearchRules.InkCount(study, level));
    }

    /// <summary>
    /// The second argument of Range is a count, not an end: Ore + 1 resources are priced, beginning
    /// with Gold. Carmot has a rule of its own and is added last.
    /// </summary>
    private static IEnumerable<(int Resource, long Amount)> Costs(HashObject study, int level) =>
        Enumerable.Range(City.Gold, City.Ore + 1).Select(resource => (resource, ResearchRules.Cost(study, resource, level)))
            .Append((City.Carmot, ResearchRules.Carmot(study, level)));

    private static HashObject? Running(Call call) => call.Player.Seed.At("queue_tch", call.Player.City(call.Form).Key, "a0");

    /// <summary>
    /// Pairs each job with the list that holds it, because End has to remove it from there.
    /// </summary>
    private static IEnumerable<(HashObject City, HashObject Job)> Jobs(Player player) =>
        player.Seed.Children("queue_tch").SelectMany(city => city.Value.Children().Select(job => (city.Value, job.Value)));

    private static void End(Player player, (HashObject City, HashObject Job) done)
    {
        done.City.RemoveElement(job => job == done.Job);
        var (line, level) = (done.Job.AsStudy.Type, done.Job.AsStudy.Level);
        // The larger level wins, so a job can't lower a line: one for level 4 that ends when 5 is
        // reached leaves 5.
        player.Seed.Set(Math.Max(level, ResearchRules.Level(player.Seed, line)), "tech", "tch" + Text(line));
    }
}
