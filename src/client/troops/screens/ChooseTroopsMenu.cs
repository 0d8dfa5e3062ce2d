namespace Highmarch.Client;

/// <summary>The base of pop-ups in which the player chooses how many troops of each kind. The rows' records hold the choice.</summary>
public abstract class ChooseTroopsMenu : PopMenu
{
    private TroopSelectionListItem.DisplayData[] rows = [];

    /// <summary>The list, and what its rows are copied from.</summary>
    protected abstract (ScrollList List, TroopSelectionListItem Row) Widgets { get; }

    /// <summary>Called when another number was chosen, or other rows are shown.</summary>
    protected abstract void ChoiceChanged();

    /// <summary>What there is to choose from.</summary>
    public ReadOnlySpan<TroopSelectionListItem.DisplayData> Rows => rows;

    /// <summary>All troops that are chosen.</summary>
    protected long ChosenTotal
    {
        get
        {
            long total = 0;
            foreach (var row in rows) total += row.selectCount;
            return total;
        }
    }

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("ModalTitle.Choose_Troops");
        Widgets.List.Init(Widgets.Row);
    }

    protected void Show(IEnumerable<TroopSelectionListItem.DisplayData> choices)
    {
        rows = [.. choices];
        foreach (var row in rows) row.onValueChanged = ChoiceChanged;
        Widgets.List.SetData(rows);
        if (!IsFollowing) Widgets.List.ResetPos();
        ChoiceChanged();
    }

    /// <summary>Sets the chosen number of each row, as the function tells it.</summary>
    public void Choose(Func<TroopSelectionListItem.DisplayData, long> count)
    {
        foreach (var row in rows) row.selectCount = count(row);
        Widgets.List.SetData(rows);
        ChoiceChanged();
    }

    /// <summary>The chosen troops as requests and queues take them: ids and counts, none of 0.</summary>
    protected KeyValuePair<int, int>[] ChosenTroops() =>
        [.. rows.Where(row => row.selectCount > 0).Select(row => new KeyValuePair<int, int>(row.troopId, (int)row.selectCount))];

    public override void Update()
    {
        base.Update();
        Widgets.List.Update();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        Widgets.List.Clear();
        rows = [];
    }
}
