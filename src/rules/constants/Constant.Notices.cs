/*
 * Holds the texts by which a sender of a notification and its listeners recognise the same event.
 * The nested classes group them by area: general game events, tournament and world-map replies,
 * the alliance war, relics and server merging. The grouping exists in the source only; at run time
 * a notification is just its text, so equal texts from two classes cannot be told apart. C#
 * compares strings by exact characters, case included, and the texts mix several writing styles.
 * Sender and listener should therefore both use the constant and not retype the text.
 */
namespace Highmarch.Rules;

public static partial class Constant
{
    /// <summary>Names of the menu manager's notifications.</summary>
    public static class Notice
    {
        public const string UPDATE_ITEM = "UpdateItem";
        /// <summary>The whole state is about to be taken over: what a screen has been told and not booked yet is in it, and is booked now or twice.</summary>
        public const string STATE_COMES = "state_comes";
        public const string PRICES_CHANGED = "prices_changed";
        /// <summary>
        /// Three separate texts cover building work: a change, the end of a progress, and the end
        /// of the previous progress. A listener that compares with this one does not see the other
        /// two.
        /// </summary>
        public const string BUILDING_UPDATE = "building_update";
        public const string BUILDING_PROGRESS_COMPLETE = "building_progress_complete";
        public const string PREVIOUS_PROGRESS_COMPLETE = "previous_progress_complete";
        /// <summary>
        /// Distinct from AvaMarchRemoved, the text for marches of the alliance war; a list that
        /// shows both kinds needs both.
        /// </summary>
        public const string MARCH_ITEM_REMOVED = "marchItemRemoved";
        public const string ON_MARCH_OK = "onMarchOK";
        /// <summary>
        /// This text is also the ending of PVE_SPEED_MARCH_OK, "pve_speed_march_ok". Compare for
        /// equality: a Contains or EndsWith test would take the campaign notice for this one.
        /// </summary>
        public const string SPEED_MARCH_OK = "speed_march_ok";
        public const string SPEED_WILDER_OK = "speed_wilder_ok";
        /// <summary>
        /// Start and end of research are separate notices, so a screen that shows the running
        /// research has to handle both or it keeps its old picture after one of them.
        /// </summary>
        public const string RESEARCH_START = "research_start";
        public const string RESEARCH_COMPLETE = "research_complte";
        public const string CRAFTRECIPE_STUDY_COMPLETE = "craftrecipe_study_complete";
        /// <summary>A knight has come, learned, risen or got another name; the records are read already.</summary>
        public const string KnightsChanged = "knights_changed";
        /// <summary>
        /// Sending a march and choosing its general, troops and buff have a text each, so one
        /// changed choice can be announced without the others.
        /// </summary>
        public const string SEND_MARCH = "sendMarch";
        public const string SET_MARCH_GENERAL = "setMarchGneral";
        public const string SET_MARCH_TROOP = "setMarchTroop";
        public const string SET_MARCH_BUFF = "setMarchBuff";
        /// <summary>
        /// A bare prefix. ALLIANCE_ + "info_loaded" gives the text of ALLIANCE_INFO_LOADED, and a
        /// StartsWith test also takes in "alliance_emblem_changed", "alliance_help_arrived" and
        /// "alliance_boss_error". It does not take in "AllianceLanguage", which differs in case and
        /// has no underscore, nor the texts that begin with "allinace_boss_".
        /// </summary>
        public const string ALLIANCE_ = "alliance_";
        public const string ALLIANCE_INFO_LOADED = "alliance_info_loaded";
        public const string ALLIANCE_MEMBER_PROMOTE = "alliace_member_promote";
        public const string ADD_RESOURCE = "AddResource";
        public const string ATTACKINFO = "AttackInfo";
        /// <summary>
        /// Differs from "train_complete" in more than its ending: the capital T means that "Train"
        /// is not even a prefix of that text in an ordinal comparison.
        /// </summary>
        public const string Train = "Train";
        /// <summary>
        /// Written with capitals inside the text, so a lower-case "boost_resource" does not match
        /// it.
        /// </summary>
        public const string BOSST_RESOURCE = "Boost_Resource";
        public const string Add_TROOP_ITEM = "add_troop_item";
        public const string ALLIANCE_LANGUAGE = "AllianceLanguage";
        public const string ALLIANCE_EMBLEM_CHANGED = "alliance_emblem_changed";
        /// <summary>
        /// Wall and barrack counts are announced apart; a screen that adds up both kinds of unit
        /// has to react to this text and to BarrackUnitsCntUp.
        /// </summary>
        public const string WALL_UNITS_CNT_UP = "WallUnitsCntUp";
        public const string BARRACK_UNITS_CNT_UP = "BarrackUnitsCntUp";
        /// <summary>
        /// The end of a payment notice and the closing of the payment screen are different events
        /// with different texts, so handling one does not cover the other.
        /// </summary>
        public const string PAYMENT_NOTICE_END = "payment_notice_end";
        public const string PAYMENT_CLOSE = "payment_close";
        public const string PAYMENT_OFFER_CLICK_PAGE = "payment_offer_click_page";
        /// <summary>An offer has been bought; the notice carries its id.</summary>
        public const string REFRESH_OFFER_PAYMENT_DATA = "refreshOfferPaymentData";
        /// <summary>An offer has ended or is sold out.</summary>
        /// <summary>Products and their prices have come.</summary>
        public const string PAYMENT_PRODUCTS = "payment_products";
        public const string APP_BECOME_ACTIVE = "app_become_active";
        /// <summary>
        /// The text lacks the final d of the constant's name, as does that of HEAL_COMPLETED. This
        /// shows why a text cannot be worked out from the name.
        /// </summary>
        public const string TRAIN_COMPLETED = "train_complete";
        public const string LEVEL_UP = "level_up";
        public const string NOTE_NEWCITY = "note_newcity";
        public const string NEWCITY_REQUIREMENT = "newcity_requirement";
        public const string CANCEL_TRAINING = "cancel_trian";
        public const string USE_RADIO = "use_radio";
        /// <summary>
        /// Covers a change of the hospital's data, while the end of healing has its own text in
        /// HEAL_COMPLETED. A screen that shows both figures and running healing needs both.
        /// </summary>
        public const string HOSPITAL_DATA_CHANGED = "hospital_data_changed";
        public const string HEAL_COMPLETED = "heal_complete";
        public const string ALLIANCE_HELP_ARRIVED = "alliance_help_arrived";
        /// <summary>
        /// Gems and speed-up items are told apart, so a screen offering a choice between paying in
        /// gems and using an item has to refresh on either text.
        /// </summary>
        public const string GEMS_UPDATED = "gems_updated";
        public const string SPEEDUP_ITEMS_UPDATED = "speedup_items_updated";
        public const string WILDSLOTS_UPDATE = "wilder_slots_update";
        public const string TOP_MENU_CHANGE = "top_menu_change";
        public const string TOAST_START = "toast_start";
        /// <summary>
        /// The text holds a space where TOAST_START has an underscore, so swapping the last word of
        /// "toast_start" does not produce it.
        /// </summary>
        public const string TOAST_FINISH = "toast finish";
        public const string GAMECENTER_ID_CHANGED = "gamecenter_id_changed";
        public const string SERVER_SETTING_CHANGED = "server_setting_changed";
        public const string ITEM_USE_CHEST = "item_use_chest";
        public const string DailyLoginRewardFeatureOnOrOff = "DailyLoginRewardFeatureOnOrOff";
        /// <summary>
        /// Success and failure are separate texts, for the update here and for the claim below.
        /// Code that shows a waiting state until the reply comes must listen to both of a pair, or
        /// it goes on waiting when the other one arrives.
        /// </summary>
        public const string DailyLoginRewardUpdateDataSuccess = "DailyLoginRewardUpdateDataSuccess";
        public const string DailyLoginRewardUpdateDataFailure = "DailyLoginRewardUpdateDataFailure";
        public const string DailyLoginRewardClaimSuccess = "DailyLoginRewardClaimSuccess";
        public const string DailyLoginRewardClaimFailure = "DailyLoginRewardClaimFailure";
        /// <summary>
        /// The text speaks of a story and not of a conversation; a search for the name alone does
        /// not find places that use the bare text.
        /// </summary>
        public const string NEXT_CONVERSATION = "next_story";
        public const string UPDATE_PVE_STAMINA = "update_pve_dtamina";
        public const string UPDATE_PVE_SCORE_STAR = "update_pve_score_star";
        public const string PVE_ENTER_CAMPAIGNMAP_SCENE = "pve_enter_campaignmap_scene";
        public const string PVE_ENTER_CHAPTERMAP_SCENE = "pve_enter_chaptermap_scene";
        public const string PVE_MARCH_BEGIN = "pve_march_begin";
        public const string PVE_SPEED_MARCH_OK = "pve_speed_march_ok";
        /// <summary>
        /// The three leader boards of campaign, heroes and troop kills each report with their own
        /// text, and LEADERBOARD_DATA_OK is a fourth. A listener on one of them learns nothing of
        /// the others.
        /// </summary>
        public const string PVE_LEADER_BOARD_OK = "pve_leader_board_ok";
        public const string HERO_LEADER_BOARD_OK = "hero_leader_board_ok";
        public const string PVE_TROOPKILL_LEADER_BOARD_OK = "pve_troopkill_leader_board_ok";
        public const string PVE_UPDATE_MARCH_DATA = "pve_update_march_data";
        /// <summary>
        /// This text and those down to ALLIANCE_BOSS_TROOP_DATA_OK begin with "allinace_boss_",
        /// while ALLIANCE_BOSS_ERROR and ALLIANCE_BOSS_STATE_CHANGE begin with "alliance_boss_".
        /// One prefix test cannot pick out the whole family; compare with the constants.
        /// </summary>
        public const string ALLIANCE_BOSS_LAYER_CHANGE = "allinace_boss_layer_change";
        public const string ALLIANCE_BOSS_ANIMATION_NOTICE = "allinace_boss_animation_notice";
        public const string ALLIANCE_BOSS_REPORT = "allinace_boss_report";
        public const string ALLIANCE_BOSS_RESET = "allinace_boss_reset";
        public const string ALLIANCE_BOSS_MSG = "allinace_boss_msg";
        public const string ALLIANCE_BOSS_JOINPLAYER = "allinace_boss_join_player";
        public const string ALLIANCE_BOSS_OTHER_ATTACK = "allinace_boss_other_attack";
        public const string ALLIANCE_BOSS_REWARD_REFRESH = "allinace_boss_reward_refresh";
        public const string ALLIANCE_BOSS_TROOP_DATA_OK = "allinace_boss_troop_data_ok";
        /// <summary>
        /// Speaks of the connection, whereas ALLIANCE_BOSS_ERROR is a separate text for the boss
        /// event. SOCKET_RE_CONNECT is the counterpart that tells of connecting again.
        /// </summary>
        public const string SOCKET_ERROR = "socket_error";
        public const string SOCKET_RE_CONNECT = "socket_re_connect";
        public const string ALLIANCE_BOSS_ERROR = "alliance_boss_error";
        public const string ALLIANCE_BOSS_STATE_CHANGE = "alliance_boss_state_change";
        /// <summary>
        /// The count, the queue and the start of deployment each have a text, so a view that shows
        /// only the queue need not redraw for the other two.
        /// </summary>
        public const string SelectiveDefenseCountChanged = "SelectiveDefenseCountChanged";
        public const string SelectiveDefenseQueueUpdate = "SelectiveDefenseQueueUpdate";
        public const string SelectiveDefenseDeployStarted = "SelectiveDefenseDeployStarted";
        public const string ChangeCity = "ChangeCity";
        public const string LEADERBOARD_DATA_OK = "leaderboard_data_ok";
        /// <summary>
        /// Here the text has no underscore although the name has one.
        /// </summary>
        public const string BRIX_VISIBLE = "BRIXVISIBLE";
        public const string ServerMergeSwitchChanged = "ServerMergeSwitchChanged";
        public const string WorldMapActivityChanged = "WorldMapActivityChanged";
        public const string DailyQuestDataUpdated = "DailyQuestDataUpdated";
        /// <summary>
        /// The counterpart of DailyQuestDataUpdated. A screen that hides its content while loading
        /// needs this one too, since no success text comes with a failure notice.
        /// </summary>
        public const string DailyQuestDataUpdateFailed = "DailyQuestDataUpdateFailed";
        public const string DailyQuestProgressIncreased = "DailyQuestProgressIncreased";
        public const string DailyQuestRewardClaimed = "DailyQuestRewardClaimed";
        /// <summary>
        /// Fetching, refreshing and claiming have separate texts, and claims are split again by
        /// random and fixed quests. A handler for one kind of claim does not run for the other by
        /// equality.
        /// </summary>
        public const string PassMissionReqQuestsData = "PassMissionReqQuestsData";
        public const string PassMissionRefreshRandomQuest = "PassMissionRefreshRandomQuest";
        public const string PassMissionClaimRandomQuestReward = "PassMissionClaimRandomQuestReward";
        public const string PassMissionClaimFixedQuestReward = "PassMissionClaimFixedQuestReward";
        /// <summary>The store was closed.</summary>
        public const string OfferMenu = "OfferMenu";
        public const string PassMissionMapReward = "PassMissionMapReward";
        public const string PassMissionMapBoxReward = "PassMissionMapBoxReward";
        public const string PassMissionMapUnlock = "PassMissionMapUnlock";
        /// <summary>
        /// Logging out, logging in and a failed login are three texts; after a login request, OK
        /// and Failed are the two that have to be handled together.
        /// </summary>
        public const string ShareLogOutOK = "ShareLogOutOK";
        public const string ShareLogInOK = "ShareLogInOK";
        public const string ShareLogInFailed = "ShareLogInFailed";
        public const string ShareSendOK = "ShareSendOK";
        public const string ShareSendInvite = "ShareSendInvite";
        /// <summary>
        /// A post has its own pair of outcomes, apart from ShareSendOK, so a listener on
        /// ShareSendOK alone does not learn how a post ended.
        /// </summary>
        public const string ShareSendFBPostOK = "ShareSendFBPostOK";
        public const string ShareSendFBPostFailed = "ShareSendFBPostFailed";
        public const string AvaCoopInspectRallyDetail = "AvaCoopInspectRallyDetail";
        public const string AvaCoopTileShareListRefreshed = "AvaCoopTileShareListRefreshed";
        public const string AvaAbandonTileOK = "AvaAbandonTileOK";
        public const string AvaDeleteSharedTileOK = "AvaDeleteSharedTileOK";
        public const string AvaEventOK = "AvaEventOK";
        public const string AvaCoopReorderTilesOK = "AvaCoopReorderTilesOK";
        public const string AvaCoopTileShareItemSelectionChanged = "AvaCoopTileShareItemSelectionChanged";
        /// <summary>
        /// List and detail are refreshed by different texts. An open detail view that listens only
        /// to this one keeps its old data when AvaCoopRallyDetailRefreshed is sent.
        /// </summary>
        public const string AvaCoopRallyListRefreshed = "AvaCoopRallyListRefreshed";
        public const string AvaCoopRallyDetailRefreshed = "AvaCoopRallyDetailRefreshed";
        public const string AvaInspectIncomingAttackDetail = "AvaInspectIncomingAttackDetail";
        public const string AvaIncomingAttackListRefreshed = "AvaIncomingAttackListRefreshed";
        public const string AvaUseSpeedUpItemOk = "AvaUseSpeedUpItemOk";
        /// <summary>
        /// Ends in "Ok" with a small k, like AvaUseSpeedUpItemOk, whereas AvaGetSeedOK and
        /// AvaMarchOK end in capitals. The comparison is case-sensitive, so the ending matters.
        /// </summary>
        public const string AvaTileTroopsOk = "AvaTileTroopsOk";
        public const string AvaGetSeedOK = "AvaGetSeedOK";
        public const string AvaMarchOK = "AvaMarchOK";
        public const string AvaGetMarchListOK = "AvaGetMarchListOK";
        public const string AvaMarchRemoved = "AvaMarchRemoved";
        public const string AvaUnitsRefreshed = "AvaUnitsRefreshed";
        public const string CloseShowGearTip = "CloseShowGearTip";
        public const string AvaPowerUpdated = "AvaPowerUpdated";
        public const string AvaOutpostUpdateUndeployedAmount = "AvaOutpostUpdateUndeployedAmount";
        /// <summary>
        /// The stem of the three texts below: the prefix plus a number from 0 to 2 gives one of
        /// them. For instance AllianceRankSelectPrefix + 1 is "AllianceRankSelect_1", the league
        /// choice. If these numbers are changed, code that builds the text from an index must
        /// change with them.
        /// </summary>
        public const string AllianceRankSelectPrefix = "AllianceRankSelect_";
        public const string AllianceRankSelectLevel = "AllianceRankSelect_0";
        public const string AllianceRankSelectLeague = "AllianceRankSelect_1";
        public const string AllianceRankSelectMight = "AllianceRankSelect_2";
        public const string SellItemOK = "SellItemOK";
        public const string SelectLeague = "SelectLeague";
        public const string OnSelectLeagueOK = "OnSelectLeagueOK";
        /// <summary>
        /// Not the same event text as MutiClaimSucess, in spite of the similar names; a listener
        /// has to pick the one its sender uses.
        /// </summary>
        public const string OnMutiClaimOK = "OnMutiClaimOK";
        public const string MutiClaimSucess = "MutiClaimSucess";
        public const string OnShowTip = "OnShowTip";
        /// <summary>The pools of the monsters at the gate have grown.</summary>
        public const string MonsterPools = "UpdateSeed";
        public const string MonsterBuyItem = "Monster_buyItem";
        public const string OnMarchSizeBuffSeleted = "OnMachSizeBuffSelected";
        /// <summary>
        /// Opens a pair with CloseGearLoading: whoever sends this one must see that the other
        /// follows on failure too, or a loading sign shown for it stays up.
        /// </summary>
        public const string ShowGearLoading = "ShowGearLoading";
        public const string CloseGearLoading = "CloseGearLoading";
        public const string ShowShareMenu = "ShowShareMenu";
        public const string OnMarchAddItemUse = "OnMarchAddItemUse";
        public const string InventoryPage = "InventoryPage";
        public const string updateDiscountInfo = "updateDiscountInfo";
        public const string MigrateLeftPage = "MigrateLeftPage";
        public const string MigrateRightPage = "MigrateRightPage";
        /// <summary>
        /// The same text as PvPResponseOk.MarchListCityChange. A listener for either constant is
        /// met by a notice sent with the other, so changing only one of them parts senders from
        /// listeners.
        /// </summary>
        public const string MarchListCityChange = "MarchListCityChange";
        public const string UpdateTreasureItems = "updateTreasureItems";
        public const string HeroInfoListUpdated = "hero_info_list_updated";
        public const string HeroExploreSceneLoaded = "hero_explore_scene_loaded";
        /// <summary>
        /// City name, player name and avatar have separate texts, so a header that shows all three
        /// has to react to each of them.
        /// </summary>
        public const string RenameCity = "RenameCity";
        public const string ChangeName = "ChangeName";
        public const string ChangeAvatar = "ChangeAvatar";
        public const string OnItemAmountChanged = "OnItemAmountChanged";
        public const string HideTroopInfo = "HideTroopInfo";
        public const string DismissTroop = "DismissTroop";
        public const string UpdateMonthlyCard = "UpdateMonthlyCard";
        public const string UdpateMapSearchTimes = "UdpateMapSearchTimes";
        public const string DELETE_FUNC_ACTION = "DeleteFuncAction";
        /// <summary>The player has chosen another frame, for his portrait or for his lines in the chats.</summary>
        public const string DecorationUpdate = "decorationUpdate";
    }

