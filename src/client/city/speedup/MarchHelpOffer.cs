namespace Highmarch.Client;

/// <summary>An ally's march that can be made faster, and whom to tell whether it was.</summary>
public sealed record MarchHelpOffer(long Start, long End, Action<HashObject>? CanGiveHelp = null, Action<HashObject>? CannotGiveHelp = null);
