using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What a ruler has done at the present wheel of fortune: his rolls, his keys, and what he has claimed.</summary>
internal sealed class WheelPlay
{
    private const string Kept = "wheel", Opened = "keys";
    private const int Locks = 5, PointsOfRoll = 10, PointsOfKey = 20;
    private readonly HashObject kept;
    private readonly Player player;

    /// <summary>The wheel's slots, and of a hundred rolls how many stop there. The pieces change from wheel to wheel.</summary>
    private static readonly (int Item, int Chance)[] slots =
        [(60002, 6), (3, 18), (WheelRules.Key, 12), (1003, 20), (10005, 12), (4, 6), (Constant.ItemId.ClayTablet, 14), (1033, 12)];

    public static readonly (int Rolls, int Item, int Count)[] Stages = [(1, 1003, 2), (9, 10005, 1), (27, 60002, 1), (60, 60003, 1)];
    public static readonly Prizes[] Ranks =
    [
        new(1, 1, PrizeText.Of((60003, 2), (10007, 1), (2402, 60))),
        new(2, 3, PrizeText.Of((60003, 1), (10006, 1), (2402, 36))),
        new(4, 10, PrizeText.Of((60002, 1), (2402, 18))),
        new(11, 30, PrizeText.Of((10005, 1))),
    ];

    private WheelPlay(HashObject kept, Player player) => (this.kept, this.player) = (kept, player);

    /// <summary>The wheel that turns now. One that has gone is paid first.</summary>
    public static WheelPlay Of(Turn turn, Player player)
    {
        var round = EventCalendar.Of(EventCalendar.Wheel, turn.Now);
        if (player.Own.Int(Kept, "id") != round.Id)
            player.Own[Kept] = Tree.Of(("id", round.Id), ("rivals", string.Join(',', Rivals.Near(turn, player.Id))), (Opened, player.Own.Int(Kept, Opened)));
        Places.Expect(turn, round, player.Own[Kept]!);
        return new(player.Own[Kept]!, player);
    }

    public static int RankIn(Turn turn, Player player, EventRound round) =>
        Last(player) is { Points: > 0 } play && play.Round.Id == round.Id ? play.RankNow(turn) : 0;

    /// <summary>The wheel that he has played at, whether it still turns or not; none before the first.</summary>
    public static WheelPlay? Last(Player player) => player.Own[Kept] is { } kept && kept.Contains("id") ? new(kept, player) : null;

    public EventRound Round => EventCalendar.ById(EventCalendar.Wheel, kept.Int("id"));
    /// <summary>The place in which the wheel has left him, from 1; 0 when he has none.</summary>
    public int Rank(Turn turn) => Places.Of(turn, Round, kept, player.Id) ?? RankNow(turn);
    private int RankNow(Turn turn) => Ranking(turn).FindIndex(place => place.Ruler == player.Id) + 1;

    /// <summary>The keys in its locks wait for the next wheel.</summary>
    public void Forget(Turn turn)
    {
        Places.Forget(turn, Round, player.Id);
        player.Own[Kept] = Tree.Of((Opened, KeyCount));
    }

    public static int[] SlotsOf(int wheel) => [.. slots.Select(slot => slot.Item == Constant.ItemId.ClayTablet ? slot.Item + wheel % 12 : slot.Item)];

    /// <summary>How many rolls are paid and still to be played: 0, 1 or 9.</summary>
    public int Paid { get => kept.Int("paid"); set => kept.Set(value, "paid"); }
    public int Rolls { get => kept.Int("rolls"); private set => kept.Set(value, "rolls"); }
    public long Points { get => kept.Long("points"); set => kept.Set(value, "points"); }
    public int[] Keys => [.. Enumerable.Range(0, Locks).Select(i => i < KeyCount ? 1 : 0)];
    public int KeyCount { get => kept.Int(Opened); set => kept.Set(value, Opened); }

    /// <summary>Plays one roll. What it brings goes into the bag, or into a lock; the last key brings the grand prize and empties the locks.</summary>
    public (int Slot, int Item, int[]? Keys, int Grand) Roll(int grand)
    {
        Rolls++;
        Points += PointsOfRoll;
        var chance = Chance.Below(slots.Sum(slot => slot.Chance), player.Id * 10_000_000L + Round.Id * 1000L + Rolls, 150);
        var at = 0;
        for (; chance >= slots[at].Chance; at++) chance -= slots[at].Chance;
        var item = SlotsOf(Round.Id)[at];
        if (item != WheelRules.Key)
        {
            player.GiveItem(item, 1);
            return (at, item, null, 0);
        }
        Points += PointsOfKey;
        KeyCount++;
        var keys = Keys;
        if (KeyCount < Locks) return (at, item, keys, 0);
        KeyCount = 0;
        player.GiveItem(grand, 1);
        return (at, item, keys, grand);
    }

    public bool Has(int stage) => kept.Int("gifts", Text(stage)) == 1;
    public bool CanTake(int stage) => stage >= 0 && stage < Stages.Length && Rolls >= Stages[stage].Rolls && !Has(stage);
    public void Take(int stage) => kept.Set(1, "gifts", Text(stage));

    /// <summary>Rulers and their points, the best first.</summary>
    public List<(int Ruler, long Points)> Ranking(Turn turn) =>
    [
        .. kept.Text("rivals").Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(id => int.Parse(id, CultureInfo.InvariantCulture))
            .Select(rival => (rival, PointsOf(turn, rival)))
            .Append((player.Id, Points))
            .Where(it => it.Item2 > 0)
            .OrderByDescending(it => it.Item2).ThenBy(it => it.Item1),
    ];

    private long PointsOf(Turn turn, int rival)
    {
        if (Rulers.IsPlayer(rival)) return turn.Realm.Players.Find(rival)?.Own is { } own && own.Int(Kept, "id") == Round.Id ? own.Long(Kept, "points") : 0;
        return Rivals.Reckon(turn, rival, Round, 80) / PointsOfRoll * PointsOfRoll;
    }
}
