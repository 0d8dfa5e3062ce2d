/*
 * Turns the numbers of one kind of troops into a row of coloured cells. Init collects the cells in
 * a fixed order, and the later setters address them by index, so it must run before data or
 * columns are given. Data and TheMode both end in SetData, which makes their order free. The owner
 * passes column places and widths through CenterX and Interval.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What gear adds to one kind of troops, or how much more than other gear.</summary>
public sealed class GearTroopItem : ListItem
{
    public enum Mode { Display, Compare }

    private const int Columns = 6, HalfCell = 12;

    public UnitIcon unitIcon = null!;
    public GearCell attack = null!, life = null!, speed = null!, load = null!, deattack = null!, delife = null!;
    public Label hilight = null!;

    private GearCell[] cells = [];
    private GearTroopItemData? data;
    private Mode mode;

    public override void Init()
    {
        base.Init();
        unitIcon.Init();
        // This order is a contract: it must match the order of TheDatas and of the table's heads,
        // or numbers would stand in the wrong column. It differs from the order in which the
        // fields are declared.
        cells = [life, attack, speed, load, delife, deattack];
        foreach (var cell in cells) cell.Init();
        GearManager.Instance.SetImage(hilight, "jianbiantiao");
        hilight.rect = new(0, 0, rect.Width, rect.Height);
        hilight.SetVisible(false);
    }

    [Live]
    public GearTroopItemData? Data
    {
        set
        {
            data = value;
            SetData();
        }
    }

    [Live]
    public Mode TheMode
    {
        set
        {
            mode = value;
            SetData();
        }
    }

    public override void SetUIData(object? data) => Data = data as GearTroopItemData;

    public void SetData()
    {
        if (data == null) return;
        unitIcon.UnitId = data.id;
        for (var at = 0; at < cells.Length; at++)
        {
            var value = data.TheDatas[at];
            // Only Compare mode colours a cell. There -5 turns red and is written from its
            // absolute value 5, as the colour carries the sign, while 0 stays plain and becomes a
            // dash. In Display mode -5 stays plain and is formatted with its sign.
            cells[at].TheMode = mode == Mode.Display || value == 0 ? GearCell.Mode.Normal : value > 0 ? GearCell.Mode.Increase : GearCell.Mode.Decrease;
            cells[at].Text = mode == Mode.Compare && value == 0 ? "-" : GearManager.Instance.GearFormatString(mode == Mode.Compare ? Math.Abs(value) : value);
        }
    }

    [Live]
    public float[] CenterX
    {
        set
        {
            // Half a cell is taken off the middle of the row: at a height of 60 the cells start at
            // 18.
            for (var at = 0; at < Math.Min(cells.Length, value.Length); at++) (cells[at].CenterX, cells[at].CenterY) = (value[at], rect.Height / 2 - HalfCell);
        }
    }

    [Live]
    public float[] Interval
    {
        set
        {
            // An array of any other length is ignored as a whole, whereas CenterX fills as many
            // cells as it has values for.
            if (value.Length != Columns) return;
            for (var at = 0; at < cells.Length; at++) cells[at].Interval = value[at];
        }
    }

    [Live] public bool HiLighted { set => hilight.SetVisible(value); }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        hilight.Draw();
        unitIcon.Draw();
        foreach (var cell in cells) cell.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        unitIcon.OnPopOver();
        foreach (var cell in cells) cell.OnPopOver();
        TryDestroy(this);
    }
}
