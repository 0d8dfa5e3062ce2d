/*
 * Lets a member try out an emblem and, with the right to do so, save it. OnPush copies the
 * alliance's emblem into data; list rows and colour bubbles change that copy, and each change ends
 * in UpdateEmblem, which refreshes the preview, the highlights and the save button. The list rows
 * report through handleItemAction, while the two colour buttons open the one colorSelector through
 * Offer. While a bubble is open, the page below it is painted but takes no input.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The alliance's emblem, put together from cloth, style and symbol. All members may try; who has the right can save.</summary>
public sealed class AllianceEmblemEditor : PopMenu, IEventHandler
{
    private const int Inset = 40, ArrowSize = 32;

    public Label lblTitleUnderline = null!, lblEmblemFrame = null!, lblDescription = null!, lblBannerColor = null!, lblSaperator = null!;
    public Label lblStyleBg = null!, lblStyleTitleBg = null!, lblStyleTitle = null!, lblSymbolBg = null!, lblSymbolTitleBg = null!, lblSymbolTitle = null!;
    public Button btnStyleColor = null!, btnSymbolColor = null!, btnSave = null!;
    public Label lblStyleColorCorner = null!, lblSymbolColorCorner = null!, lblNoPermission = null!, itemCount = null!;
    public AllianceEmblemColorSelector colorSelector = new();
    public AllianceBubbleTips lockedTips = new();
    public AllianceEmblem emblem = new();
    public AllianceEmblemListItem bannerListItem = null!, graphListItem = null!;
    public ScrollList bannerList = null!, styleList = null!, symbolList = null!;
    public SaleComponent money = null!;
    public Vector2 moneyPositionSale, moneyPositionNoSale;

    private AllianceEmblemData data = new();
    private List<AllianceEmblemItemData> styleColors = [], symbolColors = [];

    private static AllianceEmblemData? Current => AllianceEmblemMgr.instance.playerAllianceEmblem;

    /// <summary>
    /// Needs both an alliance, with an id above 0, and the right to edit its emblem.
    /// </summary>
    public static bool HasEditPermission => Alliance.Instance.MyAllianceId() > 0 && Alliance.Instance.IsHaveRights(AllianceRights.RightsType.EditAllianceEmblem);

    /// <summary>
    /// Read in three places that must agree: Draw keeps input from the page, Update halts the
    /// lists, and OnBackButton closes the bubbles first.
    /// </summary>
    private bool IsCovered => colorSelector.visible || lockedTips.visible;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("AllianceEmblem.EditorTitle");
        foreach (var (label, picture) in ((Label, string)[])
        [
            (lblTitleUnderline, "between line"), (lblEmblemFrame, "Quest_kuang"),
            (lblSaperator, "mail_Split-line"), (lblStyleBg, "square_black2"),
            (lblStyleTitleBg, "square_black2"),
            (lblSymbolBg, "square_black2"), (lblSymbolTitleBg, "square_black2"), (lblStyleColorCorner, "Triangle"), (lblSymbolColorCorner, "Triangle"),
        ])
            label.setBackground(picture, TextureType.DECORATION);
        foreach (var (label, key) in ((Label, string)[])
        [
            (lblDescription, "AllianceEmblem.EmblemDesc"), (lblBannerColor, "AllianceEmblem.BannerColor"), (lblStyleTitle, "AllianceEmblem.EmblemStyle"),
            (lblSymbolTitle, "AllianceEmblem.EmblemSymbol"), (lblNoPermission, "AllianceEmblem.Tips_1"),
        ])
            label.txt = Datas.getArString(key);
        // Styles and symbols share one row template, as both show a numbered tile. Setting
        // itemDelegate sends the rows' actions to handleItemAction.
        foreach (var (list, row) in ((ScrollList, AllianceEmblemListItem)[])[(bannerList, bannerListItem), (styleList, graphListItem), (symbolList, graphListItem)])
        {
            list.Init(row);
            list.itemDelegate = this;
        }
        colorSelector.Sys_Constructor();
        lockedTips.Sys_Constructor();
        money.Init();
        // The lambdas read data and the colour lists at the tap and not in Init, so they work on
        // what OnPush has put there since.
        btnStyleColor.OnClick = () => Offer(styleColors, btnStyleColor, code => data.styleColor = code);
        btnSymbolColor.OnClick = () => Offer(symbolColors, btnSymbolColor, code => data.symbolColor = code);
        btnSave.OnClick = Save;
    }

    /// <summary>Takes what the alliance has unlocked.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var unlocked = param as HashObject;
        // A copy, so trying out parts leaves the alliance's own emblem as it is and UpdateEmblem
        // can compare the two. Without an emblem the design starts empty.
        data = Current == null ? new() : Current with { };
        bannerList.SetData(AllianceEmblemMgr.GetBannerColors(unlocked));
        styleList.SetData(AllianceEmblemMgr.GetStyles(unlocked));
        symbolList.SetData(AllianceEmblemMgr.GetSymbols(unlocked));
        (styleColors, symbolColors) = (AllianceEmblemMgr.GetStyleColors(unlocked), AllianceEmblemMgr.GetSymbolColors(unlocked));
        // Closes what may still be open from an earlier showing, as an open bubble would block the
        // page.
        colorSelector.Close();
        lockedTips.Close();
        UpdateEmblem();
    }

    /// <summary>Who has lost the office that may save, or the alliance, buys nothing for it any more.</summary>
    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        // The visibility of btnSave records the right as it was at the last refresh, so the page
        // is rebuilt here only when that right was gained or lost.
        if (type == Constant.Notice.ALLIANCE_INFO_LOADED && btnSave.visible != HasEditPermission) UpdateEmblem();
    }

    /// <summary>What lies over the editor closes first: the new design stays.</summary>
    public override bool OnBackButton()
    {
        // True tells the caller that the press was used up by the bubble, so the editor itself
        // stays open.
        if (!IsCovered) return base.OnBackButton();
        colorSelector.Close();
        lockedTips.Close();
        return true;
    }

    private void UpdateEmblem()
    {
        // The preview gets its own copy, so a later change to data shows there only after another
        // call of this method.
        emblem.Data = data with { };
        emblem.visible = !data.IsEmpty;
        // Comes after the change to data, because the rows' highlights are worked out from it in
        // handleItemAction.
        foreach (var list in (ScrollList[])[bannerList, styleList, symbolList]) list.UpdateData();
        // Three cases: without the right only the note shows; with the right and 3 dyes the owned
        // count shows; with the right and 0 dyes the price shows.
        var (may, count) = (HasEditPermission, MyItems.Instance.countForItem(Constant.ItemId.EmblemDye));
        btnSave.SetVisible(may);
        lblNoPermission.SetVisible(!may);
        itemCount.SetVisible(may && count > 0);
        money.SetVisible(may && count == 0);
        // What follows fills in the button and its price, which are hidden without the right.
        if (!may) return;
        itemCount.txt = $"{Datas.getArString("itemName.i2421")}   {Datas.getArString("Common.Owned")}: {_Global.GetString(count)}";
        // The button works only while the design differs from the alliance's emblem; going back to
        // the former parts disables it again.
        var changed = !data.Equals(Current);
        if (count > 0)
        {
            btnSave.txt = Datas.getArString("Common.Use_button");
            btnSave.EnableBlueButton(changed);
            return;
        }
        btnSave.txt = Datas.getArString("Common.BuyAndUse_button");
        btnSave.EnableGreenButton(changed);
        // The shop needs the category along with the item's id, and the category is looked up in
        // the item list under "i" plus the id.
        var offer = Shop.Instance.getItem(_Global.INT32(Datas.Instance.itemlist()?.At("i" + Constant.ItemId.EmblemDye, "category")), Constant.ItemId.EmblemDye);
        money.setData(_Global.FLOAT(offer["price"]), _Global.FLOAT(offer["salePrice"]),
            _Global.INT64(offer["startTime"]), _Global.INT64(offer["endTime"]), _Global.INT32(offer["isShow"]),
            false);
    }

    public void handleItemAction(string action, object? param)
    {
        // Lets through only list rows that hold a part, so the cases below need no null checks.
        if (param is not AllianceEmblemListItem { Data: { } part } row) return;
        switch (action)
        {
            case AllianceEmblemListItem.Clicked:
                // A banner is kept by its colour code, a style or symbol by its tile number; the
                // Updated case has to compare the same fields.
                if (part.type == AllianceEmblemItemType.BannerColor) data.banner = part.color;
                else if (part.type == AllianceEmblemItemType.Style) data.style = part.tile;
                else data.symbol = part.tile;
                UpdateEmblem();
                break;
            case AllianceEmblemListItem.Updated:
                // The row asks and the editor answers by setting Highlighted, so a row needs no
                // knowledge of the design.
                row.Highlighted = part.type switch
                {
                    AllianceEmblemItemType.BannerColor => part.color == data.banner, AllianceEmblemItemType.Style => part.tile == data.style, _ => part.tile == data.symbol,
                };
                break;
            case AllianceEmblemListItem.Locked: ShowTips(row, part); break;
        }
    }

    /// <summary>Tells which thing unlocks a part.</summary>
    private void ShowTips(AllianceEmblemListItem row, AllianceEmblemItemData part)
    {
        // A locked banner colour gets no tip, since the names below exist for styles and symbols.
        if (part.type is not (AllianceEmblemItemType.Style or AllianceEmblemItemType.Symbol)) return;
        var isStyle = part.type == AllianceEmblemItemType.Style;
        // The item's id is the base id of its kind plus the tile number, so style tile 3 is looked
        // up as EmblemStyles + 3.
        var item = (isStyle ? Constant.ItemId.EmblemStyles : Constant.ItemId.EmblemSymbols) + part.tile;
        lockedTips.Text = Datas.GetFormattedString("AllianceEmblem.UnlockTips", Datas.getArString("itemName.i" + _Global.GetString(item)));
        // The bubble stands above the row. With the row's middle at 500 it ends at 470, and the
        // arrow reaches from 458 to 490, so it overlaps the bubble's lower edge.
        Point(lockedTips, row.Middle.X, row.Middle.Y - lockedTips.rect.Height - 30, row.Middle.Y - 42);
        lockedTips.visible = true;
    }

    private void Offer(List<AllianceEmblemItemData> colors, Button from, Action<string> take)
    {
        colorSelector.colorList = colors;
        // Set anew at each opening, because both colour buttons share the selector and take
        // decides which colour is written.
        colorSelector.OnSelected = code =>
        {
            take(code);
            UpdateEmblem();
        };
        // The button's place is relative to the editor, so the editor's own is added. The bubble
        // starts 30 below the button's middle, and its arrow 25 higher.
        var top = rect.Y + from.rect.Y + from.rect.Height / 2 + 30;
        Point(colorSelector, rect.X + from.rect.X + from.rect.Width / 2, top, top - 25);
        colorSelector.visible = true;
    }

    /// <summary>Puts a bubble into the middle of the screen, but over or under what it speaks of.</summary>
    private static void Point(BubbleFrame bubble, float x, float y, float arrowY)
    {
        var width = Stage.Current.Screen.X;
        var left = (width - bubble.rect.Width) / 2;
        // Keeps the target at least Inset inside both edges of the bubble. On a screen 640 wide, a
        // bubble of 400 would start at 120; for x = 600 the lower limit is 240, so it moves there.
        // The bubble must be at least 80 wide, or the limits cross and Math.Clamp throws.
        bubble.rect.X = Math.Clamp(left, x + Inset - bubble.rect.Width, x - Inset);
        bubble.rect.Y = y;
        bubble.arrowRect = new(x - ArrowSize / 2, arrowY, ArrowSize, ArrowSize);
    }

    /// <summary>The design stays on the screen until it is ordered: closing the editor takes the question about the gems along.</summary>
    private void Save() => AllianceEmblemMgr.instance.SaveAllianceEmblem(data, static () => MenuMgr.Instance.PopMenu(nameof(AllianceEmblemEditor)));

    /// <summary>Draws the page. While a bubble covers it, it hears no input.</summary>
    public override void Draw()
    {
        // When covered, only the paint pass reaches the page; input passes skip it and go to the
        // bubbles below.
        if (!IsCovered || IsPaint()) base.Draw();
        if (!visible) return;
        colorSelector.Draw();
        lockedTips.Draw();
    }

    public override void DrawItem()
    {
        // The order is also the layering: backgrounds come before lists and titles, and each
        // colour corner after its button, so that it stays on top.
        foreach (var part in (ReadOnlySpan<UIObject>)[lblTitleUnderline, lblEmblemFrame, lblDescription, lblBannerColor, lblSaperator]) part.Draw();
        emblem.Draw();
        foreach (var part in (ReadOnlySpan<UIObject>)[bannerList, lblStyleBg, lblStyleTitleBg, lblStyleTitle]) part.Draw();
        Colored(btnStyleColor, data.styleColor);
        foreach (var part in (ReadOnlySpan<UIObject>)[lblStyleColorCorner, styleList, lblSymbolBg, lblSymbolTitleBg, lblSymbolTitle]) part.Draw();
        Colored(btnSymbolColor, data.symbolColor);
        foreach (var part in (ReadOnlySpan<UIObject>)[lblSymbolColorCorner, symbolList, itemCount, money, btnSave, lblNoPermission]) part.Draw();
    }

    private static void Colored(Button button, string? code)
    {
        var gui = Gui.Current;
        var color = gui.Color;
        // Multiplying keeps a tint or fade that is already set for the page; the old colour is put
        // back for the parts that follow.
        gui.Color = color * AllianceEmblemMgr.GetColor(code);
        button.Draw();
        gui.Color = color;
    }

    public override void Update()
    {
        base.Update();
        money.Update();
        // Chosen again in each update, since isShowSale can change while the editor is open.
        var place = money.isShowSale ? moneyPositionSale : moneyPositionNoSale;
        (money.rect.X, money.rect.Y) = (place.X, place.Y);
        // The lists stand still under an open bubble, while the price above goes on being updated.
        if (IsCovered) return;
        bannerList.Update();
        styleList.Update();
        symbolList.Update();
    }

    public override void OnPopOver()
    {
        foreach (var list in (ScrollList[])[bannerList, styleList, symbolList]) list.Clear();
        base.OnPopOver();
    }
}
