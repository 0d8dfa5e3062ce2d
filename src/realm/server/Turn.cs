namespace Highmarch.Realm;

/// <summary>All that changes together: it is kept as a whole, or taken back as a whole. It lives as long as the request, event or beat that it belongs to.</summary>
public sealed partial class Turn
{
    /// <summary>A tree that was asked for: how it was before, and as it stood when the request began to change it.</summary>
    private sealed class Entry
    {
        public string Before = "", After = "";
        public bool JobsEnded;
        public long SettledTo;
    }

    /// <summary>The file in which each world tells of itself.</summary>
    internal const string World = "world";

    private readonly Dictionary<Document, Entry> touched = [];
    private readonly List<Events.Entry> plansBefore = [];
    private readonly List<Action<Push>> told = [];
    private readonly List<Player> born = [];
    private readonly long clock;

    internal Turn(Realm realm)
    {
        Realm = realm;
        Now = clock = realm.Now;
    }

    public Realm Realm { get; }

    /// <summary>The second at which this happens, since 1970; an event's may lie back, none lies ahead of the clock.</summary>
    public long Now { get; internal set; }

    /// <summary>The shares of areas that failed when the same was tried before, and whose deeds they counted; 0 for whoever asks.</summary>
    internal IReadOnlySet<(string Share, int Ruler)> LeftOut { get; init; } = new HashSet<(string, int)>();

    /// <summary>What this turn has changed on the map.</summary>
    internal MapNotes Map { get; } = new();

    /// <summary>The players whose state this turn has looked at, and may have changed.</summary>
    internal List<Player> Met => [.. touched.Keys.Select(Realm.Players.Of).OfType<Player>()];

    /// <summary>Whether this turn has looked into that file.</summary>
    internal bool HasRead(string name) => touched.ContainsKey(Realm.Files[name]);

    /// <summary>A player, his jobs and production settled up to <see cref="Now"/>; null for all who don't play here.</summary>
    public Player? Player(int id) => Enter(Realm.Players.Find(id));

    /// <summary>A tree in a file of its own, "alliances" or "reports/7"; empty when it is new. Ask for it in each turn, keep no part of it.</summary>
    /// <remarks>Each turn that asks for a file costs its length, so keep those that all share below 100 KB. One that is emptied is deleted.</remarks>
    public HashObject File(string name)
    {
        var file = Realm.Files[name];
        if (!touched.ContainsKey(file)) touched[file] = new() { Before = file.Remember() };
        return file.Tree;
    }

    /// <summary>A new player, who is here for good when the turn is kept.</summary>
    internal Player Add(Identity who)
    {
        var player = Realm.Players.Add(who, Now);
        born.Add(player);
        touched[player.File] = new() { SettledTo = Now };
        return player;
    }

    /// <summary>Lets an event happen once, at that second: who it is for says <see cref="Endpoints.AddEvent"/>. The same kind and id again moves it, 0 takes it out.</summary>
    /// <remarks>What should have happened before now happens now: nobody who is hurried has had the time before he came.</remarks>
    public void Plan(string kind, long id, long due) =>
        plansBefore.Add(new(Realm.Events.Plan(kind, id, due > 0 ? Math.Max(due, Now) : 0), kind, id));

    public bool IsPlanned(string kind, long id) => Realm.Events.DueOf(kind, id) > 0;

    /// <summary>Tells a player over the push socket, after all has been kept: only where he has proven to be himself.</summary>
    public void Tell(int player, PushStream stream, byte[] message) => Tell(push =>
    {
        if (push.Hears(player)) push.Tell(player, stream, message, isPrivate: true, Realm.Players.Find(player)?.Owned.News(Realm.NextNumber()));
    });

    /// <summary>Tells a player what anybody may know, such as news of the map: he need not have proven to be himself.</summary>
    public void TellOpenly(int player, PushStream stream, byte[] message) => Tell(push => push.Tell(player, stream, message));

    /// <summary>Plans any other use of the push socket for when all has been kept.</summary>
    internal void Tell(Action<Push> tell) => told.Add(tell);

    /// <summary>Writes what has changed. Mere production is not written: it is reckoned again from the older file.</summary>
    /// <returns>Whether the turn itself has changed anything.</returns>
    internal bool Keep()
    {
        MapNews.Tell(this);
        var changed = new List<(Document, string)>();
        var own = plansBefore.Count > 0;
        foreach (var (document, entry) in touched)
        {
            var before = entry.After.Length > 0 ? entry.After : entry.Before;
            var text = document.Remember(before);
            var differs = text != before;
            own |= differs;
            if (differs || entry.JobsEnded) changed.Add((document, text));
        }
        if (plansBefore.Count > 0) changed.Add((Realm.Events.File, Realm.Events.File.Remember()));
        var world = Realm.Files[World];
        if (changed.Count > 0 && Realm.Clock.Note(File(World))) changed.Add((world, world.Remember()));
        Realm.Files.Write(changed);
        foreach (var tell in told) tell(Realm.Push);
        return own;
    }

    internal void TakeBack()
    {
        foreach (var player in born) Realm.Players.Remove(player);
        foreach (var (document, entry) in touched)
            if (!born.Exists(player => player.File == document)) document.TakeBack(entry.Before);
        for (var i = plansBefore.Count - 1; i >= 0; i--) Realm.Events.Plan(plansBefore[i].Kind, plansBefore[i].Id, plansBefore[i].Due);
    }
}
