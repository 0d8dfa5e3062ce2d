namespace Highmarch.Client;

/// <summary>No motion; the covered menu is hidden.</summary>
public sealed class Transition_HideBottom : Transition_immediate
{
    public override void StartTrans(UIObject? curMenu, UIObject? nextMenu)
    {
        base.StartTrans(curMenu, nextMenu);
        curMenu?.SetVisible(false);
    }
}
