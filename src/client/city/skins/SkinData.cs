namespace Highmarch.Client;

/// <summary>A look of the castle or of the marches, as screens and scenes see it.</summary>
public abstract class SkinData
{
    /// <summary>The skin's id; "0" for the plain look.</summary>
    public string skinid = "";
    /// <summary>Names the text with the skin's name.</summary>
    public string resname = "";
    public bool isdefault, isuse, isown;
    public List<SkinItemData> itemLst = [];
    public List<SkinBuffData> buffLst = [];
    /// <summary>When the player's ownership begins and ends; -1 as the end is never.</summary>
    public long begintime, endtime;
}
