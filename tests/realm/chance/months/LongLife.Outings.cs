using Highmarch.Client;
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm.Tests.Chance;

// What he does in the evening, beside his daily work: new cities, the places that are open now and then, and whatever leads over many pages.
internal sealed partial class LongLife
{
    /// <summary>Deeds that he tries in turn, one each evening.</summary>
    private static readonly string[] outings =
        ["TurnTheWheel", "SendAHeroExploring", "AttackANeighbour", "ClaimAnEventsPrize", "SendAHeroExploring", "ClaimAGiftOfTheWheel", "JoinARally"];

    /// <summary>So many things he looks at in the museum, until it takes something of his.</summary>
    private const int Wishes = 6;

    /// <summary>What a spear takes from a monster's health, more or less.</summary>
    private const int Hit = 14;

    private long lastReport;

    /// <summary>How often he went where, and how often something came of it.</summary>
    public SortedDictionary<string, (int Tried, int Done)> Outings { get; } = new(StringComparer.Ordinal);

    private void GoOut()
    {
        FoundACity();
        if (day == 1) return;
        foreach (var (place, every, go) in Places)
            if (day % every == 0 && go() is { } done) Count(place, done);
        var deed = outings[day % outings.Length];
        Count(deed, game.Try(deed));
        HearOfFights();
        if (day % EachWar == 0 && GoToWar() is { } won) Count("war", won);
    }

    private void Count(string place, bool done)
    {
        var (tried, before) = Outings.GetValueOrDefault(place);
        Outings[place] = (tried + 1, before + (done ? 1 : 0));
    }

    /// <summary>Each so manieth evening he goes there; the answer is null while it is closed to him, and where reports tell what came of it.</summary>
    private (string Place, int Every, Func<bool?> Go)[] Places =>
    [
        ("dungeon", 2, FightTheDragon), ("monsters on the road", 2, FightAMonster), ("monsters at the gate", 1, ThrowSpears), ("mist", 4, () => game.Try("WalkIntoTheMist")),
        ("workshop", 2, Craft), ("dresses", 7, Tailor), ("flames", 2, LightAFire), ("museum", 4, () => Home.Level(Constant.Building.MUSEUM) > 0 ? Enumerable.Range(0, Wishes).Any(_ => game.Try("BringFindsToTheMuseum")) : null),
    ];

    /// <summary>The beast or a place of the tournament, when one is near that he can fight.</summary>
    private static Spot? Prey(Turn turn, Player ruler, City home, double might)
    {
        if (WorldBoss.Now(turn) is { IsAlive: true, Place: var (x, y) } && !Outgoing.All(home).Any(march => march.Record.Int("worldBossId") > 0)) return Land.At(turn, x, y);
        return turn.Realm.Of<Arenas>().Near(home.Entry.Int("a2"), home.Entry.Int("a3"), 10).OrderBy(arena => TournamentFights.Strength(turn, arena)).Select(arena => (Arena: arena, Spot: Land.At(turn, arena.X, arena.Y)))
            .Where(at => TournamentHost.IsKey(at.Spot) && Bands.Of(turn, ruler.Id).Band > 0 && !Errands.IsFriend(turn, ruler.Id, at.Spot.Ruler) && 2 * TournamentFights.Strength(turn, at.Arena) < might).Select(at => (Spot?)at.Spot).FirstOrDefault();
    }

    /// <summary>His marches have met the beast or the dragon, or have fought in the tournament.</summary>
    private void HearOfFights()
    {
        foreach (var report in game.Ask(turn => ReportShelf.Newest(turn, Ruler, ReportShelf.Kept).Where(report => report.Long("marchReportId") > lastReport && report.Int("side1PlayerId") == Ruler.Id).ToList()))
        {
            lastReport = Math.Max(lastReport, report.Long("marchReportId"));
            if (report.Int("marchType") == MarchType.EMAIL_WORLDBOSS) Count("beast", report.Long("boxContent", "worldBossScore") > 0);
            else if (report.Int("marchType") == MarchType.ALLIANCEBOSS) Count("dungeon", report.Int("boxContent", "winner") == 1);
            else if (report.Int("marchType") == MarchType.ATTACK && report.Int("boxContent", "tileKind") > 0) Count("tournament", report.Int("boxContent", "winner") == 1);
        }
    }

    /// <summary>Those that cost nothing, and all that he has once they suffice to fell it.</summary>
    private bool? ThrowSpears()
    {
        if (!EventCalendar.Of(EventCalendar.Monsters, game.Now).Runs(game.Now) || Ruler.Level() < 5) return null;
        var fallen = Fallen();
        for (var spears = 0; spears < 30 && Fallen() == fallen && (IsFree() || Ruler.Items(ItemId.Spear) > 0 && Ruler.Items(ItemId.Spear) * Hit >= Blood()); spears++)
            if (!game.Send("monsterEvent.php", ("requestType", 1), ("eventType", 1))) break;
        return Fallen() > fallen;

        int Fallen() => Ruler.Own.Int("monsters", "common", "fallen");
        int Blood() => Ruler.Own.At("monsters", "common") is { } monster ? monster.Int("blood") : 100;
        bool IsFree() => Ruler.Own.Int("monsters", "common", "free") > 0 || Ruler.Own.Long("monsters", "day", "of") != game.Now / Day || Ruler.Own.Int("monsters", "day", "used") < 3;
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
