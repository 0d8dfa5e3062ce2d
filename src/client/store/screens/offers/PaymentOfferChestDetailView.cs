/*
 * Shows the contents of an offer in one of two forms: a chest with picture, name, description and
 * perhaps a list, or a bare list over the whole area. Init chooses by the chest id, and
 * InitMonthCard takes the chest form with the monthly card's own data. Both clear the former
 * contents first and end in the shared helpers Show, ShowChest and List. Update and Draw then run
 * while the view is visible.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What an offer brings: a chest with its text and contents, or the goods alone.</summary>
public sealed class PaymentOfferChestDetailView : UIObject
{
    public Label frameBg = null!, icon = null!, iconFrame = null!, nameLabel = null!, descLabel = null!, descMystLabel = null!, scrollListBg = null!;
    public Label? detailBg;
    public ScrollView mystryChestScrollView = null!;
    public ScrollList subItemsScrollList = null!;
    public NewSubItem subItemTemplate = null!;
    /// <summary>How far the goods stay away from the edges.</summary>
    public RectOffset scrollListRectOffset;

    /// <summary>
    /// A copy of descMystLabel, so the label from the layout remains an unchanged template for the
    /// next chest.
    /// </summary>
    private Label? shownText;

    public ScrollView GetChestScrollView() => mystryChestScrollView;
    public ScrollList GetItemsScrollList() => subItemsScrollList;

    public void Init(int id, HashObject? subItems)
    {
        ClearData();
        // An id of 0 means that the offer has no chest, and its goods are listed alone.
        if (id != 0)
        {
            Show(ChestDetailDisplayData.CreateWithHashObject(new() { ["ID"] = new(id), ["Category"] = new((int)MyItems.GetItemCategoryByItemId(id)) }), "");
            return;
        }
        ShowChest(false);
        // Draw opens a group at rect, so places inside it count from 0. A view at (20, 300) with a
        // size of 600 by 200 gives its list the place (0, 0, 600, 200).
        List(ChestDetailDisplayData.GetOfferItems(subItems), rect with { X = 0, Y = 0 });
    }

    public void InitMonthCard(int id, HashObject? subItems)
    {
        ClearData();
        // The category is given outright instead of being looked up from the id, and the sub-items
        // travel along in the data. The text for the thirty days is put behind the name.
        Show(
            ChestDetailDisplayData.CreateWithHashObject(new() { ["ID"] = new(id), ["Category"] = new((int)MyItems.Category.MonthlyCard), ["subItems"] = subItems }),
            " " + Datas.getArString("Offer.Monthly30Days"));
    }

    private void Show(ChestDetailDisplayData data, string more)
    {
        ShowChest(true);
        (nameLabel.txt, descLabel.txt) = (data.Name + more, data.Desc);
        icon.useTile = true;
        icon.tile = TextureMgr.Instance.LoadTileOfItem(data.Id);
        iconFrame.setBackground("chestFrame", TextureType.DECORATION);
        mystryChestScrollView.SetVisible(data.ShouldShowDescMyst);
        if (data.ShouldShowDescMyst)
        {
            shownText = Copies.Of(descMystLabel);
            shownText.txt = data.DescMyst;
            // The width comes first, because the height of wrapped text depends on it. The height
            // must then be known before AutoLayout places the text.
            shownText.rect = shownText.rect with { Width = mystryChestScrollView.rect.Width };
            shownText.rect.Height = shownText.GetTxtHeight();
            mystryChestScrollView.addUIObject(shownText);
            mystryChestScrollView.AutoLayout();
            mystryChestScrollView.MoveToTop();
        }
        // Next to a chest the goods keep the distance of scrollListRectOffset from the edges,
        // whereas goods alone fill the whole rectangle.
        if (data.ShouldShowItemList) List(data.Items, scrollListRectOffset.Remove(rect with { X = 0, Y = 0 }));
        else
        {
            // The background is a label of its own and would stay as an empty box if the list
            // alone were hidden.
            subItemsScrollList.SetVisible(false);
            scrollListBg.SetVisible(false);
        }
    }

    private void ShowChest(bool show)
    {
        foreach (var part in (Label[])[frameBg, icon, iconFrame, nameLabel, descLabel]) part.SetVisible(show);
        // Showing the chest does not bring the scroll view back; Show decides that from
        // ShouldShowDescMyst.
        if (!show) mystryChestScrollView.SetVisible(false);
    }

    private void List(InventoryInfo[] items, RectF place)
    {
        (scrollListBg.rect, subItemsScrollList.rect) = (place, place);
        scrollListBg.setBackground("square_black2", TextureType.DECORATION);
        scrollListBg.SetVisible(true);
        subItemsScrollList.Init(subItemTemplate);
        // An earlier chest without an item list may have hidden it.
        subItemsScrollList.SetVisible(true);
        if (items.Length == 0) return;
        subItemsScrollList.SetData(items);
        subItemsScrollList.ResetPos();
    }

    /// <summary>
    /// Runs before each new filling and again when the view is left.
    /// </summary>
    public void ClearData()
    {
        mystryChestScrollView.Init();
        shownText = null;
        subItemsScrollList.Clear();
    }

    public void OnPopOverOrDestroy() => ClearData();

    public override void Update()
    {
        if (!visible) return;
        if (subItemsScrollList.visible) subItemsScrollList.Update();
        if (mystryChestScrollView.visible) mystryChestScrollView.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        frameBg.Draw();
        // The frame is drawn before the icon, which therefore lies on top of it.
        iconFrame.Draw();
        icon.Draw();
        nameLabel.Draw();
        descLabel.Draw();
        detailBg?.Draw();
        scrollListBg.Draw();
        mystryChestScrollView.Draw();
        subItemsScrollList.Draw();
        Gui.Current.EndGroup();
    }
}
