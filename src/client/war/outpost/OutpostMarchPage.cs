/*
 * Holds the common frame of the outpost's march pages: labels, a button to send a march and a
 * scrolling list. Init makes the page the list's delegate, so what happens in a row reaches
 * handleItemAction of the subclass. The subclass gathers the marches and hands them to Show, which
 * fills the list and sets the counter and the button.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Marches of one kind, how many of them there are and can be, and the way to another one.</summary>
public abstract class OutpostMarchPage : UIObject, IEventHandler
{
    public OutpostStatusLabel lbTime = null!;
    public Label lbFrame = null!, lbDesc = null!, lbCount = null!, lbNoMarchesDesc = null!;
    public Button btnMarch = null!;
    public ScrollList scrollList = null!;
    public OutpostTroopsMovementListItem listItem = null!;

    public override void Init()
    {
        base.Init();
        lbTime.Init();
        lbFrame.setBackground("square_blackorg", TextureType.DECORATION);
        btnMarch.EnableBlueButton(true);
        scrollList.Init(listItem);
        scrollList.itemDelegate = this;
    }

    public abstract void handleItemAction(string action, object? param);

    /// <param name="count">How many of them take a place.</param>
    /// <param name="canSend">What it takes beside a free place.</param>
    protected void Show(ICollection marches, int count, int allowed, bool canSend)
    {
        lbCount.txt = $"{_Global.GetString(count)}/{_Global.GetString(allowed)}";
        // At 2/3 the button works if canSend holds; at 3/3 it is off in any case.
        btnMarch.EnableBlueButton(canSend && count < allowed);
        // Goes by the length of the list, not by count, which may leave out marches that take no
        // place.
        lbNoMarchesDesc.SetVisible(marches.Count == 0);
        scrollList.SetData(marches);
        scrollList.ResetPos();
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void Draw()
    {
        // Returns before BeginGroup, so that each group begun is also ended.
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        lbTime.Draw();
        lbFrame.Draw();
        lbDesc.Draw();
        btnMarch.Draw();
        lbCount.Draw();
        lbNoMarchesDesc.Draw();
        // Comes before the list, so the list is painted over what a subclass adds.
        DrawMore();
        scrollList.Draw();
        Gui.Current.EndGroup();
    }

    protected virtual void DrawMore() { }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollList.Clear();
    }
}
