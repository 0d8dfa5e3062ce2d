namespace Highmarch.Client;

/// <summary>Runs to 1 at a pace of its own.</summary>
public sealed class EnterScreenplay : ArcInScreenplay
{
    protected override void UpdateStart()
    {
        (data.V, data.A) = (10, 8);
        base.UpdateStart();
    }
}
