/*
 * Fills and draws one row of a boost list: an icon, and two captioned percent texts, one for
 * alliance skills and one for tiles. Init sets the captions once, SetRowData takes the values from
 * a DataStruct that AvaBuffInfoPopMenu builds, and DrawItem paints them.
 */
namespace Highmarch.Client;

/// <summary>A kind of boost, and where the alliance has it from.</summary>
public sealed class AvaBuffInfoItem : FullClickItem
{
    public sealed record DataStruct(string buffIcon, string HomePercent, string TilePercent);

    public Label l_home = null!, l_tile = null!, l_homePercent = null!, l_tilePercent = null!;

    public override void Init()
    {
        base.Init();
        btnDefault.alpha = 0.3f;
        (l_home.txt, l_tile.txt) = (Datas.getArString("AVA.stats_bufffromallianceskills"), Datas.getArString("AVA.stats_bufffromtiles"));
    }

    public override void SetRowData(object? data)
    {
        // Data of another type leaves the earlier icon and texts in place.
        if (data is not DataStruct row) return;
        if (icon != null) (icon.useTile, icon.tile) = (true, TextureMgr.Instance.IconSpt.GetTile(row.buffIcon));
        (l_homePercent.txt, l_tilePercent.txt) = (row.HomePercent, row.TilePercent);
    }

    public override void DrawItem()
    {
        base.DrawItem();
        line.Draw();
        l_home.Draw();
        l_tile.Draw();
        l_homePercent.Draw();
        l_tilePercent.Draw();
    }
}
