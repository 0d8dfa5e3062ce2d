namespace Highmarch.Client;

/// <summary>An army on a tile of the field: its knight, its ruler, and where it came from.</summary>
public sealed class AvaTileTroopItem : FullClickItem
{
    public Label generalLabel = null!, allianceLabel = null!, fromLabel = null!;

    private PBMsgAvaTileTroops.MarchInfo? dataItem;

    public override void Init()
    {
        base.Init();
        btnDefault.rect = new(30, 20, rect.Width - 45, rect.Height - 30);
        btnSelect?.OnClick = btnDefault.OnClick = () => handlerDelegate?.handleItemAction("", dataItem);
    }

    /// <summary>The name of the knight who leads an army, or "none". Others' knights bear the names of their own city.</summary>
    internal static string KnightOf(PBMsgAvaTileTroops.MarchInfo march) =>
        string.IsNullOrEmpty(march.knightName) ? Datas.getArString("Common.None") : march.fromPlayerId == GameMain.Instance.getUserId()
        ? General.Instance.getKnightShowName(march.knightName, march.cityOrder) : General.Instance.getKnightNameByCityOrderAndName(march.knightName, march.cityOrder);

    public override void SetRowData(object? data)
    {
        if (data is not PBMsgAvaTileTroops.MarchInfo march) return;
        dataItem = march;
        generalLabel.txt = $"{Datas.getArString("Common.General")}: {KnightOf(march)}";
        allianceLabel.txt = $"{Datas.getArString("Common.Player")}: {_Global.Plain(march.fromPlayerName)}";
        fromLabel.txt = $"{Datas.getArString("Common.From")}: {_Global.GetString(march.fromXCoord)},{_Global.GetString(march.fromYCoord)}";
        if (icon != null) (icon.useTile, icon.tile) = (true, TextureMgr.Instance.GeneralSpt.GetTile(AvaUtility.LeaderPicture(march.knightName, march.cityOrder)));
    }

    public override void DrawItem()
    {
        base.DrawItem();
        line.Draw();
        generalLabel.Draw();
        allianceLabel.Draw();
        fromLabel.Draw();
    }
}
