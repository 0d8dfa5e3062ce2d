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

    [Fact]
    public void EachScreenHasAnEmptyAndAFullState()
    {
        using var test = new TestStage();
        ContentObjects.Prepare(test.Stage, painted.Pictures.Find);
        var objects = test.Stage.Objects;
        var screens = objects.Names.Where(name => name.StartsWith("menu/", StringComparison.Ordinal)).Select(name => objects.Template(name)!.Get<WYXMenu>()!.GetType());
        var told = ScreenStates.All.Select(it => (it.Screen, it.State)).ToHashSet();
        Assert.Equal("", string.Join(", ", screens.Where(type => !IsStandIn(type) && !(told.Contains((type.Name, "empty")) && told.Contains((type.Name, "full")))).Select(type => type.Name)));
    }

    /// <summary>Screens that are not built yet draw nothing of their own.</summary>
    private static bool IsStandIn(Type type) => type.GetMethod(nameof(WYXMenu.DrawItem))!.DeclaringType == typeof(WYXMenu) && type.GetMethod(nameof(WYXMenu.Draw))!.DeclaringType == typeof(WYXMenu);

    /// <summary>What a missing text looks like: "Common.OK_Button".</summary>
    [GeneratedRegex(@"^[A-Z]\w*\.\w[\w.]*$")]
    private static partial Regex KeyWithoutText();
}
