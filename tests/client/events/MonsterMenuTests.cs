/*
 * Checks the monster's page on two levels: plain rules, such as the counter's steps, the places of
 * prizes, the daily hours and the price of a throw, and whole runs through the menu with a
 * scripted server. The runs fill MonsterController by UpdatePlayerInfo before the menu opens,
 * because its data is what the menu is given. Told builds that state, and also the player's part
 * of the answer to a kill.
 */
namespace Highmarch.Client.Tests;

/// <summary>The monster at the gate: what a spear brings, and what the counter shows meanwhile.</summary>
public sealed class MonsterMenuTests : NetTest
{
    private static MonsterController Monsters => MonsterController.Instance;

    /// <summary>
    /// Far from the pool the counter leaps from 0 to 900 of 1000, then walks by 5 to 905. From 10
    /// to 12 the gap is smaller than such a step, so it lands on 12 and stays. A pool below the
    /// counter, 20 under 50, is taken at once.
    /// </summary>
    [Theory]
    [InlineData(0, 1000, 900, 905)]
    [InlineData(10, 12, 12, 12)]
    [InlineData(50, 20, 20, 20)]
    public void TheHoardsCounterLeapsAndWalks(int shown, int pool, int first, int second)
    {
        var next = VeskGUIMonsterMenu.Next(shown, pool);
        Assert.Equal((first, second), (next, VeskGUIMonsterMenu.Next(next, pool)));
    }

    /// <summary>
    /// Three prizes start 160 apart around 300 and end 100 apart from 0 on. GetX needs their number
    /// to centre them, GetXTo the index alone.
    /// </summary>
    [Fact]
    public void PrizesFlyFromTheMiddleToTheirPlaces()
    {
        Assert.Equal([140, 300, 460], Enumerable.Range(0, 3).Select(i => MonsterPrizes.GetX(3, i)));
        Assert.Equal([0, 100, 200], Enumerable.Range(0, 3).Select(MonsterPrizes.GetXTo));
    }

    /// <summary>What the kill brought stands first, the oldest go, and nobody throws while it falls.</summary>
    [Fact]
    public void AKillFillsTheStrip()
    {
        MenuMgr.Instance.InitMainMenu();
        SampleCity.Settle("""{"items": {"i4201": 5}}""");
        Monsters.UpdatePlayerInfo(Told(2, 1));
        // Full to the limit, so that three new entries have to push out three old ones.
        for (var i = 0; i < MonsterController.MostRewards; i++) Monsters.monsterRewardList.Add((1003, 1));
        MenuMgr.Instance.PushMenu("MonsterMenu", Monsters.data, "trans_immediate");
        Settle();
        var menu = MenuMgr.Instance.getMenu<MonsterMenu>()!;
        // PLAYER is replaced when the answer is made: the next monster, number 2 with 100 blood,
        // is told together with the kill.
        Server.Answer =
            _ =>
                """{"ok": true, "playerInfo": PLAYER, "attackResult": {"isDead": 1, "crit": 2, "attackReward": [{"itemId": 1, "itemNum": 3}, {"itemId": 3, "itemNum": 1}], "deathReward": [{"itemId": 2111, "itemNum": 348}]}}""".Replace(
            "PLAYER", Told(100, 2).ToString(), StringComparison.Ordinal);
        // The second throw comes before the first is answered, and the one further down while
        // isDeadFinsh is still false. Both must be dropped: one request goes out, and one spear of
        // five is spent.
        menu.Attack();
        menu.Attack();
        Settle();
        Assert.False(menu.panel.isDeadFinsh);
        menu.Attack();
        Settle();
        Assert.Single(Server.Asked, request => request.Endpoint == "monsterEvent.php");
        // The newest stand at the end of the list: the attack's rewards in reverse order, then the
        // one for the death.
        Assert.Equal([(3, 1), (1, 3), (2111, 348)], Monsters.monsterRewardList.TakeLast(3));
        Assert.Equal(MonsterController.MostRewards, Monsters.monsterRewardList.Count);
        Assert.Equal(4, MyItems.Instance.GetItemCount(Constant.ItemId.Spear));
    }

