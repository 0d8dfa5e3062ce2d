/*
 * Compares pieces of gear in two directions and keeps the one that a button has chosen.
 * SortFunction picks a comparison by mIsAcc and by whether the store holds lesson pieces; each
 * ends in Sort or SortByFte, which weigh their keys with Compare. Init registers the button for
 * touches, and RemoveTouchable undoes that.
 */
namespace Highmarch.Client;

/// <summary>Orders pieces, the least first or the best, and turns the order over with a button.</summary>
public sealed class GearArmSort
{
    public Button sequenceButton = null!;
    /// <summary>Told when another order was chosen: lists then sort anew with <see cref="SortFunction"/>.</summary>
    public Action? OnSortChanged;

    private bool mIsAcc = true;

    public void Init()
    {
        sequenceButton.Init();
        sequenceButton.SetZOrder(2000);
        sequenceButton.SetName("seq");
        GestureManager.Instance.RegistTouchable(sequenceButton);
        mIsAcc = true;
        ShowOrder();
    }

    private void ShowOrder()
    {
        var picture = mIsAcc ? "Sequence_button_high" : "Sequence_button_Low";
        sequenceButton.setNorAndActBG(picture, picture + "_down");
    }

    /// <summary>
    /// Chosen anew at each read, so a comparison that was kept does not follow a later click.
    /// </summary>
    public Comparison<Arm> SortFunction => (IsUseFteSort(), mIsAcc) switch
    {
        (true, true) => SortAccByFte,
        (true, false) => SortDesByFte,
        (false, true) => SortAcc,
        _ => SortDes,
    };

    /// <summary>A lesson has put pieces into the store: these come first.</summary>
    public static bool IsUseFteSort() => GearManager.Instance.GearWeaponry.GetArms().Exists(arm => arm.belongFteId > 0);

    public void OnSequenceClick()
    {
        mIsAcc = !mIsAcc;
        ShowOrder();
        OnSortChanged?.Invoke();
    }

    public static int SortAcc(Arm? a, Arm? b) => Sort(a, b, -1);
    public static int SortDes(Arm? a, Arm? b) => Sort(a, b, 1);
    public static int SortAccByFte(Arm? a, Arm? b) => SortByFte(a, b, -1);
    public static int SortDesByFte(Arm? a, Arm? b) => SortByFte(a, b, 1);

    /// <summary>
    /// With direction -1 the lesser piece comes first and a null before any piece; with 1 the
    /// better piece comes first and a null last.
    /// </summary>
    public static int Sort(Arm? a, Arm? b, int direction) =>
        a == null ? direction
            : b == null ? -direction
            : -direction * Compare((a.Star, b.Star), (a.StarLevel, b.StarLevel), (a.Rare, b.Rare), (a.SkillsRare, b.SkillsRare), (a.GDSID, b.GDSID), (a.PlayerID, b.PlayerID));

    public static int SortByFte(Arm? a, Arm? b, int direction)
    {
        if (a == null || b == null) return Sort(a, b, direction);
        // Not multiplied by the direction: lesson pieces lead in both orders.
        if (a.belongFteId > 0 != b.belongFteId > 0) return a.belongFteId > 0 ? -1 : 1;
        var gear = GearManager.Instance;
        return -direction * Compare((a.StarLevel, b.StarLevel), (gear.GetTotalArmRare(a), gear.GetTotalArmRare(b)), (a.GDSID, b.GDSID), (a.PlayerID, b.PlayerID));
    }

    private static int Compare(params ReadOnlySpan<(int A, int B)> keys)
    {
        // The first pair that differs decides: (3, 3), (1, 2) gives -1. The callers put PlayerID
        // last, to part pieces that are otherwise equal.
        foreach (var (a, b) in keys)
            if (a != b) return a.CompareTo(b);
        return 0;
    }

    public void Draw() => sequenceButton.Draw();
    public void RemoveTouchable() => GestureManager.Instance.RemoveTouchable(sequenceButton);
    public void OnPopOver() => RemoveTouchable();
}
