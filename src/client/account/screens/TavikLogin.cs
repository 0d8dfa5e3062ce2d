/*
 * Wraps the shared SignInForm as a page of the settings. Init sets up the form and gives it
 * LoginSuccess, each opening starts it afresh with TavikId.BIPosition, and a good reply ends in a
 * restart of the game.
 */
namespace Highmarch.Client;

/// <summary>Signs in with another account, from the settings.</summary>
public sealed class TavikLogin : SubMenu
{
    private const int Back = 401, Done = 403;

    public SignInForm form = null!;

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        title?.txt = Datas.getArString("Settings.Login");
        form.Init();
        form.SignedIn = LoginSuccess;
    }

    public override void OnPush(object? param) => form.Begin(TavikId.BIPosition);

    private static void LoginSuccess(HashObject reply, string address)
    {
        // The account is taken over first and the restart comes last, so that the game starts
        // again with the new account already in place.
        SignedIn.Take(reply, address);
        VeskNet.SendTavikBI(TavikId.BIPosition, Done);
        MenuMgr.Instance.PushMessage(Datas.getArString("Settings.LoginSuccess"));
        GameMain.Instance.LoginSucess();
        GameMain.Instance.restartGame();
    }

    public override void DefaultBack(object? param)
    {
        VeskNet.SendTavikBI(TavikId.BIPosition, Back);
        base.DefaultBack(param);
    }

    /// <summary>
    /// Leaving the page also puts away the keyboard that its text fields may have opened.
    /// </summary>
    public override void OnPop() => MenuMgr.HideKeyboard();
    public override void DrawBackground() { }

    public override void DrawItem()
    {
        form.Draw();
        btnBack?.Draw();
    }
}
