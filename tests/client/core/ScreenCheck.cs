/*
 * Shows each listed screen state on a fresh test stage, draws it at two densities and fails on
 * logged faults, missing pictures, keys shown in place of texts, and texts without room. The
 * classes Screens1Tests to Screens8Tests pass their part, 0 to 7, to Part for the drawing tests
 * and to ForgetsWhatWasShown for the memory test. All of them draw from the one shared Pictures,
 * while the stage and the painter belong to a single test.
 */
using System.Text.RegularExpressions;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client.Tests;

/// <summary>Opens a screen that can be looked at alone, in one of its states. The screens are dealt out to several classes, so that they run side by side.</summary>
public static partial class ScreenCheck
{
    /// <summary>
    /// Must match the number of ScreensNTests classes below: with a ninth part and no ninth class,
    /// every ninth state would be drawn nowhere.
    /// </summary>
    private const int Parts = 8;

    /// <summary>Shared: painting all pictures anew for each screen would take long. Nothing is freed while others draw it.</summary>
    internal static PaintedPictures Pictures { get; } = new(budget: long.MaxValue);

    /// <summary>
    /// Deals the states out in turn: part 0 gets places 0, 8, 16 and so on, which spreads
    /// neighbouring states over the classes.
    /// </summary>
    public static IEnumerable<object[]> Part(int part)
        => ScreenStates.All.Where((_, place) => place % Parts == part).Select(it => new object[] { it.Screen, it.State });

    /// <summary>
    /// The order matters: the stage needs its pictures and its Gui before the screen is shown, and
    /// the check for room comes last because it switches off painting in the same painter.
    /// </summary>
    internal static void OpensDrawsAndTellsNoFault(string screen, string state)
    {
        using var test = new TestStage();
        using var painter = new SkiaPainter();
        // Gathers the names that Pictures does not find, each once and in order, so that one run
        // names them all instead of stopping at the first.
        var missing = new SortedSet<string>();
        ContentObjects.Prepare(test.Stage, name =>
        {
            var found = Pictures.Find(name);
            if (found == null) missing.Add(name);
            return found;
        });
        var passing = new PassingPainter(painter) { Paints = true };
        test.Stage.Gui = new(passing) { Recording = true };
        ScreenStates.Show(screen, state);
        // The screen is shown once, before this loop, so the second density goes on with the same
        // screen, one second older.
        foreach (var density in new[] { 1f, 1.5f })   // the window's size is nothing but the density of the picture
        {
            using var picture = new SKBitmap(new SKImageInfo((int)(640 * density), (int)(960 * density), SKColorType.Bgra8888, SKAlphaType.Opaque));
            using var canvas = new SKCanvas(picture);
            // One assignment sets both scales: the stage learns the density, and the canvas
            // stretches its 640 by 960 units over, at 1.5, 960 by 1440 pixels.
            canvas.Scale(test.Stage.Density = density);
            // Sixty steps make one second. Frames 0 to 57 get no canvas and merely move time on;
            // 58 and 59 are painted.
            for (var frame = 0; frame < 60; frame++) test.Stage.Step(1 / 60f, frame < 58 ? null : canvas);   // it slides in unseen
            if (density == 1) Keep(picture, $"{screen}-{state}");
            // Passes from 21 different colours on; a blank or nearly plain picture has fewer. The
            // faults are added because they may tell why nothing was drawn.
            Assert.True(picture.Pixels.Distinct().Skip(20).Any(), "The picture is empty. " + Faults());
        }
        // Comparing with an empty text, here and below, makes a failed test print the whole list
        // of what is wrong.
        Assert.Equal("", Faults());
        Assert.Equal("", string.Join(", ", missing));
        Assert.Equal("", string.Join(", ", test.Stage.Gui.Drawn.Select(it => it.Text).Where(text => KeyWithoutText().IsMatch(text))));
        // Steps one more frame on the same stage, in which the texts are measured instead of
        // painted.
        var faulty = TextsWithoutRoom(test.Stage, passing);
        Assert.True(faulty.Count == 0, string.Join('\n', faulty));

        string Faults() => string.Join('\n', test.Log.Lines.Where(line => line.Kind != LogKind.Line).Select(line => line.Text + line.Stack));
    }

