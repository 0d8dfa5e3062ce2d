/*
 * Holds a recipe for each short sound: a length in seconds, a share of room, a function that
 * strings gestures together, and how much softer it is. Building the table plays nothing, for a
 * recipe's function runs only when somebody hands it a Gestures. The gestures are chained, each
 * call going on from what the one before returned, and their first number places them in time
 * within the sound. The length is written by hand and does not follow from the gestures: whoever
 * moves or adds one has to look at Seconds as well.
 */
namespace Highmarch.Client;

/// <summary>The short sounds by their names: how long they are and what they are put together from.</summary>
internal static class Effects
{
    /// <summary>Softer than others: in decibels.</summary>
    internal sealed record Effect(float Seconds, float Room, Action<Gestures> Play, float Softer = 0);

    /// <summary>
    /// Must stand before `All`: static fields are set in the order of the text, and `All` takes the
    /// value of Tap while it is being built. Further down, "on_tap" would hold null. The second
    /// knock comes 12 milliseconds after the first, far inside the 0.16 seconds of the whole. The 9
    /// at the end is Softer, and 9 decibels less leave about 0.35 of the amplitude; recipes that
    /// leave it out get 0 and are not lowered.
    /// </summary>
    static readonly Effect Tap = new(0.16f, 0, g => g.Wood(0, 620, 0.7f).Wood(0.012f, 1240, 0.25f), 9);

