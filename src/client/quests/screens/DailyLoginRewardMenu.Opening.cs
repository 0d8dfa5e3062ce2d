/*
 * Flies today's cell from the middle of the menu into its place in the grid, shakes the menu when
 * it lands, and fades the flying copy out. PlayFirstOpenAnim sets the start, UpdateFirstOpenAnim
 * moves the state on with the clock, and DrawFirstOpenAnim paints it above the finished grid.
 * isFading tells the flight from the fade, and isPlaying ends both.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// On the day's first opening, today's cell flies into its place.
public sealed partial class DailyLoginRewardMenu
{
    public Vector2 firstLoginAnimStartSize;
    public float firstLoginAnimScaleDuration = 0.3f, firstLoginAnimAlphaFactor = 4,
        firstLoginAnimAlphaDuration = 0.2f, firstLoginAnimEasePower = 3, firstLoginAnimIconDarkness = 0.3f;
    public bool alwaysPlayFirstLoginAnim;
    public float rectShakerRadius = 5, rectShakerPeriod = 0.1f, rectShakerScale = 0.9f;
    public int rectShakerCount = 2;
    public string bangSoundName = "WYX_bang";

    private readonly RectShaker rectShaker = new();
    private bool isPlaying, isFading;
    private float animTime, currentAlpha;
    private RectF startRect, currentRect;

    /// <summary>
    /// Valid while loginDayCnt lies between 1 and the number of cells, which PlayFirstOpenAnim
    /// checks before it starts.
    /// </summary>
    private RectF EndRect => cellDisplayDataArray[loginDayCnt - 1].TheRect;

    private void PlayFirstOpenAnim()
    {
        if (loginDayCnt < 1 || loginDayCnt > cellDisplayDataArray.Length) return;
        // Centred by the menu's size, so BuildGrid must have set the height before.
        startRect = currentRect = new((rect.Width - firstLoginAnimStartSize.X) / 2,
            (rect.Height - firstLoginAnimStartSize.Y) / 2, firstLoginAnimStartSize.X,
            firstLoginAnimStartSize.Y);
        (isPlaying, isFading, animTime, currentAlpha) = (true, false, 0, 1);
    }

    private void StopFirstOpenAnim()
    {
        isPlaying = false;
        rectShaker.Stop();
    }

    private void UpdateFirstOpenAnim()
    {
        // Stands before the test of isPlaying, so the shake can go on after the fade has ended.
        if (rectShaker.IsPlaying)
        {
            rectShaker.Update();
            Transition.ScaleAboutCenter(this, rectShaker.CurrentRect, rectShaker.CurrentScaleFactor);
        }
        // No time is counted while the menu itself fades in, so the flight is not missed.
        if (!isPlaying || MenuMgr.Instance.IsFadingIn) return;
        var passed = Stage.Current.Clock.Delta;
        animTime += passed;
        // With a duration of 0.2, a step of 0.05 takes a quarter of the alpha, so the copy is gone
        // after about four steps.
        if (isFading) isPlaying = (currentAlpha -= passed / firstLoginAnimAlphaDuration) > 0;
        else if (animTime >= firstLoginAnimScaleDuration)
        {
            (currentRect, isFading) = (EndRect, true);
            SoundMgr.Instance.PlayEffect(bangSoundName, TextureType.AUDIO);
            rectShaker.Init(rect, rectShakerRadius, rectShakerScale, rectShakerPeriod, rectShakerCount, null);
            rectShaker.Play();
        }
        else
        {
            // The power makes a slow start and a fast landing: at half the time, with power 3, an
            // eighth of the way is done.
            var way = MathF.Pow(animTime / firstLoginAnimScaleDuration, firstLoginAnimEasePower);
            var (from, to) = (startRect, EndRect);
            currentRect = new(float.Lerp(from.X, to.X, way), float.Lerp(from.Y, to.Y, way), float.Lerp(from.Width, to.Width, way), float.Lerp(from.Height, to.Height, way));
        }
    }

    /// <summary>Draws how the menu opens for the first time: it appears while it flies; in its place the icon darkens first and vanishes then.</summary>
    private void DrawFirstOpenAnim()
    {
        if (!isPlaying) return;
        // With a factor of 4 the flying cell is fully visible after a quarter of the flight.
        var ground = Color.White.WithAlpha(isFading ? currentAlpha : Math.Min(1, animTime / firstLoginAnimScaleDuration * firstLoginAnimAlphaFactor));
        Draw(past, currentRect, ground);
        var today = cellDisplayDataArray[loginDayCnt - 1];
        // A day without a gift has no icon to fly, so its number is drawn, scaled by the cell's
        // present width.
        if (data![loginDayCnt - 1].ItemId < 1)
        {
            var color = Gui.Current.Color;
            Gui.Current.Color = color * ground;
            DrawDigits(loginDayCnt, currentRect, currentRect.Width / EndRect.Width);
            Gui.Current.Color = color;
            return;
        }
        // With a darkness of 0.3 the grey goes from 1 through 0.65 at alpha 0.75 to 0.3 at 0.5. It
        // stays there while the icon's own alpha, full until then, falls to 0.
        var grey = currentAlpha > 0.5f ? 1 - 2 * (1 - currentAlpha) * (1 - firstLoginAnimIconDarkness) : firstLoginAnimIconDarkness;
        var icon = isFading ? new Color(grey, grey, grey, Math.Min(1, 2 * currentAlpha)) : ground;
        DrawIcon(today.itemImage, UtilityTools.AmplifyRectByRatio(currentRect, cellIconSize / cellBgSize), icon);
    }
}
