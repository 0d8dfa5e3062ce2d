namespace Highmarch.Client;

/// <summary>How a war has ended, as the server has told it.</summary>
/// <param name="IsNew">The war has just ended, and its prizes wait.</param>
public sealed record WarResult(byte[] Data, bool IsNew);
