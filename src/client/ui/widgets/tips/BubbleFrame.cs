using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A bubble with content of its own. A click beside it closes it.</summary>
public class BubbleFrame : UIElement
{
    private static readonly RectF screenRect = new(0, 0, 640, 960);

    /// <summary>In the same units as the bubble. The arrow comes out of the edge on that side, above or below.</summary>
    public RectF arrowRect;

    private readonly GuiStyle none = new();
    private readonly GuiContent nothing = new();
    private Tile? bubble;
    private ITexture? arrow;

    public override void Sys_Constructor()
    {
        base.Sys_Constructor();
        visible = false;
        bubble = TextureMgr.Instance.IconSpt.GetTile("Login_bubble");
        arrow = TextureMgr.Instance.LoadTexture("Login_bubbleArrow", TextureType.BACKGROUND);
    }

    /// <summary>Draws only the tip of the arrow: the rest of its picture would lie in the bubble.</summary>
    private void DrawArrow(Gui gui, ITexture arrow)
    {
        const float Edge = 5, Tip = 0.44f;
        var (height, matrix, isAbove) = (arrowRect.Height * Tip, gui.Matrix, arrowRect.Center.Y < rect.Center.Y);
        var place = new RectF(arrowRect.X, isAbove ? rect.Y + Edge - height : rect.Bottom - Edge, arrowRect.Width, height);
        if (isAbove) _Global.MultiplyRotateScaleMatrix(place, 180, Vector2.One);
        gui.Picture(place, arrow, new(0, 1 - Tip, 1, Tip));
        gui.Matrix = matrix;
    }

    public void Close() => visible = false;

    /// <summary>Draws what the bubble holds, from the bubble's own corner on.</summary>
    public virtual void DrawItem() { }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        if (UIObject.IsPaint())
        {
            bubble?.Draw(rect);
            if (arrow != null) DrawArrow(gui, arrow);
        }
        gui.Cover(rect);
        gui.BeginGroup(rect);
        DrawItem();
        gui.EndGroup();
        if (UIObject.IsPaint()) return;
        var inside = gui.Button((this, "inside"), rect, nothing, none);
        if (gui.Button((this, "beside"), screenRect, nothing, none) && !inside) Close();
    }
}
