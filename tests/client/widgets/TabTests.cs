/*
 * Tests the widgets that switch between tabs and pages: ToolBar, TabControl, Button4Page,
 * ChangePageObj and the moving arrows of DoubleArraw. Callbacks write what they are told into the
 * list heard, so a test can compare both the events and their order. Bar builds a tool bar and
 * makes it the stage's drawing, which lets pointer tracks click it; Turner builds the paging
 * widgets, whose methods or buttons are mostly called directly. The nested Page reports to the
 * same list when it is selected, left or drawn.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class TabTests : IDisposable
{
    private readonly WidgetStage at = new();
    private readonly List<string> heard = [];

    public void Dispose() => at.Dispose();

    private ToolBar Bar(int tabs)
    {
        var bar = at.Make<ToolBar>(new(0, 0, 300, 50));
        bar.toolbarStrings = [.. Enumerable.Range(0, tabs).Select(i => $"tab{i}")];
        bar.indexChangedFunc = i => heard.Add($"tab {i}");
        bar.Init();
        at.Draw = bar.Draw;
        return bar;
    }

    [Fact]
    public void AClickOnAnotherTabIsToldOnceAndFadesOver()
    {
        var bar = Bar(3);
        // Three tabs share 300 units, so x 150 is on tab 1. The second click finds it selected
        // already and causes neither a call nor a sound.
        at.Pointer.Play("click 150,20 click 150,20");
        Assert.Equal((1, "tab 1", "on_tap"), (bar.selectedIndex, string.Join(' ', heard), string.Join(' ', at.Sounds)));
        // Counts the tab pictures of one painting: five while the change fades over, three once it
        // is done.
        int Faces() => at.Paint(bar.Draw).Count(c => c.StartsWith("picture", StringComparison.Ordinal));
        Assert.Equal(5, Faces());
        at.Pointer.Play("frames 25");
        Assert.Equal(
            [
                "picture 0,0,97,50 tab_normal", "text 0,0,97,50 tab0", "picture 102,0,97,50 tab_selected",
                "text 102,0,97,50 tab1", "picture 203,0,97,50 tab_normal", "text 203,0,97,50 tab2"],
            at.Paint(bar.Draw));
        GameMain.Instance.ExitMistExpeditionScene();
        at.Pointer.Play("click 20,20");
        Assert.Equal(1, bar.selectedIndex);
        // A selection made by code is not reported to indexChangedFunc, so heard keeps its one
        // entry.
        bar.SelectTab(2);
        Assert.Single(heard);
    }

    [Fact]
    public void PicturesMakeTabsToo()
    {
        var bar = Bar(2);
        bar.buttonImages = [TextureMgr.Instance.LoadTexture("sword", ""), TextureMgr.Instance.LoadTexture("shield", "")];
        // With two tabs the second begins at 150, so x 200 hits it.
        at.Pointer.Play("click 200,20");
        Assert.Equal(["tab 1"], heard);
        Assert.Contains("picture 150,0,100,50 shield", at.Paint(bar.Draw));
    }

    [Fact]
    public void ATabsColourClimbsAndFalls()
    {
        var bar = Bar(2);
        // The first style has no text colour of its own and must still have none after the run,
        // though its index is switched on as well.
        bar.styles = [new(), new() { Normal = { TextColor = Color.Black } }];
        bar.setColorChangedValue(new(0.1f, 0, 0, 1), 3, 2, Color.White);
        bar.changeColorByIndex(0);
        bar.changeColorByIndex(1);
        var reds = new List<int>();
        at.Frames(20, 1 / 30f, () =>
        {
            bar.Update();
            reds.Add((int)MathF.Round(bar.styles[1]!.Normal.TextColor.R * 10));
        });
        // Red in tenths, one entry a frame. It changes by 0.1 every second frame, climbs to 0.3,
        // stays there for four frames, falls to 0, stays again and climbs anew.
        Assert.Equal([0, 1, 1, 2, 2, 3, 3, 3, 3, 2, 2, 1, 1, 0, 0, 0, 0, 1, 1, 2], reds);
        Assert.False(bar.styles[0]!.Normal.HasTextColor);
        bar.clearColorOperation();
        // Clearing sets the colour handed to setColorChangedValue, not the black the style began
        // with.
        Assert.Equal(Color.White, bar.styles[1]!.Normal.TextColor);
    }

    [Fact]
    public void PagesFollowTheirTabsUnlessOneRefuses()
    {
        var pages = Enumerable.Range(0, 3).Select(i => at.Make<Page>()).ToArray();
        for (var i = 0; i < 3; i++) (pages[i].uiName, pages[i].Heard) = ($"{i}", heard);
        var tabs = at.Make<TabControl>(new(0, 0, 300, 50));
        (tabs.toolBar, tabs.Items) = (Bar(3), pages);
        tabs.OnTabChanged = i => heard.Add($"changed {i}");
        tabs.Init();
        // Whatever Init reports is dropped; the expected order begins with OnPush, which selects
        // page 0.
        heard.Clear();
        tabs.OnPush(null);
        // Bar made its own drawing the stage's; the control has to replace it to draw the pages as
        // well.
        at.Draw = tabs.Draw;
        at.Pointer.Play("click 150,20");
        pages[1].Refuses = true;
        at.Pointer.Play("click 250,20");
        // The old page is left before the change is told and the new page selected. The refused
        // click adds nothing, and no "tab 1" appears, so the callback set in Bar no longer runs.
        Assert.Equal(["changed 0", "0 selected", "0 left", "changed 1", "1 selected"], heard.Where(h => !h.EndsWith("drawn", StringComparison.Ordinal)));
        // After the refusal the bar must agree with the control, so its selection is still 1 and
        // not the tab that was clicked.
        Assert.Equal((1, 1), (tabs.MappingIndex, tabs.toolBar.selectedIndex));
        Assert.Equal("1 drawn", heard[^1]);
    }

    [Theory]
    [InlineData("R1", 1, 5, 2)]
    [InlineData("R2", 1, 5, 5)]
    [InlineData("L1", 1, 5, 0)]
    [InlineData("L2", 4, 5, 1)]
    [InlineData("R1", 1, 0, 0)]
    [InlineData("R1", 5, 5, 0)]
    public void ButtonsTurnPages(string way, int from, int total, int told)
    {
        var pages = Turner<Button4Page>(p => (p.btn_l1, p.btn_l2, p.btn_r1, p.btn_r2, p.l_label) = (Small(0), Small(1), Small(2), Small(3), at.Make<Label>()));
        pages.delimiterType = Button4Page.DELIMITER_TYPE.BACKSLASH;
        // The handler is attached only afterwards, so heard holds nothing but the button's own
        // effect.
        pages.setPages(from, total);
        pages.pageChangedHandler = p => heard.Add($"{p}");
        // The test never sets clickParam; the widget gives its buttons these names, and Single
        // fails unless exactly one bears the name.
        new[] { pages.btn_l1, pages.btn_l2, pages.btn_r1, pages.btn_r2 }.Single(b => (string)b.clickParam! == way).Click();
        Assert.Equal(told == 0 ? [] : [$"{told}"], heard);
        // A told of 0 means that no page was reported and the label stays as it was. With a total
        // of 0 the page is still 1, so the label reads "1/0". The delimiter BACKSLASH shows as
        // "/".
        Assert.Equal($"{(told == 0 ? Math.Min(from, Math.Max(1, total)) : told)}/{total}", pages.l_label!.txt);
    }

    [Fact]
    public void MovesThatLeadNowhereAreDisabled()
    {
        var pages = Turner<ChangePageObj>(p => (p.btnFirst, p.btnPre, p.btnNext, p.btnLast, p.labelOF,
            p.pageBg) = (Small(0), Small(1), Small(2), Small(3), at.Make<Label>(), at.Make<Label>()));
        pages.setFunction((page, total) => heard.Add($"{page} of {total}"));
        var toast = new SceneObject("Menus").Add<MenuMgr>().floatMessage = at.Make<FloatMessage>();
        toast.OnStartShow = () => heard.Add("toast");
        pages.setData(1, 2);
        bool[] Disabled()
        {
            // Painted first, because the buttons' states are to be read as of a drawing that
            // follows the last move.
            at.Paint(pages.Draw);
            return [pages.btnFirst.disabled, pages.btnPre.disabled, pages.btnNext.disabled, pages.btnLast.disabled];
        }
        Assert.Equal([true, true, false, false], Disabled());
        pages.GoToNextPage();
        Assert.Equal([false, false, true, true], Disabled());
        pages.GoToNextPage();
        pages.handleBtnFirst();
        pages.handleBtnFirst();
        // Going on from the last page brings the toast and no call. The second handleBtnFirst, on
        // page 1 already, brings neither.
        Assert.Equal(["2 of 2", "toast", "1 of 2"], heard);
    }

    [Fact]
    public void ArrowsComeBackAfterALongFrame()
    {
        var arrows = Turner<DoubleArraw>(a => (a.topArraw, a.bottomArraw, a.transSpeed, a.trsDis) = (at.Make<Label>(), at.Make<Label>(), 20, 10));
        at.Draw = arrows.Draw;
        // At 20 units a second this one frame would carry the arrows 20 units, twice trsDis. The
        // five short frames are worth 10 units, and both arrows must then stand at just that
        // distance, in opposite directions.
        at.Frames(1, 1);
        at.Frames(5, 0.1f);
        Assert.Equal(10, arrows.topArraw.rect.Y, 0.01);
        Assert.Equal(-10, arrows.bottomArraw.rect.Y, 0.01);
    }

    private Button Small(int i) => at.Make<Button>(new(i * 50, 0, 50, 50));

    private T Turner<T>(Action<T> fill) where T : UIObject, new()
    {
        var made = at.Make<T>();
        // The parts must be in place before Init, which runs on a complete widget.
        fill(made);
        made.Init();
        return made;
    }

    private sealed class Page : TabContentUIObject
    {
        public List<string> Heard = [];
        public bool Refuses;
        public override void OnSelect() => Heard.Add(uiName + " selected");
        public override void OnInActive() => Heard.Add(uiName + " left");
        public override bool RefuseTabSwitch() => Refuses;
        public override void Draw()
        {
            // Draw may be called on a page that is not to be painted; only real paintings are
            // reported, so the last entry names the visible page.
            if (IsPaint()) Heard.Add(uiName + " drawn");
        }
    }
}
