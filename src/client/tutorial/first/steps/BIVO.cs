namespace Highmarch.Client;

/// <summary>What is reported when a step is left.</summary>
public sealed class BIVO : FTEBaseVO
{
    private const int Usual = 200;

    public int step, slice;

    public void Init(object? data)
    {
        mergeDataFrom(data);
        (step, slice) = (getInt("step"), getInt("slice"));
        if (step == 0) step = Usual;
    }

    /// <summary>The record under a key, when there is one.</summary>
    internal static BIVO? Of(HashObject? record)
    {
        if (record?["BI"] is not { } told) return null;
        var report = new BIVO();
        report.Init(told);
        return report;
    }

    internal void Send() => VeskNet.SendBI(FTEMgr.Tracking, step, slice);
}
