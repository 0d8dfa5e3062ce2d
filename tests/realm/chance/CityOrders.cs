/*
 * Gives a client random orders to build, study, hurry, sell and buy, and compares gems, buildings
 * and studies with the realm's. An [Order] method checks what it needs first, returns false if
 * that is missing, and otherwise calls the client's own controllers, which send the request. The
 * four orders that hurry a job share Hurry and differ in the kind of action and the queue they
 * look into. The [Both] methods turn each side's tree into text in a fixed order, so that equal
 * facts give equal texts.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What is built and studied, and what is bought.</summary>
internal static class CityOrders
{
    [Order("construct.php")]
    private static bool Build(ChanceGame game)
    {
        // Slots whose a1 has reached 10 are left out, as they are not to be built any higher.
        var slots = game.City.Player.Seed.Children("buildings", game.City.Key).Select(slot => slot.Value).Where(slot => slot.Int("a1") < 10);
        // Nothing is begun while the city already has a building job; BuildFarm keeps to the same
        // rule.
        if (game.One(slots) is not { } slot || BuildingQueueMgr.instance.first(ChanceGame.CityId) != null) return false;
        Building.Instance.buildAction(slot.Int("a0"), slot.Int("a1"), slot.Int("a2"));
        return true;
    }

    [Order("construct.php")]
    private static bool BuildFarm(ChanceGame game)
    {
        // The palace's effect at the present castle level tells how many fields are open. They are
        // numbered from 100, so 12 fields are slots 100 to 111, of which only the empty ones are
        // kept.
        var fields = GameMain.GdsManager.GetGds<GDS_Building>()!.getBuildingEffect(Constant.Building.PALACE, game.City.CastleLevel, 4);
        var free = Enumerable.Range(100, fields).Where(slot => game.City.Building(slot) == null);
        if (BuildingQueueMgr.instance.first(ChanceGame.CityId) != null || game.One(free) is not (> 0 and var slot)) return false;
        // A new building starts from 0, where Build passes on the a1 that the slot has.
        Building.Instance.buildAction(1, 0, slot);
        return true;
    }

    [Order("research.php")]
    private static bool Study(ChanceGame game)
    {
        // A line is ready if no other city studies it and the needs of its next level are met:
        // with level 3 reached, those of level 4 are checked. The query runs only when One goes
        // through it, and thus not at all while a study is under way.
        var ready = Research.TECH_IDS.Where(line => !Research.Instance.otherCityIsResearching(line)
            && Utility.Instance.areRequimentsAllOk(Utility.Instance.checkreq("t", line, Research.Instance.getMaxLevelForType(line) + 1)));
        if (Research.Instance.priv_isHaveActiveQueue(ChanceGame.CityId) || game.One(ready) is not (> 0 and var line)) return false;
        Research.Instance.upgrade(line, Research.Instance.getMaxLevelForType(line) + 1);
        return true;
    }

    [Order("cancelConstruction.php")]
    private static bool CallOff(ChanceGame game)
    {
        // Two times in three the order is given up even if there is a job, so that most buildings
        // get the chance to be finished.
        if (game.Number(3) > 0 || BuildingQueueMgr.instance.first(ChanceGame.CityId) is not { } job) return false;
        Building.Instance.cancelAction(game.City.Building(job.slotId).Int("a1"), job.slotId);
        return true;
    }

    [Order("speedupConstruction.php")]
    private static bool HurryBuilding(ChanceGame game) => Hurry(game, SpeedUp.PLAYER_ACTION_CONSTRUCT, BuildingQueueMgr.instance.first(ChanceGame.CityId));

    [Order("speedupResearch.php")]
    private static bool HurryStudy(ChanceGame game) => Hurry(game, SpeedUp.PLAYER_ACTION_RESEARCH, Research.Instance.getItemAtQueue(0, ChanceGame.CityId));

    [Order("speedupTechnology.php")]
    private static bool HurryTechnology(ChanceGame game) => Hurry(game, SpeedUp.PLAYER_ACTION_TECHNOLOGYTREE, Technology.Instance.getFirstQueue());

    [Order("speedupCure.php")]
    private static bool HurryHealing(ChanceGame game) => Hurry(game, SpeedUp.PLAYER_ACTION_HEAL, HealQueue.Instance.First(ChanceGame.CityId));

    /// <summary>
    /// Speeds up a job with one item that the ruler owns, drawn from those offered for the time
    /// that remains. A job that is missing or has run out gives false.
    /// </summary>
    private static bool Hurry(ChanceGame game, int kind, QueueItem? job)
    {
        if (job is not { timeRemaining: > 0 }) return false;
        // Technology has its own list of items; for the other kinds the hourglasses are first
        // turned into item numbers.
        var items = kind == SpeedUp.PLAYER_ACTION_TECHNOLOGYTREE ? SpeedUpItems.TechnologyOrder(job.timeRemaining)
            : SpeedUpItems.HourglassOrder(job.timeRemaining).Select(SpeedUpItems.ItemOf);
        if (game.One(items.Where(item => MyItems.Instance.GetItemCount(item) > 0)) is not (> 0 and var item)) return false;
        SpeedUp.Instance.apply(kind, item, job.id, job, null);
        return true;
    }

    [Order("sellItem.php")]
    private static bool Sell(ChanceGame game)
    {
        // The keys carry one character before the number, which is cut off before parsing: "i12"
        // gives 12.
        var things = GameMain.Instance.getSeed().Children("items").Where(item => item.Value.Long() > 0).Select(item => int.Parse(item.Key.AsSpan(1), CultureInfo.InvariantCulture));
        if (game.One(things.Where(SellItemMgr.instance.CanSell)) is not (> 0 and var thing)) return false;
        SellItemMgr.instance.RequestSell(thing, 1);
        return true;
    }

    [Order("buyItemBatch.php")]
    private static bool Buy(ChanceGame game)
    {
        // Nothing is checked beforehand, and the order counts as given whatever becomes of the
        // purchase.
        Shop.Instance.swiftBuy(game.One([1, 2, 7]), null);
        return true;
    }

    [Both]
    private static (string, string) Gems(RuledGame game) => (Text(GameMain.Instance.getPlayerGems()), Text(game.Ruler.Gems()));

    [Both]
    private static (string, string) Buildings(RuledGame game) => (Levels(GameMain.Instance.getSeed()), Levels(game.Ruler.Seed));

    [Both]
    private static (string, string) Studies(RuledGame game) => (Known(GameMain.Instance.getSeed()), Known(game.Ruler.Seed));

    /// <summary>
    /// Lines at level 0 are left out, so a side that lists an unstudied line agrees with one that
    /// lacks it. The ordinal order puts "t10" before "t2", which does no harm as it is the same for
    /// both.
    /// </summary>
    private static string Known(HashObject tree) =>
        string.Join(' ', tree
            .Children("tech")
            .Where(line => line.Value.Int() > 0)
            .OrderBy(line => line.Key, StringComparer.Ordinal)
            .Select(line => line.Key + "=" + Text(line.Value.Int())));

    /// <summary>
    /// Each slot is told with its a0 and a1, zeros included, so a slot that only one side knows
    /// shows up as a difference.
    /// </summary>
    private static string Levels(HashObject tree) => string.Join("; ", from city in RuledGame.Cities
        from slot in tree.Children("buildings", "city" + Text(city))
        orderby city, slot.Key
        select $"{city} {slot.Key} {slot.Value.Int("a0")} {slot.Value.Int("a1")}");
}
