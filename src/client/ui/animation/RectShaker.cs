/*
 * Computes a shifting rectangle and a scale factor over a set number of pulses. Init stores the
 * settings, Play picks the first direction, and Update, called once a frame, advances the time and
 * refreshes both results. After the last pulse both return to rest and the callback runs.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Reckons a rectangle that pulses: out to any side, larger, and back. Its owner draws with it.</summary>
public sealed class RectShaker
{
    private RectF originalRect;
    private Vector2 posDelta;
    private float radius, scale, period, time;
    private int count;
    private Action? onComplete;

    public RectF CurrentRect { get; private set; }
    public float CurrentScaleFactor { get; private set; } = 1;
    public bool IsPlaying { get; private set; }

    /// <summary>Prepares so many pulses, each as long as the period.</summary>
    public void Init(RectF originalRect, float radius, float scale, float period, int count, Action? onComplete) =>
        (this.originalRect, this.radius, this.scale, this.period, this.count, this.onComplete) = (originalRect, radius, scale, period, count, onComplete);

    public void Play()
    {
        CurrentRect = originalRect;
        Choose();
        IsPlaying = true;
    }

    public void Stop() => IsPlaying = false;

    private void Choose()
    {
        var (sin, cos) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
        posDelta = new Vector2(cos, sin) * radius;
    }

    public void Update()
    {
        if (!IsPlaying) return;
        time += Stage.Current.Clock.Delta;
        if (time > period)
        {
            time = period > 0 ? time % period : 0;
            if (--count <= 0)
            {
                (IsPlaying, CurrentRect, CurrentScaleFactor) = (false, originalRect, 1);
                // Told only after the state is at rest, so the callback may call Init and Play
                // again.
                onComplete?.Invoke();
                return;
            }
            Choose();
        }
        // Goes from 0 to 2 at half the period and back to 0: with a scale of 1.1 the factor peaks
        // at 1.2.
        var away = period > 0 ? 1 - MathF.Cos(MathF.Tau * time / period) : 0;
        CurrentScaleFactor = 1 + away * (scale - 1);
        CurrentRect = originalRect.Moved(away * posDelta);
    }
}
