namespace Highmarch.Client;

/// <summary>A lever that is pulled down: the value "a", above 4.5, tells how hard. Its way is the same for all.</summary>
public sealed class LeverScreenplay : IScreenplay
{
    private double mA, mT, mV;

    public override void SetValue(string name, object? o)
    {
        base.SetValue(name, o);
        if (name == "a") mA = _Global.DOULBE64(o);
        mA = mA * 100 - 450;
        mT = Math.Sqrt(268 / mA);
        mV = mT * mA;
    }

    protected override void UpdateStart()
    {
        (data.V, data.A) = (0, (float)(-2 * mA));
        base.UpdateStart();
    }

    protected override void UpdateDes()
    {
        if (!(data.V <= -5 * mV)) return;
        Rest();
        base.UpdateDes();
    }
}
