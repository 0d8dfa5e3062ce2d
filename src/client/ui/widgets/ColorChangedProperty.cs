namespace Highmarch.Client;

/// <summary>How far the colour of a pulsing tab is.</summary>
public class ColorChangedProperty
{
    /// <summary>Frames since the last step, thirty a second.</summary>
    public float count;
    /// <summary>How many steps the colour has taken upwards.</summary>
    public int curTimes;
    public bool isAdd = true;
}
