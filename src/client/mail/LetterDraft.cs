using System.Collections;

namespace Highmarch.Client;

/// <summary>What the form of a letter begins with.</summary>
public sealed record LetterDraft(string? To = "", string Subject = "", string Body = "")
{
    /// <summary>Stands above the form; "" for the usual words.</summary>
    public string Title { get; init; } = "";

    /// <summary>The player can't change to whom it goes, nor what it is about.</summary>
    public bool IsFixed { get; init; }

    /// <summary>1 for an invitation into his alliance, which <see cref="Alliance.SendInvite"/> sends with <see cref="Param"/>.</summary>
    public int Type { get; init; }
    public Hashtable Param { get; init; } = [];
}
