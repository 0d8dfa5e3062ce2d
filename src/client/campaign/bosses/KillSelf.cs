using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Moves a world monster's figure on the map: what it shall do and how it feels.</summary>
public sealed class KillSelf : Component
{
    public int state = 1, action = 2, parameter, fromPlayerSkinId;

    public void PlayBossAni(int state, int action, int parameter, int fromPlayerSkinId) =>
        (this.action, this.parameter, this.fromPlayerSkinId) = (action, parameter, fromPlayerSkinId);

    public void SetBossState(int state) => this.state = state;
    public void SetBossRotation(Vector3 angles) => Object.LocalAngles = angles;
}
