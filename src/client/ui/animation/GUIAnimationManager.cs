using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Drives the motions of widgets, once a frame, whatever screen is on top.</summary>
public sealed class GUIAnimationManager
{
    private readonly List<IGUIAnimation> animations = [], readyToDelete = [];
    private readonly List<IAnimation> animsByComponent = [], tmpRemoveList = [];

    public static GUIAnimationManager Instance => Stage.Current.One<GUIAnimationManager>();

    /// <summary>Makes a motion from one rectangle to another. It stands still until it has a screenplay and is started.</summary>
    public LineGUIAnimation CreateLineAnimation(Action? OnFinish, RectF from, RectF to, UIObject uiobject)
    {
        var made = new LineGUIAnimation { Told = OnFinish, OnFinish = Finish, From = from, To = to, TheObject = uiobject };
        made.Init();
        Add(made);
        return made;
    }

    /// <summary>Makes an animation along a line, which runs at once.</summary>
    public LineGUIAnimation CreateLineAnimation(Action? OnFinish, UIObject uiobject, RectF from, RectF to, float s, float v, float a)
    {
        var made = CreateLineAnimation(OnFinish, from, to, uiobject);
        made.SetDefault(true);
        Start(made, s, v, a);
        return made;
    }

    /// <summary>Makes a fade. It keeps the widget fully visible until it is given other values, and stands still until it has a screenplay and is started.</summary>
    public FadeGUIAnimation CreateFadeAnimation(Action? OnFinish, UIObject uiobject)
    {
        var made = new FadeGUIAnimation { Told = OnFinish, OnFinish = Finish, TheObject = uiobject };
        made.Init();
        Add(made);
        return made;
    }

    public void Start(IGUIAnimation animation, float s, float v, float a)
    {
        animation.Enable = true;
        readyToDelete.RemoveAll(it => it == animation);
        Add(animation);
        animation.Start(s, v, a);
    }

    public void Add(IGUIAnimation? animation)
    {
        if (animation != null && !animations.Contains(animation)) animations.Add(animation);
    }

    /// <summary>Drops the animation at the end of the next update.</summary>
    public void Remove(IGUIAnimation animation)
    {
        if (animations.Contains(animation)) readyToDelete.Add(animation);
    }

    public void AddAnimByComponent(IAnimation anim)
    {
        tmpRemoveList.RemoveAll(it => it == anim);
        if (!animsByComponent.Contains(anim)) animsByComponent.Add(anim);
    }

    public void RemoveAnimByComponent(IAnimation anim) => tmpRemoveList.Add(anim);

    public void Update()
    {
        for (var i = 0; i < animations.Count; i++)
            try
            {
                animations[i].Update();
            }
            catch (Exception e)
            {
                // It would fail again in each frame, and take the others with it.
                readyToDelete.Add(animations[i]);
                Stage.Current.Report(e);
            }
        foreach (var gone in readyToDelete) animations.Remove(gone);
        readyToDelete.Clear();
        animations.RemoveAll(static a => a.IsOrphan);
        for (var i = 0; i < animsByComponent.Count; i++) Step(animsByComponent[i]);
        foreach (var gone in tmpRemoveList) animsByComponent.Remove(gone);
        tmpRemoveList.Clear();
        animsByComponent.RemoveAll(static a => !a.Alive);
    }

    private void Step(IAnimation anim)
    {
        try
        {
            for (var n = anim.StepsAFrame; n > 0 && anim is { Alive: true, isFinish: false }; n--) anim.Update();
        }
        catch (Exception e)
        {
            RemoveAnimByComponent(anim);
            Stage.Current.Report(e);
        }
    }

    private void Finish(IGUIAnimation animation)
    {
        // Removed first, for its owner may start it again when it is told.
        Remove(animation);
        animation.Enable = false;
        animation.Told?.Invoke();
    }
}
