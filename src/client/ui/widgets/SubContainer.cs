/*
 * Passes Init and Draw on to a list of widgets, whose places count from this widget's corner
 * inside the group.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Draws widgets in a group.</summary>
public class SubContainer : UIObject
{
    public List<UIObject> _child = [];

    public override void Init() => _child.Walk(static child => child.Init());

    /// <summary>
    /// Init is not called here, so a child added after the container's Init needs its own.
    /// </summary>
    public void addChild(UIObject child) => _child.Add(child);
    public void removeChild(UIObject child) => _child.Remove(child);
    public void ClearChild() => _child.Clear();

    public override void Draw()
    {
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        _child.Draw();
        gui.EndGroup();
    }

    public void DrawItems() => Draw();
}
