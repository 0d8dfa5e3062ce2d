/*
 * Drives sliders, progress bars, star ratings and picture numbers on a bare stage, and checks
 * their values, callbacks and drawn areas. A test makes a widget with the stage, hands its drawing
 * to at.Draw and plays a pointer track, or paints it directly and reads the recorded calls. The
 * sliders' callbacks write into the shared list heard, so its order shows which was called first.
 * The bars come from Bar, which gives them one size and lets the test attach their parts.
 */
namespace Highmarch.Client.Tests;

public sealed class BarTests : IDisposable
{
    private readonly WidgetStage at = new();
    private readonly List<string> heard = [];

    public void Dispose() => at.Dispose();

    // The track is 200 long, its thumb 100: half of a step for each unit of the way.
    private T Slider<T>() where T : Slider, new()
    {
        var slider = at.Make<T>(new(100, 100, 200, 20));
        slider.toLimitFunc = v => heard.Add($"limit {v}");
        slider.valueChangedFunc = v => heard.Add($"{v}");
        at.Draw = slider.Draw;
        return slider;
    }

    /// <summary>
    /// Init(50) puts the slider at its maximum, so the thumb covers 200 to 300 and is pressed at
    /// its centre, 250. Dragging to 200 moves it 50 of the 100 units of its way, which leaves 25;
    /// dragging to 230 leaves 40. In the rows that stray to a height of 200, the move that leaves
    /// the track still counts, and only the next one out there is ignored.
    /// </summary>
    [Theory]
    [InlineData("down 250,110 drag 200,110 up 200,110", 25, "25")]
    [InlineData("down 250,110 drag 100,110 drag 600,110 up 600,110", 50, "0 50")]    // a quick pull beyond the end
    [InlineData("down 250,110 drag 230,200 drag 100,200 up 100,200", 40, "40")]  // too far from it: it waits there
    [InlineData("down 250,110 drag 230,200 drag 200,110 up 200,110", 25, "40 25")]     // and goes on when the mouse is back
    [InlineData("down 250,110 drag 230,200 up 230,200 drag 200,110", 40, "40")]  // unless it was let go
    [InlineData("down 250,110 drag 230,145 up 230,145", 40, "40")]               // a little below it
    [InlineData("down 250,300 drag 200,110 up 200,110", 50, "")]                 // began elsewhere
    [InlineData("down 110,110 up 110,110", 0, "0")]                              // on the track: the thumb jumps there
    public void AnAmountIsDragged(string track, int value, string told)
    {
        var slider = Slider<Slider>();
        slider.Init(50);
        at.Pointer.Play("frame " + track);
        Assert.Equal((value, told), (slider.GetCurValue(), string.Join(' ', heard)));
    }

    /// <summary>What was typed before the drag holds no more.</summary>
    [Fact]
    public void TheFieldBesideItShowsWhatIsDragged()
    {
        var slider = Slider<Slider>();
        slider.Init(50);
        var field = at.Make<InputText>(new(100, 200, 300, 50));
        field.Init();
        field.inputDoneFunc = text =>
        {
            slider.SetCurValue(_Global.INT64(text));
            return text;
        };
        slider.valueChangedFunc = value => field.txt = _Global.ToString(value);
        // Added to the slider's drawing, not put in its place, so both widgets see the same
        // events.
        at.Draw += field.Draw;
        at.Pointer.Play("click 150,220 frames 60 type 20 frame down 250,110 frame drag 200,110 frame up 200,110 frames 5");
        Assert.Equal((_Global.ToString(slider.GetCurValue()), null), (field.txt, InputText.GetActiveTarget()));
        // The check above would also hold if slider and field both still stood at 20, so this one
        // proves that the drag got through.
        Assert.NotEqual("20", field.txt);
    }

    [Fact]
    public void ADragStopsAtTheLimit()
    {
        var slider = Slider<Slider>();
        slider.Init(50);
        slider.SetLimitValue(-20);
        // The negative argument is counted from the value the slider has at the call: 50 - 20 =
        // 30.
        Assert.Equal(30, slider.GetLimitValue());
        slider.SetCurValue(0);
        at.Pointer.Play("down 150,110 drag 230,110 up 230,110");
        // The drag of 80 units would give 40 and is cut to 30. The limit callback comes before the
        // one for the value, and setting 0 from code was not told at all.
        Assert.Equal((30, "limit 30 30"), (slider.GetCurValue(), string.Join(' ', heard)));
        slider.SetCurValue(0);
        // Counted from 0 this falls far below the range, and such a limit no longer holds the
        // drag: the same track now reaches 40.
        slider.SetLimitValue(-999);
        at.Pointer.Play("down 150,110 drag 230,110 up 230,110");
        Assert.Equal(40, slider.GetCurValue());
        slider.SetLimitValue(-45);
        // The slider stands at 40 by now, and 40 - 45 ends at 0 and not at -5.
        Assert.Equal(0, slider.GetLimitValue());
    }

