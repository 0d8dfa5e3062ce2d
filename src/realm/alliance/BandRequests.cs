/*
 * Keeps a ruler's request in two places that share one line number: under "request" in his own
 * data, and as a line in his alliance's talk. Ask writes both and plans an event; when it falls
 * due, Send lets a near member answer through Goods or Troops. Players may be quicker: Help takes
 * what they send off both records, Note keeps that with the march, and Miss puts it back if the
 * march turns round. Code that changes the amounts in one record has to keep the other in step.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>A ruler asks his alliance for goods or troops, one thing at a time. A member who lives near sends them within two minutes.</summary>
internal sealed class BandRequests : IArea
{
    private const string Event = "request", Kept = "request", Sent = "sentGoods", Answer = "alc_rq_answer", Brings = "answers";
    private const string Home = "fromCityId", Asker = "fromUserId", X = "fromCityXCoord", Y = "fromCityYCoord";
    private const int Soonest = 60, Latest = 120, PartOfAnArmy = 4;
    private const long Most = 50_000;
    /// <summary>What members whom nobody plays spare for a ruler in a day, for each level of his highest castle.</summary>
    private const long Spared = 50_000;
    /// <summary>
    /// The three arrays run in parallel: the same index means the same good in the form, in the
    /// talk line and in the kept request. "r1", "resource1" and "a1" belong together, so an entry
    /// must be added to all three at the same place.
    /// </summary>
    private static readonly string[] asked = ["gold", "r1", "r2", "r3", "r4"], told = ["gold", "resource1", "resource2", "resource3", "resource4"],
        places = ["a0", "a1", "a2", "a3", "a4"];

    public void Open(Endpoints at)
    {
        at.Add("allianceRequest.php", Ask);
        at.AddEvent(Event, Send);
        // Nobody can help there any more.
        at.AddEnd(Ending.City, (turn, city, _) => Change(turn, Bands.Of(turn, city / Outgoing.CitiesOfARuler).Band, Home, city, (Home, 0)));
        // A city number of 0 closes a request, because IsOpen wants one above 0. The line itself
        // stays in the talk.
        at.AddEnd(Ending.Membership, (turn, ruler, band) => Change(turn, band, Asker, ruler, (Home, 0)));
    }

    /// <summary>His city stands somewhere else now: friends who answer its old requests send there.</summary>
    public static void Follow(Turn turn, City city) =>
        Change(turn, Bands.Of(turn, city.Player.Id).Band, Home, city.Id, (X, city.Entry.Int("a2")), (Y, city.Entry.Int("a3")));

    /// <summary>Changes all requests of a city or of a ruler, also for those who have read them.</summary>
    private static void Change(Turn turn, int band, string whose, int id, params (string Name, int Value)[] news)
    {
        // Talk.Above leaves out the number it is given, so -1 takes in every line. The key in
        // "whose" decides whether the id is matched against the city or the ruler.
        foreach (var (_, line) in Talk.Above(turn, Talk.Requests, band, -1).Where(line => line.Line.Int(whose) == id))
        {
            foreach (var (name, value) in news) line.Set(value, name);
            Talk.Change(turn, line);
        }
    }

    private static HashObject? Ask(Call call)
    {
        var (turn, player, form) = (Membership.Of(call).Turn, call.Player, call.Form);
        var kind = form.Int("requestType");
        if (form.Word("action") != "sent" || kind is not (Constant.AllianceRequestType.REINFORCE or Constant.AllianceRequestType.RESOURCE))
            throw new Refusal(Refusal.BadRequest, "Nobody can ask for that.");
        var city = player.City(form, "fromCityId");
        // Only one request can be open. It is cleared when Send runs, or by Help as soon as no
        // goods are missing.
        if (player.Own[Kept] != null) throw new Refusal(Constant.ErrorCode.AskedAlready, "Your friends are still at your last request.");
        // Negative amounts are refused one by one, so they can't offset others in the sum, and the
        // widening to long keeps the sum of five large amounts from overflowing. A request for
        // troops carries five zeros.
        var goods = kind == Constant.AllianceRequestType.RESOURCE
            ? asked
                .Select(field => form.Int(field) is >= 0 and var amount ? amount : throw new Refusal(Refusal.BadRequest, "That is less than nothing."))
                .Select(amount => (long)amount)
                .ToArray()
            : new long[asked.Length];
        if (kind == Constant.AllianceRequestType.RESOURCE && goods.Sum() == 0) throw new Refusal(Refusal.BadRequest, "That is nothing.");
        // The time sent along is the end of the running day, when Left starts afresh.
        if (kind == Constant.AllianceRequestType.RESOURCE && Left(turn, player) == 0)
            throw new Refusal(Refusal.NotBefore, "Your friends have nothing left to spare.", Text(player.Own.Long(Sent, "since") + Day));
        // This only tests for room with the friend whom chance picks now. Send draws again at its
        // own time, may get another one, and so Troops tests once more.
        if (kind == Constant.AllianceRequestType.REINFORCE && !HasRoom(turn, city, ArmyOf(turn, Friend(turn, player, city))))
            throw new Refusal(Constant.ErrorCode.EmbassyIsFull, "His embassy has no room for them.");
        // The number is foreseen from the newest line, so that the kept request and the talk line
        // agree. No other line may be put into the talk between here and Talk.Ask.
        var id = Talk.Newest(turn) + 1;
        player.Own[Kept] = Tree.Of(("city", city.Id), ("kind", kind), ("goods", goods), ("line", id));
        // Falls 60 to 119 seconds from now, as Chance.Below stays under its bound: a draw of 25
        // means 85 seconds.
        turn.Plan(Event, player.Id, turn.Now + Soonest + Chance.Below(Latest - Soonest, player.Id + turn.Now, 122));
        var line = Tree.Of(
            ("id", id), ("requestType", kind), (Home, city.Id),
            ("fromCityName", city.Entry.Text("a1")), (X, city.Entry.Int("a2")), (Y, city.Entry.Int("a3")),
            (Asker, player.Id), ("fromUserName", player.Name), ("requestTime", turn.Now),
            ("portraitname", ChatRealm.Face(turn, player.Id, Rulers.Find(turn, player.Id))),
            ("badge", player.Seed.Text("badge")));
        for (var good = 0; good < told.Length; good++) line.Set(goods[good], told[good]);
        Talk.Ask(turn, player.Id, line);
        return null;
    }

    /// <summary>A member sends what another one has asked for: that counts as help, and goods that he sends nobody else needs to send. What is missing stays asked for.</summary>
    /// <returns>What need not be sent any more; null when that changes nothing.</returns>
    public static HashObject? Help(Turn turn, Player helper, long id, int march, int ruler, long[] goods)
    {
        // Any march that is not a transport counts as one with troops.
        var kind = march == Constant.MarchType.TRANSPORT ? Constant.AllianceRequestType.RESOURCE : Constant.AllianceRequestType.REINFORCE;
        var line = Line(turn, helper.Id, id);
        if (line != null && line.Int(Asker) != ruler) throw MarchOrder.Misfit;        // his city has moved since, and another friend lives there
        if (ruler == helper.Id || line == null || line.Int("requestType") != kind) return null;
        // Stands before the goods are compared, so a transport counts as help even if it brings
        // nothing that is still missing.
        Deeds.Done(turn, helper, Deed.AllianceHelp, march);
        // How many troops are missing nobody says: he who would have come anyway comes as well.
        if (kind != Constant.AllianceRequestType.RESOURCE || Subtract(line, told, goods) is var brought && brought.Sum() == 0) return null;
        Talk.Change(turn, line);
        // The asker may have a newer request by now; his own record is touched only if it belongs
        // to this line. It is reduced by what was really taken off the line, not by all that the
        // helper sent.
        if (turn.Player(ruler) is { } asker && asker.Own.Long(Kept, "line") == id)
        {
            var missing = asker.Own[Kept]!["goods"]!;
            Subtract(missing, places, brought);
            if (missing.Children().All(good => good.Value.Long() == 0)) asker.Own.Remove(Kept);
        }
        // Has the same shape as the kept request in Ask, because Miss may put this very tree back
        // as the request.
        return Tree.Of(("city", line.Int(Home)), ("kind", kind), ("goods", brought), ("line", id));
    }

    /// <summary>Whether anything is still missing of what a line asks for, and can be sent.</summary>
    public static bool IsOpen(HashObject line) => line.Int(Home) > 0 && (line.Int("requestType") != Constant.AllianceRequestType.RESOURCE || told.Any(good => line.Long(good) > 0));

    /// <summary>
    /// Looks above id - 1, so the wanted line would be the first. If it is gone, the default tuple
    /// gives null.
    /// </summary>
    private static HashObject? Line(Turn turn, int ruler, long id) =>
        Talk.Above(turn, Talk.Requests, Bands.Of(turn, ruler).Band, id - 1).FirstOrDefault(line => line.Id == id).Line;

    /// <summary>Keeps with a march what it is to bring.</summary>
    public static void Note(Outgoing march, HashObject? taken)
    {
        if (taken != null) march.Record[Brings] = taken;
    }

    /// <summary>What a march was to bring is missing again when it turns back with it, unless something else is asked for by now.</summary>
    public static void Miss(Turn turn, Outgoing march)
    {
        if (march.Record[Brings] is not { } taken) return;
        // Removed before anything else is checked, so a second call for the same march can't add
        // the goods twice.
        march.Record.Remove(Brings);
        var isLoaded = Marches.Goods.Any(good => march.Record.Long(Marches.NameOf(good)) > 0);
        if (march.Status != Constant.MarchStatus.OUTBOUND || !isLoaded || turn.Player(march.Record.Int("toPlayerId")) is not { } asker) return;
        if (Line(turn, asker.Id, taken.Long("line")) is { } line)
        {
            // Pairs names and amounts by position, so the goods must still be in the order of the
            // arrays above.
            foreach (var (good, amount) in told.Zip(taken.Children("goods"))) line.Add(amount.Value.Long(), good);
            Talk.Change(turn, line);
        }
        // If 300 were asked for and this march took 200, the 100 left open grow to 300 again. If
        // the request has been closed meanwhile, the 200 become a new one that falls due in 60
        // seconds. If one for another line is open, it stays as it is.
        if (asker.Own[Kept] is not { } open)
        {
            asker.Own[Kept] = taken;
            turn.Plan(Event, asker.Id, turn.Now + Soonest);
        }
        else if (open.Long("line") == taken.Long("line"))
            foreach (var (good, amount) in taken.Children("goods")) open.Add(amount.Long(), "goods", good);
    }

    /// <summary>
    /// Lowers the missing amounts in place and returns what was taken off: 500 sent against 300
    /// missing takes 300 and leaves 0. Goods beyond the names are ignored, which lets Goods pass
    /// its longer array.
    /// </summary>
    private static long[] Subtract(HashObject missing, string[] names, long[] sent)
    {
        var taken = new long[names.Length];
        for (var good = 0; good < Math.Min(sent.Length, names.Length); good++)
        {
            taken[good] = Math.Min(sent[good], missing.Long(names[good]));
            missing.Add(-taken[good], names[good]);
        }
        return taken;
    }

    private static void Send(Turn turn, long id)
    {
        if (turn.Player((int)id) is not { } player || player.Own[Kept] is not { } request) return;
        // Cleared before anything can end the method, so the ruler may ask again even if the city
        // is gone or no friend is found.
        player.Own.Remove(Kept);
        if (!player.Cities.Contains(request.Int("city")) || Friend(turn, player, new(player, request.Int("city"))) is not { } friend) return;
        var city = new City(player, request.Int("city"));
        var text = request.Int("kind") == Constant.AllianceRequestType.RESOURCE
            ? Goods(turn, city, friend, request)
            : Troops(turn, city, friend);
        if (text != null)
            Talk.Put(turn, Talk.Members, Bands.Of(turn, player.Id).Band, Tree.Of(("from", friend.Id), ("text", text), ("time", turn.Now), ("kind", ""), ("extra", Answer)));
    }

    /// <summary>What he can still get in the day that began with the first goods.</summary>
    private static long Left(Turn turn, Player player)
    {
        // The day runs from the first goods, not from midnight. Once it is over the whole record
        // goes, and the sum starts at nothing.
        if (turn.Now - player.Own.Long(Sent, "since") >= Day) player.Own.Remove(Sent);
        // With a highest castle of 3 and 120,000 already sent, 150,000 - 120,000 = 30,000 are
        // left. The ruler needs at least one city, since Max fails on none; both callers have made
        // sure of one.
        return Math.Max(0, Spared * player.Cities.Max(city => player.City(city).CastleLevel) - player.Own.Long(Sent, "goods"));
    }

    private static string Goods(Turn turn, City city, Ruler friend, HashObject request)
    {
        var (goods, left, wanted) = (new long[8], Left(turn, city.Player), request["goods"]!);
        foreach (var good in Enumerable.Range(0, asked.Length))
        {
            // Earlier goods use up the allowance first: with 60,000 left, a wish for 50,000 gold
            // and 40,000 of the next good brings 50,000 and 10,000.
            goods[good] = Math.Min(Math.Min(Most, left), wanted.Long("a" + Text(good)));
            left -= goods[good];
            city.Give(good, goods[good]);
        }
        // Takes the delivery off the talk line as well; what remains there can still be sent by
        // other members.
        if (Line(turn, city.Player.Id, request.Long("line")) is { } line)
        {
            Subtract(line, told, goods);
            Talk.Change(turn, line);
        }
        // Set only for the first goods of a day. Left has dropped an old record by now, and Make
        // below would create one without a start.
        if (!city.Player.Own.Contains(Sent)) city.Player.Own.Set(turn.Now, Sent, "since");
        city.Player.Own.Make(Sent).Add(goods.Sum(), "goods");
        var home = friend.Places[0];
        Reports.Brought(turn, Constant.MarchType.TRANSPORT,
            new(friend.Id, home.City, home.X, home.Y, new Dictionary<int, long>(), 0, []),
            Land.At(turn, city.Entry.Int("a2"), city.Entry.Int("a3")), new(goods, new Dictionary<int, long>()));
        // Finds why something fell short. A good that stopped below 50,000 ran into the day's
        // allowance; if all short ones reached 50,000, the limit for each kind held them back, as
        // with 80,000 wanted and plenty left.
        var missing = Enumerable.Range(0, asked.Length).Where(good => goods[good] < wanted.Long("a" + Text(good))).ToList();
        return string.Create(CultureInfo.InvariantCulture, $"{city.Player.Name}, my carts have brought you {goods.Sum():N0} goods. ")
            + (missing.Count == 0 ? "Use them well!"
                : missing.Exists(good => goods[good] < Most) ? "That was all that I can spare today."
                : string.Create(CultureInfo.InvariantCulture, $"More than {Most:N0} of a kind I can't send at once."));
    }

    private static bool HasRoom(Turn turn, City city, IReadOnlyDictionary<int, long> army) =>
        Guests.HaveRoom(turn, Land.At(turn, city.Entry.Int("a2"), city.Entry.Int("a3")), army);

    /// <summary>Whom a member sends; nobody when there is none.</summary>
    private static Dictionary<int, long> ArmyOf(Turn turn, Ruler? friend) => friend == null ? []
        : Neighbours.Troops(turn, friend).Where(troop => troop.Value >= PartOfAnArmy).ToDictionary(troop => troop.Key, troop => troop.Value / PartOfAnArmy);

    private static string? Troops(Turn turn, City city, Ruler friend)
    {
        // A quarter of each kind, rounded down, without kinds of fewer than four: 10 men give 2, 3
        // give none.
        var army = ArmyOf(turn, friend);
        if (!HasRoom(turn, city, army)) return $"{city.Player.Name}, your embassy has no room for my men.";
        // Without a march there is no text, and Send then says nothing in the talk.
        return Visitor.Send(turn, friend, Constant.MarchType.REINFORCE, city.Entry.Int("a2"), city.Entry.Int("a3"), army) == null ? null
            : string.Create(CultureInfo.InvariantCulture, $"{city.Player.Name}, {army.Values.Sum():N0} of mine are on their way to your walls.");
    }

    /// <summary>Chooses by chance one of the few members who live nearest.</summary>
    private static Ruler? Friend(Turn turn, Player player, City city)
    {
        // Distance is the larger of the two offsets, measured from a friend's first place: 10
        // across and 3 down is 10. Rulers without places are left out, which Goods relies on when
        // it reads the first one.
        var (x, y) = (city.Entry.Int("a2"), city.Entry.Int("a3"));
        var near = Answers.Talkers(turn, Bands.Of(turn, player.Id).Band)
            .Select(member => Rulers.Find(turn, member)).OfType<Ruler>()
            .Where(friend => friend.Places.Count > 0)
            .OrderBy(friend => Math.Max(Math.Abs(friend.Places[0].X - x), Math.Abs(friend.Places[0].Y - y)))
            .Take(5)
            .ToList();
        // The time is part of the draw, so a later request may go to another of the five.
        return near.Count == 0 ? null : near[Chance.Below(near.Count, player.Id + turn.Now, 123)];
    }
}
