/*
 * Keeps what sign-up told of a merge and answers questions about merging and migrating, partly
 * from the seed and partly from fields. TakeServerMerge stores the step, and that decides what the
 * player sees: a dialog that offers a restart, or the welcome menu. OpenServerMergeWelComeMenu
 * therefore has to run after it.
 */
namespace Highmarch.Client;

// Players who move to another world, and worlds that are merged.
public sealed partial class GameMain
{
    private const int Waiting = 0, Merged = 1;

    /// <summary>How far the merge is that was told at sign-up; -1 without one.</summary>
    public int ServerMergeStep { get; set; } = -1;
    public string FromServerName { get; set; } = "";

    private void TakeServerMerge(HashObject? merge)
    {
        // Without a merge the step keeps its value, -1 from the start, which is neither Waiting
        // nor Merged: no dialog and no welcome.
        if (merge == null) return;
        (ServerMergeStep, FromServerName) = (_Global.INT32(merge["serverMergeStep"]), _Global.GetString(merge["fromServerName"]));
        if (ServerMergeStep == Waiting)
            ErrorMgr.Instance.PushError("", Datas.getArString("MergeServer.Confirm_Wait"), false, Datas.getArString("FTE.Restart"), restartGame);
    }

    private void OpenServerMergeWelComeMenu()
    {
        if (ServerMergeStep == Merged) MenuMgr.Instance.PushMenu("ServerMergeWelcomeMenu", FromServerName, "trans_zoomComp");
    }

    public bool IsServerMergeOpened() => _Global.INT32(seed.At("serverMerge", "isOpened")) != 0;
    /// <summary>When the worlds become one, in seconds since 1970.</summary>
    public long GetServerMergeStartTime() => Long("serverMerge", "startTime");
    public int isForceServerMerge() => _Global.INT32(seed.At("serverMerge", "forceMerge"));

    public bool canMigrate() => IsOne("canMigrate");
    public int migrateState() => Whole("migrate");
    public void SetMigrateSwitch(bool value) => migrateSwitch = value;
    public bool GetmMigrateSwitch() => migrateSwitch;
    public int getPlayerMigrateStatus() => playerMigrateStatus;

    public void changeMigrateItemCount(int itemId, int count)
    {
        // The count is a change, not a new total: 7 held and -2 given leave 5. Only the seed is
        // altered; no request is sent from here.
        var item = seed.Make("items", "i" + _Global.GetString(itemId));
        item.Value = _Global.INT32(item) + count;
    }
}
