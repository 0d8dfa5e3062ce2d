using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The walkers of a scene: more of them the higher its level.</summary>
public sealed class CharacterAnimationManager : Component
{
    private int _level;

    [Live]
    public int level
    {
        get => _level;
        set => SetLevel(_level = value);
    }

    public void SetLevel(int level)
    {
        foreach (var walker in Object.All<CharacterAnimation>(true)) walker.Object.Active = level >= walker.level;
    }

    public void WalkKeyPoints(Action<SceneObject> callback)
    {
        foreach (var point in Object.All<CharacterKeyPoint>()) callback(point.Object);
    }
}
