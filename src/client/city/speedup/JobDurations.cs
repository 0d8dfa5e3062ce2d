using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How long each job took when it was first looked at, so that bars don't shrink when a job is made shorter.</summary>
internal sealed class JobDurations
{
    private readonly Dictionary<string, int> known = [];

    public static int Of(QueueItem job)
    {
        if (job.customKey.Length == 0) job.customKey = GameMain.unixtime.ToString(CultureInfo.InvariantCulture);
        var known = Stage.Current.One<JobDurations>().known;
        if (!known.TryGetValue(job.customKey, out var seconds)) known[job.customKey] = seconds = (int)(job.endTime - job.startTime);
        return seconds;
    }
}
