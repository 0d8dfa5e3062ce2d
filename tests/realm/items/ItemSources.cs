/*
 * Works out which items a ruler can reach, as a net of roads that each ask for some items and give
 * others. The constructor fills two stores from tables, fixed lists, events, chests, recipes,
 * offers and quests: roads tells what leads to what, and named tells where an item is mentioned.
 * Had then follows the roads, starting with those that ask for nothing, until no more is gained.
 * Amounts and chances play no part. A new source of items needs a road here, or items that only it
 * gives count as out of reach.
 */
using System.Globalization;
using Highmarch.Client;
using Highmarch.Tables;

namespace Highmarch.Realm.Tests;

/// <summary>All ways on which a normal ruler comes to items, and all places that name an item which he may want.</summary>
internal sealed class ItemSources
{
    /// <param name="Asked">What the ruler must have to get what is given.</param>
    private sealed record Road(int[] Asked, int[] Given);

    /// <summary>The columns whose items are given. Whatever else names an item needs it, or shows it.</summary>
    private static readonly HashSet<string> prizes =
    [
        "WorldMap.ITEM", "PveDrop.DROP_ITEM", "AvaReward.REWARD", "AvaModeReward.REWARD", "SeasonLeague.LEAGUE_REWARD_BADGE_ITEM", "SeasonLeague.REWARD_ITEM",
        "WorldBoss.normal_reward", "WorldBoss.kill_reward", "WorldBoss.firstattack_reward", "WorldBoss.firstkill_reward", "SeasonPassMap.REWARD", "RecallQuest.REWARD",
        "ExpeditionBattle.DROP_BUFF", "ExpeditionRankReward.REWARD",
    ];

    /// <summary>The pages of the shop.</summary>
    private static readonly int[] shelves = [Shop.GENERAL, Shop.SPEEDUP, Shop.ATTACK, Shop.PRODUCT, Shop.CHEST];

    /// <summary>
    /// The order of the roads may change how many rounds Had takes, but not what it finds.
    /// </summary>
    private readonly List<Road> roads = [];
    /// <summary>
    /// Name overwrites, so the order of the constructor's steps decides which place a fault report
    /// tells.
    /// </summary>
    private readonly Dictionary<int, string> named = [];

    public ItemSources(Realm realm)
    {
        var tables = realm.Tables;
        // This must come before the page of boosts is named below, since that step filters Items.
        Items = [.. tables.Data.Children("itemlist").Select(item => Id(item.Key))];
        OfTables();
        OfRealm();
        OfEvents();
        OfChests(tables);
        OfOffers();
        OfQuests(tables);
        // Naming opens no road: these horns and axles must also be given somewhere. The 1 takes in
        // StrongAxles itself.
        Name("the boosts of marches", Enumerable.Range(MarchItems.WarHorn, MarchItems.StrongAxles - MarchItems.WarHorn + 1));
        Name("the page of boosts", Items.Where(item => BoostItems.IsForFights(item) || BoostItems.IsForGatherers(item) || BoostItems.IsMarchSize(item) || BoostItems.IsHealing(item)
            || BoostItems.IsRations(item) || BoostItems.IsCampaignLuck(item) || BoostItems.IsLuckOnLand(item)));
        // Shop.HERO is not among the shelves, so an item sold on that page alone gets no road from
        // here.
        Give([.. Offers.All(tables).Where(offer => Array.IndexOf(shelves, offer.Kind) >= 0).Select(offer => offer.Id)]);
        // Rows with ISSHOW 0 are passed over, so they make nothing reachable.
        Give([.. tables.Get<GDS_AllianceShopItem>().GetItems().Cast<DataTable.AllianceShopItem>().Where(row => row.ISSHOW != 0).Select(row => row.ITEMTYPE)]);
    }

    public IReadOnlyList<int> Items { get; }

