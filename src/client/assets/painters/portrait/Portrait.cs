/*
 * Paints a bust on a canvas of 200 units, back to front. Draw brings in the parts of the head
 * through one local function that moves and tilts the canvas, while the neck and clothes between
 * them stay upright. Held comes last, so that the hand and its thing lie over the clothes; it
 * needs the density because it renders the thing as an image first.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Somebody's head and shoulders, in a square of 200 units: from back to front, the head in units of its own about the middle between the eyes.</summary>
internal static partial class Portrait
{
    public const float Size = 200;
    const float HeadX = 100, HeadY = 88;

    public static void Draw(SKCanvas c, Face f, float density)
    {
        void Head(Action<SKCanvas, Face> draw)
        {
            c.Save();
            c.Translate(HeadX, HeadY);
            // The pivot lies 46 units below the eyes, at (100, 134) in the picture, so a tilted
            // head turns on the neck instead of sliding off it.
            c.RotateDegrees(f.Tilt, 0, 46);
            draw(c, f);
            c.Restore();
        }
        Head(HairBehind);
        Neck(c, f);
        Clothes(c, f);
        Head(Face);
        Head(Beards);
        Head(HairBefore);
        Head(Hats);
        if (f.Held != null) Held(c, f, density);
    }

    static void Neck(SKCanvas c, Face f)
    {
        // Half the width of the neck: a jaw of 1 gives 21, so it runs from 79 to 121.
        float w = f.Woman ? 12.5f : 16 + 5 * f.Jaw;
        using var neck = Inks.Form(100 - w, 112, 100 - w, 124, 100 - w, 136, 66, 146, 72, 184, 128, 184, 134, 146, 100 + w, 136, 100 + w, 124, 100 + w, 112);
        c.Plump(neck, f.Skin, 8);
        c.Save();
        c.ClipPath(neck, antialias: true);
        c.Glow(102, 128, 30, 16, Inks.Deep(f.Skin, 0.6f).WithAlpha(190));
        c.Restore();
    }

    /// <summary>What lies in the hand, at the left edge; long things point out of the picture.</summary>
    static void Held(SKCanvas c, Face f, float density)
    {
        bool handle = f.Held is "sword" or "axe" or "hammer" or "pick" or "glass";
        const float size = 96;
        var model = new Model();
        Things.All[f.Held!](model);
        var shot = new Shot(size, size, default) { View = View.Shelf, Line = 2.4f, Shadow = 0 };
        using var thing = Render.Draw(model, shot.Fit(model, 4), density);
        float x = handle ? 0 : -4, y = handle ? 96 : 88;
        c.DrawImage(thing, SKRect.Create(x, y, size, size), new SKSamplingOptions(SKFilterMode.Linear));
        c.Save();
        // The hand is at a height of 176 either way: 96 + 80 with a handle, 88 + 88 without.
        c.Translate(x + (handle ? 68 : 48), y + (handle ? 80 : 88));
        c.RotateDegrees(handle ? -32 : 0);
        var glove = f.Outfit == Outfit.Plate ? Palette.Steel : f.Outfit is Outfit.Leather or Outfit.Fur ? Palette.Oak : f.Skin;
        using var sleeve = Inks.Form(-14, 6, -20, 20, -24, 40, -26, 60, 0, 70, 20, 66, 30, 60, 24, 36, 18, 20, 14, 6);
        c.Plump(sleeve, f.Outfit == Outfit.Plate ? Inks.Deep(Palette.Steel, 0.1f) : f.Cloth, 7);
        c.Plump(0, 3, 15, 11, glove, 5);
        // From right to left, so that each finger overlaps the one before.
        for (int i = 3; i >= 0; i--) c.Plump(-10.5f + i * 7, -1 + MathF.Abs(i - 1.4f), 4.3f, 8.2f, glove, 3, 1.6f);
        c.Restore();
    }
}
