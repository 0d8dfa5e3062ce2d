using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client.Tests;

/// <summary>Opens every screen that can be looked at alone, in each of its states.</summary>
public sealed partial class ScreenStatesTests(ScreenStatesTests.Painted painted) : IClassFixture<ScreenStatesTests.Painted>
{
    /// <summary>Shared: painting all pictures anew for each screen would take long.</summary>
    public sealed class Painted : IDisposable
    {
        public PaintedPictures Pictures { get; } = new();
        public void Dispose() => Pictures.Dispose();
    }

    public static IEnumerable<object[]> All => ScreenStates.All.Select(it => new object[] { it.Screen, it.State });

    [Theory]
    [MemberData(nameof(All))]
    public void AScreenOpensDrawsAndTellsNoFault(string screen, string state)
    {
        using var test = new TestStage();
        using var painter = new SkiaPainter();
        var missing = new SortedSet<string>();
        ContentObjects.Prepare(test.Stage, name =>
        {
            var found = painted.Pictures.Find(name);
            if (found == null) missing.Add(name);
            return found;
        });
        test.Stage.Gui = new(painter) { Recording = true };
        ScreenStates.Show(screen, state);
        foreach (var density in new[] { 1f, 1.5f })   // the window's size is nothing but the density of the picture
        {
            using var picture = new SKBitmap(new SKImageInfo((int)(640 * density), (int)(960 * density), SKColorType.Bgra8888, SKAlphaType.Opaque));
            using var canvas = new SKCanvas(picture);
            canvas.Scale(test.Stage.Density = density);
            for (var frame = 0; frame < 60; frame++) test.Stage.Step(1 / 60f, frame < 58 ? null : canvas);   // it slides in unseen
            Assert.True(picture.Pixels.Distinct().Skip(20).Any(), "The picture is empty. " + Faults());
        }
        Assert.Equal("", Faults());
        Assert.Equal("", string.Join(", ", missing));
        Assert.Equal("", string.Join(", ", test.Stage.Gui.Drawn.Select(it => it.Text).Where(text => KeyWithoutText().IsMatch(text))));

        string Faults() => string.Join('\n', test.Log.Lines.Where(line => line.Kind != LogKind.Line).Select(line => line.Text + line.Stack));
    }

    /// <summary>Ten thousand frames of screens that come and go must not fill the memory.</summary>
    [Fact]
    public void WhatWasShownIsForgotten()
    {
        using var test = new TestStage();
        ContentObjects.Prepare(test.Stage, painted.Pictures.Find);
        test.Stage.Gui = new(new RecordingPainter());
        var shown = All.Append(["ConfirmDialog", "empty"]).Select(it => (Name: $"{it[0]} {it[1]}", Left: Show((string)it[0], (string)it[1]))).ToList();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.Equal("", string.Join(", ", shown.SkipLast(1).Where(it => it.Left.Any(one => one.IsAlive)).Select(it => it.Name)));

        [MethodImpl(MethodImplOptions.NoInlining)]
        List<WeakReference> Show(string screen, string state)
        {
            ScreenStates.Show(screen, state);
            for (var frame = 0; frame < 5; frame++) test.Stage.Step(0.1f);
            var tops = test.Stage.Top.Where(top => top != test.Stage.Kept).Select(top => new WeakReference(top)).ToList();
            test.Stage.Clear();
            test.Stage.Step(0.1f);
            return tops;
        }
    }

    [Fact]
    public void EachScreenHasAnEmptyAndAFullState()
    {
        using var test = new TestStage();
        ContentObjects.Prepare(test.Stage, painted.Pictures.Find);
        var objects = test.Stage.Objects;
        var screens = objects.Names.Where(name => name.StartsWith("menu/", StringComparison.Ordinal)).Select(name => objects.Template(name)!.Get<WYXMenu>()).OfType<WYXMenu>().Select(menu => menu.GetType());
        var told = ScreenStates.All.Select(it => (it.Screen, it.State)).ToHashSet();
        Assert.Equal("", string.Join(", ", screens.Where(type => !IsStandIn(type) && !(told.Contains((type.Name, "empty")) && told.Contains((type.Name, "full")))).Select(type => type.Name)));
    }

    /// <summary>Screens that are not built yet draw nothing of their own.</summary>
    private static bool IsStandIn(Type type) => type.GetMethod(nameof(WYXMenu.DrawItem))!.DeclaringType == typeof(WYXMenu) && type.GetMethod(nameof(WYXMenu.Draw))!.DeclaringType == typeof(WYXMenu);

    /// <summary>What a missing text looks like: "Common.OK_Button".</summary>
    [GeneratedRegex(@"^[A-Z]\w*\.\w[\w.]*$")]
    private static partial Regex KeyWithoutText();
}
