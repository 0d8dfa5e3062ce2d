/*
 * Measures the state of his realm on one day and prints it as a row of a table. Line takes the
 * measurement within one turn, appends it to the list of days and formats that same entry, adding
 * a few figures read afresh from the turn. Judge later weighs the whole list against the goals, so
 * it knows only days for which Line has run.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// What there is to tell of a day.
internal sealed partial class LongLife
{
    /// <summary>
    /// Names the columns in the order in which Line writes them; a column moved or widened there
    /// must change here too.
    /// </summary>
    public const string Head = "day castles       might (army)   gems  food+wood+stone+ore/M, carmot  gold gold/day  heroes(awake)  knight set  land quests road studies tech ink  hours  hammers/coal  mightier pass  begun / won";

    /// <summary>
    /// Grows by one entry with each call of Line, so a second call on the same day would count that
    /// day twice.
    /// </summary>
    private readonly List<LifeDay> days = [];

    /// <summary>How his life so far compares with what months shall be worth.</summary>
    public IEnumerable<string> Judge() => LifeGoals.Judge(days, FirstHour);

    private string Line()
    {
        var set = Set;
        return game.Ask(turn =>
        {
            days.Add(Measure(turn, set));
            return Line(turn, days[^1]);
        });
    }

    private LifeDay Measure(Turn turn, int set)
    {
        var (city, tables) = (Home, turn.Realm.Tables);
        // Strangers are left out here, so neither the best level nor the number awake includes
        // them.
        var (heroes, progress, season) = (Heroes.All(tables, Ruler).Where(hero => !hero.IsStranger).ToList(), new Progress(Ruler, turn.Now), Season.Of(turn, Ruler));
        var (hammers, charcoal) = (Enumerable.Range(5001, 3).Sum(item => Ruler.Items(item)), Enumerable.Range(5101, 3).Sum(item => Ruler.Items(item)));
        // A level counts once it has at least one star, however many it has.
        int Levels(Func<int, bool> isOfKind) => tables.Get<GDS_PveLevel>().GetItems().Cast<DataTable.PveLevel>().Count(level => isOfKind(CampaignRules.ChapterOf(level.ID)) && progress.Stars(level.ID) > 0);
        // Maxima over no heroes or knights give 0, and a season of -1 means that he has no pass.
        // Hammers and charcoal are told twice: what is left, and that plus what was used. Outings
        // and raids are copied, so later counting leaves this day's entry as it was.
        return new(day, DateTimeOffset.FromUnixTimeSeconds(turn.Now))
        {
            Castles = [.. Cities.Select(one => one.CastleLevel)],
            IdleGold = (double)city.Stock(City.Gold) / DailyGold(turn, city),
            BestHero = heroes.Select(hero => hero.Level).DefaultIfEmpty().Max(),
            Awake = heroes.Count(hero => hero.IsAwake),
            Knight = Knights.Select(knight => knight.Int("knightLevel")).DefaultIfEmpty().Max(),
            Set = set,
            Quests = Claimed,
            Recommended = OpenQuests(turn).Count(),
            Road = Levels(CampaignRules.IsNormal),
            Night = Levels(CampaignRules.IsElite),
            Studies = ResearchRules.Lines.Sum(line => ResearchRules.Level(Ruler.Seed, line)),
            Technologies = Technologies(turn).Sum(skill => TechnologyRules.Level(Ruler.Seed, skill)),
            OpenTechnologies = OpenTechnologies(turn, city).Count(),
            Ink = Ruler.Items(ResearchRules.Ink),
            Hours = UnusedHours,
            Hammers = hammers,
            Charcoal = charcoal,
            AllHammers = hammers + hammersUsed,
            AllCharcoal = charcoal + charcoalUsed,
            Mightier = Travellers.Blocks(city.Entry.Int("a2"), city.Entry.Int("a3"), 400).Count(block => Block.Home(block).City >= 0 && Rulers.Might(turn, Block.Home(block)) > Ruler.Might),
            Season = season.HasPass ? tables.Get<GDS_SeasonPassMap>().GetSeasonMaps().Count(place => season.StateOf(place.LOCATION_ID) == Season.Taken) : -1,
            Begun = begun,
            Won = won,
            Outings = Outings.ToDictionary(StringComparer.Ordinal),
            Raids = [.. Raids(turn)],
        };
    }

    private string Line(Turn turn, LifeDay of)
    {
        var (city, table) = (Home, turn.Realm.Tables.Get<GDS_Troop>());
        // Troops on the march are added to those at home. Passing the room outright keeps the
        // march limit from capping the sum, and spares Muster its own question to the game within
        // this turn.
        var army = Outgoing.All(city).SelectMany(march => march.Troops).Sum(troop => troop.Value * table.GetItemById(troop.Key)!.MIGHT) + Muster(double.MaxValue / 4, int.MaxValue).Might;
        // In millions: a stock of 2,500,000 reads 2.50.
        string Goods(int good) => (city.Stock(good) / 1e6).ToString("F2", CultureInfo.InvariantCulture);
        return string.Create(CultureInfo.InvariantCulture, $"{of.Day,3} {string.Join('+', of.Castles),-7} {Ruler.Might,11:N0} ({army:N0}) {Ruler.Gems(),6} {Goods(City.Food),7}+{Goods(City.Wood)}+{Goods(City.Stone)}+{Goods(City.Ore)} carmot {city.Stock(City.Carmot)} {of.IdleGold,5:F1} {DailyGold(turn, city),8:N0}")
            + string.Create(CultureInfo.InvariantCulture, $"  {Heroes.All(turn.Realm.Tables, Ruler).Count(hero => !hero.IsStranger),2} to {of.BestHero,2} ({of.Awake})  {of.Knight,5} {of.Set,3} {Ruler.Seed.Children("wilderness").Sum(land => land.Value.Children().Count),5}")
            + string.Create(CultureInfo.InvariantCulture, $" {of.Quests,6} {of.Road,3}+{of.Night,-3} {of.Studies,4} {of.Technologies,4} {of.Ink,4} {of.Hours,6} {of.Hammers,5}/{of.Charcoal,-5} {of.Mightier,6} {of.Season,4}  {string.Join(' ', of.Begun)} / {of.Won}");
    }

    /// <summary>
    /// At least 1, because the idle gold is divided by it: 500 an hour make 12,000 a day, and a
    /// stock of 30,000 is then 2.5 days' worth.
    /// </summary>
    private static long DailyGold(Turn turn, City city) => Math.Max(1, 24 * Economy.HourlyGold(turn.Realm.Tables, city, turn.Now));

    /// <summary>Raids on his cities since yesterday: how much of what all of them bring in a day each has taken.</summary>
    private IEnumerable<double> Raids(Turn turn)
    {
        // A good that shrinks counts as 0, so it does not lessen what the others bring.
        var daily = Cities.Sum(city => DailyGold(turn, city) + 24 * Enumerable.Range(City.Food, 4).Sum(good => Math.Max(0, Economy.Hourly(turn.Realm.Tables, city, good, turn.Now))));
        // He is side 0 when his city is attacked; his own marches carry him as side 1. Loot of
        // 50,000 against a daily 200,000 gives 0.25.
        return ReportShelf.Newest(turn, Ruler, ReportShelf.Kept).Where(report => report.Long("reportUnixTime") > turn.Now - Day && report.Int("side0PlayerId") == Ruler.Id && report.Int("side0TileType") == Constant.TileType.CITY && report.Int("side1PlayerId") != Ruler.Id)
            .Select(report => (double)report.Children("boxContent", "loot").Take(City.Ore + 1).Sum(good => good.Value.Long()) / Math.Max(1, daily));
    }
}
