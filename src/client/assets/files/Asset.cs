namespace Highmarch.Client;

/// <summary>A found asset that has not been read yet.</summary>
internal sealed record Asset(string Name, Func<byte[]> Read);
