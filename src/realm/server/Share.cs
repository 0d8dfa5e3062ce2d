using Highmarch.Engine;

namespace Highmarch.Realm;

/// <summary>What one area adds to an answer that all areas make together. One that fails costs the ruler only itself.</summary>
/// <param name="Name">Tells it from the others, and names it in the log.</param>
/// <param name="Otherwise">What is told in its place while it fails; nothing, if the client keeps what it knew.</param>
internal sealed record Share(string Name, Action<Call, HashObject> Add, Action<Call, HashObject>? Otherwise = null)
{
    public void AddTo(Call call, HashObject reply)
    {
        if (call.Turn.LeftOut.Contains((Name, 0)))
        {
            Otherwise?.Invoke(call, reply);
            return;
        }
        try { Add(call, reply); }
        catch (Exception failure) when (failure is not ShareFault && !SafeFile.IsFull(failure)) { throw new ShareFault(Name, failure); }
    }
}

/// <summary>An area's share of an answer, or of what a deed does, has failed: the turn is taken back, and all is done again without it.</summary>
/// <param name="ruler">Whose deed it was; 0 for whoever asks.</param>
internal sealed class ShareFault(string share, Exception cause, int ruler = 0) : Exception($"{share} failed", cause)
{
    public string Share => share;
    public int Ruler => ruler;

    /// <summary>Lets an area do its share for a ruler, unless it has failed when the same was tried before.</summary>
    public static void Guard(Turn turn, string name, Player player, Action act)
    {
        if (turn.LeftOut.Contains((name, player.Id))) return;
        try { act(); }
        catch (Exception failure) when (failure is not ShareFault && !SafeFile.IsFull(failure)) { throw new ShareFault(name, failure, player.Id); }
    }
}

/// <summary>Which shares have failed for whom since the realm started: each is logged once.</summary>
internal sealed class FaultyShares
{
    /// <summary>Stands in each line that the log gets of them.</summary>
    internal const string LeftOut = "is left out for him";

    private readonly HashSet<(int Ruler, string Share)> known = [];

    public void Note(Realm realm, int ruler, ShareFault fault)
    {
        lock (known)
            if (!known.Add((ruler, fault.Share))) return;
        realm.Log($"ruler {ruler}: {fault.Share} {LeftOut}: {fault.InnerException}");
    }
}
