using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Tells in which direction a finger wiped over the screen. Its owner asks it once a frame.</summary>
public sealed class Toucher
{
    private Action? onMoveLeft, onMoveRight, onMoveUp, onMoveDown;
    private float minMoveDistance = 10;
    private Vector2 posTouchBegin, posTouchEnd;
    private bool hasBegun;

    /// <summary>Down and up are meant for what lies under the finger: a wipe upwards moves down in it.</summary>
    public void Init(Action? onMoveLeft, Action? onMoveRight, Action? onMoveUp, Action? onMoveDown, float minMoveDistance)
    {
        (this.onMoveLeft, this.onMoveRight, this.onMoveUp, this.onMoveDown) = (onMoveLeft, onMoveRight, onMoveUp, onMoveDown);
        this.minMoveDistance = minMoveDistance;
    }

    public void Update()
    {
        var input = Stage.Current.Input;
        if (input.Down()) (posTouchBegin, hasBegun) = (input.Pointer, true);
        // A press that began before its owner was there is none of its wipes.
        if (!input.Up() || !hasBegun) return;
        (posTouchEnd, hasBegun) = (input.Pointer, false);
        var way = posTouchEnd - posTouchBegin;
        if (Math.Abs(way.Y) >= minMoveDistance) (way.Y > 0 ? onMoveDown : onMoveUp)?.Invoke();
        if (Math.Abs(way.X) >= minMoveDistance) (way.X > 0 ? onMoveRight : onMoveLeft)?.Invoke();
    }
}
