namespace Highmarch.Rules;

/// <summary>Names for the numbers and texts that the game shares with the server, its tables and itself; sorted into groups.</summary>
public static partial class Constant
{
    /// <summary>The application's id in the publisher's store.</summary>
    public const string ITunesAppId = "000000000";
    /// <summary>The picture of chests and items that have none of their own.</summary>
    public const string DefaultChestTileName = "i10005";
    public const int MightDigitCountInList = 3;
    public const int RoziriLimitLevel = 22;
    public const int ResourceLimitLevel = 10;
    public const int GEM_LEVEL = 10;

    // A prefix with a skin's id names its pictures.
    public const string CITYSKIN_SKINRES_PRE = "skinres_";
    public const string CITYSKIN_DEFAULTSKIN_ID = "0";
    public const string MARCHKIN_SKINRES_PRE = "marchSkin_";
    public const string MARCHSKIN_DEFAULTSKIN_ID = "0";

    /// <summary>Settings key: the id of the first world boss that the player met.</summary>
    public const string FIRST_MEET_WORLD_BOSS = "firstMeetWorldBoss";
    /// <summary>Settings key: 1 after the player's first attack on a world boss.</summary>
    public const string BEFORE_FIRST_ATTACK_WORLD_BOSS = "beforeFirstAttackWorldBoss";
    public const int LISTITEM_MOVE_SPEED = 12;
    public const int ChatMaxLength = 140;
    public const int AllianceWallMaxLength = 140;
    /// <summary>What stands at the end of a chat text that was cut.</summary>
    public const string ChatFix = "...";
    public const int ChatDisplayLength = 30;
    public const int MAXUNITID = 35;
    public const int BEGINNER_SESSIONS = 10;
    public const int INVALID_PRESTIGELV = 0;
    public const int Ava_Item_Begin = 6800;
    public const int Ava_Item_End = 7000;

    /// <summary>The wall defences in the order in which lists show them.</summary>
    public static readonly int[] FortificationTypesIDS = [53, 52, 54, 56, 57, 55, 58, 59, 60];

    /// <summary>The items that raise each resource's production.</summary>
    public static class ResourceBoostIds
    {
        public static readonly int[] GOLD = [103, 101, 102];
        public static readonly int[] FOOD = [113, 111, 112];
        public static readonly int[] LUMBER = [123, 121, 122];
        public static readonly int[] STONE = [133, 131, 132];
        public static readonly int[] IRON = [143, 141, 142];
    }
}
