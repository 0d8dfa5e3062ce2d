using System.Runtime.CompilerServices;

namespace Highmarch.Realm;

/// <summary>A part of the game's rules. Each is found by itself: a new file with a new area needs no entry anywhere.</summary>
public interface IArea
{
    void Open(Endpoints at);
}

/// <summary>All that the realm can be asked, and what happens by itself meanwhile.</summary>
public sealed partial class Endpoints
{
    internal sealed record Entry(Func<Call, Answer> Handle, bool NeedsPlayer, Func<Realm, Letter, object?>? Prepare = null);

    private readonly Dictionary<string, Entry> entries = [];

    internal List<JobQueue> Queues { get; } = [];
    internal Dictionary<int, (Func<Call, long?> Left, Action<Call> Finish)> GemFinishes { get; } = [];
    internal List<Action<Realm, Player, long, long>> Flows { get; } = [];
    internal List<Share> Seeds { get; } = [];
    internal List<Share> Refreshes { get; } = [];
    internal News News { get; } = new();

    internal IEnumerable<string> Names => entries.Keys;
    internal Entry? this[string endpoint] => entries.GetValueOrDefault(endpoint);

    /// <summary>Answers a player's form with a tree. "ok" is added; null answers just that. Say no by throwing a <see cref="Refusal"/>.</summary>
    public void Add(string endpoint, Func<Call, HashObject?> handle) => Add(endpoint, Tree(handle), true);

    /// <summary>Answers a player's form with a tree, after gathering or reckoning something first, while others are served.</summary>
    public void Add(string endpoint, Func<Realm, Letter, object?> prepare, Func<Call, object?, HashObject?> handle)
    {
        Add(endpoint, call => handle(call, call.Letter.Prepared));
        entries[endpoint] = entries[endpoint] with { Prepare = prepare };
    }

    /// <summary>Answers a form with a tree. It needs no player: anybody may ask.</summary>
    public void AddOpen(string endpoint, Func<Call, HashObject?> handle) => Add(endpoint, Tree(handle), false);

    /// <summary>Answers a form that needs no player, after reckoning first what takes long, while others are served.</summary>
    public void AddOpen(string endpoint, Func<Realm, Letter, object?> prepare, Func<Call, object?, HashObject?> handle)
    {
        AddOpen(endpoint, call => handle(call, call.Letter.Prepared));
        entries[endpoint] = entries[endpoint] with { Prepare = prepare };
    }

    /// <summary>Answers with a file's text, which is no tree. The text is plain ASCII.</summary>
    public void AddFile(string endpoint, Func<Call, string> handle) => Add(endpoint, call => Answer.Of(handle(call)), false);

    /// <summary>Answers a message with a message; null sends an answer without one.</summary>
    public void AddMessage<TRequest, TReply>(string endpoint, Func<Call, TRequest, TReply?> handle, bool needsPlayer = true)
        where TRequest : PBMessage, new() where TReply : PBMessage =>
        Add(endpoint, call => Answer.Of(handle(call, Read<TRequest>(call.Letter.Message))?.ToBytes()), needsPlayer);

    /// <summary>Answers a message with a message, after gathering something first, while others are served.</summary>
    public void AddMessage<TRequest, TReply>(string endpoint, Func<Realm, Letter, object?> prepare, Func<Call, TRequest, object?, TReply?> handle)
        where TRequest : PBMessage, new() where TReply : PBMessage
    {
        AddMessage<TRequest, TReply>(endpoint, (call, request) => handle(call, request, call.Letter.Prepared));
        entries[endpoint] = entries[endpoint] with { Prepare = prepare };
    }

    /// <summary>Answers a request that tells nothing but who asks with a message.</summary>
    public void AddMessage(string endpoint, Func<Call, PBMessage?> handle) => Add(endpoint, call => Answer.Of(handle(call)?.ToBytes()), true);

