namespace Highmarch.Client;

public sealed partial class MarchSkinDataManager
{
    public List<DataTable.MarchSkin> GetAllMarchSkinGDSData() => GameMain.GdsManager.GetGds<GDS_MarchSkin>()?.GetItems() ?? [];
    public DataTable.MarchSkin? GetMarchSkinGDSDataByID(string id) => GameMain.GdsManager.GetGds<GDS_MarchSkin>()?.GetMarchSkinData(id);
    public DataTable.CitySkinBuff? GetMarchSkinBuffGDSDataByID(string id) => BuffRow(id);
    public List<DataTable.MarchSkinItem> GetMarchSkinItemGDSDataByID(string id) => GameMain.GdsManager.GetGds<GDS_MarchSkinItem>()?.GetMarchSkinItemData(id) ?? [];

    protected override IEnumerable<SkinRow> Rows() => GetAllMarchSkinGDSData().Select(Read);
    protected override SkinRow? Row(string id) => GetMarchSkinGDSDataByID(id) is { } row ? Read(row) : null;
    protected override IEnumerable<SkinItemRow> ItemRows(string id) =>
        GetMarchSkinItemGDSDataByID(id).Select(row => new SkinItemRow(_Global.INT32(row.ITEMID), row.BGITEM, _Global.INT32(row.VALIDITYTERM)));

    private static SkinRow Read(DataTable.MarchSkin row) => new(_Global.GetString(_Global.INT32(row.ID)), row.SKIN_NAME, row.ITEM_IDS, row.BUFF_IDS);

    public List<SkinBuffData> GetMarchBuffGDSDataListBySkinID(string id) => Buffs(id);
    public List<SkinItemData> GetMarchSkinItemDataListBySkinID(string id) => Items(id);
    public string GetMarchSkinResNameByID(string id) => NameKey(id);

    public bool IsHaveMarchSkinData() => State != null;
    public string GetDefaultMarchSkinID() => Plain;
    public MarchSkinData GetDefaultMarchSkinData() => Default;
    public List<MarchSkinData> GetOwnMarchSkinList() => Own;
    public List<MarchSkinData> GetNotOwnMarchSkinList() => Others;
    public MarchSkinData? GetMarchSkinDataByID(string id) => Find(id);
    public long GetMarchSkinRemainTimeByID(string id) => TimeLeft(id);
    public string GetCurrentUseMarchSkinID() => UsedId;
    public MarchSkinData GetCurrentUseMarchSkinData() => Used;
    public bool IsNeedReqMarchSkinDataFromServer() => IsOld;

    public void RefreshDefaultMarchSkinData() => RebuildDefault();
    public void RefreshOwnMarchSkinDataLst() => RebuildOwn();
    public void RefreshNotOwnMarchSkinDataLst() => RebuildOthers();
    public void RefreshCurrentMarchSkinData() => RebuildUsed();
}
