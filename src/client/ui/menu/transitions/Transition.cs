using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Moves one menu in or out; this one slides it up from the bottom edge and hides what it covers. Whoever runs it calls
/// <see cref="StartTrans"/>, <see cref="SetStartPos"/>, then a step in each fixed step until <see cref="IsFin"/>.
/// The object that pushed a menu also pops it, and carries its speed over.
/// </summary>
public class Transition
{
    /// <summary>The menu that is covered, or leaves.</summary>
    protected UIObject? m_curMenu;
    /// <summary>The menu that comes in, or is uncovered.</summary>
    protected UIObject? m_nextMenu;
    protected RectF rectCurMenu, rectNextMenu;
    public int fadeinSpeed = 90;
    /// <summary>Units from its place at which a menu looks as if it stood there.</summary>
    private const float Near = 48;
    protected int offSet;
    protected bool m_bFin;
    protected float speed;

    public bool IsFin() => m_bFin;

    /// <summary>The next menu that slides out leaves at once.</summary>
    public static void SetMonsterMenuBool() => isMonsterMenu = true;

    private static bool isMonsterMenu
    {
        get => Stage.Current.Has<Shared>() is { isMonsterMenu: true };
        set => Stage.Current.One<Shared>().isMonsterMenu = value;
    }

    public virtual void StartTrans(UIObject? curMenu, UIObject? nextMenu)
    {
        (m_curMenu, m_nextMenu) = (curMenu, nextMenu);
        (rectCurMenu, rectNextMenu) = (curMenu?.rect ?? default, nextMenu?.rect ?? default);
        offSet = 960;
        m_bFin = false;
        Block(true);
    }

    public virtual void SetStartPos(Vector2 position) { }

    /// <summary>At a point of the canvas nothing moves any more that a player would notice.</summary>
    public virtual bool IsAtRest(Vector2 point, bool isPop) =>
        m_nextMenu is not { Alive: true } next
            || Vector2.Distance(next.rect.Position, rectNextMenu.Position) <= Near && !(isPop && m_curMenu is { Alive: true } leaving && leaving.rect.Contains(point));

    /// <summary>Makes one step while a menu comes in. Steps after the end change nothing; a menu that was destroyed on its way has arrived.</summary>
    public virtual void FadeinUpdate()
    {
        if (!m_bFin && (m_nextMenu is not { Alive: true } next || Come(next))) EndPush();
    }

    /// <summary>Makes one step while a menu leaves.</summary>
    public virtual void FadeoutUpdate()
    {
        if (!m_bFin && (m_curMenu is not { Alive: true } leaving || Leave(leaving))) EndPop();
    }

    /// <summary>Moves the new menu by a step; true when it is in its place.</summary>
    protected virtual bool Come(UIObject menu) => SlideUp(menu, ref speed, 0.075f);

    /// <summary>Moves the leaving menu by a step; true when it is gone.</summary>
    protected virtual bool Leave(UIObject menu)
    {
        if (!isMonsterMenu) return SlideDown(menu, ref speed, 0.075f);
        isMonsterMenu = false;
        return true;
    }

    /// <summary>What a finished push does with the new menu and the one that it covers.</summary>
    protected virtual void Arrive(UIObject? covered, UIObject? arrived)
    {
        arrived?.rect.Y = rectNextMenu.Y;
        covered?.SetVisible(false);
    }

    /// <summary>What a finished pop does: the menu that left goes back to its place unseen.</summary>
    protected virtual void Uncover(UIObject? gone, UIObject? uncovered)
    {
        if (gone != null)
        {
            gone.setXY(rectCurMenu.X, rectCurMenu.Y);
            gone.SetVisible(false);
        }
        uncovered?.SetDisabled(false);
    }

    protected virtual void Block(bool on) => GameMain.Instance.TouchForbidden = on;

    protected bool SlideUp(UIObject menu, ref float velocity, float time)
    {
        offSet = (int)Damp(offSet, 0, ref velocity, time);
        menu.rect.Y = offSet;
        return offSet < rectNextMenu.Y + 2;
    }

    protected bool SlideDown(UIObject menu, ref float velocity, float time)
    {
        offSet = (int)Damp(offSet, -2, ref velocity, time);
        menu.rect.Y = rectCurMenu.Y + (960 - offSet);
        return menu.rect.Y > 958;
    }

    /// <summary>What opens a menu may have taken long: its way begins all the same.</summary>
    protected static float TimeStep => Math.Min(Stage.Current.Clock.Delta, Clock.FixedStep);

    /// <summary>What an amount "a step" is multiplied by.</summary>
    protected static float Stride => Stage.Current.Clock.Stride;

    protected static float Damp(float value, float goal, ref float velocity, float time)
    {
        var smooth = new Smooth { Value = value, Speed = velocity };
        smooth.Step(goal, time, TimeStep);
        velocity = smooth.Speed;
        return smooth.Value;
    }

    /// <summary>Draws a menu at a scale about the middle of its place, although menus scale about the screen's corner.</summary>
    internal static void ScaleAboutCenter(UIObject menu, RectF place, float scale)
    {
        (menu as WYXMenu)?.SetScale(scale);
        menu.rect.X = (place.X + (1 - scale) * place.Width / 2) / scale;
        menu.rect.Y = (place.Y + (1 - scale) * place.Height / 2) / scale;
    }

    /// <summary>A menu that shrank or faded on its way out comes whole the next time, whatever brings it.</summary>
    protected static void MakeWhole(UIObject? menu, Color color)
    {
        (menu as WYXMenu)?.SetScale(1);
        menu?.SetColor(color);
    }

    protected void EndPush()
    {
        var (covered, arrived) = Finish();
        Arrive(covered, arrived);
    }

    protected void EndPop()
    {
        var (gone, uncovered) = Finish();
        Uncover(gone, uncovered);
    }

    private (UIObject?, UIObject?) Finish()
    {
        var left = (m_curMenu is { Alive: true } ? m_curMenu : null, m_nextMenu is { Alive: true } ? m_nextMenu : null);
        (m_curMenu, m_nextMenu, m_bFin) = (null, null, true);
        Block(false);
        return left;
    }

    private sealed class Shared
    {
        public bool isMonsterMenu;
    }
}
