using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The player's level.</summary>
public sealed class LevelUp
{
    private HashObject seed = [];

    public static LevelUp Instance => Stage.Current.One<LevelUp>();

    public void init(HashObject seed) => this.seed = seed;

    /// <summary>While levels have no gifts that the player takes, the level itself is his as soon as he has earned it.</summary>
    public void check()
    {
        var earned = _Global.INT32(seed.At("xp", "lvl"));
        if (earned > _Global.INT32(seed.At("player", "title"))) seed.Make("player", "title").Value = earned;
    }
    public void updateHelpLevel(string helpname, int newLevel) { }
}
