namespace Highmarch.Realm;

/// <summary>What training troops and building defences have in common: orders, and how they end.</summary>
internal abstract class DrillRealm(string queue, string letter, string placeField) : IArea
{
    /// <summary>The only item that may go with an order.</summary>
    private const int Recruits = Constant.ItemId.Recruits;

    public abstract void Open(Endpoints at);

    /// <summary>Refuses what there is no room for; tells the seconds that the order takes.</summary>
    protected abstract int Plan(Call call, City city, int type, long count);

    /// <summary>How many troops come out of an order that has ended.</summary>
    protected virtual long Made(HashObject order) => order.Long("quant");

    protected Drill Of(City city) => new(city, queue, letter);

    protected void OpenJobs(Endpoints at, string hurry, int gemKind)
    {
        at.Add(hurry, call =>
        {
            var drill = Of(call.Player.City(call.Form));
            var order = drill.Order(call.Form.Int(placeField));
            return Moved(call, drill.Hurry(order, Hourglass.Use(call.Player, call.Form.Int("iid")), call.Now));
        });
        at.AddQueue(Running, order => order.Order.Long("eta"), (turn, _, order) => End(turn, order));
        at.AddGemFinish(gemKind, call => Left(Of(call.Player.City(call.Form)).Running, call.Now), call =>
        {
            var city = call.Player.City(call.Form);
            var order = Of(city).Running!;
            var waits = order.Long("ticker") > call.Now;
            Of(city).Hurry(order, Left(order, call.Now)!.Value, call.Now);
            if (!waits) End(call.Turn, (city, order));
        });
    }

    /// <summary>Takes what an order costs and puts it behind the others. Returns its place.</summary>
    protected HashObject Begin(Call call, City city)
    {
        var (form, tables) = (call.Form, call.Realm.Tables);
        var (type, count) = (form.Int("type"), form.Count("quant"));
        var table = tables.Get<GDS_Troop>();
        if (table.GetItemById(type) is not { } row || row.TRAINABLE == 0 || !BuildRules.AllowsCity(row.CITY, city.Order))
            throw new Refusal(Refusal.BadRequest, "This city can't make them.");
        Needs.Check(city, table.GetRequirementData("", type));
        var place = Of(city).FreePlace(form.Int(placeField), type, count);
        var seconds = Plan(call, city, type, count);

        var seed = SharedSeed.With(city.Player.Seed);
        var reduction = new Bonuses(tables, city, call.Now).TrainingSaved;
        var paid = new HashObject();
        foreach (var resource in TroopRules.Resources)
        {
            var amount = TroopRules.Cost(table, seed, type, resource, reduction) * count;
            city.Spend(resource, amount);
            if (amount > 0) paid["a" + Text(resource)] = new(amount);
        }
        city.Spend(City.Population, row.Population * count);
        foreach (var (used, each) in TroopRules.Troops(table, seed, type)) new Army(tables, city).Take(used, each * count);
        foreach (var (item, each) in TroopRules.Items(table, type)) city.Player.SpendItem(item, each * count);
        if (form.Int("items", 0) is not 0 and var extra)
        {
            if (extra != Recruits) throw new Refusal(Refusal.BadRequest, $"Item {extra} goes with no order.");
            city.Player.SpendItem(extra);
        }
        city.Player.Own.Set(paid, "paid", queue, city.Key, place.Text("id"));
        Of(city).Add(place, type, count, seconds, call.Now);
        return place;
    }

    /// <summary>Half of what was paid comes back, and some of the troops that were used up; people and items do not.</summary>
    protected HashObject Cancel(Call call, string field)
    {
        var city = call.Player.City(call.Form, "cityId");
        var order = Of(city).Order(call.Form.Int(field));
        foreach (var (resource, amount) in call.Player.Own.Children("paid", queue, city.Key, order.Text("id")))
            city.Give(_Global.INT32(resource[1..]), TroopRules.Refund(amount.Long()));
        var refund = TroopRules.TroopRefund(call.Realm.Tables.Get<GDS_Troop>(), SharedSeed.With(city.Player.Seed), order.Int("type"), order.Long("quant"));
        foreach (var (used, count) in refund) new Army(call.Realm.Tables, city).Add(used, count);
        return Moved(call, Of(city).Stop(order, call.Now));
    }

    /// <summary>The client moves its own chain by as many seconds, whenever the answer reaches it.</summary>
    private static HashObject Moved(Call call, long seconds) =>
        Tree.Of(("resmicrotime", call.Now), ("moved", seconds));

    private IEnumerable<(City City, HashObject Order)> Running(Player player)
    {
        foreach (var id in player.Cities)
            if (new City(player, id) is var city && Of(city).Running is { } order) yield return (city, order);
    }

    /// <summary>An order that still waits stands behind one that we ended a little early: the player means that one, and what it had left.</summary>
    private static long? Left(HashObject? order, long now) =>
        order == null ? null : order.Long(order.Long("ticker") > now ? "ticker" : "eta") - now;

    private void End(Turn turn, (City City, HashObject Order) done)
    {
        var (type, made) = (done.Order.Int("type"), Made(done.Order));
        new Army(turn.Realm.Tables, done.City).Add(type, made);
        Deeds.Done(turn, done.City.Player, Deed.Train, type, count: made);
        Drill.Free(done.Order, turn.Realm.Now);
    }
}
