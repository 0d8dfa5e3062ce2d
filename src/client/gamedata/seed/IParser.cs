namespace Highmarch.Client;

/// <summary>A record that mirrors a node of the player's state: it reads itself from the node, and writes itself back.</summary>
public abstract class IParser
{
    protected bool mIsParseValid;
    protected HashObject? mSeed;

    /// <summary>Binds the record to a node, without reading it.</summary>
    public HashObject? Seed { set => mSeed = value; }

    /// <summary>Binds the record to a node and reads it.</summary>
    public void Parse(HashObject? seed)
    {
        mSeed = seed;
        mIsParseValid = Parse();
    }

    /// <summary>Whether the last reading went well.</summary>
    public bool IsParseValid() => mIsParseValid;

    /// <summary>Reads the node; false when there is none.</summary>
    public virtual bool Parse() => false;

    /// <summary>Writes the record into its node; false when it has never been read.</summary>
    public virtual bool SynSeed() => false;

    /// <summary>Whether the record differs from its node.</summary>
    public virtual bool IsChanged() => false;

    /// <summary>Replaces a value that is there; makes none.</summary>
    protected void SetSeedValue(string? key, object? value)
    {
        if (value != null && Known(key) is { } node) node.Value = value;
    }

    /// <summary>Compares type and value: what has come as text or as a longer number counts as changed until it has been written back.</summary>
    protected bool IsChanged(string? key, object? value) => value != null && Known(key) is { } node && !value.Equals(node.Value);

    private HashObject? Known(string? key) => !string.IsNullOrEmpty(key) && mSeed?[key] is { Value: not null } node ? node : null;
}
