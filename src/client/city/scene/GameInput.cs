using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Reads a pinch of two fingers, or the mouse wheel in its place.</summary>
public sealed class GameInput : IKept
{
    /// <summary>What one notch of the wheel counts.</summary>
    private const float Notch = 0.1f;

    /// <summary>The first two touches in the pinch's frame before; zero when there was none.</summary>
    private Vector2 oldPos1, oldPos2;

    private static GameInput Own => Stage.Current.One<GameInput>();
    private static List<Touch> Touches => Stage.Current.Input.Touches;

    /// <summary>The player has a mouse, not fingers.</summary>
    internal static bool Mouse { get => Own.mouse; set => Own.mouse = value; }
    private bool mouse;

    /// <summary>How much the fingers spread since the last frame of the pinch, in pixels; with a mouse the notches of the wheel.</summary>
    public static float GetAxis(string name)
    {
        if (name != "Mouse ScrollWheel") return 0;
        if (Mouse) return Stage.Current.Input.Wheel * Notch;
        var own = Own;
        if (Touches.Count < 2)
        {
            Forget();
            return 0;
        }
        if (Touches[0].Phase != TouchPhase.Moved && Touches[1].Phase != TouchPhase.Moved) return 0;
        var grown = own.oldPos1 == default && own.oldPos2 == default ? 0 : checkEnlarge(own.oldPos1, own.oldPos2, Touches[0].At, Touches[1].At);
        (own.oldPos1, own.oldPos2) = (Touches[0].At, Touches[1].At);
        return grown;
    }

    public static float checkEnlarge(Vector2 old1, Vector2 old2, Vector2 new1, Vector2 new2) => Vector2.Distance(new1, new2) - Vector2.Distance(old1, old2);

    public static bool isMultiTouch() => !Mouse && Touches.Count > 1;

    internal static void Forget() => Own.oldPos1 = Own.oldPos2 = default;
}
