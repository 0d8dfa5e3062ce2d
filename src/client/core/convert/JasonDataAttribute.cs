namespace Highmarch.Client;

/// <summary>How <see cref="JasonConvertHelper"/> fills a type or a member.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Property | AttributeTargets.Field)]
public sealed class JasonDataAttribute(string? key = null) : Attribute
{
    /// <summary>Whether unmarked members take part from here on: as above, no, yes.</summary>
    public enum SearchType { Default, Stop, All }

    public JasonDataAttribute() : this(null) { }

    /// <summary>On a member: the child that it takes in place of the one of its own name. On a type: the member that takes the whole node.</summary>
    public string? Key { get; set; } = key;
    public SearchType SearchInfo { get; set; } = SearchType.All;
    /// <summary>A new value replaces the member's old one, which is otherwise filled in place.</summary>
    public bool CreateNew { get; set; }
    /// <summary>What a hash table's keys and values become.</summary>
    public Type? MapKey { get; set; }
    public Type? MapValue { get; set; }
}
