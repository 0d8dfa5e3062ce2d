namespace Highmarch.Client;

/// <summary>What a skin does for its wearer.</summary>
public abstract class SkinBuffData
{
    public string id = "";
    public int val;
    public bool isPercent;
}
