namespace Highmarch.Client;

/// <summary>What an empty slot is to carry: the screen of new buildings begins with it.</summary>
public sealed record NewBuilding(int Slot, int Type);
