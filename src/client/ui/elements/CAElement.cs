namespace Highmarch.Client;

/// <summary>A layout element that must know the frame that holds it.</summary>
public abstract class CAElement
{
    /// <summary>Layouts may tell it; the order of depths is what counts.</summary>
    public int ZOrderOffset;

    public abstract void SetFrame(UIFrame frame);
}
