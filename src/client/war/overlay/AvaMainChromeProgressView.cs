/*
 * Keeps a row for each march, keyed by march id in marchSlots, and gives their list a place in the
 * main screen's layout. Init drops the layout references, so SetContainRef must come after it.
 * ReloadMarchList hands new records to the rows and adds rows for new marches; OnMarchRemoved
 * later destroys the rows that are over. Update carries the list's height over to the layout.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The player's marches in the war, a row for each; the list folds in and out.</summary>
public sealed class AvaMainChromeProgressView : UIObject
{
    private const string Place = "MainChrom.MiddelFrame.LeftIconsGrid.RightDats.MarchProgressGrid";

    public Button? btnMarch, btnShowList;
    public NotifyBug? marchNote;
    public ProgressList? progressList;
    public AvaMarchSlot? marchSlot;

    private readonly Dictionary<int, AvaMarchSlot> marchSlots = [];
    private UIObjContainForLayout? progressContainRef;
    private UISize? progressListHeight;
    private ITexture? uptex, downtex;
    /// <summary>
    /// Changed by the button alone. Clear shows the up arrow but leaves this as it is, so later
    /// marches still unfold the list if the player had it open.
    /// </summary>
    private bool folded;

    [Live] public Action? OnReorderLayout { get; set; }

    public override void Init()
    {
        base.Init();
        foreach (var button in (Button?[])[btnMarch, btnShowList])
        {
            button?.Init();
            button?.OnClick = OnShowListButton;
        }
        marchNote?.Init();
        uptex = TextureMgr.Instance.LoadTexture("button_task_list_up", TextureType.DECORATION);
        downtex = TextureMgr.Instance.LoadTexture("button_task_list_down", TextureType.DECORATION);
        btnMarch?.txt = Datas.getArString("Common.March");
        (progressContainRef, progressListHeight) = (null, null);
        if (progressList == null) return;
        // The widths match those AvaMarchSlot.SetUIData gives its rows; change both together.
        progressList.rect = new(0, 0, _Global.IsLargeResolution() ? 965 : 590, 0);
        progressList.Init(this);
        progressList.OnProgressListRemove = OnMarchRemoved;
    }

    public void SetContainRef(UIFrame? layout)
    {
        // Binds once until the next Init. Both places are looked up before anything is assigned,
        // so the two references are either both set or both null.
        if (progressContainRef != null || layout?.FindItem(Place) is not Grid grid || layout.FindItem(Place + ".ProgressView") is not UIObjContainForLayout container) return;
        (progressContainRef, progressListHeight) = (container, grid.Row(0));
        progressListHeight.Value = 0;
        container.AddItem(ObjToUI.Cast(progressList), 0, FillHorizon.DockRight, FillVertical.Fill, LockType.LockWidth);
        progressList?.ShowAll();
        ShowArrow(downtex);
    }

    public void SetFixedRect() => progressList?.ResetFixedRect();

    private void ShowArrow(ITexture? picture) => btnShowList?.mystyle.Normal.Background = picture;

    private void UpdateLayout(float height)
    {
        if (progressListHeight == null) return;
        // Casting a negative float to uint has no defined result, hence the floor of 0. Fractions
        // are cut off.
        progressListHeight.Value = (uint)Math.Max(0, height);
        OnReorderLayout?.Invoke();
    }

    /// <summary>Other rows need other room. What the player has folded stays so.</summary>
    private void ReShow()
    {
        if (progressList == null) return;
        progressList.Hide();
        UpdateLayout(progressList.rect.Height);
        if (folded) return;
        progressList.showAllWithAnimation();
        ShowArrow(downtex);
    }

    /// <summary>Each answer brings new records. Rows whose march goes on take theirs; those without one leave with the next frame.</summary>
    public void ReloadMarchList()
    {
        var own = GameMain.Ava.March.GetMyMarchList();
        _GlobalLog.Log("[AvaMainChrome] ReloadMarchList() count = " + Text(own.Count));
        var known = marchSlots.Count;
        // Find gives null for a march that is no longer in the answer, and a slot without a record
        // reports willBeRemoved.
        foreach (var (id, slot) in marchSlots) slot.SetUIData(own.Find(march => march.MarchId == id));
        // AddMarch skips ids that have a row already. It gets false so that the list is shown anew
        // once at the end, not for each march.
        foreach (var march in own) AddMarch(march, false);
        if (marchSlots.Count > known) ReShow();
    }

    public void AddMarch(AvaBaseMarch march, bool refresh)
    {
        // Marches that are over get no row, and a second row for the same id would leave the first
        // one in the list but out of the dictionary.
        if (marchSlot == null
            || progressList == null
            || march.Status is Constant.AvaMarchStatus.INACTIVE or Constant.AvaMarchStatus.DELETED
            || marchSlots.ContainsKey(march.MarchId))
            return;
        var slot = Copies.Of(marchSlot);
        slot.Init();
        slot.SetUIData(march);
        progressList.AddItem(slot);
        progressList.UpdateData();
        marchSlots[march.MarchId] = slot;
        marchNote?.SetCnt(marchSlots.Count);
        if (refresh) ReShow();
    }

    public void Clear(bool refresh)
    {
        // The list lets go of the rows before they are destroyed.
        progressList?.Clear();
        foreach (var slot in marchSlots.Values) TryDestroy(slot);
        marchSlots.Clear();
        marchNote?.SetCnt(0);
        if (!refresh || progressList == null) return;
        progressList.Hide();
        UpdateLayout(progressList.rect.Height);
        ShowArrow(uptex);
    }

    public override void Update()
    {
        base.Update();
        if (progressList == null) return;
        progressList.Update();
        progressList.UpdateData();
        // The layout row holds whole numbers. A raw height of 57.6 would be stored as 57, differ
        // again in the next frame and reorder the layout every time; rounded to 58 it settles.
        var height = MathF.Round(progressList.rect.Height);
        if (progressListHeight != null && height != progressListHeight.Value) UpdateLayout(height);
    }

    public void OnShowListButton()
    {
        // A missing list gives null, which is not true either, so the click is ignored.
        if (progressList?.isFinish() != true) return;
        // Read before the animation starts, because folded and the arrow depend on the state at
        // the click.
        var opens = progressList.IsHide();
        folded = !opens;
        if (opens) progressList.showAllWithAnimation();
        else progressList.hideAllWithAnimation();
        ShowArrow(opens ? downtex : uptex);
    }

    public void OnMarchRemoved(ProgressList list)
    {
        // ToList settles which rows go before the loop destroys them and takes them out of the
        // same dictionary.
        foreach (var id in marchSlots.Where(slot => slot.Value.willBeRemoved()).Select(slot => slot.Key).ToList())
        {
            TryDestroy(marchSlots[id]);
            marchSlots.Remove(id);
        }
        marchNote?.SetCnt(marchSlots.Count);
        ReShow();
    }
}
