using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm;

/// <summary>A march leaves: all that it takes is there, or nothing is taken.</summary>
internal static class MarchOrder
{
    /// <summary>In a march's record: it attacks another ruler, alone or with others.</summary>
    public const string BreaksPeace = "breaksPeace";

    public static Refusal Misfit => new(Constant.ErrorCode.WrongTarget, "Your troops can't do that there.");

    public static HashObject Send(Call call)
    {
        var (form, city) = (call.Form, call.Player.City(call.Form));
        var (type, x, y, id) = (form.Int("type"), form.Int("xcoord"), form.Int("ycoord"), form.Int("mid"));
        if (!Terrain.Has(x, y)) throw new Refusal(Refusal.BadRequest, "There is no such tile.");
        var target = Land.At(call.Turn, x, y);
        var (fromX, fromY, troops) = (city.Entry.Int("a2"), city.Entry.Int("a3"), TroopJobs.Chosen(form));
        var party = new Party(call.Player.Id, city.Id, fromX, fromY, troops.ToDictionary(troop => troop.Id, troop => troop.Count), 0, [], id);
        var host = Marches.HostOf(call.Turn, type, party, target) ?? throw (Errands.MissesFriend(call.Turn, type, party, target) ? Membership.Parted(call) : Misfit);
        var breaksPeace = target.Ruler > 0 && host.BreaksPeace(type);
        // He has seen nobody there, or somebody else, and was not asked about his own peace; or a city, and only the wild land below it is left.
        if (form.Int("owner", target.Ruler) is var seen && seen != target.Ruler && (breaksPeace || seen > 0 || type == MarchType.ATTACK)) throw Misfit;
        // Nor does anybody who comes for the great beast or the robbers want the land on which they have been, or who comes for land those robbers.
        var robbers = RobberHost.LivesOn(target);
        if (form.Int("beast", robbers ? 1 : 0) != 0 ? target.Boss == 0 && !robbers : robbers) throw Misfit;
        if (breaksPeace && Rulers.IsProtected(call.Turn, target)) throw new Refusal(Constant.ErrorCode.Protected, "Its ruler is under protection.");
        Departure.CheckPlace(call.Turn, city, id);

        var (items, everybody) = (TakeItems(call), type == MarchType.REASSIGN ? form.Int("itemCount", 0) : 0);
        call.Player.SpendItem(MarchItems.Everybody, everybody);
        var bonuses = new Bonuses(call.Realm.Tables, city, call.Now);
        var leader = Errands.Carries(type) ? null : call.Player.Seed.At("knights", city.Key, "knt" + Text(form.Int("kid", 0)));
        var flames = MarchHeroes.Room(call.Realm.Tables, city, call.Now);
        var heroes = Errands.Carries(type) ? [] : MarchHeroes.Take(call, city, id);
        var followers = leader == null ? 0 : GearStore.Of(call.Turn, call.Player).Followers(leader);
        var (size, own) = (troops.Sum(troop => troop.Count), bonuses.MarchRoom + followers + flames);
        var room = own + items.Sum(item => (long)item.Room) + MarchItems.RoomOfEverybody * Math.Max(0, everybody);
        if (size > room) throw new Refusal(Constant.ErrorCode.TooManyTroops, $"{room} can march together.");
        everybody = LeaveSpareRoom(call.Player, size - own, items, everybody);
        var army = new Army(call.Realm.Tables, city);
        foreach (var (kind, count) in troops) army.Send(kind, count);
        var knight = Errands.Carries(type) ? 0 : Departure.TakeKnight(city, form.Int("kid", 0));
        var goods = Errands.Carries(type) ? Errands.Load(call, city, target, troops, bonuses) : [];

        party = party with { Knight = knight, Heroes = heroes };
        var speed = Departure.Speed(call.Turn, city, type, party, items, target);
        var seconds = host.Send(call.Turn, type, party, target, MarchRules.Time(fromX, fromY, x, y, speed));
        var march = Departure.Begin(call.Turn, city, type, party, target, goods, seconds);
        call.Turn.Plan(Marches.Event, id, call.Now + seconds);
        if (form.Int("alRequestId", 0) is > 0 and var request && type is MarchType.TRANSPORT or MarchType.REINFORCE)
            BandRequests.Note(march, BandRequests.Help(call.Turn, call.Player, request, type, target.Ruler, goods));
        var taken = string.Join(',', items.Select(item => item.Id));
        if (taken.Length > 0) march.Record.Set(taken, "buffItems");
        if (everybody > 0) march.Record.Set(everybody, InVain.Everybody);
        if (breaksPeace) march.Record.Set(1, BreaksPeace);
        host.Begin(call, party, target);
        breaksPeace = march.Record.Int(BreaksPeace) == 1;
        // All who are in a rally keep their peace until it sets out, for it may be called off.
        var endsPeace = breaksPeace && !Rallies.Is(type) && EndPeace(call.Turn, call.Player);
        return Tree.Of(
            ("marchId", id), ("marchState", march.Status), ("resmicrotime", call.Now), ("initTS", call.Now), ("eta", march.Arrival), ("rallyId", march.Record.Int("rallyId")),
            ("tileId", Terrain.Number(x, y)), ("tileType", target.Kind), ("tileLevel", target.Level),
            ("userHeroIds", heroes), ("buffItems", taken), ("itemCount", everybody > 0 ? everybody : null),
            (BreaksPeace, breaksPeace ? 1 : null), ("needCancelPeace", endsPeace));
    }

    /// <summary>Ends the player's own truce, and his protection as a new ruler, because he attacks another one.</summary>
    internal static bool EndPeace(Turn turn, Player player)
    {
        if (!Rulers.IsProtected(turn, player.Id)) return false;
        foreach (var end in Rulers.Protections) player.Seed.Set(0, "player", end);
        Raids.Return(turn, player.Id);
        turn.Map.Changed(player.Id);
        return true;
    }

    /// <summary>Each kind helps once, and some don't go with another.</summary>
    private static List<MarchItem> TakeItems(Call call) => TakeItems(call.Player, call.Form.List("buffItems", MarchItems.Count));

    internal static List<MarchItem> TakeItems(Player player, IReadOnlyList<int> chosen)
    {
        var items = chosen.Select(item => MarchItems.Find(item) ?? throw new Refusal(Refusal.BadRequest, "This item helps no march.")).ToList();
        if (items.Exists(item => items.Count(other => other.Id == item.Id || other.Id == item.Rival) > 1)) throw new Refusal(Refusal.BadRequest, "These items don't go together.");
        foreach (var item in items) player.SpendItem(item.Id);
        return items;
    }

    /// <summary>Items that only make room stay in the bag when the army fits without them.</summary>
    /// <param name="missing">For so many there is no room without items.</param>
    /// <returns>How many of those that let everybody come are needed.</returns>
    internal static int LeaveSpareRoom(Player player, long missing, List<MarchItem> items, int everybody = 0)
    {
        var rest = Math.Max(0, missing - items.Sum(item => (long)item.Room));
        var needed = (int)((rest + MarchItems.RoomOfEverybody - 1) / MarchItems.RoomOfEverybody);
        if (everybody > needed) player.GiveItem(MarchItems.Everybody, everybody - needed);
        if (missing > needed * MarchItems.RoomOfEverybody) return needed;
        foreach (var item in items.Where(item => item.Room > 0)) player.GiveItem(item.Id, 1);
        items.RemoveAll(item => item.Room > 0);
        return needed;
    }
}
