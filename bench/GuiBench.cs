/*
 * Times the drawing of a crowded screen and the measuring of texts. Frame makes the painter,
 * contents and draw delegate once and returns an action that repaints them, onto a surface or into
 * a recording. The two text benchmarks call the painter's Measure directly, one with the same
 * strings again and again, the other with a string that is new at each call.
 */
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

/// <summary>A full screen of 300 widgets: 150 texts, 100 icons, 50 panels. The aim is 8 ms a frame and nothing allocated.</summary>
public static class GuiBench
{
    public static Action Screen640() => Frame(1, false);
    public static Action Screen1280() => Frame(2, false);
    /// <summary>What recording costs when strips on all cores draw it.</summary>
    public static Action Recorded640() => Frame(1, true);

    /// <summary>
    /// The layout stays in units of 640 by 960; density enlarges the surface alone, so 2 gives 1280
    /// by 1920 pixels.
    /// </summary>
    static Action Frame(float density, bool recorded)
    {
        var painter = new SkiaPainter();
        var gui = new Gui(painter);
        var surface = SKSurface.Create(new SKImageInfo((int)(640 * density), (int)(960 * density), SKImageInfo.PlatformColorType, SKAlphaType.Opaque));
        var icons = Enumerable.Range(0, 20).Select(i => new DrawnPicture(48, 48, c => c.Clear(new SKColor((byte)(i * 12), 90, 60)))).ToArray();
        var texts = Enumerable.Range(0, 150).Select(i => new GuiContent($"Swordsmen of the {i}th march")).ToArray();
        var empty = new GuiContent();
        // Stretches the 639 by 959 box to exactly 640 by 960, and gives the gui a matrix that is
        // close to the identity but not equal to it.
        var matrix = Matrix3x2.CreateScale(640 / 639f, 960 / 959f);
        var recorder = new SKPictureRecorder();
        // Set once, since the surface's canvas lives through all frames. The canvas of a recording
        // doesn't get this scale, which makes no difference at density 1.
        surface.Canvas.Scale(density);
        // Created once and reused, so that a frame needs no new delegate.
        var draw = () =>
        {
            gui.Matrix = matrix;
            gui.Label(new(0, 0, 639, 959), empty, gui.Skin.Box);
            // Two columns of 25 panels: the last, i = 49, starts at x 320 and y 898.
            for (var i = 0; i < 50; i++) gui.Label(new(10 + i % 2 * 310, 10 + i / 2 * 37, 300, 36), empty, gui.Skin.Toggle);
            for (var i = 0; i < 100; i++) gui.Picture(new(12 + i % 10 * 60, 10 + i / 10 * 90, 48, 48), icons[i % 20]);
            // Three columns of 50 texts. The columns are 205 apart and the rectangles 250 wide, so
            // neighbours overlap.
            for (var i = 0; i < 150; i++) gui.Label(new(20 + i % 3 * 205, 14 + i / 3 * 18, 250, 20), texts[i], gui.Skin.Label);
        };
        return () =>
        {
            var canvas = recorded ? recorder.BeginRecording(new(0, 0, 640, 960)) : surface.Canvas;
            painter.Begin(canvas);
            gui.Repaint(Vector2.Zero, draw);
            painter.End();
            // Ends the recording after the painter is done with its canvas. The picture is dropped
            // without being played back, so recording is the whole cost; disposing it frees its
            // native memory at once.
            if (recorded) recorder.EndRecording().Dispose();
        };
    }

    /// <summary>300 texts that are known already.</summary>
    public static Action Known300Texts()
    {
        var painter = new SkiaPainter();
        var style = new GuiStyle { WordWrap = true };
        var texts = Enumerable.Range(0, 300).Select(i => $"Swordsmen of the {i}th march").ToArray();
        // The painter and the strings outlive the calls, so from the second call on every text has
        // been measured before.
        return () =>
        {
            foreach (var text in texts) painter.Measure(text, style, 200);
        };
    }

    /// <summary>A letter of 2,000 characters, wrapped at 580 units, new each time.</summary>
    public static Action NewLetter()
    {
        var painter = new SkiaPainter();
        var style = new GuiStyle { WordWrap = true };
        var text = string.Concat(Enumerable.Repeat("The granary is full again, and the wagons wait. ", 42));
        var i = 0;
        // The counter in front makes each letter a different string, "0The granary" and then "1The
        // granary", so no earlier measurement fits it. The repeated sentence has 48 characters,
        // which makes 2,016 in all.
        return () => painter.Measure(i++ + text, style, 580);
    }
}
