using System.Globalization;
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

    /// <summary>A dead one does not get up again for armies that still come or go.</summary>
    public void SetBossState(int x, int y, int state, int action, int parameter, int fromPlayerSkinId)
    {
        if (GetWorldBossInfo(x, y) is { status: Dead } && action is Constant.WorldBOssAnimationAction.idle or Constant.WorldBOssAnimationAction.attack) return;
        GetBossObjByxy(x, y)?.Get<KillSelf>()?.PlayBossAni(state, action, parameter, fromPlayerSkinId);
    }

    /// <summary>Sets a boss's state by a key that begins with his tile: column, row, and whatever follows.</summary>
    public void SetBossState(string key, int state, int action, int parameter, int fromPlayerSkinId)
    {
        if (key.Split('_') is [var x, var y, ..]) SetBossState(_Global.INT32(x), _Global.INT32(y), state, action, parameter, fromPlayerSkinId);
    }

    /// <summary>Called when the map draws a tile: a monster who is known gets his figure there, and one who has left does so.</summary>
    /// <param name="map">Under which the figures hang: they go with it.</param>
    public void RefreshBossObj(SceneObject? map, TileFrame frame, int x, int y)
    {
        if (map == null || !IsKnown(x, y)) return;
        var key = Key(x, y);
        if (!bossDic.TryGetValue(key, out var boss))
        {
            if (bossObjDic.Remove(key))
                SetBossState(x, y, Constant.WorldBossAnimationState.normal, Constant.WorldBOssAnimationAction.reallyDead, Constant.WorldBossAnimationPar.frontalAttack, -1);
            return;
        }
        if (bossObjDic.GetValueOrDefault(key) is not { Alive: true } figure)
        {
            if (boss.status == Gone || Stage.Current.Objects.Make("Model/WorldBoss/boss", HolderOn(map)) is not { } made) return;
            bossObjDic[key] = figure = made;
            figure.Name = key;
            figure.Get<KillSelf>()?.Tile = (x, y);
            RememberSeen(boss.bossId);
            SetBoss(x, y, boss.status);
            if (boss.status == Dead) Act(boss, Constant.WorldBOssAnimationAction.dead);
        }
        figure.LocalPosition = frame.Tile(x, y) + new Vector3(0, 0.2f, 0);
        figure.LocalAngles = GetLoacalRotation(boss.direction);
        ShowBlood(boss, boss.blood / WholeBlood);
    }

    /// <summary>PERF: the map asks for each of its tiles, and makes no name for it.</summary>
    private bool IsKnown(int x, int y)
    {
        if (bossDic.Count + bossObjDic.Count == 0) return false;
        Span<char> room = stackalloc char[24];
        room.TryWrite(CultureInfo.InvariantCulture, $"{x}_{y}", out var length);
        var name = room[..length];
        foreach (var known in bossDic.Keys)
            if (name.SequenceEqual(known)) return true;
        foreach (var known in bossObjDic.Keys)
            if (name.SequenceEqual(known)) return true;
        return false;
    }

    private SceneObject HolderOn(SceneObject map)
    {
        if (FindHolder() is { } known) return known;
        WorldBossListObj = new SceneObject(Holder);
        WorldBossListObj.Attach(map, Keep.Local);
        return WorldBossListObj;
    }

    /// <summary>Nobody has to be told any more that it has come.</summary>
    private static void RememberSeen(int bossId)
    {
        var key = KeyOf(bossId, "_fly");
        if (Stage.Current.Services.Settings.Get(key, 0) != 1) Stage.Current.Services.Settings.Set(key, 1);
    }

    /// <summary>The player has sent an army there: the board of the hunt leads him back.</summary>
    public void Remember(int x, int y) => Stage.Current.Services.Settings.Set(KeyOf(GetCurBossId()), Key(x, y));

    /// <summary>What this device keeps of a player's monster.</summary>
    internal static string KeyOf(int bossId, string what = "") =>
        $"{_Global.GetString(GameMain.Instance.getUserId())}_{_Global.GetString(Datas.Instance.worldid())}_{_Global.GetString(bossId)}{what}";

    /// <summary>How the monster feels: his figure looks like it.</summary>
    public void SetBoss(int x, int y, int status) => GetBossObjByxy(x, y)?.Get<KillSelf>()?.SetBossState(status);

    public void SetBossRotation(int x, int y, Vector3 angles) => GetBossObjByxy(x, y)?.Get<KillSelf>()?.SetBossRotation(angles);

    /// <summary>Directions are steps of 45 degrees.</summary>
    public static Vector3 GetLoacalRotation(int direction) => new(0, ((direction * 45 + 540) % 360 + 360) % 360, 0);
    /// <summary>How the line with his health is turned: it faces the player, wherever he looks.</summary>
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
        if (blood.Get<WorldBossBlood>() is not { } bar) return;
        bar.SetProgress((float)share, boss.status);
        if (bar.bossName == "" && GameMain.GdsManager.GetGds<GDS_WorldBoss>()?.GetItemById(boss.bossTypeId) is { } row) bar.bossName = Datas.getArString(row.Boss_name);
    }
}
