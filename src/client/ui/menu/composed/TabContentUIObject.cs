namespace Highmarch.Client;

/// <summary>A page that a tab control switches.</summary>
public abstract class TabContentUIObject : UIObject
{
    /// <summary>The page calls it to give its host another title.</summary>
    public Action<string>? OnSetTitle;

    public virtual void OnPush(object? param) { }
    public virtual void OnPop() { }
    /// <summary>Its tab was chosen.</summary>
    public virtual void OnSelect() { }
    /// <summary>Another tab was chosen.</summary>
    public virtual void OnInActive() { }
    /// <summary>True keeps the current tab.</summary>
    public virtual bool RefuseTabSwitch() => false;
    public virtual void HandleNotification(string? action, object? data) { }
    public virtual bool OnBackButton() => false;
}
