using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm;

/// <summary>A ruler's marches along the old road: one at a time, fought when it is there. What came of it waits until the ruler looks.</summary>
internal static class Campaign
{
    /// <summary>The key under which a march of the campaign keeps its level.</summary>
    public const string Target = "levelId";
    public const int WeeklyLimit = 7000;
    private const string Result = "result", Shown = "resultShown";

    public static bool Is(int marchType) => marchType is MarchType.PVE or MarchType.ALLIANCEBOSS;

    public static Outgoing? Current(Player player) => Outgoing.All(player).FirstOrDefault(march => Is(march.Type));

    public static PBMsgPveMarchInfo Send(Call call, PBMsgReqPve asked)
    {
        var (turn, player, tables) = (call.Turn, call.Player, call.Realm.Tables);
        var (levels, chapters, progress) = (tables.Get<GDS_PveLevel>(), tables.Get<GDS_PveChapter>(), new Progress(player, call.Now));
        if (levels.GetItemById(asked.levelId) is not { } level || chapters.GetItemById(CampaignRules.ChapterOf(level.ID)) is not { ENABLED: 1 } chapter)
            throw new Refusal(Refusal.BadRequest, "There is no such place.");
        if (progress.Record.Contains(Result)) throw new Refusal(Refusal.NotNow, "What came of the last battle is still to be told.");
        if (GDS_PveChapter.IsOfBosses(chapter.TYPE)) new Monsters(turn, player).At(level.ID);
        else if (!CampaignRules.IsOpen(level.ID, progress.Stars, levels, chapters, tables.Get<GDS_PveMap>()))
            throw new Refusal(Refusal.NotNow, "The way there is not open.");
        if (level.DAILY_COMBAT_LIMIT > 0 && progress.Today(level.ID) >= level.DAILY_COMBAT_LIMIT)
            throw new Refusal(Refusal.NotNow, "That was the last battle there for today.");
        if (chapter.TYPE == Constant.PveType.NORMAL && progress.ThisWeek >= WeeklyLimit)
            throw new Refusal(Refusal.NotNow, "That was the last battle of this week.");

        var told = Leave(call, asked, MarchType.PVE, level);
        progress.Count(level.ID);
        if (new Monsters(turn, player).Wake(progress.AllStars) is { } boss)
            (told.hidenBossLevelID, told.bossCurHP, told.bossTotalHP) = (boss.Level, boss.Left(call.Now), boss.Whole);
        return told;
    }

    /// <summary>An army leaves for a level of the road or of the dungeon, and takes its strength with it.</summary>
    public static PBMsgPveMarchInfo Leave(Call call, PBMsgReqPve asked, int type, DataTable.PveLevel level)
    {
        new Pools(call.Realm.Tables, call.Player, call.Now).Spend(CampaignRules.SecondPool(level.ID, call.Realm.Tables.Get<GDS_PveChapter>()), level.ENERGY);
        var march = MarchParty.Leave(call, asked, type, level);
        Revivals.Begin(call.Turn, march);
        Luck.Join(march);
        Deeds.Done(call.Turn, call.Player, Deed.Campaign, level.ID, count: level.ENERGY);
        var told = Tell(march, call.Now);
        told.buffItemId.AddRange(march.Items.Select(item => item.Id));
        return told;
    }

    public static PBMsgPveMarchInfo Tell(Outgoing march, long now) => new()
    {
        marchID = march.Id, levelID = march.Record.Int(Target), marchTime = march.Arrival, marchBeginTime = march.Record.Long("marchUnixTime"), curTime = now,
    };

    /// <summary>An army has arrived and fights. Goods are brought to its city at once; things wait with the news.</summary>
    public static void Arrive(Turn turn, Outgoing march)
    {
        if (march.Type == MarchType.ALLIANCEBOSS)
        {
            DungeonMarch.Arrive(turn, march);
            return;
        }
        var (player, tables, id) = (march.City.Player, turn.Realm.Tables, march.Record.Int(Target));
        var (level, chapter) = (tables.Get<GDS_PveLevel>().GetItemById(id), tables.Get<GDS_PveChapter>().GetItemById(CampaignRules.ChapterOf(id)));
        if (level == null || chapter == null)       // the tables have changed meanwhile
        {
            Marches.Home(turn, march.Id);
            return;
        }
        var (bosses, isBoss) = (new Monsters(turn, player), GDS_PveChapter.IsOfBosses(chapter.TYPE));
        var boss = isBoss ? bosses.Met(chapter, id) : null;
        var army = boss?.Army(turn.Now)
            ?? new Party(
                0, 0, 0, 0,
                CampaignRules.Troops(id, 100, tables.Get<GDS_PveLevel>(), tables.Get<GDS_PveBoss>()).ToDictionary(one => one.Kind, one => one.Count),
                0, []);
        var battle = BattleRules.Fight(tables.Get<GDS_Troop>(), [MarchParty.Strong(turn, march, isBoss)], [new(army)]);

        var marks = Marks.Of(tables.Get<GDS_Troop>(), battle, level.THREE_STAR_SCORE);
        var told = new PBMsgPveResultInfo { levelID = id, score = marks.Score, star = marks.Stars, speed = marks.Speed, vitality = marks.Vitality, tactics = marks.Tactics };
        var progress = new Progress(player, turn.Now);
        if (boss != null)
        {
            var whole = boss.Whole;
            var next = bosses.Suffer(boss, MarchParty.Felled(tables, battle.Defenders[0]), battle.Won);
            (told.bossCurHP, told.bossTotalHP, told.activeTime) = (battle.Won ? 0 : boss.Left(turn.Now), whole, boss.Until);
            if (next > 0) told.nextLevelID = next;
        }
        else if (!isBoss) (told.isFirstWin, told.isHighest) = progress.Take(id, marks);
        (told.attackNumPerDay, told.normalAttackNumPerWeek) = (progress.Today(id), progress.ThisWeek);
        if (battle.Won) told.item.AddRange(Finds(turn, player, level));

        battle = Revivals.Heal(march, battle);
        Reports.Fought(turn, march.Type, new Spot(-1, -1, 0, 0, 0, 0, 0), battle,
            Bring(turn, march.City, level, battle.Won ? 100 : 0, told.item),
            more: Tree.Of(("side0LevelName", level.NAME)));
        progress.Record.Set(Convert.ToBase64String(told.ToBytes()), Result);
        progress.Record.Remove(Shown);
        Marches.Home(turn, march.Id, battle.Attackers[0]);
    }

