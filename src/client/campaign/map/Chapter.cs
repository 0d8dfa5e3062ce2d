/*
 * Moves its object by Offset on every second beat, ten steps one way and ten back, while
 * setCanMove allows it; the default Offset makes that 0.12 in all.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Lets the picture of the chapter bob that the player should visit next.</summary>
public sealed class Chapter : Component
{
    private const int MAXSTEP = 10;

    public Vector3 Offset { get; set; } = new(0, 0, 0.012f);

    private Vector3 m_starPos;
    private bool bDown = true, bMove = true, bCanMove;
    private int step;
    private float beats;

    public void setCanMove(bool can)
    {
        if (bCanMove && !can) Object.LocalPosition = m_starPos;
        bCanMove = can;
    }

    protected override void OnCreate() => m_starPos = Object.LocalPosition;

    protected override void OnFrame()
    {
        if (!bCanMove) return;
        // Fractions of a beat are kept for the next frame, and a slow frame makes up several
        // beats.
        for (beats += Stage.Current.Clock.Beat; beats >= 1; beats--)
        {
            bMove = !bMove;
            if (bMove) continue;
            Object.LocalPosition += bDown ? -Offset : Offset;
            if (++step >= MAXSTEP) (step, bDown) = (0, !bDown);
        }
    }
}
