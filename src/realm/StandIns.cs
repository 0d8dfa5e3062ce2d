using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>
/// What a starting client asks of features that are not played here yet: it gets the least that lets it go on.
/// Who builds such a feature gives it a file of its own and deletes its line here.
/// </summary>
internal sealed class StandIns : IArea
{
    public void Open(Endpoints at)
    {
        at.Add("sendRoziriInstructions.php", _ => null);
        at.AddOpen("getGameTip.php", _ => Tree.Of(("data", ""), ("mailTips", 1)));
    }
}
