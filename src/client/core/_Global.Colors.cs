using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

// Colours from and to numbers and texts.
public static partial class _GlobalClient
{
    extension(_Global)
    {
        public static Color RGB(int r, int g, int b) => new(r / 255f, g / 255f, b / 255f);

        /// <summary>Reads "0xAARRGGBB"; six digits give a colour without alpha, which is invisible. No text gives white.</summary>
        public static Color ARGB(string? text)
        {
            if (string.IsNullOrEmpty(text)) return Color.White;
            var digits = text.StartsWith("0x", StringComparison.OrdinalIgnoreCase) ? text.AsSpan(2) : text;
            var bits = long.Parse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
            return RGB((byte)(bits >> 16), (byte)(bits >> 8), (byte)bits).WithAlpha((byte)(bits >> 24) / 255f);
        }

        /// <summary>#rrggbbaa, as rich texts take it.</summary>
        public static string ColorToString(Color color) => $"#{Byte(color.R):x2}{Byte(color.G):x2}{Byte(color.B):x2}{Byte(color.A):x2}";

        public static string FontColorEnumToString(FontColor color) => ColorToString(FontMgr.GetColorFromTextColorEnum(color));
    }

    private static byte Byte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255);
}
