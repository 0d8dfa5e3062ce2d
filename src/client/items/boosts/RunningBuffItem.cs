namespace Highmarch.Client;

/// <summary>A boost that runs, or has ended since the server told of it.</summary>
/// <param name="eta">Its last second; below 1 it never ends.</param>
public sealed class RunningBuffItem(int id, long eta, BuffSource source)
{
    // PERF: screens sum boosts while they draw.
    private readonly DataTable.Buff row = GameMain.GdsManager.GetGds<GDS_Buff>()?.GetItemById(id) ?? throw new ArgumentException("Buff not in Gds. buffId:" + Text(id));
    private BuffSubtarget? subtarget;
    private bool isRead;

    public int Id => id;
    public long Eta { get; set; } = eta;
    public BuffSource Src => source;
    public BuffScene Scene => (BuffScene)row.SCENE;
    public BuffTarget Target => (BuffTarget)row.TARGET;
    public int Value => row.VALUE;
    public BuffValueType ValueType => (BuffValueType)row.VALUE_TYPE;
    public BuffScope Scope => (BuffScope)row.SCOPE;

    /// <summary>What exactly the boost acts on. A text that can't be read matches nothing.</summary>
    public BuffSubtarget? Subtarget
    {
        get
        {
            if (isRead) return subtarget;
            isRead = true;
            subtarget = BuffSubtarget.Parse(row.SUB_TARGET);
            if (subtarget == null) _GlobalLog.LogWarning($"Boost {Text(Id)} has the subtarget \"{row.SUB_TARGET}\", which says nothing.");
            return subtarget;
        }
    }

    public long LeftTime() => Eta < 1 ? long.MaxValue : Math.Max(0, Eta - GameMain.unixtime);

    public static bool IsKnown(int id) => GameMain.GdsManager.GetGds<GDS_Buff>()?.GetItemById(id) != null;
}
