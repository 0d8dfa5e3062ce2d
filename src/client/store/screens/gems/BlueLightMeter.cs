using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How far the next free chest is. Whatever was bought shows as a twentieth at least; a full bar that blinks invites to begin.</summary>
internal sealed class BlueLightMeter(PercentBar bar)
{
    private const float toAlpha = 0.5f, Least = 0.05f;

    private float dtime;
    private int cur;

    /// <summary>The gems that are still to be bought.</summary>
    public static string Left => _Global.GetString(Payment.Instance.blueLightData.max - Payment.Instance.blueLightData.cur);

    public void Show()
    {
        var data = Payment.Instance.blueLightData;
        var max = (int)data.max;
        cur = data.cur == 0 ? 0 : (int)(max * Least + data.cur * (1 - Least));
        dtime = 0;
        bar.Init(cur == 0 ? max : cur, max);
        bar.thumb.alphaEnable = cur == 0;
        bar.thumb.alpha = cur == 0 ? 0 : 1;
    }

    public void Update()
    {
        if (cur != 0) return;
        dtime += Stage.Current.Clock.Delta;
        while (dtime > 2) dtime -= 2;
        bar.thumb.alpha = dtime <= 1 ? dtime * toAlpha : toAlpha - 0.5f * (dtime - 1);
    }
}
