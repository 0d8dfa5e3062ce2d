using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Keeps the player's record.</summary>
public sealed class Player
{
    private HashObject? seed;

    public static Player Instance => Stage.Current.One<Player>();
    public static Player getInstance() => Instance;

    /// <summary>The player's record; null before the first state has come.</summary>
    public PlayerVO? playerVO { get; private set; }

    public void init(HashObject seed)
    {
        this.seed = seed;
        syncPlayerVO();
    }

    /// <summary>Brings the record up to date with the player's state. To be called after a change of his level, too.</summary>
    public void syncPlayerVO() => (playerVO ??= new()).mergeDataFrom(seed?["player"]);

    public bool CanBuyInstantBuildOrResearch => playerVO is { CanBuyInstantBuildOrResearch: true };
}

/// <summary>The player as he was when his record was merged last.</summary>
public sealed class PlayerVO : BaseVO
{
    /// <summary>From which level on a player can end works at once: new ones wait for their first.</summary>
    public const int MinLevelToBuyInstantBuildOrResearch = 2;

    public string name = "", prefix = "";
    public int sex, title;

    public int level => title;
    public bool CanBuyInstantBuildOrResearch => title >= MinLevelToBuyInstantBuildOrResearch;

    public override void mergeDataFrom(object? src)
    {
        base.mergeDataFrom(src);
        (name, sex, prefix, title) = (_Global.GetString(rawData?["name"]), _Global.INT32(rawData?["sex"]), _Global.GetString(rawData?["prefix"]), _Global.INT32(rawData?["title"]));
    }
}
