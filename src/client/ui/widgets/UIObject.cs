using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The base of every widget. Its owner draws it in each GUI event, and calls <see cref="Update"/> once a frame;
/// the engine calls nothing but <see cref="OnCreate"/>.
/// </summary>
public partial class UIObject : Component
{
    /// <summary>The widget's place, in units of the enclosing group.</summary>
    public RectF rect = new(0, 0, 640, 960);
    /// <summary>How far the widget is turned about its centre, in degrees.</summary>
    public float rotateAngle;
    public bool flipX, flipY;
    public float scaleX = 1, scaleY = 1;
    /// <summary>Keeps its proportions on a screen of another shape, but for the locked sides.</summary>
    public bool inScreenAspect, lockWidthInAspect, lockHeightInAspect;
    public bool visible = true, disabled;
    public string tips = "";
    public Color m_color = Color.White;
    public ITexture? background;
    /// <summary>The name by which containers find the widget among their children.</summary>
    public string? uiName;
    public float alpha = 1;
    /// <summary>Widgets draw with their own alpha instead of their surroundings'.</summary>
    public bool alphaEnable;
    public bool grey;

    private Action<object?>? m_onClickWithParam;
    private Action? m_onClick;

    public virtual Action? OnClick { get => m_onClick; set => m_onClick = value; }
    public Action<object?>? OnClickWithParam { get => m_onClickWithParam; set => m_onClickWithParam = value; }

    [Live]
    public RectF Region { get => rect; set => rect = value; }

    protected override void OnCreate() => Enabled = false;

    public virtual void Init() => m_rectOnScreen = NotOnScreen;
    public virtual void SetDisabled(bool disabled) => this.disabled = disabled;
    public virtual void Draw() { }

    public virtual int Click()
    {
        m_onClick?.Invoke();
        return -1;
    }

    public virtual int ClickWithParam(object? param)
    {
        m_onClickWithParam?.Invoke(param);
        return -1;
    }

    public virtual void SetColor(Color color) => m_color = color;
    public Color GetColor() => m_color;
    public virtual void SetVisible(bool visible) => this.visible = visible;
    public bool isVisible() => visible;
    public virtual void FixedStep() { }
    public virtual void Update() { }
    /// <summary>Called when the owner clears its content.</summary>
    public virtual void OnClear() { }
    /// <summary>The screen left the menus for good: what was made at run time is destroyed now.</summary>
    public virtual void OnPopOver() { }
    public virtual void SetUIData(object? data) { }
    public virtual void SetRect(RectF rect) => this.rect = rect;

    public void setXY(float x, float y) => (rect.X, rect.Y) = (x, y);

    /// <summary>Puts the widget into the middle of the canvas.</summary>
    public void center() => setXY((640 - rect.Width) * 0.5f, (960 - rect.Height) * 0.5f);

    /// <summary>The component of a class on the object of that name below this one's; none without such an object.</summary>
    public object? FindChild(string subName, string typeName)
    {
        if (!Alive || Object.Child(subName) is not { } child) return null;
        return child.All<Component>(true).FirstOrDefault(c => c.Object == child && Is(c.GetType(), typeName));
    }

    /// <summary>Destroys a widget made at run time. One that belongs to its screen's file stays, which is false.</summary>
    public static bool TryDestroy(UIObject? obj)
    {
        if (obj is not { Alive: true } || !obj.Object.Name.Contains("(Clone)", StringComparison.Ordinal)) return false;
        obj.Object.Destroy();
        return true;
    }

    private static bool Is(Type? type, string name) => type != null && (type.Name == name || Is(type.BaseType, name));
}
