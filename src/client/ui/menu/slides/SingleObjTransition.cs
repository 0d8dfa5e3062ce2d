namespace Highmarch.Client;

/// <summary>Slides one view in from the right edge, or out to it. Its owner steps it once a frame.</summary>
public sealed class SingleObjTransition
{
    private const int OutX = 640, Usual = 180;

    private UIObject? currUIObj;
    private int fadeinSpeed = 90;
    private bool isPush = true;
    private Action? endDelegate;

    /// <summary>How many units the page moves in a step. Each beginning sets it back.</summary>
    public int Speed { set => fadeinSpeed = value; }

    public void BeginPush(UIObject obj, object? param, Action? endDel)
    {
        Begin(obj, true, OutX, endDel);
        (obj as SubMenu)?.OnPush(param);
    }

    public void BeginPop(UIObject obj, Action? endDel)
    {
        Begin(obj, false, 0, endDel);
        (obj as SubMenu)?.OnPop();
    }

    /// <summary>Whether the page has passed its end, not just met it.</summary>
    public bool IsReach() => currUIObj != null && (isPush ? currUIObj.rect.X < 0 : currUIObj.rect.X > OutX);

    public void Update()
    {
        if (currUIObj is not { Alive: true } moving)
        {
            currUIObj = null;
            return;
        }
        if (!IsReach())
        {
            moving.rect.X += isPush ? -fadeinSpeed : fadeinSpeed;
            return;
        }
        moving.rect.X = isPush ? 0 : OutX;
        currUIObj = null;
        endDelegate?.Invoke();
    }

    private void Begin(UIObject obj, bool push, float from, Action? endDel)
    {
        (currUIObj, isPush, fadeinSpeed, endDelegate) = (obj, push, Usual, endDel);
        obj.SetVisible(true);
        obj.rect.X = from;
    }
}
