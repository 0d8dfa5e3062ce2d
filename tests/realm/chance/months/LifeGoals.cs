/*
 * Judges the recorded days of a long life against fixed goals and yields one printable line for
 * each verdict, below a heading. Judge passes the days to Reached, Most, Stop, Season and Raids,
 * which work out a measured text and a verdict, and Row lays both out. A verdict is true for held,
 * false for not held, and null while the life is too short to tell. No state is kept between
 * calls, so a growing list can be judged again after each day.
 */
using System.Globalization;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What months shall be worth: each goal, what a life has measured, and whether it holds. A goal whose day has not come yet is open.</summary>
internal static class LifeGoals
{
    /// <summary>
    /// From day Settled on the limits for unused hours and idle gold apply. Who has LevelsOfRoad
    /// levels has finished a road, so standing still there is no stop.
    /// </summary>
    private const int Settled = 15, LevelsOfRoad = 144;
    private const string Holds = "held", Fails = "NOT HELD", Open = "open";

    /// <summary>Where he lives beside his castle, and how often something must come of it in three months.</summary>
    private static readonly (string Place, int Least)[] places =
    [
        ("war", 10), ("dungeon", 20), ("mist", 10), ("tournament", 20), ("beast", 20), ("monsters at the gate", 10), ("monsters on the road", 20),
        ("flames", 3), ("dresses", 3), ("workshop", 20), ("museum", 10),
    ];

    /// <summary>
    /// The list needs at least one day, because life[^1] is read first, and its days must be in
    /// order. The lines are yielded lazily: nothing is measured, and nothing can throw, before the
    /// caller enumerates them.
    /// </summary>
    public static IEnumerable<string> Judge(IReadOnlyList<LifeDay> life, int firstHour)
    {
        var (last, later) = (life[^1], life.Where(day => day.Day >= Settled).ToList());
        yield return $"After {last.Day} days:";
        yield return Row("first hour: 48 to 52 quests", Number(firstHour), firstHour is >= 48 and <= 52);
        yield return Row("each day something begun, and a fight won", Days(life.Where(day => day.Begun.Count == 0 || day.Won == 0)), life.All(day => day.Begun.Count > 0 && day.Won > 0));
        yield return Reached("knight of level 20 by day 14", life, day => day.Knight >= 20, 1, 14);
        yield return Reached("castle 30 in the third month", life, day => day.Castles[0] >= 30, 61, 90);
        yield return Reached("half of the eight sets worn by day 60", life, day => day.Set >= 4, 1, 60);
        yield return Reached("first hero awakes on day 61 to 90", life, day => day.Awake > 0, 61, 90);
        // Without a deadline the goal is a lower bound: 150 studies on day 84 fail it, and from
        // day 85 on it holds even if they are still missing.
        yield return Reached("all 150 studies not before day 85", life, day => day.Studies >= 150, 85, int.MaxValue);
        // The days listed are for information; the verdict looks at the last day alone, and stays
        // open before day 90.
        yield return Row("on day 90 a technology to begin, with its ink", Days(life.Where(day => day.Technologies > 0 && day.OpenTechnologies == 0)) + $"; {last.Ink} bottles now",
            last.Day < 90 ? null : last.OpenTechnologies > 0);
        yield return Most("never 300 unused hours from day 15 on", later, day => day.Hours, 300);
        yield return Row("quests recommended up to castle 30", Days(life.Where(day => day is { Recommended: 0 } && day.Castles[0] < 30)), life.All(day => day.Recommended > 0 || day.Castles[0] == 30));
        yield return Stop("old road by day: no stop of more than 2 days", life, day => day.Road);
        // Days without a level by night are left out, so that the time before he starts on this
        // road is not taken for a stop.
        yield return Stop("old road by night: no stop of more than 2 days", [.. life.Where(day => day.Night > 0)], day => day.Night);
        // Ten hammers, for example, are enough for up to 300 pieces of charcoal.
        yield return Row("a hammer for each 30 pieces of charcoal", $"{last.AllHammers} found, to {last.AllCharcoal}", last.AllHammers * 30 >= last.AllCharcoal);
        foreach (var season in life.GroupBy(day => (day.Date.Year, day.Date.Month)).Select(month => month.ToList())) yield return Season(season);
        yield return Most("never more than 3 days' gold idle from day 15 on", later, day => day.IdleGold, 3);
        yield return Row("at least ten are mightier", $"at worst {life.Min(day => day.Mightier)}, now {last.Mightier}", life.All(day => day.Mightier >= 10));
        yield return Raids(life);
        foreach (var (place, least) in places)
        {
            // A place to which he has not gone yet is missing from Outings and counts as (0, 0).
            // Enough successes hold the goal at once; too few fail it from day 90 on.
            var (tried, done) = last.Outings.GetValueOrDefault(place);
            yield return Row($"{place}: something comes of it {least} times", $"{done} of {tried} times", done >= least ? true : last.Day < 90 ? null : false);
        }
    }

    /// <summary>
    /// The goal is padded to 52 characters and the verdict to 8, the length of the longest one, so
    /// that the measured texts stand in one column.
    /// </summary>
    private static string Row(string goal, string measured, bool? holds) => $"{goal,-52} {holds switch { null => Open, true => Holds, false => Fails },-8}  {measured}";

