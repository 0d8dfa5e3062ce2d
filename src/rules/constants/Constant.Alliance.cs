/*
 * Gathers the fixed numbers and texts by which alliance, chat, user list, text input and mail code
 * tell their cases apart. Each nested class is a set of its own, and the same number or text comes
 * back in several of them, so a bare value means something only together with the set it is read
 * against. There is no logic and no shared state.
 */
namespace Highmarch.Rules;

public static partial class Constant
{
    /// <summary>Alliance ranks (1-6) and diplomacy states.</summary>
    public static class Alliance
    {
        /// <summary>
        /// Ranks run from 1 to 6 without a gap, so an ascending sort puts the Chancellor first and
        /// members last, and 0 is no rank.
        /// </summary>
        public const int Chancellor = 1;
        public const int ViceChancellor = 2;
        public const int Officer = 3;
        public const int DefenseMinister = 4;
        public const int DeputyDefenseMinister = 5;
        public const int Member = 6;
        /// <summary>
        /// Diplomacy counts from 1 again: 2 is DIP_HOSTILE here but ViceChancellor among the ranks,
        /// and as both are plain ints the compiler does not notice a mix-up.
        /// </summary>
        public const int DIP_FRIENDLY = 1;
        public const int DIP_HOSTILE = 2;
        public const int DIP_NEUTRAL = 3;
    }

    /// <summary>Kinds of alliance help requests.</summary>
    public static class AllianceRequestType
    {
        /// <summary>
        /// This set begins at 0, so an int that was never assigned reads as a request to reinforce.
        /// </summary>
        public const int REINFORCE = 0;
        public const int RESOURCE = 1;
        public const int TOURNAMAMENT_HELP = 2;
    }

    /// <summary>Ranking orders of alliance lists.</summary>
    public static class AllianceRankType
    {
        public const string LEVEL = "level";
        public const string LEAGUE = "league";
        public const string MIGHT = "might";
    }

    /// <summary>Kinds of alliance wall posts.</summary>
    public static class AllianceWallType
    {
        public const int NORMAL = 1;
        public const int NOTICE = 2;
    }

    /// <summary>Kinds of alliance messages.</summary>
    public enum MessageType
    {
        /// <summary>
        /// Numbering begins at 1, so default(MessageType) is 0 and equals none of the named kinds.
        /// </summary>
        AllianceInvite = 1,
        AllianceSys = 2,
        AllianceChangePosition = 3,
        AllianceRequestJoin = 4,
    }

    /// <summary>Block setting values.</summary>
    public static class BlockSettings
    {
        /// <summary>
        /// A string, not a number: an int setting has to be turned into text before it can equal
        /// this.
        /// </summary>
        public const string AllianceBlockInvitations = "2";
    }

    /// <summary>Chat channel and chat message kinds.</summary>
    public static class ChatType
    {
        public const string CHAT_GLOBLE = "globle";
        public const string CHAT_WHISPER = "whisper";
        /// <summary>
        /// "allianceOfficer" and "alliance_req" begin with this text too, so channels must be
        /// compared whole.
        /// </summary>
        public const string CHAT_ALLIANCE = "alliance";
        public const string CHAT_ALLIANCE_OFFICER = "allianceOfficer";
        public const string CHAT_ALCREQUEST = "alliance_req";
        public const string CHAT_ALCRQANSWER = "alc_rq_answer";
        public const string CHAT_PRIVATE_ONE2ONE = "one2one";
        public const string CHAT_RULE = "rule";
        public const string CHAT_NOT_ONLINE = "notOnline";
        public const string CHAT_NO_USER = "noUser";
        public const string CHAT_EXCEPTION = "exception";
        public const string CHAT_AWARD = "award";
        /// <summary>
        /// The first letter belongs to the meaning: "fFeedback" and "hFeedback" differ in nothing
        /// else.
        /// </summary>
        public const string HELP_FOUNDER_INITIATE = "fInitiate";
        public const string HELP_FOUNDER_FEEDBACK = "fFeedback";
        public const string HELP_HELPER_CONFIRM = "hConfirm";
        public const string HELP_HELPER_FEEDBACK = "hFeedback";
        public const string CHAT_MONSTER = "monster";
        public const string AVA_RALLY_ATTACK = "avaRallyAttack";
    }

    /// <summary>User list kinds and a settings key.</summary>
    public static class UserSetting
    {
        public const int BLOCK_USER = 0;
        public const int IGNORE_USER = 1;
        public const int CHAT_BOX = 2;
        /// <summary>
        /// A text key beside int list kinds; it cannot stand where one of those numbers is
        /// expected.
        /// </summary>
        public const string CampaignSettlementSkip = "Campaign_Settlement_Skip";
    }

    /// <summary>Ids of the native text-input bars.</summary>
    public static class InputBoxGuid
    {
        /// <summary>
        /// Ids begin at 1, so an unassigned 0 names no bar.
        /// </summary>
        public const int CHAT_INPUT = 1;
        public const int ALLIANCEWALL_INPUT = 2;
        public const int MAINTAINANCECHAT_INPUT = 3;
        public const int AVA_CHAT_INPUT = 4;
    }

    /// <summary>Counts per mail box (inbox, system mail, outbox, reports, war reports).</summary>
    public static class MAIL
    {
        public const int INBOX_COUNT = 500;
        public const int SYS_COUNT = 500;
        public const int OUTBOX_COUNT = 500;
        /// <summary>
        /// Twice the count of each other box, so one common number cannot replace these five.
        /// </summary>
        public const int REPORT_COUNT = 1000;
        public const int AVA_REPORT_COUNT = 500;
    }
}
