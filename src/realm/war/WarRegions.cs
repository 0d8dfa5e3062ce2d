/*
 * Lets an alliance's leader choose the region of its next war, and adds the war times of both
 * regions to the seed a client gets. Choose makes its checks and then hands the choice to
 * WarCalendar, which also supplies the times that Cycle turns into text. The class keeps no state
 * of its own.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>In which region an alliance fights: its leader chooses between two wars.</summary>
internal sealed class WarRegions : IArea
{
    private const int Days = 2;

    public void Open(Endpoints at)
    {
        at.Add("selectAvaAllianceRegion.php", Choose);
        // Now - Now % Day is the start of today, so the list holds today and tomorrow.
        at.AddSeed((call, seed) => seed["avaWeeklyCycle"] = Tree.List(Enumerable.Range(0, Days).Select(day => Cycle(call.Turn, call.Now - call.Now % Day + day * Day))));
    }

    private static HashObject? Choose(Call call)
    {
        var (turn, band, post) = Membership.Of(call);
        var region = call.Form.Word("region");
        if (region is not (WarCalendar.East or WarCalendar.West)) throw new Refusal(Refusal.BadRequest, "There is no such region.");
        // The alliance named in the form must be the one he is in now, so a request made for a
        // former alliance is refused.
        if (call.Form.Int("allianceId") != band || post != Bands.Leader) throw new Refusal(Constant.ErrorCode.NoOffice, "Only the alliance's own leader chooses its region.");
        var times = War.Times(turn, call.Player.Id);
        // The choice opens at Reward, or only at Over for a player whose results are still
        // awaited.
        if (call.Now < times.Reward || WarResults.Waits(call.Turn, call.Player.Id) && call.Now < times.Over)
            throw new Refusal(Constant.ErrorCode.WarIsNear, "Your alliance is at war.");
        // Only a sign-up for a great war binds the alliance to its region; before an ordinary one
        // it can still change.
        if (WarCalendar.Of(turn, times.Region, times.ActId + 1) is { IsGreat: true } next && War.SignedUp(turn, band, next.ActId))
            throw new Refusal(Constant.ErrorCode.WarIsNear, "Your alliance has signed up already.");
        // Counts from the next war on, so the number must be ActId + 1.
        WarCalendar.Choose(turn, band, region, times.ActId + 1);
        return null;
    }

    /// <summary>A day's wars of both regions. The client counts the days from Monday.</summary>
    private static HashObject Cycle(Turn turn, long day)
    {
        // DayOfWeek starts with Sunday as 0: Monday gives (1 + 6) % 7 + 1 = 1 and Sunday 6 % 7 + 1
        // = 7.
        var weekday = ((int)DateTimeOffset.FromUnixTimeSeconds(day).DayOfWeek + 6) % 7 + 1;
        var cycle = Tree.Of(("startDayEU", weekday), ("startDayNA", weekday));
        foreach (var (region, place) in ((string, string)[])[(WarCalendar.East, "EU"), (WarCalendar.West, "NA")])
        {
            // The war found for the start of the day may have begun its battle before it; the loop
            // moves on to the first battle that begins on that day or later.
            var first = WarCalendar.At(turn, region, day);
            while (first.Combat < day) first = WarCalendar.Of(turn, region, first.ActId + 1);
            // The time from one battle's start to the next.
            var round = WarCalendar.Of(turn, region, first.ActId + 1).Combat - first.Combat;
            cycle.Set($"{WarCalendar.Clock(first.Combat)}, then every {Length(round)}", $"startTime{place}Show");
            cycle.Set($"{Length(first.End - first.Combat)} later", $"endTime{place}Show");
        }
        return cycle;
    }

    /// <summary>
    /// 5400 gives "90 minutes", 3600 "an hour" and 7200 "2 hours"; seconds beyond full minutes are
    /// dropped.
    /// </summary>
    private static string Length(long seconds) => seconds % 3600 != 0 ? $"{seconds / 60} minutes" : seconds == 3600 ? "an hour" : $"{seconds / 3600} hours";
}
