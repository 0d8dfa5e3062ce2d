using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The monsters on the world map. Where one stands is his name: two records of one tile are the same monster.</summary>
public sealed partial class WorldBossController
{
    private const int Dead = 0, Gone = 4;
    private const double WholeBlood = 10000;

    private readonly OrderedDictionary<string, PBMsgWorldBossSocket> bossDic = [];
    /// <summary>The tiles of the monsters that the server's last list named.</summary>
    private readonly HashSet<string> bossList = [];

    public static WorldBossController instance => Stage.Current.One<WorldBossController>();

    private static string Key(int x, int y) => new PBMsgWorldBossSocket { xCoord = x, yCoord = y }.TileKey;

    /// <summary>The list is fetched whenever the push socket has connected.</summary>
    public void Init() => NewSocketNet.Instance.RegisterConnectedHandlers(GetWorldBossList);

    public void GetWorldBossList()
    {
        GameMain.Instance.getMapController()?.SetAllRallyBossMarchUnActive();
        VeskNet.RequestForGPB("getWorldBossList.php", null, OkMsgGetWorldBossList, null, true);
    }

    public void OkMsgGetWorldBossList(byte[]? data)
    {
        if (data == null) KillAllBoss();
        else getWorldBossListOkfunction(_Global.DeserializePBMsgFromBytes<PBMsgWorldBossInfo>(data));
    }

    /// <summary>Takes over the list of all bosses. One who is not in it has left; of two for one tile the last counts.</summary>
    public void getWorldBossListOkfunction(PBMsgWorldBossInfo message)
    {
        bossList.Clear();
        foreach (var told in message.bossList)
        {
            var boss = PBMsgWorldBossSocket.Of(told);
            bossList.Add(boss.TileKey);
            if (bossDic.ContainsKey(boss.TileKey)) bossDic[boss.TileKey] = boss;
            OnBossSocketMsgReceive(boss);
        }
        DelAllNotUseBoss();
        foreach (var march in message.marchList) RallyBossMarchController.instance.AddMarch(PBMsgMarchInfo.Of(march));
    }

    public void OnBossSocketMsgReceive(byte[]? bytes)
    {
        if (bytes != null) OnBossSocketMsgReceive(_Global.DeserializePBMsgFromBytes<PBMsgWorldBossSocket>(bytes));
    }

    /// <summary>A new monster is only noted: the map makes his figure when it draws the tile.</summary>
    public void OnBossSocketMsgReceive(PBMsgWorldBossSocket news)
    {
        if (news.IsAlive) KillSelf.PaintAhead(news);
        var key = news.TileKey;
        if (!bossDic.TryGetValue(key, out var known))
        {
            bossDic.Add(key, news);
            GameMain.Instance.getMapController()?.setTexturePublic(news.xCoord, news.yCoord);
            return;
        }
        if (news.direction != known.direction) SetBossRotation(news.xCoord, news.yCoord, GetLoacalRotation(news.direction));
        if (news.status == Gone) Leave(news);
        else
        {
            bossDic[key] = news;
            if (news.status == Dead) Act(news, Constant.WorldBOssAnimationAction.dead);
        }
        SetBoss(news.xCoord, news.yCoord, news.status);
        if (bossDic.ContainsKey(key)) ShowBlood(news, news.blood / WholeBlood);
    }

    public bool isWorldBoss(int x, int y) => bossDic.ContainsKey(Key(x, y));
    public bool isWorldBoss(string x, string y) => isWorldBoss(_Global.INT32(x), _Global.INT32(y));
    public PBMsgWorldBossSocket? GetWorldBossInfo(int x, int y) => GetWorldBossInfo(Key(x, y));
    public PBMsgWorldBossSocket? GetWorldBossInfo(string key) => bossDic.GetValueOrDefault(key);

    /// <summary>The key of a monster who stands so near to that tile that the map shows his figure; null for none.</summary>
    public string? GetWorldBossTranform(int x, int y) => bossDic.FirstOrDefault(it =>
        (it.Value.xCoord - x) * (it.Value.xCoord - x) + (it.Value.yCoord - y) * (it.Value.yCoord - y) <= 16
        && bossObjDic.GetValueOrDefault(it.Key) is { Alive: true }).Key;

    /// <summary>The first monster that lives; null when there is none.</summary>
    public PBMsgWorldBossSocket? GetCurBoss() => bossDic.Values.FirstOrDefault(boss => boss.IsAlive);
    public int GetCurBossId() => GetCurBoss()?.bossId ?? 0;

    public bool IsFrontAttack(int bossX, int bossY, int marchX, int marchY) => GetWorldBossInfo(bossX, bossY)?.IsHitInFront(marchX, marchY) ?? false;

    public bool IsFirstMeetWorldBoss(int bossId) => Stage.Current.Services.Settings.Get(Constant.FIRST_MEET_WORLD_BOSS, -1) != bossId;

    private void DelAllNotUseBoss()
    {
        foreach (var (key, boss) in bossDic.ToArray())
        {
            if (bossList.Contains(key))
            {
                if (boss.status != Dead) SetBossState(boss.xCoord, boss.yCoord, Constant.WorldBossAnimationState.normal, Constant.WorldBOssAnimationAction.idle, 50, -1);
                continue;
            }
            bossDic.Remove(key);
            Act(boss, Constant.WorldBOssAnimationAction.reallyDead);
            SetBoss(boss.xCoord, boss.yCoord, Gone);
        }
    }

    private void Leave(PBMsgWorldBossSocket boss)
    {
        bossDic.Remove(boss.TileKey);
        if (bossObjDic.ContainsKey(boss.TileKey))
        {
            ShowBlood(boss, 0);
            GetBossObjByxy(boss.xCoord, boss.yCoord)?.LocalAngles = GetLoacalRotation(boss.direction);
            bossObjDic.Remove(boss.TileKey);
            GameMain.Instance.getMapController()?.SetWorldMapShowWord(Datas.getArString("WorldBoss.Information_Text2"));
        }
        Act(boss, Constant.WorldBOssAnimationAction.reallyDead);
    }

    private void Act(PBMsgWorldBossSocket boss, int action) =>
        SetBossState(boss.xCoord, boss.yCoord, Constant.WorldBossAnimationState.normal, action, Constant.WorldBossAnimationPar.frontalAttack, -1);
}
