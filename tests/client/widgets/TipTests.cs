/*
 * Steps tips, the bubble, the loading label and the badge through simulated frames and checks what
 * shows after a given time. Each test has its own WidgetStage, which supplies the stage, the
 * pointer and a painter that records calls, and which Dispose releases. A widget to be painted
 * during the frames is hooked up through at.Draw, which the stage's owner object calls; Paint and
 * Calls repaint once on demand instead. Bars are stepped by Run, which updates the animations and
 * the bar by hand.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class TipTests : IDisposable
{
    private readonly WidgetStage at = new();

    public void Dispose() => at.Dispose();

    private T Bar<T>() where T : TipBar, new()
    {
        var bar = at.Make<T>();
        bar.Init();
        return bar;
    }

    /// <summary>One line for each stretch of frames: the bar's height while it shows.</summary>
    private void Run(TipBar bar, int frames) => at.Frames(frames, 1 / 60f, () =>
    {
        // The stage has already stepped when this runs. The shared animations move before the bar
        // is updated, once per frame, so that frame counts in the tests stand for sixtieths of a
        // second.
        GUIAnimationManager.Instance.Update();
        bar.Update();
    });

    [Fact]
    public void ABarOpensStaysAndCloses()
    {
        var bar = at.Make<NormalTipsBar>();
        bar.animationRect = new(0, 300, 640, 100);
        bar.Init();
        Assert.False(bar.IsShow());
        // The frame counts bracket the phases: 14 frames (0.23 s) suffice to open, after 63 (1.05
        // s) the bar still shows, and by 79 (1.32 s) the stop of one second and the closing are
        // over.
        bar.StopTime = 1;
        bar.Show();
        Assert.Equal(new(0, 300, 640, 0), bar.rect);
        Run(bar, 14);
        Assert.Equal(new(0, 300, 640, 100), bar.rect);
        Run(bar, 49);
        Assert.True(bar.IsShow());
        Run(bar, 16);
        Assert.False(bar.IsShow());
        // With a StopTime of 0 the bar does not close by itself: it still stands at full height
        // after the last 600 frames, which are ten seconds.
        bar.StopTime = 0;
        bar.Show();
        Run(bar, 20);
        bar.Hide();
        Run(bar, 3);
        bar.Show();   // the closing that runs must not hide it again
        Run(bar, 600);
        Assert.Equal((true, 100f), (bar.IsShow(), bar.rect.Height));
    }

    [Fact]
    public void SomeBarsAreGoneAtOnce()
    {
        foreach (var bar in (TipBar[])[Bar<InfoTipsBar>(), Bar<ErrorTipsBar>()])
        {
            var ends = 0;
            // A counter instead of a flag, because the end must be reported exactly once, although
            // 20 more frames run after Hide.
            bar.OnLineOutFinish = () => ends++;
            bar.Show();
            Run(bar, 20);
            Assert.Equal(bar.CreateRect(), bar.rect);
            bar.Hide();
            Assert.False(bar.IsShow());
            Run(bar, 20);
            Assert.Equal(1, ends);
        }
    }

    // Areas are 120 high with a text of 20: it rises from 100 at 50 units a second.
    [Theory]
    [InlineData(RiseTips.ALPHA_TYPE.START_WHITH_ZERO, 1, "1.0 51 0.49, 1.9 6 0.94, 2.1 end")]
    [InlineData(RiseTips.ALPHA_TYPE.START_ZERO_END_ZERO, 1, "0.9 56 0.88, 1.9 51 1, 2.9 6 0.1, 3.1 end")]
    [InlineData(RiseTips.ALPHA_TYPE.START_WHITH_FULL, 0, "1.0 51 0.51, 2.1 end")]
    [InlineData(RiseTips.ALPHA_TYPE.START_WHITH_FULL, 1, "0.9 100 1, 2.0 51 0.51, 3.1 end")]
    public void ATextRises(RiseTips.ALPHA_TYPE type, float pause, string seen)
    {
        var ended = false;
        var tips = new SceneObject("tips").Add<RiseTips>();
        (tips.rect, tips.bottomDesc, tips.riseSpeed, tips.pauseTime) = (new(0, 0, 100, 120), new() { rect = new(0, 0, 100, 20), txt = "+5" }, 50, pause);
        // The type decides where the pause falls: START_WHITH_FULL waits at 100 before it rises,
        // START_ZERO_END_ZERO waits halfway, and START_WHITH_ZERO is over after two seconds of
        // rising in spite of its pause.
        tips.Init(type, () => ended = true);
        tips.Begin();
        at.Draw = tips.Draw;
        var frame = 0;
        foreach (var line in seen.Split(", "))
        {
            var parts = line.Split(' ');
            // A frame of 0.02 s lifts the text by one unit. For "1.0 51 0.49" the loop stops after
            // 50 frames, with the text 49 units above its start at 100. The counter runs on from
            // entry to entry, so times count from Begin.
            for (; frame < float.Parse(parts[0]) * 50; frame++) at.Frames(1, 0.02f);
            Assert.Equal(parts[1] == "end", ended);
            if (ended) return;
            var text = Assert.Single(at.Calls(tips.Draw), c => c.Kind == "text");
            Assert.Equal(float.Parse(parts[1]), text.Area.Y, 3f);
            Assert.Equal(float.Parse(parts[2]), text.Color.A, 0.05);
        }
    }

    [Fact]
    public void ATextChangesByRising()
    {
        RiseTips Rising()
        {
            var tips = new SceneObject("tips").Add<RiseTips>();
            (tips.bottomDesc, tips.riseSpeed) = (new() { rect = new(0, 0, 100, 20) }, 50);
            return tips;
        }
        var tips = at.Make<SwitchTips>(new(0, 0, 100, 100));
        (tips.curTips, tips.topRiseTips, tips.bottomRiseTips) = (new() { rect = new(0, 0, 100, 20) }, Rising(), Rising());
        tips.Init();
        at.Draw = tips.Draw;
        string Seen()
        {
            // Without this, texts of earlier frames would be joined in. Seen itself spends a
            // frame, and two texts painted in that frame would both appear in the result.
            at.Painter.Calls.Clear();
            at.Frames(1, 0.02f);
            return string.Join(' ', at.Painter.Texts.Where(t => t != ""));
        }
        tips.txt = "first";
        Assert.Equal("first", Seen());
        at.Frames(100, 0.02f);
        tips.txt = "second";
        Assert.Equal("first", Seen());
        at.Frames(55, 0.02f);
        Assert.Equal("second", Seen());
        at.Frames(100, 0.02f);
        Assert.Equal(("second", "second"), (Seen(), tips.txt));
    }

    [Theory]
    [InlineData("click 150,150", true)]
    [InlineData("click 300,300", false)]
    public void AClickBesideTheBubbleClosesIt(string track, bool open)
    {
        var bubble = new BubbleFrame { rect = new(100, 100, 100, 100) };
        bubble.Sys_Constructor();
        bubble.SetVisible(true);
        // The button lies exactly under the bubble and is drawn first, so the inner click shows
        // that the bubble keeps the click from what is below it.
        var (below, pressed) = (at.Make<Button>(new(100, 100, 100, 100)), false);
        below.OnClick = () => pressed = true;
        at.Draw = () =>
        {
            below.Draw();
            bubble.Draw();
        };
        at.Pointer.Play("frame " + track + " frames 30");
        Assert.Equal((open, false), (bubble.isVisible(), pressed));
    }

    [Fact]
    public void TheWheelTurnsTenTimesASecond()
    {
        var label = new LoadingLabelImpl(true);
        string Picture() => at.Paint(label.Draw).Last(c => c.Contains("load_", StringComparison.Ordinal));
        var seen = new List<string>();
        // Frames are slightly longer than a tenth of a second, so that rounding cannot delay a
        // turn. The picture's name ends in its number, which goes from 8 back to 1.
        at.Frames(9, 0.1001f, () =>
        {
            label.Update();
            seen.Add(Picture()[^1..]);
        });
        Assert.Equal("234567812", string.Concat(seen));
        Assert.Equal(Color.White, at.Gui.Color);
    }

    [Fact]
    public void ABadgeAndATipShowWhenThereIsSomething()
    {
        var badge = at.Make<NotifyBug>(new(0, 0, 30, 30));
        badge.SetCnt(0);
        Assert.Empty(at.Paint(badge.Draw));
        badge.SetCnt(12);
        Assert.Contains("text 0,0,30,30 12", at.Paint(badge.Draw));
        // The label's own text is empty, so the words can only come from its tips, painted while
        // the pointer at 20,20 is over it.
        var (tip, label) = (at.Make<Tip>(new(0, 100, 100, 30)), at.Make<Label>(new(0, 0, 100, 50)));
        label.tips = "more of it";
        void Both()
        {
            label.Draw();
            tip.Draw();
        }
        at.Draw = Both;
        at.Painter.Calls.Clear();
        at.Pointer.Play("move 20,20");
        Assert.Contains("more of it", at.Painter.Texts);
    }
}
