using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

public static partial class Constant
{
    /// <summary>Text colours, with parts from 0 to 255.</summary>
    public static partial class ColorValue
    {
        public static readonly Vector4 LightGreen = new(255, 242, 170, 255);
        public static readonly Vector4 DarkBrown = new(69, 44, 3, 255);
        public static readonly Vector4 Magenta = new(113, 73, 14, 255);
    }

    /// <summary>Lines of marches that gather carmot.</summary>
    public static class CollectRoziriMarchlineColor
    {
        public static readonly Color GREEN = Rgb(120, 255, 0);
        public static readonly Color GREEN_LIGHT = Rgb(0, 160, 0);
        public static readonly Color PURPLE = Rgb(199, 65, 225);
        public static readonly Color PURPLE_LIGHT = Rgb(165, 124, 176);
        public static readonly Color RED = Rgb(255, 45, 45);
        public static readonly Color RED_LIGHT = Rgb(195, 195, 195);
        public static readonly Color BLUE = Rgb(0, 203, 255);
        public static readonly Color BLUE_LIGHT = Rgb(148, 168, 188);
        public static readonly Color LIGHT = Rgb(195, 195, 195);
    }

    /// <summary>March lines with an outline and a glow around it.</summary>
    public static class NewMarchlineColor
    {
        public static readonly Color GREEN = Rgb(120, 255, 0);
        public static readonly Color GREEN_OUTLIGHT = Rgb(18, 156, 0);
        public static readonly Color GREEN_OUTLINE = Rgb(56, 79, 7);
        public static readonly Color WHITE = Rgb(247, 247, 247);
        public static readonly Color WHITE_OUTLIGHT = Rgb(80, 80, 80);
        public static readonly Color WHITE_OUTLINE = Rgb(75, 75, 75);
        public static readonly Color RED = Rgb(255, 45, 45);
        public static readonly Color RED_OUTLIGHT = Rgb(147, 28, 4);
        public static readonly Color RED_OUTLINE = Rgb(93, 21, 21);
        public static readonly Color BLUE = Rgb(0, 234, 255);
        public static readonly Color BLUE_OUTLIGHT = Rgb(0, 129, 144);
        public static readonly Color BLUE_OUTLINE = Rgb(40, 13, 93);
        public static readonly Color LIGHT = Rgb(195, 195, 195, 200);
        public static readonly Color TRANSPARENT = Rgb(0, 0, 0, 0);
    }

    public static class RallyAttackMarchLineColor
    {
        public static readonly Color WHITE = Rgb(255, 255, 255);
        public static readonly Color GRAY = Rgb(200, 200, 200);
    }

    private static Color Rgb(int red, int green, int blue, int alpha = 255) => new(red / 255f, green / 255f, blue / 255f, alpha / 255f);
}
