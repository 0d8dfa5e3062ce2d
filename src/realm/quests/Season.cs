namespace Highmarch.Realm;

/// <summary>A ruler's season, which lasts a calendar month: his pass, his tasks, and the places that he has opened on its map.</summary>
internal sealed class Season
{
    public const int Closed = 0, Open = 1, Taken = 2, Box = Constant.ItemId.RoyalTrunk;
    private const string Kept = "season", List = "tasks", Places = "places";
    private const int Columns = 11, Middle = 50, RandomTasks = 3, FirstRandom = 100, Milestone = 0, ByChance = 1;
    /// <summary>So many good tasks come for each day of the season, beside the first ones. Who does more gets some that bring so many times less.</summary>
    private const int GoodOnes = 5, Less = 5;
    private static readonly Goals goals = new("value", "targetValue", "deed");

    private sealed record Kind(Deed Deed, string Text, string Picture, int Wanted, int Points);

    private static readonly Kind[] milestones =
    [
        new(Deed.Build, "PassMission.Build", "quest_build", 30, 60),
        new(Deed.Train, "PassMission.Train", "quest_train", 2_000, 80),
        new(Deed.Gather, "PassMission.Gather", "quest_gather", 50_000, 60),
        new(Deed.FightCamp, "PassMission.Camp", "quest_attack", 10, 80),
        new(Deed.Land, "PassMission.Land", "map_move_city", 5, 80),
        new(Deed.Heal, "PassMission.Heal", "quest_speedup", 300, 80),
        new(Deed.Build, "PassMission.Build", "quest_build", 120, 150),
        new(Deed.Train, "PassMission.Train", "quest_train", 20_000, 200),
        new(Deed.Gather, "PassMission.Gather", "quest_gather", 600_000, 150),
        new(Deed.Victory, "PassMission.Victory", "quest_attack", 60, 200),
    ];

    /// <summary>The kinds of tasks that come by chance. Numbers from 10 on are asked for once for each level of his castle.</summary>
    private static readonly Kind[] small =
    [
        new(Deed.Build, "PassMission.Build", "quest_build", 3, 25),
        new(Deed.Train, "PassMission.Train", "quest_train", 50, 25),
        new(Deed.FightCamp, "PassMission.Camp", "quest_attack", 2, 35),
        new(Deed.Gather, "PassMission.Gather", "quest_gather", 1_000, 25),
        new(Deed.Victory, "PassMission.Victory", "quest_attack", 3, 35),
        new(Deed.Heal, "PassMission.Heal", "quest_speedup", 10, 25),
    ];

    private readonly HashObject kept;
    private readonly Player player;
    private readonly Tables tables;
    private readonly int day;

    private Season(HashObject kept, Player player, Turn turn) =>
        (this.kept, this.player, tables, day) = (kept, player, turn.Realm.Tables, DateTimeOffset.FromUnixTimeSeconds(turn.Now).Day);

    /// <summary>When the month is over, and the season with it.</summary>
    public static long EndOf(long now)
    {
        var day = DateTimeOffset.FromUnixTimeSeconds(now);
        return new DateTimeOffset(day.Year, day.Month, 1, 0, 0, 0, TimeSpan.Zero).AddMonths(1).ToUnixTimeSeconds();
    }

    /// <summary>A new month brings another season: pass, tasks and map begin anew.</summary>
    public static Season Of(Turn turn, Player player)
    {
        var end = EndOf(turn.Now);
        var isNew = player.Own.Long(Kept, "end") != end;
        if (isNew)
        {
            Ledger.Send(turn, player.Id, "The season is over", "Here is what was still yours. Points count in the next season, too.", Unclaimed(turn, player));
            player.Own[Kept] = Tree.Of(("end", end), (Places, Tree.Of((Text(Middle), Open))));
        }
        var season = new Season(player.Own[Kept]!, player, turn);
        if (!isNew) return season;
        season.kept[List] = Tree.List(milestones.Index().Where(it => season.Can(it.Item.Deed)).Select(it => Task(it.Item, Milestone, it.Index + 1, it.Item.Wanted)));
        for (var i = 0; i < RandomTasks; i++) season.Tasks.Push(season.Draw());
        return season;
    }

    /// <summary>Ends his season. Returns what its pass has brought and he has not claimed.</summary>
    public static List<(int Item, long Count)> Unclaimed(Turn turn, Player player)
    {
        if (player.Own[Kept] is not { } kept) return [];
        player.Own.Remove(Kept);
        var season = new Season(kept, player, turn);
        if (!season.HasPass) return [];
        var points = kept.Children(List).Select(task => task.Value).Where(task => IsDone(task) && task.Int("claimStatus") == 0).Sum(task => task.Long("point"));
        return [(Constant.PassMission.ApItemId, points), (Box, season.IsComplete && !season.HasBox ? 1 : 0)];
    }

