using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Who comes back after a week or more is welcomed for a week: a gift for each day on which he comes, tasks, and chests that count the claimed ones.</summary>
internal sealed class ReturnRealm : IArea
{
    private const int Look = 0, Quest = 1;
    /// <summary>After how many seconds a grown ruler's event opens: when he has looked around. Nobody greets him for it.</summary>
    private const int Soon = 60;
    private const string Kept = "return", Quiet = "quiet", From = "from", Days = "days", Claimed = "claimed",
        Tasks = "tasks", Paid = "questReward", Running = "RECALL_FLAG", Waiting = "recall_unclaimed", Late = "late";

    /// <summary>Whether he has taken the store's gift for the week.</summary>
    internal const string GiftTaken = "recall_offer_claimed";

    private static readonly Goals goals = new("value", "targetValue", "deed");
    internal static readonly (int Item, long Count)[] gifts = [(2, 5), (1002, 3), (Constant.ItemId.FadingStar, 1), (5002, 2), (4, 2), (10006, 1), (60002, 1)];
    /// <summary>What the table's tasks count.</summary>
    private static readonly Deed[] deeds = [Deed.Login, Deed.Build, Deed.Train, Deed.Campaign, Deed.Gather, Deed.Help];

    public void Open(Endpoints at)
    {
        at.AddState((_, seed) => seed.Complete(Tree.Of(("NEW_RECALL_EVENT_SWITCH", 1), (Running, 0), (Waiting, 0), (GiftTaken, 1))));
        foreach (var key in (string[])[Running, Waiting, GiftTaken]) at.AddNews(key, call => call.Player.Seed.Int(key));
        at.AddRefresh((call, _) =>
        {
            // After a week his visit counts first: a machine that slept with the game open asks for news before it tells of a new day.
            if (call.Now - call.Player.Own.Long(Kept, "seen") < Week) call.Player.Own.Set(call.Now, Kept, "seen");
        });
        // The client takes the store's offers before it hears that the week has begun, and leaves out those of the week: so they are told once more afterwards.
        at.AddRefresh((call, _) =>
        {
            if (call.Player.Own.Int(Kept, Late) == 0 || !News.Knows(call.Player, Running, call.Player.Seed.Int(Running))) return;
            call.Player.Own[Kept]!.Remove(Late);
            News.Forget(call.Player, "activity");
        });
        at.AddDeed(Count);
        at.AddOwed((turn, player) => Runs(player) ? Unclaimed(turn, player) : []);
        at.AddQueue<long>(player => Next(player) is { } due ? [due] : [], due => due, (turn, player, _) => GoOn(turn, player), early: false);
        at.AddStart(Kept, (_, player) => player.Own.Set(1, Kept, Quiet), demo: true);
        at.AddSignUp((call, reply) => Rest(call.Turn, call.Turn.Player(reply.Int("tvuid"))!));
        at.Add("newRecallEvent.php", call => call.Form.Int("type") == Look ? Tree.Of(("result", Tree.Of(("data", Tell(call.Player))))) : Answer(call, TakeGift));
        at.Add("getRecallQuest.php",
            call => call.Form.Int("type") == Look
                ? Tree.Of(("result", Runs(call.Player) ? Tree.Copy(call.Player.Own.At(Kept, Tasks)!) : new HashObject()))
                : Answer(call, TakeReward));
    }

    private static bool Runs(Player player) => player.Seed.Int(Running) == 1;

    /// <summary>When his welcome week ends, or when the last one ended.</summary>
    public static long EndOf(Player player) => player.Own.Long(Kept, "end");

    private static long? Next(Player player) => player.Own.Long(Kept, Runs(player) ? "end" : From) is > 0 and var due ? due : null;

    private static void Rest(Turn turn, Player player)
    {
        if (player.Own.Int(Kept, Quiet) == 0) return;
        player.Seed.Set(0, Running);
        player.Own.Set(turn.Now + Soon, Kept, From);
    }

