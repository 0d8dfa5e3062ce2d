/*
 * Runs the widget effects (turn, fade, scale, move, flip and their combinations) and compares what
 * they paint with short texts. A test gives an effect its label or an inner effect through init,
 * starts it, lets Run pass frames to updateEffect, and reads the picture through Seen. Seen only
 * draws and never moves time on, so it can be asked repeatedly between runs.
 */
using System.Numerics;
using Highmarch.Engine;
using static Highmarch.Client.EffectConstant;

namespace Highmarch.Client.Tests;

public sealed class EffectTests : IDisposable
{
    private readonly WidgetStage at = new();

    public void Dispose() => at.Dispose();

    /// <summary>
    /// At the default 0.01 seconds, 100 frames make one second.
    /// </summary>
    private void Run(BaseEffect effect, int frames, float seconds = 0.01f) => at.Frames(frames, seconds, effect.updateEffect);

    /// <summary>Where the effect paints its label's picture, and with which alpha.</summary>
    private string Seen(BaseEffect effect, Matrix3x2? matrix = null)
    {
        var calls = at.Calls(() =>
        {
            at.Gui.Matrix = matrix ?? Matrix3x2.Identity;
            effect.drawItems();
        });
        // Keeps the rectangle and adds the alpha only when it is clearly below 1. Pictures up to
        // 0.06 count as unseen, so an empty text means that nothing visible was painted.
        return string.Join("; ", calls
            .Where(c => c.Kind == "picture" && c.Color.A > 0.06f)
            .Select(c => c.ToString().Split(' ')[1] + (c.Color.A < 0.94f ? $" {c.Color.A:0.##}" : "")));
    }

    private Label Label(float x = 100, float y = 100, float width = 40, float height = 20) => at.Make<Label>(new(x, y, width, height));

    [Theory]
    [InlineData(Rotate.RotateDirection.CLOCKWISE, "11 33, 22 66, 130 0", "")]
    [InlineData(Rotate.RotateDirection.ANTI_CLOCKWISE, "11 -33, 22 -66", "")]
    [InlineData(Rotate.RotateDirection.CLOCKWISE, "11 43, 22 76, 33 100, 60 100", "10 90")]
    [InlineData(Rotate.RotateDirection.ANTI_CLOCKWISE, "11 -23, 33 -80, 60 -80", "10 90")]
    public void ATurnGoesBySteps(Rotate.RotateDirection direction, string angles, string range)
    {
        var rotate = new Rotate();
        var bounds = range == "" ? [0f, 0f] : range.Split(' ').Select(float.Parse).ToArray();
        // The last number is how far to turn, not where to: from 10 by 90 ends at 100 clockwise
        // and at -80 the other way.
        rotate.init(Label(), range == "" ? RotateType.LOOP : RotateType.ROTATE_ANGLE, direction, bounds[0], bounds[1]);
        rotate.playEffect();
        var frame = 0;
        foreach (var angle in angles.Split(", "))
        {
            var parts = angle.Split(' ');
            // The frames in the rows count from the start, so only the difference to the last stop
            // is run: for 11, 22 and 130 that is 11, 11 and 108.
            Run(rotate, int.Parse(parts[0]) - frame);
            frame = int.Parse(parts[0]);
            Assert.Equal(float.Parse(parts[1]), rotate.currentAngle, 3f);
        }
        Assert.Equal(range != "", rotate.isFinish());
        if (range == "") return;
        rotate.revertEffect();
        Run(rotate, 60);
        Assert.Equal(bounds[0], rotate.currentAngle);
    }

    [Fact]
    public void ATurnedPictureKeepsItsPlaceInAScreenThatGrows()
    {
        var rotate = new Rotate();
        rotate.init(Label(), RotateType.ROTATE_INSTANT, Rotate.RotateDirection.CLOCKWISE, 0, 90);
        Assert.Equal("100,100,40,20", Seen(rotate));
        rotate.playEffect();
        Run(rotate, 50);
        // A quarter turn about the middle, 120,110, swaps the sides: 40 by 20 becomes 20 by 40 and
        // begins at 110,90.
        Assert.Equal(("110,90,20,40", true), (Seen(rotate), rotate.isFinish()));
        // The pivot must go through the screen's matrix as well; at half size all four numbers are
        // halved.
        Assert.Equal("55,45,10,20", Seen(rotate, Matrix3x2.CreateScale(0.5f)));
        rotate.createPivotPoint(PivotPosition.BottomLeft);
        // About the lower left corner, 100,120, the same turn lays the picture below that corner.
        Assert.Equal("100,120,20,40", Seen(rotate));
    }

