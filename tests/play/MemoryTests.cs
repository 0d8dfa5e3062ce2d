/*
 * Runs ten thousand frames in the test's own process on SDL's dummy video driver, with a fresh
 * Sheet in place of the old one every tenth frame. Used() reads the working set of the whole
 * process, native memory included, once after a warm-up and once at the end. Stage.Current must be
 * set before a Sheet is made, because the sheet's skin is read from it.
 */
using Highmarch.Engine;
using SDL;

namespace Highmarch.Play.Tests;

/// <summary>Ten thousand frames in which screens open and close leave nothing behind, neither here nor in the drawing library.</summary>
[Collection("window")]
public sealed class MemoryTests
{
    /// <summary>A screen with panels, buttons and texts that are new each time.</summary>
    sealed class Sheet : Component
    {
        readonly Skin skin = Stage.Current.One<Looks>().Skin;
        public int Number;

        protected override void OnGui()
        {
            Gui.Current.Paint(new(20, 20, 600, 920), new(), skin.Box, StyleLook.Normal);
            // Number is part of id and text, so each sheet brings twenty strings that no earlier
            // one had.
            for (var i = 0; i < 20; i++) Gui.Current.Button((Number, i), new(40, 60 + i * 40, 300 + i, 36), new($"Screen {Number}, row {i}"), skin.Button);
        }
    }

    sealed class Looks
    {
        public Skin Skin { get; } = Skin.Warm();
    }

    [Fact]
    public void MemoryStaysLevel()
    {
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_VIDEO_DRIVER, "dummy"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        using var host = new Host("test", 640, 960, Drawing.Cores);
        using var painter = new SkiaPainter();
        var stage = Stage.Current = new Stage { Gui = new(painter) };
        SceneObject? open = null;
        long early = 0;
        for (var frame = 0; frame < 10_000; frame++)
        {
            if (frame % 10 == 0)
            {
                open?.Destroy();
                (open = new("screen")).Add<Sheet>().Number = frame;
            }
            host.Show(canvas => stage.Step(1 / 60f, canvas));
            // By now 401 sheets have been opened, so what is filled only once is already in the
            // baseline.
            if (frame == 4000) early = Used();
        }
        // Growth of up to 25 megabytes passes, and so does any shrinking.
        Assert.InRange(Used() - early, long.MinValue, 25);
    }

    static long Used()
    {
        GC.Collect();
        // Finalizers free native memory; the second collection then takes the objects they held.
        GC.WaitForPendingFinalizers();
        GC.Collect();
        return Environment.WorkingSet >> 20;
    }
}
