/*
 * Holds the game's music as data: tunes written out as strings, the pieces made of them, and a
 * table that finds a piece by its name. Song reads the strings only while it plays, so a letter
 * that is no note throws a FormatException then and not at the start. It takes the number of bars
 * from the first tune and looks up the chords of the others by it, so tunes of one song must be
 * equally long. Notes carry no bar lines: beats are counted from the tune's beginning, and one too
 * few shifts all that follows. Chords need exactly one space between them.
 */
namespace Highmarch.Client;

/// <summary>The music of the scenes. Several places share a tune in another dress.</summary>
internal static class Songs
{
    /// <summary>The song of the march itself: in Dorian, at a walking pace.</summary>
    static readonly Song March = new(84, 4,
        new Tune("Dm C Dm Am Dm F C Dm F C Dm Am F C Am Dm", """
            d5:1 e5:.5 f5:.5 e5:1 d5:1    c5:1 d5:.5 e5:.5 g4:2    a4:1 d5:1 f5:1 e5:.5 d5:.5    e5:3 -:1
            f5:1 e5:.5 d5:.5 a5:1.5 g5:.5    f5:1 a5:.5 g5:.5 f5:1 c5:1    e5:1 g5:.5 e5:.5 c5:1 e5:1    d5:3 -:1
            a5:1.5 g5:.5 f5:1 c5:1    g5:1.5 f5:.5 e5:1 c5:1    f5:1 e5:.5 d5:.5 d5:1 f5:1    e5:3 a4:1
            a5:1 c6:.5 a5:.5 f5:1 a5:1    g5:1 e5:.5 g5:.5 c5:1 e5:1    c5:1 e5:.5 d5:.5 c5:.5 b4:.5 a4:1    d5:4
            """),
        new Tune("Dm F C Dm Am C G Dm F C Dm Am Dm C Am Dm", """
            a4:1 d5:1 d5:1 e5:1    f5:1.5 e5:.5 c5:2    e5:1 g5:1 e5:1 c5:1    d5:3 a4:1
            c5:1 e5:1 a5:1 g5:.5 e5:.5    g5:2 e5:2    d5:1 b4:.5 d5:.5 g5:1 b4:1    a4:4
            c5:1 f5:1 a5:2    g5:1 e5:.5 f5:.5 g5:2    f5:1 d5:1 a4:1 d5:1    e5:3 c5:1
            d5:1 e5:.5 f5:.5 a5:2    g5:1 e5:1 c5:2    a4:1 c5:1 e5:1 c5:1    d5:4
            """));

    /// <summary>Mills and meadows: two times three beats that swing.</summary>
    static readonly Song Meadow = new(190, 6,
        new Tune("G C G F G C F G C G F C G F Dm G", """
            b4:2 d5:1 g5:2 f5:1    e5:2 c5:1 e5:3    d5:2 b4:1 g4:2 b4:1    a4:3 f4:2 a4:1
            b4:2 d5:1 g5:2 a5:1    g5:2 e5:1 c5:3    a4:1 b4:1 c5:1 d5:2 c5:1    b4:3 g4:3
            e5:2 g5:1 e5:2 c5:1    d5:2 g5:1 d5:2 b4:1    c5:2 a4:1 f4:2 a4:1    g4:3 c5:3
            b4:1 c5:1 d5:1 g5:3    f5:2 c5:1 a4:2 c5:1    d5:2 f5:1 e5:1 d5:1 c5:1    b4:3 g4:3
            """),
        new Tune("G G C G Am F C G Em C G Dm G F C G", """
            d5:3 b4:2 c5:1    d5:2 e5:1 d5:3    e5:2 f5:1 g5:2 e5:1    d5:3 b4:3
            c5:2 b4:1 a4:2 c5:1    a4:2 c5:1 f5:3    e5:2 d5:1 c5:1 b4:1 a4:1    g4:3 b4:3
            g5:2 e5:1 b4:2 e5:1    g5:2 e5:1 c5:3    d5:1 e5:1 d5:1 b4:2 g4:1    f5:2 d5:1 a4:3
            b4:2 d5:1 g5:2 a5:1    a5:2 f5:1 c5:3    e5:1 d5:1 c5:1 e5:2 c5:1    g4:6
            """),
        new Tune("C G Am F G C F G Em C G F C F Dm G", """
            g5:3 e5:3    d5:4 b4:2    c5:3 e5:3    a4:2 c5:1 f5:3    g5:3 d5:3    e5:2 d5:1 c5:3    a4:3 c5:3    b4:6
            e5:2 g5:1 b5:3    a5:1 g5:1 e5:1 g5:3    d5:2 b4:1 d5:3    c5:2 a4:1 f4:3
            g4:2 c5:1 e5:2 g5:1    f5:2 e5:1 c5:3    d5:2 f5:1 a5:2 f5:1    g5:6
            """));

