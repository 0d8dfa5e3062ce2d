namespace Highmarch.Client;

/// <summary>One concern of the war. It adds itself to its manager, which drives all in the order in which they were made.</summary>
public abstract class AvaModule
{
    protected AvaModule(AvaManager avaEntry)
    {
        ArgumentNullException.ThrowIfNull(avaEntry);
        AvaEntry = avaEntry;
        avaEntry.AddModule(this);
    }

    public AvaManager AvaEntry { get; }

    /// <summary>Called when the player's state has been loaded.</summary>
    public virtual void Init() { }
    /// <summary>Called each second.</summary>
    public virtual void Update() { }
    /// <summary>Called when the game restarts or ends.</summary>
    public virtual void Clear() { }
}
