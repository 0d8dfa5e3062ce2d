/*
 * Holds the numbers and words by which steps, lessons, elements and views refer to each other, and
 * picks the step table for the running version. SetFteVersion stores that version in
 * FTERun.Current, and FTE_Steps, StepRecord and GetResearchTimes read it anew at each call, so it
 * has to be set before they are used. A version other than 1 or 2 gets the table of FteStage0.
 */
namespace Highmarch.Client;

/// <summary>What the first tutorial agrees on: its steps by name, its words, and the things that it makes.</summary>
public static class FTEConstant
{
    public static class Data
    {
        public const int Slot_Farm = 100, Slot_House = 10, Slot_Academy = 2;
        /// <summary>
        /// Quest_Detail_Id1 and Quest_Comoplete_Id2 are the same quest, 6010, so a comparison with
        /// one also matches the other.
        /// </summary>
        public const int Quest_Comoplete_Id1 = 1051, Quest_Detail_Id1 = 6010, Quest_LeveUPId = 11002, Quest_Comoplete_Id2 = 6010,
            Quest_BuildAcademy_Id = 1111, Quest_UseChestId = 999020, Quest_ResearchId = 2011;
        /// <summary>Seconds: of a study in the fullest way and in the shorter ones, of a building, and of an upgrade in the shorter ways.</summary>
        public const long Research_Time = 30, Research_Time_Fast = 5;
        public const int Build_Time = 5, BuildUpgrade_Time = 15;
        public const int SpeedUp_ItemId = 7, Used_ItemId = 10020;
    }

    /// <summary>The lessons: a step's number by a hundred.</summary>
    public static class Module
    {
        /// <summary>
        /// Whole-number division gives the lesson: 604 / 100 is 6, UP_BUILD. The closing step 9999
        /// gives 99, which is no lesson here.
        /// </summary>
        public const int BACKGROUND = 1, MAP = 2, BUILD_HOUSE = 3, TASK_1 = 4, VIEW_CHANGE = 5, UP_BUILD = 6, TASK_2 = 7, BUILD_ACADEMY = 8,
            UP_TECH = 9, SPEED_UP = 10, LEVEL_UP = 11, ITEMS = 12, END = 13;
    }

