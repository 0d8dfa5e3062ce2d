using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Lists to be tried by hand: one of ten thousand rows, one that turns its pages sideways, and a view of its own widgets.</summary>
internal sealed class RowsSheet : ComposedUIObj
{
    /// <summary>Shows a number.</summary>
    public sealed class Row : ListItem
    {
        public override void SetRowData(object? data)
        {
            var number = (int)data!;
            title?.txt = string.Create(CultureInfo.InvariantCulture, $"Farm {number:N0}");
            description?.txt = $"Level {number % 12 + 1}, {number * 7 % 90 + 10} workers";
        }

        public override void Init()
        {
            base.Init();
            btnSelect?.OnClick = () => btnSelect.txt = btnSelect.txt == "Visit" ? "Visited" : "Visit";
        }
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
        sheet.list.SetData(Enumerable.Range(1, rows).ToList());
        sheet.pages.SetData(Enumerable.Range(1, Math.Min(rows, 12)).ToList());
        for (var i = 0; i < Math.Min(rows, 20); i++)
        {
            var line = Copies.Of(sheet.row);
            line.SetRowData(i);
            sheet.view.addUIObject(line);
        }
        sheet.view.AutoLayout();
    }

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
