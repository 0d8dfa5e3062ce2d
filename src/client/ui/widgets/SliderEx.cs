namespace Highmarch.Client;

/// <summary>A slider that moves smoothly over small amounts too: inside it counts them a hundredfold.</summary>
public class SliderEx : Slider
{
    /// <summary>Ranges up to the first are counted so many times finer.</summary>
    public int minNum = 10, perNum = 100;
    /// <summary>Called with the real value, not with the slider's steps.</summary>
    public Action<long>? valueChangedFuncEx;

    private bool isNeedExpansion;

    public new void Init(long max)
    {
        base.Init(Expand(max));
        SetActRect();
    }

    public new void Init(long max, bool initDefaultTexture)
    {
        base.Init(Expand(max), initDefaultTexture);
        SetActRect();
    }

    public void IsNeedExpansion(long max) => isNeedExpansion = minNum >= max;

    /// <summary>Widens the area that hears a drag: a finger may stray far from the track.</summary>
    public void SetActRect() => actRect = rect with { Y = rect.Y - 300, Height = rect.Height + 600 };

    public override void SetCurValue(long v) => base.SetCurValue(isNeedExpansion ? v * perNum : v);
    public new long GetCurValue() => isNeedExpansion ? m_curValue / perNum : m_curValue;

    public override void OnMouse(bool isDown)
    {
        if (!isDown && isNeedExpansion)
        {
            SetCurValue(Whole(m_curValue));
            valueChangedFuncEx?.Invoke(GetCurValue());
        }
        base.OnMouse(isDown);
    }

    private long Expand(long max)
    {
        IsNeedExpansion(max);
        valueChangedFunc = value => valueChangedFuncEx?.Invoke(isNeedExpansion ? Whole(value) : value);
        return isNeedExpansion ? max * perNum : max;
    }

    private long Whole(long value) => (long)Math.Ceiling(value / (double)perNum);
}
