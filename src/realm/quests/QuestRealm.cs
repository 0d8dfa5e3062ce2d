namespace Highmarch.Realm;

/// <summary>The quests that lead a ruler through the realm, and the gifts for his levels.</summary>
internal sealed class QuestRealm : IArea
{
    /// <summary>Rulers below this level see the next quest on the main screen.</summary>
    private const int GuidedBelow = 200;

    public void Open(Endpoints at)
    {
        at.AddState((_, seed) => seed.Complete(Tree.Of(("quests", new HashObject()), ("newuserstring", "Ruler"))));
        at.AddSeed((call, seed) =>
        {
            seed["questdisplayorder"] = Tree.List(Road(call.Realm.Tables));
            seed["questrecommendationorder"] = Tree.List(Guide(call.Realm.Tables, call.Player));
            seed.Set(GuidedBelow, "serverSetting", "recommendQuestMaxLevel");
        });
        // Who begins as a grown ruler has had the gifts of his levels.
        at.AddStart("levelGifts", (_, player) =>
        {
            for (var level = 2; level <= player.Level(); level++) Mark(player, QuestRules.LevelGift + level);
        }, demo: true);
        at.AddOwed(Unclaimed);
        at.Add("quest.php", Claim);
    }

    /// <summary>The numbers of the quests, in the order of the data file.</summary>
    private static IEnumerable<int> Road(Tables tables) =>
        tables.Data.Children("questlist").Select(quest => _Global.INT32(quest.Key[1..])).Where(id => !QuestRules.IsLevelGift(id));

    /// <summary>The main screen tells the first open one: what led to castles that he has long outgrown comes after all else.</summary>
    private static IEnumerable<int> Guide(Tables tables, Player player)
    {
        var castle = player.Cities.Max(city => new City(player, city).CastleLevel);
        var (ahead, behind, toNext) = (new List<int>(), new List<int>(), new List<int>());
        foreach (var id in Road(tables))
        {
            if (QuestRules.CastleOf(tables.Data.At("questlist", QuestRules.Key(id))!) is { } level)
            {
                (level < castle ? behind : ahead).AddRange(toNext);
                toNext.Clear();
                ahead.Add(id);
            }
            else toNext.Add(id);
        }
        return [.. ahead, .. toNext, .. behind];
    }

    private static HashObject Claim(Call call)
    {
        var (player, form, id) = (call.Player, call.Form, call.Form.Int("qid"));
        var (city, paid) = (player.City(form), player.City(form, "rcid"));
        var quest = call.Realm.Tables.Data.At("questlist", QuestRules.Key(id)) ?? throw new Refusal(Refusal.BadRequest, $"There is no quest {id}.");
        if (QuestRules.IsClaimed(player.Seed, id)) throw new Refusal(Constant.ErrorCode.QuestIsClaimed, $"The reward of quest {id} was claimed already.");
        if (!IsDone(player, id, quest, city)) throw new Refusal(Constant.ErrorCode.QuestIsOpen, $"Quest {id} is not done.");
        Pay(call.Realm.Tables, paid, id, quest);
        player.GiveExperience(quest.Int("experience"));
        // With a new level who is alone is told what an alliance is good for.
        return Tree.Of(("popAllianceTips", QuestRules.IsLevelGift(id) && Recruits.IsAlone(call)));
    }

    /// <summary>Claims all that he has done. Returns what it brings; soldiers would belong to his cities, and end with them.</summary>
    private static List<(int Item, long Count)> Unclaimed(Turn turn, Player player)
    {
        var (won, cities) = (new List<(string Type, int Id, int Count)>(), player.Cities.Select(city => new City(player, city)).ToList());
        var left = turn.Realm.Tables.Data.Children("questlist").Select(quest => (Id: _Global.INT32(quest.Key[1..]), About: quest.Value))
            .Where(quest => !QuestRules.IsClaimed(player.Seed, quest.Id)).ToList();
        // What is claimed opens others, and these may be done as well.
        while (left.Find(quest => cities.Exists(city => IsDone(player, quest.Id, quest.About, city))) is { About: not null } done)
        {
            left.Remove(done);
            Mark(player, done.Id);
            won.AddRange(QuestRules.Rewards(done.About));
        }
        return
        [
            .. won.Where(reward => reward.Type == "item").Select(reward => (reward.Id, (long)reward.Count)),
            .. won.Where(reward => reward.Type == "resource").GroupBy(reward => reward.Id).SelectMany(good => ItemWorth.InCrates(good.Key, good.Sum(reward => (long)reward.Count))),
            .. ItemWorth.InPurses(won.Where(reward => reward is ("special", QuestRules.Gems, _)).Sum(reward => (long)reward.Count)),
        ];
    }

    /// <summary>The ruler has the reward, and can't claim it again.</summary>
    internal static void Pay(Tables tables, City city, int id, HashObject quest)
    {
        Mark(city.Player, id);
        foreach (var (type, what, count) in QuestRules.Rewards(quest)) Give(tables, city, type, what, count);
        foreach (var item in QuestRules.Taken(id))
            if (city.Player.Items(item) > 0) city.Player.SpendItem(item);
    }

    private static bool IsDone(Player player, int id, HashObject quest, City city) => QuestRules.IsLevelGift(id)
        ? player.Seed.Int("xp", "lvl") >= id - QuestRules.LevelGift
        : QuestRules.IsOpen(player.Seed, quest) && QuestRules.IsMet(player.Seed, id, quest, city.Id, city.Stock);

    private static void Mark(Player player, int id) => player.Seed.Set("1", "quests", QuestRules.Key(id));

    /// <summary>The client adds all this by itself. A title is never given here: it rises with the level.</summary>
    private static void Give(Tables tables, City city, string type, int id, int count)
    {
        switch (type)
        {
            case "resource": city.Give(id, count); break;
            case "unit": new Army(tables, city).Add(id, count); break;
            case "item": city.Player.GiveItem(id, count); break;
            case "special" when id == QuestRules.Gems: city.Player.GiveGems(count); break;
            case "special" when id == QuestRules.Might: city.Player.Seed.Add(count, "player", "might"); break;
        }
    }
}
