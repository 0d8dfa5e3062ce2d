/*
 * Holds the direction in which stones are listed and hands out the matching comparison. A press on
 * the button flips the flag, changes the picture and only then calls OnSortChanged, so a listener
 * that reads SortFunction there gets the new order.
 */
namespace Highmarch.Client;

/// <summary>Orders stones by level, then by type, and turns the order over with a button.</summary>
public sealed class StoneSort
{
    private const int OfType = 100;

    public Button sequenceButton = null!;
    public Action? OnSortChanged;

    private bool mIsAcc = true;

    public void Init()
    {
        sequenceButton.Init();
        sequenceButton.OnClick = OnSequenceClick;
        mIsAcc = true;
        ShowOrder();
    }

    private void ShowOrder()
    {
        var picture = mIsAcc ? "Sequence_button_high" : "Sequence_button_Low";
        sequenceButton.setNorAndActBG(picture, picture + "_down");
    }

    public void OnSequenceClick()
    {
        mIsAcc = !mIsAcc;
        ShowOrder();
        OnSortChanged?.Invoke();
    }

    public Comparison<InventoryInfo> SortFunction => mIsAcc ? Compare : (a, b) => Compare(b, a);

    /// <summary>
    /// The remainder is compared before the quotient: 42101 gives (1, 421) and 42003 gives (3,
    /// 420), so 42101 comes first while mIsAcc is true.
    /// </summary>
    private static int Compare(InventoryInfo a, InventoryInfo b) => (a.id % OfType, a.id / OfType).CompareTo((b.id % OfType, b.id / OfType));

    public void Draw() => sequenceButton.Draw();
}
