namespace Highmarch.Client;

/// <summary>What the player's alliance has earned together.</summary>
public sealed partial class AvaAlliance(AvaManager avaEntry) : AvaModule(avaEntry)
{
    private long eap, cap;
    private int level;

    /// <summary>Raised with the old value and the new one.</summary>
    public event Action<long, long>? OnEapChanged, OnCapChanged, OnLevelChanged;

    /// <summary>Points to spend on skills.</summary>
    public long ExpendablePoint { get => eap; set => Set(ref eap, value, OnEapChanged); }
    /// <summary>Points that lead to the next level.</summary>
    public long CumulatePoint { get => cap; set => Set(ref cap, value, OnCapChanged); }

    public int Level
    {
        get => level;
        set
        {
            var old = level;
            level = value;
            if (old != value) OnLevelChanged?.Invoke(old, value);
        }
    }

    /// <summary>Takes over the level with which the game starts: it is no news.</summary>
    public override void Init() => level = _Global.INT32(GameMain.Instance.getSeed()["allianceLevel"]);

    /// <summary>Members have given something, or points were spent.</summary>
    public void Take(HashObject points) => (ExpendablePoint, CumulatePoint) = (_Global.INT64(points["eap"]), _Global.INT64(points["cap"]));

    public void OnLeaveAlliance()
    {
        (ExpendablePoint, CumulatePoint, Level) = (0, 0, 0);
        skills = null;
    }

    internal static void Set(ref long points, long value, Action<long, long>? tell)
    {
        var old = points;
        points = value;
        if (old != value) tell?.Invoke(old, value);
    }
}
