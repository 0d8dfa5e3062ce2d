namespace Highmarch.Rules;

/// <summary>What a range of battle scores earns. Rewards sort by their lowest score.</summary>
public abstract class ScoreReward : IComparable<ScoreReward>
{
    protected ScoreReward(string score, int eap, string items)
    {
        var range = score.Split('*');
        if (range.Length < 2) throw new FormatException($"\"{score}\" is no range of scores");
        MinScore = _Global.INT32(range[0]);
        MaxScore = _Global.INT32(range[1]);
        EAP = eap;
        Items = items;
    }

    public int MinScore { get; }
    public int MaxScore { get; }
    public int EAP { get; }

    /// <summary>The reward's items: "item:count", joined by "|".</summary>
    public string Items { get; }

    public int CompareTo(ScoreReward? other) => MinScore.CompareTo(other?.MinScore);
}
