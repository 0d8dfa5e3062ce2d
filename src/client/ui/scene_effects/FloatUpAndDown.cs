using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Lets its object bob.</summary>
public sealed class FloatUpAndDown : Component
{
    private const int MAXSTEP = 10;

    /// <summary>How far one step up leads. The object first goes down by as many steps.</summary>
    public Vector3 Offset = new(0, 0.01f, 0);

    private bool bCanMove = true, bDown = true;
    /// <summary>How many steps of the present direction are done.</summary>
    private float step;

    public void setCanMove(bool can) => bCanMove = can;

    /// <summary>A step takes two frames of the game's thirty a second; it glides through them.</summary>
    protected override void OnFrame()
    {
        if (!bCanMove) return;
        for (var left = Stage.Current.Clock.Beat / 2; left > 0;)
        {
            var part = Math.Min(left, MAXSTEP - step);
            Object.LocalPosition += (bDown ? -part : part) * Offset;
            step += part;
            left -= part;
            if (step < MAXSTEP) continue;
            (step, bDown) = (0, !bDown);
        }
    }
}
