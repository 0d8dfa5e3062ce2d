using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The walkers of a scene: more of them the higher its level.</summary>
public sealed class CharacterAnimationManager : Component
{
    /// <summary>A bird's way over the scene and its pace, for who lets one fly.</summary>
    public Vector3 birdBegin, birdEnd;
    public float speed = 1;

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

    /// <summary>How many seconds the bird needs for its way.</summary>
    public float birdDuration() => Vector3.Distance(birdBegin, birdEnd) / Math.Max(0.01f, speed);
}
