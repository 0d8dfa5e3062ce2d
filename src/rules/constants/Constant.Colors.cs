using System.Numerics;

namespace Highmarch.Rules;

public static partial class Constant
{
    /// <summary>Text colours, with parts from 0 to 255.</summary>
    public static class ColorValue
    {
        public static readonly Vector4 LightGreen = new(255, 242, 170, 255);
        public static readonly Vector4 DarkBrown = new(69, 44, 3, 255);
        public static readonly Vector4 Magenta = new(113, 73, 14, 255);
    }

    // The colours in these are the engine's, so the client adds them.
    /// <summary>Lines of marches that gather carmot.</summary>
    public static class CollectRoziriMarchlineColor;

    /// <summary>March lines with an outline and a glow around it.</summary>
    public static class NewMarchlineColor;

    public static class RallyAttackMarchLineColor;
}
