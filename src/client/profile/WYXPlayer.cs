using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>What others see of the player.</summary>
public sealed class WYXPlayer
{
    public static WYXPlayer Instance => Stage.Current.One<WYXPlayer>();

    public void SetSeed(HashObject seed) { }
    /// <summary>Until then nobody may attack the player, and he attacks nobody.</summary>
    public long getTruceExpireUnixTime() => _Global.INT64(GameMain.Instance.getSeed().At("player", "truceExpireUnixTime"));
    public void setTruceExpireUnixTime(long time) => GameMain.Instance.getSeed().Make("player", "truceExpireUnixTime").Value = time;
    public long getMight() => _Global.INT64(GameMain.Instance.getSeed().At("player", "might"));
    public void setMight(long might) => GameMain.Instance.getSeed().Make("player", "might").Value = might;
    public int getTitle() => GameMain.Instance.getPlayerLevel();
}
