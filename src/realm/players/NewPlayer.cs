using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Everything that a new ruler, and a new city, starts with.</summary>
internal static class NewPlayer
{
    private const long Protection = Week;
    private static readonly string[] Short =
    [
        "outgoing_marches", "training_queue", "fortify_queue", "hospital_data",
        "hospital_queue", "selective_defense", "selective_defense_queue"
    ];

    /// <summary>Words in capitals are replaced. Where the client merges news into a node, it must stand here from the start.</summary>
    private const string Ruler = """
        {
          "fte": {"completed": true, "step": 9999, "useNewFte": 0},
          "player": {
            "userId": ID, "worldId": WORLD, "name": "NAME", "title": 1, "might": 0, "allianceId": 0,
            "gems": 500, "shadowGems": 0, "worldGems": 0, "datejoinUnixTime": NOW,
            "beginnerProtectionExpireUnixTime": PROTECTED, "truceExpireUnixTime": 0
          },
          "players": {"uID": {"n": "NAME"}},
          "xp": {"xp": 0, "lvl": 1, "nextlvlxp": 99},
          "vip": {"vipLevel": 0, "vipBuff": 0, "vipBuffExpireTime": 0},
          "bonus": {
            "bC1000": {"bT1001": 0}, "bC1100": {"bT1101": 0}, "bC1200": {"bT1201": 0}, "bC1300": {"bT1301": 0},
            "bC1400": {"bT1401": 0}, "bC1700": {"bT1701": 0}, "bC3400": {"bT3401": 0}
          },
          "items": {"i1": 5, "i3": 2, "i9": 1},
          "queue_atkinc": {}
        }
        """;

    /// <summary>A city's part of each node that holds one child for each city.</summary>
    private const string City = """
        {
          "buildings": {"pos0": ["0", "1", "0", "CITY1"], "pos2": ["11", "1", "2", "CITY2"]},
          "queue_con": [],
          "resources": {
            "rec1": [36000000, 360000000, 1000, 0], "rec2": [36000000, 360000000, 1000, 0],
            "rec3": [36000000, 360000000, 500, 0], "rec4": [36000000, 360000000, 500, 0], "rec7": [0, 360000000, 0, 0]
          },
          "citystats": {"gold": [5000, 10], "pop": [50, 50, 100, 0], "gate": "0"},
          "queue_tch": [], "queue_technology": [], "units": {}, "training_queue": {}, "fortifications": {}, "fortify_queue": {},
          "hospital_data": {}, "hospital_queue": {}, "selective_defense": {}, "selective_defense_queue": {},
          "wilderness": {}, "outgoing_marches": {}, "knights": {},
          "leaders": {
            "politicsKnightId": 0, "combatKnightId": 0, "intelligenceKnightId": 0, "defenseKnightId": 0, "resourcefulnessKnightId": 0
          }
        }
        """;

    public static void Make(Turn turn, Player player)
    {
        var (id, seed) = (player.Id, player.Seed);
        seed.Remove("player");
        var (x, y) = Clearings.Free(turn);
        AddCity(seed, id, 1, "Home", x, y);
        Complete(turn.Realm, seed, id);
        Strengthen(turn.Realm.Tables, seed, id, 1);
        Land.Settle(turn, x, y, id * 100 + 1);
    }

    /// <summary>Adds what a state lacks: all of a new one, and what has been added to the game since an older one was saved.</summary>
    public static void Complete(Realm realm, HashObject seed, int player)
    {
        var ruler = Read(Ruler, ("ID", player), ("WORLD", realm.Number), ("NOW", realm.Now), ("PROTECTED", realm.Now + Protection),
            ("NAME", Rulers.FirstName(player)));
        AddMissing(seed, ruler);
        foreach (var city in seed.CityIds())
        {
            foreach (var (node, part) in Read(City, ("CITY", city))) AddMissing(seed.Make(node), Tree.Of((Key(node, city), part)));
            if (!seed.Children("gateCoolTime").Any(gate => gate.Value.Int("cityId") == city))
                seed.Make("gateCoolTime").Push(Tree.Of(("cityId", city), ("tkGateTime", 0)));
        }
        BuildingIds.Shorten(seed);
        KnownKinds.Complete(realm.Tables, seed);
        foreach (var complete in realm.Endpoints.States) complete(realm.Tables, seed);
    }

    /// <summary>Adds a city to a player's state. The order is 1 for the main city, up to 5.</summary>
    public static void Found(Turn turn, Player player, int order, string name, int x, int y)
    {
        Land.Settle(turn, x, y, player.Id * 100 + order);
        AddCity(player.Seed, player.Id, order, name, x, y);
        Complete(turn.Realm, player.Seed, player.Id);
        Strengthen(turn.Realm.Tables, player.Seed, player.Id, order);
    }

    /// <summary>The first buildings of a city are part of its ruler's might, as all later ones.</summary>
    private static void Strengthen(Tables tables, HashObject seed, int player, int order)
    {
        foreach (var (_, slot) in seed.Children("buildings", Key("buildings", player * 100 + order)))
            seed.Add(Construction.Might(tables.Get<GDS_Building>(), slot.Int("a0"), 0, slot.Int("a1")), "player", "might");
    }

    /// <summary>What a ruler leaves behind makes him mighty no more.</summary>
    private static void Weaken(Tables tables, City left)
    {
        var (seed, army) = (left.Player.Seed, new Army(tables, left));
        var troops = TroopCounts.Read(seed.At("units", left.Key), "unt").Concat(TroopCounts.Read(seed.At("fortifications", left.Key), "fort"));
        foreach (var (kind, count) in troops.Concat(DefenceRealm.Away(left)).ToList()) army.Fall(kind, count);
        foreach (var (_, there) in left.Buildings.Children()) Construction.Weaken(tables.Get<GDS_Building>(), seed, there);
    }

    /// <summary>Takes a city, and all that it holds, out of a player's state.</summary>
    public static void Leave(Turn turn, City left)
    {
        var (seed, city) = (left.Player.Seed, left.Id);
        Endings.Tell(turn, Ending.City, city);
        Weaken(turn.Realm.Tables, left);
        Land.Settle(turn, left.Entry.Int("a2"), left.Entry.Int("a3"), 0);
        Rations.Leave(left);
        DefenceRealm.Forget(left);
        seed["cities"]!.RemoveElement(entry => entry.Int("a0") == city);
        seed["gateCoolTime"]!.RemoveElement(entry => entry.Int("cityId") == city);
        foreach (var (node, _) in Read(City, ("CITY", city))) seed[node]?.Remove(Key(node, city));
    }

    private static void AddCity(HashObject seed, int player, int order, string name, int x, int y) =>
        seed.Make("cities").Push(new object[] { player * 100 + order, name, x, y, Terrain.Province(x, y), 0, order });

    private static void AddMissing(HashObject to, HashObject from)
    {
        foreach (var (name, node) in from)
            if (!to.Contains(name)) to[name] = node;
    }

    /// <summary>The client looks for "c101" in some nodes, for "city101" in all others.</summary>
    private static string Key(string node, int city) => (Short.Contains(node) ? "c" : "city") + city.ToString(CultureInfo.InvariantCulture);

    private static HashObject Read(string state, params ReadOnlySpan<(string Word, object Value)> values)
    {
        foreach (var (word, value) in values)
            state = state.Replace(word, Convert.ToString(value, CultureInfo.InvariantCulture), StringComparison.Ordinal);
        return JSONParse.ParseStatic(state)!;
    }
}
