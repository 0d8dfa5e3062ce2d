/*
 * Names the values that tell apart the kinds, states and requests of events, campaign, tournament,
 * alliance war and world transfer. Nothing runs here: callers compare what they hold with these
 * names or put them into a message. Event-center flags are texts, most other groups are int
 * constants, and a few are enums. Numbering starts over in each group, so 1 has many meanings. The
 * compiler does not notice an int constant taken from the wrong class, whereas an int variable
 * needs a cast to become one of the enums.
 */
namespace Highmarch.Rules;

public static partial class Constant
{
    /// <summary>Event-center flags.</summary>
    public static class EventCenter
    {
        /// <summary>
        /// These flags are texts and must be compared as such. The same "1" and "2" stand in
        /// PrizeStatus for a prize and for one already received, so the field a value came from
        /// decides which class applies.
        /// </summary>
        public const string PRIZEOPEN = "2";
        public const string CANVIEWDETAIL = "1";

        public static class RewardType
        {
            /// <summary>
            /// Ranked kinds are "1", "4" and "5", so no single range covers them and each has to be
            /// tested by name. Certain prizes have the odd numbers, random ones "2" and "4".
            /// </summary>
            public const string RANK_CERTAINPRIZE = "1";
            public const string NORANK_RANDOMPRIZE = "2";
            public const string NORANK_CERTAINPRIZE = "3";
            public const string RANK_RANDOMPRIZE = "4";
            public const string GROUPED_RANK_CERTAINPRIZE = "5";
        }

        public static class PrizeStatus
        {
            public const string NOPRIZE = "0";
            public const string PRIZE = "1";
            public const string HAVEGOTPRIZE = "2";
        }

        public enum GameEventType
        {
            /// <summary>
            /// Counting starts at 1, so a GameEventType that was never set is 0 and has no name. A
            /// cast from int is not checked either: 13 would pass without an exception and match
            /// none of these.
            /// </summary>
            BossFight = 1,
            PurchaseItem = 2,
            SpendCurrency = 3,
            TrainTroop = 4,
            LevelupKnight = 5,
            ExpandKingdom = 6,
            UpgradeBuilding = 7,
            Tournament = 8,
            SpendNGet = 9,
            SeasonEvent = 10,
            RoziriEvent = 11,
            WorldBoss = 12,
        }
    }

    public static class Museum
    {
        /// <summary>How the conditions of a museum exchange combine.</summary>
        public static class ExchangeLogicType
        {
            /// <summary>
            /// AND is 0, which is also what an int holds before it is set, so an exchange without a
            /// given logic would be read as one that needs all its conditions.
            /// </summary>
            public const int LOGIC_AND = 0;
            public const int LOGIC_OR = 1;
        }
    }

    public static class PveType
    {
        public const int NORMAL = 1;
        /// <summary>
        /// The bosses are 2 to 5. ELITE follows at 6, so a test for anything above NORMAL would
        /// take in more than bosses.
        /// </summary>
        public const int HIDDENBOSS = 2;
        public const int EVENTBOSS = 3;
        public const int ALLIANCEBOSS = 4;
        public const int SOURCEBOSS = 5;
        public const int ELITE = 6;
    }

    /// <summary>Request types of the campaign and alliance-boss requests.</summary>
    public enum PVE_REQ_Type
    {
        REQ_Type_NONE = 0,
        REQ_Type_INFO = 1,
        REQ_Type_REFILL_ENERGY = 2,
        REQ_Type_RECOVER_ENERGY = 3,
        REQ_Type_MARCH = 4,
        REQ_Type_MARCH_RESULT = 5,
        REQ_Type_LEADERBOARD_PVE = 6,
        REQ_Type_PVE_FTE = 7,
        REQ_Type_LEADERBOARD_PVE_TROOPKILL = 8,
        REQ_Type_RECOVER_ADVANCED = 9,
        REQ_Type_RECOVER_NEW_ADVANCED = 10,
        /// <summary>
        /// From 1000 on the requests concern the alliance boss, whichever of the two prefixes they
        /// have, so the number tells the groups apart better than the name. They are not the
        /// campaign's numbers plus 1000: MARCH is 4, but 1004 is the reset and the boss march is
        /// 1002. The number 1007 has no name.
        /// </summary>
        ALLIANCE_BOSS_REQ_TYPE_INFO = 1000,
        ALLIANCE_BOSS_REQ_TYPE_MSG = 1001,
        REQ_Type_MARCH_ALLIANCEBOSS = 1002,
        REQ_Type_MARCH_RESULT_ALLIANCEBOSS = 1003,
        ALLIANCE_BOSS_REQ_TYPE_RESET = 1004,
        ALLIANCE_BOSS_TROOP_INFO = 1005,
        ALLIANCE_BOSS_TROOP_RETURN = 1006,
        ALLIANCE_BOSS_REWARD = 1008,
    }

