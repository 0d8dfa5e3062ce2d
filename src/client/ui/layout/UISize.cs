using System.Globalization;

namespace Highmarch.Client;

/// <summary>
/// A length with bounds that may have a weight: its share, among its siblings, of what is left over.
/// A layout writes "120" (fixed), "*2" (weight 2) or nothing (as its content needs).
/// </summary>
[HaveValueCast]
public class UISize : UIRange
{
    private uint m_weight = 1;

    public UISize() { }

    public UISize(UISize from) : base(from)
    {
        if (from.HaveWeight) Weight = from.m_weight;
    }

    public bool HaveWeight { get; private set; }

    public uint Weight
    {
        get => HaveWeight ? m_weight : throw new InvalidOperationException("Invoke Weight without value exists");
        set => (m_weight, HaveWeight) = (value, true);
    }

    public void ClearWeight() => HaveWeight = false;

    public override void Clear()
    {
        base.Clear();
        HaveWeight = false;
    }

    public override void MakeZero()
    {
        base.MakeZero();
        (m_weight, HaveWeight) = (0, false);
    }

    public override void Copy(UIRange from)
    {
        base.Copy(from);
        if (from is not UISize size) return;
        HaveWeight = size.HaveWeight;
        if (HaveWeight) m_weight = size.m_weight;
    }

    /// <summary>Narrows this size to what fits both. False, and nothing is changed, when nothing does.</summary>
    public bool Cover(UISize other)
    {
        var top = Math.Min(Max, other.Max);
        if (Min > other.Max || top < other.Min) return false;
        if (!HaveWeight && other.HaveWeight) Weight = other.m_weight;
        if (HaveMax || other.HaveMax) Max = top;
        Min = Math.Max(Min, other.Min);
        return true;
    }

    [ValueCast]
    public static UISize? ConvertToUISize(string text)
    {
        var size = new UISize();
        if (text.Length == 0) return size;
        var weighted = text[0] == '*';
        if (!uint.TryParse(text.AsSpan(weighted ? 1 : 0), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)) return null;
        if (weighted) size.Weight = number;
        else size.Value = number;
        return size;
    }
}
