/*
 * Checks the game's tables against the ways by which a ruler comes to items, so that nothing is
 * shown that nobody can get. The constructor builds an ItemSources over a test realm and works out
 * once what can be had. The tests for items, gear and heroes compare that set with the tables,
 * while the shop test asks a live realm and the beast test reads a single table. Except in the
 * shop test, faults are gathered as lines of text for Nothing, which reports them together.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>What the game shows can be had by whoever plays it, without "--demo".</summary>
public sealed class HavingTests : IDisposable
{
    /// <summary>Items that nobody gets, and why. Nothing that a table, a page, an offer or a recipe names may stand here.</summary>
    private static readonly (int First, int Last, string Why)[] leftOut =
    [
        (2106, 2106, "a purse of 5,000 gems: no prize is as large"),
        (3102, 3102, "it does what a strongbox does, and cost five times as much"),
        (5121, 5121, "the picture of a hammer that can't fail"),
        (6053, 6053, "the pardon: no ruler takes knights captive"),
        (6902, 6905, "horns that serve in one war: the page of a march lists the plain ones"),
        (21501, 21505, "seats of ranks that some weeks of visits bring"),
        (20501, 20508, "summons of squires: they all come by themselves"),
    ];

    private readonly TestRealm test = new();
    private readonly ItemSources sources;
    private readonly HashSet<int> had;

    public HavingTests()
    {
        sources = new(test.Realm);
        had = sources.Had();
    }

    [Fact]
    public void Items()
    {
        // Both ends of a range belong to it, hence the 1: 6902 to 6905 gives 6905 - 6902 + 1 = 4
        // items.
        var (known, nobodys) = (sources.Items.ToHashSet(), leftOut.SelectMany(range => Enumerable.Range(range.First, range.Last - range.First + 1)).ToHashSet());
        Nothing(sources.Named.Where(name => !known.Contains(name.Key)).Select(name => $"{name.Value} names {name.Key}, which is no item"));
        // With the last check this keeps named items out of leftOut: one that can't be had fails
        // here, one that can fails there.
        Nothing(sources.Named.Where(name => known.Contains(name.Key) && !had.Contains(name.Key)).Select(name => $"{name.Value} names {name.Key}, which nobody gives"));
        Nothing(known.Except(had).Except(nobodys).Order().Select(item => $"nobody gives {item}, and nobody says why"));
        Nothing(nobodys.Intersect(had).Select(item => $"{item} can be had, and still stands in the list of what is left out"));
    }

    [Fact]
    public void Gear()
    {
        var tables = test.Realm.Tables;
        // Chests out of reach are dropped first, so gear that lies only in those is reported too.
        var found = Chest.All(tables).Where(chest => had.Contains(chest.Id)).SelectMany(chest => GearStore.Kinds(tables, chest.Gear)).ToHashSet();
        Nothing(tables.Get<GDS_Gear>().GetItems().Cast<DataTable.Gear>().Where(row => !found.Contains(row.gearid)).Select(row => $"no chest holds {row.gearid}"));
    }

    [Fact]
    public void Heroes()
    {
        var tables = test.Realm.Tables;
        var (common, joining) = (HeroRealm.Common(tables), tables.Get<GDS_PveLevel>().GetItems().Cast<DataTable.PveLevel>().Select(level => level.UNLOCK_HERO_ID).ToHashSet());
        // These heroes need no summons: the first one, and those at +0, +2 and +4 from
        // FIRST_SUMMON_HERO_ID.
        int[] friends = [common.FIRST_HERO_ID, .. Enumerable.Range(0, 3).Select(next => common.FIRST_SUMMON_HERO_ID + 2 * next)];
        // The summons follows from the hero's number, with 20 places for each hundred: hero 203
        // gives 20500 + 3 + (2 - 1) * 20 = 20523.
        Nothing(tables.Get<GDS_HeroBasic>().GetItems().Cast<DataTable.HeroBasic>()
            .Where(hero => !friends.Contains(hero.ID) && !joining.Contains(hero.ID) && !had.Contains(20500 + hero.ID % 100 + (hero.ID / 100 - 1) * 20))
            .Select(hero => $"nobody wins hero {hero.ID}"));
    }

    /// <summary>Heroes and what they grow by must be won. Only the page of the flame sells what it needs.</summary>
    [Fact]
    public async Task GemsBuyNoHeroes()
    {
        const int Oil = 6043;
        var (ruler, sold) = (await test.Ruler(), new List<int>());
        // Any answer but NotNow counts as sold, even a refusal for another reason.
        foreach (var item in sources.Items.Where(item => test.Realm.Tables.Data.Int("itemlist", "i" + Text(item), "category") == Shop.HERO))
            if ((await ruler.Ask("buyItemBatch.php", ("iid", item), ("buyitemamount", 1))).Int("error_code") != Refusal.NotNow) sold.Add(item);
        Assert.Equal([Oil], sold);
    }

    /// <summary>
    /// Shown prizes are bare item numbers. Given ones may carry more after an underscore, so only
    /// the part before it is compared: 2101_3 counts as 2101.
    /// </summary>
    [Fact]
    public void WhatTheGreatBeastsPageShows() =>
        Nothing(test.Realm.Tables.Get<GDS_WorldBoss>().GetItems().Cast<DataTable.WorldBoss>().SelectMany(beast => beast.show_reward.Split(';').Except(
                $"{beast.normal_reward};{beast.firstattack_reward};{beast.kill_reward};{beast.firstkill_reward}".Split(';').Select(prize => prize.Split('_')[0])))
            .Select(item => $"the beast never gives {item}"));

    private static void Nothing(IEnumerable<string> faults)
    {
        var told = string.Join('\n', faults);
        Assert.True(told == "", told);
    }

    public void Dispose() => test.Dispose();
}
