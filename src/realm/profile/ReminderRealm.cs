namespace Highmarch.Realm;

/// <summary>Of what a ruler is reminded while he is away.</summary>
internal sealed class ReminderRealm : IArea
{
    private const string Node = "push";
    private static readonly string[] kinds = ["city_set", "march_set", "mail_set"];

    public void Open(Endpoints at)
    {
        at.AddState((_, seed) => seed.Complete(Tree.Of((Node, Tree.Of([.. kinds.Select(kind => (kind, (object?)1))])))));
        at.AddSeed((_, seed) =>
        {
            seed.Set(1, "PVE_SKIP_SWITCH");
            seed.Set(1, "serverSetting", "avaEventNotification");
        });
        // Clients also tell here how their platform can be reached, which nobody needs.
        at.Add("pushNotification.php", call =>
        {
            foreach (var kind in kinds)
                if (call.Form.Int(kind, -1) is >= 0 and <= 1 and var on) call.Player.Seed.Set(on, Node, kind);
            return null;
        });
    }
}
