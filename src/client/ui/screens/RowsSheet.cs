/*
 * Opens a sheet that shows numbered farms in three ways at once: a list, a second list in pages,
 * and a plain view with a copied row for each farm. Open makes the sheet and hands out the farms,
 * which reach a Row through SetRowData. The engine's callbacks pass setup, updates and drawing on
 * to the three widgets, in the same order each time.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Lists to be tried by hand: one of ten thousand rows, one that turns its pages sideways, and a view of its own widgets.</summary>
internal sealed class RowsSheet : ComposedUIObj
{
    private sealed class Farm(int number)
    {
        public int Number { get; } = number;
        public bool Visited { get; set; }
    }

    /// <summary>Shows a farm. Rows pass from one to the next, so what belongs to a farm is kept with it.</summary>
    public sealed class Row : ListItem
    {
        private Farm? farm;

        public override void Init()
        {
            base.Init();
            // Set once for the row, the handler reads the farm field at the moment of the click,
            // so it marks the farm shown then and not the one shown first.
            btnSelect?.OnClick = () =>
            {
                farm!.Visited = !farm.Visited;
                UpdateData();
            };
        }

        public override void SetRowData(object? data)
        {
            farm = (Farm)data!;
            title?.txt = string.Create(CultureInfo.InvariantCulture, $"Farm {farm.Number:N0}");
            // Levels run from 1 to 12 and workers from 10 to 99. Farm 25 gets level 25 % 12 + 1 =
            // 2 and 175 % 90 + 10 = 95 workers.
            description?.txt = $"Level {farm.Number % 12 + 1}, {farm.Number * 7 % 90 + 10} workers";
            UpdateData();
        }

        public override void UpdateData() => btnSelect?.txt = farm!.Visited ? "Visited" : "Visit";
    }

    public ScrollList list = null!, pages = null!;
    public Row row = null!, card = null!;
    public ScrollView view = null!;

    [ScreenState("RowsSheet", "full")]
    private static void Full() => Open(10_000);

    [ScreenState("RowsSheet", "short")]
    private static void Short() => Open(2);

    [ScreenState("RowsSheet", "empty")]
    private static void Empty() => Open(0);

    private static void Open(int rows)
    {
        var sheet = Stage.Current.Objects.Make("sheets/Rows")!.Get<RowsSheet>()!;
        sheet.list.SetData(Farms(rows));
        // Each call of Farms makes new objects, so a farm visited in one widget stays unvisited in
        // the others.
        sheet.pages.SetData(Farms(Math.Min(rows, 12)));
        foreach (var farm in Farms(Math.Min(rows, 20)))
        {
            var line = Copies.Of(sheet.row);
            line.Init();
            line.SetRowData(farm);
            sheet.view.addUIObject(line);
        }
        sheet.view.AutoLayout();
    }

    /// <summary>
    /// Numbers start at 1. A count of 0 gives an empty list, and a negative one throws.
    /// </summary>
    private static List<Farm> Farms(int count) => [.. Enumerable.Range(1, count).Select(i => new Farm(i))];

    protected override void OnCreate()
    {
        list.Init(row);
        pages.Init(card);
        view.Init();
    }

    protected override void OnFrame()
    {
        list.Update();
        pages.Update();
        view.Update();
    }

    protected override void OnGui()
    {
        _Global.setGUIMatrix();
        Draw();
        list.Draw();
        pages.Draw();
        view.Draw();
    }

    public override void DrawBackGround()
    {
        if (background != null) Gui.Current.Picture(rect, background);
    }
}