    private static string Number(double value) => value.ToString("0.#", CultureInfo.InvariantCulture);

    /// <summary>
    /// Gets the days on which a goal was missed, and names the first twelve of them; the count
    /// still covers them all.
    /// </summary>
    private static string Days(IEnumerable<LifeDay> missing) => missing.Select(day => day.Day).ToList() is { Count: > 0 } days
        ? $"not on {days.Count} days: {string.Join(' ', days.Take(12))}{(days.Count > 12 ? " ..." : "")}" : "on each day";

    /// <summary>
    /// The first day that meets the condition decides, and must lie within first and last, both
    /// included. If there is none, the goal fails once day last has come and is open before that.
    /// </summary>
    private static string Reached(string goal, IReadOnlyList<LifeDay> life, Func<LifeDay, bool> isThere, int first, int last) => life.FirstOrDefault(isThere) is { } reached
        ? Row(goal, $"on day {reached.Day}", reached.Day >= first && reached.Day <= last)
        : Row(goal, "not yet", life[^1].Day >= last ? false : last == int.MaxValue && life[^1].Day >= first ? true : null);

    /// <summary>
    /// MaxBy gives null for an empty list, so the goal stays open until there is a day to measure.
    /// The limit itself still holds; the count takes in the days above it.
    /// </summary>
    private static string Most(string goal, List<LifeDay> days, Func<LifeDay, double> value, double most) => days.MaxBy(value) is not { } worst ? Row(goal, "", null)
        : Row(goal, $"up to {Number(value(worst))} on day {worst.Day}; more on {days.Count(day => value(day) > most)} of {days.Count} days", value(worst) <= most);

    /// <summary>The longest time without a new level, until he has won them all.</summary>
    private static string Stop(string goal, IReadOnlyList<LifeDay> life, Func<LifeDay, int> levels)
    {
        var (since, longest, from) = (0, 0, 0);
        for (var at = 1; at < life.Count; at++)
        {
            // A day without a new level adds one to the current stop. Levels 5, 6, 6, 6 on days 1
            // to 4 give 0, 1, 2 from day 2 on: a stop of 2 days, from day 4 - 2 + 1 = 3, which
            // still holds.
            since = levels(life[at]) > levels(life[at - 1]) || levels(life[at]) == LevelsOfRoad ? 0 : since + 1;
            if (since > longest) (longest, from) = (since, life[at].Day - since + 1);
        }
        return Row(goal, life.Count == 0 ? "" : $"longest {longest} days, from day {from} on; {levels(life[^1])} levels now", life.Count == 0 ? null : longest <= 2);
    }

    /// <summary>Who plays a whole month fills its map in three weeks, or nearly, and can buy the pass of each.</summary>
    private static string Season(List<LifeDay> month)
    {
        // Season is -1 without a pass, so 0 already means that he has one; 99 places fill the map.
        var (bought, full) = (month.Find(day => day.Season >= 0), month.Find(day => day.Season >= 99));
        var (isWhole, isOver) = (month[0].Date.Day <= 2, month[^1].Date.Day >= 28);       // an evening may last past midnight
        var measured = bought == null ? "no pass" : $"pass on day {bought.Day}, {(full == null ? $"{month[^1].Season} of 99 places after" : "full after")} {(full ?? month[^1]).Day - bought.Day + 1} days";
        // A month without a pass fails once it is over. One that he joined late needs the pass
        // alone. In a whole month the map must be full after 18 to 26 days, counting both ends:
        // pass on day 3 and full on day 24 make 22 days.
        return Row($"season of {month[0].Date:MMMM}: pass{(isWhole ? ", and its map takes three weeks" : "")}", measured,
            bought == null ? isOver ? false : null : !isWhole ? true : full == null ? isOver ? false : null : full.Day - bought.Day + 1 is >= 18 and <= 26);
    }

    private static string Raids(IReadOnlyList<LifeDay> life)
    {
        // The first seven days are left out. Day 8 gives 7 / 7 = 1 and day 14 gives 13 / 7 = 1, so
        // they share a week; a week that has not all its seven days yet is dropped, as its sum
        // would be too low.
        var weeks = life.Where(day => day.Day > 7).GroupBy(day => (day.Day - 1) / 7).Where(week => week.Count() == 7).ToList();
        // DefaultIfEmpty makes the highest sum 0 where there is no full week, since Max would
        // throw on an empty sequence. At least half of the weeks must bring loot: 2 of 3 are
        // enough, as 2 * 2 >= 3.
        var (raided, most) = (weeks.Count(week => week.Any(day => day.Raids.Any(taken => taken > 0))), weeks.Select(week => week.Sum(day => day.Raids.Sum())).DefaultIfEmpty().Max());
        return Row("raids take something, at most a day's income a week",
            $"{life.Sum(day => day.Raids.Count)} raids, {life.Sum(day => day.Raids.Count(taken => taken > 0))} with loot, in {raided} of {weeks.Count} weeks; in a week at most {Number(100 * most)}% of a day's income",
            weeks.Count == 0 ? null : 2 * raided >= weeks.Count && most <= 1);
    }
}
