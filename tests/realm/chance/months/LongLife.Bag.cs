/*
 * Turns what the ruler has earned into something he can use: quest rewards, gifts, places on the
 * season's map, and the contents of his bag. Each method first reads the state through game.Ask
 * and then acts through game.Send, whose result tells whether a loop may go on. Where one step
 * changes what the next may do, as with quests and map places, the state is asked for again after
 * each send; elsewhere a list is taken first and worked through. Game, ruler and home city are
 * shared with the rest of the class.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// What is given to him, and what he makes of it.
internal sealed partial class LongLife
{
    /// <summary>
    /// AtOnce is the most pieces of one item that go into a single request; a larger stack is used
    /// up over several calls.
    /// </summary>
    private const int Pass = 4600, AtOnce = 99;

    /// <summary>
    /// The key is a letter followed by the quest's number, so the first character is cut off. Gifts
    /// for levels are kept among the quests too, and are left out here.
    /// </summary>
    private int Claimed => Ruler.Seed.Children("quests").Count(quest => quest.Value.Value != null && _Global.INT32(quest.Key[1..]) is var id && !QuestRules.IsLevelGift(id));

    /// <summary>
    /// The query is lazy and reads the turn's tables, so callers finish it inside game.Ask.
    /// </summary>
    private IEnumerable<(int Id, HashObject Quest)> OpenQuests(Turn turn) => turn.Realm.Tables.Data.Children("questlist")
        .Select(quest => (Id: _Global.INT32(quest.Key[1..]), quest.Value))
        .Where(quest => !QuestRules.IsLevelGift(quest.Id) && !QuestRules.IsClaimed(Ruler.Seed, quest.Id) && QuestRules.IsOpen(Ruler.Seed, quest.Value));

    private void ClaimQuests()
    {
        // A claim may open further quests, so the list is read anew each time. The bound of 30
        // ends the loop even if there is more to claim; the rest waits for the next call.
        for (var claims = 0; claims < 30; claims++)
        {
            // Without a match FirstOrDefault gives a tuple whose Id is 0, and that stands for
            // nothing to claim.
            var done = game.Ask(turn => OpenQuests(turn).FirstOrDefault(quest => QuestRules.IsMet(Ruler.Seed, quest.Id, quest.Quest, Home.Id, Home.Stock)).Id);
            if (done == 0) done = LevelGift();
            if (done == 0)
            {
                // Reached when neither a quest nor a level gift is ready. What is done here meets
                // open quests, whose rewards a later call can claim.
                DoSpecial();
                return;
            }
            // A refused claim would be chosen again at once, so it ends the call.
            if (!game.Send("quest.php", ("qid", done), ("cid", Home.Id), ("rcid", Home.Id))) return;
        }
    }

    /// <summary>
    /// A ruler of level 5 is asked about levels 2 to 5, the lowest unclaimed first. Math.Max keeps
    /// the count from being negative, for which Range would throw. The result is 0 when no gift is
    /// left.
    /// </summary>
    private int LevelGift() => game.Ask(turn => Enumerable.Range(2, Math.Max(0, Ruler.Level() - 1)).Select(level => QuestRules.LevelGift + level)
        .FirstOrDefault(gift => !QuestRules.IsClaimed(Ruler.Seed, gift) && turn.Realm.Tables.Data.At("questlist", QuestRules.Key(gift)) != null));

    /// <summary>What some quests ask beside buildings and troops.</summary>
    private void DoSpecial()
    {
        // The open quests are listed once, before the first action, so a quest that opens through
        // one of these actions is not served in the same call.
        var open = game.Ask(turn => OpenQuests(turn).Select(quest => quest.Id).ToList());
        if (open.Contains(999010)) game.Send("changeTax.php", ("cid", Home.Id), ("rate", 20));
        if (open.Contains(999020)) game.Send("itemChest.php", ("iid", Constant.ItemId.PackedChest));
        if (open.Contains(999002)) Appoint();
        if (open.Contains(999021)) game.Send("changename.php", ("nn", "Longlived"), ("iid", 0));
        if (open.Contains(1082)) Join();
    }

    private void Join()
    {
        // A ruler who has a band gets 0 and stays in it. Otherwise the land within 40 of his home
        // is searched for other rulers' bands, and the first one whose terms suit him is asked.
        var near = game.Ask(turn => Bands.Of(turn, Ruler.Id).Band > 0 ? 0 : Land.Around(Home.Entry.Int("a2"), Home.Entry.Int("a3"), 40).Select(at => Land.At(turn, at.X, at.Y)).Where(spot => spot.Ruler > 0)
            .Select(spot => Bands.Of(turn, spot.Ruler).Band).Where(band => band > 0).Distinct().FirstOrDefault(band => BandForms.Asks(turn, band).Suits(Rulers.Find(turn, Ruler.Id)!)));
        if (near > 0) game.Send("allianceJoinRequest.php", ("requestToAllianceId", near));
    }

    /// <summary>The gifts of the day, of letters, tasks and the season.</summary>
    private void Claim()
    {
        if (Home.Level(Constant.Building.EMBASSY) > 0) Join();
        // The three lists are complete before the first claim is sent, because each claim may
        // change the records that they are read from.
        var (days, letters, tasks) = game.Ask(turn => (
            Enumerable.Range(1, Ruler.Own.Int("calendar", "days")).Where(of => Ruler.Own.At("calendar", "claimed", "d" + Text(of)) == null).ToList(),
            Mail.Box(turn, Ruler.Id, Mail.Inbox).Children().Where(letter => Mail.HoldsGifts(turn, letter.Value)).Select(letter => letter.Key).ToList(),
            Ruler.Own.Children("dailyQuests", "tasks").Select(task => task.Value).Where(task => task.Int("doneCnt") >= task.Int("reqCnt")).Select(task => task.Int("id")).ToList()));
        foreach (var one in days) game.Send("claimDailyLoginReward.php", ("dayCnt", one));
        foreach (var letter in letters) game.Send("claimMessageRewards.php", ("messageId", letter), ("isSysbox", 0));
        foreach (var task in tasks) game.Send("claimDailyQuestRewards.php", ("questId", task));
        if (game.Ask(turn => Bands.Of(turn, Ruler.Id).Band) > 0 && Ruler.Own.Long("gifts", "unclaimed") is > 0 and var points) game.Send("getAlliancePoint.php", ("point", points));
        PlayTheSeason();
    }

    private void PlayTheSeason()
    {
        // Without a pass nothing else of the season is played. He buys one if he has none in the
        // bag and enough gems, then unlocks it. A missing offer gives int.MaxValue as the price,
        // which in practice keeps him from buying.
        if (!game.Ask(turn => Season.Of(turn, Ruler).HasPass))
        {
            var price = game.Ask(turn => Offers.Find(turn.Realm.Tables, Pass, turn.Now)?.Price ?? int.MaxValue);
            if (Ruler.Items(Pass) == 0 && (Ruler.Gems() < price || !game.Send("buyItemBatch.php", ("iid", Pass), ("buyitemamount", 1)))) return;
            if (!game.Send("unlockPass.php", ("iid", Pass))) return;
        }
        foreach (var task in game.Ask(turn => Season.Of(turn, Ruler).Tasks.Select(task => task.Value).Where(task => Season.IsDone(task) && task.Int("claimStatus") == 0).Select(task => task.Int("id")).ToList()))
            game.Send("claimPassPoint.php", ("taskId", task));
        // One that goes slowly is exchanged, as often as that costs nothing.
        if (game.Ask(turn => Season.Of(turn, Ruler) is var season && turn.Now >= season.Exchanged + SeasonRealm.ColdTime
                ? season.Tasks.Select(task => task.Value).Where(Season.IsRandom).MinBy(task => task.Long("value") / (double)task.Long("targetValue")).Int("id") : 0) is > 0 and var slow)
            game.Send("refreshSeasonTask.php", ("taskId", slow), ("type", 1));
        // Each round takes the cheapest open place that he can pay for. It asks again after each
        // purchase, since that uses up points and may open other places; the loop ends when none
        // is affordable or a request is refused.
        while (game.Ask(turn =>
        {
            var season = Season.Of(turn, Ruler);
            return turn.Realm.Tables.Get<GDS_SeasonPassMap>().GetSeasonMaps().Where(row => season.StateOf(row.LOCATION_ID) == Season.Open && row.COST <= Ruler.Items(Constant.PassMission.ApItemId))
                .OrderBy(row => row.COST).Select(row => row.LOCATION_ID).FirstOrDefault();
        }) is > 0 and var place && game.Send("unlockMapReward.php", ("lid", place))) { }
        if (game.Ask(turn => Season.Of(turn, Ruler) is { IsComplete: true, HasBox: false })) game.Send("getSeasonFinalReward.php");
    }

    /// <summary>All in the bag that is worth more outside of it.</summary>
    private void Unpack()
    {
        // ToList takes a copy first, because using an item changes the very bag that is being
        // read.
        foreach (var (item, count) in Ruler.Seed.Children("items").Select(entry => (Item: _Global.INT32(entry.Key[1..]), Count: entry.Value.Long())).Where(entry => entry.Count > 0).ToList())
        {
            // Of 250 pieces 99 are used now, and the others in later calls.
            var some = (int)Math.Min(AtOnce, count);
            // Chests come first and skip the check of UseRules that all other items must pass. A
            // chest stays in the bag while his level is too low or his gear has no room. Where he
            // may choose, Use ranks the goods and the best go into the list as item_count; so 5 of
            // item 6042 become "6042_5;".
            if (game.Ask(turn => Chest.Find(turn.Realm.Tables, item)) is { } chest)
            {
                if (ItemActions.IsMedal(item)) game.Send("medals.php", ("iid", item));
                else if (chest.Level > Ruler.Level() || chest.Gear > 0 && !HasRoomForGear(some)) continue;
                else if (chest.Chosen > 0)
                    game.Send("useCustomChest.php", ("cid", item), ("batchCount", some), ("selectItemList",
                        string.Concat(chest.Goods.OrderByDescending(good => Use(good.Item)).Take(chest.Chosen).Select(good => $"{Text(good.Item)}_{Text(good.Count)};"))));
                else game.Send("itemChest.php", ("iid", item), ("boxnum", some));
            }
            else if (UseRules.WhyNot(Ruler.Seed, item, game.Now, game.Tables.Get<GDS_BuffItem>(), Home.Key) != 0) continue;
            else if (ItemWorth.Crate(item) != null) game.Send("resourceCrate.php", ("iid", item), ("cid", Home.Id), ("cnt", some));
            else if (ItemWorth.Gems(item) != null) game.Send("depositGems.php", ("iid", item), ("cid", Home.Id), ("count", some));
            else if (ItemWorth.FreeGems(item) != null) game.Send("depositShadowGems.php", ("itemId", item), ("count", some));
            else if (ItemWorth.Joining(item) is { } joining && game.Tables.Get<GDS_Troop>().GetItemById(joining.Troop) != null) game.Send("addTroopsBatchItem.php", ("iid", item), ("cid", Home.Id), ("itemcount", some));
            else if (item is PlanItems.OfCity or PlanItems.OfFields or PlanItems.OfWall or PlanItems.OfCastle) game.Send("upgradeBuilding.php", ("cityId", Home.Id), ("itemId", item));
            else if (ItemWorth.Maps.ContainsKey(item)) game.Send("useSRMap.php", ("itemId", item));
            else if (ItemActions.IsResourceBoost(item) && !boosts.Contains((item / 10, game.Now / Day)) && boosts.Add((item / 10, game.Now / Day))) game.Send("boostProduction.php", ("iid", item), ("cid", Home.Id));
        }
    }

    /// <summary>Whether the item calls a hero whom he has already.</summary>
    private bool IsKnown(int item) => item is > 20500 and < 20600 && (Ruler.Items(item) > 0 || Heroes.Knows(Ruler, 100 * ((item - 20501) / 20 + 1) + (item - 20501) % 20 + 1));

    /// <summary>
    /// Allows one boost of each kind a day. The last digit of the item is cut off, so 2011 and 2012
    /// would both be kind 201. The entry is made before the request is sent, so a refused boost
    /// uses up the day as well.
    /// </summary>
    private readonly HashSet<(int Kind, long Day)> boosts = [];
}
