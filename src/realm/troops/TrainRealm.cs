/*
 * Handles training, cancelling, dismissing and doubling troops on top of DrillRealm, which gets
 * the queue's name and the prefix of its places. Plan supplies the barracks' own checks and the
 * training time, and Train adds two fields to the order that Begin returns: the bonus and the
 * ratio. All turns these into the number of troops that come out, so Double only has to change the
 * ratio of the running order.
 */
namespace Highmarch.Realm;

/// <summary>The barracks: training troops and sending them away.</summary>
internal sealed class TrainRealm() : DrillRealm(Queue, Places, "tid")
{
    private const string Queue = "training_queue", Places = "t";
    private const int Twice = 2, Whole = 10_000;

    public override void Open(Endpoints at)
    {
        at.Add("train.php", Train);
        at.Add("cancelTraining.php", call => Cancel(call, "trainingId"));
        at.Add("dismissUnits.php", Dismiss);
        at.Add("getTroopLimit.php", call => Tree.Of(("data", new Bonuses(call.Realm.Tables, call.Player.City(call.Form), call.Now).MarchRoom)));
        at.Add("trainBonus.php", Double);
        OpenJobs(at, "speedupTraining.php", JobKinds.PLAYER_ACTION_TRAIN);
    }

    private HashObject Train(Call call)
    {
        var city = call.Player.City(call.Form);
        var place = Begin(call, city);
        // The bonus is stored with the order in ten-thousandths, so a bonus that changes later
        // leaves a running training as it was.
        place.Set(new Bonuses(call.Realm.Tables, city, call.Now).TrainedMore, "techNumRadio");
        // Double refuses an order whose ratio isn't 0, so a new order must not keep a 2 from an
        // earlier one in the same place.
        place.Set(0, "ratio");
        return Tree.Of(
            ("initTS", place.Long("ticker")), ("timeNeeded", place.Int("needed")), ("status", 1), ("canCancel", 1), ("trainingId", place.Int("id")));
    }

    protected override int Plan(Call call, City city, int type, long count)
    {
        if (TroopRules.IsDefence(type)) throw new Refusal(Refusal.BadRequest, "The barracks train troops only.");
        // One order for each barracks: with three of them a fourth order is refused, and without
        // any the first is.
        if (Of(city).Orders.Count >= city.Levels(Constant.Building.BARRACKS).Count()) throw new Refusal(Refusal.NotNow, "The barracks are busy.");
        return TroopRules.Time(call.Realm.Tables.Get<GDS_Troop>(), city.Player.Seed, city.Id, type, count,
            new Bonuses(call.Realm.Tables, city, call.Now).OfTraining(call.Realm.Tables.Get<GDS_Troop>().GetItemById(type)?.Type ?? 0));
    }

    /// <summary>Whom the ruler has in training.</summary>
    public static IEnumerable<(int Kind, long Count)> Coming(Player player) =>
        player.Cities.SelectMany(city => new Drill(player.City(city), Queue, Places).Orders).Select(order => (order.Int("type"), All(order)));

    /// <summary>
    /// For 50 troops, ratio 2 and a bonus of 250, this gives 50 * 2 * 10250 / 10000 = 102, rounded
    /// down. A ratio of 0 counts as 1.
    /// </summary>
    protected override long Made(HashObject order) => All(order);

    /// <summary>In whole numbers: with parts of one, 100 times 1.02 could make 101.</summary>
    private static long All(HashObject order) =>
        order.Long("quant") * Math.Max(1, order.Long("ratio")) * (Whole + order.Long("techNumRadio")) / Whole;

    private static HashObject? Dismiss(Call call)
    {
        var (type, count) = (call.Form.Int("type"), call.Form.Count("quant"));
        if (TroopRules.IsDefence(type)) throw new Refusal(Refusal.BadRequest, "Nobody can be sent away.");
        new Army(call.Realm.Tables, call.Player.City(call.Form)).Take(type, count);
        return null;
    }

    /// <summary>Twice as many come out of the running training.</summary>
    private HashObject Double(Call call)
    {
        if (call.Form.Int("iid") != Constant.ItemId.DrillSergeant) throw new Refusal(Refusal.BadRequest, "This item does not help to train.");
        var order = Of(call.Player.City(call.Form)).Running ?? throw new Refusal(Constant.ErrorCode.NobodyTrains, "Nobody is being trained.");
        // Without a tid, or with 0, whichever order runs is doubled. A given one must match, so
        // the item isn't spent on the next training.
        if (call.Form.Int("tid", 0) is > 0 and var meant && meant != order.Int("id")) throw new Refusal(Refusal.Over, "That training has ended: the next one runs.");
        if (order.Int("ratio") != 0) throw new Refusal(Constant.ErrorCode.TwiceAlready, "There will be twice as many already.");
        // Taken only after the checks above, so a request they refuse costs no item.
        call.Player.SpendItem(Constant.ItemId.DrillSergeant);
        order.Set(Twice, "ratio");
        return Tree.Of(("ratio", Twice));
    }
}
