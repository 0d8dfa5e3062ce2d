namespace Highmarch.Client;

/// <summary>The stones of the bag by types, which a fan of buttons chooses.</summary>
public sealed class GearStoneSelect
{
    private const int LeastCells = 5;
    private static readonly int[] mArcIndexToCategory =
        [Constant.StoneType.Grey, Constant.StoneType.Blue, Constant.StoneType.Green, Constant.StoneType.Red, Constant.StoneType.All];

    public ArcSelectControl arcSelectControl = null!;
    public ScrollList stonesView = null!;
    public Comparison<InventoryInfo>? sortFunction;
    /// <summary>Called when another type was chosen; the owner shows it when he is ready.</summary>
    public Action<int>? OnSelect;

    /// <summary>The type of stones that the list shows; 0 for all types.</summary>
    public int CurrentType { get; private set; }
    /// <summary>The list begins at its top when it is shown next.</summary>
    public bool Reset { get; set; }
    public bool DisableInput { get; set; }

    public void Init()
    {
        arcSelectControl.Init();
        arcSelectControl.OnTouchEnd = OnTouchEnd;
        arcSelectControl.SPT = TextureMgr.Instance.ItemSpt;
        arcSelectControl.UseTile = true;
        (Reset, DisableInput) = (false, false);
    }

    public void SetStoneType(int type)
    {
        CurrentType = type;
        if (Array.IndexOf(mArcIndexToCategory, type) is >= 0 and var item) arcSelectControl.SetCurrentItem(item);
    }

    public void OnTouchEnd(int item)
    {
        if (mArcIndexToCategory[item] == CurrentType) return;
        SetStoneType(mArcIndexToCategory[item]);
        OnSelect?.Invoke(item);
    }

    /// <summary>Lists the stones of the chosen type, without the one that is carried under the pointer.</summary>
    public void UpdateCurrent(int carried = StoneItem.InValidStoneID)
    {
        var lesson = GearData.Instance.CurrentArm?.belongFteId ?? -1;
        var all = lesson > 0 ? GearManager.Instance.GetStonesByType(0).FindAll(stone => stone.belongFteId == lesson) : GearManager.Instance.GetStonesByType(CurrentType);
        var stones = all.Select(stone => new InventoryInfo { id = stone.id, quant = stone.quant - (stone.id == carried ? 1 : 0) }).Where(stone => stone.quant > 0).ToList();
        if (sortFunction != null) stones.Sort(sortFunction);
        var cells = Math.Max(LeastCells, stones.Count + 1);
        while (stones.Count < cells) stones.Add(new() { id = StoneItem.InValidStoneID });
        if (Reset) stonesView.MoveToTop();
        Reset = false;
        stonesView.SetData(stones);
    }

    public void Draw()
    {
        arcSelectControl.DisableInput = DisableInput || NewFteMgr.Instance.IsDoingFte;
        arcSelectControl.Draw();
    }
}
