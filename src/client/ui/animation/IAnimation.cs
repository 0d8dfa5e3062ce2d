using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A motion that hangs on a widget's object; <see cref="GUIAnimationManager"/> drives it.</summary>
public class IAnimation : Component
{
    public bool isLoop, isFinish;
    protected Action? OnFinishDel { get; set; }

    public virtual void PlayAnim(bool isLoop, Action? endDel)
    {
        (isFinish, OnFinishDel, this.isLoop) = (false, endDel, isLoop);
        GUIAnimationManager.Instance.AddAnimByComponent(this);
    }

    public virtual void StopAnim(bool destroy)
    {
        OnFinish();
        if (destroy) DestroyThis();
    }

    public virtual void Update() { }

    public void OnFinish()
    {
        isFinish = true;
        OnFinishDel?.Invoke();
        GUIAnimationManager.Instance.RemoveAnimByComponent(this);
    }

    public void DestroyThis() => Enabled = false;
}
