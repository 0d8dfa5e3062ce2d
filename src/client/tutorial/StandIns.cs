using Highmarch.Engine;

namespace Highmarch.Client;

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

/// <summary>Answers requests while the first tutorial runs.</summary>
public sealed class FTELocalServer
{
    public static FTELocalServer Instance => Stage.Current.One<FTELocalServer>();

    public object? doRequest(string url, Form? form) => null;
}

/// <summary>The later guides.</summary>
public sealed class NewFteMgr
{
    public void InitDatas() { }
    public static NewFteMgr Instance => Stage.Current.One<NewFteMgr>();
    public static bool IsEnterGame => false;

    public bool IsAllFteCompleted => true;
    /// <summary>The player turned to another tab.</summary>
    public void OnTabChangedIndex(ToolBar toolbar, int index) { }
    /// <summary>A guide's mask takes the menus' input.</summary>
    public bool IsForbidMenuEvent => false;
    public bool IsDoingFte => false;
    public void Update() { }
    public void Draw() { }

    /// <summary>A guide's own answer to a request; true when it has one.</summary>
    public bool CheckNeedFteLocalServer(string url, Form? form, OkFunc? okFunc, ErrorFunc? errorFunc) => false;
}
