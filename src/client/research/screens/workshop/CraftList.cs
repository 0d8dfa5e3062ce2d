using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The recipes for one kind of gem.</summary>
public sealed class CraftList : UIObject
{
    public CraftItem insItem = null!;
    public ScrollList scroll = null!;

    public override void Init()
    {
        base.Init();
        scroll.Init(insItem);
    }

    /// <summary>Shows the recipes; without any the rows stay as they are.</summary>
    public void updateData(HashObject[]? recipes)
    {
        if (recipes is { Length: > 0 }) scroll.SetData(recipes);
    }

    public void Clear() => scroll.Clear();

    public override void Update() => scroll.Update();

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        scroll.Draw();
        gui.EndGroup();
    }
}
