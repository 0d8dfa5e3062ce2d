namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>News of a sale.</summary>
public sealed class Notice
{
    public int SaleId { get; set; }
    public string Title { get; set; } = "";
    public string Image { get; set; } = "";
}
