/*
 * Mixes From and To by the screenplay's S at each update. Init sets both to 1, so set them after
 * it.
 */
namespace Highmarch.Client;

/// <summary>Takes a widget from one alpha to another.</summary>
public sealed class FadeGUIAnimation : IGUIAnimation
{
    public float From { get; set; }
    public float To { get; set; }

    public override void Init()
    {
        TheObject?.alphaEnable = true;
        From = To = 1;
    }

    public override void SetDefault(bool isDefault)
    {
        base.SetDefault(isDefault);
        if (!isDefault) return;
        Screenplay = new ArcOutScreenplay();
        TheObject?.alphaEnable = true;
    }

    /// <summary>
    /// From 1 to 0, an S of 0.25 gives alpha 0.75.
    /// </summary>
    public override void OnUpdate() => TheObject!.alpha = From + (To - From) * Screenplay!.data.S;
}