    /// <summary>Notification names of tournament and world-map replies.</summary>
    public static class PvPResponseOk
    {
        /// <summary>
        /// In this class each text repeats the constant's name, but the two are not tied together:
        /// renaming a constant leaves the text as it was.
        /// </summary>
        public const string ToumamentInfoOK = "ToumamentInfoOK";
        public const string SharedInfoOK = "SharedInfoOK";
        public const string RankInfoOK = "RankInfoOK";
        public const string SetOrderOK = "SetOrderOK";
        public const string DeleteSharedOK = "DeleteSharedOK";
        public const string AbandonTileOK = "AbandonTileOK";
        public const string SharedPageAllOK = "SharedPageAllOK";
        /// <summary>
        /// The shared page has one text for all entries and one for the player's own lot, as the
        /// rank page has one for alliances and one for individuals. The view on display decides
        /// which of the two matters.
        /// </summary>
        public const string SharedPageMyLotOK = "SharedPageMyLotOK";
        public const string RankPageAllianOK = "RankPageAllianOK";
        public const string RankPageIndiOK = "RankPageIndiOK";
        public const string WorldMapMarchOK = "WorldMapMarchOK";
        public const string WorldMapTroopRestoreOK = "WorldMapTroopRestoreOK";
        public const string ReceiveTournamentBonusForPlayer = "ReceiveTournamentBonusForPlayer";
        public const string ReceiveTournamentBonusForAlliance = "ReceiveTournamentBonusForAlliance";
        public const string RefreshTheAllianceHelpList = "RefreshTheAllianceHelpList";
        public const string RefreshTheEndTimeOfMarchLine = "RefreshTheEndTimeOfMarchLine";
        public const string MarchListCityChange = "MarchListCityChange";
    }

