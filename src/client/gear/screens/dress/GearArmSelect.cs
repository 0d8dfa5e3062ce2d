namespace Highmarch.Client;

/// <summary>The pieces of the store by categories, which a fan of buttons chooses.</summary>
public sealed class GearArmSelect
{
    public enum ArmsState { UnlockedNotArmedNotCurrentArms, NotArmed }

    private const int LeastCells = 5;
    private static readonly int[] mArcIndexToCategory = [6, 2, 5, 3, 4, 1, 0];

    public ArcSelectControl arcSelectControl = null!;
    public ScrollList weaponsView = null!;
    public Comparison<Arm>? sortFunction;
    /// <summary>Called when another category was chosen; the owner shows it when he is ready.</summary>
    public Action<int>? OnSelect;

    public ArmsState ArmsType { get; set; } = ArmsState.NotArmed;
    /// <summary>Marks what the current knight can't wear yet.</summary>
    public bool ShowRedRect { get; set; }
    /// <summary>The list begins at its top when it is shown next.</summary>
    public bool Reset { get; set; }
    public bool DisableInput { get; set; }
    /// <summary>The type of gear that the list shows; 0 for all types.</summary>
    public int CurrentType { get; private set; }

    public void Init()
    {
        InitArcControl();
        (Reset, DisableInput) = (false, false);
    }

    public void InitArcControl()
    {
        arcSelectControl.Init();
        arcSelectControl.OnTouchEnd = OnTouchEnd;
        arcSelectControl.SPT = TextureMgr.Instance.GetGearSpt();
        arcSelectControl.UseTile = true;
    }

    public void SetArmType(int category)
    {
        CurrentType = category;
        if (Array.IndexOf(mArcIndexToCategory, category) is >= 0 and var item) arcSelectControl.SetCurrentItem(item);
    }

    public void OnTouchEnd(int item)
    {
        if (mArcIndexToCategory[item] == CurrentType) return;
        SetArmType(mArcIndexToCategory[item]);
        OnSelect?.Invoke(item);
    }

    public void UpdateCurrent()
    {
        var data = GearData.Instance;
        var arms = Offered(GearManager.Instance.GearWeaponry, data.CurrentArm);
        if (!ShowRedRect) HideRedRect(arms);
        else if (data.CurrentKnight is { } knight) ShowRedRects(arms, knight);
        if (sortFunction != null) arms.Sort(sortFunction);
        // A lesson takes the first one.
        if (ShowRedRect && data.CurrentKnight is { } pupil && NewFteMgr.Instance.IsToTeach(nameof(GearMenu))) arms = [.. arms.OrderByDescending(arm => Helps(arm, pupil))];
        var cells = new List<Arm>(arms);
        while (cells.Count < Math.Max(LeastCells, arms.Count + 1)) cells.Add(new() { PlayerID = -1 });
        if (Reset) weaponsView.MoveToTop();
        Reset = false;
        weaponsView.SetData(cells);
        weaponsView.AutoLayout();
        if (!weaponsView.updateable) weaponsView.ForceUpdate();
    }

    /// <summary>A lesson in the forge brings its own pieces.</summary>
    private List<Arm> Offered(Weaponry store, Arm? worked)
    {
        if (ArmsType == ArmsState.NotArmed) return store.GetNotArmedArmsByType(CurrentType);
        return worked is { belongFteId: > 0 and var lesson }
            ? store.GetArms().FindAll(arm => arm.belongFteId == lesson && arm != worked)
            : store.GetUnlockedNotArmedNotCurrentArms(CurrentType, worked);
    }

    /// <summary>Whether the knight can wear the piece, and is stronger with it than with what he wears.</summary>
    private static bool Helps(Arm arm, Knight knight) => GearManager.Instance.CanPutArm(arm, knight)
        && (knight.GetArm(arm.Category) is not { } worn || GearManager.Instance.CompareArm(worn, arm) is [>= 0 and var attack, >= 0 and var life, ..] && attack + life > 0);

    /// <summary>Whether the first piece of the list makes the knight stronger.</summary>
    public bool HelpsWithFirst(Knight knight) => weaponsView.GetItem(0) is GearScrollViewItem { TheArm: { PlayerID: not -1 } arm } && Helps(arm, knight);

    public static void ShowRedRects(List<Arm> arms, Knight knight)
    {
        foreach (var arm in arms) arm.Tag.isRed = knight.Level < arm.ReqLevel;
    }

    public static void HideRedRect(List<Arm> arms)
    {
        foreach (var arm in arms) arm.Tag.isRed = false;
    }

    private static bool IsOnTop => MenuMgr.Instance.GetCurMenuName() is "GearMenu" or "ArmMenu";

    public void Update()
    {
        if (IsOnTop) arcSelectControl.Update();
    }

    public void Draw()
    {
        if (!IsOnTop) return;
        arcSelectControl.DisableInput = DisableInput || NewFteMgr.Instance.IsDoingFte;
        arcSelectControl.Draw();
    }

    public void Stop() => arcSelectControl.Stop();
    public void OnPopOver() => arcSelectControl.OnPopOver();
}
