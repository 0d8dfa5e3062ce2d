using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A tab of the alliance's screen, with a stack of pages of its own that slide over one another.</summary>
public class BaseAllianceTab : UIObject
{
    protected NavigatorController? nc;
    /// <summary>The header of the whole screen, which all tabs share.</summary>
    protected MenuHead? menuHead;

    public override void Init()
    {
        base.Init();
        nc = new();
        nc.Init();
        nc.popedFunc = popedFunc;
        nc.pushedFunc = pushedFunc;
    }

    public void onShow() => updateTitle();
    public void setMenuHead(MenuHead? mh) => menuHead = mh;
    public NavigatorController? getmyNacigator() => nc;

    /// <summary>Back to the first page, without a slide.</summary>
    public void showRoot() => nc?.pop3Root();

    public virtual void popedFunc(NavigatorController nc, UIObject? prevObj) => updateTitle();
    public virtual void pushedFunc(NavigatorController nc, UIObject? prevObj) => updateTitle();
    public virtual void updateTitle() { }

    /// <summary>True when a page was left; else the screen closes.</summary>
    public virtual bool OnBackButton()
    {
        if (nc is not { uiNumbers: >= 2 }) return false;
        nc.pop();
        return true;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        nc?.DrawItems();
        Gui.Current.EndGroup();
    }

    public override void Update()
    {
        menuHead?.Update();
        nc?.u_Update();
    }

    public override void FixedStep() => nc?.u_FixedUpdate();
}
