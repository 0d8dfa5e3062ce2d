/*
 * Holds the player at a sign-in form after a password change: the close button is hidden and the
 * one way on is the form's SignedIn callback, which restarts the game.
 */
namespace Highmarch.Client;

/// <summary>The account's password was changed elsewhere: the player signs in with the new one. It stays until he has.</summary>
public sealed class PasswordChange : PopMenu
{
    public SignInForm form = null!;
    public Label passwordChanged = null!, reLog = null!;
    public Label? logo;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Settings.Login");
        passwordChanged.txt = Datas.getArString("Settings.PasswordUpdate");
        reLog.txt = Datas.getArString("Settings.LoginAgain");
        form.Init();
        form.SignedIn = (reply, address) =>
        {
            // The new sign-in is taken over first, because the restart at the end has to run with
            // it.
            SignedIn.Take(reply, address);
            MenuMgr.Instance.PushMessage(Datas.getArString("Settings.LoginSuccess"));
            GameMain.Instance.LoginSucess();
            GameMain.Instance.restartGame();
        };
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Stands after the base call, so that nothing done there can show the button again.
        btnClose?.SetVisible(false);
        form.Begin(TavikId.BIPosition);
    }

    public override bool OnBackButton() => true;

    public override void DrawItem()
    {
        logo?.Draw();
        passwordChanged.Draw();
        reLog.Draw();
        form.Draw();
    }
}
