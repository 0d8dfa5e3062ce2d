/*
 * Holds the looks of people who are described by hand, where Face.Of deals a face from a seed.
 * There is one face for a ruler without a portrait, a table of heroes by number and a table of
 * other people by name. All are built once, when the class is first used, and then shared; a Face
 * can be set only while it is made, so a variant needs a copy by with. The numbers are not checked
 * against the ranges that Face describes: the Giant has a Jaw of 1.6, and code that reads faces
 * has to cope with that.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The people of the game whose looks are known.</summary>
internal static class Faces
{
    /// <summary>
    /// These names must stay above the faces, since static fields and properties are set in the
    /// order of the text and a face built earlier would get transparent hair. They are tied to
    /// places in Face.Hairs, so a new order there would recolour people here without any error.
    /// Face.Of relies on the same order: it gives entry 5, the grey, to those older than 0.8 and
    /// deals the first five to the rest. White is not in that list, so a dealt face does not get
    /// it.
    /// </summary>
    static readonly SKColor Brown = Face.Hairs[0], Black = Face.Hairs[1], Ginger = Face.Hairs[2],
        Blond = Face.Hairs[3], Red = Face.Hairs[4], Grey = Face.Hairs[5], White = new(0xf2, 0xf0, 0xec);

    /// <summary>A ruler who has not chosen a portrait yet.</summary>
    public static Face Ruler { get; } = new(Outfit.Ermine, Palette.Royal, Hair.Bob, Brown, Beard.None, Hat.Crown) { Age = 0.1f, Tilt = -3, Jaw = 0.3f };

    /// <summary>
    /// What a row leaves out comes from Face: 101 names no Age, Jaw or Trim and so gets 0.3, 0.5
    /// and gold. Nothing is worked out from the other values, so an old hero needs both his Age and
    /// his grey hair written down, and a woman needs Woman set. A number entered twice raises no
    /// error, as the later row replaces the earlier, while reading an absent one by index throws.
    /// Held is a plain string, so the compiler does not notice a misspelt name.
    /// </summary>
    public static IReadOnlyDictionary<int, Face> Heroes { get; } = new Dictionary<int, Face>
    {
        [101] = new(Outfit.Tunic, Palette.Leaf, Hair.Braids, Blond) { Woman = true, Eyes = Palette.Leaf, Freckles = true, Mood = 0.9f, Tilt = 6, Turn = -0.5f, Held = "wheat" },
        [102] = new(Outfit.Leather, Palette.Pine, Hair.Short, Ginger, Beard.Short, Hat.Hood)
            { Trim = Palette.Oak, Eyes = Palette.Leaf, Jaw = 0.4f, Mood = 0.2f, Tilt = -4, Held = "axe" },
        [103] = new(Outfit.Tunic, Palette.Slate, Hair.None, Grey, Beard.Full) { Age = 0.9f, Skin = Face.Skins[1], Jaw = 1, Nose = 1, Mood = -0.3f, Turn = -0.6f, Held = "hammer" },
        [104] = new(Outfit.Leather, Palette.Brick, Hair.Bun, Black) { Woman = true, Skin = Face.Skins[3], Jaw = 0.8f, Mood = 0.1f, Tilt = -5, Turn = -0.5f, Held = "pick" },
        [105] = new(Outfit.Leather, Palette.Plum, Hair.Tail, Black, Beard.Goatee, Hat.Feathered)
            { Eyes = Palette.Royal, Jaw = 0.1f, Nose = 0.7f, Mood = 0.8f, Tilt = 9, Turn = -0.9f, Held = "key" },
        [106] = new(Outfit.Tunic, Palette.Amber, Hair.None, Brown, Beard.Moustache, Hat.Band)
            { Age = 0.5f, Skin = Face.Skins[1], Jaw = 1, Nose = 1, Mood = 0.7f, Tilt = 4, Held = "spade" },
        [107] = new(Outfit.Tunic, Palette.Crimson, Hair.Bob, Red, Beard.None, Hat.Scarf)
            { Woman = true, Trim = Palette.Cream, Age = 0.5f, Jaw = 1, Freckles = true, Mood = 0.6f, Tilt = -6, Held = "sack" },
        [108] = new(Outfit.Robe, Palette.Teal, Hair.Long, Brown, Beard.Goatee, Hat.Feathered)
            { Age = 0.6f, Skin = Face.Skins[2], Trim = Palette.Crimson, Jaw = 0, Nose = 1, Mood = -0.3f, Tilt = -5, Held = "compass" },
        [201] = new(Outfit.Plate, Palette.Royal, Hair.Swept, Blond) { Age = 0.1f, Eyes = Palette.Royal, Jaw = 0.7f, Mood = 0.5f, Tilt = 5, Turn = -0.7f, Held = "sword" },
        [202] = new(Outfit.Leather, Palette.Leaf, Hair.Long, Red, Beard.None, Hat.Hood)
            { Woman = true, Eyes = Palette.Leaf, Skin = Face.Skins[4], Mood = -0.2f, Tilt = -5, Turn = -0.7f, Held = "bow" },
        [203] = new(Outfit.Robe, Palette.Oak, Hair.Curly, Brown, Beard.None) { Trim = Palette.Sand, Age = 0.7f, Jaw = 1, Nose = 0.8f, Mood = 0.8f, Tilt = 7, Held = "hammer" },
        [204] = new(Outfit.Tunic, Palette.Crimson, Hair.Curly, Black, Beard.Moustache, Hat.Fur)
            { Skin = Face.Skins[2], Jaw = 1, Nose = 0.8f, Mood = 1, Tilt = -6, Turn = -0.5f, Held = "bell" },
        [205] = new(Outfit.Leather, Palette.Amber, Hair.Tail, Brown, Beard.None, Hat.Band)
            { Woman = true, Skin = Face.Skins[2], Eyes = Palette.Amber, Mood = 0.8f, Tilt = 8, Turn = 0.8f, Held = "flag" },
        [206] = new(Outfit.Plate, Palette.Slate, Hair.Short, Grey, Beard.Full, Hat.Helmet)
            { Age = 1, Scar = true, Eyes = Palette.Royal, Jaw = 0.8f, Mood = -0.6f, Held = "shield" },
        [207] = new(Outfit.Gown, Palette.Teal, Hair.Braids, Black, Beard.None, Hat.Circlet)
            { Woman = true, Skin = Face.Skins[3], Eyes = Palette.Amber, Mood = 0.3f, Tilt = -6, Held = "bow" },
        [208] = new(Outfit.Fur, Palette.Crimson, Hair.Wild, Ginger, Beard.Braided) { Jaw = 1, Nose = 0.9f, Mood = -0.8f, Turn = -0.5f, Paint = Palette.Royal, Held = "axe" },
        [301] = new(Outfit.Ermine, Palette.Crimson, Hair.Long, Blond, Beard.None, Hat.Crown)
            { Woman = true, Eyes = Palette.Royal, Skin = Face.Skins[4], Mood = 0.3f, Tilt = -4, Turn = -0.6f, Held = "scroll" },
        [302] = new(Outfit.Robe, Palette.Royal, Hair.Long, White, Beard.None, Hat.Pointed)
            { Woman = true, Eyes = Palette.Plum, Skin = Face.Skins[4], Mood = 0.4f, Tilt = 7, Held = "bluepotion" },
        [303] = new(Outfit.Fur, Palette.Iron, Hair.Long, Blond, Beard.Long, Hat.Horned)
            { Age = 0.7f, Patch = true, Scar = true, Eyes = Palette.Sky, Jaw = 1, Nose = 0.8f, Mood = -0.7f, Held = "axe" },
        [304] = new(Outfit.Fur, Palette.Sky, Hair.Wild, White, Beard.None, Hat.Circlet)
            { Woman = true, Trim = Palette.Steel, Eyes = Palette.Sky, Skin = Face.Skins[4], Paint = Palette.Royal, Mood = -0.6f, Tilt = -5, Turn = -0.7f, Held = "sword" },
        [305] = new(Outfit.Robe, Palette.Plum, Hair.Long, Grey, Beard.Long, Hat.Pointed)
            { Age = 1, Eyes = Palette.Leaf, Jaw = 0.1f, Nose = 1, Mood = 0.1f, Tilt = -5, Held = "book" },
        [306] = new(Outfit.Plate, Palette.Gold, Hair.Long, Brown, Beard.Stubble, Hat.Circlet)
            { Age = 0.2f, Trim = Palette.Crimson, Eyes = Palette.Leaf, Jaw = 0.6f, Mood = 0.2f, Tilt = 3, Held = "sword" },
    };

    /// <summary>The adviser, and those whom one fights or serves.</summary>
    public static IReadOnlyDictionary<string, Face> People { get; } = new Dictionary<string, Face>
    {
        ["Sorceress"] = new(Outfit.Gown, Palette.Plum, Hair.Long, Black, Beard.None, Hat.Pointed)
            { Woman = true, Eyes = Palette.Leaf, Skin = Face.Skins[4], Mood = 0.6f, Tilt = 5, Turn = 0.7f, Held = "greenpotion" },
        ["Seer"] = new(Outfit.Robe, Palette.Royal, Hair.Long, White, Beard.Long, Hat.Pointed)
            { Trim = Palette.Gold, Age = 1, Eyes = Palette.Sky, Skin = Face.Skins[1], Nose = 1, Mood = 0.6f, Tilt = -4, Turn = 0.5f, Held = "bluepotion" },
        ["Emperor"] = new(Outfit.Ermine, Palette.Crimson, Hair.Curly, White, Beard.Full, Hat.Crown) { Age = 1, Eyes = Palette.Royal, Jaw = 0.9f, Mood = 0.2f, Held = "scroll" },
        ["Bandit"] = new(Outfit.Leather, Palette.Bark, Hair.Wild, Black, Beard.Stubble, Hat.Hood)
            { Trim = Palette.Oak, Skin = Face.Skins[1], Patch = true, Scar = true, Nose = 0.9f, Mood = -0.9f, Tilt = 5, Held = "torch" },
        ["King"] = new(Outfit.Ermine, Palette.Crimson, Hair.Long, Grey, Beard.Long, Hat.Crown)
            { Age = 1, Eyes = Palette.Royal, Jaw = 0.6f, Nose = 0.8f, Mood = -0.5f, Held = "sword" },
        ["Witch"] = new(Outfit.Robe, Palette.Plum, Hair.Long, Black, Beard.None, Hat.Pointed)
            { Woman = true, Trim = Palette.Leaf, Age = 1, Eyes = Palette.Gold, Skin = new(0xa4, 0xbe, 0x74), Jaw = 0, Nose = 1.6f, Mood = 0.9f, Tilt = 8, Held = "greenpotion" },
        ["Giant"] = new(Outfit.Fur, Palette.Oak, Hair.None, Brown, Beard.Full)
            { Age = 0.8f, Eyes = Palette.Amber, Skin = new(0x92, 0xa8, 0xb8), Scar = true, Jaw = 1.6f, Nose = 1.5f, Mood = -1, Turn = -0.4f, Held = "hammer" },
    };
}
