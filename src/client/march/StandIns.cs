using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Attacks on their way to the player.</summary>
public sealed class Watchtower
{
    public void init(HashObject seed) { }
    public void Update() { }
    public static Watchtower Instance => Stage.Current.One<Watchtower>();

    public void SynDataWithSeed() { }
}

/// <summary>The rallies.</summary>
public sealed class RallyController
{
    public void Init() { }
    public static RallyController instance => Stage.Current.One<RallyController>();

    public void OnRallySocketMsgReceive(byte[]? bytes) { }
    public void changeRallyMarchItem(PBMsgMarchInfo march) { }
}

/// <summary>The player's scouts.</summary>
public sealed class Scout : BaseQueueMgr
{
    public void init(HashObject seed) { }
    public static Scout Instance => Stage.Current.One<Scout>();

    public void closeScoutProgress() { }
}

/// <summary>Marches that leave.</summary>
public sealed class RallyPoint
{
    public static RallyPoint Instance => Stage.Current.One<RallyPoint>();

    public void init(HashObject seed) { }
}

/// <summary>Allies in the city.</summary>
public sealed class Embassy
{
    public static Embassy Instance => Stage.Current.One<Embassy>();

    public void init(HashObject seed) { }
}

/// <summary>Attacks.</summary>
public sealed class Attack
{
    public static Attack Instance => Stage.Current.One<Attack>();

    public void init(HashObject seed) { }
}

/// <summary>The player's marches.</summary>
public sealed class March : BaseQueueMgr
{
    public static March Instance => Stage.Current.One<March>();

    public void changeRallyMarchItem(PBMsgMarchInfo march) { }
    public void checkMySelfRallyMarchIsReturn(IEnumerable<PBMsgMarchInfo> marches) { }
    public void syncSeedMarch(int cityId, int marchId) { }
    public void addToSeed(string marchid, long start, long eta, string xcoord, string ycoord, string type, string kid, string tid, string ttype, string tlevel, int surveyStatus, int rallyId, int worldBossId) { }
    public void init(HashObject seed) { }
    public void getMarchesInfo(HashObject reply) { }
}

/// <summary>Conquered tiles.</summary>
public sealed class WildernessMgr : BaseQueueMgr
{
    public static WildernessMgr Instance => Stage.Current.One<WildernessMgr>();

    public void init(HashObject seed) { }
}

/// <summary>Reddens the screen while the player is attacked.</summary>
public static class AttackFlash
{
    public static void SetEnable(bool on) { }
}

/// <summary>What is known of others' marches.</summary>
public sealed class MarchDataManager
{
    public static MarchDataManager Instance => Stage.Current.One<MarchDataManager>();

    public void SetData(object? data) { }
}
