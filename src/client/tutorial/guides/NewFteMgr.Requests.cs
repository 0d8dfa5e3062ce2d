using System.Collections;

namespace Highmarch.Client;

// What the server hears of guides, and the requests that never get there.
public sealed partial class NewFteMgr
{
    private const int Branches = 100;
    private const string Unknown = "UNKNOWN";

    private static void VeskNetReqGetFteDatas() => VeskNet.ReqNewFteData(new Hashtable { ["act"] = "list" }, Instance.ReqGetFteDatasOk, Instance.ReqGetFteDatasError);

    private void ReqGetFteDatasOk(HashObject reply)
    {
        var steps = reply["steps"] ?? [];
        foreach (var (name, state) in steps)
            if (_Global.INT32(state) > 0) completed.Add(UtilityTools.GetNumberInt(name));
        isAllFteCompleted = steps.HasChildren && steps.All(step => _Global.INT32(step.Value) > 0);
        if (!isAllFteCompleted) LoadFromLocalFile();
    }

    /// <summary>A server that is out of reach is no reason to show nothing; one that refuses without a word is.</summary>
    private void ReqGetFteDatasError(string[] told)
    {
        if (told.ElementAtOrDefault(1) != Unknown) LoadFromLocalFile();
    }

    public void VeskNetReqFteStepFinish(int fteId, int stepId) =>
        VeskNet.ReqNewFteData(
            new Hashtable { ["system"] = fteId / Branches, ["branch"] = fteId % Branches, ["step"] = fteId * Branches + stepId, ["act"] = "progress" },
            _ => { }, _ => { });

    public void VeskNetReqFteFinish(int fteId) =>
        VeskNet.ReqNewFteData(new Hashtable { ["system"] = fteId / Branches, ["branch"] = fteId % Branches, ["act"] = "finish" }, TakeRewards, _ => { });

    private static void TakeRewards(HashObject reply)
    {
        foreach (var (name, count) in reply["items"] ?? []) MyItems.Instance.AddItem(UtilityTools.GetNumberInt(name), _Global.INT32(count));
        foreach (var (_, told) in reply["gearItems"] ?? [])
        {
            var arm = new Arm();
            arm.Parse(told);
            GearManager.Instance.GearWeaponry.AddArm(arm);
        }
        GearData.Instance.CountAnew();
    }

    /// <summary>A guide that is on may answer a request itself, once, or keep it back; then nobody is ever called.</summary>
    public bool CheckNeedFteLocalServer(string url, Form? form, OkFunc? okFunc, ErrorFunc? errorFunc)
    {
        if (okFunc == null) return false;
        foreach (var guide in doingFteList)
        {
            if (!guide.IsActive || guide.CurrStepData is not { } step) continue;
            if (step.TakeServerMsgReplay(url[(url.LastIndexOf('/') + 1)..]) is { } reply)
            {
                reply.Add("ByNewFte", (object)true);
                VeskNet.okFuncWrapper(url, form, reply, okFunc, errorFunc);
                return true;
            }
            if (Array.Exists(step.needSkipPhps, name => url.Contains(name, StringComparison.Ordinal))) return true;
        }
        return false;
    }
}
