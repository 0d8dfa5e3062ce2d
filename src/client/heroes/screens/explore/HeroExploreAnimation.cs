using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Numbered pictures that follow each other on a label, so many seconds each, as long as it is active.</summary>
public sealed class HeroExploreAnimation(Label refLabel, string pictures, int count, float speed, bool loop)
{
    private readonly string[] animationName = [.. Enumerable.Range(0, count).Select(number => pictures + _Global.GetString(number))];
    private float elapse;

    public bool animActive { get; set; }

    public void Update()
    {
        if (animActive) elapse += Stage.Current.Clock.Delta;
        if (!loop && elapse >= speed * count) animActive = false;
        refLabel.SetVisible(animActive);
        if (!animActive)
        {
            elapse = 0;
            return;
        }
        var name = animationName[(int)(elapse / speed) % count];
        if (refLabel.tileName != name) HeroExplore.Dress(refLabel, name);
    }
}
