using Highmarch.Engine;

namespace Highmarch.Client;

// From the player's state to the first step.
public sealed partial class FTEMgr
{
    private const int HighestLevel = 2;

    /// <summary>The game begins, or begins anew with another state.</summary>
    public void PreInit() => _status = Status.ST_INIT;

    /// <summary>To be called when the player's state has come.</summary>
    public void Init()
    {
        if (_status == Status.ST_INIT) checkFTE();
    }

    private void checkFTE()
    {
        _status = Status.ST_CHECKING;
        checkFTECallBack(Seed);
    }

    private void checkFTECallBack(HashObject seed)
    {
        _status = Status.ST_INITED;
        didFTE = false;
        var level = _Global.INT32(seed.At("xp", "lvl"));
        // Who has no record of it never had to go through it.
        if (level > HighestLevel || seed["fte"] == null || isCurrentCompleteFTE())
        {
            _GlobalLog.Log("lv:" + _Global.GetString(level));
            (_status, _curStep) = (Status.ST_LASTEND, FTEConstant.Step.COMPLETE_STEP);
            Store.Set(OwnStepKey, _curStep);
        }
        else
        {
            FTEConstant.SetFteVersion(_Global.INT32(seed.At("fte", "useNewFte")));
            _curStep = calcReallFirstStep(FirstStep(_Global.INT32(seed.At("fte", "step"))));
            if (!IsOnWay(_curStep)) _curStep = FTEConstant.Step.FTE_FIRST_STEP;
            fteLS = FTELocalServer.Instance;
            fteLS.setMgr(this);
            fteDlg = new();
            fteDlg.Init(this);
            PaintAhead();
        }
        GameMain.Instance.OnFTEInited();
        if (!isFinished) didFTE = true;
    }

    /// <summary>The first pictures are painted while the game still loads: the story's text waits for nobody.</summary>
    private void PaintAhead()
    {
        foreach (var element in Way(_curStep).Take(3).SelectMany(step => FTEConstant.StepRecord(step)?["uiElements"] ?? []))
            if ((element.Value["texturePath"] ?? element.Value["npcPath"]) is { } name)
                TextureMgr.Instance.LoadTexture(_Global.GetString(name), TextureType.FTE)?.Ask(Stage.Current.Density);
        if (_curStep == FTEConstant.Step.FTE_FIRST_STEP && Stage.Current.Window.X < 0) TextureMgr.Instance.FindPicture(FTEDialog.Night)?.Ask(Stage.Current.Density);
    }

    /// <summary>
    /// The device knows best, when its number belongs to this ruler: a fresh server gives the same names to others, and those begin at the beginning.
    /// </summary>
    private static int FirstStep(int told)
    {
        var run = FTERun.Current;
        if (run.debugStep) return run.FTE_INIT_STEP;
        var stored = Store.Get(OwnStepKey, 0);
        return stored < 1 || stored == FTEConstant.Step.COMPLETE_STEP || told == FTEConstant.Step.FTE_FIRST_STEP ? told : stored;
    }

    /// <summary>Before the first scene: what earlier steps have made stands there again.</summary>
    public void firstInitStep()
    {
        if (isFinished || fteLS == null) return;
        Datas.Instance.setScenceLevelWithOutSave(fteLS.firstInitSeed());
    }

    /// <summary>To be called when the first scene stands.</summary>
    public void startFTE()
    {
        if (_status == Status.ST_INITED)
        {
            MenuMgr.Instance.mainChrom?.chromBtnsScroll?.scrollAble = false;
            _status = Status.ST_STARTED;
            loadStep(_curStep);
        }
        else if (isFinished) clearFTE();
    }

    public static int calcReallFirstStep(int step) => FTEConstant.StepRecord(step) is not { } record ? FTEConstant.Step.FTE_FIRST_STEP
        : _Global.INT32(record["rollStep"]) is >= 1 and var roll ? roll : step;

    public static int getNextStepBy(int step) => FTEConstant.StepRecord(step) is not { } record ? -1 : _Global.INT32(record["nextStep"]) is not 0 and var next ? next : step + 1;

    /// <summary>The steps that follow each other from one on, to the last.</summary>
    internal static IEnumerable<int> Way(int from)
    {
        for (var step = from; step >= 0; step = getNextStepBy(step))
        {
            yield return step;
            if (step == FTEConstant.Step.COMPLETE_STEP) break;
        }
    }

    private static bool IsOnWay(int step) => Way(FTEConstant.Step.FTE_FIRST_STEP).Contains(step);

    /// <summary>Skips all but the last steps, for a tester who wants to see only those.</summary>
    public static void skipFTE()
    {
        var run = FTERun.Current;
        (run.cache_debugStep, run.cache_FTE_INIT_STEP) = (run.debugStep, run.FTE_INIT_STEP);
        (run.debugStep, run.FTE_INIT_STEP) = (true, FTEConstant.Step.END_NPC_3);
    }

    public static void restartSetFTE() => FTERun.Current.debugStep = FTERun.Current.cache_debugStep;

    public void Debug_SkipTo(int step)
    {
        foreach (var passed in Way(_curStep))
        {
            fteLS?.fillSeedByStep(passed);
            if (passed == step) break;
        }
        loadStep(_curStep = step);
    }
}
