namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The row of a march's boosts.</summary>
public static class MarchBuffItem
{
    /// <summary>The picture of a boost that serves for one march; none for other things.</summary>
    public static Tile? GetBuffTileByItemId(int itemId)
    {
        var name = itemId switch
        {
            3290 => "buff_icon_once_attack",
            3291 => "buff_icon_once_life",
            3292 => "buff_icon_once_speed",
            3295 => "buff_icon_once_attack2",
            3296 => "buff_icon_once_life2",
            3297 => "buff_icon_once_attack3",
            3299 => "buff_icon_collectResource",
            _ => null,
        };
        return name == null ? null : TextureMgr.Instance.IconSpt.GetTile(name);
    }
}
