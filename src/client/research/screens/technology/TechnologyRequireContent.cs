namespace Highmarch.Client;

/// <summary>A table of what something takes that is as high as its rows, up to a page of them.</summary>
public sealed class TechnologyRequireContent : RequireContent
{
    private const int Below = 15, Rest = 10;

    /// <summary>The list can only be moved when it has more rows than fit.</summary>
    public override void Update()
    {
        if (sn >= MAX_SHOW) base.Update();
    }

    /// <summary>Fits the table to its rows. With more than a page of them, the flag leaves half a row in sight, so that the player sees that there are more.</summary>
    public void resetPos(bool autoSize)
    {
        if (scroll == null || requireItem == null) return;
        var (row, shown) = (requireItem.rect.Height, sn > MAX_SHOW && !autoSize ? MAX_SHOW : sn);
        var hidden = shown > MAX_SHOW ? row * 0.5f : 0;
        shown = Math.Min(shown, MAX_SHOW);
        scroll.rect.Height = row * shown - hidden + (hidden > 0 ? Below : 0);
        rect.Height = scroll.rect.Y + row * shown + Below - hidden + (hidden > 0 ? Rest : 0);
        scroll.SetRow_Col_PerPage();
        sbg_1?.rect.Height = rect.Height - 5;
    }
}
