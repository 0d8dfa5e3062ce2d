/*
 * Collects the values that leave the game code or outlive a session: tracking numbers, push ids,
 * settings keys, file names and frame-rate choices. Callers read the constants and pass them to
 * the server, the native plug-in or the settings store; no step here depends on another. Because
 * the other side holds the same values, or has stored data under them, changing one here alone
 * breaks the match. Some ids are int and others are digits written as text, so the type has to be
 * watched when comparing.
 */
namespace Highmarch.Rules;

public static partial class Constant
{
    /// <summary>Tracking event types sent to the server.</summary>
    public static class BIType
    {
        /// <summary>
        /// These numbers go to the server, so a new event needs an unused number and an old number
        /// must keep its meaning. Related events stand side by side, as 1600 and 1601 do.
        /// </summary>
        public const int FTE = 100;
        public const int PAYMENT = 400;
        public const int TAVIKBI = 1400;
        public const int PUSH = 1401;
        public const int NOTICE = 1402;
        public const int ALLIANCE_INVITATION_CLICK = 1403;
        public const int DIRECTPAYMENT = 1500;
        public const int RATERBI = 1600;
        public const int RATEROPENBI = 1601;
        public const int LOADING_TIME = 1700;
        public const int QUEST_BALLOON_STATUS = 1800;
        public const int QUEST_COMPLETE = 1801;
        public const int INSTANT_HEAL = 3033;
        public const int INSTANT_DEFENSE_DEPLOYING = 3034;

        /// <summary>Sub-types of the loading-time event.</summary>
        public static class LoadingTimeSubType
        {
            /// <summary>
            /// Has a meaning only together with LOADING_TIME: 1700 with 1 is a first start, 1700
            /// with 2 a restart. Neither is 0, so an unset sub-type can be told from both.
            /// </summary>
            public const int FIRST_START = 1;
            public const int RESTART = 2;
        }
    }

    /// <summary>Store tracking positions.</summary>
    public static class PaymentBI
    {
        /// <summary>
        /// Zero is a real position here, so an unset int counts as this one. The list skips 3.
        /// </summary>
        public const int BegginerOpen = 0;
        public const int MenuOpen = 1;
        public const int BuyOpen = 2;
        public const int BlueLight = 4;
        public const int PayOffer = 5;
        public const int Cancel = 6;
        public const int DirectGemsOpen = 7;
        public const int DirectDollaOpen = 8;
    }

    /// <summary>
    /// Starts at 1, which leaves 0 free for no notice. BlueLight is 2 here but 4 in PaymentBI, so
    /// the two lists cannot stand in for each other.
    /// </summary>
    public static class PayNoticeType
    {
        public const int Begginer = 1;
        public const int BlueLight = 2;
    }

    /// <summary>Pages of the store.</summary>
    public static class OfferPage
    {
        /// <summary>
        /// The zero value, so a page number that nobody has set leads to the payment page.
        /// </summary>
        public const int Payment = 0;
        public const int Offer = 1;
        public const int PassMapOpen = 2;
        public const int RecallOffer = 3;
    }

    public static class PaymentOffer
    {
        /// <summary>How an offer compares price points.</summary>
        public static class PricePointType
        {
            /// <summary>
            /// Equal price points satisfy both rules; they part only when the points differ. With 5
            /// against 5 both hold, with 10 against 5 only GreaterOrEqual does.
            /// </summary>
            public const int Equal = 1;
            public const int GreaterOrEqual = 2;
        }
    }

    /// <summary>Ids of local push notifications.</summary>
    public static class PushType
    {
        /// <summary>
        /// The ids are texts and must differ from each other, or two notifications could not be
        /// told apart. 1001 to 1009 are all taken, though not in the order of the lines, so look
        /// through the whole list before adding one.
        /// </summary>
        public const string Building_Complete = "1001";
        public const string Research_Complete = "1002";
        public const string March_Complete = "2005";
        public const string Heal_Complete = "2006";
        public const string Food = "1004";
        public const string BeginnerProtect = "1005";
        public const string Training_Complete = "1003";
        public const string Return_Game = "4003";
        public const string Wall_Training_Complete = "1006";
        public const string CraftRecipe_Study_Complete = "1007";
        public const string Ava_Deploy_Start = "1008";
        public const string Ava_Combat_Start = "1009";
    }

    /// <summary>
    /// Starts at 1, so 0 names no channel and an unset value matches none of them.
    /// </summary>
    public static class ShareType
    {
        public const int Share_Twitter = 1;
        public const int Share_FaceBook = 2;
        public const int Share_EMail = 3;
        public const int Share_SMS = 4;
    }

    /// <summary>Settings-store keys shared with the native platform plug-in.</summary>
    public static class NativeDefine
    {
        /// <summary>
        /// The native side looks for the text and not for the constant's name. The two differ:
        /// ZVP_AUTH stands for "AUTH_VAR", and only the device token keeps the prefix in its key.
        /// Change a key on both sides together.
        /// </summary>
        public const string ZVP_WORLD_URL = "WORLD_URL";
        public const string ZVP_AUTH = "AUTH_VAR";
        public const string ZVP_FB_TOKEN = "FB_TOKEN";
        public const string ZVP_DEVICE_TOKEN = "ZVP_DEVICE_TOKEN";
        public const string ZVP_PUSH_NOTIFICATION = "PUSH_TYPE";
        public const string ZVP_PUSH_STOREKEY = "presendBI";
        public const string ZVP_PUSH_LIMITADTRACKING = "LIMITADTRACKING";
    }

