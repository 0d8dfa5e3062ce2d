namespace Highmarch.Rules;

public sealed partial class PBMsgWorldMapShare
{
    private const int Own = 4, Allied = 5, Boss = 1;

    /// <summary>How many pages the list fills; an empty list has one as well.</summary>
    public int Pages(int pageSize) => Math.Max((total + pageSize - 1) / pageSize, 1);

    public sealed partial class Item
    {
        public bool IsBoss => tileKind == Boss;
        /// <summary>Tiles that the player or his alliance holds stay in the list.</summary>
        public bool CanBeDeleted => status is not (Own or Allied);
    }
}
