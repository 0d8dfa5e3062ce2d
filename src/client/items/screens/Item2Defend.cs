namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>An item that helps to defend the city, in the castle's screens.</summary>
public sealed class Item2Defend : UIObject
{
    public Action? OnHelpButtonDelegate { get; set; }

    public void SetItemId(int itemId) { }
}
