namespace Highmarch.Client;

// What is asked of the server. Its answers are taken first, then the caller hears of them.
public abstract partial class SkinModel<TSkin, TItem, TBuff>
{
    public abstract void Fetch(OkFunc? ok, ErrorFunc? error);
    public abstract void Wear(int skinId, OkFunc? ok, ErrorFunc? error);
    public abstract void UseItem(int itemId, OkFunc? ok, ErrorFunc? error);

    /// <summary>Keeps what a reply tells, for the city that was asked about.</summary>
    protected abstract void Keep(int cityId, HashObject state);

    protected OkFunc Taking(int cityId, OkFunc? ok) => reply => Take(cityId, reply, ok);

    protected void Take(int cityId, HashObject reply, OkFunc? ok)
    {
        if (_Global.GetBoolean(reply["ok"]))
        {
            var result = reply["result"];
            TakeItems(result?["items"]);
            Keep(cityId, new() { { "skins", result?["skins"] ?? [] }, { "inuse", result?["inuse"] ?? new(Plain) } });
        }
        ok?.Invoke(reply);
    }
}
