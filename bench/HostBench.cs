using Highmarch.Engine;
using SDL;

/// <summary>A whole frame into a window that no screen shows: recorded once, drawn in strips on all cores.</summary>
public static class HostBench
{
    /// <summary>A picture that costs nothing: what remains is the way into the window.</summary>
    public static Action Empty() => Show(_ => { });

    /// <summary>300 widgets, as a full screen has them.</summary>
    public static Action Widgets300()
    {
        var painter = new SkiaPainter();
        var gui = new Gui(painter);
        var icon = new DrawnPicture(48, 48, c => c.Clear(new(0xFF305A3C)));
        var (empty, texts) = (new GuiContent(), Enumerable.Range(0, 150).Select(i => new GuiContent($"Swordsmen of the {i}th march")).ToArray());
        var draw = () =>
        {
            gui.Label(new(0, 0, 640, 960), empty, gui.Skin.Box);
            for (var i = 0; i < 50; i++) gui.Label(new(10 + i % 2 * 310, 10 + i / 2 * 37, 300, 36), empty, gui.Skin.Toggle);
            for (var i = 0; i < 100; i++) gui.Picture(new(12 + i % 10 * 60, 10 + i / 10 * 90, 48, 48), icon);
            for (var i = 0; i < 150; i++) gui.Label(new(20 + i % 3 * 205, 14 + i / 3 * 18, 250, 20), texts[i], gui.Skin.Label);
        };
        return Show(canvas =>
        {
            painter.Begin(canvas);
            gui.Repaint(default, draw);
            painter.End();
        });
    }

    static Action Show(Action<SkiaSharp.SKCanvas> draw)
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        var host = new Host("bench", 640, 960, Drawing.Cores);
        return () => host.Show(draw);
    }
}
