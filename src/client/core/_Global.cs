namespace Highmarch.Client;

/// <summary>Small operations that all areas share.</summary>
public static partial class _Global
{
    /// <summary>Begins the names of the children that are an array's elements: "a0", "a1".</summary>
    public const string ap = "a";
}
