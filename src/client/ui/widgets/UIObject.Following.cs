using Highmarch.Engine;

namespace Highmarch.Client;

// How a page or row follows what changes by itself while it is open: the time that is left, the stores, who is still there.
public partial class UIObject
{
    private long looked = -1;
    private object?[] shown = [];

    /// <summary>Shows what only the time changes. Called before the widget is first seen, and then once in each second.</summary>
    protected virtual void OnSecond() { }

    /// <summary>All that it tells and that may become different while it is open. Read once in each second; after a change comes <see cref="ShowNow"/>.</summary>
    protected virtual object?[] Now => [];

    /// <summary>Shows it as it would be if it were opened now. What the player has written, chosen and scrolled stays.</summary>
    protected virtual void ShowNow() { }

    /// <summary>Whether <see cref="ShowNow"/> runs.</summary>
    protected bool IsFollowing { get; private set; }

    /// <summary>It was opened, or got another thing to show: what changes from here on is followed.</summary>
    public void JustShown() => (looked, shown) = (IsFollowing ? looked : -1, Now);

    /// <summary>Draws it as it is now. Menus, their pages, lists and containers draw what stands in them so.</summary>
    public void DrawNow()
    {
        KeepUp();
        Draw();
    }

    /// <summary>A part that its screen draws by name begins its own <see cref="Draw"/> with this.</summary>
    protected void KeepUp()
    {
        if (looked == GameMain.unixtime || !visible || !IsPaint()) return;
        looked = GameMain.unixtime;
        var now = Now;
        if (!now.AsSpan().SequenceEqual(shown))
        {
            (shown, IsFollowing) = (now, true);
            try
            {
                ShowNow();
            }
            finally
            {
                IsFollowing = false;
            }
        }
        OnSecond();
    }
}