    public static class Step
    {
        /// <summary>
        /// The first step is also BACKGROUND_1 and the skip starts at MAP_1, so renumbering those
        /// means changing these too. FTE_SKIP2_STEP and COMPLETE_STEP share 9999 and can't be told
        /// apart by number.
        /// </summary>
        public const int FTE_FIRST_STEP = 101, FTE_SKIPFROM_STEP = 201, FTE_SKIP2_STEP = 9999, COMPLETE_STEP = 9999;
        public const int BACKGROUND_1 = 101, BACKGROUND_2 = 102;
        public const int MAP_1 = 201, MAP_2 = 202, MAP_3 = 203, MAP_4 = 204, MAP_5 = 205;
        /// <summary>
        /// BUILD_HOUSE_COMPLETE is 401, the first step of the next lesson, so dividing it by a
        /// hundred gives TASK_1 and not BUILD_HOUSE.
        /// </summary>
        public const int BUILD_HOUSE_BEGIN = 301, BUILD_HOUSE_CLICK_SLOT = 302, BUILD_HOUSE_CLICK_NEXT = 303,
            BUILD_HOUSE_CLICK_BUILD = 304, BUILD_HOUSE_WAIT = 305, BUILD_HOUSE_COMPLETE = 401;
        public const int TASK_1_CLICK_QUESTS = 401, TASK_1_CLICK_NEXT = 402, TASK_1_CLICK_REWARD = 403, TASK_1_CLICK_DETAIL = 404, TASK_1_CLICK_HOME = 405;
        public const int VIEW_CHANGE = 501;
        /// <summary>
        /// UP_BUILD_COMPLETE likewise is 701, the same step as TASK_2_CLICK_QUEST.
        /// </summary>
        public const int UP_BUILD_CLICK_FARM = 601, UP_BUILD_CLICK_UPGRADE = 602, UP_BUILD_WAIT = 603, UP_BUILD_SPEED_UP_CLICK = 604, UP_BUILD_SPEED_UP_MENU = 605,
            UP_BUILD_SPEED_WAIT_FOR_LVUP = 606, UP_BUILD_SPEED_2_LEVELUP = 607, UP_BUILD_COMPLETE = 701;
        public const int TASK_2_CLICK_QUEST = 701, TASK_2_CLICK_NEXT = 702, TASK_2_CLICK_REWARD = 703, TASK_2_CLICK_HOME = 704, TASK_2_CLICK_SWITCH = 705;
        public const int BUILD_ACADEMY_CLICK_SLOT = 801, BUILD_ACADEMY_CLICK_NEXT = 802,
            BUILD_ACADEMY_CLICK_BUILD = 803, BUILD_ACADEMY_CLICK_WAIT = 804, BUILD_ACADEMY_COMPLETE = 805;
        public const int UP_TECH_CLICK_ACADEMY = 901, UP_TECH_CLICK_TAB = 902, UP_TECH_CLICK_NEXT = 903, UP_TECH_CLICK_RESEARCH = 904, UP_TECH_WAIT = 905;
        /// <summary>
        /// 1099 lies apart from the run 1001 to 1003 but still divides into lesson 10.
        /// </summary>
        public const int SPEED_UP_OPEN = 1001, SPEED_UP_CLICK_INSTANT = 1002, SPEED_UP_COMPLETE = 1003, SPEED_UP_2_OPEN_LEVELUP = 1099;
        public const int LEVEL_UP_CLAIM = 1101, LEVEL_UP_OK = 1102;
        public const int ITEMS_CLICK_ITEMS = 1201, ITEMS_CLICK_TAB_1 = 1202, ITEMS_CLICK_TAB_2 = 1203, ITEMS_CLICK_USE = 1204;
        public const int END_NPC_1 = 1301, END_NPC_2 = 1302, END_NPC_3 = 1303;
    }

    /// <summary>What views tell the one who owns them.</summary>
    public static class Action
    {
        /// <summary>
        /// These are compared as text: NPCView slides out on a tap only when its button's
        /// clickParam equals ShowNext.
        /// </summary>
        public const string Next = "next", ShowNext = "shownext", FadeIn_End = "fade_in_end",
            FadeOut_End = "fade_out_end", Show_GlobalMask = "showGlobalMask", SkipToEnd = "skip_to_end";
        public const string End = "end";
    }

    public static class ElementType
    {
        /// <summary>
        /// ET_Text and ET_Label are both "label", so one switch can't hold a case for each.
        /// </summary>
        public const string ET_Text = "label", ET_TypingText = "typingtext", ET_FloatText = "floattext", ET_Button = "button", ET_Label = "label", ET_Texture = "texture",
            ET_NpcView = "npcview", ET_Hand = "hand", ET_Light = "light", ET_BlueNext = "bluenext",
            ET_END = "end", ET_SKIP = "skip", ET_StoreText = "storetext", ET_EffectTexture = "effecttexture";
    }

    public static class StepType
    {
        public const string ST_StoryCard = "storycard";
    }

    public static void SetFteVersion(int version) => FTERun.Current.Version = version;
    public static int GetFteVersion() => FTERun.Current.Version;

    /// <summary>The steps of the running version: "step101" and its record.</summary>
    public static HashObject FTE_Steps() => GetFteVersion() switch
    {
        2 => FteStage2.m_FTE_Steps,
        1 when _Global.isIphoneX() => FteStage_X.m_FTE_Steps,
        1 => FteStage1.m_FTE_Steps,
        _ => FteStage0.m_FTE_Steps,
    };

    /// <summary>A step's record; none when the version doesn't have it.</summary>
    internal static HashObject? StepRecord(int step) => FTE_Steps()["step" + _Global.GetString(step)];

    /// <summary>
    /// Version 0 gets 30 seconds, all others 5.
    /// </summary>
    public static int GetResearchTimes() => (int)(GetFteVersion() == 0 ? Data.Research_Time : Data.Research_Time_Fast);
}
