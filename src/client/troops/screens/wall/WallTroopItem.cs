/*
 * Shows one kind of wall defences as a row, with the number owned, and draws a lock over the
 * picture when requirements are not met.
 */
namespace Highmarch.Client;

/// <summary>A kind of wall defences that the city can build.</summary>
public sealed class WallTroopItem : TroopKindItem
{
    public Label? lockIcon;

    protected override string Kind => Constant.TroopType.FORT;
    protected override string Menu => nameof(WallMenu);
    protected override long Owned(int typeId) => Walls.Instance.getUnitCountForType(typeId);
    protected override string Write(long count) => _Global.NumFormat(count);

    public override void Init()
    {
        base.Init();
        lockIcon?.setBackground("icon_lock", TextureType.ICON);
    }

    protected override void DrawIcon()
    {
        base.DrawIcon();
        // The lock comes after the base's picture so that it is not covered; a row without a kind
        // draws none.
        if (troopInfo is { bLocked: true }) lockIcon?.Draw();
    }
}
