/*
 * Supplies rows for the icons of expeditions and the mist, which the static constructor of
 * IconNames parses together with the other texts of the class. Rows finds the text by reflection,
 * so a new row needs no registration. The last three words of a row are thing, ground and colour,
 * and what stands before them is the name. IconFamily later looks the thing up in Things.All, so
 * it must exist there.
 */
namespace Highmarch.Client;

// Finds in the mist: effect, troops, tier. The colour tells the tier.
internal static partial class IconNames
{
    /// <summary>
    /// Must stay a non-public constant string, or Rows passes over it. An ending such as 1-1 is a
    /// range of one number: "expedition_buff_4_0_1-1" is kept as the stem "expedition_buff_4_0_"
    /// from 1 to 1, and Find answers to "expedition_buff_4_0_1". Rows without a range are matched
    /// whole and must be unique among all the texts; a repeated name, an unknown ground or an
    /// unknown colour throws in the static constructor and makes the whole class unusable.
    /// </summary>
    const string Expedition = """
        expedition_buff_4_0_1-1 heart round green
        expedition_buff_4_0_2-2 heart round blue
        expedition_buff_4_0_3-3 heart round violet
        expedition_buff_3_0_1-1 swords round green
        expedition_buff_3_0_2-2 swords round blue
        expedition_buff_3_0_3-3 swords round violet
        expedition_buff_4_2_1-1 horse round green
        expedition_buff_4_2_2-2 horse round blue
        expedition_buff_4_2_3-3 horse round violet
        expedition_buff_3_2_1-1 lance round green
        expedition_buff_3_2_2-2 lance round blue
        expedition_buff_3_2_3-3 lance round violet
        expedition_buff_4_3_1-1 shield round green
        expedition_buff_4_3_2-2 shield round blue
        expedition_buff_4_3_3-3 shield round violet
        expedition_buff_3_3_1-1 soldier round green
        expedition_buff_3_3_2-2 soldier round blue
        expedition_buff_3_3_3-3 soldier round violet
        expedition_buff_4_4_1-1 armour round green
        expedition_buff_4_4_2-2 armour round blue
        expedition_buff_4_4_3-3 armour round violet
        expedition_buff_3_4_1-1 arrows round green
        expedition_buff_3_4_2-2 arrows round blue
        expedition_buff_3_4_3-3 arrows round violet
        expedition_buff_7_0_1-1 lantern round green
        expedition_buff_7_0_2-2 lantern round blue
        expedition_buff_7_0_3-3 lantern round violet
        expedition_buff_13_4_1-1 whetstone round green
        expedition_buff_13_4_2-2 whetstone round blue
        expedition_buff_13_4_3-3 whetstone round violet
        expedition_buff_13_1_1-1 whetstone round green
        expedition_buff_13_1_2-2 whetstone round blue
        expedition_buff_13_1_3-3 whetstone round violet
        expedition_buff_12_0_1-1 bell round green
        expedition_buff_12_0_2-2 bell round blue
        expedition_buff_12_0_3-3 bell round violet
        expedition_buff_11_0_1-1 hammer round green
        expedition_buff_11_0_2-2 hammer round blue
        expedition_buff_11_0_3-3 hammer round violet
        mist_btn_troops soldier round blue
        mist_btn_finds gem round green
        mist_btn_bag sack round brown
        mist_btn_reports openletter round gold
        mist_btn_leave flag round red
        mist_btn_kinds map round teal
        mist_lock lock bare grey
        mist_result trophy bare gold
        mist_defeat skull bare grey
        mistexpedition_battle_random_reward_i10001 lantern round green
        mistexpedition_battle_random_reward_i10002 lantern round blue
        mistexpedition_battle_random_reward_i10003 crown round violet
        mistexpedition_buff_i30601 cauldron round teal
        """;
}
