/*
 * Lays a widget out on a virtual canvas of another shape and squeezes the result back onto the 640
 * by 960 one. Fit works out the virtual size, the scale and the widget's enlarged rect, and runs
 * whenever the place, the aspect or the group's position changes. Draw only applies the scale
 * found there.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

public enum AspectType { Off, LockWidth, LockHeight }

/// <summary>Draws one widget as on a screen of another shape, as wide or as high as the canvas.</summary>
public class AspectContainer
{
    /// <summary>
    /// Setting this does not fit the widget; its rect is written at the next Fit.
    /// </summary>
    public UIObject? uiobj;

    private RectF _rect;
    private int aspectW, aspectH;
    private AspectType aspectType;
    private float vScrWidth, vScrHeight, hRatio = 1, vRatio = 1;
    private Matrix3x2 matScale = Matrix3x2.Identity;
    private float groupX, groupY;

    /// <summary>Where the widget stands on the screen for which it was laid out.</summary>
    public RectF rect
    {
        get => _rect;
        set
        {
            _rect = value;
            Fit();
        }
    }

    public void Init()
    {
        aspectType = AspectType.Off;
        Fit();
    }

    public void SetAspect(int w, int h, AspectType type)
    {
        (aspectW, aspectH, aspectType) = (w, h, type);
        Fit();
    }

    /// <summary>Tells where the enclosing group lies.</summary>
    public void SetGroupPos(float x, float y)
    {
        if (x == groupX && y == groupY) return;
        (groupX, groupY) = (x, y);
        Fit();
    }

    public void Draw()
    {
        var gui = Gui.Current;
        var matrix = gui.Matrix;
        // The scale goes in front of the current matrix, which is put back afterwards so that
        // later widgets aren't squeezed.
        if (aspectType != AspectType.Off) gui.Matrix = matScale * matrix;
        uiobj?.Draw();
        gui.Matrix = matrix;
    }

    private void Fit()
    {
        if (aspectType == AspectType.Off)
        {
            if (uiobj != null) uiobj.rect = _rect;
            return;
        }
        // One side keeps its length and the other follows the aspect. For 3 to 4, LockHeight gives
        // 720 by 960 and LockWidth 640 by about 853. The side divided by must not be 0.
        var (width, height) = aspectType == AspectType.LockHeight ? (aspectW * 960f / aspectH, 960f) : (640f, aspectH * 640f / aspectW);
        if (width != vScrWidth || height != vScrHeight)
        {
            (vScrWidth, vScrHeight, hRatio, vRatio) = (width, height, width / 640, height / 960);
            matScale = Matrix3x2.CreateScale(1 / hRatio, 1 / vRatio);
        }
        if (uiobj == null) return;
        // With a width ratio of 1.125 and no group offset, an X of 100 becomes 112.5, which the
        // scale in Draw brings back to 100.
        uiobj.rect = new(_rect.X * hRatio + groupX - groupX / hRatio, _rect.Y * vRatio + groupY - groupY / vRatio, _rect.Width * hRatio, _rect.Height * vRatio);
    }
}
