using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// What he does beside his daily work: new cities, the beast, the tournament, monsters at the gate; and whatever leads over many pages.
internal sealed partial class LongLife
{
    /// <summary>Deeds that he tries in turn, some each evening.</summary>
    private static readonly string[] outings =
    [
        "FightTheDragon", "WalkIntoTheMist", "BringFindsToTheMuseum", "SendToTheOutpost", "TurnTheWheel", "SendAHeroExploring", "FightOnTheField", "LightAFire", "CraftAGem",
        "FightAMonster", "LearnARecipe", "GiveAHeroADress", "AttackANeighbour", "ClaimAnEventsPrize", "SendAHeroExploring", "ClaimAGiftOfTheWheel", "JoinARally",
    ];
    private const int EachEvening = 2;

    /// <summary>How often he went where, and how often something came of it.</summary>
    public SortedDictionary<string, (int Tried, int Done)> Outings { get; } = new(StringComparer.Ordinal);

    private void GoOut()
    {
        FoundACity();
        ThrowSpears();
        if (day == 1) return;
        foreach (var deed in Enumerable.Range(0, EachEvening).Select(place => outings[(day * EachEvening + place) % outings.Length]))
        {
            var (tried, done) = Outings.GetValueOrDefault(deed);
            Outings[deed] = (tried + 1, done + (game.Try(deed) ? 1 : 0));
        }
    }

    /// <summary>The beast or a place of the tournament, when one is near that he can fight.</summary>
    private static Spot? Prey(Turn turn, Player ruler, City home, double might)
    {
        if (WorldBoss.Now(turn) is { IsAlive: true, Place: var (x, y) } && !Outgoing.All(home).Any(march => march.Record.Int("worldBossId") > 0)) return Land.At(turn, x, y);
        return turn.Realm.Of<Arenas>().Near(home.Entry.Int("a2"), home.Entry.Int("a3"), 10).OrderBy(arena => TournamentFights.Strength(turn, arena)).Select(arena => (Arena: arena, Spot: Land.At(turn, arena.X, arena.Y)))
            .Where(at => TournamentHost.IsKey(at.Spot) && Bands.Of(turn, ruler.Id).Band > 0 && !Errands.IsFriend(turn, ruler.Id, at.Spot.Ruler) && 2 * TournamentFights.Strength(turn, at.Arena) < might).Select(at => (Spot?)at.Spot).FirstOrDefault();
    }

    /// <summary>Spears that cost nothing, and those that he has found.</summary>
    private void ThrowSpears()
    {
        if (!EventCalendar.Of(EventCalendar.Monsters, game.Now).Runs(game.Now) || Ruler.Level() < 10) return;
        for (var spears = 0; spears < 30 && (spears < 2 || Ruler.Items(Constant.ItemId.Spear) > 0) && game.Send("monsterEvent.php", ("requestType", 1), ("eventType", 1)); spears++) { }
    }

    private void FoundACity()
    {
        var (order, tile) = game.Ask(turn =>
        {
            var next = Ruler.Cities.Count() + 1;
            return FoundingRule.Of(turn.Realm.Tables.Data["buildCityReqs"], next) is { } rule && Ruler.Level() >= Math.Max(rule.BuildLevel, rule.UnlockLevel + 1)
                && (Ruler.Items(rule.Item) > 0 || Offers.Find(turn.Realm.Tables, rule.Item, turn.Now) is { } deed && Ruler.Gems() >= deed.Price && (rule.Item, deed.Price).Item1 > 0)
                ? (next, Ruler.Seed.Children("wilderness").SelectMany(city => city.Value.Children()).Select(one => one.Value).FirstOrDefault(FoundingRule.IsSite)?.Int("tileId") ?? 0) : default;
        });
        if (tile == 0) return;
        var item = FoundingRule.Of(game.Tables.Data["buildCityReqs"], order)!.Value.Item;
        if (Ruler.Items(item) == 0 && !game.Send("buyItemBatch.php", ("iid", item), ("buyitemamount", 1))) return;
        if (game.Send("buildCity.php", ("cityType", order), ("cname", "Town" + (char)('a' + order)), ("tid", tile))) game.SignIn();
    }
}
