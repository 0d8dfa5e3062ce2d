/*
 * Spends and collects a ruler's goods through the client's own managers, then compares what client
 * and realm believe he has. An order first looks in the client's state for something that can be
 * done; if there is nothing it returns false and sends no request, otherwise it makes the request
 * and returns true without looking at the answer. The bag orders differ in their item kinds and
 * share Use. The two comparisons return the client's side and the realm's side as text, both empty
 * when they agree.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What lies in the bag is used; gifts are taken, and given.</summary>
internal static class GoodsOrders
{
    [Order("itemChest.php")]
    private static bool OpenChest(ChanceGame game) => Use(game, [10005, 10006, 10007]);

    [Order("resourceCrate.php")]
    private static bool OpenCrate(ChanceGame game) => Use(game, [1001, 1002, 1011, 1021, 1031]);

    [Order("boostProduction.php")]
    private static bool Boost(ChanceGame game) => Use(game, [101, 111, 121, 131, 141]);

    [Order("depositGems.php")]
    private static bool OpenPurse(ChanceGame game) => Use(game, [2101, 2102]);

    [Order("quest.php")]
    private static bool ClaimQuest(ChanceGame game)
    {
        if (Quests.Instance.recommandQuest is not { isFinish: true } quest) return false;
        Quests.Instance.getReward(quest.questId, null);
        return true;
    }

    [Order("claimDailyQuestRewards.php")]
    private static bool ClaimTask(ChanceGame game)
    {
        if (DailyQuestManager.Instance.FirstUnclaimed is not { CanClaim: true } task) return false;
        DailyQuestManager.Instance.ReqClaimQuestReward(task.Id, null);
        return true;
    }

    [Order("claimDailyLoginReward.php")]
    private static bool ClaimDay(ChanceGame game)
    {
        // Day 0 has nothing to claim, and a day already claimed is not asked for twice.
        if (DailyLoginRewardMgr.Instance is not { Data: not null, LoginDayCnt: > 0 } calendar || calendar.HasClaimedToday()) return false;
        calendar.ClaimReward(calendar.LoginDayCnt);
        return true;
    }

    [Order("claimMessageRewards.php")]
    private static bool ClaimLetter(ChanceGame game)
    {
        if (game.One(Message.Instance.GetAllUnClaimedPrizeInMails()) is not { } prize) return false;
        Message.Instance.ReqClaimRewards(prize, false, null);
        return true;
    }

    [Order("allianceDonate.php")]
    private static bool Give(ChanceGame game)
    {
        // The city must hold 5000 wood before it gives: a Number(4) of 2, for example, makes a
        // gift of 3000.
        if (game.City.Stock(City.Wood) < 5000) return false;
        GameMain.Ava.Player.DonateResource(ChanceGame.CityId, new() { Wood = 1000 * (1 + game.Number(4)) }, null);
        return true;
    }

    private static bool Use(ChanceGame game, int[] kinds)
    {
        // Kinds that the bag lacks are left out before the choice. The pattern wants an id above
        // zero, so a default of 0 counts as nothing found.
        if (game.One(kinds.Where(item => MyItems.Instance.GetItemCount(item) > 0)) is not (> 0 and var item)) return false;
        MyItems.Instance.Use(item, false);
        return true;
    }

    /// <summary>Grown rulers have so many kinds that only those are told that differ.</summary>
    [Both]
    private static (string, string) Bag(RuledGame game)
    {
        var (mine, theirs) = (Counts(GameMain.Instance.getSeed()), Counts(game.Ruler.Seed));
        return (string.Join(' ', mine.Except(theirs)), string.Join(' ', theirs.Except(mine)));
    }

    /// <summary>Production goes on meanwhile, so that a little may lie between the two.</summary>
    [Both]
    private static (string, string) Stores(RuledGame game)
    {
        // The allowance grows with the stock: at 1000 in the realm the two may lie 305 apart, at
        // 100000 they may lie 800 apart.
        var faults = from city in RuledGame.Cities
            from good in (int[])[City.Gold, City.Food, City.Wood, City.Stone, City.Ore]
            let mine = Resource.Instance.getCountForType(good, city)
            let theirs = new City(game.Ruler, city).Stock(good)
            where Math.Abs(mine - theirs) > 300 + theirs / 200
            select (City: city, Good: good, mine, theirs);
        return (string.Join(' ', faults.Select(fault => $"{fault.City}.{fault.Good}={fault.mine}")),
            string.Join(' ', faults.Select(fault => $"{fault.City}.{fault.Good}={fault.theirs}")));
    }

    /// <summary>
    /// Items counted as zero are dropped, so that an entry left at 0 on one side equals a missing
    /// entry on the other.
    /// </summary>
    private static List<string> Counts(HashObject seed) =>
        [.. seed.Children("items").Where(item => item.Value.Long() != 0).Select(item => string.Create(CultureInfo.InvariantCulture, $"{item.Key}={item.Value.Long()}"))];
}
