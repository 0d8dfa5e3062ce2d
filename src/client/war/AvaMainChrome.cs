using System.Numerics;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The overlay of the alliance war.</summary>
public sealed class AvaMainChrome : WYXMenu, IOverlay
{
    public Label? waitingLabel;

    public bool isHitUI(Vector2 pos) => false;
    public void UpdateMarchScoreStats() { }
}