    /// <summary>Clients ask for the result by their own clock, which may run a little before ours: who is all but there fights now.</summary>
    public static void Hasten(Turn turn, Player player)
    {
        if (Current(player) is not { Type: MarchType.PVE, Status: Constant.MarchStatus.OUTBOUND } march || march.Arrival > turn.Now + Turn.ClockDifference) return;
        turn.Plan(Marches.Event, march.Id, 0);
        Arrive(turn, march);
    }

    /// <summary>What came of the last march. Its finds are the ruler's from then on; asked again, as when the answer was lost, it tells the same.</summary>
    public static byte[]? HandOut(Turn turn, Player player, bool again)
    {
        var record = new Progress(player, turn.Now).Record;
        if (record.Text(Result) is not { Length: > 0 } kept)
            return again && record.Text(Shown) is { Length: > 0 } shown ? Convert.FromBase64String(shown) : null;
        var told = PBMessage.FromBytes<PBMsgPveResultInfo>(Convert.FromBase64String(kept));
        foreach (var item in told.item) player.GiveItem(item, 1);
        var hero = turn.Realm.Tables.Get<GDS_PveLevel>().GetItemById(told.levelID)?.UNLOCK_HERO_ID ?? 0;
        // A grown ruler begins with levels whose heroes he has yet to meet: he does when he wins there himself.
        if (told.star > 0 && turn.Realm.Tables.Get<GDS_HeroBasic>().GetItemById(hero) != null && !Heroes.Knows(player, hero))
            (told.isFirstWin, told.heroInfo) = (true, HeroTold.Joined(Heroes.Add(turn.Realm.Tables, player, hero), turn.Now).ToBytes());
        var bytes = told.ToBytes();
        record.Set(Convert.ToBase64String(bytes), Shown);
        record.Remove(Result);
        return bytes;
    }

    /// <summary>Who had won a level before a hero came with it has him, too. A level of which he has yet to hear brings its own.</summary>
    public static void SendHeroes(Turn turn, Player player)
    {
        if (Waits(player, turn.Now)) return;
        var heroes = new Progress(player, turn.Now).Won.Select(level => turn.Realm.Tables.Get<GDS_PveLevel>().GetItemById(level)?.UNLOCK_HERO_ID ?? 0);
        foreach (var hero in heroes.Where(hero => turn.Realm.Tables.Get<GDS_HeroBasic>().GetItemById(hero) != null && !Heroes.Knows(player, hero)).ToList())
            Heroes.Add(turn.Realm.Tables, turn.Player(player.Id)!, hero);
    }

    /// <summary>Takes what was found in a battle of which nobody has told yet.</summary>
    public static List<(int Item, long Count)> Untold(Player player, long now)
    {
        var record = new Progress(player, now).Record;
        if (record.Text(Result) is not { Length: > 0 } kept) return [];
        record.Remove(Result);
        return [.. PBMessage.FromBytes<PBMsgPveResultInfo>(Convert.FromBase64String(kept)).item.Select(item => (item, 1L))];
    }

    public static bool Waits(Player player, long now) => new Progress(player, now).Record.Contains(Result);

    /// <summary>Where the battle was of which nobody has told yet.</summary>
    public static int WaitingLevel(Player player, long now) =>
        PBMessage.FromBytes<PBMsgPveResultInfo>(Convert.FromBase64String(new Progress(player, now).Record.Text(Result))).levelID;

    /// <summary>One or two things of all that can be found there, and more with luck.</summary>
    public static IEnumerable<int> Finds(Turn turn, Player player, DataTable.PveLevel level)
    {
        var items = (turn.Realm.Tables.Get<GDS_PveDrop>().GetItemById(level.DROP_ID)?.DROP_ITEM
            ?? "").Split('*').Select(drop => _Global.INT32(drop.Split('_')[0])).Where(item => item > 0).ToArray();
        return Dice.Roll.GetItems(items, items.Length == 0 ? 0 : 1 + Dice.Roll.Next(2) + Luck.Finds(player, turn.Now));
    }

    /// <summary>The goods of a level go to the city at once.</summary>
    /// <param name="share">In per cent; 0 after a defeat.</param>
    public static Loot Bring(Turn turn, City city, DataTable.PveLevel level, int share, IEnumerable<int> items)
    {
        var goods = new long[8];
        if (share > 0)
        {
            var more = share / 100.0 * new Bonuses(turn.Realm.Tables, city, turn.Now).CampaignGoods;
            foreach (var (resource, amount) in new[] {
                (City.Gold, level.REWARD_GOLD), (City.Food, level.REWARD_FOOD),
                (City.Wood, level.REWARD_WOOD), (City.Stone, level.REWARD_STONE),
                (City.Ore, level.REWARD_ORE) })
                city.Give(resource, goods[resource] = (long)(more * amount));
        }
        return new(goods, items.GroupBy(item => item).ToDictionary(item => item.Key, item => (long)item.Count()));
    }
}
