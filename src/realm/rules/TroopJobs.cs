using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What some troops of a city are busy with for a time: the state lists these jobs by city, under a letter and a number.</summary>
internal sealed class TroopJobs(string node)
{
    /// <summary>The kinds and counts that a request names: "u2=30".</summary>
    public static List<(int Id, long Count)> Chosen(Form form)
    {
        var troops = form.Counts("u");
        troops.RemoveAll(troop => TroopRules.IsDefence(troop.Id));
        return troops.Count > 0 ? troops : throw new Refusal(Refusal.BadRequest, "No troops are chosen.");
    }

    public IReadOnlyList<KeyValuePair<string, HashObject>> Of(City city) => city.Player.Seed.Children(node, Key(city));

    /// <summary>Starts one. What the client must know of it is returned, too.</summary>
    public HashObject Start(City city, long now, int seconds, HashObject job)
    {
        var id = city.Player.Own.Add(1, "jobs");
        job["status"] = new(1);
        job["startTime"] = new(now);
        job["endTime"] = new(now + seconds);
        city.Player.Seed.Set(job, node, Key(city), "q" + id.ToString(CultureInfo.InvariantCulture));
        return Tree.Of(("queueId", id), ("startTime", now), ("endTime", now + seconds));
    }

    /// <summary>The job that a request names by "qid"; null when it has ended.</summary>
    public HashObject? Named(Call call) =>
        call.Player.Seed.At(node, Key(call.Player.City(call.Form)), "q" + call.Form.Int("qid").ToString(CultureInfo.InvariantCulture));

    /// <summary>Uses the request's item on the job that it names.</summary>
    public HashObject Hurry(Call call)
    {
        var job = Named(call) ?? throw new Refusal(Refusal.Over, "This is finished already.");
        var seconds = Hourglass.Use(call.Player, call.Form.Int("iid"));
        job.Add(-seconds, "startTime");
        return Tree.Of(("neweta", job.Add(-seconds, "endTime")));
    }

    /// <summary>Lets jobs end in their time, by an hourglass, and for gems of that kind.</summary>
    public void Open(Endpoints at, string hurry, int gemKind, Action<Turn, City, HashObject> end)
    {
        at.Add(hurry, Hurry);
        at.AddQueue(All, job => job.End, (turn, _, job) => End(turn, job), early: false);
        at.AddGemFinish(gemKind, call => Named(call)?.Long("endTime") - call.Now,
            call => End(call.Turn, All(call.Player).First(job => job.Job == Named(call))));

        void End(Turn turn, (City City, string Name, HashObject Job, long End) done)
        {
            done.City.Player.Seed.At(node, Key(done.City))!.Remove(done.Name);
            end(turn, done.City, done.Job);
        }
    }

    private IEnumerable<(City City, string Name, HashObject Job, long End)> All(Player player) =>
        player.Cities
            .Select(id => new City(player, id))
            .SelectMany(city => Of(city).Select(job => (city, job.Key, job.Value, job.Value.Long("endTime"))));

    private static string Key(City city) => "c" + city.Id.ToString(CultureInfo.InvariantCulture);
}