    /// <summary>What tables, recipes, offers and pages name, with the last place that does.</summary>
    public IReadOnlyDictionary<int, string> Named => named;

    /// <summary>All that can be had: whatever a road gives that asks for nothing but such things.</summary>
    public HashSet<int> Had()
    {
        HashSet<int> had = [];
        // Starting at -1 lets the first round run while the set is still empty. The loop ends
        // after a round that adds nothing, so circles of exchanges can't keep it going.
        for (var before = -1; had.Count > before;)
        {
            before = had.Count;
            // TrueForAll holds for an empty Asked, which opens the plain gifts in the first round.
            // The filter is lazy, so a road already sees what earlier roads gave in the same
            // round.
            foreach (var road in roads.Where(road => Array.TrueForAll(road.Asked, had.Contains))) had.UnionWith(road.Given);
        }
        return had;
    }

    private void Give(params int[] items) => roads.Add(new([], items));

    private void Exchange(IEnumerable<int> asked, params int[] given)
    {
        // One missing item keeps the whole road closed. What is asked is also named, so the tests
        // demand that it can be had; what is given is not named here.
        roads.Add(new([.. asked], given));
        Name("an exchange", asked);
    }

    private void Name(string where, IEnumerable<int> items)
    {
        foreach (var item in items) named[item] = where;
    }

    private void OfTables()
    {
        var schema = Schema.Read(Path.Combine(TestRealm.Content, "tables", "schema.txt"));
        foreach (var table in schema.Tables)
            foreach (var (column, i) in table.Columns.Select((column, i) => (column, i)).Where(it => it.column.Form != null))
            {
                // A fresh Known for each column keeps the items of one column from being credited
                // to the next.
                var known = new Known(schema, TestRealm.Content);
                // Problems is run for what it notes in known, and Count forces it through to the
                // end. The index was taken before columns without a form were dropped, so it still
                // fits the cells of the row.
                foreach (var (_, cells) in TableFile.Rows(Path.Combine(TestRealm.Content, "tables", table.File + ".tsv"))) _ = column.Form!.Problems(cells[i], known).Count();
                // Numbers of 0 or less are no items and are left out. The place must be spelt as
                // in prizes, or the column only names its items and gives none.
                var (place, items) = ($"{table.File}.{column.Name}", known.NamedItems.Select(item => int.Parse(item, CultureInfo.InvariantCulture)).Where(item => item > 0).ToArray());
                Name(place, items);
                if (prizes.Contains(place)) Give(items);
            }
    }

    private void OfRealm()
    {
        Give([.. TreasureRealm.Contents.SelectMany(chest => chest).Select(find => find.Item)]);
        Give([.. GambleRealm.Basic, .. GambleRealm.Advanced, .. GambleRealm.Rare.SelectMany(things => things)]);
        Give([.. HeroExploration.finds.Select(find => find.Item)]);
        Give([.. CalendarRealm.week.Concat(CalendarRealm.seventh).Concat(ReturnRealm.gifts).Concat(CardRealm.gifts.SelectMany(day => day)).Select(gift => gift.Item)]);
        Give([.. DailyRealm.kinds.SelectMany(kind => kind.Gifts).Select(gift => gift.Item)]);
        Give([.. GiftCodes.welcome.Select(gift => Id("i" + gift.Item))]);
        // Each range holds three numbers: 10010 to 10012 and 64001 to 64003.
        Give([.. Enumerable.Range(10010, 3), .. Enumerable.Range(64001, 3)]);        // what lies in camps
        Give(Constant.ItemId.PackedChest, Constant.ItemId.Wildflowers, Season.Box, Constant.PassMission.ApItemId, MistRules.Coin, MistRules.Mark, MistRules.Feather);
    }

