namespace Highmarch.Client;

/// <summary>What the ranks of the dungeon are paid, a row for each band.</summary>
public sealed record DungeonPrizeBands(System.Collections.Hashtable[] Alliance, System.Collections.Hashtable[] Player);
