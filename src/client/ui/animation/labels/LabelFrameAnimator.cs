/*
 * Steps a label through numbered tiles: Play picks a start, and Update, called once a frame, adds
 * up clock time and moves FrameIndex, whose setter names the label's tile.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Shows numbered pictures of an atlas on a label, one after the other.</summary>
public sealed class LabelFrameAnimator
{
    private readonly Label label;
    private readonly string prefix;
    private readonly int frameCount;
    private readonly float frameRate;
    private float time;
    private int frameIndex;
    private bool playing;

    public LabelFrameAnimator(Label label, TileSprite sprite, string prefix, int frameCount, float frameRate)
    {
        (this.label, this.prefix, this.frameCount, this.frameRate) = (label, prefix, frameCount, frameRate);
        (label.useTile, label.tile) = (true, sprite.GetTile(null));
    }

    public int FrameIndex
    {
        get => frameIndex;
        set
        {
            // With 8 pictures, 8 wraps to 0; a count of 0 skips the remainder, which would throw.
            frameIndex = frameCount == 0 ? value : value % frameCount;
            label.TileName = FormattableString.Invariant($"{prefix}{frameIndex}");
        }
    }

    /// <summary>Begins at a picture chosen by chance, but never the last.</summary>
    public void Play()
    {
        playing = true;
        // The upper limit is exclusive: 8 pictures give 0 to 6.
        FrameIndex = Random.Shared.Next(Math.Max(frameCount - 1, 1));
    }

    public void Stop() => playing = false;
    public bool IsPlaying() => playing;

    public void Update()
    {
        if (!playing || !label.isVisible()) return;
        time += Stage.Current.Clock.Delta;
        if (time <= 1 / frameRate) return;
        // Time beyond the interval is dropped: at 10 pictures a second and frames of 0.04 seconds,
        // each shows for 0.12.
        time = 0;
        FrameIndex = frameIndex + 1;
    }
}
