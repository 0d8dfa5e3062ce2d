using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A copy of something that the pointer carries through the forge. It flies to where it is used, or back, and is gone then.</summary>
public sealed class Carried(UIObject thing, RectF from)
{
    private const float Speed = 1.8f, Slowing = -1.35f;

    private LineGUIAnimation? flight;

    public UIObject Thing => thing;
    public bool IsFlying => flight != null;

    /// <summary>Its lower edge is at the pointer, so that a finger doesn't hide it.</summary>
    public void Follow()
    {
        if (IsFlying) return;
        var at = _Global.TransCoordFromScrren(Stage.Current.Input.Pointer);
        thing.SetRect(thing.rect with { X = at.X - thing.rect.Width / 2, Y = at.Y - thing.rect.Height });
    }

    public void FlyTo(RectF to, Action then)
    {
        flight?.Enable = false;
        flight = GUIAnimationManager.Instance.CreateLineAnimation(() =>
        {
            Drop();
            then();
        }, thing, thing.rect, to, 0, Speed, Slowing);
    }

    /// <summary>To where it was taken from.</summary>
    public void FlyBack(Action then) => FlyTo(from, then);

    public void Drop()
    {
        flight?.Enable = false;
        thing.OnClear();
        thing.OnPopOver();
        UIObject.TryDestroy(thing);
    }
}
