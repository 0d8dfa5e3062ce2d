using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A light element: no component of a scene object, but a part of the screen that holds and draws it.
/// </summary>
public class UIElement : ICopied
{
    /// <summary>The element's place, in units of the enclosing group.</summary>
    public RectF rect = new(0, 0, 640, 960);
    public bool visible = true, disabled;
    public string tips = "";
    public Color m_color = Color.White;
    /// <summary>The name by which other code finds the element.</summary>
    public string? uiName;
    public float alpha = 1;
    /// <summary>How far the element is turned about its centre, in degrees.</summary>
    public float rotateAngle;
    public bool flipX, flipY;
    public float scaleX = 1, scaleY = 1;
    /// <summary>Keeps its proportions on a screen of another shape, but for the locked sides.</summary>
    public bool inScreenAspect, lockWidthInAspect, lockHeightInAspect;

    private uint m_needScreenRect;
    private bool m_needScreenRectOnce;
    private long seenIn;   // the frame in which its place was last reckoned
    private RectF m_rectOnScreen;

    public object? clickParam;
    public Action? OnClick;
    /// <summary>What a click does as a layout file has bound it.</summary>
    public Action? XmlOnClick;
    public Action<object?>? OnClickWithParam;

    /// <summary>Whether somebody wants <see cref="ScreenRect"/> kept up to date. Each who sets it true sets it false once.</summary>
    [Live]
    public bool NeedScreenRect { get => m_needScreenRect != 0; set => m_needScreenRect = unchecked(m_needScreenRect + (value ? 1u : uint.MaxValue)); }
    public RectF ScreenRect => m_rectOnScreen;
    public void MakeNeedScreenRectOnce() => m_needScreenRectOnce = true;

    /// <summary>Finishes what the file or the code has set up.</summary>
    public virtual void Sys_Constructor() { }
    public virtual void Draw() { }

    public virtual int Click()
    {
        OnClick?.Invoke();
        return -1;
    }

    public virtual int ClicXmlClick()
    {
        XmlOnClick?.Invoke();
        return -1;
    }

    public virtual int ClickWithParam()
    {
        OnClickWithParam?.Invoke(clickParam);
        return -1;
    }

    public virtual void Update() { }
    public virtual void FixedUpdate() { }
    public virtual void focusCamera(float cx, float by) { }

    public void SetDisabled(bool disabled) => this.disabled = disabled;
    public bool GetDisabled() => disabled;
    public void SetVisible(bool visible) => this.visible = visible;
    public bool isVisible() => visible;
    public void SetColor(Color color) => m_color = color;
    public Color GetColor() => m_color;

    public void SetXYWidth(int x, int y, int w) => rect = new(x, y, w, rect.Height);
    public void SetVisibleXYWidth(int x, int y, int w) => SetVisibleXYWidth(x, y, w, true);

    public void SetVisibleXYWidth(int x, int y, int w, bool v)
    {
        SetXYWidth(x, y, w);
        visible = v;
    }

    public static void drawTexture(ITexture? texture, float px, float py) => UIObject.drawTexture(texture, px, py);
    public static void drawTexture(ITexture? texture, float px, float py, float pw, float ph) => UIObject.drawTexture(texture, px, py, pw, ph);

    public static void drawTexture(ITexture? texture, float px, float py, float pw, float ph, UIRotation rotation)
    {
        if (texture != null) UIObject.DrawTextureClipped(texture, new(0, 0, texture.Size.X, texture.Size.Y), new(px, py, pw, ph), rotation);
    }

    /// <summary>Turns, mirrors and scales what is drawn next about the centre. True: the caller sets the old matrix back.</summary>
    protected bool applyRotationAndScaling()
    {
        var scale = new Vector2(flipX ? -scaleX : scaleX, flipY ? -scaleY : scaleY);
        if (inScreenAspect) scale *= _Global.CalcScreenAspectScale(lockWidthInAspect, lockHeightInAspect);
        _Global.MultiplyRotateScaleMatrix(rect, rotateAngle, scale);
        return scale != Vector2.One || rotateAngle != 0;
    }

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
}
