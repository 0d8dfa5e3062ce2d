/*
 * Times lists, a chat view and touch registration under steady input. Each public method sets up
 * its widgets once and returns an Action that is one frame's work, so only the Action bears on the
 * timing. The widgets' own methods are called directly and the stage is not stepped inside the
 * Action, which keeps painting out of it. State captured by the Action, such as the pointer's
 * height, carries over from run to run.
 */
using System.Numerics;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Bench;

/// <summary>Lists and views under a finger. The aim is 1 ms a frame without painting, and nothing allocated.</summary>
public static class ScrollBench
{
    /// <summary>Six texts that change with the data.</summary>
    private sealed class Row : ListItem
    {
        public Label[] labels = [];

        public override void SetRowData(object? data)
        {
            foreach (var label in labels) label.txt = (string)data!;
        }

        public override void DrawItem()
        {
            foreach (var label in labels) label.Draw();
        }

        public override void Update()
        {
            foreach (var label in labels) label.Update();
        }
    }

    public static Action List1000() => Dragged(1_000);
    public static Action List10000() => Dragged(10_000);

    /// <summary>Chat lines of different heights; one comes in each frame.</summary>
    public static Action View500Lines()
    {
        var stage = WidgetBench.New(new SkiaPainter());
        var view = WidgetBench.Make<ScrollView>(new(0, 0, 600, 700));
        view.Init();
        // Heights run through 30, 50, 70, 90 and 110, as i % 5 is taken before the multiplication.
        for (var i = 0; i < 500; i++) view.addUIObject(WidgetBench.Make<Label>(new(0, 0, 600, 30 + i % 5 * 20)));
        stage.Step(1 / 60f);
        return () =>
        {
            var line = view.shiftUIObject();
            // The line taken out goes back in, so a run makes no new label and the view does not
            // grow.
            view.addUIObject(line);
            view.AutoLayout();
            view.MoveToBottom();
            view.Update();
        };
    }

    /// <summary>A screen registers its 60 touchables.</summary>
    public static Action Register60Touchables()
    {
        WidgetBench.New(new SkiaPainter());
        var areas = Enumerable.Range(0, 60).Select(i => new OcupiedTouchable()).ToArray();
        // 7 and 60 share no factor, so each order from 0 to 59 comes once but unsorted: 0, 7, ...
        // 56, 3.
        for (var i = 0; i < areas.Length; i++) areas[i].SetZOrder(i * 7 % 60);
        return () =>
        {
            foreach (var area in areas) GestureManager.Instance.RegistTouchable(area);
            GestureManager.Instance.Clear();
        };
    }

    private static Action Dragged(int rows)
    {
        var stage = WidgetBench.New(new SkiaPainter());
        var row = WidgetBench.Make<Row>(new(0, 0, 600, 100));
        row.labels = [.. Enumerable.Range(0, 6).Select(i => WidgetBench.Make<Label>(new(i * 100, 0, 100, 40)))];
        foreach (var label in row.labels) label.Object.Attach(row.Object, Keep.Local);
        var list = WidgetBench.Make<ScrollList>(new(0, 0, 600, 700));
        (list.rowDist, list.colDist) = (100, 600);
        list.Init(row);
        list.SetData(Enumerable.Range(0, rows).Select(i => $"Farm {i}").ToList());
        // Half of the list's length at 100 a row: 1,000 rows start at -50,000.
        list.SetOffSet(-rows * 50);
        var (y, way) = (480f, 25f);
        stage.Step(1 / 60f);
        return () =>
        {
            // The finger turns once it is more than 5,000 from 480: at 25 a frame that is after
            // 201 steps, at 5,505.
            if (Math.Abs(y - 480) > 5000) way = -way;
            stage.Input.HeldBits = 1;
            stage.Input.Pointer = new Vector2(300, y += way);
            list.Update();
        };
    }
}
