using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>The records of running studies and technologies, in the client's order: id, level, start, end, progress, seconds, a place that is not read, helps, most helps.</summary>
internal static class Works
{
    public const int MostHelps = 10;

    public static HashObject Record(int id, int level, long now, int seconds) =>
        Tree.List(new object[] { id, level, now, now + seconds, 0, seconds, 0, 0, MostHelps });

    /// <summary>What the client needs to show a job that has just begun.</summary>
    public static HashObject Reply(Call call, int seconds) =>
        Tree.Of(("timeNeeded", seconds), ("help_cur", 0), ("help_max", MostHelps), ("updateSeed", Economy.News(call)));

    public static long End(this HashObject job) => job.Long("a3");

    public static void Hurry(this HashObject job, long seconds)
    {
        job.Add(-seconds, "a2");
        job.Add(-seconds, "a3");
    }

    public static HashObject Running(HashObject? job) => job ?? throw new Refusal(Refusal.NotNow, "This is finished already.");
}
