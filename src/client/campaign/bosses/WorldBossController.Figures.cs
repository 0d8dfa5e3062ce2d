using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The monsters' figures: they hang under one object of the map, and each is named after its tile.
public sealed partial class WorldBossController
{
    private const string Holder = "WorldBossListObj";

    private readonly Dictionary<string, SceneObject> bossObjDic = [];
    private SceneObject? WorldBossListObj;

    public Dictionary<string, SceneObject> GetBossObjDic() => bossObjDic;

    public SceneObject? GetBossObjByxy(int x, int y) => FindHolder()?.Child(Key(x, y));

    public void SetBossState(int x, int y, int state, int action, int parameter, int fromPlayerSkinId) =>
        GetBossObjByxy(x, y)?.Get<KillSelf>()?.PlayBossAni(state, action, parameter, fromPlayerSkinId);

    /// <summary>How the monster feels: his figure looks like it.</summary>
    public void SetBoss(int x, int y, int status) => GetBossObjByxy(x, y)?.Get<KillSelf>()?.SetBossState(status);

    public void SetBossRotation(int x, int y, Vector3 angles) => GetBossObjByxy(x, y)?.Get<KillSelf>()?.SetBossRotation(angles);

    /// <summary>Directions are steps of 45 degrees.</summary>
    public static Vector3 GetLoacalRotation(int direction) => new(0, ((direction * 45 + 540) % 360 + 360) % 360, 0);
    /// <summary>His health faces the player, wherever he looks.</summary>
    public static Vector3 GetBloodLoacalRotation(int direction) => new(-50, 135 - (direction * 45 - 90), 2);

    /// <summary>Forgets all monsters and takes their figures away.</summary>
    public void KillAllBoss()
    {
        bossDic.Clear();
        bossObjDic.Clear();
        FindHolder()?.Destroy();
        WorldBossListObj = null;
    }

    private SceneObject? FindHolder()
    {
        if (WorldBossListObj is not { Alive: true }) WorldBossListObj = Stage.Current.Find(Holder);
        return WorldBossListObj;
    }

    private void ShowBlood(PBMsgWorldBossSocket boss, double share)
    {
        if (bossObjDic.GetValueOrDefault(boss.TileKey) is not { Alive: true } figure || figure.Child("blood") is not { } blood) return;
        blood.LocalAngles = GetBloodLoacalRotation(boss.direction);
        blood.Get<WorldBossBlood>()?.SetProgress((float)share, boss.status);
    }
}
