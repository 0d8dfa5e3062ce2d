/*
 * Shows a chest or item with its description, its contents and, for some, a claim button. The
 * static Show methods wrap an id in ChestContents and push this menu. OnPush turns that into
 * display data and lets ShowMyst and ShowClaim set up their parts. Their flags isShowMyst and
 * isShowClaim then decide what Update and DrawItem touch. OnPopOver empties the list for the next
 * opening.
 */
namespace Highmarch.Client;

/// <summary>What a chest is, or what was in it.</summary>
public sealed class ChestDetail : PopMenu
{
    /// <summary>
    /// The first two are claim states, the third is a value of WheelPrize.
    /// </summary>
    private const int Claimable = 1, NotYet = 0, GrandPrize = 5;
    /// <summary>So high that the edge of one more row shows where the list goes on.</summary>
    private const int RowsAboveButton = 424, Rows = 506;

    public ScrollList itemList = null!;
    public NewSubItem newSubItem = null!;
    public Label chestBack = null!, chestIcon = null!, chestName = null!, chestDesc = null!;
    public Label descMyst = null!, descMyst2 = null!, line = null!, line2 = null!;
    public ScrollView mystView = null!;
    public Button btnClaim = null!;

    private bool isShowClaim, isShowMyst;

    public override void Init()
    {
        base.Init();
        newSubItem.Init();
        itemList.Init(newSubItem);
        mystView.Init();
        chestIcon.useTile = true;
        btnClaim.OnClick = () => PassMissionMapManager.Instance.claimBoxReward();
    }

    /// <summary>What may lie in a chest, or what an item is good for.</summary>
    /// <param name="inShop">It is for sale, and not the player's.</param>
    public static void Show(int id, int category, bool inShop) =>
        MenuMgr.Instance.PushMenu(nameof(ChestDetail), new ChestContents(id, category) { InShop = inShop }, "trans_zoomComp");

    public static void Show(int id, bool inShop) => Show(id, (int)MyItems.GetItemCategoryByItemId(id), inShop);

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (param is not ChestContents chest) return;
        var shown = ChestDetailDisplayData.Of(chest);
        title?.txt = Datas.getArString(PrizeTitle(chest));
        chestName.txt = shown.Name;
        // A count of 1 or more means opened chests, so their number replaces the description.
        chestDesc.txt = chest.ItemCount >= 1 ? Datas.getArStringWithParams("itemDesc.MysteryChest_2", chest.ItemCount) : shown.Desc;
        chestIcon.tile = TextureMgr.Instance.LoadTileOfItem(shown.Id);
        ShowMyst(shown);
        // Must run before the list's height is set, which depends on isShowClaim.
        ShowClaim(chest);
        itemList.SetVisible(shown.ShouldShowItemList);
        itemList.rect.Height = isShowClaim ? RowsAboveButton : Rows;
        // An empty array is not handed over; the list is empty anyway, since OnPopOver clears it.
        if (shown.Items.Length > 0) itemList.SetData(shown.Items);
        itemList.ResetPos();
    }

    /// <summary>
    /// Prizes count from 0 but are titled from 1: 0 gives CommonPrize1 and 3 gives CommonPrize4. 5
    /// is the grand prize; 4 and null fall through to the plain chest title.
    /// </summary>
    private static string PrizeTitle(ChestContents chest) => chest.WheelPrize switch
    {
        { } common and < 4 => "WheelGame.CommonPrize" + Text(common + 1),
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
        // The limit follows the new text before the height is measured from it, as the label
        // serves one chest after another.
        descMyst.maxChar = descMyst.txt.Length;
        descMyst.rect.Height = descMyst.GetTxtHeight() + 50;
        // The same label is added at each opening, so the view is emptied first.
        mystView.clearUIObject(false, false);
        mystView.addUIObject(descMyst);
        mystView.AutoLayout();
        mystView.MoveToTop();
    }

    private void ShowClaim(ChestContents chest)
    {
        // Null means there is nothing to claim, and the button is not drawn. State 1 gives an
        // enabled claim button, 0 the same text but disabled, and any other state the claimed
        // text, disabled.
        isShowClaim = chest.ClaimState != null;
        var state = chest.ClaimState ?? Claimable;
        btnClaim.txt = Datas.getArString(chest.ClaimState == null ? "PVP.Event_Leaderboard_Claim" : state is Claimable or NotYet ? "PassMission.Claim" : "PassMission.Claimed");
        btnClaim.EnableBlueButton(state == Claimable);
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
        // Stops Update and DrawItem from touching the scroll view until ShowMyst turns it on
        // again.
        isShowMyst = false;
        base.OnPopOver();
    }
}
