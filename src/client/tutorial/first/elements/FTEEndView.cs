/*
 * Carries a dark layer's opacity from a1 over a2 to a3 along two straight stretches and calls
 * endedFunc at the end. Init reads the values and times, startPlay sets the clock to zero, and
 * each FixedUpdate turns the time so far into a share for playPercent. This FixedUpdate replaces
 * the inherited one, so the darkness shared between masks is not written here.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The last step: all goes dark and clears, and the game is the player's.</summary>
public sealed class FTEEndView : FTEMask
{
    private const double End = 1.05;

    public Action? endedFunc;
    private float a1, a2, a3, t12, t23, p1;
    private double dtime, totalTime;

    public void Init(ElementVO record)
    {
        Init();
        (a1, a2, a3) = (record.getFloat("a1"), record.getFloat("a2"), record.getFloat("a3"));
        (t12, t23) = (record.getFloat("t12"), record.getFloat("t23"));
        // Two times of zero give a total of 1, which keeps the division defined.
        var total = t12 + t23 > 0 ? t12 + t23 : 1;
        p1 = t12 / total;
        totalTime = total - 1;
    }

    public void startPlay() => (flag, dtime) = (Phase.FadingIn, 0);
    public void endPlay() => playPercent(1.1);

    public override void FixedUpdate()
    {
        if (flag != Phase.FadingIn) return;
        dtime += Clock.FixedStep * Stage.Current.Clock.Stride;
        playPercent(totalTime > 0 ? dtime / totalTime : End);
    }

    public void playPercent(double p)
    {
        if (p1 > 0 && p <= p1) alpha = func_linear(a1, a2, (float)p / p1);
        else if (p1 < 1) alpha = func_linear(a2, a3, ((float)p - p1) / (1 - p1));
        if (p < End) return;
        // Leaving FadingIn stops FixedUpdate, so the clock calls endedFunc once for each
        // startPlay.
        flag = Phase.FadingOut;
        endedFunc?.Invoke();
    }

    public static float func_linear(float from, float to, float p) => Effect.func_linear(from, to, p);
}
