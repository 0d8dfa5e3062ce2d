/*
 * Moves a menu along the Y axis only, through the points of Way. SetStartPos puts it above and
 * selects the first target; Come then advances curIndex until the points run out. Leave is a plain
 * run upwards that uses neither Way nor curIndex.
 */
using System.Numerics;

namespace Highmarch.Client;

/// <summary>Drops from above and bounces once. Whoever uncovers a menu with it enables that menu.</summary>
public sealed class Transition_Down : Transition
{
    private const float Above = -960, Fall = 2400;
    /// <summary>
    /// Each entry is a target and the signed speed towards it; entry 0 is only the start, so
    /// curIndex begins at 1.
    /// </summary>
    private static readonly (float Y, float Speed)[] Way = [(Above, 0), (100, Fall), (-50, -Fall / 2), (0, Fall)];

    private int curIndex;

    public override void SetStartPos(Vector2 position)
    {
        m_nextMenu?.rect.Y = Above;
        curIndex = 1;
    }

    protected override bool Come(UIObject menu)
    {
        var (y, speed) = Way[curIndex];
        var step = speed * TimeStep;
        // A step that would reach or pass the target lands on it instead, so overshoot never
        // builds up.
        if (Math.Abs(menu.rect.Y - y) > Math.Abs(step)) menu.rect.Y += step;
        else
        {
            menu.rect.Y = y;
            curIndex++;
        }
        return curIndex == Way.Length;
    }

    protected override bool Leave(UIObject menu) => (menu.rect.Y -= Fall * TimeStep) < Above;

    protected override void Arrive(UIObject? covered, UIObject? arrived)
    {
        if (arrived == null) return;
        // Way ends at 0, so the menu's own Y is put back here.
        arrived.rect.Y = rectNextMenu.Y;
        arrived.SetDisabled(false);
        (arrived as WYXMenu)?.OnFadeinEnd();
    }

    protected override void Uncover(UIObject? gone, UIObject? uncovered) => base.Uncover(gone, null);
}
