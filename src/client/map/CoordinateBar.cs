namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The coordinates over the map.</summary>
public sealed class CoordinateBar : UIObject
{
    public Button? showMarchLineBtn;
    public Label? bgLabel;
    /// <summary>Its own layout.</summary>
    public UIFrame? UIFrame => null;

    public void setXFieldContent(string x) { }
    public void setYFieldContent(string y) { }
}
