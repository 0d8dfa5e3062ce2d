/*
 * Supplies the fixed values that screens and scenes draw with: dialog colours and widths, offsets,
 * layer depths, sprite folders, sound names, menu names and animation numbers. Drawing code picks
 * a constant and hands it to whatever lays out, loads or plays it; the classes do not call each
 * other and hold no changing state. The texts act as lookup names, so each has to agree with the
 * asset or menu it refers to, and renaming one side alone breaks the lookup. Several paths repeat
 * a folder name in full, so moving a folder means editing each of them.
 */
namespace Highmarch.Rules;

public static partial class Constant
{
    /// <summary>Colour indexes, widths and style names of modal dialogs.</summary>
    public static class Modal
    {
        /// <summary>
        /// The colours count from 0 to 4 without a gap, so they can index an array of five entries.
        /// A new colour goes at the end as 5; inserting one earlier would shift the others. Zero,
        /// the unset value, is red.
        /// </summary>
        public const int RED = 0;
        public const int GREEN = 1;
        public const int BLUE = 2;
        public const int GOLD = 3;
        public const int PURPLE = 4;
        /// <summary>
        /// A width and not a colour index, though it sits in the same class with the same type. The
        /// compiler does not notice if the two are swapped.
        /// </summary>
        public const int LARGE = 740;
        public const int MEDIUM = 500;
        public const int SMALL = 400;
        public const string COMMON = "common";
        public const string MILITARY = "military";
        public const string CULTURE = "culture";
        public const string PAYMENT = "payment";
        public const string ROYAL = "royal";
        /// <summary>
        /// The digits match SMALL, and those of WHITE500 match MEDIUM, but there is no such partner
        /// for LARGE: "white" + 740 names no style in this list. Choose the style by its constant
        /// and do not build it from a width.
        /// </summary>
        public const string WHITE400 = "white400";
        public const string WHITE500 = "white500";
        public const string WHITE600 = "white600";
        public const string FORTUNA = "fortuna";
        public const string APOLLO = "apollo";
        public const string CERES = "ceres";
        public const string MARS = "mars";
        public const string VENUS = "venus";
        public const string VULCAN = "vulcan";
    }

    /// <summary>Menu head heights.</summary>
    public static class UIRect
    {
        public const int MENUHEAD_H1 = 90;
        public const int MENUHEAD_H2 = 150;
    }

    /// <summary>Text offsets and the offsets, height and widths of the line drawn over a sale price.</summary>
    public static class SalePrice
    {
        public const int Text_OffsetX1 = 34;
        public const int DeLine_OffsetX = 30;
        public const int DeLine_Height = 20;
        public const int DeLine_OffsetY = 5;
        /// <summary>
        /// The three widths grow by 12 and then by 14, so a further one cannot be worked out from
        /// the step. Drawn from offset 30, the widest line ends at 30 + 44 = 74, which is short of
        /// Text_OffsetX2 at 85 if both are measured from the same edge.
        /// </summary>
        public const int DeLine_Wid1 = 18;
        public const int DeLine_Wid2 = 30;
        public const int DeLine_Wid3 = 44;
        public const int Text_OffsetX2 = 85;
    }

    /// <summary>Depth values of scene layers.</summary>
    public static class LayerY
    {
        public const int LAYERY_BG = 0;
        public const int LAYERY_WALL = 1;
        public const int LAYERY_BUILDING = 2;
        /// <summary>
        /// Shares depth 10 with LAYERY_EAGLE, so depth alone does not settle which of the two is in
        /// front, and both cannot be case labels of one switch. The free numbers from 3 to 9 leave
        /// room for layers between buildings and birds.
        /// </summary>
        public const int LAYERY_BIRD = 10;
        public const int LAYERY_EAGLE = 10;
        public const int LAYERY_FIREWORK = 20;
        public const int LAYERY_PARTICLE = 25;
        public const int LAYERY_CLOUD = 30;
    }

    /// <summary>
    /// The three pivots differ only from left to right; each is centred vertically.
    /// </summary>
    public static class PivotType
    {
        public const string MIDDLE_CENTER = "middleCenter";
        public const string LEFT_CENTER = "leftCenter";
        public const string RIGHT_CENTER = "rightCenter";
    }

