namespace Highmarch.Realm;

/// <summary>Five tasks a day, such as the ruler can do. A day begins at midnight, universal time.</summary>
internal sealed class DailyRealm : IArea
{
    private const int TasksADay = 5, IdsADay = 10;
    /// <summary>Levels of blacksmith and knights' hall that open pages of the forge, and the castle from which a ruler measures himself with others.</summary>
    private const int HammerOpens = 4, SkillsOpen = 9, Grown = 8;
    private const string Kept = "dailyQuests", List = "tasks";
    private static readonly Goals goals = new("doneCnt", "reqCnt");

    /// <summary>What is asked, of whom, how much at a castle of that level, of what kind, and for what.</summary>
    internal sealed record Kind(Deed Deed, string Text, Func<Turn, Player, bool> Can, Func<int, int> Wanted, int[] Params, (int Item, int Count)[] Gifts);

    /// <summary>Neighbours come on the same day, so those that build stand apart: a great building takes longer than that.</summary>
    internal static readonly Kind[] kinds =
    [
        new(Deed.Build, "DailyQuest.Build", (_, _) => true, castle => Math.Max(1, 4 - castle / 4), [Goals.Any, Goals.Any], [(2, 2), (1, 5)]),
        new(Deed.Train, "DailyQuest.Train", (_, player) => Level(player, Constant.Building.BARRACKS) > 0, castle => 50 * castle, [Goals.Any], [(2, 1), (1001, 2)]),
        new(Deed.Build, "DailyQuest.BuildFields", (turn, player) => MayRise(turn, player, Constant.Building.FARM), _ => 1, [Constant.Building.FARM, Goals.Any], [(1, 6)]),
        new(Deed.FightCamp, "DailyQuest.Camp", (_, player) => Level(player, Constant.Building.RALLY_SPOT) > 0, _ => 1, [Goals.Any], [(3, 1), (1001, 3)]),
        new(Deed.Heal, "DailyQuest.Heal", (_, player) => Wounded(player) >= 10 * Castle(player), castle => 10 * castle, [Goals.Any], [(2, 2)]),
        new(Deed.Build, "DailyQuest.BuildCottages", (turn, player) => MayRise(turn, player, Constant.Building.VILLA), _ => 1, [Constant.Building.VILLA, Goals.Any], [(1, 6)]),
        new(Deed.Explore, "DailyQuest.Explore", (_, player) => Heroes.Records(player).Count > 0, _ => 2, [], [(6021, 1), (2, 1)]),
        new(Deed.Gamble, "DailyQuest.Gamble", (_, _) => true, _ => 1, [], [(1, 5), (1002, 1)]),
        new(Deed.Build, "DailyQuest.BuildWood", (turn, player) => MayRise(turn, player, Constant.Building.SAWMILL), _ => 1, [Constant.Building.SAWMILL, Goals.Any], [(1, 6)]),
        new(Deed.Campaign, "DailyQuest.Campaign",
            (turn, player) => turn.Realm.Endpoints["pve.php"] != null && Level(player, Constant.Building.RALLY_SPOT) > 0,
            _ => 10, [], [(3, 1), (6021, 1)]),
        new(Deed.ForgeGear, "DailyQuest.Hammer",
            (turn, player) => Forge(player) >= HammerOpens && GearStore.Of(turn, player).List.HasChildren,
            _ => 1, [Goals.Any, Goals.Any], [(5001, 2)]),
        new(Deed.Build, "DailyQuest.BuildStone", (turn, player) => MayRise(turn, player, Constant.Building.QUARRY), _ => 1, [Constant.Building.QUARRY, Goals.Any], [(1, 6)]),
        new(Deed.ResetGear, "DailyQuest.Skills",
            (turn, player) => Forge(player) >= SkillsOpen && GearStore.Of(turn, player).List.Children().Any(piece => piece.Value.Int("t") == Constant.ArmType.Ring),
            _ => 1, [Goals.Any], [(5002, 1)]),
        new(Deed.FightPlayer, "DailyQuest.Rival", (_, player) => Castle(player) >= Grown, _ => 1, [Goals.Any], [(4, 1), (1003, 2)]),
    ];

    public void Open(Endpoints at)
    {
        at.AddSeed((call, seed) => seed[Kept] = Tree.Copy(Today(call.Turn, call.Player)));
        at.AddDeed((turn, player, deed, what, level, count) =>
        {
            foreach (var (_, task) in Today(turn, player)) goals.Count(task, deed, what, level, count);
        });
        at.AddOwed((_, player) => Unclaimed(player, _ => true));
        at.Add("updateDailyQuests.php", call => Tree.Of((Kept, Tree.Copy(Today(call.Turn, call.Player)))));
        at.Add("claimDailyQuestRewards.php", Claim);
    }

