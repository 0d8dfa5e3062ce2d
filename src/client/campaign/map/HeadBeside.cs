using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>In a wide window the campaign's lands end below the overlay's head, so that goes on to both sides: also when a full screen has taken the overlay's place.</summary>
public sealed class HeadBeside : Renderer
{
    private const float Wide = 640, High = 106;

    private static readonly (string Name, float Top, float High)[] Parts = [("ui_bg_wood", 74, 32), ("bg_ui_second_chapter", 0, 80)];

    /// <summary>Asks for its pictures; whether they are there.</summary>
    internal static bool IsPainted =>
        Stage.Current.Window.X >= 0 || Parts.Count(part => TextureMgr.Instance.FindPicture(part.Name)?.Ask(Stage.Current.Density) == false) == 0;

    public override RectF? Cover(in Projection seen) => seen.Shown.X < 0 ? seen.Shown with { Height = High } : null;

    public override void Draw(SceneCanvas canvas)
    {
        var shown = canvas.Projection.Shown;
        if (shown.X >= 0) return;
        foreach (var (name, top, high) in Parts)
            for (var x = MathF.Floor(shown.X / Wide) * Wide; x < shown.Right; x += Wide)
                if (x != 0) canvas.Picture(new(x, top, Wide, high), TextureMgr.Instance.FindPicture(name), Color.White);
    }
}
