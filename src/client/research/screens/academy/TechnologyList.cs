/*
 * Passes the academy's rows to a ScrollList built on insItem; Init has to come before updateData.
 */
namespace Highmarch.Client;

/// <summary>The academy's lines, one below the other.</summary>
public sealed class TechnologyList : UIObject
{
    public TechnologyItem insItem = null!;
    public ScrollList scroll = null!;

    public override void Init()
    {
        base.Init();
        scroll.Init(insItem);
    }

    public void updateData(List<TechVO> rows) => scroll.SetData(rows);
    public void clear() => scroll.Clear();

    public override void Update() => scroll.Update();

    public override void Draw()
    {
        // Leaves before BeginGroup, so that each group begun is also ended.
        if (!visible) return;
        var gui = Engine.Gui.Current;
        gui.BeginGroup(rect);
        scroll.Draw();
        gui.EndGroup();
    }
}
