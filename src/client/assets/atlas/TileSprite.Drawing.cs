using Highmarch.Engine;

namespace Highmarch.Client;

// Images are drawn in the repaint event only, cut by the groups around them and in the colour of the GUI.
public sealed partial class TileSprite
{
    /// <summary>The first page of the atlas.</summary>
    public ITexture? m_img => ValidateTexture(0);

    /// <summary>What stands where an image is missing, in all atlases.</summary>
    public static ITexture? DefaultIcon { private get => TextureMgr.Instance.DefaultIcon; set => TextureMgr.Instance.DefaultIcon = value; }

    /// <summary>Draws one node. <paramref name="useGraphics"/> changes nothing to see.</summary>
    public void Draw(TileNode tile, RectF position, bool useGraphics = false) => DrawInternal(tile, position, null);

    /// <summary>Draws an image of the atlas. A material brings its own colour.</summary>
    public void Draw(TileNode tile, RectF position, Material? mat) => DrawInternal(tile, position, mat);

    /// <summary>Draws all images of the name into the same place.</summary>
    public void Draw(string? tileName, RectF position, bool useGraphics = false)
    {
        if (!Paints || string.IsNullOrEmpty(tileName)) return;
        if (!HasImages) DrawWhole(position, null);
        else if (IndexOf(tileName) is not { } pairs) DrawDefault(position);
        else
            for (var i = 0; i < pairs.Length / 2; i++) DrawImage(ImageAt(pairs, i), position, null);
    }

    private static bool Paints => Gui.Current.Event.Kind == GuiEventKind.Repaint;

    private void DrawInternal(TileNode node, RectF position, Material? mat)
    {
        if (!Paints) return;
        if (!HasImages) DrawWhole(position, mat);
        else if (node is { m_sprite: not null, m_prop: { } image }) DrawImage(image, position, mat);
        else DrawDefault(position);
    }

    private void DrawWhole(RectF position, Material? mat)
    {
        if (m_img is { } picture) Gui.Current.Picture(position, picture, border: picture.Border, material: mat);
        else DrawDefault(position);
    }

    private static void DrawDefault(RectF position)
    {
        if (DefaultIcon is { } icon) Gui.Current.Picture(position, icon);
    }

    private void DrawImage(Image image, RectF position, Material? mat)
    {
        if (ValidateTexture(image.texIdx) is not { } texture)
        {
            DrawDefault(position);
            return;
        }
        var edges = image.cborder;
        var place = image.GetRealRect(ref edges, position);
        var uv = image.uvRect;
        // Atlases count from the bottom of the page, pictures from the top.
        Gui.Current.Picture(place, texture, new(uv.X, 1 - uv.Y - uv.Height, uv.Width, uv.Height), edges, mat);
    }
}
