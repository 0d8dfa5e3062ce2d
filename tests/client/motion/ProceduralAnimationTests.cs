/*
 * Runs the procedural animations that attach themselves to a label through a static StartAnim, and
 * checks the label's state along with the time at which callbacks come. Run moves the stage in
 * steps of 0.01 s and updates the shared GUIAnimationManager in each, which is what advances them.
 * Tell makes callbacks that write a word and the clock's time into told, so one string comparison
 * covers both order and timing. Callbacks named "never" belong to animations that must not report
 * an end.
 */
using System.Numerics;

namespace Highmarch.Client.Tests;

public sealed class ProceduralAnimationTests : IDisposable
{
    private readonly WidgetStage at = new();
    private readonly List<string> told = [];

    public void Dispose() => at.Dispose();

    /// <summary>
    /// Rounding comes before the cast because the cast cuts off: a product just below a whole
    /// number would lose a frame.
    /// </summary>
    private void Run(float seconds) => at.Frames((int)MathF.Round(seconds * 100), 0.01f, GUIAnimationManager.Instance.Update);

    /// <summary>
    /// The clock is read when the returned action runs, not when Tell is called.
    /// </summary>
    private Action Tell(string what) => () => told.Add($"{what}@{at.Stage.Clock.Now:0.0}");

    [Fact]
    public void AToastGrowsStaysAndGoes()
    {
        var toast = at.Make<Label>(new(100, 100, 200, 40));
        // The number given is twice the time it takes here: 1.2 has grown after 0.6 s, and the
        // stay of 1 that starts then is over 0.5 s later, at 1.1.
        BothwayExtendAnim.StartAnim(toast, BothwayExtendAnim.ExtendStyle.UpDown, 1.2f, () =>
        {
            Tell("grown")();
            TimeStayAnimation.StartAnim(toast, 1, Tell("gone"));
        });
        Run(0.3f);
        // Half grown at 0.3 s, the toast has 20 of its 40 units of height and begins at 110, so
        // its middle stays at 120.
        Assert.Equal(new(100, 110, 200, 20), toast.rect with { Y = MathF.Round(toast.rect.Y), Height = MathF.Round(toast.rect.Height) });
        Run(1.2f);
        Assert.Equal(new(100, 100, 200, 40), toast.rect);
        Assert.Equal("grown@0.6 gone@1.1", string.Join(' ', told));
        // The stay removes itself from the object at its end, while the growing animation remains
        // attached.
        Assert.Null(toast.Object.Get<TimeStayAnimation>());
        Assert.NotNull(toast.Object.Get<BothwayExtendAnim>());

        foreach (var _ in (int[])[1, 2])              // asked for again before it has grown, it is no smaller
        {
            // The second start finds the toast only partly grown. Had it taken that rectangle for
            // the full size, the toast would end smaller than 200 by 40.
            BothwayExtendAnim.StartAnim(toast, BothwayExtendAnim.ExtendStyle.FourWay, 1.2f, null);
            Run(0.2f);
        }
        Run(1);
        Assert.Equal(new(100, 100, 200, 40), toast.rect);
    }

    [Fact]
    public void OneThatIsPlayedAgainFromItsEndGoesOn()
    {
        var label = at.Make<Label>();
        void Again()
        {
            Tell("end")();
            // The restart happens inside the animation's own end callback, so the clean-up of the
            // finished run must not take the new one with it. Tell has already added its line,
            // which makes the third end the last.
            if (told.Count < 3) TimeStayAnimation.StartAnim(label, 0.2f, Again);
        }
        TimeStayAnimation.StartAnim(label, 0.2f, Again);
        Run(2);
        Assert.Equal("end@0.1 end@0.2 end@0.3", string.Join(' ', told));
    }

    [Theory]
    [InlineData(0, 0, 100, 50, "0.1 40,20; 0.24 96,48; 0.31 20,10")]
    [InlineData(0, 100, 0, 0, "0.1 0,60; 0.24 0,4; 0.31 0,80")]
    [InlineData(7, 7, 7, 7, "0.1 7,7")]
    public void APointerMovesOverAndOver(float x, float y, float toX, float toY, string places)
    {
        var pointer = at.Make<Label>(new(0, 0, 20, 20));
        PositionAnimation.StartAnim(pointer, new(x, y), new(toX, toY), Tell("never"));
        foreach (var place in places.Split("; "))
        {
            var parts = place.Split(' ');
            // The times in the list count from the start, so only the difference to the clock is
            // run.
            Run(float.Parse(parts[0]) - (float)at.Stage.Clock.Now);
            var expected = parts[1].Split(',').Select(float.Parse).ToArray();
            // A pass takes 0.25 s: at 0.1 s the pointer's centre is 40 % along, at 0.31 s it is
            // early in the second pass. One frame covers (4, 2), about 4.5 units, so the tolerance
            // of 5 forgives one frame.
            Assert.InRange(Vector2.Distance(new(expected[0], expected[1]), pointer.rect.Center), 0, 5);
        }
        Assert.Empty(told);
    }

