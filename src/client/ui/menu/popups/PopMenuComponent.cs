using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Hosts a pop-up on the menu stack: a dim sheet behind it, and every hook handed on to it.
/// </summary>
public sealed class PopMenuComponent : WYXMenu
{
    /// <summary>The sheet behind the pop-up is a copy of this one.</summary>
    public BGMenu? bgMenu;
    /// <summary>How much the sheet darkens what lies below.</summary>
    public float backAlpha = 0.6f;

    private WYXMenu? popMenu;
    private BGMenu? m_bgMenu;

    public BGMenu? BgMenu => m_bgMenu;
    public WYXMenu? GetPopMenu() => popMenu is { Alive: true } ? popMenu : null;

    public void SetPopMenu(WYXMenu? _menu)
    {
        popMenu = _menu;
        LendBackground();
    }

    public override void Init()
    {
        if (m_bgMenu != null || bgMenu == null) return;
        m_bgMenu = bgMenu.Object.Copy(Object).Get<BGMenu>()!;
        m_bgMenu.Init();
        var fade = new Transition_Fade();
        fade.SetFadeObject(m_bgMenu);
        fade.SetEndAlpha(backAlpha);
        m_bgMenu.transition = fade;
        LendBackground();
    }

    /// <summary>The pop-up may change what lies behind it. The host gets sheet and pop-up in either order.</summary>
    private void LendBackground()
    {
        if (GetPopMenu() is { } menu && m_bgMenu != null) menu.backgroundMenu = m_bgMenu;
    }

    /// <summary>How much the sheet darkens what lies below by now.</summary>
    internal float Dark => visible && m_bgMenu is { visible: true } sheet ? sheet.GetColor().A : 0;

    public override void Draw()
    {
        if (!visible) return;
        m_bgMenu?.Draw(MenuMgr.Instance.DarknessOf(this));
        if (GetPopMenu() is not { } menu || transition is Transition_ZoomComponent { IsDimming: true }) return;
        if (menu.m_scale == 1) menu.DrawNow();
        else using (Gui.Current.Beside()) menu.DrawNow();       // the sign out of which it grows may stand beside the picture
    }

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        if (!Alive) return;
        if (visible) Init();
        m_bgMenu?.SetVisible(visible);
        GetPopMenu()?.SetVisible(visible);
    }

    public override void SetDisabled(bool disabled)
    {
        base.SetDisabled(disabled);
        m_bgMenu?.SetDisabled(disabled);
        GetPopMenu()?.SetDisabled(disabled);
    }

    public override void Update()
    {
        m_bgMenu?.Update();
        GetPopMenu()?.Update();
    }

    public override void FixedStep() => GetPopMenu()?.FixedStep();
    public override void OnPush(object? param) => GetPopMenu()?.OnPush(param);
    public override void OnPushOver() => GetPopMenu()?.OnPushOver();
    public override void OnPop() => GetPopMenu()?.OnPop();
    public override void handleNotification(string? type, object? body) => GetPopMenu()?.handleNotification(type, body);
    public override NavigatorController? getmyNacigator() => GetPopMenu()?.getmyNacigator();
    public override bool OnBackButton() => GetPopMenu() is { } menu ? menu.OnBackButton() : base.OnBackButton();

    /// <summary>The pop-up may live on and get another host; the sheet and this one go.</summary>
    public override void OnPopOver()
    {
        GetPopMenu()?.OnPopOver();
        TryDestroy(m_bgMenu);
        TryDestroy(this);
    }
}
