using System.Numerics;

namespace Highmarch.Client;

/// <summary>Caches that move together.</summary>
public sealed class RenderCachePack
{
    private readonly List<RenderCache> m_caches = [];
    private bool m_isNeedUpdateMatrix;

    public Matrix3x2 WorldMatrix
    {
        get;
        set => (field, m_isNeedUpdateMatrix) = (value, true);
    } = Matrix3x2.Identity;

    public void Add(RenderCache rdCache) => m_caches.Add(rdCache);

    /// <summary>Draws them in order. A cache keeps its own place until the common one is set.</summary>
    public void Draw()
    {
        if (m_isNeedUpdateMatrix) m_caches.ForEach(cache => cache.VSMatrix = WorldMatrix);
        m_isNeedUpdateMatrix = false;
        m_caches.ForEach(cache => cache.Draw());
    }
}
