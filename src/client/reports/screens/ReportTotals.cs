namespace Highmarch.Client;

/// <summary>What became of one side's troops, of all kinds together. A report tells each kind as a0 fought, a1 survived, a2 lost, a3 wounded among these.</summary>
internal readonly record struct ReportTotals(long Fought, long Survived, long Wounded)
{
    public long Dead => Fought - Survived - Wounded;

    public static ReportTotals Of(HashObject? troops) => Sum(troops, static (_, survived, _) => survived);

    /// <summary>The totals of the attackers in short summaries: those who were held back (a4) survived too, and kinds that did not fight don't count.</summary>
    public static ReportTotals OfAttackers(HashObject? troops) => Sum(troops, static (fought, survived, heldBack) => fought == 0 ? 0 : survived + heldBack);

    private static ReportTotals Sum(HashObject? troops, Func<long, long, long, long> survivors)
    {
        var (fought, survived, wounded) = (0L, 0L, 0L);
        foreach (var (_, kind) in troops ?? [])
        {
            var all = _Global.INT64(kind["a0"]);
            fought += all;
            survived += survivors(all, _Global.INT64(kind["a1"]), _Global.INT64(kind["a4"]));
            wounded += _Global.INT64(kind["a3"]);
        }
        return new(fought, survived, wounded);
    }
}
