namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>What is told of a tile of the map.</summary>
public sealed class TileInfoPopUp : UIObject
{
    public interface TileInfoPopUpListener { void onTileInfoPopUpDismiss(); }
    public void dismiss() { }
    public void Hide() { }
    public bool IsDisplaying => false;
    public NavigatorController? getmyNacigator() => null;
    public void setTileSharedOK() { }
    public void resetRallyAttack() { }
    public void display(HashObject record, object? texture) { }
}
