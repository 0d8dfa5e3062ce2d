namespace Highmarch.Realm;

/// <summary>An alliance's dungeon: how far its members have come together, what they have done to the bosses, and what they have written on the walls.</summary>
internal sealed class Dungeon
{
    private const string Kept = "round", Last = "last", Boss = "boss", Words = "words", Hurry = "hurry", Present = "rulers";
    /// <summary>In what a ruler has done: so much of it he has taken along when he left.</summary>
    private const string Taken = "taken";
    /// <summary>In place of an alliance, for what rulers have done in alliances that they have left.</summary>
    public const int Nobody = 0;
    private const int FailedFor = 600, Short = 300;
    /// <summary>Such a part of a boss an attack must fell to count: single soldiers neither use up what all members have together, nor make them stronger.</summary>
    private const int Counts = 1000;

    private readonly Turn turn;
    private readonly int[] levels;
    private readonly HashObject record;

    private Dungeon(Turn turn, int band, DungeonRound round)
    {
        (this.turn, Band, Round, levels) = (turn, band, round, DungeonPlan.Levels(turn.Realm.Tables));
        record = turn.File(Name(band));
        if (record.Long(Kept) != round.Start) Begin();
    }

    public int Band { get; }
    public DungeonRound Round { get; }

    /// <summary>All who have fought in the dungeon, with what each of them did.</summary>
    public HashObject Visitors => record.Make(Present);

    private int Place => record.Int("place");
    public int Layer => Place / DungeonPlan.InLayer;
    public int Level => levels[Place];
    public Monster Monster => new(turn.Realm.Tables, record.Make(Boss), DungeonPlan.Factor(Layer));
    public long Left => Monster.Left(turn.Now);
    public int Attacks => record.Int("attacks");
    /// <summary>Tenths of a per cent by which all strike harder.</summary>
    public int Boost => record.Int("boost");

    public bool IsCleared => Place == levels.Length - 1 && Left <= 0;
    /// <summary>Whether the dungeon is lost: its monster lives, and nobody can attack it any more.</summary>
    public bool HasFailed => Left > 0 && (Attacks <= 0 || (Monster.Until > 0 && Monster.Until <= turn.Now));
    /// <summary>The attacks failed so long ago that every member had time to call him back.</summary>
    public bool IsForgotten => HasFailed && turn.Now >= (Attacks <= 0 ? record.Long(Boss, "since") : Monster.Until) + FailedFor;
    /// <summary>The middle one of each layer falls to those only who have a player's help.</summary>
    public bool IsHard => Place % DungeonPlan.InLayer == 2;

    public static Dungeon Of(Turn turn, int band) => new(turn, band, DungeonRound.Now(turn));

    /// <summary>What each ruler of the alliance did in that round, the present one or the last; null when no player took part.</summary>
    public static HashObject? PartsIn(Turn turn, int band, DungeonRound round)
    {
        var record = turn.File(Name(band));
        return record.Long(Kept) == round.Start ? record[Present] : record.Long(Last, Kept) == round.Start ? record.At(Last, Present) : null;
    }

    /// <summary>A ruler leaves the alliance: what he has done stays with it, but his place among the rulers goes with him.</summary>
    public static void Part(Turn turn, int ruler, int band)
    {
        if (PartsIn(turn, band, DungeonRound.Now(turn))?[Text(ruler)] is not { } part || Own(part) is not (> 0 and var harm)) return;
        part.Add(harm, Taken);
        Of(turn, Nobody).Visitors.Add(harm, Text(ruler), "harm");
    }

    /// <summary>What counts for a ruler's own place of what he has done in an alliance's dungeon.</summary>
    public static long Own(HashObject part) => part.Long("harm") - part.Long(Taken);

    /// <summary>A new round: of the old one only the ranks are kept.</summary>
    private void Begin()
    {
        var last = record.Long(Kept) == Round.Before.Start ? Tree.Of((Kept, record.Long(Kept)), (Present, record[Present])) : null;
        foreach (var key in record.Keys.ToList()) record.Remove(key);
        record.Set(Round.Start, Kept);
        if (last != null) record[Last] = last;
        Stand(0);
    }

    private void Stand(int place)
    {
        record.Set(place, "place");
        Renew();
    }

    private DataTable.PveBoss? Row =>
        turn.Realm.Tables.Get<GDS_PveBoss>().GetItemById(turn.Realm.Tables.Get<GDS_PveLevel>().GetItemById(Level)?.BOSS_ID ?? 0);

    /// <summary>The boss is whole, and has his time before him. It begins when somebody comes.</summary>
    private void Renew()
    {
        var stays = record.Int(Hurry) == Level ? Short : Row?.DISPPEAR_TIME ?? 0;
        Monster.Stand(Level, stays > 0 && Visitors.HasChildren && Round.IsOpen(turn.Now) ? turn.Now + stays : 0, turn.Now);
        if (stays == Short) record.Remove(Hurry);
        record.Set(Row?.ATTACK_NUM ?? 0, "attacks");
    }

    /// <summary>Somebody looks in; his first visit is told to all.</summary>
    public void Visit(int ruler)
    {
        if (Visitors[Text(ruler)] == null)
        {
            Visitors.Set(0, Text(ruler), "harm");
            Tell(new() { type = 4, joinPlayerNum = Visitors.Keys.Count() });
        }
        Wake();
    }

    /// <summary>The first boss waits for somebody to come; from then on his time runs.</summary>
    public void Wake()
    {
        if (Round.IsOpen(turn.Now) && Monster.Until == 0 && Left > 0 && Row is { DISPPEAR_TIME: > 0 } row)
            record.Set(turn.Now + row.DISPPEAR_TIME, Boss, "until");
    }

