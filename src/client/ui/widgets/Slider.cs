using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Chooses an amount by dragging.</summary>
public class Slider : UIObject
{
    private const long NoLimit = -999;

    public GuiStyle sliderStyle = new(), thumbStyle = new();
    /// <summary>A held press drags while it is in here.</summary>
    public RectF actRect;
    public Action<long>? valueChangedFunc;
    /// <summary>Told when a drag was stopped at the limit.</summary>
    public Action<long>? toLimitFunc;
    /// <summary>Told when a press begins and when it ends.</summary>
    public Action<bool>? onMouseFunc;

    protected long m_curValue, m_max, m_min;
    protected bool isDown;
    private long limit_value = NoLimit;

    public long MaxValue { get => m_max; set => m_max = value; }

    public void Init(long max) => Init(max, thumbStyle.Normal.Background == null);
    public void Init(long max, bool initDefaultTexture) => Init(0, max, initDefaultTexture);
    public void Init(long min, long max) => Init(min, max, thumbStyle.Normal.Background == null);

    public void Init(long min, long max, bool initDefaultTexture)
    {
        m_min = min;
        m_curValue = m_max = max;
        actRect = rect with { Height = rect.Height + 30 };
        sliderStyle.Normal.Background = TextureMgr.Instance.LoadTexture("Drag feet_train troops2", TextureType.DECORATION);
        if (!initDefaultTexture) return;
        thumbStyle.Normal.Background = TextureMgr.Instance.LoadTexture("button_Drag feet_normal", TextureType.BUTTON);
        thumbStyle.Active.Background = thumbStyle.OnNormal.Background = TextureMgr.Instance.LoadTexture("button_Drag feet_down", TextureType.BUTTON);
    }

    public virtual void SetCurValue(long v) => m_curValue = v;
    public long GetCurValue() => m_curValue;
    public void SetMaxValue(long v) => m_max = v;
    public void SetActRect(RectF rect) => actRect = rect;

    /// <summary>Allows dragging up to so much more than now; -999 in all takes the limit away.</summary>
    public void SetLimitValue(long d)
    {
        var limit = m_curValue + d;
        limit_value = limit == NoLimit ? limit : Math.Max(0, limit);
    }

    public long GetLimitValue() => Math.Max(0, limit_value);

    public virtual void OnMouse(bool isDown) => onMouseFunc?.Invoke(isDown);

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        var leaves = false;
        switch (gui.Event.Kind)
        {
            case GuiEventKind.Down when rect.Contains(gui.Pointer): Press(true); break;
            case GuiEventKind.Up: Press(false); break;
            default:
                // In a list that moves away under the finger the release passes unseen.
                if (isDown && IsPaint() && !Stage.Current.Input.Held()) Press(false);
                // A mouse strays easily: who comes back without having let go drags on.
                if (!isDown && gui.Event.Kind == GuiEventKind.Drag && gui.Hot == this && actRect.Contains(gui.PointerAnywhere)) Press(true);
                leaves = isDown && !actRect.Contains(gui.PointerAnywhere);
                break;
        }
        if (!isDown && gui.Event.Kind != GuiEventKind.Repaint) return;
        var told = (double)m_curValue;
        var dragged = gui.Slider(this, rect, told, m_min, m_max, sliderStyle, thumbStyle);
        Take(Math.Min(m_max, Math.Max(m_min, dragged == told ? m_curValue : (long)dragged)));
        if (leaves) Press(false);       // a quick pull ends where it leads to, beyond the end
    }

    private void Press(bool down)
    {
        if (down) InputText.FinishWriting();     // the field beside it shows what is dragged
        isDown = down;
        OnMouse(down);
    }

    private void Take(long value)
    {
        if (value != m_curValue)
        {
            if (limit_value >= 0 && value > limit_value)
            {
                value = limit_value;
                toLimitFunc?.Invoke(value);
            }
            valueChangedFunc?.Invoke(value);
        }
        m_curValue = value;
    }
}
