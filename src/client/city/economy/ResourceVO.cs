namespace Highmarch.Client;

/// <summary>A resource that a march may take along.</summary>
public sealed class ResourceVO : BaseVO
{
    public int id;
    public long owned;
    public string name = "";
    /// <summary>How much of the resource the player has chosen.</summary>
    public long selectNum;
}
