using System.Net.Sockets;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm;

/// <summary>The game's server: it keeps the players, applies the rules and answers what clients send.</summary>
public sealed class Realm : IDisposable
{
    /// <summary>The number of this realm's only world.</summary>
    public const int WorldId = 1;

    private readonly Lock gate = new();
    private readonly FileStream alone;
    private readonly HttpDoor door;
    private readonly RealmOptions options;

    private Realm(RealmOptions options)
    {
        this.options = options;
        Directory.CreateDirectory(options.Data);
        alone = Lock(Path.Combine(options.Data, "lock"));
        var world = Path.Combine(options.Data, "world.json");
        World = Document.Read(world, options.Log) ?? Document.New(world, new HashObject());
        Texts = new Texts(options.Content);
        Tables = new Tables(options.Content);
        Players = new Players(Path.Combine(options.Data, "players"), Tables, Now, options.Log);
        Endpoints = Endpoints.OfAllAreas();
        try
        {
            Push = OpenPush();
            door = new HttpDoor(this, options);
            door.Open();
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
    public int SocketPort => Push.Port;

    internal bool LimitsHiding => options.LimitHiding;

    /// <summary>What clients make the key of the map's tiles from; null while these are not hidden.</summary>
    internal string? MapSecret => door.MapSecret;

    public Push Push { get; }
    public Troubles Troubles { get; } = new();
    public Journal Journal { get; } = new();
    public Players Players { get; }
    public Texts Texts { get; }
    public Tables Tables { get; }
    internal Document World { get; }
    internal Endpoints Endpoints { get; }

    /// <summary>The second now, since 1970.</summary>
    public long Now => options.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The milliseconds now, since 1970: where the clients' request numbers begin.</summary>
    public long NowMs => options.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    public void Log(string line) => options.Log(line);

    /// <summary>Runs one request of a client: all that it changes is kept, or nothing.</summary>
    internal Answer Run(Letter letter)
    {
        var endpoint = Endpoints[letter.Endpoint] ?? throw new Refusal(Refusal.Unknown, $"This realm does not answer {letter.Endpoint}.");
        lock (gate)
        {
            var turn = new Turn(this);
            try
            {
                var player = endpoint.NeedsPlayer ? turn.Enter(Known(letter.Sender)) : null;
                var call = new Call(this, letter, turn, player);
                if (player?.LastAnswers.To(call) is { } told)
                {
                    News.Forget(player);    // they may have told what the client counts only now
                    turn.Keep();
                    return told;
                }
                var answer = endpoint.Handle(call);
                if (turn.Keep()) player?.LastAnswers.Add(call, answer);
                return answer;
            }
            catch
            {
                turn.TakeBack();
                throw;
            }
        }
    }

    /// <summary>The answer to a request did not arrive; null is one that could not be read.</summary>
    internal void Lost(Letter? letter)
    {
        lock (gate)
            if (letter != null && Players.All.FirstOrDefault(player => player.Is(letter.Sender)) is { } player)
            {
                News.Forget(player);
                if (letter.Endpoint == "updateSeed.php") ItemNews.Forget(player);
            }
    }

    /// <summary>The player of a device, made when it is new here.</summary>
    internal Player SignUp(Identity who)
    {
        if (Players.Find(who) is { } known)
        {
            known.LastAnswers.Forget(who.MobileId);
            return known;
        }
        var player = Players.Add(who, id => NewPlayer.Make(Tables, id, Now), Now);
        if (options.Demo) GrownPlayer.Grow(this, player);
        Log($"player {player.Id} is new");
        return player;
    }

    public void Dispose()
    {
        door.Dispose();
        Push.Dispose();
        lock (gate)
        {
            Players.Save();
            World.Save();
        }
        alone.Dispose();
    }

    /// <summary>Two realms would overwrite each other's players.</summary>
    private static FileStream Lock(string path)
    {
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e)
        {
            throw new PlainError("The game runs already with this data folder. Close it, or choose another folder with --data.", e);
        }
    }

    /// <summary>Clients that play on after a restart of the realm look for its voice where it was, so it comes back there if it can.</summary>
    private Push OpenPush()
    {
        const string Place = "socketPort";
        var push = options.SocketPort > 0 ? new Push(options.SocketPort, options.Log) : Again(World.Tree.Int(Place)) ?? new Push(0, options.Log);
        World.Tree.Set(push.Port, Place);
        try
        {
            World.Save();       // now, for a request that fails takes the world back to what is saved
        }
        catch (IOException e)
        {
            options.Log("the world cannot be saved: " + e.Message);
        }
        return push;
    }

    private Push? Again(int port)
    {
        try
        {
            return port > 0 ? new Push(port, options.Log) : null;
        }
        catch (SocketException)
        {
            return null;        // somebody else is there now
        }
    }

    // A client of a lost player starts over, and signs up anew.
    private Player Known(Identity who) => Players.Find(who) ?? throw new Refusal(Refusal.Reload, "Nobody signed up with this device.");
}
