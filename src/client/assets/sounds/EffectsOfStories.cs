/*
 * Maps the names of these sounds to recipes that play them on a Gestures when a clip is made. An
 * entry gives its length in seconds, its share of room echo, the recipe and, for a few, the
 * decibels by which it is softer. Building the table plays nothing: PlayedSounds looks a name up
 * in Effects first and here second, runs the recipe once on a tape of that length, then levels and
 * fades the result. Gains within a recipe therefore balance its parts against each other, while
 * the final loudness is set afterwards.
 */
namespace Highmarch.Client;

/// <summary>The short sounds of campaign, heroes, tournaments and alliance.</summary>
internal static class EffectsOfStories
{
    /// <summary>
    /// Must stand above the table: static initializers run in textual order, and the two entries
    /// that share it would otherwise hold null. The bell is asked for 1.1 seconds but the clip
    /// lasts 0.2, so the closing fade of an eighth of a second shapes most of it.
    /// </summary>
    static readonly Effects.Effect Step = new(0.2f, 0.1f, g => g.Chimes(0, 0.1f, 88), 6);

    /// <summary>
    /// Keys are matched exactly, case and spaces included, and a repeated key silently replaces the
    /// earlier entry. Times count from the start of the sound, so parts are lined up by hand: in
    /// wyx_pve_clearchapter five horn notes 0.15 apart end at 0.75, just where drum and chord fall.
    /// Change a step or the number of notes and the later times must move too.
    /// </summary>
    public static IReadOnlyDictionary<string, Effects.Effect> All { get; } = new Dictionary<string, Effects.Effect>
    {
        ["wyx_pve_banner"] = new(1.1f, 0.3f, g => g.Whoosh(0, 400, 1400, 0.3f).Drum(0.24f, 75)),
        ["wyx_pve_chapter"] = new(1.6f, 0.4f, g => g.Whoosh(0, 1800, 700, 0.3f, 0.3f).Horns(0.15f, 0.2f, 57, 64, 69)),
        ["wyx_pve_clearchapter"] = new(2.8f, 0.45f,
            g => g.Drum(0).Horns(0, 0.15f, 62, 62, 62, 66, 69).Drum(0.75f).Chord(0.75f, 1.1f, 62, 69, 74, 78).Chimes(0.8f, 0.08f, 86, 90, 93, 98)),
        ["wyx_pve_failed"] = new(2, 0.4f, g => g.Drum(0, 60).Horns(0, 0.34f, 62, 58, 57, 50)),
        ["wyx_pve_levelinterface"] = new(0.8f, 0.25f, g => g.Whoosh(0, 500, 2200, 0.26f, 0.4f).Wood(0.22f, 300, 0.5f)),
        ["wyx_pve_newhero"] = new(2.6f, 0.45f, g => g.Harp(0, 0.06f, 60, 64, 67, 72).Horns(0.25f, 0.17f, 67, 72, 76).Chord(0.76f, 0.9f, 60, 67, 76).Drum(0.76f)),
        ["wyx_pve_newrecord"] = new(2.2f, 0.4f, g => g.Horns(0, 0.12f, 67, 67, 74).Chord(0.36f, 0.8f, 62, 67, 74, 79).Chimes(0.4f, 0.06f, 91, 95, 98).Drum(0.36f)),
        ["wyx_pve_rewards"] = new(1.6f, 0.3f, g => g.Coins(0, 16, 0.045f).Harp(0.1f, 0.07f, 67, 71, 74, 79)),
        ["wyx_pve_score"] = Step,
        ["wyx_pve_stamina"] = new(0.9f, 0.25f, g => g.Bubbles(0, 4).Chimes(0.2f, 0.08f, 79, 83)),
        ["wyx_pve_stars"] = new(1.2f, 0.35f, g => g.Metal(0, 2700, 0.35f, 0.3f).Chimes(0.01f, 0.07f, 86, 93)),
        ["wyx_pve_unlock"] = new(1.3f, 0.3f, g => g.Wood(0, 1000, 0.4f).Metal(0.1f, 1500, 0.45f, 0.2f).Harp(0.24f, 0.06f, 62, 69, 74)),
        ["wyx_pve_unlockfog"] = new(1.9f, 0.45f, g => g.Whoosh(0, 260, 1500, 1.3f, 0.45f).Harp(0.5f, 0.1f, 64, 71, 76)),
        ["wyx_hero_chestopen"] = new(1.6f, 0.35f, g => g.Creak(0, 0.34f, 130).Wood(0.34f, 210).Harp(0.38f, 0.05f, 67, 71, 74, 79)),
        ["wyx_hero_countdown"] = Step,
        ["wyx_hero_heropopup"] = new(1.3f, 0.35f, g => g.Whoosh(0, 500, 1800, 0.2f, 0.3f).Harp(0.08f, 0.06f, 60, 67, 72)),
        ["wyx_hero_lockedslot"] = new(0.5f, 0.15f, g => g.Metal(0, 480, 0.5f, 0.12f).Wood(0.06f, 240, 0.5f)),
        ["wyx_hero_orbfire"] = new(1.4f, 0.35f, g => g.Whoosh(0, 250, 900, 0.9f, 0.6f).Crackle(0.1f, 0.9f, 26)),
        ["wyx_hero_flames"] = new(3.6f, 0.2f, g => g.Crackle(0, 3.2f, 46, 0.35f).Whoosh(0, 180, 320, 3.2f, 0.16f), 6),
        ["wyx_hero_orbglow"] = new(1.8f, 0.5f, g => g.Chimes(0, 0.16f, 76, 83, 88)),
        ["wyx_hero_orbzap"] = new(0.7f, 0.25f, g => g.Crackle(0, 0.3f, 40, 0.5f).Whoosh(0, 3800, 700, 0.3f, 0.4f)),
        ["wyx_hero_proplight"] = new(1.3f, 0.4f, g => g.Chimes(0, 0.055f, 83, 88, 91, 95)),
        ["wyx_hero_propswish"] = new(0.5f, 0.15f, g => g.Whoosh(0, 700, 2600, 0.34f)),
        ["wyx_hero_renown_growth"] = new(1.2f, 0.3f, g => g.Chimes(0, 0.07f, 72, 76, 79, 84, 88)),
        ["wyx_hero_staminaout"] = new(1.1f, 0.3f, g => g.Flutes(0, 0.2f, 67, 63, 60)),
        ["wyx tournament 1.1 stage1"] = Stage(62), ["wyx tournament 1.2 stage2"] = Stage(64), ["wyx tournament 1.3 stage3"] = Stage(66), ["wyx tournament 1.4 stage4"] = Stage(69),
        ["wyx tournament 2.1 marching"] = March(80), ["wyx tournament 2.1f marching"] = March(80), ["wyx tournament 2.2f marching special"] = March(62),
        ["wyx tournament 3.1f occupation"] = new(2, 0.4f, g => g.Drum(0, 62, 1).Horns(0.05f, 0.18f, 57, 62).Chord(0.42f, 0.8f, 57, 62, 69)),
        ["wyx tournament 3.2 victory"] = new(3, 0.45f,
            g => g.Horns(0, 0.14f, 62, 66, 69, 74).Drum(0.56f).Chord(0.56f, 1.3f, 62, 69, 74, 78).Drum(0.84f, 90, 0.6f).Drum(0.98f, 90, 0.6f).Drum(1.12f)),
        ["wyx tournament 3.3 failure"] = new(2.4f, 0.45f, g => g.Drum(0, 55).Horns(0, 0.4f, 57, 56, 53, 50)),
        ["wyx ally dungeon 1.2f boss attack"] = new(1.6f, 0.45f, g => g.Burst(0, 420, 0.9f, 0.8f).Drum(0.1f, 48, 1, 0.8f).Creak(0, 0.8f, 60, 0.6f)),
        ["wyx ally dungeon 3.3f boss withdrawal"] = new(2, 0.5f, g => g.Burst(0, 300, 1.1f, 0.6f).Drum(0.3f, 60).Drum(0.7f, 54, 0.6f).Drum(1.1f, 50, 0.4f)),
        ["Stinger v4"] = new(3, 0.5f, g => g.Harp(0, 0.07f, 50, 57, 62, 66, 69, 74).Chord(0.42f, 1.4f, 50, 57, 62, 69).Chimes(0.5f, 0.12f, 86, 93)),
    };

    /// <summary>
    /// Three drum beats, two horn notes from the last beat on, then a chord where a third note
    /// would come: 0.36 + 2 * 0.2 = 0.76. Stage(62) blows 62 and 67, then holds 62 with 69.
    /// </summary>
    static Effects.Effect Stage(int note) =>
        new(1.9f, 0.35f, g => g.Drum(0).Drum(0.18f, 95, 0.6f).Drum(0.36f).Horns(0.36f, 0.2f, note, note + 5).Chord(0.76f, 0.6f, note, note + 7));

    /// <summary>
    /// Four beats 0.42 apart, each with a softer drum half a beat later and half as high again, 80
    /// giving 120 hertz. The last drum starts at 1.47 and lasts 0.4, which just fits into 1.9
    /// seconds.
    /// </summary>
    static Effects.Effect March(float hz) =>
        new(1.9f, 0.3f, g => { for (int i = 0; i < 4; i++) g.Drum(i * 0.42f, hz, 0.9f).Drum(i * 0.42f + 0.21f, hz * 1.5f, 0.35f).Burst(i * 0.42f, 700, 0.08f, 0.25f); });
}
