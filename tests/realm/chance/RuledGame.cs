using System.Reflection;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>A realm whose rulers chance plays, and what both sides must tell alike of each of them.</summary>
internal abstract class RuledGame(int number, bool isGrown) : IDisposable
{
    private static readonly (string Name, Func<RuledGame, (string, string)> Tell)[] facts = [.. Marked<BothAttribute, Func<RuledGame, (string, string)>>().Select(it => (it.Name, it.Call))];

    protected readonly TestRealm realm = new(options => options with { Demo = isGrown, Dice = new(number), Port = TwoGames.FreePort() });
    protected readonly Random chance = new(number);

    /// <summary>Whose game is in front.</summary>
    public abstract Player Ruler { get; }
    /// <summary>The world in which he rules.</summary>
    protected virtual Realm World => realm.Realm;
    public Tables Tables => World.Tables;
    public long Now => World.Now;
    public T Ask<T>(Func<Turn, T> what) => World.Do(what);

    public static int Home => GameMain.Instance.getUserId() * 100 + 1;
    public static int Away => Home + 1;
    /// <summary>All that the client knows of.</summary>
    public static int[] Cities => [.. GameMain.Instance.getSeed().CityIds().Order()];
    public static int CityId => GameMain.Instance.getCurCityId();
    public City City => new(Ruler, CityId);

    public int Number(int below) => chance.Next(below);
    public T? One<T>(IEnumerable<T> all) => all.ToArray() is { Length: > 0 } some ? some[chance.Next(some.Length)] : default;

    /// <summary>A tile that fits, not far from the present city.</summary>
    public Spot? Near(Func<Spot, bool> fits)
    {
        var (x, y) = (City.Entry.Int("a2"), City.Entry.Int("a3"));
        return One(Ask(turn => Land.Around(x, y, 12).Select(at => Land.At(turn, at.X, at.Y))
            .Where(spot => spot.Kind != Constant.TileType.BOG && fits(spot)).Take(20).Cast<Spot?>().ToList()));
    }

    /// <summary>A second city and things to use, for a grown ruler.</summary>
    protected static void Furnish(Turn turn, Player player)
    {
        NewPlayer.Found(turn, player, 2, "Away", 440, 420 + 20 * player.Id);
        foreach (var good in (int[])[City.Food, City.Wood, City.Stone, City.Ore]) player.City(player.Id * 100 + 2).Give(good, 90_000);
        foreach (var item in BoostOrders.Items.Concat(Constant.ItemId.Stars).Append(Constant.ItemId.WanderingStar)) player.GiveItem(item, 5);
        player.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
    }

    /// <summary>What the two sides tell of the ruler in front.</summary>
    protected IEnumerable<(string Name, string Mine, string Theirs)> Told()
    {
        foreach (var (name, tell) in facts)
        {
            var (mine, theirs) = tell(this);
            yield return (name, mine, theirs);
        }
    }

    protected IEnumerable<(string Name, string Mine, string Theirs)> Apart() => Told().Where(fact => fact.Mine != fact.Theirs);

    protected static IEnumerable<(string Name, TMark Mark, TCall Call)> Marked<TMark, TCall>() where TMark : Attribute where TCall : Delegate =>
        from type in typeof(RuledGame).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly)
        let mark = method.GetCustomAttribute<TMark>()
        where mark != null
        orderby method.Name
        select (method.Name, mark, method.CreateDelegate<TCall>());

    public virtual void Dispose() => realm.Dispose();
}
