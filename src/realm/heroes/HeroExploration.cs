namespace Highmarch.Realm;

/// <summary>A hero explores: six things lie hidden, each try finds one. With more fires lit better things lie
/// there. Who has no tries left gets more with the tools of explorers, or one for gems.</summary>
internal sealed class HeroExploration : IArea
{
    private const int MostFires = 6, Places = 6, Torch = Constant.Hero.HeroExploreItemFrom, Tools = 6, FirstRelic = Constant.ItemId.FirstRelic;
    /// <summary>What awakened heroes gain renown by; the things three numbers lower give as much to any other hero.</summary>
    private const int Ash = Constant.ItemId.Wildflowers + 6, HeartOfFire = Ash + 2, ForOthers = -3;
    private const string Kept = "exploration";

    /// <summary>What can lie there from so many fires on: item and count.</summary>
    internal static readonly (int Fires, int Item, int Count)[] finds =
    [
        (0, 31000, 1), (0, 31000, 2), (0, 1, 2), (0, 6021, 1), (0, 2, 1), (0, 31000, 3), (1, 6031, 1), (2, 31001, 1), (2, 6021, 2),
        (3, 6031, 2), (3, 3, 1), (4, 31001, 2), (4, 6022, 1), (5, 6032, 1), (5, 34001, 1), (6, 31002, 1), (6, 6032, 2),
        (0, Constant.ItemId.RelicShard, 2), (1, FirstRelic, 1), (2, FirstRelic + 5, 1), (3, FirstRelic + 10, 1),
        (4, FirstRelic + 15, 1), (5, FirstRelic + 16, 1), (6, FirstRelic + 20, 1),
        (2, 6043, 1), (3, 6042, 1), (4, 31006, 2), (5, 6042, 2), (6, 31007, 1),
    ];

    public void Open(Endpoints at)
    {
        at.AddMessage<PBMsgReqInitHeroExplore, PBMsgInitHeroExplore>("heroExploreInit.php", Begin);
        at.AddMessage<PBMsgReqProcessHeroExplore, PBMsgProcessHeroExplore>("heroExploreProcess.php", Try);
        at.AddOwed((_, player) => Finds(player));
        at.AddSignUp((call, reply) => ComeHome(call.Turn, call.Turn.Player(reply.Int("tvuid"))!));
    }

    /// <summary>Nobody looks on any more: the client has ended, or an answer was lost. What the tries that were left find comes by letter.</summary>
    private static void ComeHome(Turn turn, Player player)
    {
        var finds = Finds(player).GroupBy(find => find.Item).ToDictionary(same => same.Key, same => same.Sum(find => find.Count));
        if (finds.Count > 0) Mail.Send(turn, 0, player.Id, "What your hero found", "You left in the middle of an exploration. Your hero went on alone, and this is what came home.", finds);
    }

    /// <summary>Ends the exploration. Returns what the tries that were left find.</summary>
    private static List<(int Item, long Count)> Finds(Player player)
    {
        if (player.Own[Kept] is not { } exploration) return [];
        player.Own.Remove(Kept);
        return [.. exploration.Children("hidden").OrderBy(_ => Dice.Roll.Next()).Take(exploration.Int("tries")).Select(find => (find.Value.Int("a0"), find.Value.Long("a1")))];
    }

