/*
 * Plays animated labels, clips and colour flashes for a fixed number of frames and compares
 * sampled alpha, position, picture or colour with expected sequences. Most label tests go through
 * Watch, which updates the animation manager before the label and then takes one sample per frame.
 * The glow and the text flashes are no labels themselves, so their tests update them by hand
 * inside at.Frames. Samples come from the widget or from the painter's recorded calls, and both
 * live on the one stage that Dispose ends after the test.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class LabelMotionTests : IDisposable
{
    private readonly WidgetStage at = new();

    public void Dispose() => at.Dispose();

    /// <summary>Runs frames in which the widget is updated and drawn, and asks for something after each.</summary>
    private List<T> Watch<T>(Label label, int frames, float seconds, Func<T> ask)
    {
        // Index i holds the answer after i + 1 frames. A second Watch on the same label goes on
        // from where the first one stopped, since nothing is reset here.
        var seen = new List<T>();
        at.Draw = label.Draw;
        at.Frames(frames, seconds, () =>
        {
            GUIAnimationManager.Instance.Update();
            label.Update();
            seen.Add(ask());
        });
        return seen;
    }

    [Fact]
    public void ALabelFlashesAsOftenAsTold()
    {
        var label = at.Make<FlashLabel>();
        label.Init();
        var ends = 0;
        label.Screenplay!.OnPlayFinish = _ => ends++;
        // Three starts follow each other with no frame between them. Only the last may count: one
        // end, three rises, a peak of 1 and a rest near 0.2.
        label.Begin(1.2f, 0, 1);
        label.Begin();
        label.Begin(0.2f, 1, 3);
        var seen = Watch(label, 400, 0.01f, () => label.alpha);
        Assert.Equal(1, ends);
        // Pairs each frame with the next and counts the upward crossings of 0.6, the middle
        // between 0.2 and 1, so a flash counts once however many frames it stays bright.
        Assert.Equal(3, seen.Zip(seen.Skip(1)).Count(two => two.First < 0.6f && two.Second >= 0.6f));
        Assert.Equal(1, seen.Max(), 0.001f);
        Assert.Equal(0.2f, seen[^1], 0.1f);
    }

    [Fact]
    public void ALightFlashesTwiceThenFadesSlowly()
    {
        var label = at.Make<FlickerLabel>();
        label.flickerType = FlickerLabel.FLICKER_TYPE.QUICK_TWICE;
        label.Init();
        var seen = Watch(label, 400, 0.05f, () => at.Painter.Calls.Last(c => c.Kind == "picture").Color.A);
        // Turns seconds into a sample: at 20 frames a second, 0.5 s is the tenth frame, index 9,
        // and 14 s is index 279.
        string At(params float[] seconds) => string.Join(' ', seconds.Select(s => seen[(int)(s * 20) - 1].ToString("0.0", System.Globalization.CultureInfo.InvariantCulture)));
        Assert.Equal("0.5 1.0 0.0 1.0 0.5 0.0 1.0", At(0.5f, 1, 2, 3, 8, 13, 14));
        // The fading alpha must not stay behind in the shared GUI colour, or it would tint
        // whatever is drawn next.
        Assert.Equal(Color.White, at.Gui.Color);
    }

    [Fact]
    public void ATextRisesAndIsGone()
    {
        var label = at.Make<FloatingLabel>(new(10, 300, 100, 30), "+5");
        label.BackRect = label.rect;
        var ends = new List<bool>();
        // Records the visibility at the moment of the call. The single false expected below means
        // that the label is already hidden when OnFinish runs.
        label.OnFinish = it => ends.Add(it.isVisible());
        label.Init();
        Assert.False(label.isVisible());
        label.Begin();
        Watch(label, 30, 0.02f, () => 0);
        Assert.Equal((true, 1f), (label.isVisible(), label.alpha));
        Assert.InRange(label.rect.Y, 201, 299);
        Watch(label, 30, 0.02f, () => 0);
        Assert.Equal((200f, false), (label.rect.Y, Assert.Single(ends)));
        // A new start must undo the first run: visible again, and back at 300 instead of rising on
        // from 200.
        label.Begin();
        Assert.Equal((true, 300f), (label.isVisible(), label.rect.Y));
    }

    [Theory]
    [InlineData(2, "-1 0 1 2 3 0 1 2 3", 2)]
    [InlineData(0, "-1 0 1 2 3 0 1 2 3 0 1 2", 2)]
    public void PicturesRunThrough(int repeats, string seen, int ends)
    {
        var label = at.Make<AnimationLabel>();
        label.aniRepeatNum = repeats;
        var over = 0;
        label.OnAnimationOver = () => over++;
        label.Init("ani", 4);
        var pictures = Watch(label, 24, 0.0501f, () =>
        {
            // Keeps what follows "ani" in the picture's name, so a name ending in "ani-1" gives
            // "-1". A frame that draws no picture gives an empty text.
            var name = at.Painter.Calls.LastOrDefault(c => c.Kind == "picture")?.Text ?? "";
            // Without this a label that has stopped drawing would seem to show its last picture
            // for ever.
            at.Painter.Calls.Clear();
            return name.Length == 0 ? "" : name[(name.IndexOf("ani", StringComparison.Ordinal) + 3)..];
        });
        // Two frames last 0.1002 s, about one picture, so every second sample is kept: 12 of 24.
        // With two repeats the last ones are empty and Trim removes their spaces; with 0 the
        // pictures go on, though the end of a run has been told twice by then.
        Assert.Equal((seen, ends), (string.Join(' ', pictures.Where((_, i) => i % 2 == 0)).Trim(), over));
        label.Stop();
        label.Start();
        Assert.Contains("0", Watch(label, 3, 0.1001f, () => at.Painter.Calls.LastOrDefault(c => c.Kind == "picture")?.Text[^1..] ?? ""));
    }

    [Fact]
    public void ALabelFollowsItsObject()
    {
        var label = at.Make<AnimLabel>(new(0, 0, 100, 50));
        (label.useAnimation, label.alphaEnable) = (true, true);
        label.Object.Add<ClipPlayer>().Clips.Add(new()
        {
            Name = "drift",
            Tracks = { new() { Kind = MotionKind.Move, Ease = MotionEase.Linear, Keys = MotionKeys.Parse("0 0,0,1; 1 100,20,0") } },
        });
        label.Init();
        label.Object.Get<ClipPlayer>()!.Play("drift");
        // 25 frames of 0.02 s are half of the one-second track, so x is 50, y is 10 and the third
        // number, which becomes the label's alpha, is 0.5.
        at.Frames(25, 0.02f);
        label.Draw();
        Assert.Equal((50f, 10f, 0.5f), (MathF.Round(label.rect.X), MathF.Round(label.rect.Y), MathF.Round(label.alpha, 2)));
    }

    [Fact]
    public void ClipsBeginAnywhereButTogether()
    {
        var top = new SceneObject("top") { Active = false };
        for (var i = 0; i < 3; i++)
        {
            var flag = new SceneObject("flag" + i);
            flag.Attach(top, Keep.Local);
            var player = flag.Add<ClipPlayer>();
            player.Start = "Take 001";
            // The track covers 100 units in 100 s, so a flag's x tells the clip's time in seconds.
            player.Clips.Add(new() { Name = "Take 001", Loop = true,
                Tracks = { new() { Kind = MotionKind.Move, Ease = MotionEase.Linear, Keys = MotionKeys.Parse("0 0,0,0; 100 100,0,0") } } });
        }
        top.Add<StartingTimeDistuber>();
        var seen = new HashSet<float>();
        for (var i = 0; i < 4; i++)
        {
            top.Active = true;
            at.Frames(2, 0.02f);
            // Single over the distinct positions demands that the three flags agree within one
            // activation. The set then has to grow by one each time; clips that began at zero
            // would leave it with one entry.
            seen.Add(Assert.Single(top.Children.Select(flag => flag.LocalPosition.X).Distinct()));
            top.Active = false;
        }
        Assert.Equal(4, seen.Count);
    }

    [Fact]
    public void AGlowIsSeenForAThirdOfItsCircle()
    {
        var glow = new FlashSqare();
        glow.Play("button_icon_quests_Bright", TextureType.BUTTON, MathF.PI);
        var seen = new List<string>();
        // At π a second a frame of 1/12 s turns 15 degrees, and 24 frames make one circle. The
        // seven visible values follow sin(k · 22.5°), a half wave of eight frames or 120 degrees.
        at.Frames(24, 1 / 12f, () =>
        {
            glow.Update();
            seen.AddRange(at
                .Calls(() => glow.Draw(new(5, 5, 10, 10)))
                .Where(c => c.Color.A > 0.01f)
                .Select(c => c.Color.A.ToString("0.0", System.Globalization.CultureInfo.InvariantCulture)));
        });
        Assert.Equal("0.4 0.7 0.9 1.0 0.9 0.7 0.4", string.Join(' ', seen));
        // A picture that isn't found makes Draw return -1.
        glow.Play("none", TextureType.BUTTON, 1);
        Assert.Equal(-1, glow.Draw(default));
    }

    [Fact]
    public void TextsSweepBetweenTwoColours()
    {
        var (flashes, one, two) = (new FlashAnimation(), at.Make<Label>(), at.Make<Label>());
        flashes.StartFlash(one, Color.Black, Color.White, 2, -1);
        flashes.StartFlash(two, Color.Black, Color.Red, 2, 3);
        // The red channel serves both labels, because it is 0 in black and full in white as well
        // as in red.
        string Of(Label label) => (label.mystyle.Normal.TextColor.R).ToString("0.0", System.Globalization.CultureInfo.InvariantCulture);
        var seen = new List<string>();
        at.Frames(80, 0.0501f, () =>
        {
            flashes.Update();
            seen.Add(Of(one));
        });
        // The first update shows the starting colour. Ten more frames, half a second, lead to the
        // other one, so the 2 means two sweeps a second.
        Assert.Equal("0.0 0.5 1.0 0.5 0.0", string.Join(' ', new[] { 0, 5, 10, 15, 20 }.Select(i => seen[i])));
        Assert.Equal("0.1", Of(two));                 // three seconds are over: it keeps the colour of the last update
        flashes.StopFlash(one);
        Assert.Equal("0.0", Of(one));
        // After a stop the same label can start anew, and its first update shows the new first
        // colour.
        flashes.StartFlash(one, Color.White, Color.Black, 2, -1);
        at.Frames(1, 0.05f, flashes.Update);
        Assert.Equal("1.0", Of(one));
    }
}
