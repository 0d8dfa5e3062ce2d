/*
 * Drives a ScrollList with random input and random changes to its data, and checks it after every
 * frame. The theory builds 40 lists for a case and plays 300 frames on each. A frame may first
 * alter the data through Change; it then moves the finger, steps the stage, updates the list and
 * calls Check. Check paints the list and compares the rows that report themselves through
 * Row.Drawn with the places reckoned from the data. Change returns the data now in use, and the
 * loop goes on with that.
 */
using System.Numerics;

namespace Highmarch.Client.Tests;

/// <summary>
/// Lists under a restless finger, whose owner changes data and offset at any moment. Each element in sight is drawn once, in its place.
/// </summary>
public sealed class ScrollListStormTests : IDisposable
{
    private const int Pitch = 100;

    private readonly WidgetStage at = new();
    private readonly List<Row> drawn = [];
    private int made;

    public void Dispose() => at.Dispose();

    private sealed class Row : ListItem
    {
        public object? Data;
        public bool Gone;
        public Action<Row>? Drawn;

        public override void SetRowData(object? data) => Data = data;
        public override bool isUseOutListItem() => Gone;
        public override void DrawItem() => Drawn!(this);
    }

    [Theory]
    [InlineData(1, ScrollList.ORIENTATION.VERTICAL)]
    [InlineData(3, ScrollList.ORIENTATION.VERTICAL)]
    [InlineData(1, ScrollList.ORIENTATION.HORIZONTAL)]
    [InlineData(2, ScrollList.ORIENTATION.HORIZONTAL)]
    public void AListIsWholeWhateverHappensToIt(int perLine, ScrollList.ORIENTATION orientation)
    {
        // The seed is fixed for a case, so the run and frame named in a failure come back when the
        // case is run again.
        var random = new Random(perLine);
        for (var run = 0; run < 40; run++)
        {
            var extent = random.Next(250, 700);
            var list = at.Make<ScrollList>(orientation == ScrollList.ORIENTATION.VERTICAL ? new(20, 100, perLine * Pitch, extent) : new(20, 100, extent, perLine * Pitch));
            (list.orientation, list.autoArrange) = (orientation, run % 3 == 0);
            list.rowDist = list.colDist = Pitch;
            list.Init(at.Make<Row>(new(0, 0, Pitch, Pitch)));
            var data = New(random.Next(60));
            list.SetData(data);
            var (finger, way, held) = (new Vector2(300, 500), Vector2.Zero, false);
            for (var frame = 0; frame < 300; frame++)
            {
                if (random.Next(30) == 0) data = Change(list, data, random);
                if (random.Next(15) == 0) held = !held;
                if (random.Next(8) == 0) way = random.Next(3) == 0 ? default : new(random.Next(-150, 151), random.Next(-150, 151));
                finger = Vector2.Clamp(finger + way, Vector2.Zero, at.Stage.Screen);
                at.Stage.Input.Next();
                (at.Stage.Input.HeldBits, at.Stage.Input.Pointer) = (held ? 1 : 0, finger);
                at.Stage.Step(random.Next(10) == 0 ? 0.1f : 1 / 60f);
                list.Update();
                Check(list, data, perLine, extent, $"run {run}, frame {frame}");
            }
        }
    }

    /// <summary>
    /// The counter made runs on over all lists of a test, so no two data are equal. Check relies on
    /// this: IndexOf finds one place only, and a datum drawn twice is told from two data.
    /// </summary>
    private List<object> New(int count) => [.. Enumerable.Range(0, count).Select(_ => (object)made++)];

    private List<object> Change(ScrollList list, List<object> data, Random random)
    {
        switch (random.Next(7))
        {
            case 0: data.AddRange(New(random.Next(30))); break;
            case 1: data.RemoveRange(0, random.Next(data.Count + 1)); break;
            case 2: list.SetData(data = New(random.Next(60))); break;
            case 3: list.SetOffSet(-random.Next(3000)); break;
            case 4: list.MoveToTop(); break;
            case 5:
                list.Clear();
                list.SetData(data);
                break;
            // Runs only if the list counts as many data as the test and a row shows one of them;
            // otherwise this round changes nothing. Gone is up just for UpdateData, since the same
            // row object may show another datum later.
            case 6 when list.GetDataLength() == data.Count && list.GetItemLists().Cast<Row>().FirstOrDefault(r => data.Contains(r.Data!)) is { } used:
                used.Gone = data.Remove(used.Data!);
                list.UpdateData();
                used.Gone = false;
                break;
        }
        return data;
    }

    private void Check(ScrollList list, List<object> data, int perLine, float extent, string when)
    {
        drawn.Clear();
        // Hooked up anew for each check, as the list may have made rows since the last one;
        // DrawItem fails on a row without a callback.
        foreach (var row in list.GetItemLists().Cast<Row>()) row.Drawn = drawn.Add;
        at.Paint(list.Draw);
        if (list.State == ScrollList.Panel_State.PANEL_LISTITEM_FADEOUT) return;   // rows are under way
        float PlaceOf(int index) => index / perLine * Pitch + list.GetOffset();
        var vertical = list.orientation == ScrollList.ORIENTATION.VERTICAL;
        foreach (var row in drawn)
        {
            var (index, place) = (data.IndexOf(row.Data!), row.rect.Position - list.getScrollViewVector());
            Assert.True(index >= 0 && Math.Abs((vertical ? place.Y : place.X) - PlaceOf(index)) < 1, $"{when}: {row.Data} is drawn at {place}");
        }
        // A row counts as seen only if more than one unit of it is inside, which leaves room for
        // rounding at the edges. Rows farther out may be drawn, but then in their right place too.
        var seen = Enumerable.Range(0, data.Count).Where(i => PlaceOf(i) > 1 - Pitch && PlaceOf(i) < extent - 1).Select(i => data[i]);
        Assert.True(!seen.Except(drawn.Select(r => r.Data!)).Any() && drawn.DistinctBy(r => r.Data).Count() == drawn.Count, $"{when}: {drawn.Count} rows are drawn");
        Assert.True(!list.IsIdle() || list.GetOffset() <= 0 && list.GetOffset() >= -list.m_nMaxOffset, $"{when}: it rests at {list.GetOffset()}");
    }
}
