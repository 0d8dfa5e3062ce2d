namespace Highmarch.Client;

/// <summary>A named value of a layout: its own, or that of the source it is linked to, fetched when it is read.</summary>
public abstract class _ModifyPropertyBase : ISourceProperty
{
    private ISourceProperty? m_srcProp;
    private bool m_isNeedFetchValue;
    private object? m_valCatch;

    public event OnSourceValueChanged? ValueChanged;

    public bool IsCanCatch { get; private set; } = true;

    /// <summary>A source stays linked: its next change wins over this value.</summary>
    public void SetValue(object? value)
    {
        (m_valCatch, m_isNeedFetchValue, IsCanCatch) = (value, false, true);
        ValueChanged?.Invoke(this);
    }

    public void LinkSource(ISourceProperty? source)
    {
        if (m_srcProp != null) m_srcProp.ValueChanged -= SourceChanged;
        m_srcProp = source;
        if (source != null) source.ValueChanged += SourceChanged;
        IsCanCatch = source?.IsCanCatch ?? true;
        m_isNeedFetchValue = source != null;
        ValueChanged?.Invoke(this);
    }

    public object? GetValue()
    {
        if (!m_isNeedFetchValue || m_srcProp == null) return m_valCatch;
        var value = m_srcProp.GetValue();
        if (m_srcProp.IsCanCatch) (m_valCatch, m_isNeedFetchValue) = (value, false);
        ValueChanged?.Invoke(this);
        return value;
    }

    private void SourceChanged(ISourceProperty changed)
    {
        m_isNeedFetchValue = true;
        ValueChanged?.Invoke(this);
    }
}

/// <summary>A named value of one type.</summary>
public sealed class ModifyProperty<T> : _ModifyPropertyBase
{
    public T? Value { get => (T?)GetValue(); set => SetValue(value); }
}
