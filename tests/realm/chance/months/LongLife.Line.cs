using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// What there is to tell of a day.
internal sealed partial class LongLife
{
    public const string Head = "day castles       might (army)   gems  food+wood+stone+ore/M, carmot  gold gold/day  heroes(awake)  knight set  land quests road studies tech ink  hours  hammers/coal  mightier pass  begun / won";

    private string Line()
    {
        var set = Set;
        return game.Ask(turn => Line(turn, set));
    }

    private string Line(Turn turn, int set)
    {
        var (city, tables) = (Home, turn.Realm.Tables);
        var heroes = Heroes.All(tables, Ruler).Where(hero => !hero.IsStranger).ToList();
        var progress = new Progress(Ruler, turn.Now);
        var road = tables.Get<GDS_PveLevel>().GetItems().Cast<DataTable.PveLevel>().Count(level => CampaignRules.IsNormal(CampaignRules.ChapterOf(level.ID)) && progress.Stars(level.ID) > 0);
        var night = tables.Get<GDS_PveLevel>().GetItems().Cast<DataTable.PveLevel>().Count(level => CampaignRules.IsElite(CampaignRules.ChapterOf(level.ID)) && progress.Stars(level.ID) > 0);
        var income = Math.Max(1, 24 * Economy.HourlyGold(tables, city, turn.Now));
        var (x, y) = (city.Entry.Int("a2"), city.Entry.Int("a3"));
        var mightier = Travellers.Blocks(x, y, 400).Count(block => Block.Home(block).City >= 0 && Rulers.Might(turn, Block.Home(block)) > Ruler.Might);
        return string.Create(CultureInfo.InvariantCulture, $"{day,3} {string.Join('+', Cities.Select(one => one.CastleLevel)),-7} {Ruler.Might,11:N0} ({Outgoing.All(Home).SelectMany(march => march.Troops).Sum(troop => troop.Value * tables.Get<GDS_Troop>().GetItemById(troop.Key)!.MIGHT) + Muster(double.MaxValue / 4, int.MaxValue).Might:N0}) {Ruler.Gems(),6} {city.Stock(City.Food) / 1e6,7:F2}+{city.Stock(City.Wood) / 1e6:F2}+{city.Stock(City.Stone) / 1e6:F2}+{city.Stock(City.Ore) / 1e6:F2} carmot {city.Stock(City.Carmot)} {(double)city.Stock(City.Gold) / income,5:F1} {income,8:N0}")
            + string.Create(CultureInfo.InvariantCulture, $"  {heroes.Count,2} to {heroes.Select(hero => hero.Level).DefaultIfEmpty().Max(),2} ({heroes.Count(hero => hero.IsAwake)})  {Knights.Select(knight => knight.Int("knightLevel")).DefaultIfEmpty().Max(),5} {set,3} {Ruler.Seed.Children("wilderness").Sum(of => of.Value.Children().Count),5}")
            + string.Create(CultureInfo.InvariantCulture, $" {Claimed,6} {road,3}+{night,-3} {ResearchRules.Lines.Sum(line => ResearchRules.Level(Ruler.Seed, line)),4} {Technologies(turn).Sum(skill => TechnologyRules.Level(Ruler.Seed, skill)),4} {Ruler.Items(ResearchRules.Ink),4} {UnusedHours,6}")
            + string.Create(CultureInfo.InvariantCulture, $" {Enumerable.Range(5001, 3).Sum(item => Ruler.Items(item)),5}/{Enumerable.Range(5101, 3).Sum(item => Ruler.Items(item)),-5} {mightier,6} {(Season.Of(turn, Ruler) is var season && season.HasPass ? turn.Realm.Tables.Get<GDS_SeasonPassMap>().GetSeasonMaps().Count(place => season.StateOf(place.LOCATION_ID) == Season.Taken) : -1),4}  {string.Join(' ', begun)} / {won}");
    }
}
