/*
 * Holds the client's signs, counters and icons against what the realm's state says should light
 * them. Each method marked Both gives the client's sign first and the reckoned one second, written
 * alike. Most reckon from the ruler's seed or own records; quests and events also need a turn, for
 * the tables or the time.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What calls the player: each sign lights when something waits for him in the realm, and only then.</summary>
internal static class Signs
{
    private static MainChrom Overlay => MenuMgr.Instance.mainChrom!;

    [Both]
    private static (string, string) Alarm(Wanderer game)
    {
        // Marches without a score are left out. With three coming, two of them to this city, the
        // second text is "2 True True"; with just those two it is "2 True False", for the last
        // sign speaks of the other cities.
        var coming = game.Ruler.Seed.Children("queue_atkinc").Where(march => march.Value.Contains("score")).Select(march => march.Value.Int("toCityId")).ToList();
        var here = coming.Count(city => city == Wanderer.CityId);
        return ($"{Watchtower.Instance.GetAttackNumOfCurCity()} {Overlay.buffObj!.isDisplayAlert} {CityQueue.instance.NotifyAttack}", $"{here} {here > 0} {coming.Count > here}");
    }

    [Both]
    private static (string, string) FreeGames(Wanderer game) => (Text(Overlay.chromBtnGamble!.notfiyNum.GetCnt()), Text(GameMain.Instance.getSeed().Int("hasFreePlay")));

    [Both]
    private static (string, string) Wounded(Wanderer game) => (
        $"{BuildingDecMgr.getInstance().needDecration(Constant.Building.HOSPITAL) != null}", $"{HealRules.Wounded(game.Ruler.Seed, Wanderer.CityId).Count > 0}");

    [Both]
    private static (string, string) QuestsDone(Wanderer game) => (Text(Overlay.chromBtnQuest!.notfiyNum.GetCnt()), Text(game.Ask(turn =>
        turn.Realm.Tables.Data.Children("questlist").Count(quest => IsDone(game.Ruler, int.Parse(quest.Key.AsSpan(1), CultureInfo.InvariantCulture), quest.Value)))));

    /// <summary>
    /// One city that meets the quest is enough, and each is tried with its own stock. Claimed
    /// quests, level gifts and those not yet open do not count.
    /// </summary>
    private static bool IsDone(Player ruler, int id, HashObject quest) =>
        !QuestRules.IsLevelGift(id) && !QuestRules.IsClaimed(ruler.Seed, id) && QuestRules.IsOpen(ruler.Seed, quest)
        && ruler.Cities.Any(city => QuestRules.IsMet(ruler.Seed, id, quest, city, ruler.City(city).Stock));

    [Both]
    private static (string, string) EventPrizes(Wanderer game) => ($"{GameMain.Instance.haveAwardEvent()}", game.Ask(turn =>
    {
        // Rounds in which the ruler has no entry are dropped before his standing is asked for.
        var rounds = EventCalendar.Center.Select(kind => EventCalendar.Of(kind, turn.Now)).Where(round => game.Ruler.Own.At("events", Text(round.Id)) != null);
        return $"{rounds.Any(round => Standing.In(turn, game.Ruler, round).Prize == Constant.EventCenter.PrizeStatus.PRIZE)}";
    }));

    /// <summary>Whoever looks at the player's state anew sees the same boosts.</summary>
    [Both]
    private static (string, string) BoostIcons(Wanderer game) =>
        (string.Join(' ', BuffAndAlert.Instance.buffIconForMainChrome.Order()), string.Join(' ', new BuffAndAlert().buffIconForMainChrome.Order()));

    /// <summary>
    /// With three days counted and d1 and d2 claimed, d3 is missing and the sign must be lit. With
    /// no days the range is empty and the answer is False.
    /// </summary>
    [Both]
    private static (string, string) DaysGifts(Wanderer game) => ($"{DailyLoginRewardMgr.Instance.CanClaimAny}",
        $"{Enumerable.Range(1, game.Ruler.Own.Int("calendar", "days")).Any(day => game.Ruler.Own.At("calendar", "claimed", "d" + Text(day)) == null)}");
}
