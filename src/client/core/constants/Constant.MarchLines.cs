using Highmarch.Engine;

namespace Highmarch.Client;

// Colours of march lines. Members of one name need classes of their own.
public static class CarmotMarchLines
{
    extension(Constant.CollectRoziriMarchlineColor)
    {
        public static Color GREEN => ConstantClient.Rgb(120, 255, 0);
        public static Color GREEN_LIGHT => ConstantClient.Rgb(0, 160, 0);
        public static Color PURPLE => ConstantClient.Rgb(199, 65, 225);
        public static Color PURPLE_LIGHT => ConstantClient.Rgb(165, 124, 176);
        public static Color RED => ConstantClient.Rgb(255, 45, 45);
        public static Color RED_LIGHT => ConstantClient.Rgb(195, 195, 195);
        public static Color BLUE => ConstantClient.Rgb(0, 203, 255);
        public static Color BLUE_LIGHT => ConstantClient.Rgb(148, 168, 188);
        public static Color LIGHT => ConstantClient.Rgb(195, 195, 195);
    }
}

public static class NewMarchLines
{
    extension(Constant.NewMarchlineColor)
    {
        public static Color GREEN => ConstantClient.Rgb(120, 255, 0);
        public static Color GREEN_OUTLIGHT => ConstantClient.Rgb(18, 156, 0);
        public static Color GREEN_OUTLINE => ConstantClient.Rgb(56, 79, 7);
        public static Color WHITE => ConstantClient.Rgb(247, 247, 247);
        public static Color WHITE_OUTLIGHT => ConstantClient.Rgb(80, 80, 80);
        public static Color WHITE_OUTLINE => ConstantClient.Rgb(75, 75, 75);
        public static Color RED => ConstantClient.Rgb(255, 45, 45);
        public static Color RED_OUTLIGHT => ConstantClient.Rgb(147, 28, 4);
        public static Color RED_OUTLINE => ConstantClient.Rgb(93, 21, 21);
        public static Color BLUE => ConstantClient.Rgb(0, 234, 255);
        public static Color BLUE_OUTLIGHT => ConstantClient.Rgb(0, 129, 144);
        public static Color BLUE_OUTLINE => ConstantClient.Rgb(40, 13, 93);
        public static Color LIGHT => ConstantClient.Rgb(195, 195, 195, 200);
        public static Color TRANSPARENT => ConstantClient.Rgb(0, 0, 0, 0);
    }
}

public static class RallyMarchLines
{
    extension(Constant.RallyAttackMarchLineColor)
    {
        public static Color WHITE => ConstantClient.Rgb(255, 255, 255);
        public static Color GRAY => ConstantClient.Rgb(200, 200, 200);
    }
}
