using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The health of tiles that are under attack.</summary>
public sealed class TileStateUnderAttackManager
{
    public static TileStateUnderAttackManager getInstance() => Stage.Current.One<TileStateUnderAttackManager>();

    public void activateTileStateHUD(string key, Vector3 position, long curHP, long maxHP, bool is2x2) { }
}
