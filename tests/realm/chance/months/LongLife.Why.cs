/*
 * Builds a text that shows where the ruler stands and what he lacks. Why gathers the state of the
 * first city within one game.Ask, and Heads adds the heroes and the bag. The castle part runs the
 * same search, Before, that picks the real building works, so the report names the work that truly
 * comes next and not just the castle. Nothing is ordered here; the sequences are lazy and run
 * while the text is put together, still inside the turn.
 */
using System.Globalization;
using Highmarch.Client;
using Kind = Highmarch.Rules.Constant.Building;

namespace Highmarch.Realm.Tests.Chance;

// Why it doesn't go on: the small print of a day.
internal sealed partial class LongLife
{
    /// <summary>Of what he has so many he makes too little use, or finds too much.</summary>
    private const int Many = 30;

    /// <summary>What holds up the army (tier, class and count of each kind), the road (open levels with the might there), the castle and the heroes (level, limit, rises).</summary>
    public string Why() => game.Ask(turn =>
    {
        var (city, tables) = (Home, turn.Realm.Tables);
        var table = tables.Get<GDS_Troop>();
        // The class letter is picked from the string by position, so Type must lie between 0 and
        // 4. With tier 3, type 2 and 500 men this gives 3r500. Kinds he has none of are left out.
        var troops = table.OfKind("u").Select(row => (row.ID, row.TIER, row.Type, Count: Ruler.Seed.Long("units", city.Key, "unt" + Text(row.ID)))).Where(row => row.Count > 0).OrderByDescending(row => row.TIER).Select(row => $"{row.TIER}{"?srfa"[row.Type]}{row.Count}");
        var (levels, chapters, maps, progress) = (tables.Get<GDS_PveLevel>(), tables.Get<GDS_PveChapter>(), tables.Get<GDS_PveMap>(), new Progress(Ruler, turn.Now));
        // Normal chapters come before elite ones. A level is listed while it has no stars and the
        // rules already open it. The slice drops the first 15 characters of the name, and a figure
        // kept in needed for that level follows after an exclamation mark.
        var next = chapters.OfType(Constant.PveType.NORMAL).Concat(chapters.OfType(Constant.PveType.ELITE)).SelectMany(chapter => levels.OfChapter(chapter.ID))
            .Where(level => progress.Stars(level.ID) == 0 && CampaignRules.IsOpen(level.ID, progress.Stars, levels, chapters, maps)).Select(level => $"{level.NAME[15..]} {Enemies(turn, level)}" + (needed.TryGetValue(level.ID, out var need) ? $"!{need:F0}" : ""));
        var castle = Before(turn, city, Kind.PALACE, city.CastleLevel + 1, 0);
        // Form is read by position: Raise puts the type third and the level fourth, so a new order
        // there changes this text. Only goods that fall short are listed, in whole thousands, so
        // 950 shows as 0k.
        var why = castle == null ? "nothing" : $"{castle.Form[2].Item2} to {castle.Form[3].Item2} for {string.Join('+', castle.Costs.Where(cost => cost.Amount > city.Stock(cost.Good)).Select(cost => $"{cost.Good}:{cost.Amount / 1000}k"))}";
        var marches = string.Join(' ', Outgoing.All(Home).Select(march => $"{march.Type}/{march.Status}"));
        var wounded = TroopCounts.Read(Ruler.Seed.Make("hospital_data", city.Key), "unit").Sum(troop => (long)troop.Value);
        return string.Create(CultureInfo.InvariantCulture, $"    army {string.Join(' ', troops)} wounded {wounded} trained {trained:N0} barracks {string.Join(',', city.Levels(Kind.BARRACKS))} food {Economy.Hourly(tables, city, City.Food, turn.Now)}/h room {new Bonuses(tables, city, turn.Now).MarchRoom} people {city.Stock(City.Population)} land {string.Join(' ', Ruler.Seed.Children("wilderness", Home.Key).Select(tile => tile.Value.Int("tileType") + "/" + tile.Value.Int("tileLevel")))} | road {string.Join(", ", next)} muster {Muster(double.MaxValue / 4, int.MaxValue).Might:F0} | castle {why} job {city.Jobs["a0"]?.AsConstruction.Type}/{(city.Jobs["a0"]?.AsConstruction.End - turn.Now) / 3600}h | marches {marches} seams {seams?.Count} knights {Knights.Count} {string.Join(',', Knights.Select(knight => knight.Int("knightLevel")))} lessons {string.Join(',', ItemWorth.Lessons.Select(lesson => Ruler.Items(lesson.Key)))}\n") + Heads(turn);
    });

    /// <summary>
    /// What a hero wants is told only when he has reached his cap and is no stranger, because only
    /// then does the next rise hold him up. The bag lists items from 30 pieces on, the largest heap
    /// first.
    /// </summary>
    private string Heads(Turn turn) => "    heroes " + string.Join(' ', Heroes.All(turn.Realm.Tables, Ruler).Select(hero => $"{hero.Id % 10000}{(hero.IsStranger ? "?" : "")}:{hero.Level}/{hero.Cap}/{hero.Elevate}/a{hero.Row.AWAKELV}" + (hero.Level == hero.Cap && !hero.IsStranger ? " wants " + Cells.Entry(hero.Row.REQUIREMENTS, '*', hero.Elevate).ToString() : "")))
        + " crests " + string.Join(',', Enumerable.Range(6031, 3).Select(item => Ruler.Items(item))) + " scrolls " + string.Join(',', Enumerable.Range(6021, 2).Select(item => Ruler.Items(item)))
        + " gifts " + string.Join(',', Enumerable.Range(31000, 9).Select(item => Ruler.Items(item))) + " lessons34 " + string.Join(',', Enumerable.Range(34001, 5).Select(item => Ruler.Items(item))) + " flames " + string.Join(',', Enumerable.Range(6041, 3).Select(item => Ruler.Items(item)))
        + "\n    bag " + string.Join(' ', Ruler.Seed.Children("items").Select(item => (item.Key, Count: item.Value.Long())).Where(item => item.Count >= Many).OrderByDescending(item => item.Count).Select(item => $"{item.Key}x{item.Count}")) + "\n";
}
