/*
 * Tests two ways to animate widgets. The shared manager moves or fades a control by speed and
 * acceleration and catches what its listeners throw, while a GUIAnimation keeps its own nodes,
 * which run for a set time and let errors through to the caller. Tests create animations, pass
 * time through Run or Update, and compare the control and the list told, which shows who was
 * called and in which order. The last test looks up curves by text.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class GuiAnimationTests : IDisposable
{
    private readonly WidgetStage at = new();
    private readonly List<string> told = [];

    public void Dispose() => at.Dispose();

    private static GUIAnimationManager All => GUIAnimationManager.Instance;

    private void Run(int frames, float seconds = 0.02f) => at.Frames(frames, seconds, All.Update);

    [Fact]
    public void LinesAndFadesEndExactlyAndTellOnce()
    {
        var (mover, fader, still, gone) = (at.Make<Label>(), at.Make<Label>(), at.Make<Label>(), at.Make<Label>());
        All.CreateLineAnimation(() => told.Add("moved"), mover, new(0, 0, 10, 10), new(100, 50, 30, 10), 0, 1.8f, -1.35f);
        var fade = All.CreateFadeAnimation(() => told.Add("faded"), fader);
        fade.SetDefault(true);
        (fade.From, fade.To) = (1, 0.25f);
        All.Start(fade, 0, 1.8f, -1.35f);
        // With nothing to move, or with its control destroyed, an animation must not report an
        // end.
        All.CreateLineAnimation(() => told.Add("never"), still, new(5, 5, 5, 5), new(5, 5, 5, 5), 0, 1, 0);
        All.CreateLineAnimation(() => told.Add("never"), gone, default, new(5, 5, 5, 5), 0, 1, 0);
        gone.Object.Destroy();
        Run(20);
        // After 20 frames the speed of 1.8, slowed by 1.35 a second, has covered 0.607 of the way:
        // X is 60.7 and the alpha is 1 - 0.75 * 0.607 = 0.545.
        Assert.Equal(60.7f, mover.rect.X, 0.1f);
        Assert.Equal(0.545f, fader.alpha, 0.001f);
        Run(100);
        // The last step would overshoot, so the end values must be set exactly.
        Assert.Equal((new RectF(100, 50, 30, 10), 0.25f), (mover.rect, fader.alpha));
        Assert.Equal(["moved", "faded"], told);
    }

    [Fact]
    public void WhoIsToldOfTheEndMayBeginAgain()
    {
        var label = at.Make<Label>();
        // Declared before it is made, because the callback refers to the line itself.
        LineGUIAnimation? line = null;
        line = All.CreateLineAnimation(() =>
        {
            told.Add("end");
            // Starts the same line from inside its own end. The third end starts nothing, so a
            // total of 3 shows that no end was lost or told twice.
            if (told.Count < 3) All.Start(line!, 0, 10, 0);
        }, default, new(100, 0, 0, 0), label);
        line.SetDefault(true);
        All.Start(line, 0, 10, 0);
        Run(200);
        Assert.Equal(3, told.Count);
    }

    [Fact]
    public void OneThatFailsCostsNeitherTheOthersNorTheFrame()
    {
        var (bad, good) = (at.Make<Label>(), at.Make<Label>());
        // One fails just before its end and the next in its callback; the good one is created
        // last, so it would suffer if an error broke the round.
        All.CreateLineAnimation(null, bad, default, new(1, 1, 1, 1), 0, 1, 0).Screenplay!.OnWillFinish = () => throw new InvalidOperationException();
        TimeStayAnimation.StartAnim(bad, 0.1f, () => throw new InvalidOperationException());
        All.CreateLineAnimation(() => told.Add("end"), good, default, new(1, 1, 1, 1), 0, 1, 0);
        Run(200);
        Assert.Equal(["end"], told);
    }

    [Fact]
    public void ANodeTellsItsEndOnceEvenToOneWhoFails()
    {
        var nodes = new GUIAnimation();
        nodes.AddDelayAnimation(null, 1, _ =>
        {
            told.Add("bad");
            throw new InvalidOperationException();
        }, null);
        nodes.AddDelayAnimation(null, 1, _ => told.Add("good"), null);
        // The error reaches the caller, but the node counts as told: later updates bring the good
        // one and do not repeat the bad one.
        Assert.Throws<InvalidOperationException>(() => nodes.Update(1));
        nodes.Update(1);
        nodes.Update(1);
        Assert.Equal(["bad", "good"], told);
    }

    [Fact]
    public void NodesRunSideBySide()
    {
        var (control, nodes) = (at.Make<Label>(), new GUIAnimation());
        nodes.AddMoveAnimation(control, 2, x => told.Add($"{x}"), "moved", new(100, 0), new(200, 80));
        // Lasts no time, yet shows its first alpha of 0 until the first update takes it to 0.5.
        nodes.AddAlphaAnimation(control, 0, null, null, 0, 0.5f);
        nodes.AddDelayAnimation(null, 2, x =>
        {
            told.Add($"{x}");
            // Adds a node while the nodes are being gone through; it begins with the next update,
            // half a second later.
            nodes.AddDelayAnimation(null, 0.5f, _ => told.Add("next"), null);
        }, "waited");
        Assert.Equal((100, 0), (control.rect.X, control.alpha));
        foreach (var x in (float[])[125, 150, 175, 200])
        {
            // Checked before each of the four updates, so both ends must come with the fourth, at
            // 2 seconds.
            Assert.Empty(told);
            nodes.Update(0.5f);
            Assert.Equal((x, 0.5f), (control.rect.X, control.alpha));
        }
        Assert.Equal(["moved", "waited"], told);
        nodes.Update(0.5f);
        // Clearing from a callback must also stop the node behind it, which is due in the same
        // update.
        nodes.AddDelayAnimation(null, 1, _ => nodes.Clear(), null);
        nodes.AddDelayAnimation(null, 1, _ => told.Add("never"), null);
        nodes.Update(1);
        nodes.Update(1);
        Assert.Equal(["moved", "waited", "next"], told);
    }

    [Theory]
    [InlineData("FromPrefab?path=curves/blink&x=1", 0.5f)]
    [InlineData("FromPrefab?x&path=curves/blink", 0.5f)]
    [InlineData("FromPrefab", null)]
    [InlineData("FromPrefab?path=parts/Toast", null)]
    [InlineData("FromPrefab?path=curves/nowhere", null)]
    [InlineData("FromElsewhere?path=curves/blink", null)]
    public void ACurveIsFoundByItsText(string text, float? half)
    {
        using var test = new TestStage();
        ContentObjects.Prepare(test.Stage, _ => null);
        // The curve rises from 0 at 0 to 1 at 1, so it is 0.5 at 0.5; the duration does not
        // stretch it.
        test.Files.Put("Prefabs/curves/blink.xml", "<object><FromPrefabACGenerator><acInfo curve=\"0 0; 1 1; 2 0\" duration=\"2\"/></FromPrefabACGenerator></object>"u8.ToArray());
        Assert.Equal(half, AnimationCurveGeneratorFactory.GetGenerator(text)?.Generate().curve!.Evaluate(0.5f));
    }
}
