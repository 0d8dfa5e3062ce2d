namespace Highmarch.Client;

/// <summary>An item that gives a skin for some time, and how many of it the player has.</summary>
public abstract class SkinItemData
{
    public int id, count, validityTerm;
    public string skinid = "";
    /// <summary>The picture of its frame; empty for the usual one.</summary>
    public string bgItem = "";
}
