using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The player's own summary, as the server tells it.</summary>
public sealed class WYXPlayer
{
    private const string Node = "player", Truce = "truceExpireUnixTime";

    private HashObject? seed;
    /// <summary>The platform knows this level. The seed's root stays the same, so it can't be compared with itself.</summary>
    private int? toldLevel;

    public static WYXPlayer Instance => Stage.Current.One<WYXPlayer>();

    /// <summary>After each load of the whole state, and after all news.</summary>
    public void SetSeed(HashObject seed)
    {
        this.seed = seed;
        var level = getTitle();
        if (toldLevel is { } before && before != level) NativeCaller.SetRoleLevel(level, _Global.GetString(getTvuid()));
        toldLevel = level;
    }

    private HashObject? Entry(string name) => seed?.At(Node, name);

    public string getName() => _Global.GetString(Entry("name") ?? Entry("displayName"));
    public int getTvuid() => Datas.Instance.tvuid();
    public bool getInTestWorld() => _Global.GetBoolean(Entry("inTestWorld"));
    public int getTitle() => _Global.INT32(Entry("title"));
    public long getDatejoinUnixTime() => _Global.INT64(Entry("datejoinUnixTime"));
    public long getBeginnerProtectionExpireUnixTime() => _Global.INT64(Entry("beginnerProtectionExpireUnixTime"));

    /// <summary>Until then nobody may attack the player, and he attacks nobody.</summary>
    public long getTruceExpireUnixTime() => _Global.INT64(Entry(Truce));
    public void setTruceExpireUnixTime(long time) => seed?.Make(Node, Truce)?.Value = _Global.GetString(time);

    public long getMight() => _Global.INT64(Entry("might"));
    public void setMight(long might) => Entry("might")?.Value = might;
}
