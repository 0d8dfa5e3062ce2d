using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Draws all elements of an overlay's layout and tells whether a touch falls on one. The overlay collects them again
/// after each change of its tree.
/// </summary>
public sealed class UIElementMgr
{
    private readonly List<IUIElement> m_uiElementList = [];
    // By level of their frames; the lists stay for the next time.
    private readonly List<List<IUIElement>> uiElementDic = [];
    private readonly UIFrame.VisitItemsDelegate collect;

    public UIElementMgr() => collect = (frame, level, _) =>
    {
        if (frame is not UIObjContainForLayout container) return true;
        while (uiElementDic.Count <= level) uiElementDic.Add([]);
        Add(container, uiElementDic[(int)level]);
        return true;
    };

    /// <summary>Every element of a tree, in the order of the tree.</summary>
    public static List<IUIElement> GetElements(UIFrame root)
    {
        List<IUIElement> all = [];
        root.VisitItems((frame, _, _) =>
        {
            if (frame is UIObjContainForLayout container) Add(container, all);
            return true;
        }, 0, null);
        return all;
    }

    /// <summary>Takes over the tree's elements: those of deeper frames lie on top.</summary>
    public void CatchElement(UIFrame frameRoot)
    {
        foreach (var level in uiElementDic) level.Clear();
        frameRoot.VisitItems(collect, 0, null);
        m_uiElementList.Clear();
        foreach (var level in uiElementDic) m_uiElementList.AddRange(level);
    }

    /// <summary>Lays the tree out over the whole screen.</summary>
    public static void Reorder(UIFrame frameRoot) => frameRoot.Reorder(0, 0, (uint)_Global.ScreenWidth + 1, (uint)_Global.ScreenHeight + 1);

    public void Draw() => Draw(null, null);

    /// <param name="preDraw">Draws below, or behind the others for input.</param>
    public void Draw(Action? preDraw, Action? postDraw)
    {
        var saved = ResetMatrix();
        preDraw?.Invoke();
        // Input comes to the top-most element first.
        if (Gui.Current.Event.Kind == GuiEventKind.Repaint)
            for (var i = 0; i < m_uiElementList.Count; i++) m_uiElementList[i].Draw();
        else
            for (var i = m_uiElementList.Count - 1; i >= 0; i--) m_uiElementList[i].Draw();
        postDraw?.Invoke();
        RestoryMatrix(saved);
    }

    /// <summary>Whether a point of the screen, y upwards, falls on an element that shows.</summary>
    public bool IsHitUI(Vector2 pos)
    {
        var point = ResolutionHelperFactory.Product.ScreenToUISpace(new(pos.X, Stage.Current.Screen.Y - pos.Y));
        foreach (var element in m_uiElementList)
            if (element.IsShow && element.rect.Contains(point) && (element.RealObj as IHasGaps)?.Covers(point) != false) return true;
        return false;
    }

    /// <summary>Begins to draw in the units of layouts. The returned matrix goes to <see cref="RestoryMatrix"/>.</summary>
    public static Matrix3x2 ResetMatrix()
    {
        var saved = Gui.Current.Matrix;
        _Global.setGUIMatrix(_Global.ScreenWidth, _Global.ScreenHeight);
        var (gui, across) = (Gui.Current, (float)_Global.ScreenWidth / _Global.gm_logicWidth);
        var room = new RectF(gui.Room.X * across, 0, gui.Room.Width * across, _Global.ScreenHeight);
        gui.BeginScroll(room, room.Position, default);      // the origin stays at the picture's corner
        return saved;
    }

    public static void RestoryMatrix(Matrix3x2 matrix)
    {
        Gui.Current.EndGroup();
        Gui.Current.Matrix = matrix;
    }

    /// <summary>Does what measures or cuts an overlay's texts while nothing is drawn: in layouts letters are narrower.</summary>
    public static void Measured(Action write)
    {
        var saved = ResetMatrix();
        try
        {
            write();
        }
        finally
        {
            RestoryMatrix(saved);
        }
    }

    private static void Add(UIObjContainForLayout container, List<IUIElement> to)
    {
        for (var i = 0; i < container.Count; i++) to.Add(container.GetElement(i));
    }
}
