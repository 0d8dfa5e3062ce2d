namespace Highmarch.Client;

public sealed partial class PBMsgWorldMapShare
{
    private const int Own = 4, Allied = 5, Boss = 1;

    /// <summary>At least one.</summary>
    public int Pages(int pageSize) => Math.Max((total + pageSize - 1) / pageSize, 1);

    public sealed partial class Item
    {
        public bool IsBoss => tileKind == Boss;
        public string Kind => Datas.getArString(IsBoss ? "PVP.TileType_Boss" : "PVP.TileType_Resource");
        /// <summary>Nobody holds it: then both have the text for "none".</summary>
        public string Holder => userId == 0 ? Datas.getArString("Common.None") : userName;
        /// <inheritdoc cref="Holder"/>
        public string HoldersAlliance => userId == 0 ? Datas.getArString("Common.None") : allianceName;
        /// <summary>Tiles that the player or his alliance holds stay in the list.</summary>
        public bool CanBeDeleted => status is not (Own or Allied);
    }
}
