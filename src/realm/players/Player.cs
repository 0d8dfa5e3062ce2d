using System.Security.Cryptography;
using System.Text;

namespace Highmarch.Realm;

/// <summary>A ruler who plays here.</summary>
public sealed class Player(Document file)
{
    private Numbers? numbers;

    internal Document File { get; } = file;
    internal LastAnswers LastAnswers { get; } = new();
    /// <summary>What his client was told last of what it takes for ended when it is missing.</summary>
    internal Dictionary<string, HashObject?> Lasting { get; } = [];
    /// <summary>Gems that the present request has taken.</summary>
    internal long SpentGems { get; set; }
    internal Numbers Numbers => numbers ??= new(this);
    internal Owned Owned => field ??= new(this);

    /// <summary>The state that the client gets when it starts, in the client's own form.</summary>
    public HashObject Seed => File.Tree["seed"]!;

    /// <summary>What only the realm knows of the player.</summary>
    public HashObject Own => File.Tree.Make("own");

    public int Id => Seed.Int("player", "userId");
    public string Name => Seed.Text("player", "name");
    public long Might => Seed.Long("player", "might");

    /// <summary>The ids of the player's cities, the main city first.</summary>
    public IEnumerable<int> Cities => Seed.CityIds();

    /// <summary>A city of this player from a request's field; refuses every other.</summary>
    public City City(Form form, string name = "cid") => City(form.Int(name));

    public City City(int id) =>
        Cities.Contains(id) ? new(this, id) : throw new Refusal(Refusal.BadRequest, $"City {id} is not yours.");

    /// <summary>Binds the player to an account, with which he plays on any device. An earlier token is worth nothing then.</summary>
    public void Bind(long account, string token)
    {
        if (Own.Contains("account") && !Same(Own.Text("token"), Digest(token))) PushToken = "";
        Own.Set(account, "account");
        Own.Set(Digest(token), "token");
    }

    /// <summary>From his first order with a token on, the ruler belongs to his account. Not earlier: had the token been lost on its way, nobody could play him.</summary>
    internal void BelongTo(Identity who)
    {
        if (who.AccountId > 0) Own.Remove("device");
    }

    /// <summary>What proves on the push line that it is he; kept, so that a client finds back after a restart of the realm.</summary>
    /// <remarks>Playing clients sign up again, so it stays the same until the account's token changes.</remarks>
    internal string PushToken { get => Own.Text("line"); set => Own.Set(value, "line"); }

    internal bool HasPushToken(string token) => token.Length > 0 && Same(PushToken, token);

    /// <summary>Whether these are the device or the account of this player.</summary>
    internal bool Is(Identity who) => who.AccountId > 0
        ? Own.Long("account") == who.AccountId && Same(Own.Text("token"), who.Digest)
        : Same(Own.Text("device"), who.Digest);

    /// <summary>Whether this was the player's token until he chose another password.</summary>
    internal bool HadToken(Identity who) => Own.Long("account") == who.AccountId && Same(Own.Text("ended"), Digest(who.AccessToken));

    /// <summary>What is kept of a secret: whoever reads a player's file can't play with it.</summary>
    internal static string Digest(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    private static bool Same(string a, string b) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(a), Encoding.UTF8.GetBytes(b));

    /// <summary>The second at which the player last asked for anything; after a restart of the realm it may be some hours earlier.</summary>
    /// <remarks>Others deal with a ruler who is away, so <see cref="SettledTo"/> tells nothing of him.</remarks>
    public long LastSeen
    {
        get => Math.Max(field, Own.Long(Seen));
        internal set
        {
            field = value;
            if (Math.Abs(value - Own.Long(Seen)) >= 6 * Hour) Own.Set(value, Seen);
        }
    }

    internal const string Seen = "lastSeen", Settled = "settled";

    /// <summary>The second up to which jobs and production are settled.</summary>
    internal long SettledTo
    {
        get => Own.Long(Settled);
        set => Own.Set(value, Settled);
    }
}
