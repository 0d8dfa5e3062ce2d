namespace Highmarch.Client;

public enum AllianceEmblemItemType { BannerColor, Style, Symbol, StyleColor, SymbolColor }

/// <summary>Something that an emblem can be made of: a form by its number, or a colour.</summary>
public sealed record AllianceEmblemItemData(AllianceEmblemItemType type, int tile, string color, bool locked) : IComparable<AllianceEmblemItemData>
{
    public int CompareTo(AllianceEmblemItemData? other) => other == null ? 1
        : locked != other.locked ? locked.CompareTo(other.locked)
        : tile != other.tile ? tile.CompareTo(other.tile) : string.CompareOrdinal(color, other.color);
}
