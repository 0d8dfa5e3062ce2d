using System.Globalization;
using Kind = Highmarch.Rules.Constant.EventCenter.GameEventType;

namespace Highmarch.Realm;

/// <summary>A ruler's part in one round of an event or a season: his points, his rivals, and what he has claimed.</summary>
internal sealed class Standing
{
    private const string Kept = "events", Later = "later";
    /// <summary>The results are not told before they are reckoned.</summary>
    private const int Reckoning = 60;
    private readonly HashObject kept;

    private Standing(Turn turn, Player player, EventRound round, HashObject kept) =>
        (Turn, Player, Round, this.kept) = (turn, player, round, kept);

    public Turn Turn { get; }
    public Player Player { get; }
    public EventRound Round { get; }

    /// <summary>The ruler's standing in a round. From the first call on he takes part, with rivals who are about as mighty as he is then.</summary>
    public static Standing In(Turn turn, Player player, EventRound round) => In(turn, player, [round])[0];

    /// <summary>The same for several rounds. PERF: his rivals are sought once for all of them, among everybody who plays.</summary>
    public static List<Standing> In(Turn turn, Player player, IEnumerable<EventRound> rounds)
    {
        var (all, rivals) = (player.Own.Make(Kept), "");
        return [.. rounds.Select(round =>
        {
            var name = Text(round.Id);
            if (all[name] == null)
            {
                if (rivals.Length == 0) rivals = string.Join(',', Rivals.Near(turn, player.Id));
                all[name] = Tree.Of(
                    ("castle", player.Cities.Max(city => player.City(city).CastleLevel)),
                    ("group", Array.FindLastIndex(CenterEvent.Groups, group => player.Level() >= group.Least)),
                    ("rivals", rivals));
            }
            return new Standing(turn, player, round, all[name]!);
        })];
    }

    /// <summary>All rounds that he takes part in or has not been paid for.</summary>
    public static IEnumerable<EventRound> Of(Player player) =>
        player.Own.Children(Kept)
            .Select(entry => int.Parse(entry.Key, CultureInfo.InvariantCulture))
            .Select(id => EventCalendar.ById(EventCalendar.KindOf(id), id));

    /// <summary>When he is paid for a round.</summary>
    public static long DueOf(Player player, EventRound round) => Math.Max(round.RewardEnd, player.Own.Long(Kept, Text(round.Id), Later));

    /// <summary>What he would get for a rank now; 0 when he does not take part.</summary>
    public static int RankIn(Turn turn, Player player, EventRound round) =>
        player.Own.At(Kept, Text(round.Id)) is { } kept && kept.Long("points") > 0 ? new Standing(turn, player, round, kept).RankNow : 0;

    public void Forget()
    {
        Player.Own[Kept]?.Remove(Text(Round.Id));
        Places.Forget(Turn, Round, Player.Id);
    }

    public CenterEvent Event => CenterEvent.Of(Round.Kind);
    public long Points
    {
        get => kept.Long("points");
        set
        {
            kept.Set(value, "points");
            if (IsRanked) Places.Expect(Turn, Round, kept);
        }
    }
    private bool IsRanked => Round.Kind != (int)Kind.SeasonEvent && Event.Ranks.Length > 0;
    public int Castle => Math.Max(1, kept.Int("castle"));
    public int Group => kept.Int("group");
    public bool IsClaimed { get => kept.Int("claimed") == 1; set => kept.Set(value ? 1 : 0, "claimed"); }
    /// <summary>Whether others are still to be counted, who did something in it before it ended. Then his prize comes with one of the next looks at the realm.</summary>
    public bool Waits()
    {
        if (!IsRanked || !Places.Wait(Turn, Round)) return false;
        kept.Set(Turn.Realm.Now + 1, Later);
        return true;
    }
    public bool IsReckoned => Turn.Now >= Round.End + Reckoning && !(IsRanked && Places.Wait(Turn, Round));

    /// <summary>Rulers and their points, the best first. Who has none has no place.</summary>
    public List<(int Ruler, long Points)> Ranking => ranking ??=
    [
        .. kept.Text("rivals").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(id => int.Parse(id, CultureInfo.InvariantCulture))
            .Select(rival => (rival, Rivals.Points(Turn, rival, Round, Castle)))
            .Append((Player.Id, Points))
            .Where(it => it.Item2 > 0)
            .OrderByDescending(it => it.Item2)
            .ThenBy(it => it.Item1),
    ];
    private List<(int, long)>? ranking;

    /// <summary>The ruler's place in the ranking, from 1; 0 when he has none.</summary>
    public int Rank => IsRanked && Places.Of(Turn, Round, kept, Player.Id) is { } place ? place : RankNow;
    private int RankNow => Ranking.FindIndex(it => it.Ruler == Player.Id) + 1;

    /// <summary>What the ranks of his event, or of his group, are paid.</summary>
    public Prizes[] Bands => Event.Kind == Kind.Tournament ? Event.InGroup(Group) : Event.Ranks;

    /// <summary>What his rank has won, and what his points have.</summary>
    public (List<(int Item, long Count)> ByRank, List<(int Item, long Count)> ByScore) Won => Event.Kind switch
    {
        Kind.SpendNGet => ([], [.. CenterEvent.Gifts.Select((gift, i) => (gift.Item, (long)Claimable(i))).Where(gift => gift.Item2 > 0)]),
        Kind.UpgradeBuilding => ([], [.. CenterEvent.Milestones(Castle).Where(stone => Points >= stone.From).SelectMany(stone => PrizeText.Read(stone.Reward))]),
        _ => (Rank is > 0 and var rank && Array.Find(Bands, band => rank >= band.From && rank <= band.To) is { } won ? PrizeText.Read(won.Reward) : [], []),
    };

    /// <summary>Whether a prize waits, as clients know it: none, one, or taken. Gifts for gems can be taken at once.</summary>
    public string Prize
    {
        get
        {
            if (IsClaimed) return Constant.EventCenter.PrizeStatus.HAVEGOTPRIZE;
            if (Event.Kind != Kind.SpendNGet && !IsReckoned) return Constant.EventCenter.PrizeStatus.NOPRIZE;
            var (byRank, byScore) = Won;
            if (byRank.Count + byScore.Count > 0) return Constant.EventCenter.PrizeStatus.PRIZE;
            return kept["gifts"] != null && IsReckoned
                ? Constant.EventCenter.PrizeStatus.HAVEGOTPRIZE
                : Constant.EventCenter.PrizeStatus.NOPRIZE;
        }
    }

    /// <summary>Every other round begins anew when all gifts are reached.</summary>
    public bool IsRepeatable => Round.Id % 2 == 0;

    /// <summary>How many of a gift wait for the ruler to claim them.</summary>
    public int Claimable(int gift)
    {
        var (all, gems) = (CenterEvent.Gifts[^1].Gems, CenterEvent.Gifts[gift].Gems);
        var reached = IsRepeatable ? Points / all + (Points % all >= gems ? 1 : 0) : Points >= gems ? 1 : 0;
        return (int)Math.Min(int.MaxValue, (reached - Taken(gift)) * CenterEvent.Gifts[gift].Count);
    }

    /// <summary>The ruler claims all of a gift that wait for him.</summary>
    public int Take(int gift)
    {
        var count = Claimable(gift);
        kept.Set(Taken(gift) + count / CenterEvent.Gifts[gift].Count, "gifts", gift.ToString(CultureInfo.InvariantCulture));
        return count;
    }

    private long Taken(int gift) => kept.Long("gifts", gift.ToString(CultureInfo.InvariantCulture));
}
