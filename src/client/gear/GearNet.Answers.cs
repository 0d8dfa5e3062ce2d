using Highmarch.Engine;

namespace Highmarch.Client;

// What the server answers, and what becomes of the gear when it refuses.
public sealed partial class GearNet
{
    /// <summary>The player's pieces, when the game begins.</summary>
    public void knightGearList()
    {
        Store.Clear();
        VeskNet.knightGearList(getArmsListOK);
    }

    public void getArmsListOK(HashObject reply)
    {
        Store.Parse(reply);
        GearReport.Instance.Init();
    }

    /// <summary>The whole state has come anew. The pieces follow, unless the server has yet to hear of changes to them.</summary>
    public void Renew()
    {
        if (knights.Count + mounts.Count == 0) Restore(null);
    }

    private void gearKnightUnSave() =>
        ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_3121"), false, Datas.getArString("Common.OK"), () => Restore(() => OnAfterKnightError?.Invoke()));

    private void MountError(string[] told)
    {
        Restore(null);
        Tell(told);
    }

    private static void Tell(string[] told) => ErrorMgr.Instance.PushError("", VeskNet.Why(told));

    /// <summary>
    /// First what was confirmed last, at once; then the list as the server has it now, for it may have heard of more or less than this.
    /// </summary>
    private void Restore(Action? then)
    {
        Dress(Store.Restore);
        GearData.Instance.Renew();
        then?.Invoke();
        if (isRestoring) return;
        isRestoring = true;
        Ask();

        void Ask()
        {
            var orders = VeskNet.Orders;
            VeskNet.knightGearList(reply =>
            {
                if (VeskNet.Orders == orders) Take(reply);
                else Ask();         // a piece may have been locked or forged since this list was written
            }, _ => End());
        }

        void Take(HashObject reply)
        {
            End();
            Dress(() =>
            {
                Store.Clear();
                Store.Parse(reply);
            });
            GearData.Instance.Renew();
            then?.Invoke();
        }

        void End()
        {
            isRestoring = false;
            knights.Clear();        // they told of gear that nobody wears any more
            mounts.Clear();
        }
    }

    /// <summary>
    /// All knights undress, and put on what the list says; what it doesn't know stays with them. Stones that change their places this way
    /// come out of the bag, or go back into it.
    /// </summary>
    private static void Dress(Action read)
    {
        var worn = GearManager.Instance.GearKnights.Undress();
        var stones = Store.GetArms().ToDictionary(arm => arm.PlayerID, StonesOf);
        read();
        var known = Store.GetArms().Where(arm => stones.ContainsKey(arm.PlayerID)).ToArray();
        foreach (var stone in known.SelectMany(arm => stones[arm.PlayerID])) GearManager.Instance.AddItem(stone);
        foreach (var stone in known.SelectMany(StonesOf)) GearManager.Instance.SubstractItem(stone);
        foreach (var (knight, arm) in worn)
            if (Store.GetArm(arm.PlayerID) == arm && arm.IsArmed && !knight.IsArmed(arm.Category)) knight.PutArm(arm);
    }

    private static int[] StonesOf(Arm arm) => [.. arm.Skills.Values.Select(skill => skill.Stone).Where(GearManager.Instance.IsStoneIDLegal)];

    /// <summary>Feeds pieces to another. They leave the store and the forge at once, and come back when the server refuses.</summary>
    public void knightGearUnlockSkill(int uniqId, int[]? ids)
    {
        var fed = (ids ?? []).Select(Store.GetArm).OfType<Arm>().Select(arm => (Arm: arm, At: GearData.Instance.Find(arm))).ToArray();
        foreach (var (arm, _) in fed)
        {
            Store.RemoveArm(arm);
            GearData.Instance.RemoveArm(arm);
        }
        VeskNet.knightGearUnlockSkill(uniqId, ids, reply =>
        {
            UnlockOK(reply);
            Forget(fed.Select(one => one.Arm));
        }, told =>
        {
            foreach (var (arm, at) in fed.Reverse())
            {
                Store.AddArm(arm);
                GearData.Instance.AddArm(arm, at);
            }
            Restore(null);
            Tell(told);
            OnUnLockNotOK?.Invoke(told);
        });
    }

    /// <summary>Pieces were spent. Their stones lie in the bag again.</summary>
    public void Forget(IEnumerable<Arm> spent)
    {
        foreach (var arm in spent)
        {
            mounts.Remove(arm);
            foreach (var stone in StonesOf(arm)) GearManager.Instance.AddItem(stone);
        }
    }

    public void UnlockOK(HashObject reply)
    {
        if (reply["uniqId"] is not { } id || reply["currentExp"] is not { } gained || Store.GetArm(_Global.INT32(id)) is not { } arm) return;
        OnUnLockOK?.Invoke(arm.PlayerID, arm.Experence, _Global.INT32(gained));
        (arm.StarLevel, arm.Experence, arm.ToExperence) = (_Global.INT32(reply["currentLevel"]), _Global.INT32(gained), _Global.INT32(reply["toExp"]));
        arm.SynSeed();
    }
}
