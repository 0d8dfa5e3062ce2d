using Highmarch.Client;
using Highmarch.Engine;
using Kind = Highmarch.Rules.Constant.Building;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>A young city grows as its ruler would have it: goods come as gifts, and time passes.</summary>
internal static class GrowthDeeds
{
    private const int Plenty = 1000;

    /// <summary>In the order in which a ruler comes to want them. The first city is offered no others.</summary>
    private static readonly int[] wanted =
    [
        Kind.VILLA, Kind.BARRACKS, Kind.RALLY_SPOT, Kind.GENERALS_QUARTERS, Kind.EMBASSY, Kind.WALL, Kind.ACADEMY, Kind.BLACKSMITH, Kind.STOREHOUSE, Kind.WORKSHOP,
        Kind.MUSEUM, Kind.WATCH_TOWER, Kind.STABLE, Kind.RELIEF_STATION,
    ];

    /// <summary>What heroes and knights grow by, what is drunk on the road, and papers for cities.</summary>
    private static readonly int[] gifts =
    [
        31003, 31005, 31006, 31007, 34001, 34002, 34011, 34012, 34013, 34014, 363, 2300, 6021, 6022, 6031, 6032, 6033, 6041, 970, 6051, 6052, 960, 961, Constant.ItemId.CityCharter, 1202, 1203, 1204, 1205, 2402, 20410, 20411, 20412, 20413, 20414, 20415, 20416,
    ];

    /// <summary>What he lacks first, then a higher castle, or whatever lags behind it.</summary>
    [Deed]
    internal static bool Grow(Wanderer game)
    {
        if (game.City.Jobs["a0"] is { } job) game.Sleep(Math.Max(0, job.AsConstruction.End - game.Now) + 1);
        game.Need(game.One(gifts), 10 + game.Number(30));
        game.Wait(1.5);         // the client sees each second whether its builders are done
        var castle = game.City.CastleLevel;
        var missing = wanted.FirstOrDefault(kind => game.City.Level(kind) == 0);
        var next = missing > 0 ? missing : game.Number(2) == 0 ? Kind.PALACE : game.One(wanted.Where(kind => game.City.Level(kind) < castle));
        if (Before(game, next, game.City.Level(next) + 1) is not var (type, level)) return false;
        Give(game, game.Tables.Get<GDS_Building>().GetItemById(type, level)!);
        return level == 1 && type != Kind.WALL ? Begin(game, type) : Raise(game, type);
    }

    /// <summary>That level, or what it takes first; null where he must learn or rise himself.</summary>
    private static (int Type, int Level)? Before(Wanderer game, int type, int level, int steps = 20)
    {
        var table = game.Tables.Get<GDS_Building>();
        if (steps == 0 || table.GetItemById(type, level) is not { } row) return null;
        foreach (var (key, asked) in table.getBuildRequirementData(type, level).Children())
        {
            if (key.StartsWith("r1_", StringComparison.Ordinal))
            {
                var other = _Global.INT32(key[3..]);
                if (game.City.Level(other) < asked.Int()) return Before(game, other, game.City.Level(other) + 1, steps - 1);
            }
            else if (key.StartsWith("r8_", StringComparison.Ordinal)) game.Need(_Global.INT32(key[3..]), asked.Int());
            else return null;
        }
        return row.Population > game.City.Stock(City.Population) && type != Kind.VILLA ? Before(game, Kind.VILLA, game.City.Level(Kind.VILLA) + 1, steps - 1) : (type, level);
    }

    private static void Give(Wanderer game, DataTable.Building row) => Give(game, Construction.Costs(row));

    internal static void Give(Wanderer game, IEnumerable<(int, long)> costs)
    {
        if (game.IsAlone) return;
        game.Ask(turn =>
        {
            var player = turn.Player(game.Ruler.Id)!;
            if (player.Gems() < Plenty) player.GiveGems(Plenty);
            foreach (var (good, cost) in costs)
                if (player.City(Wanderer.CityId) is var city && city.Stock(good) < 2 * cost + Plenty) city.Give(good, 2 * cost + 10 * Plenty);
            return 0;
        });
        game.News();
    }

    private static bool Raise(Wanderer game, int type)
    {
        var building = game.City.Buildings.Select(slot => slot.Value).Where(slot => slot.Int("a0") == type).MaxBy(slot => slot.Int("a1"));
        game.OpenSlot(type, building?.Int("a2") ?? 1);         // only the wall has its place before it stands
        var needed = game.Needed().ToList();
        if (game.Buttons("Common.Prestige").Any()) return game.Press("Common.Prestige") && game.Order("Common.Prestige", needed);
        var start = game.Buttons("ModalBuild.ManualUpgrade").Any() ? "ModalBuild.ManualUpgrade" : "ModalBuild.ManualBuild";
        // He is asked whether he can do without the protection of the young.
        return type == Kind.PALACE && game.City.CastleLevel == BuildRules.CastleThatStandsAlone - 1 ? game.Press(start) && game.Order("Common.OK_Button", needed) : game.Order(start, needed);
    }

    private static bool Begin(Wanderer game, int type)
    {
        var slots = type <= Kind.MINE ? Enumerable.Range(Wanderer.FirstField, 12) : Enumerable.Range(2, 29);
        if (game.One(slots.Where(slot => game.City.Building(slot) == null)) is not (> 0 and var free)) return false;
        game.TapSlot(free);
        var name = "buildingName.b" + type.ToString(System.Globalization.CultureInfo.InvariantCulture);
        return game.ScrollTo(name) && game.Tap(name) && game.Order("ModalBuild.ManualBuild", game.Needed());
    }
}
