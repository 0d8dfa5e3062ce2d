namespace Highmarch.Client;

/// <summary>The base of rows that show a kind of troops or defences. The whole row opens the page on which it can be ordered.</summary>
public abstract class TroopKindItem : FullClickItem
{
    /// <summary>The row's background, behind all its other parts.</summary>
    public Label? back;
    public Label? owned, seperateLine;
    public UnitIcon unitIcon = null!;
    /// <summary>The mark of troops that cost less at the moment.</summary>
    public Label? l_Sale;

    public BarracksBase.TroopInfo? troopInfo { get; private set; }

    /// <summary>The letter before the kind's number in names of texts and pictures: "u" for troops, "f" for wall defences.</summary>
    protected abstract string Kind { get; }
    /// <summary>The name of the screen that shows the row.</summary>
    protected abstract string Menu { get; }

    /// <summary>How many the city has now: the models make new records at times.</summary>
    protected abstract long Owned(int typeId);
    protected abstract string Write(long count);

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        btnDefault.OnClick = Open;
        btnSelect?.OnClick = Open;
        unitIcon.Init();
        if (l_Sale != null) (l_Sale.useTile, l_Sale.tile) = (true, TextureMgr.Instance.ItemSpt.GetTile("sale_king"));
    }

    public override void SetRowData(object? data)
    {
        if (data is not BarracksBase.TroopInfo troop) return;
        troopInfo = troop;
        title?.txt = troop.troopName;
        description?.txt = troop.description;
        (unitIcon.UnitId, unitIcon.UnitType, unitIcon.UnitLevel) = (troop.typeId, troop.actType, troop.level);
        l_Sale?.SetVisible(GameMain.Instance.getTroopSaleDataFromSeed(Kind, troop.typeId) != null);
        UpdateData();
    }

    protected override object?[] Now => [troopInfo is { } troop ? Owned(troop.typeId) : 0L];

    public override void UpdateData()
    {
        if (troopInfo != null) owned?.txt = $"{Datas.getArString("Common.Owned")}: {Write(Owned(troopInfo.typeId))}";
    }

    /// <summary>Pictures that the list cuts are drawn in the slower way.</summary>
    public override void SetScrollPos(int pos, int listHeight)
    {
        var whole = rect.Y - pos >= 0 && rect.Y + rect.Height - pos <= listHeight;
        unitIcon.DrawTileByGraphics = whole;
        l_Sale?.drawTileByGraphics = whole;
    }

    private void Open()
    {
        if (troopInfo != null) (MenuMgr.Instance.getMenu(Menu) as TrainingMenu)?.ClickTroop(troopInfo);
    }

    /// <summary>Draws the picture of the kind, with what lies around it.</summary>
    protected virtual void DrawIcon() => unitIcon.Draw();

    public override void DrawItem()
    {
        back?.Draw();
        DrawDefaultBtn();
        title?.Draw();
        DrawIcon();
        l_Sale?.Draw();
        owned?.Draw();
        description?.Draw();
        btnSelect?.Draw();
        seperateLine?.Draw();
    }
}
