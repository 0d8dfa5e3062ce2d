namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>A sale that the main screen tells of.</summary>
public sealed class SaleNotice;
