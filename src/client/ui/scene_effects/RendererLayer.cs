using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Puts the picture of its object into a layer: higher ones cover lower ones.</summary>
public sealed class RendererLayer : Component
{
    public int layer;

    private Renderer? _renderer;

    protected override void OnStart() => Refresh();

    public void Refresh()
    {
        _renderer = Object.Get<Renderer>();
        _renderer?.Order = layer;
    }

    public void Refresh(int layer)
    {
        this.layer = layer;
        Refresh();
    }
}
