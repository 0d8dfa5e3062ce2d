namespace Highmarch.Client;

/// <summary>Trembles about 0, less and less, until it is told to "stop".</summary>
public sealed class ArcTrembleScreenplay : IScreenplay
{
    private Random mRandom = new();
    private bool mIsStop;
    private float mMax;

    public override void SetValue(string name, object? o) => mIsStop |= name == "stop";

    protected override void UpdateStart()
    {
        mRandom = new();
        (mIsStop, mMax, data.S, data.A) = (false, 1000, 0, 1);
        base.UpdateStart();
    }

    /// <summary>The acceleration is no more than the side to which it jumps next.</summary>
    protected override void UpdateAcc()
    {
        if (mMax < 0) mMax = 1;
        var most = (int)mMax;
        data.S = (data.A > 0 ? mRandom.Next(most) : mRandom.Next(-most, 0)) / 10000f;
        mMax -= mRandom.Next(-6, 14);
        data.A = -data.A;
        if (mIsStop) base.UpdateAcc();
    }
}
