namespace Highmarch.Client;

/// <summary>A tile that members of an alliance show each other, as lists have it.</summary>
public class SharedTileInfoData
{
    /// <summary>Not in use.</summary>
    public static bool isHasAllianceMemberTile;

    /// <summary>5 an ally's, 4 the player's own, 3 free, else the enemy's.</summary>
    public int flagid;
    public string s_cityName = "", s_occupantName = "", s_allinaceName = "";
    public int level, intergration, coordinateX, coordinateY, btn_type, tileid, holder;
    public long might;
    /// <summary>Whether the player has ticked the tile while he edits the list.</summary>
    public bool isTb_Selected;
    /// <summary>1 for a tile with a boss; all other tiles hold goods.</summary>
    public int tileKind;
}
