/*
 * Runs the sign-in form as three views: the login sheet, the reset sheet and the note that a
 * letter was written. Init fills the texts and sorts the parts into the two sheets, the owner sets
 * SignedIn, and Begin must run at each opening to store the position and return to the login
 * sheet. The buttons then lead through showLogInInfo from view to view, or send a request to
 * VeskNet. A good login is not applied here but handed to SignedIn, so each owner decides what
 * follows.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Address and password, with a second sheet for who has forgotten his password. The account's three sign-in screens share it.</summary>
public sealed class SignInForm : UIObject
{
    private const int Back = 401, Forgotten = 404;

    public Label? l_bg;
    public Label email = null!, password = null!;
    public InputText emailTextField = null!, forgetPasswordTextField = null!;
    public PasswordField passwordTextField = null!;
    public Button btnLogin = null!, btnForget = null!, btnForgetEmail = null!, btnBack = null!, btnResetPassword = null!;
    public Label forgetPassword = null!, forgetPasswordTips = null!, resetPasswordSucessTips = null!;

    /// <summary>
    /// The parts that appear and vanish together. The success note and the back button stand in
    /// neither list, because showLogInInfo sets them on their own.
    /// </summary>
    private UIObject[] login = [], reset = [];
    /// <summary>From where the form was opened, for the statistics.</summary>
    private int position;

    /// <summary>Gets the good answer and the address that was typed.</summary>
    public Action<HashObject, string>? SignedIn { get; set; }

    public override void Init()
    {
        base.Init();
        FormFields.Init(btnLogin, emailTextField, passwordTextField);
        FormFields.Init(btnResetPassword, forgetPasswordTextField);
        foreach (var (label, key) in ((SimpleUIObj, string)[])[
            (email, "Settings.Email"), (password, "Settings.Password"), (btnLogin, "Settings.Login"),
            (btnForget, "Settings.ForgetPassword"), (btnForgetEmail, "Settings.ForgotEmail"),
            (forgetPassword, "Settings.ForgotyourPass"), (forgetPasswordTips, "Settings.UpdatePasswordTips"),
            (btnResetPassword, "Settings.UpdatePassword"), (btnBack, "Settings.BackToLogin")])
            label.txt = Datas.getArString(key);
        (login, reset) = (
            [email, emailTextField, password, passwordTextField, btnLogin, btnForget, btnForgetEmail],
            [forgetPassword, forgetPasswordTextField, forgetPasswordTips, btnResetPassword]);
        btnLogin.OnClick = Login;
        btnForget.OnClick = OnForgetPassword;
        btnForgetEmail.OnClick = OnForgetEmail;
        btnResetPassword.OnClick = OnResetPassword;
        // Leads to the login sheet from the reset sheet and from the success note alike.
        btnBack.OnClick = () =>
        {
            showLogInInfo(true, false, false);
            VeskNet.SendTavikBI(position, Back);
        };
    }

    /// <summary>Empties the form, but for the stored address.</summary>
    public void Begin(int position)
    {
        // Every later report to the statistics from this form uses this number until the next
        // Begin.
        this.position = position;
        showLogInInfo(true, false, false);
        // A stored address that is null or empty gives way to MayBeKnownAs.
        emailTextField.txt = Datas.Instance.getEmail() is { Length: > 0 } address ? address : Datas.MayBeKnownAs;
        passwordTextField.Empty();
    }

    /// <summary>
    /// The callers here set exactly one of the three to true. The back button follows from the
    /// first: it shows on everything but the login sheet.
    /// </summary>
    public void showLogInInfo(bool showsLogin, bool showsReset, bool showsSuccess)
    {
        foreach (var part in login) part.SetVisible(showsLogin);
        foreach (var part in reset) part.SetVisible(showsReset);
        resetPasswordSucessTips.SetVisible(showsSuccess);
        btnBack.SetVisible(!showsLogin);
    }

    /// <summary>
    /// Stops at the first blank field, so several blank ones bring one message. Spaces alone count
    /// as blank, in the password too.
    /// </summary>
    private static bool IsFilled(params ReadOnlySpan<InputText> fields)
    {
        foreach (var field in fields)
            if (field.txt.Trim() == "")
            {
                ErrorMgr.Instance.PushError("", Datas.getArString("Settings.FillIn"));
                return false;
            }
        return true;
    }

    private void Login()
    {
        // Checked first, so that a guest is not asked about leaving while the form is still
        // incomplete. After that, an account id above 0, or no game running, sends at once.
        if (!IsFilled(emailTextField, passwordTextField)) return;
        // A guest who goes leaves his own ruler behind, and only this machine leads back to him.
        if (Datas.Instance.getTavikId() > 0 || !GameMain.IsPlaying) Send();
        else MenuMgr.Instance.Ask(new(Datas.getArString("Settings.LeaveGuest"), Send));
    }

    private void Send()
    {
        // The address is trimmed and held here, so SignedIn gets the one that was sent even if the
        // field changes before the reply. The password goes out as typed, with its spaces.
        var address = emailTextField.txt.Trim();
        VeskNet.Login(address, passwordTextField.txt, reply =>
        {
            // The reply can come after the form has gone; then nobody is told and no error is
            // shown.
            if (!Alive) return;
            // The type needs its namespace here, because the property SignedIn hides it inside
            // this class.
            if (Client.SignedIn.IsWhole(reply)) SignedIn?.Invoke(reply, address);
            else ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_default"));
        });
    }

    private void OnForgetPassword()
    {
        VeskNet.SendTavikBI(position, Forgotten);
        // Carries over what was typed, so that the player need not enter the address twice.
        forgetPasswordTextField.txt = emailTextField.txt;
        showLogInInfo(false, true, false);
    }

    /// <summary>Opens the help on the web: with a forgotten address only people can help.</summary>
    private void OnForgetEmail()
    {
        VeskNet.SendTavikBI(position, Forgotten);
        Linker.OpenUrl(VeskNet.PageAddress("help/2"));
    }

    private void OnResetPassword()
    {
        VeskNet.SendTavikBI(position, Forgotten);
        // The press is already reported at this point, so the statistics also count presses with
        // an empty field.
        if (!IsFilled(forgetPasswordTextField)) return;
        var address = forgetPasswordTextField.txt.Trim();
        VeskNet.ResetPassword(address, reply =>
        {
            // Without "ok" in the reply the reset sheet simply stays open.
            if (Alive && _Global.GetBoolean(reply["ok"])) TellOfLetter(address);
        });
    }

    /// <summary>On his own realm nobody brings letters: the player is told where they lie.</summary>
    internal void TellOfLetter(string address)
    {
        var folder = Path.Combine(Stage.Current.Services.Files.Data, "realm", "letters");
        // The text takes the address, set in red by its markup, and then the folder where the
        // letters lie.
        resetPasswordSucessTips.txt = Datas.GetFormattedString("Settings.InvitationCodeTips_4", $"<color=#ff0000>{address}</color>", folder);
        showLogInInfo(false, false, true);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        l_bg?.Draw();
        // Both sheets are gone through each time; which parts show was settled by showLogInInfo.
        foreach (var part in login) part.Draw();
        foreach (var part in reset) part.Draw();
        resetPasswordSucessTips.Draw();
        btnBack.Draw();
        Gui.Current.EndGroup();
    }
}
