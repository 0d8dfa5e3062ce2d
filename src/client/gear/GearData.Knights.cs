namespace Highmarch.Client;

// The knights of the city, one after the other.
public sealed partial class GearData
{
    private int[]? knightSequence;
    private int currentKnightIndex;

    public void Init() => SetKnightSequence();

    /// <summary>Takes the knights in the order in which their hall lists them, without locked ones.</summary>
    public void SetKnightSequence() => knightSequence = General.Instance.GetGeneralIDs()?.Where(id => id > 0).ToArray();

    public int[]? GetKnightSequence()
    {
        if (knightSequence == null) SetKnightSequence();
        return knightSequence;
    }

    public Knight? CurrentKnight
    {
        get => At(currentKnightIndex);
        set
        {
            if (value != null && Array.IndexOf(GetKnightSequence() ?? [], value.KnightID) is >= 0 and var at) SetCurrentIndex(at);
        }
    }

    public Knight? NextKnight => At(currentKnightIndex + 1);
    public Knight? PreviousKnight => At(currentKnightIndex - 1);

    /// <summary>Null beyond the ends, and for one who has left.</summary>
    private Knight? At(int index) => GetKnightSequence() is { } all && index >= 0 && index < all.Length ? GearManager.Instance.GetKnight(all[index]) : null;

    /// <summary>False when there is nobody. The listeners are told even when it is the same knight.</summary>
    public bool SetCurrentIndex(int index)
    {
        if (GetKnightSequence() is not { } all || index < 0 || index >= all.Length) return false;
        var old = CurrentKnight;
        currentKnightIndex = index;
        var now = CurrentKnight;
        Tell<IKnightListener>(knightListeners, it => it.OnCurrentKnightChanged(old, now));
        return true;
    }

    /// <summary>Turns to that knight, or to the first one when he is not in the row.</summary>
    public void SetCurrentKnightID(int id) => SetCurrentIndex(Math.Max(0, Array.IndexOf(GetKnightSequence() ?? [], id)));

    /// <summary>True also at the end of the row, where nothing changes.</summary>
    public bool ShiftNextKnight()
    {
        if (currentKnightIndex >= (GetKnightSequence()?.Length ?? 0)) return false;
        SetCurrentIndex(currentKnightIndex + 1);
        return true;
    }

    public bool ShiftPreviousKnight()
    {
        if (currentKnightIndex < 0) return false;
        SetCurrentIndex(currentKnightIndex - 1);
        return true;
    }
}
