/*
 * Takes the messages PlayRun and PlayStand that the city scene sends, and keeps the last one as a
 * flag by which each frame moves the cart or leaves it.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A cart jolts while it drives and casts its shadow when it stands.</summary>
public sealed class CartMotion : Component
{
    private const float Jolt = 0.05f, Pace = 14;

    private bool runs;

    protected override bool OnMessage(string message, object? value)
    {
        if (message is not ("PlayRun" or "PlayStand")) return false;
        runs = message == "PlayRun";
        Object.Child("macheyinying")?.Active = !runs;
        // Frames stop writing the position now, so a hop would otherwise freeze halfway.
        if (!runs) Object.LocalPosition = default;
        return true;
    }

    protected override void OnFrame()
    {
        // The absolute sine keeps the offset between 0 and 0.05, on one side of the resting place.
        if (runs) Object.LocalPosition = new(0, 0, Jolt * MathF.Abs(MathF.Sin((float)Stage.Current.Clock.Now * Pace)));
    }
}