    private static void GoOn(Turn turn, Player player)
    {
        player.Own[Kept]!.Remove(From);
        if (Runs(player)) Ledger.Send(turn, player.Id, "Your welcome week is over", "These gifts were still yours.", Unclaimed(turn, player));
        else if (turn.Now < player.Own.Long(Kept, "end")) player.Seed.Set(1, Running);
        else
        {
            Begin(turn, player);
            player.Own.Set(1, Kept, Quiet);
        }
        player.Own.Set(1, Kept, Late);
    }

    /// <summary>Ends his welcome week. Returns what he could have claimed.</summary>
    private static List<(int Item, long Count)> Unclaimed(Turn turn, Player player)
    {
        var gift = player.Seed.Int(GiftTaken) == 0 ? Wares.Of(turn.Realm).Running(player, turn.Now).FirstOrDefault(deal => deal.IsFree).Offer : null;
        player.Seed.Set(1, GiftTaken);
        player.Seed.Set(0, Running);
        var own = player.Own[Kept]!;
        var won = Enumerable.Range(0, Math.Min(own.Int(Days), gifts.Length)).Where(day => !IsClaimed(own, day)).Select(day => gifts[day]).ToList();
        while (own[Tasks]!.Select(task => task.Value).FirstOrDefault(IsWaiting) is { } task) won.AddRange(Pay(turn.Realm.Tables, own, task));
        won.AddRange(gift?["subItems"].Children().Select(item => (_Global.INT32(item.Key), item.Value.Long())) ?? []);
        return won;
    }

    private static void Begin(Turn turn, Player player)
    {
        var number = player.Own.Int(Kept, "number") + 1;
        // A small castle gathers nothing yet: who has one isn't asked for it, and can fill the last chest all the same.
        var gathers = player.Cities.Max(city => player.City(city).CastleLevel) >= MarchRules.CastleForGoods;
        var rows = turn.Realm.Tables.Get<GDS_RecallQuest>().GetItems().Where(row => gathers || row.TYPE != Quest || deeds[row.EFFECT_ID - 1] != Deed.Gather).ToList();
        var tasks = rows.Count(row => row.TYPE == Quest);
        player.Own[Kept] = Tree.Of(
            ("seen", turn.Now), ("number", number), ("start", turn.Now), ("end", turn.Now + Week), (Days, 1), (Claimed, new HashObject()),
            (Tasks, Tree.List(rows.OrderBy(row => row.TYPE).ThenBy(row => row.VALUE).Select(row => Tree.Of(
                ("id", number * 1000L + row.QUEST_ID), ("questId", row.QUEST_ID), ("targetValue", row.TYPE == Quest ? row.VALUE : Math.Min(row.VALUE, tasks)),
                ("questStatus", 0), (Paid, 0),
                ("value", row.TYPE == Quest && deeds[row.EFFECT_ID - 1] == Deed.Login ? 1 : 0),
                ("deed", row.TYPE == Quest ? (int)deeds[row.EFFECT_ID - 1] : 0))))));
        (player.Seed[Running], player.Seed[GiftTaken]) = (new(1), new(0));
        Update(player);
    }

    private static void Count(Turn turn, Player player, Deed deed, int what, int level, long count)
    {
        if (deed == Deed.Login)
        {
            var seen = player.Own.Long(Kept, "seen");
            player.Own.Set(turn.Now, Kept, "seen");
            if (!Runs(player))
            {
                if (seen > 0 && turn.Now - seen >= Week) Begin(turn, player);
                return;
            }
            player.Own.Add(1, Kept, Days);
        }
        if (!Runs(player)) return;
        if (deed == Deed.AllianceHelp) deed = Deed.Help;        // whoever sends an ally what he asks for helps him, too
        // A battle of the campaign tells the strength that it took.
        foreach (var (_, task) in player.Own.At(Kept, Tasks)!) goals.Count(task, deed, what, level, deed == Deed.Campaign ? 1 : count);
        Update(player);
    }

