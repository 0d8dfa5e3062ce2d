using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A row of a list. It shows the data that the list binds to it, and tells its owner what is done to it.
/// </summary>
public class ListItem : UIObject
{
    public Label? title, icon;
    public Button? btnSelect;
    public Label? description;
    /// <summary>The id of the thing that the row shows; see <see cref="SetID"/>.</summary>
    public int ID;
    public string category = "";
    /// <summary>The owner, who hears of the row's actions.</summary>
    public IEventHandler? handlerDelegate;
    public List<UIObject> componetList = [];
    /// <summary>Which element of the whole data is shown, and how many there are.</summary>
    public int indexInList = -1, itemAllCount = -1;
    /// <summary>Title, icon, description and button are drawn before <see cref="DrawItem"/>.</summary>
    public bool useGroupDraw = true;
    /// <summary>The row is cut at its pitch, not at its rectangle.</summary>
    public bool useDrawrect;
    /// <summary>The pitch: from column to column, from row to row. Left alone, the row's own size serves.</summary>
    public Vector2 DistNormal = Vector2.One;
    /// <summary>An inner grid, filled by <see cref="AddItem"/>.</summary>
    public List<UIObject> items = [];
    public int colPerPage = 1, colDist;

    internal Vector2 Pitch => new(DistNormal.X > 1 ? DistNormal.X : rect.Width, DistNormal.Y > 1 ? DistNormal.Y : rect.Height);

    /// <summary>What the row was last cut at, when it is cut at its pitch.</summary>
    public RectF Drawrect { get; private set; }

    /// <summary>Draws the row's content, in the units of the row.</summary>
    public virtual void DrawItem() { }

    public virtual void SetID(int newID)
    {
        if (newID == ID) return;
        ID = newID;
        InitContent();
    }

    public int GetID() => ID;

    /// <summary>It shows another thing by now: a click on the last one must not hit this.</summary>
    internal void ForgetPress()
    {
        foreach (var button in Object.All<Button>(true)) button.Forget();
    }

    /// <summary>It has moved to where another row has just gone: a click there was not meant for this one. Who uses one after the other may go on soon.</summary>
    internal void ComesUnderTheHand()
    {
        const double Moment = 0.5;
        foreach (var button in Object.All<Button>(true)) button.ComesUnderTheHand(Moment);
    }

    /// <summary>Whether the row fades out when the data shrink.</summary>
    public virtual bool isUseOutListItem() => false;
    /// <summary>Called when the row is to show another thing.</summary>
    public virtual void InitContent() { }
    /// <summary>Called when the values of the shown thing may have changed.</summary>
    public virtual void UpdateData() { }

    protected override void ShowNow() => UpdateData();

    /// <summary>Binds what the row is to show.</summary>
    public virtual void SetRowData(object? data) { }
    public virtual void SetIndexInList(int index) => indexInList = index;
    public virtual void SetListCount(int count) => itemAllCount = count;
    /// <summary>Lists of things that expire drop the row then.</summary>
    public virtual bool willBeRemoved() => false;

    /// <summary>Lists tell it before they draw: where they are scrolled to, and how much of them is seen.</summary>
    public virtual void SetScrollPos(int pos, int listHeight)
    {
        if (icon == null) return;
        var top = rect.Y - pos;
        icon.drawTileByGraphics = Gui.Current.Color.A == 1 && top >= 0 && top + rect.Height <= listHeight;
    }

    public override void Draw()
    {
        if (!visible) return;
        prot_calcScreenRect();
        var gui = Gui.Current;
        var matrix = gui.Matrix;
        var changed = CheckScal();
        if (useDrawrect) Drawrect = new(rect.X, rect.Y, Pitch.X, Pitch.Y);
        gui.BeginGroup(useDrawrect ? Drawrect : rect);
        if (useGroupDraw) prot_drawSelfWithoutGroup();
        DrawItem();
        gui.EndGroup();
        if (changed) gui.Matrix = matrix;
    }

    /// <summary>Rows turn and scale only to keep their proportions on one axis.</summary>
    public bool CheckScal() => inScreenAspect && lockWidthInAspect != lockHeightInAspect && applyRotationAndScaling();

    protected void prot_drawSelfWithoutGroup()
    {
        title?.Draw();
        icon?.Draw();
        description?.Draw();
        btnSelect?.Draw();
    }

    /// <summary>Puts a widget into the inner grid: beside the last one, or into a new line, by which the row grows.</summary>
    public void AddItem(UIObject item)
    {
        if (WidgetList.StartsLine(items.Count, colPerPage))
        {
            item.rect.Y = rect.Height;
            DistNormal.Y = rect.Height += item.rect.Height;
        }
        else item.setXY(items[^1].rect.Right + colDist, items[^1].rect.Y);
        items.Add(item);
    }
}
