using System.Net;
using System.Net.Sockets;
using Highmarch.Engine;

namespace Highmarch.Realm;

/// <summary>The game's server: it keeps the players, applies the rules and answers what clients send.</summary>
public sealed partial class Realm : IDisposable
{
    private readonly Lock gate = new();
    private readonly FileStream alone;
    private readonly HttpDoor door;
    private readonly RealmOptions options;
    private long lastNumber;

    /// <summary>A world of the realm. The first one has the door, and lets all others in.</summary>
    private Realm(RealmOptions options, int number = Worlds.First, Realm? first = null)
    {
        (this.options, Number, Clock) = (options, number, first?.Clock ?? new(options.Clock));
        Worlds = first?.Worlds ?? new Worlds(this, other => new(options with { Data = Worlds!.FolderOf(other), SocketPort = 0, Demo = false, Tutorial = null }, other, this));
        Directory.CreateDirectory(options.Data);
        alone = SafeFile.Hold(options.Data);
        try
        {
            if (first == null) LookBack();
            Files = new Files(options.Data, options.Log);
            GoOn();
            Events = new Events(Files["events"]);
            Texts = new Texts(options.Content);
            Tables = new Tables(options.Content);
            Endpoints = Endpoints.OfAllAreas();
            Players = new Players(Path.Combine(options.Data, "players"), this);
            Push = OpenPush();
            door = first?.door ?? new HttpDoor(this, options);
            if (first == null) door.Open();
            Push.Waiting = door.LineOf(Number);
            Push.MarchesAround = (line, x, y) => Endpoints.Marches.SelectMany(near => MarchesOf(near, line.PlayerId, x, y));
            StartBeat();
        }
        catch
        {
            Push?.Dispose();
            alone.Dispose();
            throw;
        }
    }

    /// <summary>Opens the realm. It serves until it is disposed.</summary>
    public static Realm Start(RealmOptions options) => new(options);

    /// <summary>What a client puts before the world's number, and after it.</summary>
    public string SubDomain => door.Address + "/w";
    public string MainDomain => "/";

    public Uri Address => new(door.Address);
    internal HttpDoor Door => door;
    public int SocketPort => Push.Port;

    /// <summary>Which of the worlds this is.</summary>
    public int Number { get; }
    public string Name => Worlds.Find(Number)!.Name;
    public Worlds Worlds { get; }

    /// <summary>The folder of all that the game says and shows.</summary>
    internal string Content => options.Content;
    internal bool HasGuides => options.Guides;
    /// <summary>Where all that is kept lies.</summary>
    internal string Folder => options.Data;
    internal bool LimitsHiding => options.LimitHiding;
    internal bool IsDemo => options.Demo;
    internal int? Tutorial => options.Tutorial;

    /// <summary>What clients make the key of the map's tiles from; null while these are not hidden.</summary>
    internal string? MapSecret => door.MapSecret;
    /// <summary>For what is enciphered by itself, inside of messages.</summary>
    internal Cipher Cipher => door.Cipher;

    public Push Push { get; }
    public Troubles Troubles { get; } = new();
    public Journal Journal { get; } = new();
    public Players Players { get; }
    public Texts Texts { get; }
    public Tables Tables { get; }
    internal Files Files { get; }
    internal Events Events { get; }
    internal Endpoints Endpoints { get; }

    internal RealmClock Clock { get; }

    /// <summary>The second now, since 1970.</summary>
    public long Now => Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The milliseconds now, since 1970: where the clients' request numbers begin.</summary>
    public long NowMs => Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Until that second nobody is let in: who asks is told so, and may talk with others who wait. 0 opens the realm.</summary>
    public long ClosedUntil { get => Interlocked.Read(ref closedUntil); set => Interlocked.Exchange(ref closedUntil, value); }
    private long closedUntil;
    internal bool IsClosed => Now < ClosedUntil;
    internal Answer Closed() => Answer.Of(ReplyText.Of(Tree.Of(("ok", false), ("maintenance", ClosedUntil), ("worldid", new[] { Number }))));

    /// <summary>Higher than any before, also after a restart: clients that play on tell by it what is newer.</summary>
    internal long NextNumber() => ++lastNumber;

    public void Log(string line) => options.Log(line);

    /// <summary>Logs a line, and shows it to whoever runs the realm: he has something to do.</summary>
    internal void TellHost(string line)
    {
        Log(line);
        options.Tell(line);
    }

