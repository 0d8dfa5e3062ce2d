using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The guides: short lessons over the real screens of knights and gear, told by files. The server remembers which ones the player has
/// finished. See docs/guides.md.
/// </summary>
public sealed partial class NewFteMgr
{
    private const string FtesFileName = "NewFtes";
    private static readonly RectF Upper = new(0, 0, 640, 205);

    /// <summary>The guides that may still open, in the order of their ids.</summary>
    private readonly List<NewFteData> notCompleted = [];
    private readonly HashSet<int> completed = [];
    private readonly List<NewFte> doingFteList = [];
    private bool hasEntered, isAllFteCompleted, isCut;

    public static NewFteMgr Instance => Stage.Current.One<NewFteMgr>();
    public static bool IsEnterGame => Stage.Current.Has<NewFteMgr>() is { hasEntered: true };

    private static NewFteDisplayMgr Display => NewFteDisplayMgr.Instance;

    /// <summary>Whether the server wants guides.</summary>
    public bool IsOpenFte { get; set; } = true;

    /// <summary>Whether there is nothing to show, and nobody needs to ask further.</summary>
    public bool IsAllFteCompleted => isAllFteCompleted || !hasEntered;
    public bool IsFteCompleted(int id) => completed.Contains(id);
    public bool IsInDoingList(int id) => doingFteList.Exists(guide => guide.FteData.id == id);
    /// <summary>A guide is on the screen.</summary>
    public bool IsDoingFte => !IsAllFteCompleted && Display.IsUIObjsVisible;
    /// <summary>A guide's mask takes the menus' input.</summary>
    public bool IsForbidMenuEvent => !IsAllFteCompleted && Display.IsBGMaskVisible;
    public bool IsClickMenuForbidRect => !IsAllFteCompleted && Display.IsClickMenuForbidRect;
    /// <summary>The guide that is on; null while all rest.</summary>
    public NewFte? GetCurrentFte => doingFteList.Find(static guide => guide.IsActive);

    /// <summary>The game begins: the server tells what the player knows already.</summary>
    public void InitDatas()
    {
        if (!IsOpenFte) return;
        Enter();
        VeskNetReqGetFteDatas();
    }

    internal void Enter()
    {
        hasEntered = true;
        RegisterMenuEvents();
    }

    /// <summary>A guide that can't be used is left out, and the log tells why.</summary>
    private void LoadFromLocalFile()
    {
        foreach (var data in GuideFiles.Read(FtesFileName).Select(node => new NewFteData(node)).OrderBy(data => data.id))
        {
            if (completed.Contains(data.id) || notCompleted.Exists(known => known.id == data.id)) continue;
            if (data.StepDatas.Count > 0 && data.StepDatas.TrueForAll(step => NewFteStep.Knows(step.guideAction))) notCompleted.Add(data);
            else _GlobalLog.LogError($"The guide {data.id} has no steps, or one that nobody knows: {data.stepsFileName}");
        }
    }

    internal void Start(NewFteData? data)
    {
        if (data == null || IsInDoingList(data.id)) return;
        var guide = new NewFte(data);
        if (!CanTeach(guide)) return;
        doingFteList.Add(guide);
        guide.Begin();
    }

    /// <summary>What it has lent goes, and the next guide may begin at once.</summary>
    public void OnFteDone(NewFte guide)
    {
        var id = guide.FteData.id;
        completed.Add(id);
        Forget(guide);
        Start(notCompleted.Find(data => data.IsReachConditions<NewFteConditionMenu>()));
    }

    /// <summary>What a step points at never came: the guide rests until the next start, and nobody is told that it was finished.</summary>
    public void GiveUp(NewFte guide)
    {
        _GlobalLog.LogError(
            $"The guide {guide.FteData.id} can't go on: step {guide.CurrStepData?.id} does not find {guide.CurrStepData?.displayData.traceObjName} {guide.CurrStepData?.displayData.dragDroppedTargetName}");
        guide.ForceActive(false);
        Forget(guide);
    }

    private void Forget(NewFte guide)
    {
        notCompleted.Remove(guide.FteData);
        doingFteList.Remove(guide);
        NewFteFakeDatasMgr.Instance.TrimFteFakeDatas(guide.FteData.id);
    }

    public void Update()
    {
        if (IsAllFteCompleted) return;
        FollowTop();
        Display.Update();
        // One may end here, and another begin.
        for (var i = 0; i < doingFteList.Count; i++) doingFteList[i].Update();
    }

    public void Draw()
    {
        if (!IsAllFteCompleted) Display.Draw();
    }

    /// <summary>What is drawn from here to <see cref="EndDraw"/> hears of a press on the mask only in the upper part of the screen.</summary>
    public void BeginDraw()
    {
        isCut = !UIObject.IsPaint() && IsClickMenuForbidRect;
        if (isCut) Gui.Current.BeginGroup(Upper);
    }

    public void EndDraw()
    {
        if (isCut) Gui.Current.EndGroup();
        isCut = false;
    }
}