    private static void Update(Player player)
    {
        var own = player.Own[Kept]!;
        var waiting = Math.Min(own.Int(Days), gifts.Length) - own.Children(Claimed).Count;
        foreach (var (_, task) in own[Tasks]!)
        {
            task.Set(goals.IsDone(task) ? 1 : 0, "questStatus");
            if (IsWaiting(task)) waiting++;
        }
        player.Seed.Set(waiting, Waiting);
    }

    /// <summary>What is told of the ruler's return; nothing when he was not away.</summary>
    private static HashObject Tell(Player player)
    {
        if (!Runs(player)) return new();
        var own = player.Own[Kept]!;
        var days = gifts.Select((gift, day) => string.Create(CultureInfo.InvariantCulture,
            $"\"{gift.Item}_{gift.Count}_{(IsClaimed(own, day) ? 2 : day < own.Int(Days) ? 1 : 0)}\""));
        return Tree.Of(
            ("startTime", Time("start")), ("endTime", Time("end")), ("loginNum", own.Int(Days)),
            ("loginClaim", $"[{string.Join(',', days)}]"), ("recallEventId", 1), ("userEventId", own.Int("number")));

        string Time(string key) => DateTimeOffset.FromUnixTimeSeconds(own.Long(key)).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
    }

    private static bool IsClaimed(HashObject own, int day) => own.At(Claimed, "d" + _Global.GetString(day)) != null;

    private static HashObject Answer(Call call, Action<Call, HashObject> take)
    {
        var own = call.Player.Own[Kept];
        if (!Runs(call.Player) || call.Form.Int("userEventId") != own.Int("number"))
            throw new Refusal(Refusal.Over, "He is not being welcomed now.");
        take(call, own!);
        Update(call.Player);
        News.Forget(call.Player, Waiting);       // the client counts by itself what he takes, and a task may be done before it asks again
        return Tree.Of(("result", Tree.Of(("status", true), ("msg", ""))));
    }

    private static void TakeGift(Call call, HashObject own)
    {
        var day = call.Form.Int("rewardPos");
        if (day < 0 || day >= Math.Min(own.Int(Days), gifts.Length) || IsClaimed(own, day))
            throw new Refusal(Refusal.NotNow, $"The gift {day} is not to be had, or was claimed.");
        own.Set(1, Claimed, "d" + _Global.GetString(day));
        call.Player.GiveItem(gifts[day].Item, gifts[day].Count);
    }

    private static void TakeReward(Call call, HashObject own)
    {
        var id = call.Form.Long("questLogId");
        var task = own[Tasks]!.Select(task => task.Value).FirstOrDefault(task => task.Long("id") == id) ?? throw new Refusal(Refusal.BadRequest, $"He was not asked for {id}.");
        if (!IsWaiting(task)) throw new Refusal(Refusal.NotNow, $"The task {id} is not done, or was claimed.");
        foreach (var (item, count) in Pay(call.Realm.Tables, own, task)) call.Player.GiveItem(item, count);
    }

    private static bool IsWaiting(HashObject task) => goals.IsDone(task) && task.Int(Paid) == 0;

    /// <summary>Marks the task as paid, which fills the chests. Returns what it brings.</summary>
    private static List<(int Item, long Count)> Pay(Tables tables, HashObject own, HashObject task)
    {
        task.Set(1, Paid);
        foreach (var (_, chest) in task.Int("deed") == 0 ? [] : own[Tasks]!)
            if (chest.Int("deed") == 0) chest.Set(Math.Min(chest.Int("targetValue"), chest.Int("value") + 1), "value");
        var won = new List<(int, long)>();
        foreach (var reward in Cells.Pairs(tables.Get<GDS_RecallQuest>().GetItemById(task.Int("questId"))?.REWARD, ';')) won.Add((Cells.Int(reward.Key), reward.Number));
        return won;
    }
}