    public static class FrameType
    {
        /// <summary>
        /// The same text as Notice.DecorationUpdate, so both constants name one notification and
        /// have to change together.
        /// </summary>
        public const string DECORATION_UPDATE = "decorationUpdate";
    }

    /// <summary>
    /// The texts begin with a capital, and a comparison with "open" or "close" fails.
    /// </summary>
    public static class BuildingAnimationState
    {
        public const string Open = "Open";
        public const string Close = "Close";
    }

    /// <summary>Folders of animation sprites.</summary>
    public static class AnimationSpriteType
    {
        public const string Cloud = "Cloud";
        public const string Bird = "Bird";
        public const string Water = "Water";
        public const string Character = "Character";
        public const string Building = "Building";
        public const string Decoration = "Decoration";
        public const string BuildingAnimation = "BuildingAnimation";
        public const string Campaign = "Campaign";
        /// <summary>
        /// Spells out the Campaign folder again instead of being built from the constant above, as
        /// do the chapter, animation and boss-icon paths. If that folder is renamed, all of these
        /// lines have to follow.
        /// </summary>
        public const string Levels = "Campaign/Levels";
        public const string Levels_Chapter100 = "Campaign/Levels/Chapter100";
        public const string Levels_Chapter101 = "Campaign/Levels/Chapter101";
        public const string Levels_Chapter102 = "Campaign/Levels/Chapter102";
        public const string CampaignAnimation = "Campaign/Animation";
        public const string BossIcon = "Campaign/BossIcon";
        public const string AllianceBossHead = "AllianceBossHead";
        public const string BuildingCitySkin = "BuildingCitySkin";
        /// <summary>
        /// The folder under which the MapSlot paths of MistExpeditionConst lie as well.
        /// </summary>
        public const string MistExpeditionCloudAnimation = "MistExpedition";
    }

    /// <summary>Sound names of the gear screens.</summary>
    public static class GearSoundName
    {
        public const string EquipOrUnEquip = "WYX_1_EquipGear_v01";
        public const string OnlockGear = "WYX_2_UnlockGear_v01";
        public const string IncreaseGearEXP = "WYX_3_ExpIncrease_v01";
        public const string LevelUpGearSuccess = "WYX_4_GearUp_Success_v01";
        public const string LevelUpGearFail = "WYX_5_GearUp_Fail_v01";
        /// <summary>
        /// Ends in v02 while the other sounds end in v01, so a sound name cannot be put together
        /// from a number and a fixed ending.
        /// </summary>
        public const string Hammer = "WYX_6_Anvil_v02";
        public const string EmbedGearStone = "WYX_7_GemDrop_v01";
        public const string BlackSmith = "WYX_8_Blacksmith_v01";
    }

