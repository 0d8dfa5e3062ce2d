namespace Highmarch.Client;

/// <summary>Its value swings: the sine of what the speed has gathered.</summary>
public class ISinScreenplay : IScreenplay
{
    protected override void UpdateData()
    {
        data.V += data.A * Frame;
        data.S = MathF.Sin(data.V);
    }
}
