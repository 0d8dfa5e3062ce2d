using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The base of every screen that <see cref="MenuMgr"/> opens by its class name, stacks, draws and closes again.
/// </summary>
public partial class WYXMenu : UIObject
{
    public Label? title;
    public Button? btnClose;
    /// <summary>The metal bar on top of the default frame; a menu with that frame must have it.</summary>
    public SimpleLabel? frameTop;
    /// <summary>The class name under which the menu was opened.</summary>
    public string menuName = "";
    /// <summary>Scales the whole menu about the screen's corner; transitions set it.</summary>
    public float m_scale = 1;
    /// <summary>What went wrong in it since it was opened.</summary>
    internal int Faults { get; set; }
    /// <summary>Menus below one that can be the bottom are not drawn.</summary>
    protected bool canBeBottom;
    /// <summary>The dim sheet that a host lends to its pop-up.</summary>
    [Live] public BGMenu? backgroundMenu { get; set; }
    /// <summary>What brought the menu in; the same object takes it out.</summary>
    [Live] public Transition? transition { get; set; }
    /// <summary>How the contents are mirrored; menus hand it to their widgets.</summary>
    public UIRotation rotation;

    public bool CanBeBottom => canBeBottom;
    /// <summary>Whether menus below are not drawn by now. Boards hide them only when they stand in their place.</summary>
    internal bool HidesBelow => canBeBottom && (!HasBoards || transition?.IsFin() != false);

    protected override void OnCreate()
    {
        base.OnCreate();
        SetVisible(false);
        m_color = Gui.Here?.Color ?? Color.White;
        canBeBottom = false;
    }

    /// <summary>Prepares the menu. Only called for menus that let the engine step them.</summary>
    protected override void OnStart()
    {
        btnClose?.OnClick = null;
        m_scale = 1;
        canBeBottom = false;
    }

    /// <summary>Called when the menu comes onto the stack, with what it was opened with.</summary>
    public virtual void OnPush(object? param)
    {
        checkIphoneXAdapter();
        if (setDefautlFrame) MakeFrame();
        PlayModalOpen();
    }

    /// <summary>Called when the menu stands in its place.</summary>
    public virtual void PushDone() { }
    public virtual void OnPushOver() { }
    /// <summary>Called when the menu begins to leave; <see cref="UIObject.OnPopOver"/> follows when it is gone, and may come twice.</summary>
    public virtual void OnPop() { }
    /// <summary>Keeps what the player has written here and not sent: he leaves the menu, or the run ends below it.</summary>
    public virtual void KeepWords() { }
    /// <summary>Called when the menu is on top again, after the one of that name has left.</summary>
    public virtual void OnBack(string preMenuName) { }
    /// <summary>Called when the menu has dropped into its place.</summary>
    public virtual void OnFadeinEnd() { }
    /// <summary>Called when data have changed that the menu may show.</summary>
    public virtual void UpdateData() { }

    protected override void ShowNow() => UpdateData();

    /// <summary>Closes this menu and all that lie on it.</summary>
    public virtual void close() => MenuMgr.Instance.PopMenu(menuName);

    /// <summary>What the menu does with an answer that it has asked for. Nothing, when the player has closed it meanwhile.</summary>
    protected Action WhileOpen(Action show) => () =>
    {
        if (MenuMgr.Instance?.Holds(this) == true) show();
    };

    /// <summary>The pages that the menu hosts; the back key closes the top one first.</summary>
    public virtual NavigatorController? getmyNacigator() => null;

    /// <summary>True when the menu used the key; else it is closed.</summary>
    public virtual bool OnBackButton()
    {
        if (getmyNacigator() is not { uiNumbers: >= 2 } pages) return false;
        pages.pop();
        return true;
    }

    public void SetScale(float scale) => m_scale = scale;

    public void PlayModalOpen() => SoundMgr.Instance.PlayEffect("modal_open", TextureType.AUDIO);

    /// <summary>Tells all menus of the stack, the bottom one first.</summary>
    public void sendNotification(string type, object? body) => sendNotification(MenuMgr.Note(type, body));
    public void sendNotification(object note) => MenuMgr.Instance.sendNotification(note);

    public void handleNotification(object note)
    {
        if (note is Hashtable table) handleNotification(table["type"] as string, table["body"]);
    }

    public virtual void handleNotification(string? type, object? body) { }
}
