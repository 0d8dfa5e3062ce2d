namespace Highmarch.Realm;

/// <summary>All that a ruler takes along into another world.</summary>
internal sealed record Household(HashObject All)
{
    /// <summary>
    /// In the ruler's own things: the world to which he went, until he comes back; and that his worlds are about to become one,
    /// so that he gives no orders here.
    /// </summary>
    public const string Left = "left", Leaving = "leaving";
    /// <summary>In the things of who plays here again in a young city: where his household lives, and until when it could take part in what it left.</summary>
    private const string Elsewhere = "elsewhere", To = "to", Until = "until";
    /// <summary>A file for each ruler whose household has left this world and is not yet in the other one.</summary>
    private const string Road = "road/";

    /// <summary>
    /// What stays in each world when a ruler moves: who he is, the places that he has marked, his letters, reports and what he has heard, which are counted on there,
    /// the name that those bear which he wrote there, and what he has scored in its wars, which is paid there when the season ends. All else goes with him.
    /// </summary>
    private static readonly string[] Person =
        ["device", "account", "token", "ended", "numbers", "mail", "world", Player.Settled, BookmarkRealm.Marks, BookmarkRealm.LastId,
        ReportShelf.NewestNumber, ReportShelf.NewestWarNumber, ReportCause.Node, ChatRealm.Listened,
        Player.Seen, Merges.Done, Moves.Arrived, Dismissal.Kept, Rulers.Former, RulerScores.Kept];
    private static readonly string[] Files = ["gear/", "relics/", Ledger.Folder];
    /// <summary>Events of his own that are still to come: a prize, an answer.</summary>
    private static readonly string[] Events = ["mist", "request"];

    internal HashObject Seed => All["seed"]!;
    internal HashObject Own => All["own"]!;

    /// <summary>Whether the ruler can't go yet, because others march with him, or he would lose what he has won in a war.</summary>
    public static bool IsBound(Turn turn, Player ruler) =>
        Outgoing.All(ruler).Any(march => Rallies.Is(march.Type) && !march.GoesHome) || War.IsIn(turn, ruler.Id, War.BandOf(turn, ruler));

    /// <summary>Whether the ruler lives in another world now. Who sits here for him hears and reads nothing.</summary>
    public static bool HasMoved(Turn turn, int ruler) => turn.Realm.Players.Find(ruler)?.Own.Contains(Left) == true;

    /// <summary>The world to which the ruler's household went from here; 0 for none.</summary>
    public static int NextWorld(Turn turn, int ruler) =>
        turn.Realm.Players.Find(ruler)?.Own is not { } own ? 0 : own.Contains(Left) ? own.Int(Left) : own.Int(Elsewhere, To);

    /// <summary>Whether what he wins in a round that began then was won by a household that lives elsewhere now.</summary>
    public static bool LeftSince(Turn turn, int ruler, long began) => turn.Realm.Players.Find(ruler)?.Own.Long(Elsewhere, Until) > began;

    /// <summary>He plays here again, though his household lives elsewhere.</summary>
    public static void Return(Turn turn, Player player)
    {
        if (player.Own.Int(Left) is > 0 and var to) player.Own[Elsewhere] = Tree.Of((To, to), (Until, turn.Now));
        player.Own.Remove(Left);
    }

    /// <summary>Refuses words to a ruler who has moved away: they would lie here for good.</summary>
    public static void CheckIsHere(Turn turn, int ruler)
    {
        if (HasMoved(turn, ruler)) throw new Refusal(Constant.ErrorCode.LivesElsewhere, "He has moved to another world.");
    }

    /// <summary>
    /// From now on a ruler gives no orders here until he signs up again, even if the realm dies and starts anew in between:
    /// he could spend here what another ruler of his gets.
    /// </summary>
    public static void Close(Player ruler) => ruler.Own.Set(1, Leaving);

    /// <summary>
    /// A household leaves this world in one turn, and a young city stands in its place: nobody finds here what is elsewhere as well. Until the other world has
    /// it, it waits in a file, whatever fails between.
    /// </summary>
    public static void Leave(Turn turn, Player ruler, int to)
    {
        turn.File(Road + Text(ruler.Id))["all"] = Pack(turn, ruler).All;
        BeginAnew(turn, ruler, to);
    }

    /// <summary>The household that has left this world, until it is known to have arrived; null for none.</summary>
    public static Household? OnTheRoad(Turn turn, int person) => turn.Realm.Files[Road + Text(person)].Tree["all"] is { } all ? new(Whole(all)) : null;

    /// <summary>The other world has it: nothing waits here any more.</summary>
    public static void Forget(Turn turn, int person) => turn.File(Road + Text(person)).Remove("all");

    /// <summary>All armies are called home, he takes leave of his alliance, and what his letters hold is his.</summary>
    public static Household Pack(Turn turn, Player ruler)
    {
        Dismissal.Note(turn, ruler);
        Ledger.Renew(turn, ruler);      // he may come back from a long way only now
        foreach (var march in Outgoing.All(ruler).ToList())
        {
            if (march.Status == Constant.MarchStatus.OUTBOUND && !Surveys.IsOn(march)) InVain.GiveBack(march);
            Marches.Home(turn, march.Id);
            if (Outgoing.Of(ruler, march.Id) is { } army) Marches.ComeHome(turn, army);
        }
        foreach (var city in ruler.Cities) ScoutRealm.CallOff(turn, ruler.City(city));
        if (Bands.Of(turn, ruler.Id).Band > 0)
        {
            var points = Gifts.Saved(ruler, turn.Now);
            Bands.Join(turn, ruler.Id, 0);
            Gifts.Earn(ruler, points);
        }
        Mail.ClaimAll(turn, ruler);
        Notices.Forget(ruler, Constant.ErrorCode.WorldsAreOne);
        var all = Tree.Of(("seed", Whole(ruler.Seed)), ("own", Whole(ruler.Own)), (Feats.Kept, Whole(turn.File(Feats.Kept)[Text(ruler.Id)] ?? new())));
        foreach (var file in Files) all[file] = Whole(turn.File(file + Text(ruler.Id)));
        foreach (var kind in Events) all.Set(turn.Realm.Events.DueOf(kind, ruler.Id), kind);
        return new(all);
    }

