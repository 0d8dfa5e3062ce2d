namespace Highmarch.Engine;

/// <summary>A picture that stays the same until it is changed.</summary>
public sealed class Sprite : PictureRenderer
{
    /// <summary>The picture to be shown; without it that of the material shows.</summary>
    public ITexture? Picture { get; set; }

    public override ITexture? Shown => Picture ?? Material?.Picture;
}