    /// <summary>Menu names and slot picture paths of the mist expedition.</summary>
    public static class MistExpeditionConst
    {
        /// <summary>
        /// This name is the beginning of many of the names below, and MistExpeditionSceneMenuBuff
        /// likewise begins MistExpeditionSceneMenuBuffLevelUp. Compare menu names for equality; a
        /// StartsWith test would take a sub-menu for the main menu.
        /// </summary>
        public const string SceneMenu_MainMenu = "MistExpeditionSceneMenu";
        public const string SceneMenu_Buff = "MistExpeditionSceneMenuBuff";
        public const string SceneMenu_BattleEvent = "MistExpeditionSceneMenuBattleEvent";
        public const string SceneMenu_BattleEventMarch = "MistExpeditionSceneMenuBattleEventMarch";
        public const string SceneMenu_BattleEventMarchChooseTroop = "MistExpeditionSceneMenuBattleEventMarchChooseTroop";
        public const string SceneMenu_BattleEventResult = "MistExpeditionSceneMenuBattleEventResult";
        public const string SceneMenu_BattleEventReward = "MistExpeditionSceneMenuBattleEventReward";
        public const string SceneMenu_BattleEventRewardBossChest = "MistExpeditionSceneMenuBattleEventRewardBossChest";
        public const string SceneMenu_ChestEvent = "MistExpeditionSceneMenuChestEvent";
        public const string SceneMenu_LeaderSelect = "MistExpeditionSceneMenuLeaderSelect";
        public const string SceneMenu_LeaderSkillInfo = "MistExpeditionSceneMenuLeaderSkillInfo";
        public const string SceneMenu_MerchantEvent = "MistExpeditionSceneMenuMerchantEvent";
        public const string SceneMenu_SupplyStationEvent = "MistExpeditionSceneMenuSupplyStationEvent";
        public const string SceneMenu_TroopInfo = "MistExpeditionSceneMenuTroopInfo";
        /// <summary>
        /// Lacks the word Menu after Scene, and the horn menu below lacks Scene, so a prefix test
        /// for "MistExpeditionSceneMenu" misses both.
        /// </summary>
        public const string SceneMenu_EventPoints = "MistExpeditionSceneEventPoints";
        public const string SceneMenu_LeaderCollect = "MistExpeditionSceneMenuLeaderCollect";
        public const string SceneMenu_ExpeditionBuyHorn = "MistExpeditionMenuExpeditionHorn";
        public const string SceneMenu_Bag = "MistExpeditionSceneMenuBag";
        public const string SceneMenu_BuffLevelUp = "MistExpeditionSceneMenuBuffLevelUp";
        public const string SceneMenu_LeaderUnlock = "MistExpeditionSceneMenuLeaderUnlock";
        /// <summary>
        /// A path with folders and no file extension; code that needs a file name with its ending
        /// has to add it.
        /// </summary>
        public const string MapSlot_Event_Chest = "MistExpedition/MapSlot/mistexpedition_map_slot_event_chest";
        public const string MapSlot_Event_Merchant = "MistExpedition/MapSlot/mistexpedition_map_slot_event_merchant";
        public const string MapSlot_Event_Random = "MistExpedition/MapSlot/mistexpedition_map_slot_event_random";
        public const string MapSlot_Event_SupplyStation = "MistExpedition/MapSlot/mistexpedition_map_slot_event_supplystation";
        public const string MapSlot_Event_Battle_Normal = "MistExpedition/MapSlot/mistexpedition_map_slot_event_battle_normal";
        public const string MapSlot_Event_Battle_Elite = "MistExpedition/MapSlot/mistexpedition_map_slot_event_battle_elite";
        public const string MapSlot_Event_Battle_Boss = "MistExpedition/MapSlot/mistexpedition_map_slot_event_battle_boss";
        public const string MapSlot_Flag = "MistExpedition/MapSlot/mistexpedition_map_slot_flag";
        public const string MapSlot_Select_Arrow = "MistExpedition/MapSlot/mistexpedition_map_slot_select_arrow";
        public const string MapSlot_Chest_Reward = "MistExpedition/MapSlot/mistexpedition_map_slot_chest_reward";
        public const string MapSlot_Battle_Anime = "MistExpedition/MapSlot/mistexpedition_map_slot_battle_anime";
        /// <summary>
        /// The text has boss before anime, the reverse of the constant's name, so appending "_boss"
        /// to the path above does not give it.
        /// </summary>
        public const string MapSlot_Battle_Anime_Boss = "MistExpedition/MapSlot/mistexpedition_map_slot_battle_boss_anime";
    }

    /// <summary>
    /// A true enum, unlike the int lists around it, so going to or from a number needs a cast. The
    /// values are written out, which keeps them fixed when lines are reordered; the default value
    /// is Normal.
    /// </summary>
    public enum EitorResolutionType
    {
        Normal = 0,
        Iphone6s = 1,
        IphoneX = 2,
        IphoneXR = 3,
    }

    /// <summary>
    /// Zero is not used, so an unset state matches none of the three. The numbers are separate from
    /// those of WorldBOssAnimationAction: 1 is normal here and attack there.
    /// </summary>
    public static class WorldBossAnimationState
    {
        public const int normal = 1;
        public const int mad = 2;
        public const int awake = 3;
    }

    /// <summary>
    /// Zero is dead, so an action field left unset reads as dead; give it idle before it is used.
    /// The list has no 3, and reallyDead is a value of its own, so a test for == dead does not
    /// cover it.
    /// </summary>
    public static class WorldBOssAnimationAction
    {
        public const int idle = 2;
        public const int attack = 1;
        public const int dead = 0;
        public const int reallyDead = 4;
    }

    /// <summary>World-boss attack animation ids.</summary>
    public static class WorldBossAnimationPar
    {
        /// <summary>
        /// MarchType also uses 101 and 102, for quite different things; the plain int type does not
        /// keep them apart.
        /// </summary>
        public const int frontalAttack = 101;
        public const int backAttack = 102;
    }
}
