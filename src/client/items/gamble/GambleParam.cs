namespace Highmarch.Client;

/// <summary>What "GambleChestPopMenu" is opened with: nine prizes, and what follows when the player has seen them.</summary>
public sealed record GambleParam(IReadOnlyList<int> ids, Action callBack);