    /// <summary>
    /// Built once, and looked up by the exact name: upper and lower case count, and both "WYX_" and
    /// "Wyx_" occur, so a key must stay as its callers write it, odd spellings such as
    /// "select_calvary" included. A key written twice raises no error; the later recipe replaces
    /// the earlier. Two recipes use loops. "open_workshop" knocks seven times, from 0 to 0.3
    /// seconds in steps of 0.05, while its second number climbs from 900 to 1080.
    /// "open_tech_content" strikes five times, 0.08 seconds apart, with 2600 and 3100 in turn, and
    /// its chimes follow at 0.42.
    /// </summary>
    public static IReadOnlyDictionary<string, Effect> All { get; } = new Dictionary<string, Effect>
    {
        // Everywhere
        ["on_tap"] = Tap,
        ["modal_open"] = new(0.6f, 0.2f, g => g.Whoosh(0, 700, 2400, 0.2f, 0.35f).Harp(0.05f, 0.05f, 62, 69), 6),
        ["toast"] = new(1, 0.3f, g => g.Chimes(0, 0.11f, 74, 81), 4),
        ["new_message"] = new(1, 0.3f, g => g.Whoosh(0, 1500, 3000, 0.14f, 0.2f).Chimes(0.06f, 0.1f, 79, 76, 83), 4),
        ["quest_complete"] = new(2, 0.35f, g => g.Horns(0, 0.13f, 62, 66, 69).Chord(0.39f, 0.7f, 62, 69, 74).Chimes(0.4f, 0.07f, 86, 90, 93).Drum(0.39f)),
        ["rare_drop"] = new(1.8f, 0.4f, g => g.Harp(0, 0.05f, 62, 66, 69, 74, 78, 81, 86).Chimes(0.35f, 0.06f, 90, 93, 98)),
        ["firework"] = new(1.8f, 0.35f, g => g.Whoosh(0, 700, 3200, 0.5f, 0.35f).Drum(0.5f, 70, 0.9f).Burst(0.5f, 1400, 0.5f, 0.7f).Crackle(0.6f, 0.9f, 40)),
        ["thunder"] = new(3, 0.6f, g => g.Burst(0, 900, 0.25f, 0.8f).Drum(0.1f, 42, 0.9f).Burst(0.25f, 160, 2.2f, 0.7f).Drum(0.7f, 38, 0.6f).Drum(1.2f, 36, 0.4f)),
        // Work that begins and ends
        ["start_construction"] = new(1, 0.15f, g => g.Wood(0, 380).Wood(0.2f, 420).Wood(0.4f, 380).Wood(0.52f, 460)),
        ["end_construction"] = new(1.6f, 0.3f, g => g.Wood(0, 400).Wood(0.14f, 440).Horns(0.3f, 0.14f, 67, 74).Chimes(0.44f, 0.08f, 86, 91)),
        ["start_research"] = new(1.4f, 0.35f, g => g.Whoosh(0, 1800, 900, 0.22f, 0.3f).Harp(0.15f, 0.08f, 64, 67, 71, 76)),
        ["start_train"] = new(1.2f, 0.2f, g => g.Drum(0).Drum(0.16f, 95, 0.6f).Drum(0.24f, 95, 0.6f).Drum(0.4f).Horns(0.4f, 0.3f, 62)),
        ["start_march"] = new(1.7f, 0.3f, g => g.Drum(0, 70).Horns(0.05f, 0.2f, 57, 62, 66).Drum(0.42f, 70).Hooves(0.5f, 9, 0.35f)),
        // Buildings that open
        ["open_castle"] = new(1.8f, 0.4f, g => g.Creak(0, 0.35f, 110).Horns(0.2f, 0.22f, 57, 64, 69)),
        ["open_farm"] = new(1.1f, 0.2f, g => g.Metal(0, 620, 0.5f, 0.3f).Metal(0.22f, 590, 0.45f, 0.3f).Whoosh(0.1f, 900, 1500, 0.6f, 0.25f)),
        ["open_sawmill"] = new(1, 0.15f, g => g.Saw(0, 0.34f).Saw(0.4f, 0.36f, 0.45f).Wood(0.8f, 300, 0.5f)),
        ["open_quarry"] = new(1, 0.25f, g => g.Stone(0).Metal(0, 2100, 0.2f, 0.2f).Stone(0.3f, 840).Metal(0.3f, 2050, 0.2f, 0.2f).Burst(0.5f, 500, 0.3f, 0.3f)),
        ["open_mine"] = new(1.5f, 0.6f, g => g.Metal(0, 1900, 0.45f, 0.3f).Stone(0, 700, 0.5f).Metal(0.36f, 1850, 0.4f, 0.3f).Stone(0.36f, 720, 0.45f)),
        ["open_cottage"] = new(1.1f, 0.2f, g => g.Creak(0, 0.3f, 190, 0.4f).Wood(0.32f, 260, 0.5f).Harp(0.35f, 0.08f, 67, 71)),
        ["open_knights_hall"] = new(1.3f, 0.4f, g => g.Blade(0).Horns(0.25f, 0.4f, 62)),
        ["open_embassy"] = new(1.6f, 0.4f, g => g.Harp(0, 0.06f, 60, 64, 67, 72, 76, 79)),
        ["open_storehouse"] = new(1, 0.2f, g => g.Creak(0, 0.22f, 130).Wood(0.26f, 210).Coins(0.34f, 5)),
        ["open_alchemy_lab"] = new(1.5f, 0.35f, g => g.Bubbles(0, 9).Chimes(0.3f, 0.12f, 83, 88)),
        ["open_rally_point"] = new(1.4f, 0.35f, g => g.Horns(0, 0.16f, 62, 62, 69).Drum(0, 80).Drum(0.32f, 80)),
        ["open_watchtower"] = new(2, 0.3f, g => g.Chimes(0, 0.5f, 62, 62)),
        ["open_blacksmith"] = new(1.5f, 0.25f, g => g.Anvil(0).Anvil(0.34f, 0.5f).Anvil(0.44f, 0.35f)),
        ["open_workshop"] = new(1, 0.15f, g => { for (int i = 0; i < 7; i++) g.Wood(i * 0.05f, 900 + i * 30, 0.35f); g.Wood(0.42f, 320).Wood(0.6f, 360); }),
        ["open_stable"] = new(1.1f, 0.15f, g => g.Hooves(0, 6).Creak(0.75f, 0.2f, 170, 0.3f)),
        ["open_wall"] = new(1.3f, 0.35f, g => g.Burst(0, 260, 0.6f, 0.5f).Creak(0, 0.6f, 90).Stone(0.62f, 320, 0.8f).Drum(0.62f, 60)),
        ["open_hospital"] = new(1.5f, 0.4f, g => g.Harp(0, 0.11f, 65, 69, 72, 77)),
        ["open_tech_content"] = new(1.2f, 0.3f, g => { for (int i = 0; i < 5; i++) g.Metal(i * 0.08f, 2600 + i % 2 * 500, 0.22f, 0.08f); g.Chimes(0.42f, 0.1f, 81, 88); }),
        ["open_craft_content"] = new(1.3f, 0.25f, g => g.Anvil(0, 0.5f).Whoosh(0.15f, 300, 700, 0.5f, 0.35f)),
        // Troops that are chosen
        ["select_troops"] = new(0.7f, 0.15f, g => g.Metal(0, 1700, 0.35f, 0.15f).Drum(0.02f, 90, 0.5f)),
        ["select_pikeman"] = new(0.7f, 0.15f, g => g.Wood(0, 240, 0.7f).Metal(0.1f, 1900, 0.3f, 0.2f)),
        ["select_militiaman"] = new(0.6f, 0.15f, g => g.Wood(0, 300).Wood(0.1f, 340, 0.6f)),
        ["select_swordsman"] = new(0.9f, 0.2f, g => g.Blade(0)),
        ["select_archer"] = new(0.7f, 0.15f, g => g.Creak(0, 0.16f, 210, 0.3f).Twang(0.18f, 190)),
        ["select_crossbow"] = new(0.7f, 0.15f, g => g.Wood(0, 980, 0.4f).Wood(0.06f, 900, 0.4f).Twang(0.16f, 130)),
        ["select_calvary"] = new(0.9f, 0.15f, g => g.Hooves(0, 6)),
        ["select_wagon"] = new(0.9f, 0.15f, g => g.Creak(0, 0.4f, 140).Wood(0.36f, 230, 0.6f).Wood(0.5f, 260, 0.4f)),
        ["select_battering"] = new(1, 0.3f, g => g.Creak(0, 0.2f, 110, 0.4f).Drum(0.26f, 58, 1).Wood(0.26f, 160)),
        ["select_catapult"] = new(1, 0.2f, g => g.Creak(0, 0.34f, 120).Wood(0.38f, 190).Whoosh(0.4f, 500, 1500, 0.4f, 0.5f)),
        ["select_ballistae"] = new(0.9f, 0.2f, g => g.Creak(0, 0.22f, 130).Twang(0.26f, 82, 0.9f)),
        // The forge
        ["WYX_1_EquipGear_v01"] = new(0.7f, 0.15f, g => g.Metal(0, 1400, 0.4f, 0.2f).Metal(0.07f, 2200, 0.35f, 0.3f).Wood(0.02f, 260, 0.3f)),
        ["WYX_2_UnlockGear_v01"] = new(1.1f, 0.25f, g => g.Wood(0, 1100, 0.4f).Metal(0.09f, 1700, 0.4f, 0.2f).Chimes(0.2f, 0.09f, 79, 86)),
        ["WYX_3_ExpIncrease_v01"] = new(0.9f, 0.25f, g => g.Chimes(0, 0.045f, 74, 76, 78, 81, 83, 86), 4),
        ["WYX_4_GearUp_Success_v01"] = new(1.9f, 0.35f, g => g.Anvil(0).Horns(0.12f, 0.12f, 62, 69).Chord(0.36f, 0.6f, 62, 69, 78).Chimes(0.36f, 0.06f, 86, 90, 93, 98)),
        ["WYX_5_GearUp_Fail_v01"] = new(1.1f, 0.2f, g => g.Metal(0, 520, 0.6f, 0.15f).Wood(0.02f, 180).Horns(0.14f, 0.22f, 58, 53)),
        ["WYX_6_Anvil_v02"] = new(1, 0.2f, g => g.Anvil(0)),
        ["WYX_7_GemDrop_v01"] = new(1, 0.35f, g => g.Metal(0, 3300, 0.35f, 0.3f).Metal(0.13f, 3500, 0.25f, 0.25f).Chimes(0.03f, 0.08f, 93, 98)),
        ["WYX_8_Blacksmith_v01"] = new(1.8f, 0.25f, g => g.Whoosh(0, 200, 420, 0.7f, 0.4f).Anvil(0.3f, 0.5f).Anvil(0.66f).Crackle(0.1f, 1.2f, 16, 0.2f)),
        ["WYX_elevate"] = new(2.2f, 0.45f, g => g.Whoosh(0, 300, 3000, 0.9f, 0.35f).Harp(0.1f, 0.09f, 57, 62, 66, 69, 74, 78, 81).Chord(0.85f, 0.8f, 62, 69, 74)),
        ["WYX_bang"] = new(1.2f, 0.4f, g => g.Drum(0, 52, 1, 0.7f).Burst(0, 900, 0.5f, 0.8f)),
        ["Wyx_heal"] = new(1.9f, 0.45f, g => g.Harp(0, 0.07f, 65, 69, 72, 77, 81, 84).Chimes(0.45f, 0.09f, 89, 93)),
        ["Wyx_openLock"] = new(0.8f, 0.2f, g => g.Metal(0, 1900, 0.35f, 0.1f).Metal(0.12f, 1300, 0.45f, 0.15f).Wood(0.14f, 300, 0.4f)),
        ["Wyx_openTrunk"] = new(1.3f, 0.25f, g => g.Creak(0, 0.45f, 120).Wood(0.46f, 200).Coins(0.5f, 7)),
        ["Wyx_openTrunk_SuperGlow"] = new(2.4f, 0.45f,
            g => g.Creak(0, 0.4f, 120).Wood(0.4f, 200).Harp(0.42f, 0.05f, 62, 66, 69, 74, 78, 81, 86).Chimes(0.8f, 0.07f, 90, 93, 98, 102).Coins(0.5f, 9)),
        ["WYX_Purchase4"] = new(1.4f, 0.3f, g => g.Coins(0, 8).Chimes(0.3f, 0.08f, 83, 88, 91)),
        ["Wyx_wheel_win2"] = new(2, 0.4f, g => g.Horns(0, 0.12f, 62, 66, 69, 74).Chord(0.48f, 0.7f, 62, 69, 78).Coins(0.5f, 9)),
        ["use_speedup"] = new(0.9f, 0.25f, g => g.Whoosh(0, 600, 2600, 0.35f, 0.35f).Chimes(0.2f, 0.06f, 81, 86)),
        ["Wyx_wheel_pinClick"] = new(0.1f, 0, g => g.Wood(0, 1500, 0.6f), 9),
    };
}
