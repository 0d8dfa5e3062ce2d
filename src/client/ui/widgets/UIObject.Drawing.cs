using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// What drawing widgets share: their place on the screen, turning and scaling, clipped pictures.
public partial class UIObject
{
    private static readonly RectF NotOnScreen = new(-1, -1, 0, 0);

    private int m_needScreenRect;
    private bool m_needScreenRectOnce;
    private long seenIn;   // the frame in which its place was last reckoned
    private protected RectF m_rectOnScreen;

    /// <summary>Whether somebody wants <see cref="ScreenRect"/> kept up to date. Each who sets it true sets it false once.</summary>
    [Live]
    public bool NeedScreenRect { get => m_needScreenRect != 0; set => m_needScreenRect += value ? 1 : -1; }

    /// <summary>Where the widget was last seen on the screen; at -1, -1 when nobody asked.</summary>
    public RectF ScreenRect => m_rectOnScreen;

    public void ChangeScreenRectCount(int n) => m_needScreenRect += n;
    public void MakeNeedScreenRectOnce() => m_needScreenRectOnce = true;

    /// <summary>Whether this event is for painting.</summary>
    public static bool IsPaint() => Gui.Current.Event.Kind == GuiEventKind.Repaint;

    /// <summary>Turns, mirrors and scales what is drawn next about the widget's centre. True: the caller sets the old matrix back.</summary>
    public bool applyRotationAndScaling()
    {
        var scale = EffectiveScale();
        _Global.MultiplyRotateScaleMatrix(rect, rotateAngle, scale);
        return scale != Vector2.One || rotateAngle != 0;
    }

    /// <summary>The widget's own scale under the standard matrix of the canvas.</summary>
    public Vector2 GetScreenScale()
    {
        var gui = Gui.Current;
        var saved = gui.Matrix;
        _Global.setGUIMatrix();
        var scale = EffectiveScale();
        gui.Matrix = saved;
        return scale;
    }

    private Vector2 EffectiveScale()
    {
        var scale = new Vector2(flipX ? -scaleX : scaleX, flipY ? -scaleY : scaleY);
        return inScreenAspect ? scale * _Global.CalcScreenAspectScale(lockWidthInAspect, lockHeightInAspect) : scale;
    }

    /// <summary>To be called while repainting, under the groups and the matrix that the widget is painted with.</summary>
    protected void prot_calcScreenRect()
    {
        if (m_needScreenRect == 0 && !m_needScreenRectOnce) return;
        m_needScreenRectOnce = false;
        m_rectOnScreen = _Global.CalcScreenRect(rect);
        seenIn = Stage.Current.Clock.Frame;
    }

    /// <summary>Where it lies while it is drawn, for one who asks in each frame.</summary>
    internal RectF? SeenAt()
    {
        MakeNeedScreenRectOnce();
        return seenIn > 0 && seenIn >= Stage.Current.Clock.Frame - 1 ? m_rectOnScreen : null;
    }

    /// <summary>Draws a part of a picture, told in the picture's units, into a rectangle; a mirrored one changes sides about the group's corner and back.</summary>
    public static void DrawTextureClipped(ITexture? texture, RectF sourceRect, RectF paintRect, UIRotation rotation)
    {
        if (texture == null) return;
        var gui = Gui.Current;
        var saved = gui.Matrix;
        if (rotation != UIRotation.None)
        {
            bool across = rotation != UIRotation.FLIPY, down = rotation != UIRotation.FLIPX;
            gui.Matrix = Matrix3x2.CreateScale(across ? -1 : 1, down ? -1 : 1, gui.ToCanvas(Vector2.Zero)) * saved;
            if (across) paintRect.X = -paintRect.X - sourceRect.Width;
            if (down) paintRect.Y = -paintRect.Y - sourceRect.Height;
        }
        gui.BeginGroup(new(paintRect.X, paintRect.Y, paintRect.Width + 1, paintRect.Height + 1));
        var scale = paintRect.Size / sourceRect.Size;
        var (corner, size) = (-sourceRect.Position * scale, texture.Size * scale);
        gui.Picture(new(corner.X, corner.Y, size.X, size.Y), texture);
        gui.EndGroup();
        gui.Matrix = saved;
    }

    /// <summary>Draws the whole picture at its own size.</summary>
    public static void drawTexture(ITexture? texture, float x, float y)
    {
        if (texture != null) drawTexture(texture, x, y, texture.Size.X, texture.Size.Y);
    }

    /// <summary>Draws the whole picture, stretched to the rectangle.</summary>
    public static void drawTexture(ITexture? texture, float x, float y, float w, float h)
    {
        if (texture != null) DrawTextureClipped(texture, new(0, 0, texture.Size.X, texture.Size.Y), new(x, y, w, h), UIRotation.None);
    }
}