    /// <summary>Wide land seen from above.</summary>
    static readonly Song Roads = new(70, 4,
        new Tune("Am F C G Am F G Am Dm Am F C Dm F Em Am", """
            a4:2 c5:1 e5:1    f5:2 e5:1 c5:1    g5:2 e5:2    d5:3 b4:1    c5:2 e5:1 a5:1    a5:1.5 g5:.5 f5:2    g5:1 d5:1 b4:1 d5:1    a4:4
            f5:2 d5:1 f5:1    e5:2 c5:1 e5:1    a5:1 g5:1 f5:1 c5:1    e5:3 -:1    d5:1 e5:1 f5:1 a5:1    c6:2 a5:2    g5:1 e5:1 b4:1 d5:1    a4:4
            """),
        new Tune("C G Am Em F C Dm Em Am G F C Dm Am Em Am", """
            g4:1 c5:1 e5:2    d5:2 b4:1 d5:1    c5:1 e5:1 a5:2    g5:3 e5:1    f5:1.5 e5:.5 c5:2    e5:1 d5:1 c5:1 g4:1    a4:1 d5:1 f5:2    e5:3 -:1
            a5:2 e5:1 c5:1    b4:1 d5:1 g5:2    a5:1 g5:.5 f5:.5 c5:2    e5:3 g5:1    f5:1.5 e5:.5 d5:1 a4:1    c5:2 e5:2    b4:1 e5:1 g5:1 b4:1    a4:4
            """)) { Harp = 0.26f, Drone = 0.22f, Room = 0.42f };

    /// <summary>
    /// With a single tune there are two verses, so Song's third verse with its lower voice does not
    /// come up, and with the horn in both places the leads change unheard. It lasts 1 + 16 * 2 = 33
    /// bars of 4 * 60 / 104 = 2.31 seconds, the last two stretched by 1.06 and 1.18, then 7 seconds
    /// of ringing: about 83.7 seconds. Drums = 3 gives a low stroke on the first beat, higher ones
    /// on the other three, and lighter ones half a beat after the second and the fourth.
    /// </summary>
    static readonly Song War = new(104, 4,
        new Tune("Dm Dm Bb C Dm Dm Gm Am Bb C Dm Dm Gm Bb C Dm", """
            d4:1.5 d4:.5 f4:1 a4:1    g4:1 f4:.5 g4:.5 a4:2    bb4:1.5 a4:.5 f4:1 d4:1    e4:1 g4:1 c4:2
            d4:1 a4:1 d5:1.5 c5:.5    bb4:1 a4:1 f4:2    g4:1 bb4:1 a4:1 g4:1    a4:4
            f4:1.5 g4:.5 bb4:1 d5:1    c5:1 g4:1 e4:2    f4:1 a4:1 d5:1 a4:1    f4:3 -:1
            g4:1 bb4:.5 a4:.5 g4:1 d4:1    f4:1 bb4:1 d5:2    c5:1 e4:1 g4:1 e4:1    d4:4
            """)) { First = Lead.Horn, Second = Lead.Horn, Drums = 3, Harp = 0.16f, Drone = 0.24f };

