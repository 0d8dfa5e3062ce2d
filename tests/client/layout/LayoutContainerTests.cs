/*
 * Checks how UIObjContainForLayout places elements by fill, dock and lock, derives its own size
 * from what it holds and keeps one element for each depth. It also checks how an AgentElement
 * finds its real element by a path. The placing tests run the layout by hand, PrevCalcAreaSize for
 * the sizes and AfterCalcAreaSize for the places, and then read the element's rect. The agent test
 * hangs each agent below a UIMenu whose ThisMenu value is a Host, and the paths are looked up from
 * there.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class LayoutContainerTests
{
    /// <summary>An element of 20 × 10 at 3,4 in a frame of 100 × 60 whose border is 10, 10, 5, 5.</summary>
    [Theory]
    [InlineData(FillHorizon.Fill, FillVertical.Fill, LockType.None, "10,5,80,50")]
    [InlineData(FillHorizon.DockRight, FillVertical.Fill, LockType.LockWidth, "70,5,20,50")]
    [InlineData(FillHorizon.Center, FillVertical.DockBottom, LockType.LockSize, "40,45,20,10")]
    [InlineData(FillHorizon.DockLeft, FillVertical.Center, LockType.LockHeight, "10,25,80,10")]
    [InlineData(FillHorizon.Fill, FillVertical.Fill, LockType.LockRadio, "10,10,80,40")]
    [InlineData(FillHorizon.Fill, FillVertical.DockTop, LockType.LockRadio, "10,5,80,40")]
    [InlineData(FillHorizon.Fill, FillVertical.DockBottom, LockType.LockRadio, "10,15,80,40")]
    public void ElementsFillDockAndKeepTheirSize(FillHorizon across, FillVertical down, LockType locked, string expected)
    {
        // The border leaves 80 × 50 at 10,5. A locked width docked right starts at 10 + 80 - 20 =
        // 70, and a centred one at 10 + (80 - 20) / 2 = 40. LockRadio keeps 2 to 1, so 80 wide is
        // 40 high, and the spare 10 units go to both sides, below or above.
        var element = new SimpleLabel { rect = new(3, 4, 20, 10) };
        var frame = new UIObjContainForLayout { Border = new(10, 10, 5, 5) };
        frame.AddItem(ObjToUI.Cast(element), 0, across, down, locked);
        // The first pass overwrites the element's rect; the second shows that laying out the
        // result again does not shift it.
        for (var pass = 0; pass < 2; pass++)
        {
            Assert.True(frame.PrevCalcAreaSize());
            frame.AfterCalcAreaSize(0, 0, 100, 60);
            Assert.Equal(expected, element.rect.ToString());
        }
    }

    [Fact]
    public void ProportionsOutliveAHiddenRow()
    {
        var element = new SimpleLabel { rect = new(3, 4, 20, 10) };
        var frame = new UIObjContainForLayout();
        frame.AddItem(ObjToUI.Cast(element), 0, true);
        frame.AfterCalcAreaSize(0, 0, 100, 0);
        Assert.Equal(new(3, 4, 0, 0), element.rect);
        // The rect has shrunk to 0 × 0 and holds no proportion any more, so the 2 to 1 must have
        // been kept by the frame: 50 high gives 100 wide, centred in 200.
        frame.AfterCalcAreaSize(0, 0, 200, 50);
        Assert.Equal(new(50, 0, 100, 50), element.rect);
    }

    [Fact]
    public void AFrameIsAsLargeAsWhatItHolds()
    {
        var frame = new UIObjContainForLayout { Border = new(1, 2, 3, 4), MaxWidth = 500 };
        frame.AddItem(ObjToUI.Cast(new SimpleLabel { rect = new(0, 0, 30, 40.9f) }), 0, FillHorizon.Fill, FillVertical.Fill, LockType.LockSize);
        frame.AddItem(new Probe { MinWidth = 50 });
        // The border is added to the limits once, not once a pass: the wider child gives 50 + 3 =
        // 53, the maximum 500 + 3 = 503, and the height 40.9 is cut to 40 before 7 is added.
        for (var pass = 0; pass < 2; pass++)
        {
            Assert.True(frame.PrevCalcAreaSize());
            Assert.Equal((53u, 503u, 47u), (frame.MinWidth, frame.MaxWidth, frame.MinHeight));
        }
        frame.TargetArea.Width.Value = 70;
        frame.PrevCalcAreaSize();
        Assert.Equal(73u, frame.Width.Value);
    }

    [Fact]
    public void OneElementForEachDepth()
    {
        var frame = new UIObjContainForLayout();
        // X holds the depth and Y the count at the time of adding, which tells the two elements of
        // depth 1 apart: the later one, with Y 3, replaces the earlier.
        foreach (var deep in (uint[])[5, 1, 3, 1, 0]) frame.AddItem(new UINullElement { rect = new(deep, frame.Count, 0, 0) }, deep);
        Assert.Equal(["0,3,0,0", "1,3,0,0", "3,2,0,0", "5,0,0,0"], Enumerable.Range(0, frame.Count).Select(i => frame.GetElement(i).rect.ToString()));
        // A null empties depth 3, while unlinking depth 4, where nothing lies, changes nothing.
        frame.AddItem(null, 3);
        frame.UnlinkObj(4);
        Assert.Equal([0u, 1, 5], Enumerable.Range(0, frame.Count).Select(i => frame.GetUIItem(i).deep));
    }

    [Fact]
    public void AnAgentHandsOnWhatItWasToldBeforeItsFirstUse()
    {
        using var stage = new TestStage();
        var host = new Host();
        AgentElement Agent(string? path, Action<AgentElement>? tell = null)
        {
            var root = new UIMenu();
            root.SetValue(UIMenu.ThisMenu, host);
            var frame = new UIObjContainForLayout();
            root.AddItem(frame);
            var agent = new AgentElement { RefName = path };
            // The agent is told its values before it joins the tree, so it has to keep them until
            // its path can be resolved.
            tell?.Invoke(agent);
            frame.AddItem(agent);
            return agent;
        }
        var label = Agent("part.label", a => (a.Text, a.Alignment, a.rect) = ("new", Align.LowerRight, new(1, 2, 3, 4)));
        Assert.Same(host.part!.label, label.RealObj);
        Assert.Equal(("new", Align.LowerRight, new RectF(1, 2, 3, 4)), (host.part.label.txt, host.part.label.mystyle.Alignment, host.part.label.rect));
        label.Text = "late";
        // Text set after the first use no longer reaches the real label.
        Assert.Equal("new", host.part.label.txt);
        Assert.Equal("new", Agent("part.label", a => a.rect = default).RealElement?.Text);
        // The path "null" asks for no element on purpose: the agent gets a UINullElement and is
        // not shown.
        Assert.Equal(("null", false), (Agent("null").RealElement is UINullElement ? "null" : "", Agent("null").IsShow));
        // A member that is no element also gives a UINullElement, whereas a Tile is wrapped in a
        // CUIWithTile.
        Assert.IsType<UINullElement>(Agent("part").RealElement);
        Assert.IsType<CUIWithTile>(Agent("Tile").RealElement);
        Assert.Null(Agent(null).RealElement);
        Assert.Empty(stage.Log.Lines);
        host.part = null;
        var missing = Agent("part.label");
        // A null on the way to the member is not remembered as a failure and not logged; the path
        // is tried again later.
        Assert.Null(missing.RealElement);
        host.part = new();
        Assert.Same(host.part.label, missing.RealObj);   // found as soon as it is there
        var wrong = Agent("part.lable");
        // A misspelt member is logged once, however often the agent is drawn.
        wrong.Draw();
        wrong.Draw();
        Assert.Contains("Did you mean \"label\"", Assert.Single(stage.Log.Lines).Text);
    }

    private sealed class Host
    {
        public Part? part = new();
        public Tile Tile { get; } = new();
    }

    private sealed class Part
    {
        public readonly SimpleLabel label = new() { txt = "old" };
    }
}
