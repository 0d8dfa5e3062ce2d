using SkiaSharp;

namespace Highmarch.Client;

internal enum Hair { None, Short, Curly, Long, Braids, Bun, Wild }

internal enum Beard { None, Moustache, Short, Full, Long }

/// <summary>How a head and shoulders look.</summary>
internal sealed record Face(SKColor Cloth, Hair Hair, SKColor HairColor, Beard Beard = Beard.None, Headgear? Hat = null)
{
    public SKColor Skin { get; init; } = Skins[0];
    public SKColor Eyes { get; init; } = Palette.Oak;
    public bool Woman { get; init; }
    public bool Armour { get; init; }
    public bool Patch { get; init; }
    public bool Scar { get; init; }
    public SKColor? Cape { get; init; }

    public static IReadOnlyList<SKColor> Skins { get; } = [new(0xf4, 0xc8, 0xa0), new(0xea, 0xb4, 0x88), new(0xc8, 0x8a, 0x5c), new(0x96, 0x60, 0x3e), new(0xf8, 0xd8, 0xba)];
    static readonly SKColor[] Hairs = [Palette.Bark, Palette.Ink, Palette.Amber, Palette.Straw, new(0x9c, 0x4a, 0x24), new(0xc8, 0xc4, 0xbc)];
    static readonly SKColor[] Cloths = [Palette.Royal, Palette.Crimson, Palette.Leaf, Palette.Plum, Palette.Teal, Palette.Oak, Palette.Amber, Palette.Iron];

    /// <summary>One of many: the same number always gives the same face.</summary>
    public static Face Of(int seed, bool armour)
    {
        var dice = new Dice(seed * 7919 + 13);
        for (int i = 0; i < 3; i++) dice.Next();
        bool woman = dice.Next() < 0.38f;
        float age = dice.Next();
        var cloth = Cloths[dice.Below(Cloths.Length)];
        return new(cloth, woman ? (Hair)(3 + dice.Below(3)) : (Hair)dice.Below(4), age > 0.8f ? Hairs[5] : Hairs[dice.Below(5)],
            woman || age < 0.3f ? Beard.None : (Beard)(1 + dice.Below(4)), armour && dice.Next() < 0.3f ? Headgear.Helmet : null)
        {
            Woman = woman, Armour = armour, Skin = Skins[dice.Below(Skins.Count)], Eyes = dice.Next() < 0.5f ? Palette.Oak : dice.Next() < 0.5f ? Palette.Royal : Palette.Leaf,
            Scar = dice.Next() > 0.85f, Cape = armour ? Cloths[dice.Below(Cloths.Length)] : null,
        };
    }
}
