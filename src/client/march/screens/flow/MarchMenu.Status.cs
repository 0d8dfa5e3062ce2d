/*
 * Keeps the figures, the title and the button text of the sheet in step with the page on top and
 * the march record. updateStatusBar is the hub: it lets the record reckon, hides every figure,
 * shows those of the current page, fills the texts and ends with Paint, which sets the colours.
 * SliderValueChange does the other half of the work: it hands each row the room that is left and
 * turns the total red when there is none. Where both run for one choice, the bar goes first, for
 * its Paint would wipe out that red.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// The figures below the pages.
public sealed partial class MarchMenu
{
    /// <summary>
    /// How long the total stays red once the room is used up, before Paint sets the colours by the
    /// real limits again.
    /// </summary>
    private const float Flash = 1;
    /// <summary>
    /// Positions grow downwards, so High (770) lies 17 above Low (787). Gap parts the plus button
    /// from the end of the troop text.
    /// </summary>
    private const int Left = 26, Low = 787, High = 770, Gap = 5;

    /// <summary>The chosen troops of those who may go; goods and moves have a label of their own, with their load below.</summary>
    public Label at_l_troop = null!, tp_l_troop = null!;
    /// <summary>How many marches a move takes of those that are free.</summary>
    public Label tp_l_troop0 = null!;
    public Label tp_l_resource = null!, tp_l_resource2 = null!;
    /// <summary>What the troops can gather of what lies there.</summary>
    public Label roziri_l_troop = null!;
    public Label l_mtile = null!;

    /// <summary>
    /// Holds each figure that updateStatusBar hides and DrawStatusBar draws. A new label must be
    /// added in InitStatusBar, or it is neither hidden on a change of page nor drawn.
    /// </summary>
    private Label[] bar = [];

    private static bool Gathers => March.march_type is MarchType.COLLECT or MarchType.COLLECT_RESOURCE;
    /// <summary>
    /// These are the types that Next leads past the goods and not past the knights, so the two
    /// lists must agree.
    /// </summary>
    private static bool Carries => March.march_type is MarchType.TRANSPORT or MarchType.REASSIGN or MarchType.GIANTTPWER;

    private void InitStatusBar()
    {
        bar = [at_l_troop, tp_l_troop, tp_l_troop0, tp_l_resource, tp_l_resource2, roziri_l_troop, l_mtile];
        l_mtile.setBackground("icon_time", TextureType.ICON);
        btn_AddMarchSize.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("btn_plus_normal", TextureType.BUTTON);
        btn_AddMarchSize.mystyle.Active.Background = TextureMgr.Instance.LoadTexture("btn_plus_down", TextureType.BUTTON);
    }

    private void updateStatusBar()
    {
        // The texts and colours below read sums from the record, so it has to reckon first.
        March.Reckon();
        // All are hidden before the page picks its own, so nothing stays behind from the page
        // before. The texts are then set for hidden labels too.
        foreach (var label in bar) label.SetVisible(false);
        btn_AddMarchSize.SetVisible(false);
        btn_next.txt = ButtonText();
        navHead.titleTxt = TitleText();
        if (Top == con_troop) ShowTroopFigures();
        else if (Top == con_resource) tp_l_resource2.SetVisible(true);
        else if (Top == mc_boost) l_mtile.SetVisible(true);

        at_l_troop.txt = tp_l_troop.txt = TroopsText;
        tp_l_troop0.txt = MarchesText;
        tp_l_resource.txt = tp_l_resource2.txt = GoodsText;
        roziri_l_troop.txt = GatheredText;
        l_mtile.txt = _Global.timeFormatStr(March.march_time);
        // Measured only after the text is set, because the width follows from it. The button
        // stands beside at_l_troop as well, but is placed by tp_l_troop, which carries the same
        // text.
        btn_AddMarchSize.rect.X = tp_l_troop.rect.X + tp_l_troop.mystyle.ContentOffset.X + tp_l_troop.GetWidth() + Gap;
        Paint();
    }

    private void DrawStatusBar()
    {
        foreach (var label in bar) label.Draw();
        btn_AddMarchSize.Draw();
    }

    protected override object?[] Now => [March.RoomNow];

    protected override void ShowNow()
    {
        // Other room on the troop page means new carriers and new rows; on the other pages the
        // figures are enough.
        if (Top == con_troop) UpdateMarchSizeCap();
        else updateStatusBar();
    }

    private void ShowTroopFigures()
    {
        // Gathering and moving show one figure more than the other types, so the upper line moves
        // up for them.
        var y = Gathers || March.march_type == MarchType.REASSIGN ? High : Low;
        at_l_troop.SetVisible(!Carries);
        tp_l_troop.SetVisible(Carries);
        tp_l_resource.SetVisible(Carries);
        tp_l_troop0.SetVisible(March.march_type == MarchType.REASSIGN);
        roziri_l_troop.SetVisible(Gathers);
        if (Gathers) roziri_l_troop.mystyle.Normal.Background = CollectionResourcesMgr.instance().GetTilePopUpIcon($"{March.tx}_{March.ty}");
        // Among the types that carry goods, only a move gets the plus button; a transport does
        // not.
        btn_AddMarchSize.SetVisible(Gathers || March.march_type is MarchType.ATTACK or MarchType.PVP or MarchType.REASSIGN);
        tp_l_troop.rect.X = Left;
        at_l_troop.rect.Y = btn_AddMarchSize.rect.Y = y;
    }

    /// <summary>Paints the figures red that are above their limit.</summary>
    private void Paint()
    {
        // Only a sum above the limit counts as too much: 1000 troops of 1000 stay in the normal
        // colour, 1001 turn red.
        Paint(at_l_troop, March.select_troops > March.Limit);
        Paint(tp_l_troop, March.select_troops > March.Limit);
        Paint(tp_l_troop0, March.resignSelectMarchCount > March.VisibleMarchCount);
        Paint(roziri_l_troop, false);
        Paint(tp_l_resource, March.select_resources > March.max_resource);
        Paint(tp_l_resource2, March.select_resources > March.max_resource);
    }

    private static void Paint(Label label, bool isTooMuch) => label.SetNormalTxtColor(isTooMuch ? FontColor.Red : FontColor.TabNormal);

    private string TitleText() =>
        Top == con_general ? Datas.getArString("ModalTitle.Select_General")
        : Top == con_troop ? Datas.getArString("ModalTitle.Choose_Troops")
        : Top == con_resource ? Datas.getArString("ModalTitle.Choose_Resources")
        : Top == mc_boost ? MarchBoostComplex.TitleText
        : March.march_type == MarchType.RALLY_ATTACK ? "Rally" : Datas.getArString("ModalTitle.March");

    private string ButtonText()
    {
        var type = March.march_type;
        // && binds before ||, so the goods page takes this text for any type, the boost page only
        // for those that carry. What is not a transport is called a reassignment here.
        if (Top == con_resource || Top == mc_boost && Carries) return Datas.getArString(type == MarchType.TRANSPORT ? "Common.Transport" : "Common.Reassign");
        // For AVA_SENDTROOP the troop page is the last one, so its button already names the deed
        // itself.
        if (Top != mc_boost) return Datas.getArString(Top == con_troop && type == MarchType.AVA_SENDTROOP ? "Common.Deploy" : "Common.Next_Button");
        return type is MarchType.ATTACK or MarchType.PVE ? Datas.getArString("Common.Attack") : March.GetNextBtnTxt();
    }

    /// <summary>No row may take more than there is room for. When there is none left, the total is red for a moment.</summary>
    private void SliderValueChange()
    {
        // Goods are weighed, troops are counted. The room may be negative when the limit has sunk
        // below what is chosen; SetRoom then caps a row below its own choice, though not below 0.
        // With 300 left, a row that holds 200 may go up to 500.
        var (list, room) = Top == con_resource ? (scroll_resource, March.max_resource - March.WeighGoods()) : (scroll_troop, March.Limit - March.select_troops);
        list.ForEachItem(row =>
        {
            (row as MarchResourceItem2)?.SetRoom(room);
            return true;
        });
        if (room >= 1) return;
        foreach (var label in Top == con_resource ? (Label[])[tp_l_resource2] : [at_l_troop, tp_l_troop]) Paint(label, true);
        // An earlier wait is dropped first, so that a further choice starts the time anew instead
        // of being cut short by the old one.
        Cancel(Paint);
        After(Flash, Paint);
    }

    /// <summary>Reckons anew after the player has chosen another item that makes room for troops, or none.</summary>
    private void UpdateMarchSizeCap()
    {
        // Goes the way of FillTroops, but leaves the buff list alone, since the player has just
        // chosen from it, and does not scroll the rows back to the top.
        March.ChooseCarriers();
        ShowTroops();
        updateStatusBar();
    }

    private void OnMarchAddItemUse(long count)
    {
        // The new count replaces the former one and is not added to it. Returned sets it back to 0
        // when a page is left.
        March.extraMarchCount = count * MarchDataManager.RoomOfItem;
        updateStatusBar();
        SliderValueChange();
    }
}