    /// <summary>Their page asks how the pools stand, and he may have gone on to another one, or have it open over theirs, when he is refused.</summary>
    [Theory]
    [InlineData("InventoryMenu", "InventoryMenu")]
    [InlineData("InventoryMenu MonsterMenu", "InventoryMenu")]
    [InlineData("MonsterMenu InventoryMenu", "MonsterMenu InventoryMenu")]
    public void WhenTheRoundIsOverOnlyThePageOfTheMonsterCloses(string open, string left)
    {
        MenuMgr.Instance.InitMainMenu();
        SampleCity.Settle();
        Monsters.UpdatePlayerInfo(Told(2, 1));
        foreach (var menu in open.Split(' '))
        {
            MenuMgr.Instance.PushMenu(menu, menu == "MonsterMenu" ? Monsters.data : null, "trans_immediate");
            Settle();
        }
        Server.Answer = _ => """{"ok": false, "error_code": "9101", "msg": "No monster is there now.", "feedback": ""}""";
        Monsters.GetMonsterPool();
        Settle();
        // Where keeps the order of opening, so what is left can be compared as one string.
        Assert.Equal(left, string.Join(' ', open.Split(' ').Where(MenuMgr.Instance.hasMenuByName)));
        // The refusal is shown where it closed the monster's page, which is the second case. In
        // the first there is no such page, and in the third it lies under InventoryMenu and stays.
        Assert.Equal(left != open, ErrorMgr.Instance.IsShowError());
    }

    /// <summary>
    /// An hour may have a single digit, and an empty text reads as 0:00 to 0:00.
    /// </summary>
    [Theory]
    [InlineData("20:00-22:30", 20, 0, 22, 30)]
    [InlineData("7:05-9:10", 7, 5, 9, 10)]
    [InlineData("", 0, 0, 0, 0)]
    public void TheDailyHoursAreReadFromTheirText(string hours, int fromHour, int fromMinute, int toHour, int toMinute)
    {
        var told = Told(100, 1);
        told["openTime"] = new(hours);
        Monsters.UpdateSeed(told);
        var data = Monsters.data;
        Assert.Equal((fromHour, fromMinute, toHour, toMinute), (data.GetOpenStartHour(), data.GetOpenStartMin(), data.GetOpenEndHour(), data.GetOpenEndMin()));
        // Turned back into local time, since the hours belong to the local day of
        // GameMain.unixtime. TimeOnly compares seconds too, so both ends must fall on the full
        // minute.
        var (from, to) = (DateTimeOffset.FromUnixTimeSeconds(data.GetStartOpenTimeUnix()).LocalDateTime,
            DateTimeOffset.FromUnixTimeSeconds(data.GetEndOpenTimeUnix()).LocalDateTime);
        Assert.Equal(
            (new(fromHour, fromMinute), new(toHour, toMinute), DateTimeOffset.FromUnixTimeSeconds(GameMain.unixtime).LocalDateTime.Date),
            (TimeOnly.FromDateTime(from), TimeOnly.FromDateTime(to), from.Date));
    }

    /// <summary>
    /// One free throw from either counter brings the common one from 3 to 0; the elite one costs
    /// its 7 though both counters stand at 1.
    /// </summary>
    [Theory]
    [InlineData(MonsterEventData.Common, 0, 0, 3)]
    [InlineData(MonsterEventData.Common, 1, 0, 0)]
    [InlineData(MonsterEventData.Common, 0, 1, 0)]
    [InlineData(MonsterEventData.Elite, 1, 1, 7)]       // the day's throws are for the common one
    public void AThrowCostsWhatNoFreeOneCovers(int boss, int daily, int free, int cost) =>
        Assert.Equal(cost, new MonsterEventData { dailyFree = daily, commonFree = free, commonCost = 3, eliteCost = 7 }.GetCurCost(boss));

    /// <summary>
    /// An event that is running: begun 100 seconds ago, with 5000 to go. The number goes into id,
    /// name and picture alike, so monsters can be told apart.
    /// </summary>
    private static HashObject Told(int blood, int number) => JSONParse.ParseStatic($$"""
        {"eventId": 1, "startUnixTime": {{GameMain.unixtime - 100}}, "endUnixTime": {{GameMain.unixtime + 5000}}, "curCommonBossId": {{number}}, "curCommonBossBlood": {{blood}}, "curCommonPool": 3480,
         "commonName": "Labyrinth.Monster_{{number}}", "commonBackground": "monster_land_1", "commonPicture": "monster_{{number}}", "commonCost": 1}
        """)!;
}
