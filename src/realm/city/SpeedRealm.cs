namespace Highmarch.Realm;

/// <summary>Ends running jobs of every kind for gems.</summary>
internal sealed class SpeedRealm : IArea
{
    public void Open(Endpoints at) => at.Add("speedupUseGems.php", Finish);

    private static HashObject Finish(Call call)
    {
        var form = call.Form;
        if (!call.Realm.Endpoints.GemFinishes.TryGetValue(form.Int("act"), out var job))
            throw new Refusal(Refusal.Unknown, $"Gems end no job of the kind {form.Int("act")} yet.");
        // It ended by itself while the order was on its way, or an earlier order ended it whose answer was lost: nothing is taken.
        if (job.Left(call) is not { } left) return Done(call, 0);
        var price = Hourglass.Price(call.Realm.Tables, form, left, form.Int("act") == JobKinds.PLAYER_ACTION_TECHNOLOGYTREE);
        call.PayGems(price);
        job.Finish(call);
        return Done(call, left);
    }

    private static HashObject Done(Call call, long moved) => Tree.Of(("resmicrotime", call.Now), ("moved", moved));
}
