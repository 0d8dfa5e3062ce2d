namespace Highmarch.Realm;

/// <summary>What older realms have left behind when something ended is put right after each start, before anybody is told of it.</summary>
internal sealed class Mending : IArea
{
    private sealed class Look
    {
        public bool IsDone;
    }

    public void Open(Endpoints at) => at.AddSignUp((call, _) =>
    {
        var look = call.Realm.Of<Look>();
        if (look.IsDone) return;
        Holdings.ForgetGhosts(call.Turn);
        Bands.ForgetStances(call.Turn);
        foreach (var band in Bands.Changed(call.Turn).ToList()) Offices.Succeed(call.Turn, band);
        look.IsDone = true;
    });
}
