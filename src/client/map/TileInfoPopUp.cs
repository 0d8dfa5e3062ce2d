namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>What is told of a tile of the map.</summary>
public sealed class TileInfoPopUp
{
    public void dismiss() { }
    public bool IsDisplaying => false;
    public NavigatorController? getmyNacigator() => null;
}