    private void OfEvents()
    {
        Give([.. MonsterRealm.drops.Select(drop => drop.Item), Constant.ItemId.TravellersChest, Constant.ItemId.CaptainsTrunk]);
        Prizes([.. WheelPlay.Ranks, .. DungeonPrizes.ofBands, .. DungeonPrizes.ofRulers, .. TournamentRanks.ofAlliances, .. TournamentRanks.ofRulers,
            .. WorldBossBoard.ranks, .. WorldBossBoard.Tiers(1), .. CenterEvent.Milestones(1), .. CenterEvent.All.SelectMany(it => it.Ranks)]);
        Give([.. CenterEvent.Gifts.Select(gift => gift.Item), .. CenterEvent.Groups.Select(group => group.Top)]);
        Give([.. Enumerable.Range(0, 12).SelectMany(WheelPlay.SlotsOf), .. WheelPlay.Stages.Select(stage => stage.Item), Constant.ItemId.RoyalTrunk]);
        // Which pieces the museum wishes changes with each round.
        var pieces = Enumerable.Range(Constant.ItemId.ClayTablet, 12).ToArray();
        // All twelve pieces are asked together, so if a single one were out of reach, this road
        // would give neither wishes nor artifacts.
        Exchange(pieces, [.. MuseumRealm.wishes.Select(wish => wish.Item), .. MuseumRealm.artifacts.Select(artifact => artifact.Item)]);
        // Each offer is a road of its own, so one that lacks a piece doesn't close the others.
        foreach (var offer in MistExchange.offers) Exchange(offer.Asked.Select(asked => asked.Piece), offer.Item);
    }

    private void Prizes(IEnumerable<Prizes> all) => Give([.. all.SelectMany(prize => PrizeText.Read(prize.Reward)).Select(prize => prize.Item)]);

    private void OfChests(Tables tables)
    {
        foreach (var chest in Chest.All(tables))
        {
            // A chest without a price needs another road. Its goods hang on the chest itself, so
            // they are reached only once it is.
            if (chest.Price > 0) Give(chest.Id);
            Exchange([chest.Id], [.. chest.Goods.Select(good => good.Item)]);
            Name("chest " + chest.Id, chest.Goods.Select(good => good.Item));
        }
        // Surveys find any of these.
        Give([.. tables.Data.Children("itemlist").Where(item => item.Value.Int("category") == (int)MyItems.Category.TreasureChest).Select(item => Id(item.Key))]);
        // A recipe asks for what it costs to make and to study alike, so its reward waits for
        // both.
        foreach (var (_, recipe) in tables.Data.Children("recipeData"))
            Exchange(recipe.Children("costItem").Concat(recipe.Children("studyCostItem")).Select(need => need.Value.Int("id")), recipe.Int("reward", "id"));
    }

    private void OfOffers()
    {
        var store = JSONParse.ParseStatic(File.ReadAllText(Path.Combine(TestRealm.Content, "data", "store.json")))!;
        foreach (var page in (string[])["offers", "codes"])
            foreach (var (_, offer) in store.Children(page))
            {
                // Keys in the store are bare numbers, so an i is put before them for Id to cut off
                // again. A rewardChestID of 0 adds no chest.
                int[] items = [.. offer.Children("subItems").Concat(offer.Children("items")).Select(item => Id("i" + item.Key)), .. offer.Int("rewardChestID") is > 0 and var chest ? new[] { chest } : []];
                Name("the offer " + offer.Text("offerName"), items);
                Give(items);
            }
    }

    private void OfQuests(Tables tables)
    {
        // Rewards of other types are skipped, since their numbers are not those of items.
        foreach (var (_, quest) in tables.Data.Children("questlist"))
            Give([.. QuestRules.Rewards(quest).Where(reward => reward.Type == "item").Select(reward => reward.Id)]);
    }

    /// <summary>
    /// The first letter is cut off unread: i2108 gives 2108. A key with anything but a number after
    /// it throws.
    /// </summary>
    private static int Id(string key) => int.Parse(key.AsSpan(1), CultureInfo.InvariantCulture);
}
