namespace Highmarch.Realm;

/// <summary>A clock that was ahead is set right.</summary>
public sealed partial class Turn
{
    /// <summary>The realm's own file, and the second in it up to which the realm has lived. No ruler's file decides over what all others do.</summary>
    internal const string World = "world", Reached = "reached";

    /// <summary>
    /// What runs ends by so many seconds sooner, for it would last as much longer else. All of it moves together: an army, whoever waits for it and the event at
    /// which it arrives belong together. So rulers who were not looked at meanwhile live through those seconds, too.
    /// </summary>
    internal void SetBack(long seconds)
    {
        File(World).Set(Now, Reached);      // with all the rest, or it would move once more after a crash
        foreach (var (due, kind, id) in Realm.Events.All)
            if (!Realm.Endpoints.ByCalendar.Contains(kind)) Plan(kind, id, Math.Max(1, due - seconds));
        foreach (var player in Realm.Players.All)
        {
            touched[player.File] = new() { Before = player.File.Remember(), SettledTo = Now };      // he is not settled before his jobs have moved
            player.SettledTo = Math.Min(player.SettledTo, Now);
            player.LastSeen = Math.Min(player.LastSeen, Now);
        }
        foreach (var (path, names) in Paths)
            SetBack(IsOfRulers(path) ? Realm.Players.All.SelectMany(player => At(player.File.Tree, path)) : At(File(path[0]), path[1..]), names, seconds);
    }

    /// <summary>The same for a household that was between two worlds meanwhile: it stood in neither.</summary>
    internal void SetBack(HashObject household)
    {
        var ahead = household.Long("own", Highmarch.Realm.Player.Settled) - Now;
        if (ahead <= Highmarch.Realm.Realm.Correction) return;
        foreach (var (path, names) in Paths.Where(running => IsOfRulers(running.Path))) SetBack(At(household, path), names, ahead);
    }

    private IEnumerable<(string[] Path, string[] Names)> Paths => Realm.Endpoints.Running.Select(running => (running.Where.Split('.'), running.Seconds));

    private static bool IsOfRulers(string[] path) => path[0] is "seed" or "own";

    /// <summary>What is over stays as it was. Of all else begin and end move alike, also where it began before the clock was wrong.</summary>
    private void SetBack(IEnumerable<HashObject> records, string[] names, long seconds)
    {
        foreach (var record in records.Where(record => names.Any(name => record.Long(name) > Now)).ToList())
            foreach (var name in names.Where(name => record.Long(name) > 0)) record.Add(-seconds, name);
    }

    /// <summary>Notes how far the realm has come beside what is written anyway, once a minute: nobody knows when it will be killed.</summary>
    private void KeepTime(List<(Document File, string Text)> changed)
    {
        var world = Realm.Files[World];
        if (Math.Abs(clock - world.Tree.Long(Reached)) < Minute) return;
        world.Tree.Set(clock, Reached);
        changed.Add((world, world.Remember()));
    }

    /// <summary>All nodes to which a path leads; "*" is any name.</summary>
    private static List<HashObject> At(HashObject tree, string[] path)
    {
        List<HashObject> nodes = [tree];
        foreach (var name in path) nodes = [.. nodes.SelectMany(node => name == "*" ? node.Children().Select(child => child.Value) : node[name] is { } child ? [child] : [])];
        return nodes;
    }
}
