namespace Highmarch.Client;

/// <summary>What some ranks of the tournament earn.</summary>
public sealed class ToumamentInfoItemData
{
    public string itemDataTitle = "", itemDataRankTexName = "";
    /// <summary>The row's place in the list, counted from 1.</summary>
    public int index;
    /// <summary>Items and counts, both as texts.</summary>
    public HashObject m_bonus = [];
}
