namespace Highmarch.Client;

/// <summary>A skin in the game data. Items and buffs are ids joined by "_".</summary>
public readonly record struct SkinRow(string Id, string Name, string Items, string Buffs);