    [Fact]
    public void FramesPulseTogether()
    {
        var (early, late) = (at.Make<Label>(), at.Make<Label>());
        AlphaFlareAnim.StartAnim(early, -1, Tell("never")).UpperLimit = 0.8f;
        Run(0.3f);
        AlphaFlareAnim.StartAnim(late, 0.4f, Tell("end")).UpperLimit = 0.8f;
        Run(0.1f);
        // The late label started 0.3 s after the early one and still has the same alpha, so the
        // pulse doesn't count from each label's own start.
        Assert.Equal((0.4f, 0.4f), (MathF.Round(early.alpha, 2), MathF.Round(late.alpha, 2)));
        Run(0.6f);
        Assert.Equal(0.6f, early.alpha, 0.001f);
        Assert.Equal(["end@0.5"], told);
        AlphaFlareAnim.StopAnim(early, true);
        Assert.Null(early.Object.Get<AlphaFlareAnim>());
    }

    [Fact]
    public void ANumberComesNearAndTheEndIsTold()
    {
        var (label, values) = (at.Make<Label>(), new List<float>());
        AdvancedValueAnim.StartAnim(label, 0, 1, values.Add, Tell("end"));
        Run(2);
        Assert.Single(told);
        Assert.Equal(values.Order(), values);
        // Each value covers 4 % of the distance that is left, so the twentieth is 1 - 0.96^20,
        // about 0.558. Such a series never arrives, which is why the end is told slightly short of
        // 1.
        Assert.Equal(1 - MathF.Pow(0.96f, 20), values[19], 0.001f);
        Assert.InRange(values[^1], 0.99f, 0.9995f);
        values.Clear();
        // A distance of 0.0005 is close enough from the beginning: the end is told at once and no
        // value is handed out.
        AdvancedValueAnim.StartAnim(label, 1, 1.0005f, values.Add, Tell("end"));
        Run(0.02f);
        Assert.Equal((0, 2), (values.Count, told.Count));
    }

    [Fact]
    public void AFireBurnsPictureByPicture()
    {
        var (label, shown) = (at.Make<Label>(), new List<string>());
        (label.useTile, label.TileSprite) = (true, TextureMgr.Instance.IconSpt!);
        // This short form names no pictures, so on a fresh label it has nothing to play and
        // returns null. Further down it works, since the label has been given some by then.
        Assert.Null(TextureAnimation.StartAnim(label, true, null));
        TextureAnimation.StartAnim(label, true, "Fire", "gear", 3, null).timePerFrame = 0.15f;
        for (var i = 0; i < 5; i++)
        {
            // Each 0.16 s is a little more than one picture's 0.15 s, so every run advances by
            // one, and the third picture is followed by the first.
            Run(0.16f);
            shown.Add(label.TileName);
        }
        Assert.Equal("Fire_2 Fire_3 Fire_1 Fire_2 Fire_3", string.Join(' ', shown));
        TextureAnimation.StopAnim(label, false);
        Assert.False(label.isVisible());
        told.Clear();
        TextureAnimation.StartAnim(label, false, Tell("end"));
        Run(1);
        // The clock stood at 0.8 s; three pictures of 0.15 s end just past 1.25, written as 1.3.
        Assert.Equal(["end@1.3"], told);
    }

    [Theory]
    [InlineData(false, "20 0 -20 -40")]
    [InlineData(true, "20 0 -20 -40 -20 0 20 0 -20 -40")]
    public void AHammerSwingsInJerks(bool isLoop, string rests)
    {
        var hammer = at.Make<Label>(new(100, 100, 40, 80));
        var swing = HammerProceduralAnim.StartAnim(hammer, isLoop, Tell("never"));
        var seen = new List<int>();
        for (var i = 0; i < 150; i++)
        {
            var matrix = at.Calls(swing.Draw).Single(c => c.Kind == "picture").Matrix;
            // (120, 180) is the middle of the hammer's lower edge. The swing turns about it, so
            // the matrix has to leave that point where it is.
            Assert.InRange(Vector2.Distance(new(120, 180), Vector2.Transform(new(120, 180), matrix)), 0, 0.01f);
            var angle = (int)MathF.Round(float.RadiansToDegrees(MathF.Atan2(matrix.M12, matrix.M11)));
            // Keeps only multiples of 20 degrees and skips repeats. The default of -1 lets a 0
            // count even when it comes first.
            if (angle % 20 == 0 && angle != seen.LastOrDefault(-1)) seen.Add(angle);
            Run(0.01f);
        }
        Assert.StartsWith(rests, string.Join(' ', seen));
        Assert.Equal(isLoop, seen.Count > 4);
        Assert.Empty(told);
    }
}
