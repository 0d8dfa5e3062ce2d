using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>A ruler with all buildings that count for something, who has nothing else that helps him; and his client.</summary>
public sealed class GrownRuler : IDisposable
{
    internal const int City = 101, Knight = 10101, Officer = 10102, OfficersLevel = 20, People = 100_000;
    /// <summary>Sums are rounded: large counts may be one more or less.</summary>
    private const double Tolerance = 0.002, Counted = 100;

    /// <summary>The parts of his state that sources change. Each source finds them as they were at first.</summary>
    private static readonly string[] told = ["tech", "technology", "bonus", "vip", "leagueLevel", "knights", "leaders", "wilderness", "citySkins", "marchSkins", "resources"];
    private static readonly string[] own = ["heroes", "boosts", "rations"];

    /// <param name="Give">Gives it to him alone.</param>
    internal sealed record Source(string Name, Action Give, params IEnumerable<Promise> Promises);

    public GrownRuler()
    {
        Game = new(Realm);
        Game.UntilCity();
        Realm.Change(player =>
        {
            var (city, slot) = (player.City(City), 20);
            int[] buildings = [Constant.Building.STOREHOUSE, Constant.Building.HOSPITAL, Constant.Building.RALLY_SPOT, Constant.Building.BARRACKS, Constant.Building.EMBASSY];
            foreach (var building in buildings) player.Seed.Set(new[] { Text(building), "1", Text(++slot), Text(slot) }, "buildings", city.Key, "pos" + Text(slot));
            city.Building(0)!.Set(MarchRules.CastleForCarmot, "a1");
            player.Seed.Set(10, "player", "title");        // the hero house is open
            city.Stats.Set(People, "pop", "a0");
            city.Stats.Set(People, "pop", "a1");
            new Army(Realm.Realm.Tables, city).Add(5, 100);
            foreach (var (knight, level) in new[] { (Knight, 0), (Officer, OfficersLevel) })
                player.Seed.Set(Tree.Of(("knightId", knight), ("knightName", "3"), ("knightStatus", 1), ("knightLevel", level)), "knights", city.Key, "knt" + Text(knight));
            player.Seed.Set("0", "citySkins", Text(city.Id), "inuse");
            player.Seed.Set("0", "marchSkins", "inuse");
        });
        Game.Restart();
        Game.Until("the heroes", () => HeroManager.Instance.Ready);
    }

    internal TestRealm Realm { get; } = new();
    internal RunningGame Game { get; }

    /// <summary>Who leads the march that is looked at, and what it has with it.</summary>
    internal List<long> Leaders { get; } = [];
    internal int Item { get; set; }

    public void Dispose()
    {
        Game.Dispose();
        Realm.Dispose();
    }

    internal void Do(Action<Turn, City> change) => Realm.Realm.Do(turn => change(turn, turn.Player(1)!.City(City)));

    /// <summary>The client fetches the whole state, and the news, which alone tell what an alliance does.</summary>
    private void Renew()
    {
        var before = GameMain.Instance.getSeed()["bonus"];
        GameMain.isUpdateSeed = true;
        Game.Until("the whole state", () =>
        {
            GameMain.Instance.updateSeed();
            return GameMain.Instance.getSeed()["bonus"] != before;
        });
        UpdateSeed.Instance.update_seed_ajax();
        Game.Play(0.2);
    }

    private (Dictionary<Figure, double> Kept, Dictionary<Figure, double> Shown) Look() => (Realm.Realm.Do(turn =>
    {
        var city = turn.Player(1)!.City(City);
        return Figures.Of(new Bonuses(turn.Realm.Tables, city, turn.Now), Leaders).Concat(Figures.Kept(turn, city, Knight, Leaders, Item)).ToDictionary();
    }), Figures.Of(OwnSources.Here, Leaders).Concat(Figures.Shown(Knight, Leaders)).ToDictionary());

    /// <summary>Gives him one after the other, and looks whether it does what its text says, and nothing else.</summary>
    /// <param name="looked">Only these figures are looked at; null for all.</param>
    /// <param name="isShown">The client shows it in the same figures.</param>
    internal void Check(IEnumerable<Source> sources, Func<Figure, bool>? looked = null, bool isShown = true)
    {
        var (faults, count, leaders) = (new List<string>(), 0, Leaders.ToList());
        Renew();
        var before = Look();
        var state = Realm.Realm.Do(turn => (Array.ConvertAll(told, node => Copy(turn.Player(1)!.Seed[node])), Array.ConvertAll(own, node => Copy(turn.Player(1)!.Own[node]))));
        foreach (var source in sources)
        {
            source.Give();
            Renew();
            var now = Look();
            faults.AddRange(Compare(before.Kept, now.Kept, source, "the realm keeps"));
            if (isShown) faults.AddRange(Compare(before.Shown, now.Shown, source, "the client shows"));
            Item = 0;
            Leaders.Clear();
            Leaders.AddRange(leaders);
            Realm.Change(player =>
            {
                for (var i = 0; i < told.Length; i++) player.Seed[told[i]] = Copy(state.Item1[i]);
                for (var i = 0; i < own.Length; i++) player.Own[own[i]] = Copy(state.Item2[i]);
            });
            count++;
        }
        Assert.True(count > 0);
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        IEnumerable<string> Compare(Dictionary<Figure, double> was, Dictionary<Figure, double> now, Source source, string side) =>
            from figure in was
            where looked?.Invoke(figure.Key) != false
            let promised = source.Promises.Sum(promise => promise.Change(figure.Key, figure.Value))
            where Math.Abs(now[figure.Key] - figure.Value - promised) > Math.Max(Tolerance * figure.Value, figure.Value >= Counted ? 1 : 1e-9)
            select FormattableString.Invariant($"{source.Name}: {figure.Key} of {figure.Value:0.#######} should change by {promised:0.#######}, {side} {now[figure.Key]:0.#######}");
    }

    private static HashObject Copy(HashObject? node)
    {
        var copy = new HashObject(node?.Value);
        foreach (var (name, child) in node ?? []) copy[name] = Copy(child);
        return copy;
    }
}
