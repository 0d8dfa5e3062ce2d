using System.Numerics;

namespace Highmarch.Client;

/// <summary>
/// Brings in a pop-up with its host: first the sheet behind it dims the screen, then the pop-up zooms in. It leaves the other way round, and what is left of
/// it is too small to be waited for.
/// Each part lifts the touch block when it ends.
/// </summary>
public sealed class Transition_ZoomComponent : Transition
{
    private Transition_Fade? transitionBG;
    private Transition? transitionMenu;
    private Vector2 startPos;
    private bool hasSetTransition;

    /// <summary>A pop-up smaller than that is no more than a speck.</summary>
    private const float Speck = 0.12f;

    /// <summary>The pop-up waits until the screen is dim: nothing of it is seen yet.</summary>
    public bool IsDimming { get; private set; }

    public override void StartTrans(UIObject? curMenu, UIObject? nextMenu)
    {
        base.StartTrans(curMenu, nextMenu);
        hasSetTransition = false;
    }

    public override void SetStartPos(Vector2 position) => startPos = position;

    /// <summary>The sheet that darkens what lies below takes nobody's press when the pop-up has gone.</summary>
    public override bool IsAtRest(Vector2 point, bool isPop) =>
        hasSetTransition && (isPop ? transitionMenu?.IsFin() != false : transitionBG?.IsFin() != false && transitionMenu?.IsAtRest(point, false) != false);

    protected override bool Come(UIObject menu)
    {
        if (!hasSetTransition)
        {
            Take(menu, hosted => (m_curMenu, hosted));
            transitionBG?.FadeinUpdate();
            transitionMenu?.FadeinUpdate();
        }
        IsDimming = transitionBG?.IsFin() == false;
        if (IsDimming) transitionBG!.FadeinUpdate();
        else if (transitionMenu?.IsFin() == false) transitionMenu.FadeinUpdate();
        else return true;
        return false;
    }

    protected override void Arrive(UIObject? covered, UIObject? arrived) { }

    protected override bool Leave(UIObject menu)
    {
        if (!hasSetTransition)
        {
            Take(menu, hosted => (hosted, m_nextMenu));
            transitionBG?.FadeoutUpdate();
            transitionMenu?.FadeoutUpdate();
        }
        var isThere = transitionMenu?.IsFin() == false;
        if (isThere) transitionMenu!.FadeoutUpdate();
        if (isThere && (menu as PopMenuComponent)?.GetPopMenu()?.m_scale > Speck) return false;
        var isDim = transitionBG?.IsFin() == false;
        if (isDim) transitionBG!.FadeoutUpdate();
        return !isThere && !isDim;
    }

    protected override void Uncover(UIObject? gone, UIObject? uncovered) { }

    /// <summary>Starts the two parts: they belong to the sheet and to the hosted menu, so that both find their way back.</summary>
    private void Take(UIObject menu, Func<WYXMenu, (UIObject?, UIObject?)> menus)
    {
        hasSetTransition = true;
        var host = menu as PopMenuComponent;
        transitionBG = host?.BgMenu?.transition as Transition_Fade;
        transitionBG?.StartTrans();
        if (host?.GetPopMenu() is not { Alive: true } hosted) return;
        transitionMenu = hosted.transition;
        var (current, next) = menus(hosted);
        transitionMenu?.StartTrans(current, next);
        transitionMenu?.SetStartPos(startPos);
    }
}
