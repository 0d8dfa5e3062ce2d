using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What is built and studied, and what is bought.</summary>
internal static class CityOrders
{
    [Order("construct.php")]
    private static bool Build(ChanceGame game)
    {
        var slots = game.City.Player.Seed.Children("buildings", game.City.Key).Select(slot => slot.Value).Where(slot => slot.Int("a1") < 10);
        if (game.One(slots) is not { } slot || BuildingQueueMgr.instance.first(ChanceGame.CityId) != null) return false;
        Building.Instance.buildAction(slot.Int("a0"), slot.Int("a1"), slot.Int("a2"));
        return true;
    }

    [Order("construct.php")]
    private static bool BuildFarm(ChanceGame game)
    {
        var fields = GameMain.GdsManager.GetGds<GDS_Building>()!.getBuildingEffect(Constant.Building.PALACE, game.City.CastleLevel, 4);
        var free = Enumerable.Range(100, fields).Where(slot => game.City.Building(slot) == null);
        if (BuildingQueueMgr.instance.first(ChanceGame.CityId) != null || game.One(free) is not (> 0 and var slot)) return false;
        Building.Instance.buildAction(1, 0, slot);
        return true;
    }

    [Order("research.php")]
    private static bool Study(ChanceGame game)
    {
        var ready = Research.TECH_IDS.Where(line => !Research.Instance.otherCityIsResearching(line)
            && Utility.Instance.areRequimentsAllOk(Utility.Instance.checkreq("t", line, Research.Instance.getMaxLevelForType(line) + 1)));
        if (Research.Instance.priv_isHaveActiveQueue(ChanceGame.CityId) || game.One(ready) is not (> 0 and var line)) return false;
        Research.Instance.upgrade(line, Research.Instance.getMaxLevelForType(line) + 1);
        return true;
    }

    [Order("buyItemBatch.php")]
    private static bool Buy(ChanceGame game)
    {
        Shop.Instance.swiftBuy(game.One([1, 2, 7]), null);
        return true;
    }

    [Both]
    private static (string, string) Gems(ChanceGame game) => (Text(GameMain.Instance.getPlayerGems()), Text(game.Ruler.Gems()));

    [Both]
    private static (string, string) Buildings(ChanceGame game) => (Levels(GameMain.Instance.getSeed()), Levels(game.Ruler.Seed));

    [Both]
    private static (string, string) Studies(ChanceGame game) => (Known(GameMain.Instance.getSeed()), Known(game.Ruler.Seed));

    private static string Known(HashObject tree) =>
        string.Join(' ', tree
            .Children("tech")
            .Where(line => line.Value.Int() > 0)
            .OrderBy(line => line.Key, StringComparer.Ordinal)
            .Select(line => line.Key + "=" + Text(line.Value.Int())));

    private static string Levels(HashObject tree) => string.Join("; ", from city in (int[])[ChanceGame.Home, ChanceGame.Away]
        from slot in tree.Children("buildings", "city" + Text(city))
        orderby city, slot.Key
        select $"{city} {slot.Key} {slot.Value.Int("a0")} {slot.Value.Int("a1")}");
}
