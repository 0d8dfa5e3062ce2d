namespace Highmarch.Engine;

/// <summary>A picture that stays the same until it is changed.</summary>
public sealed class Sprite : PictureRenderer
{
    /// <summary>Comes before the material's picture.</summary>
    public ITexture? Picture { get; set; }

    public override ITexture? Shown => Picture ?? Material?.Picture;
}