    private static PBMsgInitHeroExplore Begin(Call call, PBMsgReqInitHeroExplore request)
    {
        var (hero, player) = (HeroRealm.Named(call, request.hid), call.Player);
        if (hero.Status(call.Now) != HeroStatus.Assigned || hero.Explored(call.Now) >= hero.Explorations(call.Now))
            throw new Refusal(Refusal.Over, "He does not explore now.");
        ComeHome(call.Turn, player);
        var number = player.Own.Add(1, "explorations");
        var (fires, chance) = (Math.Clamp(request.speed, 0, MostFires), Dice.Roll);
        var bonuses = Bonuses.Of(call.Realm.Tables, player, call.Now);
        var tries = Math.Min(hero.Row.EXPLORE_HP + bonuses.ExploreTries, Places);
        var isAnyAwake = Heroes.All(call.Realm.Tables, player).Any(other => other.IsAwake);
        var hidden = finds.Where(find => find.Fires <= fires && find.Fires >= fires - 3).OrderBy(_ => chance.Next()).Take(Places)
            .Select(find => !isAnyAwake && find.Item is >= Ash and <= HeartOfFire ? find with { Item = find.Item + ForOthers } : find).ToList();
        player.Own[Kept] = Tree.Of(
            ("id", number), ("hero", hero.Id), ("tries", tries),
            ("hidden", Tree.List(hidden.Select(find => new[] { find.Item, find.Count }))));
        hero.Explore(call.Now);
        hero.Sleep(call.Now, bonuses.Sleep(chance.Next(hero.Row.EXPLORE_SLEEP_MIN_TIME, hero.Row.EXPLORE_SLEEP_MAX_TIME + 1)));
        Deeds.Done(call.Turn, player, Deed.Explore);
        var reply = new PBMsgInitHeroExplore
        {
            exploreId = number, strength = tries,
            status = PBMsgInitHeroExplore.PBMsgHeroStatus.IN_CITY_SLEEP, sleepTime = hero.SleepTotal, userHeroId = hero.Id,
        };
        reply.itemId.AddRange(hidden.Select(find => find.Item));
        reply.itemCount.AddRange(hidden.Select(find => find.Count));
        return reply;
    }

    private static PBMsgProcessHeroExplore Try(Call call, PBMsgReqProcessHeroExplore request)
    {
        var player = call.Player;
        if (player.Own[Kept] is not { } exploration || exploration.Long("id") != request.eid || exploration.Long("hero") != request.hid || !exploration.At("hidden")!.HasChildren)
            throw new Refusal(Refusal.Over, "This exploration is over.");
        var reply = new PBMsgProcessHeroExplore { exploreId = request.eid };
        if (exploration.Int("tries") > 0) exploration.Add(-1, "tries");
        else Pay(call, request, reply, exploration);
        var hidden = exploration.Children("hidden");
        var (place, found) = hidden[Dice.Roll.Next(hidden.Count)];
        exploration["hidden"]!.Remove(place);
        (reply.itemId, reply.itemCount) = (found.Int("a0"), found.Int("a1"));
        player.GiveItem(reply.itemId, reply.itemCount);
        reply.strength = exploration.Int("tries");
        if (reply.strength == 0 && hidden.Count > 1)
            (reply.strengthItemId, reply.strengthItemCount, reply.gemsN) = (Tool(player), (int)player.Items(Tool(player)), (int)Price(call));
        return reply;
    }

    /// <summary>The cheapest tool that he has; a torch when he has none.</summary>
    private static int Tool(Player player) => Enumerable.Range(Torch, Tools).FirstOrDefault(tool => player.Items(tool) > 0, Torch);

    /// <summary>Takes a tool, or gems, for another try at the place just chosen. Each tool gives one more than the one before it.</summary>
    private static void Pay(Call call, PBMsgReqProcessHeroExplore request, PBMsgProcessHeroExplore reply, HashObject exploration)
    {
        if (request.itemId is < Torch or >= Torch + Tools) throw new Refusal(Refusal.NotNow, "He has no tries left.");
        if (request.gems == 0)
        {
            call.Player.SpendItem(request.itemId);
            exploration.Set(request.itemId - Torch, "tries");
        }
        else
        {
            var price = Price(call);
            if (request.gems < price) throw new Refusal(Constant.ErrorCode.OtherPrice, $"The price is {price} gems now.");
            call.Player.SpendGems(price);
            reply.gems = (int)price;
        }
    }

    private static long Price(Call call) => Math.Max(1, call.Realm.Tables.Data.Long("itemlist", "i970", "price"));
}