    [Fact]
    public void ADragGoesOnBeyondTheRowThatItBeganIn()
    {
        var slider = Slider<Slider>();
        slider.rect.Y = 10;
        slider.Init(50);
        at.Draw = () =>
        {
            // The group reaches from 90 to 130 and puts the slider at its usual height of 100, so
            // the drag to 140 leaves the group but must still count.
            at.Gui.BeginGroup(new(0, 90, 640, 40));
            slider.Draw();
            at.Gui.EndGroup();
        };
        at.Pointer.Play("down 250,110 drag 200,140 up 200,140");
        Assert.Equal(25, slider.GetCurValue());
    }

    [Fact]
    public void APressEndsAlsoWhereItsReleasePassedUnseen()
    {
        var slider = Slider<Slider>();
        slider.onMouseFunc = down => heard.Add(down ? "down" : "up");
        slider.Init(50);
        at.Pointer.Play("down 250,110");
        at.Draw = () =>
        {
            // Drawn only when painting, the slider gets neither the drag nor the release, and has
            // to find out by itself that the button is up.
            if (UIObject.IsPaint()) slider.Draw();   // its list moves
        };
        at.Pointer.Play("drag 250,112 up 250,112 frame");
        Assert.Equal(["down", "up"], heard);
    }

    [Theory]
    [InlineData(5, 50, 0, 5)]
    [InlineData(5, 50, 90, 50)]
    [InlineData(1, 0, 1, 0)]      // nothing to choose from
    public void AnAmountKeepsToItsRange(long min, long max, long set, long kept)
    {
        var slider = Slider<Slider>();
        slider.Init(min, max);
        slider.SetCurValue(set);
        // A value outside the range is brought back by the time a frame is drawn, and that
        // correction is told once. With a minimum of 1 above a maximum of 0, the maximum wins.
        at.Pointer.Play("frame");
        Assert.Equal((kept, $"{kept}"), (slider.GetCurValue(), string.Join(' ', heard)));
    }

    [Fact]
    public void BigAmountsStayExact()
    {
        var slider = Slider<Slider>();
        slider.Init(long.MaxValue - 1);
        // This is 2^53 + 1, the first whole number that a double cannot hold, so a detour through
        // floating point would change it and be noticed here.
        slider.SetCurValue(9_007_199_254_740_993);
        at.Pointer.Play("frames 3");
        Assert.Equal((9_007_199_254_740_993, 0), (slider.GetCurValue(), heard.Count));
    }

    [Fact]
    public void SmallRangesMoveSmoothlyAndSnap()
    {
        var slider = Slider<SliderEx>();
        slider.valueChangedFuncEx = v => heard.Add($"{v}");
        slider.Init(3);
        Assert.Equal(3, slider.GetCurValue());
        at.Pointer.Play("down 250,110 drag 200,110");
        // Half of the way is 1.5 of 3: the callback already tells the rounded 2 while GetCurValue
        // still gives 1. Only the release snaps the value itself to 2, and tells it again.
        Assert.Equal((1, "2"), (slider.GetCurValue(), string.Join(' ', heard)));
        at.Pointer.Play("up 200,110");
        Assert.Equal((2, "2 2"), (slider.GetCurValue(), string.Join(' ', heard)));
        slider.Init(11);
        Assert.Equal(11, slider.MaxValue);
    }

    private T Bar<T>(Action<T> fill) where T : UIObject, new()
    {
        var bar = at.Make<T>(new(0, 0, 220, 20));
        fill(bar);
        return bar;
    }

    [Theory]
    [InlineData(50, 100, 100)]
    [InlineData(150, 100, 200)]
    [InlineData(0, 0, 0)]
    [InlineData(0, 100, 0)]
    [InlineData(1, 1000, 8)]   // no thin line that stands out of the bar's round end
    public void APartIsFilled(float value, float max, float wide)
    {
        // The border leaves 220 - 10 - 10 = 200 units to fill, starting at 10, and a height of 16.
        // Thus 50 of 100 fills 100, 150 of 100 stops at 200, and 0 of 0 fills nothing. 1 of 1000
        // would be 0.2 wide and is raised to 8.
        var bar = Bar<PercentBar>(b => (b.thumb, b.border) = (at.Make<Label>(), new(10, 10, 2, 2)));
        bar.Init(value, max);
        Assert.Equal(new(10, 2, wide, 16), bar.thumb.rect);
    }

