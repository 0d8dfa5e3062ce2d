using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The GUI's matrix, and places between the canvas and the screen.
public static partial class _GlobalClient
{
    extension(_Global)
    {
        /// <summary>The last unit of the canvas lies on the screen's edge, hence 639 and 959.</summary>
        public static Matrix3x2 getGUIMatrix() => calcGUIMatrix(_Global.gm_logicWidth - 1, _Global.gm_logicHeight - 1);

        /// <summary>To be called at the start of every GUI pass.</summary>
        public static void setGUIMatrix() => Gui.Current.Matrix = getGUIMatrix();

        /// <summary>Fits a canvas of another size into the screen.</summary>
        public static Matrix3x2 calcGUIMatrix(float w, float h) => Matrix3x2.CreateScale(Screen.X / w, Screen.Y / h);

        public static void setGUIMatrix(float w, float h) => Gui.Current.Matrix = calcGUIMatrix(w, h);

        public static bool IsTallerThanLogicScreen() => Screen.Y / Screen.X > LogicRatio;
        public static bool IsShorterThanLogicScreen() => Screen.Y / Screen.X < LogicRatio;
        public static bool IsFitLogicScreen() => !IsTallerThanLogicScreen() && !IsShorterThanLogicScreen();

        /// <summary>What makes pictures keep their proportions under the current matrix: one side gives way to the locked one.</summary>
        public static Vector2 CalcScreenAspectScale(bool lockWidth, bool lockHeight)
        {
            var (across, down) = (Gui.Current.Matrix.M11, Gui.Current.Matrix.M22);
            return (lockWidth, lockHeight) switch
            {
                (true, true) => Vector2.One,
                (true, false) => new(1, across / down),
                (false, true) => new(down / across, 1),
                _ => new(1 / across, 1 / down),
            };
        }

        /// <summary>Turns (degrees) and scales all that is drawn from now on about the rectangle's centre.</summary>
        public static void MultiplyRotateScaleMatrix(RectF drawRect, float angle, Vector2 scale)
        {
            if (angle == 0 && Vector2.DistanceSquared(scale, Vector2.One) < 1e-10f) return;
            var pivot = Gui.Current.ToCanvas(Vector2.Zero) + drawRect.Center;
            Gui.Current.Matrix = Matrix3x2.CreateScale(scale, pivot) * Matrix3x2.CreateRotation(float.DegreesToRadians(angle), pivot) * Gui.Current.Matrix;
        }

        public static void MultiplyAspectAdjustMatrix(RectF drawRect, bool lockWidth, bool lockHeight) =>
            MultiplyRotateScaleMatrix(drawRect, 0, CalcScreenAspectScale(lockWidth, lockHeight));

        /// <summary>Where a rectangle of the current group lies on the screen.</summary>
        public static RectF CalcScreenRect(RectF rect)
        {
            var corner = Gui.Current.ToPixels(rect.Position);
            var size = Gui.Current.ToPixels(new(rect.Right, rect.Bottom)) - corner;
            return new(corner.X, corner.Y, size.X, size.Y);
        }

        /// <summary>Where a rectangle of the current group lies on the canvas.</summary>
        public static RectF ToAbsoluteRect(RectF rect)
        {
            var corner = Gui.Current.ToCanvas(rect.Position);
            return new(corner.X, corner.Y, rect.Width, rect.Height);
        }

        public static Vector4 RectToVec4(RectF rect) => new(rect.X, rect.Y, rect.Width, rect.Height);

        public static RectF CalculateLeftTopFromCenter(double centerX, double centerY, double width, double height) =>
            new((float)(centerX - width * 0.5), (float)(centerY - height * 0.5), (float)width, (float)height);

        /// <summary>Takes the rectangle's corner as its centre.</summary>
        public static RectF CalculateLeftTopFromCenter(RectF rect) => CalculateLeftTopFromCenter(rect.X, rect.Y, rect.Width, rect.Height);

        public static Vector2 CalculateCenterFromLeftTop(RectF rect) => rect.Center;

        /// <summary>From the pointer's point (y upwards) to the canvas (y downwards).</summary>
        public static Vector2 TransCoordFromScrren(Vector2 point) =>
            new(point.X / Screen.X * _Global.gm_logicWidth, _Global.gm_logicHeight - point.Y / Screen.Y * _Global.gm_logicHeight);

        /// <summary>A rectangle of the canvas on the platform's main screen.</summary>
        public static RectF VeskSizeToReal(RectF rect)
        {
            var (across, down) = (NativeCaller.GetMainScreenWidth() / _Global.gm_logicWidth, NativeCaller.GetMainScreenHeight() / _Global.gm_logicHeight);
            return new(rect.X * across, rect.Y * down, rect.Width * across, rect.Height * down);
        }
    }

    private const float LogicRatio = (float)_Global.gm_logicHeight / _Global.gm_logicWidth;

    private static Vector2 Screen => Stage.Current.Screen;
}
