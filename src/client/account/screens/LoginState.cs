/*
 * Shows the address the player is signed in with and offers two ways to leave it: signing in with
 * another account, which opens the parent's login page, or playing on as a guest, which is asked
 * about first.
 */
namespace Highmarch.Client;

/// <summary>Who is signed in.</summary>
public sealed class LoginState : SubMenu
{
    private const int SignIn = 4;

    public Label account = null!, signIn = null!, manageAccount = null!, tavik = null!;
    public Label? logo, backLabel2;
    public Button btnLogin = null!, btnGuest = null!;

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        foreach (var (label, key) in ((SimpleUIObj?, string)[])[
            (title, "Settings.Account"), (signIn, "Settings.SignedInAs"),
            (manageAccount, "Settings.ManageAccount"), (tavik, "Settings.ManageAccount_Web"),
            (btnLogin, "Settings.OtherAccount"), (btnGuest, "Settings.ContinueAsGuest")])
            label?.txt = Datas.getArString(key);
        // The address is shown as plain text, so characters that look like markup appear as they
        // are.
        account.mystyle.RichText = false;
        btnLogin.OnClick = () =>
        {
            // The parent must be a PlayerSetting; under any other menu the cast throws when the
            // button is pressed.
            parent.PushSubMenu(((PlayerSetting)parent).login, null);
            VeskNet.SendTavikBI(TavikId.BIPosition, SignIn);
        };
        btnGuest.OnClick = () => MenuMgr.Instance.Ask(new(Datas.getArString("Settings.LeaveAccount"), VeskNet.PlayAsGuest));
    }

    /// <summary>
    /// Read at each opening rather than in Init, so a changed address shows up.
    /// </summary>
    public override void OnPush(object? param) => account.txt = Datas.Instance.getEmail();
    public override void DrawBackground() { }

    public override void DrawItem()
    {
        btnBack?.Draw();
        logo?.Draw();
        backLabel2?.Draw();
        signIn.Draw();
        account.Draw();
        manageAccount.Draw();
        tavik.Draw();
        btnLogin.Draw();
        btnGuest.Draw();
    }
}
