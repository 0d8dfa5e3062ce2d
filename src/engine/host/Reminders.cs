namespace Highmarch.Engine;

/// <summary>Something that happens so many seconds after the player has left.</summary>
public readonly record struct Reminder(double Seconds, string Text);

/// <summary>What a minimised window still has to tell.</summary>
internal sealed class Reminders
{
    const int LongestWait = 30_000;

    /// <summary>The seconds by which they are due. Other clocks stand still while the machine sleeps, and what has ended then would be told hours late.</summary>
    public static double Now => (DateTime.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    readonly List<(double Due, string Text)> waiting = [];

    public void Set(IEnumerable<Reminder> told, double now)
    {
        waiting.Clear();
        waiting.AddRange(told.Where(reminder => reminder.Seconds >= 0).Select(reminder => (now + reminder.Seconds, reminder.Text)).OrderBy(reminder => reminder.Item1));
    }

    /// <summary>Milliseconds until it is time to look again, because the next one is due or the machine may have slept; -1 when there is none.</summary>
    public int Wait(double now) => waiting.Count == 0 ? -1 : (int)Math.Clamp(Math.Ceiling((waiting[0].Due - now) * 1000), 0, LongestWait);

    /// <summary>What is due now; the latest where several are, and null for nothing.</summary>
    public string? Take(double now)
    {
        var due = waiting.TakeWhile(reminder => reminder.Due <= now).ToList();
        waiting.RemoveRange(0, due.Count);
        return due.Count == 0 ? null : due[^1].Text;
    }
}
