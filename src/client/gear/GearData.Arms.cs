namespace Highmarch.Client;

// The pieces that the forge pages through.
public sealed partial class GearData
{
    private Arm[]? armSequence;
    private int armIndex;

    /// <summary>Begins at the first; no pieces change nothing.</summary>
    public Arm[]? Arms
    {
        set
        {
            if (value is { Length: > 0 }) (armSequence, armIndex) = ([.. value], 0);
        }
    }

    public Arm? CurrentArm => ArmAt(armIndex);
    public Arm? PreviousArm => ArmAt(armIndex - 1);
    public Arm? NextArm => ArmAt(armIndex + 1);

    public int CurrentArmIndex
    {
        get => armIndex;
        set
        {
            if (!IsIn(armIndex) || !IsIn(value)) return;
            var old = CurrentArm;
            armIndex = value;
            if (CurrentArm is { } now) Tell<IArmListener>(armListeners, it => it.OnCurrentArmChanged(old, now));
        }
    }

    /// <summary>Something came into the bag: who shows the piece counts anew.</summary>
    public void CountAnew() => CurrentArmIndex = armIndex;

    /// <summary>True also at the ends of the row, where nothing changes.</summary>
    public bool ShiftPreviousArm() => Shift(-1);
    public bool ShiftNextArm() => Shift(1);

    private bool Shift(int by)
    {
        if (!IsIn(armIndex)) return false;
        CurrentArmIndex = armIndex + by;
        return true;
    }

    /// <summary>Takes away a piece that was fed to the current one. The current one stays chosen.</summary>
    public void RemoveArm(Arm? arm)
    {
        if (arm == null || armSequence == null || CurrentArm is not { } current || arm == current || Find(arm) < 0) return;
        armSequence = Array.FindAll(armSequence, it => it != arm);
        armIndex = Find(current);
    }

    /// <summary>Puts a piece that was taken away back into its place in the row. Does nothing at -1, which stands for a piece that was not there.</summary>
    public void AddArm(Arm arm, int at)
    {
        if (armSequence == null || at < 0 || Find(arm) >= 0) return;
        var current = CurrentArm;
        armSequence = [.. armSequence.Take(at), arm, .. armSequence.Skip(at)];
        armIndex = Math.Max(0, Find(current));
    }

    public int Find(Arm? arm) => armSequence == null ? -1 : Array.IndexOf(armSequence, arm);
    public Arm[]? GetArmArray() => armSequence == null ? null : [.. armSequence];

    public int Experence
    {
        get => CurrentArm?.Experence ?? 0;
        set
        {
            if (CurrentArm is not { } arm) return;
            Tell<IArmListener>(armListeners, it => it.OnExperienceChanged(arm.Experence, value));
            arm.Experence = value;
        }
    }

    /// <summary>The store has new objects for the same pieces, and some may be gone.</summary>
    public void Renew()
    {
        if (armSequence == null) return;
        var (old, store) = (CurrentArm, GearManager.Instance.GearWeaponry);
        var left = Array.FindAll(armSequence, arm => arm == old || store.GetArm(arm.PlayerID) != null);
        armIndex = Math.Max(0, Array.IndexOf(left, old));
        armSequence = Array.ConvertAll(left, store.Newest);
        var now = CurrentArm;
        Tell<IArmListener>(armListeners, it => it.OnCurrentArmChanged(old, now));
    }

    private bool IsIn(int index) => armSequence != null && index >= 0 && index < armSequence.Length;
    private Arm? ArmAt(int index) => IsIn(index) ? armSequence![index] : null;
}
