namespace Highmarch.Client;

/// <summary>How many gems the player has bought toward the next free chest, and whether the main screen tells of it.</summary>
public sealed class BlueLightData
{
    private const int BeginnersLevel = 9, NearlyThere = 100;

    public long cur, max;
    public int level;
    /// <summary>Once set, the entry stays away for the rest of the run.</summary>
    public bool hide_flag;
    private bool m_showIcon;
    private HashObject? seed;

    public bool showIcon => m_showIcon;

    private bool IsBeginner => _Global.INT32(seed?.At("player", "title")) <= BeginnersLevel && level == 0;

    public void init(HashObject seed)
    {
        this.seed = seed;
        if (seed["blueLight"] is not { } told) return;
        told["type"] = new(Payment.BlueLightNotice);
        updateWithData(told);
    }

    public void updateWithData(HashObject? node)
    {
        if (node == null) return;
        (cur, max, level) = (_Global.INT32(node["cur"]), _Global.INT32(node["max"]), _Global.INT32(node["level"]));
        updateShowIcon();
    }

    public void updateShowIcon() => m_showIcon = !hide_flag && (IsBeginner || max - cur < NearlyThere);

    /// <summary>Notes that the overlay has shown the chest: a beginner sees it there only once.</summary>
    public void openWithMainChrome()
    {
        if (IsBeginner) hide_flag = true;
        updateShowIcon();
    }
}
