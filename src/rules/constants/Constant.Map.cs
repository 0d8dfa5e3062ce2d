/*
 * Gives names to the numbers and short texts that stand for marches, their states and results, map
 * tiles, wilderness states and bookmark actions. Nothing runs here and no state is shared: the
 * nested classes only hold const members, which callers compare with or pass on. The numbers are
 * plain int and not enums, so the compiler accepts a march type where a status is expected, and
 * the caller must know which list a number came from. A const is copied into the assembly that
 * uses it, so a changed value takes effect there only after a rebuild.
 */
namespace Highmarch.Rules;

public static partial class Constant
{
    /// <summary>
    /// The numbers 14 to 19 are absent here and are the ones AvaMarchType uses, so a march number
    /// is found in one list only: 13 here, 14 there. Check both lists before adding a number.
    /// </summary>
    public static class MarchType
    {
        public const int TRANSPORT = 1;
        public const int REINFORCE = 2;
        public const int SCOUT = 3;
        public const int ATTACK = 4;
        public const int REASSIGN = 5;
        /// <summary>Robbers, who attack by themselves.</summary>
        public const int RAID = 8;
        public const int SURVEY = 9;
        public const int PVE = 10;
        public const int PVP = 11;
        public const int ALLIANCEBOSS = 12;
        public const int AVA_SENDTROOP = 13;
        public const int COLLECT = 20;
        public const int RALLY_ATTACK = 21;
        public const int JION_RALLY_ATTACK = 22;
        public const int COLLECT_RESOURCE = 23;
        public const int GIANTTPWER = 24;
        public const int EMAIL_WORLDBOSS = 101;
        public const int MistExpedition = 102;
    }

    /// <summary>
    /// Zero is INACTIVE, so an int field that nobody has set reads as inactive. AvaMarchStatus
    /// agrees on some numbers only: 5 is WAITING_FOR_REPORT here and RETURNING there, so a status
    /// must be read with its own list.
    /// </summary>
    public static class MarchStatus
    {
        public const int DELETED = -1;
        public const int INACTIVE = 0;
        public const int OUTBOUND = 1;
        public const int DEFENDING = 2;
        public const int WAITING_FOR_REPORT = 5;
        public const int RALLYING = 6;
        public const int SITUATION_CHANGED = 7;
        public const int RETURNING = 8;
        public const int ABORTING = 9;
        public const int RALLY_WAITING = 10;
        public const int HALF_RETURN = 11;
        public const int CLIENT_RALLY_WAIT = 22;
    }

    /// <summary>Battle results of a march.</summary>
    public static class MarchResult
    {
        /// <summary>
        /// An unset int reads as UNKNOWN and not as a defeat. Test for a loss with == LOSE, since
        /// != WIN lets 0 through as well.
        /// </summary>
        public const int UNKNOWN = 0;
        public const int LOSE = 1;
        public const int WIN = 2;
    }

    /// <summary>Colours of march lines on the world map.</summary>
    public static class MarchLineType
    {
        public const int GREEN = 0;
        public const int BLUE = 1;
        public const int WHITE = 2;
        public const int RED = 3;
    }

    /// <summary>March types of the alliance war.</summary>
    public static class AvaMarchType
    {
        public const int ATTACK = 14;
        public const int REINFORCE = 15;
        public const int SCOUT = 16;
        public const int RALLYATTACK = 17;
        public const int RALLYREINFORCE = 18;
        public const int RALLY = 19;
    }

    /// <summary>March states of the alliance war.</summary>
    public static class AvaMarchStatus
    {
        /// <summary>
        /// Negative like DELETED, so a test for &lt; 0 takes in both.
        /// </summary>
        public const int OTHERS_MARCH_LINE = -2;
        public const int DELETED = -1;
        public const int INACTIVE = 0;
        public const int OUTBOUND = 1;
        public const int DEFENDING = 2;
        public const int SITUATION_CHANGED = 4;
        public const int RETURNING = 5;
        public const int RALLYING = 6;
        public const int WAITING_FOR_REPORT = 7;
    }

    /// <summary>Hero states in the alliance war.</summary>
    public static class AvaHeroStatus
    {
        public const int UNLOCKED = 1;
        public const int IN_CITY_DO_NOTHING = 2;
        public const int IN_CITY_IN_MARCH = 3;
        public const int IN_CITY_SLEEP = 4;
        public const int IN_NO_CITY = 5;
    }

    /// <summary>World-map geometry: the map is 800 × 800 tiles, fetched in blocks of 5 × 5; the
    /// alliance-war minimap is 80 × 80; and the settings key of the map move speed.</summary>
    public static class Map
    {
        public const int WIDTH = 800;
        public const int HEIGHT = 800;
        public const int AVA_MINIMAP_WIDTH = 80;
        public const int AVA_MINIMAP_HEIGHT = 80;
        /// <summary>
        /// Tiles along one side of a block. 800 / 5 gives 160 blocks per map side without
        /// remainder; counted from 0, tile 799 falls into block 799 / 5 = 159, the last one.
        /// </summary>
        public const int BLOCK_TILE_CNT = 5;
        public const int PROVINCE_SIZE = 200;
        public const int EDGE_SIZE = 100;
        public const int MOVE_ADD_SPEED_MIN = 1;
        public const int MOVE_ADD_SPEED_MAX = 10;
        public const string MOVE_ADD_SPEED_KEY = "MoveAddSpeedKey";
    }

