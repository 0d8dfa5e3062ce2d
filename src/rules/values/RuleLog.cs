namespace Highmarch.Rules;

/// <summary>Where the rules tell of data that they can't read. Whoever runs them says where that goes.</summary>
public static class RuleLog
{
    public static Action<string>? Line { get; set; }
    public static Action<string>? Warning { get; set; }
    public static Action<string>? Error { get; set; }

    /// <summary>The place in the rules, and the cell of a table that it could not use.</summary>
    public static Action<string, string>? BadCell { get; set; }
}