    [Fact]
    public void EffectsWrapEachOther()
    {
        var (fade, scale, move) = (new Fade(), new Scale(), new Move());
        // Built from the inside out: the fade draws the move, which draws the scale, which draws
        // the label.
        scale.init(Label(), true, 0.5f, 1);
        move.init(scale, default, new(100, 0));
        fade.init(move, FadeType.FADE_IN, 0, 0.8f);
        fade.setFadeSpeed(1);
        Assert.Equal("", Seen(fade));
        fade.playEffect();
        Run(fade, 25);
        // After a quarter of a second the scale is at 0.75, which makes 30 by 15 about the middle
        // and begins at 105; the move adds about 22 more.
        Assert.Equal("127,102,30,15 0.25", Seen(fade));
        // Drawing with an alpha must leave the Gui's colour as it was found, or later widgets
        // would fade too.
        Assert.Equal(Color.White, at.Gui.Color);
        Run(fade, 30);
        Assert.False(fade.isFinish());                // the way is longer than the rest
        Run(fade, 400);
        Assert.Equal(("200,100,40,20 0.8", true), (Seen(fade), fade.isFinish()));
        fade.revertEffect();
        Run(fade, 500);
        Assert.Equal(("", true), (Seen(fade), fade.isFinish()));
    }

    [Fact]
    public void ABlinkNeverEnds()
    {
        var fade = new Fade();
        fade.init(Label(), FadeType.BLINK);
        fade.playEffect();
        var seen = new List<string>();
        for (var i = 0; i < 4; i++)
        {
            Run(fade, 20);
            seen.Add(Seen(fade));
            Assert.False(fade.isFinish());
        }
        // Each entry is 0.2 seconds after the one before, so the label is seen and unseen in turn.
        Assert.Equal(["", "100,100,40,20", "", "100,100,40,20"], seen);
    }

    [Fact]
    public void ARowFlipsToItsDescriptionAndBack()
    {
        var (back, icon, text) = (Label(0, 0, 100, 100), Label(10, 10, 10, 10), Label(20, 20, 10, 10));
        var (turn, leave, come) = (new Turnover(), new Fade(), new Fade());
        turn.init(null, back, true);
        leave.init(icon, FadeType.FADE_OUT);
        come.init(text, FadeType.FADE_IN);
        var row = new CombinationController(CombinationController.CombinationType.SERIAL);
        // The order of adding is the order of playing in a serial row: the back turns up first,
        // then the icon leaves, then the text comes.
        foreach (var effect in (BaseEffect[])[turn, leave, come]) row.add(effect);
        row.resetEffectState(EffectState.START_STATE);
        // At the start only the icon can be seen, and the text is disabled so that it takes no
        // input while hidden.
        Assert.Equal(("10,10,10,10", false, true), (Seen(row), icon.disabled, text.disabled));
        row.executeEffect();
        Run(row, 2);
        Assert.StartsWith("0,", Seen(turn), StringComparison.Ordinal);
        Run(row, 60);
        Assert.Equal(("0,0,100,100; 20,20,10,10", true, false, true), (Seen(row), icon.disabled, text.disabled, row.isFinish()));
        // The same call plays the row back when it stands at its end, so one button can serve both
        // ways.
        row.executeEffect();
        Run(row, 60);
        Assert.Equal(("10,10,10,10", false, true, true), (Seen(row), icon.disabled, text.disabled, row.isFinish()));

        row.resetEffectState(EffectState.END_STATE);   // a row that was left open
        Assert.Equal("0,0,100,100; 20,20,10,10", Seen(row));
        row.executeEffect();
        Run(row, 60);
        Assert.Equal("10,10,10,10", Seen(row));
    }

    [Fact]
    public void ACardTurnsThroughItsEdge()
    {
        var turn = new Turnover();
        turn.init(Label(), Label(100, 100, 40, 40), false);
        turn.playEffect();
        var widths = new List<float>();
        for (var i = 0; i < 12; i++)
        {
            Run(turn, 1);
            var seen = Seen(turn).Split(',');
            // A frame in which nothing is painted has no third number and fails here, so the card
            // must be drawn even when it is edge on.
            widths.Add(float.Parse(seen[2]));
        }
        Assert.Equal(40, widths[^1]);
        Assert.Equal(0, widths.Min());
        // The card is narrowest in the sixth of twelve frames, where the first side gives way to
        // the second.
        Assert.Equal(widths.Order().First(), widths[5]);
        Assert.Equal(("100,100,40,40", true), (Seen(turn), turn.isFinish()));
    }

    [Fact]
    public void TogetherTheyEndWithTheLast()
    {
        var (slow, quick) = (new Fade(), new Fade());
        slow.init(Label(), FadeType.FADE_IN);
        slow.setFadeSpeed(1);
        quick.init(Label(), FadeType.FADE_IN);
        var both = new CombinationController(CombinationController.CombinationType.COLLATERAL);
        both.add(slow);
        both.add(quick);
        both.playEffect();
        Run(both, 50);
        // At speed 1 the slow fade needs about 100 frames; the quick one is through within 50 but
        // must not end the pair.
        Assert.Equal((false, true), (both.isFinish(), quick.isFinish()));
        Run(both, 55);
        Assert.True(both.isFinish());
    }
}