    /// <summary>Runs one request of a client: all that it changes is kept, or nothing.</summary>
    internal Answer Run(Letter letter)
    {
        var endpoint = Endpoints[letter.Endpoint] ?? throw new Refusal(Refusal.Unknown, $"This realm does not answer {letter.Endpoint}.");
        Tables.LookAgain();
        letter.Prepared = endpoint.Prepare?.Invoke(this, letter);
        lock (gate)
        {
            ObjectDisposedException.ThrowIf(closed, this);
            Happen();
            var player = endpoint.NeedsPlayer ? Known(letter.Sender) : null;
            if (player != null && (player.Own.Contains(Household.Leaving) || player.Own.Contains(Household.Left)))
                throw new Refusal(Refusal.Reload, "He is on his way to another world, or lives there.");
            if (player != null) player.LastSeen = Now;
            var isNew = player?.Numbers.Take(letter, NowMs) ?? true;     // noted before any turn, for it is no change of his state
            try
            {
                // What has ended stays so, even if the request is refused.
                if (player != null && new Turn(this).HasEnded(player)) Alone(turn => turn.Enter(player));
                var answer = Try(turn => Obey(turn, letter, player, isNew, endpoint), () => (player ?? Players.All.FirstOrDefault(other => other.Is(letter.Sender)))?.Id ?? 0);
                if (isNew && player != null) Of<Copies>().Add(letter, Now, answer);
                if (player == null) return answer;
                if (!isNew) player.Owned.Forget();
                answer = answer with { Owned = player.Owned.News(NextNumber(), letter.Sender.MobileId) };
                if (!isNew) player.Owned.Forget();      // a line that sends twice delivers only one of the two answers
                return answer;
            }
            catch (Exception failure) when (isNew && player != null)
            {
                Of<Copies>().Add(letter, Now, null, failure);
                throw;
            }
        }
    }

    private static Answer Obey(Turn turn, Letter letter, Player? player, bool isNew, Endpoints.Entry endpoint)
    {
        var call = new Call(letter, turn, turn.Enter(player));
        player?.BelongTo(letter.Sender);
        if (player?.LastAnswers.To(call) is { } told)
        {
            News.Forget(player);    // they may have told what the client counts only now
            turn.Keep();
            return told;
        }
        if (!isNew && turn.Realm.Of<Copies>().Repeat(letter, turn.Now) is { } same)
        {
            turn.Keep();
            return same;
        }
        if (player?.Numbers.IsOfEarlierRun(letter) == true) throw new Refusal(Refusal.Reload, "This may have been done before the realm started again.");
        player?.SpentGems = 0;
        var figures = player == null ? null : new Figures(call);
        var answer = endpoint.Handle(call);
        if (player is { SpentGems: > 0 and var gems }) Deeds.Done(turn, player, Deed.Gems, count: gems);
        if (figures?.AreNews == true) answer = Figures.Tell(call, answer);
        if (turn.Keep() && player?.LastAnswers.Add(call, answer) == true) player.Own.Remove(Newcomers.Idle);
        return answer;
    }

    /// <summary>The marches that one area shows around a tile; none while it fails.</summary>
    private List<byte[]> MarchesOf(Func<Turn, int, int, int, IEnumerable<PBMsgMarchInfo>> near, int ruler, int x, int y)
    {
        try
        {
            return Do(turn => near(turn, ruler, x, y).Select(march => march.ToBytes()).ToList());
        }
        catch (Exception failure) when (failure is not ObjectDisposedException && !SafeFile.IsFull(failure))
        {
            Of<FaultyShares>().Note(this, ruler, new($"the marches of {near.Method.DeclaringType?.Name}", failure));
            return [];
        }
    }

    /// <summary>The answer to a request did not arrive; null is one that could not be read.</summary>
    internal void Lost(Letter? letter)
    {
        lock (gate)
            if (letter != null && Players.All.FirstOrDefault(player => player.Is(letter.Sender)) is { } player)
            {
                News.Forget(player);
                if (letter.Endpoint == "updateSeed.php") Of<Copies>().Lose(letter);
            }
    }

    public void Dispose()
    {
        beat?.Dispose();
        if (Number == Worlds.First)
        {
            door.Dispose();
            Worlds.Dispose();
        }
        Push.Dispose();
        lock (gate)
        {
            closed = true;
            try
            {
                Files.Rest();
                Files.Write([]);        // once more, if some could not be written
                Files.Rest();
                Players.Save();
                var world = Files[Turn.World];
                Clock.Note(world.Tree, room: 0);
                world.Save();
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log("not all could be saved: " + e.Message); }
        }
        alone.Dispose();
    }

    /// <summary>Clients that play on after a restart of the realm look for its voice where it was, so it comes back there if it can.</summary>
    private Push OpenPush()
    {
        const string Place = "socketPort";
        var world = Files[Turn.World];
        var push = options.SocketPort > 0
            ? new Push(options.SocketPort, options.Log, IsOwn)
            : Again(world.Tree.Long(Place)) ?? new Push(0, options.Log, IsOwn);
        world.Tree.Set(push.Port, Place);
        lastNumber = world.Tree.Add(1, "starts") << 32;
        try
        {
            world.Save();
        }
        catch (IOException e)
        {
            options.Log("the world cannot be saved: " + e.Message);
        }
        return push;
    }

    private bool IsOwn(int player, string token)
    {
        lock (gate) return Players.Find(player)?.HasPushToken(token) == true;
    }

    private Push? Again(long port)
    {
        try
        {
            return port is > 0 and <= IPEndPoint.MaxPort ? new Push((int)port, options.Log, IsOwn) : null;
        }
        catch (SocketException)
        {
            return null;        // somebody else is there now
        }
    }

    // A client of a lost player starts over, and signs up anew.
    private Player Known(Identity who) =>
        Players.Find(who, isPlaying: true) ?? throw new Refusal(Refusal.Reload, "Nobody signed up with this device.");
}
