namespace Highmarch.Realm;

/// <summary>What running studies and technologies have in common.</summary>
internal static class Works
{
    public const int MostHelps = 10;

    public static HashObject Record(int id, int level, long now, int seconds) =>
        StudyRecord.Begin(id, level, now, seconds, 0, MostHelps);

    /// <summary>What the client needs to show a job that has just begun.</summary>
    public static HashObject Reply(int seconds) =>
        Tree.Of(("timeNeeded", seconds), ("help_cur", 0), ("help_max", MostHelps));

    /// <summary>
    /// The answer to an order for what is running already, or for the level that the ruler has reached: the first answer was lost
    /// on its way, and the player orders anew, as his client knows nothing of it. Null for any other order.
    /// </summary>
    public static HashObject? Again(Call call, HashObject? job, int reached)
    {
        var (id, level) = (call.Form.Int("tid"), call.Form.Int("lv"));
        if (level > 0 && level == reached) return Reply(0);
        return job != null && !call.Form.Has("gems") && (job.AsStudy.Type, job.AsStudy.Level) == (id, level)
            ? Reply((int)(job.AsStudy.End - call.Now))
            : null;
    }

    /// <summary>Uses the request's item on the job, when it is still the one that the request names.</summary>
    public static HashObject Hurry(Call call, HashObject? job, bool technology = false)
    {
        if (job == null || job.AsStudy.Type != call.Form.Int("tid")) throw new Refusal(Refusal.Over, "This is finished already.");
        var seconds = Hourglass.Use(call.Player, call.Form.Int("iid"), technology);
        job.AsStudy.Shorten(seconds);
        return Tree.Of(("neweta", job.AsStudy.End));
    }
}
