/*
 * Builds a row from the template item for each entry of Datas and lines it up with the column
 * heads. Setting Datas calls Refresh, which removes the old rows before making new ones. The mode
 * is read only while rows are made, so a change of it shows after the next Refresh. The table owns
 * its rows and pops them over in DestroyResource.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What gear adds to each kind of troops.</summary>
public sealed class GearTroopTable : UIObject
{
    public ScrollView view = null!;
    public Label attack = null!, life = null!, speed = null!, load = null!, deattack = null!, delife = null!;
    public GearTroopItem item = null!;
    public GearTroopItem.Mode mode;

    private readonly List<GearTroopItem> items = [];
    private Dictionary<int, GearTroopItemData>? datas;

    /// <summary>
    /// Same order as the cells of GearTroopItem, since places and widths are handed over by index.
    /// </summary>
    private Label[] Heads => [life, attack, speed, load, delife, deattack];

    public override void Init()
    {
        base.Init();
        view.Init();
        foreach (var head in Heads) head.Init();
        items.Clear();
    }

    [Live]
    public Dictionary<int, GearTroopItemData>? Datas
    {
        set
        {
            datas = value;
            Refresh();
        }
    }

    /// <summary>Smallest troop first; the columns stand below their heads.</summary>
    public void Refresh()
    {
        if (datas == null) return;
        DestroyResource();
        foreach (var row in datas.Values.OrderBy(row => row.id))
        {
            // The copy is initialised before it gets mode, data and columns, because its cells are
            // gathered in Init and the setters would find none.
            var made = Copies.Of(item);
            view.addUIObject(made);
            made.Init();
            (made.TheMode, made.Data) = (mode, row);
            (made.CenterX, made.Interval) = (Array.ConvertAll(Heads, head => head.rect.X), Array.ConvertAll(Heads, head => head.rect.Width));
            // Counted before the row is added, so the first, third and fifth rows are lit.
            made.HiLighted = items.Count % 2 == 0;
            items.Add(made);
        }
        // Runs once, after the last row is in the view.
        view.AutoLayout();
    }

    public override void Update() => view.Update();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        view.Draw();
        foreach (var head in Heads) head.Draw();
        Gui.Current.EndGroup();
    }

    public void DestroyResource()
    {
        view.clearUIObject();
        foreach (var row in items)
            if (row.Alive) row.OnPopOver();
        items.Clear();
    }

    public override void OnPopOver() => DestroyResource();
}
