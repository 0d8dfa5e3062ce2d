using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Attacks.</summary>
public sealed class Attack
{
    public static Attack Instance => Stage.Current.One<Attack>();

    public void init(HashObject seed) { }
    /// <summary>The callback tells of success only: until tiles can be given up, the player hears so at once.</summary>
    public void wildernessAbandon(int tileId, int x, int y, Action successFunc) => MenuMgr.Instance?.PushMessage(Datas.getArString("Common.ComingSoon"));
}
