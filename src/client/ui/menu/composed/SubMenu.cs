using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A page that slides in over a composed menu's page.</summary>
public class SubMenu : WYXMenu
{
    public Button? btnBack;
    protected ComposedMenu? m_parent;
    /// <summary>The page's widgets, where it draws them all alike.</summary>
    protected readonly List<UIObject> componetList = [];

    /// <summary>The owner calls it before it pushes the page.</summary>
    public virtual void Init(ComposedMenu parent)
    {
        m_parent = parent;
        btnBack?.OnClickWithParam = DefaultBack;
    }

    public virtual void DefaultBack(object? param) => m_parent?.PopSubMenu();

    public override void DrawTitle() => title?.Draw();

    public override void Draw()
    {
        if (!Draws) return;
        DrawMask();
        DrawFramed(Scaled(Gui.Current.Matrix), rect);
    }
}
