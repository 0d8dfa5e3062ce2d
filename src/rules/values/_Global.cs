namespace Highmarch.Rules;

/// <summary>Small operations that all areas share. Those that need the game are added by the client.</summary>
public static partial class _Global
{
    /// <summary>Begins the names of the children that are an array's elements: "a0", "a1".</summary>
    public const string ap = "a";
    /// <summary>The form in which mails are kept; another form is thrown away at the start.</summary>
    public const string sqlVersion = "3.0";
    /// <summary>The canvas on which every screen is laid out.</summary>
    public const uint gm_logicWidth = 640, gm_logicHeight = 960;
}
