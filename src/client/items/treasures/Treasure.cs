using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Treasure chests are opened here, with a key that finds more in them or without.</summary>
public sealed class Treasure
{
    private const int FirstStake = Constant.ItemId.STAKE_BEGIN_ID + 1, LastStake = Constant.ItemId.STAKE_END_ID - 1;

    private int curMarchId, curCityId;
    private Action<int, int>? curCallBack;

    public static Treasure Instance => Stage.Current.One<Treasure>();

    public int chestId { get; private set; }
    /// <summary>What each key finds in the chest, by the key's id; "0" is what lies on top.</summary>
    public HashObject? crestDescription { get; private set; }

    /// <summary>A march may have found the chest: it is told when that is open.</summary>
    public void openTreasurePopmenu(int marchId, int cityId, int chestId, Action<int, int>? callBack)
    {
        (curMarchId, curCityId, this.chestId, curCallBack) = (marchId, cityId, chestId, callBack);
        Shop.Instance.getShopData(GetTreasureList);
    }

    public void GetTreasureList() => getStakeDescription(chestId, string.Join(',', getValidStakeIds()));

    /// <summary>The keys that are sold, and have a picture.</summary>
    public int[] getValidStakeIds() => [.. (Shop.Instance.dataProduct ?? []).Select(offer => _Global.INT32(offer["ID"]))
        .Where(id => id is >= FirstStake and <= LastStake && TextureMgr.Instance.ItemSpt.IsTileExist(TextureMgr.Instance.LoadTileNameOfItem(id)))];

    public void getStakeDescription(int chestId, string ids) => VeskNet.reqGetStakeDescription([chestId, ids], reply =>
    {
        if (_Global.GetBoolean(reply["ok"])) Show(chestId, reply["crestMap"]);
    }, null);

    internal void Show(int chest, HashObject? finds)
    {
        (chestId, crestDescription) = (chest, finds);
        MenuMgr.Instance?.PushMenu("TreasurePopmenu", null, "trans_zoomComp");
    }

    public void openTreasureChest(int chestId, Action<HashObject[]> callBack) => openTreasureChest(chestId, 0, callBack);

    public void openTreasureChest(int chestId, int itemId, Action<HashObject[]> callBack) => VeskNet.reqOpenTreasureChest([chestId, itemId, curMarchId, curCityId], reply =>
    {
        if (!_Global.GetBoolean(reply["ok"])) return;
        if (curMarchId > 0) curCallBack?.Invoke(curMarchId, curCityId);
        var bag = MyItems.Instance;
        bag.substractTreasureChest(chestId, 1);
        if (itemId != 0) bag.subtractItem(itemId);
        var prizes = (reply["items"] ?? []).Select(prize => prize.Value).ToArray();
        foreach (var prize in prizes) bag.AddItem(_Global.INT32(prize["itemId"]), _Global.INT64(prize["count"]));
        callBack(prizes);
        MenuMgr.Instance?.sendNotification(Constant.Notice.UpdateTreasureItems, null);
    }, null);
}
