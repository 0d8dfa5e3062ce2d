/*
 * Plays pointer tracks on a ScrollList of rows 100 units high and checks its offset, its rows and
 * the clicks they take. List builds the widget from a template Row, hooks its Draw to the stage
 * and its Update to a component, so that playing a track also runs the list. Seen paints the list
 * and writes the visible rows as "datum@place", the form most expectations use. Bound and Clicked
 * are static and shared by all rows, so a test has to begin with List, which empties them, if it
 * reads them.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Lists driven by a pointer, one frame of 1/60 s for each step of its track.</summary>
public sealed class ScrollListTests : IDisposable
{
    private readonly WidgetStage at = new();

    public void Dispose() => at.Dispose();

    public sealed class Row : ListItem
    {
        public static readonly List<string> Bound = [], Clicked = [];
        public Button? button;
        public object? Data;
        public bool Gone;

        public override void Init()
        {
            base.Init();
            // Data is read when the click comes, not here, so the entry names what the row shows
            // at that moment.
            button?.OnClick = () => Clicked.Add($"{Data}");
        }

        public override void SetRowData(object? data)
        {
            // The assignment inside the string stores the datum and logs it in one go; null is
            // logged as an empty text.
            Bound.Add($"{Data = data}");
            ID = data as int? ?? 0;
        }

        public override bool isUseOutListItem() => Gone;
        public override void DrawItem() => button?.Draw();
    }

    /// <summary>
    /// The list begins at y 100, so with the default height a pointer at y 350 is 250 units into
    /// it, over row 2 while the offset is 0. A vertical list has one column, as colDist equals the
    /// width; a horizontal one fits height / 100 rows.
    /// </summary>
    private ScrollList List(int count, ScrollList.ORIENTATION orientation = ScrollList.ORIENTATION.VERTICAL, float height = 600, float width = 600, bool pages = false)
    {
        Row.Bound.Clear();
        Row.Clicked.Clear();
        var row = at.Make<Row>(new(0, 0, 600, 100));
        row.button = at.Make<Button>(new(0, 0, 600, 100));
        row.button.Object.Attach(row.Object, Keep.Local);
        var list = at.Make<ScrollList>(new(20, 100, width, height));
        (list.orientation, list.autoArrange) = (orientation, pages);
        (list.rowDist, list.colDist) = (100, orientation == ScrollList.ORIENTATION.VERTICAL ? 600 : 100);
        list.scrollBar = at.Make<ScrollBar>();
        list.Init(row);
        list.SetData(Enumerable.Range(0, count).ToList());
        at.Draw = list.Draw;
        new SceneObject("updates").Add<Each>().Do = list.Update;
        // SetData has bound the first rows by now; a test should find only the bindings it causes
        // itself.
        Row.Bound.Clear();
        return list;
    }

    private sealed class Each : Component
    {
        public Action? Do;
        protected override void OnFrame() => Do!();
    }

    /// <summary>What is to be seen: the data with the place in the list, rows that are cut off included.</summary>
    private string Seen(ScrollList list)
    {
        at.Paint(list.Draw);
        // With fewer data than rows the surplus rows are left out. Places are relative to the
        // view: at offset -250 row 2 stands at 200 - 250 = -50 and is still listed, while one at
        // -100 is wholly outside and is not.
        return string.Join(' ', list.GetItemLists().Cast<Row>().Where((_, i) => i < list.GetDataLength())
            .Select(row => (row.Data, Y: row.rect.Y - list.getScrollViewVector().Y, X: row.rect.X - list.getScrollViewVector().X))
            .Where(row => list.orientation == ScrollList.ORIENTATION.VERTICAL ? row.Y > -100 && row.Y < list.rect.Height : row.X > -100 && row.X < list.rect.Width)
            .Select(row => $"{row.Data}@{(list.orientation == ScrollList.ORIENTATION.VERTICAL ? row.Y : row.X):0}"));
    }

    /// <summary>Something new comes first while a row is held, between its release and the deed, or just before the click.</summary>
    [Theory]
    [InlineData("down 100,220 frames 20", "up 100,220 frames 30", "")]
    [InlineData("down 100,220 up 100,220 frames 2", "frames 30", "")]
    [InlineData("drag 100,220 frames 2", "click 100,220 frames 30", "")]
    [InlineData("drag 100,220 frames 2", "frames 40 click 100,220 frames 30", "1")]
    [InlineData("frames 2", "click 100,220 frames 30", "1")]       // aimed anew
    public void APressedRowThatMovesOnIsNotClickedForAnother(string before, string after, string clicked)
    {
        // The pointer at y 220 is 120 units into the list, over datum 2. Once 9 is put in front,
        // datum 1 stands there, so a click may count only for 1, and only if it was aimed after
        // the change or the pointer has rested long enough.
        var list = List(0);
        list.SetData(new List<int> { 1, 2, 3 });
        at.Pointer.Play(before);
        list.SetData(new List<int> { 9, 1, 2, 3 });
        at.Pointer.Play(after);
        Assert.Equal(clicked, string.Join(' ', Row.Clicked));
    }

    /// <summary>One is used up just as another one comes.</summary>
    [Fact]
    public void ARowThatShowsAnotherThingTakesNoClickAtOnce()
    {
        // At y 120 the pointer is over the first row, which shows 1 and then 2 without moving. The
        // click right after the change is dropped, the one after a wait counts.
        var list = List(0);
        list.SetData(new List<int> { 1, 2, 3 });
        at.Pointer.Play("drag 100,120 frames 2");
        list.SetData(new List<int> { 2, 3, 4 });
        at.Pointer.Play("click 100,120 frames 30");
        Assert.Empty(Row.Clicked);
        at.Pointer.Play("frames 10 click 100,120 frames 30");
        Assert.Equal(["2"], Row.Clicked);
    }

    [Fact]
    public void AListMakesOnlyARowMoreThanItShows()
    {
        // 600 / 100 gives six rows, and a seventh is needed when the first is partly cut off. The
        // way to go is 50 * 100 - 600 = 4400.
        var list = List(50);
        Assert.Equal((7, 4400, "0@0 1@100 2@200 3@300 4@400 5@500"), (list.GetItemLists().Count, list.m_nMaxOffset, Seen(list)));
        list.SetOffSet(-250);
        Assert.Equal("2@-50 3@50 4@150 5@250 6@350 7@450 8@550", Seen(list));
        // Three rows do not fill the view: the offset goes back to 0, and m_nMaxOffset is 1 here,
        // not 0 or negative.
        list.SetData(new[] { 1, 2, 3 });
        Assert.Equal((1, "1@0 2@100 3@200"), (list.m_nMaxOffset, Seen(list)));
    }

    [Theory]
    [InlineData("down 300,300 drag 300,308 drag 300,308", 0)]                       // a hand that clicks moves a little
    [InlineData("down 300,300 drag 300,291 drag 300,284", -16)]
    [InlineData("down 300,300 drag 300,309 drag 300,409", 49)]                      // beyond the start it stretches
    [InlineData("down 300,700 drag 300,600 drag 300,600 up 300,600 frames 60", -100)]   // a finger that stands still leaves the list where it is
    [InlineData("down 300,300 drag 300,320 drag 300,330 up 300,330 frames 60", 0)]  // back from beyond the start
    [InlineData("move 300,300 [ wheel 1 wheel 1 ] frames 60", -200)]                // notches add up
    [InlineData("move 300,300 wheel 3 frames 60 wheel -1 frames 60", -200)]
    [InlineData("move 300,300 wheel -1 frames 60", 0)]
    [InlineData("move 300,50 wheel 1 frames 60", 0)]                                // above the list
    public void TheListFollowsTheFinger(string track, float offset)
    {
        // A move of 8 units is no drag yet, but once a drag has begun the distance before it
        // counts too: 300 to 284 gives -16. A wheel notch is worth 100 units, so 3 forward and 1
        // back end at -200.
        var list = List(50);
        at.Pointer.Play(track);
        Assert.Equal(offset, list.GetOffset(), 0.01);
    }

    [Fact]
    public void RowsAreInTheirPlacesWhereverTheListGoes()
    {
        // Starting in the middle of 10,000 rows leaves room for long jumps both ways.
        var list = List(10_000);
        list.SetOffSet(-500_000);
        var random = new Random(7);
        for (var i = 0; i < 400; i++)
        {
            // Whole pitches too, and jumps farther than the pool.
            var way = random.Next(4) switch { 0 => 100 * random.Next(-4, 5), 1 => random.Next(-3000, 3000), _ => random.Next(-60, 60) };
            at.Pointer.Play($"down 300,300 drag 300,{300 + way} drag 300,{300 + way}");
            Check();
            at.Pointer.Play($"up 300,{300 + way} frame");
            Check();
        }

        void Check()
        {
            var seen = Seen(list).Split(' ').Select(s => s.Split('@')).ToArray();
            Assert.InRange(seen.Length, 1, 7);
            // Datum and index are the same number here, so the place is datum * 100 + offset: 5003
            // at -500,250 belongs at 50. Seen rounds to whole units, hence the tolerance of just
            // over a half.
            foreach (var part in seen) Assert.Equal(int.Parse(part[0]) * 100 + list.GetOffset(), int.Parse(part[1]), 0.51);
        }
    }

    [Fact]
    public void DraggingBindsOneRowForEachPitch()
    {
        // At -1010 rows 10 to 16 are in sight. Twenty steps of 25 units lead to -1510, where rows
        // 15 to 21 are, so five rows are new and each may be bound once.
        var list = List(1000);
        list.SetOffSet(-1010);
        Row.Bound.Clear();
        at.Pointer.Play("down 300,900");
        for (var y = 875; y >= 400; y -= 25) at.Pointer.Play($"drag 300,{y}");
        Assert.Equal((-1510, "17 18 19 20 21"), (list.GetOffset(), string.Join(' ', Row.Bound)));
    }

    [Theory]
    [InlineData(-650, "down 300,300 drag 300,290 drag 300,290 up 300,290", -600)]
    [InlineData(-650, "down 300,300 drag 300,290 drag 300,280 up 300,280", -1200)]
    [InlineData(-650, "down 300,300 drag 300,310 drag 300,320 up 300,320", -600)]
    [InlineData(-4390, "down 300,300 drag 300,290 drag 300,288 up 300,288", -4400)]
    [InlineData(-600, "move 300,300 wheel 1", -1200)]
    [InlineData(-600, "move 300,300 wheel 0.4 wheel 0.4", -600)]                    // not a whole notch yet
    [InlineData(0, "move 300,300 wheel -1", 0)]
    public void PagesSnap(float from, string track, float to)
    {
        // A page is 600 units. A finger that stands still before its release lets the list go to
        // the nearest page (-660 to -600); one still moving turns to the next page in its
        // direction (-670 to -1200). The end at -4400 is a resting place though it is no multiple
        // of 600.
        var list = List(50, pages: true);
        list.SetOffSet(from);
        at.Pointer.Play(track + " frames 120");
        Assert.Equal((to, true), (list.GetOffset(), list.IsIdle()));
    }

    [Fact]
    public void PageButtonsTurnPagesAndBounceAtTheEnds()
    {
        // Thirteen rows leave 1300 - 600 = 700 units to go. The second turn down therefore stops
        // at -700 instead of -1200, and the turn up from there leads to 0. The turns build on each
        // other, so their order matters.
        var list = List(13);
        foreach (var (turn, to) in new (Action, float)[] { (list.onNavigatorUp, 0), (list.onNavigatorDown, -600), (list.onNavigatorDown, -700), (list.onNavigatorUp, 0) })
        {
            turn();
            at.Pointer.Play("frames 150");
            Assert.Equal((to, true), (list.GetOffset(), list.IsIdle()));
        }
    }

    [Fact]
    public void ADragTakesThePressFromTheRow()
    {
        var list = List(50);
        at.Pointer.Play("down 300,300 frames 20 up 300,300 frames 30");
        Assert.Equal(["2"], Row.Clicked);
        // At y 280 and offset -20 the pointer is over 180 + 20 = 200, the top of row 2 again. Only
        // the drag can keep this release from being a click.
        at.Pointer.Play("down 300,300 drag 300,280 drag 300,280 up 300,280 frames 30");   // still at the end, over the same row
        Assert.Equal((1, true), (Row.Clicked.Count, list.IsIdle()));
    }

    [Theory]
    [InlineData("down 300,350 frame [ up 300,350 move 300,370 ] move 300,400")]
    [InlineData("[ click 300,350 ] move 300,370 move 300,400")]
    public void AClickIsNoFlickThoughTheMouseGoesOn(string track)
    {
        // At offset -1000 the pointer at y 350 is over 1250, which is row 12. The moves after the
        // release must neither scroll the list nor cost the click.
        var list = List(50);
        list.SetOffSet(-1000);
        at.Pointer.Play(track + " frames 40");
        Assert.Equal((-1000, "12"), (list.GetOffset(), string.Join(' ', Row.Clicked)));
    }

    [Fact]
    public void ATouchStopsASlideAndPressesNothing()
    {
        var list = List(500);
        at.Pointer.Play("down 300,600 drag 300,560 drag 300,520 up 300,520 frames 5");
        Assert.Equal(ScrollList.Panel_State.PANEL_SLIDE, list.State);
        at.Pointer.Play("down 300,300");
        var stopped = list.GetOffset();
        // The touch alone must stop the slide, before the finger is lifted. Its release afterwards
        // neither moves the list on nor clicks the row below.
        Assert.True(list.IsIdle());
        at.Pointer.Play("frames 5 up 300,300 frames 40");
        Assert.Equal((stopped, 0), (list.GetOffset(), Row.Clicked.Count));
    }

    [Fact]
    public void AListThatSlidesStandsStillForItsNextData()
    {
        var list = List(50);
        at.Pointer.Play("down 300,700 drag 300,600 drag 300,500 up 300,500 frame");
        // Nine rows leave 300 units to go, so a slide that outlived SetData and ResetPos would
        // show in the offset.
        list.SetData(new[] { 1, 2, 3, 4, 5, 6, 7, 8, 9 });
        list.ResetPos();
        at.Pointer.Play("frames 30");
        Assert.Equal(0, list.GetOffset());
    }

    [Fact]
    public void AListAtItsEndStaysThereAndNeverShowsNothing()
    {
        // A list resting at its end follows the end when data are added: 60 rows put it at -5400.
        // From -3000, which is not the end, ten rows allow only 1000 - 600 = 400, so the offset is
        // cut to -400.
        var list = List(50);
        list.SetOffSet(-4400);
        list.SetData(Enumerable.Range(0, 60).ToList());
        Assert.Equal((-5400, "54@0 55@100 56@200 57@300 58@400 59@500"), (list.GetOffset(), Seen(list)));
        list.SetOffSet(-3000);
        list.SetData(Enumerable.Range(0, 10).ToList());
        Assert.Equal((-400, "4@0 5@100 6@200 7@300 8@400 9@500"), (list.GetOffset(), Seen(list)));
    }

    [Fact]
    public void ARowThatTellsNoPitchTakesItsOwnRoom()
    {
        // rowDist and colDist are left unset, so Init takes them from the row's own size: 100 high
        // and 600 wide, which makes six rows and one column to a page. This row has no button, and
        // Row must cope with that.
        var row = at.Make<Row>(new(0, 0, 600, 100));
        var list = at.Make<ScrollList>(new(0, 0, 600, 600));
        list.inScreenAspect = list.lockWidthInAspect = true;
        list.Init(row);
        Assert.Equal((100, 600, 6, 1), (list.rowDist, list.colDist, list.rowPerPage, list.colPerPage));
        var view = at.Make<ScrollView>(new(0, 0, 600, 600));
        view.inScreenAspect = view.lockWidthInAspect = true;
        view.SetItemAutoScale(row);
        Assert.Equal((600, 100), ((int)row.rect.Width, (int)row.rect.Height));
    }

    [Fact]
    public void AListThatWasEmptyBeginsAtItsStart()
    {
        var list = List(50);
        // The second offset is the end of the list. Being empty in between must make it forget
        // that, or the ten rows would come up at their end.
        foreach (var offset in new[] { -3000, -4400 })
        {
            list.SetOffSet(offset);
            list.SetData(Array.Empty<object>());
            at.Pointer.Play("frame");
            list.SetData(Enumerable.Range(0, 10).ToList());
            Assert.Equal("0@0 1@100 2@200 3@300 4@400 5@500", Seen(list));
            // Back to 50 rows, so that the next offset can be reached.
            list.SetData(Enumerable.Range(0, 50).ToList());
        }
    }

    [Fact]
    public void ARowThatIsUsedUpFadesAndTheOthersCloseUp()
    {
        // At the start the rows below move up. At the end 49 rows allow only 4300 units, so the
        // rows above come down instead and 43 appears at the top.
        foreach (var (offset, gone, after) in new[] { (0, 2, "0@0 1@100 3@200 4@300 5@400 6@500"), (-4400, 48, "43@0 44@100 45@200 46@300 47@400 49@500") })
        {
            var list = List(50);
            list.SetOffSet(offset);
            var data = Enumerable.Range(0, 50).ToList();
            list.SetData(data);
            // The order counts: the row is marked as used up, its datum is removed, and only then
            // does UpdateData let the list compare. Remove takes the value here, not an index.
            list.GetItemLists().Cast<Row>().First(row => Equals(row.Data, gone)).Gone = true;
            data.Remove(gone);
            list.UpdateData();
            at.Pointer.Play("frames 10");
            Assert.Contains($"{gone}@", Seen(list));
            at.Pointer.Play("frames 50");
            Assert.Equal((after, true, 49), (Seen(list), list.IsIdle(), list.GetDataLength()));
        }
    }

    /// <summary>The second of two quick clicks was meant for the row that is gone. One that has stood still takes its own.</summary>
    [Theory]
    [InlineData(0, 2, 350, "", "3")]
    [InlineData(0, 2, 250, "1", "1 1")]
    [InlineData(-4400, 48, 550, "", "47")]
    public void ARowThatComesToAnothersPlaceTakesNoClickAtOnce(int offset, int gone, int y, string atOnce, string later)
    {
        // The pointer rests over the row that goes (2 or 48), or over row 1, which does not move.
        // A row that slides in under it ignores the first click and takes the second; row 1 takes
        // both. Clicked is not emptied between the rounds, so the second text contains the first.
        var (list, data) = (List(50), Enumerable.Range(0, 50).ToList());
        list.SetOffSet(offset);
        list.SetData(data);
        at.Pointer.Play($"move 100,{y}");
        list.GetItemLists().Cast<Row>().First(row => Equals(row.Data, gone)).Gone = true;
        data.Remove(gone);
        list.UpdateData();
        foreach (var clicked in (string[])[atOnce, later])
        {
            at.Pointer.Play($"frames 35 click 100,{y} frames 30");
            Assert.Equal(clicked, string.Join(' ', Row.Clicked));
        }
    }

    [Fact]
    public void TheLastRowFadesToo()
    {
        // While the row fades the list must still count it, though the data are empty already:
        // Seen leaves out rows beyond GetDataLength.
        var list = List(1);
        var data = new List<int> { 0 };
        list.SetData(data);
        ((Row)list.GetItem(0)!).Gone = true;
        data.Clear();
        list.UpdateData();
        at.Pointer.Play("frames 5");
        Assert.Contains("0@0", Seen(list));
        at.Pointer.Play("frames 30");
        Assert.Equal(("", true), (Seen(list), list.IsIdle()));
    }

    [Fact]
    public void AHorizontalListInTwoRowsScrollsSideways()
    {
        // Three columns fit into 300 units and one more is kept, in two rows each: 8. Forty data
        // make 20 columns, so 2000 - 300 = 1700 can be scrolled. Data run down a column first, so
        // 2 and 3 share a place.
        var list = List(40, ScrollList.ORIENTATION.HORIZONTAL, 200, 300);
        Assert.Equal((8, 1700), (list.GetItemLists().Count, list.m_nMaxOffset));
        at.Pointer.Play("down 300,200 drag 150,200 drag 150,200 up 150,200 frame");
        Assert.Equal("2@-50 3@-50 4@50 5@50 6@150 7@150 8@250 9@250", Seen(list));
    }

    [Fact]
    public void APageReckonedWithOtherPitchesShowsItsLastRowToo()
    {
        var list = List(20);
        // A pitch of 80 makes 600 / 80 = 7.5, rounded up to 8 rows a page, while the rows still
        // stand 100 apart. The end must follow the real pitch: 2000 - 600 = 1400.
        list.SetCanOffset(80, 600);
        list.SetRow_Col_PerPage();
        list.Clear();
        list.SetData(Enumerable.Range(0, 20).ToList());
        list.SetOffSet(-1400);
        Assert.Equal((8, "14@0 15@100 16@200 17@300 18@400 19@500"), (list.rowPerPage, Seen(list)));
    }

    [Fact]
    public void TheDescentEndsAtTheEnd()
    {
        var list = List(20);
        list.SmoothMoveToBottom();
        at.Pointer.Play("frames 60");
        // After one second less than half of the 1400 units is done, so the move is a glide and no
        // jump; after three and a half it rests exactly at the end.
        Assert.InRange(list.GetOffset(), -520, -400);
        at.Pointer.Play("frames 150");
        Assert.Equal((-1400, true), (list.GetOffset(), list.IsIdle()));
    }
}
