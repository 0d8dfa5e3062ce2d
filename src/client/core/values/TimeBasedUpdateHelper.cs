/*
 * Picks the period from the server time on each Update, runs its init action on entry and its
 * update action every time.
 */
namespace Highmarch.Client;

/// <summary>Runs other actions in each period of server time: period 0 lies before the first of the ascending time points.</summary>
public sealed class TimeBasedUpdateHelper
{
    private readonly long[] timePoints;
    private readonly Action<long>?[] initMethods, updateMethods;
    private int currentUpdateIndex = -1;

    public TimeBasedUpdateHelper(long[] timePoints, Action<long>?[] initMethods, Action<long>?[] updateMethods)
    {
        // Two time points bound three periods, so each action array needs one entry more; an entry
        // may be null.
        if (initMethods.Length != timePoints.Length + 1 || updateMethods.Length != timePoints.Length + 1)
            throw new ArgumentException("Illegal lengths of input arrays");
        this.timePoints = timePoints;
        this.initMethods = initMethods;
        this.updateMethods = updateMethods;
    }

    public void Update()
    {
        var now = GameMain.unixtime;
        // A period begins at its point: with 100 and 200, time 100 gives period 1, and 200 finds
        // none and gives 2.
        var index = Array.FindIndex(timePoints, point => now < point);
        if (index < 0) index = timePoints.Length;
        if (index != currentUpdateIndex)
        {
            currentUpdateIndex = index;
            initMethods[index]?.Invoke(now);
        }
        updateMethods[index]?.Invoke(now);
    }
}
