using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A number on its way to another, slow at both ends. Whoever keeps it steps it once a frame.</summary>
public struct Tween(float from, float to, float seconds, float after = 0)
{
    private float time = -after;

    public readonly float To => to;
    public readonly bool Done => time >= seconds;

    public readonly float Value
    {
        get
        {
            var part = seconds <= 0 ? time >= 0 ? 1 : 0 : Math.Clamp(time / seconds, 0, 1);
            return from + (to - from) * part * part * (3 - 2 * part);
        }
    }

    /// <summary>Moves on by one frame. True in the one frame in which the value arrives.</summary>
    public bool Step()
    {
        if (Done) return false;
        time += Stage.Current.Clock.Delta;
        return Done;
    }
}
