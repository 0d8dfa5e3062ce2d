namespace Highmarch.Realm;

/// <summary>How a realm is started. Only its own machine reaches it.</summary>
public sealed record RealmOptions
{
    /// <summary>The folder in which players are kept.</summary>
    public required string Data { get; init; }

    /// <summary>The folder with texts, tables and the file of keys.</summary>
    public required string Content { get; init; }

    /// <summary>The port at which the realm listens; 0 takes a free one.</summary>
    public int Port { get; init; }
    public int SocketPort { get; init; }

    public TimeProvider Clock { get; init; } = new MachineClock();

    /// <summary>By what luck falls; null for the machine's own.</summary>
    public Random? Dice { get; init; }

    /// <summary>Gets one line for each thing worth telling, never a secret.</summary>
    public Action<string> Log { get; init; } = _ => { };

    /// <summary>Gets those lines, too, after which whoever runs the realm has something to do.</summary>
    public Action<string> Tell { get; init; } = _ => { };

    /// <summary>Whether time passes by itself while clients listen, also when none of them asks.</summary>
    public bool Beats { get; init; } = true;

    /// <summary>New rulers find a grown city, in which everything can be tried.</summary>
    public bool Demo { get; init; }

    /// <summary>New rulers are shown how knights and gear are handled.</summary>
    public bool Guides { get; init; } = true;

    /// <summary>New rulers of a young city go through the first tutorial; the number tells by which of its ways. Null leaves it out.</summary>
    public int? Tutorial { get; init; }

    /// <summary>Whether only some troops can hide, and only for a time; otherwise all hide behind a closed gate.</summary>
    public bool LimitHiding { get; init; }

    /// <summary>Whether long answers are compressed.</summary>
    public bool Pack { get; init; }

    /// <summary>Hides the map's tiles behind a key of their own.</summary>
    public bool HideMap { get; init; }
}
