using Highmarch.Engine;

namespace Highmarch.Client;

public sealed class ChapterMapController
{
    public static void ClearUnlockMapData() { }
}

/// <summary>The campaign.</summary>
public sealed class PveController
{
    public static PveController Instance => Stage.Current.One<PveController>();

    /// <summary>The player is being asked whether he is one.</summary>
    public bool isVerifing;
    public void ReqVerify(int type, int x) { }
}

/// <summary>Asks the player for a sign that he is one.</summary>
public sealed class VerifyMenu : Component
{
    public static VerifyMenu? GetInstance() => null;
}

/// <summary>The alliance's monster.</summary>
public sealed class AllianceBossController
{
    public static AllianceBossController Instance => Stage.Current.One<AllianceBossController>();

    public void OkMsgAllianceBossSocket(byte[]? bytes) { }
}

/// <summary>The monsters on the world map.</summary>
public sealed class WorldBossController
{
    public static WorldBossController? instance => Stage.Current.One<WorldBossController>();

    public void OnBossSocketMsgReceive(byte[]? bytes) { }
}

/// <summary>Other players' marches to rallies and monsters.</summary>
public sealed class RallyBossMarchController
{
    public static RallyBossMarchController instance => Stage.Current.One<RallyBossMarchController>();

    public void OnMarchReceive(PBMsgMarchInfo march) { }
}
