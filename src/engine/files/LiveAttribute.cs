namespace Highmarch.Engine;

/// <summary>A property that acts when it is set, or shows what other members hold: files don't set it, copies don't take it over.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class LiveAttribute : Attribute;
