namespace Highmarch.Client;

/// <summary>All gear pieces of the player, worn or not, as the server lists them.</summary>
public sealed partial class Weaponry : IParser
{
    private Dictionary<int, Arm> mArms = [];

    /// <summary>Called while the list is read: for each worn piece, and for one that was worn and lies in the store now.</summary>
    public Action<Arm, int>? OnParsePutArm, OnParseRemoveArm;
    public int Capacity { get; set; }

    public int Count => mArms.Count;

    public void Clear() => mArms.Clear();
    public Arm? GetArm(int id) => mArms.GetValueOrDefault(id);

    /// <summary>The piece as it is now: the whole state may have come anew since a screen took it up.</summary>
    public Arm Newest(Arm arm) => GetArm(arm.PlayerID) ?? arm;

    public void AddArm(Arm? arm)
    {
        if (arm != null) mArms[arm.PlayerID] = arm;
    }

    public void RemoveArm(Arm? arm)
    {
        if (arm != null) RemoveArm(arm.PlayerID);
    }

    public void RemoveArm(int playerID) => mArms.Remove(playerID);

    /// <summary>Pieces that the list doesn't tell of stay. It ends at the first one that can't be read.</summary>
    public override bool Parse()
    {
        if (mSeed?["gearList"] is not { } list) return false;
        if (mSeed["capacity"] is { } capacity) Capacity = _Global.INT32(capacity);
        foreach (var (_, told) in list)
        {
            var arm = new Arm();
            arm.Parse(told);
            if (!arm.IsParseValid()) return false;
            if (arm.IsArmed) OnParsePutArm?.Invoke(arm, arm.KnightID);
            else if (GetArm(arm.PlayerID) is { IsArmed: true } before) OnParseRemoveArm?.Invoke(before, before.KnightID);
            AddArm(arm);
        }
        return true;
    }

    /// <summary>Takes back all that the server has not confirmed. Pieces that have gone since stay away.</summary>
    public void Restore()
    {
        var before = mArms;
        mArms = new(before);
        Parse();
        foreach (var id in mArms.Keys.Except(before.Keys).ToArray()) mArms.Remove(id);
    }

    public override bool SynSeed() => mIsParseValid && mArms.Values.All(arm => arm.SynSeed());
    public override bool IsChanged() => mIsParseValid && mArms.Values.Any(arm => arm.IsChanged());
}
