/*
 * Checks how UIElementMgr lists, draws, clips and hit-tests nested layout elements. Frame builds
 * containers of named buttons whose clicks write into heard, and the tests hand such a container
 * to the manager with CatchElement before they paint or touch. The stage does the painting and
 * plays the pointer, and is disposed after each test.
 */
namespace Highmarch.Client.Tests;

public sealed class UIElementMgrTests : IDisposable
{
    private readonly WidgetStage at = new();
    private readonly UIElementMgr mgr = new();
    private readonly List<string> heard = [];

    public void Dispose() => at.Dispose();

    [Fact]
    public void DeeperFramesAreDrawnLaterAndAskedFirst()
    {
        var root = new UIMenu();
        root.AddItem(Frame("deep"), 2);
        root.AddItem(Frame("upper", "lower"), 0);
        root.AddItem(Frame("beside"), 0);
        Assert.Equal(["deep", "lower", "upper", "beside"], UIElementMgr.GetElements(root).Select(e => e.Text));
        // The same root is caught twice, yet the paint below has to show each of the four buttons
        // once.
        mgr.CatchElement(root);
        mgr.CatchElement(root);
        UIElementMgr.Reorder(root);
        Assert.Equal(new(0, 0, 721, 1281), UIElementMgr.GetElements(root)[0].rect);   // one unit more than the screen
        at.Draw = () => mgr.Draw(() => heard.Add("before"), () => heard.Add("after"));
        Assert.Equal(["lower", "upper", "beside", "deep"], at.Paint(at.Draw).Select(c => c.Split(' ')[^1]));
        Assert.Equal(["before", "after"], heard);
        Assert.Equal(new(0, 0, 640, 960), at.Painter.Calls[0].Area);   // the whole screen is the clip
        heard.Clear();
        at.Pointer.Play("click 300,300");
        Assert.Contains("deep", heard);
        Assert.DoesNotContain("beside", heard);
    }

    /// <summary>
    /// The screen is 640 by 960 and the layout 720 by 1280, with y turned over: 100 * 1.125 = 112.5
    /// and 1280 - 860 * 4 / 3 = 133.3, inside the square from 100 to 150. An x of 86 gives 96.75
    /// and just misses.
    /// </summary>
    [Theory]
    [InlineData(100, 860, true)]       // 112.5, 133.3 in the layout
    [InlineData(100, 100, false)]
    [InlineData(86, 860, false)]
    public void TouchesFallOnShownElements(float x, float y, bool hits)
    {
        Assert.False(mgr.IsHitUI(new(x, y)));
        var frame = Frame("it", "hidden");
        frame.GetElement(1).rect = new(100, 100, 50, 50);
        // This one covers the whole layout, so a hit outside the small square would mean that
        // invisible elements catch touches.
        frame.GetElement(0).rect = new(0, 0, 720, 1280);
        ((SimpleButton)frame.GetElement(0).RealObj!).visible = false;
        mgr.CatchElement(frame);
        Assert.Equal(hits, mgr.IsHitUI(new(x, y)));
    }

    /// <summary>The first name lies on top.</summary>
    private UIObjContainForLayout Frame(params string[] names)
    {
        var frame = new UIObjContainForLayout();
        for (var i = 0; i < names.Length; i++)
        {
            var name = names[i];
            frame.AddItem(ObjToUI.Cast(new SimpleButton { txt = name, OnClick = () => heard.Add(name) }), (uint)(names.Length - i));
        }
        return frame;
    }
}
