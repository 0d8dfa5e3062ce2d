namespace Highmarch.Client;

// A notice without buttons that counts down, then runs its action: a restart when a ban is over, for instance.
public sealed partial class ErrorDialog
{
    private bool isDisplayTimer;
    /// <summary>Seconds of the server's clock; the dialog counts on by itself while the game stands still.</summary>
    private long endTime, curTime, oldTime;

    /// <summary>Takes the buttons away; with a time, until then.</summary>
    public void lockScreen(bool isTimeType, long time)
    {
        if (isTimeType)
        {
            isDisplayTimer = true;
            (endTime, curTime, oldTime) = (time, GameMain.unixtime, 0);
            Cancel(subSecondUpdate);   // two ticks would count twice as fast
            Every(1, 1, subSecondUpdate);
        }
        btnClose?.SetVisible(false);
        btnConfirm?.SetVisible(false);
        btnOther?.SetVisible(false);
    }

    private void subSecondUpdate() => curTime++;

    public override void Update()
    {
        if (!isDisplayTimer || curTime - oldTime < 1) return;
        oldTime = curTime;
        if (endTime >= curTime) timerLabel?.txt = _Global.timeFormatStr(endTime - curTime);
        else
        {
            StopLock();
            _callBack?.Invoke();
        }
    }

    public override void OnPop()
    {
        StopLock();
        base.OnPop();
    }

    private void StopLock()
    {
        isDisplayTimer = false;
        Cancel(subSecondUpdate);
    }
}
