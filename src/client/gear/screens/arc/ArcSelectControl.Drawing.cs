/*
 * Lays out the fan of choices, draws it and turns touches into a choice. Place works out where
 * everything lies when the fan is open, and Zoom scales those rects about basePoint for each stage
 * of the movement. Draw notes the touch position and reads input only while the fan stands still:
 * a press on MainLabel starts a movement with Begin, Point marks what lies under the finger, and
 * Release reports it. Place has to run before the first Zoom, which reads destinations by the
 * index of ItemLabels.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// Where the choices lie, and how the player picks one.
public sealed partial class ArcSelectControl
{
    private const float Distance = 2 / 3f;

    private RectF[] destinations = [];
    private RectF backgroundDestination;
    private Vector2 basePoint;
    private float radius;

    /// <summary>Each choice's place in the open fan.</summary>
    public IReadOnlyList<RectF> Destinations => destinations;

    private void Place()
    {
        // The height alone sets the size, so rect.Height must be final before Init; the width
        // follows from it when there is a main image.
        radius = rect.Height;
        // Angles count from the right and upwards, so a RightArc spans 0 to 90 degrees and a
        // LeftArc 90 to 180.
        var (from, to) = displayType switch { DisplayType.LeftArc => (MathF.PI / 2, MathF.PI), DisplayType.RightArc => (0, MathF.PI / 2), _ => (0, MathF.PI) };
        var middle = displayType == DisplayType.RightArc ? 0 : radius;
        basePoint = new(middle, radius);
        var high = radius * MainRadiusRate;
        if (MainImageName != "")
        {
            MainLabel.rect = new(middle - high, radius - high, 2 * high, high);
            rect.Width = displayType == DisplayType.SemiCircle ? 2 * radius : radius;
        }
        if (displayType == DisplayType.SemiCircle) CurrentItem.rect = new(radius - high / 4, radius - high / 2, high / 2, high / 2);
        // Each choice stands in the middle of its slice: two in a RightArc get 45 degrees each and
        // stand at 22.5 and 67.5. Max keeps the divisor above zero when there are no labels.
        var step = (to - from) / Math.Max(1, ItemLabels.Length);
        destinations = [.. Enumerable.Range(0, ItemLabels.Length).Select(at =>
        {
            var (sin, cos) = MathF.SinCos(from + step * at + step / 2);
            // With a radius of 300 and the default rates, the centre lies 200 out and the choice
            // is 60 wide. The sine is subtracted because y grows downwards.
            return _Global.CalculateLeftTopFromCenter(middle + radius * Distance * cos, radius - radius * Distance * sin, radius * ItemRadiusRate, radius * ItemRadiusRate);
        })];
        backgroundDestination = new(0, 0, displayType == DisplayType.SemiCircle ? 2 * radius : radius, radius);
        if (Background == null) return;
        Background.Init();
        if (BackgroundImageName != "") Background.setBackground(BackgroundImageName, TextureType.GEAR);
    }

    /// <summary>From 0, all in the middle and of no size, to 1.</summary>
    private void Zoom(float part)
    {
        for (var at = 0; at < ItemLabels.Length; at++) ItemLabels[at].rect = Towards(destinations[at]);
        Background?.rect = Towards(backgroundDestination);

        RectF Towards(RectF to) => new(basePoint.X + (to.X - basePoint.X) * part, basePoint.Y + (to.Y - basePoint.Y) * part, to.Width * part, to.Height * part);
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        // Taken inside the group and before mActivated is called, so that GetAbsoluteRect already
        // answers for this pass.
        mAbsoluteVector = gui.ToCanvas(mState == State.FoldStill ? MainLabel.rect.Position : Vector2.Zero);
        mActivated?.Invoke(this);
        if (mState is State.FoldStill or State.ExpandStill) ReadInput();
        if (mState != State.FoldStill)
        {
            Background?.Draw();
            foreach (var label in ItemLabels) label.Draw();
        }
        MainLabel.Draw();
        CurrentItem.Draw();
        gui.EndGroup();
    }

    /// <summary>Each finger's step counts once, however many passes a frame has.</summary>
    private long readIn = -1;

    private void ReadInput()
    {
        var stage = Stage.Current;
        // Two or more fingers give no result from Finger and are ignored. The frame counts as read
        // only once a finger was found.
        if (DisableInput || readIn == stage.Clock.Frame || Finger(stage.Input) is not var (place, phase)) return;
        readIn = stage.Clock.Frame;
        var at = _Global.TransCoordFromScrren(place);
        switch (phase)
        {
            case TouchPhase.Began:
                if (_Global.ToAbsoluteRect(MainLabel.rect).Contains(at))
                {
                    // Stays set through the movement, while no input is read: a finger lifted
                    // meanwhile leaves the fan open, and the next release picks.
                    mIsOK = true;
                    Begin(mState == State.FoldStill ? State.Expand : State.Fold);
                }
                Point(at);
                break;
            case TouchPhase.Moved: Point(at); break;
            case TouchPhase.Ended or TouchPhase.Canceled: Release(); break;
        }
    }

    /// <summary>The one finger, or the mouse while its button is down.</summary>
    private static (Vector2 At, TouchPhase Phase)? Finger(Input input) => input.Touches switch
    {
        [var touch] => (touch.At, touch.Phase),
        [] when input.Down() => (input.Pointer, TouchPhase.Began),
        [] when input.Up() => (input.Pointer, TouchPhase.Ended),
        [] when input.Held() => (input.Pointer, TouchPhase.Moved),
        _ => null,
    };

    /// <summary>
    /// Collapsed choices have no width and can't be hit. When nothing is hit the earlier mark
    /// stays, so letting go beside the fan reports the last choice touched.
    /// </summary>
    private void Point(Vector2 at)
    {
        for (var item = 0; item < ItemLabels.Length; item++)
            if (ItemLabels[item].rect.Width > 1 && _Global.ToAbsoluteRect(ItemLabels[item].rect).Contains(at)) SetCurrentItem(item);
    }

    private void Release()
    {
        if (!mIsOK) return;
        if (Has(curentIndex)) OnTouchEnd?.Invoke(curentIndex);
        mIsOK = false;
        if (mState == State.ExpandStill) Begin(State.Fold);
    }
}
