using Highmarch.Engine;
using System.Numerics;

namespace Highmarch.Client;

/// <summary>The overlay of the alliance war.</summary>
public sealed class AvaMainChrome : WYXMenu, IOverlay
{
    public Label? waitingLabel;

    public bool isHitUI(Vector2 pos) => false;
}

/// <summary>The war of the alliances.</summary>
public sealed class AvaManager
{
    public AvaSeed Seed { get; } = new();
    public void ReceiveSocketMsg(byte[]? bytes) { }
    public void Init() { }
    public void Update() { }
    public void ClearAll() { }
}

/// <summary>The player's state in the war.</summary>
public sealed class AvaSeed
{
    /// <summary>Enters the war's map.</summary>
    public void RequestAvaSeed() { }
}
