namespace Highmarch.Client;

/// <summary>An item of a skin in the game data.</summary>
public readonly record struct SkinItemRow(int Item, string Frame, int Term);
