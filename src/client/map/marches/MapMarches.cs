namespace Highmarch.Client;

/// <summary>
/// The marches of others on a map. Each leg of a march is one entry; it gets its line when it comes into view, its figure after
/// that, a few a second, and loses both out of view. What is over leaves by itself.
/// </summary>
public sealed class MapMarches(bool isWar)
{
    /// <summary>Seconds between two lines, and between two figures.</summary>
    private const double delayShowMarchLineTime = 0.05;
    private const int LeastRoom = 1000;

    private readonly Dictionary<(int Id, int Status, int Start), MapMoveAnim> legs = [];
    private readonly Dictionary<int, PBMsgMarchInfo> told = [];
    private int room = LeastRoom;
    private readonly List<(int Id, int Status, int Start)> over = [];
    private readonly List<PBMsgMarchInfo> again = [];
    private double lastLine, lastFigure;

    public BossFires Fires { get; } = new();

    /// <summary>How many lines may show, and how many of the armies move their feet; the others are plain.</summary>
    public int MostLines { get; set; } = 300;
    public int MostFigures { get; set; } = 100;

    /// <summary>Whether a place belongs to a tile of 2 x 2.</summary>
    public Func<int, int, bool> IsGreat { get; init; } = (_, _) => false;

    /// <summary>Whether none in view waits for its line or its figure any more.</summary>
    public bool IsWhole { get; private set; } = true;

    public IEnumerable<MapMoveAnim> All => legs.Values;
    public int Count => legs.Count;

    public void Add(PBMsgMarchInfo march)
    {
        if (Math.Max(told.Count, legs.Count) > room) Forget();
        told[march.marchId] = march;
        if (!march.IsOnTheWay(isWar) || march.endTimeStamp < GameMain.unixtime) return;
        var key = (march.marchId, march.marchStatus, march.startTimeStamp);
        if (legs.TryGetValue(key, out var known))
        {
            known.End = march.endTimeStamp;
            return;
        }
        var (from, to) = ((march.fromX, march.fromY), (march.toX, march.toY));
        if (march.RunsBackwards(isWar)) (from, to) = (to, from);
        legs[key] = new()
        {
            Id = march.marchId, Status = march.marchStatus, From = from, To = to, End = march.endTimeStamp,
            Start = march.oneWayTime > 0 ? march.endTimeStamp - march.oneWayTime : march.startTimeStamp,
            Target = (march.toX, march.toY), GoesHome = march.RunsBackwards(isWar), IsGreat = IsGreat(march.toX, march.toY),
            Look = march.IsGathering || march.marchType == Constant.MarchType.TRANSPORT ? MarchLook.Carts : MarchLook.Walking,
            Kind = KindOf(march.marchType, march.fromPlayerSkinId),
            // Lists of rallies tell of no battle: who is on the way out can't be beaten yet. In the war 0 is a defeat.
            Outcome = !march.IsReturning(isWar) || march.isWin == 3 || march.isWin == 0 && !isWar ? 0 : march.isWin == 1 ? 1 : 2,
            Colour = march.LineType(GameMain.Instance.getUserId(), Alliance.Instance.MyAllianceId(),
                march.IsGathering ? CollectionResourcesMgr.instance().Find(march.toX, march.toY)?.allianceId : null),
        };
    }

    /// <summary>Nobody else does it while the map is in the back; and those that stand still have no leg that would take them along.</summary>
    private void Forget()
    {
        foreach (var (key, leg) in legs)
            if (leg.End < GameMain.unixtime && told.GetValueOrDefault(leg.Id) is not { worldBossId: not 0 }) legs.Remove(key);
        var shown = legs.Keys.Select(leg => leg.Id).ToHashSet();
        foreach (var (id, march) in told)
            if (march.endTimeStamp < GameMain.unixtime && !shown.Contains(id)) told.Remove(id);
        room = Math.Max(LeastRoom, 2 * Math.Max(told.Count, legs.Count));       // PERF: where so many are really out, not each new one looks through all
    }

    internal static string KindOf(int type, int skin) => type switch
    {
        Constant.MarchType.COLLECT or Constant.MarchType.COLLECT_RESOURCE or Constant.MarchType.TRANSPORT => "cart",
        Constant.MarchType.SCOUT => "horse",
        _ => skin == 1 ? "siege" : type is Constant.MarchType.REINFORCE or Constant.MarchType.REASSIGN ? "horse" : "foot",
    };

    /// <summary>Somebody is on his way to that tile to gather.</summary>
    public bool IsGathererComing(int x, int y)
    {
        foreach (var (_, march) in told)
            if (march.toX == x && march.toY == y && march.IsGathering && march.marchStatus == Constant.MarchStatus.OUTBOUND && march.endTimeStamp > GameMain.unixtime) return true;
        return false;
    }

    /// <summary>One frame: armies move on, and those that arrived leave.</summary>
    public void Advance(double now, double time, Func<MapMoveAnim, bool> isLineSeen, Func<MapMoveAnim, bool> isFigureSeen)
    {
        int lines = 0, figures = 0;
        foreach (var (key, leg) in legs)
        {
            if (now >= leg.End)
            {
                (leg.HasLine, leg.HasFigure) = (false, false);
                if (!Fires.CheckFire(leg, told.GetValueOrDefault(leg.Id), (long)now, again.Add)) over.Add(key);
                continue;
            }
            leg.Advance(now);
            leg.HasLine &= isLineSeen(leg);
            leg.HasFigure &= leg.HasLine && isFigureSeen(leg);
            if (leg.HasLine) lines++;
            if (leg is { HasFigure: true, IsPlain: false }) figures++;
        }
        foreach (var key in over)
        {
            legs.Remove(key);
            if (told.TryGetValue(key.Id, out var last) && last.endTimeStamp <= now && last.marchStatus != Constant.MarchStatus.DEFENDING) told.Remove(key.Id);
        }
        over.Clear();
        foreach (var march in again) Add(march);
        again.Clear();
        Fires.SetBossState();
        if (time - lastLine > delayShowMarchLineTime && lines < MostLines && First(now, isLineSeen, withLine: false) is { } next) (next.HasLine, lastLine) = (true, time);
        if (time - lastFigure > delayShowMarchLineTime && MostFigures > 0 && First(now, isFigureSeen, withLine: true) is { } army)
            (army.HasFigure, army.IsPlain, lastFigure) = (true, figures >= MostFigures, time);
        IsWhole = time - Math.Max(lastLine, lastFigure) > delayShowMarchLineTime;
    }

    /// <summary>The first that gets its line next, or its figure. Who has arrived, and fires at a monster, shows neither.</summary>
    private MapMoveAnim? First(double now, Func<MapMoveAnim, bool> isSeen, bool withLine)
    {
        foreach (var (_, leg) in legs)
            if (now < leg.End && leg.HasLine == withLine && !leg.HasFigure && isSeen(leg)) return leg;
        return null;
    }

    /// <summary>Marches against monsters are told anew with each list of those; who is there already goes on firing.</summary>
    public void HideBossMarches()
    {
        foreach (var (key, leg) in legs)
            if (leg.End > GameMain.unixtime && told.TryGetValue(key.Id, out var march) && march.worldBossId != 0) over.Add(key);
        foreach (var key in over) legs.Remove(key);
        over.Clear();
    }

    public void Clear()
    {
        legs.Clear();
        told.Clear();
    }
}