    /// <summary>A song for an evening by the fire.</summary>
    static readonly Song Hearth = new(92, 3,
        new Tune("C Am F G C Em F C F C Dm Am F Dm G C", """
            e5:1.5 d5:.5 c5:1    a4:1 c5:1 e5:1    f5:1.5 e5:.5 c5:1    d5:2 g4:1    c5:1 e5:1 g5:1    b4:1 e5:1 d5:1    c5:1.5 a4:.5 c5:1    c5:3
            a5:1.5 g5:.5 f5:1    g5:1 e5:1 c5:1    f5:1 e5:1 d5:1    e5:2 a4:1    c5:1 f5:1 a5:1    f5:1.5 e5:.5 d5:1    b4:1 d5:1 g4:1    c5:3
            """),
        new Tune("Am F C G Am Em F C F C Dm G C F G C", """
            a4:1 c5:1 e5:1    f5:2 c5:1    e5:1.5 d5:.5 c5:1    d5:3    e5:1 a5:1 c5:1    g5:2 e5:1    f5:1 c5:1 a4:1    g4:3
            a4:1 c5:1 f5:1    e5:2 g5:1    f5:1.5 e5:.5 d5:1    b4:1 d5:1 g5:1    g5:1 e5:1 c5:1    a5:2 f5:1    d5:1 b4:1 d5:1    c5:3
            """)) { First = Lead.Lute, Second = Lead.Flute, Harp = 0.24f };

    /// <summary>Sand and old gold: the second step of the scale is low, the third high.</summary>
    static readonly Song Desert = new(88, 4,
        new Tune("D D Eb D Gm Cm Eb D D Gm Eb D Gm Eb Cm D", """
            a4:1 bb4:.5 a4:.5 g4:1 f#4:1    g4:.5 a4:.5 g4:.5 f#4:.5 eb4:1 d4:1    eb4:1 g4:1 bb4:1 a4:.5 g4:.5    f#4:3 -:1
            bb4:1 a4:.5 g4:.5 d5:2    c5:1 bb4:.5 a4:.5 g4:1 eb4:1    g4:1 f#4:.5 g4:.5 eb4:2    d4:4
            d5:1.5 c5:.5 a4:1 f#4:1    bb4:1 a4:1 g4:2    bb4:.5 a4:.5 g4:.5 eb4:.5 g4:2    f#4:1 a4:1 d5:2
            d5:1 eb5:.5 d5:.5 bb4:1 g4:1    bb4:1 g4:1 eb4:2    c5:1 a4:.5 g4:.5 eb4:1 f#4:1    d4:4
            """),
        new Tune("Gm D Eb D Cm Gm Eb D D Gm Cm Gm Eb D Eb D", """
            g4:1 bb4:1 d5:2    c5:.5 bb4:.5 a4:1 f#4:2    g4:1 bb4:1 eb5:1 d5:.5 bb4:.5    a4:3 -:1
            c5:1 eb5:.5 d5:.5 c5:1 g4:1    bb4:1 a4:.5 g4:.5 d4:2    eb4:1 g4:1 bb4:1 g4:1    f#4:4
            d5:1.5 eb5:.5 f#5:1 d5:1    g5:1 d5:1 bb4:2    c5:.5 d5:.5 eb5:1 g4:2    bb4:2 g4:1 d4:1
            g4:1 a4:.5 bb4:.5 g4:1 eb4:1    f#4:1 a4:1 d5:2    eb5:1 bb4:1 g4:1 eb4:1    d4:4
            """)) { Drums = 2, Harp = 0.22f, Drone = 0.2f };

    /// <summary>Drops in the dark.</summary>
    static readonly Song Cave = new(52, 4,
        new Tune("Am Am F F Dm Dm Em Am", """
            a5:1 -:3    e5:1 -:2 c6:1    -:2 f5:2    -:4    d5:1 -:1 a5:2    -:3 f5:1    e5:2 b4:2    a4:2 -:2
            """)) { First = Lead.Bell, Second = Lead.Bell, Harp = 0.08f, Drone = 0.34f, Room = 0.6f, Loud = -23 };

