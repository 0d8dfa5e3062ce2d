/*
 * Keeps the sine swinging until data.V is pi away from originV, its value at Begin.
 */
namespace Highmarch.Client;

/// <summary>Half a swing: up and back.</summary>
public sealed class FlashScreenplay : ISinScreenplay
{
    private float originV;

    public override void Begin(float s, float v, float a)
    {
        base.Begin(s, v, a);
        originV = data.V;
    }

    protected override void UpdateAcc()
    {
        if (MathF.Abs(data.V - originV) >= MathF.PI) base.UpdateAcc();
    }

    protected override void UpdateFinish()
    {
        // With data.V at 0, the next update gives sin 0: the value settles at 0.
        Rest();
        base.UpdateFinish();
    }
}