    /// <summary>Tile types of the world map and the alliance-war map.</summary>
    public static class TileType
    {
        public const int BOG = 0;
        public const int GRASSLAND = 10;
        public const int LAKE = 11;
        public const int WOODS = 20;
        public const int HILLS = 30;
        public const int MOUNTAIN = 40;
        public const int PLAIN = 50;
        public const int CITY = 51;
        public const int RUINEDCAMP = 52;
        public const int WORLDMAP_2X2_KEY_TILE = 56;
        public const int WORLDMAP_1X1_DUMMY = 60;
        public const int WORLDMAP_1X1_ACT = 61;
        /// <summary>
        /// The four corners run LT, RT, LB, RB, each as a DUMMY number followed by its ACT number.
        /// For LB, the third corner, that gives 62 + 2 * 2 = 66 and 67 for ACT. Keep the pairs
        /// together if code steps from one to the other.
        /// </summary>
        public const int WORLDMAP_2X2_LT_DUMMY = 62;
        public const int WORLDMAP_2X2_LT_ACT = 63;
        public const int WORLDMAP_2X2_RT_DUMMY = 64;
        public const int WORLDMAP_2X2_RT_ACT = 65;
        public const int WORLDMAP_2X2_LB_DUMMY = 66;
        public const int WORLDMAP_2X2_LB_ACT = 67;
        public const int WORLDMAP_2X2_RB_DUMMY = 68;
        public const int WORLDMAP_2X2_RB_ACT = 69;
        /// <summary>
        /// An inclusive upper bound, equal to WORLDMAP_2X2_RB_ACT; the two cannot both be case
        /// labels of one switch.
        /// </summary>
        public const int WORLDMAP_LAST = 69;
        public const int TILE_TYPE_AVA_PLAYER = 70;
        public const int TILE_TYPE_AVA_WONDER = 71;
        public const int TILE_TYPE_AVA_SUPER_WONDER = 72;
        public const int TILE_TYPE_AVA_ATTACK = 73;
        public const int TILE_TYPE_AVA_LIFE = 74;
        public const int TILE_TYPE_AVA_SPEED = 75;
        public const int TILE_TYPE_AVA_PLAIN = 76;
        public const int TILE_TYPE_AVA_BOG = 77;
        public const int TILE_TYPE_AVA_ITEM = 78;
        public const int TILE_TYPE_AVA_MERCENERY = 79;
        /// <summary>
        /// The numbered super wonders do not follow TILE_TYPE_AVA_SUPER_WONDER at 72, and BOG2 to
        /// BOG5 lie apart from TILE_TYPE_AVA_BOG at 77. One range test therefore cannot cover
        /// either family.
        /// </summary>
        public const int TILE_TYPE_AVA_SUPER_WONDER1 = 80;
        public const int TILE_TYPE_AVA_SUPER_WONDER2 = 81;
        public const int TILE_TYPE_AVA_SUPER_WONDER3 = 82;
        public const int TILE_TYPE_AVA_SUPER_WONDER4 = 83;
        public const int TILE_TYPE_AVA_BOG2 = 84;
        public const int TILE_TYPE_AVA_BOG3 = 85;
        public const int TILE_TYPE_AVA_BOG4 = 86;
        public const int TILE_TYPE_AVA_BOG5 = 87;
        public const int TILE_TYPE_AVA_ATTACK_REDUCE = 88;
        public const int TILE_TYPE_AVA_LIFE_REDUCE = 89;
        public const int TILE_TYPE_AVA_LAST = 89;
    }

    public static class WildernessState
    {
        /// <summary>
        /// Zero, so an unset state reads as cooling down. DELETED is -2 here, while -1, the deleted
        /// mark of the march lists, means UNCONQUERED.
        /// </summary>
        public const int DURINGCD = 0;
        public const int FREETOSURVEY = 1;
        public const int UNCONQUERED = -1;
        public const int DELETED = -2;
    }

    /// <summary>City defence modes (texts).</summary>
    public static class City
    {
        /// <summary>
        /// A text and not a number: an int mode has to be turned into "0" or "1" before it is
        /// compared.
        /// </summary>
        public const string HIDE = "0";
        public const string DEFEND = "1";
    }

    /// <summary>Bookmark request actions.</summary>
    public static class BookMarkType
    {
        public const string ADD_BOOKMARK = "BOOKMARK_LOCATION";
        public const string DEL_BOOKMARK = " ";
        public const string GET_BOOKMARKS = "GET_BOOKMARK_INFO";
    }
}
