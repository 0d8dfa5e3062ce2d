namespace Highmarch.Realm;

/// <summary>All rulers in the order of what they have done. A list is made once an hour, when somebody first asks for it.</summary>
internal sealed class RulerRanking
{
    public enum By { Might, Gained, Felled, Attacks, Defence }

    public enum When { All, ThisWeek, LastWeek }

    /// <summary>Rulers and their scores, the best first, and the second at which they were reckoned.</summary>
    public sealed record List(long Made, (int Ruler, long Score)[] Places);

    private readonly Dictionary<(By, When), List> lists = [];

    public static List Of(Turn turn, By by, When when) => turn.Realm.Of<RulerRanking>().Find(turn, by, when);

    /// <summary>The next who asks for a list gets a new one.</summary>
    public static void Renew(Turn turn) => turn.Realm.Of<RulerRanking>().lists.Clear();

    /// <summary>A ruler's place in a list, from 1; 0 when he has none.</summary>
    public static int Place(List list, int ruler) => Array.FindIndex(list.Places, it => it.Ruler == ruler) + 1;

    private List Find(Turn turn, By by, When when)
    {
        if (lists.TryGetValue((by, when), out var known) && known.Made / Hour == turn.Now / Hour) return known;
        var places = Everybody(turn)
            .Select(ruler => (ruler, Score: Score(turn, ruler, by, when)))
            .Where(it => it.Score > 0)
            .OrderByDescending(it => it.Score)
            .ThenBy(it => it.ruler);
        return lists[(by, when)] = new(turn.Now, [.. places]);
    }

    private static IEnumerable<int> Everybody(Turn turn) => turn.Realm.Players.All.Select(player => player.Id)
        .Concat(Enumerable.Range(1, Block.Count).Where(block => Block.Home(block).City >= 0).Select(block => Rulers.FirstOther + block));

    private static long Score(Turn turn, int ruler, By by, When when) => by switch
    {
        By.Might => Rulers.Might(turn, ruler),
        By.Gained => In(Feats.Gained(turn, ruler), when),
        By.Felled => In(Feats.Felled(turn, ruler), when),
        By.Attacks => Feats.Sieges(turn, ruler).Attacks,
        _ => Feats.Sieges(turn, ruler).Defence,
    };

    private static long In(Feat feat, When when) => when switch { When.ThisWeek => feat.ThisWeek, When.LastWeek => feat.LastWeek, _ => feat.All };
}
