using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A motion that hangs beside a widget on its object. <see cref="GUIAnimationManager"/> steps it while it plays; each class
/// has a StartAnim that finds or adds the one of a widget.
/// </summary>
public abstract class IAnimation : Component
{
    protected bool isLoop { get; private set; }
    public bool isFinish { get; private set; }
    protected Action? OnFinishDel { get; private set; }

    /// <summary>Most were timed for two steps a frame, each as long as the frame: they last half as long as they are told to.</summary>
    internal virtual int StepsAFrame => 2;

    protected static float Frame => Stage.Current.Clock.Delta;

    public virtual void PlayAnim(bool isLoop, Action? endDel)
    {
        (isFinish, OnFinishDel, this.isLoop) = (false, endDel, isLoop);
        GUIAnimationManager.Instance.AddAnimByComponent(this);
    }

    /// <summary>Ends the motion. It is not destroyed when whoever waited for its end has played it again at once.</summary>
    public virtual void StopAnim(bool destroy)
    {
        OnFinish();
        if (destroy && isFinish) DestroyThis();
    }

    /// <summary>Moves on by one step; see <see cref="StepsAFrame"/>.</summary>
    public virtual void Update() { }

    /// <summary>Tells whoever waits that the motion has ended, once.</summary>
    public void OnFinish()
    {
        isFinish = true;
        GUIAnimationManager.Instance.RemoveAnimByComponent(this);
        var told = OnFinishDel;
        OnFinishDel = null;
        told?.Invoke();
    }

    public void DestroyThis() => Destroy();

    /// <summary>The widget's animation of this kind, made when there is none.</summary>
    protected static T Of<T>(UIObject obj) where T : IAnimation, new() => obj.Object.Get<T>() ?? obj.Object.Add<T>();

    protected static void Stop<T>(UIObject? obj, bool destroy) where T : IAnimation
    {
        if (obj is { Alive: true }) obj.Object.Get<T>()?.StopAnim(destroy);
    }
}
