namespace Highmarch.Rules;

/// <summary>Tables that are loaded together: the campaign's only when the campaign is entered.</summary>
public enum GdsCategory { Default = 0, Pve = 1 }
