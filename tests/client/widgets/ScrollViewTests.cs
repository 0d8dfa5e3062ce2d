/*
 * Plays pointer tracks on a ScrollView and checks its offset, what it draws and which child is
 * clicked. View builds one with a column of buttons 100 units high, hooks its Draw to the stage
 * and its Update to a component in the scene object "updates", so playing a track runs it frame by
 * frame. The view is 300 high, so n children put the end at -(100 * n - 300). Further tests pull
 * beyond that end for more data, glide to it and empty the view on the way.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class ScrollViewTests : IDisposable
{
    private readonly WidgetStage at = new();
    private readonly List<string> clicked = [];

    public void Dispose() => at.Dispose();

    /// <summary>A view 300 high with children of 100 units, of which each is a button.</summary>
    private ScrollView View(int count, bool pages = false)
    {
        var view = at.Make<ScrollView>(new(20, 100, 400, 300));
        view.scrollBar = at.Make<ScrollBar>();
        view.LoadingIcon = at.Make<Label>(new(0, 0, 50, 50));
        view.windowHeightOffset = 0;
        view.autoArrange = pages;
        view.Init();
        for (var i = 0; i < count; i++)
        {
            var child = at.Make<Button>(new(0, 0, 400, 100), $"{i}");
            child.OnClick = () => clicked.Add(child.txt);
            view.addUIObject(child);
        }
        // The children are all made at 0,0; this call stacks them, and it has to follow whenever
        // children are added or cleared.
        view.AutoLayout();
        at.Draw = view.Draw;
        new SceneObject("updates").Add<Each>().Do = view.Update;
        return view;
    }

    private sealed class Each : Component
    {
        public Action? Do;
        protected override void OnFrame() => Do!();
    }

    [Theory]
    [InlineData("down 50,300 drag 50,297 drag 50,297", 0)]              // too little for a drag
    [InlineData("down 50,300 drag 50,200 drag 50,200 up 50,200 frames 30", -100)]
    [InlineData("down 50,200 drag 50,210 drag 50,310", 50)]             // beyond the start it stretches
    [InlineData("down 50,200 drag 50,210 drag 50,310 up 50,310 frames 90", 0)]
    [InlineData("down 50,800 drag 50,100 drag 50,50", -720)]            // beyond the end too
    [InlineData("down 50,800 drag 50,100 drag 50,50 drag 50,110", -690)]   // the way back stretches as far as the end, no farther
    [InlineData("move 50,200 wheel 1 frames 90", -100)]
    [InlineData("move 50,200 wheel 9 frames 90", -700)]                 // not beyond the end
    public void TheViewFollowsTheFinger(string track, float offset)
    {
        // Ten children put the end at -700. A finger can pull past it for a while, but the wheel
        // cannot: nine notches of 100 units stop there.
        var view = View(10);
        at.Pointer.Play(track);
        Assert.Equal(offset, view.getCurOffSet(), 0.01);
    }

    [Theory]
    [InlineData("down 50,800 drag 50,600 drag 50,590 drag 50,590 up 50,590", -300)]
    [InlineData("down 50,800 drag 50,760 drag 50,750 up 50,750", -300)]
    [InlineData("down 50,800 drag 50,790 drag 50,790 up 50,790", 0)]
    [InlineData("down 50,800 drag 50,450 drag 50,440 up 50,440 frames 120 down 50,200 drag 50,240 drag 50,250 up 50,250", -300)]   // one page back
    public void PagesSnap(string track, float to)
    {
        // Pages are 300 units. 210 units with a still finger go to the nearer page at -300, and 10
        // fall back to 0; 50 units with a moving finger are enough for the next page. In the last
        // case the first drag ends at -600, so one page back is -300.
        var view = View(9, pages: true);
        at.Pointer.Play(track + " frames 120");
        Assert.Equal(to, view.getCurOffSet());
    }

    [Fact]
    public void OnlyWhatIsSeenIsDrawnAndClicked()
    {
        // The drag leaves the view at -50. The click at y 120 is then 20 + 50 = 70 units into the
        // content, on child 0, and the one at 380 is at 330, on child 3. Child 4 would begin at
        // 450, below the view's edge at 400, and is not drawn.
        var view = View(10);
        at.Pointer.Play("down 50,390 drag 50,340 drag 50,340 up 50,340 frames 30 click 50,120 frames 30 click 50,380 frames 30");
        Assert.Equal(["0", "3"], clicked);
        Assert.Equal(["text 20,50,400,100 0", "text 20,150,400,100 1", "text 20,250,400,100 2", "text 20,350,400,100 3"], at
            .Paint(view.Draw)
            .Where(c => c.StartsWith("text", StringComparison.Ordinal)));
        view.clearUIObject(true, false);
        view.AutoLayout();
        Assert.Equal((0, false), (view.getCurOffSet(), view.IsOutScorllView()));
        view.scrollAble = false;
        at.Pointer.Play("down 50,300 drag 50,200 drag 50,200");
        Assert.Equal(0, view.getCurOffSet());
    }

    [Fact]
    public void APullBeyondTheEndAsksForMoreOnce()
    {
        // The pull must be held for a while: after some 20 frames the icon shows but nothing has
        // been asked, and 15 frames later the request has gone out once and the icon is hidden.
        var view = View(5);
        var asked = 0;
        view.OnDropDown = () => asked++;
        view.MoveToBottom();
        at.Pointer.Play("down 50,300 drag 50,280 drag 50,280 frames 20");
        Assert.Equal((0, true), (asked, view.LoadingIcon!.visible));
        at.Pointer.Play("frames 15");
        Assert.Equal((1, false), (asked, view.LoadingIcon.visible));
        at.Pointer.Play("up 50,280 frames 90 down 50,300 drag 50,280 frames 3");
        // The second pull is broken off before its time is up. OnPopOver has to drop the waiting
        // request, so the count stays at 1 even after 60 more frames.
        view.OnPopOver();   // the screen is left: nobody updates the view any more
        at.Stage.Find("updates")!.Destroy();
        at.Pointer.Play("up 50,280 frames 60");
        Assert.Equal(1, asked);
    }

    [Fact]
    public void TheViewGlidesToItsEndAndTellsWhoLeftIt()
    {
        var view = View(20);
        view.SmoothMoveToBottom();
        at.Pointer.Play("frames 200");
        Assert.Equal(-1700, view.getCurOffSet());
        view.addUIObject(at.Make<Label>(new(0, 0, 400, 60)));
        view.AutoLayout();
        // A child added below does not count as leaving the end; only the move to the top does.
        Assert.False(view.IsOutScorllView());
        view.MoveToTop();
        Assert.True(view.IsOutScorllView());
        view.SmoothMoveToBottom();
        at.Pointer.Play("frames 20");
        // The content vanishes in the middle of a glide, and the next frame must not carry the
        // view on towards the old end.
        view.clearUIObject();
        view.AutoLayout();
        at.Pointer.Play("frame");
        Assert.Equal(0, view.getCurOffSet());
    }
}