    /// <summary>Game-service components.</summary>
    public static class GamecenterCompType
    {
        public const string LEADER_BOARD = "leaderboard";
        public const string ACHIEVEMENT = "achievement";
        public const string INVITE_FRIEND = "inviteFri";
    }

    /// <summary>States of a game-service post.</summary>
    public static class GamecenterPostStatus
    {
        /// <summary>
        /// An unset int reads as timed out, so set SENDING when a post begins, before anything
        /// looks at the state.
        /// </summary>
        public const int OVER_TIME = 0;
        public const int SENDING = 1;
        public const int SUCCESS = 2;
    }

    public static class AchievementType
    {
        /// <summary>
        /// These kinds are texts, unlike the tracking numbers: FTE is "fte" here and 100 in BIType.
        /// </summary>
        public const string BUILDING = "building";
        public const string RESERACH = "research";
        public const string FTE = "fte";
        public const string MIGHT = "might";
        public const string QUEST = "quest";
        public const string WILDER = "wilder";
        public const string BATTLE = "battle";
        public const string STORYCARD = "story";
    }

    /// <summary>How an achievement counts.</summary>
    public static class AchievementCountType
    {
        public const string LEVEL = "level";
        public const string NUMBER = "number";
        public const string SUM = "sum";
    }

    /// <summary>Achievement target kinds.</summary>
    public static class AchivementTargetIdType
    {
        public const string EACH = "each";
        public const string ANY = "any";
    }

    /// <summary>Answers of the rating prompt.</summary>
    public static class AppRaterFlag
    {
        /// <summary>
        /// The answers are digits as text; compare them with strings, or parse them first.
        /// </summary>
        public const string Now = "1";
        public const string Later = "2";
        public const string NoThanks = "3";
        public const string UserVoice = "4";
    }

    /// <summary>Settings keys of the last login.</summary>
    public static class LoginInfor
    {
        public const string LAST_LOGIN_DATE = "lastLoginDate";
        /// <summary>
        /// The key does not follow from the name. A saved value is found only under this exact
        /// text, so a changed key makes earlier values unreachable.
        /// </summary>
        public const string LAST_PUSH_TIME = "lastLoginInfor";
    }

    /// <summary>Address of an outside payment page, empty.</summary>
    public static class ThirdPartyPayment
    {
        public const string ThirdPartyPaymentURL = "";
    }

    /// <summary>File names of the asset-bundle lists and the bundle name suffix.</summary>
    public static class AssetBundleManager
    {
        public const string BundleMd5List = "BundleMd5List.txt";
        public const string ResourceList = "ResourceList.txt";
        public const string JointBundleNameAndMd5 = "__MD5__";
        /// <summary>
        /// Contains its own dot, so it is appended directly: "city" becomes "city.assetbundle".
        /// </summary>
        public const string AssetBundleNameSuffix = ".assetbundle";
    }

    /// <summary>Settings keys of the remembered shop and inventory tabs.</summary>
    public static class ShopAndMyItemsTabMemory
    {
        /// <summary>
        /// Each remembered tab has its own key, so the shop and the inventory do not overwrite each
        /// other's choice.
        /// </summary>
        public const string InventoryTabMemory = "InventoryTabMemory";
        public const string ShopTabMemory = "ShopTabMemory";
        public const string MyItemsTabMemory = "MyItemsTabMemory";
        public const string MyItemsTabListPos = "MyItemsTabListPos";
    }

    /// <summary>Settings keys of alliance screens.</summary>
    public static class KEEP_BOOK
    {
        public const string ALLIANCE_BUFF_MENU_OPEN = "ALLIANCE_BUFF_MENU_OPEN";
        public const string ALLIANCE_SHOP_MENU_OPEN = "ALLIANCE_SHOP_MENU_OPEN";
        public const string ALLIANCE_SEASON_LEADER_BOARD_TRACK = "ALLIANCE_SEASON_LEADER_BOARD_TRACK";
    }

    /// <summary>Settings key of the gem-cost hint.</summary>
    public static class SpeedUpHintType
    {
        public const string GemsCost = "GemsCost";
    }

    /// <summary>Frame-rate choices of the settings screen, their settings key and the touch-movement thresholds per frame rate.</summary>
    public static class AndroidFrame
    {
        public const int LowFrame = 25;
        public const int MediumFrame = 30;
        public const int HighFrame = 60;
        public const string ANDROID_FRAME_KEY = "AndroidFrameKey";
        /// <summary>
        /// Pick the threshold that belongs to the chosen frame rate; it cannot be scaled from
        /// another one. From 25 to 30 frames the rate grows by 1.2 but the threshold by 1.5, from
        /// 0.5 to 0.75. A frame rate outside the three choices has no threshold here.
        /// </summary>
        public const float TouchDeltaPositionMagnitudeThreshold_LowFrame = 0.5f;
        public const float TouchDeltaPositionMagnitudeThreshold_MediumFrame = 0.75f;
        public const float TouchDeltaPositionMagnitudeThreshold_HighFrame = 1;
    }
}
