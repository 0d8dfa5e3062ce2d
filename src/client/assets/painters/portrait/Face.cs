using SkiaSharp;

namespace Highmarch.Client;

internal enum Hair { None, Short, Swept, Curly, Long, Bob, Braids, Bun, Wild, Tail }

internal enum Beard { None, Stubble, Moustache, Goatee, Short, Full, Long, Braided }

internal enum Hat { None, Crown, Circlet, Helmet, Horned, Plumed, Hood, Feathered, Pointed, Fur, Band, Scarf }

internal enum Outfit { Tunic, Robe, Plate, Leather, Fur, Gown, Ermine }

/// <summary>How somebody looks, and what he holds.</summary>
internal sealed record Face(Outfit Outfit, SKColor Cloth, Hair Hair, SKColor HairColor, Beard Beard = Beard.None, Hat Hat = Hat.None)
{
    public SKColor Skin { get; init; } = Skins[0];
    public SKColor Eyes { get; init; } = Palette.Oak;
    /// <summary>The colour of hat and hems.</summary>
    public SKColor Trim { get; init; } = Palette.Gold;
    public bool Woman { get; init; }
    /// <summary>How old he looks, from 0, young, to 1, old.</summary>
    public float Age { get; init; } = 0.3f;
    /// <summary>How broad his face is, from 0 to 1.</summary>
    public float Jaw { get; init; } = 0.5f;
    public float Nose { get; init; } = 0.5f;
    /// <summary>Degrees by which the head leans to the right.</summary>
    public float Tilt { get; init; }
    /// <summary>Where the face looks: from -1, to the left, to 1, to the right.</summary>
    public float Turn { get; init; } = 0.5f;
    /// <summary>How he looks at us, from -1, grim, to 1, merry.</summary>
    public float Mood { get; init; } = 0.3f;
    public bool Patch { get; init; }
    public bool Scar { get; init; }
    public bool Freckles { get; init; }
    /// <summary>The colour of the war paint; null for none.</summary>
    public SKColor? Paint { get; init; }
    /// <summary>The name in <see cref="Things"/> of what he holds in his hand.</summary>
    public string? Held { get; init; }

    public static IReadOnlyList<SKColor> Skins { get; } = [new(0xf4, 0xc4, 0x9a), new(0xe6, 0xab, 0x7c), new(0xc0, 0x80, 0x52), new(0x8c, 0x58, 0x38), new(0xfa, 0xd8, 0xbc)];
    public static IReadOnlyList<SKColor> Hairs { get; } = [
        new(0x6a, 0x40, 0x22), new(0x38, 0x2a, 0x2c), new(0xc8, 0x6a, 0x22),
        new(0xe8, 0xbc, 0x5a), new(0xa8, 0x46, 0x20), new(0xd0, 0xcc, 0xc4)];
    static readonly SKColor[] Cloths = [Palette.Royal, Palette.Crimson, Palette.Leaf, Palette.Plum, Palette.Teal, Palette.Oak, Palette.Amber, Palette.Iron];
    static readonly string[] Arms = ["sword", "axe", "hammer", "bow", "torch", "horn", "flag", "shield"],
        Goods = ["scroll", "book", "trophy", "quill", "key", "compass", "bell", "coin"];

    /// <summary>The face of one of many people: the same number always gives the same.</summary>
    /// <param name="seed">The number.</param>
    /// <param name="fighter">Armed and armoured.</param>
    /// <param name="known">For those whose names tell it: whether it is a woman.</param>
    public static Face Of(int seed, bool fighter, bool? known = null)
    {
        var dice = new Dice(seed * 7919 + 13);
        for (int i = 0; i < 3; i++) dice.Next();
        T One<T>(params ReadOnlySpan<T> of) => of[dice.Below(of.Length)];
        bool chance = dice.Next() < 0.4f, woman = known ?? chance;
        float age = dice.Next();
        var hat = dice.Next() < 0.45f ? Hat.None
            : fighter ? One(Hat.Helmet, Hat.Plumed, Hat.Horned, Hat.Band, Hat.Hood, Hat.Fur)
            : One(Hat.Circlet, Hat.Feathered, Hat.Fur, Hat.Scarf, Hat.Crown);
        return new(
            fighter ? One(Outfit.Plate, Outfit.Plate, Outfit.Leather, Outfit.Fur)
                : woman ? One(Outfit.Gown, Outfit.Robe, Outfit.Ermine)
                : One(Outfit.Tunic, Outfit.Robe, Outfit.Ermine, Outfit.Fur),
            One<SKColor>(Cloths),
            woman ? One(Hair.Long, Hair.Bob, Hair.Braids, Hair.Bun, Hair.Tail) : One(Hair.None, Hair.Short, Hair.Swept, Hair.Curly, Hair.Long, Hair.Tail),
            age > 0.8f ? Hairs[5] : Hairs[dice.Below(5)],
            woman ? Beard.None
                : age < 0.25f ? One(Beard.None, Beard.Stubble)
                : One(Beard.Stubble, Beard.Moustache, Beard.Goatee, Beard.Short, Beard.Full, Beard.Long, Beard.Braided),
            hat)
        {
            Woman = woman, Age = age, Skin = Skins[dice.Below(Skins.Count)],
            Eyes = One(Palette.Oak, Palette.Royal, Palette.Leaf, Palette.Slate), Jaw = dice.Next(),
            Nose = dice.Next(),
            Tilt = dice.Next() * 14 - 7, Turn = dice.Next() < 0.5f ? -0.7f : 0.7f, Mood = dice.Next() * 1.6f - 0.7f,
            Scar = fighter && dice.Next() > 0.75f, Patch = fighter && dice.Next() > 0.92f, Freckles = dice.Next() > 0.8f,
            Held = dice.Next() < 0.3f ? null : One<string>(fighter ? Arms : Goods),
        };
    }
}
