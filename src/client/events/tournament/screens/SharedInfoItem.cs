/*
 * Sets what the buttons and a tap on a shared tile's row do: attack, support, abandon, or show the
 * tile on the map. Support goes straight to March, while attack reaches it only through the
 * callback handed to AskForRoom. The tile acted on is the inherited tmpdata, read when the player
 * clicks.
 */
namespace Highmarch.Client;

/// <summary>A shared tile of the tournament.</summary>
public sealed class SharedInfoItem : BaseTileShareItem
{
    public override void Init()
    {
        base.Init();
        backgroundPic.setBackground("Quest_kuang", TextureType.DECORATION);
    }

    public override void OnClickAttack(object? param) =>
        WildernessMgr.Instance.AskForRoom(Constant.TileType.WORLDMAP_1X1_ACT, tmpdata.coordinateX, tmpdata.coordinateY, () => March(Constant.MarchType.ATTACK));
    public override void OnClickSupport(object? param) => March(Constant.MarchType.REINFORCE);
    public override void OnClickAbandon(object? param) => AskBefore(PvPToumamentInfoData.Instance.RequestAbandonTileByTileId);

    private void March(int type)
    {
        // A march type that checkMarch turns down ends here, and no march data is set.
        if (TileInfoPopUp.checkMarch(type)) GameMain.Instance.SetMarchData(new((tmpdata.coordinateX, tmpdata.coordinateY), type) { Holder = tmpdata.holder });
    }

    /// <summary>A tap on the row shows its tile on the map.</summary>
    public override void OnClickDefault(object? param)
    {
        base.OnClickDefault(param);
        // In edit mode only the base's handling runs, so no menu is popped and the map stays put.
        if (IsEdit) return;
        MenuMgr.Instance.pop2Menu("MainChrom");
        GameMain.Instance.setSearchedTileToHighlight(tmpdata.coordinateX, tmpdata.coordinateY);
        GameMain.Instance.gotoMap(tmpdata.coordinateX, tmpdata.coordinateY);
        MapMoveAnim.avoidForceUpdateWorldMapWithinSecond(2);
    }
}
