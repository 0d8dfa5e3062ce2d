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
