using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Leads a new ruler through his first minutes, step by step. While it runs no screen takes input and the device answers the requests itself;
/// at its end the server is told, and gives the ruler what he has learned to make.
/// </summary>
public sealed partial class FTEMgr : IEventHandler
{
    /// <summary>The type of all reports about the tutorial.</summary>
    internal const int Tracking = 100;

    private enum Status { ST_INIT, ST_CHECKING, ST_INITED, ST_STARTED, ST_COMPLETED, ST_LASTEND }

    /// <summary>How a step was come to.</summary>
    private enum Move { None, Next, Jump }

    private Status _status;
    private int _curStep, commitRetry = 3;
    private bool didFTE;
    private Move lastNT;
    private Action? m_pfnUpdate;
    private FTELocalServer? fteLS;
    private FTEDialog? fteDlg;
    private StepVO? _curSVO;

    /// <summary>The tutorial; null before there is a game, and in tests of parts.</summary>
    public static FTEMgr? Instance => Stage.Current.Has<FTEMgr>();
    public static bool isFTERuning() => Instance is { isForbiddenMenuMgrEvent: true };

    public static bool isPAD => Stage.Current.Screen.X > 640;

    /// <summary>Whether requests go to the server again, and not to the tutorial's own.</summary>
    public bool isFinished => _status > Status.ST_STARTED;
    /// <summary>The tutorial takes the menus' input.</summary>
    public bool isForbiddenMenuMgrEvent => _status is Status.ST_STARTED or Status.ST_COMPLETED;
    public bool isAllowContentTouch => _status == Status.ST_LASTEND;
    public bool isInited => _status > Status.ST_CHECKING;
    public bool isDidFTE => didFTE;
    public int curStep => _curStep;

    /// <summary>The step that shows, for those who look on; null while none does.</summary>
    internal FTEStepView? View => isForbiddenMenuMgrEvent ? fteDlg?.Current : null;

    private static HashObject Seed => GameMain.Instance.getSeed();
    private static int City => GameMain.Instance.getCurCityId();
    private static ISettings Store => Stage.Current.Services.Settings;
    private static string StepKey(int userId, int worldId) => $"FTE_{_Global.GetString(worldId)}_{_Global.GetString(userId)}";
    private static string DoneKey(int userId) => "FTE_DONE_" + _Global.GetString(userId);
    private static string OwnStepKey => StepKey(Datas.Instance.tvuid(), Datas.Instance.worldid());

    public static bool isCurrentCompleteFTE() => _Global.GetBoolean(Seed.At("fte", "completed"));
    public static bool isUserStartFTE(int userId, int worldId) => Store.Has(StepKey(userId, worldId));
    public static bool isUserDidSecondFTE() => Store.Has(DoneKey(Datas.Instance.tvuid()));

    public void Update()
    {
        if (!isForbiddenMenuMgrEvent) return;
        fteDlg?.Update();
        m_pfnUpdate?.Invoke();
        HelpOn();
    }

    public void FixedUpdate()
    {
        if (isForbiddenMenuMgrEvent) fteDlg?.FixedUpdate();
    }

    /// <summary>While a question stands before it, the lesson is only painted.</summary>
    public void Draw()
    {
        if (isForbiddenMenuMgrEvent && (UIObject.IsPaint() || !ErrorMgr.Instance.IsShow())) fteDlg?.Draw();
    }

    public void handleItemAction(string action, object? param)
    {
        switch (action)
        {
            case FTEConstant.Action.Next: handlerStepAction(_curStep); break;
            case FTEConstant.Action.End: End(); break;
            case FTEConstant.Action.Show_GlobalMask: fteDlg?.globalMask = param is true; break;
            case FTEConstant.Action.SkipToEnd: SkipToEnd(); break;
        }
    }
}
