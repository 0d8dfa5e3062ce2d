/*
 * Holds three sets of compile-time constants: texts that tell list-row and screen actions apart,
 * texts for kinds of links, and numbers for a state. Nothing here runs or keeps data; other code
 * compares a value with a constant or uses one as a case label. The compiler copies a const into
 * the code that uses it, so a changed value reaches another assembly only when that one is rebuilt
 * too.
 */
namespace Highmarch.Rules;

public static partial class Constant
{
    /// <summary>Names of list-row and screen actions.</summary>
    public static class Action
    {
        /// <summary>
        /// Inside Constant the bare name Action means this class and hides the System delegate,
        /// which has to be written System.Action there.
        /// </summary>
        public const string ALLIANCE_PDITEM_NAME = "alliance_pditem_name";
        public const string ALLIANCE_LDITEM_NAME = "alliance_lditem_name";
        public const string ALLIANCE_LDITEM_MAIL = "alliance_lditem_mail";
        public const string ALLIANCE_MEMB_NAME = "alliance_memb_name";
        public const string ALLIANCE_ITEM_NEXT = "alliance_item_next";
        public const string ALLIANCE_REPORT_NEXT = "alliance_report_next";
        public const string MARCH_GENERAL_SELECT = "march_general_select";
        public const string MARCH_TYPE_SELECT = "march_type_select";
        public const string MARCH_TROOP_SELECT = "march_troop_select";
        public const string MARCH_RESOURCE_SELECT = "march_resource_select";
        public const string PROVINCE_SELECT = "province_select";
        /// <summary>
        /// Capitals are part of the value: == on strings is ordinal, so "march_speedup_hero" would
        /// not match this one.
        /// </summary>
        public const string MARCH_SPEEDUP_HERO = "March_SpeedUp_Hero";
        /// <summary>
        /// The text does not follow the constant's name, so a search for "academy_tech_item_next"
        /// finds nothing; CRAFT_ITEM_NEXT is of the same kind.
        /// </summary>
        public const string ACADEMY_TECH_ITEM_NEXT = "open_tech_content";
        public const string PAYMENT_ITEM_SELECT = "payment_item_selecte";
        public const string MONSTER_ITEM_SELECT = "monster_item_select";
        public const string BOOKMARK_EDIT_ITEM = "bookmark_edit_item";
        public const string ALLIANCEWALL_DELETE_ITEM = "alliancewall_delete_item";
        public const string ALLIANCEWALL_EDIT_ITEM = "alliancewall_edit_item";
        public const string EVENTCENTER_ITEM_NEXT = "eventcenter_item_next";
        public const string CRAFT_ITEM_NEXT = "open_craft_content";
        public const string USE_SPEEDUP_ITEM = "use_speedup_item";
        public const string SERVERMERGE_ITEM_SELECT = "ServerMerge_Item_Select";
        public const string HERO_MARCHING = "Hero_Marching";
        public const string AVA_LASTRESULT = "AvA_LastResult";
        public const string SELECTLEAGUE = "SelectLeague";
        public const string SELECTMARCHSIZEBUFF = "SelectMarchSizeBuff";
        public const string TECHNOLOGY_SKILL_ON_CLICK = "TechnologySkillOnClick";
        public const string TECHNOLOGY_START = "TechnologySTART";
        public const string TECHNOLOGY_COMPLETE = "TechnologyCOMPLETE";
        public const string RALLY_DATA_UPDATE = "RallyDataUpdate";
        public const string RALLY_REQUEST_DETAILED_INFO = "RallyRequestDetailedInfo";
        /// <summary>
        /// This text is also the beginning of the one for RALLY_DETAILED_INFO_POP, so the two can
        /// only be told apart by comparing the whole text, not by StartsWith.
        /// </summary>
        public const string RALLY_DETAILED_INFO_PUSH = "RallyDetailedInfo";
        public const string RALLY_DETAILED_INFO_POP = "RallyDetailedInfoBack";
        public const string RALLY_CHANGE_MARCH_ITEM = "RallyChangeMarchItem";
        public const string RALLY_DATA_REMOVE = "RallyDataRemove";
        public const string RALLY_SELECT_PARNER = "RallySelectParner";
        public const string CLOSE_MARCHROZIRIBUFF_MENU = "CloseMarchRoziriBuffMenu";
    }

    /// <summary>Link type names.</summary>
    public static class LinkerType
    {
        public const string URL = "url";
        public const string SHOP = "shop";
        public const string INVENTORY = "inventory";
        public const string ALLIANCE = "alliance";
        public const string QUEST = "quest";
        public const string GET_GEMS = "getGems";
        public const string TAVIK_ID = "tavikID";
        public const string HELP = "help";
        public const string SHARE = "share";
        public const string ROUNDTOWER = "roundtower";
        public const string SURVEYOPENHELP = "surveyhelp";
        public const string EVENTVENTER = "EventCenter";
        /// <summary>
        /// Begins with the whole text of INVENTORY, so a test by prefix would take this link for
        /// that one.
        /// </summary>
        public const string INVENTORY_MENU = "inventoryMenu";
        public const string OFFER = "offer";
        public const string SERVERMERGE = "servermerge";
        public const string CITY = "city";
        public const string FIELD = "field";
        public const string WORLD = "world";
        public const string AVA_MINIMAP = "ava_minimap";
        public const string TRAINING = "training";
        public const string HERO_HOUSE = "heroHouse";
        public const string PVE = "pve";
        public const string GAMBLE = "gamble";
        public const string PREMIUM_GAMBLE = "PremiumChance";
        public const string HEAL = "heal";
        /// <summary>
        /// Written with a capital, unlike "heal" and "chat" beside it; a link type put into lower
        /// case first would no longer match.
        /// </summary>
        public const string BLACKSMITH = "Blacksmith";
        public const string CHAT = "chat";
    }

    public static class State
    {
        /// <summary>
        /// 0 is also what an int field holds before anything is assigned, so a state that was never
        /// set reads as Normal.
        /// </summary>
        public const int Normal = 0;
        public const int Push = 1;
        public const int Pop = 2;
    }
}
