/*
 * Lays out, draws and fills the container widgets on a WidgetStage, which makes the widgets and
 * records what they paint. Most tests build a container, give it labels from Row, run one layout
 * or draw call, and compare rects or recorded calls with exact numbers. Row places its label at
 * 0,0, so a position other than that in a result comes from the container or from a line in the
 * test. DataRow stands in where a test needs to see a row's data or act in the middle of drawing.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class ContainerTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no widget or recorded call
    /// passes from one case to the next, and Dispose ends the stage after each.
    /// </summary>
    private readonly WidgetStage at = new();

    public void Dispose() => at.Dispose();

    private Label Row(float height, string text = "", float width = 100) => at.Make<Label>(new(0, 0, width, height), text);

    [Fact]
    public void ABoxDrawsItsChildrenScaledAndCut()
    {
        // The scale applies to the box's own place as well: 100,40 with size 200 becomes a clip at
        // 50,20 with size 100. The second child stands at 40 + 100 = 140 and is painted at 70.
        var box = at.Make<ComposedUIObj>(new(100, 40, 200, 200));
        var (fixedChild, added) = (Row(40), Row(40));
        fixedChild.grey = true;
        box.component = [fixedChild];
        added.rect.Y = 100;
        box.addUIObject(added);
        box.m_scale = 0.5f;
        var calls = at.Calls(() =>
        {
            box.Draw();
            // Checked inside the recorded action, straight after Draw, because the box must put
            // the matrix back itself; otherwise whatever is drawn next would be scaled too.
            Assert.Equal(Matrix3x2.Identity, at.Gui.Matrix);
        });
        Assert.Equal(["clip 50,20,100,100", "picture 50,20,50,20 face", "picture 50,70,50,20 face"], calls.Select(c => c.ToString()));
        Assert.Equal((0.3f, 1f), (calls[1].Color.R, calls[2].Color.R));
    }

    [Fact]
    public void ChangesWaitForTheNextUpdate()
    {
        var box = at.Make<ComposedUIObj>();
        box.addUIObject(Row(1));
        box.InitCache();
        Assert.True(box.CanCache());
        var late = Row(1);
        // Clearing and adding are only noted here. The old row still counts and the box merely
        // stops being cacheable; Update then applies both, which leaves late as the single child.
        box.WillClear();
        box.AddElemInNewComponent(late);
        Assert.Equal((1, false), (box.numUIObject, box.CanCache()));
        box.Update();
        Assert.Same(late, Assert.Single(box.getUIObject()));
        box.RemoveElemInNewComponent(late);
        box.Update();
        Assert.Equal(0, box.numUIObject);
    }

    [Fact]
    public void AClickMayEmptyTheBoxThatIsDrawn()
    {
        // Each row is to be drawn once although the list changes under the loop. Walking the live
        // list by index would skip row 2 when row 1 removes itself, and meet row 2 again when a
        // label is put in front of it.
        var box = at.Make<ComposedUIObj>();
        var drawn = new List<int>();
        for (var i = 0; i < 4; i++)
        {
            var row = at.Make<DataRow>();
            row.OnDraw = () =>
            {
                drawn.Add(row.ID);
                if (row.ID == 1) box.removeUIObject(row);
                if (row.ID == 2) box.UnshiftUIObject(Row(1));
                if (row.ID == 3) box.clearUIObject();
            };
            // The lambda reads row.ID when it is drawn, not when it is made, so setting the number
            // after OnDraw is early enough.
            row.ID = i;
            box.addUIObject(row);
        }
        box.Draw();
        Assert.Equal([0, 1, 2, 3], drawn);
    }

    [Fact]
    public void RowsAreStackedInEveryWay()
    {
        var box = at.Make<ComposedUIObj>();
        foreach (var height in (float[])[40, 60]) box.addUIObject(Row(height));
        // AutoPositionDraw leaves 10 between rows: the second starts at 40 + 10 = 50 and the box
        // ends at 50 + 60 = 110. AutoLayout below packs the same rows without a gap, giving 40 and
        // 100.
        at.Paint(box.AutoPositionDraw);
        Assert.Equal((0, 50, 110), (box.getUIObjectAt(0)!.rect.Y, box.getUIObjectAt(1)!.rect.Y, box.rect.Height));
        box.AutoLayout();
        Assert.Equal((0, 40, 100), (box.getUIObjectAt(0)!.rect.Y, box.getUIObjectAt(1)!.rect.Y, box.rect.Height));
    }

    [Fact]
    public void ABoxMakesARowForEachElementOfItsData()
    {
        var box = at.Make<VBox>();
        var template = at.Make<DataRow>(new(0, 0, 100, 30));
        (template.title, box.vGap) = (Row(20, "title"), 5);
        box.Init(template);
        box.dataProvider = ["a", "b"];
        var old = (DataRow)box.getUIObjectAt(0)!;
        // New data replaces the rows: those made for the earlier data are destroyed, while the
        // template must live on because later rows are made from it.
        box.dataProvider = ["c", "d"];
        Assert.False(old.Alive);
        Assert.True(template.Alive);
        Assert.Equal(["c 0", "d 35"], box.getUIObject().Select(r => $"{((DataRow)r).data} {r.rect.Y}"));
        // The gap is counted after the last row too: 2 × (30 + 5) = 70.
        Assert.Equal(70, box.rect.Height);
    }

    [Theory]
    [InlineData(false, 1, "0,0 0,40", "0,420,200,80")]
    [InlineData(true, 1, "0,0 0,40", "0,500,200,80")]
    [InlineData(true, 2, "0,0 110,0", "0,500,200,40")]
    public void AListGrowsFromItsFixedEdge(bool down, int columns, string places, string whole)
    {
        var list = at.Make<UIList>(new(0, 500, 200, 0));
        (list.growDown, list.colPerPage, list.colDist) = (down, columns, 10);
        list.Init();
        for (var i = 0; i < 2; i++) list.AddItem(Row(40));
        void Check()
        {
            Assert.Equal(places, string.Join(' ', list.items!.Select(i => $"{i.rect.X},{i.rect.Y}")));
            Assert.Equal(whole, $"{list.rect.X},{list.rect.Y},{list.rect.Width},{list.rect.Height}");
        }
        // Checked after adding and again after RefreshPos, since placing items one by one and
        // placing them all anew must agree.
        Check();
        list.RefreshPos();
        Check();
        // Two items have the indexes 0 and 1, so index 2 is refused and nothing is appended.
        Assert.False(list.setItem(2, Row(1)));
        list.Clear();
        Assert.Equal(new(0, 500, 200, 0), list.rect);
    }

    [Fact]
    public void AListKeepsTheRoomAboveItsRows()
    {
        // The list's height before Init is kept as room above the rows: they start at 30 and 70,
        // and the whole is 30 + 80 = 110 high.
        var list = at.Make<UIList>(new(0, 500, 200, 30));
        list.growDown = true;
        list.Init();
        for (var i = 0; i < 2; i++) list.AddItem(Row(40));
        list.RefreshPos();
        Assert.Equal((110, "30 70"), (list.rect.Height, string.Join(' ', list.items!.Select(i => i.rect.Y))));
    }

    [Fact]
    public void ARowFillsItsInnerGrid()
    {
        var row = at.Make<DataRow>(new(0, 0, 300, 0));
        row.rect.Height = 0;
        (row.colPerPage, row.colDist) = (3, 10);
        // Three columns of 100 with 10 between them fill the width of 300 only nominally; the
        // fourth item wraps to the next line at 40, so the row becomes 80 high.
        for (var i = 0; i < 4; i++) row.AddItem(Row(40));
        Assert.Equal(["0,0", "110,0", "220,0", "0,40"], row.items.Select(i => $"{i.rect.X},{i.rect.Y}"));
        Assert.Equal((80, 80), (row.rect.Height, row.DistNormal.Y));
    }

    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(30, 1, false)]
    [InlineData(0, 0.9f, false)]
    public void ARowsIconIsDrawnDirectlyWhereNothingCutsIt(int scrolled, float alpha, bool direct)
    {
        var row = at.Make<DataRow>(new(0, 20, 100, 40));
        row.icon = Row(20);
        at.Paint(() =>
        {
            at.Gui.Color = Color.White.WithAlpha(alpha);
            row.SetScrollPos(scrolled, 300);
        });
        Assert.Equal(direct, row.icon.drawTileByGraphics);
    }

    [Theory]
    [InlineData(AspectType.Off, "picture 100,480,100,100 face")]
    [InlineData(AspectType.LockWidth, "picture 100,480,100,100 face")]
    public void AWidgetStandsAsOnAnotherScreen(AspectType type, string painted)
    {
        var frame = new AspectContainer { uiobj = Row(1) };
        frame.Init();
        frame.SetAspect(9, 16, type);
        frame.rect = new(100, 480, 100, 100);
        Assert.Equal(type == AspectType.Off ? 100 : 118.52f, frame.uiobj.rect.Height, 0.01);
        Assert.Equal([painted], at.Paint(frame.Draw));
    }

    [Fact]
    public void AFoldedPanelShowsWhatIsLeftOfItsChildren()
    {
        var panel = at.Make<FoldablePanel>(new(100, 100, 200, 100));
        Row(50).Object.Attach(panel.Object, Keep.Local);
        (panel.innerTrans, panel.visibleBorder) = (new(0, 60), new(10, 10, 10, 10));
        panel.Init();
        Assert.Equal(FoldablePanel.Status.FOLDED, panel.status);
        // The border widens the outer clip by 10 on each side, to 90,90 with size 220 by 120. The
        // inner clip starts at that corner moved by innerTrans, 90 + 60 = 150, and the child is
        // painted from there.
        Assert.Equal(["clip 90,90,220,120", "clip 90,150,200,100", "picture 90,150,100,50 face"], at.Calls(panel.Draw).Select(c => c.ToString()));
    }

    /// <summary>
    /// Keeps the data it is given so that a test can read it back, and runs OnDraw in place of
    /// painting.
    /// </summary>
    private sealed class DataRow : ListItem
    {
        public Action? OnDraw;
        public object? data;
        public override void SetRowData(object? data) => this.data = data;
        public override void DrawItem() => OnDraw?.Invoke();
    }
}
