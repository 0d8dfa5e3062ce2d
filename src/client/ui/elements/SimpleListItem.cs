using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A light row of a list: texts and a button, cut at the row's edges.</summary>
public class SimpleListItem : UIElement
{
    public SimpleLabel title = new(), icon = new(), description = new();
    public SimpleButton? btnSelect;
    public int ID;
    public string category = "";
    /// <summary>The list it belongs to.</summary>
    public IEventHandler? handlerDelegate;

    public void SetID(int id) => ID = id;
    public void InitContent() { }
    public void UpdateData() { }
    public virtual void SetRowData(object? data) { }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        title.Draw();
        icon.Draw();
        description.Draw();
        btnSelect?.Draw();
        Gui.Current.EndGroup();
    }

    public void Copy(SimpleListItem src)
    {
        title.Copy(src.title);
        icon.Copy(src.icon);
        description.Copy(src.description);
        if (src.btnSelect != null) (btnSelect ??= new()).Copy(src.btnSelect);
    }

    /// <summary>A row that looks the same, with parts of its own.</summary>
    public SimpleListItem Instantiate()
    {
        var item = new SimpleListItem();
        item.Copy(this);
        return item;
    }
}

/// <summary>A place without content, for screens that name such a list.</summary>
public class SimpleScrollList : UIElement;

/// <summary>A place without content, for screens that name such a paper.</summary>
public class SimpleBottomPaper : UIElement;
