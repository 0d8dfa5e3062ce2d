namespace Highmarch.Client;

/// <summary>Bounds of a length in layout units. Without a maximum it may grow for ever.</summary>
public class UIRange
{
    private uint? m_maxVal;

    public UIRange() { }

    public UIRange(UIRange from) => (Min, m_maxVal) = (from.Min, from.m_maxVal);

    public uint Min { get; set; }
    public uint Max { get => m_maxVal ?? uint.MaxValue; set => m_maxVal = value; }
    public bool HaveMax => m_maxVal != null;

    /// <summary>Whether only one length fits.</summary>
    public bool HaveValue => m_maxVal == Min;

    /// <summary>The only length that fits.</summary>
    public uint Value
    {
        get => HaveValue ? Min : throw new InvalidOperationException("Invoke value without value exists");
        set => (Min, m_maxVal) = (value, value);
    }

    public void ClearMax() => m_maxVal = null;

    /// <summary>Lets any length fit.</summary>
    public virtual void Clear() => (Min, m_maxVal) = (0, null);

    public virtual void MakeZero() => Value = 0;

    public virtual void Copy(UIRange from) => (Min, m_maxVal) = (from.Min, from.m_maxVal);

    public override string ToString() => HaveMax ? $"[{Min}, {Max}]" : $"[{Min}, ...]";
}
