using Highmarch.Engine;

namespace Highmarch.Client;

// The item for which the screen was opened glows a few times.
public sealed partial class InventoryMenu
{
    private const double Glows = 3, GlowSeconds = 0.8;

    /// <summary>The id of the item that flashes; -1 for none.</summary>
    private int m_selectedItemId = -1;
    private double? glowsSince;

    /// <summary>How much of the row's frame is seen, from 0 to 1.</summary>
    public float FlashAlpha { get; private set; }

    public float HighlightOf(int item) => item == m_selectedItemId ? FlashAlpha : 0;

    private void StartHighlight()
    {
        if (m_selectedItemId >= 1) glowsSince = Stage.Current.Clock.Now;
    }

    private void UpdateHighlight()
    {
        if (glowsSince is not { } since) return;
        var glow = (Stage.Current.Clock.Now - since) / GlowSeconds;
        FlashAlpha = (float)Math.Pow(Math.Sin(glow * Math.PI), 2);
        if (glow >= Glows) priv_stopFlashAnim();
    }

    public void priv_stopFlashAnim() => (glowsSince, FlashAlpha) = (null, 0);
}
