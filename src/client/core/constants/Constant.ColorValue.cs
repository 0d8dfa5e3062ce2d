using System.Globalization;
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// Colours of the engine: the rules don't know it.
public static partial class ConstantClient
{
    extension(Constant.ColorValue)
    {
        /// <summary>Parts from 0 to 255; others are taken as the nearest of these.</summary>
        public static Color ToRGBA(int r, int g, int b) => ToRGBA((float)r, g, b);

        public static Color ToRGBA(float x, float y, float z) => ToRGBA(x, y, z, 255);

        public static Color ToRGBA(float x, float y, float z, float w) => new(Part(x) / 255, Part(y) / 255, Part(z) / 255, Part(w) / 255);

        public static Vector4 FromRGBA(Color color) => new Vector4(color.R, color.G, color.B, color.A) * 255;

        /// <summary>The colour as "#rrggbbff".</summary>
        public static string ToHTMLHexString(int r, int g, int b) => $"#{(int)Part(r):x2}{(int)Part(g):x2}{(int)Part(b):x2}ff";

        /// <summary>Reads #rrggbb; what follows is not looked at.</summary>
        public static Color FromHTMLHexString(string text) => ToRGBA(Digits(text, 1), Digits(text, 3), Digits(text, 5));
    }

    private static float Part(float part) => Math.Clamp(part, 0, 255);

    private static int Digits(string text, int at) => int.Parse(text.AsSpan(at, 2), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);

    internal static Color Rgb(int red, int green, int blue, int alpha = 255) => new(red / 255f, green / 255f, blue / 255f, alpha / 255f);
}
