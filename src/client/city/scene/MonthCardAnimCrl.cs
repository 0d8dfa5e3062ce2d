/*
 * Drives one scene object through two messages, PlayRun and PlayStand, and a step per frame.
 * Running jolts the object along local z and starts a fade by the stage clock; standing puts it
 * back at its parent's origin, while a fade already begun runs on to its end.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The cart of the gift card: it comes out of the haze and jolts while it drives, and casts its shadow when it stands.</summary>
public sealed class MonthCardAnimCrl : Component
{
    private const float Jolt = 0.05f, Pace = 14, timeTakenDuringLerp = 3, fromA = 0.3f, toA = 1;

    private bool isRunning;
    private double? _timeStartedLerping;

    protected override bool OnMessage(string message, object? value)
    {
        switch (message)
        {
            case nameof(PlayRun): PlayRun(); return true;
            case nameof(PlayStand): PlayStand(); return true;
            default: return false;
        }
    }

    public void PlayRun()
    {
        isRunning = true;
        _timeStartedLerping = Stage.Current.Clock.Now;
        Object.Child("macheyinying")?.Active = false;
    }

    public void PlayStand()
    {
        isRunning = false;
        Object.LocalPosition = default;
        Object.Child("macheyinying")?.Active = true;
    }

    protected override void OnFrame()
    {
        var now = Stage.Current.Clock.Now;
        // The absolute sine keeps the offset between 0 and 0.05, so the object leaves its rest
        // place to one side only.
        if (isRunning) Object.LocalPosition = new(0, 0, Jolt * MathF.Abs(MathF.Sin((float)now * Pace)));
        if (_timeStartedLerping is not { } began) return;
        var part = (float)Math.Min(1, (now - began) / timeTakenDuringLerp);
        // Clearing the start ends the fade after this frame, which still writes the full alpha;
        // halfway, at 1.5 seconds, it is 0.65.
        if (part >= 1) _timeStartedLerping = null;
        Object.Get<Sprite>()?.Color = Color.White.WithAlpha(float.Lerp(fromA, toA, part));
    }
}
