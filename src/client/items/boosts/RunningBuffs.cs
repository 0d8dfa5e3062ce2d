/*
 * Keeps one list of boosts and answers what those still running add up to. Callers fill it through
 * Add or AddTimeToRunningBuff and empty it with Clear. The value queries run through Sum and the
 * list queries filter directly, yet both let Is decide what counts. Find goes by id and source
 * alone, so it returns ended boosts too.
 */
namespace Highmarch.Client;

/// <summary>The boosts of one side at one place. Those that have ended stay until the server tells the list anew, and count for nothing.</summary>
public sealed class RunningBuffs
{
    private readonly List<RunningBuffItem> items = [];

    public int Count => items.Count;
    public RunningBuffItem? this[int place] => place < items.Count ? items[place] : null;

    public void Add(RunningBuffItem item) => items.Add(item);
    public void Remove(RunningBuffItem item) => items.Remove(item);
    public void Clear() => items.Clear();
    /// <summary>
    /// Boosts of the same id may change places among themselves, for List.Sort is not stable.
    /// </summary>
    public void Sort() => items.Sort((one, other) => one.Id.CompareTo(other.Id));

    public List<RunningBuffItem> GetRunningBuffsBy(BuffScene scene, BuffTarget target, BuffSubtarget? subtarget) => items.FindAll(item => Is(item, scene, target, subtarget));

    public List<RunningBuffItem> GetRunningBuffsBy(BuffScene scene, BuffTarget target, BuffSubtarget? subtarget, BuffSource source) =>
        items.FindAll(item => Is(item, scene, target, subtarget) && item.Src == source);

    public BuffValue GetRunningBuffsValueBy(BuffScene scene, BuffTarget target, BuffSubtarget? subTarget) => Sum(scene, target, subTarget, null, null);
    public BuffValue GetRunningBuffsValueBy(BuffScene scene, BuffTarget target, BuffSubtarget? subTarget, BuffSource source) => Sum(scene, target, subTarget, source, null);
    public BuffValue GetRunningBuffsValueBy(BuffScene scene, BuffTarget target, BuffSubtarget? subTarget, BuffScope scope) => Sum(scene, target, subTarget, null, scope);

    // PERF: no closure and no list, for it is asked while screens are drawn.
    private BuffValue Sum(BuffScene scene, BuffTarget target, BuffSubtarget? subtarget, BuffSource? source, BuffScope? scope)
    {
        var (percentage, number, eta) = (0f, 0L, 0L);
        foreach (var item in items)
        {
            // A null source or scope filters nothing out.
            if (!Is(item, scene, target, subtarget) || source != null && item.Src != source || scope != null && item.Scope != scope) continue;
            // A Percent value of 25 adds 0.25 to the ratio; other value types go into the number
            // unscaled.
            if (item.ValueType == BuffValueType.Percent) percentage += item.Value / 100f;
            else number += item.Value;
            if (eta == 0 || item.Eta < eta) eta = item.Eta;
        }
        return new(percentage, number, eta);
    }

    /// <summary>
    /// A null subtarget matches nothing, which also keeps out boosts whose own subtarget could not
    /// be read.
    /// </summary>
    private static bool Is(RunningBuffItem item, BuffScene scene, BuffTarget target, BuffSubtarget? subtarget) =>
        item.LeftTime() > 0 && item.Scene == scene && item.Target == target && subtarget != null && item.Subtarget == subtarget;

    /// <summary>Of the first one of that kind, ended or not; 0 without one.</summary>
    public long GetRunningBuffEndTimeBy(int buffId, BuffSource source) => Find(buffId, source)?.Eta ?? 0;

    public void AddTimeToRunningBuff(int buffId, BuffSource source, long seconds)
    {
        // The same boost from another source gets an entry of its own. A new one ends at now plus
        // seconds, so 600 at time 1000 gives 1600, and its constructor throws when the table lacks
        // the id.
        if (Find(buffId, source) is { } known) known.Eta += seconds;
        else items.Add(new(buffId, GameMain.unixtime + seconds, source));
    }

    private RunningBuffItem? Find(int buffId, BuffSource source) => items.Find(item => item.Id == buffId && item.Src == source);
}
