namespace Highmarch.Client;

/// <summary>What a chest is, or what was in it.</summary>
public sealed class ChestDetail : PopMenu
{
    private const int PassMissionBox = 1, Claimable = 1, NotYet = 0, GrandPrize = 5;

    public ScrollList itemList = null!;
    public NewSubItem newSubItem = null!;
    public Label chestBack = null!, chestIcon = null!, chestName = null!, chestDesc = null!;
    public Label descMyst = null!, descMyst2 = null!, line = null!, line2 = null!;
    public ScrollView mystView = null!;
    public Button btnClaim = null!;

    private bool isShowClaim, isShowMyst;
    private int rewardType;

    public override void Init()
    {
        base.Init();
        newSubItem.Init();
        itemList.Init(newSubItem);
        mystView.Init();
        chestIcon.useTile = true;
        btnClaim.OnClick = Claim;
    }

    /// <summary>What may lie in a chest, or what an item is good for.</summary>
    /// <param name="inShop">It is for sale, and not the player's.</param>
    public static void Show(int id, int category, bool inShop) =>
        MenuMgr.Instance.PushMenu(nameof(ChestDetail), new HashObject { ["ID"] = new(id), ["Category"] = new(category), ["inShop"] = new(inShop) }, "trans_zoomComp");

    public static void Show(int id, bool inShop) => Show(id, (int)MyItems.GetItemCategoryByItemId(id), inShop);

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var record = param as HashObject;
        var shown = ChestDetailDisplayData.CreateWithHashObject(record);
        title?.txt = Datas.getArString(PrizeTitle(record!));
        chestName.txt = shown.Name;
        var opened = _Global.INT32(record!["itemCnt"]);
        chestDesc.txt = opened >= 1 ? Datas.getArStringWithParams("itemDesc.MysteryChest_2", opened) : shown.Desc;
        chestIcon.tile = TextureMgr.Instance.LoadTileOfItem(shown.Id);
        ShowMyst(shown);
        itemList.SetVisible(shown.ShouldShowItemList);
        if (shown.Items.Length > 0) itemList.SetData(shown.Items);
        itemList.ResetPos();
        ShowClaim(record);
    }

    private static string PrizeTitle(HashObject record) => record["WheelGamePrizeType"] is not { } prize ? "Common.Chest" : _Global.INT32(prize) switch
    {
        < 4 and var common => "WheelGame.CommonPrize" + Text(common + 1),
        GrandPrize => "WheelGame.GrandPrize",
        _ => "Common.Chest",
    };

    private void ShowMyst(ChestDetailDisplayData shown)
    {
        isShowMyst = shown.ShouldShowDescMyst;
        descMyst.txt = isShowMyst ? shown.DescMyst : "";
        descMyst2.txt = shown.DescMyst2;
        descMyst2.SetVisible(shown.ShouldShowDescMyst2);
        line2.SetVisible(shown.ShouldShowDescMyst2);
        if (!isShowMyst) return;
        descMyst.maxChar = descMyst.txt.Length;
        descMyst.rect.Height = descMyst.GetTxtHeight() + 50;
        mystView.clearUIObject(false, false);
        mystView.addUIObject(descMyst);
        mystView.AutoLayout();
        mystView.MoveToTop();
    }

    private void ShowClaim(HashObject record)
    {
        isShowClaim = _Global.GetBoolean(record["hasReward"]);
        rewardType = record["rewardType"] is { } type ? _Global.INT32(type) : PassMissionBox;
        var state = record["claimState"] is { } told ? _Global.INT32(told) : Claimable;
        btnClaim.txt = Datas.getArString(record["claimState"] == null ? "PVP.Event_Leaderboard_Claim" : state is Claimable or NotYet ? "PassMission.Claim" : "PassMission.Claimed");
        btnClaim.EnableBlueButton(state == Claimable);
    }

    private void Claim()
    {
        if (rewardType == PassMissionBox) PassMissionMapManager.Instance.claimBoxReward();
    }

    public override void Update()
    {
        base.Update();
        itemList.Update();
        if (isShowMyst) mystView.Update();
    }

    public override void DrawItem()
    {
        line.Draw();
        chestBack.Draw();
        chestIcon.Draw();
        chestName.Draw();
        chestDesc.Draw();
        itemList.Draw();
        if (isShowMyst) mystView.Draw();
        line2.Draw();
        descMyst2.Draw();
        if (isShowClaim) btnClaim.Draw();
    }

    public override void OnPopOver()
    {
        itemList.Clear();
        isShowMyst = false;
        base.OnPopOver();
    }
}
