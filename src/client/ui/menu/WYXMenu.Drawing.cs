using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// How a menu draws itself: one frame of matrix, tint and group for all kinds, and inside it the kind's own order.
public partial class WYXMenu
{
    private const float CanvasWidth = 640, CanvasHeight = 960;

    /// <summary>Fillers above and below the body on a screen with a notch.</summary>
    public SimpleLabel? m_top, m_bottom;
    public float offsetY = 57;
    public bool adapterIphoneX, showIphoneXFrame = true;
    protected float iphoneXSacleY = 1;

    public override void Draw()
    {
        if (!Draws) return;
        DrawMask();
        DrawWhole();
    }

    /// <summary>The frame with the body, and the fillers on a screen with a notch.</summary>
    protected void DrawWhole()
    {
        if (HasBoards && IsPaint()) BoardSides();
        var canvas = Gui.Current.Matrix;
        if (adapterIphoneX) DrawBelowNotch(canvas);
        else DrawFramed(Scaled(canvas), rect);
    }

    /// <summary>Whether boards are drawn behind the menu. One that leaves a scene to be seen has none.</summary>
    protected virtual bool HasBoards => rect is { Width: >= CanvasWidth, Height: >= CanvasHeight - 60 };

    /// <summary>A full screen brings boards for both sides of a wide window, in step with its own coming and going.</summary>
    private void BoardSides()
    {
        var here = Math.Clamp(1 - MathF.Abs(rect.X) / CanvasWidth, 0, 1) * Math.Min(m_scale, 1) * m_color.A;
        if (here > 0) Gui.Current.Sides.Board(m_scale == 1 ? rect.Y : 0, here);      // out of a point it comes in its place
    }

    /// <summary>A disabled menu still paints, but takes no input.</summary>
    protected bool Draws => visible && (!disabled || IsPaint());

    /// <summary>Draws before and outside of the menu's own frame.</summary>
    public virtual void DrawMask() { }

    /// <summary>What stands inside the menu's group, in order.</summary>
    protected virtual void DrawBody()
    {
        DrawBackground();
        DrawTitle();
        DrawItem();
    }

    public virtual void DrawBackground()
    {
        if (IsPaint()) DrawMiddleBg();
    }

    public virtual void DrawTitle() { }
    public virtual void DrawItem() { }

    /// <summary>The menu's scale, about the screen's corner.</summary>
    protected Matrix3x2 Scaled(Matrix3x2 canvas) => canvas * Matrix3x2.CreateScale(m_scale);

    /// <summary>Draws the body in a group at a place, under a matrix and the menu's tint, and sets back what was.</summary>
    protected void DrawFramed(Matrix3x2 matrix, RectF place)
    {
        var gui = Gui.Current;
        var (savedMatrix, savedColor, groups) = (gui.Matrix, gui.Color, gui.GroupCount);
        var lists = Stage.Current.One<ListsEnd>();
        var outer = lists.Y;
        (gui.Matrix, gui.Color, lists.Y) = (matrix, m_color, 0);
        gui.BeginGroup(place);
        try
        {
            DrawBody();
        }
        finally
        {
            if (IsPaint()) listsEnd = lists.Y - place.Y;
            lists.Y = outer;
            gui.EndGroups(groups);
            (gui.Matrix, gui.Color) = (savedMatrix, savedColor);
        }
    }

    public void checkIphoneXAdapter() => adapterIphoneX = false;

    private void DrawBelowNotch(Matrix3x2 canvas)
    {
        if (showIphoneXFrame && m_top != null) DrawFiller(m_top, m_top.rect, canvas);
        DrawFramed(canvas * Matrix3x2.CreateScale(scaleX, iphoneXSacleY), new(rect.X, rect.Y * iphoneXSacleY + offsetY, rect.Width, rect.Height));
        if (showIphoneXFrame && m_bottom != null)
            DrawFiller(m_bottom, new(m_bottom.rect.X, CanvasHeight - m_bottom.rect.Height, m_bottom.rect.Width, m_bottom.rect.Height), canvas);
    }

    private void DrawFiller(SimpleLabel filler, RectF place, Matrix3x2 canvas)
    {
        var gui = Gui.Current;
        var savedColor = gui.Color;
        (gui.Matrix, gui.Color) = (Scaled(canvas), m_color);
        gui.BeginGroup(place);
        filler.Draw();
        gui.EndGroup();
        (gui.Matrix, gui.Color) = (canvas, savedColor);
    }
}
