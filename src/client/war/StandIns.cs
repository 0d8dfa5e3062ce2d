using System.Numerics;

namespace Highmarch.Client;

/// <summary>The overlay of the alliance war.</summary>
public sealed class AvaMainChrome : WYXMenu, IOverlay
{
    public Label? waitingLabel;

    public bool isHitUI(Vector2 pos) => false;
}
