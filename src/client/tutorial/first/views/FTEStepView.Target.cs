using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The thing to tap belongs to the game, so button, light and hand go where it is.
public partial class FTEStepView
{
    private const float Least = 10, Patience = 3, House = 60;

    private float missedFor;

    /// <summary>
    /// The record's numbers fit no screen for sure: they serve while the widget that the step presses, or the object of the scene, can't be found.
    /// </summary>
    private void Aim(ElementVO? record, List<HandView> hands)
    {
        if (actionButton is not FTEActionButton button || record == null || button == npcNextButton) return;
        var placed = StepPlaces.Of(stepVO.curStep);
        button.Covered = placed ?? FTERectLoader.WidgetOf(record.rawData?["rect"]);
        button.RectGen ??= placed != null ? Widget(placed, record.rect) : FTERectLoader.Following(record.rawData?["rect"]);
        if (button.RectGen is not { } place) return;
        if (light is { RectGen: null } && stepVO.uiElements.First(it => it.type == FTEConstant.ElementType.ET_Light).group == "next") light.Follow(place);
        foreach (var hand in hands)
        {
            var size = hand.rect.Size;
            var own = hand.RectGen ?? (() => FTERectLoader.Dock(place(), Side(hand.pos), size.X, size.Y));
            hand.RectGen = () =>
            {
                var beside = own();
                if (beside.X + beside.Width / 2 < Gui.Current.Sides.Whole.Right) return beside;
                hand.Point(HandView.Up);     // there is no room beside a button at the edge
                return FTERectLoader.Dock(place(), FTERectLoader.DockBelow, beside.Height, beside.Width);
            };
        }
    }

    private void LeavePlotFree()
    {
        if (StepPlaces.PlotSeenIn(stepVO.curStep) is { } slot) npcView?.EndAbove(PlaceOfPlot(slot).Y - House);
    }

    private static Vector2 PlaceOfPlot(int slot)
    {
        var (screen, at) = (Stage.Current.Screen, GameMain.Instance.getSlotScreenPos(slot));
        return new(at.X / screen.X * 640, (screen.Y - at.Y) / screen.Y * 960);
    }

    private static Func<RectF> Widget(string path, RectF none) => () => ScreenPath.Place(path) ?? none;

    /// <summary>A hand stands on the side from which it points.</summary>
    private static int Side(int pos) => pos switch
    {
        HandView.Up => FTERectLoader.DockBelow,
        HandView.Left => FTERectLoader.DockRight,
        HandView.Down => FTERectLoader.DockAbove,
        _ => FTERectLoader.DockLeft,
    };

    /// <summary>Whether there is something to tap that nobody could hit: then a tap anywhere does it, after a while.</summary>
    private bool HasLostTarget()
    {
        var lost = actionButton is { visible: true, rect: { Width: < Least } or { Height: < Least } };
        missedFor = lost ? missedFor + Stage.Current.Clock.Delta : 0;
        return missedFor > Patience;
    }

    /// <summary>On a wide screen the next move stands where the building's plot is.</summary>
    private void focusCameraRect()
    {
        if (stepVO.focusCamera && FTEMgr.isPAD)
        {
            var at = PlaceOfPlot(stepVO.focusSlotId);
            foreach (var element in nextGroupList) element.focusCamera(at.X, at.Y);
        }
        if (light != null && actionButton != null) light.aroundRect(actionButton.rect, (actionButton as FTEActionButton)?.RectGen);
    }
}
