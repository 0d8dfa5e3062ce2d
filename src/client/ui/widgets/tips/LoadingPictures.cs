using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The turning wheel of all that waits: eight pictures, ten a second.</summary>
internal sealed class LoadingPictures
{
    private const int aniFramCnt = 8;
    private const float Pause = 0.1f;

    private readonly ITexture?[] imgs = [
        .. Enumerable.Range(1, aniFramCnt).Select(i => TextureMgr.Instance.LoadTexture(FormattableString.Invariant($"load_{i}"), TextureType.LOADING))];
    private int aniIdx;
    private float frameTimeCtrl;

    public ITexture? Current => imgs[aniIdx];

    /// <summary>The picture to show now; called once a frame.</summary>
    public ITexture? Step()
    {
        frameTimeCtrl -= Stage.Current.Clock.Delta;
        if (frameTimeCtrl >= 0) return Current;
        aniIdx = (aniIdx + 1) % aniFramCnt;
        frameTimeCtrl += Pause;
        return Current;
    }
}