    public long End => kept.Long("end");
    public bool HasPass { get => kept.Int("pass") == 1; set => kept.Set(value ? 1 : 0, "pass"); }
    public bool HasBox { get => kept.Int("box") == 1; set => kept.Set(value ? 1 : 0, "box"); }
    /// <summary>When a task was exchanged for nothing the last time.</summary>
    public long Exchanged { get => kept.Long("exchanged"); set => kept.Set(value, "exchanged"); }
    public HashObject Tasks => kept[List]!;

    public void Count(Deed deed, int what, int level, long count)
    {
        foreach (var (_, task) in Tasks) goals.Count(task, deed, what, level, count);
    }

    public HashObject Task(int id) => Tasks.Select(task => task.Value).FirstOrDefault(task => task.Int("id") == id)
        ?? throw new Refusal(Refusal.Over, $"The season has no task {id} now.");

    public static bool IsDone(HashObject task) => goals.IsDone(task);
    public static bool IsRandom(HashObject task) => task.Int("type") == ByChance;

    /// <summary>Puts another task in the place of this one, and returns it.</summary>
    public HashObject Replace(HashObject task)
    {
        if (!IsDone(task) && task.Int("point") >= small[0].Points) kept.Add(-1, "good");      // one that is exchanged makes room for another
        var next = Draw();
        Tasks.RemoveElement(other => other == task);
        Tasks.Push(next);
        return next;
    }

    /// <summary>All places as clients are told them; those of an earlier season are closed by it.</summary>
    public HashObject Map => Tree.List(Rows.Select(row => Tree.Of(("locationId", row.LOCATION_ID), ("status", StateOf(row.LOCATION_ID)))));

    public int StateOf(int place) => kept.Int(Places, Text(place));
    public bool IsComplete => Rows.All(row => StateOf(row.LOCATION_ID) == Taken);

    /// <summary>His points are enough for all places that are left.</summary>
    private bool IsPaidFor => Rows.Where(row => StateOf(row.LOCATION_ID) != Taken).Sum(row => row.COST) <= player.Items(Constant.PassMission.ApItemId);

    /// <summary>The place is his, and the ways to its neighbours are open.</summary>
    public List<int> Take(int place)
    {
        kept.Set(Taken, Places, Text(place));
        int[] around = [place - Columns, place + Columns, place % Columns == 1 ? 0 : place - 1, place % Columns == 0 ? 0 : place + 1];
        var opened = Rows
            .Select(row => row.LOCATION_ID)
            .Where(next => Array.IndexOf(around, next) >= 0 && StateOf(next) == Closed)
            .ToList();
        foreach (var next in opened) kept.Set(Open, Places, Text(next));
        return opened;
    }

    private List<DataTable.SeasonPassMap> Rows => tables.Get<GDS_SeasonPassMap>().GetSeasonMaps();

    /// <summary>Only who has a hospital, which the first cities can't have, is asked to heal.</summary>
    private bool Can(Deed deed) => deed != Deed.Heal || player.Cities.Any(city => player.City(city).Level(Constant.Building.HOSPITAL) > 0);

    /// <summary>Takes away what the player can't do, and has not begun: seasons that are older than this rule ask everybody to heal.</summary>
    public void DropImpossible()
    {
        var deeds = Tasks.Select(task => task.Value).Where(task => task.Long("value") == 0 && task.Int("deed") == (int)Deed.Heal).ToList();
        if (deeds.Count == 0 || Can(Deed.Heal)) return;
        foreach (var task in deeds)
        {
            if (IsRandom(task)) Replace(task);
            else Tasks.RemoveElement(other => other == task);
        }
    }

    /// <summary>
    /// Draws a new task, of a kind that the player does not have. A map lasts for three weeks, also for who looks often; and who has the whole one already gets
    /// a start for the next one by it, and not half of that.
    /// </summary>
    private HashObject Draw()
    {
        var (number, castle) = ((int)kept.Add(1, "drawn"), player.Cities.Max(city => player.City(city).CastleLevel));
        var there = kept.Children(List).Select(task => task.Value).Where(IsRandom).Select(task => task.Int("deed")).ToList();
        var free = small.Where(kind => !there.Contains((int)kind.Deed) && Can(kind.Deed) && (kind.Deed != Deed.Gather || castle >= MarchRules.CastleForGoods)).ToList();
        var kind = free[Chance.Below(free.Count, player.Id * 1_000_000L + End / Day * 1000 + number, 130)];
        if (kept.Int("good") >= RandomTasks + GoodOnes * day || IsPaidFor) kind = kind with { Points = kind.Points / Less };
        else kept.Add(1, "good");
        return Task(kind, ByChance, FirstRandom + number, kind.Wanted * (kind.Wanted < 10 ? 1 : castle));
    }

    private static HashObject Task(Kind kind, int type, int id, int wanted) => Tree.Of(
        ("id", id), ("taskId", (int)kind.Deed), ("type", type), ("contentKey", kind.Text), ("image", kind.Picture),
        ("value", 0), ("targetValue", wanted), ("claimStatus", 0), ("point", kind.Points), ("deed", (int)kind.Deed));
}
