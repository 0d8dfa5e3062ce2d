/*
 * Shows one kind of troops as a row of the barracks list, with the number owned in the current
 * city, and adds a frame and a lock to what TroopKindItem provides.
 */
namespace Highmarch.Client;

/// <summary>A kind of troops that the city can train.</summary>
public sealed class TroopItem : TroopKindItem
{
    /// <summary>The frame behind the picture.</summary>
    public Label? blackFrame;

    protected override string Kind => Constant.TroopType.UNITS;
    protected override string Menu => nameof(BarrackMenu);
    protected override long Owned(int typeId) => Barracks.Instance.getUnitCountForType(typeId, GameMain.Instance.getCurCityId());
    protected override string Write(long count) => _Global.NumSimlify(count);

    public override void Init()
    {
        base.Init();
        blackFrame?.setBackground("backFrame", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        base.SetRowData(data);
        // The base call comes first, as the lock is read from troopInfo. The pattern is false for
        // null, so a row without a troop shows no lock.
        unitIcon.UnitLock = troopInfo is { bLocked: true };
    }

    protected override void DrawIcon()
    {
        // The frame is drawn first, so that the picture lies on top of it.
        blackFrame?.Draw();
        base.DrawIcon();
    }
}
