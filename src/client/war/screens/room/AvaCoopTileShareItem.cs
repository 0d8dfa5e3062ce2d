/*
 * Adapts the shared-tile row to the war's field: it names the tile by its type and turns the row's
 * buttons into marches, a request to abandon, or a jump to the place. The marches start from
 * Target and pass through March, which checks first whether combat is allowed. Ticks are announced
 * by notification, so that AvaCoopTileShareContent can correct its select-all toggle.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>A shared tile of the war's field.</summary>
public sealed class AvaCoopTileShareItem : BaseTileShareItem
{
    public override void Init()
    {
        base.Init();
        cityName.setBackground("square_black", TextureType.DECORATION);
        backgroundPic.setBackground("square_black", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        base.SetRowData(data);
        if (data is not AvaSharedTileInfoData tile) return;
        (cityName.txt, cityLevel.txt) = (Datas.getArString(AvaUtility.GetTileNameKey(tile.TileType)), "");
        // The player's own outpost gets no select button, so it cannot be ticked there for
        // deletion or reordering.
        buttonSelect.SetVisible(tile.tileid != GameMain.Ava.Seed.MyOutPostTileId);
    }

    /// <summary>
    /// Built anew from tmpdata at each use, so the march goes to the tile the row holds at that
    /// moment.
    /// </summary>
    private MarchStart Target => new((tmpdata.coordinateX, tmpdata.coordinateY)) { IsAtWar = true, Holder = tmpdata.holder };

    public override void OnClickAttack(object? param) => March(Target with { Types = [AvaMarchType.ATTACK, AvaMarchType.RALLYATTACK] });
    public override void OnClickSupport(object? param) => March(Target with { Type = AvaMarchType.REINFORCE });

    private static void March(MarchStart start)
    {
        if (GameMain.Ava.Event.CheckCombat()) GameMain.Instance.SetMarchData(start);
    }

    public override void OnClickAbandon(object? param) => AskBefore(GameMain.Ava.TileShare.AbandonTile);

    public override void OnClickDefault(object? param)
    {
        base.OnClickDefault(param);
        // In edit mode a tap on the row must not lead away from the list.
        if (!IsEdit) AvaRallyAttackDetail.GoTo(tmpdata.coordinateX, tmpdata.coordinateY);
    }

    public override void OnSelect(bool selected)
    {
        base.OnSelect(selected);
        MenuMgr.Instance.sendNotification(Constant.Notice.AvaCoopTileShareItemSelectionChanged, null);
    }
}
