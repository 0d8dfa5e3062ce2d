namespace Highmarch.Client;

public delegate void OnSourceValueChanged(ISourceProperty changed);

/// <summary>A value that others can link to.</summary>
public interface ISourceProperty
{
    object? GetValue();

    /// <summary>Told on every change, and when a linked value was fetched.</summary>
    event OnSourceValueChanged? ValueChanged;

    /// <summary>Whether whoever is linked may keep the value until the next change.</summary>
    bool IsCanCatch { get; }
}
