namespace Highmarch.Realm;

/// <summary>A text that clients fetch, with a number that rises when it changes.</summary>
public sealed record Served(int Version, string Text);