    /// <summary>Request types of the campaign player verification.</summary>
    public enum PVE_VERIFY_REQ_Type
    {
        /// <summary>
        /// These overlap with PVE_REQ_Type, where 2 is a refill of energy and not VERIFY, so a bare
        /// number does not show which enum it belongs to.
        /// </summary>
        GET_INFO = 1,
        VERIFY = 2,
        REFRESH = 3,
    }

    public static class PveLeaderboardMenuType
    {
        /// <summary>Pages of the campaign leaderboard.</summary>
        public enum Menu_Type
        {
            MENU_TYPE_PVE = 0,
            MENU_TYPE_HERO = 1,
        }
    }

    /// <summary>Request sub-types of the tournament requests.</summary>
    public static class ReqPvPToumamentId
    {
        public const int ReqEventList = 1;
        public const int ReqMarchList = 2;
        public const int ReqShareInfo = 3;
        public const int ReqRankList = 4;
        /// <summary>
        /// Numbering starts again at 1 here, and again at ReqMyCityMarchList, ShareTile and
        /// AllianceLeaderboard. A value can be read only together with the request it came in, and
        /// a single switch over all these names would not compile, because its case labels would
        /// repeat.
        /// </summary>
        public const int RewardsList = 1;
        public const int ReqMyCityMarchList = 1;
        public const int ShareTile = 1;
        public const int ShareMyList = 2;
        public const int ShareList = 3;
        public const int ShareDelete = 4;
        public const int ShareSetOrder = 5;
        public const int AllianceLeaderboard = 1;
        public const int PlayerLeaderboard = 2;
    }

    /// <summary>Types of the alliance-war socket messages.</summary>
    public static class AvaSocketMsgType
    {
        public const int StateUpdate_Ava_RallyMarch = 1;
        public const int StateUpdate_Ava_IncommingAttack = 2;
        public const int StateUpdate_Ava_Reinforce = 3;
        public const int StateUpdate_Ava_Buff = 4;
        public const int StateUpdate_Ava_Report = 5;
        public const int StateUpdate_Ava_Troops = 6;
        public const int StateUpdate_Ava_MarchMaking = 7;
        public const int StateUpdate_Ava_Score = 8;
        public const int StateUpdate_Ava_Item = 9;
        public const int StateUpdate_Ava_ProtectionTime = 10;
        public const int StateUpdate_Ava_NewMarchLine = 11;
        public const int StateUpdate_Ava_Toast = 12;
        public const int StateUpdate_Ava_SuperWonderOwnershipChange = 13;
        public const int StateUpdate_Ava_ActivityLog = 14;
        public const int StateUpdate_Ava_WonderTileNumChange = 15;
        public const int StateUpdate_Ava_OwnTotalDataCount = 16;
    }

    /// <summary>Entry kinds of the alliance-war activity log.</summary>
    public static class AvaActivityLogType
    {
        /// <summary>
        /// These number the entries of the log, not the socket messages: a rally is 3 here, but 1
        /// in AvaSocketMsgType.
        /// </summary>
        public const int LOG_TYPE_WINNING_POSITION_CHANGE = 1;
        public const int LOG_TYPE_SUPERWONDER_CHANGE_HANDS = 2;
        public const int LOG_TYPE_START_RALLY = 3;
        public const int LOG_TYPE_ATTACK = 4;
        public const int LOG_TYPE_RALLYATTACK = 5;
        public const int LOG_TYPE_DEFENCE = 6;
        public const int LOG_TYPE_JOIN_RALLYATTACK = 7;
        public const int LOG_TYPE_REINFOCE = 8;
    }

    /// <summary>Kinds of alliance-war speed-ups.</summary>
    public static class AvaSpeedUpType
    {
        public const int AvaMarchSpeedUp = 1;
        public const int AvaHeroSpeedUp = 2;
    }

    /// <summary>Conditions of a world transfer.</summary>
    public static class MigrateConditionType
    {
        public const int ITEM_COUNT = 1;
        public const int ALIANCE_STATE = 2;
        public const int OUT_MARCH = 3;
        public const int OCCUPY_TIELS = 4;
        public const int CAN_MIGRATE = 5;
        public const int TS_PLANS = 6;
        /// <summary>
        /// This and the next two stand five above the conditions of similar name: 7, 8 and 9
        /// against 2, 3 and 4. TS_PLANS has no such partner.
        /// </summary>
        public const int TS_ALLIANCE = 7;
        public const int TS_OUTMARCH = 8;
        public const int TS_OCCUPY = 9;
        public const int BOUNT_EMAIL = 10;
        public const int CURRENT_WORLDID = 11;
        public const int TARGET_WORLDID = 12;
    }
}
