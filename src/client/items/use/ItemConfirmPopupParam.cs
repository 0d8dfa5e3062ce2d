namespace Highmarch.Client;

/// <summary>What "ItemConfirmPopup" is opened with: the question, the item that it is about, and what follows on either answer.</summary>
public sealed record ItemConfirmPopupParam(string description, int itemId, Action? OnConfirm = null, Action? OnCancel = null);