    /// <summary>A ruler whom he had there already is set aside. Wild land goes back to whom it belonged.</summary>
    public Player Settle(Turn turn, int person) => Copy().Enter(turn, person);

    /// <summary>What is carried over changes on its arrival. Should that be taken back and tried again, it begins with the same.</summary>
    private Household Copy() => new(Whole(All));

    private Player Enter(Turn turn, int person)
    {
        Holdings.Began(turn);       // the land takes over the cities that are here, not those that come now
        var player = turn.Player(person);
        if (player == null) player = Worlds.Add(turn, person);
        else
        {
            Ledger.CallIn(turn, player);        // while he has his cities
            var aside = turn.File("aside/" + Text(person));
            (aside["seed"], aside["own"]) = (Whole(player.Seed), Whole(player.Own));
            LeaveAll(turn, player);
            Ledger.Deliver(turn, player, all: true);        // his letters there stay his
            Rulers.Remember(player, player.Name);           // and who has got some from him there finds him
        }
        Own.Remove(Merges.Plan);
        Own.Remove(Elsewhere);
        Ignores.ForgetNeighbours(Own);
        foreach (var key in Person.Where(key => key != Player.Settled))         // his fields have gone on yielding while he was between two worlds
        {
            Own.Remove(key);
            if (player.Own[key] is { } mine) Own[key] = mine;
        }
        foreach (var start in turn.Realm.Endpoints.Starts.Where(start => start.Again)) Own[Beginnings.Given]?.Remove(start.Name);
        (player.File.Tree["seed"], player.File.Tree["own"]) = (Seed, Own);
        foreach (var (_, tiles) in Seed.Children("wilderness"))
            foreach (var tile in tiles.Keys.ToList()) tiles.Remove(tile);
        foreach (var (_, city) in Seed.Children("cities"))
        {
            var (x, y) = Clearings.Free(turn);
            city.Set(x, "a2");
            city.Set(y, "a3");
            city.Set(Terrain.Province(x, y), "a4");
            Land.Settle(turn, x, y, city.Int("a0"));
            Incoming.ForgetAll(player, city.Int("a0"));
        }
        foreach (var file in Files)
        {
            var there = turn.File(file + Text(person));
            foreach (var key in there.Keys.ToList()) there.Remove(key);
            foreach (var (key, thing) in All.Children(file)) there[key] = thing;
        }
        foreach (var kind in Events) turn.Plan(kind, person, All.Long(kind));
        turn.File(Feats.Kept)[Text(person)] = All[Feats.Kept] ?? new();
        Seed.Set(turn.Realm.Number, "player", "worldId");
        // Letters go by the name. Whoever has it here keeps it, and the newcomer can choose another.
        if (Rulers.HasAnother(turn, player.Name, person)) FaceRealm.Name(player, Rulers.FirstName(person));
        player.GiveItem(Constant.ItemId.RulerName, 1);
        NewPlayer.Complete(turn.Realm, Seed, person);
        News.Forget(player);
        return player;
    }

    /// <summary>Should he ever come back from that world, a young city waits for him.</summary>
    public static void BeginAnew(Turn turn, Player player, int to)
    {
        var name = player.Name;
        Clear(turn, player, Person);
        NewPlayer.Make(turn, player);
        player.Own.Set(to, Left);
        Rulers.Remember(player, name);        // who writes to him reads that he has moved, not that nobody is called so
    }

    /// <summary>Somebody else gets the place of a ruler who has done nothing with it. What others have written to that one isn't for him.</summary>
    public static Player Vacate(Turn turn, Player player, Identity next)
    {
        foreach (var folder in (ReadOnlySpan<string>)["mail/", "talk/", "reports/", "aside/"]) turn.File(folder + Text(player.Id)).Table = new();
        Clear(turn, player, []);
        player.Own.Set(Player.Digest(next.MobileId), "device");
        (player.SettledTo, player.LastSeen) = (turn.Now, turn.Now);
        return player;
    }

    private static void Clear(Turn turn, Player player, string[] kept)
    {
        LeaveAll(turn, player);
        var (id, own) = (player.Id, player.Own);
        foreach (var key in player.Seed.Keys.ToList()) player.Seed.Remove(key);
        foreach (var key in own.Keys.Except(kept).ToList()) own.Remove(key);
        foreach (var file in Files)
        {
            var things = turn.File(file + Text(id));
            foreach (var key in things.Keys.ToList()) things.Remove(key);
        }
        foreach (var kind in Events) turn.Plan(kind, id, 0);
        turn.File(Feats.Kept).Remove(Text(id));
        player.Seed.Set(id, "player", "userId");
        News.Forget(player);
    }

    private static void LeaveAll(Turn turn, Player player)
    {
        Dismissal.Note(turn, player);
        if (Bands.Of(turn, player.Id).Band > 0) Bands.Join(turn, player.Id, 0);
        foreach (var city in player.Cities.ToList()) NewPlayer.Leave(turn, player.City(city));
    }

    /// <summary>A copy of a node. Nothing in it belongs to the old tree, which changes soon.</summary>
    private static HashObject Whole(HashObject node)
    {
        var copy = new HashObject(node.Value);
        foreach (var (name, child) in node) copy[name] = Whole(child);
        return copy;
    }
}
