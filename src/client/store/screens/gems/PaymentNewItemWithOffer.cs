/*
 * Adds a chest, its worth and a countdown to a pack of gems. SetRowData lets the base fill the
 * row, then lays the notice over it, and opens the chest button once the chest's picture can be
 * shown. DrawInternal renews the countdown only when the remaining seconds differ from those last
 * shown. The notice field ties both together: without one the countdown is left alone.
 */
using System.Collections;

namespace Highmarch.Client;

/// <summary>A pack of gems that brings a chest while an offer runs.</summary>
public sealed class PaymentNewItemWithOffer : PaymentNewItem
{
    public SimpleButton chestButton = null!;
    public SimpleLabel plusIcon = null!, chestIcon = null!, infoIcon = null!, valueLabel = null!, valueBg = null!, timerLabel = null!;

    private Payment.Notice? notice;
    private PaymentNotice.TimeLeft left = new();

    public override void Init()
    {
        base.Init();
        plusIcon.useTile = chestIcon.useTile = true;
        plusIcon.tile = TextureMgr.Instance.IconSpt.GetTile("green_add");
        chestIcon.rect = chestButton.rect;
        valueBg.useTile = true;
        valueBg.tile = TextureMgr.Instance.IconSpt.GetTile("Most-Popular");
        infoIcon.setBackground("infor_icon", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        base.SetRowData(data);
        // The base has just set the badge by sale type, so this has to follow it to keep the badge
        // hidden.
        ShowBadge(false);
        if ((notice = (data as Hashtable)?["Notice"] as Payment.Notice) is not { } told) return;
        l_des.SetVisible(false);
        // The worth stands on the second line. With a bonus of zero or less that line stays blank
        // under the heading.
        valueLabel.txt = Datas.getArString("PaymentOffer.Worth") + "\n" + (told.WorthBonus > 0
            ? Payment.getOriginalPrice(Payment.Instance.getPriceByGems(told.pricePoint), told.WorthBonus)
            : "");
        // A row that is filled again must not keep the press of its earlier chest; ShowChest sets
        // it anew.
        chestButton.OnClick = null;
        if (!MystryChest.IsMystryChest_Temp(told.rewardChestId))
        {
            ShowChest();
            return;
        }
        // Until it is known what the chest looks like, a common one stands there.
        chestIcon.tile = TextureMgr.Instance.ItemSpt.GetTile(Constant.DefaultChestTileName);
        // The answer may come after the row has gone or been given another notice, so it counts
        // only while this notice is still the row's own.
        MystryChest.Instance.AddLoadMystryChestCallback(() => { if (Alive && notice == told) ShowChest(); });

        void ShowChest()
        {
            chestIcon.tile = TextureMgr.Instance.LoadTileOfItem(told.rewardChestId);
            chestButton.OnClick = OnClickChest;
        }
    }

    private static void OnClickChest()
    {
        // With no offer on display the press does nothing, and the present menu stays open.
        if (PaymentOfferManager.Instance.GetDisplayDataByDisplayPosition() == null) return;
        MenuMgr.Instance.PopMenu(nameof(PaymentMenu));
        MenuMgr.Instance.PushMenu("OfferMenu", 1, "trans_zoomComp");
    }

    public override void SetSelected(bool b)
    {
        foreach (var label in (SimpleLabel[])[timerLabel, valueLabel]) label.SetNormalTxtColor(b ? FontColor.Milk_White : FontColor.Description_Light);
        base.SetSelected(b);
        // A new TimeLeft holds -1, so the next draw sees a change and builds the text again with
        // the colour for the new state, even within the same second.
        left = new();       // its colour changes, too
    }

    protected override void DrawInternal()
    {
        if (notice != null && left.Changes(notice.timeRemaining)) timerLabel.txt =
            PaymentNotice.TimeLeft.Tell(notice.timeRemaining, "paymentLabel.beginnerOfferTimerTip", toggle_button.selected ? FontColor.New_Level_Yellow : FontColor.Red);
        chestButton.Draw();      // before the row's own button, which lies below it
        base.DrawInternal();
        plusIcon.Draw();
        chestIcon.Draw();
        infoIcon.Draw();
        timerLabel.Draw();
        valueBg.Draw();
        valueLabel.Draw();
    }
}
