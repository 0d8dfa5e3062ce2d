namespace Highmarch.Client;

public sealed partial class CitySkinDataManager
{
    public List<DataTable.CitySkin> GetAllCitySkinGDSData() => GameMain.GdsManager.GetGds<GDS_CitySkin>()?.GetItems() ?? [];
    public DataTable.CitySkin? GetCitySkinGDSDataByID(string id) => GameMain.GdsManager.GetGds<GDS_CitySkin>()?.GetCitySkinData(id);
    public DataTable.CitySkinBuff? GetCitySkinBuffGDSDataByID(string id) => BuffRow(id);
    public List<DataTable.SkinItem> GetCitySkinItemGDSDataByID(string id) => GameMain.GdsManager.GetGds<GDS_SkinItem>()?.GetCitySkinItemData(id) ?? [];

    protected override IEnumerable<SkinRow> Rows() => GetAllCitySkinGDSData().Select(Read);
    protected override SkinRow? Row(string id) => GetCitySkinGDSDataByID(id) is { } row ? Read(row) : null;
    protected override IEnumerable<SkinItemRow> ItemRows(string id) =>
        GetCitySkinItemGDSDataByID(id).Select(row => new SkinItemRow(row.ITEMID, row.BGITEM, row.VALIDITYTERM));

    private static SkinRow Read(DataTable.CitySkin row) => new(_Global.GetString(row.ID), row.SKIN_NAME, row.ITEM_IDS, row.BUFF_IDS);

    public List<SkinBuffData> GetSkinBuffGDSDataListBySkinID(string id) => Buffs(id);
    public List<SkinItemData> GetCitySkinItemDataListBySkinID(string id) => Items(id);
    public string GetCitySkinResNameByID(string id) => NameKey(id);

    public bool IsHaveCitySkinData() => State != null;
    public string GetDefaultCitySkinID() => Plain;
    public CitySkinData GetDefaultCitySkinData() => Default;
    public List<CitySkinData> GetOwnCitySkinList() => Own;
    public List<CitySkinData> GetNotOwnCitySkinList() => Others;
    public CitySkinData? GetCitySkinDataByID(string id) => Find(id);
    public long GetCitySkinRemainTimeByID(string id) => TimeLeft(id);
    public string GetCurrentUseCitySkinID() => UsedId;
    public CitySkinData GetCurrentUseCitySkinData() => Used;
    public bool IsNeedReqCitySkinDataFromServer() => IsOld;

    public void RefreshDefaultCitySkinData() => RebuildDefault();
    public void RefreshOwnCitySkinDataLst() => RebuildOwn();
    public void RefreshNotOwnCitySkinDataLst() => RebuildOthers();
    public void RefreshCurrentCitySkinData() => RebuildUsed();
}
