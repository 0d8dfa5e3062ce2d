namespace Highmarch.Realm;

/// <summary>Tells clients where the pages of help lie.</summary>
internal sealed class HelpRealm : IArea
{
    public void Open(Endpoints at) => at.Add("help.php", call => call.Form.Int("type") is >= 1 and <= 3 and var page
        ? Tree.Of(("url", new Uri(call.Realm.Address, $"help/{page}").ToString()))
        : throw new Refusal(Refusal.BadRequest, "There is no such page."));
}
