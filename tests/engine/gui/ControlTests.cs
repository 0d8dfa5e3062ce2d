/*
 * Plays pointer tracks against one screen of controls and compares what the controls report. Draw
 * both shows the controls and asks them, and it writes what happened to log, so a test plays a
 * track and then reads the log. The fields covered, hidden and tipped change what Draw shows
 * between or before tracks. The order of the calls in Draw matters, because the control asked
 * first keeps a press.
 */
using System.Numerics;

namespace Highmarch.Engine.Tests;

/// <summary>One screen with every control, played with pointer tracks.</summary>
public class ControlTests
{
    readonly Gui gui = new(new RecordingPainter());
    readonly Pointer pointer;
    readonly GuiStyle style = new(), knob = new() { FixedWidth = 20, FixedHeight = 40 };
    readonly GuiContent[] tabs = [new("one"), new("two"), new("three")];
    readonly List<string> log = [];
    bool toggled, covered, hidden, tipped;
    int tab;
    /// <summary>
    /// The second number is 2^53 + 1, which a double holds as 9007199254740992; the comparison
    /// below rounds in the same way.
    /// </summary>
    double value = 50, big = 9_007_199_254_740_993;

    public ControlTests() => pointer = new(gui, Draw);

    void Draw()
    {
        if (covered && gui.Button("cover", new(0, 0, 640, 960), new(), style)) log.Add("cover");
        if (!hidden && gui.Button("a", new(0, 0, 100, 50), new("A"), style)) log.Add("a");
        if (gui.Button("b", new(100, 0, 100, 50), new("B"), style)) log.Add("b");
        if (gui.Toggle("t", new(200, 0, 100, 50), toggled, new("T"), style) != toggled) log.Add("toggle " + (toggled = !toggled));
        if (gui.ToolBar("tabs", new(0, 100, 300, 50), tab, tabs, style) is var next && next != tab) log.Add("tab " + (tab = next));
        if (gui.Slider("s", new(0, 200, 220, 40), value, 0, 100, style, knob) is var v && v != value) log.Add(FormattableString.Invariant($"value {value = v}"));
        // No track touches this slider, so it must hand back exactly the number it got, even in so
        // wide a range.
        big = gui.Slider("big", new(0, 250, 220, 40), big, 0, long.MaxValue, style, knob);
        gui.BeginGroup(new(300, 300, 100, 100));
        if (gui.Button("in", new(50, 50, 100, 100), new("In"), style)) log.Add("in");
        gui.EndGroup();
        // At half scale the button is seen from (0, 500) to (100, 550), so a click at 50,525 hits
        // it and one at 150,525 misses.
        gui.Matrix = Matrix3x2.CreateScale(0.5f);
        if (gui.Button("half", new(0, 1000, 200, 100), new("Half"), style)) log.Add("half");
        gui.Matrix = Matrix3x2.Identity;
        if (!tipped) return;
        gui.BeginGroup(new(50, 0, 100, 300));
        // The cover lies over x from 50 to 150 and y from 0 to 300 of the screen, over controls
        // that were asked before it.
        gui.Cover(new(0, 0, 100, 300));
        if (gui.Button("tip", new(0, 0, 20, 20), new(), style)) log.Add("tip");
        gui.EndGroup();
    }

    /// <summary>
    /// A press at x 10 or 160 lies beside the cover and reaches its button; at 80 or 120 it is
    /// swallowed. Only the place of the press counts: one that began beside the cover may be
    /// released on it.
    /// </summary>
    [Theory]
    [InlineData("click 10,10 click 160,10", "a b")]
    [InlineData("click 80,10 click 120,10 click 80,120", "")]
    [InlineData("click 60,10", "tip")]
    [InlineData("down 10,10 up 80,10", "a")]                            // pressed beside it
    public void WhatLiesBelowACoverHearsNoPressThere(string track, string expected)
    {
        tipped = true;
        // The cover comes last in Draw, so a frame is played first to have it drawn once before
        // the press.
        pointer.Play("frame " + track);
        Assert.Equal(expected, string.Join(' ', log));
    }

