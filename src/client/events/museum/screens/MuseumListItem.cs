/*
 * Shows one offer of the museum as a row, with a small cell for each piece it takes. Init makes
 * the cells once, SetRowData fills the row from an EventEntity, and UpdateData resets the offer
 * and fills the row again. A number in the settings, kept for each offer, decides whether the
 * point is visible: 1 is written on first sight, 0 on a click that opens the offer's screen. The
 * static helper at the end tells whether the reward is a chest that can be looked into, and opens
 * the view that fits its content.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An offer of the museum: what is to be had, for which pieces, and how long.</summary>
public class MuseumListItem : FullClickItem
{
    private const string New = "MuseumPointId_";
    private const int MostPieces = 5;

    public Label l_name = null!, l_time = null!, point = null!, l_claimed = null!, iconChangeState = null!, back = null!;
    public SimpleLabel itemPeekIcon = new();
    public Button itemPeekButton = null!;
    public ItemPic itemPic = null!;
    public MuseumIconItem item = null!;

    /// <summary>
    /// Copies of item, made in Init and used again for whatever offer the row shows; cells without
    /// a piece are hidden.
    /// </summary>
    private readonly List<MuseumIconItem> icons = [];

    [Live] public EventEntity? data { get; private set; }

    private static ISettings Settings => Stage.Current.Services.Settings;
    /// <summary>The screen that shows the offer in full.</summary>
    protected virtual string Screen => "MuseumEventListMenu";
    protected virtual bool IsLocked => MenuMgr.Instance.GetCurMenu() is MuseumBuilding { ShowsTip: true };
    /// <summary>
    /// Takes the id from data, so data must be set before this is read.
    /// </summary>
    private string Mark => New + Text(data!.id);

    public override void Init()
    {
        base.Init();
        itemPic.Init();
        btnDefault.mystyle.Active.Background = null;
        btnDefault.OnClick = ClickBg;
        itemPeekIcon.setBackground("infor_icon", TextureType.DECORATION);
        itemPeekButton.OnClick = () => ItemPeek.Open(data);
        // The second condition keeps a repeated Init from adding cells beyond the five.
        for (var i = 0; i < MostPieces && icons.Count < MostPieces; i++)
        {
            var icon = Copies.Of(item);
            // Cells stand side by side: from X 10 with width 90, the third starts at 10 + 2 * 90 =
            // 190.
            icon.setXY(item.rect.X + i * item.rect.Width, item.rect.Y);
            icon.Init();
            icons.Add(icon);
        }
    }

    public override void SetRowData(object? data)
    {
        // Null or data of another type leaves the row as it is.
        if (data is not EventEntity offer) return;
        this.data = offer;
        // Writes 1 just when nothing is stored, so the 0 from a click survives later refreshes.
        if (!Settings.Has(Mark)) Settings.Set(Mark, 1);
        itemPic.SetId(offer.itemId);
        l_name.txt = $"{MyItems.GetRowName(offer.itemId)} {_Global.Times(offer.itemNum)}";
        var canPeek = ItemPeek.Can(offer.itemId);
        itemPeekIcon.SetVisible(canPeek);
        itemPeekButton.SetVisible(canPeek);
        point.SetVisible(Settings.Get(Mark, 0) == 1);
        iconChangeState.setBackground(offer.canClaim ? "icon_satisfactory" : "icon_unsatisfactory", TextureType.ICON);
        var claim = Datas.getArString("fortuna_gamble.win_claimButton");
        // A limit of 0 shows the bare label; 3 had of 10 gives "label: 3/10". The dots follow if
        // the offer allows batches and more than one claim is possible now.
        l_claimed.txt = offer.limitQuantity == 0
            ? claim
            : $"{claim}: {offer.changedQuantity}/{offer.limitQuantity}" + (offer.batchReward && Museum.Instance.ComputeClaimCount(offer) > 1 ? " ..." : "");
        // Three pieces make index 2 the last, seven make it 4 because two find no cell, and none
        // make it -1, which matches no cell. Cells past the pieces get null and hide.
        for (var i = 0; i < icons.Count; i++) icons[i].SetRowData(i < offer.pieces.Count ? offer.pieces[i] : null, i == Math.Min(MostPieces, offer.pieces.Count) - 1);
    }

    protected override object?[] Now => data is { } offer ? [offer.canClaim, offer.changedQuantity, .. offer.pieces.Select(piece => piece.ownNum)] : [];

    public override void UpdateData()
    {
        data?.resetEvent();
        SetRowData(data);
    }

    protected override void OnSecond()
    {
        // The pattern fails on null too, so the time is hidden both without an offer and for an
        // art offer.
        l_time.SetVisible(data is { IsArt: false });
        // Max holds the time left at 0 once the end has passed.
        if (data is { IsArt: false }) l_time.txt = $"{Datas.getArString("Common.End")}: {_Global.timeFormatStr(Math.Max(0, data.endTime - GameMain.unixtime))}";
    }

    public void ClickBg()
    {
        // Without an offer there is no Mark to write, so this check comes first.
        if (data == null || IsLocked) return;
        Settings.Set(Mark, 0);
        point.SetVisible(false);
        MenuMgr.Instance.PushMenu(Screen, data, "trans_zoomComp");
    }

    public override void DrawItem()
    {
        back.Draw();
        itemPic.Draw();
        l_name.Draw();
        l_time.Draw();
        l_claimed.Draw();
        foreach (var icon in icons) icon.Draw();
        iconChangeState.Draw();
        itemPeekIcon.Draw();
        itemPeekButton.Draw();
        btnDefault.Draw();
        point.Draw();
    }
}

/// <summary>A piece in an offer's row: how many there are of how many.</summary>
public sealed class MuseumIconItem : UIObject
{
    public ItemPic piecePic = null!;
    public Label l_itemCount = null!;
    /// <summary>The word between the pieces: "and", or "or".</summary>
    public Label fuhao = null!;

    public override void Init() => piecePic.Init();

    public void SetRowData(EventEntity.EventPiece? piece, bool isLast)
    {
        SetVisible(piece != null);
        if (piece == null) return;
        piecePic.SetId(piece.id);
        l_itemCount.txt = $"<color={(piece.IsEnough ? "#3b2415" : "#c02020")}>{_Global.NumSimlify(piece.ownNum)}</color>/{_Global.NumSimlify(piece.needNum)}";
        fuhao.SetVisible(!isLast);
        fuhao.setBackground(piece.IsOrLogic ? "or" : "jia", TextureType.DECORATION);
    }

    public override void Draw()
    {
        // Leaving before BeginGroup keeps the Begin and End calls paired.
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        piecePic.Draw();
        l_itemCount.Draw();
        fuhao.Draw();
        Gui.Current.EndGroup();
    }
}

/// <summary>A look into chests that can be had.</summary>
internal static class ItemPeek
{
    public static bool Can(int item) =>
        MyItems.GetItemCategoryByItemId(item) is MyItems.Category.Chest or MyItems.Category.MystryChest or MyItems.Category.LevelChest or MyItems.Category.TreasureChest;

    /// <summary>A chest that holds one piece of gear shows that.</summary>
    public static void Open(EventEntity? offer)
    {
        if (offer == null) return;
        // The pattern matches exactly one entry. Missing data, an empty list or several pieces of
        // gear lead to the chest's details instead.
        if (MystryChest.Instance.GetChestItemRawData(offer.itemId)?.gearDrop is [var gear]) MenuMgr.Instance.SendNotification("OnShowTip", Piece(gear));
        else ChestDetail.Show(offer.itemId, inShop: true);
    }

    /// <summary>A piece of gear as it comes out of the chest.</summary>
    private static Arm Piece(int kind)
    {
        var gear = GearManager.Instance;
        var arm = new Arm
        {
            GDSID = kind, SkillLevel = 1, TierLevel = gear.GetPureArmRare(kind), ReqLevel = Arm.GetArmReqLevel(kind),
            Setid = gear.getSetid(kind), Threesetattribute = gear.GetThreesetattribute(kind), Fivesetattribute = gear.GetFivesetattribute(kind),
        };
        // Set after the initializer, since GetArmType is given the arm itself, with its GDSID
        // already in place.
        arm.Category = gear.GetArmType(arm);
        return arm;
    }
}
