using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Destroys its object when its pictures have run through, or after a time.</summary>
public sealed class DestroyWhenSpriteAnimatorEnd : Component
{
    public bool IsSpriteAnimator;
    public float DelayDestroyTime;

    protected override void OnStart() => Run(Steps());

    private IEnumerator<Wait?> Steps()
    {
        if (IsSpriteAnimator) Object.Get<Flipbook>()?.Ended += _ => Object.Destroy();
        else
        {
            yield return Wait.Seconds(DelayDestroyTime);
            Object.Destroy();
        }
    }
}
