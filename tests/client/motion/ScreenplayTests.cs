/*
 * Steps screenplays, which move a value data.S from a start s with a speed v and an acceleration
 * a, and checks the value, the state and the callbacks. Heard hooks up the three callbacks and
 * notes the frame of each in told; Run moves the stage's clock and then updates the play. A single
 * play goes from Acc or a similar running state to None, while a composed one hands its children
 * on in the order in which they were added.
 */
namespace Highmarch.Client.Tests;

public sealed class ScreenplayTests : IDisposable
{
    private readonly TestStage at = new();
    private readonly List<string> told = [];

    public void Dispose() => at.Dispose();

    /// <summary>The frame and what was told in it.</summary>
    private T Heard<T>(T play, string name = "") where T : IScreenplay
    {
        play.OnWillFinish = () => Tell("will");
        play.OnFinish = () => Tell("finish");
        play.OnPlayFinish = _ => Tell("played");
        return play;

        void Tell(string what) => told.Add($"{name}{what}@{at.Stage.Clock.Frame}");
    }

    private void Run(IScreenplay play, int frames, float seconds = 0.02f)
    {
        for (var i = 0; i < frames; i++)
        {
            // Update takes no time as an argument, so the clock has to move first for the play to
            // see the new frame.
            at.Stage.Step(seconds);
            play.Update();
        }
    }

    // Frames of 0.02 s; the last columns are the values after so many frames.
    [Theory]
    [InlineData("ArcIn", 0, 2, 0, "10 0.4, 20 0.8, 26 1, 40 1", "will@27 finish@28 played@28")]
    [InlineData("ArcOut", 0, 1.8, -1.35, "20 0.6066, 40 0.9972, 41 1, 60 1", "will@43 finish@44 played@44")]
    [InlineData("Flash", 0, 0, MathF.PI, "25 1, 51 -0.0628, 80 0", "will@52 finish@53 played@53")]
    [InlineData("Enter", 0, 0, 0, "4 0.6192, 20 1", "will@8 finish@9 played@9")]
    [InlineData("Disappear", 0, 0, 0, "9 -0.368, 60 1", "will@26 finish@27 played@27")]
    public void AValueRunsToItsEnd(string name, float s, float v, float a, string values, string ends)
    {
        // The type is looked up by its full name, so each row's first word must match a class
        // exactly; an unknown one makes CreateInstance throw.
        var play = Heard((IScreenplay)Activator.CreateInstance(typeof(IScreenplay).Assembly.GetType($"Highmarch.Client.{name}Screenplay")!)!);
        play.Begin(s, v, a);
        foreach (var value in values.Split(", "))
        {
            var parts = value.Split(' ');
            Run(play, int.Parse(parts[0]) - (int)at.Stage.Clock.Frame);
            // Speed changes before place in each frame. For ArcOut after 20 frames that is 1.8 ·
            // 0.4 - 1.35 · 0.0004 · 210 = 0.6066. Flash gives the sine of a · t, so 25 frames,
            // half a second at π, reach 1.
            Assert.Equal(float.Parse(parts[1]), play.data.S, 0.001f);
        }
        // In all five rows "will" comes one frame before the end, and "finish" precedes "played"
        // in the same frame.
        Assert.Equal(ends, string.Join(' ', told));
    }

    [Fact]
    public void ASequencePlaysOneAfterTheOther()
    {
        var all = Heard(new IComposedScreenplay(null), "all ");
        var (first, flash) = (Heard(new ArcInScreenplay(), "first "), new FlashScreenplay());
        // The same flash is added twice, so it has to be restarted for its second turn with the
        // third set of values.
        foreach (var play in (IScreenplay[])[first, flash, flash]) all.Add(play);
        all.Begin([0, 0, 0], [10, 0, 0], [0, MathF.PI * 4, MathF.PI * 8]);
        Run(all, 200, 0.01f);
        // The whole tells "played" before "finish", the other way round from a single play, and
        // has no "will". The flash is silent because nobody listens to it.
        Assert.Equal("first will first finish first played all played all finish", string.Join(' ', told.Select(line => line.Split('@')[0])));
        Assert.Equal(flash.data, all.data);

        told.Clear();
        all.Begin(0, 0, MathF.PI, true);              // the first one, again and again
        first.OnFinish = null;
        all.Begin(0, 10, 0);
        Run(all, 200, 0.01f);
        // In 2 s the first play, at a speed of 10, could end many times over, yet the whole must
        // not report an end while it repeats.
        Assert.DoesNotContain(told, line => line.StartsWith("all", StringComparison.Ordinal));
        all.Clear();
        Run(all, 1);
        Assert.Equal(IScreenplay.State.None, all.GetState());
    }

    [Fact]
    public void AHaltOfTheGameSendsNothingAway()
    {
        var play = Heard(new ArcOutScreenplay());
        play.Begin(0, 1.8f, -1.35f);
        Run(play, 10);
        var before = play.data.S;
        // One frame of 1.5 s. Taken as it is, it would turn the speed from 1.53 to about -0.5 and
        // throw the value back below 0; it must neither fall nor pass 1.
        Run(play, 1, 1.5f);
        Assert.InRange(play.data.S, before, 1);
        Run(play, 60);
        Assert.Equal((1, IScreenplay.State.None), (play.data.S, play.GetState()));
        play.Begin(0, -0.5f, 1.35f);        // also one that begins backwards comes
        Run(play, 200);
        Assert.Equal((1, IScreenplay.State.None), (play.data.S, play.GetState()));
    }

    [Fact]
    public void ALastingOneSpeedsUpUntilItIsStopped()
    {
        var play = Heard(new LastingScreenplay());
        play.Begin(0, 0, 0);
        Run(play, 51);
        Assert.Equal((1700, 1651, IScreenplay.State.Acc), (play.data.V, MathF.Round(play.data.S), play.GetState()));
        // An end forced from outside skips "will" and tells the other two in the next update.
        play.SetState(IScreenplay.State.Finish);
        Run(play, 10);
        Assert.Equal("finish@52 played@52", string.Join(' ', told));
        // That update still moves the value by 1700 · 0.02 = 34, from 1651 to 1685, before the
        // speed becomes 0.
        Assert.Equal((0, 1685, IScreenplay.State.None), (play.data.V, MathF.Round(play.data.S), play.GetState()));
    }

    [Fact]
    public void ATrembleSettlesAndStopsWhenTold()
    {
        var play = new ArcTrembleScreenplay();
        play.Begin(0, 0, 0);
        var most = 0f;
        for (var i = 0; i < 20; i++)
        {
            Run(play, 1);
            most = Math.Max(most, MathF.Abs(play.data.S));
        }
        Assert.InRange(most, 0.01f, 0.112f);       // by chance it grows a little before it settles
        Run(play, 600);
        Assert.InRange(MathF.Abs(play.data.S), 0, 0.005f);
        // However small the tremble has become, it doesn't end by itself; only "stop" brings it to
        // None.
        Assert.Equal(IScreenplay.State.Acc, play.GetState());
        play.SetValue("stop", null);
        Run(play, 5);
        Assert.Equal(IScreenplay.State.None, play.GetState());
    }
}
