/*
 * Shows one boost as an icon with the player's side and the enemy's side as ready-made texts,
 * which AvaInfo computes.
 */
namespace Highmarch.Client;

/// <summary>A kind of boost, and how much each side has of it.</summary>
public sealed class AvaBuffStatsItem : FullClickItem
{
    public Label l_You = null!, l_Enemy = null!;

    public override void Init()
    {
        base.Init();
        btnDefault.alpha = 0.3f;
    }

    public override void SetRowData(object? data)
    {
        if (data is not AvaInfoItemData row) return;
        // For these rows the name field carries the icon's tile name, not a caption.
        if (icon != null) (icon.useTile, icon.tile) = (true, TextureMgr.Instance.IconSpt.GetTile(row.name));
        (l_You.txt, l_Enemy.txt) = (row.yourData, row.enemyData);
    }

    public override void DrawItem()
    {
        l_You.Draw();
        l_Enemy.Draw();
        line.Draw();
    }
}