    /// <summary>Notification names of the alliance war.</summary>
    public static class AvaNotification
    {
        /// <summary>
        /// The texts of this class start with "Ava_", with the underscore. The alliance-war texts
        /// in Notice start with "Ava" and no underscore, so a StartsWith test on "Ava_" leaves them
        /// out.
        /// </summary>
        public const string AssignKnightOK = "Ava_AssignKnightOK";
        public const string UnAssignKnightOK = "Ava_UnAssignKnightOK";
        public const string StatusChanged = "Ava_StatusChanged";
        public const string MatchResultOK = "Ava_MatchResultOK";
        public const string ActivityLogUpdated = "Ava_ActivityLogUpdated";
    }

    /// <summary>Notification names of the relic screens.</summary>
    public static class HeroRelic
    {
        /// <summary>
        /// The shared start "relic_" sets these texts apart from the other groups, so short words
        /// such as Refresh or Select cannot clash with them. A new relic text should keep it.
        /// </summary>
        public const string RelicEquipRefresh = "relic_Equip_Refresh";
        public const string RelicEquipDisplay = "relic_Equip_Display";
        public const string RelicEquipHide = "relic_Equip_Hide";
        public const string RelicEquipSelect = "relic_Equip_Select";
        public const string RelicEquipSuccess = "relic_Equip_Success";
        public const string RelicUnloadSuccess = "relic_Unload_Success";
        /// <summary>
        /// Adding and removing an upgrade item are separate texts; a view that sums up the chosen
        /// items must follow both, or its total drifts.
        /// </summary>
        public const string RelicAddUpgradeItem = "relic_Add_Upgrade_Item";
        public const string RelicRemoveUpgradeItem = "relic_Removve_Upgrade_Item";
        public const string RelicUpgradeSuccess = "relic_Upgrade_Success";
        public const string RelicSelectWarehouseItem = "relic_Select_Warehouse_Item";
        public const string RelicLockAndUnlocckSuccess = "relic_LockAndUnlock_Success";
    }

    /// <summary>Notification names of the server-merge screens.</summary>
    public static class MergeServer
    {
        /// <summary>
        /// These texts have no common prefix, so a server-merge notice can be recognised only by
        /// comparing with both constants.
        /// </summary>
        public const string SaveServerOK = "SaveServerOK";
        public const string GetAllServerMergeMsgOk = "Get_AllServerMergeMsg_OK";
    }
}
