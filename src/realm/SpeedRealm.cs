using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>Ends running jobs of every kind for gems.</summary>
internal sealed class SpeedRealm : IArea
{
    public void Open(Endpoints at) => at.Add("speedupUseGems.php", Finish);

    private static HashObject Finish(Call call)
    {
        var form = call.Form;
        if (!call.Realm.Endpoints.GemFinishes.TryGetValue(form.Int("act"), out var job))
            throw new Refusal(Refusal.Unknown, $"Gems end no job of the kind {form["act"]} yet.");
        if (job.Left(call) is not { } left)
        {
            // It ended by itself while the order was on its way, or an earlier order ended it whose answer was lost. Nothing is
            // taken, but the client counts the price off.
            News.Forget(call.Player, "gemBalance");
            return Tree.Of(("resmicrotime", call.Now));
        }
        var price = Hourglass.Price(call.Realm.Tables, form["ilist"], left, form.Int("act") == SpeedUp.PLAYER_ACTION_TECHNOLOGYTREE);
        if (form.Long("gems") < price) throw new Refusal(Refusal.NotNow, $"The price is {price} gems now.");
        call.Player.TakeGems(form.Long("gems"));
        job.Finish(call);
        return Tree.Of(("resmicrotime", call.Now));
    }
}
