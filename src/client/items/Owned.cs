using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The realm has the last word on what the player owns: its answers tell how many items and gems there are, and how much might. Whatever the client has counted by itself
/// meanwhile, and in whichever order answers came, the newest of these counts hold.
/// </summary>
public sealed partial class Owned
{
    /// <summary>By the names that they bear in the player's state: "i5" in his items, "gems" beside his name.</summary>
    private readonly Dictionary<string, (long Number, long Count)> told = [];

    public static Owned Instance => Stage.Current.One<Owned>();

    /// <summary>Takes what an answer tells, after its caller has counted. One that comes late may tell of older counts.</summary>
    public void Take(HashObject? news)
    {
        var number = _Global.INT64(news?["number"]);
        foreach (var (name, count) in news?["counts"] ?? [])
            if (!told.TryGetValue(name, out var known) || known.Number < number) told[name] = (number, _Global.INT64(count));
        Settle();
    }

    public void Take(string? news) => Take(Read(news));

    /// <summary>What stands as a text in the envelope of a message.</summary>
    public static HashObject? Read(string? news) => string.IsNullOrEmpty(news) ? null : JSONParse.ParseStatic(news);

    /// <summary>For whoever counts later than at the answer that told of it. The first tutorial is played without the realm, and stones are moved before it hears.</summary>
    public void Settle()
    {
        if (!GameMain.IsPlaying || FTEMgr.Instance is { isFinished: false } || GearNet.Instance.IsMounting) return;
        var (items, ruler) = (GameMain.Instance.getSeed()["items"], GameMain.Instance.getSeed()["player"]);
        foreach (var (name, (_, count)) in told.Where(known => _Global.INT64((IsItem(known.Key) ? items : ruler)?[known.Key]) != known.Value.Count).ToList())
            if (name == "might") WYXPlayer.Instance.setMight(count);
            else if (!IsItem(name)) Payment.Set(name, count);
            else if (_Global.GetIdFromKey(name) is var item && !MyItems.Instance.IsLent(item)) MyItems.Instance.priv_setItemCount(item, count);
    }

    private static bool IsItem(string name) => name[0] == 'i';
}