    [Fact]
    public void ABarShinesWhileItGrows()
    {
        var bar = Bar<PercentBar>(b => b.thumb = at.Make<Label>());
        bar.Init(20, 100, true);
        bar.updateWithAnimation(80);
        // A plain update must not disturb the running animation: the bar still ends at 80, not at
        // 50.
        bar.update(50);
        var states = new List<PercentBarState>();
        at.Frames(200, 0.02f, () =>
        {
            bar.Update();
            if (states.Count == 0 || states[^1] != bar.GetCurstate()) states.Add(bar.GetCurstate());
            // While the first state lasts, the bar only begins to shine and its value has to stay
            // where it was.
            if (states.Count == 1) Assert.Equal(20, bar.curValue);
        });
        Assert.Equal([PercentBarState.FADE_IN, PercentBarState.SLIDE_WITH_ANIMATION, PercentBarState.FADE_OUT, PercentBarState.STOP], states);
        // Without a border the whole 220 can be filled, and 80 of 100 makes 176.
        Assert.Equal((80, 176), (bar.curValue, bar.thumb.rect.Width));
    }

    [Theory]
    [InlineData(30, 1000, 2000, 70, false)]
    [InlineData(30, 1000, 900, 100, true)]    // the job's end has passed
    [InlineData(0, 1000, 2000, 100, true)]
    [InlineData(300, 1000, 900, 0, false)]
    public void AJobsBarKnowsWhenItIsDone(float remaining, long now, long end, float value, bool finished)
    {
        GameMain.unixtime = now;
        var bar = Bar<ProgressBar>(b => b.thumb = at.Make<Label>());
        bar.Init(new Job { End = end }, 0, 100);
        // The value is the maximum less what remains, so 30 gives 70, and 300 stops at 0. A job
        // whose end has passed counts as done with 30 remaining, but not with 300, more than the
        // whole range.
        bar.SetRemainingValue(remaining);
        Assert.Equal((value, finished), (bar.GetCurValue(), bar.IsFinished()));
    }

    [Fact]
    public void ACountStandsOnItsBar()
    {
        var bar = Bar<ProgressBarWithBg>(b => (b.thumb, b.topTips) = (at.Make<Label>(), at.Make<Label>(new(0, 0, 220, 20))));
        bar.thumb.mystyle.Normal.Background = new NamedPicture("fill", 10, 10);
        bar.Init();
        bar.SetBg("board", TextureType.DECORATION);
        bar.backImage.rect = new(0, 0, 220, 20);
        bar.SetValue(3, 10);
        // The order is that of painting: the board lies below, then the fill, 3/10 of 220 = 66
        // wide, and the count comes on top.
        Assert.Equal(["picture 0,0,220,20 board", "picture 0,0,66,20 fill", "picture 0,0,220,20 face", "text 0,0,220,20 3/10"], at.Paint(bar.Draw));
        bar.Init(null, 5, 5);
        // With no job and both bounds at 5, the value stands at 4, one below them, so an empty
        // range does not pass for a finished one.
        Assert.Equal((4, false), (bar.GetCurValue(), bar.IsFinished()));
    }

    [Theory]
    [InlineData(1, "70,0 89,0 108,0")]
    [InlineData(0, "45,0 64,0 83,0")]
    public void StarsFollowTheirCaptionOrStandInTheMiddle(int position, string places)
    {
        var stars = at.Make<StarRating>(new(0, 0, 200, 20));
        (stars.image, stars.starWidth, stars.starHeight, stars.imgPos) = (new NamedPicture("star", 10, 10), 20, 20, position);
        stars.title = at.Make<Label>(new(0, 0, 100, 20));
        (stars.Text, stars.Rate) = ("Tier", 3);
        // The stars start 19 apart, one less than their width of 20, and the first one's place
        // depends on imgPos.
        Assert.Equal(places, string.Join(' ', at.Calls(stars.Draw).Where(c => c.Text == "star").Select(c => $"{c.Area.X},{c.Area.Y}")));
    }

    [Theory]
    [InlineData(405, "g4 g0 g5")]
    [InlineData(0, "g0")]
    [InlineData(16777217, "g1 g6 g7 g7 g7 g2 g1 g7")]
    public void ANumberIsPutTogetherFromPictures(int number, string digits)
    {
        var numbers = at.Make<ArtNums>(new(0, 0, 1, 50));
        numbers.numClone = at.Make<Label>();
        numbers.SetNums(123);
        // The second call has to replace the three digits of the first, not add to them: 0 leaves
        // a single picture. 16777217 is 2^24 + 1, which a float cannot hold.
        numbers.SetNums(number);
        Assert.Equal(digits.Split(' ').Length * 100, numbers.rect.Width);
        numbers.rect.Width = 1000;
        // Sorted from left to right, so the check does not depend on the order in which the digits
        // are painted.
        Assert.Equal(digits, string.Join(' ', at.Calls(numbers.Draw).Where(c => c.Kind == "picture").OrderBy(c => c.Area.X).Select(c => c.Text)));
    }

    private sealed class Job : BaseVO
    {
        public long End;
        public override long GetDestinationUnixTime() => End;
    }
}
