namespace Highmarch.Client;

/// <summary>What "InstantUsePopup" is opened with.</summary>
/// <param name="buttonText">Stands behind the price.</param>
/// <param name="count">How many are missing.</param>
/// <param name="OnUseItem">Uses them; without it they are used as from the bag.</param>
public sealed record InstantUsePopupParam(string description, string buttonText, int itemId, int count, Action? OnUseItem = null);
