namespace Highmarch.Client;

// Knights: new ones, and what the others have learned.
public sealed partial class UpdateSeed
{
    public void addKnights(HashObject node)
    {
        foreach (var (city, knights) in node) Take(seed.Make("knights", city), knights);
        ReadKnights();
    }

    public void update_knights(HashObject node)
    {
        foreach (var (city, news) in node)
        {
            var knights = seed.Make("knights", city);
            foreach (var (name, told) in news)
            {
                if (knights["knt" + IdIn(name, "k")] is not { } knight) continue;
                if (told["exp"] is { } experience) knight["experience"] = experience;
                if (told["lv"] is { } level) knight["knightLevel"] = level;
            }
        }
        ReadKnights();
    }

    /// <summary>The gear's knights follow the state, and all screens that show one.</summary>
    private void ReadKnights()
    {
        GearManager.Instance.GearKnights.Parse(seed);
        MenuMgr.Instance?.sendNotification(Constant.Notice.KnightsChanged, null);
    }
}
