namespace Highmarch.Client;

/// <summary>A page that a tab control switches.</summary>
public abstract class TabContentUIObject : UIObject
{
    /// <summary>The page calls it to give its host another title.</summary>
    public Action<string>? OnSetTitle;

    public virtual void OnPush(object? param) { }
    public virtual void OnPop() { }
    /// <summary>Called when the page's tab was chosen.</summary>
    public virtual void OnSelect() { }
    /// <summary>Called when another tab was chosen.</summary>
    public virtual void OnInActive() { }
    /// <summary>Asked before the player turns to another tab: true keeps him on this page.</summary>
    public virtual bool RefuseTabSwitch() => false;
    public virtual void HandleNotification(string? action, object? data) { }
    public virtual bool OnBackButton() => false;
}
