using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A framed sheet of paper between two strips of wood, on a dark ground: what the campaign tells stands on it.</summary>
internal sealed class PaperSheet
{
    private const float Rim = 13, Strip = 23, StripHigh = 20;

    private readonly SimpleLabel frame = new();
    private ITexture? paper, wood, dark;

    public void Init()
    {
        var textures = TextureMgr.Instance;
        (paper, wood, dark) = (textures.LoadTexture("ui_paper_bottom", TextureType.BACKGROUND),
            textures.LoadTexture("ui_bg_wood_wen", TextureType.DECORATION),
            textures.LoadTexture("square_black", TextureType.BACKGROUND));
        (frame.useTile, frame.tile) = (true, textures.IconSpt.GetTile("popup1_transparent"));
        frame.mystyle.Border = new(65, 65, 65, 65);
    }

    /// <summary>Darkens all that lies below the sheet.</summary>
    public void Dim()
    {
        if (dark == null || !UIObject.IsPaint()) return;
        var gui = Gui.Current;
        var saved = gui.Color;
        gui.Color = new(0, 0, 0, 0.55f);
        gui.Picture(Stage.Current.Shown, dark);
        gui.Color = saved;
    }

    public void Draw(RectF at)
    {
        if (!UIObject.IsPaint()) return;
        var gui = Gui.Current;
        if (paper != null) gui.Picture(new(at.X + Rim, at.Y + Rim, at.Width - 2 * Rim, at.Height - 2 * Rim), paper);
        if (wood != null)
            for (var y = at.Y + 10; y < at.Bottom - StripHigh - 4; y += StripHigh)
            {
                gui.Picture(new(at.X + 9, y, Strip, StripHigh), wood);
                gui.Picture(new(at.Right - 32, y, Strip, StripHigh), wood);
            }
        // The paper lies deeper than the wood: without its shade the strips look like a second frame.
        if (dark != null)
        {
            var saved = gui.Color;
            foreach (var (wide, shade) in ((float, float)[])[(2, 0.5f), (6, 0.16f), (12, 0.08f)])
            {
                gui.Color = new(0, 0, 0, shade * saved.A);
                gui.Picture(new(at.X + 9 + Strip, at.Y + Rim, wide, at.Height - 2 * Rim), dark);
                gui.Picture(new(at.Right - 32 - wide, at.Y + Rim, wide, at.Height - 2 * Rim), dark);
            }
            gui.Color = saved;
        }
        frame.rect = at with { Height = at.Height - 3 };
        frame.Draw();
    }
}
