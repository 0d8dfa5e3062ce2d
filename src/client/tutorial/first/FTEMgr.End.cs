/*
 * Ends the tutorial and gives the game back to the player. loadStep calls commitFTE at the last
 * step; a good reply refreshes the data and shows the closing step, whose End action leads through
 * End and clearFTE to checkFinished. SkipToEnd is the short way to the same commit.
 */
namespace Highmarch.Client;

// The server hears that the ruler has learned it all.
public sealed partial class FTEMgr
{
    /// <summary>
    /// loadStep calls this when a step shows nothing. That can't go round in a circle, because
    /// loadStep returns early for COMPLETE_STEP.
    /// </summary>
    private void SkipToEnd()
    {
        _curStep = FTEConstant.Step.COMPLETE_STEP;
        fteDlg?.globalMask = false;
        fteLS?.firstInitSeed(FTEConstant.Step.FTE_SKIPFROM_STEP);
        LevelUp.Instance.reInit();
        loadStep(_curStep);
    }

    public void commitFTE() => Tell(_curStep, "finish", commitSucess, commitFailed);

    private void commitSucess(HashObject reply)
    {
        MenuMgr.Instance.getConfirmDialog().resetLayout();
        fteLS?.fillFTEEndData(reply);
        Shop.Instance.updateShop = true;        // the device's own prices are not the server's
        GameMain.Instance.seedUpdate(true);
        MyItems.Instance.getInventoryData(null);
        // Asked of the dialog directly, since loadStep ignores COMPLETE_STEP once the status is
        // ST_COMPLETED. With no closing view there is no End action to wait for.
        _curSVO = fteDlg?.loadStep(FTEConstant.Step.COMPLETE_STEP);
        if (_curSVO == null) End();
    }

    /// <summary>
    /// commitRetry starts at 3, so the first two failures (2 and 1 left) offer another try and the
    /// third (0 left) offers a restart.
    /// </summary>
    private void commitFailed(string[] error)
    {
        commitRetry--;
        var again = commitRetry >= 1;
        ErrorMgr.Instance.PushError(Datas.getArString("FTE.Commit_Title_Failed"), Datas.getArString(again ? "FTE.Commit_Content_Retry" : "FTE.Commit_Content_Restart"), false,
            Datas.getArString(again ? "FTE.Retry" : "FTE.Restart"), again ? commitFTE : GameMain.Instance.restartGame);
    }

    private void End()
    {
        _status = Status.ST_LASTEND;
        sendCurBI();
        clearFTE();
    }

    public void clearFTE()
    {
        fteDlg = null;
        checkFinished();
    }

    /// <summary>
    /// Also reached from startFTE when no tutorial was needed; didFTE is false then, which tells
    /// OnFTEComplete the difference.
    /// </summary>
    private void checkFinished()
    {
        if (!isFinished) return;
        setUserDoneFTE(Datas.Instance.tvuid());
        MenuMgr.Instance.mainChrom?.chromBtnsScroll?.scrollAble = true;
        GameMain.Instance.OnFTEComplete(didFTE);
    }

    /// <summary>
    /// For the player himself the seed is marked as well, and without an "fte" record nothing is
    /// stored and the answer is false. For another id only the device's note is written.
    /// </summary>
    public static bool setUserDoneFTE(int userId)
    {
        if (userId == Datas.Instance.tvuid())
        {
            if (Seed["fte"] is not { } record) return false;
            record.Make("completed").Value = true;
        }
        Store.Set(DoneKey(userId), 1);
        return true;
    }
}
