using System.Reflection;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// The realm in which he plays, and what it knows of him.
internal sealed partial class Wanderer
{
    private readonly TestRealm realm;
    private readonly Random chance;

    public Tables Tables => World.Tables;
    public long Now => World.Now;
    public T Ask<T>(Func<Turn, T> what) => World.Do(what);

    public static int Home => GameMain.Instance.getUserId() * 100 + 1;
    /// <summary>All that the client knows of.</summary>
    public static int[] Cities => [.. GameMain.Instance.getSeed().CityIds().Order()];
    public static int CityId => GameMain.Instance.getCurCityId();
    public City City => new(Ruler, CityId);

    /// <summary>Where a city stands.</summary>
    public static (int X, int Y) Place(HashObject city) => (city.Int("a2"), city.Int("a3"));

    public int Number(int below) => chance.Next(below);
    public T? One<T>(IEnumerable<T> all) => all.ToArray() is { Length: > 0 } some ? some[chance.Next(some.Length)] : default;

    /// <summary>A tile that fits, not far from the present city.</summary>
    public Spot? Near(Func<Spot, bool> fits)
    {
        var (x, y) = Place(City.Entry);
        return One(Ask(turn => Land.Around(x, y, 12).Select(at => Land.At(turn, at.X, at.Y))
            .Where(spot => spot.Kind != Constant.TileType.BOG && fits(spot)).Take(20).Cast<Spot?>().ToList()));
    }

    /// <summary>A second city and boosts of all kinds, for a grown ruler.</summary>
    private static void Furnish(Turn turn, Player player)
    {
        NewPlayer.Found(turn, player, 2, "Away", 440, 420 + 20 * player.Id);
        foreach (var good in (int[])[City.Food, City.Wood, City.Stone, City.Ore]) player.City(player.Id * 100 + 2).Give(good, 90_000);
        foreach (var item in boosts.Concat(Constant.ItemId.Stars).Append(Constant.ItemId.WanderingStar)) player.GiveItem(item, 5);
        player.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
    }

    private static readonly int[] boosts =
    [
        261, 262, 263, 264, 265, 271, 272, 273, 274, 275, 281, 291, 301, 311, 144, 145, 146, 147, 148, 149, 410, 411, 412, 3301, 3302, 3401, 3402, 3500, 3501, 3502, 3511, 3512, 3600,
    ];

    /// <summary>All methods with that mark, wherever they stand.</summary>
    private static IEnumerable<(string Name, TMark Mark, TCall Call)> Marked<TMark, TCall>() where TMark : Attribute where TCall : Delegate =>
        from type in typeof(Wanderer).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly)
        let mark = method.GetCustomAttribute<TMark>()
        where mark != null
        orderby method.Name
        select (method.Name, mark, method.CreateDelegate<TCall>());
}
