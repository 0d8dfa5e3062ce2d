/*
 * Counts the days of the current month on which a ruler came, and lets him claim one gift for each
 * of them. Sign-up and the seed both go through Come, which counts a day once at most. The record
 * lives in the player's own tree and is reached through Month, which replaces it when the calendar
 * month changes and sends what was left unclaimed by letter. Gifts are numbered by days counted,
 * not by date: a ruler who first comes on the 20th claims gift 1.
 */
namespace Highmarch.Realm;

/// <summary>A gift for each day of the month on which a ruler comes. Days begin at midnight, universal time.</summary>
internal sealed class CalendarRealm : IArea
{
    private const string Kept = "calendar";
    private const int Columns = 7, Rows = 5;

    /// <summary>A week's gifts; the seventh day is special, and grows from week to week.</summary>
    internal static readonly (int Item, long Count)[] week = [(1, 5), (1001, 5), (2, 2), (1002, 2), (2101, 1), (1003, 2)];
    internal static readonly (int Item, long Count)[] seventh = [(10101, 1), (10106, 1), (10102, 1), (10107, 1)];

    public void Open(Endpoints at)
    {
        at.AddSignUp((call, reply) =>
        {
            var player = call.Turn.Player(reply.Int("tvuid"))!;
            Come(call, player);
            var (month, today) = (Month(call, player), Date(call).Day);
            // Compared before "opened" is set below. It is kept apart from "last", because the
            // seed can count a new day without a sign-up.
            var (isFirst, days) = (month.Int("opened") != today, month.Int("days"));
            month.Set(today, "opened");
            // On his first day a new ruler has other things to look at.
            reply["loginTime"] = Tree.Of(("dayInMonth", days), ("firstTimeToday", isFirst), ("autoPopup", days > 1));
        });
        at.AddOwed((_, player) => Unclaimed(player));
        at.AddLasting("dailyLoginReward", Switch);
        at.AddSeed((call, seed) =>
        {
            Come(call, call.Player);        // who plays over midnight doesn't sign up again
            seed["dailyLoginRewardDetail"] = Calendar(call);
        });
        at.Add("getDailyLoginRewardConfigs.php", Calendar);
        at.Add("claimDailyLoginReward.php", Claim);
    }

    /// <summary>The ruler is there today.</summary>
    private static void Come(Call call, Player player)
    {
        var (month, today) = (Month(call, player), Date(call).Day);
        // A day of the month is enough here, since Month starts each new month with "last" at 0.
        if (month.Int("last") == today) return;
        month.Set(today, "last");
        month.Add(1, "days");
        Deeds.Done(call.Turn, player, Deed.Login);
    }

    private static DateTimeOffset Date(Call call) => DateTimeOffset.FromUnixTimeSeconds(call.Now);
    /// <summary>
    /// Year and month in one number, so the same month of another year differs: month 3 of year
    /// 2000 gives 200003.
    /// </summary>
    private static int Version(Call call) => Date(call).Year * 100 + Date(call).Month;
    private static HashObject Switch(Call call) => Tree.Of(("featureSwitch", 1), ("configTimeStamp", Version(call)));

    /// <summary>What is kept of the ruler's month.</summary>
    private static HashObject Month(Call call, Player player)
    {
        if (player.Own.Int(Kept, "month") == Version(call)) return player.Own[Kept]!;
        // Unclaimed runs before the letter is sent and removes the old record, so the new one
        // below starts empty.
        Ledger.Send(call.Turn, player.Id, "The month is over", "These gifts of its days were still yours.", Unclaimed(player));
        return player.Own[Kept] = Tree.Of(("month", Version(call)), ("days", 0), ("last", 0), ("claimed", new HashObject()));
    }

    /// <summary>Ends the ruler's month. Returns its gifts that he has not claimed.</summary>
    private static List<(int Item, long Count)> Unclaimed(Player player)
    {
        // The list is filled here, before the record is removed, because the lazy query still
        // reads its claims.
        List<(int, long)> gifts = [.. Enumerable.Range(1, player.Own.Int(Kept, "days")).Where(day => !IsClaimed(player.Own[Kept]!, day)).Select(Gift)];
        player.Own.Remove(Kept);
        return gifts;
    }

    private static bool IsClaimed(HashObject month, int day) => month.At("claimed", "d" + _Global.GetString(day)) != null;

    private static HashObject Calendar(Call call)
    {
        var days = DateTime.DaysInMonth(Date(call).Year, Date(call).Month);
        return Tree.Of(
            ("timeStamp", Version(call)), ("rowCnt", Rows), ("colCnt", Columns), ("month", Date(call).Month),
            ("itemlist", Tree.Of([.. Enumerable.Range(1, days).Select(day => (_Global.GetString(day), (object?)Tree.Of(
                ("itemId", _Global.GetString(Gift(day).Item)), ("itemCnt", _Global.GetString(Gift(day).Count)),
                ("special", day % Columns == 0))))])),
            ("playerinfo", Tree.Of(("days", Month(call, call.Player).Int("days")), ("claimflag", Tree.Copy(Month(call, call.Player)["claimed"]!)))));
    }

    /// <summary>
    /// Needs a day of 1 or more. Day 10 leaves 3, the third gift of the week; day 14 is the second
    /// seventh day. Days 29 to 31 start the week's gifts again.
    /// </summary>
    private static (int Item, long Count) Gift(int day) =>
        day % Columns == 0 ? seventh[Math.Min(day / Columns, seventh.Length) - 1] : week[day % Columns - 1];

    private static HashObject Claim(Call call)
    {
        var (month, day) = (Month(call, call.Player), call.Form.Int("dayCnt"));
        // The bound is the number of days counted, so missed days put the last gifts out of reach.
        if (day < 1 || day > month.Int("days")) throw new Refusal(day < 1 ? Refusal.BadRequest : Refusal.Over, $"Day {day} has not come in this month.");
        if (IsClaimed(month, day))
            throw new Refusal(Refusal.NotNow, $"The gift of day {day} was claimed already.");
        month.Set(day, "claimed", "d" + _Global.GetString(day));
        var (item, count) = Gift(day);
        call.Player.GiveItem(item, count);
        return Tree.Of(("dayCnt", day), ("itemId", item), ("itemCnt", count));
    }
}