    /// <summary>
    /// Jobs that end by themselves. Before every answer the realm ends all that are due, of all queues in the order of their times.
    /// </summary>
    /// <param name="jobs">All that run for the player.</param>
    /// <param name="end">When one of them is due.</param>
    /// <param name="finish">Ends the job that is due: it must be gone from the queue afterwards, or due later.</param>
    /// <param name="early">
    /// Clients that end these jobs by their own clock ask for what follows at once, and that clock may run a little before ours.
    /// False for jobs whose list the client takes from here: one that still runs there must stay in it.
    /// </param>
    public void AddQueue<T>(Func<Player, IEnumerable<T>> jobs, Func<T, long> end, Action<Turn, Player, T> finish, bool early = true) =>
        Queues.Add(new JobQueue<T>(jobs, end, finish, early));

    /// <summary>
    /// Lets gems end a running job of this kind. The seconds that it still takes are null when it has ended already,
    /// which costs nothing; what ends it is called after the gems are paid.
    /// </summary>
    public void AddGemFinish(int kind, Func<Call, long?> left, Action<Call> finish) => GemFinishes.Add(kind, (left, finish));

    /// <summary>What changes steadily, such as production: called for each stretch of time in which no job ended.</summary>
    public void AddFlow(Action<Realm, Player, long, long> pass) => Flows.Add(pass);

    /// <summary>Adds to the whole state that a starting client gets, what is not simply kept in it.</summary>
    public void AddSeed(Action<Call, HashObject> add, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Seeds.Add(new(Place(file, line), add));

    /// <summary>
    /// Adds to the news that a playing client asks for every half minute. What it must be told each time has a call of its own,
    /// <see cref="AddLasting"/>.
    /// </summary>
    public void AddRefresh(Action<Call, HashObject> add, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Refreshes.Add(new(Place(file, line), add));

    /// <summary>
    /// Adds to the whole state and to all news what a client takes for ended when it is missing: "upgradeRate", "pveAllianceBoss",
    /// "wheelgame", "buff", "chatSales", "chatSalesChrome" and "dailyLoginReward". Null has ended.
    /// </summary>
    public void AddLasting(string key, Func<Call, HashObject?> now)
    {
        Seeds.Add(new(key, Tell));
        Refreshes.Add(new(key, Tell, (call, reply) => Put(reply, call.Player.Lasting.GetValueOrDefault(key))));

        void Tell(Call call, HashObject reply) => Put(reply, call.Player.Lasting[key] = now(call));

        void Put(HashObject reply, HashObject? node)
        {
            if (node != null) reply[key] = node;
        }
    }

    /// <summary>A number, text or tree that news tell as a whole, and only when it has changed; null is never told.</summary>
    /// <param name="atStart">What a starting client takes for true, when that is not what the state holds.</param>
    public void AddNews(string key, Func<Call, object?> now, object? atStart = null) => News.Add(key, now, byEntry: false, atStart);

    /// <summary>Counts by city, of which news tell those that have changed: <c>{c101: {u2: 130}}</c>.</summary>
    public void AddCounts(string key, Func<Call, HashObject> now) => News.Add(key, now, byEntry: true);

    /// <summary>What has happened, by city and name. Each entry is told once: two that are alike need something that tells them apart.</summary>
    public void AddEntries(string key, Func<Call, HashObject?> now) => News.AddEntries(key, now);

    internal static Endpoints OfAllAreas()
    {
        var all = new Endpoints();
        foreach (var type in typeof(IArea).Assembly.GetTypes().Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IArea))))
            ((IArea)Activator.CreateInstance(type)!).Open(all);
        return all;
    }

    private static T Read<T>(byte[] message) where T : PBMessage, new()
    {
        try { return PBMessage.FromBytes<T>(message); }
        catch (Exception e) when (e is ProtoBuf.ProtoException or EndOfStreamException or OverflowException)
        {
            throw new Refusal(Refusal.BadRequest, "The message has another form: " + e.Message);
        }
    }

    private static string Place(string file, int line) => $"{Path.GetFileNameWithoutExtension(file)}:{line}";

    private static Func<Call, Answer> Tree(Func<Call, HashObject?> handle) => call =>
    {
        var reply = handle(call) ?? new HashObject();
        if (!reply.Contains("ok")) reply.Add("ok", true);
        return Answer.Of(ReplyText.Of(reply));
    };

    private void Add(string endpoint, Func<Call, Answer> handle, bool needsPlayer)
    {
        if (!entries.TryAdd(endpoint, new(handle, needsPlayer))) throw new ArgumentException($"{endpoint} has two handlers.");
    }
}
