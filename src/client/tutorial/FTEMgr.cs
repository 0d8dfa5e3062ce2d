using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The first tutorial.</summary>
public sealed class FTEMgr
{
    public void skipFTE() { }
    public static bool isUserStartFTE(int userId, int worldId) => Stage.Current.Services.Settings.Has($"FTE_{worldId}_{userId}");
    public static void restartSetFTE() { }
    public void PreInit() { }
    public void Init() => GameMain.Instance.OnFTEInited();
    public void firstInitStep() { }
    public void startFTE() => GameMain.Instance.OnFTEComplete(false);
    public void checkNextFTE(params int[] steps) { }
    public void showFTENext(int step) { }
    public void hideFTE(int step) { }
    /// <summary>None when there is no tutorial.</summary>
    public static FTEMgr? Instance => Stage.Current.One<FTEMgr>();
    public static bool isFTERuning() => false;

    public bool isFinished => true;
    /// <summary>The tutorial takes the menus' input.</summary>
    public bool isForbiddenMenuMgrEvent => false;
    public bool isAllowContentTouch => true;
    public bool isCurrentCompleteFTE => true;
    public void Update() { }
    public void FixedUpdate() { }
    public void Draw() { }
}
