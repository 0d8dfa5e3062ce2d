namespace Highmarch.Realm;

/// <summary>Jobs that end by themselves, as <see cref="Endpoints.AddQueue"/> tells.</summary>
internal abstract class JobQueue(bool early)
{
    public bool Early => early;

    /// <summary>When the next job is due; null when none runs.</summary>
    public abstract long? Next(Player player);

    /// <summary>Ends the next job.</summary>
    public abstract void Finish(Turn turn, Player player);
}

internal sealed class JobQueue<T>(Func<Player, IEnumerable<T>> jobs, Func<T, long> end, Action<Turn, Player, T> finish, bool early) : JobQueue(early)
{
    public override long? Next(Player player) => jobs(player).Min(job => (long?)end(job));
    public override void Finish(Turn turn, Player player) => finish(turn, player, jobs(player).MinBy(end)!);
}