    /// <summary>tools/screens asks for the pictures, to compare them with those of another day.</summary>
    private static void Keep(SKBitmap picture, string name)
    {
        // Without the variable, or with an empty one, nothing is written. The folder must exist
        // already; a picture of the same name is replaced.
        if (Environment.GetEnvironmentVariable("SCREENS") is not { Length: > 0 } folder) return;
        using var file = File.Create(Path.Combine(folder, name + ".png"));
        picture.Encode(file, SKEncodedImageFormat.Png, 90);
    }

    /// <summary>What a missing text looks like: "Common.OK_Button".</summary>
    [GeneratedRegex(@"^[A-Z]\w*\.[A-Za-z_][\w.]*$")]
    private static partial Regex KeyWithoutText();
}

public sealed class Screens1Tests
{
    [Theory, MemberData(nameof(ScreenCheck.Part), 0, MemberType = typeof(ScreenCheck))]
    public void AScreenOpensDrawsAndTellsNoFault(string screen, string state) => ScreenCheck.OpensDrawsAndTellsNoFault(screen, state);

    /// <summary>
    /// The memory test takes a run of neighbours and not every eighth state: of 20 states part 0
    /// takes places 0 and 1, part 1 places 2 to 4.
    /// </summary>
    [Fact]
    public void WhatWasShownIsForgotten() => ScreenCheck.ForgetsWhatWasShown(0);
}

public sealed class Screens2Tests
{
    [Theory, MemberData(nameof(ScreenCheck.Part), 1, MemberType = typeof(ScreenCheck))]
    public void AScreenOpensDrawsAndTellsNoFault(string screen, string state) => ScreenCheck.OpensDrawsAndTellsNoFault(screen, state);

    [Fact]
    public void WhatWasShownIsForgotten() => ScreenCheck.ForgetsWhatWasShown(1);
}

public sealed class Screens3Tests
{
    [Theory, MemberData(nameof(ScreenCheck.Part), 2, MemberType = typeof(ScreenCheck))]
    public void AScreenOpensDrawsAndTellsNoFault(string screen, string state) => ScreenCheck.OpensDrawsAndTellsNoFault(screen, state);

    [Fact]
    public void WhatWasShownIsForgotten() => ScreenCheck.ForgetsWhatWasShown(2);
}

public sealed class Screens4Tests
{
    [Theory, MemberData(nameof(ScreenCheck.Part), 3, MemberType = typeof(ScreenCheck))]
    public void AScreenOpensDrawsAndTellsNoFault(string screen, string state) => ScreenCheck.OpensDrawsAndTellsNoFault(screen, state);

    [Fact]
    public void WhatWasShownIsForgotten() => ScreenCheck.ForgetsWhatWasShown(3);
}

public sealed class Screens5Tests
{
    [Theory, MemberData(nameof(ScreenCheck.Part), 4, MemberType = typeof(ScreenCheck))]
    public void AScreenOpensDrawsAndTellsNoFault(string screen, string state) => ScreenCheck.OpensDrawsAndTellsNoFault(screen, state);

    [Fact]
    public void WhatWasShownIsForgotten() => ScreenCheck.ForgetsWhatWasShown(4);
}

public sealed class Screens6Tests
{
    [Theory, MemberData(nameof(ScreenCheck.Part), 5, MemberType = typeof(ScreenCheck))]
    public void AScreenOpensDrawsAndTellsNoFault(string screen, string state) => ScreenCheck.OpensDrawsAndTellsNoFault(screen, state);

    [Fact]
    public void WhatWasShownIsForgotten() => ScreenCheck.ForgetsWhatWasShown(5);
}

public sealed class Screens7Tests
{
    [Theory, MemberData(nameof(ScreenCheck.Part), 6, MemberType = typeof(ScreenCheck))]
    public void AScreenOpensDrawsAndTellsNoFault(string screen, string state) => ScreenCheck.OpensDrawsAndTellsNoFault(screen, state);

    [Fact]
    public void WhatWasShownIsForgotten() => ScreenCheck.ForgetsWhatWasShown(6);
}

public sealed class Screens8Tests
{
    [Theory, MemberData(nameof(ScreenCheck.Part), 7, MemberType = typeof(ScreenCheck))]
    public void AScreenOpensDrawsAndTellsNoFault(string screen, string state) => ScreenCheck.OpensDrawsAndTellsNoFault(screen, state);

    /// <summary>
    /// For the last part the upper bound is Count * 8 / 8, the full count, so rounding down loses
    /// no state at the end.
    /// </summary>
    [Fact]
    public void WhatWasShownIsForgotten() => ScreenCheck.ForgetsWhatWasShown(7);
}
