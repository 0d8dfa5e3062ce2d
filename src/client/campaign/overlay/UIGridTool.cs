/*
 * Hangs a row of boost items below a widget and keeps its right end in place however many there
 * are. Init copies the grid template next to the widget and stores the distances, Refresh rebuilds
 * the rows from data, and Update and Draw pass each frame on to them. Init has to succeed first;
 * until then Refresh only logs. The grid's LocalPosition is the anchor that they share:
 * ScreenToUISpace writes it, Area and Draw read it as a place on the screen.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Lays list rows out with a grid of the scene: they hang at a distance below a widget, and end at a right edge.</summary>
public sealed class UIGridTool
{
    private readonly List<PVEBuffItem> itemList = [];
    private SceneObject? grid;
    private UIObject? targetObj;
    private PVEBuffItem? itemInstance;
    private float offsetX, offsetY, offerW;
    private bool isIX = true, isInit;

    public IReadOnlyList<PVEBuffItem> Rows => itemList;

    /// <summary>What the rows cover on the screen.</summary>
    public RectF Area => grid is { Alive: true } && itemList.Count > 0
        ? new(grid.LocalPosition.X, grid.LocalPosition.Y + itemList[0].rect.Y, itemList.Count * Cells.cellWidth, itemList[0].rect.Height) : default;

    /// <summary>
    /// Asserts the grid without a check, so it may be used only once Init has made one.
    /// </summary>
    private UIGrid Cells => grid!.Get<UIGrid>()!;

    public SceneObject? Init(UIObject? targetObj, float offerW, bool isIX, SceneObject? grid, PVEBuffItem? itemInstance, float offsetX, float offsetY)
    {
        // A refused call changes nothing: it logs and returns the grid of an earlier Init, or null
        // if there was none.
        if (targetObj == null || grid?.Get<UIGrid>() == null || itemInstance == null)
        {
            _GlobalLog.Log("UIGridTool: the parameters must not be empty.");
            return this.grid;
        }
        (this.targetObj, this.itemInstance, this.offsetX, this.offsetY, this.offerW, this.isIX, isInit) = (targetObj, itemInstance, offsetX, offsetY, offerW, isIX, true);
        this.grid = grid.Copy(targetObj.Object.Parent);
        this.grid.Active = true;
        ScreenToUISpace();
        return this.grid;
    }

    /// <summary>One row for each element.</summary>
    public void Refresh(IEnumerable<int> dataList)
    {
        if (!isInit || grid is not { Alive: true } || itemInstance == null)
        {
            _GlobalLog.Log("UIGridTool: Init comes first.");
            return;
        }
        foreach (var row in itemList) row.Object.Destroy();
        itemList.Clear();
        foreach (var data in dataList)
        {
            // The copy must hang below the grid, because Reposition places that object's children.
            var row = itemInstance.Object.Copy(grid).Get<PVEBuffItem>()!;
            row.Object.Name = "item" + Text(itemList.Count);
            row.Object.LocalPosition = default;
            row.Init();
            row.SetRowData(data);
            itemList.Add(row);
        }
        Reposition();
        // Comes after the rows are added, since the left edge depends on how many there are.
        ScreenToUISpace();
    }

    public void Reposition() => Cells.Reposition();

    public void ScreenToUISpace()
    {
        if (grid is not { Alive: true } || targetObj == null) return;
        // Here offsetX is the right edge, and the width of the row is taken off it: 620 with three
        // cells of 60 gives x = 440. If offsetX is 0 or isIX is false, the grid keeps its x.
        var x = offsetX != 0 && isIX ? offsetX - Cells.cellWidth * itemList.Count : grid.LocalPosition.X;
        grid.LocalPosition = new(x, targetObj.rect.Y + offerW + offsetY, grid.LocalPosition.Z);
    }

    public void Update()
    {
        // Each row copies the place that the grid gave its object into its rect, which Draw and
        // Area go by.
        foreach (var row in itemList) row.Update();
    }

    public void Draw()
    {
        if (grid is not { Alive: true }) return;
        var gui = Gui.Current;
        gui.BeginGroup(new(grid.LocalPosition.X, grid.LocalPosition.Y, 640, 400));
        foreach (var row in itemList) row.Draw();
        gui.EndGroup();
    }

    public void Clear() => grid?.Destroy();
}