    /// <summary>
    /// The slider is 220 wide and its thumb 20, which leaves 200 units for values from 0 to 100. At
    /// 50 the thumb spans 100 to 120: grabbed at 110 and dragged by 50 units it gives 75, and by
    /// one unit 50.5. Results stay within the range, so a press at 5 gives 0.
    /// </summary>
    [Theory]
    [InlineData("down 10,10 up 90,40", "a")]
    [InlineData("down 10,10 drag 150,10 up 150,10", "")]                 // released elsewhere
    [InlineData("down 150,100 drag 10,10 up 10,10", "")]                 // began elsewhere
    [InlineData("down 10,10 drag 150,10 drag 10,10 up 10,10", "a")]      // came back
    [InlineData("down 99.9,49.9 up 99.9,49.9 click 100,10", "a b")]      // right edges lie outside
    [InlineData("click 250,10 click 250,10", "toggle True, toggle False")]
    [InlineData("click 150,110 click 150,110 click 299,149 click 300,110", "tab 1, tab 2")]
    [InlineData("down 110,210 drag 160,300 up 160,300", "value 75")]     // grabbed at the thumb's middle; a finger may leave the track
    [InlineData("down 105,210 drag 106,210", "value 50.5")]              // grabbed beside it: no jump
    [InlineData("down 210,210", "value 100")]                            // beside the thumb: it comes under the pointer
    [InlineData("down 5,210 drag -50,210 up 0,0 drag 100,210", "value 0")]
    [InlineData("click 375,375 click 399,399 click 401,401 click 425,425", "in in")]   // the group cuts the rest away
    [InlineData("click 50,525 click 150,525", "half")]
    public void TracksGiveWhatPlayersExpect(string track, string expected)
    {
        pointer.Play(track);
        // The commas in the expected texts are only for reading; the log is joined with blanks.
        Assert.Equal(expected.Replace(",", ""), string.Join(' ', log));
        Assert.Equal(9_007_199_254_740_993, big);
    }

    [Fact]
    public void APressEndsWithItsReleaseAlsoWhenNobodyDrewItsControl()
    {
        pointer.Play("down 10,10");
        hidden = true;
        pointer.Play("up 10,10");
        hidden = false;
        // If the release had been lost while "a" was hidden, the old press could still hold the
        // pointer here and "b" would not answer.
        pointer.Play("click 150,10");
        Assert.Equal(["b"], log);
    }

    [Fact]
    public void AListThatStopsSlidingTakesThePressAway()
    {
        pointer.Play("down 10,10");
        gui.FreeHot();
        pointer.Play("up 10,10");
        Assert.Empty(log);
    }

    [Fact]
    public void WhatIsAskedFirstKeepsThePress()
    {
        covered = true;
        pointer.Play("click 10,10");
        Assert.Equal(["cover"], log);
    }

    [Fact]
    public void ADisabledControlTakesNoPress()
    {
        var clicks = 0;
        var disabled = new Pointer(gui, () =>
        {
            gui.Enabled = false;
            if (gui.Button("off", new(0, 0, 100, 50), new("Off"), style)) clicks++;
            gui.Enabled = true;
            // A hit on the disabled button would add 1 and one on this button 100, so 100 in the
            // end means that the press went through to the one behind.
            if (gui.Button("behind", new(0, 0, 100, 50), new("Behind"), style)) clicks += 100;
        });
        disabled.Click(new(10, 10));
        Assert.Equal(100, clicks);
    }

    [Fact]
    public void AWindowFollowsItsHandle()
    {
        var window = new RectF(100, 100, 200, 200);
        // The drags move the window by (10, 20) and then (340, 270), from (100, 100) to (450,
        // 390). The drag after the release does nothing, and the last press falls below the
        // handle, which is 30 high.
        new Pointer(gui, () =>
        {
            gui.BeginGroup(window);
            window = window.Moved(gui.Handle("title", new(0, 0, 200, 30)));
            gui.EndGroup();
        }).Play("down 150,110 drag 160,130 drag 500,400 up 500,400 drag 0,0 down 500,550 drag 0,0");
        Assert.Equal(new RectF(450, 390, 200, 200), window);
    }

    [Fact]
    public void TheRecordFindsAButtonWhereItIsSeen()
    {
        pointer.ClickOn("Half");
        pointer.ClickOn("In");
        Assert.Equal(["half", "in"], log);
        // The button reaches from 350 to 450, but its group ends at 400, so the recorded area is
        // only the part that is seen.
        Assert.Equal(new RectF(350, 350, 50, 50), gui.Drawn.Single(d => d.Text == "In").Area);
        Assert.Equal("in", gui.Drawn.Single(d => d.Text == "In").Widget);
    }
}
