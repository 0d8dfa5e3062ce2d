namespace Highmarch.Client;

/// <summary>Draws back a little, then runs to 1, at a pace of its own.</summary>
public sealed class DisappearScreenplay : ArcInScreenplay
{
    protected override void UpdateStart()
    {
        (data.V, data.A) = (-5, 30);
        base.UpdateStart();
    }
}