    private static HashObject? Claim(Call call)
    {
        var (tasks, id) = (Today(call.Turn, call.Player), call.Form.Int("questId"));
        var task = tasks.Children().FirstOrDefault(task => task.Value.Int("id") == id).Value
            ?? throw new Refusal(Refusal.Over, $"Task {id} is none of these days, or was claimed.");
        if (!goals.IsDone(task)) throw new Refusal(Refusal.NotNow, $"Task {id} is not done.");
        foreach (var (item, count) in Gifts(task)) call.Player.GiveItem(item, count);
        tasks.RemoveElement(other => other == task);
        return null;
    }

    private static IEnumerable<(int Item, long Count)> Gifts(HashObject task) => task.Children("rewards").Select(gift => (gift.Value.Int("id"), gift.Value.Long("qty")));

    /// <summary>The player's tasks that have not been claimed. A new day brings others, and what was done the day before can still be claimed; then a letter brings it.</summary>
    private static HashObject Today(Turn turn, Player player)
    {
        var day = turn.Now / Day;
        if (player.Own.Long(Kept, "day") != day)
        {
            Ledger.Send(turn, player.Id, "Tasks of other days", "You have done them, and these gifts were still yours.", Unclaimed(player, task => !IsOf(day - 1, task)));
            player.Own[Kept] = Tree.Of(("day", day), (List, Tree.List(Done(player).Concat(Choose(turn, player, day)).ToArray())));
        }
        return player.Own.Make(Kept, List);
    }

    private static IEnumerable<HashObject> Done(Player player) => player.Own.Children(Kept, List).Select(task => task.Value).Where(goals.IsDone);

    /// <summary>Takes those of his tasks that are done, and returns their gifts.</summary>
    private static List<(int Item, long Count)> Unclaimed(Player player, Func<HashObject, bool> which)
    {
        var done = Done(player).Where(which).ToList();
        foreach (var task in done) player.Own.At(Kept, List)!.RemoveElement(other => other == task);
        return [.. done.SelectMany(Gifts)];
    }

    private static int FirstId(long day) => (int)(day % 100_000 * IdsADay);

    private static bool IsOf(long day, HashObject task) => task.Int("id") / IdsADay * IdsADay == FirstId(day);

    private static IEnumerable<HashObject> Choose(Turn turn, Player player, long day)
    {
        var castle = Castle(player);
        // The first kind comes each day, the others take turns.
        var can = kinds.Where(kind => kind.Can(turn, player)).ToArray();
        var others = can.Length - 1;
        return Enumerable.Range(0, TasksADay - 1)
            .Select(place => can[1 + (int)((day * (TasksADay - 1) + place) % others)])
            .Prepend(can[0])
            .Select((kind, place) => Tree.Of(
                ("type", (int)kind.Deed), ("id", FirstId(day) + place),
                ("descKey", kind.Text), ("descParams", Tree.List(new[] { _Global.GetString(kind.Wanted(castle)) })),
                ("doneCnt", 0), ("reqCnt", kind.Wanted(castle)), ("params", Tree.List(kind.Params)),
                ("rewards", Tree.List(kind.Gifts.Select(gift => Tree.Of(("id", gift.Item), ("qty", gift.Count)))))));
    }

    private static int Castle(Player player) => player.Cities.Max(city => new City(player, city).CastleLevel);

    /// <summary>The highest level that the building has in any of his cities.</summary>
    private static int Level(Player player, int building) => player.Cities.Max(city => new City(player, city).Level(building));

    /// <summary>Whether one of them is lower than the castle of its city, or another one has a place there.</summary>
    private static bool MayRise(Turn turn, Player player, int building) => player.Cities.Select(id => new City(player, id))
        .Any(city => city.Levels(building).Any(level => level < city.CastleLevel) || new Construction(turn.Realm, city).HasPlotFor(building));

    /// <summary>The forge opens its pages with the blacksmith's level and that of the knights' hall.</summary>
    private static int Forge(Player player) => Math.Min(Level(player, Constant.Building.BLACKSMITH), Level(player, Constant.Building.GENERALS_QUARTERS));

    private static long Wounded(Player player) => player.Seed.Children("hospital_data").Sum(city => city.Value.Sum(troop => troop.Value.Long()));
}
