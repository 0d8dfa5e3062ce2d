namespace Highmarch.Client;

/// <summary>Goes on faster and faster until somebody stops it.</summary>
public sealed class LastingScreenplay : ArcInScreenplay
{
    protected override void UpdateStart()
    {
        (data.V, data.A) = (1600, 100);
        base.UpdateStart();
    }

    protected override void UpdateAcc() { }
}