    public void Write(int ruler, int level, int layer, string text, string portrait)
    {
        var place = Array.IndexOf(levels, level);
        if (place < 0 || place / DungeonPlan.InLayer != layer - 1) throw new Refusal(Refusal.BadRequest, "There is no such wall.");
        if (Elders.Include(turn, record.Int(Words, Text(level), "of"), ruler)) throw new Refusal(Constant.ErrorCode.NoOffice, "Who was there before him has written there.");
        record.Set(ruler, Words, Text(level), "of");
        record.Set(text, Words, Text(level), "text");
        record.Set(portrait, Words, Text(level), "by");
        Tell(new() { type = 1, layer = layer, levelId = level, leaveMsg = text, avatar = portrait });
    }

    /// <summary>What an attack has done to the boss. When he falls the next one steps out.</summary>
    /// <param name="harm">His hit points and more for one who is beaten.</param>
    /// <returns>Whether he fell.</returns>
    public bool Strike(int ruler, long harm, IEnumerable<int> finds)
    {
        Wake();
        var before = Rank(ruler);
        harm = Math.Min(harm, Left);
        var counts = harm >= Monster.Whole / Counts;
        var boost = counts ? 2 + Dice.Roll.Next(4) : 0;
        Visitors.Add(harm, Text(ruler), "harm");
        Visitors.Add(boost, Text(ruler), "boost");
        record.Add(boost, "boost");
        if (counts) record.Add(-1, "attacks");
        Monster.Wound(Left - harm, turn.Now);
        var falls = Left <= 0;
        if (falls && Place < levels.Length - 1) Stand(Place + 1);
        var rank = Rank(ruler);
        var news = State(new()
        {
            type = 2, damage = harm, attackerName = Rulers.Find(turn, ruler)?.Name ?? "", increbuff = boost,
            isBossDie = falls ? 1 : 0, curRank = rank, changeRank = before - rank,
        });
        if (falls) news.item = ReplyText.Of(Tree.Of([.. finds.GroupBy(item => item).Select(item => (Text(item.Key), (object?)item.Count()))]));
        Tell(news);
        return falls;
    }

    /// <summary>The boss who could not be beaten steps out once more.</summary>
    public void CallBack(int ruler)
    {
        Renew();
        Tell(State(new() { type = 3, attackerName = Rulers.Find(turn, ruler)?.Name ?? "" }));
    }

    private PBMsgAllianceBossSocket State(PBMsgAllianceBossSocket news)
    {
        (news.layer, news.levelId, news.totalbuff, news.leftAttackNum, news.disappearTime) = (Layer + 1, Level, Boost, Attacks, (int)Monster.Until);
        (news.curBossHp, news.curtotalBossHp) = (Left, Monster.Whole);
        return news;
    }

    /// <summary>A ruler's place among all who have fought here; the first is 1.</summary>
    public int Rank(int ruler) => 1 + Visitors.Children().Count(other => other.Value.Long("harm") > Visitors.Long(Text(ruler), "harm"));

    public PBMsgAllianceBossInfo Describe(int ruler)
    {
        var info = new PBMsgAllianceBossInfo
        {
            curLayer = Layer + 1, curLevelId = Level, disappearTime = Monster.Until, leftAttackNum = Attacks, buff = Boost,
            totalBossHp = Monster.Whole, curBossHp = Left,
            joinPlayerNum = Visitors.Keys.Count(), damageRank = Rank(ruler),
        };
        for (var layer = 0; layer < DungeonPlan.Layers; layer++)
        {
            var told = new PBMsgAllianceBossInfo.PBMsgLayerInfo { layer = layer + 1, factor = DungeonPlan.Factor(layer) };
            foreach (var level in levels.Skip(layer * DungeonPlan.InLayer).Take(DungeonPlan.InLayer))
            {
                told.levelList.Add(level);
                told.leaveMsg.Add(record.Text(Words, Text(level), "text"));
                told.avatar.Add(record.Text(Words, Text(level), "by"));
            }
            info.layerList.Add(told);
        }
        return info;
    }

    /// <summary>Members only: a screen that is still open goes on following the alliance that its ruler has left.</summary>
    private IEnumerable<int> Watchers =>
        turn.Realm.Push.Lines.Where(line => line.IsProven && line.Follows((int)PushStream.AllianceBoss, Band)).Select(line => line.PlayerId).Distinct()
        .Where(player => Bands.Of(turn, player).Band == Band);

    private void Tell(PBMsgAllianceBossSocket news)
    {
        foreach (var player in Watchers) turn.Tell(player, PushStream.AllianceBoss, news.ToBytes());
    }

    /// <summary>An alliance that has fought for some time: it stands before a boss of whom little is left, and the next one is in a hurry.</summary>
    internal void Advance(int place, long left, HashObject rulers, HashObject before)
    {
        record[Present] = rulers;
        record[Last] = Tree.Of((Kept, Round.Before.Start), (Present, before));
        record.Set(levels[place + 1], Hurry);
        record.Set(rulers.Children().Sum(ruler => ruler.Value.Long("boost")), "boost");
        Stand(place);
        Monster.Wound(Math.Clamp(left, 1, Monster.Whole), turn.Now);
    }

    /// <summary>Clears away the dungeon of an alliance that has ended.</summary>
    public static void Forget(Turn turn, int band) => turn.File(Name(band)).Table = new();

    private static string Name(int band) => "dungeon/" + Text(band);
}
