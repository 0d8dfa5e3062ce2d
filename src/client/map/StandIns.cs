namespace Highmarch.Client;

/// <summary>The coordinates over the map.</summary>
public sealed class CoordinateBar : UIObject
{
    public Button? showMarchLineBtn;

    public void setXFieldContent(string x) { }
    public void setYFieldContent(string y) { }
}

/// <summary>What is told of a tile of the map.</summary>
public sealed class TileInfoPopUp
{
    public bool IsDisplaying => false;
    public NavigatorController? getmyNacigator() => null;
}
