using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Gives its picture an alpha that animations change.</summary>
public sealed class SpriteAlphaSetter : Component
{
    public float Alpha = 1;

    private PictureRenderer? _baseSprite;

    protected override void OnCreate() => _baseSprite = Object.Get<PictureRenderer>();

    protected override void OnFrame()
    {
        if (_baseSprite != null && _baseSprite.Color.A != Alpha) _baseSprite.Color = _baseSprite.Color.WithAlpha(Alpha);
    }
}
