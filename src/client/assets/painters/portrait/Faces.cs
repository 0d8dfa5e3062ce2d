using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The people of the game whose looks are known.</summary>
internal static class Faces
{
    static readonly SKColor Red = new(0xa8, 0x4e, 0x26), Grey = new(0xc4, 0xc0, 0xb8), Blond = Palette.Straw, Brown = Palette.Bark, Black = Palette.Ink;

    static Face Woman(SKColor cloth, Hair hair, SKColor color, Headgear? hat = null) => new(cloth, hair, color, Beard.None, hat) { Woman = true, Eyes = Palette.Leaf };

    /// <summary>A ruler who has not chosen a portrait yet.</summary>
    public static Face Ruler { get; } = new(Palette.Royal, Hair.Short, Palette.Bark, Beard.None, Headgear.Crown) { Cape = Palette.Royal };

    public static IReadOnlyDictionary<int, Face> Heroes { get; } = new Dictionary<int, Face>
    {
        [101] = Woman(Palette.Leaf, Hair.Braids, Blond),
        [102] = new(Palette.Leaf, Hair.Short, Red, Beard.Short, Headgear.Hood),
        [103] = new(Palette.Slate, Hair.Curly, Grey, Beard.Full) { Skin = Face.Skins[1] },
        [104] = Woman(Palette.Iron, Hair.Bun, Black) with { Skin = Face.Skins[3] },
        [105] = new(Palette.Plum, Hair.Short, Black, Beard.Moustache, Headgear.Cap) { Eyes = Palette.Royal },
        [106] = new(Palette.Amber, Hair.None, Brown, Beard.Full) { Skin = Face.Skins[1] },
        [107] = Woman(Palette.Brick, Hair.Bun, Red),
        [108] = new(Palette.Teal, Hair.Long, Brown, Beard.Short, Headgear.Pointed),
        [201] = new(Palette.Royal, Hair.Long, Blond) { Armour = true, Cape = Palette.Royal, Eyes = Palette.Royal },
        [202] = Woman(Palette.Leaf, Hair.Long, Red, Headgear.Hood),
        [203] = new(Palette.Oak, Hair.None, Brown, Beard.Long) { Skin = Face.Skins[1] },
        [204] = new(Palette.Crimson, Hair.Curly, Black, Beard.Moustache, Headgear.Cap) { Skin = Face.Skins[2] },
        [205] = Woman(Palette.Amber, Hair.Braids, Brown) with { Armour = true, Cape = Palette.Amber, Skin = Face.Skins[2] },
        [206] = new(Palette.Slate, Hair.Short, Grey, Beard.Full, Headgear.Helmet) { Armour = true, Scar = true },
        [207] = Woman(Palette.Teal, Hair.Braids, Black) with { Skin = Face.Skins[3] },
        [208] = new(Palette.Crimson, Hair.Wild, Red, Beard.Full) { Armour = true, Cape = Palette.Crimson },
        [301] = Woman(Palette.Plum, Hair.Long, Blond, Headgear.Crown) with { Cape = Palette.Crimson, Eyes = Palette.Royal },
        [302] = Woman(Palette.Royal, Hair.Long, Grey, Headgear.Pointed) with { Eyes = Palette.Plum, Skin = Face.Skins[4] },
        [303] = new(Palette.Iron, Hair.Wild, Blond, Beard.Long) { Armour = true, Cape = Palette.Bark, Scar = true, Patch = true },
        [304] = Woman(Palette.Sky, Hair.Wild, Palette.Cream) with { Armour = true, Cape = Palette.Steel, Eyes = Palette.Sky, Skin = Face.Skins[4] },
        [305] = new(Palette.Plum, Hair.Long, Grey, Beard.Long, Headgear.Pointed),
        [306] = new(Palette.Gold, Hair.Long, Brown) { Armour = true, Cape = Palette.Gold, Hat = Headgear.Crown },
    };
}
