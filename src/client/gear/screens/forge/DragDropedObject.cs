using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A copy of something that the pointer carries through the forge. It flies to where it is used, or back, and is gone then.</summary>
public sealed class DragDropedObject(UIObject dragedItem, RectF beginRect)
{
    private const float Speed = 1.8f, Slowing = -1.35f;

    private LineGUIAnimation? flight;

    public UIObject dragedItem { get; } = dragedItem;
    public bool IsFlying => flight != null;

    /// <summary>Moves the dragged thing with the pointer, which stays at its lower edge, so that a finger doesn't hide it.</summary>
    public void Follow()
    {
        if (IsFlying) return;
        var at = _Global.TransCoordFromScrren(Stage.Current.Input.Pointer);
        dragedItem.SetRect(dragedItem.rect with { X = at.X - dragedItem.rect.Width / 2, Y = at.Y - dragedItem.rect.Height });
    }

    public void FlyTo(RectF to, Action then)
    {
        flight?.Enable = false;
        flight = GUIAnimationManager.Instance.CreateLineAnimation(() =>
        {
            Drop();
            then();
        }, dragedItem, dragedItem.rect, to, 0, Speed, Slowing);
    }

    /// <summary>Lets the thing fly back to where it was taken from.</summary>
    public void FlyBack(Action then) => FlyTo(beginRect, then);

    public void Drop()
    {
        flight?.Enable = false;
        dragedItem.OnClear();
        dragedItem.OnPopOver();
        UIObject.TryDestroy(dragedItem);
    }
}
