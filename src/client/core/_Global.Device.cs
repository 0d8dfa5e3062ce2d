using Highmarch.Engine;

namespace Highmarch.Client;

// Classes of screens, the edges that some phones cut off, and the frame rate.
public static partial class _GlobalClient
{
    extension(_Global)
    {
        public static int ScreenWidth => ResolutionHelperFactory.Product.ScreenWidth;
        public static int ScreenHeight => ResolutionHelperFactory.Product.ScreenHeight;

        public static bool IsLargeResolution() => ResolutionHelperFactory.Product.IsLargeResolution;
        public static bool IsMiniResolution() => ResolutionHelperFactory.Product.IsMiniResolution;
        public static bool IsLowEndProduct() => _Global.LOWENDPRODUCT;
        public static bool IsIphone4() => _Global.ISIPHONE4;
        public static bool isIphoneX() => false;
        public static bool isIphoneXR() => false;

        public static float IphoneXTopFrameHeight() => _Global.gm_logicHeight * NotchTop;
        public static float IphoneXBottomFrameHeight() => _Global.gm_logicHeight * NotchBottom;
        public static float IphoneXTopFrameHeight2() => _Global.ScreenHeight * NotchTop;
        public static float IphoneXBottomFrameHeight2() => _Global.ScreenHeight * NotchBottom;
        public static float GetIphoneXScaleY() => 1;
        public static float GetIphoneXScaleY2() => 1;

        /// <summary>The frame rate that the player chose: 25, 30 or 60.</summary>
        public static int GetAndroidFrame() => Stage.Current.Services.Settings.Get(Constant.AndroidFrame.ANDROID_FRAME_KEY, Constant.AndroidFrame.LowFrame);
    }

    // A phone with a notch has 812 points from top to bottom; 45 of them lie beside the notch, 36 under the picture.
    private const float NotchTop = 45 / 812f, NotchBottom = 36 / 812f;
}