    /// <summary>An army sets out: played once.</summary>
    static readonly Song Departure = new(96, 4,
        new Tune("Dm C Bb Am Dm C Gm Dm", """
            d4:1 f4:.5 a4:.5 d5:2    c5:1 g4:1 e4:2    f4:1 bb4:1 d5:1 bb4:1    a4:3 -:1
            d5:1.5 c5:.5 a4:1 f4:1    e4:1 g4:1 c5:2    bb4:1 a4:1 g4:1 bb4:1    d4:4
            """)) { First = Lead.Horn, Second = Lead.Horn, Drums = 2 };

    /// <summary>Between the songs: what somebody plays who minds the sheep.</summary>
    static readonly Land Woods = new(
        "d5:1 g5:1 a5:3", "b4:1 d5:1 e5:1 d5:3", "g5:1.5 e5:.5 d5:3", "a4:1 b4:1 d5:1 b4:1 g4:3", "e5:1 d5:1 b4:3", "g4:1 d5:1 b5:1 a5:3",
        "d5:1 b4:1 a4:1 g4:3", "g5:1 a5:1 b5:1.5 g5:.5 d5:3", "e5:2 g5:1 d5:3", "b4:1 a4:1 g4:2 d4:3", "d5:2 b4:1 g4:1 a4:3")
    {
        Loud = -28
    };

    /// <summary>Between the songs of the war: dry wind, and a pipe beyond the dunes.</summary>
    static readonly Land Sands = new("d4:1 eb4:1 f#4:2 eb4:1 d4:3", "a4:2 bb4:1 a4:1 f#4:3", "g4:1.5 f#4:.5 eb4:1 d4:4", "d4:1 a4:3 g4:1 f#4:3")
    {
        Loud = -28, Wind = 260, Birds = false, Player = Lead.Flute
    };

    /// <summary>
    /// Must stay below the songs: static initializers run from top to bottom, and above them this
    /// one would find null and fail at the first "with". Such a copy changes the named properties
    /// and shares the tunes, so a note changed in March is heard in the three entries made from it.
    /// Song works out its length from the copy's own Tempo, so nothing else needs adjusting. Up =
    /// 12 lifts the lead by an octave, d4 from 62 to 74, while harp and drone stay where they are.
    /// Keys must match exactly, capitals and spaces included.
    /// </summary>
    public static IReadOnlyDictionary<string, MusicPiece> All { get; } = new Dictionary<string, MusicPiece>
    {
        ["ZqtM_Splash_Loop"] = March with { First = Lead.Horn, Second = Lead.Flute, Drums = 1 },
        ["ZqtM_Field_Loop"] = Meadow,
        ["ZqtM_Map_Loop"] = Roads,
        ["WYX_forest_loop"] = Woods,
        ["PVE World Map 1"] = Roads with { Tempo = 76, Drums = 1, First = Lead.Lute, Second = Lead.Flute },
        ["PVE World Map 2"] = March with { Tempo = 76, First = Lead.Lute },
        ["PVE Chapter1 Mountain"] = March with { Tempo = 72, First = Lead.Horn, Drone = 0.24f, Drums = 1 },
        ["PVE Chapter2 Grassland"] = Meadow with { Tempo = 176, First = Lead.Lute, Second = Lead.Flute },
        ["PVE Chapter3 Coastline"] = Hearth with { Tempo = 84, First = Lead.Flute, Drone = 0.24f },
        ["WYX_Holy_Irish_loop"] = Meadow with { Tempo = 204, Drums = 1 },
        ["wyx ally dungeon 1.1f cave"] = Cave,
        ["PVE Boss Level"] = War,
        ["HeroExplore"] = Cave with { Tempo = 60, Harp = 0.16f },
        ["HeroHouse"] = Hearth,
        ["wyx_desertmap_music_final"] = Desert,
        ["AttackSlower v3"] = Departure,
        ["ScoutSlower v4"] = Departure with { Tempo = 112, First = Lead.Flute, Second = Lead.Lute, Drums = 1, Up = 12 },
        ["wyx_desertmap_ambient_final"] = Sands,
    };
}
