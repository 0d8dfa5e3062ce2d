namespace Highmarch.Realm;

/// <summary>What the state of every player holds alike: switches, limits and the way to the push socket. It is not kept with the player.</summary>
internal sealed class SharedSeed : IArea
{
    /// <summary>Whether rulers have ranks with benefits.</summary>
    public const int VipOpened = 1;
    /// <summary>How much of any other resource one carmot counts for when gems are reckoned.</summary>
    public const int CarmotWorth = 1;

    public void Open(Endpoints at)
    {
        at.AddSignUp((call, reply) =>
        {
            if (call.Turn.Player(reply.Int("tvuid")) is { PushToken: "" } player) player.PushToken = Passwords.Token();
        });
        at.AddSeed(Add);
    }

    private static void Add(Call call, HashObject seed)
    {
        seed["newSocket"] = Tree.Of(
            ("active", "1"), ("ip", call.Realm.Address.Host), ("port", call.Realm.SocketPort), ("token", call.Player.PushToken),
            ("heartbeatinterval", 30), ("heartbeatcount", 3), ("reconnectinterval", 10), ("reconnectcount", 3));
        AddSettings(seed);
    }

    /// <summary>A player's state together with the settings that the rules read from it. Only to be read.</summary>
    public static HashObject With(HashObject state)
    {
        var seed = new HashObject();
        foreach (var (key, node) in state) seed[key] = node;
        AddSettings(seed);
        return seed;
    }

    private static void AddSettings(HashObject seed)
    {
        // Other areas add to this node before or after.
        seed.Make("serverSetting").Complete(Tree.Of(
            ("gearMaxLevel", ForgeRealm.HighestLevel), ("gearMaxTier", ForgeRealm.HighestTier), ("gearFteControl", 0), ("isPvpServer", false),
            ("healTime", Tree.Of(("base", 1), ("a1", 0), ("a2", 0), ("a3", 0)))));
        foreach (var (key, value) in Settings) seed[key] = new HashObject(value);
    }

    private static readonly (string Key, object Value)[] Settings =
    [
        ("gemCostMsgNum", 50),            // dearer deals are asked about first
        ("directbuyType", 1), ("r7togem", CarmotWorth),
        ("prestige", 1), ("maxNameLength", 15), ("trianRefundTroopRate", "1:2"),
        ("isNewplayer", 1), ("vipOpened", VipOpened),
    ];
}
