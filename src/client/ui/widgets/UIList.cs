using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Widgets in lines; the list grows with them, downwards, or upwards from a fixed bottom.</summary>
public class UIList : UIObject
{
    public List<UIObject>? items = [];
    public bool growDown;
    /// <summary>How many stand in a line, and the gap between them.</summary>
    public int colPerPage = 1, colDist;

    /// <summary>Where the list lies without its items. A height here stays free above them when they are arranged anew.</summary>
    protected RectF rectFixed;

    public override void Init()
    {
        base.Init();
        rectFixed = rect;
        Clear(false);
    }

    public void Clear() => Clear(false);

    public void Clear(bool destroy)
    {
        if (destroy) items?.ForEach(item => TryDestroy(item));
        if (items == null) items = [];
        else items.Clear();
        rect = rectFixed;
        rect.Height = 0;
    }

    public void AddItem(UIObject item)
    {
        items ??= [];
        if (WidgetList.StartsLine(items.Count, colPerPage))
        {
            if (growDown) item.rect.X = 0;
            NewLine(item);
        }
        else
        {
            item.rect.X = items[^1].rect.Right + colDist;
            if (growDown) item.rect.Y = items[^1].rect.Y;
        }
        items.Add(item);
    }

    /// <summary>Arranges the items anew after their sizes have changed.</summary>
    public void RefreshPos()
    {
        rect = rectFixed;
        for (var i = 0; i < GetItemsCnt(); i++)
        {
            if (items![i] is not { } item) continue;
            if (WidgetList.StartsLine(i, colPerPage)) NewLine(item);
            else item.rect.X = i == 0 ? rect.X : items[i - 1].rect.Right + colDist;
        }
    }

    private void NewLine(UIObject item)
    {
        item.rect.Y = rect.Height;
        if (!growDown) rect.Y -= item.rect.Height;
        rect.Height += item.rect.Height;
    }

    /// <summary>The row at that place; null where the list is shorter, for rows come and go by themselves.</summary>
    public UIObject? getItem(int index) => index < GetItemsCnt() ? items![index] : null;

    public bool setItem(int index, UIObject obj)
    {
        if (index >= GetItemsCnt()) return false;
        items![index] = obj;
        return true;
    }

    public int GetItemsCnt() => items?.Count ?? 0;

    public override void Draw()
    {
        if (!visible) return;
        if (IsPaint()) prot_calcScreenRect();
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        items?.Draw();
        gui.EndGroup();
    }

    public override void Update() => items?.Update();

    public virtual void UpdateData() => items?.Walk(static item => (item as ListItem)?.UpdateData());

    public void RemoveIem() { }
    public void onNavigatorUp() { }
    public void onNavigatorDown() { }
}
